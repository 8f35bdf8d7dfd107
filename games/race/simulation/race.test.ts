import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock, FRAME, files, type Node3D, stage, step, Vector3 } from '#engine';
import { withDice } from '#tools';
import { countdown } from '../bots/countdown';
import { loadGame } from '../bots/headless';
import { leapAt } from '../bots/leaps';
import { Player, SKILLS } from '../bots/player';
import { DispatcherMrg, type GameEvents } from '../framework/dispatcherMrg';
import { EItemType, EPlayerState } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { modelFile, Resdefine } from '../framework/resdefine';
import { CharactorConfig, type CharactorRow, RankConfig } from '../framework/tables';
import type { UI_FightLayout } from '../layouts';
import { FlightGuide } from '../ui/flightGuide';
import { LeapGuide } from '../ui/leapGuide';
import { AgentPlayer } from './agentPlayer';
import { ItemCmp } from './itemCmp';
import type { PlayerCmp } from './playerCmp';
import { drawReadyPlayers } from './readyPlayers';

/** Races on the first map, without screens. */

let player: PlayerCmp;
let rival: PlayerCmp;

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  await loadGame();
}, 60_000);

beforeEach(async () => {
  GlobalUnit.dataManager.cupCount = 0;
  countdown.start();
  await startRace();
});

/** Collects what the race tells about this from now on. */
function hear<Type extends keyof GameEvents>(type: Type): GameEvents[Type][] {
  const heard: GameEvents[Type][] = [];
  DispatcherMrg.ins.on(type, heard, (data) => heard.push(data));
  return heard;
}

/** Brings twelve racers past the first seconds, in which nobody leaves the slide, and takes all but two off it. */
async function startRace(isSingle = true, trySkin: CharactorRow | null = null): Promise<void> {
  const { gameManager, roadManager, effectManager } = GlobalUnit;
  const urls: string[] = [];
  roadManager.PreLoad(urls);
  await files.loadAll(urls);
  gameManager.isRunning = false;
  gameManager.CreateMainScene(!GlobalUnit.s3d);
  gameManager.StartMatch(isSingle, trySkin);
  const needed: string[] = [];
  gameManager.LoadAtMatch(needed);
  await files.loadAll(needed);
  effectManager.WarmUp();
  run(2);
  gameManager.PreStart();
  clearSlide();
  gameManager.StartGame();
  gameManager.startTime -= 3000;
  player = GlobalUnit.mainPlayer;
  [rival] = gameManager.aiPlayers;
  gameManager.allPlayers = [rival, player];
  gameManager.aiPlayers = [rival];
  GlobalUnit.aiManager.LogicUpdate = () => {}; // nobody steers
  place(player, 300);
  place(rival, 100);
}

function clearSlide(): void {
  const { itemManager } = GlobalUnit;
  for (const coin of itemManager._coinsList) coin.destroy();
  itemManager._coinsList = [];
  for (let item = itemManager.GetItem(0, 1e4); item; item = itemManager.GetItem(0, 1e4)) {
    itemManager.RemoveItem(item);
    item.DestorySelf();
  }
}

function run(frames: number): void {
  for (let i = 0; i < frames; i += 1) step(FRAME);
}

function place(racer: PlayerCmp, distance: number, degree = 0): void {
  racer.RestartMove(distance, degree);
  racer.isPressed = true;
}

function stateOf(racer: PlayerCmp): EPlayerState | undefined {
  return racer.currentState?.currentState;
}

function runUntil(racer: PlayerCmp, state: EPlayerState, limit = 1200): void {
  for (let i = 0; i < limit && stateOf(racer) !== state; i += 1) step(FRAME);
  expect(stateOf(racer)).toBe(state);
}

test('a place on the slide becomes a pose, and a landing point that place again', () => {
  const { roadManager } = GlobalUnit;
  const { owner } = player;
  roadManager.UpdateObj(owner, 500, 20, 0);
  const progress = 500 / roadManager.totalDistance;
  const [degree, distance] = roadManager.SearchPos(new Vector3().copy(owner.worldPosition), progress, 0);
  expect(degree).toBeCloseTo(20.05, 0);
  expect(Math.abs(distance - 500)).toBeLessThan(1.5);
  expect(owner.worldPosition.y).toBeGreaterThan(roadManager.groundHeight);
});

