import { createLayout } from '#engine';
import { WKUI } from '../framework/wkUI';
import { layouts, type MatchHeadLayout } from '../layouts';

/** A place of matchmaking: a head, or a spinner until there is one. */
export class MatchIconCmp extends WKUI<MatchHeadLayout> {
  GenNew(): MatchIconCmp {
    return createLayout(layouts.MatchHead).getScript(MatchIconCmp) as MatchIconCmp;
  }

  SetImg(url: string, isSelf = false): void {
    this.owner.text_self.visible = isSelf;
    this.owner.head_icon.picture = url;
    this.owner.load_icon.visible = false;
    this.owner.aniHead.play();
  }

  ClearImg(): void {
    this.owner.head_icon.picture = null;
    this.owner.load_icon.visible = true;
  }

  SetPos(x: number, y: number): void {
    this.owner.x = x;
    this.owner.y = y;
  }

  override _OnUpdate(): void {
    const { load_icon } = this.owner;
    if (load_icon.visible) load_icon.rotation += 1;
  }
}
