/* Checks that camera, guns, arenas and zombies make a fair battle, under its rules of aiming. */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { Animator, type Camera, castRay, FRAME, files, type Node3D, type Point, Scene3D, stage, step } from '#engine';
import { median, useGameFiles } from '#tools';
import { AIM_DEGREES, pointAhead } from './battle/aim';
import { followGun } from './battle/camera';
import { GUN_POSITIONS_METRES } from './battle/gun';
import { ARRIVAL_METRES } from './battle/zombieScript';
import { GameData } from './framework/gameData';
import { GROUNDS, GUNS, UPGRADED_GUNS, ZOMBIES } from './framework/prefabNames';
import { createPrefab, prefabPath } from './framework/prefabs';

/**
 * Width and height of each screen. All checks in the `describe` block run on each of them, since
 * the shape of the stage decides what is in view.
 */
const PHONES = [
  [360, 640],
  [360, 780],
  [412, 915],
];
const ALL_GUNS = [...GUNS, ...UPGRADED_GUNS];

/**
 * Both are renewed before each test, and the helpers below read them, so nothing may keep a scene
 * or camera from an earlier test.
 */
let scene: Scene3D;
let camera: Camera;

const create = (name: string): Node3D => createPrefab(name) as Node3D;
const part = (node: Node3D, name: string) => node.search(name) as Node3D;
const animatorOf = (node: Node3D) => node.getScript(Animator) as Animator;

// The tests create prefabs without waiting, so each one they use has to be loaded here. `DownUrl`
// is set before the paths are made.
beforeAll(async () => {
  await useGameFiles('zombie');
  globalThis.DownUrl = { resUrl: 'res/' };
  await files.loadAll(['MainCamera', ...GROUNDS, ...ZOMBIES, ...ALL_GUNS].map(prefabPath));
});

beforeEach(() => {
  stage.destroyChildren();
  scene = stage.add(new Scene3D());
  camera = GameData.camera = scene.add(create('MainCamera')) as Camera;
});

describe.each(PHONES)('on a phone of %i x %i', (width, height) => {
  beforeEach(() => stage.fit(720, width, height, 2));

  test.each(GROUNDS)('the widest zombie is wholly in view at every spawn point of %s', (ground) => {
    for (const { x, z } of spawnsOf(ground)) {
      // Tests both edges of a zombie 1.2 wide, at a height of 1.5.
      for (const side of [-0.6, 0.6]) expectOnStage(camera.toStage({ x: x + side, y: 1.5, z }));
    }
  });

  test.each(ALL_GUNS)('the crosshair of %s stays on the stage', (name) => {
    const gun = hold(name);
    // Goes through the pitch degree by degree, but takes only the middle and both extremes of the
    // yaw.
    for (let pitch = -AIM_DEGREES.maxPitch; pitch <= AIM_DEGREES.maxPitch; pitch += 1) {
      for (const yaw of [-AIM_DEGREES.maxYaw, 0, AIM_DEGREES.maxYaw]) expectOnStage(aim(gun, pitch, yaw));
    }
  });

  test.each(ALL_GUNS)('%s can hit every head, from its spawn point to the player', (name) => {
    const gun = hold(name);
    for (const kind of ZOMBIES) {
      const zombie = scene.add(create(kind));
      for (const spawn of spawnsOf('Ground3')) {
        // The first distance is that of the spawn point itself, so `walk` leaves the zombie
        // exactly there.
        for (const distance of [Math.hypot(spawn.x, spawn.z), 10, ARRIVAL_METRES]) {
          walk(zombie, spawn, distance);
          expect(shoot(aimAt(gun, part(zombie, 'HeadCollider'))), `${kind} at ${distance}`).toBe('HeadCollider');
        }
      }
      // Otherwise this zombie would stand in the line of fire to the next kind.
      zombie.destroy();
    }
  });
});

test.each(ALL_GUNS)('the crosshair of %s rests on a zombie that comes out of the middle gate', (name) => {
  const gun = hold(name);
  // Index 3 is ZombieBorn4. The gun keeps the pitch of its prefab, and any collider counts as a
  // hit.
  walk(scene.add(create('Zombie1')), spawnsOf('Ground3')[3], 21);
  expect(shoot(aim(gun, gun.angles.x, 0))).toBeDefined();
});

test('a shot at the cook’s hat hits his head', () => {
  const cook = scene.add(create('Zombie3'));
  walk(cook, { x: 0, z: -1 }, 12);
  const { x, y, z } = part(cook, 'HeadCollider').worldPosition;
  const above = camera.toStage({ x, y: y + 0.45, z });
  const [hit] = castRay(scene, camera.rayFromStage(above.x, above.y));
  expect(hit?.collider.owner?.name).toBe('HeadCollider');
});

