import type { Outcome } from '../../core/timeouts';
import { asNumber } from '../../core/values';
import type { RuntimeAd } from './runtimeAd';

/**
 * Plays the videos that a launch query asks for, back to back and without rewards. One that fails counts as over; one that
 * never answers ends the sequence. The promise always resolves, since the login waits for it.
 */
export async function showVideoADs(video: RuntimeAd, wanted: unknown, start: () => Promise<Outcome>): Promise<void> {
  const count = Math.min(asNumber(wanted), MAX_LAUNCH_VIDEOS);
  for (let step = 0; step < count; step += 1) {
    const closed = video.next('Close', LAUNCH_VIDEO_TIMEOUT_MS);
    const { timedOut } = await Promise.race([closed, start().then((started) => (started.ok ? closed : started))]);
    if (timedOut) return;
  }
}

/** The most videos in a row: the wanted count comes from a link, which anybody can write. */
const MAX_LAUNCH_VIDEOS = 10;

const LAUNCH_VIDEO_TIMEOUT_MS = 120_000;
