import { Box, Picture, type Puppet } from '#engine';

const STARS = 3;
/** How much is left of what hasn't been won. */
const FAINT = 0.45;
const CELEBRATION = /^(paper|sparkle|rays|innerRays)/;

/** Crosses a pair of rifles behind the trophy. False while it loads. */
export function armTrophy(puppet: Puppet, rifle: string): boolean {
  const pair = [puppet.bone('rifleRight'), puppet.bone('rifleLeft')];
  for (const bone of pair) if (bone instanceof Picture) bone.picture = `UIRes/shop/${rifle}.png`;
  return pair[0] !== null;
}

/** Lights up the stars that have been won. Without any, the trophy is grey, too, and nothing rains. False while it loads. */
export function rateTrophy(puppet: Puppet, stars: number): boolean {
  const trophy = puppet.bone('trophy');
  if (!trophy) return false;
  for (let i = stars; i < STARS; i += 1) puppet.bone(`star${i}`)?.set({ grey: true, alpha: FAINT });
  if (stars) return true;
  trophy.grey = true;
  for (const bone of trophy.parent?.children ?? []) {
    if (bone instanceof Box && CELEBRATION.test(bone.name)) bone.visible = false;
  }
  return true;
}
