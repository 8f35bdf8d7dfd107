import { storage } from '#engine';
import { GUN_COUNT, type GunEntry, MAX_GUN_LEVEL, newGun, PlayerData } from './playerData';

type Key = 'Gold' | 'GunList' | 'GunNum' | 'Level' | 'Sound' | 'Music' | 'Shock' | 'isGuide';

/** The saved record in local storage: one key for each field. */
export const savedRecord = {
  /** Stores some fields, or all. */
  write(...keys: Key[]): void {
    for (const key of keys.length ? keys : (Object.keys(FIELDS) as Key[])) {
      const value = PlayerData[FIELDS[key]];
      storage.set(key, typeof value === 'number' ? String(value) : JSON.stringify(value));
    }
  },

  /** Reads all fields. Those that can't be read keep their defaults. */
  read(): void {
    PlayerData.Gold = wholeNumber('Gold', 0) ?? PlayerData.Gold;
    PlayerData.GunList = gunList() ?? PlayerData.GunList;
    PlayerData.GunNum = wholeNumber('GunNum', 1, GUN_COUNT) ?? PlayerData.GunNum;
    PlayerData.Level = wholeNumber('Level', 1) ?? PlayerData.Level;
    for (const key of ['Sound', 'Music', 'Shock', 'isGuide'] as const) {
      PlayerData[FIELDS[key]] = wholeNumber(key, 0, 1) ?? PlayerData[FIELDS[key]];
    }
  },
};

function wholeNumber(key: Key, least: number, most = Number.MAX_SAFE_INTEGER): number | null {
  const text = storage.get(key);
  return text && /^\d+$/.test(text) && Number(text) >= least && Number(text) <= most ? Number(text) : null;
}

/** The stored guns, without unknown and repeated ones; null when the list can't be read. */
function gunList(): GunEntry[] | null {
  const stored = storage.getJSON<unknown>('GunList');
  if (!Array.isArray(stored)) return null;
  const guns = new Map<number, GunEntry>();
  for (const entry of stored) {
    const { id, level } = (entry ?? {}) as Partial<GunEntry>;
    if (!Number.isInteger(id) || !id || id < 1 || id > GUN_COUNT || guns.has(id)) continue;
    const gun = newGun(id);
    if (Array.isArray(level)) gun.level = gun.level.map((_, track) => validLevel(level[track])) as GunEntry['level'];
    guns.set(id, gun);
  }
  return guns.size ? [...guns.values()] : null;
}

function validLevel(level: unknown): number {
  return typeof level === 'number' && level >= 1 ? Math.min(Math.floor(level), MAX_GUN_LEVEL) : 1;
}

/** The field of `PlayerData` for each storage key, in the order in which they are stored. */
const FIELDS = {
  Gold: 'Gold',
  GunList: 'GunList',
  GunNum: 'GunNum',
  Level: 'Level',
  Sound: 'sound',
  Music: 'music',
  Shock: 'shock',
  isGuide: 'isGuide',
} as const satisfies Record<Key, keyof typeof PlayerData>;
