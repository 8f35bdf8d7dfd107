import { eases, Highlight, tweens } from '#engine';
import { Colour } from '../enums';
import { Effect3D } from '../world/effect3D';
import type { Role } from './role';

/** Lets her jump for joy and spin round, in a whirl of stars. */
export function cheer({ role, skin }: Role): void {
  const { position, angles } = skin;
  Effect3D.ins.play_Change(role.worldPosition, Colour.rainbow, role);
  skin.getScript(Highlight)?.flash(GOLD, JUMP);
  const land = () => tweens.to(position, { y: 0 }, JUMP, { ease: eases.quadIn });
  tweens.to(position, { y: HEIGHT }, JUMP, { ease: eases.quadOut, replace: true, done: land });
  angles.y = 0;
  tweens.to(angles, { y: 360 }, 2 * JUMP, { ease: eases.sineInOut, replace: true });
}

const GOLD = '#ffd84a';
const HEIGHT = 1.6;
/** The time up, and down again, in ms. */
const JUMP = 240;
