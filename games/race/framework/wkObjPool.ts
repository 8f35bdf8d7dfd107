import type { Node3D } from '#engine';
import { WKDictionary } from './wkDictionary';

/** Pools of 3D objects by key, each with the sample that new objects are copied from. */
export class WKObjPool {
  private static _instance?: WKObjPool;
  private readonly items = new WKDictionary<string, WKObjPoolItem>();

  static get instance(): WKObjPool {
    WKObjPool._instance ??= new WKObjPool();
    return WKObjPool._instance;
  }

  InitObjPool(key: string, sample: Node3D): void {
    if (!this.items.Add(key, new WKObjPoolItem(sample))) console.error('对象池中已存在重复key:', key);
  }

  GetObj(key: string): Node3D | null {
    return this.itemOf(key)?.GenNew() ?? null;
  }

  /** Takes an object back, which has no parent any more. Return it only once. */
  ReturnObj(key: string, obj: Node3D): void {
    this.itemOf(key)?.ReturnObj(obj);
  }

  private itemOf(key: string): WKObjPoolItem | null {
    const item = this.items.Get(key);
    if (!item) console.error('对象池中不存在key:', key);
    return item;
  }
}

export class WKObjPoolItem {
  /** The greatest number of objects that wait for reuse. */
  readonly maxCount = 50;
  private readonly cache: Node3D[] = [];

  constructor(readonly sampleObj: Node3D) {}

  GenNew(): Node3D {
    return this.cache.pop() ?? this.sampleObj.clone();
  }

  ReturnObj(obj: Node3D): void {
    if (this.cache.length < this.maxCount) this.cache.push(obj);
    else obj.destroy();
  }
}
