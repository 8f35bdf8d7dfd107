import { stage } from '#engine';

interface Size {
  width: number;
  height: number;
}

/** Converts between the design's units and those of the screen, and detects tall screens. */
export class Display {
  designSize: Size = { width: 720, height: DESIGN_HEIGHT_UNITS };
  frameSize: Size = { width: 640, height: 1134 };
  visibleSize: Size = { width: 720, height: DESIGN_HEIGHT_UNITS };

  /** Replaces the defaults by the real sizes. */
  init(): void {
    this.designSize = { width: stage.designWidth, height: DESIGN_HEIGHT_UNITS };
    this.frameSize = clientSize();
    this.visibleSize = { width: stage.width, height: stage.height };
    console.log(this.designSize, this.frameSize, this.visibleSize);
  }

  getFixScale(): { x: number; y: number } {
    const { frameSize, visibleSize } = this;
    return { x: frameSize.width / visibleSize.width, y: frameSize.height / visibleSize.height };
  }

  designToScreen(x: number, y: number): { x: number; y: number } {
    const scale = this.getFixScale();
    return { x: x * scale.x, y: y * scale.y };
  }

  screenToDesign(x: number, y: number): { x: number; y: number } {
    const scale = this.getFixScale();
    console.log(scale);
    return { x: x / scale.x, y: y / scale.y };
  }

  sizeToScreen(width: number, height: number): Size {
    const { x, y } = this.designToScreen(width, height);
    return { width: x, height: y };
  }

  sizeToDesign(width: number, height: number): Size {
    const { x, y } = this.screenToDesign(width, height);
    return { width: x, height: y };
  }

  /** The height of something that has this width and the screen's proportions. */
  getHeight(width: number): number {
    return (width * this.frameSize.height) / this.frameSize.width;
  }

  getWidth(height: number): number {
    return (height * this.frameSize.width) / this.frameSize.height;
  }

  /** Whether the screen is at least as tall, for its width, as 1170 x 2532. */
  largeScreen(): boolean {
    const { width, height } = clientSize();
    return width / height <= 1170 / 2532;
  }

  /** Whether the screen is taller, for its width, than 375 x 667. */
  bigScreen(): boolean {
    const { width, height } = clientSize();
    return width / height < 375 / 667;
  }
}

/** The height for which the layouts are drawn; phones are taller. */
export const DESIGN_HEIGHT_UNITS = 1280;
/** The distance by which some nodes lie lower on tall screens, below the camera's notch. */
export const NOTCH_UNITS = 120;

export const display = new Display();

function clientSize(): Size {
  return { width: innerWidth, height: innerHeight };
}
