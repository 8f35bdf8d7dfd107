import { RoleAni } from '../../gameEnum';
import { State } from './state';

/** The state of running. `MoveForward` and `MoveCrosswise` move her. */
export class Run extends State {
  static ins: Run;

  action(): void {
    this.role.playAniRole(RoleAni.run);
  }
}

/** The state of standing still. Nothing in the game enters it. */
export class Suspend extends State {
  static ins: Suspend;

  action(): void {}
}

/** A state without effect. Nothing in the game enters it. */
export class Diamond extends State {
  static ins: Diamond;

  action(): void {}
}
