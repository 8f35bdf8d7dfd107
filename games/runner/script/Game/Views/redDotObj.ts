import { ui, VynCurrency, VynEvent } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { SkillType } from '../enums';
import { GameEvent } from '../events';

/** A dot on a button, which pulses while something waits there. What it watches, it knows by the name of its parent. */
export class RedDotObj extends ui.Views.Base.RedDotObjUI {
  /** On a skill: which one. */
  skill?: SkillType;

  override vynOnAwake(): void {
    VynEvent.register(GameEvent.redDotHint, this, () => this.update());
  }

  private update(): void {
    this.visible = WAITS[this.parent?.name ?? '']?.(this.skill as SkillType) ?? false;
    if (this.visible) this.aniHint.play(0, true);
    else this.aniHint.stop();
  }
}

/** Whether something waits on the button of that name. */
const WAITS: Record<string, (skill: SkillType) => boolean> = {
  btnSkin: () => GameData.Skin.getNoCompeletExCheckAndLottery,
  btnCheckIn: () => !GameData.CheckIn.today,
  btnLuckyWheel: () => GameData.LuckyWheel.todayFree,
  skill: (type) => {
    const { Skill } = GameData;
    const isFull = Skill.getCurLevelByType(type) >= Skill.getMaxLevelByType(type);
    return !isFull && VynCurrency.Diamond.num >= Skill.getCurConsumeByType(type);
  },
};
