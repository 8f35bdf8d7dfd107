import { StartStep } from '../level/states';

/** State that lasts until the page is left. It is never stored. */
export const visit = {
  /** The `playerId` of the rifle in use. A rifle on trial is in use for one level. */
  rifleNumber: 0,
  /** The number of the level scene that is played, 1 to 15. */
  sceneNumber: 0,
  /** Whether the next level opens the daily sign-in by itself, if a claim is due. It does after a win. */
  offersSignIn: false,
  startStep: StartStep.leaveMenu,
};
