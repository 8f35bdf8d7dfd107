/** The page's audio context: suspended while the page is hidden or the game stands still, and silent before the first touch. */
export class AudioOutput {
  private context?: AudioContext;
  private isPaused = false;
  /** Whether the phone has ever let the audio run. */
  private wasUnlocked = false;

  /** Creates the context when it is first asked for; undefined where there is no audio. */
  open(): AudioContext | undefined {
    if (this.context || typeof AudioContext === 'undefined') return this.context;
    this.context = new AudioContext();
    for (const touch of ['pointerdown', 'pointerup', 'touchend', 'keydown']) {
      addEventListener(touch, this.update, { capture: true, passive: true });
    }
    document.addEventListener('visibilitychange', this.update);
    return this.context;
  }

  set paused(paused: boolean) {
    this.isPaused = paused;
    this.update();
  }

  /** Whether the audio runs, or is about to again: resuming takes a moment, and effects of that moment are kept. */
  get isAudible(): boolean {
    this.noteUnlocking();
    return this.wasUnlocked && !this.isPaused && !document.hidden;
  }

  private readonly update = (): void => {
    this.noteUnlocking();
    if (this.isPaused || document.hidden) this.context?.suspend();
    else if (this.context?.state !== 'running') this.context?.resume().catch(() => {}); // refused before the first touch
  };

  private noteUnlocking(): void {
    this.wasUnlocked ||= this.context?.state === 'running';
  }
}
