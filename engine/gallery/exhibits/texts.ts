/*
 * Fills the stage with labels that all go through write: a ladder of sizes, an outlined line, a
 * story in three alignments and a grid of counters. Only the counters change afterwards, from a
 * callback that runs in every frame.
 */
import '@fontsource/noto-sans-sc/400.css';
import '@fontsource/noto-sans-sc/700.css';
import { clock } from '../../frame';
import { Label, type LabelStyle } from '../../screen/nodes/label';
import { Shape } from '../../screen/nodes/shape';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';

/** Texts in several sizes, aligned and broken into lines, and numbers that change in every frame. */
const texts: Exhibit = {
  show() {
    // The styles passed to write name no font, so the labels depend on this default.
    Label.defaultStyle.font = '"Noto Sans SC", sans-serif';
    for (const [i, size] of [18, 22, 28, 36, 48, 72].entries()) {
      write(
        '泡泡大冒险 Bubble 2048',
        { size, color: 0x3a2f5b, bold: i > 2 },
        { x: 20, y: [10, 36, 66, 104, 152, 214][i] },
      );
    }
    const lettering = { color: 0xffffff, outline: 7, outlineColor: 0x7a2cff, bold: true };
    write('胜利！VICTORY', { size: 64, ...lettering }, { centerX: 0, y: 300 });
    for (const [i, align] of (['left', 'center', 'right'] as const).entries()) {
      // Columns start at 20, 202 and 384; each is 172 wide, which leaves gaps of 10 and ends at
      // 556. The label takes the same place as the shape behind it.
      const place = { x: 20 + i * 182, y: 400, width: 172, height: 330 };
      stage.add(new Shape().set(place).set({ color: 0xffffff, corner: 12 }));
      const valign = (['top', 'middle', 'bottom'] as const)[i];
      write(STORY, { size: 18, align, valign, wrap: true, padding: [10, 10, 10, 10], lineSpacing: 4 }, place);
    }
    const numbers = Array.from({ length: 30 }, (_, i) =>
      write('', { size: 26, color: 0x1b7f4b, bold: true }, { x: 20 + (i % 5) * 110, y: 750 + Math.floor(i / 5) * 34 }),
    );
    clock.everyFrames(1, numbers, () => {
      // Each counter grows at its own speed; at frame 10 the first shows 10 and the last 300.
      for (const [i, number] of numbers.entries()) number.text = clock.frame * (i + 1);
    });
  },
};

function write(text: string, style: Partial<LabelStyle>, place: object): Label {
  return stage.add(new Label().set(style).set({ text }).set(place));
}

const STORY =
  '每一次起跳，都会收集同色的泡泡。颜色不同的泡泡会让你变小，请小心！Collect bubbles of your own colour and jump over the rest. “准备好了吗？”他问。（是的。）';

export default texts;
