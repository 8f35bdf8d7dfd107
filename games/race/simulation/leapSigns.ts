import { type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { copyOfLoaded } from './loadedObject';
import type { PathFile } from './roadData';

/** The stretch of a slide from which a leap to a later part of it succeeds. */
export interface Leap {
  /** The start of the stretch, in metres along the slide. */
  distance: number;
  /** The side to which to leap: 1 is the racer's left, -1 his right. */
  side: number;
}

export function leapsOf({ leaps = [] }: PathFile): Leap[] {
  return leaps.flatMap((distance, i) => (i % 2 ? [] : { distance, side: leaps[i + 1] }));
}

/** The leap whose stretch contains a position, or begins at most `before` metres further on. */
export function leapNear(position: number, before = 0): Leap | undefined {
  const { leaps } = GlobalUnit.roadManager;
  return leaps.find(({ distance }) => position > distance - before && position < distance + STRETCH_METRES);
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
/** The distances of the signs from the start of their stretch. */
const SIGNS_METRES = [0, 7, 14];
/** The offset from the centre line to the rim. */
const RIM_METRES = { x: 1.6, y: -1 };
