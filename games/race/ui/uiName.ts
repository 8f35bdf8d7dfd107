import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';
import type { UI_NameLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';
import { UINameCmp } from './uiNameCmp';

/** The name tags of a race. */
export class UI_Name extends WKUI<UI_NameLayout> {
  /** The racers that have a tag, and their tags in the same order. */
  private _bindCmps: PlayerCmp[] = [];
  private _cacheTexts: UINameCmp[] = [];
  /** The tag that all others are made from. */
  private _nameCmp!: UINameCmp;

  onAwake(): void {
    GlobalUnit.uiRoot.ui_name = this;
    this._nameCmp = this.owner.head_info.getScript(UINameCmp) as UINameCmp;
    this.visible = false;
  }

  override onVisible(): void {
    this.owner.head_info.visible = false;
  }

  override onUnvisible(): void {
    for (const racer of this._bindCmps) racer.head_text = null; // some may still race, and would change a tag that is gone
    for (const tag of this._cacheTexts) tag.owner?.destroy();
    this._bindCmps = [];
    this._cacheTexts = [];
  }

  GenNewName(racer: PlayerCmp): void {
    const tag = this._nameCmp.GenNew(racer);
    racer.head_text = tag;
    this.owner.add(tag.owner);
    tag.SetColorHex(...this.colorsOf(racer));
    this._bindCmps.push(racer);
    this._cacheTexts.push(tag);
  }

  showPlace(racer: PlayerCmp): void {
    this._cacheTexts[this._bindCmps.indexOf(racer)]?.UpdateRank();
  }

  UpdateAllUIPos(): void {
    const { followCamera, mainPlayer } = GlobalUnit;
    for (let i = 0; i < this._cacheTexts.length; i += 1)
      this._cacheTexts[i].UpdatePos(followCamera.camera, this._bindCmps[i] !== mainPlayer);
  }

  private colorsOf({ teamId }: PlayerCmp): [fill: number, stroke: number] {
    if (GlobalUnit.gameManager.isSigleModel) return [0xd3d3d3, 0x424242];
    return teamId === GlobalUnit.mainPlayer.teamId ? [0xadd9ff, 0x115c9d] : [0xff6c6f, 0x580000];
  }
}
