import { files, jsonOf } from '../../files/files';
import { Animator } from '../animation/animator';
import type { Clip } from '../animation/clip';
import type { Node3D } from '../node3d';
import { Environment } from '../nodes/environment';
import { Scene3D } from '../scene3d';
import { applyNodeData, createNode } from './applyNodeData';
import { statesOf } from './clipStates';
import { readGlb } from './glb';
import type { NodeData } from './nodeData';

/**
 * A template of 3D nodes: a model (".glb"), or a ".prefab" file (see `prefab.schema.json`) that combines models and
 * adds colliders, animators and scripts. The `extras` of a model's nodes take the same keys.
 */
export class Prefab {
  constructor(
    /** The nodes that are copied; never put on the stage themselves. */
    readonly template: Node3D,
    readonly clips: Clip[] = [],
  ) {}

  /** A new copy. None of its hooks runs before it is added to the stage. */
  create(): Node3D {
    return this.template.clone();
  }

  /** A new 3D scene with copies of the prefab's children. */
  createScene(): Scene3D {
    const { name, children } = this.template.clone();
    const scene = new Scene3D().set({ name });
    this.template.getScript(Environment)?.applyTo(scene);
    for (const child of [...children]) scene.add(child);
    return scene;
  }
}

files.reader('.prefab', async (bytes, path) => {
  return new Prefab(await createNode(jsonOf(bytes), path));
});

files.reader('.glb', async (bytes, path) => {
  const { root, clips, extras } = await readGlb(bytes.buffer, path);
  if (clips.length) root.addPrefabScript(Animator, { states: statesOf(clips) });
  for (const [node, data] of extras) await applyNodeData(node, data as NodeData, path);
  return new Prefab(root, clips);
});
