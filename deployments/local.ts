import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { dressupStandIns, standIns } from './registrations';
import type { Script, Settings } from './settings';

/** Made up, like everything about them. */
const companies: Settings['companies'] = [
  {
    name: '纸鲸网络科技有限公司',
    address: '海湾市灯塔区纸船路 18 号 6 层',
    email: 'service@paperwhale.example',
    registration: '2025SR0100001',
    updated: '2025 年 3 月 1 日',
    effective: '2025 年 3 月 10 日',
  },
  {
    name: '石榴风车互动娱乐有限公司',
    address: '海湾市果园区风车街 7 号 2 层',
    email: 'service@pomegranate.example',
    registration: '2025SR0100002',
    updated: '2025 年 3 月 1 日',
    effective: '2025 年 3 月 10 日',
  },
  {
    name: '晴耳云朵软件有限公司',
    address: '海湾市晴天区云朵大道 202 号 11 层',
    email: 'service@cloudear.example',
    registration: '2025SR0100003',
    updated: '2025 年 4 月 15 日',
    effective: '2025 年 5 月 1 日',
  },
];

/** Everything from the hall that `npm start` serves. */
const settings: Settings = {
  apiServer: '/server/api',
  logServer: '/server/log',
  nativeShellServer: '/server/shell',
  eventServer: '/server/events',
  imageServer: '/server/images',
  publisher: {
    adServer: '/server/publisher/ad',
    accountServer: '/server/publisher/account',
    platformServer: '/server/publisher/platform',
    exportServer: '/server/publisher/export',
  },
  plimsy: {
    queryServer: '/server/plimsy',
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
      imageUrl: '/server/images/share/games.png',
      imageUrlId: 'c2hhcmUtcGljdHVyZS0wMDAx',
    },
    hosts: dressupStandIns,
  },
  hostBridge: fromHall('hostBridge.js'),
  hostRuntime: fromHall('hostRuntime.js'),
  outsideGames: { keltra: 'hall/outside/keltra', liquid: 'hall/outside/liquid' },
  accessibilityHost: 'https://accessibility.example',
  testFrame: 'liquid/index.html',
  testGames: [
    ...['runner', 'race', 'dressup', 'zombie', 'scope', 'keltra', 'liquid'].map((game) => `${game}/index.html`),
    ...['runner', 'race', 'dressup', 'zombie'].map((game) => `${game}/index.html?debug=true`),
  ],
  analytics: { address: '', digest: '', token: '' },
  companies,
  registrations: standIns(companies, '/server/images'),
};

export default settings;

function fromHall(file: string): Script {
  const script = readFileSync(new URL(`../hall/host/${file}`, import.meta.url));
  return { address: `/commJs/${file}`, digest: `sha384-${createHash('sha384').update(script).digest('base64')}` };
}
