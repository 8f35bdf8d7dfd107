/*
 * Maps names to demonstrations and starts none by itself: a caller picks an entry, plays it, and
 * plays it again at the interval if the entry has one. Short effects rely on that interval.
 * Exhibits that build lasting nodes give none, and where they need repetition they run clocks on
 * their own nodes. Two helpers wrap a bare emitter as an entry, one for the flat stage and one for
 * a 3D scene.
 */
import { Box, Camera, clock, Label, Node3D, Picture, type Point, Scene3D, stage } from '#engine';
import { GameAni2D } from '../script/Game/gameAni2D';
import { GameEff2D } from '../script/Game/gameEff2D';
import type { Between, RGBA } from '../vyn/eff3D/caller';
import type { Triple } from '../vyn/tools/d3';
import { VynAni2D, VynColor, VynEff2D, VynEff3D, VynShader2D } from '../vyn/vyn';
import { showDrawing } from './drawing';
import { showCommonDialog, showDialogHint, showFloatingWords, showLevelReward, showWidgets } from './layouts';
import { showGuide } from './tutorial';

const { Aperture, Circulation, Glitter, Particle, SkinUrl } = VynEff2D;

/** The function that shows an exhibit, and the time in ms after which it is called again. */
type Exhibit = [play: () => void, interval?: number];

type Pair = [number, number];

/**
 * A function and not a constant, because the gallery loads this module before it boots the stage.
 * The size is read when an exhibit plays.
 */
const middle = (): Point => ({ x: stage.width / 2, y: stage.height / 2 });

/** Emits a batch of particles again and again. */
function many(emit: (at: Point) => void, count = 20): Exhibit {
  // Each particle gets a new point, so an emitter that alters its point cannot shift the rest of
  // the batch.
  return [() => Array.from({ length: count }, () => emit(middle())), 1500];
}

/**
 * The keys are the names that `?show=` takes, so renaming one breaks its link. An unknown name
 * yields undefined, which the caller has to test for.
 */
export const exhibits: Record<string, Exhibit> = {
  presets: [showPresets],
  pictures: [showPictures],
  colours: [showColors],
  hints: [showHints],

  widgets: [showWidgets],
  floatingWords: [showFloatingWords],
  dialogSingle: [() => showDialogHint('Single')],
  dialogCheck: [() => showDialogHint('content_Check')],
  dialogDouble: [() => showDialogHint('Double')],
  dialogCommon: [showCommonDialog],
  levelReward: [showLevelReward],

  jet: [() => GameEff2D.interfacePointJet(), 4000],
  cross: [() => GameEff2D.completeCross(), 4000],
  sidelingCross: [() => GameEff2D.completeSidelingCross(), 6000],
  celebrate: [() => GameEff2D.fireworksCelebrate(), 8000],
  fireworks1: [() => GameEff2D.oneFireworks1(stage, middle()), 2500],
  fireworks2: [() => GameEff2D.oneFireworks2(stage, middle()), 1500],
  fireworks3: [() => GameEff2D.oneFireworks3(stage, middle()), 1500],
  flowers: [() => GameEff2D.circleFlowe(stage), 3000],
  explode: [() => GameEff2D.circleExplode(stage, middle()), 1500],
  blink1: [() => GameEff2D.bothBlinkOnSprite1(stage, middle(), stage)],
  blink2: [() => GameEff2D.bothBlinkOnSprite2(stage, middle(), stage)],

  snow: many((at) => Particle.snow(stage, at, [250, 300], null, null, null, [SkinUrl.雪花1])),
  downwardSpray: many((at) => Particle.downwardSpray(stage, { x: 0, y: at.y / 2 })),
  fallingRotate: many((at) => Particle.fallingRotate(stage, at, [250, 300], null, null, [SkinUrl.叶子1])),
  fallingVertical: many((at) => Particle.fallingVertical(stage, at)),
  fallingReverse: many((at) =>
    Particle.fallingVertical_Reverse(
      stage,
      at,
      null,
      null,
      null,
      null,
      [SkinUrl.星星5],
      null,
      null,
      [-100, -200],
      [-0.8, -1.5],
      [-0.05, -0.1],
    ),
  ),
  slowlyUp: many((at) => Particle.slowlyUp(stage, at, null, null, null, null, [SkinUrl.爱心3])),
  sprayRound: many((at) => Particle.sprayRound(stage, at, null, null, null, [SkinUrl.花4])),
  spray: many((at) => Particle.spray(stage, at, null, null, null, [SkinUrl.星星8])),
  outsideBox: many((at) => Particle.outsideBox(stage, at, null, null, null, null, [SkinUrl.星星5])),
  moveToTargetToMove: many((at) => Particle.moveToTargetToMove(stage, at, null, null, null, null, [SkinUrl.三角形1])),
  annularInhalation: many((at) => Particle.annularInhalation(stage, at, [200, 280])),

  aperture: [() => Aperture.continuous(stage, [288, 500]), 1500],
  apertureBraking: [() => Aperture._continuousByDs(stage, [288, 500]), 1500],
  blinkStar: [() => Glitter.blinkStar(stage, middle()), 300],
  simpleInfinite: [() => Glitter.simpleInfinite(stage, 188, 400, 200, 200), 3000],
  corner: [showCorner],
  flowLight: [showFlowLight],
  guide: [() => void showGuide()],
  drawing: [showDrawing],

  spiral: in3D((scene) => VynEff3D.Particle.spiral(scene, [0, -0.8, 0], CARDS, null, pictures3D('爱心2'), ROSY)),
  explode3D: in3D((scene) => VynEff3D.Particle.explode(scene, null, CARDS, null, pictures3D('星星8'), GOLDEN), 3),
  fade: in3D((scene) => {
    // x falls between -0.5 and 0.5, y between -1 and 1. Random values of 0.25 and 0.75 give the
    // place [-0.25, 0.5, 0].
    const [x, y] = [Math.random() - 0.5, Math.random() * 2 - 1];
    VynEff3D.Particle.fade(scene, [x, y, 0], CARDS, null, null, null, null, null, GOLDEN);
  }),
  starsShine: in3D((scene) => VynEff3D.Particle.starsShine(scene)),
};

