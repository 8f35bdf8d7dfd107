import { eases, type Node3D, tweens } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import type { PlayerCmp } from './playerCmp';

/** Gives the player's landing on the slide some weight: water splashes, and the body is squashed. */
export function touchDown(player: PlayerCmp): void {
  player.showEffect(Resdefine.effectLanding, 1);
  GlobalUnit.audioManager.PlaySound(Resdefine.audio_drop_water);
  const { scale } = player.owner.children[0] as Node3D;
  const { x, y, z } = scale;
  tweens.to(scale, { x: x * 1.3, y: y * 0.6, z: z * 1.1 }, HIT_MS, { ease: eases.quadOut });
  tweens.to(scale, { x, y, z }, RECOVERY_MS, { delay: HIT_MS, ease: eases.backOut });
}

const HIT_MS = 90;
const RECOVERY_MS = 380;
