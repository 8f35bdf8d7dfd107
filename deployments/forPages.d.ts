/* The type of `#settings`: the settings of the deployment that is being built, as far as pages need them. */
import type { Settings } from './settings';

declare const settings: Omit<Settings, 'registrations' | 'outsideGames'>;
export default settings;
