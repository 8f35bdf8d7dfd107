/*
 * Opens levels of the scope game without drawing them and checks by geometry that they can be
 * played: targets can be seen and hit, and people walk, fall and land without passing through
 * scenery. Each test opens a `Survey`, which puts the level on the shared stage, and the stage is
 * emptied after each test. Generators move a person or clip one step at a time, and the loop body
 * measures the scene as it stands at that step. Tests that ask about the view need `stage.fit`
 * first, as the answers depend on the stage's size. Soft expectations let a run report all the
 * places that fail.
 */
import { MathUtils, Vector3 } from 'three';
import { afterEach, beforeAll, describe, expect, test } from 'vitest';
import { type Node3D, stage } from '#engine';
import { useGameFiles } from '../../../tools/headless';
import {
  type Action,
  animatorOf,
  below,
  childrenOf,
  legsOf,
  loadPrefab,
  type Person,
  pointsOf,
  positionOf,
  Survey,
  throughClip,
} from './survey';

/**
 * Levels 5, 10 and 15 are left out: they have balloons, boards and moles, each with a test of its
 * own.
 */
const WITH_PEOPLE = [1, 2, 3, 4, 6, 7, 8, 9, 11, 12, 13, 14];
const PHONES = [
  [360, 640],
  [360, 780],
  [412, 915],
];
/** The first is that in which a level is met. */
const LOOKS = [0, 1, 2, 3];
/**
 * Multiplied by the angle that a head fills, this must reach 17, so a head has to be at least one
 * degree wide. At scale 1 and a width of 0.56, that holds up to a distance of about 32.
 */
const DRAG_PER_DEGREE = 17;
const HEAD_WIDTH_METRES = 0.56;
const FLY_BACK_METRES = 2.56;
const UNITS_PER_FRAME = 4 / 3;

beforeAll(() => useGameFiles('scope'));
afterEach(() => stage.destroyChildren());

/**
 * Works on a copy, so the caller's point stays where it is.
 */
function up(point: Vector3, by: number): Vector3 {
  return point.clone().setY(point.y + by);
}

/**
 * The part of the answers that is true: 7 of 10 give 0.7. An empty list gives NaN, which fails the
 * comparisons made with it.
 */
function share(answers: boolean[]): number {
  return answers.filter(Boolean).length / answers.length;
}

describe.each(PHONES)('on %i x %i', (width, height) => {
  beforeAll(() => stage.fit(720, width, height, 2));

  test.each(WITH_PEOPLE)('everyone in level %i can be found and hit', async (level) => {
    checkPeople(await Survey.open(level));
  });

  test.each(LOOKS)(
    'every balloon stays in the rest view, can be hit and names a door that opens, in look %i',
    async (look) => {
      const survey = await Survey.open(5, look);
      const balloons = survey.nodes.filter(({ name }) => name === 'level5Check');
      // Without a minimum, a level in which no balloon was found would pass, as the loop would
      // have nothing to check.
      expect(balloons.length).toBeGreaterThanOrEqual(5);
      for (const balloon of balloons) {
        // The balloon names its door through the name of the first child of "doorName".
        const door = survey.named(below(balloon, 'doorName').children[0].name);
        expect(animatorOf(door).states).toHaveProperty('MiniSize_Door_Action');
        // The clip belongs to the node two levels above the balloon, so the balloon is tested all
        // along its movement.
        for (const _ of throughClip(balloon.parent3D?.parent3D as Node3D)) {
          expect(survey.isInRestView(positionOf(balloon))).toBe(true);
          expect(survey.shootAt(positionOf(balloon))[0]).toBe('level5Check');
        }
      }
    },
  );

  test.each(LOOKS)(
    'a shown board is in the rest view and takes a hole at full size; a hidden one is out of reach, in look %i',
    async (look) => {
      const survey = await Survey.open(10, look);
      const boards = survey.nodes.filter(({ name }) => name === 'Shooting_Target');
      expect(boards.length).toBeGreaterThanOrEqual(5);
      for (const board of boards) {
        const middle = below(board, 'biaoBa50');
        // Boards start out hidden, so this has to be asked before the board is moved into place.
        expect(survey.shootAt(positionOf(middle)).join()).not.toContain('biaoBa');
        board.position.set(0, -7.61, 0);
        expect(survey.isInRestView(positionOf(middle))).toBe(true);
        expect(survey.shootAt(positionOf(middle))).toContain('biaoBa50');
        // A small offset on the board, carried into the world without the board's position. A
        // length of 1 along x shows that nothing shrinks it; at half scale it would be 0.5. The
        // sign of x is left open, but z has to turn from -0.1 to 0.1.
        const hole = new Vector3(1, 0, -0.1).applyMatrix4(middle.worldMatrix).sub(positionOf(middle));
        expect([Math.abs(hole.x), hole.z]).toEqual([expect.closeTo(1), expect.closeTo(0.1)]);
        // Out of the way again, so that it cannot cover the next board.
        board.position.set(0, -7.61, 150);
      }
    },
  );

  test.each(LOOKS)(
    'a mole is in the rest view and can be hit when it has come up or was hit, and only then, in look %i',
    async (look) => {
      const survey = await Survey.open(15, look);
      const moles = childrenOf(survey.named('Mole_Object'));
      expect(moles.length).toBeGreaterThanOrEqual(5);
      for (const mole of moles) {
        const head = up(positionOf(mole), 0.7);
        expect(survey.isInRestView(head)).toBe(true);
        // The collider that must come first in each state. "ground" means that the shot finds no
        // mole there.
        for (const [state, hit] of Object.entries({ rest: 'ground', S9: 'Sphere', S7: 'Sphere', S11: 'ground' })) {
          animatorOf(mole).play(state, 1);
          expect(survey.shootAt(head)[0], state).toBe(hit);
        }
      }
    },
  );
});

