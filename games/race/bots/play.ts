import { FRAME, files, step } from '#engine';
import { withDice } from '#tools';
import { EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile } from '../framework/resdefine';
import { type CharactorRow, RankConfig, RoadConfig } from '../framework/tables';
import type { PlayerCmp } from '../simulation/playerCmp';
import { countdown } from './countdown';
import { Player, type Skill } from './player';

/** What may be chosen beside the rank. */
export interface Choice {
  /** A row of `RoadConfig`; without it, one of the rank's. */
  map?: number;
  isTeam?: boolean;
  trySkin?: CharactorRow;
}

export interface Outcome {
  /** The player's place, which is the last one after a drop-out. */
  place: number;
  /** The seconds until the player is in the pool; undefined if he never is. */
  time?: number;
  isOut: boolean;
  /** The number of times that somebody takes the lead and keeps it for a second. */
  leadChanges: number;
  /** The number of racers that get to the pool. */
  finishers: number;
  /** The fraction of the sliding time in which an opponent is near. */
  company: number;
  coins: number;
  kills: number;
  flights: number;
}

/** Plays a race of a rank by the game's own rules. The same `seed` gives the same race. */
export async function play(rank: number, skill: Skill, seed: number, choice?: Choice): Promise<Outcome> {
  return withDice(seed, async () => {
    await prepare(rank, choice);
    return new Race(skill).play();
  });
}

/** Builds a race, which then waits for GO. */
export async function prepare(rank: number, { map, isTeam, trySkin }: Choice = {}): Promise<void> {
  const { dataManager, roadManager, gameManager, effectManager } = GlobalUnit;
  dataManager.cupCount = RankConfig.data[rank].cup_count;
  const urls: string[] = [];
  roadManager.PreLoad(urls);
  if (map) {
    roadManager.roadConifg = RoadConfig.data[map];
    urls.push(modelFile(RoadConfig.data[map].start_path));
  }
  await files.loadAll(urls);
  gameManager.isRunning = false;
  gameManager.CreateMainScene(GlobalUnit.s3d === undefined);
  gameManager.StartMatch(!isTeam, trySkin);
  const needed: string[] = [];
  gameManager.LoadAtMatch(needed);
  await files.loadAll(needed);
  effectManager.WarmUp();
  step(FRAME);
  gameManager.PreStart();
}

class Race {
  private frames = 0;
  private slidingFrames = 0;
  private framesInCompany = 0;
  private leadChanges = 0;
  private leader?: PlayerCmp;
  private firstPlayer?: PlayerCmp;
  private framesInLead = 0;
  private flights = 0;
  private isOut = false;
  private readonly racer = GlobalUnit.mainPlayer;
  private readonly player: Player;

  constructor(skill: Skill) {
    this.player = new Player(skill, this.racer);
  }

  play(): Outcome {
    const { gameManager, dataManager } = GlobalUnit;
    gameManager.StartGame();
    countdown.stop();
    while (!gameManager.isEnd && this.frames < LONGEST_RACE_FRAMES) this.playFrame();
    const { finishTime, hasArrived, rankCount, killCount } = this.racer;
    return {
      place: this.isOut ? GameConst.totalPlayerCount : rankCount,
      time: hasArrived && !this.isOut ? finishTime : undefined,
      isOut: this.isOut,
      leadChanges: this.leadChanges,
      finishers: gameManager.allPlayers.filter((racer) => racer.hasArrived).length,
      company: this.framesInCompany / Math.max(1, this.slidingFrames),
      coins: dataManager.matchCoin + killCount * GameConst.killAddCoinCount,
      kills: killCount,
      flights: this.flights,
    };
  }

  private playFrame(): void {
    const state = this.racer.currentState?.id;
    this.player.steer();
    step(FRAME);
    this.frames += 1;
    const next = this.racer.currentState?.id;
    this.watchLead();
    if (next === EPlayerState.FlyUp && state !== next) this.flights += 1;
    if (next === EPlayerState.Dead) this.isOut = true;
    if (next === EPlayerState.MoveInRoad) this.countCompany();
  }

  private watchLead(): void {
    const { firstPlayer } = GlobalUnit.gameManager;
    this.framesInLead = firstPlayer === this.firstPlayer ? this.framesInLead + 1 : 0;
    this.firstPlayer = firstPlayer;
    if (this.framesInLead !== 60 || firstPlayer === this.leader) return;
    if (this.leader) this.leadChanges += 1;
    this.leader = firstPlayer;
  }

  private countCompany(): void {
    const { racer } = this;
    this.slidingFrames += 1;
    const isNear = GlobalUnit.gameManager.allPlayers.some((other) => {
      const ahead = other.moveDistance - racer.moveDistance;
      return other !== racer && other.isInRoad && ahead > -6 && ahead < 30;
    });
    if (isNear) this.framesInCompany += 1;
  }
}

/** Five minutes. */
const LONGEST_RACE_FRAMES = 5 * 60 * 60;
