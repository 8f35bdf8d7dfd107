import { clock, Highlight, Scene3D, stage } from '#engine';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import type { PlayerReadyData } from '../framework/playerReadyData';
import { modelFile, Resdefine } from '../framework/resdefine';
import { CharactorConfig, type CharactorRow, type RoadRow } from '../framework/tables';
import { WKUtils } from '../framework/wkUtils';
import { FollowCamera } from './followCamera';
import { copyOfLoaded, loadedObject } from './loadedObject';
import { MagnetManager } from './magnetManager';
import { PlayerCmp } from './playerCmp';
import { Ranking } from './ranking';
import { drawReadyPlayers, ownName } from './readyPlayers';
import { releaseOtherMaps } from './releaseMaps';
import { stopSpeedUpSound } from './speedUpSound';

/** Runs a match: from the home screen through matchmaking, countdown and race to the results, and back. */
export class GameManager extends Ranking {
  aiPlayers: PlayerCmp[] = [];
  /** The twelve racers of the match in their start order. */
  readyPlayers: PlayerReadyData[] = [];
  /** `clock.now` at GO. */
  startTime = 0;
  hasFinishPlayer = false;
  /** Whether the race is being stepped. */
  isRunning = false;
  /** Whether the player has seen the finish list or his results: neither that list nor a revive is offered again. */
  isPlayerDone = false;
  private matchSkin!: CharactorRow;

  /** Builds the home screen's 3D scene in place of the last race's. */
  CreateMainScene(isFirst: boolean): void {
    const { roadManager } = GlobalUnit;
    if (!isFirst) {
      GlobalUnit.followCamera.owner.removeFromParent();
      roadManager.sceneObj?.removeFromParent();
      GlobalUnit.s3d.destroy();
    }
    GlobalUnit.s3d = stage.add(new Scene3D(), 0);
    roadManager.InitMainScene();
    this.Init(true);
    const rig = loadedObject(modelFile(Resdefine.cameraPath));
    if (!rig) return;
    GlobalUnit.followCamera = rig.getScript(FollowCamera) ?? rig.addScript(FollowCamera);
    GlobalUnit.s3d.add(rig);
    GlobalUnit.followCamera.Init();
    GlobalUnit.followCamera.ResetInitPos();
  }

  /** Gives the player a body with that skin. */
  UpdateMainPlayer(skinConfig: CharactorRow): void {
    const body = copyOfLoaded(modelFile(skinConfig.model_path));
    if (!body) {
      console.log('游戏资源加载失败,请退出游戏后重试');
      return;
    }
    GlobalUnit.mainPlayer?.DestorySelf();
    GlobalUnit.mainPlayer = body.addScript(PlayerCmp);
    GlobalUnit.s3d.add(body);
    GlobalUnit.mainPlayer.Init(skinConfig);
    const highlight = body.children[0].getScript(Highlight);
    if (highlight) Object.assign(highlight, OWN_OUTLINE);
    body.position.set(0, 0.17, GameConst.initPlayerDistance);
    body.angles.set(0, 0, 0);
    GlobalUnit.followCamera?.Init();
  }

  /** Puts the player on the home screen's slide, or all racers at their start positions. */
  Init(onlySelf: boolean): void {
    this.allPlayers = [];
    if (onlySelf) this.UpdateMainPlayer(this.ownSkin);
    else this.placeRacers();
  }

  /** Draws the racers and opens matchmaking. `trySkin` is for this race only. */
  StartMatch(isSingle: boolean, trySkin: CharactorRow | null = null): void {
    const { dataManager, roadManager } = GlobalUnit;
    VessikSdk.onGameStart(isSingle ? '普通模式' : '竞技赛', slideNumber(roadManager.roadConifg));
    this.matchSkin = trySkin ?? this.ownSkin;
    if (trySkin) {
      dataManager.AddTryCount(trySkin.id);
      dataManager.Save(); // a video has paid for the trial
    }
    this.readyPlayers = drawReadyPlayers(this.matchSkin);
    this.isSigleModel = isSingle;
    GlobalUnit.mainPlayer.name = ownName();
    GameConst.safeDistance = dataManager.currentRankInfo.safe_distance;
    DispatcherMrg.ins.eventTo('matchDrawn', { isSingle });
  }

