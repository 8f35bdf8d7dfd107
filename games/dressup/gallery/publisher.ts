import { ADConfig } from '../ads/adConfig';
import { DataModule } from '../ads/dataModule';
import { gSdk } from '../ads/gSdk';
import type { AdControlRecord, PublisherConf, UserId } from '../ads/ykSdk/types';
import { HostAdapter } from './hostAdapter';

/** Connects the game to the host that the hall stands in for: its ads, the publisher's SDK and the ad-control record. */
export async function connectHost(conf: PublisherConf): Promise<void> {
  gSdk.init();
  const host = HostAdapter.for(conf);
  if (!host) return;
  gSdk._ptype = host.plat;
  gSdk.sdk = host.adapter;
  Object.assign(globalThis, { conf });
  await import('../ads/ykSdk/yk.sdk');
  const [userId, record] = await Promise.all([
    new Promise<UserId>((resolve) => yk?.sdk.login(resolve, () => resolve(''))),
    new Promise<AdControlRecord>((resolve) => yk?.sdk.loadCfg(resolve, () => resolve({}))),
    new Promise((resolve) => DataModule.Ins.load(resolve)),
  ]);
  host.adapter.openId = String(userId);
  ADConfig.initAdSetting(host.adapter.ver, record);
}
