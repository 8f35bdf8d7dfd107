import { clock, storage } from '#engine';
import { StartStep } from '../level/states';
import { RIFLES } from './rifles';
import { readRecord } from './savedRecord';
import { TUNING } from './tuning';

/** A rifle as the player has it. */
export interface RifleRecord {
  selfId: string;
  /** The name of its model. */
  name: string;
  /** The price; 0 once it is owned. */
  gold: number;
  /** 1 for the equipped rifle, else 0. */
  isTrue: number;
  /** Its place in `RIFLES`. */
  playerId: number;
}

/** A task that the player holds. */
export interface TaskRecord {
  taskId: string;
  taskName: string;
  taskTips: string;
  /** The target. */
  taskTipsValue: number;
  taskGold: number;
  /** The progress; it may pass the target. */
  taskNow: number;
  taskType: number;
}

export interface UserData {
  shopData: RifleRecord[];
  gold: number;
  /** The number of the level to play next. */
  activeLevel: number;
  /** Local midnight of the day of the last sign-in claim, in ms. */
  rewardDate: number;
  /** Claims in the current seven-day cycle. */
  signCount: number;
  taskData: TaskRecord[];
  music: boolean;
  sound: boolean;
  shake: boolean;
}

const newPlayer = (): UserData => ({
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
});

const KEY = 'userData';

/** The player's record, kept in memory and stored whole. `setUserData` changes it in memory only; `saveData` stores it. */
export const UserDataStore = {
  /** Only the fields that have been loaded or set. */
  userData: {} as Partial<UserData>,
  userDefaultData: newPlayer(),

  // The state of the visit; never stored

  /** The rifle in use in this level, which may be one on trial. */
  slefPlayerId: 0,
  /** The level scene that is played, 1 to 15. */
  levelSceneId: 0,
  /** Set by every win: the next level offers the daily sign-in by itself. */
  isShowSignIn: false,
  /** What the first touch in a level does. */
  gameStartType: StartStep.leaveMenu,
  /** The length of this frame in frame units; see `LevelManager.gameUpdate`. */
  frameOffsetValue: 1,
  /** A factor on `frameOffsetValue`. */
  gameTimeScale: 1,

  ...TUNING,

  /** Reads the stored record. What can't be read in it counts as never set. */
  getData(): void {
    const text = storage.get(KEY);
    if (text) UserDataStore.userData = readRecord(text, UserDataStore.userDefaultData);
  },

  saveData(): void {
    storage.setJSON(KEY, UserDataStore.userData);
  },

  /** The lists are live: change them in place, then store them with `setUserData`. */
  getUserData<Key extends keyof UserData>(key: Key): UserData[Key] {
    return UserDataStore.userData[key] ?? UserDataStore.userDefaultData[key];
  },

  setUserData<Key extends keyof UserData>(key: Key, value: UserData[Key]): void {
    UserDataStore.userData[key] = value;
  },

  /** Pays and stores at once. */
  addGold(amount: number): void {
    UserDataStore.setUserData('gold', UserDataStore.getUserData('gold') + amount);
    UserDataStore.saveData();
  },

  setTimeScale(scale: number): void {
    UserDataStore.gameTimeScale = scale;
    clock.scale = scale;
  },
};
