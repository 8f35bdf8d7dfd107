import { digestOf } from './digest';
import { otherHosts } from './otherHosts';
import type { Settings } from './settings';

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
  logServer: '/server/log',
  eventServer: '/server/events',
  hostBridge: { address: '/commJs/hostBridge.js', digest: digestOf('hall/host/hostBridge.js') },
  hostRuntime: { address: '/commJs/hostRuntime.js', digest: digestOf('hall/host/hostRuntime.js') },
  outsideGames: { keltra: 'hall/outside/keltra', liquid: 'hall/outside/liquid' },
  accessibilityHost: 'https://accessibility.example',
  testFrame: 'liquid/index.html',
  testGames: [
    ...['runner', 'race', 'dressup', 'zombie', 'scope', 'keltra', 'liquid'].map((game) => `${game}/index.html`),
    ...['runner', 'race', 'dressup', 'zombie'].map((game) => `${game}/index.html?debug=true`),
  ],
  analytics: { address: '', digest: '', token: '' },
  companies,
  ...otherHosts(companies, '/server'),
};

export default settings;
