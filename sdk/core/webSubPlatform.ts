import { clock, nextRetry, sound } from '#engine';
import settings from '#settings';
import type { Script } from '../../deployments/settings';
import { SdkAD } from './ad';
import { SdkCache } from './cache';
import { VIDEO_STARTED, VideoAdState } from './definitions';
import { askHost, tellHost, waitForHostScripts } from './host';
import { SdkNativeUtils } from './nativeUtils';
import { gameOptions } from './options';
import { page } from './page';
import { PlatformBase } from './platformBase';
import { SdkReport } from './report';
import { runScript } from './scripts';
import { SdkManager } from './sdkManager';
import { wait } from './timeouts';
import { asNumber, isRecord, parse } from './values';

/**
 * The hall's app, in whose web view the game runs. The app is reached through functions that its bridge script puts on the
 * page; the page brings neither that script nor the plugin runtime beneath it, so both are fetched when the SDK starts.
 */
export class WebSubPlatform extends PlatformBase {
  override ptName = 'websub';
  /** Whether the app was under review when the SDK started. */
  _isShenhe = true;
  /** The number of further tries to get the online parameters. */
  ReTrytimes = 3;

  /** The number of videos that the host may still show for earlier requests. */
  private leftOver = 0;
  /** Whether the last request for a video has reached the host. */
  private isVideoAsked = false;
  private waitForNextVideo?: ReturnType<typeof setTimeout>;
  /** Resolves when each of the host's scripts has run or was given up. */
  private scriptsTried?: Promise<unknown>;
  /** Ends the start's waits for the host. */
  private readonly longestWait = wait(LONGEST_WAIT_MS);

  override init(): void {
    SdkManager.logInfo('h5-初始化');
    this.setGlobalFunction();
    this._isShenhe = this.isOpen(KEY_IS_SHENHE);
    this.setSdkMethod();
  }

  /** Never fails: while the host's scripts can't be loaded, the game runs on without a host. */
  override login(): Promise<unknown> {
    const scripts = [settings.hostBridge, settings.hostRuntime];
    const firstTries = scripts.map((script) => this.loadRemoteScriptWithAsync(script));
    const inTheEnd = scripts.map((script, i) => this.loadInTheEnd(script, firstTries[i]));
    void waitForHostScripts(Promise.all(inTheEnd));
    this.scriptsTried = Promise.all(firstTries);
    return Promise.race([this.scriptsTried, this.longestWait]);
  }

  /**
   * Replaces two members of the facade: review mode and the online parameters come from the host. A slow host delays the
   * start only for a while, but its answers count whenever they come.
   */
  setSdkMethod(): void {
    SdkManager.logInfo('h5-设置sdk方法');
    SdkManager.isShenhe = () => this._isShenhe;
    SdkManager.initOnlineData = () => Promise.race([this.askForOnlineData(), this.longestWait]);
  }

  /** Defines what the host calls: when it stops and resumes the game, and when a video has ended. */
  setGlobalFunction(): void {
    SdkManager.logInfo('h5-设置全局函数');
    page.Tamber_cpp_Calljs_setMusic = (play) => {
      if (play) {
        clock.resume();
        sound.resume();
        SdkAD.hostIsBack();
      } else {
        clock.pause();
        sound.pause();
      }
    };
    page.cpp_Calljs = (code, flag) => {
      SdkManager.logInfo(`=====Tamber_oc_Calljs===================${code}  ${flag}`);
      if (Number(code) === VIDEO_STARTED) this.videoStarted();
      if (Number(code) === VIDEO_ENDED) this.videoEnded(Boolean(flag));
    };
  }

  /**
   * Runs a script that the settings name, or one by its address. Tries again after a second, after two, after four; then
   * gives up. Returns whether the script has run.
   */
  async loadRemoteScriptWithAsync(script: Script | string, maxRetries = 3, baseDelay = 1000): Promise<boolean> {
    if (typeof script !== 'string' && !(script.address && script.digest)) return true; // there is none
    for (let failures = 1; !(await runScript(withDigest(script))); failures += 1) {
      if (failures > maxRetries) return false;
      const delay = baseDelay * 2 ** (failures - 1);
      console.error(`脚本加载失败，${delay}ms 后第 ${failures}/${maxRetries} 次重试`);
      await wait(delay);
    }
    SdkManager.logInfo('脚本加载成功');
    return true;
  }

  /** Runs a remote script without trying again. */
  async loadRemoteScript(script: Script | string, callback: (element: HTMLScriptElement) => void): Promise<void> {
    const element = await runScript(withDigest(script));
    if (element) SdkManager.logInfo('脚本加载成功');
    else console.error('脚本加载失败，请检查链接是否正确或网络是否正常');
    if (element) callback(element);
  }

  getHaveVideo(): boolean {
    const isOpen = this.isOpen(KEY_OPEN_VIDEO);
    SdkManager.logInfo(isOpen ? 'h5-可以看视频' : 'h5-不能看视频');
    return isOpen;
  }

  getStringValue(key: string): string {
    return page.getValue2?.(key) ?? '';
  }

  isOpen(key: string): boolean {
    return this.isOpenInt(key) === 1;
  }

  isOpenInt(key: string): number {
    const value = page.getValue2 ? Number.parseInt(page.getValue2(key), 10) : 0;
    SdkManager.logInfo(`h5-获取开关:${key}:${value}`);
    return value;
  }

  override vibrateShort(): void {
    this.vibrateCustom(30);
  }

  override vibrateLong(): void {
    this.vibrateCustom(100);
  }

