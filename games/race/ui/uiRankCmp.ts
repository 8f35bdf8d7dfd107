/*
 * Fills one row of the race results from a racer's state. UpdateInfo and UpdateSingle are the two
 * entry points, one for each race mode: each picks a background and then hands the racer and a
 * count to showRacer, which writes the parts common to both. showRacer decides by the game
 * manager's current mode which of the two count captions appears, so the entry point called has to
 * match that mode.
 */
import { createLayout, type Picture } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';
import { layouts, type RankRowLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';
import { finishTimeText } from './finishTimeText';

/** A row of the finish list: place, head, name, time, and bumps won or points. */
export class UIRankCmp extends WKUI<RankRowLayout> {
  get img_bg(): RankRowLayout {
    return this.owner;
  }
  get img_bg_single_self(): Picture {
    return this.owner.img_single_self;
  }
  get img_bg_team_self(): Picture {
    return this.owner.img_team_self;
  }
  get img_bg_team_enemy(): Picture {
    return this.owner.img_team_enemy;
  }
  get img_bg_team_mate(): Picture {
    return this.owner.img_team_team;
  }
  get icon_rank(): Picture {
    return this.owner.img_rank_icon;
  }
  get usr_icon(): Picture {
    return this.owner.img_icon;
  }

  /**
   * Builds the row from the layout and takes nothing from the row it is called on, so the caller
   * fills it afterwards.
   */
  GenNew(): UIRankCmp {
    return createLayout(layouts.RankRow).getScript(UIRankCmp) as UIRankCmp;
  }

  /** Shows a racer of a team race. */
  UpdateInfo(racer: PlayerCmp): void {
    const { img_team_other, text_name } = this.owner;
    const isMate = racer.teamId === GlobalUnit.mainPlayer.teamId;
    // Mates and opponents share one background; the colour of the name tells them apart.
    this.showBackground(racer === GlobalUnit.mainPlayer ? this.img_bg_team_self : img_team_other);
    text_name.color = isMate ? 0x1673c9 : 0xd42f55;
    this.showRacer(racer, racer.teamScore);
  }

  /** Shows a racer of a single race. */
  UpdateSingle(racer: PlayerCmp): void {
    // The player's row and the others use the same node, so its picture is set on each call.
    this.img_bg_single_self.picture = racer === GlobalUnit.mainPlayer ? OWN_ROW : 'rankend/box_4.png';
    this.showBackground(this.img_bg_single_self);
    this.showRacer(racer, racer.killCount);
  }

  private showBackground(shown: Picture): void {
    const { img_bg_single_self, img_bg_team_self, img_bg_team_enemy, img_bg_team_mate } = this;
    const { img_team_other } = this.owner;
    // Sets all five, so a row that is filled again doesn't keep its former background.
    for (const one of [img_bg_single_self, img_bg_team_self, img_bg_team_enemy, img_bg_team_mate, img_team_other])
      one.visible = one === shown;
  }

  private showRacer({ rankCount, iconUrl, name, finishTime, hasArrived }: PlayerCmp, count: number): void {
    const { icon_rank, usr_icon } = this;
    const { text_rank, text_name, text_time, img_kill, text_score, text_kill } = this.owner;
    const { isSigleModel } = GlobalUnit.gameManager;
    // Places count from 1: place 1 takes MEDALS[0], while place 4 reads past the end, gets
    // undefined and so shows its number instead of a medal.
    const medal = MEDALS[rankCount - 1];
    icon_rank.visible = Boolean(medal);
    text_rank.visible = !medal;
    if (medal) icon_rank.picture = medal;
    text_rank.text = Math.round(rankCount);
    usr_icon.picture = iconUrl;
    text_name.text = name;
    text_time.text = hasArrived ? `${finishTimeText(finishTime)}s` : '未完成';
    img_kill.visible = isSigleModel;
    text_score.visible = !isSigleModel;
    text_kill.text = Math.round(count);
  }
}

const OWN_ROW = 'rankend/box_1.png';
const MEDALS = ['ui_main/btn_jinpai.png', 'ui_main/btn_yingpai.png', 'ui_main/btn_tongpaii.png'];
