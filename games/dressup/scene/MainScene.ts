import { Box, clock, onStageResize, tweens } from '#engine';
import { watchVideo } from '../ads/watchVideo';
import { EVENT_NAVIGATE_FAILED } from '../ads/yk/navigate';
import { HEAD_COUNT } from '../core/catalogue';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { gState } from '../core/gState';
import { Helper } from '../core/helper';
import { LevelData } from '../core/levelData';
import { ModelManager } from '../core/modelManager';
import { PersonAniManager } from '../core/personAniManager';
import { SceneManager } from '../core/sceneManager';
import { Screen } from '../core/screen';
import { fetchLaterScreens, fetchOffer } from '../core/screenFiles';
import { screens } from '../core/screens';
import { SoundManager } from '../core/soundManager';
import { stage } from '../core/stage';
import { UIManager } from '../core/uiManager';
import type { MainLayout } from '../layouts';
import { openResult } from './afterLevel';
import { Choosers } from './main/choosers';
import { Controls } from './main/controls';
import { decorate } from './main/decor';
import { Ending } from './main/ending';
import { Guide } from './main/guide';
import { Heads } from './main/heads';
import { mainHosts } from './main/hosts';
import { Mirror } from './main/mirror';
import { Painting } from './main/painting';
import { HANGER_VIEW, MODEL_VIEW, Room, START_VIEW } from './main/room';
import { Steps } from './main/steps';
import { showWish } from './main/wishMarks';
import { SignDialog } from './SignDialog';

/** The main scene: prepares each level, leads through its steps, and opens the screens that follow. */
export class MainScene extends Screen<MainLayout> {
  gameState = gState.START;
  /** The player's choices in this level; -1 for none yet. */
  modelId = -1;
  colorId = -1;
  patternId = -1;
  jewelryId = -1;
  /** The level to which a trial leads back: the regular level's index, and the custom level or 0. */
  originInfo = { level: 0, specialLevel: 0 };

  readonly normalFlow = openResult;

  room!: Room;
  painting!: Painting;
  choosers!: Choosers;
  heads!: Heads;
  guide!: Guide;
  mirror!: Mirror;
  controls!: Controls;
  private steps!: Steps;
  private ending!: Ending;
  /** The number of levels that have been set up. A late video counts only in the level for which it was watched. */
  private preparations = 0;

  onAwake(): void {
    this.room = new Room();
    this.painting = new Painting(this);
    this.choosers = new Choosers(this);
    this.heads = new Heads(this);
    this.guide = new Guide(this);
    this.mirror = new Mirror(this);
    this.controls = new Controls(this);
    this.steps = new Steps(this);
    this.ending = new Ending(this);
    const events = EventManager.getIns();
    events.on(EventManager.EVENT_START, this, this.gameStart);
    events.on(EventManager.EVENT_INIT, this, this.gameInit);
    events.on(EventManager.EVENT_SKIP_LEVEL, this, this.skipToLevel);
    events.on(EventManager.EVENT_SKIP_SPECIAL, this, this.skipToSpecial);
    events.on(EventManager.EVENT_SHOW_NATIVE, this, this.showVivonative);
    onStageResize(this.owner, () => this.owner.spTop.scale(Math.min(1, stage.height / MODEL_VIEW.height)));
    this.gameInit();
    SoundManager.getIns().init();
    mainHosts.built(this);
    stage.on(EVENT_NAVIGATE_FAILED, this, this.onShowListAd);
    VessikSdk.showBanner();
    void fetchOffer();
  }

  onEnable(): void {
    const { owner } = this;
    owner.spPurpose.y = 102;
    owner.spTop.y = 83;
    for (const promotion of ['elect-list-name', 'exitBtn']) owner.getChild(promotion, Box).visible = false;
    clock.onceFrames(1, owner, () => this.controls.showSdkWidgets()); // when they awake, they hide themselves
  }

  /** Sets up a level, by its number from 1; without a number, the first unfinished one. */
  gameInit(level?: number | null): void {
    const manager = GameManager.getIns();
    if (level) manager.realLevel = level - 1;
    const index = level ? manager.realLevel % manager.maxLevel : manager.getLevel();
    this.preparations += 1;
    this.changeGameState(gState.LOADING);
    manager.levelInfo = { ...LevelData[index] };
    this.clearLevel();
    this.controls.showStart(index);
    mainHosts.levelSetUp(this.owner);
    this.room.hanger.angles.y = 0;
    this.choosers.hide();
    if (!manager.isTrail) this.originInfo = { level: manager.realLevel, specialLevel: manager.specialLevel };
    this.heads.curTryRenwuTou = (index % HEAD_COUNT) + 1;
    this.heads.updateRenwuTou(this.heads.curTryRenwuTou);
    const { isFirst, realLevel } = manager;
    PersonAniManager.getIns().playPersonJin(() => {
      void ModelManager.getIns().decodePatterns();
      if (isFirst) this.room.surroundings.invite(realLevel); // what can come later doesn't hold up the start
    });
    this.changeGameState(gState.START);
    this.room.place(START_VIEW);
    decorate(this.room.mScene, realLevel);
    this.room.surroundings.show(realLevel);
    if (!isFirst) this.room.surroundings.invite(realLevel);
    this.painting.reset();
    manager.isFirst = false;
    if (!isFirst) SignDialog.openDaily();
  }

