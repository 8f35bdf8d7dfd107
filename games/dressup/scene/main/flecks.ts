import { clock, eases, Shape, tweens } from '#engine';
import { GameManager } from '../../core/gameManager';
import { occasionOf } from '../../core/occasions';
import type { MainScene } from '../MainScene';

/** What flies off the tool while it paints. */
interface Fleck {
  colors: readonly number[];
  /** Rises or falls so far, in stage units. */
  rise: number;
  alpha: number;
  draw(shape: Shape, color: number): void;
}

/** Little things that suit the occasion fly off the tool: bubbles under water, petals below the blossoms, glitter on a stage. */
export class Flecks {
  private time = 0;

  constructor(private readonly main: MainScene) {}

  /** In each frame in which the tool paints. */
  update(): void {
    this.time += clock.delta;
    if (this.time < INTERVAL) return;
    this.time = 0;
    const { room, painting, owner } = this.main;
    const { x, y } = room.mCamera.toStage(painting.paintPoint);
    const { colors, rise, alpha, draw } = FLECKS[occasionOf(GameManager.getIns().realLevel).pose] ?? GLITTER;
    const fleck = new Shape().set({ x, y, alpha, touchable: false, rotation: Math.random() * 360 });
    fleck.scale(0.7 + Math.random() * 0.8);
    draw(fleck, colors[Math.floor(Math.random() * colors.length)]);
    owner.add(fleck);
    const [aside, turn] = [(Math.random() - 0.5) * SPREAD, (Math.random() - 0.5) * 300];
    const done = () => fleck.destroy();
    tweens.to(fleck, { x: x + aside, rotation: fleck.rotation + turn }, DURATION, { ease: eases.quadOut });
    tweens.to(fleck, { y: y - rise * (0.6 + Math.random() * 0.6) }, DURATION, { ease: eases.sineOut });
    tweens.to(fleck, { alpha: 0 }, DURATION / 2, { delay: DURATION / 2, done });
  }
}

/** In ms. */
const INTERVAL = 70;
const DURATION = 900;
/** In stage units. */
const SPREAD = 260;

const STAR = [0, -13, 3, -4, 13, 0, 3, 4, 0, 13, -3, 4, -13, 0, -3, -4];
const LEAF = [0, -13, 6, -5, 6, 4, 0, 13, -6, 4, -6, -5];

const GLITTER: Fleck = {
  colors: [0xffe36b, 0xffffff, 0xffa6dc],
  rise: 130,
  alpha: 1,
  draw: (shape, color) => shape.path(STAR, color),
};
const BUBBLES: Fleck = {
  colors: [0xbdf0ff, 0xdff8ff],
  rise: 230,
  alpha: 0.75,
  draw: (shape, color) => shape.circle(0, 0, 11, color).circle(-4, -4, 3, 0xffffff),
};
const PETALS: Fleck = {
  colors: [0xffb5d0, 0xffd9e6, 0xff8fb8],
  rise: -170,
  alpha: 0.95,
  draw: (shape, color) => shape.path(LEAF, color),
};
const LEAVES: Fleck = { ...PETALS, colors: [0x7ccf5a, 0xffb347, 0x4fae62] };
const SNOW: Fleck = { ...PETALS, colors: [0xffffff, 0xe3f4ff], draw: (shape, color) => shape.circle(0, 0, 7, color) };
const PAPER: Fleck = {
  colors: [0xff6f91, 0xffd54f, 0x5ed3f3, 0x9b7bff],
  rise: 110,
  alpha: 1,
  draw: (shape, color) => shape.rect(-8, -5, 16, 10, color, 3),
};

/** By her pose for the photo, which occasions of one kind share. Those that are missing glitter. */
const FLECKS: Record<string, Fleck> = {
  birthday: PAPER,
  fair: PAPER,
  blossoms: PETALS,
  tea: PETALS,
  undersea: BUBBLES,
  beach: BUBBLES,
  harbour: BUBBLES,
  jungle: LEAVES,
  picnic: LEAVES,
  camp: LEAVES,
  snow: SNOW,
};
