import { Animator, Highlight, Node3D, type Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { createPrefab } from '../framework/prefabs';

/** The zombies behind the home screen: one of each group of the coming level waits in its lane. */
export class HomeCrowd {
  private readonly lanes = LANES_METRES.map((position) => {
    const node = new Node3D();
    node.position.set(position.x, position.y, position.z);
    return node;
  });

  show(): void {
    const groups = GameData.getLevelConfig(PlayerData.Level);
    for (const [i, lane] of this.lanes.entries()) {
      lane.destroyChildren();
      const zombie = GameData.getZobieClone(groups[i].zobieType[0]);
      if (!zombie) continue;
      GameData.scene?.add(lane);
      lane.add(zombie).angles.y = -lane.position.x * 5;
      zombie.getScript(Animator)?.play('Stand', i / 3);
      const highlight = zombie.getScript(Highlight);
      if (highlight) highlight.outline = 1.5;
    }
  }

  /** Removes the zombies before the battle begins, or they would take bullets. Each leaves a puff of smoke. */
  hide(): void {
    for (const lane of this.lanes) {
      if (!lane.children.length) continue;
      lane.destroyChildren();
      const puff = createPrefab('Arrival');
      if (puff) lane.add(puff);
    }
  }
}

/** The position in which each group's zombie waits. */
const LANES_METRES: Point3D[] = [
  { x: -2.5, y: 0, z: -11.5 },
  { x: 0.1, y: 0, z: -13.5 },
  { x: 2.5, y: 0, z: -12 },
];
