import type { AdCallback } from './adsData';
import { DataModule } from './dataModule';
import { gSdk, type SdkPlat } from './gSdk';
import { type NativeData, SdkBase } from './sdkBase';
import type { AdControlRecord } from './ykSdk/types';

/** An adapter that notes its reports. The test answers its videos. */
export class TestAdapter extends SdkBase {
  readonly reports: string[] = [];
  readonly videos: { show: AdCallback; close: AdCallback }[] = [];
  native: NativeData | null = null;

  override showAds(_type: number, show: AdCallback, close: AdCallback): void {
    this.videos.push({ show, close });
  }
  override getNativeData(): NativeData | null {
    return this.native;
  }
  override reportAdShow(): void {
    this.reports.push('show');
  }
  override reportAdClick(): void {
    this.reports.push('click');
  }
}

/** Puts the game on another host, where all extra ads are switched on. */
export function onHost(host: SdkPlat, config: AdControlRecord = {}): TestAdapter {
  const adapter = new TestAdapter();
  Object.assign(gSdk, { sdk: adapter, _ptype: host });
  const limits = { yk_energy_click_num: 9, yk_ready_click_num: 9 };
  DataModule.Ins._serConfig = { yk_version: '1.4', yk_switch: 1, yk_jump_switch: 1, ...limits, ...config };
  return adapter;
}
