import { clock, type Node3D, type Point3D, type Quaternion } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { WKObjPool } from '../framework/wkObjPool';
import { copyOfLoaded } from './loadedObject';

/** Pooled visual effects by their names in `Resdefine`. */
export class EffectManager {
  private readonly _effectUrls = EFFECTS.map(modelFile);
  private _isWarmed = false;

  /** Lists the effects and items, until they have been warmed up. */
  Preload(urls: string[]): void {
    if (!this._isWarmed) urls.push(...this._effectUrls, ...ITEMS.map(modelFile));
  }

  /** Shows each effect for one frame before the race, since the first time is slow. */
  WarmUp(): void {
    if (this._isWarmed) return;
    this._isWarmed = true;
    for (const url of this._effectUrls) {
      const sample = copyOfLoaded(url);
      if (!sample) continue;
      GlobalUnit.s3d.add(sample);
      WKObjPool.instance.InitObjPool(url, sample);
      clock.onceFrames(1, sample, () => sample.removeFromParent());
    }
  }

  /** Shows an effect in the scene, or on a `parent` that it follows. Without `seconds` the caller returns it. */
  GenEffect(
    name: string,
    position?: Point3D | null,
    rotation?: Quaternion | null,
    seconds?: number | null,
    parent?: Node3D,
  ): Node3D | null {
    const effect = WKObjPool.instance.GetObj(modelFile(name));
    if (!effect) return null;
    (parent ?? GlobalUnit.s3d).add(effect);
    if (position) effect.worldPosition.copy(position);
    if (rotation) effect.worldRotation = rotation;
    if (seconds) clock.once(seconds * 1000, effect, () => this.ReturnEffect(name, effect));
    return effect;
  }

  ReturnEffect(name: string, effect: Node3D | null): void {
    if (!effect || effect.destroyed) return;
    effect.removeFromParent();
    WKObjPool.instance.ReturnObj(modelFile(name), effect);
  }
}

const EFFECTS = [
  Resdefine.effectJumpWater,
  Resdefine.effectDownWater,
  Resdefine.effectShuibo,
  Resdefine.effectUpWater,
  Resdefine.effectBlockLeft,
  Resdefine.effectBlockMiddle,
  Resdefine.effectBlockRight,
  Resdefine.effectXuanyun,
  Resdefine.effectDead,
  Resdefine.effectTail,
  Resdefine.effectHitPlayer,
  Resdefine.flyEffect,
  Resdefine.effectWall,
  Resdefine.effectBoom,
  Resdefine.effectCoin,
  Resdefine.effectSou,
  Resdefine.effectXiu,
  Resdefine.flyEffect2,
  Resdefine.flyEffect3,
  Resdefine.effectLinqiao,
  Resdefine.effectMianyi,
  Resdefine.effectLanding,
];

const ITEMS = [
  Resdefine.blockLeft,
  Resdefine.blockMiddle,
  Resdefine.blockRight,
  Resdefine.speedUp,
  Resdefine.circleBlock,
  Resdefine.xiangjiaopi,
  Resdefine.boomPath,
  Resdefine.coinPath,
  Resdefine.landingMark,
  Resdefine.leapSign,
  Resdefine.fallFloat,
];
