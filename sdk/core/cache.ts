import { storage } from '#engine';
import { isRecord, parse } from './values';

const DEFAULT_TAG = 'def';

/**
 * The SDK's key-value store, shared by all games. Each tag is one local-storage item; changes are written behind, in one
 * batch a moment later.
 *
 * Without a key, the tag is itself a storage item that holds one value, read and written at once.
 */
export const SdkCache = {
  prefix: '$sdk$_',
  defTag: DEFAULT_TAG,

  NEW_PLAYER: 'sdk_new_player',
  OPENID_UUID: 'sdk_openid_uuid',
  ONLINE_TIME: 'sdk_online_time',
  ONLINE_SP: 'sdk_online_sp',
  ONLINE_DATA: 'sdk_online_data',
  ONLINE_VERSION: 'sdk_online_version',
  DOT_HAVE_TRACK: 'sdk_dot_have_track',
  MG_SIDE_CACHE: 'sdk_mg_side_cache',
  MG_ICON_CLICK: 'sdk_mg_icon_click',
  SDK_MUSIC_STATE: 'sdk_music_state',
  SDK_SOUND_STATE: 'sdk_sound_state',
  SDK_VIBRATE_STATE: 'sdk_vibrate_state',

  /** The loaded tags. */
  cache: {} as Record<string, SdkCacheTag | undefined>,
  /** The tags with changes that aren't stored yet. */
  writes: new Set<string>(),
  flush: undefined as ReturnType<typeof setTimeout> | undefined,

  /** The kept value; where there is none of the default's kind, the default, which is kept from now on. */
  getItem<Kind>(key: string | null, defaultValue: Kind, tag = DEFAULT_TAG): Widened<Kind> {
    if (!key) return readItem(tag, defaultValue) as Widened<Kind>;
    const values = SdkCache.getCache(tag);
    if (!isSameKind(values[key], defaultValue)) {
      values[key] = defaultValue;
      SdkCache.signSave(tag);
    }
    return values[key] as Widened<Kind>;
  },

  /** Keeps a value. Pass a new record or list, not one that was read here and changed. */
  setItem(key: string | null, value: unknown, tag = DEFAULT_TAG): void {
    const values = key && SdkCache.getCache(tag);
    if (!values) {
      writeItem(tag, value);
    } else if (values[key] !== value) {
      values[key] = value;
      SdkCache.signSave(tag);
    }
  },

  /** Forgets a loaded tag, or all of them. */
  clear(tag?: string): void {
    for (const name of tag ? [tag] : Object.keys(SdkCache.cache)) {
      if (!SdkCache.cache[name]) continue;
      SdkCache.cache[name] = undefined;
      SdkCache.signSave(name);
    }
  },

  getCache(tag: string): SdkCacheTag {
    SdkCache.cache[tag] ??= load(tag);
    return SdkCache.cache[tag];
  },

  signSave(tag: string): void {
    SdkCache.writes.add(tag);
    SdkCache.save();
  },

  save(): void {
    SdkCache.flush ??= setTimeout(SdkCache.setCache, WRITE_BEHIND_MS);
  },

  setCache(): void {
    SdkCache.flush = undefined;
    for (const tag of SdkCache.writes) {
      const values = SdkCache.cache[tag];
      if (values) storage.setJSON(SdkCache.prefix + tag, values);
      else storage.remove(SdkCache.prefix + tag);
    }
    SdkCache.writes.clear();
  },
};

/** The values of one tag, by key. */
type SdkCacheTag = Record<string, unknown>;

/** `getItem('count', 0)` gives any number, not just 0. */
type Widened<Kind> = Kind extends boolean
  ? boolean
  : Kind extends number
    ? number
    : Kind extends string
      ? string
      : Kind;

/** The time from the first change to the storage. It is a page timer: it also runs while the host has the game paused. */
const WRITE_BEHIND_MS = 20;

function load(tag: string): SdkCacheTag {
  if (SdkCache.writes.has(tag)) return {}; // it was cleared, and the storage doesn't know yet
  const stored = parse(storage.get(SdkCache.prefix + tag));
  return isRecord(stored) ? stored : {};
}

/** Whether two values are of the same kind. Records, lists and null are one kind. */
function isSameKind(value: unknown, other: unknown): boolean {
  return typeof value === typeof other;
}

function readItem(name: string, defaultValue: unknown): unknown {
  const value = itemOf(name);
  if (isSameKind(value, defaultValue)) return value;
  keepItem(name, defaultValue);
  return defaultValue;
}

function writeItem(name: string, value: unknown): void {
  if (itemOf(name) !== value) keepItem(name, value);
}

function itemOf(name: string): unknown {
  return parse(storage.get(name)) ?? null;
}

function keepItem(name: string, value: unknown): void {
  if (value) storage.setJSON(name, value);
  else storage.remove(name);
}
