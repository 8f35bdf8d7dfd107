import type { Game } from '#tools';

export default {
  title: '僵尸狙击',
  kind: 'Zombie sniper',
  stageWidth: 720,
  background: 'linear-gradient(#5a4fb0, #ffb37a 75%)',
  resources: {},
} satisfies Game;
