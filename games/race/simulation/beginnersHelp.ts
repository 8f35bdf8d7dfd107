import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { RankConfig } from '../framework/tables';
import type { PlayerCmp } from './playerCmp';

/** How much help a player still gets in the air: 1 before his first cups, 0 from the third rank on. */
export function beginnersHelp(): number {
  return MathEx.Clamp01(1 - GlobalUnit.dataManager.cupCount / RankConfig.data[3].cup_count);
}

/** A beginner who has leapt is turned towards the way back, whatever his finger does. Who was thrown off has to steer. */
export function helpBeginner(racer: PlayerCmp, dt: number): void {
  if (!racer.wayBack || racer.isOnCourse || racer.isThrown) return;
  racer.flyDegree = MathEx.MoveTowardsAngle(racer.flyDegree, racer.wayBack.heading, PULL * beginnersHelp() * dt);
}

/** In degrees a second. */
const PULL = 100;