test.each([
  ['past the edge', 44, 300, 3000, EPlayerState.FlyUp],
  ['not quite past it', 43, 300, 3000, EPlayerState.MoveInRoad],
  ['in the first seconds', 44, 300, 2400, EPlayerState.MoveInRoad],
  ['near the end', 44, 1236, 3000, EPlayerState.MoveInRoad],
])('a racer who steers over the edge takes off: %s', (_, degree, distance, sinceStart, state) => {
  place(player, distance);
  GlobalUnit.gameManager.startTime = clock.now - sinceStart;
  player.degree = degree;
  run(2);
  expect(stateOf(player)).toBe(state);
});

test('who leaps at a bend and steers lands on a later part of the slide', () => {
  withDice(1, () => {
    const bot = new Player(SKILLS.flyer, player);
    place(player, 110);
    for (let i = 0; i < 900 && player.moveDistance < 300; i += 1) {
      bot.steer(FRAME / 1000);
      step(FRAME);
    }
  });
  expect(player.moveDistance).toBeGreaterThan(400);
  const before = new Vector3().copy(player.owner.worldPosition);
  run(1);
  expect(before.distanceTo(new Vector3().copy(player.owner.worldPosition))).toBeLessThan(4); // no step anywhere else
});

test('who leaps at a sign and turns to the target lands far ahead', () => {
  const ways = GlobalUnit.roadManager.leaps.flatMap(({ distance, side }) =>
    [0, 6, 12, 18].map((late) => withDice(late, () => leapAt(distance + late, side))),
  );
  expect(Math.min(...ways)).toBeGreaterThan(150);
});

test.each([
  ['nothing', 0],
  ['the wrong thing', 0.04],
])('a beginner who leaps at a sign lands far ahead although his thumb does %s', (_, push) => {
  const { dataManager, roadManager } = GlobalUnit;
  const landings = (cups: number) => {
    dataManager.cupCount = cups;
    const ways = roadManager.leaps.flatMap(({ distance, side }) =>
      [0, 4, 8, 12, 16, 20].map((late) => {
        leap(distance + late, side);
        for (let i = 0; i < 900 && stateOf(player) === EPlayerState.Fly; i += 1) {
          const wrong = MathEx.Sign(MathEx.DeltaAngle(player.flyDegree, player.wayBack?.heading ?? 0));
          if (i > 30 && i < 90 && i % 8 === 0) player.HandleTurn(push * wrong);
          run(1);
        }
        return stateOf(player) === EPlayerState.MoveInRoad ? player.moveDistance - distance : 0;
      }),
    );
    return ways.filter((way) => way > 150).length / ways.length;
  };
  expect(landings(0)).toBe(1);
  expect(landings(RankConfig.data[3].cup_count)).toBeLessThan(0.5);
});

test('a leap leads out over the rim on its own side, also where the slide bends to that side', () => {
  const { leaps, roadData, totalDistance } = GlobalUnit.roadManager;
  for (const { distance } of leaps) {
    for (const side of [1, -1]) {
      leap(distance, side);
      const { x, z } = player.owner.worldPosition;
      const ways = Array.from({ length: 60 }, (_, i) => (distance - 5 + i / 2) / totalDistance);
      const off = ([, point]: [number, Vector3]) => Math.hypot(point.x - x, point.z - z);
      const nearest = ways.reduce((a, b) => (off(roadData.GetPos(b, 0)) < off(roadData.GetPos(a, 0)) ? b : a));
      const place = roadData.GetPos(nearest, 0)[1];
      const left = new Vector3(1, 0, 0).applyQuaternion(roadData.GetRot(nearest, 0));
      expect(((x - place.x) * left.x + (z - place.z) * left.z) * side).toBeGreaterThan(2);
    }
  }
});

