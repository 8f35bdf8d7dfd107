import type { Host } from '../host/host';
import { element } from './element';

const frame = element<HTMLIFrameElement>('#screen iframe');

/** The phone on the hall page: a frame for the page, and what the host lays over it. */
export class Phone {
  constructor(private readonly host: Host) {
    host.page = {
      call: (name, ...args) => this.call(name, args),
      leave: () => this.leave(),
      vibrate: (milliseconds) => this.vibrate(milliseconds),
    };
    frame.onload = () => this.onLoad();
    setInterval(() => this.show(), 250); // the clock and an ad's countdown
    addEventListener('resize', () => this.fit());
  }

  open(address: string): void {
    this.setPaused(false);
    frame.hidden = element('#loading').hidden = false;
    frame.contentWindow?.location.replace(address);
  }

  reload(): void {
    frame.contentWindow?.location.reload();
  }

  leave(): void {
    this.host.turnPage();
    frame.hidden = element('#loading').hidden = true;
    frame.contentWindow?.location.replace('about:blank');
    history.replaceState(null, '', location.pathname);
    this.host.changed();
  }

  setPaused(paused: boolean): void {
    if (element('#background').hidden !== paused) return;
    element('#pause').ariaPressed = `${paused}`;
    element('#background').hidden = !paused;
    if (paused) this.host.pause();
    else this.host.resume();
  }

  /** Takes a size like "360x780", in CSS pixels. */
  resize(size: string): void {
    const [width, height] = size.split('x');
    element('#phone').style.cssText = `--width: ${width}px; --height: ${height}px`;
    this.fit();
  }

  show(): void {
    const { ad, banner } = this.host;
    element('#banner').hidden = !banner;
    element('#ad').hidden = !ad;
    element('#clock').textContent = new Date().toTimeString().slice(0, 5);
    if (!ad) return;
    element('#ad-kind').textContent = ad.kind === 'video' ? 'A rewarded video' : 'An interstitial';
    element('#ad-time').textContent = `${Math.max(0, Math.ceil((ad.until - Date.now()) / 1000))}`;
  }

  private onLoad(): void {
    const isStartPage = frame.contentDocument?.location.pathname === '/app/'; // it goes on to the game
    element('#loading').hidden = frame.hidden || !isStartPage;
    frame.contentWindow?.addEventListener('pagehide', () => this.host.turnPage());
  }

  /** Shrinks a phone that is taller than the window; its page notices nothing. */
  private fit(): void {
    const phone = element('#phone');
    phone.style.setProperty('--scale', `${Math.min(1, (innerHeight - 32) / phone.offsetHeight)}`);
  }

  private call(name: string, args: unknown[]): void {
    const page = frame.contentWindow as unknown as Record<string, ((...args: unknown[]) => void) | undefined>;
    page[name]?.(...args);
  }

  private vibrate(milliseconds: number): void {
    const shake = [0, 3, -3, 0].map((x) => ({ translate: `${x}px` }));
    element('#phone').animate(shake, { duration: 40, iterations: Math.ceil(milliseconds / 40) });
  }
}
