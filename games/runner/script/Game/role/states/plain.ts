import { RoleAni } from '../../gameEnum';
import { State } from './state';

/** Running. `MoveForward` and `MoveCrosswise` move her. */
export class Run extends State {
  static ins: Run;

  action(): void {
    this.role.playAniRole(RoleAni.run);
  }
}

/** Standing still. Nothing in the game enters this state. */
export class Suspend extends State {
  static ins: Suspend;

  action(): void {}
}

/** Nothing in the game enters this state either. */
export class Diamond extends State {
  static ins: Diamond;

  action(): void {}
}
