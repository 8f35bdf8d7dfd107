import { MathUtils, type Node3D, Script } from '#engine';
import { frame } from '../core/frame';
import { childrenOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { TUNING } from '../core/tuning';
import { BoardState } from './states';

/** Brings the target boards of a range into view, one at a time. */
export class TargetBoardComponent extends Script<Node3D> {
  declare owner: Node3D;

  target_Position_Array: Node3D[] = [];
  target_Position_State = BoardState.choose;
  /** The board in play. */
  xianshiObj: Node3D | null = null;
  /** The fraction of its path that the board in play has covered. */
  xiaoshiLerp = 0;
  /** The growth of `xiaoshiLerp` per tick. */
  xiaoshiSpeed = 0;
  /** The time until the board in play leaves, in ticks. */
  xiaoshiTime = TUNING.xiaoshiTimeMax;
  /** The time until the board in play leaves after a hit, in ticks. */
  xiaoshiYanShiTime = TUNING.xiaoshiYanShiTimeMax;
  /** The position of all boards at first. */
  xiaoshiPos = HIDDEN;

  initData(): void {
    const holders = childrenOf(this.owner).filter(({ name }) => name.includes('Target_Position'));
    this.target_Position_Array = holders.flatMap((holder) => holder.search('Shooting_Target') ?? []);
    for (const board of this.target_Position_Array) board.position.copy(this.xiaoshiPos);
  }

  /** Makes the board in play leave early, after a hit. */
  cut(): void {
    if (this.target_Position_State === BoardState.inView) this.target_Position_State = BoardState.hit;
  }

  onUpdate(): void {
    if (this.target_Position_Array.length) this.step(frame.ticks);
  }

  private step(ticks: number): void {
    switch (this.target_Position_State) {
      case BoardState.choose:
        this.xianshiObj = this.pick();
        this.startMove(TUNING.biaoBaChuXianSpeed, BoardState.moveIn);
        break;
      case BoardState.moveIn:
        this.move(ticks, HIDDEN, SHOWN, BoardState.inView);
        break;
      case BoardState.inView:
        this.xiaoshiTime -= ticks;
        if (this.xiaoshiTime <= 0) this.target_Position_State = BoardState.prepareToLeave;
        break;
      case BoardState.hit:
        this.xiaoshiYanShiTime -= ticks;
        if (this.xiaoshiYanShiTime <= 0) this.target_Position_State = BoardState.prepareToLeave;
        break;
      case BoardState.prepareToLeave:
        this.xiaoshiTime = TUNING.xiaoshiTimeMax;
        this.xiaoshiYanShiTime = TUNING.xiaoshiYanShiTimeMax;
        this.startMove(TUNING.biaoBaXiaoShiSpeed, BoardState.moveOut);
        break;
      case BoardState.moveOut:
        this.move(ticks, SHOWN, HIDDEN, BoardState.done);
        break;
      case BoardState.done:
        this.target_Position_State = BoardState.choose;
        break;
    }
  }

  /** Picks any board but the last one. */
  private pick(): Node3D {
    const others = this.target_Position_Array.filter((board) => board !== this.xianshiObj);
    const boards = others.length ? others : this.target_Position_Array;
    return boards[SceneWorld.RandomInt(0, boards.length - 1)];
  }

  private startMove(speed: number, state: BoardState): void {
    this.xiaoshiLerp = 0;
    this.xiaoshiSpeed = speed;
    this.target_Position_State = state;
  }

  private move(ticks: number, from: typeof SHOWN, to: typeof SHOWN, next: BoardState): void {
    this.xiaoshiLerp = Math.min(this.xiaoshiLerp + this.xiaoshiSpeed * ticks, 1);
    this.xianshiObj?.position.set(to.x, to.y, MathUtils.lerp(from.z, to.z, this.xiaoshiLerp));
    if (this.xiaoshiLerp === 1) this.target_Position_State = next;
  }
}

/** The position of a board in play, in the space of its holder. */
const SHOWN = { x: 0, y: -7.61, z: 0 };
/** The position of a board out of sight, in the space of its holder. */
const HIDDEN = { x: 0, y: -7.61, z: 150 };
