import type { Game } from '#tools';

export default {
  title: 'SDK 测试',
  stageWidth: 720,
  background: '#f3f1fb',
  resources: {
    from: {
      'art/made/interface/kit/race/button_wide_': 'ui/button_wide_',
      'art/made/things/runner/rubin': 'models/gift',
      'art/made/sound/common/coins': 'sounds/coins',
    },
    later: /^models\//,
  },
  tour: () => import('./tester/tour'),
} satisfies Game;
