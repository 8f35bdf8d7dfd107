import {
  Animator,
  Camera,
  eases,
  Model,
  Node3D,
  onStageResize,
  PaintTexture,
  type Particles,
  type Scene3D,
  Sun,
  stage,
  tweens,
} from '#engine';
import { GARMENT_COUNT, HEAD_COUNT, JEWELRY_COUNT } from '../../core/catalogue';
import { textureH, textureW } from '../../core/modelData';
import { ModelManager } from '../../core/modelManager';
import { PersonAniManager } from '../../core/personAniManager';
import { ScreenshotManager } from '../../core/screenshotManager';
import { Brush } from './brush';
import { Garment } from './garment';
import { METRES_PER_UNIT } from './scale';
import { Spray } from './spray';
import { Surroundings } from './surroundings';
import { layOver } from './texels';

/** The position and the angles of the main camera. */
interface CameraPose {
  x: number;
  y: number;
  z: number;
  pitch: number;
  yaw: number;
  /** The stage height for which the pose is made. A lower stage still shows as much from top to bottom. */
  height: number;
}

/** The 3D stage: the girl, the hanger with its garment, the tools and the camera. */
export class Room {
  readonly mScene: Scene3D = ModelManager.getIns().getRes('Main');
  readonly mCamera = this.mScene.getChild('Main Camera 1', Camera);
  /** The camera that takes the photos. It stays where the stage's file has put the main camera. */
  readonly renderTargetCamera = this.mCamera.clone();
  /** The two showers of ribbons behind the girl, with which she celebrates. */
  readonly ribbon = this.mScene.find('caidai') as Node3D;
  /** The girl. She has two agreed names. */
  readonly mm = this.mScene.find('MM2') as Node3D;
  readonly person = this.mm;
  readonly hanger = this.mScene.find('yijia') as Node3D;
  readonly spray = new Spray();
  readonly brush = new Brush();
  /** The texture of the garment that the girl wears. */
  readonly wornTexture = new PaintTexture(textureW, textureH);
  readonly surroundings = new Surroundings(this.mScene);
  cloth: Node3D | null = null;
  /** The garment on the hanger, or the last one that hung there. */
  garment = new Garment(1, this.hanger);
  private wornModel = 1;
  /** The models that can be seen while the camera looks at the girl. */
  private readonly aroundGirl: Model[];
  /** The models that can be seen while the camera looks at the hanger. */
  private readonly aroundHanger: Model[];
  /** The pose that the camera has, or is moving to. */
  private view = MODEL_VIEW;

  constructor() {
    const { mScene, mCamera, renderTargetCamera } = this;
    stage.add(mScene, 0);
    onStageResize(mScene, () => {
      mCamera.fov = fovOf(this.view);
      if (this.view === START_VIEW) this.fitStartView();
    });
    this.aroundGirl = [this.mm, mScene.getChild('beijin/salon', Node3D)].flatMap(visibleBelow);
    this.aroundHanger = [this.hanger, mScene.getChild('beijin/workshop', Node3D)].flatMap(visibleBelow);
    this.playCelebrate(false);
    mScene.getChild('Directional Light', Sun).set({ shadows: 5, shadowPixels: 2048 });
    renderTargetCamera.set({ name: 'renderTargetCamera', near: 0.1, far: 100, active: false });
    mScene.add(renderTargetCamera);
    ScreenshotManager.getIns().init(renderTargetCamera, (take) => this.surroundings.photograph(take));
    PersonAniManager.getIns().init(this.mm.getScript(Animator) as Animator);
    mScene.add(this.spray);
    mScene.add(this.brush);
    for (const model of [this.spray, this.brush].flatMap(visibleBelow)) {
      model.castsShadow = false;
      model.ownMaterial.inFront = true; // a sleeve that points at the player is nearer than the tool
    }
    this.mm.getChild('renwu1/yifu', Model).material.texture = this.wornTexture; // all garments share it
    this.greet();
  }

  /** Starts or stops the celebration; `rate` is the number of ribbons that fly in a second. */
  playCelebrate(isPlay: boolean, rate = 0): void {
    for (const ribbons of this.ribbon.children as Particles[]) {
      ribbons.data = { ...ribbons.data, rate };
      if (isPlay) ribbons.play();
      else ribbons.stop();
    }
  }

