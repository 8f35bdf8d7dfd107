import { DispatcherMrg } from '../framework/dispatcherMrg';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import type { PlayerCmp } from './playerCmp';

/** The ranking of a match: the places of all racers, the leader's crown, and the scores of the teams. */
export class Ranking {
  /** All racers; during the race by place. */
  allPlayers: PlayerCmp[] = [];
  /** Whether everybody races for himself, and not six against six. */
  isSigleModel = true;
  /** The leader, who wears the crown. */
  firstPlayer!: PlayerCmp;
  /** Whether the race has ended for everybody. From then on the places are final. */
  isEnd = false;
  /** The scores of the player's team and of the other. */
  blueTeam = 0;
  redTeam = 0;

  /** Racers that have finished since the last ranking. */
  protected finishers: PlayerCmp[] = [];

  UpdateRank(): void {
    if (!this.isEnd) {
      this.SortPlayers();
      this.passCrown();
      if (!this.isSigleModel) this._UpdateTeamScore();
    }
    if (this.finishers.length) this.listFinishers();
  }

  private SortPlayers(): void {
    this.allPlayers.sort(this._SortFunc);
    for (let i = 0; i < this.allPlayers.length; i += 1) {
      this.allPlayers[i].rankCount = i + 1;
      this.allPlayers[i].UpdateHeadInfo();
    }
  }

  /** Finishers come first, by time; then the others by distance. Ties keep their order. */
  private _SortFunc(a: PlayerCmp, b: PlayerCmp): number {
    if (a.isFinished && b.isFinished) return a.finishTime - b.finishTime;
    if (a.isFinished !== b.isFinished) return a.isFinished ? -1 : 1;
    return b.moveDistance - a.moveDistance;
  }

  private passCrown(): void {
    const [first] = this.allPlayers;
    if (first === this.firstPlayer) return;
    if (this.firstPlayer.kingObj) this.firstPlayer.kingObj.active = false;
    if (first.kingObj) first.kingObj.active = true;
    this.firstPlayer = first;
  }

  private _UpdateTeamScore(): void {
    this.blueTeam = this.redTeam = 0;
    for (const { teamId, rankCount } of this.allPlayers) {
      const score = GameConst.teamRankScore[rankCount - 1];
      if (teamId === GlobalUnit.mainPlayer.teamId) this.blueTeam += score;
      else this.redTeam += score;
    }
    DispatcherMrg.ins.eventTo('teamsScored');
  }

  private listFinishers(): void {
    for (const racer of this.finishers.sort((a, b) => a.rankCount - b.rankCount)) {
      if (!this.isSigleModel) racer.teamScore = GameConst.teamRankScore[racer.rankCount - 1];
      DispatcherMrg.ins.eventTo('racerDone', racer);
    }
    this.finishers = [];
  }
}
