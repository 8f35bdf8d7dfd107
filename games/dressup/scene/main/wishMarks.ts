import { eases, tweens } from '#engine';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import type { MainLayout } from '../../layouts';
import type { MainScene } from '../MainScene';

/** Enlarges the card with her wish while the player chooses by it, and shrinks it while he paints. */
export function showWish({ spPurpose: card, anyChoice }: MainLayout, state: gState): void {
  anyChoice.visible = GameManager.getIns().specialLevel > 0;
  const scale = state === gState.SPRAY || state === gState.BRUSH ? 1 : CHOOSING_FACTOR;
  tweens.to(card, { scaleX: scale, scaleY: scale }, GROWTH_MS, { ease: eases.backOut, replace: true });
}

const CHOOSING_FACTOR = 1.35;
const GROWTH_MS = 300;

/**
 * Shows what earned the stars: each lit one carries a part of her wish that was met, each other one a part that was missed.
 * A star that was earned otherwise stays plain, and so do those of a custom level, where all choices are right.
 */
export function showWishMarks(main: MainScene): void {
  const { levelInfo, score, specialLevel } = GameManager.getIns();
  const wished = specialLevel ? [] : PARTS.filter(({ choice }) => levelInfo[choice]);
  const met = wished.filter(({ choice }) => main[choice] === levelInfo[choice]);
  const missed = wished.filter((part) => !met.includes(part));
  const { mark0, mark1, mark2 } = main.owner;
  for (const [star, mark] of [mark0, mark1, mark2].entries()) {
    const isLit = star < score;
    const part = isLit ? met[star] : missed[star - score];
    mark.visible = part !== undefined;
    if (!part) continue;
    mark.ring.grey = !isLit;
    mark.item.picture = `${part.picture}${levelInfo[part.choice]}.png`;
    mark.item.scale(part.scale);
  }
}

/** The parts of a wish, each with the pictures of its tiles and the scale at which those fit into a mark. */
const PARTS = [
  { choice: 'modelId', picture: 'select/y', scale: 0.5 },
  { choice: 'colorId', picture: 'level/z', scale: 0.52 },
  { choice: 'patternId', picture: 'level/h', scale: 0.52 },
  { choice: 'jewelryId', picture: 'level/c', scale: 0.52 },
] as const;
