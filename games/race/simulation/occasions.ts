import { type Color, type Model, type Node3D, Sun, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { QuaternionEx } from '../framework/quaternionEx';
import { modelFile } from '../framework/resdefine';
import { copyOfLoaded } from './loadedObject';

/** An hour, a weather, an audience and a show. A player who comes back to a slide meets the next one. */
export interface Occasion {
  name: string;
  sky: string;
  /** The model of giants who float where a straight of the slide ends. */
  show: string;
  /** The model of an arch with spectators, which stands over the slide here and there. */
  party: string;
  sun: Light;
  /** The tint of the ground, which no light falls on. */
  ground: Color;
}

interface Light {
  color: Color;
  intensity: number;
}

export function occasionOf(turn: number): Occasion | null {
  return OCCASIONS[turn % OCCASIONS.length];
}

/** Puts the sky of an occasion, or its own one, over the home screen's slide. */
export function hangLobbySky(lobby: Node3D, ownSky: string, sky: Node3D | null): void {
  const own = lobby.search(ownSky);
  if (!own) return;
  own.active = !sky;
  if (!sky) return;
  GlobalUnit.s3d.add(sky);
  sky.worldPosition.copy(own.worldPosition);
}

/** Lights the scene. Slide, scenery and camera rig outlive a race, and still have the light of the last one. */
export function lightScene(occasion: Occasion | null): void {
  const { followCamera, roadManager } = GlobalUnit;
  const sun = followCamera?.owner.find('Sun', Sun);
  sun?.set(occasion?.sun ?? DAYLIGHT);
  const ground = roadManager.sceneObj?.search('ground') as Model | null;
  if (ground) ground.ownMaterial.color = occasion?.ground ?? 0xffffff;
}

/** Places parties along the slide, except where something else stands around it. */
export function placeParties({ party }: Occasion): Node3D[] {
  const { roadData, totalDistance, sceneObj, leaps } = GlobalUnit.roadManager;
  const highlight = (sceneObj?.search('highlight')?.children ?? []) as Node3D[];
  const taken = highlight.map(({ worldPosition }) => worldPosition.toVector3());
  const parties = [];
  for (const start of FIRST_PARTIES_METRES) {
    for (let at = start; at < totalDistance - NO_PARTY_METRES; at += PARTY_INTERVAL_METRES) {
      const position = roadData.GetPos(at / totalDistance, 0)[1];
      const isAtSign = leaps.some(
        ({ distance }) => at > distance - BEFORE_SIGN_METRES && at < distance + BEHIND_SIGN_METRES,
      );
      if (isAtSign || taken.some((point) => point.distanceTo(position) < CLEARANCE_METRES)) continue;
      const node = copyOfLoaded(modelFile(party));
      if (!node) return parties;
      GlobalUnit.s3d.add(node);
      node.worldPosition.copy(position);
      node.worldRotation = roadData.GetRot(at / totalDistance, 0);
      parties.push(node);
    }
  }
  return parties;
}

/** Places shows beyond the ends of straights, where the slide leaves room for them. */
export function placeShows({ show }: Occasion): Node3D[] {
  const { roadData, totalDistance } = GlobalUnit.roadManager;
  const pointAt = (distance: number) => roadData.GetPos(distance / totalDistance, 0)[1];
  const turnAt = (distance: number) => roadData.GetRot(distance / totalDistance, 0);
  const isStraight = (from: number, to: number) => turnAt(from).angleTo(turnAt(to)) < STRAIGHT_RADIANS;
  const course = Array.from({ length: Math.ceil(totalDistance / 10) }, (_, i) => pointAt(i * 10));
  const shows = [];
  for (let end = STRAIGHT_METRES; end < totalDistance - NO_SHOW_METRES; end += 4) {
    if (!isStraight(end - STRAIGHT_METRES, end) || isStraight(end, end + BEND_METRES)) continue;
    const position = SHOW_POSITIONS_METRES.map((ahead) =>
      pointAt(end).add(QuaternionEx.Multiply(turnAt(end), ahead)),
    ).find((middle) => course.every((point) => point.distanceTo(middle) > SHOW_RADIUS_METRES));
    if (!position) continue;
    const node = copyOfLoaded(modelFile(show));
    if (!node) break;
    GlobalUnit.s3d.add(node);
    node.worldPosition.copy(position);
    node.worldRotation = turnAt(end);
    shows.push(node);
    end += SHOW_INTERVAL_METRES;
  }
  return shows;
}

/** The occasions take turns. At the first one, a slide looks as its map does. */
const OCCASIONS: (Occasion | null)[] = [
  null,
  {
    name: '猫咪气球节',
    sky: 'sky_rainbow',
    show: 'show_rainbow',
    party: 'party_rainbow',
    sun: { color: 0xffffff, intensity: 2.1 },
    ground: 0xffffff,
  },
  {
    name: '大黄鸭巡游',
    sky: 'sky_sunset',
    show: 'show_sunset',
    party: 'party_sunset',
    sun: { color: 0xffc08a, intensity: 2.1 },
    ground: 0xffb9b0,
  },
  {
    name: '大章鱼之夜',
    sky: 'sky_gala',
    show: 'show_gala',
    party: 'party_gala',
    sun: { color: 0xc9c4ff, intensity: 1.6 },
    ground: 0x86a8f4,
  },
];
const DAYLIGHT: Light = { color: 0xfff3e0, intensity: 2 };

/** The least length of a straight. */
const STRAIGHT_METRES = 50;
/** A stretch that turns by less than this is straight. */
const STRAIGHT_RADIANS = 0.03;
/** The length in which a slide has to turn for a straight to count as ended. */
const BEND_METRES = 16;
const SHOW_INTERVAL_METRES = 220;
/** The length at the end of the slide that has no shows. */
const NO_SHOW_METRES = 150;
/** The positions in which the giants may float, from the end of the straight; the first free one is taken. */
const SHOW_POSITIONS_METRES = [
  new Vector3(0, 0, 86),
  new Vector3(0, 0, 115),
  new Vector3(0, 0, 145),
  new Vector3(0, 13, 192),
];
const SHOW_RADIUS_METRES = 36;

/** The distance between two arches of the slide itself. Two parties stand between one and the next. */
const PARTY_INTERVAL_METRES = 150;
const FIRST_PARTIES_METRES = [160, 215];
/** The length at the end of the slide that has no parties. */
const NO_PARTY_METRES = 60;
/** The length before a leap sign that has no parties. */
const BEFORE_SIGN_METRES = 12;
/** The length behind a leap sign that has no parties. */
const BEHIND_SIGN_METRES = 34;
/** The least distance of a party from whatever else stands around the slide. */
const CLEARANCE_METRES = 48;
