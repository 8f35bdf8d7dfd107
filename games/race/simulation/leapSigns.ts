import { type Node3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { copyOfLoaded } from './loadedObject';

/** Puts signs on the rim, shortly before the places where a leap to a later part of the slide pays. */
export function placeLeapSigns(leaps: number[]): Node3D[] {
  const signs: Node3D[] = [];
  const { roadData, totalDistance } = GlobalUnit.roadManager;
  for (let i = 0; i < leaps.length; i += 2) {
    for (const before of SIGNS) {
      const sign = copyOfLoaded(modelFile(Resdefine.leapSign));
      if (!sign) return signs;
      const [progress, side] = [(leaps[i] - before) / totalDistance, leaps[i + 1]];
      const rotation = roadData.GetRot(progress, 0);
      const onRim = new Vector3(side * RIM.x, RIM.y, 0).applyQuaternion(rotation);
      GlobalUnit.s3d.add(sign);
      sign.worldPosition.copy(onRim.add(roadData.GetPos(progress, 0)[1]));
      sign.worldRotation = rotation;
      signs.push(sign);
    }
  }
  return signs;
}

/** Metres before the best take-off. */
const SIGNS = [22, 14, 6];
/** From the centre line to the rim. */
const RIM = { x: 1.6, y: -1 };
