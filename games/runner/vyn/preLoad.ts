import { clock, files, loadLayout, Node, needed, releaseUnused, stage } from '#engine';
import { type GroupName, KINDS, type Kind, type Resource } from './resourceKinds';
import { layoutOf, NameBase } from './scene/layouts';
import { openOverlayScene, preLoadInfo } from './scene/manager';
import { SceneBase } from './scene/sceneBase';

export type { Resource };

/** Groups of resources, named after the kind of their entries. */
export type Catalogue = Partial<Record<GroupName, Record<string, Resource> | Resource[]>>;

export let showLog = false;

export class Init {
  readonly VynPreLoad = 'VynPreLoad';

  constructor(isShown = true) {
    showLog = isShown;
  }
}

/**
 * A screen that loads a catalogue, one entry at a time, and then opens the next screen: "Init" opens "PreLoad", that opens
 * "Start", and "PreLoadCutIn" opens its target.
 */
export abstract class PreLoadBase extends SceneBase {
  /** The catalogue's entries, by group. */
  readonly ImageArr: Resource[] = [];
  readonly TextureArr: Resource[] = [];
  readonly Prefab2DArr: Resource[] = [];
  readonly ViewsArr: Resource[] = [];
  readonly Prefab3DArr: Resource[] = [];
  readonly Texture2DArr: Resource[] = [];
  readonly EffectsTex2DArr: Resource[] = [];
  readonly MaterialArr: Resource[] = [];
  readonly Mesh3DArr: Resource[] = [];
  readonly Scene3DArr: Resource[] = [];
  readonly JsonArr: Resource[] = [];
  readonly SkeletonArr: Resource[] = [];
  readonly AtlasArr: Resource[] = [];

  /** The lists that aren't empty, in loading order. */
  loadRes: Resource[][] = [];
  /** The index of the list that is being loaded. */
  loadOrderIndex = 0;
  /** The number of entries. */
  sumProgress = 0;
  /** The number of entries that are finished. */
  currentProgress = 0;

  get lodePercent(): number {
    return this.sumProgress ? this.currentProgress / this.sumProgress : 1;
  }

  /** Called after each entry but the last. */
  lodeStepComplete(_url: string | string[]): void {}

  /** Called after the last entry. Returns the time in ms until the next screen opens. */
  lodeAllComplete(): number {
    return 0;
  }

  /** Called after the wait that `lodeAllComplete` asks for. Returns whether this screen opens the next one itself. */
  lodeAllCompleteAfter(): boolean {
    return false;
  }

  /** Loads a catalogue and writes the results into its entries. */
  lodeStart(res: Catalogue = {}): void {
    for (const group of GROUP_NAMES) this[`${group}Arr`].push(...Object.values(res[group] ?? {}).filter(isEntry));
    const groups = GROUP_NAMES.filter((group) => this[`${group}Arr`].length > 0);
    const kinds = groups.map((group) => KINDS[group]);
    this.loadRes = groups.map((group) => this[`${group}Arr`]);
    this.sumProgress = this.loadRes.flat().length;
    clock.once(this.vynOpenAni() ?? 0, this, () => void this.lodeRules(kinds));
  }

  private async lodeRules(kinds: Kind[]): Promise<void> {
    if (!this.loadRes.length) {
      log('没有加载项');
      this.allComplete();
    }
    for (const [order, resources] of this.loadRes.entries()) {
      for (const [index, resource] of resources.entries()) {
        const loaded = await loadEntry(kinds[order], resource, index);
        const isSkeleton = kinds[order] === KINDS.Skeleton;
        if (!isSkeleton) resource.callBack?.(loaded);
        this.stepComplete(resource.url);
        if (isSkeleton && loaded) resource.callBack?.(loaded);
      }
    }
  }

  private stepComplete(url: string | string[]): void {
    this.currentProgress += 1;
    log('当前进度条进度:', this.lodePercent);
    if (this.currentProgress < this.sumProgress) {
      const passed = this.loadRes.slice(0, this.loadOrderIndex + 1).flat().length;
      if (this.currentProgress === passed) this.loadOrderIndex += 1;
      this.lodeStepComplete(url);
    } else {
      log('所有资源加载完成！此时所有资源可通过例如:files.get(url)获取');
      if (this.live) this.allComplete();
    }
  }

  private allComplete(): void {
    clock.once(this.lodeAllComplete(), this, () => {
      if (!this.lodeAllCompleteAfter()) void this.openNext();
    });
  }

