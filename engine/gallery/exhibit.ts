import type { EngineOptions } from '../start';
import type { Clock } from '../time/clock';

declare global {
  interface Window {
    /** For tests; there once the exhibit is shown. */
    gallery: { clock: Clock };
  }
}

export interface Exhibit {
  engine?: Partial<EngineOptions>;
  /** Runs when the stage stands. */
  show(): void | Promise<void>;
}
