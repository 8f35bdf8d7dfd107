/* `npm run levels -- <game> [arguments]`: runs the game's bot, which plays by the game's own rules and prints how it went. */
import './nodeGlobals';
import { findGame } from './pages';

const [name, ...args] = process.argv.slice(2);
const { game } = await findGame(name);
if (!game.bot) throw new Error(`${name} names no bot in its game.ts.`);
console.log = () => {}; // games log a lot; a report prints with `print` and `printTable`
await (await game.bot()).reportLevels(args);
process.stdout.write('', () => process.exit()); // the game's timers would go on
