/*
 * Tweens the skin alone: up, then down once the rise is done, with one turn spanning both.
 */
import { eases, Highlight, tweens } from '#engine';
import { Colour } from '../gameEnum';
import { Effect3D } from '../world/effect3D';
import type { Role } from './role';

/** Makes her jump for joy and spin round, in a whirl of stars. */
export function cheer({ role, skin }: Role): void {
  const { position, angles } = skin;
  Effect3D.ins.play_Change(role.worldPosition, Colour.rainbow, role);
  skin.getScript(Highlight)?.flash(FLASH_COLOR, RISE_MS);
  const land = () => tweens.to(position, { y: 0 }, RISE_MS, { ease: eases.quadIn });
  tweens.to(position, { y: JUMP_METRES }, RISE_MS, { ease: eases.quadOut, replace: true, done: land });
  // A repeat may cut a spin short; from 0 the new one is again a full turn, 2 * 240 = 480 ms long.
  angles.y = 0;
  tweens.to(angles, { y: 360 }, 2 * RISE_MS, { ease: eases.sineInOut, replace: true });
}

const FLASH_COLOR = '#ffd84a';
const JUMP_METRES = 1.6;
const RISE_MS = 240;
