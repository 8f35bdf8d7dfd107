import { ADConfig } from '../ads/adConfig';
import { DataModule } from '../ads/dataModule';
import { gSdk } from '../ads/gSdk';
import type { PublisherConf } from '../ads/ykSdk/types';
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
  const record = new Promise<void>((done) => {
    yk?.sdk.loadCfg(
      (data) => done(ADConfig.initAdSetting(host.adapter.ver, data)),
      () => done(),
    );
  });
  yk?.sdk.login(
    (userId) => {
      host.adapter.openId = String(userId);
    },
    () => {},
  );
  await Promise.all([record, new Promise<void>((done) => DataModule.Ins.load(() => done()))]);
}
