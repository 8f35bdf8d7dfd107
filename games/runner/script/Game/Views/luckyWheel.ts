import { clock, eases, Shape, tweens } from '#engine';
import type { LuckyWheelLayout, LuckyWheelRenderObjLayout } from '../../../layouts';
import { ui, VynAni2D, VynDate, VynDialogue, VynPlatform, VynScene, VynTimer, VynTools } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { GameEvent } from '../events';
import { ItemType, SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import { announce, give, reserve } from './reward';

/** The lucky wheel: draws one of eight prizes. One spin a day is free, each further one takes a video. */
export class LuckyWheel extends VynScene.SceneBase<LuckyWheelLayout> {
  /** The middle of the first sector, in degrees clockwise from the top. */
  private readonly firstRewardAngle = SECTOR_DEGREES / 2;
  private readonly turnLaps = 5;
  private readonly turnOneTime = 1000;
  private isDoTurning = false;
  /** The prize of the spin in progress. */
  private prize?: Item;

  override vynOnAwake(): void {
    VessikSdk.showSpot();
    this.updateRewardView();
    this.autoTurn();
    this.owner.btn_tips.on('click', this, () => this.openOverlayScene(Name.Probabilitypublicity));
  }

  override vynEvent(): void {
    this.evRegister(GameEvent.updateLuckyWheel, () => {
      this.displayNum();
      this.updateRewardView();
    });
  }

  override vynOnStart(): void {
    this.evNotify(GameEvent.updateLuckyWheel);
  }

  override vynButton(): void {
    const { btnADGet, btnLater } = this.owner;
    this.btnOnUp(btnADGet, () => this.turn());
    this.btnOnUp(btnLater, () => {
      if (this.isDoTurning) VynDialogue.showTips('请稍等！');
      else this.closeScene();
    });
  }

  /** Gives the prize if the screen closes during a spin. */
  override vynOnDisable(): void {
    this.stopAutoTurn();
    if (!this.prize) return;
    tweens.stopAll(this.owner.rewardContent);
    GameData.Sound.sotpSoundByID(SoundId.wheelTurn);
    give(this.prize);
  }

  private updateRewardView(): void {
    const { rewardContent } = this.owner;
    VynTools.Node.destroyAllChildren(rewardContent);
    for (const [sector, item] of GameData.LuckyWheel.getItemArr.entries()) {
      const { pivotX: x, pivotY: y } = rewardContent;
      const rotation = this.angleOf(sector);
      const cell = new ui.Views.LuckyWheelRenderObjUI().set({ name: String(sector), x, y, rotation });
      showPrize(rewardContent.add(cell), item);
    }
  }

  private displayNum(): void {
    const { lbNum, imgWordFree, imgWordTurn } = this.owner;
    const { todayFree } = GameData.LuckyWheel;
    lbNum.text = `${Number(todayFree)}次`;
    imgWordFree.visible = todayFree;
    imgWordTurn.visible = !todayFree;
  }

  private turn(): void {
    const { LuckyWheel } = GameData;
    if (this.isDoTurning) VynDialogue.showTips('等一下呗');
    else if (LuckyWheel.todayFree) {
      LuckyWheel.lastDate = VynDate.Now.date;
      this.playTurn();
      this.displayNum();
    } else VynPlatform.AD.showVideo(() => this.turnForVideo());
  }

  /**
   * Turns the wheel for a video. If it is spinning or closed when the video ends, the prize is given without a spin.
   */
  private turnForVideo(): void {
    if (this.live && !this.isDoTurning) this.playTurn();
    else give(GameData.LuckyWheel.ranReward);
  }

  private playTurn(): void {
    const { Sound, LuckyWheel } = GameData;
    const { rewardContent } = this.owner;
    this.stopAutoTurn();
    this.isDoTurning = true;
    Sound.playSoundByID(SoundId.wheelTurn);
    const prize = LuckyWheel.ranReward;
    this.prize = prize;
    reserve(prize);
    const angle = this.angleOf(prize.index);
    const time = this.turnLaps * this.turnOneTime + Math.floor((angle / 360) * this.turnOneTime);
    clock.once(time - 100, this, () => Sound.sotpSoundByID(SoundId.wheelTurn));
    const done = () => {
      Sound.playSoundByID(SoundId.wheelStop);
      rewardContent.rotation = 360 - angle;
      this.light(prize.index);
      this.win(prize);
    };
    tweens.to(rewardContent, { rotation: this.turnLaps * 360 - angle }, time, { ease: eases.cubicOut, done });
  }

  /** Flashes the winning sector and enlarges its prize. */
  private light(sector: number): void {
    const { rewardContent } = this.owner;
    const { pivotX: x, pivotY: y } = rewardContent;
    const start = sector * SECTOR_DEGREES - 90;
    const light = new Shape()
      .set({ alpha: 0, touchable: false })
      .sector(x, y, x, start, start + SECTOR_DEGREES, 0xffb300);
    const cell = rewardContent.getChild(String(sector), ui.Views.LuckyWheelRenderObjUI);
    rewardContent.add(light, 0);
    const flash = (times: number) =>
      VynAni2D.blink_FadeOut_v(light, 0, 1, 150, 0, () => (times > 1 ? flash(times - 1) : light.destroy()));
    flash(3);
    VynAni2D.swell_shrink(cell.icon, cell.icon.scaleX, cell.icon.scaleX * 1.4, 200);
  }

  private win(prize: Item): void {
    if (prize.type === ItemType.LuckyWheelAgain) {
      VynDialogue.showTips('抽奖次数+1！');
      give(prize);
      this.displayNum();
      this.endTurn();
      return;
    }
    clock.once(PRIZE_DELAY_MS, this, () => {
      announce(prize);
      this.endTurn();
      this.autoTurn();
    });
  }

  private endTurn(): void {
    this.isDoTurning = false;
    this.prize = undefined;
  }

  /** The middle of a sector, in degrees clockwise from the top. */
  private angleOf(sector: number): number {
    return sector * SECTOR_DEGREES + this.firstRewardAngle;
  }

  private autoTurn(): void {
    const { rewardContent } = this.owner;
    VynTimer.frameLoop(1, rewardContent, () => (rewardContent.rotation += 0.05));
  }

  private stopAutoTurn(): void {
    clock.stopAll(this.owner.rewardContent);
  }
}

const SECTOR_DEGREES = 45;
const PRIZE_DELAY_MS = 1000;

function showPrize({ icon, num }: LuckyWheelRenderObjLayout, { type, picSkin, number }: Item): void {
  const isOutfit = type === ItemType.Skin;
  icon.picture = picSkin;
  icon.scale(isOutfit ? 0.6 : 1);
  if (isOutfit) icon.y -= 22; // uses the room of the hidden number
  num.text = number;
  num.visible = !isOutfit;
}
