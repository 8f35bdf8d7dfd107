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
      'art/made/things/dressup/places/': 'places/',
      'art/made/things/dressup/': (rest) => (/^(maps|skin|places)\//.test(rest) ? undefined : `models/${rest}`),
    },
    exact: /^res\/skin\/|^load\/loading-01/, // the cover would fill an atlas that is mostly empty
    first: new RegExp(
      [
        '^load/|^main/home-01', // the loading screen
        '^level/1-[123]\\.', // the first levels' cards
        '^sdkRes/(sdk/icon_home|privacy/ageAppropriate/age8)', // the SDK's buttons on the home screen
        '^ad/(back|handle|title)|^main/shop_bg', // the hidden promo blocks, which load with the main scene
        '^main/tips-27', // the rays of the offer, which the first tap opens
      ].join('|'),
    ),
    later: new RegExp(
      [
        '^(level/(1|D)-|select/)', // the levels' cards and garments
        '^(places/|models/(place|guest_))', // the occasions
        '^main/(14|7|8|9|end|icon|set|shop|tag|tips|game-(17|23|24|25|39|4[1-8]|5|6))', // screens after the first level
        '^(common|gift|modify|modify2|res/unlock)/', // more of those screens
        '^(ad|adwardbox|oppopics|vvpics)/', // other hosts
        '^(sdkRes|sound)/', // the SDK's views, music and effects
      ].join('|'),
    ),
    order: [/Loading|loading-01/, /atlas\/(load|sdkRes|main)/],
  },
  scripts: { 'ykSdk/yk.sdk.js': 'ads/ykSdk/yk.sdk.ts' },
  tables: () => import('./bots/check'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  developerPages: { wardrobe: 'gallery' },
} satisfies Game;
