import { makeTables } from './make';

/** `npm run levels -- zombie [numbers]`: writes the game's tables, and lets a bot play. */
export async function reportLevels(_numbers: string[]): Promise<void> {
  makeTables();
}
