import { type Box, eases, type Point, tweens } from '#engine';
import { FastDelayDisplay } from '#sdk';
import type { CheckInDay6RenderObjLayout, CheckInDay7RrwardRenderObjLayout, CheckInLayout } from '../../../layouts';
import { VynDate, VynDialogue, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { ItemType } from '../enums';
import { Claim } from './claim';
import { announce, give } from './reward';

/** A reward for every day: six days of diamonds, which a video doubles, then three outfits at once. */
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

  /** Outfits can't be doubled, so the button doesn't promise it. */
  private offerLastDay(): void {
    const { aniDay7, imgWordDouble, imgWordPlain } = this.owner;
    aniDay7.play(0, true);
    imgWordDouble.visible = false;
    imgWordPlain.visible = true;
  }

  /** A video may end late, when the day has been taken without it; then it doubles what that has paid. */
  private checkIn(factor: number): void {
    if (!GameData.CheckIn.today) this.takeDay();
    claim?.pay(factor, () => this.closeScene()); // also one that has been opened anew meanwhile
  }

  private takeDay(): void {
    const { CheckIn } = GameData;
    const items = isLastDay() ? CheckIn.day7RwardArr : [CheckIn.dayArr6[CheckIn.num]];
    const [{ type, number, ID }] = items;
    CheckIn.num += 1;
    CheckIn.lastDate = VynDate.Now.date;
    this.owner.aniDay7.stop();
    const { listDay6 } = this.owner;
    listDay6.refresh();
    claim = type === ItemType.Skin ? undefined : new Claim(number, ID);
    if (claim) claim.from = middleOf(listDay6.cellAt(CheckIn.num - 1));
    else this.showOutfits(items);
  }

  private showOutfits(items: Item[]): void {
    if (this.live) announce(...items);
    else give(...items);
    this.closeScene();
  }
}

/** What today's check-in has paid. */
let claim: Claim | undefined;

function middleOf(cell: Box | null): Point | undefined {
  return cell?.toStage({ x: cell.width / 2, y: cell.height / 2 });
}

/** After six days, each one is the seventh. */
function isLastDay(): boolean {
  return GameData.CheckIn.num >= 6 && !GameData.CheckIn.today;
}

function refuse(): void {
  if (GameData.CheckIn.num < 6) VynDialogue.showTips('不可以');
}

function drawDay(cell: CheckInDay6RenderObjLayout, day: number, { picSkin, number }: Item): void {
  const { board, dayNum, icon, rewardNum, alreadyPic, imgMask, aniHint } = cell;
  const { num, today } = GameData.CheckIn;
  const isNext = day === num && !today;
  board.picture = `Game/UI/img_qiandao_di${isNext ? '_jintian' : ''}.png`;
  dayNum.picture = `Game/UI/img_icon_text_day${day + 1}.png`;
  icon.picture = picSkin;
  rewardNum.text = `x${number}`;
  alreadyPic.visible = num > day;
  imgMask.visible = num > day;
  cell.zOrder = isNext ? 10 : 1;
  aniHint.play(0, true);
  if (!isNext) aniHint.stop(); // at its first frame
}

function drawPrize({ icon, rewardNum }: CheckInDay7RrwardRenderObjLayout, { picBigSkin, number, type }: Item): void {
  icon.picture = picBigSkin;
  rewardNum.text = `x${number}`;
  rewardNum.visible = type !== ItemType.Skin;
}

/** The days come one after the other. */
function appear(cell: Box | null, day: number): void {
  if (!cell) return;
  cell.scale(0);
  tweens.to(cell, { scaleX: 1, scaleY: 1 }, 200, { delay: 80 + day * 50, ease: eases.backOut });
}
