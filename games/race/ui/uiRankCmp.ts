import { createLayout } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';
import { layouts, type RankRowLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';
import { finishTimeText, isFinishTime } from './finishTime';

/** A row of the finish list: place, head, name, time, and bumps won or points. */
export class UIRankCmp extends WKUI<RankRowLayout> {
  GenNew(): UIRankCmp {
    return createLayout(layouts.RankRow).getScript(UIRankCmp) as UIRankCmp;
  }

  /** Shows a racer of a team race. */
  UpdateInfo(racer: PlayerCmp): void {
    const { img_team_self, img_team_other, text_name } = this.owner;
    const isMate = racer.teamId === GlobalUnit.mainPlayer.teamId;
    this.showBackground(racer === GlobalUnit.mainPlayer ? img_team_self : img_team_other);
    text_name.color = isMate ? 0x1673c9 : 0xd42f55;
    this.showRacer(racer, racer.teamScore);
  }

  /** Shows a racer of a single race. */
  UpdateSingle(racer: PlayerCmp): void {
    const { img_single_self } = this.owner;
    img_single_self.picture = racer === GlobalUnit.mainPlayer ? OWN_ROW : 'rankend/box_4.png';
    this.showBackground(img_single_self);
    this.showRacer(racer, racer.killCount);
  }

  private showBackground(shown: RankRowLayout['img_single_self']): void {
    const { img_single_self, img_team_self, img_team_enemy, img_team_team, img_team_other } = this.owner;
    for (const one of [img_single_self, img_team_self, img_team_enemy, img_team_team, img_team_other])
      one.visible = one === shown;
  }

  private showRacer({ rankCount, iconUrl, name, finishTime }: PlayerCmp, count: number): void {
    const { img_rank_icon, text_rank, img_icon, text_name, text_time, img_kill, text_score, text_kill } = this.owner;
    const { isSigleModel } = GlobalUnit.gameManager;
    const medal = MEDALS[rankCount - 1];
    img_rank_icon.visible = Boolean(medal);
    text_rank.visible = !medal;
    if (medal) img_rank_icon.picture = medal;
    text_rank.text = Math.round(rankCount);
    img_icon.picture = iconUrl;
    text_name.text = name;
    text_time.text = isFinishTime(finishTime) ? `${finishTimeText(finishTime)}s` : '未完成';
    img_kill.visible = isSigleModel;
    text_score.visible = !isSigleModel;
    text_kill.text = Math.round(count);
  }
}

const OWN_ROW = 'rankend/box_1.png';
const MEDALS = ['ui_main/btn_jinpai.png', 'ui_main/btn_yingpai.png', 'ui_main/btn_tongpaii.png'];
