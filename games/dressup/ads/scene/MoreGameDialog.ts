/*
 * Shows the promoted games in a list and opens the one that is clicked. The list's handlers are
 * set on waking, and the rows are fetched anew on each enabling. Drawing and clicking both look up
 * a row of `listdata` by its index, so that array and the list's own must stay the same.
 */
import { type Box, Label, Picture } from '#engine';
import { Screen } from '../../core/screen';
import { Utils } from '../../core/utils';
import type { MoreGameLayout } from '../../layouts';
import { DataModule } from '../dataModule';
import { type ExportGame, GameListId, iconOf, nameOf } from '../exportServer';
import { gSdk } from '../gSdk';

/** The more-games dialog: shows the promoted games of the export list. */
export class MoreGameDialog extends Screen<MoreGameLayout> {
  listdata: ExportGame[] = [];

  onAwake(): void {
    this.owner.list.draw = (cell, index) => this.renderrr(cell, index);
    this.owner.list.on('cell', this.owner.list, (type, index) => this.itemhander(type, index));
  }

  onEnable(): void {
    const { closeBtn, closeBtn2, list } = this.owner;
    // On OPPO the banner makes way while the dialog is enabled; `onDisable` brings it back.
    if (gSdk.isOP) gSdk.sdk.hideBanner();
    for (const button of [closeBtn, closeBtn2]) button.once('click', this, () => this.close());
    // Stored before the list gets its array, because drawing a cell reads `listdata`.
    this.listdata = DataModule.Ins.getGameList(true);
    list.array = this.listdata;
    Utils.twMoveList(list);
    this.btnMove();
  }

  onDisable(): void {
    if (gSdk.isOP) gSdk.sdk.showBanner();
  }

  private btnMove(): void {
    this.owner.closeBtn.visible = true;
  }

  private renderrr(cell: Box, index: number): void {
    const row = this.listdata[index];
    if (!row) return;
    cell.find('icon', Picture)?.set({ picture: iconOf(row) });
    cell.find('nameTxt', Label)?.set({ text: nameOf(row) });
  }

  private itemhander(type: string, index: number): void {
    const row = this.listdata[index];
    if (type !== 'click' || !row) return;
    // The click is reported from the success callback, so a jump that the adapter doesn't confirm
    // isn't counted. The base adapter calls only its completion callback and thus reports nothing.
    gSdk.sdk.navigateToMiniProgram(row, () => DataModule.Ins.clickGameReqPomra(row, GameListId.dialog));
  }
}
