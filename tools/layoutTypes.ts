/* Makes the TypeScript types of a folder of layouts, so that the type check knows the members of every screen. */
import './nodeGlobals';
import { Ajv2019 } from 'ajv/dist/2019';
import {
  Box,
  Cached,
  type Constructor,
  Digits,
  Input,
  Label,
  type LayoutData,
  List,
  Panel,
  Picture,
  Puppet,
  Shape,
} from '#engine';
import schema from '../engine/screen/layout/layout.schema.json';

/** Path in the game → layout. */
export type Layouts = Map<string, LayoutData>;

const NODE_TYPES = { Box, Cached, Digits, Input, Label, List, Panel, Picture, Puppet, Shape };
type NodeType = keyof typeof NODE_TYPES;

function isNodeType(type = ''): type is NodeType {
  return type in NODE_TYPES;
}

/** Whether the content of a JSON file is a layout, and not a table or something else. */
export function isLayout(json: unknown): json is LayoutData {
  const { children, type, script, layout, timelines } = (json ?? {}) as LayoutData;
  return Boolean(Array.isArray(children) || isNodeType(type) || script || layout || timelines);
}

/** The source of a `layouts.ts`. Layouts may embed each other and the `shared` ones. Throws when one is faulty. */
export function layoutTypes(own: Layouts, shared: Layouts = new Map()): string {
  return new TypeWriter(own, shared).write();
}

const validate = new Ajv2019({ strictTypes: false, strictTuples: false }).compile(schema);

class TypeWriter {
  private readonly imports = new Set(['LayoutPath']);
  private readonly declarations: string[] = [];
  /** The file that is being read, for error messages. */
  private file = '';

  constructor(
    private readonly own: Layouts,
    private readonly shared: Layouts,
  ) {}

  write(): string {
    const paths: string[] = [];
    for (const [path, layout] of this.own) {
      const name = this.nameOf(path);
      this.file = path;
      this.checkSchema(layout);
      this.declare(`${name}Layout`, layout);
      paths.push(`  ${name}: '${path}' as LayoutPath<${name}Layout>,`);
    }
    return [
      '// Written by `npm run layouts` from the layout files. Do not edit.',
      `import type { ${[...this.imports].sort().join(', ')} } from '#engine';\n`,
      `export const layouts = {\n${paths.join('\n')}\n};\n`,
      ...this.declarations,
    ].join('\n');
  }

  /** The name of a layout's type: that of its file, with its folders in front where two files have the same. */
  private nameOf(path: string): string {
    const baseName = (file: string) => file.slice(file.lastIndexOf('/') + 1);
    const isUnique = [...this.own.keys()].filter((other) => baseName(other) === baseName(path)).length === 1;
    return (isUnique ? baseName(path) : path)
      .replace(/\.json$/, '')
      .replace(/\W/g, '_')
      .replace(/^\d/, '_$&');
  }

  private checkSchema(layout: unknown): void {
    if (validate(layout)) return;
    const { instancePath, message, params } = validate.errors?.[0] ?? {};
    this.fail(`${instancePath} ${message} ${JSON.stringify(params)}`);
  }

  private declare(name: string, root: LayoutData): string {
    const base = this.typeOf(root, name);
    const sample = new (NODE_TYPES[this.nodeTypeOf(root)] as Constructor<Box>)();
    const nodes = this.namedNodes(root);
    const inherited = root.layout ? this.namedNodes(this.embedded(root.layout)) : new Map();
    this.checkReferences(root, (node) => nodes.has(node) || inherited.has(node));
    const members = [...nodes]
      .filter(([member]) => !(member in sample) && !inherited.has(member))
      .map(([member, node]) => [member, this.typeOf(node, `${name}_${member.replace(/\W/g, '_')}`)]);
    for (const timeline of Object.keys(root.timelines ?? {})) {
      if (timeline in sample || nodes.has(timeline)) this.fail(`the name of the timeline "${timeline}" is taken`);
      members.push([timeline, this.imported('Timeline')]);
    }
    const body = members.map(
      ([member, type]) => `  ${/^[a-z_]\w*$/i.test(member) ? member : `'${member}'`}: ${type};\n`,
    );
    this.declarations.push(
      body.length
        ? `export interface ${name} extends ${base} {\n${body.join('')}}\n`
        : `export type ${name} = ${base};\n`,
    );
    return name;
  }

  /** The type of a node. `name` is the start of the name for the type of a list's cell, if that needs one. */
  private typeOf(node: LayoutData, name: string): string {
    if (node.layout && this.own.has(node.layout)) return `${this.nameOf(node.layout)}Layout`;
    const type = this.imported(this.nodeTypeOf(node));
    const cell = node.cell as LayoutData | string | undefined;
    if (type !== 'List' || !cell) return type;
    return `List<${typeof cell === 'string' ? this.typeOf({ layout: cell }, name) : this.declare(`${name}Cell`, cell)}>`;
  }

  private nodeTypeOf({ layout, type }: LayoutData): NodeType {
    if (layout) return this.nodeTypeOf(this.embedded(layout));
    return isNodeType(type) ? type : 'Box';
  }

  private embedded(path: string): LayoutData {
    return this.own.get(path) ?? this.shared.get(path) ?? this.fail(`there is no layout ${path}`);
  }

  /** The nodes that become members, in the builder's order: of equal names, the one that is finished first. */
  private namedNodes(parent: LayoutData, found = new Map<string, LayoutData>()): Map<string, LayoutData> {
    for (const node of nodesIn(parent)) {
      if (node.layout) this.embedded(node.layout);
      this.namedNodes(node, found);
      if (node.name && !found.has(node.name)) found.set(node.name, node);
    }
    return found;
  }

  /** Checks that timelines and the fields of scripts only name nodes that exist. */
  private checkReferences(root: LayoutData, exists: (name: string) => boolean): void {
    const tracks = Object.values(root.timelines ?? {}).flatMap((timeline) =>
      Object.keys(Reflect.get(timeline, 'tracks')),
    );
    for (const path of [...tracks.filter((track) => track.includes('/')), ...referencesOf(root)]) {
      const [name] = path.split('/');
      if (!exists(name)) this.fail(`there is no node "${name}"`);
    }
  }

  private imported(type: string): string {
    this.imports.add(type);
    return type;
  }

  private fail(reason: string): never {
    throw new Error(`${this.file}: ${reason.trim()}`);
  }
}

function nodesIn({ children = [], mask, hole }: LayoutData): LayoutData[] {
  return [...children, mask ?? [], hole ?? []].flat();
}

/** The paths in all `{ "node": … }` of a node, its scripts and the nodes below it. */
function referencesOf(node: LayoutData): string[] {
  const values = [node, node.script ?? []].flat().flatMap((fields) => Object.values(fields));
  const paths = values.map((value) => (value as { node?: unknown } | null)?.node);
  return [...paths.filter((path) => typeof path === 'string'), ...nodesIn(node).flatMap(referencesOf)];
}
