import type { PlayerCmp } from '../playerCmp';
import {
  PlayerStateDead,
  PlayerStateHitBoom,
  PlayerStateHitGround,
  PlayerStateHitWall,
  PlayerStateLose,
} from './accidents';
import type { BasePlayerState } from './basePlayerState';
import { PlayerStateFly, PlayerStateFlyup, PlayerStateForceFly } from './flight';
import { PlayerStateFixedFly } from './playerStateFixedFly';
import { PlayerStateMoveInRoad } from './playerStateMoveInRoad';
import { PlayerStateJump, PlayerStateWaterDown, PlayerStateWaterIdle, PlayerStateWaterUp } from './pool';

/** A new set of all states for a racer. */
export function createStates(owner: PlayerCmp): BasePlayerState[] {
  return STATES.map((State) => new State(owner));
}

const STATES = [
  PlayerStateMoveInRoad,
  PlayerStateFlyup,
  PlayerStateFly,
  PlayerStateHitGround,
  PlayerStateJump,
  PlayerStateWaterUp,
  PlayerStateWaterIdle,
  PlayerStateWaterDown,
  PlayerStateForceFly,
  PlayerStateFixedFly,
  PlayerStateLose,
  PlayerStateHitWall,
  PlayerStateHitBoom,
  PlayerStateDead,
];
