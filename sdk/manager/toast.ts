import { Box, clock, eases, Label, Shape, stage, tweens } from '#engine';

/**
 * Shows a message for a moment on a small plate. It slides in at the upper edge of the screen, where no game has a title,
 * a counter or a button. The plate of a success is green and has a tick.
 */
export function showPlate(message: string, isSuccess: boolean): void {
  const { tickRoom, stay, outlineColor, ground } = isSuccess ? SUCCESS : NOTICE;
  const text = new Label().set({ ...FONT, outlineColor, text: message, centerX: tickRoom / 2, centerY: 0 });
  const [width, height] = [text.width + 50 + tickRoom, 50];
  const scale = SCALE * (stage.width / 720);
  const toast = new Box().set({ name: 'toast', width, height, anchorX: 0.5, anchorY: 0.5, touchable: false });
  toast.add(new Shape().set({ ...ground, width, height, corner: 25 }));
  if (isSuccess) toast.add(new Shape().circle(34, 25, 18, 0xffffff).path(TICK, ground.color));
  toast.add(text);
  toast.set({ scaleX: scale, scaleY: scale, x: stage.width / 2, y: -25 * scale, alpha: 0, zOrder: 9999 });
  stage.add(toast);
  const leave = () => {
    tweens.to(toast, { alpha: 0 }, 300, { delay: stay });
    clock.once(2000, toast, () => toast.destroy());
  };
  tweens.to(toast, { y: 34 * scale, alpha: 1 }, 500, { ease: eases.cubicOut, done: leave });
}

/** The outline keeps the text readable over a translucent ground. */
const FONT = { size: 40, bold: true, color: 0xffffff, outline: 7 };

/** How large it is on a stage that is 720 wide. */
const SCALE = 0.66;

const NOTICE = { tickRoom: 0, stay: 1700, outlineColor: 0x2b2347, ground: { color: 0x000000, alpha: 0.5 } };
const SUCCESS = { tickRoom: 40, stay: 1000, outlineColor: 0x0c7a45, ground: { color: 0x1fb568, alpha: 1 } };

/** The corners of the tick in its white disc. */
const TICK = [23, 25, 27, 21, 32, 26, 41, 16, 45, 20, 32, 34];
