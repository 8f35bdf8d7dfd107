import { Model, Node3D, type Scene3D } from '#engine';
import { childrenOf, MathTools } from '../../core/mathTools';
import { redress } from './repaint';
import type { SceneLook } from './sceneLook';

/** Gives people's clothes other colours. */
export function dyeClothes(scene: Scene3D, { clothes }: SceneLook): void {
  for (const [id, degrees] of Object.entries(clothes)) {
    const person = figuresOf(scene, id)[0];
    const skin = person?.search('Stickman1');
    if (skin instanceof Model) redress(skin, degrees);
  }
}

/**
 * Hangs costumes and rides, which lie under "wear", on the nodes that their names say: "npc2/headCheck" is the head of a person,
 * "all/headCheck" that of everybody, and "Sphere" each node of that name.
 */
export function hangCostumes(scene: Scene3D): void {
  const wear = scene.find('wear', Node3D);
  if (!wear) return;
  wear.removeFromParent(); // or a costume could be found in place of the node that it hangs on
  for (const costume of childrenOf(wear)) {
    const [wearer, part] = costume.name.split('/');
    // `search` would miss the figure itself, which is what rides hang on
    const holders = part
      ? figuresOf(scene, wearer).map((figure) => MathTools.getNodeByName(figure, part))
      : MathTools.getAllNodeByName(scene, wearer, true);
    for (const holder of holders) if (holder) hang(holder, costume);
  }
  wear.destroy();
}

/** The figure of a person, or with "all" those of everybody. It stands beside his id or, in a building, holds it. */
function figuresOf(scene: Scene3D, wearer: string): Node3D[] {
  const ids = MathTools.getAllNodeByName(scene, 'npcId', true);
  return ids
    .filter((npcId) => wearer === 'all' || childrenOf(npcId)[0].name === wearer)
    .map(({ parent3D: person }) => MathTools.getNodeByName(person, 'npc') as Node3D);
}

/** Hangs a copy of a costume on a node or, if that is a hit box, beside it: a hit switches the boxes off. */
function hang(holder: Node3D, costume: Node3D): void {
  const parent = holder.name.includes('Check') ? holder.parent3D : null;
  for (const piece of childrenOf(costume)) {
    const copy = (parent ?? holder).add(piece.clone());
    if (!parent) continue;
    copy.position.copy(holder.position);
    copy.rotation = holder.rotation;
  }
}
