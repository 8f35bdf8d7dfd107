/** The outcome when two ads would be on the screen together. */
export enum Verdict {
  noConflict,
  hideOlder,
  closeOlder,
  dropNewest,
  delayNewest,
}

export interface AdKind {
  /** The kind of ad, as in `adShowType`. */
  show: number;
  /** Its source, as in `adSourceType`. */
  source: number;
}

const [BANNER, SPOT, SIDE, ICON, BUTTON, BOX] = [1, 2, 4, 5, 6, 7];
const [SYSTEM_SPOT, PROMOTION_BOX, NATIVE, TEMPLATE] = [2, 4, 5, 6];

/** The rules for two ads, by their kinds: the first that holds decides. */
const RULES: [holds: (older: AdKind, newest: AdKind) => boolean, verdict: Verdict][] = [
  [(older, newest) => isSmall(older) || isSmall(newest), Verdict.noConflict],
  [(older, newest) => isFirmSpot(older) && [BANNER, BOX].includes(newest.show), Verdict.delayNewest],
  [(older) => isFirmSpot(older), Verdict.dropNewest],
  [(older, newest) => older.show === BOX && newest.show === BANNER && isPromotion(newest), Verdict.hideOlder],
  [(older, newest) => older.show === BOX && newest.show === BANNER, Verdict.delayNewest],
  [(older, newest) => older.show === BANNER && newest.show === BOX && isPromotion(older), Verdict.delayNewest],
  [(older, newest) => older.show === BANNER && newest.show === BOX, Verdict.hideOlder],
  [(older, newest) => older.show === newest.show && isPromotion(older), Verdict.dropNewest],
  [(older, newest) => older.show === newest.show, Verdict.closeOlder],
  [(older, newest) => isPromotion(older) && isPromotion(newest), Verdict.closeOlder],
];

export function verdictOn(older: AdKind, newest: AdKind): Verdict {
  return RULES.find(([holds]) => holds(older, newest))?.[1] ?? Verdict.hideOlder;
}

function isSmall({ show }: AdKind): boolean {
  return [SIDE, ICON, BUTTON].includes(show);
}

function isFirmSpot({ show, source }: AdKind): boolean {
  return show === SPOT && [SYSTEM_SPOT, PROMOTION_BOX, NATIVE, TEMPLATE].includes(source);
}

function isPromotion({ source }: AdKind): boolean {
  return source === PROMOTION_BOX;
}
