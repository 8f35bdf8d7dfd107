import { type Box, clock, files, loadLayout, needed } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerReadyData } from '../framework/playerReadyData';
import { Resdefine } from '../framework/resdefine';
import { WKUI } from '../framework/wkUI';
import { WKUtils } from '../framework/wkUtils';
import { layouts, type ui_matchLayout } from '../layouts';
import type { MatchIconCmp } from './matchIconCmp';
import { UIMatchCmp } from './uiMatchCmp';

/**
 * Matchmaking: shows the heads of the twelve racers, who are known already, one by one while the race is being loaded.
 * Then the race is set up.
 */
export class UI_Match extends WKUI<ui_matchLayout> {
  override sortOrder = 2;
  declare openData: { isSingle: boolean };

  isSingle = true;
  private single_match!: UIMatchCmp;
  private multi_match!: Box;
  private multi_match_blue!: UIMatchCmp;
  private multi_match_red!: UIMatchCmp;
  /** The number of heads shown. */
  private _totalCount = 0;
  private _isModelLoaded = false;
  private _selfTeamId = 0;
  /** Changes with each opening; what an earlier one has left running is ignored. */
  private opening = 0;
  /** The time at which the screen was opened, in ms since 1970. */
  private _visbleTime = 0;

  onAwake(): void {
    const { content_bg, img_vs, team_blue, team_red } = this.owner;
    this.single_match = createGrid(content_bg, 4, 3, 32, 90, 130, 120);
    this.multi_match = img_vs;
    this.multi_match_blue = createGrid(team_blue, 3, 2, 78, 100, 150, 130);
    this.multi_match_red = createGrid(team_red, 3, 2, 78, 100, 150, 130);
    this.owner.img_bg.on('click', this, () => {}); // keeps taps from the home screen below
  }

  onEnable(): void {
    VessikSdk.showSpot();
    this.isSingle = this.openData.isSingle;
    this._isModelLoaded = false;
    this._visbleTime = Date.now();
    this.owner.content_bg.visible = this.isSingle;
    this.multi_match.visible = !this.isSingle;
    for (const grid of [this.single_match, this.multi_match_blue, this.multi_match_red]) grid.Reset();
    const { roadConifg, occasion } = GlobalUnit.roadManager;
    this.owner.text_map.text = `本场滑道：${roadConifg.scene_name}${occasion ? `·${occasion.name}` : ''}`;
    this.owner.aniOpen.play();
    this.load();
  }

  override _OnUpdate(): void {
    if (this._totalCount < GameConst.totalPlayerCount || !this._isModelLoaded) return;
    this._totalCount = 0;
    GlobalUnit.gameManager.PreStart(); // closes this screen
    GlobalUnit.PostEvent(Resdefine.ID_MAIN_SCENE, '匹配时间', (Date.now() - this._visbleTime) / 1000);
  }

  private load(): void {
    const { audioManager, gameManager, effectManager } = GlobalUnit;
    const self = gameManager.readyPlayers.find(({ isSelf }) => isSelf) as PlayerReadyData;
    this._totalCount = 1;
    this._selfTeamId = self.teamId;
    (this.isSingle ? this.single_match : this.multi_match_blue).icons[0].SetImg(self.iconUrl, true);

    this.opening += 1;
    const { opening } = this;
    const models: string[] = [];
    gameManager.LoadAtMatch(models);
    WKUtils.DownLoadFiles(models, async () => {
      await needed(() => loadLayout(layouts.MainScene)); // the pictures of the race's screens
      if (opening !== this.opening) return;
      effectManager.WarmUp();
      audioManager.prepareMusic(Resdefine.audio_gameBGM); // decoding it after GO would hold up the race
      this._isModelLoaded = true;
    });
    const heads = gameManager.readyPlayers.map(({ iconUrl }) => iconUrl);
    gameManager.Load2DAtMatch(heads);
    void files.loadAll(heads).then(() => {
      if (opening === this.opening) this.showOthers();
    });
  }

  /** Shows the heads of the opponents, each after a random time. */
  private showOthers(): void {
    for (const [icon, { iconUrl }] of this.pairs()) {
      clock.once(MathEx.RandomInt(...HEAD_DELAY_MS), icon, () => {
        icon.SetImg(iconUrl);
        this._totalCount += 1;
      });
    }
  }

  /** The opponents with their slots in the grids, of which the first one is the player's. */
  private pairs(): [MatchIconCmp, PlayerReadyData][] {
    const others = GlobalUnit.gameManager.readyPlayers.filter(({ isSelf }) => !isSelf);
    const slotsFor = (racers: PlayerReadyData[], grid: UIMatchCmp, first: number) =>
      racers.map((racer, i): [MatchIconCmp, PlayerReadyData] => [grid.icons[first + i], racer]);
    if (this.isSingle) return slotsFor(others, this.single_match, 1);
    const isMate = ({ teamId }: PlayerReadyData) => teamId === this._selfTeamId;
    return [
      ...slotsFor(others.filter(isMate), this.multi_match_blue, 1),
      ...slotsFor(
        others.filter((racer) => !isMate(racer)),
        this.multi_match_red,
        0,
      ),
    ];
  }
}

function createGrid(node: Box, ...measures: Parameters<UIMatchCmp['InitBaseIcons']>): UIMatchCmp {
  const grid = node.getScript(UIMatchCmp) as UIMatchCmp;
  grid.InitBaseIcons(...measures);
  return grid;
}

/** The shortest and the longest time until an opponent's head is shown. */
const HEAD_DELAY_MS = [500, 2000] as const;
