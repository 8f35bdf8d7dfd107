import { BAR, type Chord, keyFrom, type Note } from './score';

/**
 * Patterns are texts with one letter for each sixteenth of a bar, spaces left out; `.` is silence, `-` holds on.
 * Several patterns take turns, bar by bar.
 */
type Patterns = string | string[];

/**
 * A bass line over the chords: `r` root, `5` fifth, `3` third, `o` octave, `7` the step below the root, `n` a step
 * that leads into the next chord from the side of the root. `low` is the lowest key it may use.
 */
export function bass(harmony: Chord[], patterns: Patterns, low = 33): Note[] {
  return letters(harmony, patterns).map(({ letter, at, beats, strong }) => {
    const chord = chordAt(harmony, at);
    const root = keyFrom(low, chord.bass);
    const next = chordAt(harmony, (chord.at + chord.beats) % lengthOf(harmony));
    const goal = keyFrom(low, next.bass);
    const keys: Record<string, number> = {
      r: root,
      o: root + 12,
      3: keyFrom(root, chord.tones[1]),
      5: keyFrom(root, chord.tones[2]),
      7: neighbour(root, -1, harmony),
      n: neighbour(goal, root > goal ? 1 : -1, harmony),
    };
    return { at, beats: beats * 0.92, key: keys[letter], force: strong ? 0.9 : 0.76 };
  });
}

/** The step above (1) or below (-1) a key in the tune's own scale. */
function neighbour(key: number, direction: number, harmony: Chord[]): number {
  const scale = new Set(harmony.flatMap((chord) => chord.tones));
  return scale.has((key + direction + 12) % 12) ? key + direction : key + 2 * direction;
}

/** Chords in the rhythm of the pattern: `x` plain, `X` stressed. Voices move as little as possible near `middle`. */
export function comp(harmony: Chord[], patterns: Patterns, middle: number, strum = 0): Note[] {
  let last = [middle - 4, middle, middle + 4];
  const voicings = new Map(
    harmony.map((chord) => {
      last = nearest(chord, last, middle);
      return [chord, last];
    }),
  );
  return letters(harmony, patterns).flatMap(({ letter, at, beats }, stroke) => {
    const keys = voicings.get(chordAt(harmony, at)) ?? [];
    const order = stroke % 2 ? [...keys].reverse() : keys;
    const force = letter === 'X' ? 0.9 : 0.7;
    return order.map((key, place) => ({
      at: at + place * strum,
      beats: beats * 0.9,
      key,
      force: force - place * 0.03,
    }));
  });
}

/** Broken chords: the digits name the tones of the chord from the lowest up, above `low`. */
export function arpeggio(harmony: Chord[], patterns: Patterns, low: number): Note[] {
  return letters(harmony, patterns).map(({ letter, at, beats, strong }) => {
    const { tones } = chordAt(harmony, at);
    const ladder = tones.map((tone) => keyFrom(low, tone)).sort((a, b) => a - b);
    const step = Number(letter);
    const key = ladder[step % ladder.length] + 12 * Math.floor(step / ladder.length);
    return { at, beats, key, force: strong ? 0.82 : 0.68 };
  });
}

/** Strokes of a drum: `x` plain, `X` stressed, `o` soft. `key` picks the instrument of a drum kit. */
export function hits(patterns: Patterns, bars: number, key = 0): Note[] {
  const forces: Record<string, number> = { X: 1, x: 0.8, o: 0.45 };
  return strokes(patterns, bars).map(({ letter, at }) => ({ at, beats: 0.2, key, force: forces[letter] }));
}

interface Stroke {
  letter: string;
  at: number;
  beats: number;
  strong: boolean;
}

const letters = (harmony: Chord[], patterns: Patterns) => strokes(patterns, lengthOf(harmony) / BAR);

function strokes(patterns: Patterns, bars: number): Stroke[] {
  const texts = [patterns].flat().map((text) => text.replace(/\s/g, ''));
  const found: Stroke[] = [];
  for (let bar = 0; bar < bars; bar += 1) {
    const text = texts[bar % texts.length];
    if (text.length !== 16) throw new Error(`A pattern needs 16 letters: ${text}`);
    [...text].forEach((letter, place) => {
      if (letter === '.') return;
      if (letter === '-') found[found.length - 1].beats += 0.25;
      else found.push({ letter, at: bar * BAR + place / 4, beats: 0.25, strong: place % 8 === 0 });
    });
  }
  return found;
}

function chordAt(harmony: Chord[], at: number): Chord {
  return harmony.find((chord) => at < chord.at + chord.beats - 1e-6) ?? harmony[0];
}

function lengthOf(harmony: Chord[]): number {
  const last = harmony[harmony.length - 1];
  return last.at + last.beats;
}

/** The chord's tones in the order that lies closest to the last chord, leaving out the fifth when there are many. */
function nearest({ tones }: Chord, last: number[], middle: number): number[] {
  const used = tones.length > 3 ? tones.filter((_, place) => place !== 2).slice(0, 4) : tones;
  const choices = used.flatMap((_, turn) =>
    [-12, 0, 12].map((octave) => stack([...used.slice(turn), ...used.slice(0, turn)], middle - 6 + octave)),
  );
  const distance = (keys: number[]) =>
    keys.reduce((sum, key, place) => sum + Math.abs(key - (last[place] ?? middle)), 0) +
    Math.abs(keys[1] - middle) * 0.8;
  return choices.reduce((best, keys) => (distance(keys) < distance(best) ? keys : best));
}

function stack(tones: number[], low: number): number[] {
  let key = low - 1;
  return tones.map((tone) => {
    key = keyFrom(key + 1, tone);
    return key;
  });
}
