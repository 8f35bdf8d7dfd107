import type { Game } from '#tools';
import { DESIGN_SIZE } from './script/Game/designSize';

/** The folder of the girl's materials, which have their pictures beside them. */
const MATERIALS = 'Game3D/Prefab3D/KeshScene_Levels/Conventional/Assets/Art/Mesh/Texture/Materials/';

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
      'art/made/cast/runner-girl': 'Game3D/Models/girl',
      'art/made/cast/runner-hair': `${MATERIALS}hair`,
      'art/made/cast/runner-T_Cloth': `${MATERIALS}T_Cloth`,
      'art/made/cast/clips-runner': 'Game3D/Models/clips',
    },
    exact: new RegExp(`^${MATERIALS}`), // small fields of colour, which rescaling would mix
    first: new RegExp(
      `^Game/UI/.*(${[
        'mainui|home_btn|kaishiyouxi|money|key_0|common_ad|tips_dian', // the home screen
        'jineng|text_skill|manji', // the skill cards on it
        'progre|beAttack|light_sky|hudun|shoushi|shouye|guanqia', // the HUD of a run
      ].join('|')})`,
    ),
    later: new RegExp(
      [
        'sdkRes/|^sdkPref/', // the SDK's own views
        '^Game/UI/[^/]*\\.png|^Vyn/Effects/|Skeleton[./].*png', // all other screens, and the effects on them
        'SkinIcon|audio_(zhuanpan|kaixiang|pifu)', // wheel, chests and outfit shop
        'audio_bgm', // the music
        'Models/(party|summit_(?!sweets)|rivals)', // levels after the first
      ].join('|'),
    ),
    order: [/atlas.Init/, /Init/],
  },
  tables: () => import('./levels/make'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  developerPages: { effects: 'gallery', 'runner-hosts': 'gallery/hosts' },
} satisfies Game;
