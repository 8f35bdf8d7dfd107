import { clock } from '#engine';
import { ModelData } from '../../core/modelData';
import type { MainScene } from '../MainScene';
import { partOf } from './aim';
import { largestGap } from './bareCloth';
import type { Tool } from './tool';

/**
 * Shows how a tool is used while nobody holds it: a hand drags it over the garment, up and down, and that turns as
 * under the player's finger. When the player lets go, the tool first goes aside, so that the work can be seen, and waits at
 * the height of the largest gap.
 */
export class PaintHint {
  private tool: Tool | null = null;
  /** Since the player let go, in ms. */
  private time = 0;
  private side = 1;
  /** Of the largest gap in the paint, from 0 at the garment's top to 1. */
  private depth = 0.5;

  constructor(private readonly main: MainScene) {}

  /** Begins at once. */
  show(tool: Tool): void {
    this.wait(tool);
    this.time = PATIENCE;
    this.side = 1;
  }

  /** Begins when the player has rested for a while. */
  wait(tool: Tool): void {
    this.tool = tool;
    this.time = 0;
    this.side = Math.sign(tool.position.x) || 1;
    const { modelId, painting, room } = this.main;
    const gap = largestGap(ModelData[modelId - 1], painting.changeObj.marks, room.hanger.angles.y);
    this.depth = gap?.depth ?? this.depth;
  }

  hide(): void {
    this.tool = null;
    this.main.owner.paintHint.visible = false;
  }

  /** Moves the tool, and the hand with it. */
  update(): void {
    const { tool, main } = this;
    if (!tool) return;
    this.time += clock.delta;
    if (this.time < PAUSE) return;
    if (this.time < PATIENCE || main.owner.btn_next.visible) this.goAside(tool);
    else this.demonstrate(tool);
  }

  private goAside(tool: Tool): void {
    const { main } = this;
    const { top, heigth, width } = ModelData[main.modelId - 1];
    const tip = main.painting.paintPoint.worldPosition;
    tool.position.x += (this.side * ASIDE - tool.position.x) * partOf(GLIDE);
    const below = top - heigth - BELOW;
    const height = width > WIDE ? Math.min(below, tip.y) : top - heigth * this.depth;
    tool.position.y += (height - tip.y) * partOf(GLIDE);
    if (this.time >= PATIENCE) main.guide.pointToNext();
  }

  private demonstrate(tool: Tool): void {
    const { main } = this;
    const tip = main.painting.paintPoint.worldPosition;
    const { top, heigth } = ModelData[main.modelId - 1];
    const height = top - heigth * (0.6 - 0.3 * Math.cos(((this.time - PATIENCE) / STROKE) * Math.PI));
    tool.position.x += (this.side * REACH - tip.x) * partOf(GLIDE);
    tool.position.y += (height - tip.y) * partOf(GLIDE);
    main.painting.turnHanger(tip.x);
    const { x, y } = main.room.mCamera.toStage(tool);
    main.owner.paintHint.set({ x: x + FINGERTIP.x, y: y + FINGERTIP.y, visible: true });
  }
}

/** In ms since the player let go: the tool goes aside, and the hand comes. */
const PAUSE = 400;
const PATIENCE = 2500;
/** How far beside the middle the tool waits, and the hand holds its tip. */
const ASIDE = 0.22;
const REACH = 0.1;
/** A garment that is wider has sleeves where the tool would wait: it goes so far below the hem. */
const WIDE = 0.6;
const BELOW = 0.05;
/** In ms: a stroke in one direction, and how long the tool takes to follow. */
const STROKE = 900;
const GLIDE = 160;
/** Where the middle of the hand lies, seen from its fingertip. */
const FINGERTIP = { x: 12, y: 52 };
