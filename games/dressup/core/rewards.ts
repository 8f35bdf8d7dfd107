/* What the player is paid, beside the daily sign-in. */

export const VIDEO_DIAMONDS = 1000;
export const SHARED_RECORDING_DIAMONDS = 1000;
export const DIAMONDS_PER_STAR = 100;
export const LOST_LEVEL_DIAMONDS = 10;
export const FULL_BAR_DIAMONDS = 100;
