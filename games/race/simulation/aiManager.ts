import { GlobalUnit } from '../framework/globalUnit';
import { AgentPlayer } from './agentPlayer';

/** The agents that steer the opponents. */
export class AIManager {
  private agents: AgentPlayer[] = [];

  /** Makes an agent for each opponent of the race. */
  Init(): void {
    this.agents = GlobalUnit.gameManager.aiPlayers.map((racer) => new AgentPlayer(racer));
    for (const agent of this.agents) agent.StartLogic();
  }

  LogicUpdate(dt: number): void {
    for (const agent of this.agents) if (!agent.viewPlayer.isFinished) agent.LogicUpdate(dt);
  }
}
