import { clock, files, loadBareLayout, loadLayout, Node, needed, type Prefab, releaseUnused, stage } from '#engine';
import { VynPath } from './path';
import * as VynScene from './scene/manager';
import { SceneBase } from './scene/sceneBase';

/** Something to load, and where the game finds it afterwards. */
export interface Resource {
  /** Without the folder and the ending that its group has. */
  url: string | string[];
  /** What has been loaded: a layout, the rows of a table, a 3D node to clone, a 3D scene, a material, … */
  // biome-ignore lint/suspicious/noExplicitAny: the game knows what it asked for
  instance?: any;
  /** What has been loaded of a list of urls. */
  // biome-ignore lint/suspicious/noExplicitAny: the game knows what it asked for
  instanceArr?: any[];
  /** The rows of a table. */
  // biome-ignore lint/suspicious/noExplicitAny: the game knows what it asked for
  dataArr?: any[];
  /** The member of the table's file that holds the rows, in place of "RECORDS". */
  dataArrName?: string;
  /** Exempts it from `destroyUnusedResources`. */
  lock?: boolean;
  callBack?: (loaded: unknown) => void;
  /** Lets go of it, so that it is loaded anew the next time. */
  destoryAndClear?: () => void;
}

/** Groups of resources; the name of a group says what is in it. */
export type Catalogue = Partial<Record<GroupName, Record<string, Resource> | Resource[]>>;

export let showLog = false;

export class Init {
  readonly VynPreLoad = 'VynPreLoad';

  constructor(isShown = true) {
    showLog = isShown;
  }
}

/**
 * A screen that loads, one thing after the other, and then opens the next screen: "Init" opens "PreLoad", that opens
 * "Start", and "PreLoadCutIn" what it was opened for.
 */
export abstract class PreLoadBase extends SceneBase {
  /** How many things there are to load, and how many have been answered. */
  sumProgress = 0;
  currentProgress = 0;

  get lodePercent(): number {
    return this.sumProgress ? this.currentProgress / this.sumProgress : 1;
  }

  /** Comes after each thing but the last. */
  lodeStepComplete(_url: string | string[]): void {}

  /** Everything is there; answers how many ms to wait before the next screen. */
  lodeAllComplete(): number {
    return 0;
  }

  /** After that: true when this screen opens the next one itself. */
  lodeAllCompleteAfter(): boolean {
    return false;
  }

  /** Loads a catalogue and writes what comes into its entries. */
  lodeStart(res: Catalogue = {}): void {
    const wanted = (Object.keys(GROUPS) as GroupName[]).flatMap((group) =>
      Object.values(res[group] ?? {}).map((resource) => ({ group: GROUPS[group], resource })),
    );
    this.sumProgress += wanted.length;
    clock.once(this.vynOpenAni() ?? 0, this, () => void this.loadInTurn(wanted));
  }

  private async loadInTurn(wanted: Wanted[]): Promise<void> {
    if (!wanted.length) log('没有加载项');
    for (const { group, resource } of wanted) {
      await needed(() => take(group, resource));
      resource.callBack?.(resource.instance ?? resource.instanceArr ?? resource.dataArr ?? null);
      this.currentProgress += 1;
      log('当前进度条进度:', this.lodePercent);
      if (this.currentProgress < this.sumProgress) this.lodeStepComplete(resource.url);
    }
    if (this.live) this.allComplete();
  }

  private allComplete(): void {
    clock.once(this.lodeAllComplete(), this, () => {
      if (!this.lodeAllCompleteAfter()) void this.openNext();
    });
  }

  private async openNext(): Promise<void> {
    const { preLoadInfo, NameBase } = VynScene;
    const isTransit = this.owner.name === NameBase.PreLoadCutIn;
    const next = isTransit ? preLoadInfo.openName : NEXT[this.owner.name];
    if (!next) return;
    await needed(() => loadLayout(VynScene.layoutOf(next)));
    if (!this.live) return;
    if (isTransit && preLoadInfo.openIsOverlay) {
      this.owner.removeFromParent();
      VynScene.openOverlayScene(next, preLoadInfo.dataOpen);
    } else {
      this.openScene(next, isTransit ? preLoadInfo.dataOpen : null);
      if (next === NameBase.Start) stage.find(NameBase.Init)?.destroy();
    }
  }
}

