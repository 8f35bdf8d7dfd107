import type { CDPSession } from 'playwright-core';

/** A point on the phone's screen, in CSS pixels. */
export interface Spot {
  x: number;
  y: number;
}

/** A finger on the phone's screen. Its touches take the browser's real input path; the game is not stepped meanwhile. */
export class Finger {
  private at?: Spot;

  constructor(
    private readonly session: CDPSession,
    private readonly id: number,
  ) {}

  press(at: Spot): Promise<void> {
    return this.send('touchStart', at);
  }

  move(to: Spot): Promise<void> {
    return this.send('touchMove', to);
  }

  async lift(): Promise<void> {
    if (this.at) await this.send('touchEnd', this.at);
    this.at = undefined;
  }

  /** The phone takes the touch away, as a system gesture does. That ends the other finger's too. */
  async lose(): Promise<void> {
    await this.session.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] });
    this.at = undefined;
  }

  private async send(type: 'touchStart' | 'touchMove' | 'touchEnd', { x, y }: Spot): Promise<void> {
    this.at = { x, y };
    await this.session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y, id: this.id }] });
  }
}
