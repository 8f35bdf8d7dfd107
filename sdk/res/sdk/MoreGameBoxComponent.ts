import { Script } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** Ties a host's box of other games to a node: it goes when the node does. */
export class MoreGameBoxComponent extends Script {
  moreGameBox: { destroy(): Promise<unknown> } | null = null;
  /** Runs when the box is gone. */
  resolve: (() => void) | null = null;

  onDisable(): void {
    this.destroyBox();
    this.endBox();
  }

  /** Runs `resolve`, once. */
  endBox(): void {
    const { resolve } = this;
    this.resolve = null;
    resolve?.();
  }

  destroyBox(): void {
    const box = this.moreGameBox;
    this.moreGameBox = null;
    box?.destroy().then(
      (result) => SdkManager.logInfo('moreGameBox destroy', result),
      (error) => console.error('moreGameBox destroy fail', error),
    );
  }
}
