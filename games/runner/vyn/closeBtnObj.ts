/*
 * Lets a tap on the picture close the overlay scene around it, at most once per object.
 */
import * as VynClick from './click';
import { findNodeBelongToScene } from './scene/layers';
import { closeOverlayScene } from './scene/manager';
import { RuntimeImgBase } from './scene/runtime';

/** A picture that closes its overlay when it is tapped. */
export class CloseBtnObj extends RuntimeImgBase {
  private isUsed = false;

  override vynOnAwake(): void {
    // Without this, waking a second time would add a second tap callback.
    VynClick.off(this);
    VynClick.on(null, this, this, null, null, () => this.closeSene());
  }

  closeSene(): void {
    if (this.isUsed) return;
    this.isUsed = true;
    closeOverlayScene(findNodeBelongToScene(this));
  }
}
