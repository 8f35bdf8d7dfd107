/**
 * The groups of colliders. All of them collide only with the sweeps that racers make (`Ray`): for items on the slide, for
 * the slide itself in flight.
 */
export const CollisionLayer = {
  Player: 'Player',
  Road: 'Road',
  Ray: 'Ray',
  EndPoint: 'EndPoint',
  Item: 'Item',
} as const;
