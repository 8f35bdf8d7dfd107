import { Node3D } from '#engine';
import { PROPS, SceneWorld } from '../../core/sceneWorld';

/** The things that come down on people who have been hit. `art/things/scope/stunts.py` makes them. */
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

/** Copies a prop. Returns null while their model is still loading. */
export function createProp(name: Prop): Node3D | null {
  return SceneWorld.models?.find(PROPS)?.find(name, Node3D)?.clone() ?? null;
}
