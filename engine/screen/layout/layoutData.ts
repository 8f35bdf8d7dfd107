import type { Box } from '../box';

/**
 * A layout: a tree of nodes as a JSON file, which `layout.schema.json` describes. Every key that isn't named here is a
 * field of the node, such as `x`, `picture` or `text`; colours are written as "#ff9d2e".
 */
export interface LayoutData<Root extends Box = Box> extends Builds<Root> {
  /** The type of the node: "Box", "Picture", "Label" or whatever is registered in `classes`. */
  type?: string;
  /** A subclass of that type, as the game has registered it in `classes`. */
  class?: string;
  /** Makes the node a member of the layout's root: `root.btnStart`. */
  name?: string;
  /** The path of another layout that is built here; the keys beside it override those of its root. */
  layout?: string;
  script?: ScriptData | ScriptData[];
  /** The part that is left of the node, or cut out of it. */
  mask?: LayoutData;
  hole?: LayoutData;
  children?: LayoutData[];
  /** Named animations, `TimelineData` each, members of the root like the nodes. Only a root has them. */
  timelines?: Record<string, object>;
  /** Files that are loaded with the layout although no field names them. */
  files?: string[];
  [field: string]: unknown;
}

/** The name under which a script is registered, or that name with what its fields are set to. */
export type ScriptData = string | { class: string; [field: string]: unknown };

/** The path of a layout, with the type of its root. `npm run layouts` writes these into a game's `layouts.ts`. */
export type LayoutPath<Root extends Box = Box> = string & Builds<Root>;

/** Carries the type of a layout's root; it exists only for the type check. */
interface Builds<Root> {
  readonly [ROOT]?: Root;
}

declare const ROOT: unique symbol;

/** The texts in a layout that look like the path of a file. */
export function filesOf(data: unknown, key = ''): string[] {
  if (typeof data === 'string') return key !== '$schema' && key !== 'text' && FILE.test(data) ? [data] : [];
  if (typeof data !== 'object' || data === null) return [];
  return Object.entries(data).flatMap(([name, value]) => filesOf(value, name));
}

const FILE = /\.(json|sk|png|jpg|webp|atlas|glb|prefab)$/;
