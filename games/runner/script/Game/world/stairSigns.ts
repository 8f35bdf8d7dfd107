import { eases, Node3D, type Scene3D } from '#engine';
import * as VynAni3D from '../../../vyn/tween3d';

/** Lets the signs beside the finish stair sink into it: they would stand behind the interface of the victory screen. */
export function sinkSigns(scene: Scene3D): void {
  for (const step of scene.getChild('roadParent', Node3D).find('Road_999')?.children ?? []) {
    const sign = step.find('sign', Node3D);
    if (sign) VynAni3D.moveY(sign, -HEIGHT, TIME, null, eases.backIn, () => sign.set({ active: false }));
  }
}

/** The height of a sign, and how long it takes to sink, in ms. */
const HEIGHT = 13;
const TIME = 500;
