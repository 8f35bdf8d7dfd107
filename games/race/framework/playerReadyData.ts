/** One of the twelve racers of a match, for matchmaking and to set up the race. */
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
