import { Model } from '#engine';
import type { RoadRecord } from '../data/levels';
import { materialNamed } from '../resources';
import { groupOf, isBubble } from './partNames';
import type { Piece } from './sceneBase';

/**
 * Chooses the colours of the bubble groups: those of the level table, or random ones with the last gate's among them.
 */
export function chooseColors(record: RoadRecord, gate: number): void {
  const written = record.color.split('_');
  if (written.length > 1) {
    for (const [i, color] of written.entries()) record[GROUPS[i]] = Number(color) || randomColor();
    return;
  }
  const missing = GROUPS.findIndex((group) => !record[group]);
  const count = missing < 0 ? GROUPS.length : missing;
  const right = count > 1 ? Math.floor(Math.random() * count) : 0;
  for (const [i, group] of GROUPS.entries()) {
    if (i === right) record[group] = gate;
    else if (count > 1) record[group] = randomColor();
  }
}

/** Gives a bubble the colour of its group. Other parts of a segment stay as they are. */
export function changeColor(part: Piece, record: RoadRecord): void {
  if (!isBubble(part)) return;
  const color = record[groupOf(part.name)];
  const surface = materialNamed(`bubble0${color}`);
  if (!surface) {
    console.log('不存在资源', `bubble0${color}`);
    return;
  }
  for (const name of ['pao01', 'pao02']) {
    const shell = part.find(name);
    if (shell instanceof Model) shell.material = surface;
  }
  part.colorIndex = color;
}

export function randomColor(): number {
  return Math.floor(Math.random() * COLOR_COUNT) + 1;
}

const COLOR_COUNT = 3;
const GROUPS = ['index1', 'index2', 'index3'] as const;
