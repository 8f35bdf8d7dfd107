import type { Game } from '#tools';

export default {
  title: '神枪高手',
  kind: 'Scope sniper',
  stageWidth: 720,
  background: 'linear-gradient(#3f9df7, #fff3df 75%)',
  resources: {},
} satisfies Game;