// Twelve levels in three looks make 36 cases. The first look is left out because the tests above
// cover it on each phone.
test.each(WITH_PEOPLE.flatMap((level) => LOOKS.slice(1).map((look) => [level, look])))(
  'everyone in level %i can be found and hit in look %i, too',
  async (level, look) => {
    // The sizes set above apply only within their own group, so this test sets one itself.
    stage.fit(720, 360, 780, 2);
    checkPeople(await Survey.open(level, look));
  },
);

function checkPeople(survey: Survey): void {
  expect(survey.people.length).toBeGreaterThanOrEqual(2);
  expect(survey.people.length).toBeLessThanOrEqual(5);
  for (const person of survey.people) {
    const [inView, unhidden]: boolean[][] = [[], []];
    // The figure's scale also scales his head, and with it the angle checked below.
    const size = below(person.node, 'npc').scale.x;
    for (const _ of survey.visit(person)) {
      const head = positionOf(below(person.node, 'headCheck'));
      // Body colliders may lie before the head, so they are passed over; anything else in front,
      // such as a wall, fails the check.
      const first = survey.shootAt(head).find((name) => !name.startsWith('bodyCheck'));
      expect.soft(first, person.id).toBe('headCheck');
      // Width over distance is the angle in radians, close enough for so small a target.
      const degrees = ((HEAD_WIDTH_METRES * size) / head.distanceTo(survey.eye)) * MathUtils.RAD2DEG;
      expect.soft(degrees * DRAG_PER_DEGREE, person.id).toBeGreaterThanOrEqual(17);
      // These two are gathered and not asserted at once, because he may be out of view or hidden
      // for part of his way.
      inView.push(survey.isInRestView(head));
      unhidden.push(!survey.isBlocked(survey.eye, head));
    }
    expect.soft(share(inView), `${person.id} in the rest view`).toBeGreaterThan(0.6);
    expect.soft(share(unhidden), `${person.id} not hidden`).toBeGreaterThan(0.85);
  }
}

test.each(WITH_PEOPLE)('in level %i nobody walks or falls through scenery', async (level) => {
  const survey = await Survey.open(level);
  for (const person of survey.people) {
    const { node, id, action, animator } = person;
    for (const clip of [action.Ani1, ...deathsOf(action)]) {
      expect(animator.states).toHaveProperty(clip);
    }
    expect(below(node, 'Stickmanmiao').active).toBe(false);
    checkRoad(survey, person);
    for (const _ of survey.visit(person)) {
      const feet = positionOf(node);
      // The ray starts 0.1 above the feet, so the ground may be at most 0.1 below them. If there
      // is no floor, the distance is undefined and the check fails too.
      expect.soft(survey.floorUnder(up(feet, 0.1))?.distance, `${id} stands on ground`).toBeLessThan(0.2);
      if (action.transform) checkFlyBack(survey, feet, id);
    }
    if (action.wuli) checkPush(survey, positionOf(node), id);
    // Holds both ways: a path without the flag fails just as the flag without a path does.
    expect(childrenOf(node.search('dieBezier')).length > 0).toBe(action.dieBezier);
    for (const path of childrenOf(node.search('dieBezier'))) checkPath(survey, person, pointsOf(path));
  }
});

