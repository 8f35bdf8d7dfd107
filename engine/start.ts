import './polyfills';
import { Canvas } from './canvas';
import { step } from './frame';
import { Cached } from './screen/nodes/cached';
import { Label } from './screen/nodes/label';
import type { QuadView } from './screen/render/quadView';
import { stage } from './screen/stage';
import { listenToPointers } from './screen/touch/touch';
import { Pace } from './time/pace';
import type { Node } from './tree/node';

/** The canvas, once `startEngine` has opened it. */
export let canvas: Canvas;

export interface EngineOptions {
  /** The width of the stage in its own units. */
  width: number;
  /** The clear colour, 0xrrggbb. */
  background: number;
  /** Shows the debug panel, as `debug=true` in the page's address does. */
  debug?: boolean;
}

/** Fills the page with a canvas and starts the frame loop. Games call `boot`, which also reads their manifests. */
export async function startEngine({ width, background, debug }: EngineOptions): Promise<void> {
  const isDebugged = debug || new URLSearchParams(location.search).get('debug') === 'true';
  const debugging = isDebugged && import('./debug/debug');
  canvas = await Canvas.open(toPixels(innerWidth), toPixels(innerHeight), background);
  if (debugging) (await debugging).startDebugging(canvas);
  document.body.append(canvas.element);
  stage.designWidth = width;
  fitToWindow();
  addEventListener('resize', fitToWindow);
  listenToPointers(canvas.element);
  runFrames();
}

function fitToWindow(): void {
  const [width, height] = [innerWidth || 1, innerHeight || 1]; // a hidden web view may have no size
  const oldScale = stage.view.scale.x;
  stage.fit(stage.designWidth, width, height, devicePixelRatio);
  stage.view.scale.set(toPixels(width) / stage.width);
  canvas.resize(toPixels(width), toPixels(height));
  canvas.switchTo2D();
  if (stage.view.scale.x !== oldScale) rasterizeAgain(stage);
}

/** Draws glyphs and cached bitmaps again: they are made for one number of pixels per stage unit. */
function rasterizeAgain(node: Node): void {
  if (node instanceof Cached) node.refresh();
  else if (node instanceof Label) (node.view as QuadView).redraw();
  for (const child of node.children) rasterizeAgain(child);
}

/** Converts CSS pixels to canvas pixels. */
function toPixels(length: number): number {
  return Math.round(length * Math.min(devicePixelRatio, MAX_PIXEL_RATIO));
}

/** More device pixels than this are slow on a weak phone and hardly visible. */
const MAX_PIXEL_RATIO = 2;

/** Turns the frames of the screen into steps; 3D scenes draw `between` two of them. */
export const pace = new Pace();

function runFrames(): void {
  let last = performance.now();
  requestAnimationFrame(function frame(now) {
    requestAnimationFrame(frame);
    const elapsed = Math.min(now - last, frames.areLoading ? LONGEST_LOADING_FRAME_MS : LONGEST_FRAME_MS);
    last = now;
    const length = pace.step(elapsed);
    if (length > 0) step(length);
    canvas.draw(stage.view);
  });
}

/** `preload` sets `areLoading`: slow frames then count in full, so that they don't lengthen a loading screen's waits. */
export const frames = { areLoading: false };

/** No step is longer, so a page that comes back after a minute goes on where it was. */
const LONGEST_FRAME_MS = 250;
const LONGEST_LOADING_FRAME_MS = 1500;
