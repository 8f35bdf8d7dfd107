/*
 * Makes two arrangements of the same tune: a light one with hand drums, and a driving one with a
 * kick on each beat. Both draw on the melodies, the chords and the tempo at the top, so a changed
 * note is heard in both. The melodies are parsed once, when the module loads; the two functions
 * place, transpose and orchestrate them on each call. Bars count from 0, and a bar of melody adds
 * up to 8 eighths.
 */
import { clap, crash, drop, hat, kick, riser, shaker, snare } from '../music/drums';
import { DRUMS } from '../music/fluid';
import { bell, mallet, pluckedBass, whistle } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { bass, comp, hits } from '../music/players';
import { chords, melody, move, type Passage, sequence } from '../music/score';

// Water slide, G major: steel drums over the three-three-two of the islands. The hook jumps up and slides back down;
// the second half rides on long waves, and comes back to the start with three leaps.
const BARS = 32;
/**
 * Shared by both arrangements: 32 bars of four beats take 32 * 4 * 0.47 = 60.16 seconds.
 */
const BEAT_SECONDS = 0.47;
/**
 * One entry between bar lines is one bar, 16 in each string. Two chords in an entry share the bar,
 * as Am and D do in bar 6, where the melody has its f#5 in the second half.
 */
const harmony = chords(
  'G | Em | C | D | G | Em | Am D | G | C | D | Bm | Em | C | D | Am7 | D7sus D |' +
    'Em | C | G | D | Em | C | Am7 | D | G | D/F# | Em | C | Am7 | Bm | C | D',
);

const hook = melody('g5 - b5 d6:2! b5 d6 - | e6:2 d6 b5:2 g5 -:2 | e5 - g5 c6:2! g5 c6 - | b5:2 a5 f#5:2 d5 -:2');
/**
 * Starts with the same two bars as the hook, then turns home to G. The last three eighths, g5 a5
 * b5, climb to the c6 that opens the glide.
 */
const hookAgain = melody('g5 - b5 d6:2! b5 d6 - | e6:2 d6 b5:2 g5 -:2 | c6:2 b5 a5:2! f#5 a5:2 | g5:4 - g5 a5 b5');
const glide = melody('c6:3! e6:3 c6:2 | d6:3! c6:3 a5:2 | b5:3! d6:3 b5:2 | b5:2 a5 g5:3 -:2');
const dive = melody('c6:3! e6:3 g6:2 | f#6:3! e6:3 d6:2 | c6 e6 - c6 e6:2 d6 c6 | d6:2 c6 a5 - d5 e5 f#5');
const wave = melody('b5:3! g5:3 e5:2 | c6:3! g5:3 e5:2 | b5 d6 - b5 d6:2! b5 g5 | a5:4! - f#5 g5 a5');
const waveAgain = melody('b5:3! g5:3 e5:2 | c6:3! e6:3 g5:2 | a5 c6 - a5 c6:2! e6 d6 | d6:4! - d5 f#5 a5');
const sun = melody('d6:2! b5 g5 - b5 d6 e6 | d6:2! a5 f#5 - - a5 b5 | b5:2! g5 e5 - g5 b5 c6 | c6:2 e6:2! d6 c6 g5:2');
/**
 * One figure three times, each a step higher: from c6, from d6, from e6. The run d5 e5 f#5 at the
 * end leads up to g5, the first note of the hook, so the tune can go round without a seam.
 */
const leaps = melody(
  'c6 e6 - c6 e6:2! d6 c6 | d6 f#6 - d6 f#6:2! e6 d6 | e6 g6 - e6 g6:2! f#6 e6 | d6:2 a5:2 - d5 e5 f#5',
);
const second = sequence([16, wave], [20, waveAgain], [24, sun], [28, leaps]);
/**
 * Both halves carry their bars counted from the start of the tune, so joining the two lists is
 * enough. In the race the same array goes to two parts; changing it in place would change both.
 */
const tune = [...sequence([0, hook], [4, hookAgain], [8, glide], [12, dive]), ...second];
/** The whistler knows the tune, and goes below the steel drums where it climbs. */
const whistled = sequence(
  [0, hook],
  [4, hookAgain],
  [8, move(glide, 0, -12)],
  [12, move(dive, 0, -12)],
  [24, move(sun, 0, -12)],
  [28, move(leaps, 0, -12)],
);
/** Fills the breath at the end of the hook's lines. */
const answer = melody('-:8 | -:5 b5 d6 e6 | -:8 | -:5 a5 d6 f#6 | -:8 | -:5 b5 d6 e6 | -:8 | -:2 d6 g6:3 -:2');
/**
 * The last two passages begin with an empty bar, so they sound in bars 19 and 23. In 23 the notes
 * a6 f#6 d6 fall while the tune climbs d5 f#5 a5.
 */
const answers = sequence([0, answer], [18, melody('-:8 | -:5 d6 f#6 a6')], [22, melody('-:8 | -:5 a6 f#6 d6')]);
/**
 * Four bars long: the home tune starts it every four bars, and eight starts fill the 32. Its
 * pitches stay the same whatever chord is below.
 */
const splashes = melody('-:6 g5 d6 | -:8 | -:6 c6 e6 | -:8');

/**
 * Sixteen steps to a bar. In the first pattern notes begin at steps 0, 6 and 12, which makes 3 + 3
 * + 2 eighths, and one more at 14 leads on; the second adds a note at step 10.
 */
