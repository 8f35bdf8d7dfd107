import { dressupStandIns, standIns } from './registrations';
import type { Settings } from './settings';

type ForOtherHosts =
  'apiServer' | 'nativeShellServer' | 'imageServer' | 'publisher' | 'plimsy' | 'dressup' | 'registrations';

/**
 * The settings that only quick-game and mini-game hosts use, never the hall's app: made-up ids, and addresses below
 * `server`, or none without it.
 */
export function otherHosts(companies: Settings['companies'], server = ''): Pick<Settings, ForOtherHosts> {
  const at = (path: string) => server && server + path;
  return {
    apiServer: at('/api'),
    nativeShellServer: at('/shell'),
    imageServer: at('/images'),
    publisher: {
      adServer: at('/publisher/ad'),
      accountServer: at('/publisher/account'),
      platformServer: at('/publisher/platform'),
      exportServer: at('/publisher/export'),
    },
    plimsy: {
      queryServer: at('/plimsy'),
      video: 'c0a10000000000000000000000000001',
      banner: 'c0a10000000000000000000000000002',
      native: 'c0a10000000000000000000000000003',
      insert: 'c0a10000000000000000000000000004',
    },
    dressup: {
      share: {
        title: '快来帮她搭配今天的新衣服！',
        desc: 'Sivvel：喷颜色、印花纹、选饰品，快来帮她搭配今天的新衣服！',
        templateId: 'a1b2c3d4e5f6a7b8c9',
        imageUrl: at('/images/share/games.png'),
        imageUrlId: 'c2hhcmUtcGljdHVyZS0wMDAx',
      },
      hosts: dressupStandIns,
    },
    registrations: standIns(companies, at('/images')),
  };
}
