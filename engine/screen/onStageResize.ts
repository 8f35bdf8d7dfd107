import type { Node } from '../tree/node';
import { Script } from '../tree/script';
import { stage } from './stage';

/**
 * Runs `layOut` now, and again after every change of the stage's size for as long as the node exists. It must compute from
 * fixed values, not from its own last result.
 *
 *     onStageResize(screen, () => screen.board.scale(Math.min(1, stage.height / 1280)));
 *
 * Nodes placed by `left`, `bottom`, `centerY` and the like follow by themselves.
 */
export function onStageResize(node: Node, layOut: () => void): void {
  layOut();
  node.addScript(ResizeListener, { layOut });
}

/** Listens while its node is on the stage, and catches up when that comes back. */
class ResizeListener extends Script {
  declare layOut: () => void;
  private size = stageSize();

  onEnable(): void {
    stage.on('resize', this, this.update);
    this.update();
  }

  onDisable(): void {
    stage.offAll(this);
  }

  private update(): void {
    if (this.size === stageSize()) return;
    this.size = stageSize();
    this.layOut();
  }
}

function stageSize(): string {
  return `${stage.width}x${stage.height}`;
}
