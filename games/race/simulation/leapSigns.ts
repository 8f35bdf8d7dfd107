import { type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { copyOfLoaded } from './loadedObject';
import type { PathFile } from './roadData';

/** The stretch of a slide from which a leap to a later part of it succeeds. */
export interface Leap {
  /** Where the stretch begins, in metres along the slide. */
  distance: number;
  /** The side to which to leap: 1 is the racer's left, -1 his right. */
  side: number;
}

export function leapsOf({ leaps = [] }: PathFile): Leap[] {
  return leaps.flatMap((distance, i) => (i % 2 ? [] : { distance, side: leaps[i + 1] }));
}

/** The signed stretch that a place is on, or at most `before` metres ahead of it. */
export function leapNear(place: number, before = 0): Leap | undefined {
  const { leaps } = GlobalUnit.roadManager;
  return leaps.find(({ distance }) => place > distance - before && place < distance + STRETCH_METRES);
}

/** Puts signs on the rim, where those leaps begin. */
export function placeLeapSigns(leaps: Leap[]): Node3D[] {
  const signs: Node3D[] = [];
  const { roadData, totalDistance } = GlobalUnit.roadManager;
  for (const { distance, side } of leaps) {
    for (const behind of SIGNS_METRES) {
      const sign = copyOfLoaded(modelFile(Resdefine.leapSign));
      if (!sign) return signs;
      const progress = (distance + behind) / totalDistance;
      const rotation = roadData.GetRot(progress, 0);
      const onRim = new Vector3(side * RIM_METRES.x, RIM_METRES.y, 0).applyQuaternion(rotation);
      GlobalUnit.s3d.add(sign);
      sign.worldPosition.copy(onRim.add(roadData.GetPos(progress, 0)[1]));
      sign.worldRotation = rotation;
      signs.push(sign);
    }
  }
  return signs;
}

/** The length of a stretch from which leaps succeed. */
const STRETCH_METRES = 22;
/** Where the signs stand, in metres from the start of their stretch. */
const SIGNS_METRES = [0, 7, 14];
/** The way from the centre line to the rim. */
const RIM_METRES = { x: 1.6, y: -1 };
