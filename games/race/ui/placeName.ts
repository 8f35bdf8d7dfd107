import { clock } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import type { UI_FightLayout } from '../layouts';
import { sayFor } from './sayFor';

/** Shows the name of the map's best-known stretch when the player comes to it, unless the end countdown is shown. */
export class PlaceName {
  private wasBefore = false;

  constructor(private readonly hud: UI_FightLayout) {}

  update(): void {
    const { mainPlayer, roadManager } = GlobalUnit;
    const distance = roadManager.highlightDistance - mainPlayer.moveDistance;
    const name = NAMES[roadManager.roadConifg.scene_path];
    const isReached = this.wasBefore && distance < AHEAD_METRES && distance > 0;
    this.wasBefore = distance >= AHEAD_METRES;
    if (name && isReached && !this.hud.container_end_notice.visible) sayFor(NAME_MS, this.hud.text_place, name);
  }

  hide(): void {
    const { text_place } = this.hud;
    this.wasBefore = text_place.visible = false;
    clock.stopAll(text_place);
  }
}

/** The distance to the middle of the stretch at which the name is shown. */
const AHEAD_METRES = 62;
const NAME_MS = 2200;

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
