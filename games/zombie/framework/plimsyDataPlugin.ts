import { sound } from '#engine';
import { GameData } from './gameData';
import { type GunEntry, MAX_GUN_LEVEL, newGun, PlayerData } from './playerData';
import { PlimsyPlugin } from './plimsyPlugin';
import { PlimsyTools } from './plimsyTools';
import { savedRecord } from './savedRecord';
import { stage } from './stage';

/** Changes and stores the saved record. */
export class PlimsyDataPlugin extends PlimsyPlugin {
  override initPlugin(): void {
    this.readStorage();
    this.afterInit();
  }

  readStorage(): void {
    savedRecord.read();
    sound.musicMuted = PlayerData.music === 0;
    sound.effectsMuted = PlayerData.sound === 0;
    if (!PlayerData.checkGun(2)) {
      this.buyGun(2, 0);
      this.writeStorage();
    }
    if (!PlayerData.checkGun(PlayerData.GunNum)) PlayerData.GunNum = 2;
  }

  writeStorage(): void {
    savedRecord.write();
    stage.emit('UpdateGold');
  }

  updateGold(num: number): void {
    PlayerData.Gold += num;
    stage.emit('UpdateGold');
    savedRecord.write('Gold');
  }

  /** Goes on to the next level. `_cur` is unused: the saved record has the current one. */
  updateLevel(_cur?: number): void {
    PlayerData.Level += 1;
    savedRecord.write('Level');
  }

  /** Copies the engine's switch for music into the saved record, and starts or stops the music. */
  updateMusic(): void {
    PlayerData.music = sound.musicMuted ? 0 : 1;
    if (sound.musicMuted) sound.stopMusic();
    else PlimsyTools.playMusic();
    savedRecord.write('Music');
  }

  /** Copies the engine's switch for effects into the saved record, and stops all effects if it is off. */
  updateSound(): void {
    PlayerData.sound = sound.effectsMuted ? 0 : 1;
    if (sound.effectsMuted) sound.stopEffects();
    savedRecord.write('Sound');
  }

  updateVolume(): void {
    this.updateMusic();
    this.updateSound();
  }

  /** Toggles vibration. The phone vibrates once when it is turned on. */
  updateShock(): void {
    PlayerData.shock = PlayerData.shock === 0 ? 1 : 0;
    this.shortShock();
    savedRecord.write('Shock');
  }

  shortShock(): void {
    if (PlayerData.shock > 0) VessikSdk.vibrateShort();
  }

  updateGuide(isGuide: number): void {
    PlayerData.isGuide = isGuide;
    savedRecord.write('isGuide');
  }

  /** Changes the levels of a gun without storing them. */
  updateGunLevel(id: number, Levels: GunEntry['level']): void {
    const gun = this.checkGun(id);
    if (gun) gun.level = Levels;
  }

  checkGun(id: number): GunEntry | null {
    return PlayerData.checkGun(id);
  }

  /** Buys a gun. Returns whether the gold sufficed and the player didn't own the gun. */
  buyGun(id: number, price: number): boolean {
    if (PlayerData.Gold < price || this.checkGun(id)) return false;
    PlayerData.Gold -= price;
    PlayerData.GunList.push(newGun(id));
    console.log(PlayerData.GunList);
    this.writeStorage();
    return true;
  }

  /** Raises an upgrade track of a gun, 1 to 3, by a level. Returns whether the gold sufficed. */
  upgrade(id: number, price: number, type: number): boolean {
    if (PlayerData.Gold < price) return false;
    PlayerData.Gold -= price;
    const gun = this.checkGun(id);
    if (gun) gun.level[type - 1] = Math.min(gun.level[type - 1] + 1, MAX_GUN_LEVEL);
    if (id === PlayerData.GunNum) GameData.setGunInfo();
    this.writeStorage();
    return true;
  }

  equipGun(id: number): boolean {
    PlayerData.GunNum = id;
    savedRecord.write('GunNum');
    this.writeStorage();
    return true;
  }
}
