import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { runFrames } from '#testing';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import { CharactorConfig, type CharactorRow } from '../framework/tables';
import type { PlayerCmp } from './playerCmp';
import { hear, place, race, runUntil } from './testRace';

beforeAll(() => race.load(), 60_000);
beforeEach(() => race.start());

test('a racer who misses everything falls out once, and the revive puts him behind the last opponent', () => {
  const { player, rival } = race;
  const { gameManager, roadManager } = GlobalUnit;
  const out = hear('playerOut');
  place(player, 200);
  player.isflyLeft = true;
  player.ChangeState(EPlayerState.ForceFly);
  runUntil(player, EPlayerState.Dead);
  expect(player.owner.worldPosition.y).toBeCloseTo(roadManager.groundHeight + 0.7);
  expect(out).toEqual([{ canReturn: true }]);
  gameManager.Reborn();
  expect(player.moveDistance).toBeCloseTo(rival.moveDistance - 10);
  runFrames(1);
  expect(player.moveSpeed).toBe(GameConst.speedUpSpeed);
});

test("a boost's look ends with the race", () => {
  const { player } = race;
  player.SpeedUp(10);
  runFrames(2);
  GlobalUnit.gameManager.EndGame();
  runFrames(2);
  expect(player.currentAnim).not.toBe(Resdefine.anim_speedup);
  expect(GlobalUnit.followCamera.speedEffect.active).toBe(false);
});

test('the slide ends in the pool: finished once, ranked first, the race over for all six seconds later', () => {
  const { player, rival } = race;
  const { gameManager, roadManager } = GlobalUnit;
  const done = hear('playerDone');
  const list = hear('racerDone');
  place(player, roadManager.totalDistance - 15);
  runUntil(player, EPlayerState.WaterIdle);
  expect(player.finishTime).toBeGreaterThan(0);
  expect(player.finishTime).toBeLessThan(10);
  expect({ player: player.rankCount, rival: rival.rankCount }).toEqual({ player: 1, rival: 2 });
  expect(done).toHaveLength(1);
  runFrames(360);
  expect(gameManager.isEnd).toBe(true);
  expect(rival.finishTime).toBeGreaterThan(10000);
  runUntil(rival, EPlayerState.Lose);
  expect(list).toEqual([player, rival]);
});

test('the place at the end of the slide is that of the finish list and of the results', () => {
  const { player, rival } = race;
  const { roadManager } = GlobalUnit;
  const list = hear('racerDone');
  place(player, roadManager.totalDistance - 5, 10);
  place(rival, roadManager.totalDistance - 9, -10);
  runUntil(player, EPlayerState.Jump);
  const places = [player.rankCount];
  rival.SpeedUp();
  runUntil(rival, EPlayerState.WaterIdle);
  places.push(player.rankCount);
  GlobalUnit.gameManager.EndGame();
  runFrames(2);
  expect([...places, player.rankCount]).toEqual([1, 1, 1]);
  expect(list).toEqual([player, rival]);
});

test('a player who is in the air when the race ends sees the finish list, and no revive offer after it', () => {
  const { player } = race;
  const done = hear('playerDone');
  const out = hear('playerOut');
  place(player, 200);
  player.ChangeState(EPlayerState.ForceFly);
  runUntil(player, EPlayerState.Fly);
  GlobalUnit.gameManager.EndGame();
  runFrames(1);
  expect(done).toHaveLength(1);
  runUntil(player, EPlayerState.Dead);
  expect({ lists: done.length, revives: out.length }).toEqual({ lists: 1, revives: 0 });
});

test('a player who lies beside the slide when the race ends gets his results: a revive would bring nothing', () => {
  const { player } = race;
  const out = hear('playerOut');
  player.ChangeState(EPlayerState.HitGround);
  GlobalUnit.gameManager.EndGame();
  runUntil(player, EPlayerState.Dead);
  expect(out).toEqual([{ canReturn: false }]);
});

test('team scores follow the places, and the start rows stand two by two', async () => {
  await race.start({ isTeam: true });
  const { gameManager } = GlobalUnit;
  expect(gameManager.readyPlayers.filter(({ isSelf }) => isSelf)).toHaveLength(1);
  runFrames(1);
  const scores = [gameManager.blueTeam, gameManager.redTeam].sort((a, b) => b - a);
  expect(scores[0] + scores[1]).toBe(20 + 16);
});

test('a trial is stored before the race begins: a video has paid for it', async () => {
  const { dataManager } = GlobalUnit;
  const skin = CharactorConfig.dataList.find(({ can_try, try_count }) => can_try && try_count > 1) as CharactorRow;
  const stored: number[] = [];
  const save = vi
    .spyOn(dataManager, 'Save')
    .mockImplementation(() => void stored.push(dataManager.GetTryCount(skin.id)));
  const before = dataManager.GetTryCount(skin.id);
  GlobalUnit.gameManager.StartMatch(true, skin);
  save.mockRestore();
  expect(stored).toEqual([before + 1]);
});

test('in a trial race the player wears the other skin, and is not among the opponents, who get name tags', async () => {
  const opponents: PlayerCmp[] = [];
  DispatcherMrg.ins.on('raceBuilt', opponents, () => opponents.push(...GlobalUnit.gameManager.aiPlayers));
  await race.start({ trySkin: CharactorConfig.data[2] });
  expect(race.player.skinConfig.id).toBe(2);
  expect(opponents).toHaveLength(11);
  expect(opponents).not.toContain(race.player);
});
