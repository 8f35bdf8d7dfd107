import { type Box, clock, Label, Script } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** The button that deletes all saved data. The first tap asks, a second one confirms. */
export class ClearDataBtn extends Script<Box> {
  private isAsking = false;

  onAwake(): void {
    this.owner?.on('click', this, this.tap);
  }

  private tap(): void {
    if (this.isAsking) SdkManager.clearData();
    this.ask(!this.isAsking);
    clock.once(CONFIRM_MS, this, this.stopAsking);
  }

  private readonly stopAsking = () => this.ask(false);

  private ask(isAsking: boolean): void {
    this.isAsking = isAsking;
    const label = this.owner?.find('text', Label);
    if (label) label.text = isAsking ? '再点一次确认' : '清除数据';
  }
}

const CONFIRM_MS = 3000;
