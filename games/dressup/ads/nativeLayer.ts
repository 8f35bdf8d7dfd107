/*
 * Fills the native layer of the result screen with an advertisement, connects its buttons, and
 * then makes it visible, at once or after a delay that a switch of the remote configuration asks
 * for. The same data object goes to the adapter's show and click reports.
 */
import { clock } from '#engine';
import type { ResultLayout } from '../layouts';
import { DataModule } from './dataModule';
import { gSdk } from './gSdk';
import { nativePicture } from './nativePicture';
import type { NativeData } from './sdkBase';

/** Shows a native advertisement on the result screen. */
export function showNativeLayer(screen: ResultLayout, data: NativeData): void {
  const { ImgNativeLayer, icon, titleTxt, realTitleTxt, goBtn, btnClosenative } = screen;
  const isClickable = DataModule.Ins.yk_native_click_switch_vivo();
  const hide = () => {
    ImgNativeLayer.visible = false;
  };
  // Opening means reporting the click to the adapter; the layer is hidden right after.
  const open = () => {
    gSdk.sdk.reportAdClick(data);
    hide();
  };
  const show = () => {
    ImgNativeLayer.visible = true;
    gSdk.sdk.reportAdShow(data);
  };
  icon.picture = nativePicture(data);
  titleTxt.text = data.desc ?? '';
  realTitleTxt.text = data.title ?? '';
  // The picture and the handler of this button depend on the same switch: when it is off, the
  // button only hides the layer, while the icon still opens the advertisement.
  goBtn.picture = isClickable ? 'vvpics/vivo_04.png' : 'vvpics/vivo_05.png';
  icon.on('click', screen, open);
  goBtn.on('click', screen, isClickable ? open : hide);
  btnClosenative.on('click', screen, hide);
  // The show report is sent from `show`, so a delayed layer is reported when it appears, not 800
  // ms earlier.
  if (DataModule.Ins.yk_native_delay()) clock.once(DELAY_MS, screen, show);
  else show();
}

const DELAY_MS = 800;