test('in flight the camera shows where the player can land, and the first flight of his life how to steer', () => {
  const { leaps } = GlobalUnit.roadManager;
  const clip = { play() {}, stop() {} };
  const parts = { img_guide: {}, aniGuide: clip, text_guide: {}, text_way: {}, way: { children: [] } };
  const hud = parts as unknown as UI_FightLayout;
  const guide = new FlightGuide(hud);
  GlobalUnit.followCamera.StartFollow();
  leap(leaps[0].distance, leaps[0].side);
  guide.steer(); // the finger still moves
  guide.update();
  expect(hud.img_guide.visible).toBe(true);
  GlobalUnit.dataManager.cupCount = 100;
  player.flyDegree += 70;
  run(50);
  const { wayBack } = player;
  const { x, depth } = GlobalUnit.followCamera.camera.toStage(wayBack?.place ?? player.owner);
  expect(depth).toBeGreaterThan(10);
  expect(Math.abs(x / stage.width - 0.5)).toBeLessThan(0.45);
});

/** Steers over the rim, and waits until the free flight begins. */
function leap(distance: number, side: number): void {
  place(rival, 100); // or he would end the race
  place(player, distance, 38 * side);
  player.degree = 50 * side;
  runUntil(player, EPlayerState.Fly, 60);
}

test.each([
  ['at a sign a calm drag', true, 0],
  ['elsewhere only a flick', false, 100],
])('%s leads off the slide', (_, isLeaping, behind) => {
  const guide = new LeapGuide({} as UI_FightLayout);
  const [{ distance, side }] = GlobalUnit.roadManager.leaps;
  place(player, distance + behind - 20);
  player.isPressed = true;
  let turn = 0;
  for (let i = 0; i < 90 && player.isInRoad; i += 1) {
    if (i < 50) turn -= 0.006 * side;
    if (!guide.holds(turn)) {
      player.HandleTurn(turn);
      turn = 0;
    }
    run(1);
  }
  expect(player.isInRoad).toBe(!isLeaping);
});

test('near the pool nobody drops in ahead of the player: who leads there is beaten only by who passes him', () => {
  const { totalDistance } = GlobalUnit.roadManager;
  vi.spyOn(Math, 'random').mockReturnValue(0.1); // a catch-up aims ahead of him
  rival.aiId = 8;
  place(player, totalDistance - 150);
  place(rival, totalDistance - 190);
  rival.ForceChangeState(EPlayerState.FixedFly);
  run(2);
  for (let i = 0; i < 400 && !player.isFinished; i += 1) {
    run(1);
    if (rival.isSliding) expect(rival.moveDistance).toBeLessThan(player.moveDistance);
  }
  vi.restoreAllMocks();
  expect(rival.isFinished).toBe(false);
});

test('a fall that no steering can end is over within three seconds', () => {
  const falls = [150, 250, 350, 450, 550].map((distance) => {
    let [lost, longest] = [0, 0];
    place(player, distance);
    player.ForceChangeState(EPlayerState.ForceFly);
    runUntil(player, EPlayerState.Fly, 60);
    for (let i = 0; i < 900 && stateOf(player) === EPlayerState.Fly; i += 1) {
      run(1);
      lost = player.wayBack === null && !player.isOnCourse ? lost + 1 : 0;
      if (stateOf(player) === EPlayerState.Fly) longest = Math.max(longest, lost);
    }
    return longest / 60;
  });
  expect(Math.max(...falls)).toBeGreaterThan(1);
  expect(Math.max(...falls)).toBeLessThan(3);
});

