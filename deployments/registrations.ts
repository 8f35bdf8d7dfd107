import type { PlatformAdConfig } from '../sdk/core/page';
import type { DressupIds, GameRegistration, Registrations, Settings } from './settings';

type Companies = Settings['companies'];

/**
 * The registrations of the games at their other hosts: ad units, app ids, registration numbers. All of these ids are
 * stand-ins of the right form; a publisher puts in his own. In the hall's web view, none of it is read.
 */
export function standIns(companies: Companies, imageServer: string): Registrations {
  const register = ([game, facts]: [string, Facts]): [string, GameRegistration] => [
    game,
    {
      onlineId: facts.onlineId,
      version: facts.version,
      hosts: withUnits(game, hostsOf(facts, companies, imageServer)),
    },
  ];
  return { games: Object.fromEntries(Object.entries(games).map(register)), onlineIds, analyticsToken };
}

/** The dress-up game's own records. An empty unit stands for a kind that the host grants later. */
export const dressupStandIns: Record<'wx' | 'qq' | 'tt' | 'oppo' | 'vivo', DressupIds> = {
  wx: {
    appid: 'wx0123456789abcdef',
    bannerIds: ['adunit-1001', 'adunit-1002'],
    VideoId: ['adunit-1003', 'adunit-1004'],
    InterstitialId: ['adunit-1005'],
    GridId: ['adunit-1006'],
  },
  qq: {
    appid: '1100000001',
    bannerIds: ['banner-1001', 'banner-1002'],
    VideoId: ['video-1001'],
    InterstitialId: ['spot-1001'],
    appBoxId: ['box-1001'],
    BlockId: ['block-1001'],
  },
  tt: {
    appid: 'tt0123456789abcdef',
    bannerIds: ['tt-1001', 'tt-1002'],
    VideoId: ['tt-1003'],
    InterstitialId: ['tt-1004'],
  },
  oppo: {
    appid: '30000001',
    bannerIds: ['1000101'],
    VideoId: ['1000102', '1000103'],
    InterstitialId: [''],
    nativeIds: ['1000104', '1000105'],
  },
  vivo: {
    appid: '100000101',
    bannerIds: [101, 102].map(vivoUnit),
    VideoId: [vivoUnit(103)],
    InterstitialId: [''],
    nativeIds: [104, 105, 106].map(vivoUnit),
  },
};

/** The facts that differ from game to game. */
const games: Record<string, Facts> = {
  runner: { onlineId: 'qgame_5a0000000000000000000001', version: 2, place: '2300000001', app: 1, company: 0 },
  race: {
    onlineId: 'qgame_5a0000000000000000000002',
    version: 1,
    place: '2300000002',
    app: 2,
    company: 1,
    protocol: '2',
  },
  dressup: { onlineId: 'qgame_5a0000000000000000000003', version: 1, place: '2300000003', app: 3, company: 2 },
  zombie: { onlineId: 'qgame_5a0000000000000000000004', version: 1, place: '2300000004', app: 4, company: 0 },
  scope: { onlineId: 'qgame_5a0000000000000000000005', version: 5, place: '2300000005', app: 5, company: 0 },
  testgame: { onlineId: '', version: 1, place: '2300000006', app: 6, company: 0 },
};

interface Facts {
  onlineId: string;
  version: number;
  place: string;
  app: number;
  company: number;
  /** The company whose privacy texts the game shows on Kuaishou: "1" is the first. */
  protocol?: string;
}

/** The ids under which the other hosts keep the online parameters of all games; the rest have none. */
const onlineIds: Record<string, string> = {
  wx: 'qgame_5b0000000000000000000001',
  oppo: 'qgame_5b0000000000000000000002',
  vivo: 'qgame_5b0000000000000000000003',
};

const analyticsToken = 'AnalyticsToken000000000000000001';

const SHARE_TITLE = [
  '不要怕！只有实在的小游戏才能和你一样玩！',
  '解压小游戏，休闲解压，根本停不下来！',
  '超魔性小游戏，玩了一下午都不想停下来！',
].join('\n');