test.each(WITH_PEOPLE)('in level %i nobody comes to lie inside scenery', async (level) => {
  for (const look of LOOKS) {
    const survey = await Survey.open(level, look);
    // People who are pushed or follow a path come to lie somewhere else; `checkPush` and
    // `checkPath` deal with them.
    for (const person of survey.people.filter(({ action }) => !action.wuli && !action.dieBezier)) {
      expect.soft(share([...liesFree(survey, person)]), `${person.id} in look ${look}`).toBeGreaterThan(0.93);
    }
    // The clean-up after each test comes too late here: all four looks are opened within one test
    // and would pile up on the stage.
    stage.destroyChildren();
  }
});

/** Whether scenery leaves his body free, wherever on his walk he goes down. */
function* liesFree(survey: Survey, person: Person): Generator<boolean> {
  const { node, action, animator } = person;
  for (const _ of throughWalk(person)) {
    // He lies where the throw ends, not where he was hit. The next place on the walk is set
    // outright, so this shift does not carry over to it.
    if (action.transform) node.worldPosition.copy(awayFromShooter(survey, positionOf(node), FLY_BACK_METRES));
    for (const clip of deathsOf(action)) {
      animator.play(clip, 1);
      const body = ['hips', 'chest', 'headCheck'].map((bone) => positionOf(below(node, bone)));
      // A part counts as buried if scenery crosses the 0.6 straight above it. There is one answer
      // for each clip at each place.
      yield !body.some((point) => survey.isBlocked(up(point, 0.6), point));
    }
  }
}

function deathsOf({ Ani2 }: Action): string[] {
  // "auto/a/b" gives "a" and "b"; a name without a slash gives just itself.
  return Ani2.replace('auto/', '').split('/');
}

/** Puts a person at every step of his walk, turned as he is there, also while he turns. */
function* throughWalk({ node }: Person): Generator<void> {
  let facing = node.angles.y;
  const place = (at: Vector3, yaw: number) => {
    node.worldPosition.copy(at);
    node.angles.y = yaw;
  };
  for (const [from, to] of legsOf([positionOf(node), ...pointsOf(node.search('roadData'))])) {
    const yaw = Math.atan2(to.x - from.x, to.z - from.z) * MathUtils.RAD2DEG;
    // The shorter way round, from -180 to 180: from -170 to 170 it is -20, not 340.
    const turn = MathUtils.euclideanModulo(yaw - facing + 180, 360) - 180;
    // First he turns on the spot, then he walks the leg facing along it.
    for (let part = 0; part < 1; part += 0.2) yield place(from, facing + turn * part);
    for (let part = 0; part < 1; part += 0.1) yield place(from.clone().lerp(to, part), yaw);
    facing = yaw;
  }
  // Without a road there are no legs, and this single stop tests him where he stands.
  yield;
}

function checkRoad(survey: Survey, { node, id }: Person): void {
  const road = pointsOf(node.search('roadData'));
  // The first point is added again at the end, so the way back from the last point is checked as
  // well. With no road there is nothing to check.
  const legs = legsOf([...road, ...road.slice(0, 1)]);
  for (const [i, [from, to]] of legs.entries()) {
    const step = to.clone().sub(from);
    const next = legs[(i + 1) % legs.length][1].clone().sub(to);
    // Nearly turning back on himself is ruled out: a road of just two points would turn by 180
    // degrees and fail.
    expect.soft(step.angleTo(next) * MathUtils.RAD2DEG, `${id} can turn`).toBeLessThan(170);
    for (const aside of [-0.25, 0, 0.25]) {
      for (const height of [0.4, 1.1, 1.9]) {
        // Sideways to the leg; a negative length gives the other side. The height is set last,
        // because `setLength` would scale it too. Three widths at three heights stand for his
        // body.
        const offset = new Vector3(step.z, 0, -step.x).setLength(aside).setY(height);
        expect.soft(survey.isBlocked(from.clone().add(offset), to.clone().add(offset)), `${id} leg ${i}`).toBe(false);
      }
    }
  }
}

/**
 * A point level with the feet, straight away from the shooter, or toward him if `distance` is
 * negative. With the eye above the origin and feet at z 10, 2.56 gives z 12.56 and -0.5 gives 9.5.
 */
function awayFromShooter(survey: Survey, feet: Vector3, distance: number): Vector3 {
  return feet.clone().sub(survey.eye).setY(0).setLength(distance).add(feet);
}

