import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { FRAME, files } from '#engine';
import { runFrames } from '#testing';
import { EItemType, EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { CharactorConfig } from '../framework/tables';
import { AgentPlayer } from './agentPlayer';
import { ItemCmp } from './itemCmp';
import { copyOfLoaded } from './loadedObject';
import { drawReadyPlayers } from './readyPlayers';
import { place, race, runUntil, stateOf } from './testRace';

beforeAll(() => race.load(), 60_000);
beforeEach(async () => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'log').mockReturnValue();
  await race.start();
});

test('opponents wear what its weight says, also all the same, and each has a picture of his own', () => {
  const weights = CharactorConfig.dataList.map(({ ai_weight }) => ai_weight);
  for (const skin of CharactorConfig.dataList) skin.ai_weight = skin.id === 5 ? 1 : 0;
  GlobalUnit.skinManager.Init();
  const racers = drawReadyPlayers(CharactorConfig.data[5]);
  CharactorConfig.dataList.forEach((skin, i) => {
    skin.ai_weight = weights[i];
  });
  GlobalUnit.skinManager.Init();
  expect(new Set(racers.map(({ skinId }) => skinId))).toEqual(new Set([5]));
  expect(new Set(racers.map(({ iconUrl }) => iconUrl)).size).toBe(12);
  expect(racers.find(({ isSelf }) => isSelf)?.iconUrl).toBe('ui_main/default_icon.png');
});

test('an opponent steers to the free lane at his own pace, whoever is beside him', () => {
  const { player, rival } = race;
  place(player, 300, 12);
  place(rival, 300.5, 0);
  const agent = new AgentPlayer(rival);
  agent.StartLogic();
  agent.LogicUpdate(0);
  vi.spyOn(GlobalUnit.itemManager, 'GetItem').mockReturnValue({ itemType: EItemType.Block, degree: 30 } as ItemCmp);
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const lanes = Array.from({ length: 24 }, () => {
    agent.LogicUpdate(FRAME / 1000);
    return rival.degree;
  });
  const step = (agent.aiConfig.turn_speed * FRAME) / 1000;
  lanes.forEach((lane, i) => {
    expect(lane).toBeCloseTo(Math.min(30, step * (i + 1)));
  });
});

test.each([
  ['on the way', 400],
  ['near the pool', 1100],
])('an opponent far behind comes gliding in ahead of the player, and lands: %s', (_, distance) => {
  const { player, rival } = race;
  vi.spyOn(Math, 'random').mockReturnValue(0); // the far range
  rival.aiId = 8;
  place(player, distance);
  rival.ForceChangeState(EPlayerState.FixedFly);
  runUntil(rival, EPlayerState.Fly, 3);
  runUntil(rival, EPlayerState.MoveInRoad, 90);
  expect(rival.moveDistance - player.moveDistance).toBeGreaterThan(3);
});

test('an opponent who catches up along the slide touches nothing on the way', async () => {
  const { player, rival } = race;
  await files.load(modelFile(Resdefine.boomPath));
  const bomb = GlobalUnit.s3d.add(copyOfLoaded(modelFile(Resdefine.boomPath)) as typeof player.owner);
  bomb.addScript(ItemCmp, { moveDistance: 200 }).Init(EItemType.Boom);
  vi.spyOn(Math, 'random').mockReturnValue(0.9); // along the slide
  rival.aiId = 1;
  place(rival, 100);
  place(player, 320);
  runFrames(1);
  const before = rival.owner.worldPosition.toVector3();
  rival.ForceChangeState(EPlayerState.FixedFly);
  runFrames(1);
  const move = rival.owner.worldPosition.toVector3().sub(before);
  bomb.worldPosition.copy(before.addScaledVector(move, 0.5)); // between his two positions
  runFrames(3);
  expect(stateOf(rival)).toBe(EPlayerState.MoveInRoad);
});
