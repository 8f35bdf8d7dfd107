import { clock, storage } from '#engine';
import type { StartStep } from '../level/states';
import { frame } from './frame';
import { RIFLES } from './rifles';
import { readRecord } from './savedRecord';
import { TUNING } from './tuning';
import { visit } from './visit';

/** The saved state of a rifle. */
export interface RifleRecord {
  selfId: string;
  /** The name of the rifle's model. */
  name: string;
  /** The price; 0 once the rifle is owned. */
  gold: number;
  /** 1 for the equipped rifle, else 0. */
  isTrue: number;
  /** The index of the rifle in `RIFLES`. */
  playerId: number;
}

/** A task that the player holds. */
export interface TaskRecord {
  taskId: string;
  taskName: string;
  taskTips: string;
  /** The progress that completes the task. */
  taskTipsValue: number;
  taskGold: number;
  /** The player's progress, which may pass `taskTipsValue`. */
  taskNow: number;
  taskType: number;
}

export interface UserData {
  shopData: RifleRecord[];
  gold: number;
  /** The number of the level to play next. */
  activeLevel: number;
  /** The local midnight before the last sign-in claim, in ms since 1970. */
  rewardDate: number;
  /** The number of sign-ins claimed in the current cycle of seven. */
  signCount: number;
  taskData: TaskRecord[];
  music: boolean;
  sound: boolean;
  shake: boolean;
}

/** The saved record, kept in memory and stored whole. `setUserData` changes it in memory only; `saveData` stores it. */
export const UserDataStore = {
  /** The fields that have been loaded or set. The others read as in `userDefaultData`. */
  userData: {} as Partial<UserData>,
  userDefaultData: newPlayer(),

  /** Loads the saved record. Fields that can't be read count as never set. */
  getData(): void {
    const text = storage.get(STORAGE_KEY);
    if (text) UserDataStore.userData = readRecord(text, UserDataStore.userDefaultData);
  },

  saveData(): void {
    storage.setJSON(STORAGE_KEY, UserDataStore.userData);
  },

  /** Reads a field of the record. The lists are live: change them in place, then store them with `setUserData`. */
  getUserData<Key extends keyof UserData>(key: Key): UserData[Key] {
    return UserDataStore.userData[key] ?? UserDataStore.userDefaultData[key];
  },

  setUserData<Key extends keyof UserData>(key: Key, value: UserData[Key]): void {
    UserDataStore.userData[key] = value;
  },

  /** Pays gold, and stores the record at once. */
  addGold(amount: number): void {
    UserDataStore.setUserData('gold', UserDataStore.getUserData('gold') + amount);
    UserDataStore.saveData();
  },

  /** Sets the speed of both the level and the engine's timers. */
  setTimeScale(scale: number): void {
    frame.timeScale = scale;
    clock.scale = scale;
  },

  // Agreed names for the fields of `visit`, `frame` and `TUNING`, which the game itself uses

  get slefPlayerId(): number {
    return visit.rifleNumber;
  },
  set slefPlayerId(number) {
    visit.rifleNumber = number;
  },

  get levelSceneId(): number {
    return visit.sceneNumber;
  },
  set levelSceneId(number) {
    visit.sceneNumber = number;
  },

  get isShowSignIn(): boolean {
    return visit.offersSignIn;
  },
  set isShowSignIn(isOffered) {
    visit.offersSignIn = isOffered;
  },

  get gameStartType(): StartStep {
    return visit.startStep;
  },
  set gameStartType(step) {
    visit.startStep = step;
  },

  get frameOffsetValue(): number {
    return frame.ticks;
  },
  set frameOffsetValue(ticks) {
    frame.ticks = ticks;
  },

  get gameTimeScale(): number {
    return frame.timeScale;
  },
  set gameTimeScale(scale) {
    frame.timeScale = scale;
  },

  ...TUNING,
};

// `...TUNING` has only copied the values: these fields follow every change
for (const name of Object.keys(TUNING) as (keyof typeof TUNING)[]) {
  Object.defineProperty(UserDataStore, name, {
    get: () => TUNING[name],
    set: (value) => Object.assign(TUNING, { [name]: value }),
  });
}

function newPlayer(): UserData {
  return {
    shopData: RIFLES.map(({ name, price }, playerId) => {
      return { selfId: `wuqi${playerId + 1}`, name, gold: price, isTrue: playerId === 0 ? 1 : 0, playerId };
    }),
    gold: 0,
    activeLevel: 1,
    rewardDate: 0,
    signCount: 0,
    taskData: [],
    music: true,
    sound: true,
    shake: true,
  };
}

const STORAGE_KEY = 'userData';
