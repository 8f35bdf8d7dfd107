import { clock, type Node3D } from '#engine';
import { childrenOf, placeOf } from '../../core/mathTools';
import { SceneWorld } from '../../core/sceneWorld';
import { SoundPlayer } from '../../core/soundPlayer';

/** From one balloon to the next, in ms. */
const EACH = 90;

/** Bursts a bunch of balloons, one after the other. Answers after how many ms the last one is gone. */
export function burstBalloons(bunch: Node3D): number {
  const balloons = childrenOf(bunch);
  balloons.forEach((balloon, i) => {
    clock.once(i * EACH, balloon, () => {
      if (balloon.destroyed) return; // with its level
      SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('pop', null, placeOf(balloon)));
      SoundPlayer.playSound('Btn');
      (i + 1 < balloons.length ? balloon : bunch).destroy();
    });
  });
  return balloons.length * EACH;
}
