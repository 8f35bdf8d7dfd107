import type { Game } from '#tools';

export default {
  title: '彩绘衣橱',
  kind: 'Dress-up painting',
  stageWidth: 720,
  background: 'linear-gradient(#ff9cc0, #fff4ea 75%)',
  resources: {},
  scripts: { 'ykSdk/yk.sdk.js': 'ads/ykSdk/yk.sdk.ts' },
} satisfies Game;
