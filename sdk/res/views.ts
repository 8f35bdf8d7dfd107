/* All views and widgets of the SDK, under the names by which layouts know their scripts. */
import { type Constructor, classes } from '#engine';
import { btn_fast_shortcut } from '../fastModule/script/btn_fast_shortcut';
import { btn_fast_sliderBar } from '../fastModule/script/btn_fast_sliderBar';
import { fast_videoAd_icon } from '../fastModule/script/fast_videoAd_icon';
import { FastCheckBox } from '../fastModule/script/fastCheckBox';
import { FastWebSubReturnBtn } from '../fastModule/script/fastWebSubReturnBtn';
import { NativeSpot } from './native/NativeSpot';
import { ageBtn } from './privacy/ageBtn';
import { fastISBN } from './privacy/fastISBN';
import { privacyPanel } from './privacy/privacyPanel';
import { Tamber_AgeAppropriate } from './privacy/Tamber_AgeAppropriate';
import { Verified } from './privacy/verified';
import { xieyiView } from './privacy/xieyiView';
import { xyBtn } from './privacy/xyBtn';
import { AdReceiveCheckBox } from './sdk/AdReceiveCheckBox';
import { AdGridChest } from './sdk/adGridChest/AdGridChest';
import { ClearDataBtn } from './sdk/ClearDataBtn';
import { endRectangles } from './sdk/endRectangles';
import { endWheel } from './sdk/endWheel';
import { LuPingBtn } from './sdk/LuPingBtn';
import { SdkDebug } from './sdk/SdkDebug';
import { SdkDebugDev } from './sdk/SdkDebugDev';
import { Shortcut } from './sdk/Shortcut';
import { SliderBar } from './sdk/sliderBar/SliderBar';
import { SliderBarBtn } from './sdk/sliderBar/SliderBarBtn';
import './sdk/AdProbabilisticBtn';
import './sdk/SdkRecommend';

/**
 * Pairs the script path that a layout holds with the class to run for it. The keys are data, not
 * code: a renamed or moved class keeps its key, or the layouts that name it no longer find it.
 * That is why a key may differ from its class in case, as `verified` does from `Verified`.
 * `AdProbabilisticBtn` and `SdkRecommend` have no entry, as they are imported only for what they
 * do while loading.
 */
const scripts: Record<string, Constructor> = {
  'SDK/fastModule/script/fastWebSubReturnBtn': FastWebSubReturnBtn,
  'SDK/fastModule/script/btn_fast_shortcut': btn_fast_shortcut,
  'SDK/fastModule/script/btn_fast_sliderBar': btn_fast_sliderBar,
  'SDK/fastModule/script/fastCheckBox': FastCheckBox,
  'SDK/fastModule/script/fast_videoAd_icon': fast_videoAd_icon,
  'SDK/res/native/NativeSpot': NativeSpot,
  'SDK/res/privacy/privacyPanel': privacyPanel,
  'SDK/res/privacy/xieyiView': xieyiView,
  'SDK/res/privacy/xyBtn': xyBtn,
  'SDK/res/privacy/verified': Verified,
  'SDK/res/privacy/fastISBN': fastISBN,
  'SDK/res/privacy/ageBtn': ageBtn,
  'SDK/res/privacy/Tamber_AgeAppropriate': Tamber_AgeAppropriate,
  'SDK/res/sdk/AdReceiveCheckBox': AdReceiveCheckBox,
  'SDK/res/sdk/adGridChest/AdGridChest': AdGridChest,
  'SDK/res/sdk/ClearDataBtn': ClearDataBtn,
  'SDK/res/sdk/endWheel': endWheel,
  'SDK/res/sdk/endRectangles': endRectangles,
  'SDK/res/sdk/Shortcut': Shortcut,
  'SDK/res/sdk/LuPingBtn': LuPingBtn,
  'SDK/res/sdk/sliderBar/SliderBarBtn': SliderBarBtn,
  'SDK/res/sdk/sliderBar/SliderBar': SliderBar,
  'SDK/res/sdk/SdkDebugDev': SdkDebugDev,
  'SDK/res/sdk/SdkDebug': SdkDebug,
};

// Runs as soon as this module is first imported, so that import has to come before the first
// layout that names one of these scripts is built. A class that is missing from the table is not
// registered here, even if it is imported above.
for (const [name, script] of Object.entries(scripts)) classes.register(name, script);