test.each(ZOMBIES)('the body of %s can be hit, and its corpse shields no head behind it', (kind) => {
  const [zombie, follower] = [kind, 'Zombie5'].map((name) => scene.add(create(name)));
  const ahead = { x: 0, z: -1 };
  walk(zombie, ahead, 12);
  const { x, y, z } = part(zombie, 'ZombieCollider').worldPosition;
  // Three points across the body, of which one has to meet the body's own collider.
  const beside = [-0.45, -0.25, 0].map((side) => shoot(camera.toStage({ x: x + side, y: y - 0.1, z })));
  expect(beside).toContain('ZombieCollider');

  walk(follower, ahead, 14);
  // The corpse lies 2 in front of the follower, and the first thing the ray meets must still be
  // the follower's head.
  animatorOf(zombie).play('Death', 1);
  const head = part(follower, 'HeadCollider');
  const { x: right, y: down } = camera.toStage(head);
  expect(castRay(scene, camera.rayFromStage(right, down))[0].collider.owner).toBe(head);
});

test.each(ZOMBIES)('a planted foot of %s stays put when the animator runs at the speed of the walk', (kind) => {
  const speed = 3;
  const zombie = scene.add(create(kind));
  animatorOf(zombie).play('Run');
  animatorOf(zombie).speed = speed;
  // The way a zombie covers in a frame: at speed 3 it walks 1.8 metres a second, and FRAME is in
  // milliseconds. While a foot is planted, the animation has to carry it back by the same amount.
  const stride = (PACE_METRES_PER_SECOND * speed * FRAME) / 1000;
  const track = Array.from({ length: 240 }, () => {
    step(FRAME);
    zombie.position.z += stride;
    return part(zombie, 'lToes').worldPosition.z;
  });
  // `slice(1)` pairs each position with the one before it, so 240 positions give 239 moves. The
  // smallest third, 79 of them, stands for the planted foot.
  const moves = track.slice(1).map((z, i) => Math.abs(z - track[i]));
  const planted = moves.sort((a, b) => a - b).slice(0, moves.length / 3);
  expect(median(planted)).toBeLessThan(stride * 0.05);
});

function spawnsOf(ground: string): { x: number; z: number }[] {
  const arena = create(ground);
  // The points are numbered from 1, so ZombieBorn1 has index 0. The arena is not added to the
  // scene.
  return [1, 2, 3, 4, 5, 6, 7, 8].map((number) => part(arena, `ZombieBorn${number}`).position);
}

function hold(name: string): Node3D {
  const gun = scene.add(create(name));
  // The fourth character of a gun's name has to be its number, counted from 1. Only that one digit
  // is read.
  gun.position.set(...GUN_POSITIONS_METRES[Number(name[3]) - 1]);
  return gun;
}

/** Puts a zombie on its way from a spawn point to the player. */
function walk(zombie: Node3D, { x, z }: { x: number; z: number }, distance: number): void {
  // The player stands at the origin. From (0, -1), a distance of 12 puts the zombie at z = -12
  // with an angle of 0, facing him. The fraction of the distance sets where in its run it is.
  const left = distance / Math.hypot(x, z);
  zombie.position.set(x * left, 0, z * left);
  zombie.angles.set(0, (Math.atan2(-x, -z) * 180) / Math.PI, 0);
  animatorOf(zombie).play('Run', distance % 1);
}

/** Turns gun and camera. Returns the crosshair's position on the stage. */
function aim(gun: Node3D, pitch: number, yaw: number): Point {
  gun.angles.set(pitch, yaw, 0);
  // Starts the camera from 0 each time, so that the result does not depend on the previous aim.
  camera.angles.y = 0;
  followGun(yaw);
  return camera.toStage(pointAhead(part(gun, 'Point').worldPosition, part(gun, 'FirePoint').worldPosition));
}

/** Steers the crosshair as near to a target as the gun's limits allow. */
function aimAt(gun: Node3D, target: Node3D): Point {
  const clamp = (angle: number, limit: number) => Math.max(-limit, Math.min(limit, angle));
  // Turns an error on the stage into degrees. On a stage 1280 high, a crosshair 128 units below
  // its target raises the pitch by 6 degrees.
  const degreesPerPoint = 60 / stage.height;
  let [pitch, yaw] = [0, 0];
  for (let round = 0; round < 25; round += 1) {
    const crosshair = aim(gun, pitch, yaw);
    // Measured anew in each round, because the turning camera moves the target on the stage as
    // well.
    const wanted = camera.toStage(target);
    pitch = clamp(pitch + (crosshair.y - wanted.y) * degreesPerPoint, AIM_DEGREES.maxPitch);
    yaw = clamp(yaw + (crosshair.x - wanted.x) * degreesPerPoint, AIM_DEGREES.maxYaw);
  }
  return aim(gun, pitch, yaw);
}

/** The name of the first collider under a point of the stage. */
function shoot({ x, y }: Point): string | undefined {
  return castRay(scene, camera.rayFromStage(x, y))[0]?.collider.owner?.name;
}

function expectOnStage({ x, y }: Point): void {
  // The smallest distance to the four edges, so a point close to just one of them fails.
  expect(Math.min(x, stage.width - x, y, stage.height - y)).toBeGreaterThan(10);
}

/** The pace of a zombie for each unit of its speed. */
const PACE_METRES_PER_SECOND = 0.6;
