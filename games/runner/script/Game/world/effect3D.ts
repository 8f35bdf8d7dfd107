import { Animator, clock, Model, Node3D, type Point3D } from '#engine';
import * as GameData from '../data/gameData';
import { LevelMode } from '../gameEnum';
import { copy3D } from '../resources';
import { EndLessScene } from './endLessScene';
import { MainScene } from './mainScene';

/** Short 3D effects, at a point of the world or attached to a node. */
export class Effect3D {
  static ins: Effect3D;

  constructor() {
    Effect3D.ins = this;
  }

  play_Right(position: Point3D, parent?: Node3D): Node3D {
    return this.playBase(copy3D('effect_right'), position, EFFECT_MS, parent);
  }

  /** Shows the burst of a bubble, in its colour. */
  playPop(bubble: Node3D): void {
    const drops = this.play_Right(bubble.worldPosition).getChild('pieces', Model);
    drops.ownMaterial.linearColor.copy(bubble.getChild('pao01', Model).material.linearColor);
  }

  play_zuanshi(position: Point3D, parent?: Node3D): Node3D {
    return this.playBase(copy3D('effect_zuanshi'), position, EFFECT_MS, parent);
  }

  play_Change(position: Point3D, colorIndex: number, parent?: Node3D): Node3D {
    return this.playBase(copy3D(`effect_change0${colorIndex}`), position, EFFECT_MS, parent);
  }

  playGust(position: Point3D, parent: Node3D): Node3D {
    return this.playBase(copy3D('effect_gust'), position, EFFECT_MS, parent);
  }

  playDizzy(position: Point3D, parent: Node3D): Node3D {
    return this.playBase(copy3D('effect_dizzy'), position, EFFECT_MS, parent);
  }

  /** Adds an effect for `time` ms. With -1, the caller destroys it. */
  playBase(effect: Node3D, position: Point3D, time: number, parent = effParent()): Node3D {
    parent.add(effect).worldPosition.copy(position);
    if (time === -1) return effect;
    const [state] = Object.values(effect.getScript(Animator)?.states ?? {});
    if (state) clock.once(state.clip.length * 1000, effect, () => (effect.active = false)); // its pieces have shrunk to nothing
    clock.once(time, effect, () => effect.destroy());
    return effect;
  }
}

const EFFECT_MS = 3000;

/** The parent of effects that are not attached to a node, in the scene of the current mode. */
function effParent(): Node3D {
  const { scene } = GameData.Level.mode === LevelMode.endless ? EndLessScene.ins : MainScene.ins;
  return scene.find('effParent', Node3D) ?? scene.add(new Node3D().set({ name: 'effParent' }));
}
