import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { files } from '#engine';
import { runFrames } from '#testing';
import { EItemType, EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { CharactorConfig } from '../framework/tables';
import { ItemCmp } from './itemCmp';
import { copyOfLoaded } from './loadedObject';
import { place, race, stateOf } from './testRace';

beforeAll(() => race.load(), 60_000);
beforeEach(() => race.start());

test.each([
  [
    'side by side, the one who turns faster throws the other off',
    0.8,
    { turn: 4, rivalTurn: 1 },
    EPlayerState.ForceFly,
  ],
  ['from behind, the front racer is pushed on', 1.5, { turn: 4, rivalTurn: 1 }, EPlayerState.MoveInRoad],
  ['a boosted racer throws anyone off', 1.5, { isSuper: true }, EPlayerState.ForceFly],
  ['teammates never throw each other off', 0.8, { turn: 4, rivalTurn: 1, isTeam: true }, EPlayerState.MoveInRoad],
  ['beyond the reach nothing happens', 1.9, { isSuper: true }, EPlayerState.MoveInRoad],
])('a bump: %s', (_, gap, { turn = 0, rivalTurn = 0, isSuper = false, isTeam = false }: Bump, state) => {
  const { player, rival } = race;
  Object.assign(GlobalUnit.gameManager, { isSigleModel: !isTeam });
  player.skinConfig = rival.skinConfig = CharactorConfig.data[3]; // a skin that is easily thrown off
  rival.teamId = player.teamId;
  place(player, 300);
  place(rival, 300 + gap);
  player.isSuperSpeedUp = isSuper;
  [player.degreeSpeed, rival.degreeSpeed] = [turn, rivalTurn];
  player.CheckHitPlayers();
  expect(stateOf(rival)).toBe(state);
  const isPushed = state === EPlayerState.MoveInRoad && gap <= 1.8;
  const speeds = { player: player.targetSpeed, rival: rival.targetSpeed };
  if (isPushed) expect(speeds).toEqual({ player: 16, rival: 24 });
});

interface Bump {
  turn?: number;
  rivalTurn?: number;
  isSuper?: boolean;
  isTeam?: boolean;
}

test.each([
  [EItemType.Block, Resdefine.blockMiddle, 30, EPlayerState.MoveInRoad, 10],
  [EItemType.CircleWall, Resdefine.circleBlock, 34, EPlayerState.HitWall, 0],
  [EItemType.XiaoJiaoPi, Resdefine.xiangjiaopi, 0, EPlayerState.ForceFly, 0],
  [EItemType.Boom, Resdefine.boomPath, 0, EPlayerState.HitBoom, 0],
  [EItemType.SpeedUp, Resdefine.speedUp, 0, EPlayerState.MoveInRoad, 40],
])('the racer runs into item %i', async (type, model, degree, state, speed) => {
  const { player } = race;
  const { roadManager, s3d } = GlobalUnit;
  await files.load(modelFile(model));
  const node = s3d.add(copyOfLoaded(modelFile(model)) as typeof player.owner);
  place(player, 60, degree);
  const item = node.addScript(ItemCmp, { moveDistance: 64, effectStr: Resdefine.effectBlockMiddle });
  item.Init(type);
  const effects = vi.spyOn(player, 'showEffect');
  const isAcross = type === EItemType.Block || type === EItemType.CircleWall;
  roadManager.UpdateObj(node, 64, 0, 0);
  if (isAcross) node.translate(0, -0.1, 0);
  for (let i = 0; i < 90 && stateOf(player) === EPlayerState.MoveInRoad && !player.targetSpeed; i += 1) runFrames(1);
  runFrames(1);
  expect(stateOf(player)).toBe(state);
  if (speed) expect(player.moveSpeed).toBe(speed);
  expect(node.destroyed).toBe(type !== EItemType.SpeedUp);
  runFrames(8); // a pad is touched in each of them
  const hasEffect = type === EItemType.SpeedUp || type === EItemType.XiaoJiaoPi;
  expect(effects).toHaveBeenCalledTimes(hasEffect ? 1 : 0);
});

test('a long boost outlasts a bump, and speed eases back after it', () => {
  const { player } = race;
  player.SpeedUp(2);
  runFrames(1);
  player.SpeedScale(16, 0.3, false);
  runFrames(6);
  expect(player.moveSpeed).toBe(16);
  runFrames(20);
  expect(player.moveSpeed).toBe(40);
  runFrames(120);
  expect(player.moveSpeed).toBeLessThan(40);
  expect(player.moveSpeed).toBeGreaterThan(20);
});

test('the magnet brings coins within reach, for ten seconds', () => {
  const { player, rival } = race;
  const { itemManager, MagnetManager, dataManager } = GlobalUnit;
  itemManager.InitRoad();
  MagnetManager.init(itemManager._coinsList);
  const first = itemManager._coinsList[0].getScript(ItemCmp) as ItemCmp;
  place(player, first.moveDistance - 6, first.degree ? -first.degree : 30);
  place(rival, 20); // or he takes the coins first
  MagnetManager.activateMagnet();
  runFrames(60);
  expect(dataManager.matchCoin).toBeGreaterThan(0);
  runFrames(560);
  expect(MagnetManager.countDownTime).toBe(0);
});
