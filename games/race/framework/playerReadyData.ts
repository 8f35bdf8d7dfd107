/** One of the twelve places of a match, as matchmaking shows it and the race is set up from it. */
export class PlayerReadyData {
  isSelf = false;
  name = '';
  iconUrl = '';
  skinId = 1;
  /** The start place, 1 to 12. */
  rankCount = 0;
  /** The racer's team, 0 or 1. */
  teamId = 0;
}
