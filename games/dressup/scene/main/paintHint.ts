import { clock } from '#engine';
import { ModelData } from '../../data/modelData';
import type { MainScene } from '../MainScene';
import type { Tool } from './tool';

/** Shows how a tool is used, until the player takes it: a hand drags it over the garment, up and down. */
export class PaintHint {
  private tool: Tool | null = null;
  /** Since it began, in ms. */
  private time = 0;

  constructor(private readonly main: MainScene) {}

  show(tool: Tool): void {
    this.tool = tool;
    this.time = 0;
    this.main.owner.paintHint.visible = true;
    this.update();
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
    const { top, heigth } = ModelData[main.modelId - 1];
    const height = top - heigth * (0.6 - 0.3 * Math.cos((this.time / STROKE) * Math.PI));
    const step = 1 - Math.exp(-clock.delta / GLIDE);
    const tip = main.painting.paintPoint.worldPosition;
    tool.position.x += (SIDE - tip.x) * step;
    tool.position.y += (height - tip.y) * step;
    const { x, y } = main.room.mCamera.toStage(tool);
    main.owner.paintHint.set({ x: x + FINGERTIP.x, y: y + FINGERTIP.y });
  }
}

/** How far the tool's tip stays beside the middle. */
const SIDE = 0.05;
/** In ms: a stroke in one direction, and how long the tool takes to follow. */
const STROKE = 900;
const GLIDE = 160;
/** Where the middle of the hand lies, seen from its fingertip. */
const FINGERTIP = { x: 12, y: 52 };
