import keltra from '../outside/keltra/icon.svg';
import liquid from '../outside/liquid/icon.svg';

/** The games made here, from their descriptions; the hall's server defines it. */
declare const OWN_GAMES: { folder: string; name: string; kind: string }[];

const icons = import.meta.glob<string>('../../games/*/icon.svg', { eager: true, import: 'default' });

/** The games of the hall, by their folders in the web root. */
export const games = [
  ...OWN_GAMES.map((game) => ({ ...game, icon: icons[`../../games/${game.folder}/icon.svg`] ?? '/icon.svg' })),
  { folder: 'keltra', name: 'Keltra', kind: 'Made elsewhere', icon: keltra },
  { folder: 'liquid', name: '倒水乐园', kind: 'Made elsewhere', icon: liquid },
];