  /** Leads the player to the hanger. */
  gameStart(): void {
    mainHosts.levelStarted();
    this.goToHanger();
  }

  skipToLevel(level: number): void {
    const { curRenwuTou, curTryRenwuTou } = this.heads;
    GameManager.getIns().specialLevel = 0;
    this.gameInit(level);
    if (curRenwuTou !== curTryRenwuTou) this.heads.updateRenwuTou(curRenwuTou); // it was paid for
    this.gameStart();
  }

  /** Plays a custom level at once; the regular level that was set up stays as it is. */
  skipToSpecial(level: number): void {
    GameManager.getIns().specialLevel = level;
    mainHosts.levelSkipped();
    this.clearLevel();
    this.owner.imgPurpose.picture = `level/D-${level}.png`;
    this.goToHanger();
  }

  /** Restarts the level after a video. */
  restartGame(): void {
    const { preparations } = this;
    this.playVideo('观看完整视频才能重新开始', () => {
      const isPlaying = this.gameState >= gState.CLOTH_CHOOSE && this.gameState <= gState.JEWELRY_CHOOSE;
      if (isPlaying && preparations === this.preparations) this.restartGame2();
    });
  }

  /** Sets up the level again. A trial leads back to the regular level before it. */
  private restartGame2(): void {
    const manager = GameManager.getIns();
    mainHosts.levelLeft();
    if (manager.isTrail) {
      manager.isTrail = false;
      manager.specialLevel = this.originInfo.specialLevel;
      manager.realLevel = this.originInfo.level;
    }
    this.gameInit(manager.realLevel + 1);
  }

  /** Opens the offer that comes before a level. With another head than the level's own, that costs a video. */
  openOffer(): void {
    const open = () => screens.open(UIManager.TRYUSE, false);
    const { preparations } = this;
    if (!this.owner.vocStart.visible) open();
    else
      this.playVideo('观看完整视频才能解锁', () => {
        if (this.gameState === gState.START && preparations === this.preparations) open();
      });
  }

  nextStep(): void {
    this.steps.next();
  }

  changeGameState(state: gState): void {
    this.gameState = state;
    this.owner.spPurpose.visible = state >= gState.CLOTH_CHOOSE && state <= gState.JEWELRY_CHOOSE;
    showWish(this.owner, state);
    this.owner.spGold.visible = state === gState.START;
  }

  /** Shows the girl in the finished garment, and her reaction to the score. */
  goBackToModel(): void {
    this.ending.play();
  }

  playPerson(name: string): void {
    PersonAniManager.getIns().playPerson(name);
  }

  /** Runs the callback after a completed video. */
  playVideo(tipStr: string, callback: () => void): void {
    watchVideo(this.owner, tipStr, callback);
  }

  onShowListAd(): void {
    SceneManager.inst.openScene(UIManager.FULLAD1, false, null);
  }

  showVivonative(): void {
    mainHosts.openNativeAd();
  }

  // Unused: the layout has no buttons for these

  onClickMoreGame(): void {
    mainHosts.openMoreGames(this.owner);
  }

  onDesk(): void {
    mainHosts.addToDesktop(this.owner);
  }

  // Between the levels

  /** Clears the last level's timers, garment and choices. */
  private clearLevel(): void {
    const { room } = this;
    clock.stopAll(this);
    tweens.stopAll(room.hanger.angles);
    room.clearHanger();
    this.modelId = this.colorId = this.patternId = this.jewelryId = -1;
    for (const tool of [room.spray, room.brush]) {
      tool.active = false;
      tool.rest();
    }
    GameManager.getIns().score = 0;
  }

  private goToHanger(): void {
    Helper.getIns().lockScreen();
    this.controls.showPlay();
    this.room.glide(HANGER_VIEW, () => this.steps.begin());
    void fetchLaterScreens();
    const { isTrail, specialLevel, realLevel } = GameManager.getIns();
    this.room.surroundings.fetch(isTrail || specialLevel ? this.originInfo.level : realLevel + 1);
  }
}
