import { Picture } from '#engine';
import type { SkinLayout, SkinRenderObjLayout } from '../../../layouts';
import { VynClick, VynCurrency, VynDialogue, VynPlatform, VynScene } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import type { ItemRow } from '../data/items';
import { GameEff2D } from '../gameEff2D';
import { ItemPathWay, Part, ResType, SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import { SkinScene } from '../world/skinScenes';

/** The outfit shop: sells outfits. A tap tries one on, and equips it if the player owns it. */
export class Skin extends VynScene.SceneBase<SkinLayout> {
  private tab = 0;
  /** The selected outfit, and its index in the list. */
  private dataPitch!: { row: ItemRow; index: number };

  override vynOnAwake(): void {
    const { list } = this.owner;
    VessikSdk.showSpot();
    list.draw = (cell, index) => this.drawCell(cell, index);
    this.tapIndex = 0;
  }

  override vynButton(): void {
    const { btnGet, btnReturn } = this.owner;
    const { NoEffect } = VynClick.EmEffectType;
    for (const [i, tab] of this.tabs.entries()) this.btnOnDown(tab, () => (this.tapIndex = i), NoEffect);
    this.btnOnUp(btnGet, () => this.get(this.dataPitch.row));
    this.btnOnUp(btnReturn, () => this.openScene(Name.Start, null, true));
  }

  override vynOpenAniAfter(): void {
    Control3D.showSkinScene();
  }

  /** The index of the open tab. Setting it opens another one. */
  get tapIndex(): number {
    return this.tab;
  }
  set tapIndex(tab: number) {
    this.tab = tab;
    const { list } = this.owner;
    const rows = GameData.Skin.getSkinArrByPart(TAB_PARTS[tab]);
    const index = Math.max(rows.findIndex(isWorn), 0);
    this.dataPitch = { row: rows[index], index };
    for (const [i, button] of this.tabs.entries()) button.picture = `Game/UI/img_btn_tab_${i === tab ? 1 : 2}.png`;
    list.array = rows;
    if (TAB_PARTS[tab] === Part.wing) SkinScene.ins.turnBack();
    else SkinScene.ins.turnFront();
    this.showWay();
  }

  private get tabs(): Picture[] {
    return this.owner.boxTap.children.filter((tab) => tab instanceof Picture);
  }

  private drawCell(cell: SkinRenderObjLayout, index: number): void {
    const row = this.owner.list.array[index] as ItemRow;
    const { imgAniBoard, imgIcon, imgLock, imgDesIcon, lbDescribe } = cell;
    const { text, icon } = describe(row);
    imgAniBoard.visible = index === this.dataPitch.index;
    imgIcon.picture = `Game/UI/SkinIcon/${row.name}.png`;
    imgLock.visible = !row.complete;
    imgDesIcon.visible = Boolean(icon);
    if (icon) imgDesIcon.picture = `Game/UI/${icon}.png`;
    lbDescribe.text = text;
    lbDescribe.color = isWorn(row) ? 0x1f9d55 : 0x6b5a9c;
    lbDescribe.centerX = icon ? 10 : 0;
    this.btnOff(cell);
    this.btnOnUp(cell, () => this.choose(row, index));
  }

  private choose(row: ItemRow, index: number): void {
    this.dataPitch = { row, index };
    SkinScene.ins.change(row.ID);
    if (row.complete) GameData.Skin.setCompeletByData(row);
    this.refresh();
  }

  private refresh(): void {
    this.owner.list.refresh();
    this.showWay();
  }

  /** Shows the price of the selected outfit, or another way to obtain it, on the button. */
  private showWay(): void {
    const { btnGet, boxADNum, boxGoldNum } = this.owner;
    const { row } = this.dataPitch;
    btnGet.visible = !row.complete;
    for (const [pathWay, { box }] of Object.entries(WAYS)) this.owner[box].visible = pathWay === row.pathWay;
    boxADNum.text = videosOf(row);
    boxGoldNum.text = row.condition;
  }

  private get(row: ItemRow): void {
    const { hint } = WAYS[row.pathWay];
    if (hint) VynDialogue.showTips(hint);
    else if (row.pathWay === ItemPathWay.AD) VynPlatform.AD.showVideo(() => this.countVideo(row));
    else this.buy(row);
  }

  private countVideo(row: ItemRow): void {
    row.degreeNum = (row.degreeNum ?? 0) + 1;
    if (row.degreeNum >= Number(row.condition)) this.complete(row);
    else this.refresh();
  }

  private buy(row: ItemRow): void {
    const price = Number(row.condition);
    if (VynCurrency.Diamond.num < price) {
      this.openOverlayScene(Name.ADGetReward, { type: ResType.Diamond });
      return;
    }
    VynCurrency.Diamond.subNumDisPlayNode(price);
    this.complete(row);
    VynDialogue.showTips('购买成功！');
  }

  /** Unlocks and equips an outfit. */
  private complete(row: ItemRow): void {
    const { list } = this.owner;
    GameData.Skin.setCompeletByData(row);
    this.refresh();
    SkinScene.ins.change(row.ID);
    SkinScene.ins.celebrate();
    const cell = list.cellAt(list.array.indexOf(row));
    if (!this.live || !cell) return;
    GameEff2D.oneFireworks3(null, cell.toStage({ x: cell.width / 2, y: cell.height / 2 }));
    GameData.Sound.playSoundByID(SoundId.outfit);
  }
}

const TAB_PARTS = [Part.dress, Part.hair, Part.wing];

/** For each way to obtain an outfit: its box on the button, the text or icon in its cell, and the toast. */
const WAYS: Record<
  ItemPathWay,
  { box: keyof SkinLayout & `box${string}`; text?: string; icon?: string; hint?: string }
> = {
  [ItemPathWay.Free]: { box: 'boxFree', text: '已获得', hint: '已经获得！' },
  [ItemPathWay.Diamond]: { box: 'boxGold', icon: 'img_icon_money_01' },
  [ItemPathWay.LotteryChest]: { box: 'boxLotteryChest', text: '开宝箱', hint: '宝箱页面获取！' },
  [ItemPathWay.CheckIn]: { box: 'boxCheckIn', text: '签到获得', hint: '签到页面获取！' },
  [ItemPathWay.AD]: { box: 'boxAD', icon: 'img_icon_common_ad_02' },
  [ItemPathWay.LuckyWheel]: { box: 'boxLuckyWheel', text: '幸运抽奖', hint: '抽奖页面获取！' },
};

/** The text and the icon below an outfit. */
function describe(row: ItemRow): { text: string; icon?: string } {
  if (row.complete) return { text: isWorn(row) ? '装备中' : '已获得' };
  const { text, icon } = WAYS[row.pathWay];
  return { text: text ?? (row.pathWay === ItemPathWay.AD ? videosOf(row) : row.condition), icon };
}

function isWorn({ ID }: ItemRow): boolean {
  const { pitchDressID, pitchHairID, pitchWingID } = GameData.Skin;
  return [pitchDressID, pitchHairID, pitchWingID].includes(ID);
}

function videosOf({ degreeNum, condition }: ItemRow): string {
  return `(${degreeNum ?? 0}/${condition})`;
}
