import { clock } from '#engine';
import { GameData } from '../framework/gameData';
import { stage } from '../framework/stage';

/** In frames: the way there, the end of the slow part, and the end, when the zombie has fallen. */
const [IN, HOLD, OUT] = [6, 30, 64];
/** How much slower time gets, and how much narrower the view. */
const [SLOWER, CLOSER] = [0.7, 0.2];

/** The last kill of a battle: for a moment time slows down, and the camera looks closer. */
export class LastKill {
  private frame = 0;
  private fov = 0;

  constructor() {
    stage.on('zombieCountUpdate', this, () => GameData.zombieCount === 0 && this.play());
  }

  play(): void {
    this.stop();
    this.fov = GameData.camera.fov;
    clock.everyFrames(1, this, this.update);
  }

  stop(): void {
    if (!this.fov) return;
    clock.stopAll(this);
    clock.scale = 1;
    GameData.camera.fov = this.fov;
    this.frame = this.fov = 0;
  }

  private update = (): void => {
    this.frame += 1;
    const { frame } = this;
    if (frame >= OUT) {
      this.stop();
      return;
    }
    const part = Math.min(frame / IN, 1, (OUT - frame) / (OUT - HOLD));
    clock.scale = 1 - SLOWER * part;
    GameData.camera.fov = this.fov * (1 - CLOSER * part * (2 - part));
  };
}
