import { beforeAll, beforeEach, expect, test } from 'vitest';
import { clock } from '#engine';
import { runFrames } from '#testing';
import { withDice } from '#tools';
import { leapAt, steerOver } from '../bots/leaps';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';
import { hear, leap, place, race, runUntil, stateOf } from './testRace';

beforeAll(() => race.load(), 60_000);
beforeEach(() => race.start());

test('a position on the slide becomes a pose, and a landing point that position again', () => {
  const { roadManager } = GlobalUnit;
  const { owner } = race.player;
  roadManager.UpdateObj(owner, 500, 20, 0);
  const progress = 500 / roadManager.totalDistance;
  const [degree, distance] = roadManager.SearchPos(owner.worldPosition.toVector3(), progress, 0);
  expect(degree).toBeCloseTo(20.05, 0);
  expect(Math.abs(distance - 500)).toBeLessThan(1.5);
});

test.each([
  ['past the edge', 44, 300, 3000, EPlayerState.FlyUp],
  ['not quite past it', 43, 300, 3000, EPlayerState.MoveInRoad],
  ['in the first seconds', 44, 300, 2400, EPlayerState.MoveInRoad],
  ['near the end', 44, 1246, 3000, EPlayerState.MoveInRoad],
])('a racer who steers over the edge takes off: %s', (_, degree, distance, sinceStart, state) => {
  place(race.player, distance);
  GlobalUnit.gameManager.startTime = clock.now - sinceStart;
  race.player.degree = degree;
  runFrames(2);
  expect(stateOf(race.player)).toBe(state);
});

test('a flyer keeps the heading of his take-off until a finger turns him, and falls as everybody does', () => {
  const { player, rival } = race;
  const flights = [player, rival].map((racer) => {
    steerOver(racer, 500, 1);
    runFrames(2);
    const { y: heading } = racer.owner.worldAngles;
    runUntil(racer, EPlayerState.Fly, 60);
    const { y: height } = racer.owner.worldPosition;
    runFrames(60);
    const turn = MathEx.DeltaAngle(heading, racer.owner.worldAngles.y);
    return { turn, fallen: height - racer.owner.worldPosition.y, speed: racer.flySpeed.y };
  });
  for (const { turn, fallen, speed } of flights) {
    expect(turn).toBeCloseTo(0);
    expect(fallen).toBeCloseTo(0, 0); // from 2 up to 2 down
    expect(speed).toBeCloseTo(-2, 0);
  }
  const { flyDegree } = player;
  player.HandleTurn(0.04);
  player.HandleTurn(0.4);
  expect(player.flyDegree - flyDegree).toBeCloseTo(-16);
});

test('on the first slide, a player who leaps at a sign and does nothing more lands far ahead', () => {
  const { player, rival } = race;
  const gains = GlobalUnit.roadManager.leaps.flatMap(({ distance, side }) =>
    [0, 5, 10, 15, 20].map((late) => {
      place(rival, 50); // or he would end the race
      leap(player, distance + late, side);
      for (let i = 0; i < 900 && stateOf(player) === EPlayerState.Fly; i += 1) runFrames(1);
      return stateOf(player) === EPlayerState.MoveInRoad ? player.moveDistance - distance : 0;
    }),
  );
  expect(Math.min(...gains)).toBeGreaterThan(150);
});

test('a landing counts the places that it wins, also from a racer who has come past during the flight', () => {
  const { player, rival } = race;
  const passed = hear('leapLanded');
  const [{ distance, side }] = GlobalUnit.roadManager.leaps;
  place(rival, 50);
  leap(player, distance, side);
  place(rival, distance + 50);
  runUntil(player, EPlayerState.MoveInRoad);
  expect(passed).toEqual([1]);
});

test('a player who leaps at a sign and turns to the target lands far ahead, too', () => {
  const gains = GlobalUnit.roadManager.leaps.flatMap(({ distance, side }) =>
    [0, 6, 12, 18].map((late) => withDice(late, () => leapAt(distance + late, side))),
  );
  expect(Math.min(...gains)).toBeGreaterThan(150);
});