function hostsOf(
  { place, app, company, protocol = '1' }: Facts,
  companies: Companies,
  imageServer: string,
): Record<string, PlatformAdConfig> {
  const registration = (age: string, company: number): PlatformAdConfig => {
    const { registration, name } = companies[company] ?? companies[0];
    return { ISBN: registration, ISBN_COM: name, AGE: age };
  };
  const share = { qqShareTitle: SHARE_TITLE, qqShareImageUrl: imageServer && `${imageServer}/share/games.png` };
  const unused = { nativeBannerid: [], spsid: [], nativeall: [], nativeplay: [] };
  const noBoxes = { boxBanner: [], boxDrawer: [], boxPort: [], nativeid: [] };
  return {
    alipay: { awardid: [], spoid: [], bid: [], ...registration('8', 1), protocoltype: '2', ageAppropriate: 1 },
    huawei: {
      awardid: ['a1b2c3d4e5'],
      spoid: ['testf1a2b3c4d5'],
      bid: ['teste1f2a3b4c5'],
      template: [],
      ...noBoxes,
      nativeid: ['testd1e2f3a4b5'],
      spsid: [],
      nativeall: [],
      nativeplay: [],
      ...registration('7+', 0),
      protocoltype: '1',
      ageAppropriate: 5,
      ...share,
      appId: '100000001',
    },
    kuaishou: {
      awardid: [`${place}_01`],
      spoid: [`${place}_02`],
      bid: [`${place}_03`],
      ...registration('8', company),
      ISBN: `2025SR020000${app}`,
      protocoltype: protocol,
      ageAppropriate: 1,
      appid: `ks70000000000000000${app}`,
    },
    oppo: {
      awardid: ['1000001'],
      spoid: [''],
      bid: ['1000002'],
      template: ['1000003', '1000004'],
      boxBanner: ['1000005', '1000006'],
      boxDrawer: ['1000007'],
      boxPort: ['1000008'],
      nativeid: [],
      ...unused,
      nativeBannerid: [''],
      ...registration('8', 2),
      protocoltype: '3',
      ageAppropriate: 1,
      ...share,
    },
    qq: {
      awardid: ['video-0001'],
      spoid: ['spot-0001'],
      bid: ['banner-0001'],
      template: ['block-0001', 'block-0002', 'block-0003'],
      ...noBoxes,
      ...unused,
      ...registration('8', 0),
      protocoltype: '1',
      ageAppropriate: 1,
      ...share,
      umaMiniAppKey: '5c0000000000000000000001',
    },
    tt: {
      awardid: [],
      spoid: [],
      bid: [],
      template: [],
      ...noBoxes,
      ...unused,
      ...registration('8', 0),
      protocoltype: '1',
      ageAppropriate: 1,
      ...share,
      umaMiniAppKey: '5c0000000000000000000002',
    },
    vivo: {
      awardid: [vivoUnit(1)],
      spoid: [vivoUnit(2)],
      bid: [vivoUnit(3)],
      template: [4, 5, 6, 7, 8].map(vivoUnit),
      boxBanner: [vivoUnit(9)],
      boxDrawer: [],
      boxPort: [vivoUnit(10)],
      nativeid: [],
      ...unused,
      ...registration('8', 0),
      protocoltype: 1,
      ageAppropriate: 1,
    },
    wx: {
      awardid: ['adunit-0001'],
      spoid: ['adunit-0002'],
      bid: ['adunit-0003'],
      template: ['adunit-0004', 'adunit-0005', 'adunit-0006'],
      ...noBoxes,
      ...unused,
      appid: 'wx0123456789abcdef',
    },
  };
}

/** The test game has two units of every kind at every host, so that all ads and their rotation can be seen. */
function withUnits(game: string, hosts: Record<string, PlatformAdConfig>): Record<string, PlatformAdConfig> {
  if (game !== 'testgame') return hosts;
  const units = Object.fromEntries(UNIT_LISTS.map((list) => [list, [`${list}-1`, `${list}-2`]]));
  return Object.fromEntries(Object.entries(hosts).map(([host, config]) => [host, { ...config, ...units }]));
}

const UNIT_LISTS: (keyof PlatformAdConfig)[] = [
  ...(['awardid', 'spoid', 'bid', 'template', 'boxBanner', 'boxDrawer', 'boxPort', 'nativeid'] as const),
  ...(['custom1', 'custom2', 'custom3', 'custom4'] as const),
];

function vivoUnit(number: number): string {
  return number.toString(16).padStart(32, '0');
}
