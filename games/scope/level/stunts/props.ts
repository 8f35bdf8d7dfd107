import { Node3D } from '#engine';
import { PROPS, SceneWorld } from '../../core/sceneWorld';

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

/** A copy of a prop, or none while they are still on their way. */
export function createProp(name: Prop): Node3D | null {
  return SceneWorld.models?.find(PROPS)?.find(name, Node3D)?.clone() ?? null;
}
