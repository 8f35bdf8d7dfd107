import { type Camera, type Point3D, sound } from '#engine';
import { GameData } from './gameData';
import { PlayerData } from './playerData';
import { random } from './random';

/** Helpers for all parts of the game. Music and effects play only while their switches in the saved record are on. */
export const PlimsyTools = {
  random,

  /**
   * The position on the stage at which a camera shows a point of the world. Its `z` is the projected depth, from 0 at the
   * camera's near plane to 1 at the far one.
   */
  worldToScreenPoint(camera: Camera, worldPoint: Point3D): Point3D {
    const { near, far } = camera;
    const { x, y, depth } = camera.toStage(worldPoint);
    return { x, y, z: (far * (depth - near)) / ((far - near) * depth) };
  },

  /** A time in minutes, seconds and hundredths, such as "01:05:43". */
  getTimeString(ms: number): string {
    const parts = [ms / 60_000, ms / 1000, (ms % 1000) / 10].map(Math.floor);
    return parts.map((part, i) => String(i < 2 ? part % 60 : part).padStart(2, '0')).join(':');
  },

  playMusic(): void {
    if (PlayerData.music === 1) sound.playMusic(soundPath('BGM1'));
  },

  playShootSound(): void {
    PlimsyTools.playSound(SHOTS[GameData.gunInfo.GunNum] ?? 'Weapon1');
  },

  playDeasthSound(): void {
    PlimsyTools.playSound('Death');
  },

  playBtnSound(): void {
    PlimsyTools.playSound('button');
  },

  playBuySound(): void {
    PlimsyTools.playSound('UI_Buy');
  },

  playEquipSound(): void {
    PlimsyTools.playSound('UI_WeaponEquip');
  },

  playUpgradSound(): void {
    PlimsyTools.playSound('UI_WeaponUpgrad');
  },

  playSound(name: string): void {
    if (PlayerData.sound === 1) sound.play(soundPath(name));
  },
};

export function soundPath(name: string): string {
  return `res/sound/${name}.wav`;
}

/** The effects for shots, by the id of the gun. Gun 1 has "Weapon1". */
const SHOTS: Record<number, string> = { 2: '2ak47', 3: '3vector', 4: '4Thompson', 5: '5minigun' };
