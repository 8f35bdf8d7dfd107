import { Camera, type Photo, pop, stage } from '#engine';
import { DESIGN_HEIGHT_UNITS } from '../../core/display';
import type { MainScene } from '../MainScene';

/** A picture of the girl with the chosen accessory and the garment, shown while she herself is out of sight. */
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
    this.photo = room.dressedIn(modelId, painting.endPixs, () => {
      return room.mScene.takePhoto(this.camera, { width, height });
    });
    room.showSides(false, true);
    reflection.picture = this.photo;
    before?.destroy();
    mirror.visible = true;
    // at the design's height, it just fits between the restart button and the widest sleeve
    pop(mirror, 0.8, POP_MS, { size: stage.height / DESIGN_HEIGHT_UNITS });
  }

  hide(): void {
    const { mirror, reflection } = this.main.owner;
    mirror.visible = false;
    reflection.picture = null;
    this.photo?.destroy();
    this.photo = undefined;
  }
}

const POP_MS = 300;
