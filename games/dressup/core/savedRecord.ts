import { storage } from '#engine';

/** The saved record, apart from the sign-in. Times are ms since 1970. */
export interface SavedRecord {
  music: boolean;
  sound: boolean;
  /** Whether the phone vibrates while the player sprays. */
  shake: boolean;
  /** The one currency, shown as diamonds. */
  gold: number;
  /** The index of the trial dialog's next offer in `tryArray`. */
  trial: number;
  /** The time at which the last trial was taken. */
  popTrailTime: number;
  /** The time at which the sign-in last opened by itself. */
  popSignTime: number;
  /** The number of checks today whether the reward chest may open. */
  showqqchestcount: number;
  /** The time of the first of these checks. */
  showqqchestTime: number;
  /** The number of times that the game has been loaded. */
  logincount: number;
  /** The score of each passed level; null, 0 and gaps stand for unfinished levels. */
  completeness: (number | null)[];
  /** The ids of the unlocked garments, colours, patterns and accessories. Custom level n is played with garment n. */
  special: number[];
  color: number[];
  pattern: number[];
  jewelry: number[];
  /** The gift packs that have been received. */
  giftReceive: number[];
  /** The time at which the last gift pack was received. */
  giftReceiveTime: number;
  /** The number of checks today whether the energy box may open. */
  showqqenergycount: number;
  /** The time of the first of these checks. */
  showqqenergyTime: number;
}

export function loadRecord(): SavedRecord {
  const stored = storage.getJSON<Partial<SavedRecord>>(KEY);
  return stored && typeof stored === 'object' && !Array.isArray(stored) ? complete(stored) : newRecord();
}

export function saveRecord(record: SavedRecord): void {
  storage.setJSON(KEY, record);
}

export function clearRecord(): void {
  storage.set(KEY, '');
}

/** The daily sign-in: the time of the last one, in ms since 1970, and the number of its seven days that have been taken. */
export interface SignIn {
  signTime: number;
  signDay: number;
}

export function loadSignIn(): SignIn {
  return { signTime: storedNumber(SIGN_TIME_KEY), signDay: storedNumber(SIGN_DAY_KEY) };
}

export function saveSignIn({ signTime, signDay }: SignIn): void {
  storage.set(SIGN_TIME_KEY, String(signTime));
  storage.set(SIGN_DAY_KEY, String(signDay));
}

/** The whole number that a key holds; 0 if it holds none. */
function storedNumber(key: string): number {
  return Number.parseInt(storage.get(key) ?? '', 10) || 0;
}

function newRecord(): SavedRecord {
  return {
    music: true,
    sound: true,
    shake: true,
    gold: 0,
    trial: 0,
    popTrailTime: 0,
    popSignTime: 0,
    showqqchestcount: 0,
    showqqchestTime: 0,
    logincount: 0,
    completeness: [],
    special: [],
    color: [1, 2, 3],
    pattern: [1, 2, 3],
    jewelry: [1, 2, 3],
    giftReceive: [],
    giftReceiveTime: 0,
    showqqenergycount: 0,
    showqqenergyTime: 0,
  };
}

/** Fills in a loaded record's missing lists. A value of the wrong kind is replaced, or left out. */
function complete(stored: Partial<SavedRecord>): SavedRecord {
  const fallback = newRecord();
  const record: SavedRecord = Object.assign(Object.create(ABSENT), stored);
  for (const list of LISTS) {
    const ids = record[list];
    if (!Array.isArray(ids)) record[list] = fallback[list] as number[];
    else if (list !== 'completeness') record[list] = (ids as number[]).filter(Number.isFinite);
  }
  for (const [field, value] of Object.entries(fallback)) {
    const isWrong = typeof Reflect.get(record, field) !== typeof value;
    if (isWrong && !Array.isArray(value)) Reflect.deleteProperty(record, field);
  }
  return record;
}

const KEY = 'mmCloth_wnt';
const SIGN_TIME_KEY = 'sign_time';
const SIGN_DAY_KEY = 'sign_day';

const LISTS = ['completeness', 'special', 'color', 'pattern', 'jewelry', 'giftReceive'] as const;

/** The prototype of a loaded record: fields that it lacks read as 0 or off, and are not stored. */
const ABSENT = Object.fromEntries(
  Object.entries(newRecord()).map(([field, value]) => [field, typeof value === 'boolean' ? false : 0]),
);
