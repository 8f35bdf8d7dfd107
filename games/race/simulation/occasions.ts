import { type Color, type Model, type Node3D, Sun, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile } from '../framework/resdefine';
import { RankConfig, type RankRow, type RoadRow } from '../framework/tables';
import { copyOfLoaded } from './loadedObject';

/** An hour, a weather and an audience. Whoever comes back to a slide meets the next one. */
export interface Occasion {
  sky: string;
  /** Stands over the slide every now and then, with spectators. */
  party: string;
  sun: Light;
  /** Colours the ground, which no light falls on. */
  ground: Color;
}

interface Light {
  color: Color;
  intensity: number;
}

const OCCASIONS: Occasion[] = [
  { sky: 'sky_rainbow', party: 'party_rainbow', sun: { color: 0xffffff, intensity: 2.1 }, ground: 0xffffff },
  { sky: 'sky_sunset', party: 'party_sunset', sun: { color: 0xffc08a, intensity: 2.1 }, ground: 0xffb9b0 },
  { sky: 'sky_gala', party: 'party_gala', sun: { color: 0xc9c4ff, intensity: 1.6 }, ground: 0x86a8f4 },
];
const DAYLIGHT: Light = { color: 0xfff3e0, intensity: 2 };

/** The first visit on the rank that opens a slide shows it as its map does; each later rank and visit something else. */
export function occasionOf(road: RoadRow, rank: RankRow, visits: number): Occasion | null {
  const opening = RankConfig.dataList.find(({ scene_ids }) => scene_ids.includes(road.id)) ?? rank;
  const turn = rank.id - opening.id + visits;
  return OCCASIONS[(turn % (OCCASIONS.length + 1)) - 1] ?? null;
}

/** Puts the sky of an occasion, or its own one, over the lobby's slide. */
export function hangLobbySky(lobby: Node3D, ownSky: string, sky: Node3D | null): void {
  const own = lobby.search(ownSky);
  if (!own) return;
  own.active = !sky;
  if (!sky) return;
  GlobalUnit.s3d.add(sky);
  sky.worldPosition.copy(own.worldPosition);
}

/** Lights the scene. Slide, scenery and camera rig outlive a race, so the last one's light is on them. */
export function lightScene(occasion: Occasion | null): void {
  const { followCamera, roadManager } = GlobalUnit;
  const sun = followCamera?.owner.find('Sun', Sun);
  sun?.set(occasion?.sun ?? DAYLIGHT);
  const ground = roadManager.sceneObj?.search('ground') as Model | null;
  if (ground) ground.ownMaterial.color = occasion?.ground ?? 0xffffff;
}

/** Lets the spectators line the slide, but not where something else stands around it. */
export function placeParties({ party }: Occasion): void {
  const { roadData, totalDistance, sceneObj, leaps } = GlobalUnit.roadManager;
  const highlight = (sceneObj?.search('highlight')?.children ?? []) as Node3D[];
  const taken = highlight.map(({ worldPosition }) => new Vector3().copy(worldPosition));
  for (const start of PLACES) {
    for (let at = start; at < totalDistance - 60; at += ARCHES) {
      const place = roadData.GetPos(at / totalDistance, 0)[1];
      const isAtSign = leaps.some(({ distance }) => at > distance - 12 && at < distance + 34);
      if (isAtSign || taken.some((point) => point.distanceTo(place) < CLEARANCE)) continue;
      const node = copyOfLoaded(modelFile(party));
      if (!node) return;
      GlobalUnit.s3d.add(node);
      node.worldPosition.copy(place);
      node.worldRotation = roadData.GetRot(at / totalDistance, 0);
    }
  }
}

/** Between the arches of the slide, which come in threes after so many metres. */
const PLACES = [160, 200, 228];
const ARCHES = 150;
const CLEARANCE = 48;
