import { clock, type Label } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { sayFor } from './sayFor';

/** Says the name of the stretch for which a slide is known, when the player comes to it. */
export class PlaceName {
  private wasBefore = false;

  constructor(private readonly label: Label) {}

  update(): void {
    const { mainPlayer, roadManager } = GlobalUnit;
    const way = roadManager.highlightDistance - mainPlayer.moveDistance;
    const name = NAMES[roadManager.roadConifg.scene_path];
    if (name && this.wasBefore && way < AHEAD_METRES && way > 0) sayFor(2200, this.label, name);
    this.wasBefore = way >= AHEAD_METRES;
  }

  hide(): void {
    this.wasBefore = this.label.visible = false;
    clock.stopAll(this.label);
  }
}

/** In metres, to the middle of the stretch. */
const AHEAD_METRES = 62;

const NAMES: Record<string, string | undefined> = {
  huadao_01: '鲸鱼肚子',
  huadao_02: '糖果漩涡',
  huadao_03: '大蟒蛇',
  huadao_04: '水晶洞',
  huadao_05: '摩天轮',
  huadao_06: '穿过灯塔',
  huadao_07: '生日蛋糕',
  huadao_08: '恐龙骨架',
  huadao_09: '雪花水晶球',
  huadao_10: '霓虹星门',
};
