import { BoxGeometry, clock, Material, Mesh3D, Model, Node3D, type Point3D, type Texture3D } from '#engine';
import * as VynTimer from '../timer';
import { randomGetOne } from '../tools/arr';
import { randomScopeByPosition, type Triple } from '../tools/d3';
import { randomOneBySection } from '../tools/num';
import { getRoundPointOld } from '../tools/point';
import { tex2D } from './tex2D';

export type RGBA = [red: number, green: number, blue: number, alpha: number];
/** The least and the greatest value of each number. */
export type Between<Numbers> = [Numbers, Numbers];

type Step = (() => void) | null;

/**
 * A particle: a small box with a material of its own. In every frame, the functions of its phase move it; its phases are
 * appear, move, vinish and end. It removes itself at the end.
 */
export class Caller {
  appear: boolean;
  move: boolean;
  vinish: boolean;
  end = false;
  readonly frame: { interval: number; func?: Step };

  appearFunc?: Step;
  moveFunc?: Step;
  vinishFunc?: Step;
  everyFrameFunc?: Step;

  /** The position that the box had at first. */
  fPosition: Point3D = { x: 0, y: 0, z: 0 };
  /** The rotation that the box had at first. */
  fEuler: Point3D = { x: 0, y: 0, z: 0 };

  private holder?: Node3D;
  private model?: Model;
  private angle = 0;
  private radius = 0;
  private passed = 0;

  constructor(
    public time = 0,
    appear = true,
    move = false,
    vinish = false,
    interval = 1,
    func?: Step,
    public endFunc?: Step,
  ) {
    this.appear = appear;
    this.move = move;
    this.vinish = vinish;
    this.frame = { interval, func };
    VynTimer.frameLoop(1, this, () => this.tick());
  }

  get box(): Node3D | undefined {
    if (!this.holder) console.log('粒子没有初始化！');
    return this.holder;
  }

  get mat(): Material {
    return (this.model as Model).material;
  }
  set mat(material: Material) {
    (this.model as Model).material = material;
  }

  stateSwitch(name: string): void {
    const at = ['appear', 'move', 'vinish', 'end'].find((phase) => phase === name || phase[0] === name);
    if (at === 'appear') this.move = this.vinish = this.end = false;
    if (at === 'move') this.appear = false;
    if (at === 'vinish') this.move = false;
    if (at === 'end') this.vinish = false;
    if (at) this[at as 'appear'] = true;
  }

  boxInit(
    parent: Node3D,
    position?: Triple | null,
    size?: Between<Triple> | null,
    rotation?: Between<Triple> | null,
    textures?: (Texture3D | null)[] | null,
    color?: Between<RGBA> | null,
  ): void {
    const texture = textures ? randomGetOne(textures) : tex2D.圆形发光.texture2D;
    const material = new Material({ unlit: true, transparent: true }, texture); // sparks glow, with or without a sun
    const [red, green, blue, alpha] = draw(color ?? ANY_COLOR);
    material.setRGB(red, green, blue);
    material.opacity = alpha;
    const box = new Node3D();
    const model = box.add(new Model().set({ mesh: cube(), material, castsShadow: false }));
    model.scale.set(...draw(size ?? SMALL));
    box.angles.set(...draw(rotation ?? ANY_TURN));
    const [x, y, z] = position ?? [0, 0, 0];
    parent.add(box).worldPosition.set(x, y, z);
    this.holder = box;
    this.model = model;
    this.fPosition = { x, y, z };
    this.fEuler = { x: box.angles.x, y: box.angles.y, z: box.angles.z };
  }

  /**
   * Moves the box in circles round its first position while it rises. Calls `func` when it is higher than `distance`.
   */
  positionByARY(angleSpeed: number, radius: number, speedY: number, distance: number, func?: Step): void {
    const { x, y, z } = this.fPosition;
    const { worldPosition } = this.card;
    this.angle += angleSpeed;
    const at = getRoundPointOld(this.angle, radius, { x, y: z });
    const height = worldPosition.y + speedY;
    worldPosition.set(at.x, height, at.y);
    if (height - y > distance) func?.();
  }

