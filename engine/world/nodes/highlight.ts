import { Color as ThreeColor } from 'three';
import { clock } from '../../frame';
import { Script } from '../../tree/script';
import type { Color } from '../assets/material';
import type { Node3D } from '../node3d';

/** A prefab's `highlight`. */
export type HighlightData = Partial<{ outline: number; outlineColor: Color; rim: number; rimColor: Color }>;

/**
 * Makes a node stand out: an outline, a rim light, a flash when it is hit. It affects all opaque models below its node,
 * also those added later, and leaves their materials alone. `outline` and `rim` can be tweened.
 *
 *     const highlight = zombie.addScript(Highlight, { outline: 2, outlineColor: '#ffffff', rim: 0.5 });
 *     highlight.flash('#ff5040', 150);
 *
 * Rim and flash cost nothing. An outline draws its models twice: one more draw call for each different mesh.
 */
export class Highlight extends Script<Node3D> {
  /** The width of the outline in CSS pixels, at any distance; 0 for none. */
  outline = 0;
  /** The strength of the rim light, 0 to about 1. */
  rim = 0;

  readonly linearOutlineColor = new ThreeColor(0x3a2f5b);
  readonly linearRimColor = new ThreeColor(0xffffff);
  readonly linearFlashColor = new ThreeColor();

  private flashEnd = 0;
  private flashDuration = 1;

  set outlineColor(color: Color) {
    this.linearOutlineColor.set(color);
  }

  set rimColor(color: Color) {
    this.linearRimColor.set(color);
  }

  /** Turns the models to a colour, which fades out over `duration` ms. */
  flash(color: Color = 0xffffff, duration = 150): void {
    this.linearFlashColor.set(color);
    this.flashDuration = Math.max(duration, 1);
    this.flashEnd = clock.now + duration;
  }

  /** The rest of the flash, from 1 to 0. */
  get flashAmount(): number {
    return Math.max(0, (this.flashEnd - clock.now) / this.flashDuration);
  }

  onEnable(): void {
    if (this.owner) assignHighlights(this.owner);
  }

  onDisable(): void {
    if (this.owner?.live) assignHighlights(this.owner);
  }
}

/** The live highlight of a node or of its nearest ancestor that has one. */
export function findHighlight(node: Node3D | null): Highlight | undefined {
  for (; node; node = node.parent3D) {
    for (const script of node.scripts) if (script instanceof Highlight && script.live) return script;
  }
  return undefined;
}

function assignHighlights(node: Node3D): void {
  if (!node.live) return; // a model looks for its highlight when it wakes
  if ('highlight' in node) node.highlight = findHighlight(node);
  for (const child of node.children as Node3D[]) assignHighlights(child);
}
