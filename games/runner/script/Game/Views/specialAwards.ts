import type { SpecialAwardsLayout } from '../../../layouts';
import { VynControl, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { GameEff2D } from '../gameEff2D';
import { ItemType, LevelMode, SkillType, SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import { SkinShowScene } from '../world/skinScenes';
import { payCounting } from './countedReward';

/** The special award: shows a won item, with a button to use it at once. */
export class SpecialAwards extends VynScene.SceneBase<SpecialAwardsLayout> {
  private award!: Item;
  private isPaid = false;

  override vynOnAwake(): void {
    this.award = { ...this.openData.itme };
    const { type, ID, picBigSkin } = this.award;
    VessikSdk.showSpot();
    VynControl.Game.level += 1;
    GameData.Sound.playSoundByID(SoundId.outfit);
    GameEff2D.interfacePointJet();
    const { imgReward, btnNextTime, boxPreview } = this.owner;
    const { box, later, isWorn } = LOOKS[type];
    this.owner[box].visible = true;
    imgReward.picture = picBigSkin;
    imgReward.visible = type !== ItemType.Skin;
    if (later) btnNextTime.picture = `Game/UI/img_icon_text_${later}.png`;
    btnNextTime.visible = Boolean(later);
    if (isWorn) SkinShowScene.ins.show(boxPreview, ID);
    if (type === ItemType.Currency) this.addBonus();
  }

  override vynButton(): void {
    const { btnNextTime, btnEndlessInto, btnSkinTry, btnCurrency3M, btnSkin, btnLuckyWheelAgain } = this.owner;
    const goHome = () => this.openScene(Name.Start);
    this.btnOnceUp(btnNextTime, () => (this.award.type === ItemType.Currency ? this.pay(1) : goHome()));
    this.btnOnceUp(btnEndlessInto, () => {
      GameData.Level.endlessFreeNum += 1;
      GameData.Level.mode = LevelMode.endless;
      goHome();
    });
    this.btnOnUpAD(btnCurrency3M, () => this.pay(2));
    for (const button of [btnSkinTry, btnSkin, btnLuckyWheelAgain]) this.btnOnUp(button, goHome);
  }

  private addBonus(): void {
    const { award } = this;
    award.number += Math.round(award.number * GameData.Skill.getSkillAdditionByType(SkillType.reward));
    this.owner.lbCurrencyNum.text = award.number;
  }

  private pay(times: number): void {
    if (this.isPaid) return;
    this.isPaid = true;
    const { ID, number } = this.award;
    payCounting(this.owner.lbCurrencyNum, ID, number * times, () => this.live && this.openScene(Name.Start));
  }
}

/** For each kind of award: its box, the picture of `btnNextTime` if that shows, and whether the girl wears it. */
const LOOKS: Record<ItemType, { box: keyof SpecialAwardsLayout & `box${string}`; later?: string; isWorn?: boolean }> = {
  [ItemType.Currency]: { box: 'boxCurrency', later: 'zhijielingqu' },
  [ItemType.Skin]: { box: 'boxSkin', isWorn: true },
  [ItemType.LuckyWheelAgain]: { box: 'boxLuckyWheelAgain' },
  [ItemType.EndlessMode]: { box: 'boxEndlessInto', later: 'xiacizaishuo' },
  [ItemType.SkinTry]: { box: 'boxSkinTry', later: 'xiacizaishuo', isWorn: true },
};
