/*
 * Gives the tools the gallery's title, stage width, background and registered name.
 */
import type { Game } from '#tools';

export default {
  title: 'SDK gallery',
  stageWidth: 576,
  background: '#6cc4ff',
  resources: {},
  registeredAs: 'testgame',
} satisfies Game;
