import { type Constructor, classes } from '#engine';
import { AboutMove } from '../commonUI/prefab/AboutMove';
import { LoadingScene } from '../scene/LoadingScene';
import { GoldSp } from '../scripts/GoldSpScript';
import { Shake } from '../scripts/Shake';

/** The scripts that layouts name, by their source paths. */
const SCRIPTS: Record<string, Constructor> = {
  'commonUI/prefab/AboutMove': AboutMove,
  'scene/LoadingScene': LoadingScene,
  'scripts/GoldSpScript': GoldSp,
  'scripts/Shake': Shake,
};

export function registerScripts(): void {
  for (const [name, type] of Object.entries(SCRIPTS)) classes.register(name, type);
}
