import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { goalPrice, payableUpgrade } from './gunStats';

/** The tip after a defeat, by what would have helped against the zombie that reached the player. */
export function advice(): string {
  const { shots, isAimed, wasFightingBiter, wasCaughtReloading } = plugins.game;
  if (!isAimed || !GameData.killZombie) return '按住屏幕拖动准星，对准僵尸就会开火';
  if (wasCaughtReloading) {
    return payableUpgrade(RELOAD_TRACKS)
      ? '换弹时被偷袭！金币够了，去升级“换弹”吧'
      : '换弹时被偷袭！趁僵尸还远，先换好子弹';
  }
  const isBusy = 1000 * shots * GameData.gunInfo.cd >= LEAST_FIRING_FRACTION * GameData.SurviveTime;
  if (!isBusy || !wasFightingBiter) return '先打离你最近的僵尸，别让它靠近！';
  const price = goalPrice();
  if (price) {
    return PlayerData.Gold >= price
      ? `僵尸太硬？金币够了，去买${price}金币的新枪吧！`
      : `僵尸太硬？攒够${price}金币，买把新枪！`;
  }
  const upgrade = payableUpgrade(FIREPOWER_TRACKS);
  return upgrade ? `僵尸太硬？金币够了，去升级“${upgrade}”吧！` : '瞄准头部，伤害3倍！';
}

/** A player who fires for less than this fraction of a battle needs no better gun. */
const LEAST_FIRING_FRACTION = 0.3;
/** The upgrade tracks that add firepower: damage and fire rate. */
const FIREPOWER_TRACKS = [1, 2];
/** The upgrade tracks that shorten a reload. */
const RELOAD_TRACKS = [3];
