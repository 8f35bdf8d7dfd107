/*
 * Initialises the configuration first, then constructs `Main` to run the game.
 */
import { GameConfig } from './framework/gameConfig';
import { Main } from './framework/main';

GameConfig.init();
new Main();