/**
 * Shows four sprites over which a light sweeps. The upper two share a draw call; the last is drawn into a texture, for
 * its mask.
 */
function showFlowLight(): void {
  const { name, vs, ps, mainID } = VynShader2D.FlowLightShader;
  VynShader2D.CustomShader.realizeShader();
  // The shader is set up before the first sprite that uses it is made.
  VynShader2D.CustomShader.InitShder(name, vs, ps, mainID);
  const sprites = [LOGO, LOGO, 'Vyn/UI/img_close2.png', LOGO].map((picture, i) => {
    // Rows start 240 apart and are 200 high, which leaves 40 between them: y is 40, 280, 520 and
    // 760.
    const place = { name: `sweep${i}`, x: 88, y: 40 + i * 240, width: picture === LOGO ? 400 : 200, height: 200 };
    return stage.add(new VynShader2D.FlowLightSprite().set({ picture, ...place }));
  });
  // As large as the sprite it cuts, so the round picture is stretched to 400 by 200.
  sprites[3].mask = new Picture().set({ picture: SkinUrl.圆形1, width: 400, height: 200 });
}

const LOGO = 'Init/Preload/img_LOGO.png';

/** Repeats an emitter in a 3D scene, a few metres in front of the camera. */
function in3D(emit: (parent: Node3D) => void, count = 1): Exhibit {
  // Waits for the textures before it starts the clock, because the emitters look them up each time
  // they run.
  const show = async () => {
    await VynEff3D.loadTextures();
    const scene = stage.add(new Scene3D());
    scene.sky = [0x4a3a9c, 0x2b2470, 0x1d1440];
    scene.add(new Camera()).position.z = 2.6;
    const parent = scene.add(new Node3D());
    // A higher count shortens the pause instead of emitting several at once: 1 gives a call every
    // 100 ms, 3 one about every 33 ms.
    clock.every(100 / count, parent, () => emit(parent));
  };
  // Gives no interval, since each call of show builds a whole new scene and repeated calls would
  // pile them up.
  return [() => void show()];
}

