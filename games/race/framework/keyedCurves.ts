import { Quaternion, Vector3 } from '#engine';
import { MathEx } from './mathEx';
import { QuaternionEx } from './quaternionEx';

/**
 * Keyed curves with linear interpolation. Each lookup starts its search at a hint that the caller keeps, so that an object
 * moving along a curve finds its position within a step or two:
 *
 *     const [index, position] = curve.Evaluate(progress, racer.hint);
 *     racer.hint = index;
 */
abstract class KeyedCurve<Value> {
  protected readonly keys: number[] = [];
  protected readonly values: Value[] = [];
  private lowest = 99999;
  private highest = -99999;

  /** Adds a key, in any order. A known one gets the new value. */
  SetKey(key: number, value: Value): void {
    const next = key > this.highest ? -1 : this.keys.findIndex((other) => other >= key);
    const at = next < 0 ? this.keys.length : next;
    const isKnown = this.keys[at] === key;
    this.keys.splice(at, isKnown ? 1 : 0, key);
    this.values.splice(at, isKnown ? 1 : 0, value);
    this.lowest = Math.min(this.lowest, key);
    this.highest = Math.max(this.highest, key);
  }

  /** Logs an error and returns undefined when the key can't be found from `start` on. */
  protected find(key: number, start: number): Position | undefined {
    const { keys } = this;
    if (keys.length < 2) {
      console.error(this, '数据长度不足,无法进行插值');
      return undefined;
    }
    if (key < this.lowest) return { index: 0, t: 0, hint: 0 };
    if (key > this.highest) return { index: keys.length - 2, t: 1, hint: keys.length - 2 };
    for (let i = start; i + 1 < keys.length; i += 1) {
      if (key === keys[i]) return { index: i, t: 0, hint: i - 1 };
      if (key === keys[i + 1]) return { index: i, t: 1, hint: i };
      if (keys[i] < key && key < keys[i + 1]) {
        return { index: i, t: (key - keys[i]) / (keys[i + 1] - keys[i]), hint: i - 1 };
      }
    }
    console.error(this, `插值失败progress:${key}`);
    return undefined;
  }
}

/** A position between the keys `index` and `index + 1`. */
interface Position {
  index: number;
  t: number;
  /** The hint for the next lookup. */
  hint: number;
}

export class WKSimpleCurve extends KeyedCurve<number> {
  get Count(): number {
    return this.keys.length;
  }

  /** The hint for the next lookup, and the value; zeros when there is none. */
  Evaluate(key: number, hint: number): [number, number] {
    const position = this.find(key, hint > 1 ? hint - 1 : 0);
    if (!position) return [0, 0];
    const { index, t } = position;
    return [position.hint, MathEx.Lerp(this.values[index], this.values[index + 1], t)];
  }
}

export class WKVector3Curve {
  private readonly x = new WKSimpleCurve();
  private readonly y = new WKSimpleCurve();
  private readonly z = new WKSimpleCurve();

  get Count(): number {
    return this.x.Count;
  }

  SetKey(key: number, { x, y, z }: Vector3): void {
    this.x.SetKey(key, x);
    this.y.SetKey(key, y);
    this.z.SetKey(key, z);
  }

  Evaluate(key: number, hint: number): [number, Vector3] {
    const [index, x] = this.x.Evaluate(key, hint);
    return [index, new Vector3(x, this.y.Evaluate(key, hint)[1], this.z.Evaluate(key, hint)[1])];
  }
}

export class WKQuaternionCurve extends KeyedCurve<Quaternion> {
  get Count(): number {
    return this.keys.length;
  }

  /** The rotation at a key. Its search starts one key later than that for positions. */
  Evaluate(key: number, hint: number): Quaternion {
    const position = this.find(key, Math.max(hint, 0));
    if (!position) return new Quaternion();
    const { index, t } = position;
    return QuaternionEx.Lerp(this.values[index], this.values[index + 1], t);
  }
}
