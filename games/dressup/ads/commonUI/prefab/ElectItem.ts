import { clock, Script, stage, swallowTouches } from '#engine';
import { TipManager } from '../../../core/tipManager';
import type { ElectItemLayout } from '../../../layouts';
import { Shake } from '../../../scripts/Shake';
import { ADConfig } from '../../adConfig';
import { DataModule } from '../../dataModule';
import { type ExportGame, GameListId, iconOf, nameOf } from '../../exportServer';
import { gSdk } from '../../gSdk';
import { fillStrip, getClor } from '../../nameStrip';
import { navigate } from '../../yk/navigate';

/** A rocking icon that shows the promoted games one after the other. It is hidden until it has some. */
export class ElectItem extends Script<ElectItemLayout> {
  declare owner: ElectItemLayout;
  /** The games that are shown: 0 for all, 1 for the first three. */
  itemType = 0;
  /** The game that is shown first: 0 for the first of the list, 1 for the middle one. */
  looptype = 0;
  elect_list?: ExportGame[];
  _curIdx = 0;
  _iTime = 0;
  _idataTime = 0;
  /** Whether the host allows the icon. */
  bwork = false;
  readonly getClor = getClor;

  onAwake(): void {
    this.owner.visible = false;
    this.itemShake();
  }

  onEnable(): void {
    swallowTouches(this.owner);
    this.owner.on('click', this, this.onClick);
  }

  onDisable(): void {
    this.owner.offAll(this);
  }

  onUpdate(): void {
    if (!this.bwork) {
      this.bwork = this.isAllowed();
      if (!this.bwork || !gSdk.isTT) return;
    }
    if (this.elect_list?.length) {
      this._iTime += clock.delta;
      if (this._iTime < INTERVAL_TIME) return;
      this._iTime = 0;
      this._curIdx += 1;
      this.updateItemUI();
      return;
    }
    this._idataTime += clock.delta;
    if (this._idataTime < INTERVAL_DATA) return;
    this._idataTime = 0;
    this.fetch();
  }

  getData(): ExportGame | undefined {
    const { elect_list } = this;
    if (elect_list?.length) return elect_list[this._curIdx % elect_list.length];
    console.log('没有导出数据');
    return undefined;
  }

  private isAllowed(): boolean {
    if (gSdk.isWX) return ADConfig.isPublicVersion() && ADConfig.yk_jump_switch;
    if (gSdk.isOP) return this.looptype === 0 && DataModule.Ins.yk_click_award_city();
    return gSdk.isTT;
  }

  private fetch(): void {
    if (gSdk.isWX) DataModule.Ins.getYKNewGameData((rows) => this.keep(rows));
    else this.keep(DataModule.Ins.getGameList(false));
  }

  private keep(rows: ExportGame[]): void {
    const isKept = rows.length > 0 && (this.itemType === 0 || this.itemType === 1);
    if (!this.live || !isKept) return;
    this.elect_list = this.itemType === 1 ? rows.slice(0, 3) : rows;
    if (this.looptype === 1) this._curIdx = Math.floor(this.elect_list.length / 2);
    console.log('开始', this._curIdx);
    this.owner.visible = true;
    this.updateItemUI();
  }

  private updateItemUI(): void {
    const row = this.getData();
    if (!row) return;
    const { icon, nameTxt, downBg, hot } = this.owner;
    icon.picture = iconOf(row);
    nameTxt.text = nameOf(row);
    fillStrip(downBg, 168, 54, this._curIdx);
    hot.visible = false;
  }

  private itemShake(): void {
    this.owner.addScript(Shake);
  }

  private onClick(): void {
    const row = this.getData();
    const fail = (code: number) => code === 1 && TipManager.Ins.showMsgTip('打开更多游戏失败', stage);
    if (gSdk.isTT) gSdk.sdk.showMoreGamesModal(DataModule.Ins.getGameList(false), 1, null, null, null, fail);
    else if (row && gSdk.isWX) navigate(row);
    else if (row) gSdk.sdk.navigateToMiniProgram(row, () => this.report());
  }

  /** Reports the jump, with the game that is shown when it has succeeded. */
  private report(): void {
    const row = this.getData();
    if (row) DataModule.Ins.clickGameReqPomra(row, GameListId.icon);
  }
}

/** The time for which each game is shown, in ms. */
const INTERVAL_TIME = 5000;
/** The time between an empty answer and the next request for the list, in ms. */
const INTERVAL_DATA = 1000;
