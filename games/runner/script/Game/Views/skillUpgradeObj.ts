import type { SkillUpgradeRenderObjLayout } from '../../../layouts';
import { ui, VynClick, VynCurrency, VynDialogue, VynScene } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { ResType, type SkillType, SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import { RedDotObj } from './redDotObj';
import { flyUpgrade } from './upgradeFlight';

/** The skill cards of the home screen. A tap upgrades a skill for diamonds. */
export class SkillUpgradeObj extends ui.Views.SkillUpgradeObjUI {
  override vynOnAwake(): void {
    this.list.draw = (cell, type) => this.drawSkill(cell, type);
    this.list.array = Array.from({ length: GameData.Skill.getTypeNum }, () => null);
  }

  private drawSkill(cell: SkillUpgradeRenderObjLayout, type: SkillType): void {
    const { Skill } = GameData;
    const number = `0${type + 1}`;
    cell.name = 'skill'; // which tells the red dot what to watch
    cell.getChild('redDot', RedDotObj).skill = type;
    cell.imgBoard.picture = `Game/UI/img_jineng_di_${number}.png`;
    cell.imgName.picture = `Game/UI/img_text_skill_${number}.png`;
    cell.imgSkillIcon.picture = `Game/UI/icon_mainui_shengjiicon${number}.png`;
    cell.lbLevel.text = `等级${Skill.getCurLevelByType(type)}`;
    cell.lbConsume.text = Skill.getCurConsumeByType(type);
    cell.lbEffect.text = `${EFFECT_NAMES[type]}+${percent(type)}`;
    cell.ImgMaxLv.visible = isFull(type);
    cell.ImgResBoard.visible = !isFull(type);
    VynClick.off(cell.imgBoard);
    VynClick.btnOnUp(cell.imgBoard, this, () => this.upgrade(type), VynClick.EmEffectType.Largen);
  }

  private upgrade(type: SkillType): void {
    const { Skill, Sound } = GameData;
    const { Diamond } = VynCurrency;
    const price = Skill.getCurConsumeByType(type);
    if (isFull(type)) VynDialogue.showTips('等级已满');
    else if (Diamond.num < price) VynScene.openOverlayScene(Name.ADGetReward, { type: ResType.Diamond });
    else {
      VynDialogue.showTips('升级成功');
      Sound.playSoundByID(SoundId.skillUp);
      const before = percent(type).slice(0, -1);
      Skill.addLevelByType(type);
      Diamond.addNumDisPlayNode(-price);
      this.list.refresh();
      this.showGain(type, before);
    }
  }

  /** Shows the effect before and after the upgrade. */
  private showGain(type: SkillType, before: string): void {
    const cell = this.list.cellAt(type);
    if (!cell) return;
    const { lbEffect, aniRaise } = cell;
    lbEffect.text = `${before}→${percent(type)}`;
    const from = cell.toStage({ x: cell.width / 2, y: cell.height / 4 });
    flyUpgrade(cell.imgSkillIcon.picture, from, Control3D.girlOnStage(), Control3D.cheer);
    aniRaise.play(0, false, { done: () => this.list.refresh() });
  }
}

/** The value that each skill raises. */
const EFFECT_NAMES = ['速度', '开局', '钻石'];

function percent(type: SkillType): string {
  return `${Number((GameData.Skill.getSkillAdditionByType(type) * 100).toFixed(1))}%`;
}

function isFull(type: SkillType): boolean {
  return GameData.Skill.getCurLevelByType(type) >= GameData.Skill.getMaxLevelByType(type);
}
