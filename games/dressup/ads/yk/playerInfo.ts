export const PlayerInfo = {
  /** Goes with each jump to a promoted game. */
  user_id: 1,
};
