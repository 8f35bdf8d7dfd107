type Fields = Record<string, unknown>;

/** Helpers for records. They copy a record's own members, never its prototype. */
export class UtilObject {
  merge<Target extends object, Source extends object>(target: Target, source: Source): Target & Source {
    for (const [name, value] of safeEntries(source)) Reflect.set(target, name, value);
    return target as Target & Source;
  }

  /** Copies dates, lists and records deeply. The copy shares all other values. */
  cloneDeep<Value>(value: Value): Value {
    return copyDeep(value, (record) => Object.getPrototypeOf(record) === Object.prototype);
  }

  /** Copies a value deeply, with instances of classes and regular expressions, which `cloneDeep` shares. */
  copyObject<Value>(value: Value): Value {
    return copyDeep(value, () => true);
  }

  /** Copies the members of a record deeply into another. */
  copyObject2<Source extends object>(source: Source, target: object = {}): Source {
    for (const [name, value] of safeEntries(source)) Reflect.set(target, name, this.copyObject(value));
    return target as Source;
  }

  /** Makes a class inherit the members of another. */
  extend(child: { prototype: object }, parent: { prototype: object }): void {
    Object.setPrototypeOf(child, parent);
    Object.setPrototypeOf(child.prototype, parent.prototype);
  }
}

function copyDeep<Value>(value: Value, isCopied: (record: object) => boolean): Value {
  const copy = (one: unknown): unknown => {
    if (typeof one !== 'object' || one === null) return one;
    if (one instanceof Date) return new Date(one);
    if (Array.isArray(one)) return one.map(copy);
    if (!isCopied(one)) return one;
    if (one instanceof RegExp) return new RegExp(one);
    const twin: object = Object.create(Object.getPrototypeOf(one));
    for (const [name, member] of safeEntries(one)) Reflect.set(twin, name, copy(member));
    return twin;
  };
  return copy(value) as Value;
}

/** A member "__proto__" of parsed JSON would replace the prototype of the copy. */
function safeEntries(source: object): [string, unknown][] {
  return Object.entries(source as Fields).filter(([name]) => name !== '__proto__');
}
