import { clock } from '#engine';
import { ColorFilter, type Tinted, takeOff, wear } from './colorFilter';
import * as VynTimer from './timer';
import { randomOneInt } from './tools/num';

/*
 * Colours that are added to pictures, at once or over a number of frames. Channels go from 0 to 255, alpha from 0 to 1.
 */

export type RGBA = [red: number, green: number, blue: number, alpha?: number];

/** 255, 128, 0 → "#ff8000" */
export function RGBToHexString(red: number, green: number, blue: number): string {
  const digits = ((red << 16) | (green << 8) | blue).toString(16);
  return `#${digits.padStart(6, '0').slice(-6)}`;
}

/** 0xff8000 or "0xff8000" → 255, 128, 0. A text that is not a number is black. */
export function hexStringToRGB(color: number | string): [red: number, green: number, blue: number] {
  const number = Number(color);
  return [(number >> 16) & 255, (number >> 8) & 255, number & 255];
}

/** Adds a colour, a bright one at random when none is given; with `vanishTime`, for that many ms. */
export function colour(node: Tinted, rgba?: RGBA | null, vanishTime?: number): ColorFilter {
  const bright = () => randomOneInt(100, 255);
  const [red, green, blue, alpha = 1] = rgba ?? [bright(), bright(), bright()];
  const filter = new ColorFilter(red, green, blue, alpha);
  node.blend = 'null';
  wear(node, filter);
  const vanish = () => node.filters?.includes(filter) && takeOff(node);
  if (vanishTime) clock.once(vanishTime, filter, vanish);
  return filter;
}

/**
 * Flashes a colour: it rises and falls, each in the same number of frames. Its red channel decides when it turns and
 * ends.
 */
export function changeOnce(node: Tinted | null, rgba: RGBA, frames: number, done?: (() => void) | null): void {
  if (!node) return;
  const filter = new ColorFilter(0, 0, 0, 0);
  const steps = CHANNELS.map((_, i) => (rgba[i] ?? 0) / frames);
  let rises = true;
  VynTimer.frameLoop(1, filter, () => {
    const isRising = rises && filter.red < rgba[0];
    for (let i = 0; i < steps.length; i += 1) filter[CHANNELS[i]] += isRising ? steps[i] : -steps[i];
    if (isRising) rises = filter.red < rgba[0];
    wear(node, filter);
    if (isRising || filter.red > 0) return;
    clock.stopAll(filter);
    done?.();
  });
}

/** Changes the colour gradually to a random one between the two. */
export function changeConstant(
  node: Tinted & { changeCaller?: object },
  rgba1: RGBA,
  rgba2: RGBA,
  frames: number,
): void {
  const filter = node.filters?.[0] ?? new ColorFilter(rgba1[0], rgba1[1], rgba1[2], rgba1[3] ?? 1);
  filter.alpha ||= 1;
  wear(node, filter);
  const target = (i: number) =>
    i < 3 ? randomOneInt(rgba1[i] ?? 0, rgba2[i]) : randomOneInt(rgba1[3] || 1, rgba2[3] || 1);
  const steps = CHANNELS.map((channel, i) => (target(i) - filter[channel]) / frames);
  if (node.changeCaller) clock.stopAll(node.changeCaller);
  const caller = {};
  node.changeCaller = caller;
  let passed = 0;
  VynTimer.frameLoop(1, caller, () => {
    passed += 1;
    if (passed > frames) clock.stopAll(caller);
    else for (let i = 0; i < steps.length; i += 1) filter[CHANNELS[i]] += steps[i];
    wear(node, filter);
  });
}

const CHANNELS = ['red', 'green', 'blue', 'alpha'] as const;
