import { type Box, Node3D, Scene3D } from '#engine';
import { childrenOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';

/** A turning rifle in a panel. */
export class Showcase {
  private stand: Node3D | null = null;

  constructor(private readonly isShow: Box) {}

  /** Shows the rifle of that name and no other. Returns their stand. */
  show(name: string): Node3D | null {
    this.stand ??= this.open();
    for (const rifle of childrenOf(this.stand)) rifle.active = rifle.name === name;
    return this.stand;
  }

  /** Called in every frame. The turn is counted in frames, not in time. */
  turn(): void {
    if (this.stand) this.stand.angles.y += DEGREES_PER_FRAME;
  }

  private open(): Node3D | null {
    const show = SceneWorld.models?.find('show', Node3D)?.clone();
    if (!show) return null;
    const stand = this.isShow.add(new Scene3D()).add(show).search('Sniping_Point');
    if (stand) stand.angles.y = FIRST_DEGREES;
    return stand;
  }
}

/** The turn of the rifle in a frame: 0.01 radians. */
const DEGREES_PER_FRAME = 0.573;
/** The first angle of the rifle, which shows it from the side, and soon at its full length. */
const FIRST_DEGREES = 65;