  /** Moves the box straight out, upright as a picture on a wall. */
  positionARXY_R(angle: number, speedR: number, distance: number, func?: Step): void {
    this.radius += speedR;
    const { x, y } = getRoundPointOld(angle, this.radius, { x: 0, y: 0 });
    this.card.worldPosition.set(this.fPosition.x + x, this.fPosition.y + y, this.fPosition.z);
    if (this.radius >= distance) func?.();
  }

  positionByTime([x, y, z]: Triple, frames?: number, func?: Step): void {
    this.passed += 1;
    this.card.translate(x, y, z);
    if (frames && this.passed > frames) func?.();
  }

  fadeIn(speed: number, end = 1, func?: Step): void {
    this.mat.opacity = Math.min(this.mat.opacity + speed, end);
    if (this.mat.opacity >= end) func?.();
  }

  fadeAway(speed: number, end = 0, func?: Step): void {
    this.mat.opacity = Math.max(this.mat.opacity - speed, end);
    if (this.mat.opacity <= end) func?.();
  }

  scaleX(speed: number, end?: number, func?: Step): void {
    go(this.card.scale, 'x', speed, end, func);
  }
  scaleY(speed: number, end?: number, func?: Step): void {
    go(this.card.scale, 'y', speed, end, func);
  }
  scaleZ(speed: number, end?: number, func?: Step): void {
    go(this.card.scale, 'z', speed, end, func);
  }

  rotateX(speed: number, end?: number, func?: Step): void {
    go(this.card.angles, 'x', speed, end, func);
  }
  rotateY(speed: number, end?: number, func?: Step): void {
    go(this.card.angles, 'y', speed, end, func);
  }
  rotateZ(speed: number, end?: number, func?: Step): void {
    go(this.card.angles, 'z', speed, end, func);
  }

  randomScopeByPosition(scope?: Between<Triple> | null): void {
    randomScopeByPosition(
      this.card,
      scope ?? [
        [0.1, 0.1, 0.1],
        [0.3, 0.3, 0.3],
      ],
    );
  }

  /** Makes a flat card of the box. */
  excludeZ(): void {
    this.card.scale.z = 0;
  }

  rotateTheZero(): void {
    this.card.angles.set(0, 0, 0);
  }

  scaleTheZero(): void {
    this.card.scale.set(0, 0, 0);
  }

  /** Removes the particle if it has come to its end. */
  clear(): void {
    if (!this.end) return;
    this.holder?.destroy();
    clock.stopAll(this);
  }

  private get card(): Node3D {
    return this.holder as Node3D;
  }

  private tick(): void {
    this.time += 1;
    const { box } = this;
    if (box?.destroyed) clock.stopAll(this); // it was destroyed with its parent
    if (box && !box.parent) {
      this.clear();
      return;
    }
    if (this.time % this.frame.interval === 0) this.frame.func?.();
    if (this.appear) this.appearFunc?.();
    if (this.move) this.moveFunc?.();
    if (this.vinish) this.vinishFunc?.();
    if (this.end) this.endFunc?.();
    this.everyFrameFunc?.();
    this.clear();
  }
}

const SMALL: Between<Triple> = [
  [0.06, 0.06, 0.06],
  [0.08, 0.08, 0.08],
];
const ANY_TURN: Between<Triple> = [
  [0, 0, 0],
  [360, 360, 360],
];
const ANY_COLOR: Between<RGBA> = [
  [0, 0, 0, 0],
  [1, 1, 1, 1],
];

/** Changes a number by one step, and calls `func` when it has reached `end`. An `end` of 0 counts as none. */
function go(at: Point3D, axis: keyof Point3D, speed: number, end?: number, func?: Step): void {
  at[axis] += speed;
  if (!end || (speed < 0 ? at[axis] > end : at[axis] < end)) return;
  at[axis] = end;
  func?.();
}

function draw<Numbers extends number[]>([least, most]: Between<Numbers>): Numbers {
  return least.map((number, i) => randomOneBySection(number, most[i])) as Numbers;
}

let unit: Mesh3D | undefined;

/** The mesh of all particles. Since they share it, they are drawn by one call. */
function cube(): Mesh3D {
  if (unit) return unit;
  const geometry = new BoxGeometry();
  const { uv } = geometry.attributes;
  for (let i = 0; i < uv.count; i += 1) uv.setY(i, 1 - uv.getY(i)); // pictures begin at their top
  unit = new Mesh3D(geometry);
  return unit;
}
