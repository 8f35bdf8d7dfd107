import { RoleAni } from '../../gameEnum';
import { State } from './state';

/** The state of running. `MoveForward` and `MoveCrosswise` move her. */
export class Run extends State {
  static ins: Run;

  action(): void {
    this.role.playAniRole(RoleAni.run);
  }
}

/** Standing still. Unused: nothing in the game enters this state. */
export class Suspend extends State {
  static ins: Suspend;

  action(): void {}
}

/** Unused: nothing in the game enters this state. */
export class Diamond extends State {
  static ins: Diamond;

  action(): void {}
}
