import type { Game } from '#tools';

export default {
  title: '水滑梯大赛',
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
    // the first lobby and its swimmer, and the pictures of the main scene
    first:
      /^(load|ui_main|ui_rank)\/|^res\/models\/(lobby_beach|player01|swimmer-player01|clips-race|followCamera|huangguan_01|pifu_01)\.|^res\/sound\/button/,
    later:
      /^(icon|map|mapicon|match|notice|roleicon|set|settle|sign|skin)\/|^res\/(models|sound|animData|huadaoTex|team)\/|^sdkPref\/|^sdkRes\//,
    order: [/^load\/bg/, /load-first/, /LoadScene|common\/Words/],
  },
  developerPages: { 'race-screens': 'gallery' },
} satisfies Game;
