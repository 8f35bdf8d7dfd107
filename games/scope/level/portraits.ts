import { Camera, type Node3D, type Photo, Scene3D, stage, Vector3 } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';

/** In stage units, and pixels for each. */
export const PORTRAIT = { width: 52, height: 52, resolution: 2 };
/** The camera's distance and height before the middle of a head, in metres, and its field of view: a face and the brim of a hat. */
const LENS = { far: 4, up: 0.1, view: 14 };

/** Photographs the heads of people as they are dressed today. */
export function photographHeads(people: Node3D[]): Photo[] {
  const studio = stage.add(new Scene3D(), 0);
  const camera = studio.add(new Camera());
  camera.fov = LENS.view;
  const photos = people.map((person) => {
    const sitter = studio.add((MathTools.getNodeByName(person, 'npc') ?? person).clone());
    sitter.position.set(0, 0, 0);
    sitter.angles.set(0, 0, 0);
    const head = MathTools.getNodeByName(sitter, 'headCheck') ?? sitter;
    const ahead = new Vector3(0, 0, 1).applyQuaternion(head.worldRotation).setY(0).normalize();
    const middle = placeOf(head).setY(placeOf(head).y + LENS.up);
    camera.position.copy(middle.clone().addScaledVector(ahead, LENS.far));
    camera.lookAt(middle);
    const photo = studio.takePhoto(camera, PORTRAIT);
    sitter.destroy();
    return photo;
  });
  studio.destroy();
  return photos;
}
