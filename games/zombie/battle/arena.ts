import type { Fog, Node3D, Point3D } from '#engine';
import { arenaOf } from '../framework/arenaOf';
import { GameData } from '../framework/gameData';
import { DESERT, occasionOf } from '../framework/occasions';
import { createPrefab } from '../framework/prefabs';
import { setWeather } from './weather';

/** Puts a level's arena with its sky into a node, and sets the fog. Returns the spawn points. */
export function buildArena(level: number, parent: Node3D): Point3D[] {
  const number = arenaOf(level);
  const ground = GameData.groundList[number - 1] ?? GameData.groundList.find(Boolean); // the level's own may still be loading
  const arena = parent.add(ground.create());
  const isGolden = number === DESERT && level % 3 === 0; // so that the desert's sky changes from visit to visit
  const sky = (isGolden ? GameData.sky4 : GameData.sky)?.create();
  if (sky) parent.add(sky);
  const { weather, set } = occasionOf(level);
  setWeather(weather, arena, sky);
  const dressing = set && createPrefab(set); // undefined while it is still loading
  if (dressing) parent.add(dressing);
  if (GameData.scene) GameData.scene.fog = weather === 'Sandstorm' ? DUST : null;
  const points = SPAWN_POINT_NUMBERS.map((point) => arena.search(`ZombieBorn${point}`) as Node3D);
  return points.map(({ worldPosition }) => worldPosition.toVector3());
}

const SPAWN_POINT_NUMBERS = [1, 2, 3, 4, 5, 6, 7, 8];
const DUST: Fog = { color: 0xb49a65, start: -40, range: 130 };
