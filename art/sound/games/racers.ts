/*
 * Builds short cries by synthesis and lists the functions that make them, so that nothing sounds
 * until one is called. Most hand `speak` a pitch curve and a row of points (time in seconds, mouth
 * sound, loudness) that share one clock, so moving a point in one usually means moving its partner
 * in the other. Two racers leave this to `laugh`, and the whistle uses no voice. Knocks, breaths
 * and bubbles are then laid over the voice with `mix`, each with its own start and gain.
 */
import { hollow } from '../music/instruments';
import { bandpass, lowpass } from '../synth/filter';
import { glide, type Layer, line, mix, random, type Sound, shape, strike, tone } from '../synth/signal';
import { bubble, struck, tap, whoosh } from '../synth/things';
import { hiss, type Speaker, speak, sung, type VOWELS } from '../synth/voice';

// What the twelve racers call out, by the numbers of their files. The shop's first racer has voice 1, the second 7,
// the third 2, the fourth 8 and so on.
export const voices = [
  sporty,
  lifeguard,
  granny,
  gentleman,
  pirate,
  octopusGirl,
  girlWithBuns,
  hero,
  diver,
  shark,
  littleBoy,
  catGirl,
];

/** Woo-hoo! */
function sporty(): Sound {
  // The leap from 340 to 470 Hz lies between 0.24 and 0.3, where the voice is down to 0.05 and
  // rising again, so it is heard as a new syllable and not as a slide.
  const curve = sung(0.015, [0, 250], [0.14, 330], [0.24, 340], [0.3, 470], [0.55, 510], [0.8, 370]);
  const woo = [
    [0, 'u', 0],
    [0.06, 'u', 0.9],
    [0.19, 'u', 0.8],
    [0.24, 'u', 0.05],
  ] as const;
  // These times go on from `woo` and don't start again at zero, since both rows become one call of
  // `speak`.
  const hoo = [
    [0.3, 'u', 1],
    [0.6, 'u', 0.8],
    [0.8, 'o', 0],
  ] as const;
  // The hiss fills the gap before 0.3 and serves as the h of the second syllable.
  return mix([speak({ head: 1.12 }, curve, ...woo, ...hoo)], [hiss(0.1, 900), 0.2, 0.25]);
}

/** Two blows of the whistle: the pea in it makes them rattle. */
export function lifeguard(): Sound {
  const blow = (seconds: number) => {
    // One swing drives both pitches and the loudness, so they shake together: the reed moves
    // between about 2876 and 3024 Hz, the loudness factor between 0.4 and 1.
    const rattle = (time: number) => Math.sin(2 * Math.PI * 38 * time);
    const reed = tone(seconds, (time) => 2950 * (1 + 0.025 * rattle(time)), hollow);
    const second = tone(seconds, (time) => 3170 * (1 + 0.02 * rattle(time)));
    const air = whoosh(seconds, () => 3000, 3);
    // A blow has to last longer than 0.07 seconds, or the fall would begin before the rise is
    // over.
    const loudness = line([0, 0], [0.02, 1], [seconds - 0.05, 0.9], [seconds, 0]);
    return shape(mix([reed], [second, 0, 0.6], [air, 0, 0.7]), (time) => loudness(time) * (0.7 + 0.3 * rattle(time)));
  };
  return mix([blow(0.14)], [blow(0.42), 0.2]);
}

/** Yoo-hoo, with a voice that shakes. */
function granny(): Sound {
  const curve = sung(0.045, [0, 560], [0.25, 740], [0.33, 700], [0.4, 560], [0.95, 520]);
  const yoo = [
    [0, 'i', 0],
    [0.05, 'i', 0.7],
    [0.14, 'u', 1],
    [0.3, 'u', 0.7],
    [0.35, 'u', 0.05],
  ] as const;
  const hoo = [
    [0.42, 'u', 1],
    [0.75, 'u', 0.8],
    [0.95, 'u', 0],
  ] as const;
  return mix([speak({ head: 1.22, breath: 0.2, rough: 0.1 }, curve, ...yoo, ...hoo)], [hiss(0.1, 1000), 0.31, 0.25]);
}

/** Ho, ho, ho! */
function gentleman(): Sound {
  return laugh({ head: 0.96, breath: 0.15 }, 'o', [165, 155, 140], 0.2);
}

/** Arrr! */
function pirate(): Sound {
  const curve = sung(0.02, [0, 120], [0.2, 185], [0.5, 160], [1, 95]);
  return speak(
    { head: 0.92, rough: 0.55, breath: 0.2 },
    curve,
    [0, 'a', 0],
    [0.06, 'a', 1],
    [0.3, 'a', 1],
    [0.5, 'r', 0.8],
    [1, 'r', 0],
  );
}

/** Arms that come off the wall one by one, and a wobbling oo. */
function octopusGirl(): Sound {
  // The exponent makes the wobble equal in ratio up and down: from 440 Hz it reaches 550 and 352.
  const curve = (time: number) => 440 * 1.25 ** Math.sin(2 * Math.PI * 5.2 * time + 0.4);
  const song = speak(
    { head: 1.28 },
    curve,
    [0, 'u', 0],
    [0.08, 'u', 1],
    [0.4, 'o', 1],
    [0.65, 'u', 0.8],
    [0.8, 'u', 0],
  );
  // The last of the six starts at 0.5 and sweeps from 600 to 1550 Hz, so each arm sounds higher
  // than the one before.
  const cups = Array.from(
    { length: 6 },
    (_, index): Layer => [bubble(300 + index * 60, 900 + index * 130, 0.05), 0.1 * index, 0.5],
  );
  return mix([song], ...cups);
}

