import { type Animator, clock } from '#engine';
import { Helper } from './helper';

/** Plays the girl's walks and gestures. */
export class PersonAniManager {
  private static instance?: PersonAniManager;

  /** Whether the girl is walking. Until she stands, the screen is locked. */
  playing = false;
  private animator?: Animator;

  static getIns(): PersonAniManager {
    PersonAniManager.instance ??= new PersonAniManager();
    return PersonAniManager.instance;
  }

  init(animator: Animator): void {
    this.animator = animator;
    this.playing = false;
  }

  /** Plays her walk out and in again. `tuiComplete` runs while she is out of sight, `jinComplete` when she stands again. */
  playPersonTui(tuiComplete?: () => void, jinComplete?: () => void): void {
    if (!this.start('tui')) return;
    clock.once(WALK_MS, this, () => {
      tuiComplete?.();
      this.playPerson('jin');
      this.arrive((idle) => {
        jinComplete?.();
        this.playing = false;
        Helper.getIns().unLockScreen();
        this.playPerson(idle);
      });
    });
  }

  /** Plays her walk in. */
  playPersonJin(jinComplete?: () => void): void {
    if (!this.start('jin')) return;
    this.arrive((idle) => {
      this.playing = false;
      this.playPerson(idle);
      jinComplete?.();
      Helper.getIns().unLockScreen();
    });
  }

  /** Plays one of the girl's clips at once. */
  playPerson(name: string): void {
    this.animator?.play(name);
  }

  private start(walk: string): boolean {
    if (this.playing) return false;
    this.playing = true;
    Helper.getIns().lockScreen();
    this.playPerson(walk);
    clock.stopAll(this);
    return true;
  }

  /** Plays one of the two poses that end a walk, and then calls back with the idle clip that belongs to it. */
  private arrive(done: (idle: string) => void): void {
    clock.once(WALK_MS, this, () => {
      const [pose, idle] = ARRIVALS[Math.floor(Math.random() * ARRIVALS.length)];
      this.playPerson(pose);
      clock.once(POSE_MS, this, () => done(idle));
    });
  }
}

const WALK_MS = 1650;
const POSE_MS = 600;

const ARRIVALS = [
  ['skdj', 'standby'],
  ['lddj', 'ldxh'],
];
