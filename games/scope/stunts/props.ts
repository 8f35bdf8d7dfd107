import { files, Node3D, type Prefab } from '#engine';
import { MODELS, SceneWorld } from '../core/sceneWorld';

/** What people ride, hide in and jump on, and what comes down on them; made by `art/things/scope/stunts.py`. */
export type Prop =
  | 'skateboard'
  | 'circus_ball'
  | 'trampoline'
  | 'balloons'
  | 'broom'
  | 'gondola'
  | 'carton'
  | 'walking_bush'
  | 'tub'
  | 'sledge'
  | 'swim_ring'
  | 'piano'
  | 'cake'
  | 'torn_painting'
  | 'bucket'
  | 'pumpkin_head'
  | 'bell'
  | 'coconut'
  | 'fish'
  | 'snowball'
  | 'flower_pot'
  | 'bath_duck'
  | 'safe'
  | 'money_bag'
  | 'present'
  | 'white_flag';

const LIBRARY = 'Stunts';

/** Adds the props to the model library, once. A level can do without. */
export async function loadProps(): Promise<void> {
  const { models } = SceneWorld;
  if (!models || models.find(LIBRARY)) return;
  const library = await files.load<Prefab>(`${MODELS}${LIBRARY}.glb`);
  if (library && !models.find(LIBRARY)) models.add(library.create()).name = LIBRARY;
}

/** A copy of a prop, or none while they are still on their way. */
export function createProp(name: Prop): Node3D | null {
  return SceneWorld.models?.find(LIBRARY)?.find(name, Node3D)?.clone() ?? null;
}
