/** A note of a score: times in beats, `key` as on the piano (60 is middle C), `force` from 0 to 1. */
export interface Note {
  at: number;
  beats: number;
  key: number;
  force: number;
}

export interface Chord {
  at: number;
  beats: number;
  /** Pitch classes from the root up. */
  tones: number[];
  bass: number;
}

export const BAR = 4;
const STEPS = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 } as Record<string, number>;
const CHORDS: Record<string, number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  '6': [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  '7': [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  '9': [0, 4, 7, 10, 2],
  m9: [0, 3, 7, 10, 2],
  add9: [0, 4, 7, 2],
  sus: [0, 5, 7],
  '7sus': [0, 5, 7, 10],
  dim: [0, 3, 6],
  m7b5: [0, 3, 6, 10],
  aug: [0, 4, 8],
};

/**
 * Reads a melody such as `e5 g5:2 - _ | a5:4 g5:4`. A note lasts an eighth or as many as the number behind it says,
 * `-` is a rest, `_` holds the last note on, `!` behind a note stresses it. Bars end with `|` and must be full.
 */
export function melody(text: string): Note[] {
  const notes: Note[] = [];
  text.split('|').forEach((bar, index) => {
    let at = index * BAR;
    for (const word of bar.trim().split(/\s+/)) {
      const [name, length = '1'] = word.replace('!', '').split(':');
      const beats = Number(length) / 2;
      if (name === '_') notes[notes.length - 1].beats += beats;
      else if (name !== '-') notes.push({ at, beats, key: keyOf(name), force: word.includes('!') ? 1 : stress(at) });
      at += beats;
    }
    if (Math.abs(at - (index + 1) * BAR) > 1e-6) throw new Error(`Bar ${index + 1} is not full: ${bar.trim()}`);
  });
  return notes;
}

/** Reads chords such as `C | G/B | Am7 F`: those of a bar share it evenly. */
export function chords(text: string): Chord[] {
  return text.split('|').flatMap((bar, index) => {
    const names = bar.trim().split(/\s+/);
    const beats = BAR / names.length;
    return names.map((name, place) => ({ at: index * BAR + place * beats, beats, ...chordOf(name) }));
  });
}

function chordOf(name: string): { tones: number[]; bass: number } {
  const [, root, kind, , low = root] = name.match(/^([A-G][#b]?)([^/]*)(\/([A-G][#b]?))?$/) ?? [];
  if (!CHORDS[kind]) throw new Error(`Unknown chord: ${name}`);
  return { tones: CHORDS[kind].map((step) => (classOf(root) + step) % 12), bass: classOf(low) };
}

function keyOf(name: string): number {
  return classOf(name.slice(0, -1)) + 12 * (Number(name.slice(-1)) + 1);
}

function classOf(name: string): number {
  const shift = name.endsWith('#') ? 1 : name.length > 1 && name.endsWith('b') ? -1 : 0;
  return (STEPS[name[0].toLowerCase()] + shift + 12) % 12;
}

/** The lowest key from `low` up that has the given pitch class. */
export function keyFrom(low: number, tone: number): number {
  return low + ((((tone - low) % 12) + 12) % 12);
}

/** The weight that a note has by its position in the bar. */
function stress(at: number): number {
  if (at % 2 === 0) return 0.86;
  return at % 1 === 0 ? 0.8 : 0.72;
}

export function move(notes: Note[], beats: number, keys = 0): Note[] {
  return notes.map((note) => ({ ...note, at: note.at + beats, key: note.key + keys }));
}

export type Passage = [bar: number, notes: Note[]];

/** One after the other, each beginning at its bar. */
export function sequence(...passages: Passage[]): Note[] {
  return passages.flatMap(([bar, notes]) => move(notes, bar * BAR));
}
