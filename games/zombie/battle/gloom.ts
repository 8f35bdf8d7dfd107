import { type Material, Model, type Node3D, tweens } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';

/** A red gloom that falls over the arena in the middle of a battle. Gun and zombies keep their light, and stand out. */
export class Gloom {
  private readonly lights = new Map<Material, { color: number[]; glow: number[] }>();
  private strength = 0;

  fall(): void {
    if (!this.lights.size) this.findLights();
    tweens.to<Gloom>(this, { depth: 1 }, FADE_MS, { replace: true });
  }

  lift(): void {
    tweens.to<Gloom>(this, { depth: 0 }, FADE_MS, { replace: true });
  }

  /** Ends the gloom at once, and forgets the arena. */
  stop(): void {
    tweens.stopAll(this);
    this.depth = 0;
    this.lights.clear();
  }

  /** The depth of the gloom, from 0 to 1. */
  get depth(): number {
    return this.strength;
  }
  set depth(depth: number) {
    this.strength = depth;
    const dim = (value: number, i: number) => value * (1 - depth * (1 - LIGHT_FRACTIONS[i]));
    for (const [{ linearColor, linearEmissive }, { color, glow }] of this.lights) {
      linearColor.fromArray(color.map(dim));
      linearEmissive.fromArray(glow.map(dim));
    }
  }

  private findLights(): void {
    const scenery = (GameData.docker.children as Node3D[]).filter((node) => node !== plugins.game.gunObject);
    for (const { ownMaterial: material } of scenery.flatMap((node) => node.all(Model))) {
      this.lights.set(material, { color: material.linearColor.toArray(), glow: material.linearEmissive.toArray() });
    }
  }
}

/** The fractions of red, green and blue light that the gloom leaves. */
const LIGHT_FRACTIONS = [0.44, 0.2, 0.36];
const FADE_MS = 900;
