import { Box, Picture, type Texture } from '#engine';
import type { NativeEntry } from '#sdk';
import * as VynClick from '../../click';
import { cover } from '../../scene/layers';
import { type BtnStyle, EmADNativeType, type Placement } from './data';

export abstract class BtnBase extends Picture {
  constructor({ skin, ...place }: BtnStyle) {
    super();
    (this as Picture).set({ picture: skin, zOrder: TOP_Z_ORDER, ...place });
    this.vynButton();
  }

  abstract vynButton(): void;
}

export class GamePortalBtn extends BtnBase {
  override name = 'GamePortalBtn';

  constructor(
    private readonly ad: { showGamePortal(): void },
    btnStyle: BtnStyle,
  ) {
    super(btnStyle);
  }

  vynButton(): void {
    VynClick.btnOnUp(this, this, () => this.ad.showGamePortal());
  }
}

export class ShortcutInstalledBtn extends BtnBase {
  override name = 'ShortcutInstalledBtn';

  constructor(
    private readonly system: { installShortcut(cb: () => void): void },
    btnStyle: BtnStyle,
  ) {
    super(btnStyle);
  }

  vynButton(): void {
    VynClick.btnOnUp(this, this, () => this.system.installShortcut(() => this.destroy()));
  }
}

/** The members of the adapter that the view of a native ad uses. */
interface NativeSource {
  readonly loadedNative?: NativeEntry;
  reportNative(report: 'reportAdShow' | 'reportAdClick'): void;
  updateNative(): void;
}

/** The loaded native ad: its picture, a cross and the mark that distinguishes it from the game. */
export class NatievView extends Box {
  constructor(
    private readonly ad: NativeSource,
    placement: Placement,
  ) {
    super();
    (this as Box).set({ name: 'NatievView', zOrder: TOP_Z_ORDER, ...placement.style });
    placement.view = this;
    const picture = this.add(cover(new Picture().set({ name: 'picture' })));
    const cross = this.add(new Picture().set(CLOSE_CROSS));
    this.add(new Picture().set(AD_MARK));
    picture.on('click', this, () => this.follow());
    cross.once('click', this, () => this.destroy());
    void show(picture, addressOf(placement.type, ad.loadedNative));
    ad.reportNative('reportAdShow');
  }

  private follow(): void {
    this.destroy();
    this.ad.reportNative('reportAdClick');
    this.ad.updateNative();
  }
}

/** The z-order of an adapter's views, which lie above the screen's own nodes. */
const TOP_Z_ORDER = 1000;

const CLOSE_CROSS = {
  name: 'close',
  picture: 'Vyn/UI/img_close2.png',
  width: 24,
  height: 24,
  top: 10,
  right: 10,
  zOrder: 100,
};
const AD_MARK = { picture: 'Vyn/UI/img_ad_text2.png', width: 40, height: 14, bottom: 0, right: 0, zOrder: TOP_Z_ORDER };

function addressOf(type: EmADNativeType, entry?: NativeEntry): string | undefined {
  const icon = entry?.icon;
  const image = entry?.imgUrlList?.[0];
  return type === EmADNativeType.icon ? icon || image : image || icon;
}

/** Loads an ad's picture by its address, which seldom ends like the name of a picture file. */
async function show(picture: Picture, address?: string): Promise<void> {
  const texture = address && (await VessikSdk.loadUrl<Texture>(address));
  if (texture && !picture.destroyed) picture.picture = texture;
}
