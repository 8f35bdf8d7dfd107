import type { Game } from '#tools';

export default {
  title: '水滑梯大赛',
  kind: 'Water-slide race',
  stageWidth: 750,
  background: 'linear-gradient(#1f8ff5, #e2fbff 75%)',
  resources: {},
} satisfies Game;
