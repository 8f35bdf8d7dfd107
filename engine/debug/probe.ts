import { step } from '../frame';
import { Box } from '../screen/box';
import { Label } from '../screen/nodes/label';
import { stage } from '../screen/stage';
import { boxAt } from '../screen/touch/hitTest';
import { FRAME } from '../time/pace';
import { Node } from '../tree/node';
import type { Cost, Meter } from './meter';

/** What tests and bots see of a game that was opened with `debug=true`: `window.probe`. */
export class Probe {
  /** When the page first took a tap, in ms since the navigation; 0 before. */
  firstTap = 0;
  /** For bots that have to see the world itself. */
  readonly stage = stage;

  constructor(private readonly meter: Meter) {
    const { emit } = Node.prototype;
    const probe = this;
    Node.prototype.emit = function (type, ...details) {
      const isTap = type === 'click' || (type === 'down' && this.parent); // the stage hears every finger
      if (isTap && !probe.firstTap && this.hasListener(type)) probe.firstTap = performance.now();
      return emit.call(this, type, ...details);
    };
  }

  /**
   * The topmost shown node of that name, its middle in CSS pixels, or null. Of "Victory/btnNext" the second name stands
   * anywhere below the first. `visible` tells whether a finger on its middle would reach it.
   */
  find(name: string): Found | null {
    const box = search(stage, name.split('/'));
    if (!box) return null;
    const corners = [
      box.toStage(),
      box.toStage({ x: box.width, y: 0 }),
      box.toStage({ x: 0, y: box.height }),
      box.toStage({ x: box.width, y: box.height }),
    ];
    const [left, right] = spread(corners.map(({ x }) => x));
    const [top, bottom] = spread(corners.map(({ y }) => y));
    const pixels = innerWidth / stage.width;
    return {
      x: ((left + right) / 2) * pixels,
      y: ((top + bottom) / 2) * pixels,
      width: (right - left) * pixels,
      height: (bottom - top) * pixels,
      visible: isIn(boxAt((left + right) / 2, (top + bottom) / 2), box),
      text: textIn(box),
    };
  }

  /** The names of the open screens, the topmost first: what has scripts, on the stage or on a layer of it. */
  screens(): string[] {
    const open = shown(stage).flatMap((child) => (child.scripts.length ? [child] : shown(child)));
    return open.filter(({ name, scripts }) => name && scripts.length).map(({ name }) => name);
  }

  stats(): { drawCalls: number; triangles: number; nodes: number; script: number } {
    const { drawCalls, triangles, script } = this.meter;
    return { drawCalls, triangles, nodes: count(stage), script };
  }

  /** Begins a measurement that `recorded` ends. */
  record(): void {
    this.meter.frames = [];
  }

  /**
   * What the frames since `record` cost. `floor` compares them with the time inside the renderers alone; draw calls and
   * triangles are those of the fullest frame.
   */
  recorded(): { frameMs: number; worstMs: number; floor: number; drawCalls: number; triangles: number } {
    const all = (figure: keyof Cost) => (this.meter.frames ?? []).map((frame) => frame[figure]);
    const frameMs = median(all('script'));
    return {
      frameMs: round(frameMs),
      worstMs: round(Math.max(...all('script'))),
      floor: round(frameMs / median(all('drawing'))),
      drawCalls: Math.max(...all('drawCalls')),
      triangles: Math.max(...all('triangles')),
    };
  }

  /** Runs steps of the game at once, without drawing. */
  step(frames: number): void {
    for (let frame = 0; frame < frames; frame += 1) step(FRAME);
  }
}

export interface Found {
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
  text: string;
}

/** The children that are seen, the topmost first. */
function shown(box: Node): Box[] {
  const seen = box.children.filter((child): child is Box => child instanceof Box && child.active && child.visible);
  return seen.reverse().sort((one, other) => other.zOrder - one.zOrder);
}

function search(box: Box, [name, ...rest]: string[]): Box | null {
  for (const child of shown(box)) {
    const found =
      child.name === name && !rest.length ? child : search(child, child.name === name ? rest : [name, ...rest]);
    if (found) return found;
  }
  return null;
}

function isIn(box: Node | null, around: Box): boolean {
  return box === around || (box !== null && isIn(box.parent, around));
}

function textIn(box: Box): string {
  return box instanceof Label ? box.text : shown(box).reverse().map(textIn).filter(Boolean).join(' ');
}

function count(node: Node): number {
  return node.children.reduce((sum, child) => sum + count(child), 1);
}

function spread(numbers: number[]): [number, number] {
  return [Math.min(...numbers), Math.max(...numbers)];
}

function median(numbers: number[]): number {
  return [...numbers].sort((one, other) => one - other)[Math.floor(numbers.length / 2)];
}

function round(number: number): number {
  return Math.round(number * 100) / 100;
}
