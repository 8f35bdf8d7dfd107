import { partsOf } from '../looks/visits';
import type { Prop } from './props';

/** Right, up and toward the player, in metres. */
export type Way = [x: number, y: number, z: number];

/** Right and toward the player. */
export type Spot = [x: number, z: number];

/** How somebody moves who doesn't walk the road of his scene. All ways are measured from his place. */
export type Motion =
  /** Goes to and fro on something that rolls, floats or flies. */
  | { how: 'glide'; way: Way; seconds: number; clip?: string }
  /** Jumps, on the spot or along a way. */
  | { how: 'hop'; height: number; seconds: number; way?: Way }
  /** Hides in something, and looks out of it. */
  | { how: 'pop'; seconds: number }
  /** Runs from place to place: after a rest of so many seconds, or without one, at each shot. */
  | { how: 'run'; places: Spot[]; rest?: number }
  /** At each shot, he is gone in a puff of smoke, and stands at the next place. */
  | { how: 'blink'; places: Spot[] };

/** What happens to somebody who has been hit, on top of his fall. */
export interface Mishap {
  what: Prop;
  /** It flattens him, stays on his head, bounces off it, rolls over him, or comes down over him like a hood. */
  how: 'crush' | 'wear' | 'bounce' | 'roll' | 'cover';
}

export interface Plan {
  /** Where he is in place of his own place in the scene, on the same floor. */
  at?: Spot;
  motion?: Motion;
  /** What he rides, or is hidden in. */
  prop?: Prop;
  mishap?: Mishap;
}

/** By the person's id. Who isn't named does what the scene says. */
type Cast = Record<string, Plan>;

const fallsOn = (what: Prop, how: Mishap['how']): { mishap: Mishap } => ({ mishap: { what, how } });

/** Runs from place to place by himself, with a rest of so many seconds, or only at a shot. */
const paces = (rest: number, ...places: Spot[]): { motion: Motion } => ({
  motion: { how: 'run', places: [[0, 0], ...places], rest },
});
const flees = (...places: Spot[]): { motion: Motion } => ({ motion: { how: 'run', places: [[0, 0], ...places] } });

const blinks = (...places: Spot[]): { motion: Motion } => ({ motion: { how: 'blink', places: [[0, 0], ...places] } });

