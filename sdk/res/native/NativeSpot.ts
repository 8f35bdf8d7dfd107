/*
 * Fills a prefab with the texts and pictures of an ad and passes the player's taps on to the
 * adapter's callbacks. `onAwake` finds the frame and fits it to the stage; `init` then stores the
 * data, attaches the listeners and fills the nodes. Nodes are looked up by name and may be absent,
 * so one script serves different layouts. Pictures arrive later than texts, and each load checks
 * again that its node still exists.
 */
import { Box, Label, onStageResize, Picture, Script, stage, type Texture } from '#engine';
import settings from '#settings';
import { SdkNativeConfig } from '../../core/nativeConfig';
import { SdkManager } from '../../core/sdkManager';
import { SdkUtils } from '../../core/utils';
import { shrinkToStage } from '../cover';

export interface NativeSpotData {
  title?: string;
  desc?: string;
  /**
   * Replaced by a fixed text on Oppo.
   */
  clickBtnTxt?: string;
  /** Large pictures, of which one is shown; without any, it is one of the icons. */
  imgUrlList: string[];
  /**
   * Used only when `imgUrlList` is empty.
   */
  iconUrlList: string[];
  /**
   * Takes the place of the title once it has loaded; until then, or if the load fails, the title
   * stays.
   */
  logoUrl?: string;
  advertId: string;
  touchCallBack(): void;
  /**
   * Called only in layouts without a `titleLabel` node.
   */
  closeCallBack(): void;
  /** Not read by the view: the adapter keeps them here. */
  showCallBack?(): void;
  icon?: string;
}

/** Draws an interstitial that the host has delivered as texts and pictures. `SdkNativeAD` opens it. */
export class NativeSpot extends Script<Box> {
  isSpot = true;
  declare data: NativeSpotData;

  /**
   * A placeholder without methods until `onAwake` sets it, so `init` must not run earlier.
   */
  private frame = {} as Box;

  onAwake(): void {
    const view = this.owner as Box;
    onStageResize(view, () => view.set({ width: stage.width, height: stage.height }));
    // A layout without a `frame` node is its own frame; it then fills the stage and isn't shrunk.
    this.frame = view.find('frame', Box) ?? view;
    if (this.frame !== view) shrinkToStage(this.frame);
    if (!this.part('titleLabel') || !SdkNativeConfig.SDKNativeAdLoadServerRes || !settings.imageServer) return;
    this.show(`${settings.imageServer}/oppo/q_ad/touch.png`, 'click');
    this.show(`${settings.imageServer}/oppo/q_ad/close.png`, 'close/close');
  }

  init(data: NativeSpotData): void {
    this.data = data;
    // Listening starts after the data is stored, because a tap reads it at once.
    this.listen();
    this.fill();
  }

  onDestroy(): void {
    console.log('native spot node destroy');
  }

  private listen(): void {
    const touched = SdkNativeConfig.triggerMode === 0 ? 'click' : 'down';
    for (const name of ['touch', 'click']) this.part(name)?.on(touched, this, this.touch);
    this.part('close')?.on('down', this, this.close);
  }

  private touch(): void {
    SdkManager.adTrackPust('onclick', 'native_spot', this.data.advertId);
    this.data.touchCallBack?.();
  }

  private close(): void {
    if (!this.part('titleLabel')) this.data.closeCallBack?.();
    this.owner?.destroy();
  }

  private fill(): void {
    const { title, desc, clickBtnTxt, imgUrlList, iconUrlList, logoUrl } = this.data;
    this.fitCloseButton();
    this.write('titleLabel', title);
    this.write('desc', desc);
    this.write('click/text', SdkManager.isOppo ? '查看广告' : clickBtnTxt);
    // The list decides, not the outcome of the load: if the chosen large picture fails, no icon
    // replaces it.
    if (imgUrlList.length) this.show(SdkUtils.randomItem(imgUrlList), 'image');
    else if (iconUrlList.length) this.show(SdkUtils.randomItem(iconUrlList), 'icon', true);
    if (logoUrl) this.show(logoUrl, 'titleLabel');
  }

  private fitCloseButton(): void {
    const { clickClose, closeAlpha, closeRange, closeSize } = SdkNativeConfig.getSpot();
    const button = this.part('close');
    if (!button) return;
    button.visible = Boolean(clickClose);
    button.alpha = Math.min(1, Number(closeAlpha)); // its default is 100
    // The button is the area that takes the finger, and the picture inside has its own size, so
    // the two can differ.
    button.width = button.height = Number(closeRange);
    const image = button.find('close', Box);
    if (image) image.width = image.height = Number(closeSize);
  }

  private write(name: string, text: string | undefined): void {
    const label = this.frame.find(name, Label);
    // A missing or empty text keeps what the prefab has in the label.
    if (label && text) label.text = text;
  }

  /** Shows a picture from the web in one of the view's nodes. */
  private async show(address: string | undefined, name: string, isIcon = false): Promise<void> {
    console.log('===111=getOnlineSpriteTexture==222=', address, isIcon);
    if (!address) return;
    const texture = (await SdkManager.loadUrl(address)) as Texture | null;
    // The node is looked up after the wait, since the player may have closed the ad during the
    // load.
    const node = this.part(name);
    if (!texture) console.log('===========资源加载失败========');
    if (!texture || !node || node.destroyed) return;
    if (node instanceof Label) return showInPlaceOf(node, texture);
    if (node instanceof Picture) node.picture = texture;
    if (!isIcon || !SdkManager.isHuawei) return;
    // On Huawei an icon takes the width of the large picture's node, and its height follows from
    // the new width: at 600 wide, a 200 x 100 picture becomes 300 high.
    node.width = this.part('image')?.width ?? node.width;
    node.height = (node.width * texture.height) / texture.width;
  }

  private part(name: string): Box | null {
    return this.frame.find(name, Box);
  }
}

/** Shows a picture as large as fits into a text's place, in its own proportions. */
function showInPlaceOf(label: Label, picture: Texture): void {
  // The smaller ratio wins, so neither side sticks out: in a label of 300 x 63, a 200 x 100
  // picture gets min(1.5, 0.63) = 0.63 and becomes 126 x 63.
  const scale = Math.min(label.width / picture.width, label.height / picture.height);
  const [width, height] = [picture.width * scale, picture.height * scale];
  label.text = '';
  label.add(new Picture().set({ picture, width, height, centerX: 0, centerY: 0 }));
}
