import { clock } from '../../frame';
import type { Node } from '../../tree/node';

/**
 * Loads a file that a node was given at run time. After a failure it tries again, at growing intervals while the node is on
 * the stage, so that no picture stays blank once the network is back.
 */
export class LateFile<Kind> {
  private delay = FIRST_RETRY_AFTER_MS;
  private state: 'loading' | 'failed' | 'done' = 'failed';

  constructor(
    private readonly node: Node,
    private readonly load: () => Promise<Kind | null>,
    private readonly show: (resource: Kind) => void,
  ) {
    void this.attempt();
  }

  /** Tries again now if the last attempt has failed. Nodes call it when they come to the stage. */
  readonly retry = (): void => {
    if (this.state === 'failed' && this.node.live) void this.attempt();
  };

  /** Ends the attempts: the node wants another file. */
  cancel(): void {
    this.state = 'done';
  }

  private async attempt(): Promise<void> {
    this.state = 'loading';
    const resource = await this.load();
    if (this.state !== 'loading' || this.node.destroyed) return;
    this.state = resource ? 'done' : 'failed';
    if (resource) return this.show(resource);
    clock.once(this.delay, this, this.retry);
    this.delay = Math.min(this.delay * 2, LONGEST_RETRY_PAUSE_MS);
  }
}

const FIRST_RETRY_AFTER_MS = 1000;
const LONGEST_RETRY_PAUSE_MS = 8000;
