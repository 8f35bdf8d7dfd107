import { type Camera, Model, type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';

/** Fades opponents, blocks and signs that come so near to the camera that they would hide the player and his way. */
export class NearFade {
  /** How much of each one is left, 0 to 1. */
  private readonly shown = new WeakMap<Node3D, number>();

  update(camera: Camera): void {
    eye.copy(camera.worldPosition);
    for (const { owner } of GlobalUnit.gameManager.aiPlayers) this.fade(owner, RACER);
    for (const { owner } of GlobalUnit.itemManager._blockItems) this.fade(owner, BLOCK);
    for (const sign of GlobalUnit.roadManager.leapSigns) this.fade(sign, SIGN);
  }

  private fade(node: Node3D, [gone, whole]: Range): void {
    const distance = eye.distanceTo(point.copy(node.worldPosition));
    const part = Math.min(1, Math.max(0, (distance - gone) / (whole - gone)));
    if (part === (this.shown.get(node) ?? 1)) return;
    this.shown.set(node, part);
    setOpacity(node, part);
  }
}

function setOpacity(node: Node3D, opacity: number): void {
  if (node instanceof Model) {
    node.visible = opacity > 0;
    node.ownMaterial.opacity = opacity;
  }
  for (const child of node.children) setOpacity(child as Node3D, opacity);
}

/** At the first distance nothing is left, from the second one on all is shown. */
type Range = [gone: number, whole: number];
const RACER: Range = [2, 3.4];
const BLOCK: Range = [2.5, 4.5];
/** A sign is larger, and stands as high as the camera. */
const SIGN: Range = [5, 9];

const eye = new Vector3();
const point = new Vector3();
