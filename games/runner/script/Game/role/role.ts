import {
  Animator,
  Camera,
  clock,
  eases,
  Highlight,
  type Model,
  Node3D,
  type Scene3D,
  type StagePoint,
  tweens,
} from '#engine';
import * as VynEvent from '../../../vyn/event';
import { getPosToScreen, playAnimator } from '../../../vyn/tools/d3';
import { findChild3D } from '../../../vyn/tools/node';
import * as GameData from '../data/gameData';
import { Colour, Part, RoleAni, type RoleState } from '../enums';
import { GameEvent } from '../events';
import { create3D, materialNamed } from '../resources';
import { clearBubbles } from '../world/clearing';
import { Effect3D } from '../world/effect3D';
import { MainScene } from '../world/mainScene';
import { wear } from '../world/outfit';
import { RoleScript } from './roleScript';
import { StateControl } from './stateControl';

/** The girl: what she wears, in which colour, and what she does. */
export class Role {
  static ins: Role;

  scene!: Scene3D;
  /** The rig that travels with her. */
  cameraPoint!: Node3D;
  camera!: Camera;
  /** Where she is; her body hangs below it and is made anew for each run. */
  role!: Node3D;
  skin!: Node3D;
  dress?: Model;
  hair?: Model;

  /** However often she moves in a frame, the label above her head follows once, at its end. */
  hasMoved = false;

  readonly states: StateControl;
  private color = 0;
  /** Told in every frame, so it is made once. */
  private readonly above: [StagePoint] = [{ x: 0, y: 0, depth: 0 }];

  constructor() {
    Role.ins = this;
    this.changeScene(MainScene.ins.scene);
    this.states = new StateControl(this);
  }

  get colorIndex(): Colour {
    return this.color || Colour.red;
  }
  set colorIndex(color: Colour) {
    this.color = color;
    VynEvent.notify(GameEvent.updateRoleHP, [color]);
  }

  changeScene(scene: Scene3D): void {
    this.scene = scene;
    this.cameraPoint = scene.getChild('CameraPoint', Node3D);
    this.camera = this.cameraPoint.getChild('Main Camera', Camera);
    this.role = scene.find('Role', Node3D) ?? scene.add(new Node3D().set({ name: 'Role' }));
    this.changeSkin();
    this.changeColor(Colour.rainbow);
    this.changeTravel(Colour.rainbow);
  }

  /** A new body in these things; what isn't named is what the player has chosen. */
  changeSkin(dressName?: string | null, hairName?: string | null, wingName?: string | null): void {
    const { pitchDressName, pitchHairName, pitchWingName } = GameData.Skin;
    this.role.destroyChildren();
    const skin = create3D('role01') as Node3D;
    this.skin = skin;
    this.dress = wear(skin, Part.dress, dressName ?? pitchDressName) as Model | undefined;
    this.hair = wear(skin, Part.hair, hairName ?? pitchHairName)?.children[0] as Model | undefined;
    wear(skin, Part.wing, wingName ?? pitchWingName);
    const box = skin.getChild('box', Node3D);
    if (!box.getScript(RoleScript)) box.addScript(RoleScript, { role: this });
    this.role.add(skin);
    this.paint();
  }

  /** Dresses her in the colour of a gate. A rainbow leaves her hair as it is. */
  changeColor(colorIndex = Colour.red): void {
    this.colorIndex = colorIndex;
    this.paint();
  }

  /** The ribbons behind her; 0 for none. */
  changeTravel(colorIndex: number): void {
    for (const side of ['TravelPointL', 'TravelPointR']) {
      for (const trail of findChild3D(this.skin, side)?.children ?? [])
        trail.active = Number(trail.name[7]) === colorIndex;
    }
  }

  playAniRole(aniName: RoleAni): Animator | undefined {
    return playAnimator(this.skin, aniName);
  }

  playAniCrossFade(aniName: RoleAni): void {
    this.skin.getScript(Animator)?.crossFade(aniName, 0.05); // of a long dance, that is half a second
  }

  /** She flashes: something has cost energy. */
  flinch(): void {
    this.skin.getScript(Highlight)?.flash(HURT_COLOR, HURT_TIME);
  }

  /** She falls on her back, and sees stars. Bubbles make room for her. */
  fall(): void {
    const { role, skin } = this;
    this.playAniRole(RoleAni.fall);
    clock.once(FALL_TIME, skin, () => {
      if (!skin.live) return;
      Effect3D.ins.playDizzy(skin.worldPosition, role);
      clearBubbles(this.scene, skin.worldPosition);
    });
  }

  /** Lets the camera look further up or down, or as always. */
  tiltCamera(pitch = PITCH, time = 0): void {
    const { angles } = this.camera;
    tweens.stopAll(angles);
    if (time) tweens.to(angles, { x: pitch }, time, { ease: eases.sineInOut });
    else angles.x = pitch;
  }

  /** Tells where on the stage a label above her head belongs. */
  updateLevelDisplay(): void {
    this.hasMoved = false;
    const [point] = this.above;
    getPosToScreen(this.role.worldPosition, this.camera, point);
    point.y -= 100 * this.role.scale.x + 50;
    VynEvent.notify(GameEvent.updateRoleDataDisplay, this.above);
  }

  /** Ends what she does and begins something else. */
  setState(state: RoleState, args: unknown[] = []): void {
    this.states.enter(state, args);
  }

  private paint(): void {
    const { colorIndex } = this;
    const dress = materialNamed(`hair0${colorIndex}`);
    const hair = colorIndex === Colour.rainbow ? undefined : materialNamed(`dress0${colorIndex}`);
    if (this.dress && dress) this.dress.material = dress;
    if (this.hair && hair) this.hair.material = hair;
  }
}

/** Of the camera, in degrees. */
const PITCH = -25;

const HURT_COLOR = '#ffffff';
/** In ms. */
const HURT_TIME = 220;
const FALL_TIME = 300;
