import type { Game } from '#tools';

export default {
  title: '僵尸狙击',
  pageTitle: 'Plimsy',
  kind: 'Zombie sniper',
  stageWidth: 720,
  background: 'linear-gradient(#5a4fb0, #ffb37a 75%)',
  resources: {
    from: {
      'art/made/things/zombie/': 'res/3D/models/',
      'art/made/cast/zombie-': 'res/3D/models/',
      'art/made/cast/clips-zombie': 'res/3D/models/clips',
      'art/made/interface/kit/particles/': 'res/3D/particles/',
      'art/made/interface/zombie/Game/': 'res/ui/Game/',
      'art/made/interface/zombie/Loading/': 'res/Loading/',
      'art/made/sound/zombie/': 'res/sound/',
      'art/made/sound/common/groan': (rest) => `res/sound/groan${rest.replace('mp3', 'wav')}`,
    },
    later: new RegExp(
      [
        'Ground[1245]|Set[A-Z]', // the arenas and sets of levels after the first
        'BGM1', // the music
        'win\\.wav|LoseBattle|firework|UI_|evolution|newGun|Ui_Fail|shop_\\d_1', // the end of a battle, and the shop
        '^sdkRes/(?!sdk/endWheel|sdk/icon_home)|^sdkPref/(?!fastModule)', // the SDK's views for other hosts
      ].join('|'),
    ),
    order: [/Loading/],
  },
  scripts: { 'res/3D/game.js': 'framework/subPackage.ts' },
  tables: () => import('./levels/make'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  developerPages: { 'zombie-screens': 'gallery' },
} satisfies Game;
