import type { Game } from '#tools';

export default {
  title: '神枪高手',
  kind: 'Scope sniper',
  stageWidth: 720,
  background: 'linear-gradient(#3f9df7, #fff3df 75%)',
  resources: {
    from: {
      'art/made/interface/scope/': '',
      'art/made/sound/scope/': 'Sound/wav/',
      'art/made/things/scope/': 'res/Scene/Conventional/',
      'art/made/cast/person-': 'res/Scene/Conventional/person-',
      'art/made/cast/clips-scope': 'res/Scene/Conventional/clips-scope',
    },
    first: /^First\/|UIRes\/(game|repeat)\//,
    later: /Conventional\/(Level(?!1\.)|Look|Hour|person-(?!burglar|boss)|mole|door|board|leaves|Stunts)/,
  },
  developerPages: { 'scope-extras': 'gallery' },
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  tables: () => import('./bots/check'),
  levels: () => import('./bots/report'),
} satisfies Game;
