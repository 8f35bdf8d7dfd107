import { Node3D, type Scene3D } from '#engine';

/** Shows or hides the strips of light of all gates. On the home screen they would lie between her and the camera. */
export function showVeils(scene: Scene3D, isShown: boolean): void {
  for (const segment of scene.getChild('roadParent', Node3D).children as Node3D[]) {
    for (const part of segment.children as Node3D[]) {
      const veil = part.name.startsWith('ZhangaiBian') && part.find('veil', Node3D);
      if (veil) veil.active = isShown;
    }
  }
}
