import { type Box, Camera, eases, Model, Node3D, type Scene3D, stage, tweens } from '#engine';
import { destroyUnusedResources } from '../../../vyn/preLoad';
import { playAnimator } from '../../../vyn/tools/d3';
import * as VynAni3D from '../../../vyn/tween3d';
import * as GameData from '../data/gameData';
import { Colour, Part, RoleAni } from '../gameEnum';
import { copy3D, GameRes, GameResCutIn, materialNamed } from '../resources';
import { Effect3D } from './effect3D';
import { wear } from './outfit';
import { widen } from './view';

/** A preview of the girl, to be dressed. */
abstract class SkinBase {
  skin!: Node3D;

  /** Puts on the equipped outfit, in the colours of previews. */
  init(): void {
    const { pitchDressName, pitchHairName, pitchWingName } = GameData.Skin;
    wear(this.skin, Part.dress, pitchDressName);
    wear(this.skin, Part.hair, pitchHairName);
    wear(this.skin, Part.wing, pitchWingName);
    const surface = materialNamed('dress01');
    for (const part of this.skin.children) {
      if (surface && part instanceof Model && part.name.startsWith('Dress')) part.material = surface;
    }
    for (const name of ['TravelPointL', 'TravelPointR']) {
      const trails = this.skin.search(name);
      if (trails) trails.active = false;
    }
  }

  changePart(id: number): void {
    const row = GameData.Skin.getObjByID(id);
    if (row) wear(this.skin, row.part, row.name);
    else console.log('没有', id, '的皮肤信息');
  }
}

/** The 3D scene of the outfit shop. It exists only while the shop is open. */
export class SkinScene extends SkinBase {
  static ins: SkinScene;

  turnTime = 500;
  scene: Scene3D | null = null;
  camera: Camera | null = null;
  /** The turntable on which she stands. */
  skinPoint: Node3D | null = null;

  constructor() {
    super();
    SkinScene.ins = this;
  }

  /** Shows the scene that the transit screen has just loaded. */
  show(): void {
    const scene: Scene3D = GameResCutIn.Skin.Scene3D.SkinScene.instance;
    this.scene = scene;
    this.camera = scene.getChild('Main Camera', Camera);
    this.skinPoint = scene.getChild('SkinPoint', Node3D);
    this.skin = this.skinPoint.add(copy3D('role01'));
    widen(this.camera);
    scene.name = 'SkinScene';
    stage.add(scene, 0);
    this.init();
  }

  hide(): void {
    if (!this.scene) return;
    this.scene.destroy();
    this.scene = null;
    this.skinPoint = null;
    destroyUnusedResources();
  }

  change(ID: number): void {
    this.changePart(ID);
  }

  /** Shows her wings. */
  turnBack(): void {
    this.turn(230);
  }

  turnFront(): void {
    this.turn(45);
  }

  /** Turns her once around in a new outfit, among sparks. */
  celebrate(): void {
    const { skinPoint, skin } = this;
    if (!skinPoint) return;
    skin.angles.y = 0;
    tweens.to(skin.angles, { y: 360 }, TWIRL_MS, { ease: eases.sineInOut, replace: true });
    playAnimator(skin, RoleAni.dance);
    Effect3D.ins.play_Change(skin.worldPosition, Colour.rainbow, skinPoint);
  }

  private turn(y: number): void {
    if (!this.skinPoint) return;
    VynAni3D.ClearTween(this.skinPoint);
    VynAni3D.rotateTo(this.skinPoint, { x: 0, y, z: 0 }, this.turnTime);
  }
}

/** A small 3D preview inside a screen, for outfits that are offered or won. */
export class SkinShowScene extends SkinBase {
  static ins: SkinShowScene;

  readonly scene: Scene3D = GameRes.Scene3D.SkinShow.instance;
  readonly camera: Camera;
  readonly fieldOfViewFirst: number;
  readonly skinShowPoint: Node3D;

  constructor() {
    super();
    SkinShowScene.ins = this;
    this.scene.name = 'SkinShowScene';
    this.camera = this.scene.getChild('Main Camera', Camera);
    this.fieldOfViewFirst = this.camera.fov;
    widen(this.camera);
    this.skinShowPoint = this.scene.getChild('SkinShowPoint', Node3D);
    this.skin = this.skinShowPoint.add(copy3D('role01'));
    this.init();
  }

  /** Adds the outfits to those of earlier previews, and moves the scene into a node of a screen. */
  show(view: Box, ...ids: (number | undefined)[]): void {
    this.change(...ids);
    view.add(this.scene);
    this.pose(ids.every((id) => !id || GameData.Skin.getObjByID(id)?.part === Part.wing));
  }

  change(...ids: (number | undefined)[]): void {
    for (const id of ids) if (id) this.changePart(id);
  }

  /** Turns her back to the player for wings, which can hardly be seen from the front. */
  private pose(showsWings: boolean): void {
    const { skinShowPoint } = this;
    VynAni3D.ClearTween(skinShowPoint);
    skinShowPoint.angles.set(0, 20, 0);
    if (showsWings) VynAni3D.rotateTo(skinShowPoint, { x: 0, y: 190, z: 0 }, 600);
  }
}

const TWIRL_MS = 1100;
