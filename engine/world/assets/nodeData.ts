import type { State } from '../animation/animator';
import type { HighlightData } from '../nodes/highlight';
import type { ParticleData } from '../nodes/particles';
import type { TrailData } from '../nodes/trail';
import type { ColliderShape } from '../physics/body';
import type { Ambient, Fog, SkyColors } from '../scene3d';
import type { Color, MaterialData } from './material';

/** A node in a prefab file. Paths are relative to the file, or to the game's folder when they begin with "/". */
export interface NodeData {
  name?: string;
  active?: boolean;
  position?: Triple;
  /** Euler angles in degrees. */
  angles?: Triple;
  scale?: Triple | number;
  /** The node is a copy of this model or prefab; a path without an extension is a model. */
  prefab?: string;
  /** The material for the models of the node and its descendants: a ".material" file, or its content. */
  material?: string | MaterialData;
  /** Whether its models cast a shadow; true by default. */
  shadow?: boolean;
  /** The distance from the camera beyond which the model and those below it aren't drawn. */
  drawDistance?: number;
  /** Whether the model is drawn; true by default. Its collider and its children stay in any case. */
  visible?: boolean;
  collider?: ColliderShape | ColliderShape[];
  /** An outline and a rim light for the models below the node. */
  highlight?: HighlightData;
  animator?: AnimatorData;
  /** Registered script names, alone or with the values of their fields. */
  script?: ScriptData | ScriptData[];
  camera?: { fov?: number; near?: number; far?: number; shift?: number };
  sun?: { color?: Color; intensity?: number; shadows?: number };
  particles?: ParticleData;
  trail?: TrailData;
  /** A round shadow for phones that can't have soft ones. */
  blob?: { radius?: number; ground?: number };
  children?: NodeData[];
  /** Changes to the descendants that came with `prefab`, by their names. */
  overrides?: Record<string, NodeData>;

  /** The scene gets this fog, ambient light and sky as soon as the node is in it. */
  fog?: Fog;
  ambient?: Ambient;
  /** The colours of horizon, middle and zenith, or a model that stays around the camera. */
  sky?: string | SkyColors;
}

/** The animator starts with the first state. Clips that aren't named here are states, too. */
export interface AnimatorData {
  /** Files whose clips the model plays besides its own. */
  clips?: string[];
  states?: Record<string, Omit<State, 'clip'> & { clip?: string }>;
}

export type ScriptData = string | { class: string; [field: string]: unknown };
type Triple = [number, number, number];
