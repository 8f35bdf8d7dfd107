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
    this.list.draw = (cell, index) => this.drawSkill(cell, this.list.array[index] as SkillRecord);
    this.list.array = Array.from({ length: GameData.Skill.getTypeNum }, (_, type) => ({ type, level: 1, consume: 0 }));
  }

  private drawSkill(cell: SkillUpgradeRenderObjLayout, record: SkillRecord): void {
    const { Skill } = GameData;
    const { type } = record;
    record.level = Skill.getCurLevelByType(type);
    record.consume = Skill.getCurConsumeByType(type);
    const number = `0${type + 1}`;
    cell.name = 'skill'; // tells the red dot which skill to watch
    cell.getChild('redDot', RedDotObj).skill = type;
    cell.imgBoard.picture = `Game/UI/img_jineng_di_${number}.png`;
    cell.imgName.picture = `Game/UI/img_text_skill_${number}.png`;
    cell.imgSkillIcon.picture = `Game/UI/icon_mainui_shengjiicon${number}.png`;
    cell.lbLevel.text = `等级${record.level}`;
    cell.lbConsume.text = record.consume;
    cell.lbEffect.text = `${EFFECT_NAMES[type]}+${percent(type)}`;
    cell.ImgMaxLv.visible = isFull(type);
    cell.ImgResBoard.visible = !isFull(type);
    VynClick.off(cell.imgBoard);
    VynClick.btnOnUp(cell.imgBoard, this, () => this.upgrade(record), VynClick.EmEffectType.Largen);
  }

  private upgrade({ type, consume }: SkillRecord): void {
    const { Skill, Sound } = GameData;
    const { Diamond } = VynCurrency;
    if (isFull(type)) VynDialogue.showTips('等级已满');
    else if (Diamond.num < consume) VynScene.openOverlayScene(Name.ADGetReward, { type: ResType.Diamond });
    else {
      VynDialogue.showTips('升级成功');
      Sound.playSoundByID(SoundId.skillUp);
      const before = percent(type);
      Skill.addLevelByType(type);
      Diamond.addNumDisPlayNode(-consume);
      this.list.refresh();
      this.showGain(type, before);
    }
  }

  /** Shows the effect before and after the upgrade. */
  private showGain(type: SkillType, before: string): void {
    const cell = this.list.cellAt(type);
    if (!cell) return;
    const { lbEffect, aniRaise } = cell;
    lbEffect.text = `${before}→${percent(type)}`.replaceAll('%', ''); // or it would not fit on the card
    const from = cell.toStage({ x: cell.width / 2, y: cell.height / 4 });
    flyUpgrade(cell.imgSkillIcon.picture, from, Control3D.girlOnStage(), Control3D.cheer);
    aniRaise.play(0, false, { done: () => this.list.refresh() });
  }
}

/** The contents of a skill card. */
interface SkillRecord {
  type: SkillType;
  level: number;
  consume: number;
}

/** The value that each skill raises. */
const EFFECT_NAMES = ['速度', '开局', '钻石'];

function percent(type: SkillType): string {
  return `${Number((GameData.Skill.getSkillAdditionByType(type) * 100).toFixed(1))}%`;
}

function isFull(type: SkillType): boolean {
  return GameData.Skill.getCurLevelByType(type) >= GameData.Skill.getMaxLevelByType(type);
}
