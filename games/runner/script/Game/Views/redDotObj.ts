import { ui, VynCurrency, VynEvent } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { GameEvent } from '../events';
import type { SkillType } from '../gameEnum';

/** The red dot on a button: it pulses while something waits there. Its condition depends on the name of its parent. */
export class RedDotObj extends ui.Views.Base.RedDotObjUI {
  /** The skill that it watches, on a skill card. */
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

/** The condition for each parent name. */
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
