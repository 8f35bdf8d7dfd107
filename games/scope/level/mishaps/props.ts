import { Node3D } from '#engine';
import { PROPS, SceneWorld } from '../../core/sceneWorld';

/** What comes down on people who have been hit; made by `art/things/scope/stunts.py`. */
export type Prop =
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
  | 'present';

/** A copy of a prop, or none while they are still on their way. */
export function createProp(name: Prop): Node3D | null {
  return SceneWorld.models?.find(PROPS)?.find(name, Node3D)?.clone() ?? null;
}
