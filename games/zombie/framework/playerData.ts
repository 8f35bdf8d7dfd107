/** A gun with the levels of its upgrade tracks, 1 to 50 each. */
export interface GunEntry {
  id: number;
  level: [damage: number, fireRate: number, reload: number];
}

/** The saved record. Only the data plugin changes and stores it. */
export const PlayerData = {
  /** The level that is played next. */
  Level: 1,
  Gold: 0,
  /** The id of the equipped gun, one of `GunList`. */
  GunNum: 2,
  GunList: [newGun(1), newGun(2)] as GunEntry[],
  /** The switch for effects: 1 is on, 0 is off. */
  sound: 1,
  /** The switch for music: 1 is on, 0 is off. */
  music: 1,
  /** The switch for vibration: 1 is on, 0 is off. */
  shock: 1,
  /** 1 once the gun shop's guide has been dismissed. */
  isGuide: 0,

  checkGun(id: number): GunEntry | null {
    return PlayerData.GunList.find((gun) => gun.id === id) ?? null;
  },
};

export function newGun(id: number): GunEntry {
  return { id, level: [1, 1, 1] };
}

/** Whether a gun has its upgraded look. Gun 1 never has one. */
export function hasUpgradedLook({ id, level }: GunEntry): boolean {
  return id !== 1 && level.every((track) => track >= UPGRADED_LEVEL);
}

/** The highest level of each upgrade track. */
export const MAX_GUN_LEVEL = 50;
export const GUN_COUNT = 5;
/** A gun whose tracks have all reached this level has its upgraded look. */
export const UPGRADED_LEVEL = 20;