function checkFlyBack(survey: Survey, feet: Vector3, id: string): void {
  const end = awayFromShooter(survey, feet, FLY_BACK_METRES);
  expect.soft(survey.isBlocked(up(feet, 0.5), up(end, 0.5)), `${id} flies freely`).toBe(false);
  // Water also counts as a floor for `floorUnder`, so the name makes sure that he lands on dry
  // ground.
  expect.soft(survey.floorUnder(up(end, 0.1))?.name, `${id} lands`).toBe('ground');
}

/** Half a metre toward the shooter he is over the edge, with ground below. */
function checkPush(survey: Survey, feet: Vector3, id: string): void {
  for (const distance of [0.5, 1.5]) {
    const floor = survey.floorUnder(up(awayFromShooter(survey, feet, -distance), 0.1));
    // A missing floor fails as well, so there must be something below to land on.
    expect.soft(floor?.distance, `${id} drops`).toBeGreaterThan(1.5);
  }
}

function checkPath(survey: Survey, { node, id, action }: Person, path: Vector3[]): void {
  for (const [from, to] of legsOf([positionOf(node), ...path])) {
    expect.soft(survey.isBlocked(up(from, 0.8), up(to, 0.8)), `${id} falls freely`).toBe(false);
  }
  // `flyAlong` moves the vector it is given; `positionOf` makes a new one, so the person himself
  // stays in place.
  const end = flyAlong(positionOf(node), path, action);
  // Starting 1.5 higher finds the floor even if the flight ends a little below it.
  const floor = survey.floorUnder(up(end, 1.5));
  const height = (floor?.distance ?? Number.NaN) - 1.5;
  // In water he may end at any depth, but on ground he must be within 0.2 either way. A floor 1.2
  // down gives a height of -0.3, which passes in water and fails on ground. No floor gives NaN,
  // which fails.
  expect.soft(floor?.name === 'water' ? Math.max(height, 0) : Math.abs(height), `${id} lands`).toBeLessThan(0.2);
}

/** The end of the game's flight along a path. */
function flyAlong(body: Vector3, path: Vector3[], { dieBezierSpeed, dieBezierSpeedMin }: Action): Vector3 {
  // The speed is not reset between points, so he goes on slowing down along the whole path.
  let speed = dieBezierSpeed;
  for (const point of path) {
    for (let arrived = false; !arrived; speed -= dieBezierSpeedMin) {
      const rest = point.clone().sub(body);
      // A point is done when one step can reach it or the speed has run down to the minimum. The
      // last step is taken at full length, so at speed 0.3 a point 0.25 away is passed by 0.15.
      arrived = rest.length() <= speed * UNITS_PER_FRAME || speed <= dieBezierSpeedMin;
      body.add(rest.setLength(speed * UNITS_PER_FRAME));
    }
  }
  return body;
}

test('level 13 has all four ways to go down', async () => {
  const { people } = await Survey.open(13);
  // The first flag that is set names the way; undefined, with none set, is the fourth.
  const ways = people.map(({ action }) => (['wuli', 'transform', 'dieBezier'] as const).find((kind) => action[kind]));
  expect(new Set(ways)).toEqual(new Set(['wuli', 'transform', 'dieBezier', undefined]));
});

test('in level 11 people fall to both sides', async () => {
  const { people, eye } = await Survey.open(11);
  const sides = people
    .filter(({ action }) => action.Ani2.startsWith('auto/'))
    .map(({ node }) => Math.sign(eye.clone().sub(positionOf(node)).cross(positionOf(node)).y));
  expect(new Set(sides)).toEqual(new Set([-1, 1]));
});

test('the library has every effect that a level names, and rifles start at rest', async () => {
  const effects = childrenOf(below((await loadPrefab('Model')).create(), 'fx')).map(({ name }) => name);
  const survey = await Survey.open(5);
  const named = ['EffectRoot', 'fxPos'].flatMap((name) => childrenOf(survey.named(name))).map(({ name }) => name);
  // The library may hold more effects than the level names, but none that it names may be missing.
  expect(effects).toEqual(expect.arrayContaining(['E1', ...named]));
  const rifles = childrenOf(survey.named('Sniping_Point')).filter(({ name }) => name.includes('Rifle'));
  // This also fixes the number of rifles at six.
  expect(rifles.map((rifle) => animatorOf(rifle).state)).toEqual(Array(6).fill('rest'));
});
