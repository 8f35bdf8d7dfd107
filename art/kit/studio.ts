/* The photo studio: renders any model in the light of the games. Runs in a browser page that `photos.ts` opens. */
import {
  AnimationClip,
  AnimationMixer,
  Box3,
  DirectionalLight,
  Group,
  HemisphereLight,
  MathUtils,
  Mesh,
  type Object3D,
  OrthographicCamera,
  Plane,
  RepeatWrapping,
  Scene,
  SRGBColorSpace,
  type Texture,
  TextureLoader,
  Vector3,
  WebGLRenderer,
} from 'three';
import { type GLTF, GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { clone } from 'three/addons/utils/SkeletonUtils.js';

/** One photo. Paths are the project's. */
export interface Shot {
  /** A ".glb" file. */
  model: string;
  /** The nodes that are seen, with everything in them; without it, all. */
  nodes?: string[];
  /** Nodes that are left out, with everything in them. */
  hidden?: string[];
  /** The height in metres below which everything but the `unclipped` nodes is cut off. */
  above?: number;
  unclipped?: string[];
  /** A moment of a clip, from the model's own file unless another is named. Only rotations are taken. */
  pose?: { clip: string; seconds?: number; file?: string };
  /** Node → the picture that lies on it, as a path or a data URL. */
  textures?: Record<string, string>;
  /** In degrees: how far the model is turned to its left, the camera looks down on it, and it leans to the left. */
  turn?: number;
  down?: number;
  roll?: number;
  /** The game's own light from all around, and the strength of its sun. */
  light?: { sky: string; ground: string; ambient: number; sun: number };
  /** In pixels; 512 by 512 without it. */
  size?: [width: number, height: number];
}

const renderer = new WebGLRenderer({ antialias: true, alpha: true, preserveDrawingBuffer: true });
renderer.localClippingEnabled = true;

/** Answers the photo as the data URL of a PNG file, framed close around what is seen. */
export async function photograph(shot: Shot): Promise<string> {
  const { turn = 0, down = 0, roll = 0, size: [width, height] = [512, 512] } = shot;
  const model = clone((await load(shot.model)).scene);
  if (shot.pose) await strikePose(model, shot.pose.file ?? shot.model, shot.pose.clip, shot.pose.seconds);
  const meshes = await dress(model, shot);
  const stand = new Group().add(model);
  const { degToRad } = MathUtils;
  stand.rotation.set(degToRad(down), degToRad(turn), degToRad(roll), 'ZXY');
  stand.updateMatrixWorld(true);
  const { light = DAYLIGHT } = shot;
  const sun = new DirectionalLight('#fff1dd', light.sun);
  sun.position.set(-3, 5, 6);
  const scene = new Scene().add(new HemisphereLight(light.sky, light.ground, light.ambient), sun, stand);
  renderer.setSize(width, height, false);
  renderer.render(scene, cameraOn(meshes, width / height));
  return renderer.domElement.toDataURL();
}

const DAYLIGHT = { sky: '#f4f7ff', ground: '#c9b8ff', ambient: 2.4, sun: 2.3 };

const models = new Map<string, Promise<GLTF>>();

function load(file: string): Promise<GLTF> {
  const model = models.get(file) ?? new GLTFLoader().loadAsync(`/${file}`);
  models.set(file, model);
  return model;
}

async function strikePose(model: Object3D, file: string, name: string, seconds = 0): Promise<void> {
  const clip = AnimationClip.findByName((await load(file)).animations, name);
  if (!clip) throw new Error(`${file} has no clip "${name}".`);
  const rotations = clip.tracks.filter((track) => track.name.endsWith('.quaternion')); // they fit every build of body
  const mixer = new AnimationMixer(model);
  mixer.clipAction(new AnimationClip(name, clip.duration, rotations)).play();
  mixer.update(seconds);
}

/** Shows, clips and textures the meshes as the shot says; answers those that are seen. */
async function dress(model: Object3D, shot: Shot): Promise<Mesh[]> {
  const { nodes, hidden = [], above, unclipped = [], textures = {} } = shot;
  const maps = new Map<string, Texture>();
  for (const [name, picture] of Object.entries(textures)) maps.set(name, await loadTexture(picture));
  const seen: Mesh[] = [];
  model.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    node.material = node.material.clone();
    node.material.visible = (!nodes || isIn(node, nodes)) && !isIn(node, hidden);
    if (above !== undefined && !isIn(node, unclipped)) node.material.clippingPlanes = [new Plane(UP, -above)];
    for (const [name, map] of maps) if (isIn(node, [name])) node.material.map = map;
    if (node.material.visible) seen.push(node);
  });
  return seen;
}

const UP = new Vector3(0, 1, 0);

async function loadTexture(picture: string): Promise<Texture> {
  const texture = await new TextureLoader().loadAsync(picture.startsWith('data:') ? picture : `/${picture}`);
  return Object.assign(texture, {
    flipY: false,
    colorSpace: SRGBColorSpace,
    wrapS: RepeatWrapping,
    wrapT: RepeatWrapping,
  });
}

/** The loader numbers equal names, and keeps the file's own in `userData`. */
function isIn(node: Object3D | null, names: string[]): boolean {
  return node !== null && (names.includes(node.userData.name ?? node.name) || isIn(node.parent, names));
}

/** Just large enough for everything that is seen. */
function cameraOn(meshes: Mesh[], aspect: number): OrthographicCamera {
  const bounds = new Box3();
  for (const mesh of meshes) expandBy(bounds, mesh);
  const size = bounds.getSize(new Vector3());
  const half = Math.max(size.x / aspect, size.y) / 2;
  const camera = new OrthographicCamera(-half * aspect, half * aspect, half, -half, 0.1, size.z + 10);
  bounds.getCenter(camera.position).setZ(bounds.max.z + 5);
  return camera;
}

function expandBy(bounds: Box3, mesh: Mesh): void {
  const planes = [mesh.material].flat()[0].clippingPlanes ?? [];
  const point = new Vector3();
  for (let i = 0; i < mesh.geometry.attributes.position.count; i += 1) {
    mesh.getVertexPosition(i, point).applyMatrix4(mesh.matrixWorld);
    if (planes.every((plane) => plane.distanceToPoint(point) >= 0)) bounds.expandByPoint(point);
  }
}
