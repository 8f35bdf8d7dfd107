import type { Game } from '#tools';

export default {
  title: '彩绘衣橱',
  kind: 'Dress-up painting',
  stageWidth: 720,
  background: 'linear-gradient(#ff9cc0, #fff4ea 75%)',
  resources: {
    from: {
      'art/made/interface/dressup/': '',
      'art/made/sound/dressup/': 'sound/',
      'art/made/things/dressup/skin/': 'res/skin/',
      'art/made/things/dressup/': (rest) => (/^(maps|skin)\//.test(rest) ? undefined : `models/${rest}`),
    },
    omit: /bg_paint/,
    exact: /^res\/skin\//,
    first: /^load\/|^main\/home-01/,
    later: /^(gift|res\/unlock|oppopics|vvpics|adwardbox)\/|^level\/(1|D)-|^common\/(2|tips|tt)-/,
    order: [/Loading/],
  },
  developerPages: { wardrobe: 'gallery' },
  scripts: { 'ykSdk/yk.sdk.js': 'ads/ykSdk/yk.sdk.ts' },
} satisfies Game;
