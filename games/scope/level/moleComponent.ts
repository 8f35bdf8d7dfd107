import { Animator, type Material, Model, Node3D, Script } from '#engine';
import { frame } from '../core/frame';
import { childrenOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { MoleState } from './states';

/** A mole of the current wave. */
interface MoleEntry {
  obj: Node3D;
  ani: Animator;
  /** Whether the mole has been hit in this wave. */
  jizhong: boolean;
  value: number;
}

/** Sends up moles in waves of three to five. The first hit ends a wave. */
export class MoleComponent extends Script<Node3D> {
  declare owner: Node3D;

  allDiShuArray: Node3D[] = [];
  diShuData: MoleEntry[] = [];
  diShuState = MoleState.draw;
  /** The time since the wave came up, in ticks. */
  shouHuiTime = 0;
  /** The time for which a wave stays up, in ticks. */
  shouHuiTimeMax = 300;

  /** The material of a mole that scores. */
  private dishuNowMaterials?: Material;
  /** The material of a mole that was hit. */
  private dishuMaterials?: Material;

  initData(): void {
    const look = (name: string) => SceneWorld.models?.find(name, Model)?.material;
    this.dishuNowMaterials = look('dishuNow');
    this.dishuMaterials = look('dishu');
    this.allDiShuArray = childrenOf(this.owner);
    for (const mole of this.allDiShuArray) sphereOf(mole).active = false;
  }

  /** Hits a mole. Returns the gold that it pays, if any. */
  setDiShu(sphere: Node3D): number | undefined {
    const mole = this.diShuData.find(({ obj }) => obj === sphere.parent3D);
    if (this.diShuState !== MoleState.up || !mole) return undefined;
    mole.jizhong = true;
    this.diShuState = MoleState.leave;
    setLook(sphere, this.dishuMaterials);
    return mole.value;
  }

  onUpdate(): void {
    switch (this.diShuState) {
      case MoleState.draw:
        this.drawWave();
        this.diShuState = MoleState.comeUp;
        break;
      case MoleState.comeUp:
        for (const { obj, ani } of this.diShuData) {
          sphereOf(obj).active = true;
          ani.play(Clip.comeUp);
        }
        this.diShuState = MoleState.up;
        break;
      case MoleState.up:
        this.shouHuiTime += frame.ticks;
        if (this.shouHuiTime >= this.shouHuiTimeMax) this.diShuState = MoleState.leave;
        break;
      case MoleState.leave:
        this.shouHuiTime = 0;
        for (const { ani, jizhong } of this.diShuData) ani.play(jizhong ? Clip.reel : Clip.goDown);
        this.diShuState = this.diShuData.some(({ jizhong }) => jizhong)
          ? MoleState.hitStarting
          : MoleState.downStarting;
        break;
      case MoleState.reeling:
        this.sendHitDown();
        break;
      case MoleState.goingDown:
        this.diShuData = this.diShuData.filter(({ ani }) => ani.time < 1);
        if (!this.diShuData.length) this.diShuState = MoleState.draw;
        break;
      default:
        this.diShuState += 1; // the others last one frame
    }
  }

  private drawWave(): void {
    const pool = [...this.allDiShuArray];
    const count = SceneWorld.RandomInt(...MOLES_PER_WAVE);
    for (let i = 0; i < count; i += 1) {
      const [obj] = pool.splice(SceneWorld.RandomInt(0, pool.length - 1), 1);
      const value = MOLE_GOLD[Math.min(i, MOLE_GOLD.length - 1)];
      setLook(sphereOf(obj), this.dishuNowMaterials);
      for (const sign of childrenOf(sphereOf(obj).find('Score_Board', Node3D))) {
        if (sign.name.includes('gold')) sign.active = sign.name === `gold${value}`;
      }
      this.diShuData.push({ obj, ani: obj.getScript(Animator) as Animator, jizhong: false, value });
    }
  }

  private sendHitDown(): void {
    const recovered = this.diShuData.filter(({ ani, jizhong }) => jizhong && ani.time >= 1);
    for (const { ani } of recovered) ani.play(Clip.goDown);
    if (recovered.length) this.diShuState = MoleState.downStarting;
  }
}

function sphereOf(mole: Node3D): Node3D {
  return mole.getChild('Sphere', Node3D);
}

function setLook(sphere: Node3D, look?: Material): void {
  if (look && sphere instanceof Model) sphere.material = look;
}

const Clip = { comeUp: 'S9', reel: 'S7', goDown: 'S11' };
/** The fewest and the most moles of a wave. */
const MOLES_PER_WAVE = [3, 5] as const;
/** The gold for the moles of a wave; further ones pay as much as the last. */
const MOLE_GOLD = [30, 20, 10];
