import type { EngineOptions } from '../start';

export interface Exhibit {
  engine?: Partial<EngineOptions>;
  /** Runs once the engine has started. */
  show(): void | Promise<void>;
}
