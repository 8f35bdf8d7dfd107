import { hat, kick, shaker, snap } from '../music/drums';
import { mallet } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { bass, comp, hits } from '../music/players';
import { chords, melody, sequence } from '../music/score';

// Scope sniper, D minor: an agent on soft shoes. Short phrases that wait, then a wide line for the whole team.
const BARS = 16;
const BEAT = 0.49;
const harmony = chords('Dm | Dm | Gm | A7 | Dm | Bb | Gm A7 | Dm | Bb | C | Am7 | Dm | Gm | C | Bb | A7');

const stalk = melody('d5:2! - f5 - g5 a5:2 | - c6 a5 - g5 f5 d5 - | g5:2! - bb5 - a5 g5:2 | - e5 a5 - c#6:2! a5:2');
const pounce = melody('d5:2! - f5 - g5 a5:2 | - d6 c6 - a5 f5 d5 - | g5 a5 bb5 d6 c#6:2! a5:2 | d6:2! - a5 f5 d5:2 -');
const roofs = melody('d6:5! c6 bb5:2 | c6:5! bb5 g5:2 | c6:3! a5:3 e5:2 | f5 g5 a5:6!');
const chase = melody('bb5:3! d6:3 g6:2 | e6:3! g6:3 e6:2 | d6 f6 - d6 f6:2! e6 d6 | c#6:4! - a4 c#5 e5');
const tune = sequence([0, stalk], [4, pounce], [8, roofs], [12, chase]);
/** Two in the bushes who nod to each other. */
const nods = melody('-:8 | -:7 d6 | a5! -:7 | -:8 | -:8 | -:7 f6 | d6! -:7 | -:8');

export const home = (): Tune => ({
  beat: BEAT,
  bars: BARS,
  swing: 0.1,
  parts: [
    { by: 11, notes: tune, level: 0, room: 0.35 },
    { by: mallet, notes: tune, level: -7, room: 0.3 },
    {
      by: 26,
      notes: comp(harmony, ['.... x..x .... x...', '..x. .... x..x ....'], 60, 0.01),
      level: -6,
      side: -0.4,
      room: 0.2,
    },
    { by: 45, notes: nods, level: -8, side: 0.45, room: 0.4 },
    { by: 73, notes: sequence([8, roofs], [12, chase]), level: -5, side: 0.2, room: 0.45 },
    { by: 32, notes: bass(harmony, ['r--. 3--. 5--. 3.n.', 'r--. 5--. o--. 5.n.']), level: -3 },
    { by: kick, notes: hits(['x... .... ..x. ....'], BARS), level: -10 },
    { by: snap, notes: hits('.... x... .... x...', BARS), level: -10, side: 0.2, room: 0.35 },
    { by: hat, notes: hits(['x... x.x. x... x.x.'], BARS), level: -17, side: 0.3 },
    { by: shaker, notes: hits('..o. ..o. ..o. ..o.', BARS), level: -20, side: -0.3 },
  ],
});
