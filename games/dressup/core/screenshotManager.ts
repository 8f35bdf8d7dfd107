import { type Camera, clock, type Photo, stage } from '#engine';

/** Takes the photo of the dressed girl that the photo screen shows. */
export class ScreenshotManager {
  private static instance?: ScreenshotManager;

  private renderTargetCamera?: Camera;
  private photo: Photo | null = null;
  private setting: Setting = (take) => take();

  static getIns(): ScreenshotManager {
    ScreenshotManager.instance ??= new ScreenshotManager();
    return ScreenshotManager.instance;
  }

  /** Chooses the camera for the photos. `setting` may arrange the scene before a photo is taken, and restore it afterwards. */
  init(camera: Camera, setting: Setting = this.setting): void {
    this.renderTargetCamera = camera;
    this.setting = setting;
  }

  /** Takes a photo after a short delay, without a band at its top and bottom. It replaces the last photo. */
  screenshot(callback?: () => void): void {
    clock.once(DELAY_MS, this, () => {
      this.photo?.destroy();
      this.photo = this.setting(() => this.takePhoto());
      callback?.();
    });
  }

  getPhoto(): Photo | null {
    return this.photo;
  }

  private takePhoto(): Photo | null {
    const { renderTargetCamera: camera } = this;
    const { width, height } = stage;
    const crop = { x: 0, y: PHOTO_BAND_UNITS, width, height: height - 2 * PHOTO_BAND_UNITS };
    const resolution = (stage.view.scale.x * SHOWN_WIDTH_UNITS) / width;
    return camera?.scene?.takePhoto(camera, { width, height, crop, resolution }) ?? null;
  }
}

type Setting = (take: () => Photo | null) => Photo | null;

const DELAY_MS = 200;
/** The height of the bands at the top and the bottom of the stage that a photo doesn't show. */
export const PHOTO_BAND_UNITS = 100;
/** The width at which the photo screen shows a photo. More pixels than that would only take time. */
const SHOWN_WIDTH_UNITS = 444;
