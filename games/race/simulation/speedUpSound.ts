import { clock } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';

/** Plays the sound of a boost until the player's racer of that time has no boost any more, or has ended his race. */
export function startSpeedUpSound(): void {
  GlobalUnit.audioManager.PlaySound(Resdefine.audio_speedup, 0);
  clock.everyFrames(5, startSpeedUpSound, stopWhenOver);
}

export function stopSpeedUpSound(): void {
  GlobalUnit.audioManager.StopSound(Resdefine.audio_speedup);
  clock.stopAll(startSpeedUpSound);
}

function stopWhenOver(): void {
  const { mainPlayer, gameManager } = GlobalUnit;
  if (mainPlayer.curSpeedUpTime <= 0 || mainPlayer.isFinished || !gameManager.isRunning) stopSpeedUpSound();
}
