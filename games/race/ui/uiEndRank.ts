import { clock, eases, pop, tweens } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import { WKUI } from '../framework/wkUI';
import type { UI_EndRankLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';
import { stopSpeedUpSound } from '../simulation/speedUpSound';
import { UIRankCmp } from './uiRankCmp';

/** The finish list: fills while the others still race, as one list or as a block of six rows for each team. */
export class UI_EndRank extends WKUI<UI_EndRankLayout> {
  /** The time between two rows that come in, in seconds. */
  private readonly _minTime = 0.05;
  /** The height of a row. */
  private readonly ysize = 86;

  /** The finishers of a single race. */
  private _cachePlayerCmp: PlayerCmp[] = [];
  /** The finishers of the player's team. */
  private _cacheBluePlayers: PlayerCmp[] = [];
  /** The finishers of the other team. */
  private _cacheRedPlayers: PlayerCmp[] = [];
  /** The rows of a team race: six of the player's team, six of the other. */
  private _itemList: UIRankCmp[] = [];
  private _multiStartY: number[] = [];
  /** The number of rows of the player's team that have come in. */
  private _currentBlueIndex = 0;
  /** The number of rows of the other team that have come in. */
  private _currentRedIndex = 0;
  /** The seconds until the next row may come in. */
  private _waitTime = 0;
  /** Whether the list holds all twelve racers. */
  private dataupdated = false;
  /** The number of rows in the list. */
  private listed = 0;

  onAwake(): void {
    GlobalUnit.uiRoot.ui_end_rank = this;
    const { btn_skip, list } = this.owner;
    btn_skip.on('click', this, this.skip);
    this.createRows();
    list.draw = ({ row }, index) => row.getScript(UIRankCmp)?.UpdateSingle(this._cachePlayerCmp[index]);
    this.visible = false;
  }

  /** Forgets the finishers of the last race. */
  ClearData(): void {
    this._cachePlayerCmp = [];
    this._cacheBluePlayers = [];
    this._cacheRedPlayers = [];
  }

  /** Adds the next finisher. */
  PushData(racer: PlayerCmp): void {
    const { gameManager, mainPlayer } = GlobalUnit;
    if (gameManager.isSigleModel) this._cachePlayerCmp.push(racer);
    else (racer.teamId === mainPlayer.teamId ? this._cacheBluePlayers : this._cacheRedPlayers).push(racer);
  }

  override onVisible(): void {
    const { btn_skip, sigleModelBg, img_vs, list } = this.owner;
    const { audioManager, gameManager, uiRoot } = GlobalUnit;
    VessikSdk.showSpot();
    for (const { owner: row } of this._itemList) {
      tweens.stopAll(row);
      row.x = OUTSIDE_X_UNITS;
    }
    this.dataupdated = false;
    this._currentBlueIndex = this._currentRedIndex = this.listed = 0;
    this._waitTime = this._minTime;
    btn_skip.visible = false;
    stopSpeedUpSound();
    const { isSigleModel } = gameManager;
    sigleModelBg.visible = isSigleModel;
    img_vs.visible = !isSigleModel;
    list.array = [];
    this.showPlace();
    if (!isSigleModel) this.showScores();
    btn_skip.centerY = isSigleModel ? 440 : 560;
    clock.once(SKIP_AFTER_MS, this, this.showSkip);
    uiRoot.root.ani_end_rank_init.play();
    if (!gameManager.isEnd) audioManager.PlaySound(Resdefine.audio_cheer);
  }

  override onUnvisible(): void {
    clock.stopAll(this);
  }

  override _OnUpdate(): void {
    this._waitTime -= clock.delta / 1000;
    if (this._waitTime >= 0) return;
    if (GlobalUnit.gameManager.isSigleModel) this.updateList();
    else this.updateTeams();
  }

  /** Shows the player's place, again with each finisher: the ranking may learn late of the player's arrival. */
  private showPlace(): void {
    this.owner.text_title.text = `你获得了第${Math.round(GlobalUnit.mainPlayer.rankCount)}名`;
  }

  // A single race

  private updateList(): void {
    const { list } = this.owner;
    const finishers = this._cachePlayerCmp;
    if (this.dataupdated || finishers.length === this.listed) return;
    this.showPlace();
    list.array = [...finishers];
    const own = finishers.findIndex((racer) => racer.isPlayer);
    if (own >= this.listed && own >= ROWS_IN_VIEW) list.scrollTo(own + 1 - ROWS_IN_VIEW); // it has just come in
    this.listed = finishers.length;
    this.dataupdated = finishers.length === GameConst.totalPlayerCount;
  }

  // A team race

  private createRows(): void {
    const { sample_item, rows } = this.owner;
    const template = sample_item.getScript(UIRankCmp) as UIRankCmp;
    this._itemList = [template];
    for (let slot = 1; slot < GameConst.totalPlayerCount; slot += 1) {
      const row = template.GenNew();
      rows.add(row.owner);
      row.owner.y = this.ysize * slot;
      this._itemList.push(row);
    }
    this._multiStartY = this._itemList.map((_, slot) => this.ysize * (slot % 6) + (slot < 6 ? -175 : 486));
  }

  private updateTeams(): void {
    if (this._currentBlueIndex < this._cacheBluePlayers.length) {
      this.enter(this._currentBlueIndex, this._cacheBluePlayers[this._currentBlueIndex]);
      this._currentBlueIndex += 1;
    }
    if (this._currentRedIndex < this._cacheRedPlayers.length) {
      this.enter(6 + this._currentRedIndex, this._cacheRedPlayers[this._currentRedIndex]);
      this._currentRedIndex += 1;
    }
    if (this._currentBlueIndex + this._currentRedIndex >= GameConst.totalPlayerCount) this.showSkip();
  }

  private enter(slot: number, racer: PlayerCmp): void {
    const row = this._itemList[slot];
    row.owner.y = this._multiStartY[slot];
    row.UpdateInfo(racer);
    tweens.to(row.owner, { x: 0 }, ENTRY_MS, { ease: eases.backOut });
    this._waitTime = this._minTime;
    this.showScores();
  }

  private showScores(): void {
    const { blueTeam, redTeam } = GlobalUnit.gameManager;
    this.owner.text_blue.value = Math.round(blueTeam);
    this.owner.text_red.value = Math.round(redTeam);
  }

  private readonly showSkip = (): void => {
    const { btn_skip } = this.owner;
    if (btn_skip.visible) return;
    btn_skip.visible = true;
    pop(btn_skip, 0, SKIP_POP_MS);
  };

  private skip(): void {
    this.visible = false;
    GlobalUnit.uiRoot.ui_end.ShowEnd(false);
  }
}

/** The number of rows of the list that are seen whole without scrolling. */
const ROWS_IN_VIEW = 7;
const SKIP_AFTER_MS = 5000;
const SKIP_POP_MS = 200;
const ENTRY_MS = 800;
/** Rows wait off the left edge of the screen. */
const OUTSIDE_X_UNITS = -800;
