import { crash, kick, snare, tom } from '../music/drums';
import { bell, glass, mallet, pluckedBass, wah } from '../music/instruments';
import { type Instrument, jingle, LEAD } from '../music/mixdown';
import { bass, comp } from '../music/players';
import { chords, melody, move, type Note } from '../music/score';
import { level } from '../synth/loudness';
import { inRoom } from '../synth/room';
import { glide, type Layer, mix, pitch, type Sound } from '../synth/signal';
import { bubble, coins, creak, FIVE, latch, sparkle, struck, tap, thud, whoosh } from '../synth/things';
import { cheer } from '../synth/voice';

// What sounds alike in all five games. Keys are those of a piano, so that each game plays in the key of its music.

const SMALL_ROOM = { seconds: 0.3, soft: 0.6, size: 0.7 };

/** A round button that gives way under the finger and springs back. */
export function button(key: number): Sound {
  const hz = pitch(key);
  const press = mix([bubble(hz * 0.5, hz, 0.075)], [tap(2600, 0.006), 0, 0.7], [tap(900, 0.012), 0, 0.5]);
  return inRoom(mix([press], [struck('wood', hz * 1.5, 0.22), 0.028, 0.3]), 0.2, SMALL_ROOM);
}

/** Notes above a key, struck one after the other, `gap` seconds apart. */
export function run(instrument: Instrument, key: number, steps: number[], gap: number): Sound {
  const note = (step: number, index: number): Layer => [
    instrument(key + step, gap, 0.8),
    index * gap,
    0.8 + index * 0.03,
  ];
  return mix(...steps.map(note));
}

export function chord(instrument: Instrument, key: number, ...steps: number[]): Sound {
  return run(instrument, key, steps, 0.003);
}

/** A precious stone or coin that reaches the counter; short, since many come at once. */
export function gem(key: number): Sound {
  const ring = mix([struck('glass', pitch(key), 0.35)], [struck('glass', pitch(key + 7), 0.45), 0.045, 0.8]);
  return inRoom(mix([ring], [tap(7000, 0.008), 0, 0.3]), 0.2, SMALL_ROOM);
}

/** A lid that opens on a treasure: catch, hinge, and the light that comes out. */
export function chest(key: number): Sound {
  const lid = mix([latch(1500, 0.05), 0, 1.6], [creak(0.26, 520), 0.06, 2.5], [thud(150, 0.12), 0.3, 0.5]);
  const air = whoosh(0.5, glide([0, 500], [0.5, 5000]));
  const light = mix(
    [run(bell, key, [0, 4, 7, 12, 16], 0.055)],
    [chord(glass, key, 12, 16, 19), 0.3, 0.5],
    [sparkle(key + 24, 14, 0.8), 0.2, 0.7],
  );
  return inRoom(mix([lid], [air, 0.2, 0.5], [light, 0.3], [coins(9, 0.5), 0.4, 0.25]), 0.3, { seconds: 0.8 });
}

/** Something is better than before: steps up to a chord that shines. */
export function better(key: number): Sound {
  const steps = mix([run(mallet, key, [0, 4, 7], 0.09)], [run(bell, key + 12, [0, 4, 7], 0.09), 0, 0.4]);
  const top = mix(
    [chord(mallet, key, 12, 16, 19)],
    [chord(glass, key, 16, 19, 24), 0, 0.5],
    [sparkle(key + 24, 9, 0.45), 0.04, 0.6],
  );
  return inRoom(mix([steps, 0, 0.8], [top, 0.3, 0.8]), 0.3, { seconds: 0.7 });
}

/** New clothes, a new look: cloth swings, a harp runs up, a soft chord stays. */
export function dressed(key: number): Sound {
  const cloth = whoosh(0.55, glide([0, 900], [0.3, 3600], [0.55, 1800]), 1);
  const harp = run(bell, key, [...FIVE, ...FIVE.map((step) => step + 12)], 0.042);
  const shine = mix([chord(glass, key, 24, 28, 31), 0, 0.8], [sparkle(key + 24, 12, 0.7), 0.02, 0.5]);
  return inRoom(mix([cloth, 0, 0.8], [harp, 0, 0.8], [shine, 0.43]), 0.35, { seconds: 1 });
}

/**
 * Won: the game's own hook as a fanfare, and people who are glad about it. Its last note stands on the second beat of
 * the second bar.
 */
export function victory(beat: number, tune: string, harmony: string): Sound {
  const notes = melody(tune);
  const song = chords(harmony);
  const last = notes[notes.length - 1];
  const band = jingle(
    beat,
    { by: 61, notes, level: 0, room: 0.3 },
    { by: mallet, notes: move(notes, 0, 12), level: -3, room: 0.3 },
    { by: 61, notes: comp(song, ['X-.x -.X- .x-- X---', 'x-x- X--- ---- ----'], 64), level: -8, above: 180 },
    { by: pluckedBass, notes: bass(song, ['r-.r -.r- .5-- r---', 'r-5- r--- ---- ----']), level: -5 },
    { by: kick, notes: strokes(0, 1.5, last.at), level: -6 },
    { by: snare, notes: strokes(1, 2.5, 3, 3.25, 3.5, 3.75, last.at), level: -9, room: 0.3 },
    { by: crash, notes: strokes(0, last.at), level: -14, room: 0.3 },
  );
  const shine = level(sparkle(last.key + 12, 16, 1), LEAD - 6);
  return mix([band], [shine, last.at * beat], [level(cheer(12, 2), LEAD - 3), last.at * beat - 0.2]);
}

/** Lost: a horn that shakes its head, and a mallet that says: once more? */
export function defeat(beat: number, sigh: string, comfort: string): Sound {
  const notes = melody(sigh);
  return jingle(
    beat,
    { by: wah, notes, level: 0, room: 0.25 },
    { by: 58, notes: move(notes, 0, -12), level: -10, room: 0.2 },
    { by: tom, notes: strokes(...notes.map((note) => note.at)), level: -12, room: 0.2 },
    { by: mallet, notes: melody(comfort), level: -5, room: 0.35 },
  );
}

function strokes(...times: number[]): Note[] {
  return times.map((at) => ({ at, beats: 0.2, key: 40, force: 0.9 }));
}