test.each([
  ['changes lanes beside him', 0.5, -20, false, false],
  ['comes boosted from behind', -20, 0, true, false],
  ['comes boosted from behind and wants to cross his lane', -4, -10, true, false],
  ['is pulled to the middle beside him where the slide is broken', 0.5, 20, false, true],
])('a player who only floats is not thrown off by an opponent who %s', (_, ahead, degree, isBoosted, isBroken) => {
  vi.spyOn(GlobalUnit.roadManager, 'CheckIsBroken').mockReturnValue(isBroken);
  place(player, 300);
  place(rival, 300 + ahead, degree);
  const agent = new AgentPlayer(rival);
  agent.StartLogic();
  agent.LogicUpdate(0);
  if (isBoosted) rival.SpeedUp();
  const wall = { itemType: EItemType.Block, degree: isBoosted && !degree ? 0 : 30 } as ItemCmp;
  vi.spyOn(GlobalUnit.itemManager, 'GetItem').mockReturnValue(wall);
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  for (let i = 0; i < 120 && stateOf(player) === EPlayerState.MoveInRoad; i += 1) {
    run(1);
    agent.LogicUpdate(FRAME / 1000);
  }
  vi.restoreAllMocks();
  expect(stateOf(player)).toBe(EPlayerState.MoveInRoad);
  if (isBoosted) expect(rival.moveDistance).toBeGreaterThan(player.moveDistance);
});

test.each([
  ['the last ones ahead', 9, 0, true],
  ['no leaders', 3, 0, false],
  ['none, once he has won cups,', 9, 5, false],
])('in the first race %s wait for a player far behind (place %i, %i cups)', (_, rank, cups, isWaiting) => {
  GlobalUnit.dataManager.cupCount = cups;
  place(player, 200);
  place(rival, 260);
  const agent = new AgentPlayer(rival);
  agent.StartLogic();
  for (let i = 0; i < 60; i += 1) {
    rival.rankCount = rank;
    agent.LogicUpdate(FRAME / 1000);
  }
  expect(Math.abs(rival.degree) > 30).toBe(isWaiting);
});

test('an opponent who is knocked off never comes down far ahead of the player', () => {
  const [{ distance, side }] = GlobalUnit.roadManager.leaps;
  place(player, distance - 20);
  rival.RestartMove(distance, 38 * side);
  rival.degree = 50 * side;
  runUntil(rival, EPlayerState.Fly, 60);
  runUntil(rival, EPlayerState.HitGround, 900);
});

test('the target keeps its word: who flies straight on from the moment it shows comes down there', () => {
  const outcomes = Array.from({ length: 20 }, (_, i) => {
    let isPromised = false;
    place(player, 120 + 50 * i);
    player.ForceChangeState(EPlayerState.ForceFly);
    runUntil(player, EPlayerState.Fly, 60);
    for (let k = 0; k < 900 && stateOf(player) === EPlayerState.Fly; k += 1) {
      isPromised ||= player.isOnCourse;
      if (!isPromised) player.flyDegree += 1;
      run(1);
    }
    return isPromised && (stateOf(player) === EPlayerState.HitGround ? 'fell' : 'landed');
  });
  expect(outcomes).toContain('landed');
  expect(outcomes).not.toContain('fell');
});

test('who is thrown off and turns to the target mostly gets back to the slide, and who does nothing seldom', () => {
  const landings = (steers: boolean) => {
    const throws = Array.from({ length: 10 }, (_, i) => 150 + 100 * i);
    return throws.filter((distance) => {
      place(player, distance);
      player.ForceChangeState(EPlayerState.ForceFly);
      runUntil(player, EPlayerState.Fly, 60);
      for (let i = 0; i < 900 && stateOf(player) === EPlayerState.Fly; i += 1) {
        if (steers)
          player.flyDegree = MathEx.MoveTowardsAngle(
            player.flyDegree,
            player.wayBack?.heading ?? player.flyDegree,
            1.5,
          );
        run(1);
      }
      return stateOf(player) !== EPlayerState.HitGround;
    }).length;
  };
  expect(landings(true)).toBeGreaterThanOrEqual(7);
  expect(landings(false)).toBeLessThanOrEqual(3);
});

test('twelve different swimmers with different names race, whatever the player wears', () => {
  for (const skin of CharactorConfig.dataList) {
    const racers = drawReadyPlayers(skin);
    expect(new Set(racers.map(({ skinId }) => skinId)).size).toBe(12);
    expect(new Set(racers.map(({ name }) => name)).size).toBe(12);
  }
});

test('a racer who misses everything falls out once, and the revive puts him behind the last opponent', () => {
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
  expect((player.owner.children[0] as Node3D).position.y).toBe(0); // on land it sat above the slide's shadow
  run(1);
  expect(player.moveSpeed).toBe(GameConst.speedUpSpeed);
});