/**
 * Wraps one loaded texture in the list that the emitters take. Call it inside an emit callback and
 * not while the module loads, when the textures have not been fetched.
 */
function pictures3D(name: keyof typeof VynEff3D.tex2D) {
  return [VynEff3D.tex2D[name].texture2D];
}

/**
 * The two ends of a range for each axis: x and y lie between 0.12 and 0.14, while z stays 0
 * because both ends agree.
 */
const CARDS: Between<Triple> = [
  [0.12, 0.12, 0],
  [0.14, 0.14, 0],
];
/**
 * Red and opacity are 1 at both ends and so do not vary; green ranges from 0.3 to 0.7 and blue
 * from 0.5 to 0.8.
 */
const ROSY: Between<RGBA> = [
  [1, 0.3, 0.5, 1],
  [1, 0.7, 0.8, 1],
];
const GOLDEN: Between<RGBA> = [
  [1, 0.6, 0.1, 1],
  [1, 1, 0.5, 1],
];

/** Plays each movement on a card of its own, above its name. */
function showPresets(): void {
  for (const [i, name] of (Object.keys(PRESETS) as Preset[]).entries()) {
    // Four columns, 144 apart, in rows 94 apart. Index 5 lands in the second column of the second
    // row, at x 216 and y 144.
    const place = stage.add(new Box().set({ x: 72 + (i % 4) * 144, y: 50 + Math.floor(i / 4) * 94 }));
    place.add(new Label().set({ text: name, size: 13, color: 0x17375e, anchorX: 0.5, y: 34 }));
    // The movements differ in their parameters, which the compiler cannot match to a row chosen by
    // name. The cast gives up that check, so a wrong value in a row shows only when the movement
    // plays.
    const play = VynAni2D[name] as (node: Box, ...values: unknown[]) => void;
    const show = () => {
      // Child 0 is the name and child 1 the card of the round before, which is absent the first
      // time. Destroying it before the next is added keeps the card at index 1.
      place.children[1]?.destroy();
      play(place.add(card()), ...PRESETS[name]);
    };
    show();
    clock.every(2000, place, show);
  }
}

/**
 * Builds a new card at each call, so that no movement inherits a state left by another. The eyes
 * sit 12 to either side of the middle, 28, but above it, which shows when a card is upside down.
 */
function card(): Box {
  const picture = { picture: 'Vyn/Effects/img_rectangle1.png', width: 56, height: 56, anchorX: 0.5, anchorY: 0.5 };
  const ground = new Picture().set(picture).set({ addColor: 0xff9d2e });
  for (const x of [16, 40]) {
    const eye = { picture: 'Vyn/Effects/img_yuan1.png', width: 12, height: 12, anchorX: 0.5, anchorY: 0.5, x, y: 22 };
    ground.add(new Picture().set(eye).set({ addColor: 0xffffff }));
  }
  return ground;
}

/**
 * Everything in VynAni2D but clearAll. A movement added there needs a row in the table below
 * before this compiles.
 */
type Preset = Exclude<keyof typeof VynAni2D, 'clearAll'>;

/**
 * The values that follow the node, in the order of each movement's own parameters: the row of
 * rotate leads to rotate(card, 90, 600). The order of the rows is also the order on the stage.
 */