/** Hee-hee-hee! */
function girlWithBuns(): Sound {
  return laugh({ head: 1.3, breath: 0.2 }, 'i', [620, 690, 640, 560], 0.13);
}

/** Ta-daa, and the cape swings. */
function hero(): Sound {
  const curve = sung(0.02, [0, 196], [0.16, 196], [0.2, 262], [0.8, 262], [0.95, 220]);
  const call = speak(
    { head: 1.02 },
    curve,
    [0, 'a', 0],
    [0.03, 'a', 1],
    [0.12, 'a', 0.7],
    [0.17, 'e', 0],
    [0.2, 'a', 1],
    [0.7, 'a', 0.9],
    [0.95, 'a', 0],
  );
  const cape = whoosh(0.5, glide([0, 400], [0.25, 1900], [0.5, 700]), 1);
  // The taps are the consonants. The voice is silent at 0.17 of its own time, which is 0.19 here
  // because it starts 0.02 late; the second tap has to move with it.
  return mix([call, 0.02], [tap(3200, 0.02), 0, 0.7], [tap(2400, 0.015), 0.19, 0.5], [cape, 0.3, 0.5]);
}

/** A greeting through the snorkel, with all its bubbles. */
function diver(): Sound {
  const curve = sung(0.01, [0, 170], [0.12, 215], [0.3, 170], [0.4, 230], [0.65, 180]);
  const words = speak(
    { head: 1 },
    curve,
    [0, 'o', 0],
    [0.05, 'o', 1],
    [0.22, 'u', 0.8],
    [0.28, 'm', 0.2],
    [0.36, 'o', 1],
    [0.65, 'u', 0],
  );
  // The same words twice: a narrow band around 620 Hz, doubled, gives the hollow tube, and the low
  // part keeps some body under it.
  const tube = mix([bandpass(words, 620, 4), 0, 2], [lowpass(words, 500)]);
  // Bubbles may start as late as 0.95, so they go on after the words end at 0.65.
  const bubbles = Array.from({ length: 16 }, (): Layer => {
    const hz = random(260, 800);
    return [bubble(hz, hz * 1.7, random(0.04, 0.08)), random(0.02, 0.95), random(0.05, 0.16)];
  });
  return mix([tube], ...bubbles);
}

/** Growls, and snaps at nothing. */
function shark(): Sound {
  const curve = sung(0.01, [0, 85], [0.35, 150], [0.6, 115]);
  const growl = speak(
    { head: 0.86, rough: 0.8, breath: 0.3 },
    curve,
    [0, 'r', 0],
    [0.1, 'r', 0.8],
    [0.35, 'a', 1],
    [0.52, 'o', 0.8],
    [0.6, 'm', 0],
  );
  // The second knock comes 0.004 seconds late, so that the jaws don't meet as one clean blow. Both
  // bites reuse this sound, and the first waits until the growl has ended at 0.6.
  const teeth = mix([struck('wood', 900, 0.15)], [struck('wood', 1340, 0.12), 0.004, 0.8], [tap(2300, 0.012)]);
  return mix([growl], [teeth, 0.6, 0.3], [teeth, 0.74, 0.25]);
}

/** Wheee! */
function littleBoy(): Sound {
  const curve = sung(0.02, [0, 420], [0.2, 700], [0.5, 860], [0.85, 640]);
  return speak(
    { head: 1.45, breath: 0.15 },
    curve,
    [0, 'u', 0],
    [0.06, 'u', 0.8],
    [0.16, 'i', 1],
    [0.65, 'i', 0.9],
    [0.85, 'i', 0],
  );
}

/** Nyaa-oo. */
function catGirl(): Sound {
  const curve = sung(0.02, [0, 520], [0.15, 760], [0.4, 820], [0.75, 540]);
  return speak(
    { head: 1.5, breath: 0.1 },
    curve,
    [0, 'm', 0],
    [0.06, 'm', 0.5],
    [0.13, 'i', 0.8],
    [0.28, 'x', 1],
    [0.5, 'a', 0.9],
    [0.75, 'u', 0],
  );
}

/** Short calls on one vowel, each pushed out with a breath. */
function laugh(speaker: Speaker, vowel: keyof typeof VOWELS, pitches: number[], gap: number): Sound {
  const calls = pitches.map((hz, index): Layer => {
    // Each call sinks from 8% above its pitch to 8% below: 165 Hz runs from 178 to 152. The voice
    // is silent from 0.9 of the gap, which parts it from the next call.
    const curve = glide([0, hz * 1.08], [gap, hz * 0.92]);
    const call = speak(
      speaker,
      curve,
      [0, vowel, 0],
      [0.025, vowel, 1],
      [gap * 0.6, vowel, 0.7],
      [gap * 0.9, vowel, 0],
    );
    // The breath starts 0.03 before its call; the lead of 0.04 keeps the first one from starting
    // before zero. Each call is 0.1 weaker than the last, so an eleventh would have no loudness
    // left.
    return [mix([call], [shape(hiss(0.05, 1500), strike(0.2)), -0.03, 0.2]), 0.04 + index * gap, 1 - index * 0.1];
  });
  return mix(...calls);
}
