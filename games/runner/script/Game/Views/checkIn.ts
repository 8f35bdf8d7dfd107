import { type Box, pop } from '#engine';
import { FastDelayDisplay } from '#sdk';
import type { CheckInDay6RenderObjLayout, CheckInDay7RrwardRenderObjLayout, CheckInLayout } from '../../../layouts';
import { VynDate, VynDialogue, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { ItemType } from '../gameEnum';
import { CurrencyClaim } from './claim';
import { announce, give } from './reward';

/** The daily sign-in: gives diamonds on six days, which a video doubles, then three outfits at once. */
export class CheckIn extends VynScene.SceneBase<CheckInLayout> {
  override vynOnAwake(): void {
    const { listDay6, listDay7Reward, btnCheck, btnADGet, lbAlready, UIView } = this.owner;
    const { dayArr6, day7RwardArr, today } = GameData.CheckIn;
    VessikSdk.showSpot();
    listDay6.draw = (cell, day) => drawDay(cell, day, dayArr6[day]);
    listDay6.array = dayArr6;
    for (const day of dayArr6.keys()) appear(listDay6.cellAt(day), day);
    listDay7Reward.draw = (cell, i) => drawPrize(cell, day7RwardArr[i]);
    listDay7Reward.width = 178 * day7RwardArr.length;
    listDay7Reward.array = day7RwardArr;
    listDay7Reward.visible = false; // the panel has a picture of them
    if (isLastDay()) this.offerLastDay();
    btnCheck.visible = !today;
    btnADGet.visible = !today;
    lbAlready.visible = today;
    new FastDelayDisplay(UIView);
  }

  override vynButton(): void {
    const { btnCheck, btnADGet } = this.owner;
    const isOpen = () => !GameData.CheckIn.today;
    this.btnOnUp(btnCheck, () => (isOpen() ? this.checkIn(1) : refuse()));
    this.btnOnUpADCondition(btnADGet, isOpen, () => this.checkIn(2), refuse);
  }

  /** Shows the last day, which can't be doubled, without the video button. */
  private offerLastDay(): void {
    const { aniDay7, imgWordDouble, imgWordPlain } = this.owner;
    aniDay7.play(0, true);
    imgWordDouble.visible = false;
    imgWordPlain.visible = true;
  }

  /** Signs in for today. If the plain reward was taken before the video ends, the video pays the difference. */
  private checkIn(factor: number): void {
    if (isLastDay()) this.onBtnDay7();
    else if (!GameData.CheckIn.today) this.onDay6select();
    claim?.pay(factor, this.close);
  }

  private onDay6select(): void {
    const { dayArr6, num } = GameData.CheckIn;
    const item = dayArr6[num];
    this.stamp();
    if (isOutfit(item)) this.showOutfits([item]);
    else claim = new CurrencyClaim(item.number, item.ID);
  }

  /** Takes the reward of the last day. Outfits come in one pop-up; anything else is paid at once, and never doubled. */
  private onBtnDay7(): void {
    const items = GameData.CheckIn.day7RwardArr;
    const outfits = items.filter(isOutfit);
    this.stamp();
    for (const item of items) if (!isOutfit(item)) new CurrencyClaim(item.number, item.ID).pay(1, this.close);
    if (!outfits.length) return;
    this.showOutfits(outfits);
    this.close();
  }

  private stamp(): void {
    const { CheckIn } = GameData;
    CheckIn.num += 1;
    CheckIn.lastDate = VynDate.Now.date;
    claim = undefined;
    this.owner.aniDay7.stop();
    this.owner.listDay6.refresh();
  }

  private showOutfits(items: Item[]): void {
    if (this.live) announce(...items);
    else give(...items);
  }

  /** Closes by name, so that a sign-in that was reopened meanwhile closes, too. */
  private readonly close = () => this.closeScene(this.owner.name);
}

/** The payout of today's sign-in. */
let claim: CurrencyClaim | undefined;

/** Whether today pays the reward of the last day, as every sign-in from the seventh on does. */
function isLastDay(): boolean {
  return GameData.CheckIn.num >= 6 && !GameData.CheckIn.today;
}

function isOutfit({ type }: Item): boolean {
  return type === ItemType.Skin;
}

function refuse(): void {
  if (GameData.CheckIn.num < 6) VynDialogue.showTips('不可以');
}

function drawDay(cell: CheckInDay6RenderObjLayout, day: number, { iconSkin, number }: Item): void {
  const { board, dayNum, icon, rewardNum, alreadyPic, imgMask, aniHint } = cell;
  const { num, today } = GameData.CheckIn;
  const isNext = day === num && !today;
  board.picture = `Game/UI/img_qiandao_di${isNext ? '_jintian' : ''}.png`;
  dayNum.picture = `Game/UI/img_icon_text_day${day + 1}.png`;
  icon.picture = iconSkin;
  rewardNum.text = `x${number}`;
  alreadyPic.visible = num > day;
  imgMask.visible = num > day;
  cell.zOrder = isNext ? 10 : 1;
  aniHint.play(0, true);
  if (!isNext) aniHint.stop(); // at its first frame
}

function drawPrize({ icon, rewardNum }: CheckInDay7RrwardRenderObjLayout, item: Item): void {
  icon.picture = item.picBigSkin;
  rewardNum.text = `x${item.number}`;
  rewardNum.visible = !isOutfit(item);
}

/** Pops up the cells of the days one after the other. */
function appear(cell: Box | null, day: number): void {
  if (!cell) return;
  pop(cell, 0, 200, { delay: 80 + day * 50 });
}
