import { highpass, tilt } from '../synth/filter';
import { level, musicLoudness } from '../synth/loudness';
import { echoes } from '../synth/room';
import { around, type Layer, mix, RATE, random, type Sound } from '../synth/signal';
import { play } from './fluid';
import { BAR, type Note } from './score';

/** The sound of one note of an instrument of our own. */
export type Instrument = (key: number, seconds: number, force: number) => Sound;

export interface Part {
  /** An instrument of General MIDI, or one of our own. */
  by: number | Instrument;
  notes: Note[];
  /** Loudness in decibels against the lead. */
  level: number;
  /** From -1 (left) to 1 (right). */
  side?: number;
  /** The fraction of the sound that goes into the room. */
  room?: number;
  /** Frees the notes below this pitch (hertz) for others. */
  above?: number;
}

export interface Tune {
  /** Seconds that a beat lasts; hundredths, so that the loop is a whole number of samples at every usual rate. */
  beat: number;
  bars: number;
  /** The delay of the second half of each beat, in beats. */
  swing?: number;
  parts: Part[];
}

const HALL = { seconds: 1.1, soft: 0.45, size: 1.3 };
/** Loudness of the lead before the whole is set to its own. */
export const LEAD = -20;

/** The tune as an endless loop for two ears: what rings on at its end sounds at its beginning. */
export function perform(tune: Tune): [Sound, Sound] {
  const length = Math.round(tune.bars * BAR * tune.beat * RATE);
  return blend(
    tune.parts,
    performParts(tune).map((sound) => around(sound, length)),
  );
}

/** A short piece that is played once, for one ear. */
export function jingle(beat: number, ...parts: Part[]): Sound {
  const sounds = performParts({ beat, bars: 0, parts });
  const levelled = sounds.map((sound, index) => atLevel(sound, parts[index]));
  const sum = mix(...levelled.map((sound): Layer => [sound]));
  const hall = mix(...levelled.map((sound, index): Layer => [sound, 0, parts[index].room ?? 0.2]));
  return mix([sum], ...echoes(hall, HALL).map((ear): Layer => [ear, 0, 0.7]));
}

function performParts({ parts, beat, swing = 0 }: Tune): Sound[] {
  const played = parts.map(({ by, notes }) => ({ by, notes: notes.map((note) => byHand(note, beat, swing)) }));
  const staffs = played.flatMap(({ by, notes }) => (typeof by === 'number' ? [{ program: by, notes }] : []));
  const band = play(staffs, beat);
  return played.map(({ by, notes }) => (typeof by === 'number' ? (band.shift() as Sound) : playOwn(by, notes, beat)));
}

/** Varies a note a little: nobody plays each one alike, or quite on the beat. */
function byHand(note: Note, beat: number, swing: number): Note {
  const at = note.at + swing * offbeat(note.at) + random(-0.006, 0.006) / beat;
  return { ...note, at: Math.max(0, at), force: Math.min(1, note.force * random(0.93, 1.07)) };
}

function playOwn(by: Instrument, notes: Note[], beat: number): Sound {
  return mix(...notes.map(({ at, beats, key, force }): Layer => [by(key, beats * beat, force), at * beat, force]));
}

function blend(parts: Part[], loops: Sound[]): [Sound, Sound] {
  const { length } = loops[0];
  const dry: [Sound, Sound] = [new Float32Array(length), new Float32Array(length)];
  const wet = new Float32Array(length);
  parts.forEach((part, index) => {
    const sound = atLevel(loops[index], part);
    const { side = 0, room = 0.15 } = part;
    add(dry[0], sound, Math.cos(((side + 1) * Math.PI) / 4));
    add(dry[1], sound, Math.sin(((side + 1) * Math.PI) / 4));
    add(wet, sound, room);
  });
  const hall = twice([wet], ([sound]) => echoes(sound, HALL));
  dry.forEach((ear, index) => {
    add(ear, hall[index], 1);
  });
  return twice(dry, (ears) => compress(ears.map((ear) => tilt(ear, 1800, 3)))) as [Sound, Sound];
}

/** 1 in the middle of a beat, falling to 0 towards the beats. */
function offbeat(at: number): number {
  return 1 - Math.abs((at % 1) - 0.5) * 2;
}

function atLevel(sound: Sound, part: Part): Sound {
  return level(highpass(sound, part.above ?? 30), LEAD + part.level);
}

function add(sum: Sound, sound: Sound, gain: number): void {
  for (let i = 0; i < sum.length; i += 1) sum[i] += sound[i] * gain;
}

/** Runs the loop twice through something that has a memory, and keeps the second time. */
function twice(loops: Sound[], process: (sounds: Sound[]) => Sound[]): Sound[] {
  const doubled = loops.map((loop) => {
    const sound = new Float32Array(loop.length * 2);
    sound.set(loop);
    sound.set(loop, loop.length);
    return sound;
  });
  return process(doubled).map((sound) => sound.slice(loops[0].length, loops[0].length * 2));
}

/** Holds the parts together: above the usual level, three decibels more come out as two. */
function compress(ears: Sound[]): Sound[] {
  const usual = 10 ** (musicLoudness(ears) / 10);
  let energy = usual;
  const gains = ears[0].map((_, index) => {
    const now = ears.reduce((sum, ear) => sum + ear[index] ** 2, 0);
    energy += (now - energy) * (now > energy ? 0.002 : 0.0002);
    return Math.max(1, energy / usual) ** (-1 / 6);
  });
  return ears.map((ear) => ear.map((value, index) => value * gains[index]));
}
