import { beforeAll, beforeEach, expect, test } from 'vitest';
import { type Model, Vector3 } from '#engine';
import { runFrames } from '#testing';
import { steerOver } from '../bots/leaps';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { leap, place, race, runUntil } from './testRace';

beforeAll(() => race.load(), 60_000);
beforeEach(async () => {
  await race.start();
  GlobalUnit.followCamera.StartFollow();
});

/** The distance from the rig to the racer, and the angle between their yaws. */
function lag(): { metres: number; degrees: number } {
  const { owner: rig } = GlobalUnit.followCamera;
  const { owner: body } = race.player;
  const metres = rig.worldPosition.toVector3().distanceTo(body.worldPosition.toVector3());
  return { metres, degrees: Math.abs(MathEx.DeltaAngle(rig.worldAngles.y, body.worldAngles.y)) };
}

test('the rig is at the racer in every frame, and turns with him in the air', () => {
  const { player } = race;
  const lags = Array.from({ length: 30 }, () => {
    runFrames(1);
    return lag().metres;
  });
  leap(player, 500, 1);
  for (let i = 0; i < 60; i += 1) {
    player.flyDegree += 2;
    runFrames(1);
    lags.push(lag().metres);
  }
  runFrames(20);
  expect(Math.max(...lags)).toBeCloseTo(0);
  expect(lag().degrees).toBeLessThan(1);
});

test('beside the slide the camera stands still; after a revive it follows from where it was in the air', () => {
  const { player } = race;
  const { gameManager, followCamera } = GlobalUnit;
  const { camera } = followCamera;
  leap(player, 200, 1); // out to sea
  runUntil(player, EPlayerState.HitGround);
  const before = camera.worldPosition.toVector3();
  const inAir = new Vector3().copy(camera.position);
  runUntil(player, EPlayerState.Dead);
  expect(before.distanceTo(camera.worldPosition.toVector3())).toBe(0);
  gameManager.Reborn();
  runFrames(60);
  expect(lag().metres).toBeCloseTo(0);
  expect(inAir.distanceTo(new Vector3().copy(camera.position))).toBe(0);
});

test('it circles a finisher, faster at first, and levels out', () => {
  const { player } = race;
  const { owner: rig, camera } = GlobalUnit.followCamera;
  place(player, GlobalUnit.roadManager.totalDistance - 3);
  runUntil(player, EPlayerState.Jump);
  const { fov } = camera;
  const turnIn = (frames: number) => {
    const { y: before } = rig.angles;
    runFrames(frames);
    return Math.round(rig.angles.y - before);
  };
  const turns = { first: turnIn(60), second: turnIn(60) };
  expect(turns).toEqual({ first: 27, second: 8 }); // the last frame of the first second has the slower turn
  expect(Math.hypot(rig.angles.x, rig.angles.z)).toBeCloseTo(0);
  expect(lag().metres).toBeCloseTo(0);
  expect(camera.fov).toBe(fov); // zoomed in, the end of the slide would cover the diver
  const { sceneObj } = GlobalUnit.roadManager;
  expect(sceneObj?.search('edges')?.children.slice(-1)).toMatchObject([{ visible: false }]); // as would its rim
});

test('scenery around the slide fades for a flyer, also what turns around an axle', async () => {
  const { roadManager } = GlobalUnit;
  await race.start({ map: 2 });
  GlobalUnit.followCamera.StartFollow();
  const ribbons = roadManager.sceneObj?.search('ribbons') as Model;
  steerOver(race.player, roadManager.highlightDistance - 20, 1);
  runFrames(2);
  expect(ribbons.visible).toBe(true);
  runFrames(28);
  expect(ribbons.visible).toBe(false);
});

test('the finish gate stays for a flyer who passes between its posts, and fades when the camera circles past it', () => {
  const { player } = race;
  const { roadManager } = GlobalUnit;
  const gate = roadManager.sceneObj?.search('End')?.search('gate') as Model;
  const fly = (x: number) => {
    leap(player, 500, 1);
    player.owner.worldPosition.copy(gate.toWorld({ x, y: 0.5, z: -12 }));
    player.flyDegree = gate.worldAngles.y;
    runFrames(40);
    const isShown = gate.visible;
    place(player, 300);
    runFrames(20);
    return isShown;
  };
  expect([fly(0), fly(3.5)]).toEqual([true, false]);
  place(player, roadManager.totalDistance - 3);
  runUntil(player, EPlayerState.Jump);
  runFrames(20);
  expect(gate.visible).toBe(true);
  runFrames(60);
  expect(gate.visible).toBe(false);
});
