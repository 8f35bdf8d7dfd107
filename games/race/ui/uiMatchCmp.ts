import { type Box, clock } from '#engine';
import { WKUI } from '../framework/wkUI';
import { MatchIconCmp } from './matchIconCmp';

/** A grid of matchmaking, with the heads of a team or of all racers. */
export class UIMatchCmp extends WKUI {
  /** The sample of all slots. */
  sampleIcon!: MatchIconCmp;
  /** The slots, column by column from top to bottom. */
  icons: MatchIconCmp[] = [];

  InitBaseIcons(columns: number, rows: number, left: number, top: number, stepX: number, stepY: number): void {
    this.sampleIcon = this.FindCMP('head_bg', MatchIconCmp) as MatchIconCmp;
    this.sampleIcon.visible = false;
    for (let i = 0; i < columns; i += 1) {
      for (let j = 0; j < rows; j += 1) this.addIcon(left + i * stepX, top + j * stepY);
    }
  }

  /** Empties all slots, and forgets heads that were still to come. */
  Reset(): void {
    for (const icon of this.icons) {
      clock.stopAll(icon);
      icon.ClearImg();
    }
  }

  private addIcon(x: number, y: number): void {
    const icon = this.sampleIcon.GenNew();
    icon.SetPos(x, y);
    this.owner.add<Box>(icon.owner);
    this.icons.push(icon);
  }
}