  /** Lists the files of the race. */
  LoadAtMatch(urls: string[]): void {
    for (const { skinId } of this.readyPlayers) {
      const { blue_tex, red_tex } = CharactorConfig.data[skinId];
      urls.push(GlobalUnit.skinManager.GetSkinModelPath(skinId));
      if (!this.isSigleModel) urls.push(blue_tex, red_tex);
    }
    GlobalUnit.roadManager.LoadAtMatch(urls);
    GlobalUnit.effectManager.Preload(urls);
    if (this.matchSkin !== this.ownSkin) urls.push(modelFile(this.matchSkin.model_path));
  }

  /** Does nothing: the pictures of the racers need no preparation. */
  Load2DAtMatch(_urls: string[]): void {}

  /** Builds the race and starts the countdown. */
  PreStart(): void {
    const { roadManager, itemManager } = GlobalUnit;
    roadManager.InitFightScene();
    itemManager.InitRoad();
    this.Init(false);
    GlobalUnit.MagnetManager?.destroy();
    GlobalUnit.MagnetManager = GlobalUnit.mainPlayer.owner.addScript(MagnetManager);
    GlobalUnit.MagnetManager.init(itemManager._coinsList);
    DispatcherMrg.ins.eventTo('raceBuilt');
    GlobalUnit.Shake();
  }

  /** Starts the race, at GO. */
  StartGame(): void {
    const { dataManager, roadManager } = GlobalUnit;
    this.startTime = clock.now;
    dataManager.matchCoin = 0;
    DispatcherMrg.ins.eventTo('raceStarted');
    this.finishers = [];
    this.hasFinishPlayer = this.isEnd = this.isPlayerDone = false;
    this.isRunning = true;
    this.redTeam = this.blueTeam = 0;
    GlobalUnit.mainPlayer.StartMove();
    for (const racer of this.aiPlayers) racer.StartMove();
    GlobalUnit.aiManager.Init();
    console.log('游戏开始,当前赛道:', roadManager.roadConifg.scene_path);
  }

  /** Called in every frame, by the follow camera. */
  LogicUpdate(dt: number): void {
    if (!this.isRunning) return;
    for (const racer of this.aiPlayers) racer.LogicUpdate(dt);
    GlobalUnit.mainPlayer.LogicUpdate(dt);
    for (const racer of this.allPlayers) racer.CheckHitPlayers();
    GlobalUnit.aiManager.LogicUpdate(dt);
    this.UpdateRank();
  }

  /** Adds a racer whose race is over. The first one starts the countdown to the end of the race. */
  PlayerEndGame(racer: PlayerCmp): void {
    if (!this.hasFinishPlayer) {
      this.hasFinishPlayer = true;
      DispatcherMrg.ins.eventTo('endNear', GameConst.endWaitTime);
    }
    this.finishers.push(racer);
  }

  /** Ends the race for everybody. */
  EndGame(): void {
    this.isEnd = true;
    for (const racer of this.allPlayers) racer.EndGame();
  }

  /** Ends the race for the player, who has reached the pool or dropped out. The others race on. */
  StopGame(isPassed: boolean): void {
    const { followCamera, dataManager, mainPlayer } = GlobalUnit;
    if (this.isPlayerDone) return;
    const rank = dataManager.currentRankInfo.id;
    if (isPassed) GlobalUnit.PostEvent(Resdefine.ID_GAME + rank, '游戏通关', mainPlayer.rankCount);
    else GlobalUnit.PostEvent(Resdefine.ID_GAME + rank, '游戏死亡', rank);
    followCamera.StopFollow();
    if (isPassed) this.ShowEndRank();
    else DispatcherMrg.ins.eventTo('playerOut', { canReturn: !this.isEnd });
  }

  /** Shows the finish list, once in a race. */
  ShowEndRank(): void {
    if (this.isPlayerDone) return;
    this.isPlayerDone = true;
    DispatcherMrg.ins.eventTo('playerDone');
  }

