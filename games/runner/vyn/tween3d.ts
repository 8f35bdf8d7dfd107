import { clock, type Ease, type Node3D, type Point3D, type Tween, tweens } from '#engine';

/*
 * Moves, turns and sizes of 3D nodes over time.
 *
 * Each call starts from the present values of the node, also with a delay. Any number of them run side by side; other
 * changes of the same axis are overwritten. `complete` is called in time also when the node has been destroyed, so that
 * the game doesn't wait for ever.
 */

/** The number of frames between two steps of a turn or a change of size, unless a call has its own. */
export const frameRate = 1;

/** The arguments that all functions take after the node and the end value. */
type More = [
  duration?: number,
  /** The object on which `complete` is called. */
  caller?: object | null,
  ease?: Ease | null,
  complete?: (() => void) | null,
  delay?: number,
  /** Unused: other tweens of the node always go on. */
  coverBefore?: boolean,
  /** Called after every step. */
  update?: (() => void) | null,
  /** The number of frames between two steps; moves are made in every frame. */
  frame?: number,
];

export function moveTo(target: Node3D, toPos: Point3D, ...more: More): void {
  run(target, 'worldPosition', ALL, toPos, more);
}

export function moveToX(target: Node3D, XPos: number, ...more: More): void {
  run(target, 'worldPosition', ['x'], { x: XPos, y: 0, z: 0 }, more);
}

export function moveToY(target: Node3D, posY: number, ...more: More): void {
  run(target, 'worldPosition', ['y'], { x: 0, y: posY, z: 0 }, more);
}

export function moveToZ(target: Node3D, posZ: number, ...more: More): void {
  run(target, 'worldPosition', ['z'], { x: 0, y: 0, z: posZ }, more);
}

export function moveX(target: Node3D, disX: number, ...more: More): void {
  moveToX(target, target.worldPosition.x + disX, ...more);
}

export function moveY(target: Node3D, disY: number, ...more: More): void {
  moveToY(target, target.worldPosition.y + disY, ...more);
}

export function moveZ(target: Node3D, disZ: number, ...more: More): void {
  moveToZ(target, target.worldPosition.z + disZ, ...more);
}

export function rotateTo(target: Node3D, toRotation: Point3D, ...more: More): void {
  run(target, 'angles', ALL, toRotation, more);
}

/** Turns a node by all three angles, like `rotateTo`. */
export const rotateToX = rotateTo;

export function scaleTo(target: Node3D, toScale: Point3D, ...more: More): void {
  run(target, 'scale', ALL, toScale, more);
}

/** Moves a node to the position of another one, and turns it alike. `complete` is called at the end of the turn. */
export function moveRotateTo(target: Node3D, Target: Node3D, ...more: More): void {
  const [duration, caller, ease, complete, delay, coverBefore, update, frame] = more;
  moveTo(target, Target.worldPosition, duration, caller, ease, null, delay, coverBefore, update, frame);
  rotateTo(target, Target.angles, duration, caller, ease, complete, delay, coverBefore, null, frame);
}

/** Swings a node to one side, to the other and back, in twice the duration. */
export function rock(
  target: Node3D,
  range: Point3D,
  duration: number,
  caller?: object | null,
  func?: (() => void) | null,
  delay?: number,
  ease?: Ease | null,
): void {
  const swing = (factor: number, time: number, then?: (() => void) | null, wait?: number) => {
    const { x, y, z } = target.angles;
    const to = { x: x + range.x * factor, y: y + range.y * factor, z: z + range.z * factor };
    rotateTo(target, to, time, caller, ease, then, wait);
  };
  const back = () => swing(1, duration / 2, func);
  swing(1, duration / 2, () => swing(-2, duration, back), delay);
}

/** Stops everything that moves the node, and all timers that it owns. None of their completions is called. */
export function ClearTween(target: Node3D): void {
  for (const tween of tweenMap.get(target) ?? []) tween.stop();
  tweenMap.delete(target);
  clock.stopAll(target);
}

type Axis = keyof Point3D;
type Member = 'worldPosition' | 'angles' | 'scale';

const ALL: Axis[] = ['x', 'y', 'z'];
const tweenMap = new WeakMap<Node3D, Tween[]>();

function run(target: Node3D, member: Member, axes: Axis[], ends: Point3D, more: More): void {
  const [duration, caller, ease, complete, delay = 0, , update, frame] = more;
  const frames = frame && frame > 0 ? frame : frameRate;
  const motion = new Motion(target, member, axes, ends, update, member === 'worldPosition' ? 1 : frames);
  const done = () => {
    motion.apply(1);
    complete?.call(caller);
  };
  if (duration) start(target, tweens.to(motion, { progress: 1 }, duration, { ease: ease ?? undefined, delay, done }));
  else done();
}

function start(target: Node3D, tween: Tween): void {
  tweenMap.set(target, [...(tweenMap.get(target) ?? []).filter(({ live }) => live), tween]);
}

/**
 * The change of a node's position, angles or scale from the first value to the last. Writing `progress` moves the node.
 */
class Motion {
  private readonly starts: Point3D;
  private readonly ends: Point3D;
  private done = 0;
  private steps = 0;

  constructor(
    private readonly node: Node3D,
    private readonly member: Member,
    private readonly axes: Axis[],
    { x, y, z }: Point3D,
    private readonly update: (() => void) | null | undefined,
    private readonly frame: number,
  ) {
    const { x: fromX, y: fromY, z: fromZ } = node[member];
    this.starts = { x: fromX, y: fromY, z: fromZ };
    this.ends = { x, y, z };
  }

  get progress(): number {
    return this.done;
  }
  set progress(progress: number) {
    this.done = progress;
    this.steps += 1;
    if (this.steps % this.frame) return;
    this.apply(progress);
    this.update?.();
  }

  /** Sets the value at a fraction of the motion. The end is reached exactly. */
  apply(fraction: number): void {
    if (this.node.destroyed) return;
    const { starts, ends } = this;
    const value = this.node[this.member];
    next.x = value.x;
    next.y = value.y;
    next.z = value.z;
    for (const axis of this.axes)
      next[axis] = fraction === 1 ? ends[axis] : starts[axis] + (ends[axis] - starts[axis]) * fraction;
    value.copy(next);
  }
}

const next: Point3D = { x: 0, y: 0, z: 0 };
