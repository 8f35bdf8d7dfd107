import type { Game } from '#tools';

export default {
  title: '滑梯冲冲乐',
  kind: 'Water-slide race',
  stageWidth: 750,
  background: 'linear-gradient(#1f8ff5, #e2fbff 75%)',
  resources: {
    from: {
      'art/made/interface/race/': '',
      'art/made/sound/race/': 'res/sound/',
      'art/made/things/raceRes/': 'res/',
      'art/made/things/race/': 'res/models/',
      'art/made/cast/swimmer-player': 'res/models/swimmer-player',
      'art/made/cast/clips-race': 'res/models/clips-race',
    },
    // the first lobby with its swimmer
    first: /^(load|ui_main|ui_rank)\/|^res\/models\/(lobby_beach|(swimmer-)?player01)\.|^res\/sound\/button/,
    // the race's own screens, and what belongs to one map, one skin or a screen of its own
    later:
      /^(end|font|game|icon|map|mapicon|match|notice|offer|rankend|ready|roleicon|set|settle|sign|skin)\/|^res\/models\/(huadao|highlight|party|lobby|start|end|sky|player|swimmer)|^res\/(sound|animData|huadaoTex|team)\/|^sdkPref\/|^sdkRes\//,
    order: [/^load\/bg/, /load-first/, /LoadScene|common\/Words/],
  },
  developerPages: { 'race-screens': 'gallery' },
  tables: () => import('./bots/check'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
} satisfies Game;