  private async openNext(): Promise<void> {
    const isTransit = this.owner.name === NameBase.PreLoadCutIn;
    const next = isTransit ? preLoadInfo.openName : NEXT[this.owner.name];
    if (!next) return;
    await needed(() => loadLayout(layoutOf(next)));
    if (!this.live) return;
    if (isTransit && preLoadInfo.openIsOverlay) {
      this.owner.removeFromParent();
      openOverlayScene(next, preLoadInfo.dataOpen);
    } else {
      this.openScene(next, isTransit ? preLoadInfo.dataOpen : null);
      if (this.owner.name === NameBase.PreLoad) destroyStartScene();
    }
  }
}

/** The transit screen: covers the change of screens while it loads what the target needs. */
export abstract class PreLoadCutInBase extends PreLoadBase {
  get preLoadOpenName(): string | null {
    return preLoadInfo.openName;
  }

  get preLoadFromName(): string | null {
    return preLoadInfo.fromName;
  }
}

const NEXT: Record<string, string> = {
  [NameBase.Init]: NameBase.PreLoad,
  [NameBase.PreLoad]: NameBase.Start,
};

/** Destroys the start scene, which never shows again, and forgets its layout, which would keep its pictures. */
function destroyStartScene(): void {
  stage.find(NameBase.Init)?.destroy();
  files.forget(layoutOf(NameBase.Init));
}

const GROUP_NAMES = Object.keys(KINDS) as GroupName[];

/** All entries that a preloader has asked for. */
const entries = new Set<Resource>();

/** Frees the resources that neither the stage nor a 3D node in a catalogue uses, unless their entry has `lock`. */
export function destroyUnusedResources(): void {
  for (const { templet, lock, destoryAndClear } of entries) if (templet && !lock) destoryAndClear?.();
  const instances = [...entries].flatMap(({ instance, instanceArr }) => instanceArr ?? [instance]);
  releaseUnused(instances.filter((instance) => instance instanceof Node));
}

/** Drops the files of all entries with this `group` from the cache. */
export function clearResByGroup(group: string): void {
  for (const resource of entries) if (resource.group === group) resource.destoryAndClear?.();
}

function isEntry(member: unknown): boolean {
  return typeof member === 'object' && member !== null;
}

/** Loads an entry, and writes the result into it. `index` is its position in its group, for the log. */
function loadEntry(kind: Kind, resource: Resource, index: number): Promise<unknown> {
  entries.add(resource);
  const { url } = resource;
  return Array.isArray(url) ? loadList(kind, resource, url) : loadSingle(kind, resource, url, index);
}

async function loadSingle(kind: Kind, resource: Resource, url: string, index: number): Promise<unknown> {
  const path = kind.path?.(url) ?? url;
  if (resource.lock) files.lock(path);
  const attempt = async () => {
    const result = await kind.load(path, resource);
    lodeLog(kind, url, index, result !== null);
    return result;
  };
  const loaded = await (kind.isOptional ? attempt() : needed(attempt));
  if (loaded === null) return null;
  if (kind.keep) kind.keep(resource, loaded);
  else resource.instance = loaded;
  resource.destoryAndClear = () => files.forget(path);
  return loaded;
}

/** Loads the urls as written, up to the first empty one. Those that fail are left out. */
async function loadList(kind: Kind, resource: Resource, urls: string[]): Promise<unknown[]> {
  const isPrefab = kind === KINDS.Prefab3D;
  const loaded: unknown[] = [];
  for (const url of urls) {
    if (!url) break;
    const result = await kind.load(url, resource);
    if (result) loaded.push(result);
    if (isPrefab && result) log('3D预制体：', url, '加载成功');
    else if (isPrefab) log(`${MARK} 3D预制体：`, url, '不存在！,继续加载');
  }
  if (isPrefab) resource.instanceArr = loaded as Node[];
  log(kind.name, '数组加载完成，为数组对象', '长度为:', urls.length);
  return loaded;
}

/** Makes failures stand out in the log. */
const MARK = 'XXXXXXXXXXX';

function lodeLog(kind: Kind, url: string, index: number, isLoaded: boolean): void {
  const { name } = kind;
  if (kind === KINDS.Skeleton) {
    if (isLoaded) log(name, url, '加载完成！', '数组下标为：', index);
    else log(`${MARK}${name}${url}加载失败！不会停止加载进程！`, '数组下标为：', index, MARK);
  } else if (isLoaded) log(`${name}:${url}加载完成！, 数组下标为${index}`);
  else log(`${MARK}${name}:${url}加载失败！不会停止加载进程！, 数组下标为：${index}, '${MARK}`);
}

function log(...details: unknown[]): void {
  if (showLog) console.log(...details);
}
