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
    later: new RegExp(
      [
        'Conventional/(Level(?!1\\.)|Look|Hour|person-(?!burglar|boss)|mole|door|board|leaves|Stunts)',
        'wav/(BGM|Win)',
        '^UIRes/(box|renwu|set|shop|sign|wanted|win)/',
        '^sdkRes/(?!fastModule|sdk/icon_home)',
        '^sdkPref/(?!fastModule|privacy/fastISBN)',
      ].join('|'),
    ),
    order: [/LoadView/, /^First\/bg|atlas\/First-first/],
  },
  developerPages: { 'scope-extras': 'gallery' },
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  tables: () => import('./bots/check'),
  bot: () => import('./bots/report'),
} satisfies Game;
