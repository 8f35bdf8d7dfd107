/*
 * Shows either the start or the stop picture, depending on whether `SdkManager.luPingSt` is 1, and
 * turns a tap into the start, pause or resume call that fits the state.
 */
import { Box, Script, tweens } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** Records the screen, and pauses the recording. Only the game ends it. */
export class LuPingBtn extends Script<Box> {
  declare owner: Box;

  onAwake(): void {
    this.owner?.on('click', this, this.press);
    blink(this.owner.getChild('stop/rec', Box));
  }

  init(isWhite = false): void {
    for (const name of ['start', 'stop']) {
      this.set(name, { picture: `sdkRes/sdk/luping_${name}${isWhite ? 1 : 0}.png` });
    }
    this.refresh();
  }

  refresh(): void {
    const isRecording = SdkManager.luPingSt === 1;
    this.set('start', { visible: !isRecording });
    this.set('stop', { visible: isRecording });
  }

  private press(): void {
    if (SdkManager.luPingSt === 0) SdkManager.startLuPing();
    else if (SdkManager.luPingSt === 1) SdkManager.pauseLuPing();
    else SdkManager.resumeLuPing();
  }

  private set(name: string, fields: object): void {
    this.owner?.find(name, Box)?.set(fields);
  }
}

/**
 * Has no end of its own: when a fade is done, `alpha` is 0 or 1, and the next call heads for the
 * other value, 400 ms each way.
 */
function blink(mark: Box): void {
  tweens.to(mark, { alpha: mark.alpha ? 0 : 1 }, 400, { done: () => blink(mark) });
}
