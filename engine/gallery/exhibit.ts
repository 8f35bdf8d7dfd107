import type { EngineOptions } from '../start';

export interface Exhibit {
  engine?: Partial<EngineOptions>;
  /** Runs when the stage stands. */
  show(): void | Promise<void>;
}
