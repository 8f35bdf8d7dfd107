import type { Canvas } from '../canvas';
import { sound } from '../device/sound';
import { files } from '../files/files';
import { clock, step } from '../frame';
import { stage } from '../screen/stage';
import { fingers } from '../screen/touch/touch';
import { FRAME } from '../time/pace';
import { Node } from '../tree/node';
import { arePicturesLoaded, describe, type Found, type Listed, list, search, shownChildren } from './inspect';
import type { Cost, Meter } from './meter';

/** The interface for tests and bots to a game that was opened with `debug=true`: `window.probe`. */
export class Probe {
  /** The time of the first tap that the page took, in ms since the navigation; 0 before. */
  firstTap = 0;
  /** The time when the first screen was drawn with all its pictures, in ms since the navigation; 0 before. */
  firstScreen = 0;
  /** The number of files that the game is waiting for. */
  loading = 0;
  /** The time that `step` has let pass, in ms. Unlike the clock's, it goes on in a pause. */
  stepped = 0;
  /** Whether each step is followed by a drawing, as on a phone. */
  drawsEachStep = false;
  /** While it is a list, the cost of each stepped and drawn frame is added to it. */
  costs?: Cost[];

  /** The stage, for bots that have to see the world itself, or to move a finger in every frame. */
  readonly stage = stage;
  readonly clock = clock;
  readonly fingers = fingers;
  readonly sound = sound;

  constructor(
    private readonly canvas: Canvas,
    private readonly meter: Meter,
  ) {
    this.watchTaps();
    this.watchFirstScreen();
    this.watchLoads();
  }

  /** The topmost shown node of that name, or null. Of "Victory/btnNext" the second name stands anywhere below the first. */
  find(name: string): Found | null {
    const box = search(stage, name.split('/'));
    return box && describe(box);
  }

  /** All shown 2D nodes. */
  list(): Listed[] {
    return list(stage);
  }

  /** The names of the open screens, the topmost first: what has scripts, on the stage or on a layer of it. */
  screens(): string[] {
    const open = shownChildren(stage).flatMap((child) => (child.scripts.length ? [child] : shownChildren(child)));
    return open.filter(({ name, scripts }) => name && scripts.length).map(({ name }) => name);
  }

  /** The cost of the last drawn frame, and the number of nodes. */
  stats(): Cost & { nodes: number } {
    return { ...this.meter.last, nodes: count(stage) };
  }

  /** Runs steps of the game at once; without drawing, unless `drawsEachStep` is set. */
  step(frames: number): void {
    for (let frame = 0; frame < frames; frame += 1) {
      this.stepped += FRAME;
      if (this.drawsEachStep) this.stepAndDraw();
      else step(FRAME);
    }
  }

  /** Draws the game as it stands; no time passes. */
  draw(): void {
    this.meter.measure(() => this.canvas.draw(stage.view));
  }

  private stepAndDraw(): void {
    const cost = this.meter.measure(() => {
      step(FRAME);
      this.canvas.draw(stage.view);
    });
    this.costs?.push(cost);
  }

  private watchTaps(): void {
    const { emit } = Node.prototype;
    const probe = this;
    Node.prototype.emit = function (type, ...details) {
      const isTap = type === 'click' || (type === 'down' && this.parent); // the stage hears every finger
      if (isTap && !probe.firstTap && this.hasListener(type)) probe.firstTap = performance.now();
      return emit.call(this, type, ...details);
    };
  }

  private watchFirstScreen(): void {
    const draw = this.canvas.draw.bind(this.canvas);
    this.canvas.draw = (view) => {
      draw(view);
      if (!arePicturesLoaded(stage)) return;
      this.firstScreen = performance.now();
      this.canvas.draw = draw;
    };
  }

  private watchLoads(): void {
    const load = files.load.bind(files);
    const end = () => {
      this.loading -= 1;
    };
    files.load = <Kind>(...call: Parameters<typeof load>) => {
      const answer = load<Kind>(...call);
      this.loading += 1;
      answer.then(end, end);
      return answer;
    };
  }
}

function count(node: Node): number {
  return node.children.reduce((sum, child) => sum + count(child), 1);
}
