/*
 * Draws the strip in the browser, from the clips, the body and the settings named in the address.
 * Each pair of a clip and a view becomes a row, and one renderer, scene and mixer serve every cell
 * in turn. For each cell the clip is posed at its moment, then the camera is set, and only then is
 * that part of the canvas rendered. The finished canvas gets its id last, as the sign that it can
 * be photographed.
 */
import * as three from 'three';
import { MeshoptDecoder } from 'three/examples/jsm/libs/meshopt_decoder.module.js';
import { type GLTF, GLTFLoader } from 'three/examples/jsm/loaders/GLTFLoader.js';

const ask = new URLSearchParams(location.search);
const text = (name: string) => ask.get(name) ?? '';
const number = (name: string) => Number(text(name));
const EYES: Record<string, [number, number, number]> = {
  front: [0, 0.25, 6],
  side: [6, 0.25, 0],
  other: [-6, 0.25, 0],
  back: [0, 1.6, -6],
  corner: [3.6, 1.4, 4.6],
  top: [0, 6, 0.1],
};

const loader = new GLTFLoader().setMeshoptDecoder(MeshoptDecoder);
const load = (name: string): Promise<GLTF> => loader.loadAsync(`/@fs${text(name)}`);
const [{ animations }, { scene: figure }] = await Promise.all([load('clips'), load('body')]);

const worn = text('wear').split(',');
const stem = (name: string) => name.replace(/\d+$/, '');
figure.traverse((node) => {
  // Names that differ only in their final digits count as alternatives. With `Dress002` asked for,
  // `Dress001` is hidden and `Dress002` shown, while parts of another stem stay as they were.
  if (worn.some((part) => stem(part) === stem(node.name))) node.visible = worn.includes(node.name);
});

const cell = number('cell');
const frames = number('frames');
const views = text('views').split(',');
const chosen = text('names') ? text('names').split(',') : animations.map(({ name }) => name);
const rows = chosen.flatMap((name) => views.map((view) => ({ name, view })));

const renderer = new three.WebGLRenderer({ antialias: true, preserveDrawingBuffer: true });
renderer.setSize(cell * frames, cell * rows.length);
renderer.setScissorTest(true);
const scene = new three.Scene();
scene.background = new three.Color('#e8eefc');
const sun = new three.DirectionalLight('#fff1dd', 2.3);
sun.position.set(2, 4, 3);
const ground = new three.GridHelper(12, 48, '#8f9bc4', '#c3cbe6');
scene.add(new three.HemisphereLight('#f4f7ff', '#c9b8ff', 2.4), sun, figure, ground);
const camera = new three.PerspectiveCamera(20, 1, 0.1, 50);
const mixer = new three.AnimationMixer(figure);

rows.forEach(({ name, view }, row) => {
  const clip = animations.find((each) => each.name === name);
  if (!clip) throw new Error(`No clip ${name} among ${animations.map((each) => each.name).join(', ')}`);
  for (let column = 0; column < frames; column++) {
    // A looping clip ends where it began, so 10 frames stop at 0.9 of it; other clips divide by 9
    // and reach the end. The cap of 0.9999 below keeps that last frame from wrapping round to the
    // start.
    const part = number('from') + ((number('to') - number('from')) * column) / (frames - (clip.userData.loop ? 0 : 1));
    show(clip, Math.min(part, 0.9999) * clip.duration, EYES[view]);
    // WebGL counts from the bottom, so the first row gets the highest offset.
    const y = cell * (rows.length - 1 - row);
    renderer.setViewport(column * cell, y, cell, cell);
    // One pixel less than the viewport leaves a thin line between cells.
    renderer.setScissor(column * cell, y, cell - 1, cell - 1);
    renderer.render(scene, camera);
  }
  label(`${name}  ${clip.duration.toFixed(2)} s`, row);
});

const film = document.createElement('div');
film.append(renderer.domElement);
film.style.cssText = 'display:inline-block;line-height:0';
document.body.append(film);
film.id = 'film';

function show(clip: three.AnimationClip, time: number, eye: [number, number, number]): void {
  // Stops the clip of the previous row, which would otherwise blend into this one.
  mixer.stopAllAction();
  mixer.clipAction(clip).play();
  mixer.setTime(time);
  figure.rotation.x = (number('tilt') * Math.PI) / 180;
  // The grid's lines are 12 / 48 = 0.25 apart, so the remainder is enough to make the ground seem
  // endless. At speed 1.2 and 0.5 s it slides back by 0.1.
  ground.position.z = -((Number(clip.userData.speed ?? 0) * time) % 0.25);
  const half = number('high') / 2;
  camera.position.set(...eye).add(new three.Vector3(0, half - 0.1, 0));
  // Fits `high` units into the picture at a distance of 6: for 2.1 this gives about 19.9 degrees.
  camera.fov = (Math.atan(half / 6) * 360) / Math.PI;
  camera.updateProjectionMatrix();
  camera.lookAt(0, half - 0.1, 0);
}

function label(words: string, row: number): void {
  const tag = document.createElement('div');
  tag.textContent = words;
  tag.style.cssText = `position:absolute;left:4px;top:${row * cell + 10}px;font:bold 13px sans-serif;color:#3a2f5b`;
  document.body.append(tag);
}
