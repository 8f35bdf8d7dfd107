import { storage } from '#engine';

/**
 * A value that is stored on the phone, with its name as the key. Every read goes to the storage and writes the default
 * where nothing is stored; every write stores at once. A list or record that was read is a copy: write it back to store
 * changes in it. An unreadable value counts as the default and is left as it is.
 */
export class Variable<Value> {
  /** The callback given last. */
  _func?: Callback;

  constructor(
    private readonly name: string,
    private readonly kind: Kind<Value>,
    private readonly firstFunc?: Callback,
    private readonly initial = kind.empty(),
  ) {}

  get value(): Value {
    const stored = this.kind.read(storage.get(this.name) ?? '');
    if (stored !== MISSING) return stored ?? this.initial;
    storage.set(this.name, this.kind.write(this.initial));
    if (this.kind.tellsDefault) this.func();
    return this.initial;
  }
  set value(value: Value) {
    storage.set(this.name, this.kind.write(value));
    if (this.kind.tellsWrite) this.func();
  }

  removeSelf(): void {
    storage.remove(this.name);
  }

  func(): void {
    const func = this.kind.tellsNewest ? this._func : this.firstFunc;
    func?.();
  }
}

export type TpNumVariable = Variable<number>;
export type TpStrVariable = Variable<string>;
export type TpBoolVariable = Variable<boolean>;
export type TpArrayVariable<Item> = Variable<Item[]>;
export type TpArrayArrVariable<Item> = Variable<Item[][]>;
export type { Variable as Object };

export function number(name: string, _func?: Callback | null, initial?: number): TpNumVariable {
  return variable(NUMBER, name, _func, initial);
}

export function string(name: string, _func?: Callback | null, initial?: string): TpStrVariable {
  return variable(STRING, name, _func, initial);
}

export function bool(name: string, _func?: Callback | null, initial?: boolean): TpBoolVariable {
  return variable(BOOL, name, _func, initial);
}

export function array<Item>(name: string, _func?: Callback | null, initial?: Item[]): TpArrayVariable<Item> {
  return variable(ARRAY as Kind<Item[]>, name, _func, initial);
}

export function object<Fields extends object>(
  name: string,
  _func?: Callback | null,
  initial?: Fields,
): Variable<Fields> {
  return variable(OBJECT as Kind<Fields>, name, _func, initial);
}

export function arrayArray<Item>(name: string, _func?: Callback | null, initial?: Item[][]): TpArrayArrVariable<Item> {
  return variable(ARRAY_ARRAY as Kind<Item[][]>, name, _func, initial);
}

type Callback = () => void;

/** The format of a kind of values, and the rules for their callback. */
interface Kind<Value> {
  empty(): Value;
  write(value: Value): string;
  /** The value in a text; undefined if it can't be read. */
  read(text: string): Value | undefined | typeof MISSING;
  /** Whether each write calls back. */
  tellsWrite?: boolean;
  /** Whether a read that has stored the default calls back. */
  tellsDefault?: boolean;
  /** Whether the latest callback is called, and not the first one. */
  tellsNewest?: boolean;
}

const MISSING = Symbol('missing');

const NUMBER: Kind<number> = {
  empty: () => 0,
  write: String,
  read: (text) => (text ? numberIn(text) : MISSING),
  tellsWrite: true,
  tellsNewest: true,
};

const STRING: Kind<string> = {
  empty: () => '',
  write: String,
  read: (text) => text || MISSING,
  tellsWrite: true,
  tellsNewest: true,
};

const FLAGS = new Map([
  ['true', true],
  ['false', false],
]);

const BOOL: Kind<boolean> = {
  empty: () => undefined as never, // a flag without a default has no value on its first read
  write: (value) => String(Boolean(value)),
  read: (text) => (text ? FLAGS.get(text) : MISSING),
  tellsDefault: true,
};

const ARRAY: Kind<unknown[]> = { empty: () => [], write: encode, read: decode(Array.isArray), tellsDefault: true };
const ARRAY_ARRAY: Kind<unknown[]> = { empty: () => [], write: encode, read: decode(Array.isArray), tellsWrite: true };
const OBJECT: Kind<object> = { empty: () => ({}), write: encode, read: decode(isRecord), tellsDefault: true };

/** The one variable of this kind and name. The default of the first call holds. */
function variable<Value>(kind: Kind<Value>, name: string, func?: Callback | null, initial?: Value): Variable<Value> {
  const made = (known.get(kind)?.get(name) ?? new Variable(name, kind, func ?? undefined, initial)) as Variable<Value>;
  known.set(kind, (known.get(kind) ?? new Map<string, unknown>()).set(name, made));
  if (func) made._func = func;
  return made;
}

const known = new Map<object, Map<string, unknown>>();

/** The finite number in a text, or undefined. */
export function numberIn(text: string | null): number | undefined {
  const value = Number(text || Number.NaN);
  return Number.isFinite(value) ? value : undefined;
}

/** The list in a stored text: null where nothing is stored, undefined where it can't be read. */
export function listIn<Item>(text: string | null): Item[] | null | undefined {
  const list = ARRAY.read(text ?? '');
  return list === MISSING ? null : (list as Item[] | undefined);
}

/** Encodes a list or a record twice: the stored text is JSON of a JSON text. */
function encode(value: unknown): string {
  return JSON.stringify(JSON.stringify(value));
}

function decode<Value>(isRight: (value: unknown) => boolean) {
  return (text: string): Value | undefined | typeof MISSING => {
    try {
      const inner = JSON.parse(text || 'null');
      if (!inner) return MISSING;
      const value = typeof inner === 'string' ? JSON.parse(inner) : inner;
      return isRight(value) ? value : undefined;
    } catch {
      return undefined;
    }
  };
}

function isRecord(value: unknown): boolean {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
