import { vi } from 'vitest';
import { type Box, FRAME, fingers, type Node, step, Touch } from '#engine';

/** Steps the engine by frames of a 60th of a second. */
export function runFrames(count: number): void {
  for (let frame = 0; frame < count; frame += 1) step(FRAME);
}

/** Steps the engine until at least so many ms have passed. */
export function runMs(milliseconds: number): void {
  runFrames(framesIn(milliseconds));
}

/** Like `runFrames`, but promises settle before each frame, as they do in a page: files arrive, screens open. */
export async function runFramesAsync(count: number): Promise<void> {
  for (let frame = 0; frame < count; frame += 1) {
    await settle();
    step(FRAME);
  }
}

export function runMsAsync(milliseconds: number): Promise<void> {
  return runFramesAsync(framesIn(milliseconds));
}

/** Like `runMsAsync`, but the page's fake timers and date (`vi.useFakeTimers`) move along with the engine. */
export async function runMsWithTimers(milliseconds: number): Promise<void> {
  for (let frame = 0; frame < framesIn(milliseconds); frame += 1) {
    await vi.advanceTimersByTimeAsync(FRAME);
    step(FRAME);
  }
}

function framesIn(milliseconds: number): number {
  return Math.ceil(milliseconds / FRAME - 1e-6);
}

/** Node's own `setImmediate`, kept from before a test fakes it. */
const nextTask = setImmediate;

/** Runs the callbacks of settled promises. */
export function settle(): Promise<void> {
  return new Promise((done) => nextTask(done));
}

/**
 * Presses and lifts a finger on the middle of a node, or of the one that `name` says: `tap(shop, 'btnBuy')`. As on a phone,
 * whatever lies on top there gets the tap.
 */
export function tap(node: Node | null | undefined, name?: string): void {
  const target = nodeAt(node, name);
  const { x, y } = target.toStage({ x: target.width / 2, y: target.height / 2 });
  fingers.press(1, x, y);
  fingers.lift(1, x, y);
}

/** Like `tap`, but clicks the node itself, even where no finger would reach it: it may be hidden, covered or gone. */
export function click(node: Node | null | undefined, name?: string): void {
  nodeAt(node, name).emit('click', new Touch(1));
}

/** A node, or the one below it that has this path or is this member of its layout. */
function nodeAt(node: Node | null | undefined, name?: string): Box {
  const found = name && node ? (node.find(name) ?? Reflect.get(node, name)) : node;
  if (!found) throw new Error(`There is no ${name ?? 'node'} to tap.`);
  return found;
}
