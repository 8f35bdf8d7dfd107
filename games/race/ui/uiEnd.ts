/*
 * Settles a race that has ended for the player and shows its result. ShowEnd lets each race
 * through once and opens the screen, and onVisible then decides between win and loss before it
 * fills in the heading, coins, time and cups. That order matters, because the later steps read the
 * outcome and change the stored coins, records, cups and rank. The next button closes the screen
 * and hands the outcome on to the settle screen.
 */
import { clock } from '#engine';
import { SpotKind } from '#sdk';
import { EPropType } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MatterManager } from '../framework/matterManager';
import { Resdefine } from '../framework/resdefine';
import type { RankRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { UI_EndLayout } from '../layouts';
import { Celebration } from './celebration';
import { cupsFor } from './cupsFor';
import { type Ending, showEnding } from './endings';
import { finishTimeText } from './finishTimeText';
import { UIRankEndCmp } from './uiRankEndCmp';
import { noticeOf } from './unlocks';
import { wayPercent } from './wayPercent';

/** The results: shows place, time, coins and cups, which are worked out when the screen opens, once a race. */
export class UI_End extends WKUI<UI_EndLayout> {
  /** Whether the player has dropped out. */
  private _isDead = false;
  /**
   * Whether the race counts as a success. In a single race it is enough not to have dropped out,
   * whatever the place; a team race must also be won by the team.
   */
  private _isWin = true;
  /** Whether the other team has won the team race. */
  private _isRedWin = false;
  /** The start time of the race whose results were shown last: each race is settled once. */
  private settledRace = Number.NaN;

  private celebration!: Celebration;

  onAwake(): void {
    GlobalUnit.uiRoot.ui_end = this;
    this.celebration = new Celebration(this.owner);
    this.owner.btn_next.on('click', this, this.goOn);
    this.visible = false;
  }

  ShowEnd(isDead: boolean): void {
    const { gameManager } = GlobalUnit;
    // NaN equals nothing, so the first race always passes. A second pass for the same race would
    // multiply its coins and add its cups again.
    if (this.settledRace === gameManager.startTime) return;
    this.settledRace = gameManager.startTime;
    gameManager.isPlayerDone = true;
    this._isDead = isDead;
    // Comes last, because onVisible reads _isDead when the screen opens.
    this.visible = true;
  }

  override onVisible(): void {
    const { audioManager, gameManager, mainPlayer, uiRoot } = GlobalUnit;
    this.owner.text_coin.visible = false;
    VessikSdk.showSpot(SpotKind.result);
    audioManager.StopMusic();
    audioManager.StopSound(Resdefine.audio_water);
    uiRoot.ui_fight.endBoosts();

    // In a single race the finish time overrules what ShowEnd was told: a negative one means that
    // the player never finished. In a team race the argument stands.
    if (gameManager.isSigleModel) this._isDead = mainPlayer.finishTime < 0;
    this._isWin = !this._isDead && (gameManager.isSigleModel || this.hasTeamWon());
    if (this._isWin) {
      VessikSdk.onGameSuccess();
      audioManager.PlaySound(Resdefine.audio_win);
    } else VessikSdk.onGameFail();
    this.showHead();
    clock.everyFrames(1, this, this.turnLights);

    this.showCoins();
    this.showTime();
    this.settleCups();
  }

  private goOn(): void {
    this.visible = false;
    this.celebration.hide();
    GlobalUnit.ShowUI('ui_prefabs/ui_Settle.prefab', { isWin: this._isWin });
  }

  /** Whether the player's team has won. With equal points, the leader's team wins. */
  private hasTeamWon(): boolean {
    // The points in blueTeam count as those of the player's team. At 40 to 38 it wins; at 40 to 40
    // the teamId of the first racer decides.
    const { blueTeam, redTeam, firstPlayer } = GlobalUnit.gameManager;
    this._isRedWin = blueTeam === redTeam ? firstPlayer.teamId !== GlobalUnit.mainPlayer.teamId : redTeam > blueTeam;
    return !this._isRedWin;
  }

  /**
   * The order of the checks matters: dropping out outranks everything, and a team race ends as won
   * or lost whatever the player's own place. So only a single race can give 'late', 'champion' or
   * 'arrived'.
   */
  private get ending(): Ending {
    const { isSigleModel } = GlobalUnit.gameManager;
    const { hasArrived, rankCount } = GlobalUnit.mainPlayer;
    if (this._isDead) return 'out';
    if (!isSigleModel) return this._isWin ? 'teamWon' : 'teamLost';
    if (!hasArrived) return 'late';
    return rankCount === 1 ? 'champion' : 'arrived';
  }

  private showHead(): void {
    const { owner, ending, _isDead } = this;
    const { blueTeam, redTeam } = GlobalUnit.gameManager;
    const { rankCount, skinConfig } = GlobalUnit.mainPlayer;
    showEnding(owner, ending);
    owner.img_dead_title.visible = _isDead && MatterManager.inst.isReady && MatterManager.canShow;
    owner.text_way.text = `你滑完了${wayPercent()}%`;
    owner.text_title.text = `第${Math.round(rankCount)}名`;
    owner.text_blue.text = Math.round(blueTeam);
    owner.text_red.text = Math.round(redTeam);
    owner.swimmer.picture = `roleicon/${skinConfig.icon_path}`;
    if (ending === 'champion') this.celebration.show();
    else this.celebration.hide();
  }

  /**
   * Turns by a fixed step per frame, so the speed follows the frame rate.
   */
  private readonly turnLights = (): void => {
    const { lightRank, lightWin, lightfail } = this.owner;
    for (const light of [lightRank, lightWin, lightfail]) if (light.visible) light.rotation += 1;
  };

  /** Writes the race's coins, which some skins multiply. The layout's animation shows the label. */
  private showCoins(): void {
    const { dataManager, skinManager, mainPlayer } = GlobalUnit;
    const bonus = skinManager.GetProp(mainPlayer.skinConfig, EPropType.Coin);
    if (bonus) {
      // Rounds down and writes the result back, so later readers get the raised amount: 15 coins
      // at 1.5 make 22.5, stored as 22.
      dataManager.matchCoin = Math.floor(dataManager.matchCoin * bonus.pro_value);
      console.log('获得金币加成', bonus.pro_value);
    }
    this.owner.text_coin.text = Math.round(dataManager.matchCoin);
  }

  private showTime(): void {
    const { text_newscore } = this.owner;
    const { dataManager, mainPlayer, roadManager } = GlobalUnit;
    const { finishTime, hasArrived } = mainPlayer;
    const map = roadManager.roadConifg.scene_key;
    text_newscore.visible = !this._isDead && hasArrived;
    // Leaves before the comparison, since a negative finish time would beat any record.
    if (this._isDead) return;
    const time = finishTimeText(finishTime);
    const isRecord = finishTime < dataManager.GetFastScore(map);
    if (isRecord) dataManager.SetFastScore(map, finishTime);
    text_newscore.text = isRecord ? `你以${time}秒的成绩打破了最高纪录` : `你用了 ${time}秒`;
  }

  private settleCups(): void {
    const { dataManager, mainPlayer, uiRoot } = GlobalUnit;
    const rank = dataManager.currentRankInfo;
    this.showReward(rank);
    const bar = this.owner.progress_rank.getScript(UIRankEndCmp) as UIRankEndCmp;
    // A dropout neither gains nor loses cups, and the rank stays as it is.
    if (this._isDead) {
      bar.UpdateInfo(0);
      return;
    }
    // Counts first places in team races too, though their ending is never 'champion'.
    if (mainPlayer.rankCount === 1) dataManager.campionCount += 1;
    const change = cupsFor(rank, this._isRedWin);
    bar.UpdateInfo(change);
    uiRoot.root.ani_ui_end_init.play();
    // Must run before the cups are added, or the change would count twice: with 95 cups and a
    // change of 10 it looks up the rank for 105.
    this.changeRank(rank, dataManager.GetRankInfo(dataManager.cupCount + change));
    dataManager.cupCount += change;
    dataManager.Save();
    dataManager.UploadScore();
    GlobalUnit.PostEvent(Resdefine.ID_MAIN_SCENE, '金币数量', dataManager.coinCount);
  }

  private showReward(rank: RankRow): void {
    const { board, reward_bg, reward_text, reward_icon } = this.owner;
    const notice = noticeOf(rank);
    reward_bg.visible = notice !== '';
    board.height = reward_bg.visible ? 350 : 250;
    if (!reward_bg.visible) return;
    reward_text.text = notice;
    reward_icon.picture = rank.notice_icon;
  }

  /** Prepares the celebration of a rank-up and the new rank's first map. Its skins are stored with the cups. */
  private changeRank(before: RankRow, after: RankRow): void {
    // Relies on ids that grow with the rank. Equal ids do nothing, and a fall is only logged, so
    // it takes no skins away here.
    if (after.id > before.id) {
      console.log('段位升级');
      GlobalUnit.uiRoot.ui_main.rankInfo = after;
      GlobalUnit.roadManager.isFirstChange = true;
      GlobalUnit.dataManager.UnlockRankSkins(after);
    } else if (after.id < before.id) console.log('段位降级');
  }
}