const PRESETS: Record<Preset, unknown[]> = {
  circulation_scale: [0.2, 400],
  leftRight_Shake: [10, 150],
  rotate: [90, 600],
  upDown_Overturn: [200],
  leftRight_Overturn: [200],
  upDwon_Shake: [10, 150],
  fadeOut: [0, 1, 600],
  fadeOut_KickBack: [0, 1, 600],
  move_FadeOut: [-20, 0, 0, 0, 500],
  move_Fade_Out: [0, 0, 20, 0, 500],
  move_FadeOut_Scale: [-20, 0, 0, 0, 500],
  move_Scale: [0, -20, 0, 0, 0, 1, 500],
  move_Rotate: [360, { x: 0, y: 0 }, 500],
  rotate_Scale: [-90, 0, 0, 0, 1, 1, 500],
  drop_Simple: [-30, 0, 0, 500],
  drop_KickBack: [0, -30, 0, 10, 300],
  drop_Excursion: [20, 5, 40, 400],
  goUp_Simple: [30, 90, 0, 500],
  cardRotateX_TowFace: [250],
  cardRotateX_OneFace: [null, 300],
  cardRotateY_TowFace: [250],
  cardRotateY_OneFace: [null, 300],
  move_changeRotate: [20, 0, 0.5, null, 300],
  bomb_LeftRight: [1.3, 250],
  bombs_Appear: [0, 1, 1.3, 20, 300],
  bombs_AppearAllChild: [0, 1, 1.3, 20, 300],
  bombs_VanishAllChild: [0, 0, 90, 300],
  bombs_Vanish: [0, 0, 90, 500],
  swell_shrink: [1, 1.3, 250],
  move: [20, 0, 500],
  move_Deform_X: [-30, 30, 0, 0.4, -0.3, 300],
  move_Deform_Y: [-30, 30, 0, -0.3, 0.4, 300],
  blink_FadeOut_v: [0.2, 1, 400],
  blink_FadeOut: [0.2, 1, 400],
  shookHead_Simple: [15, 150],
  hideAni_01: [15, 300, 300, 15, 300],
  scale_Alpha: [0, 0, 0, 1, 1, 1, 500],
  scale: [0, 0, 1, 1, 500],
  rotate_Magnify_KickBack: [40, 0.3, 400, 150],
};

/** Plays the game's animations of buttons, dialogs and texts. */
function showHints(): void {
  // Taken off their object, these are called without a receiver, so they must not depend on
  // `this`.
  const { scaleHint, _fadeHint, breatheBtnHint, bombFlexLR, dialogOpenPopup } = GameAni2D;
  // Repeats the pop-up, which the others in the list do not get from here. It ignores the stage
  // that the loop passes as a second argument.
  const popUp = (node: Box) => clock.every(1500, node, () => dialogOpenPopup(node));
  for (const [i, hint] of [scaleHint, _fadeHint, breatheBtnHint, bombFlexLR, popUp].entries()) {
    hint(stage.add(card().set({ x: 80 + i * 104, y: 300 })), stage);
  }
  const text = stage.add(new Label().set({ size: 40, bold: true, color: 0x17375e, centerX: 0, y: 450 }));
  GameAni2D.charactersEffect(text, '恭喜获得新皮肤！');
}

/** Shows all pictures of the effects, each in a colour. */
function showPictures(): void {
  // The outer entries add the index, the inner ones give name and picture. With five columns,
  // index 7 stands at x 274 and y 160.
  for (const [i, [name, picture]] of Object.entries(SkinUrl).entries()) {
    const place = { x: 50 + (i % 5) * 112, y: 40 + Math.floor(i / 5) * 120 };
    const image = stage.add(new Picture().set({ picture, width: 70, height: 70, ...place }));
    VynColor.colour(image);
    stage.add(new Label().set({ text: name, size: 14, color: 0x17375e, x: place.x, y: place.y + 76 }));
  }
}

/** Shows a picture that wanders between two colours, and one that flashes. */
function showColors(): void {
  const [wanderer, flash] = [100, 320].map((x) =>
    stage.add(new Picture().set({ picture: SkinUrl.爱心1, width: 150, height: 150, x, y: 300 })),
  );
  const wander = () => VynColor.changeConstant(wanderer, [20, 80, 200], [255, 200, 40], 40);
  // Called once by hand, so that the colour starts to change without waiting for the clock.
  wander();
  clock.every(700, wanderer, wander);
  clock.every(1000, flash, () => VynColor.changeOnce(flash, [255, 60, 120], 20));
}

function showCorner(): void {
  // The corners in order around a rectangle of 330 by 450. The first is not repeated at the end.
  const path: Pair[] = [
    [120, 250],
    [450, 250],
    [450, 700],
    [120, 700],
  ];
  Circulation.corner(
    stage,
    path,
    null,
    [
      [255, 200, 40],
      [255, 240, 90],
    ],
    null,
    null,
    null,
    true,
    1,
  );
}
