import { type Box, onStageResize, stage } from '#engine';

/** Lowers all that hangs at the top edge of a screen on tall phones, whose status bar or camera would cover it. */
export function clearStatusBar(screen: Box): void {
  const rows = (screen.children as Box[]).flatMap((row) => {
    const { top, bottom } = row;
    return top === undefined || bottom !== undefined ? [] : [{ row, top }];
  });
  onStageResize(screen, () => {
    const space = stage.height > TALL_UNITS ? STATUS_BAR_UNITS : 0;
    for (const { row, top } of rows) row.top = top + space;
  });
}

/** Phones longer than 2:1 show pages up to their upper edge. */
const TALL_UNITS = 1500;
const STATUS_BAR_UNITS = 40;