  place(view: CameraPose): void {
    const { mCamera } = this;
    for (const moved of [mCamera, mCamera.position, mCamera.angles]) tweens.stopAll(moved);
    this.view = view;
    mCamera.fov = fovOf(view);
    mCamera.shift = 0;
    mCamera.position.set(view.x, view.y, view.z);
    mCamera.angles.set(view.pitch, view.yaw, 0);
    if (view === START_VIEW) this.fitStartView();
    this.showSides(view !== HANGER_VIEW, view === HANGER_VIEW);
  }

  /** Moves the camera to a pose. */
  glide(view: CameraPose, done: () => void): void {
    const { x, y, z, pitch, yaw } = view;
    if (view === MODEL_VIEW) this.surroundings.seatAt(null);
    const arrive = () => {
      this.showSides(view !== HANGER_VIEW, view === HANGER_VIEW);
      done();
    };
    this.view = view;
    this.showSides(true, true);
    tweens.to(this.mCamera, { fov: fovOf(view), shift: 0 }, GLIDE_MS, { replace: true });
    tweens.to(this.mCamera.angles, { x: pitch, y: yaw }, GLIDE_MS, { replace: true });
    tweens.to(this.mCamera.position, { x, y, z }, GLIDE_MS, { replace: true, done: arrive });
  }

  /** Hangs a garment, which shows a texture, on the hanger. */
  hang(modelId: number, texture: PaintTexture): void {
    this.clearHanger();
    this.garment = new Garment(modelId, this.hanger);
    this.cloth = ModelManager.getIns().getRes(`yifu${modelId}`);
    this.cloth.getChild('yifu', Model).ownMaterial.texture = texture;
    this.hanger.add(this.cloth);
    this.liftAboveTiles();
  }

  /** Puts the girl above the swipe hint, and her guest beside or above its arrow, below the buttons. */
  private fitStartView(): void {
    const { mCamera } = this;
    const soles = mCamera.toStage(SOLES_METRES).y / stage.height - mCamera.shift;
    mCamera.shift = 1 - HINT_HEIGHT_UNITS / stage.height - soles;
    const feet = Math.max(stage.height - HINT_HEIGHT_UNITS, stage.height / 2 + BUTTONS_END_UNITS + GUEST_HEIGHT_UNITS);
    const { origin, direction } = mCamera.rayFromStage(GUEST_X_UNITS, feet);
    const distance = -origin.y / direction.y;
    this.surroundings.seatAt({ x: origin.x + direction.x * distance, y: 0, z: origin.z + direction.z * distance });
  }

  /** Lifts the garment on low stages, where the hem of a long dress would hang behind the tiles. */
  private liftAboveTiles(): void {
    const { mCamera } = this;
    const { top, heigth } = this.garment.info;
    const hem = mCamera.toStage({ x: 0, y: top - heigth, z: HEM_RADIUS_METRES }).y / stage.height - mCamera.shift;
    const shift = Math.min(0, 1 - TILES_HEIGHT_UNITS / stage.height - hem);
    tweens.to(mCamera, { shift }, LIFT_MS, { replace: true });
  }

  clearHanger(): void {
    this.cloth?.destroy();
    this.cloth = null;
  }

  /** Dresses the girl for the first home screen: in the first garment, without an accessory. */
  private greet(): void {
    const models = ModelManager.getIns();
    const color = models.getPixels(`colour_${FIRST_COLOR}`);
    const pattern = models.getPixels(`huawen_${FIRST_PATTERN}`);
    this.dress(1, layOver(pattern, color));
    this.showHead(1);
    this.wearJewelry(0);
  }

  /** Shows one of the garments on the girl. */
  wear(modelId: number): void {
    this.wornModel = modelId;
    this.showOne('renwu', GARMENT_COUNT, modelId);
  }

  /** Turns the girl once as the camera reaches her, to show her dress from all sides before a short reaction. */
  whirl(): void {
    const { angles } = this.mm;
    const front = angles.y;
    const done = () => (angles.y = front);
    tweens.to(angles, { y: front + 360 }, WHIRL_MS, {
      delay: GLIDE_MS / 2,
      ease: eases.quadInOut,
      replace: true,
      done,
    });
  }

