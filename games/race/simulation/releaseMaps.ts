import { files, releaseUnused } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';

/** Frees the slides that the next race doesn't need, with their scenery. Racers, items and effects stay for good. */
export function releaseOtherMaps(): void {
  const { roadConifg, texturePath, sky, highlight } = GlobalUnit.roadManager;
  const { start_path, scene_path, start_scene, end_scene } = roadConifg;
  const next = [start_path, scene_path, highlight, start_scene, end_scene, sky].map((name) => `/${name}`);
  const isWanted = (path: string) => path === texturePath || next.some((name) => path.includes(name));
  for (const path of files.loadedPaths) files.lock(path, !OF_A_MAP.test(path) || isWanted(path));
  releaseUnused();
}

const OF_A_MAP = /^res\/(models\/(huadao|highlight|lobby|start|end|sky)_|huadaoTex\/)/;