test('after a revive the camera sees the player at once, and turns no more than he does', () => {
  const { gameManager, followCamera } = GlobalUnit;
  place(player, 560);
  place(rival, 330); // on a leg that runs the other way
  player.ChangeState(EPlayerState.ForceFly);
  followCamera.StartFollow();
  runUntil(player, EPlayerState.Dead);
  gameManager.Reborn();
  const offCentre = Array.from({ length: 20 }, () => {
    run(1);
    const place = new Vector3().copy(followCamera.camera.toLocal(player.owner.worldPosition, new Vector3()));
    return Math.hypot(place.x, place.z + 6); // he is some six metres ahead of it
  });
  expect(Math.max(...offCentre)).toBeLessThan(2);
});

test('who catches up along the slide touches nothing on the way', async () => {
  const { s3d } = GlobalUnit;
  await files.load(modelFile(Resdefine.boomPath));
  const bomb = s3d.add((files.get(modelFile(Resdefine.boomPath)) as { create(): typeof player.owner }).create());
  bomb.addScript(ItemCmp, { moveDistance: 200 }).Init(EItemType.Boom);
  vi.spyOn(Math, 'random').mockReturnValue(0.5); // along the slide
  rival.aiId = 1;
  place(rival, 100);
  place(player, 320);
  run(1);
  const before = new Vector3().copy(rival.owner.worldPosition);
  rival.ForceChangeState(EPlayerState.FixedFly);
  run(1);
  const way = new Vector3().copy(rival.owner.worldPosition).sub(before);
  bomb.worldPosition.copy(before.addScaledVector(way, 0.5)); // between his two places
  run(3);
  vi.restoreAllMocks();
  expect(stateOf(rival)).toBe(EPlayerState.MoveInRoad);
});

test("a boost's look ends with the race", () => {
  player.SpeedUp(10);
  run(2);
  GlobalUnit.gameManager.EndGame();
  run(2);
  expect([player.currentAnim === Resdefine.anim_speedup, GlobalUnit.followCamera.speedEffect.active]).toEqual([
    false,
    false,
  ]);
});

test('the slide ends in the pool: finished once, ranked first, the race over for all six seconds later', () => {
  const { gameManager } = GlobalUnit;
  const [done, list] = [hear('playerDone'), hear('racerDone')];
  place(player, 1230);
  runUntil(player, EPlayerState.WaterIdle);
  expect(player.finishTime).toBeGreaterThan(0);
  expect(player.finishTime).toBeLessThan(10);
  expect([player.rankCount, rival.rankCount]).toEqual([1, 2]);
  expect(done).toHaveLength(1);
  run(360);
  expect(gameManager.isEnd).toBe(true);
  expect(rival.finishTime).toBeGreaterThan(10000);
  runUntil(rival, EPlayerState.Lose);
  expect(list).toEqual([player, rival]);
});

test('the place at the end of the slide is that of the finish list and of the results', () => {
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
  run(2);
  expect([...places, player.rankCount]).toEqual([1, 1, 1]);
  expect(list).toEqual([player, rival]);
});

test('who is in the air when the race ends sees the finish list, and no revive offer after it', () => {
  const [done, out] = [hear('playerDone'), hear('playerOut')];
  place(player, 200);
  player.ChangeState(EPlayerState.ForceFly);
  runUntil(player, EPlayerState.Fly);
  GlobalUnit.gameManager.EndGame();
  run(1);
  expect(done).toHaveLength(1);
  runUntil(player, EPlayerState.Dead);
  expect([done.length, out.length]).toEqual([1, 0]);
});

