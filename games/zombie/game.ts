import type { Game } from '#tools';

export default {
  title: '僵尸狙击',
  kind: 'Zombie sniper',
  stageWidth: 720,
  background: 'linear-gradient(#5a4fb0, #ffb37a 75%)',
  resources: {
    from: {
      'art/made/things/zombie/': 'res/3D/models/',
      'art/made/cast/zombie-': 'res/3D/models/',
      'art/made/cast/clips-zombie': 'res/3D/models/clips',
      'art/made/interface/kit/particles/': 'res/3D/particles/',
    },
    omit: /particles\/(bubble|coin|drop|heart|ring|streak)/,
  },
} satisfies Game;
