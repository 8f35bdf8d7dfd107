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
    first: new RegExp(
      [
        '^First/', // the loading panel, digits and tables
        'UIRes/(game|repeat)/', // the HUD
      ].join('|'),
    ),
    later: new RegExp(
      [
        'Conventional/(Level(?!1\\.)|Look|Hour)', // levels after the first
        'Conventional/(person-(?!burglar|boss)|mole|door|board|leaves|Stunts)', // their people and things
        'wav/(BGM|Win)', // the music, and the sound of a win
        '^UIRes/(box|renwu|set|shop|sign|wanted|win)/', // all other panels
        '^sdkRes/(?!fastModule|sdk/icon_home)|^sdkPref/(?!fastModule|privacy/fastISBN)', // the SDK's own views
      ].join('|'),
    ),
    order: [/LoadView/, /^First\/bg|atlas\/First-first/],
  },
  tables: () => import('./bots/check'),
  bot: () => import('./bots/report'),
  tour: () => import('./tester/tour'),
  bench: () => import('./bench'),
  developerPages: { 'scope-extras': 'gallery' },
} satisfies Game;
