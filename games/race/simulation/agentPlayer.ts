import { EAIState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { StateMachine } from '../framework/stateMachine';
import { AiConfig, type AiRow } from '../framework/tables';
import { AIStateJudge, AIStateMove, type BaseAIState } from './aiStates';
import type { PlayerCmp } from './playerCmp';

/** Steers an opponent's racer across the channel. It never sets a speed. */
export class AgentPlayer {
  readonly aiId: number;
  readonly aiConfig: AiRow;
  readonly dogeWallRate: number;
  readonly eatSpeedUpRate: number;
  readonly flyRate: number;
  readonly flyDistance: number;
  readonly changeTime: number;

  private readonly fsm = new StateMachine<BaseAIState>();

  constructor(readonly viewPlayer: PlayerCmp) {
    this.aiId = viewPlayer.aiId;
    this.aiConfig = AiConfig.data[this.aiId];
    this.dogeWallRate = this.aiConfig.doge_wall;
    this.eatSpeedUpRate = this.aiConfig.eat_speedup;
    this.flyRate = this.aiConfig.fly_rate;
    this.flyDistance = this.aiConfig.behind_distance;
    this.changeTime = this.aiConfig.change_time;
    this.fsm.Add(new AIStateJudge(this));
    this.fsm.Add(new AIStateMove(this));
    viewPlayer.isPressed = true; // it doesn't drift to the middle by itself
  }

  /** Whether the opponent is so far behind the player that it may catch up. */
  get isLeftBehind(): boolean {
    return this.viewPlayer.moveDistance < GlobalUnit.mainPlayer.moveDistance - this.flyDistance;
  }

  StartLogic(): void {
    this.fsm.ChangeState(EAIState.Judge);
  }

  LogicUpdate(dt: number): void {
    const next = this.fsm.currState?.GetNextState();
    if (next) this.fsm.ChangeState(next);
    this.fsm.OnRunning(dt);
  }
}
