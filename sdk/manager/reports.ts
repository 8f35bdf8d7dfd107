import { launchTime } from '../core/definitions';
import { page } from '../core/page';
import type { LevelAction } from '../core/records';
import { type AssetsReportOption, SdkReport } from '../core/report';
import { SdkManager } from '../core/sdkManager';

/** The reports of games and ads. */
export const reports = {
  trackConfig: undefined as object | undefined,
  trackCustomEvent: undefined as unknown,
  trackScene: undefined as string | undefined,
  /** Scenes that have been reported. */
  wxReportSceneFlag: [] as number[],

  /** Reports that a level begins. Its end is reported with the mode and the level given here. */
  onGameStart(mode: string, level?: number, name?: string): void {
    SdkReport.onGameStart(mode, level, name);
  },

  onGameSuccess(): void {
    SdkReport.onGameSuccess();
  },

  onGameFail(): void {
    SdkReport.onGameFail();
  },

  /** Reports that an ad was asked for, shown, clicked or watched. */
  adTrackPust(action: string, type: string, advertId = '', eventCostTime = 0): void {
    console.log('---adTrackPust---', action, type, advertId);
    if (SdkManager.adTrackLog) SdkReport.reportAdTrackPust(action, type, advertId, eventCostTime);
  },

  /** Reports what the player has earned or spent. */
  assetsReport(option: AssetsReportOption): void {
    console.log('######assetsReport reportFlag:', SdkManager.reportFlag);
    if (SdkManager.reportFlag === 1) SdkReport._assetsReport(option);
  },

  setCustomEvent(eventCode: string, eventName?: string): void {
    SdkManager.sdk.setCustomEvent?.(eventCode, eventName);
  },

  jniLevel(level: number, mode: string, action: LevelAction): void {
    SdkManager.sdk.jniLevel(level, mode, action);
  },

  customGeEvent(name: string, event?: object): void {
    if (SdkManager.geReportFlag === 1) SdkReport.customGeEvent(name, event);
    else SdkManager.logInfo('引力上报关闭', SdkManager.geReportFlag);
  },

  setTrackConfig(data: object = {}): void {
    SdkManager.trackConfig = data;
  },

  setTrackCustomEvent(call: unknown): void {
    SdkManager.trackCustomEvent = call;
  },

  setTrackScene(text: string): void {
    console.log('-----setTrackScene-----', text);
    SdkManager.trackScene = text;
  },

  reportScene: {
    load: (id = 1001): void => SdkManager.wxReportScene(id),
    home: (id = 1002): void => SdkManager.wxReportScene(id),
    start: (): void => SdkManager.wxReportScene(7),
  },

  /** Reports to the chat app how long its players waited for a scene, once for each. */
  wxReportScene(id: number): void {
    if (!page.wx?.reportScene || SdkManager.wxReportSceneFlag.includes(id)) return;
    SdkManager.wxReportSceneFlag.push(id);
    page.wx.reportScene({
      sceneId: id,
      costTime: SdkManager.time - launchTime,
      success: () => console.log(`场景id=${id}, 上报成功`),
      fail: () => console.log(`场景id=${id}, 上报失败`),
    });
  },
};