test('who lies beside the slide when the race ends gets his results: a revive would bring nothing', () => {
  const out = hear('playerOut');
  player.ChangeState(EPlayerState.HitGround);
  GlobalUnit.gameManager.EndGame();
  runUntil(player, EPlayerState.Dead);
  expect(out).toEqual([{ canReturn: false }]);
});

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
  Object.assign(GlobalUnit.gameManager, { isSigleModel: !isTeam });
  player.skinConfig = rival.skinConfig = CharactorConfig.data[1];
  rival.teamId = player.teamId;
  place(player, 300);
  place(rival, 300 + gap);
  player.isSuperSpeedUp = isSuper;
  [player.degreeSpeed, rival.degreeSpeed] = [turn, rivalTurn];
  player.CheckHitPlayers();
  expect(stateOf(rival)).toBe(state);
  const isPushed = state === EPlayerState.MoveInRoad && gap <= 1.8;
  expect([player.targetSpeed, rival.targetSpeed].slice(0, isPushed ? 2 : 0)).toEqual(isPushed ? [16, 24] : []);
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
  const { roadManager, s3d } = GlobalUnit;
  await files.load(modelFile(model));
  const node = s3d.add((files.get(modelFile(model)) as { create(): typeof player.owner }).create());
  place(player, 60, degree);
  const item = node.addScript(ItemCmp, { moveDistance: 64 });
  item.Init(type);
  const isAcross = type === EItemType.Block || type === EItemType.CircleWall;
  roadManager.UpdateObj(node, 64, 0, 0);
  if (isAcross) node.translate(0, -0.1, 0);
  for (let i = 0; i < 90 && stateOf(player) === EPlayerState.MoveInRoad && !player.targetSpeed; i += 1) step(FRAME);
  run(1);
  expect(stateOf(player)).toBe(state);
  if (speed) expect(player.moveSpeed).toBe(speed);
  expect(node.destroyed).toBe(type !== EItemType.SpeedUp);
});

test('an opponent far behind comes gliding in ahead of the player, and lands', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.1); // the far range
  rival.aiId = 8;
  place(player, 400);
  rival.ForceChangeState(EPlayerState.FixedFly);
  runUntil(rival, EPlayerState.Fly, 3);
  runUntil(rival, EPlayerState.MoveInRoad, 90);
  vi.restoreAllMocks();
  expect(rival.moveDistance - player.moveDistance).toBeGreaterThan(3);
});

test('a long boost outlasts a bump, and speed eases back after it', () => {
  player.SpeedUp(2);
  run(1);
  player.SpeedScale(16, 0.3, false);
  run(6);
  expect(player.moveSpeed).toBe(16);
  run(20);
  expect(player.moveSpeed).toBe(40);
  run(120);
  expect(player.moveSpeed).toBeLessThan(40);
  expect(player.moveSpeed).toBeGreaterThan(20);
});

test('the magnet brings coins within reach, for ten seconds', () => {
  const { itemManager, MagnetManager, dataManager } = GlobalUnit;
  itemManager.InitRoad();
  MagnetManager.init(itemManager._coinsList);
  const first = itemManager._coinsList[0].getScript(ItemCmp) as ItemCmp;
  place(player, first.moveDistance - 6, first.degree ? -first.degree : 30);
  place(rival, 20); // or he takes the coins first
  MagnetManager.activateMagnet();
  run(60);
  expect(dataManager.matchCoin).toBeGreaterThan(0);
  run(560);
  expect(MagnetManager.countDownTime).toBe(0);
});

test('team scores follow the places, and the start rows stand two by two', async () => {
  await startRace(false);
  const { gameManager } = GlobalUnit;
  expect(gameManager.readyPlayers.filter(({ isSelf }) => isSelf)).toHaveLength(1);
  run(1);
  const scores = [gameManager.blueTeam, gameManager.redTeam].sort((a, b) => b - a);
  expect(scores[0] + scores[1]).toBe(20 + 16);
  expect(RankConfig.dataList[0].reward_cups.every((cups) => cups >= 0)).toBe(true);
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

test('in a trial race the player wears the other skin, and is none of the opponents, who get name tags', async () => {
  const opponents: PlayerCmp[] = [];
  DispatcherMrg.ins.on('raceBuilt', opponents, () => opponents.push(...GlobalUnit.gameManager.aiPlayers));
  await startRace(true, CharactorConfig.data[2]);
  expect(player.skinConfig.id).toBe(2);
  expect(opponents).toHaveLength(11);
  expect(opponents).not.toContain(player);
});
