import { type Fog, files, type Node3D, type Point3D, type Prefab, Vector3 } from '#engine';
import { arenaOf } from '../framework/arenaOf';
import { GameData } from '../framework/gameData';
import { occasionOf } from '../framework/occasionOf';
import { setWeather } from './weather';

/** Puts a level's arena with its sky into a node, and sets the fog; answers the spawn points. */
export function buildArena(level: number, parent: Node3D): Point3D[] {
  const number = arenaOf(level);
  const ground = GameData.groundList[number - 1] ?? GameData.groundList.find(Boolean); // it may still be loading
  const arena = parent.add(ground.create());
  const sky = (number === 5 && level % 3 === 0 ? GameData.sky4 : GameData.sky)?.create();
  if (sky) parent.add(sky);
  const { weather, set } = occasionOf(level);
  setWeather(weather, arena, sky);
  const dressing = set && files.get<Prefab>(`res/3D/${set}.prefab`); // it may still be loading, too
  if (dressing) parent.add(dressing.create());
  if (GameData.scene) GameData.scene.fog = weather === 'Sandstorm' ? DUST : null;
  return [1, 2, 3, 4, 5, 6, 7, 8].map((point) =>
    new Vector3().copy((arena.search(`ZombieBorn${point}`) as Node3D).worldPosition),
  );
}

const DUST: Fog = { color: 0xb49a65, start: -40, range: 130 };
