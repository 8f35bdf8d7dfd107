import { Environment, Model, Node3D, type Prefab, type Scene3D } from '#engine';
import { childrenOf, MathTools } from '../../core/mathTools';
import { dyeClothes, hangCostumes } from './costumes';
import { repaint } from './repaint';
import { SceneLook } from './sceneLook';

/** The name of the model with the light of another hour: night for a look by day, and dusk for a dark one. */
export function otherHour(look: Prefab): string {
  const [red, green, blue] = look.template.getScript(SceneLook)?.after.tone ?? [1, 1, 1];
  return (red + green + blue) / 3 > DAYLIGHT ? 'HourNight' : 'HourDusk';
}

/** Creates the scene of a level: in its original look, in another one, or in that at another hour. */
export function createScene(level: Prefab, look?: Prefab | null, hour?: Prefab | null): Scene3D {
  const data = look?.template.getScript(SceneLook);
  const scene = look && data ? createLook(level, look, data, hour) : level.createScene();
  hangCostumes(scene);
  return scene;
}

function createLook(level: Prefab, look: Prefab, data: SceneLook, hour?: Prefab | null): Scene3D {
  const scene = look.createScene();
  const added = childrenOf(scene);
  const base = level.createScene();
  scene.name = base.name;
  replacePeople(base, scene.find('npcs', Node3D));
  for (const child of childrenOf(base)) {
    if (REPLACED.includes(child.name)) child.destroy();
    else scene.add(child);
  }
  base.destroy();
  for (const name of data.without) for (const node of MathTools.getAllNodeByName(scene, name, true)) node.destroy();
  for (const child of childrenOf(scene)) {
    if (POST.test(child.name)) moveAround(child, data.post);
    if (added.includes(child) || POST.test(child.name)) continue;
    for (const model of sceneryOf(child)) {
      const { unlit, additive } = model.material.renderState;
      if (!unlit) repaint(model, data);
      if (additive && !data.hasHalos) model.visible = false;
    }
  }
  if (hour) changeHour(scene, data, hour);
  dyeClothes(scene, data);
  return scene;
}

/** Replaces the people of the level, who may be on something that moves, by those of the look. */
function replacePeople(level: Scene3D, npcs: Node3D | null): void {
  if (!npcs) return;
  const old = level.search('npcs');
  (old?.parent3D ?? level).add(npcs);
  old?.destroy();
  level.search('jianzhu')?.destroy();
}

function changeHour(scene: Scene3D, { after: before }: SceneLook, hour: Prefab): void {
  const { after, areWindowsLit } = hour.template.getScript(SceneLook) as SceneLook;
  const lamps = [...before.lamps, ...after.lamps];
  const light = { before, after: { ...after, lamps }, areWindowsLit, dyes: [], snow: 0 };
  for (const child of childrenOf(scene)) {
    if (POST.test(child.name)) continue;
    for (const model of sceneryOf(child)) if (!model.material.renderState.unlit) repaint(model, light);
  }
  hour.template.getScript(Environment)?.applyTo(scene);
  for (const part of childrenOf(hour.create())) {
    const old = scene.getChild(part.name, Node3D);
    part.position.copy(old.position);
    if (part.name === 'backdrop') part.angles.copy(old.angles);
    old.destroy();
    scene.add(part);
  }
}

/** Turns a node about the middle of the scene. */
function moveAround(node: Node3D, degrees: number): void {
  const turn = (degrees * Math.PI) / 180;
  const { x, y, z } = node.position;
  node.position.set(x * Math.cos(turn) + z * Math.sin(turn), y, z * Math.cos(turn) - x * Math.sin(turn));
  node.angles.y += degrees;
}

/** All models but those of people and their costumes. */
function sceneryOf(node: Node3D): Model[] {
  if (/^(npcs|jianzhu|Mole_Object|wear)$/.test(node.name)) return [];
  const isRigid = node instanceof Model && !node.mesh.bones.length;
  return [...(isRigid ? [node] : []), ...childrenOf(node).flatMap(sceneryOf)];
}

/** The nodes at the player's position, which are turned around the scene together. */
const POST = /^(CameraRoot|Sniping_Point|perch|backdrop)$/;
/** The nodes of the level that a look replaces. */
const REPLACED = ['Directional Light', 'backdrop', 'wear'];
/** The brightness of the light on scenery above which a look is one by day. */
const DAYLIGHT = 0.6;
