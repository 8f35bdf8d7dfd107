/*
 * Builds a swung tune of 32 bars as a conversation: the melodies leave half bars empty, and a low
 * voice fills many of them. The passages are handed from part to part, so no single list holds the
 * whole melody. The chords in harmony feed the off-beat chords, the arpeggio and the bass, and
 * have to match the melodies bar by bar. Bars count from 0, and a bar of melody adds up to 8
 * eighths.
 */
import { hat, kick, snap } from '../music/drums';
import { DRUMS } from '../music/fluid';
import { mallet, whistle } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { arpeggio, bass, comp, hits } from '../music/players';
import { chords, melody, move, type Passage, sequence } from '../music/score';

// Zombies, E minor: somebody tiptoes, somebody low answers, and a ghost sings over it. In the second half
// bones dance, and a parade in G major marches through the graveyard.
const BARS = 32;
/**
 * 32 bars of four beats take 32 * 4 * 0.5 = 64 seconds.
 */
const BEAT_SECONDS = 0.5;
const harmony = chords(
  'Em | Em | C7 | B7 | Em | Em | C7 B7 | Em | Am | Em | F#m7b5 B7 | Em | Am | Em | C7 | B7 |' +
    'Am | Em | B7 | Em | Am | Em | F#m7b5 | B7 | C | G | Am | Em | C | G | F#m7b5 | B7',
);

/**
 * The third bar repeats the first with its upper notes a half step lower, b5 to bb5 and a#5 to a5,
 * to fit C7. The second half of bars 1 and 3 is left to the low answer.
 */
const tiptoe = melody('e5 - g5 - b5 - a#5 b5 | g5:2! e5 - -:4 | e5 - g5 - bb5 - a5 bb5 | f#5:2! d#5 - -:4');
const tiptoeHome = melody('e5 - g5 - b5 - a#5 b5 | c6:2! b5 - -:4 | g5 e5 c5 e5 f#5 d#5 b4 d#5 | e5:2! - b4 e5! - -:2');
/**
 * Eight bars written from 0. Its part shifts it by 32, which counts beats: 32 / 4 = 8, so it
 * sounds in bars 8 to 15, together with the steps.
 */
const ghost = melody(
  'c6:6! b5 a5 | b5:6 -:2 | a5:4! d#6:4 | e6:6! -:2 | e6:3! d6 c6:2 a5:2 | g5:3 a5 b5:4 | bb5:3! g5 e5:2 c5:2 | b4 d#5 f#5 a5 b5:2! -:2',
);
const bones = melody('a5 - c6 - a5 g#5 a5:2! | g5 - b5 - g5 f#5 g5:2! | f#5 - a5 - f#5 e5 d#5 f#5 | e5:2! b4 - -:4');
const bonesAgain = melody(
  'a5 - c6 - a5 g#5 a5:2! | b5 - e6 - b5 a#5 b5:2! | c6 - a5 - f#5 e5 c5 e5 | d#5:2! f#5 a5 b5 - -:2',
);
const parade = melody('e6:2! c6 g5 - g5 c6 e6 | d6:2! b5 g5 - -:3 | c6:2! a5 e5 - e5 a5 c6 | b5:2! g5 e5 - -:3');
/**
 * Keeps the first bar of the parade, then leaves G major over F#m7b5 and B7, which pull back to
 * the Em of bar 0.
 */
const paradeHome = melody(
  'e6:2! c6 g5 - g5 c6 e6 | d6 b5 d6 g6:2! d6 b5 - | c6 a5 f#5 a5 e6:2! c6 a5 | b5:2! a5 f#5 d#5 - b4 -',
);
/**
 * Has to keep to the rests of the tune: its entries in bars 1, 3, 19, 25 and 27 come on the fifth
 * or sixth eighth, after the melody has stopped.
 */
const lowAnswer = sequence(
  [0, melody('-:8 | -:4 e3 g3 a#3 b3 | -:8 | -:4 b2 d#3 f#3 a3 | -:8 | -:4 e3 g3 b3 e4 | -:8 | -:6 b2 e3')],
  [19, melody('-:4 e3 g3 b3 e4')],
  [25, melody('-:5 g3 b3 d4 | -:8 | -:5 e3 g3 b3')],
);

/** Bare feet on cold stone, below the ghost. */
const steps = sequence(
  [8, melody('c5 -:3 a4 -:3 | b4 -:3 e5 -:3 | c5 -:3 b4 -:3 | b4 -:3 g4 -:3')],
  [12, melody('c5 -:3 e5 -:3 | e5 -:3 b4 -:3 | bb4 -:3 g4 -:3 | a4 -:3 f#4 -:3')],
);

/**
 * The first part joins the steps of bars 8 to 15 behind the parade of bars 24 to 31, so its list
 * is not in order of time. It rests in bars 16 to 23, where the part by 13 has the bones and the
 * mallet doubles them an octave lower.
 */
export const home = (): Tune => ({
  beat: BEAT_SECONDS,
  bars: BARS,
  swing: 0.12,
  parts: [
    {
      by: 45,
      notes: [...sequence([0, tiptoe], [4, tiptoeHome], [24, parade], [28, paradeHome]), ...steps],
      level: 0,
      room: 0.3,
    },
    { by: 13, notes: sequence([16, bones], [20, bonesAgain]), level: 0, room: 0.35 },
    { by: 71, notes: sequence([24, parade], [28, paradeHome]), level: -3, side: 0.15, room: 0.35 },
    {
      by: mallet,
      notes: sequence([0, tiptoe], [4, tiptoeHome], [16, move(bones, 0, -12)], [20, move(bonesAgain, 0, -12)]),
      level: -3,
      room: 0.3,
    },
    { by: whistle, notes: move(ghost, 32), level: -2, side: 0.1, room: 0.5 },
    { by: 70, notes: lowAnswer, level: -4, side: -0.3, room: 0.25 },
    {
      by: 71,
      notes: comp(harmony, ['.... x... .... x...', '.... x... .... x.x.'], 62),
      level: -6,
      side: 0.35,
      room: 0.3,
    },
    { by: 6, notes: arpeggio(harmony, '..0. ..2. ..1. ..2.', 64), level: -7, side: -0.4, room: 0.35 },
    { by: 32, notes: bass(harmony, ['r... 5... r... 5...', 'r... 5... r... 5.n.']), level: -4 },
    { by: kick, notes: hits('x... .... x... ....', BARS), level: -11 },
    { by: snap, notes: hits('.... x... .... x...', BARS), level: -8, side: 0.2, room: 0.4 },
    { by: hat, notes: hits(['x... x..x x... x..x'], BARS), level: -18, side: 0.3 },
    {
      by: DRUMS,
      notes: sequence(...[3, 11, 19, 27].map((bar): Passage => [bar, melody('-:6 a#3 -')])),
      level: -15,
      side: -0.4,
      room: 0.4,
    },
  ],
});
