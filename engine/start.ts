import './polyfills';
import { Canvas } from './canvas';
import { clock, step } from './frame';
import { stage } from './screen/stage';
import { followFingers } from './screen/touch/touch';
import { Pace } from './time/pace';

/** The canvas, once `startEngine` has opened it. */
export let canvas: Canvas;

export interface EngineOptions {
  /** The width of the stage in its own units. */
  width: number;
  /** What is behind everything, 0xrrggbb. */
  background: number;
}

/** Fills the page with a canvas and starts the frames. */
export async function startEngine({ width, background }: EngineOptions): Promise<void> {
  const isDebugged = new URLSearchParams(location.search).get('debug') === 'true';
  const debugging = isDebugged && import('./debug/debug');
  canvas = await Canvas.open(drawn(innerWidth), drawn(innerHeight), background);
  if (debugging) (await debugging).startDebugging(canvas);
  document.body.append(canvas.element);
  stage.designWidth = width;
  const fit = () => {
    stage.fit(stage.designWidth, innerWidth, innerHeight, devicePixelRatio);
    stage.view.scale.set(drawn(innerWidth) / stage.width);
    canvas.resize(drawn(innerWidth), drawn(innerHeight));
    canvas.switchTo2D();
  };
  fit();
  addEventListener('resize', fit);
  followFingers(canvas.element);
  runFrames();
}

/** How many pixels are drawn for a length in CSS pixels. */
function drawn(length: number): number {
  return Math.round(length * Math.min(devicePixelRatio, SHARP_ENOUGH));
}

/** More device pixels than this cost a weak phone dearly, and nobody sees them. */
const SHARP_ENOUGH = 2;

/** Turns the frames of the screen into steps; 3D scenes draw `between` two of them. */
export const pace = new Pace();

function runFrames(): void {
  let last = performance.now();
  requestAnimationFrame(function frame(now) {
    requestAnimationFrame(frame);
    const elapsed = Math.min(now - last, frames.longest);
    last = now;
    const length = pace.step(elapsed);
    if (length > 0) step(length);
    canvas.draw(stage.view);
  });
}

/** No step is longer, in ms: a page that comes back after a minute goes on where it was. */
export const frames = { longest: 250 };

export { clock };
