import { mean, percent, withDice } from '#tools';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { RoadConfig } from '../framework/tables';
import type { PlayerCmp } from '../simulation/playerCmp';
import { NO_TAKE_OFF_MS } from '../simulation/states/playerStateMoveInRoad';
import { Finger } from './finger';
import { prepare } from './play';
import { OUTER_LANE_DEGREES, OVER_THE_EDGE_DEGREES } from './player';

/** The results of leaps at the signs, by a player who steers as the arrow and the target show him. */
export async function describeLeaps(): Promise<Record<string, string | number>[]> {
  return onEachMap((map) => {
    const { leaps } = GlobalUnit.roadManager;
    const gains = Array.from({ length: LEAPS_PER_MAP }, (_, i) => {
      const { distance, side } = leaps[i % leaps.length];
      return leapAt(distance + MathEx.Random(...TAKE_OFF_METRES), side);
    });
    const landings = gains.filter((gain) => gain > 0);
    return {
      map,
      signs: leaps.length,
      landed: percent(gains, (gain) => gain > 0),
      'metres won': Math.round(mean(landings)),
    };
  });
}

/** The positions for signs, from which leaps to one side succeed, in the form of `art/things/race/tracks.py`. */
export async function findSigns(): Promise<Record<string, string | number>[]> {
  return onEachMap((map) => {
    const stretches = [1, -1].flatMap(stretchesOn).sort((a, b) => b.length - a.length);
    const chosen: Stretch[] = [];
    for (const stretch of stretches) {
      if (stretch.length >= ROOM_METRES && chosen.every(({ from }) => Math.abs(from - stretch.from) > APART_METRES))
        chosen.push(stretch);
    }
    const signs = chosen.sort((a, b) => a.from - b.from).map(({ from, side }) => `(${from + SAFETY_METRES}, ${side})`);
    return { map, signs: `[${signs.join(', ')}]`, room: chosen.map(({ length }) => length).join(' ') };
  });
}

/** A stretch of the slide from which every leap to that side ends much further on. */
interface Stretch {
  from: number;
  length: number;
  side: number;
}

function stretchesOn(side: number): Stretch[] {
  const stretches: Stretch[] = [];
  let from = 0;
  for (let at = FIRST_METRES; at < GlobalUnit.roadManager.totalDistance - 20; at += STEP_METRES) {
    const pays = [0, 1, 2].every((i) => leapAt(at + (i * STEP_METRES) / 3, side) > WORTH_IT_METRES);
    if (pays) from ||= at;
    else if (from) {
      stretches.push({ from, length: at - from, side });
      from = 0;
    }
  }
  return stretches;
}

async function onEachMap<Row>(describe: (map: number) => Row): Promise<Row[]> {
  const rows: Row[] = [];
  for (const { id, scene_key } of RoadConfig.dataList) {
    if (id !== scene_key) continue; // a variant, which has the same slide
    await withDice(id, async () => {
      await prepare(1, { map: id });
      GlobalUnit.gameManager.StartGame();
      GlobalUnit.gameManager.startTime -= NO_TAKE_OFF_MS;
      rows.push(describe(id));
    });
  }
  return rows;
}

/** Steers a racer over the edge of the slide: he takes off at his next step. */
export function steerOver(racer: PlayerCmp, distance: number, side: number): void {
  racer.RestartMove(distance, OUTER_LANE_DEGREES * side);
  racer.isPressed = true;
  racer.degree = OVER_THE_EDGE_DEGREES * side;
}

/** The metres that a leap wins; 0 for a fall. */
export function leapAt(distance: number, side: number): number {
  const { mainPlayer: racer } = GlobalUnit;
  steerOver(racer, distance, side);
  const finger = new Finger(racer);
  for (let i = 0; i < LONGEST_FLIGHT_STEPS; i += 1) {
    if (racer.currentState?.id === EPlayerState.Fly) finger.steer(STEP_SECONDS);
    racer.LogicUpdate(STEP_SECONDS);
    const state = racer.currentState?.id;
    if (state === EPlayerState.HitGround) return 0;
    if (i > 60 && (state === EPlayerState.MoveInRoad || state === EPlayerState.WaterDown)) break;
  }
  return Math.max(0, racer.moveDistance - distance);
}

const LEAPS_PER_MAP = 100;
/** The range in which players take off, counted from the first sign of a stretch. */
const TAKE_OFF_METRES = [-2, 22] as const;
/** The least length of a stretch for signs. */
const ROOM_METRES = 28;
/** The distance from the start of a stretch to its first sign. */
const SAFETY_METRES = 6;
/** The least distance between two stretches with signs. */
const APART_METRES = 120;
/** The first distance from which leaps are tried. */
const FIRST_METRES = 84;
const STEP_METRES = 4;
const WORTH_IT_METRES = 120;
const STEP_SECONDS = 1 / 60;
const LONGEST_FLIGHT_STEPS = 1800;
