import { vi } from 'vitest';
import { runFrames } from '#testing';
import { countdown } from '../bots/countdown';
import { loadGame } from '../bots/headless';
import { steerOver } from '../bots/leaps';
import { type Choice, prepare } from '../bots/play';
import { DispatcherMrg, type GameEvents } from '../framework/dispatcherMrg';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import type { PlayerCmp } from './playerCmp';
import { NO_TAKE_OFF_MS } from './states/playerStateMoveInRoad';

/** A race without screens, for tests. Two racers stand on an empty slide of the first map, and nobody steers them. */
export const race = {
  player: undefined as unknown as PlayerCmp,
  rival: undefined as unknown as PlayerCmp,

  async load(): Promise<void> {
    vi.spyOn(console, 'log').mockReturnValue();
    await loadGame();
  },

  /** Brings twelve racers past the first seconds, in which nobody leaves the slide, and takes all but two off it. */
  async start(choice: Choice = {}): Promise<void> {
    const { aiManager, gameManager } = GlobalUnit;
    countdown.start();
    await prepare(1, { map: 1, ...choice });
    clearSlide();
    gameManager.StartGame();
    gameManager.startTime -= NO_TAKE_OFF_MS;
    const [rival] = gameManager.aiPlayers;
    race.player = GlobalUnit.mainPlayer;
    race.rival = rival;
    gameManager.allPlayers = [rival, race.player];
    gameManager.aiPlayers = [rival];
    aiManager.LogicUpdate = () => {};
    place(race.player, 300);
    place(rival, 50);
  },
};

function clearSlide(): void {
  const { itemManager } = GlobalUnit;
  for (const coin of itemManager._coinsList) coin.destroy();
  itemManager._coinsList = [];
  for (let item = itemManager.GetItem(0, 1e4); item; item = itemManager.GetItem(0, 1e4)) {
    itemManager.RemoveItem(item);
    item.DestorySelf();
  }
}

export function place(racer: PlayerCmp, distance: number, degree = 0): void {
  racer.RestartMove(distance, degree);
  racer.isPressed = true;
}

export function stateOf(racer: PlayerCmp): EPlayerState | undefined {
  return racer.currentState?.currentState;
}

/** Plays on until the racer is in that state. Throws an error after `limit` frames. */
export function runUntil(racer: PlayerCmp, state: EPlayerState, limit = 1200): void {
  for (let i = 0; i < limit && stateOf(racer) !== state; i += 1) runFrames(1);
  if (stateOf(racer) !== state) throw new Error(`The racer is in state ${stateOf(racer)}, not in ${state}.`);
}

/** Steers over the rim, and waits until the free flight begins. */
export function leap(racer: PlayerCmp, distance: number, side: number): void {
  steerOver(racer, distance, side);
  runUntil(racer, EPlayerState.Fly, 60);
}

/** Collects the data of an event from now on. */
export function hear<Type extends keyof GameEvents>(type: Type): GameEvents[Type][] {
  const heard: GameEvents[Type][] = [];
  DispatcherMrg.ins.on(type, heard, (data) => heard.push(data));
  return heard;
}