/** What people are up to in each scene: when it is met first, and in its three other looks. */
export const PLANS: Record<number, Cast[]> = {
  1: [
    { npc2: fallsOn('safe', 'crush'), npc3: fallsOn('money_bag', 'bounce') },
    {
      npc1: { prop: 'sledge', motion: { how: 'glide', way: [-2.4, 0, 0.6], seconds: 4 } },
      npc2: fallsOn('snowball', 'roll'),
      npc3: { at: [2.6, 1.9], prop: 'tub', motion: { how: 'pop', seconds: 4 }, ...fallsOn('present', 'bounce') },
    },
    {
      npc1: { prop: 'trampoline', motion: { how: 'hop', height: 1.3, seconds: 1.5 }, ...fallsOn('cake', 'crush') },
      npc2: { ...flees([-1.6, 2.4], [1.2, 1.6]), ...fallsOn('bucket', 'wear') },
    },
    {
      npc1: { at: [-2, 1], prop: 'circus_ball', motion: { how: 'glide', way: [2.6, 0, 0], seconds: 5 } },
      npc2: { prop: 'balloons', motion: { how: 'glide', way: [0, 1.7, 0], seconds: 4 } },
      npc3: fallsOn('bath_duck', 'crush'),
    },
  ],
  2: [
    { npc1: fallsOn('torn_painting', 'wear'), npc2: { prop: 'walking_bush' } },
    {
      npc1: { at: [-1.8, 3], motion: { how: 'hop', height: 0.8, seconds: 0.9, way: [3.6, 0, -1] } },
      npc2: { at: [2.6, 0], ...flees([-5, 0.6], [-2.6, 2.6]), ...fallsOn('flower_pot', 'bounce') },
      npc3: { at: [0, -4.2], prop: 'trampoline', motion: { how: 'hop', height: 1.5, seconds: 1.6 } },
    },
    {
      npc1: { at: [-2.4, 2.6], motion: { how: 'glide', way: [4.6, 0, 0.5], seconds: 3.6 } },
      npc2: { at: [2.8, -2.2], prop: 'sledge', motion: { how: 'glide', way: [-5.4, 0, 0.4], seconds: 5 } },
      npc3: fallsOn('snowball', 'roll'),
    },
    {
      npc1: { at: [-1.6, 2.4], prop: 'tub', motion: { how: 'pop', seconds: 3.6 }, ...fallsOn('pumpkin_head', 'wear') },
      npc2: { at: [-1.8, -0.6], prop: 'broom', motion: { how: 'glide', way: [4, 1.8, 0], seconds: 4.4 } },
      npc3: fallsOn('pumpkin_head', 'wear'),
    },
  ],
  3: [
    {
      npc1: { ...paces(1.6, [1.9, 0]) },
      npc3: { prop: 'tub', motion: { how: 'pop', seconds: 4.4 }, ...fallsOn('flower_pot', 'wear') },
    },
    {
      npc2: { ...paces(1, [-1.1, 0]) },
      npc3: { ...flees([-2, 1.2], [1.6, 2.2]), ...fallsOn('piano', 'crush') },
    },
    {
      npc1: { motion: { how: 'hop', height: 0.7, seconds: 0.9 } },
      npc3: {
        prop: 'sledge',
        motion: { how: 'glide', way: [1.8, 0, 1.4], seconds: 3.4 },
        ...fallsOn('snowball', 'roll'),
      },
    },
    {
      npc1: { ...flees([1.9, 0]) },
      npc2: { motion: { how: 'hop', height: 0.6, seconds: 0.8 } },
      npc3: {
        prop: 'circus_ball',
        motion: { how: 'glide', way: [1.8, 0, 0.6], seconds: 4 },
        ...fallsOn('cake', 'crush'),
      },
    },
  ],
  4: [
    {
      npc2: { ...paces(1.4, [1.6, 0]) },
      npc3: {
        at: [-1.4, 2.4],
        prop: 'skateboard',
        motion: { how: 'glide', way: [3.4, 0, 0], seconds: 4.4 },
        ...fallsOn('piano', 'crush'),
      },
    },
    {
      npc1: { ...flees([-1.6, -0.4]) },
      npc3: { at: [0.2, 2.2], prop: 'carton', ...paces(1.5, [1.8, 0.4], [-1.6, 0.4]) },
    },
    {
      npc2: { motion: { how: 'hop', height: 0.7, seconds: 1 } },
      npc3: { at: [1.4, 2], prop: 'tub', motion: { how: 'pop', seconds: 3.6 }, ...fallsOn('present', 'crush') },
    },
    {
      npc1: { ...paces(1, [-1.6, -0.4]) },
      npc3: { at: [-1, 2], prop: 'balloons', motion: { how: 'glide', way: [2.4, 2.2, 0], seconds: 5 } },
    },
  ],
  6: [
    { npc3: fallsOn('bucket', 'wear') },
    {
      npc2: { ...flees([1.5, -0.3]) },
      npc3: { at: [-0.6, 1.6], prop: 'gondola', motion: { how: 'glide', way: [0, 2.6, 0], seconds: 5, clip: 'work' } },
    },
    {
      npc3: { at: [-0.4, 1], prop: 'tub', motion: { how: 'pop', seconds: 3.4 }, ...fallsOn('coconut', 'bounce') },
    },
    {
      npc3: { at: [-1.6, 1.4], motion: { how: 'glide', way: [3.4, 0, 0.6], seconds: 3 }, ...fallsOn('fish', 'crush') },
    },
  ],
  7: [
    {
      npc1: { motion: { how: 'hop', height: 0.8, seconds: 1.1 } },
      npc2: fallsOn('bath_duck', 'crush'),
      npc3: fallsOn('coconut', 'bounce'),
    },
    {
      npc3: {
        at: [-1.4, 1.6],
        prop: 'swim_ring',
        motion: { how: 'glide', way: [2.8, 0, 1.2], seconds: 6, clip: 'wave' },
      },
      npc4: { at: [-2.6, -4.2], prop: 'trampoline', motion: { how: 'hop', height: 1.6, seconds: 1.6 } },
    },
    {
      npc3: {
        at: [-1.4, 2.6],
        motion: { how: 'glide', way: [2.8, 0, -1], seconds: 3.2 },
        ...fallsOn('snowball', 'roll'),
      },
      npc4: fallsOn('fish', 'crush'),
    },
    {
      npc1: { motion: { how: 'hop', height: 1.2, seconds: 1.3 } },
      npc3: { at: [3.4, 0.4], ...flees([0, -3.4], [0.6, 2]), ...fallsOn('coconut', 'bounce') },
      npc4: { prop: 'walking_bush' },
    },
  ],
  8: [
    { npc3: { prop: 'carton' }, npc4: fallsOn('fish', 'crush') },
    {
      npc3: { at: [0.6, 2], ...flees([-2.2, 0.4], [1, 1.2]) },
      npc4: { at: [-1.6, 0.4], prop: 'tub', motion: { how: 'pop', seconds: 4 }, ...fallsOn('bucket', 'wear') },
    },
    {
      npc3: {
        at: [-1.4, 2.6],
        prop: 'balloons',
        motion: { how: 'glide', way: [2.4, 2, 0], seconds: 4.6 },
      },
      npc4: fallsOn('piano', 'crush'),
    },
    {
      npc3: { at: [1.6, 2.6], prop: 'skateboard', motion: { how: 'glide', way: [-3.6, 0, 0], seconds: 4 } },
      npc4: fallsOn('bath_duck', 'crush'),
    },
  ],
  9: [
    {
      npc2: { prop: 'balloons', motion: { how: 'glide', way: [-0.6, 2, 0], seconds: 5 } },
      npc3: fallsOn('coconut', 'bounce'),
    },
    {
      npc1: blinks([1.6, 1.4], [2.2, -1.2]),
      npc2: fallsOn('bucket', 'wear'),
      npc4: { prop: 'walking_bush' },
    },
    {
      npc1: { motion: { how: 'hop', height: 1, seconds: 1.2, way: [1.4, 0, 0] } },
      npc2: { prop: 'trampoline', motion: { how: 'hop', height: 1.6, seconds: 1.6 } },
      npc3: fallsOn('bath_duck', 'bounce'),
    },
    {
      npc2: { at: [-2.4, 1.6], motion: { how: 'glide', way: [4.2, 0, 0.6], seconds: 3.4 } },
      npc3: fallsOn('fish', 'bounce'),
    },
  ],
  11: [
    {
      npc1: blinks([1.4, 0.1], [-1.2, 0.3]),
      npc2: { ...blinks([-1.4, 0.1], [1.2, 0.3]), ...fallsOn('bell', 'cover') },
      npc3: blinks([0.4, 3.2], [2.2, 1.4]),
    },
    {
      npc1: fallsOn('flower_pot', 'wear'),
      npc3: { at: [-1.9, 1], prop: 'tub', motion: { how: 'pop', seconds: 3.4 } },
      npc4: { prop: 'walking_bush' },
    },
    {
      npc2: { ...paces(0.9, [-1.2, 0.3], [0.8, 0.3]) },
      npc3: { at: [-2.2, 1.6], motion: { how: 'glide', way: [4.4, 0, 0], seconds: 3.4 } },
      npc4: fallsOn('snowball', 'roll'),
    },
    {
      npc3: { at: [-2, 0.6], prop: 'balloons', motion: { how: 'glide', way: [1, 2.4, 0], seconds: 5 } },
      npc4: { at: [1.6, 0.6], motion: { how: 'hop', height: 1.4, seconds: 1.2, way: [1.4, 0, 0] } },
      npc1: fallsOn('bell', 'cover'),
    },
  ],
  12: [
    {
      npc3: { prop: 'carton' },
      npc4: fallsOn('bucket', 'wear'),
      npc5: { ...flees([-3, 0.4], [1.6, 1.4]), ...fallsOn('bell', 'cover') },
    },
    {
      npc2: { at: [-2.2, 2.4], ...paces(0.3, [4.6, 0]) },
      npc3: { at: [-2.4, -0.6], prop: 'trampoline', motion: { how: 'hop', height: 1.8, seconds: 1.6 } },
      npc4: { at: [1.2, -0.8], prop: 'circus_ball', motion: { how: 'glide', way: [2, 0, 0], seconds: 4 } },
    },
    {
      npc1: { at: [-3, -2.6], prop: 'sledge', motion: { how: 'glide', way: [5.6, 0, 0], seconds: 5 } },
      npc2: fallsOn('present', 'crush'),
      npc3: { at: [-2.6, 1.4], motion: { how: 'hop', height: 0.9, seconds: 1, way: [3, 0, 0.4] } },
    },
    {
      npc2: { at: [-1.4, 1.6], prop: 'broom', motion: { how: 'glide', way: [3.8, 1.6, 0], seconds: 4.6 } },
      npc4: { at: [2.2, -0.6], prop: 'tub', motion: { how: 'pop', seconds: 3 }, ...fallsOn('pumpkin_head', 'wear') },
      npc5: fallsOn('pumpkin_head', 'wear'),
    },
  ],
  13: [
    {
      npc3: { at: [-2.2, 0.4], prop: 'sledge', motion: { how: 'glide', way: [3, 0, 0.8], seconds: 4 } },
      npc4: fallsOn('snowball', 'roll'),
    },
    {
      npc3: { ...flees([1.6, 2.2], [2.4, 0]) },
      npc4: fallsOn('fish', 'crush'),
    },
    {
      npc3: {
        at: [-1.8, 0.6],
        prop: 'balloons',
        motion: { how: 'glide', way: [1.6, 2.4, 0], seconds: 5 },
      },
      npc4: { at: [1.4, 1], prop: 'carton', ...paces(1.4, [1.2, 0.6], [-1, 1]) },
    },
    {
      npc3: { prop: 'walking_bush' },
      npc4: {
        at: [1.4, 0.8],
        prop: 'trampoline',
        motion: { how: 'hop', height: 1.7, seconds: 1.6 },
        ...fallsOn('flower_pot', 'wear'),
      },
    },
  ],
  14: [
    { npc2: fallsOn('money_bag', 'bounce') },
    { npc1: { motion: { how: 'hop', height: 0.8, seconds: 1 } } },
    { npc3: fallsOn('present', 'bounce') },
    { npc2: { motion: { how: 'hop', height: 0.8, seconds: 1.1 } } },
  ],
};

/** What somebody is up to in a look of a scene. */
export function planOf(scene: number, look: number, person: string): Plan {
  return PLANS[scene]?.[partsOf(look).model]?.[person] ?? {};
}
