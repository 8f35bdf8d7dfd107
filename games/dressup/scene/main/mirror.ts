import { Camera, clock, type Photo, pop } from '#engine';
import { GameManager } from '../../core/gameManager';
import type { MainScene } from '../MainScene';

/**
 * Shows the girl beside the hanger, in the garment that hangs there and with the accessory that was picked. She herself
 * stands out of sight.
 */
export class Mirror {
  private readonly camera = new Camera().set({ name: 'mirror', fov: 31, near: 0.1, far: 100, active: false });
  private photo?: Photo;

  constructor(private readonly main: MainScene) {
    this.camera.position.set(0.34, 1.375, 0.72);
    this.camera.angles.set(0, 90, 0);
    main.room.mScene.add(this.camera);
  }

  show(): void {
    const { room, modelId, painting, owner } = this.main;
    const { mirror, reflection } = owner;
    const { width, height } = reflection;
    const before = this.photo;
    room.showSides(true, true);
    this.photo = room.dressedIn(modelId, painting.currentPixs, () => {
      return room.mScene.takePhoto(this.camera, { width, height });
    });
    room.showSides(false, true);
    reflection.picture = this.photo;
    before?.destroy();
    mirror.visible = true;
    pop(mirror, 0.8, 300, { size: SIZE });
  }

  /** She says what she thinks of it so far. */
  react(): void {
    const { score, specialLevel } = GameManager.getIns();
    const { clip, frames, isBrief } = specialLevel ? DELIGHTED : (MOODS[score] ?? DELIGHTED);
    this.main.playPerson(clip);
    clock.onceFrames(frames, this, () => {
      this.show();
      if (isBrief) this.main.playPerson('standby');
    });
  }

  hide(): void {
    clock.stopAll(this);
    const { mirror, reflection } = this.main.owner;
    mirror.visible = false;
    reflection.picture = null;
    this.photo?.destroy();
    this.photo = undefined;
  }
}

const SIZE = 1.3;

interface Mood {
  clip: string;
  /** Until the garment has its colour, and she the pose to be shown. */
  frames: number;
  /** She is herself again afterwards. */
  isBrief: boolean;
}

/** Her hands on her cheeks. */
const DELIGHTED: Mood = { clip: 'snow', frames: 32, isBrief: true };
/** By the number of things that are as she had wished. */
const MOODS: readonly Mood[] = [
  { clip: 'cuo', frames: 66, isBrief: false },
  { clip: 'ye1', frames: 60, isBrief: true },
];
