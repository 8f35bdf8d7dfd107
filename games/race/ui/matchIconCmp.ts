import { createLayout, type Picture } from '#engine';
import { WKUI } from '../framework/wkUI';
import { layouts, type MatchHeadLayout } from '../layouts';

/** A slot of matchmaking: a head, or a spinner until there is one. */
export class MatchIconCmp extends WKUI<MatchHeadLayout> {
  get img_bg(): MatchHeadLayout {
    return this.owner;
  }
  get img_icon(): Picture {
    return this.owner.head_icon;
  }
  get img_load(): Picture {
    return this.owner.load_icon;
  }

  GenNew(): MatchIconCmp {
    return createLayout(layouts.MatchHead).getScript(MatchIconCmp) as MatchIconCmp;
  }

  SetImg(url: string, isSelf = false): void {
    this.owner.text_self.visible = isSelf;
    this.img_icon.picture = url;
    this.img_load.visible = false;
    this.owner.aniHead.play();
  }

  ClearImg(): void {
    this.img_icon.picture = null;
    this.img_load.visible = true;
  }

  SetPos(x: number, y: number): void {
    this.owner.x = x;
    this.owner.y = y;
  }

  override _OnUpdate(): void {
    if (this.img_load.visible) this.img_load.rotation += 1;
  }
}
