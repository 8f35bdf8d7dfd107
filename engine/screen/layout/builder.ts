import { files } from '../../files/files';
import { type Class, type Constructor, classes } from '../../tree/classes';
import type { Script } from '../../tree/script';
import { Box } from '../box';
import { Digits } from '../nodes/digits';
import { Label } from '../nodes/label';
import { Picture } from '../nodes/picture';
import { Shape } from '../nodes/shape';
import type { LayoutData, LayoutPath, ScriptData } from './layoutData';
import { AutoPlay, createTracks, Timeline, type TimelineData } from './timeline';

/**
 * Builds the nodes of a layout, given its data or the path from which it has been loaded. Named nodes and timelines become
 * members of the root.
 *
 *     await needed(() => loadLayout(layouts.Shop));
 *     const shop = stage.add(createLayout(layouts.Shop));
 *     shop.lbPrice.text = 300;
 *
 * No hook runs before the root is added to the stage, so fields of scripts can still be set. A class that builds itself
 * from a layout passes itself as `root`.
 */
export function createLayout<Root extends Box = Box>(layout: LayoutData<Root> | LayoutPath<Root>, root?: Box): Root {
  const data = typeof layout === 'string' ? files.get<LayoutData>(layout) : layout;
  if (!data) throw new Error(`The layout ${layout} has not been loaded.`);
  return new Builder(root ?? createNode(data)).build(data) as Root;
}

/** A member of a layout's root by a name that is only known at run time; null when there is none of that class. */
export function memberOf<Kind>(root: Box, name: string, kind: Class<Kind>): Kind | null {
  const member: unknown = Reflect.get(root, name);
  return member instanceof kind ? member : null;
}

class Builder {
  /** Sets the fields that refer to nodes, once all nodes exist. */
  private readonly links: (() => void)[] = [];
  /** The first node of each name. */
  private readonly named = new Map<string, Box>();

  constructor(private readonly root: Box) {}

  build(data: LayoutData): Box {
    this.fill(this.root, data);
    for (const link of this.links) link();
    const autoPlayed: AutoPlay['timelines'] = [];
    for (const [name, timelineData] of Object.entries((data.timelines ?? {}) as Record<string, TimelineData>)) {
      const timeline = this.createTimeline(name, timelineData);
      if (timelineData.play) autoPlayed.push([timeline, timelineData.play === 'loop']);
    }
    if (autoPlayed.length) this.root.addScript(AutoPlay, { timelines: autoPlayed });
    return this.root;
  }

  private fill(node: Box, data: LayoutData): void {
    for (const field in data) if (!STRUCTURE_KEYS.has(field)) this.setField(node, field, data[field]);
    if (typeof data.scale === 'number') node.scale(data.scale);
    for (const child of data.children ?? []) node.add(this.create(child));
    if (data.mask) node.mask = this.create(data.mask);
    if (data.hole) node.hole = this.create(data.hole);
    for (const script of [data.script ?? []].flat()) this.attachScript(node, script);
  }

  private createTimeline(name: string, data: TimelineData): Timeline {
    const tracks = Object.entries(data.tracks).flatMap(([path, keys]) => {
      const at = path.lastIndexOf('/');
      const node = at < 0 ? this.root : this.find(path.slice(0, at));
      if (!node) console.warn(`The timeline ${name} moves ${path}, which isn't there.`);
      return node ? createTracks(node, path.slice(at + 1), keys) : [];
    });
    const timeline = new Timeline(this.root, tracks, data);
    this.addMember(name, timeline);
    return timeline;
  }

  private create(data: LayoutData): Box {
    const node = createNode(data);
    this.fill(node, data);
    if (data.name && !this.named.has(data.name)) {
      this.named.set(data.name, node);
      this.addMember(data.name, node);
    }
    return node;
  }

  /**
   * Makes a node a member of the root, unless the root has that name already, as with "add" or "mask"; `find` still reaches
   * it.
   */
  private addMember(name: string, member: Box | Timeline): void {
    if (!(name in this.root)) Reflect.set(this.root, name, member);
  }

  private attachScript(node: Box, data: ScriptData): void {
    const { class: name, ...fields } = typeof data === 'string' ? { class: data } : data;
    const script = node.addScriptNamed(name);
    if (script) for (const [field, value] of Object.entries(fields)) this.setField(script, field, value);
  }

  private setField(target: Box | Script, field: string, value: unknown): void {
    const fields = target as unknown as Record<string, unknown>;
    if (isReference(value)) this.links.push(() => (fields[field] = this.find(value.node)));
    else fields[field] = isColor(field, value) ? Number.parseInt(value.slice(1), 16) : value;
  }

  /** A named node, or with "/" a child of it. The members of a layout that the root is based on count too. */
  private find(path: string): Box | null {
    const [name, ...rest] = path.split('/');
    const node = memberOf(this.root, name, Box) ?? this.named.get(name);
    return (rest.length ? node?.find(rest.join('/'), Box) : node) ?? null;
  }
}

/** The keys of a layout that aren't copied to a field of the node. */
const STRUCTURE_KEYS = new Set([
  '$schema',
  'type',
  'class',
  'layout',
  'script',
  'scale',
  'mask',
  'hole',
  'children',
  'timelines',
  'files',
]);

function createNode({ type = 'Box', class: own, layout }: LayoutData): Box {
  if (layout) return createLayout(layout);
  const Kind: Constructor<Box> = (own && classes.find(own)) || classes.find(type) || Box;
  return new Kind();
}

function isReference(value: unknown): value is { node: string } {
  return typeof value === 'object' && value !== null && 'node' in value && Object.keys(value).length === 1;
}

function isColor(field: string, value: unknown): value is string {
  return typeof value === 'string' && /color$/i.test(field) && /^#[0-9a-f]{6}$/i.test(value);
}

/** The node types that every layout can name; `layout.ts` adds those that are built from layouts themselves. */
for (const [name, kind] of Object.entries({ Box, Digits, Label, Picture, Shape })) classes.register(name, kind);