test('once the target rests, a player who flies straight on comes down there', () => {
  const { player } = race;
  const outcomes = Array.from({ length: 20 }, (_, i) => {
    let isPromised = false;
    throwOff(player, 120 + 50 * i);
    for (let k = 0; k < 900 && stateOf(player) === EPlayerState.Fly; k += 1) {
      isPromised ||= player.isOnCourse;
      if (!isPromised) player.flyDegree += 1;
      runFrames(1);
    }
    return isPromised && (stateOf(player) === EPlayerState.HitGround ? 'fell' : 'landed');
  });
  expect(outcomes).toContain('landed');
  expect(outcomes).not.toContain('fell');
});

test('a player whose flight ends in the pool is not sent back to the slide', () => {
  const { player } = race;
  throwOff(player, GlobalUnit.roadManager.totalDistance - 43);
  runFrames(1);
  expect(player.isOnCourse).toBe(true);
  runUntil(player, EPlayerState.WaterDown);
});

test('a player who is thrown off and turns to the target mostly gets back to the slide', () => {
  const { player } = race;
  const landings = Array.from({ length: 10 }, (_, i) => {
    throwOff(player, 150 + 100 * i);
    for (let k = 0; k < 900 && stateOf(player) === EPlayerState.Fly; k += 1) {
      const heading = player.wayBack?.heading ?? player.flyDegree;
      player.flyDegree = MathEx.MoveTowardsAngle(player.flyDegree, heading, 1.5);
      runFrames(1);
    }
    return stateOf(player) !== EPlayerState.HitGround;
  });
  expect(landings.filter(Boolean).length).toBeGreaterThanOrEqual(7);
});

test('a player who is thrown off and hesitates is sent to one side, not first to one and then to the other', () => {
  const { player } = race;
  const besideSign = GlobalUnit.roadManager.leaps[1].distance - 2;
  const throws = Array.from({ length: 40 }, (_, i) => ({ distance: 120 + 25 * i, isLeft: i % 2 === 0 }));
  throws.push({ distance: besideSign, isLeft: true }, { distance: 290, isLeft: false });
  const sides = throws.map(({ distance, isLeft }) => {
    player.isflyLeft = isLeft;
    throwOff(player, distance);
    const shown = new Set<number>();
    for (let frame = 0; frame < 60; frame += 1) {
      runFrames(1);
      const { wayBack, isOnCourse, flyDegree } = player;
      if (wayBack && !isOnCourse) shown.add(MathEx.Sign(MathEx.DeltaAngle(flyDegree, wayBack.heading)));
    }
    return shown.size;
  });
  expect(sides).toContain(1);
  expect(sides.filter((count) => count > 1)).toEqual([]);
});

function throwOff(racer: PlayerCmp, distance: number): void {
  place(racer, distance);
  racer.ForceChangeState(EPlayerState.ForceFly);
  runUntil(racer, EPlayerState.Fly, 60);
}

test('an opponent lands wherever he touches the slide, and has finished if he comes down in the pool', () => {
  const { rival } = race;
  const { roadManager } = GlobalUnit;
  const [{ distance, side }] = roadManager.leaps;
  place(race.player, distance - 20);
  leap(rival, distance + 8, side);
  runUntil(rival, EPlayerState.MoveInRoad, 600);
  expect(rival.moveDistance - race.player.moveDistance).toBeGreaterThan(100);

  leap(rival, distance + 8, side);
  const { x, y, z } = (roadManager.endPoint as NonNullable<typeof roadManager.endPoint>).worldPosition;
  rival.owner.worldPosition.set(x, y + 1, z);
  rival.flySpeed.set(0, -15, 0);
  runUntil(rival, EPlayerState.WaterIdle, 600);
  expect(rival).toMatchObject({ isFinished: true, moveDistance: roadManager.totalDistance });
});
