import type { Game } from '#tools';
import { DESIGN_SIZE } from './script/Game/designSize';

export default {
  title: '泡泡冲呀',
  kind: 'Bubble runner',
  stageWidth: DESIGN_SIZE.width,
  background: 'linear-gradient(#6fb2ff, #c5dcff, #fff0dc)', // the sky of the first screen
  resources: {
    from: {
      'art/made/interface/runner/': '',
      'art/made/sound/runner/': 'Game/Sound/',
      'art/made/things/runner/': 'Game3D/Models/',
      'art/made/cast/runner-': 'Game3D/Models/',
      'art/made/cast/clips-runner': 'Game3D/Models/clips',
    },
    first:
      /^Game\/UI\/.*(mainui|common_ad|tips_dian|home_btn|kaishiyouxi|jineng|text_skill|manji|money|key_0|progre|beAttack|light_sky|hudun|shoushi|shouye|guanqia)/,
    later:
      /sdkRes\/|^sdkPref\/|audio_(bgm|zhuanpan|kaixiang|pifu)|SkinIcon|^Vyn\/Effects\/|^Game\/UI\/[^/]*\.png|Skeleton[./].*png|Models\/(party|summit_(?!sweets)|rivals)/,
    order: [/atlas.Init/, /Init/],
  },
  developerPages: { effects: 'gallery', 'runner-hosts': 'gallery/hosts' },
  tables: () => import('./levels/make'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
} satisfies Game;
