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
    first: new RegExp(
      [
        '^(load|ui_main|ui_rank)/', // the loading screen and the home screen
        '^res/models/(lobby_beach|(swimmer-)?player01)\\.', // the first slide and the first skin
        '^res/sound/button',
      ].join('|'),
    ),
    later: new RegExp(
      [
        '^(match|ready|game|font|notice|rankend|end|settle)/', // the screens of a race
        '^(icon|map|mapicon|offer|roleicon|set|sign|skin)/', // what the home screen opens, and the racers' heads
        '^res/models/(huadao|highlight|party|lobby|start|end|sky)|^res/(animData|huadaoTex)/', // the maps
        '^res/models/(player|swimmer)|^res/team/', // the skins
        '^res/sound/',
        '^(sdkPref|sdkRes)/', // the SDK's views
      ].join('|'),
    ),
    order: [/^load\/bg/, /load-first/, /LoadScene|common\/Words/],
  },
  tables: () => import('./bots/check'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  developerPages: { 'race-screens': 'gallery' },
} satisfies Game;
