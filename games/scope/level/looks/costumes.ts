import { Model, Node3D, type Scene3D } from '#engine';
import { childrenOf, MathTools } from '../../core/mathTools';
import { redress } from './repaint';
import type { SceneLook } from './sceneLook';

/** What a person's figure holds that is not his body. */
const BELONGINGS = /^(blob|npcId|roadData|dieBezier)$/;

/** Gives people's parts to the actors under "cast", and their clothes other colours. */
export function castPeople(scene: Scene3D, { clothes }: SceneLook): void {
  const cast = scene.find('cast', Node3D);
  for (const npcId of MathTools.getAllNodeByName(scene, 'npcId', true)) {
    const [{ name: id }, face] = childrenOf(npcId);
    const actor = childrenOf(cast).find(({ name }) => name === id);
    const figure = figureOf(npcId);
    const body = actor ? recast(figure, actor, face) : figure;
    const skin = MathTools.getNodeByName(body, 'Stickman1');
    if (clothes[id] && skin instanceof Model) redress(skin, clothes[id]);
  }
  cast?.destroy();
}

/** A person's figure stands beside his id or, when he belongs to a building, holds it. */
function figureOf(npcId: Node3D): Node3D {
  const person = npcId.parent3D as Node3D;
  return person.name === 'npc' ? person : (MathTools.getNodeByName(person, 'npc') as Node3D);
}

/** The new actor's node holds his body and, as a name, who he is. */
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

/**
 * Hangs the costumes under "wear" where their names say: "npc2/headCheck" is somebody's head, "all/headCheck" everybody's, and
 * "Sphere" each node of that name.
 */
export function hangCostumes(scene: Scene3D): void {
  const wear = scene.find('wear', Node3D);
  if (!wear) return;
  wear.removeFromParent(); // or a costume would be taken for what it hangs on
  const ids = MathTools.getAllNodeByName(scene, 'npcId', true);
  for (const costume of childrenOf(wear)) {
    const [wearer, part] = costume.name.split('/');
    const wearers = ids.filter((npcId) => wearer === 'all' || childrenOf(npcId)[0].name === wearer).map(figureOf);
    const places = part
      ? wearers.map((figure) => MathTools.getNodeByName(figure, part))
      : MathTools.getAllNodeByName(scene, wearer, true);
    for (const place of places) if (place) hang(place, costume);
  }
  wear.destroy();
}

/** A hit box goes off with its owner, so what lies over it hangs beside it. */
function hang(place: Node3D, costume: Node3D): void {
  const parent = place.name.includes('Check') ? place.parent3D : null;
  for (const piece of childrenOf(costume)) {
    const copy = (parent ?? place).add(piece.clone());
    if (!parent) continue;
    copy.position.copy(place.position);
    copy.rotation = place.rotation;
  }
}
