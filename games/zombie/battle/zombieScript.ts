import { Animator, Highlight, type Node3D, type Point3D, Script } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { battleClock, walkers } from './battleClock';
import { playEffect } from './effects';

/** A zombie: it walks straight to the player, is stunned by hits, and dies or ends the battle. */
export class ZombieScript extends Script<Node3D> {
  declare owner: Node3D;

  zombieType = 1;
  hp = 0;
  /** The distance that the zombie walks in a 60th of a second, in hundredths of a metre. */
  speed = 0;
  stopRun = true;
  /** Whether the zombie has reached the player. */
  playerDeath = false;
  /** The index of the blood effect that the last hit has left. */
  bloodIndex = -1;

  private fullHp = 1;
  private endFun!: (success?: boolean) => void;
  private removeFun!: (zombie: Node3D) => void;
  private deathFun!: () => void;
  private headShot: Node3D | null = null;

  onAwake(): void {
    this.play('Stand');
    this.owner.lookAt(ORIGIN);
    this.owner.rotate(0, 180, 0);
  }

  onEnable(): void {
    walkers.add(this);
  }

  onDisable(): void {
    walkers.delete(this);
  }

  onDestroy(): void {
    battleClock.stopAll(this);
  }

  init(
    type: number,
    endFun: (success?: boolean) => void,
    removeFun: (zombie: Node3D) => void,
    deathFun: () => void,
  ): void {
    this.zombieType = type;
    Object.assign(this, { endFun, removeFun, deathFun });
    ({ hp: this.hp, speed: this.speed } = GameData.getZobieConfig(type, PlayerData.Level));
    this.fullHp = this.hp;
  }

  /** Starts to walk, unless the zombie is dead. */
  startRun(): void {
    if (this.hp <= 0) return;
    this.play('Run');
    this.stopRun = false;
  }

  stopRunFun(): void {
    if (this.hp <= 0) return;
    this.play('Stand');
    this.stopRun = true;
  }

  /** The frames until the zombie reaches the player if nobody stops it. For a dead one they are infinite. */
  get framesLeft(): number {
    if (this.hp <= 0 || !this.owner || this.owner.destroyed) return Number.POSITIVE_INFINITY;
    return (this.distance - ARRIVAL_METRES) / (0.01 * this.speed);
  }

  /** The distance to the player, in metres. */
  get distance(): number {
    const { x, z } = this.owner.position;
    return Math.hypot(x, z);
  }

  /** The fraction of the zombie's hit points that is left. */
  get health(): number {
    return Math.max(0, this.hp / this.fullHp);
  }

  /** The position in the world at which the zombie's hit numbers appear. */
  get headPosition(): Point3D {
    return this.part('HeadPoint').worldPosition;
  }

  /** The middle of the zombie's head in the world. */
  get face(): Point3D {
    return (this.owner.search('HeadCollider') as Node3D).worldPosition;
  }

  /** Called 60 times a second. */
  walk(): void {
    if (this.stopRun || GameData.gamePause) return;
    const { position } = this.owner;
    const distance = Math.hypot(position.x, position.y, position.z);
    if (distance > ARRIVAL_METRES) {
      const left = 1 - (0.01 * this.speed) / distance;
      position.set(position.x * left, position.y * left, position.z * left);
    } else if (!this.playerDeath) this.reachPlayer();
  }

  /** Takes a hit, which does three times the damage in the head. */
  shootedFun(dmg: number, _point: object, isShootHead: boolean): void {
    if (this.hp <= 0) return;
    const hurt = isShootHead ? HEAD_DAMAGE_FACTOR * dmg : dmg;
    this.owner.getScript(Highlight)?.flash(0xffffff, FLASH_MS);
    this.bleed(isShootHead);
    PlimsyTools.playSound(isShootHead ? 'headshot' : 'hit');
    this.hp -= hurt;
    const { x, y } = PlimsyTools.worldToScreenPoint(GameData.camera, this.headPosition);
    stage.emit(isShootHead ? 'hitHead' : 'hitBody', hurt, x, y);
    if (this.hp <= 0) this.die(isShootHead);
    else this.stun();
  }

  private reachPlayer(): void {
    this.playerDeath = true;
    this.deathFun();
    stage.emit('playerDeath');
    battleClock.onceFrames(DEFEAT_FRAMES, this, () => this.endFun());
    this.play('Attack');
    PlimsyTools.playDeasthSound();
    battleClock.every(ATTACK_GAP_MS, this, () => this.play('Attack'));
  }

  private stun(): void {
    this.play('Damage');
    this.stopRun = true;
    battleClock.onceFrames(STUN_FRAMES, this, () => this.startRun());
  }

  private die(isHeadShot: boolean): void {
    GameData.killZombie += 1;
    this.play('Death');
    this.stopRun = true;
    GameData.zombieCount -= 1;
    stage.emit('zombieCountUpdate');
    stage.emit('kill', this, isHeadShot);
    battleClock.onceFrames(DEATH_FRAMES, this, () => {
      this.removeFun(this.owner);
      if (GameData.isCleared) this.endFun(true);
    });
  }

  private bleed(isHead: boolean): void {
    const { owner } = this;
    owner.find(`Blood${this.bloodIndex + 1}`)?.destroy();
    this.bloodIndex = PlimsyTools.random(0, 3);
    const { x, y, z } = this.part(isHead ? 'BloodPoint1' : 'BloodPoint2').position;
    const blood = GameData.bloodList[this.bloodIndex].create();
    blood.position.set(x, y, z);
    owner.add(blood);
    if (!isHead) return;
    this.headShot?.destroy(); // one effect at a time, or a fast gun would cover the zombie
    this.headShot = playEffect('HeadShot', owner, { x, y, z });
  }

  /** Plays an animation. The feet of a running zombie follow its speed. */
  private play(state: State): void {
    const animator = this.owner.getScript(Animator);
    if (!animator) return;
    animator.speed = state === 'Run' ? this.speed : 1;
    animator.play(state);
  }

  private part(name: string): Node3D {
    return this.owner.find(name) as Node3D;
  }
}

type State = 'Stand' | 'Run' | 'Damage' | 'Death' | 'Attack';

const ORIGIN = { x: 0, y: 0, z: 0 };
/** The distance at which a zombie has reached the player. */
export const ARRIVAL_METRES = 3;
const HEAD_DAMAGE_FACTOR = 3;
const STUN_FRAMES = 5;
const DEATH_FRAMES = 70;
const DEFEAT_FRAMES = 100;
const ATTACK_GAP_MS = 2000;
const FLASH_MS = 100;
