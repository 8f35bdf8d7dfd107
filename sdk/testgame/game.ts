import type { Game } from '#tools';

export default {
  title: 'SDK 测试',
  stageWidth: 720,
  background: '#f3f1fb',
  resources: {},
} satisfies Game;
