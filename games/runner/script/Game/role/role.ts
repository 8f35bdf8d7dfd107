import {
  Animator,
  Camera,
  Collider,
  type ColliderShape,
  clock,
  Highlight,
  type Model,
  Node3D,
  type Scene3D,
  type StagePoint,
} from '#engine';
import * as VynEvent from '../../../vyn/event';
import { getPosToScreen, playAnimator } from '../../../vyn/tools/d3';
import * as GameData from '../data/gameData';
import { GameEvent } from '../events';
import { Colour, Part, RoleAni, type RoleState } from '../gameEnum';
import { copy3D, materialNamed } from '../resources';
import { Effect3D } from '../world/effect3D';
import { MainScene } from '../world/mainScene';
import { wear } from '../world/outfit';
import type { Piece } from '../world/sceneBase';
import { CloseShave } from './closeShave';
import { Dispatcher } from './dispatcher';
import { Footing } from './footing';
import { LastBlow } from './lastBlow';
import { RoleScript } from './roleScript';
import * as StateControl from './stateControl';
import { State } from './states/state';

/** The girl: her outfit, colour, trails and animations, and the entry to her states. */
export class Role {
  static ins: Role;

  scene!: Scene3D;
  /** The camera rig that travels with her. */
  cameraPoint!: Node3D;
  camera!: Camera;
  /** Her node on the road. */
  role!: Node3D;
  /** Her body, a child of `role`. Each run creates another one. */
  skin!: Node3D;
  dress?: Model;
  hair?: Model;

  /** Whether she has moved in this frame. The position of her head is then reported once, at the end of the frame. */
  hasMoved = false;

  readonly lastBlow = new LastBlow();
  readonly states: StateControl.States;
  readonly dispatcher: Dispatcher;
  private color = 0;
  /** The reported point above her head, reused in every frame. */
  private readonly above: [StagePoint] = [{ x: 0, y: 0, depth: 0 }];

  constructor() {
    Role.ins = this;
    this.changeScene(MainScene.ins.scene);
    State.girl = this;
    this.states = StateControl.Init();
    this.dispatcher = new Dispatcher(this.states);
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

  /** The segments of the road, the nearest first. */
  get segments(): Piece[] {
    return this.scene.getChild('roadParent', Node3D).children as Piece[];
  }

  /** Replaces her body by one in this outfit. Parts without a name are the equipped ones. */
  changeSkin(dressName?: string | null, hairName?: string | null, wingName?: string | null): void {
    const { pitchDressName, pitchHairName, pitchWingName } = GameData.Skin;
    this.role.destroyChildren();
    const skin = copy3D('role01');
    this.skin = skin;
    this.dress = wear(skin, Part.dress, dressName ?? pitchDressName) as Model | undefined;
    this.hair = wear(skin, Part.hair, hairName ?? pitchHairName)?.children[0] as Model | undefined;
    wear(skin, Part.wing, wingName ?? pitchWingName);
    const box = skin.getChild('box', Node3D);
    if (!box.getScript(RoleScript)) box.addScript(RoleScript, { role: this });
    skin.addScript(Footing, { box });
    const aura = skin.add(new Node3D().set({ name: 'aura' }));
    aura.addScript(Collider, { shapes: [AURA] });
    aura.addScript(CloseShave, { role: this });
    this.role.add(skin);
    this.paint();
  }

  /** Colours her dress and hair. The rainbow leaves the hair as it is. */
  changeColor(colorIndex = Colour.red): void {
    this.colorIndex = colorIndex;
    this.paint();
  }

  /** Shows the trails of a colour; 0 hides them. */
  changeTravel(colorIndex: number): void {
    for (const side of ['TravelPointL', 'TravelPointR']) {
      for (const trail of this.skin.search(side)?.children ?? []) trail.active = Number(trail.name[7]) === colorIndex;
    }
  }

  playAniRole(aniName: RoleAni): Animator | undefined {
    return playAnimator(this.skin, aniName);
  }

  /** Fades over to another clip, within the length of the present one. */
  playAniCrossFade(aniName: RoleAni): void {
    const animator = this.skin.getScript(Animator);
    if (!animator) return;
    const { states, state } = animator;
    animator.crossFade(aniName, states[state].clip.length / states[aniName].clip.length);
  }

  /** Flashes her body when something has cost energy. */
  flinch(): void {
    this.skin.getScript(Highlight)?.flash(HURT_COLOR, HURT_MS);
  }

  /** Plays her fall on her back, and shows stars around her head. */
  fall(isDefeat = false): void {
    const { role, skin } = this;
    this.playAniRole(RoleAni.fall);
    if (isDefeat) this.lastBlow.show(this);
    clock.once(STARS_DELAY_MS, skin, () => {
      if (skin.live) Effect3D.ins.playDizzy(skin.worldPosition, role);
    });
  }

  /** Reports the point of the stage above her head. */
  updateLevelDisplay(): void {
    this.hasMoved = false;
    const [point] = this.above;
    getPosToScreen(this.role.worldPosition, this.camera, point);
    point.y -= 100 * this.role.scale.x + 50;
    VynEvent.notify(GameEvent.updateRoleDataDisplay, this.above);
  }

  setState(state: RoleState, args: unknown[] = []): void {
    this.dispatcher.enter(state, args);
  }

  private paint(): void {
    const { colorIndex } = this;
    const dress = materialNamed(`hair0${colorIndex}`);
    const hair = colorIndex === Colour.rainbow ? undefined : materialNamed(`dress0${colorIndex}`);
    if (this.dress && dress) this.dress.material = dress;
    if (this.hair && hair) this.hair.material = hair;
  }
}

/** A box around her body, in the units of its node. An object that has touched it but not her was a close shave. */
const AURA: ColliderShape = { shape: 'box', size: [1.35, 1.7, 0.4], center: [0, 0.85, 0] };

const HURT_COLOR = '#ffffff';
const HURT_MS = 220;
const STARS_DELAY_MS = 300;
