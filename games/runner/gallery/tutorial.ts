/*
 * Runs a tutorial of seven lessons over shapes that it builds itself. Saved progress is cleared,
 * the layout loaded and the scenes prepared before any shape is added; the lessons then become
 * steps, which the guide receives before it starts.
 */
import { type Box, Label, loadLayout, Shape, storage } from '#engine';
import { VynClick, VynGuide, VynScene } from '../vyn/vyn';

const { EmClickType: Do, EmMaskType: Mask } = VynGuide;

/**
 * A tutorial with every kind of hole and of slide. Each target counts the presses that the step's filter lets through.
 */
export async function showGuide(): Promise<void> {
  // Forgets the progress of an earlier run, so that the tutorial can be shown again.
  storage.remove('Guide/guideCompelet');
  await loadLayout('Views/Base/Guide.json');
  // Comes before the shapes and the caption, which are added to parents that belong to VynScene.
  new VynScene.Init({ sceneScript: {} });
  const knob = thing('knob', 150, 260, 140, 140, 70);
  const bar = thing('bar', 288, 450, 420, 110, 40);
  const pad = thing('pad', 288, 740, 300, 300, 0);
  thing('bystander', 426, 260, 140, 140, 30);

  // Centre and radius: 90 around a knob of radius 70 leaves a rim of 20.
  const round: Hole = { type: Mask.round, roundData: [[150, 260, 90]] };
  const long: Hole = { type: Mask.rectRound, rectRoundData: [[288, 450, 480, 150, 55]] };
  // Counts from the top left corner, unlike the two holes above. The pad begins at 138 and 590, so
  // 118 and 570 leave 20 on each side.
  const square: Hole = { type: Mask.rec, rectData: [[118, 570, 340, 340]] };
  const lessons: [text: string, VynGuide.EmClickType, Box, Hole][] = [
    ['Press the knob', Do.down, knob, round],
    ['Slide to the right', Do.slideR, bar, long],
    ['Slide to the left', Do.slideL, bar, long],
    ['Slide up', Do.slideU, pad, square],
    ['Slide down', Do.slideD, pad, square],
    ['Press the knob and leave it', Do.out, knob, round],
    ['Tap the bar', Do.up, bar, { type: Mask.none }],
  ];

  const caption = new Label().set({ name: 'caption', ...LETTERS, centerX: 0, y: 80, zOrder: 1 });
  VynScene.commonViewParent.add(caption);
  const steps = lessons.map(([text, type, target, mask], i) => ({
    index: i + 1,
    continue: true,
    mask,
    click: { type, targetArr: [target], filter: VynClick.EmfilterType.someBtnExcludeStage },
    stepReady: () => caption.set({ text }),
    stepComplete: () => caption.set({ text: 'Well done' }),
  }));
  const guide = new VynGuide.GuideBase();
  new VynGuide.Init(guide, steps);
  guide.guideStart();
}

type Hole = VynGuide.GuideStep['mask'];

/**
 * Not touchable, so a press on a number reaches the shape beneath it.
 */
const LETTERS = { size: 36, bold: true, color: 0xffffff, touchable: false };

function thing(name: string, x: number, y: number, width: number, height: number, corner: number): Box {
  const look = { name, x, y, width, height, corner, color: 0xff9d2e, anchorX: 0.5, anchorY: 0.5 };
  const shape = VynScene.sceneParent.add(new Shape().set(look));
  const count = shape.add(new Label().set({ ...LETTERS, text: 0, centerX: 0, centerY: 0 }));
  VynClick.btnOnDown(shape, shape, () => count.set({ text: Number(count.text) + 1 }));
  return shape;
}
