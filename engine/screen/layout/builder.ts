import { files } from '../../files/files';
import { type Constructor, classes } from '../../tree/classes';
import type { Script } from '../../tree/script';
import { Box } from '../box';
import { Digits } from '../nodes/digits';
import { Label } from '../nodes/label';
import { Picture } from '../nodes/picture';
import { Shape } from '../nodes/shape';
import { Opening, Timeline, type TimelineData, Track } from './timeline';

/**
 * A layout: a tree of nodes as a JSON file, which `layout.schema.json` describes. Everything that isn't named here is a
 * field of the node, such as `x`, `picture` or `text`; colours are written as "#ff9d2e".
 */
export interface LayoutData {
  /** The kind of the node: "Box", "Picture", "Label" or whatever is registered in `classes`. */
  type?: string;
  /** A class of the game's own that stands in for the kind, as it is registered in `classes`. */
  class?: string;
  /** Makes the node a member of the layout's root: `root.btnStart`. */
  name?: string;
  /** The path of another layout that stands here. */
  layout?: string;
  script?: ScriptData | ScriptData[];
  /** What is left of the node, or cut out of it. */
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

/** The root of a layout with its named nodes as members. */
// biome-ignore lint/suspicious/noExplicitAny: the layout file knows what they are
export type Layout = Box & { [name: string]: any };

/**
 * Builds the nodes of a layout. No hook runs before the root is added to the stage, so fields of scripts can still be
 * set. A class that builds itself from a layout gives itself as `root`.
 */
export function createLayout<Root extends Box = Layout>(data: LayoutData, root = createNode(data)): Root {
  const builder = new Builder(root);
  builder.fill(root, data);
  builder.finish(data);
  return root as Root;
}

/** Loads a layout with all the files that it names; then `createLayout` shows it at once. */
export async function loadLayout(path: string): Promise<LayoutData | null> {
  const data = await files.load<LayoutData>(path);
  if (data)
    await Promise.all(filesOf(data).map((file) => (file.endsWith('.json') ? loadLayout(file) : files.load(file))));
  return data;
}

/** The same without its pictures: they come when it is shown. */
export async function loadBareLayout(path: string): Promise<LayoutData | null> {
  const data = await files.load<LayoutData>(path);
  await Promise.all(filesOf(data).map((file) => file.endsWith('.json') && loadBareLayout(file)));
  return data;
}

class Builder {
  private readonly open: (() => void)[] = [];

  constructor(private readonly root: Layout) {}

  fill(node: Box, data: LayoutData): void {
    for (const field in data) if (!(field in PARTS)) this.set(node, field, data[field]);
    for (const child of data.children ?? []) this.add(node, child);
    if (data.mask) node.mask = this.create(data.mask);
    if (data.hole) node.hole = this.create(data.hole);
    for (const script of [data.script ?? []].flat()) this.attach(node, script);
  }

  /** Does what needs all nodes. */
  finish({ timelines = {} }: LayoutData): void {
    for (const set of this.open) set();
    const opening: Opening['timelines'] = [];
    for (const [name, data] of Object.entries(timelines as Record<string, TimelineData>)) {
      const timeline = this.animate(name, data);
      if (data.play) opening.push([timeline, data.play === 'loop']);
    }
    if (opening.length) this.root.addScript(Opening, { timelines: opening });
  }

  private animate(name: string, data: TimelineData): Timeline {
    const tracks = Object.entries(data.tracks).flatMap(([path, keys]) => {
      const at = path.lastIndexOf('/');
      const node = at < 0 ? this.root : this.find(path.slice(0, at));
      if (!node) console.warn(`The timeline ${name} moves ${path}, which isn't there.`);
      return node ? new Track(node, path.slice(at + 1), keys) : [];
    });
    const timeline = new Timeline(this.root, tracks, data);
    this.introduce(name, timeline);
    return timeline;
  }

  private add(parent: Box, data: LayoutData): void {
    parent.add(this.create(data));
  }

  private create(data: LayoutData): Box {
    const node = createNode(data);
    this.fill(node, data);
    if (data.name) this.introduce(data.name, node);
    return node;
  }

  /** Makes a node or a timeline a member of the root; of several with one name, the first. */
  private introduce(name: string, member: Box | Timeline): void {
    const { root } = this;
    if (root[name] === undefined) root[name] = member;
    else if (!(root[name] instanceof Box)) console.warn(`"${name}" is no member: the root has a field of that name.`);
  }

  private attach(node: Box, data: ScriptData): void {
    const { class: name, ...fields } = typeof data === 'string' ? { class: data } : data;
    const script = node.addScriptNamed(name);
    if (script) for (const field in fields) this.set(script, field, fields[field as never]);
  }

  private set(target: Box | Script, field: string, value: unknown): void {
    const fields = target as unknown as Record<string, unknown>;
    if (isReference(value)) this.open.push(() => (fields[field] = this.find(value.node)));
    else fields[field] = isColor(field, value) ? Number.parseInt(value.slice(1), 16) : value;
  }

  private find(path: string): Box | null {
    const [name, ...rest] = path.split('/');
    const node = (this.root[name] as Box) ?? null;
    return rest.length ? node?.find(rest.join('/')) : node;
  }
}

/** The fields that aren't set on a node. */
const PARTS = {
  $schema: 0,
  type: 0,
  class: 0,
  layout: 0,
  script: 0,
  mask: 0,
  hole: 0,
  children: 0,
  timelines: 0,
  files: 0,
};

function createNode({ type = 'Box', class: own, layout }: LayoutData): Box {
  if (layout) {
    const data = files.get<LayoutData>(layout);
    if (data) return createLayout(data);
    console.warn(`${layout} has not been loaded.`);
  }
  const Kind: Constructor<Box> = (own && classes.find(own)) || classes.find(type) || Box;
  return new Kind();
}

function isReference(value: unknown): value is { node: string } {
  return typeof value === 'object' && value !== null && 'node' in value && Object.keys(value).length === 1;
}

function isColor(field: string, value: unknown): value is string {
  return typeof value === 'string' && /color$/i.test(field) && /^#[0-9a-f]{6}$/i.test(value);
}

/** Everything in a layout that looks like the path of a file. */
function filesOf(data: unknown, field = ''): string[] {
  if (typeof data === 'string') return field !== '$schema' && FILE.test(data) ? [data] : [];
  if (typeof data !== 'object' || data === null) return [];
  return Object.entries(data).flatMap(([name, value]) => filesOf(value, name));
}

const FILE = /\.(json|png|jpg|webp|atlas|glb)$/;

/** The kinds that every layout can name; `layout.ts` adds those that are built from layouts themselves. */
for (const [name, kind] of Object.entries({ Box, Digits, Label, Picture, Shape })) classes.register(name, kind);
