/*
 * Describes the gallery to the tools; the bench module loads only on demand.
 */
import type { Game } from '#tools';

export default {
  title: 'Gallery',
  stageWidth: 576,
  background: '#f7f3ff',
  bench: () => import('./bench'),
} satisfies Game;