  vibrateCustom(milliseconds: number): void {
    if (gameOptions.withoutBridge && !page.vibrate) return;
    SdkManager.logInfo(`h5-震动:${milliseconds}`);
    if (gameOptions.withoutBridge) page.vibrate = vibrateWithoutBridge;
    tellHost('vibrate', milliseconds);
  }

  callPay(_action: number, callback?: (state: number) => void): void {
    callback?.(0);
  }

  override showVideo(callback?: (state: VideoAdState) => void): Promise<void> {
    clearTimeout(this.waitForNextVideo);
    if (this._videoResolver && this.isVideoAsked) this.leftOver += 1;
    this.isVideoAsked = Boolean(page.showReward);
    return super.showVideo(callback);
  }

  /** Asks the host for a video. The outcome comes through `cpp_Calljs`. */
  override showRewardedVideoAd(): void {
    SdkManager.logInfo('showReward: ', Boolean(page.showReward));
    if (!tellHost('showReward')) this.videoResolver(VideoAdState.error);
  }

  showRate(): void {
    SdkNativeUtils.callAndroid(ACTION_RATE);
  }

  newJumpApp(jump: { success?(): void; umid?: string }): void {
    jump.success?.();
    jump.umid = page.oppoGetOnlineDataId ?? '';
  }

  /**
   * Loads a script after the first tries have failed: it is tried again at each tap on the retry overlay, and whenever the
   * network is back.
   */
  private async loadInTheEnd(script: Script, firstTries: Promise<boolean>): Promise<void> {
    let retry = nextRetry(); // it may come while a try is still running
    let hasRun = await firstTries;
    while (!hasRun) {
      await retry;
      retry = nextRetry();
      hasRun = await this.loadRemoteScriptWithAsync(script);
    }
  }

  private videoStarted(): void {
    clearTimeout(this.waitForNextVideo);
    SdkAD.videoIsPlaying();
  }

  /**
   * Ends the request for a video. The host doesn't say for which request it was. A player who has asked twice may close the
   * first video and watch the second, so the first doesn't end his request if another one starts right after it.
   */
  private videoEnded(isRewarded: boolean): void {
    clearTimeout(this.waitForNextVideo);
    if (this._videoResolver && (isRewarded || !this.leftOver)) {
      this.videoResolver(isRewarded ? VideoAdState.complete : VideoAdState.uncomplete);
    } else if (this.leftOver) {
      this.leftOver -= 1;
      this.waitForNextVideo = setTimeout(() => this.videoResolver(VideoAdState.uncomplete), BETWEEN_VIDEOS_MS);
    }
  }

  private async askForOnlineData(): Promise<void> {
    await this.scriptsTried;
    SdkManager.logInfo('h5-初始化在线数据');
    try {
      SdkReport.gameCustomEvents('open_ad');
      await this.readHeader();
      await this.readLoginData();
    } catch (error) {
      SdkManager.logInfo('h5-获取在线参数失败: ', error);
      void this.askAgainLater();
    }
  }

  private async askAgainLater(): Promise<void> {
    if (this.ReTrytimes <= 0) return;
    this.ReTrytimes -= 1;
    await wait(5000);
    SdkManager.logInfo('重试 获取广告配置');
    await this.askForOnlineData();
  }

  private async readHeader(): Promise<void> {
    const text = await page.getHeader?.();
    if (!text) return;
    const header = parse<HostHeader>(text);
    if (!isRecord(header)) throw new Error('the header is not a JSON record'); // the parser's own error would quote it
    const { umid, uuid, platform } = header;
    page.oppoGetOnlineDataId = umid;
    SdkCache.setItem(SdkCache.OPENID_UUID, uuid);
    const type = asNumber(platform);
    if (!Number.isNaN(type)) this.ptType = type;
    SdkManager.logInfo('============httpHead :', { umid, platform }); // who the player is stays out of the log
  }

  private async readLoginData(): Promise<void> {
    if (!page.getLoginData) throw new Error('getLoginData is not there');
    let data: object | undefined;
    const take = (text: string) => {
      SdkManager.logInfo('h5-获取在线参数: ', text);
      const login = text ? parse(text) : undefined;
      if (!isRecord(login)) return;
      data = isRecord(login.data) ? login.data : undefined;
      SdkManager.setOnlineData(data);
    };
    const result = await page.getLoginData(take);
    if (!data) throw new Error('获取在线参数失败');
    SdkManager.logInfo('============dataJs :', result);
  }
}

interface HostHeader {
  umid?: string;
  device?: string;
  uuid?: string;
  platform?: number;
}

/** Switches of the host. */
const KEY_IS_SHENHE = 'isAudit';
const KEY_OPEN_VIDEO = 'isOpenVideo';

const ACTION_RATE = 1201;

/** The code of `cpp_Calljs` when a video has ended. */
const VIDEO_ENDED = 2200;

/** Within this time from one video's end, the host starts the next that was asked for. */
const BETWEEN_VIDEOS_MS = 2000;

/** The time for which the start waits for the host's scripts and its online parameters. */
const LONGEST_WAIT_MS = 30_000;

/** An address with the digest that the settings have for it, if any. */
function withDigest(script: Script | string): Script {
  if (typeof script !== 'string') return script;
  const known = [settings.hostBridge, settings.hostRuntime].find(({ address }) => address === script);
  return known ?? { address: script, digest: '' };
}

function vibrateWithoutBridge(milliseconds: number): void {
  askHost('vibrate', 'vibrate', [milliseconds], () => {
    SdkManager.logInfo('web震动');
    navigator.vibrate?.(milliseconds);
  });
}
