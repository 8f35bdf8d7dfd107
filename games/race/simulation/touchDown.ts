import { eases, type Node3D, tweens } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import type { PlayerCmp } from './playerCmp';

/** What makes the player's landing on the slide weigh something: a splash, a squashed body, and a camera that dips. */
export function touchDown(player: PlayerCmp): void {
  const { followCamera, audioManager } = GlobalUnit;
  player.showEffect(Resdefine.effectLanding, 1);
  audioManager.PlaySound(Resdefine.audio_drop_water);
  const { scale } = player.owner.children[0] as Node3D;
  const { x, y, z } = scale;
  tweens.to(scale, { x: x * 1.3, y: y * 0.6, z: z * 1.1 }, HIT, { ease: eases.quadOut });
  tweens.to(scale, { x, y, z }, RECOVERY, { delay: HIT, ease: eases.backOut });
  tweens.to(followCamera, { dip: 0.6 }, HIT, { ease: eases.quadOut });
  tweens.to(followCamera, { dip: 0 }, RECOVERY, { delay: HIT, ease: eases.backOut });
}

/** In ms. */
const HIT = 90;
const RECOVERY = 380;