  /** Puts the player back into the race, behind the last opponent. */
  Reborn(): void {
    const { mainPlayer, roadManager, followCamera } = GlobalUnit;
    this.isRunning = true;
    const last = [...this.allPlayers].reverse().find((racer) => racer !== mainPlayer);
    const isLastInPool = !last || last.isFinished;
    const end = roadManager.totalDistance - GameConst.safeDistance;
    mainPlayer.RestartMove(isLastInPool ? end : last.moveDistance - REVIVED_BEHIND_METRES, 0);
    mainPlayer.SpeedScale(GameConst.speedUpSpeed, GameConst.speedUpTime, true);
    DispatcherMrg.ins.eventTo('playerRevived');
    followCamera.StartFollow();
  }

  /** Returns to the home screen, on another map unless `noChange`. */
  ResetGame(noChange: boolean): void {
    const { roadManager } = GlobalUnit;
    this.isRunning = false;
    stopSpeedUpSound();
    GlobalUnit.audioManager.StopSound(Resdefine.audio_magnet);
    DispatcherMrg.ins.eventTo('raceLeft');
    if (noChange) {
      this._OnLoadFinished();
      return;
    }
    const urls: string[] = [];
    roadManager.PreLoad(urls);
    WKUtils.DownLoadFiles(urls, () => this._OnLoadFinished());
  }

  private _OnLoadFinished(): void {
    this.CreateMainScene(false);
    DispatcherMrg.ins.eventTo('lobbyBuilt');
    releaseOtherMaps();
  }

  private get ownSkin(): CharactorRow {
    return CharactorConfig.data[GlobalUnit.dataManager.currentSkinId];
  }

  private placeRacers(): void {
    if (this.matchSkin !== this.ownSkin) this.UpdateMainPlayer(this.matchSkin);
    this.aiPlayers = [];
    for (const data of this.readyPlayers) this.addRacer(data);
    if (!this.isSigleModel) {
      for (const racer of this.allPlayers) racer.ShowKuzi(racer.teamId === GlobalUnit.mainPlayer.teamId);
    }
    this.firstPlayer = this.allPlayers[this.allPlayers.length - 1];
  }

  private addRacer(data: PlayerReadyData): void {
    const racer = data.isSelf ? GlobalUnit.mainPlayer : this.createOpponent(data);
    if (!racer) return;
    const { teamId, name, iconUrl, rankCount } = data;
    Object.assign(racer, { teamId, name, iconUrl, rankCount });
    const { initPlayerDistance, initUnitDistance } = GameConst;
    const row = this.isSigleModel ? rankCount : Math.ceil(rankCount / 2);
    const angle = this.isSigleModel ? 0 : (teamId * 2 - 1) * TEAM_LANE_DEGREES;
    racer.SetInitPos(initPlayerDistance + initUnitDistance * (this.readyPlayers.length - row + 1), angle);
    this.allPlayers.push(racer);
  }

  private createOpponent({ skinId }: PlayerReadyData): PlayerCmp | null {
    const path = GlobalUnit.skinManager.GetSkinModelPath(skinId);
    const body = copyOfLoaded(path);
    if (!body) {
      console.log('资源', path, '加载失败');
      return null;
    }
    const racer = GlobalUnit.s3d.add(body).addScript(PlayerCmp);
    const { ai_ids } = GlobalUnit.dataManager.currentRankInfo;
    racer.Init(CharactorConfig.data[skinId]);
    racer.aiId = ai_ids[Math.min(this.aiPlayers.length, ai_ids.length - 1)];
    this.aiPlayers.push(racer);
    return racer;
  }
}

/** The number of a map's slide, such as 3 for "huadao_03". */
function slideNumber({ scene_path }: RoadRow): number {
  return Number(/\d*$/.exec(scene_path)?.[0]);
}

/** The distance behind the last opponent at which a revived player returns. */
const REVIVED_BEHIND_METRES = 10;
/** The outline by which the player finds his racer in the crowd. */
const OWN_OUTLINE = { outline: 1.5, outlineColor: '#ffffff' };
/** The angle from the middle of the channel to the start positions of each team, which stand side by side. */
const TEAM_LANE_DEGREES = 15;
