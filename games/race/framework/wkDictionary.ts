/** An ordered map, kept as two parallel lists in the order of insertion. Keys are compared strictly: 1 isn't "1". */
export class WKDictionary<Key, Value> {
  /** The lists themselves; callers walk them by position. */
  readonly keys: Key[] = [];
  readonly values: Value[] = [];

  get count(): number {
    return this.keys.length;
  }

  /** Replaces the value of a known key in its place, or appends the pair. */
  set(key: Key, value: Value): void {
    const at = this.indexOf(key);
    if (at < 0) this.Add(key, value);
    else this.values[at] = value;
  }

  /** Appends the pair. Returns whether the key is new. */
  Add(key: Key, value: Value): boolean {
    if (this.ContainsKey(key)) return false;
    this.keys.push(key);
    this.values.push(value);
    return true;
  }

  Get(key: Key): Value | null {
    return this.values[this.indexOf(key)] ?? null;
  }

  ContainsKey(key: Key): boolean {
    return this.indexOf(key) >= 0;
  }

  Remove(key: Key): boolean {
    const at = this.indexOf(key);
    if (at < 0) return false;
    this.keys.splice(at, 1);
    this.values.splice(at, 1);
    return true;
  }

  Clear(): void {
    this.keys.length = 0;
    this.values.length = 0;
  }

  indexOf(key: Key): number {
    return this.keys.indexOf(key);
  }
}

/** An ordered map whose look-ups also find a number by its text, and the other way round. */
export class Dictionary<Value> {
  readonly keys: unknown[] = [];
  readonly values: Value[] = [];

  set(key: unknown, value: Value): void {
    const at = this.indexOf(key);
    if (at >= 0) this.values[at] = value;
    else {
      this.keys.push(key);
      this.values.push(value);
    }
  }

  get(key: unknown): Value | null {
    return this.values[this.indexOf(key)] ?? null;
  }

  remove(key: unknown): boolean {
    const at = this.indexOf(key);
    if (at < 0) return false;
    this.keys.splice(at, 1);
    this.values.splice(at, 1);
    return true;
  }

  ContainsKey(key: unknown): boolean {
    return this.indexOf(key) >= 0;
  }

  clear(): void {
    this.keys.length = 0;
    this.values.length = 0;
  }

  indexOf(key: unknown): number {
    const at = this.keys.indexOf(key);
    if (at >= 0) return at;
    if (typeof key === 'number') return this.keys.indexOf(String(key));
    return typeof key === 'string' ? this.keys.indexOf(Number.parseFloat(key)) : -1;
  }
}
