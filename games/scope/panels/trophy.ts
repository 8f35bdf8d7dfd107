import { Picture, type Puppet } from '#engine';

/** Crosses a pair of rifles behind the trophy. Returns whether the trophy has loaded. */
export function armTrophy(puppet: Puppet, rifle: string): boolean {
  const pair = [puppet.bone('rifleRight'), puppet.bone('rifleLeft')];
  for (const bone of pair) if (bone instanceof Picture) bone.picture = `UIRes/shop/${rifle}.png`;
  return pair[0] !== null;
}

/** Greys out the stars that have not been won. Returns whether the trophy has loaded. */
export function rateTrophy(puppet: Puppet, stars: number): boolean {
  for (let i = stars; i < STAR_COUNT; i += 1) puppet.bone(`star${i}`)?.set({ grey: true, alpha: FAINT_ALPHA });
  return puppet.bone('trophy') !== null;
}

const STAR_COUNT = 3;
const FAINT_ALPHA = 0.45;
