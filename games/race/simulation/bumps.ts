import { DispatcherMrg } from '../framework/dispatcherMrg';
import { EPlayerState, EPropType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import type { PlayerCmp } from './playerCmp';

export function isTouching(racer: PlayerCmp, other: PlayerCmp): boolean {
  const distance = Math.abs(racer.moveDistance - other.moveDistance);
  return distance <= BUMP_METRES && Math.abs(racer.degree - other.degree) <= BUMP_DEGREES;
}

/**
 * Decides what happens when `racer` touches `other`. Each pair is checked from both sides: a boosted racer throws the
 * other off the slide; otherwise the one behind decides, by a speed exchange or, side by side, by who turns faster.
 */
export function bump(racer: PlayerCmp, other: PlayerCmp): void {
  if (racer.isPlayer || other.isPlayer) {
    GlobalUnit.audioManager.PlaySound(Resdefine.audio_hit_player);
    GlobalUnit.Shake();
  }
  if (racer.isSuperSpeedUp) {
    throwOff(other, other.degree - racer.degree < 0);
    countKill(racer);
    if (racer.isPlayer) GlobalUnit.Shake();
    return;
  }
  const gap = other.moveDistance - racer.moveDistance;
  if (gap <= 0) return;
  const areTeammates = !GlobalUnit.gameManager.isSigleModel && racer.teamId === other.teamId;
  if (gap > SIDE_BUMP_METRES || areTeammates) exchangeSpeed(racer, other);
  else bumpSideways(racer, other);
}

function exchangeSpeed(behind: PlayerCmp, inFront: PlayerCmp): void {
  inFront.SpeedScale(GameConst.playerHitUpSpeed, GameConst.playerHitDownSpeedTime, true);
  behind.SpeedScale(GameConst.playerHitDownSpeed, GameConst.playerHitDownSpeedTime, false);
}

function bumpSideways(racer: PlayerCmp, other: PlayerCmp): void {
  const isWon = Math.abs(racer.degreeSpeed) > Math.abs(other.degreeSpeed);
  const [winner, loser] = isWon ? [racer, other] : [other, racer];
  const chance = GlobalUnit.skinManager.GetProp(loser.skinConfig, EPropType.BeHitSpeedUp)?.pro_value ?? 0;
  if (Math.random() < chance) dodge(loser);
  else throwOff(loser, winner.degreeSpeed < 0);
  countKill(winner);
}

function dodge(racer: PlayerCmp): void {
  racer.SpeedScale(GameConst.playerHitUpSpeed, GameConst.playerHitDownSpeedTime, true);
  if (racer.isPlayer) racer.showEffect(Resdefine.effectLinqiao);
}

function throwOff(racer: PlayerCmp, isLeft: boolean): void {
  racer.isflyLeft = isLeft;
  racer.ChangeState(EPlayerState.ForceFly);
}

function countKill(winner: PlayerCmp): void {
  winner.killCount += 1;
  winner.showEffect(Resdefine.effectHitPlayer);
  if (winner.isPlayer) DispatcherMrg.ins.eventTo('killRewarded', GameConst.killAddCoinCount);
}

/** The greatest distance along the slide at which two racers touch. */
const BUMP_METRES = 1.8;
/** The greatest angle between two racers who touch. */
const BUMP_DEGREES = 5;
/** The greatest distance along the slide at which a bump is one from the side. */
const SIDE_BUMP_METRES = 1;
