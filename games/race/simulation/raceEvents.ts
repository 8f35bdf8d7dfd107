import type { Point3D } from '#engine';
import type { PlayerCmp } from './playerCmp';

/** The events of a race, with their data. `ui/raceScreens.ts` shows them; the simulation knows no screen. */
export interface RaceEvents {
  /** The racers are drawn, for a race of all against all or of two teams. */
  matchDrawn: { isSingle: boolean };
  /** The racers stand at the start. */
  raceBuilt: null;
  /** GO. */
  raceStarted: null;
  /** The camera has followed the race; in every frame. */
  cameraMoved: null;
  /** This racer's place has changed. */
  placeChanged: PlayerCmp;
  teamsScored: null;
  /** The player has taken a coin at this position. */
  coinTaken: Point3D;
  /** The player has thrown an opponent off the slide; with the coins that this brings. */
  killRewarded: number;
  /** The first racer has finished; with the seconds from which the HUD counts down. It ends the race a second after 0. */
  endNear: number;
  /** This racer's result is known; in the order of their places. */
  racerDone: PlayerCmp;
  /** The player has come back to the slide from the air; with the number of racers that he has overtaken. */
  leapLanded: number;
  /** The player leaps off the end of the slide. */
  playerLeapt: null;
  /** The player has nothing more to win or to lose: time for the finish list. */
  playerDone: null;
  /** The player has dropped out; `canReturn` while the race is running. */
  playerOut: { canReturn: boolean };
  playerRevived: null;
  /** The race is given up or over, and the home screen is being loaded. */
  raceLeft: null;
  lobbyBuilt: null;
}