const island = ['r--- ..r- --.. 5-n-', 'r--- ..r- --5- 3-n-'];

/**
 * The kick leaves the first half of the bar alone and comes at steps 8 and 14. The part by 12
 * takes the waves of bars 16 to 23, where the whistler rests.
 */
export const home = (): Tune => ({
  beat: BEAT_SECONDS,
  bars: BARS,
  parts: [
    { by: whistle, notes: whistled, level: -1, room: 0.35 },
    { by: 114, notes: tune, level: -1, room: 0.3 },
    { by: 24, notes: comp(harmony, ['..x. ..x. ..x. ..xx', '..x. ..x. ..x. x.x.'], 64, 0.015), level: -6, side: -0.4 },
    { by: mallet, notes: answers, level: -8, side: 0.4, room: 0.4 },
    { by: 12, notes: sequence([16, wave], [20, waveAgain]), level: -4, side: 0.15, room: 0.4 },
    { by: 32, notes: bass(harmony, island), level: -4 },
    { by: 16, notes: comp(harmony, 'x--- ---- ---- ----', 62), level: -17, room: 0.4, above: 250 },
    { by: kick, notes: hits('.... .... X... ..o.', BARS), level: -9 },
    {
      by: DRUMS,
      notes: hits(['.... .... x... ....', '.... .... x... ..x.'], BARS, 37),
      level: -13,
      side: 0.1,
      room: 0.3,
    },
    { by: DRUMS, notes: hits(['..x. ..xx ..x. ..x.'], BARS, 63), level: -12, side: -0.3, room: 0.2 },
    { by: DRUMS, notes: hits(['.... .... .... x.x.'], BARS, 64), level: -12, side: -0.3, room: 0.2 },
    { by: shaker, notes: hits('x.ox x.ox x.ox x.ox', BARS), level: -17, side: 0.35 },
    {
      by: drop,
      notes: sequence(...[0, 4, 8, 12, 16, 20, 24, 28].map((bar): Passage => [bar, splashes])),
      level: -12,
      side: 0.2,
      room: 0.4,
    },
  ],
});

/**
 * The part by 61 doubles the tune an octave lower from bar 8, but is silent in bars 24 to 27. The
 * riser fills the second half of bars 7, 15, 23 and 31, and the crash falls on the first beat of
 * bars 0, 8, 16 and 24, so the one runs into the other, from the last bar to the first too when
 * the tune repeats. Move both lists of bars together.
 */
export const race = (): Tune => ({
  beat: BEAT_SECONDS,
  bars: BARS,
  parts: [
    { by: 114, notes: tune, level: 0, room: 0.2 },
    { by: mallet, notes: tune, level: -4, room: 0.2 },
    {
      by: 61,
      notes: sequence(
        [8, move(glide, 0, -12)],
        [12, move(dive, 0, -12)],
        [16, move(wave, 0, -12)],
        [20, move(waveAgain, 0, -12)],
        [28, move(leaps, 0, -12)],
      ),
      level: -7,
      side: 0.2,
      room: 0.2,
    },
    {
      by: 61,
      notes: comp(harmony, ['X..X ..X. .... ....', '.... .... ..X. X...'], 67),
      level: -10,
      side: 0.35,
      room: 0.25,
    },
    { by: bell, notes: answers, level: -10, side: 0.4, room: 0.4 },
    { by: 27, notes: comp(harmony, '..x. ..x. ..x. ..x.', 64, 0.01), level: -9, side: -0.4 },
    { by: pluckedBass, notes: bass(harmony, ['r..r ..r. r..r ..5.', 'r..r ..r. o..5 ..n.']), level: -4 },
    { by: kick, notes: hits('X... X... X... X...', BARS), level: -4 },
    {
      by: snare,
      notes: hits(['...x ..X. ...x ..X.', '...x ..X. ...x ..X.', '...x ..X. ...x ..X.', '...x ..X. x.xx XxXx'], BARS),
      level: -8,
      room: 0.15,
    },
    {
      by: clap,
      notes: sequence([8, hits('.... X... .... X...', 8)], [24, hits('.... X... .... X...', 8)]),
      level: -11,
      room: 0.2,
    },
    { by: hat, notes: hits('x.x. x.x. x.x. x.xx', BARS), level: -15, side: 0.25 },
    { by: DRUMS, notes: hits('x..x ..x. x..x ..x.', BARS, 56), level: -17, side: -0.25, room: 0.2 },
    { by: DRUMS, notes: hits(['..xx ..x. ..xx ..x.'], BARS, 63), level: -13, side: -0.35, room: 0.15 },
    {
      by: DRUMS,
      notes: sequence(...[7, 15, 23, 31].map((bar): Passage => [bar, melody('-:4 b4 - c5:2')])),
      level: -15,
      side: 0.3,
      room: 0.3,
    },
    {
      by: riser,
      notes: sequence(...[7, 15, 23, 31].map((bar): Passage => [bar, melody('-:4 c4:4')])),
      level: -19,
      room: 0.3,
    },
    {
      by: crash,
      notes: sequence(...[0, 8, 16, 24].map((bar): Passage => [bar, melody('c4 -:7')])),
      level: -16,
      room: 0.3,
    },
  ],
});
