import { classes, type Node3D, Script } from '#engine';

/** A colour as linear red, green and blue. */
export type Paint = [number, number, number];

/** A lamp whose light is baked into scenery. */
export interface LampLight {
  at: [number, number, number];
  /** The range of the light, in metres. */
  reach: number;
  paint: Paint;
}

/** The light that is baked into scenery: its tone, and lamps. */
export interface BakedLight {
  tone: Paint;
  lamps: LampLight[];
}

/** Another colour for all paint between two hues, which keeps its light and shade. */
export interface Dye {
  /** The range of hues that change, in degrees. It may lead past 360, as from 350 to 20. */
  hues: [number, number];
  /** The range of saturations that change, 0 to 1. */
  saturation: [number, number];
  paint: Paint;
}

/** A look in which a level comes back: a script at the root of the model that holds its light and props. */
export class SceneLook extends Script<Node3D> {
  /** The angle by which the player's position is turned to the right around the middle of the scene, in degrees. */
  post = 0;
  /** The light of the original look. */
  before: BakedLight = { tone: [1, 1, 1], lamps: [] };
  /** The light of this look. */
  after: BakedLight = { tone: [1, 1, 1], lamps: [] };
  dyes: Dye[] = [];
  /** The amount of snow on everything, 0 to 1. */
  snow = 0;
  /** Whether there is light behind the windows. */
  areWindowsLit = false;
  /** Whether the scene's own lamps shine; by day they don't. */
  hasHalos = true;
  /** The names of the level's nodes that this look leaves out. */
  without: string[] = [];
  /** The angle by which the hue of each person's clothes is turned, in degrees, by his id. */
  clothes: Record<string, number> = {};
}

classes.register('SceneLook', SceneLook);