  /** Puts the finished garment on the girl. */
  dress(modelId: number, pixs: Uint8Array): void {
    this.wornTexture.fill(pixs);
    this.wear(modelId);
  }

  /** Runs a function while the girl wears another garment. Returns its result. */
  dressedIn<Result>(modelId: number, pixs: Uint8Array, run: () => Result): Result {
    const { wornModel } = this;
    const before = this.wornTexture.pixels.slice();
    this.dress(modelId, pixs);
    const result = run();
    this.wornTexture.fill(before);
    this.wear(wornModel);
    return result;
  }

  wearJewelry(jewelryId: number): void {
    this.showOne('sp', JEWELRY_COUNT, jewelryId);
  }

  showHead(index: number): void {
    this.showOne('renwu_tou', HEAD_COUNT, index);
  }

  /** Chooses whether the girl's side and the hanger's side are drawn. Except in a move or a photo, one is behind the camera. */
  showSides(girl: boolean, hanger: boolean): void {
    for (const model of this.aroundGirl) model.visible = girl;
    this.surroundings.isShown = girl;
    for (const model of this.aroundHanger) model.visible = hanger;
  }

  private showOne(name: string, count: number, shown: number): void {
    for (let i = 1; i <= count; i += 1) (this.mm.find(`${name}${i}`) as Node3D).active = i === shown;
  }
}

/** The pose that shows the girl, at the end of a level. */
export const MODEL_VIEW: CameraPose = { x: 0.53, y: 1.23, z: 0.72, pitch: -8.65, yaw: 90, height: 1560 };
/** The home screen's pose: the girl, with a bow on her head, fits between the logo and the swipe hint. */
export const START_VIEW: CameraPose = {
  ...MODEL_VIEW,
  get height() {
    const logo = LOGO_UNITS.top + LOGO_UNITS.height * Math.min(1, stage.height / MODEL_VIEW.height);
    return (stage.height * GIRL_HEIGHT_UNITS) / (stage.height - logo - HINT_HEIGHT_UNITS);
  },
};
export const HANGER_VIEW: CameraPose = { x: 0, y: 0.76, z: 1.68, pitch: 2.9, yaw: 0, height: 0 };

/** The colour of the dress that she wears at first: pink. */
const FIRST_COLOR = 3;
/** The pattern of the dress that she wears at first: daisies. */
export const FIRST_PATTERN = 4;

const GLIDE_MS = 1200;
const LIFT_MS = 300;
const WHIRL_MS = 1000;
/** The height of the tiles above the stage's lower edge, with a little room above them. */
const TILES_HEIGHT_UNITS = 446;
/** The girl's height on the stage where nothing shrinks the picture. */
const GIRL_HEIGHT_UNITS = 1032;
/** The height of the swipe hint above the stage's lower edge. */
const HINT_HEIGHT_UNITS = 324;
/** The distance from the stage's middle down to the end of the column of buttons. */
const BUTTONS_END_UNITS = 252;
/** The guest's x on the home screen. */
const GUEST_X_UNITS = 618;
/** The guest's height on the home screen. */
const GUEST_HEIGHT_UNITS = 195;
/** The logo's position and size on the stage. */
const LOGO_UNITS = { top: 83, height: 202 };
/** The distance from the camera at which a stage unit shows `METRES_PER_UNIT`. */
const VIEW_DISTANCE_METRES = 1.18;
/** The point on the ground where the girl stands. */
const SOLES_METRES = { x: -1.42, y: 0, z: 0.72 };
/** The distance from the hanger's axis to the hems of the widest dresses. */
const HEM_RADIUS_METRES = 0.33;

/** The field of view that shows the same width on every phone. At it, tools at the hanger keep up with the finger. */
function fovOf({ height }: CameraPose): number {
  const halfHeight = Math.max(stage.height, height) * (METRES_PER_UNIT / 2);
  return (2 * Math.atan(halfHeight / VIEW_DISTANCE_METRES) * 180) / Math.PI;
}

function visibleBelow(node: Node3D): Model[] {
  return node.all(Model).filter(({ visible }) => visible);
}
