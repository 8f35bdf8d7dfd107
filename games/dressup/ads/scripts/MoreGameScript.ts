/*
 * Fills a list with promoted games, moves it to and fro by a timer, and opens the game that is
 * tapped. Enabling connects the handlers and calls `setData`, which stores the rows, picks the
 * axis and starts the timer after a rest. Disabling removes the handlers and timers that are
 * registered under this script. The host decides both the axis and the kind of touch that opens a
 * game.
 */
import { type Box, clock, Label, List, Picture, Script, Shape, tweens } from '#engine';
import { TipManager } from '../../core/tipManager';
import { DataModule } from '../dataModule';
import { type ExportGame, GameListId, iconOf, nameOf } from '../exportServer';
import { gSdk } from '../gSdk';
import { fillStrip, getClor } from '../nameStrip';

/** A list of promoted games that scrolls back and forth by itself, as a strip or as a grid. */
export class MoreGame1 extends Script<Box> {
  declare owner: Box;
  /** The size of the strip behind a name. */
  downW = 200;
  downH = 54;
  data: ExportGame[] = [];
  /** Whether the list scrolls sideways. */
  isH = true;
  readonly getClor = getClor;
  private list!: List;

  onEnable(): void {
    this.list = this.owner.getChild('list', List);
    this.list.draw = (cell, index) => this.rederer(cell, index);
    this.list.on('cell', this, (type, index) => this.click(type, index));
    // Sideways on Toutiao, up and down on other hosts; the default of `isH` applies only to
    // callers that leave it out.
    this.setData(DataModule.Ins.getGameList(true), gSdk.isTT);
  }

  onDisable(): void {
    this.list.offAll(this);
    clock.stopAll(this);
  }

  setData(data: ExportGame[], isH = true): void {
    // The fields come first, since drawing a cell reads `data`.
    Object.assign(this, { data, isH });
    this.list.scroll = isH ? 'x' : 'y';
    this.list.array = data;
    clock.once(REST_MS, this, this.twMove);
  }

  stopMove(): void {
    tweens.stopAll(this.list);
  }

  /**
   * An arrow function, so that `this` stays the script when the clock calls it.
   */
  private readonly twMove = (): void => this.scrollEffect(this.list);

  /** Scrolls back and forth, by one unit at a time. */
  private scrollEffect(list: List): void {
    let step = 1;
    // With a range of 300, a step from 299 reaches 300 and turns, and the next one goes to 299; a
    // step from 1 to 0 turns likewise. The clamp keeps the position within the range, and a list
    // with nothing to scroll stays at 0.
    clock.every(STEP_MS, this, () => {
      const next = list.position + step;
      if (next >= list.range || next <= 0) step = -step;
      list.position = Math.max(0, Math.min(next, list.range));
    });
  }

  private rederer(cell: Box, index: number): void {
    const row = this.data[index];
    if (!row) return;
    cell.find('icon', Picture)?.set({ picture: iconOf(row) });
    cell.find('nameTxt', Label)?.set({ text: nameOf(row) });
    const strip = cell.find('downBg', Shape);
    if (strip) fillStrip(strip, this.downW, this.downH, index);
    // Row 0 gets the hot mark and row 1 the new mark; from row 2 on the mark is hidden.
    cell.find('hot', Picture)?.set({ visible: index < 2, picture: index ? 'main/icon-new.png' : 'main/icon-hot.png' });
  }

  private click(type: string, index: number): void {
    const row = this.data[index];
    if (!row) return;
    const succeed = () => DataModule.Ins.clickGameReqPomra(row, this.isH ? GameListId.strip : GameListId.grid);
    // WeChat opens the game as soon as the finger goes down. The check below then drops its click,
    // so one tap doesn't open the game twice.
    if (type === 'down' && gSdk.isWX) {
      gSdk.sdk.navigateToMiniProgram(row, succeed);
      this.stopMove();
    }
    if (type !== 'click' || gSdk.isWX || !this.isH) return;
    // Toutiao opens its own box of games, and the fifth argument hears how showing it went. Only
    // the code 1 raises the toast; the base adapter's 2 passes silently.
    if (gSdk.isTT) gSdk.sdk.showMoreGamesModal(row, null, null, null, (code) => this.showFailure(code));
    else gSdk.sdk.navigateToMiniProgram(row, succeed);
  }

  private showFailure(code: number): void {
    if (code === 1) TipManager.Ins.showMsgTip('打开更多游戏失败', this.owner);
  }
}

/** The time for which the list stands still at first. */
const REST_MS = 1000;
const STEP_MS = 10;
