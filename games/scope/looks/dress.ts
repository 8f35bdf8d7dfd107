import { Environment, Model, Node3D, type Prefab, type Scene3D } from '#engine';
import { childrenOf, MathTools } from '../core/mathTools';
import { redress, repaint } from './repaint';
import { SceneLook } from './sceneLook';

/** The player's place, which goes around the scene as one. */
const POST = /^(CameraRoot|Sniping_Point|perch|backdrop)$/;
/** What a look brings in place of the level's own. */
const REPLACED = ['Directional Light', 'backdrop'];
/** What a person's figure holds that is not his body. */
const BELONGINGS = /^(blob|npcId|roadData|dieBezier)$/;

/** By day, the scenery's light is brighter than this. */
const DAYLIGHT = 0.6;

/** The model of the hour that is another one than a look's own. */
export function otherHour(look: Prefab): string {
  const [red, green, blue] = look.template.getScript(SceneLook)?.after.tone ?? [1, 1, 1];
  return (red + green + blue) / 3 > DAYLIGHT ? 'HourNight' : 'HourDusk';
}

/** Makes the scene of a level: as it is, in another look, or in that at another hour. */
export function createScene(level: Prefab, look?: Prefab | null, hour?: Prefab | null): Scene3D {
  const data = look?.template.getScript(SceneLook);
  if (!look || !data) return level.createScene();
  const scene = look.createScene();
  const added = childrenOf(scene);
  const base = level.createScene();
  scene.name = base.name;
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
  dressPeople(scene, data);
  return scene;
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
  if (/^(npcs|jianzhu|Mole_Object|cast|wear)$/.test(node.name)) return [];
  const isRigid = node instanceof Model && !node.mesh.bones.length;
  return [...(isRigid ? [node] : []), ...childrenOf(node).flatMap(sceneryOf)];
}

function dressPeople(scene: Scene3D, { clothes }: SceneLook): void {
  const cast = scene.find('cast', Node3D);
  const wear = scene.find('wear', Node3D);
  for (const npcId of MathTools.getAllNodeByName(scene, 'npcId', true)) {
    const [id, face] = childrenOf(npcId);
    const actor = childrenOf(cast).find(({ name }) => name === id.name);
    const person = npcId.parent3D as Node3D;
    const figure = person.name === 'npc' ? person : (MathTools.getNodeByName(person, 'npc') as Node3D);
    const body = actor ? recast(figure, actor, face) : figure;
    const skin = MathTools.getNodeByName(body, 'Stickman1');
    if (clothes[id.name] && skin instanceof Model) redress(skin, clothes[id.name]);
    for (const costume of childrenOf(wear)) {
      const [wearer, part] = costume.name.split('/');
      if (wearer === id.name || wearer === 'all') putOn(MathTools.getNodeByName(body, part), costume);
    }
  }
  for (const costume of childrenOf(wear)) {
    if (costume.name.includes('/')) continue;
    for (const node of MathTools.getAllNodeByName(scene, costume.name, true))
      if (node !== costume) putOn(node, costume);
  }
  cast?.destroy();
  wear?.destroy();
}

/** Gives somebody's part to another actor, whose node says in its child's name who he is. */
function recast(figure: Node3D, actor: Node3D, face: Node3D | undefined): Node3D {
  const home = figure.parent3D as Node3D;
  const [body, who] = childrenOf(actor);
  body.name = figure.name;
  body.position.copy(figure.position);
  body.rotation = figure.rotation;
  for (const part of childrenOf(figure)) if (BELONGINGS.test(part.name)) body.add(part);
  if (face) face.name = who.name;
  home.add(body, home.children.indexOf(figure));
  figure.destroy();
  return body;
}

/** A hit box goes off with its owner, so what lies over it hangs beside it. */
function putOn(part: Node3D | null, costume: Node3D): void {
  if (!part) return;
  const isBox = part.name.includes('Check') && part.parent3D;
  for (const piece of childrenOf(costume)) {
    const copy = piece.clone();
    if (!isBox) {
      part.add(copy);
      continue;
    }
    copy.position.copy(part.position);
    copy.rotation = part.rotation;
    (part.parent3D as Node3D).add(copy);
  }
}