/** Stands between two screens while it loads what the second one needs. */
export abstract class PreLoadCutInBase extends PreLoadBase {
  get preLoadOpenName(): string | null {
    return VynScene.preLoadInfo.openName;
  }

  get preLoadFromName(): string | null {
    return VynScene.preLoadInfo.fromName;
  }
}

const NEXT: Record<string, string> = {
  [VynScene.NameBase.Init]: VynScene.NameBase.PreLoad,
  [VynScene.NameBase.PreLoad]: VynScene.NameBase.Start,
};

interface Wanted {
  group: Group;
  resource: Resource;
}

/** How the things of a group are loaded. */
interface Group {
  /** What the log calls them. */
  name: string;
  path(url: string): string;
  /** Without it, what the file holds. */
  load?(path: string): Promise<unknown>;
}

/** In the order in which they are loaded. */
const GROUPS = {
  Image: { name: '2D图片', path: plain },
  Texture: { name: '纹理', path: plain },
  Prefab2D: { name: '2D预制体', path: plain, load: loadLayout },
  Views: { name: '2D场景', path: (url) => `${VynPath.Views}${url}.json`, load: loadBareLayout },
  Prefab3D: { name: '3D预制体', path: prefab, load: (path) => loadPrefab(path, 'create') },
  Texture2D: { name: '3D纹理', path: plain },
  EffectsTex2D: { name: '3D纹理', path: plain },
  Material: { name: '材质', path: (url) => `${url}.material` },
  Mesh3D: { name: '3D网格', path: plain },
  Scene3D: { name: '3D场景', path: prefab, load: (path) => loadPrefab(path, 'createScene') },
  Json: { name: '数据表', path: (url) => `${VynPath.GameData}${url}.json` },
  Skeleton: { name: '骨骼动画', path: plain, load: loadLayout },
  Atlas: { name: '图集', path: plain },
} satisfies Record<string, Group>;

type GroupName = keyof typeof GROUPS;

function plain(url: string): string {
  return url;
}

function prefab(url: string): string {
  return `${url}.prefab`;
}

async function loadPrefab(path: string, make: 'create' | 'createScene'): Promise<unknown> {
  return (await files.load<Prefab>(path))?.[make]() ?? null;
}

/** The entries that have been loaded. */
const loadedEntries = new Set<Resource>();

/** Frees the resources that neither the stage nor a 3D node in a catalogue uses, unless their entry has `lock`. */
export function destroyUnusedResources(): void {
  const instances = [...loadedEntries].flatMap(({ instance, instanceArr }) => instanceArr ?? [instance]);
  releaseUnused(instances.filter((instance) => instance instanceof Node));
}

/** Loads a resource and writes it into its entry; null when it has failed. */
async function take(group: Group, resource: Resource): Promise<Resource | null> {
  loadedEntries.add(resource);
  const { url } = resource;
  const load = group.load ?? ((path: string) => files.load(path));
  if (Array.isArray(url)) {
    const loaded: unknown[] = [];
    for (const path of url) loaded.push(await load(path));
    if (loaded.includes(null)) return null;
    resource.instanceArr = loaded;
    log(group.name, '数组加载完成，为数组对象', '长度为:', url.length);
    return resource;
  }
  const path = group.path(url);
  const loaded = await load(path);
  if (!loaded) {
    log(`XXXXXXXXXXX${group.name}:${url}加载失败！`);
    return null;
  }
  log(`${group.name}:${url}加载完成！`);
  keep(resource, group, loaded);
  if (resource.lock) files.lock(path);
  resource.destoryAndClear = () => files.forget(path);
  return resource;
}

function keep(resource: Resource, group: Group, loaded: unknown): void {
  if (group !== GROUPS.Json) resource.instance = loaded;
  else {
    const { dataArrName } = resource;
    resource.dataArr = (loaded as Record<string, unknown[]>)[dataArrName ?? 'RECORDS'];
    if (!dataArrName) resource.instance = resource.dataArr;
  }
}

function log(...details: unknown[]): void {
  if (showLog) console.log(...details);
}
