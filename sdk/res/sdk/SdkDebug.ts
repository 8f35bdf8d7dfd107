/*
 * Builds a log panel whose lines stack downwards in `content`, and a detail layer that shows a
 * description of `SdkManager.onlineData` as text. `contentY` is the bottom edge of the last line:
 * adding a line and clearing both go through `setLength`, which keeps it equal to the height of
 * `content`. Touches in the panel are sorted out by position, while the detail layer uses ordinary
 * node events.
 */
import { Box, clock, Label, onStageResize, Script, stage, type Touch } from '#engine';
import { SdkManager } from '../../core/sdkManager';
import { onAnyTouch } from '../cover';
import { Slide } from '../slide';
import { describeAll } from './inspector';

/**
 * A box in the corner that shows what the SDK logs from now on, for testers without a console, and an inspector with what
 * the SDK knows.
 */
export class SdkDebug extends Script<Box> {
  declare owner: Box;
  private readonly content = new Box().set({ name: 'content' });
  private contentY = 0;
  private slide?: Slide;

  onAwake(): void {
    const panel = this.part('info/panel');
    const detail = this.part('detail');
    onStageResize(detail, () => detail.set({ width: stage.width, height: stage.height - 100 }));
    this.part('detail/detailTxt').width = stage.width;
    panel.add(this.content).set({ width: panel.width });
    this.slide = new Slide(this.content, panel, true);
    const { sdkVersion, sdk } = SdkManager;
    this.owner.getChild('info/version', Label).text = ` ${sdkVersion}/${sdk.ptVersion}`;
    onAnyTouch('down', this, this.onInfoMouseDown);
    this.part('detail/close').on('click', this, this.onDetailClose);
    const detailSlide = new Slide(this.part('detail/detailTxt'), detail, true);
    detail.on('down', this, (touch) => detailSlide.OnBackDown(touch));
  }

  onDestroy(): void {
    stage.offAll(this);
    // `showLayer` may still have a timer waiting; it reads `owner`, so it must not outlive the
    // box.
    clock.stopAll(this);
  }

  /** Adds a line, and scrolls to it. */
  addTitle(title: string, color = '#FFFFFF'): void {
    // "#FFFFFF" loses its "#" and is read as hexadecimal: 16777215.
    const ink = Number.parseInt(color.slice(1), 16);
    const line = new Label().set({ size: 25, color: ink, wrap: true, width: 300, text: title });
    // A gap of 10 goes above the line: after one that is 25 high at y 10, `contentY` is 35 and the
    // next line starts at 45.
    this.content.add(line.set({ y: this.contentY + 10 }));
    this.setLength(line.y + line.height);
    if (this.slide && this.slide.end < 0) this.content.y = this.slide.end;
  }

  /** Looks at the stage's touches itself: what lies above doesn't matter. */
  private onInfoMouseDown(touch: Touch): void {
    const isOn = (name: string) => {
      const node = this.part(`info/${name}`);
      const { x, y } = node.fromStage({ x: touch.stageX, y: touch.stageY });
      return node.hitTest(x, y);
    };
    // The order counts, as only the first hit acts: a touch on a button that overlaps the panel
    // doesn't start a scroll.
    if (isOn('clear')) this.onClear();
    else if (isOn('close')) this.onClose();
    else if (isOn('check')) this.onCheck();
    else if (isOn('panel')) this.slide?.OnBackDown(touch);
  }

  /**
   * Resets the length too, so that the next line starts at y 10 again.
   */
  private onClear(): void {
    this.slide?.StopSlide();
    this.content.destroyChildren();
    this.content.y = 0;
    this.setLength(0);
  }

  private onClose(): void {
    this.owner?.destroy();
  }

  private setLength(length: number): void {
    this.contentY = length;
    this.content.height = length;
  }

  private onCheck(): void {
    SdkManager.logInfo('data', SdkManager.onlineData);
    if (!SdkManager.onlineData) return;
    this.showLayer(describeAll(SdkManager.onlineData));
  }

  private showLayer(text: string): void {
    this.part('detail').visible = true;
    clock.once(100, this, () => this.owner.getChild('detail/detailTxt', Label).set({ text }));
  }

  private onDetailClose(): void {
    this.part('detail').visible = false;
  }

  private part(path: string): Box {
    return this.owner.getChild(path, Box);
  }
}
