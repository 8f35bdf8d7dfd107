import {
  Box3,
  DirectionalLight,
  Group,
  HemisphereLight,
  MathUtils,
  Mesh,
  type Object3D,
  OrthographicCamera,
  Plane,
  Scene,
  Vector3,
  WebGLRenderer,
} from 'three';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';

/** Runs in a browser page. Photographs parts of a model in the light of the games, each as large as its picture. */

export interface Shot {
  /** The nodes that are seen, with everything in them. */
  nodes: string[];
  /** What reaches below this height, in metres, is left out. Hair hangs as long as it is. */
  above?: number;
  /** How far the model is turned to its left, and how far the camera looks down on it, in degrees. */
  turn?: number;
  down?: number;
}

const SIZE = 512;

const renderer = new WebGLRenderer({ antialias: true, alpha: true, preserveDrawingBuffer: true });
renderer.setSize(SIZE, SIZE, false);
renderer.localClippingEnabled = true;

const scene = new Scene();
const sun = new DirectionalLight('#fff1dd', 2.3);
sun.position.set(-3, 5, 6);
scene.add(new HemisphereLight('#f4f7ff', '#c9b8ff', 2.4), sun);

const { scene: model } = await new GLTFLoader().loadAsync('/model.glb');
const stand = new Group().add(model);
scene.add(stand);

/** Answers the picture as the address of a PNG file, cut close to what is seen. */
export function photograph({ nodes, above = 0, turn = 0, down = 0 }: Shot): string {
  model.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    node.visible = nodes.some((name) => isIn(node, name));
    node.material.clippingPlanes = isHair(node) ? [] : [new Plane(UP, -above)];
  });
  stand.rotation.set(MathUtils.degToRad(down), MathUtils.degToRad(turn), 0);
  renderer.render(scene, cameraOn(stand, above));
  return renderer.domElement.toDataURL();
}

const UP = new Vector3(0, 1, 0);

function isIn(node: Object3D | null, name: string): boolean {
  return node !== null && (node.name === name || isIn(node.parent, name));
}

function isHair(node: Object3D): boolean {
  return isIn(node, 'HeadTop_End');
}

/** Just large enough for everything that is seen. */
function cameraOn(subject: Object3D, above: number): OrthographicCamera {
  subject.updateWorldMatrix(true, true);
  const box = new Box3();
  subject.traverseVisible((node) => {
    if (node instanceof Mesh) surround(box, node, isHair(node) ? 0 : above);
  });
  const middle = box.getCenter(new Vector3());
  const reach = Math.max(box.max.x - box.min.x, box.max.y - box.min.y) / 2;
  const camera = new OrthographicCamera(-reach, reach, reach, -reach, 0.1, 50);
  camera.position.copy(middle).setZ(box.max.z + 5);
  return camera;
}

function surround(box: Box3, mesh: Mesh, above: number): void {
  const point = new Vector3();
  for (let i = 0; i < mesh.geometry.attributes.position.count; i += 1) {
    mesh.getVertexPosition(i, point).applyMatrix4(mesh.matrixWorld);
    if (point.y >= above) box.expandByPoint(point);
  }
}
