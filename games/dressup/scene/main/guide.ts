import { clock, eases, Picture, stage, tweens } from '#engine';
import { ModelData } from '../../core/modelData';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';
import { directionOf, type Gap, isSeen, largestGap } from './bareCloth';

/** A hand that points at what the player misses: the next button, or cloth that is still bare. */
export class Guide {
  private readonly hand = new Picture().set({ name: 'guide', picture: 'main/hand.png', anchor: 0.5, touchable: false });
  private isOnCloth = false;
  private gap: Gap | null = null;
  /** Of the hand's way from the tool to the gap, in ms. */
  private time = 0;
  /** How much was painted when that last grew, and for how many measures it hasn't since. */
  private reached = 0;
  private idle = 0;

  constructor(private readonly main: MainScene) {
    this.hand.addScript(Pulse);
    main.owner.add(this.hand);
    this.hide();
  }

  hide(): void {
    this.leave();
    this.reached = this.idle = 0;
  }

  /** Takes the hand away; what the player has missed so far still counts. */
  leave(): void {
    this.hand.active = this.isOnCloth = false;
    this.gap = null;
  }

  pointToNext(): void {
    const { btn_next } = this.main.owner;
    this.isOnCloth = false;
    if (btn_next.visible) this.pointAt(stage.width / 2 + 70, btn_next.y - 30);
  }

  /** For who paints before the step has begun: the tool and the next button shake. */
  refuse(): void {
    const { owner, room } = this.main;
    this.pointToNext();
    if (!owner.btn_next.visible) return;
    for (const [i, angle] of SHAKE.entries()) {
      const options = { delay: i * SHAKE_TIME };
      tweens.to(owner.btn_next, { rotation: angle / 2 }, SHAKE_TIME, options);
      for (const tool of [room.spray, room.brush]) tweens.to(tool.angles, { z: angle }, SHAKE_TIME, options);
    }
  }

  /** Hears how much of the needed share is painted; the last bare spots are hard to find. */
  follow(part: number): void {
    this.idle += 1;
    if (part >= this.reached + LEAST_GROWTH) {
      this.reached = part;
      this.idle = 0;
    }
    if (this.idle === 0 || part >= 1) this.leave();
    else if (this.idle > PATIENCE && part > HALF) this.isOnCloth = true;
  }

  /** Leads the hand from the tool to a gap, again and again, while that turns with the garment, until it is out of sight. */
  update(): void {
    if (!this.isOnCloth) return;
    const { painting, modelId, room } = this.main;
    const garment = ModelData[modelId - 1];
    const angle = room.hanger.angles.y;
    if (!this.gap || !isSeen(this.gap.around, angle)) this.gap = largestGap(garment, painting.changeObj.marks, angle);
    this.hand.active = Boolean(this.gap);
    if (!this.gap) return;
    const aside = Math.sin((directionOf(this.gap.around, angle) * Math.PI) / 180);
    const height = garment.top - garment.heigth * this.gap.depth;
    const target = room.mCamera.toStage({ x: aside * garment.width * EDGE, y: height, z: 0.1 });
    const start = room.mCamera.toStage(painting.paintPoint);
    this.time += clock.delta;
    const part = eases.quadOut(Math.min(1, (this.time % ROUND) / LEAD));
    this.pointAt(start.x + (target.x - start.x) * part, start.y + (target.y - start.y) * part);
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
/** How far a garment reaches beside its middle, as a part of its width. */
const EDGE = 0.4;
/** In ms: from the tool to the gap, and until it starts anew. */
const LEAD = 600;
const ROUND = 1100;
/** In degrees, and how long each of them takes in ms. */
const SHAKE = [14, -12, 9, -5, 0];
const SHAKE_TIME = 70;
