import { type Box, sound } from '#engine';
import { SoundManager } from '../core/soundManager';
import { TipManager } from '../core/tipManager';
import { AdsType, gSdk } from './gSdk';

/**
 * Plays a rewarded video through the host's adapter. `watched` runs when it was watched to its end, however late. Otherwise
 * a toast on the screen gives the reason: `plea` asks to watch the whole video.
 *
 *     watchVideo(this.owner, '观看完整视频才能获得钻石', () => this.signAdward(5));
 */
export function watchVideo(screen: Box, plea: string, watched: () => void, missed?: () => void): void {
  const unmute = gSdk.isVV ? mute() : undefined;
  const miss = (text: string) => {
    TipManager.Ins.showMsgTip(text, screen);
    missed?.();
  };
  const onShow = (isShown: boolean) => {
    if (isShown) return;
    unmute?.();
    miss('视频正在处理中');
  };
  const onEnd = (isEnd: boolean) => {
    unmute?.();
    if (isEnd) watched();
    else miss(plea);
  };
  gSdk.sdk.showAds(AdsType.VIDEO, onShow, onEnd, {});
}

/** Mutes the game, which vivo would leave on under a video. Returns a function that applies the player's switches again. */
function mute(): () => void {
  sound.effectsMuted = sound.musicMuted = true;
  return () => SoundManager.getIns().applySwitches();
}
