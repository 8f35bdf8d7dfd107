import { clock, type Node3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import * as VynTimer from '../../../../vyn/timer';
import * as GameData from '../../data/gameData';
import { GameEvent } from '../../events';
import { Colour, LevelMode, MoveForwardArgs, RoleAni, SkillType } from '../../gameEnum';
import { copy3D } from '../../resources';
import { Rocket } from '../rocket';
import type { States } from '../stateControl';
import { State } from './state';

/** Moves the girl and the camera rig along the road. Speeds are metres per frame. */
export class MoveForward extends State {
  static ins: MoveForward;

  speedBase!: number;
  speedBubble!: number;
  speedSprint!: number;
  /** The boost of the last bubble. */
  bubbleAddSpeed!: number;
  isSprint!: boolean;
  sprintEff?: Node3D;

  readonly bubbleTime = 50;
  readonly sprintAddSpeed = 0.5;
  readonly sprintTime = 6000;

  private readonly bubbleCaller = {};
  private readonly sprintCaller = {};
  private isMoving = false;

  constructor(all: States) {
    super(all);
    this.reset();
  }

  get speed(): number {
    return this.speedBase + this.speedBubble + this.speedSprint;
  }

  override reset(): void {
    super.reset();
    clock.stopAll(this.bubbleCaller);
    clock.stopAll(this.sprintCaller);
    this.speedBase = 0.8 * (1 + GameData.Skill.getSkillAdditionByType(SkillType.speed));
    this.speedBubble = 0;
    this.speedSprint = 0;
    this.bubbleAddSpeed = 0;
    this.isSprint = false;
    VynEvent.offAllCaller(this);
    if (GameData.Level.mode === LevelMode.endless) VynEvent.register(GameEvent.roadIndex, this, this.hurry);
  }

  action([how]: [MoveForwardArgs?]): void {
    if (how === MoveForwardArgs.sprint) this.sprintProps();
    else {
      this.bubbleAddSpeed = BOOSTS[how ?? MoveForwardArgs.none] ?? this.bubbleAddSpeed;
      this.bubble();
    }
    this.isMoving = true;
    clock.every(16, this, this.tick);
  }

  override actionStop(): void {
    this.isMoving = false;
    clock.stop(this, this.tick);
  }

  /** Applies the boost of the last bubble, which then fades. */
  bubble(): void {
    clock.stopAll(this.bubbleCaller);
    this.speedBubble = this.bubbleAddSpeed;
    const slow = () => {
      this.speedBubble -= this.bubbleAddSpeed / BOOST_FADE_FRAMES;
    };
    const end = () => {
      this.speedBubble = 0;
      this.role.playAniRole(RoleAni.run);
    };
    clock.once(this.bubbleTime, this.bubbleCaller, () =>
      VynTimer.frameNumLoop(1, BOOST_FADE_FRAMES, this.bubbleCaller, slow, end),
    );
  }

  stopBubble(): void {
    clock.stopAll(this.bubbleCaller);
  }

  /** Starts a sprint: rainbow colours, more speed, and no obstacle counts. */
  sprintProps(): void {
    this.isSprint = true;
    this.sprintEff?.destroy();
    this.sprintEff = this.role.skin.add(copy3D('effect_chongci'));
    const rocket = this.role.skin.search('WingPoint')?.add(copy3D('rocket'));
    rocket?.addScript(Rocket, { camera: this.role.camera, time: this.sprintTime });
    this.role.changeColor(Colour.rainbow);
    clock.once(RAINBOW_TRAIL_DELAY_MS, this, () => this.role.changeTravel(Colour.rainbow));
    clock.stopAll(this.sprintCaller);
    this.speedSprint = this.sprintAddSpeed;
    clock.once(this.sprintTime, this.sprintCaller, () => this.endSprint());
  }

  private endSprint(): void {
    this.isSprint = false;
    this.all.Door.changeColor(); // at once: while the speed fades, bubbles have to match again
    const slow = () => {
      this.speedSprint -= this.sprintAddSpeed / BOOST_FADE_FRAMES;
    };
    VynTimer.frameNumLoop(1, BOOST_FADE_FRAMES, this.sprintCaller, slow, () => {
      this.speedSprint = 0;
      this.sprintEff?.destroy();
      if (this.isMoving) this.role.playAniRole(RoleAni.run); // something may have struck her down meanwhile
    });
  }

  private readonly tick = () => {
    const { speed } = this;
    VynEvent.notify(GameEvent.addMileageCur, [speed]);
    this.rig.position.z += speed;
    this.girl.position.z += speed;
    this.role.hasMoved = true;
  };

  /** Makes an endless run faster with each segment. */
  private readonly hurry = () => {
    this.speedBase += 0.03;
  };
}

/** The speed that a bubble adds. */
const BOOSTS: Partial<Record<MoveForwardArgs, number>> = {
  [MoveForwardArgs.rightBubble]: 0.15,
  [MoveForwardArgs.errorBubble]: -0.2,
};

const BOOST_FADE_FRAMES = 15;
const RAINBOW_TRAIL_DELAY_MS = 200;
