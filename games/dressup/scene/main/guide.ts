import { Picture, stage } from '#engine';
import { ModelData, type ModelInfo, textureW } from '../../data/modelData';
import { Pulse } from '../../scripts/Pulse';
import type { MainScene } from '../MainScene';

/** A hand that points at what the player misses: the next button, or cloth that is still bare. */
export class Guide {
  private readonly hand = new Picture().set({ name: 'guide', picture: 'main/hand.png', anchor: 0.5, touchable: false });
  /** How much was painted when that last grew, and for how many measures it hasn't since. */
  private reached = 0;
  private idle = 0;

  constructor(private readonly main: MainScene) {
    this.hand.addScript(Pulse);
    main.owner.add(this.hand);
    this.hide();
  }

  hide(): void {
    this.hand.active = false;
    this.reached = this.idle = 0;
  }

  /** For who paints before the step has begun. */
  pointToNext(): void {
    const { btn_next } = this.main.owner;
    if (btn_next.visible) this.pointAt(stage.width / 2 + 70, btn_next.y - 30);
  }

  /** Hears how much of the needed share is painted; the last bare spots are hard to find. */
  follow(part: number): void {
    this.idle += 1;
    if (part >= this.reached + LEAST_GROWTH) {
      this.reached = part;
      this.idle = 0;
    }
    if (this.idle === 0 || part >= 1) this.hand.active = false;
    else if (this.idle > PATIENCE && part > HALF && !this.hand.active) this.pointToBareCloth();
  }

  /** The hanger turns by itself, so the height is all that a player needs to know. */
  private pointToBareCloth(): void {
    const { main } = this;
    const garment = ModelData[main.modelId - 1];
    const height = garment.top - garment.heigth * barestPart(garment, main.painting.changeObj.marks);
    const { x, y } = main.room.mCamera.toStage({ x: 0, y: height, z: 0.1 });
    this.pointAt(x, y);
  }

  private pointAt(x: number, y: number): void {
    this.hand.set({ x: x + FINGERTIP.x, y: y + FINGERTIP.y, active: true });
  }
}

/** Where the middle of the hand lies, seen from its fingertip. */
const FINGERTIP = { x: 10, y: 40 };
const LEAST_GROWTH = 0.01;
/** Measures, of which there are about twelve a second while the finger moves. */
const PATIENCE = 9;
const HALF = 0.5;
const BANDS = 8;

/** How far down a garment the most unmarked texels lie, from 0 to 1. */
function barestPart({ uvTop, uvHeigth, type }: ModelInfo, marks: Uint8Array): number {
  const bare = new Array<number>(BANDS).fill(0);
  for (let row = 0; row < uvHeigth; row += 1) {
    const halves = type ? [row + uvTop, row + 2 * uvTop + uvHeigth] : [row + uvTop];
    for (const line of halves) {
      for (let texel = line * textureW; texel < (line + 1) * textureW; texel += 4)
        if (!marks[texel]) bare[Math.floor((row / uvHeigth) * BANDS)] += 1;
    }
  }
  return (bare.indexOf(Math.max(...bare)) + 0.5) / BANDS;
}
