import {
  files,
  loadBareLayout,
  loadLayout,
  type Mesh3D,
  Model,
  type Node,
  type Prefab,
  Puppet,
  type Scene3D,
  type Texture,
  textureFrom,
} from '#engine';
import { VynPath } from './path';

/** An entry of a catalogue: a file to load, and afterwards the loaded resource. */
export interface Resource {
  /**
   * The path without the folder and the extension of its group. A list, for `Image` and `Prefab3D`, holds whole paths.
   */
  url: string | string[];
  /** The loaded resource: a layout, the rows of a table, a 3D node to clone, a 3D scene, a material, … */
  // biome-ignore lint/suspicious/noExplicitAny: the game knows what it asked for
  instance?: any;
  /** The 3D prefabs of a list of urls, without those that have failed. */
  instanceArr?: Node[];
  /** The rows of a table. */
  // biome-ignore lint/suspicious/noExplicitAny: the game knows what it asked for
  dataArr?: any[];
  /** The member of the table's file that holds the rows, in place of "RECORDS". */
  dataArrName?: string;
  /** The template of a skeletal animation. It is created if the entry has none. */
  templet?: PuppetTemplate;
  /** Whether `destroyUnusedResources` leaves the file alone. */
  lock?: boolean;
  /** A name under which `clearResByGroup` finds a 3D scene. */
  group?: string;
  /** Called with the loaded resource, or with null. */
  callBack?: (loaded: unknown) => void;
  /** Drops the file from the cache, so that the next use loads it again. */
  destoryAndClear?: () => void;
}

/** A skeletal animation's file, from which any number of puppets are made. */
export class PuppetTemplate {
  url = '';

  /** Loads the file with its pictures; null when that fails. */
  async load(url: string): Promise<this | null> {
    this.url = url;
    return (await loadLayout(url)) && this;
  }

  create(): Puppet {
    return new Puppet().set({ puppet: this.url });
  }
}

/** The loader of a catalogue's group. */
export interface Kind {
  /** The name of the kind in the log. */
  name: string;
  /** The path of an entry's file. Without this, the url is the path. */
  path?(url: string): string;
  /** Resolves with the resource, or null. */
  load(path: string, resource: Resource): Promise<unknown>;
  /** Writes the resource into its entry. Without this, it becomes the `instance`. */
  keep?(resource: Resource, loaded: unknown): void;
  /**
   * Whether a failure is skipped, since nodes load such a file again when they show it. All other kinds wait for a
   * retry.
   */
  isOptional?: boolean;
}

/** The groups that a catalogue may have, in loading order. */
export const KINDS = {
  Image: { name: '2D图片', load: loadFile, keep: keepNothing, isOptional: true },
  Texture: { name: '纹理', load: loadFile },
  Prefab2D: { name: '2D预制体', load: loadLayout },
  Views: { name: '2D场景', path: (url) => `${VynPath.Views}${url}.json`, load: loadBareLayout },
  Prefab3D: { name: '3D预制体', path: prefabPath, load: loadPrefab },
  Texture2D: { name: '3D纹理', load: loadTexture3D },
  EffectsTex2D: { name: '3D纹理', load: loadTexture3D },
  Material: { name: '材质', path: (url) => `${url}.material`, load: loadFile },
  Mesh3D: { name: '3D网格', load: loadMesh },
  Scene3D: { name: '3D场景', path: prefabPath, load: loadScene },
  Json: { name: '数据表', path: (url) => `${VynPath.GameData}${url}.json`, load: loadFile, keep: keepRows },
  Skeleton: { name: '骨骼动画', load: loadTemplate, keep: keepNothing, isOptional: true },
  Atlas: { name: '图集', load: loadFile, keep: keepNothing, isOptional: true },
} satisfies Record<string, Kind>;

export type GroupName = keyof typeof KINDS;

function prefabPath(url: string): string {
  return `${url}.prefab`;
}

function loadFile(path: string): Promise<unknown> {
  return files.load(path);
}

async function loadPrefab(path: string): Promise<Node | null> {
  return (await files.load<Prefab>(path))?.create() ?? null;
}

async function loadTexture3D(path: string): Promise<unknown> {
  const picture = await files.load<Texture>(path);
  return picture && textureFrom(picture);
}

/** The mesh of the first model in the file. */
async function loadMesh(path: string): Promise<Mesh3D | null> {
  const meshesOf = (node: Node): Mesh3D[] => (node instanceof Model ? [node.mesh] : node.children.flatMap(meshesOf));
  const prefab = await files.load<Prefab>(path);
  return (prefab && meshesOf(prefab.template)[0]) ?? null;
}

/** The 3D scene of each file. */
const scenes = new Map<string, Scene3D>();

/**
 * Loads a 3D scene. Entries that name the same file share one until it is destroyed, so no idle copy keeps its models in
 * memory.
 */
async function loadScene(path: string): Promise<Scene3D | null> {
  const shared = scenes.get(path);
  if (shared && !shared.destroyed) return shared;
  const scene = (await files.load<Prefab>(path))?.createScene() ?? null;
  if (scene) scenes.set(path, scene);
  return scene;
}

function loadTemplate(path: string, resource: Resource): Promise<PuppetTemplate | null> {
  resource.templet ??= new PuppetTemplate();
  return resource.templet.load(path);
}

function keepRows(resource: Resource, table: unknown): void {
  const { dataArrName } = resource;
  resource.dataArr = (table as Record<string, unknown[]>)[dataArrName ?? 'RECORDS'];
  if (!dataArrName) resource.instance = resource.dataArr;
}

function keepNothing(): void {}
