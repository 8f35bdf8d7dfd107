import type { Point3D } from '#engine';
import type { PlayerCmp } from './playerCmp';

/** What a race tells on the game's bus, with the data. `ui/raceScreens.ts` shows it; the simulation knows no screen. */
export interface RaceEvents {
  /** The racers are drawn, for a race of all against all or of two teams. */
  matchDrawn: { isSingle: boolean };
  /** They stand at the start. */
  raceBuilt: null;
  /** GO. */
  raceStarted: null;
  /** The camera has followed the race; in every frame. */
  cameraMoved: null;
  /** Of this racer. */
  placeChanged: PlayerCmp;
  teamsScored: null;
  /** The player has taken a coin at this place. */
  coinTaken: Point3D;
  /** He has thrown an opponent off the slide, which brings so many coins. */
  killRewarded: number;
  /** The first racer has finished. The HUD counts down from so many seconds, and ends the race a second after 0. */
  endNear: number;
  /** This racer's result is known; in the order of their places. */
  racerDone: PlayerCmp;
  /** He has come down on the slide, by so many places better than he took off. */
  leapLanded: number;
  /** The player leaps off the end of the slide. */
  playerLeapt: null;
  /** He has nothing more to win or to lose: time for the finish list. */
  playerDone: null;
  /** He has dropped out; `canReturn` while the race is running. */
  playerOut: { canReturn: boolean };
  playerRevived: null;
  /** The race is given up or over, and the lobby is being loaded. */
  raceLeft: null;
  lobbyBuilt: null;
}
