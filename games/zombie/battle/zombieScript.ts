import { Animator, clock, Highlight, type Node3D, type Point3D, Script, tweens } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { playEffect } from './effects';
import { stepAside } from './stepAside';

type State = 'Stand' | 'Run' | 'Damage' | 'Death' | 'Attack';

/** A zombie that comes this near has reached the player, who stands at the origin. */
const REACH = 3;
/** Frames. */
const STUN = 5;
const DEATH = 70;
const DEFEAT = 100;
/** In ms. */
const ATTACK_GAP = 2000;
/** Hits that follow each other within so many ms are a burst. */
export const BURST = 260;
/** The rim light of a hit in a burst. */
const GLOW = 0.9;

/** A zombie: it walks straight to the player, is stunned by hits, and dies or ends the battle. */
export class ZombieScript extends Script<Node3D> {
  declare owner: Node3D;

  zombieType = 1;
  hp = 0;
  /** Hundredths of a unit that it walks in a frame. */
  speed = 0;
  stopRun = true;
  /** Whether it has reached the player. */
  playerDeath = false;
  /** Which blood effect the last hit has left. */
  bloodIndex = -1;
  /** Whether the last hit came so soon after another. */
  isInBurst = false;

  private fullHp = 1;
  private endFun!: (success?: boolean) => void;
  private removeFun!: (zombie: Node3D) => void;
  private deathFun!: () => void;
  private headShot: Node3D | null = null;
  private hitAt = Number.NEGATIVE_INFINITY;
  /** Its own rim light. */
  private rim = 0;

  onAwake(): void {
    this.play('Stand');
    this.rim = this.owner.getScript(Highlight)?.rim ?? 0;
    this.owner.lookAt(ORIGIN);
    this.owner.rotate(0, 180, 0);
    stepAside.join(this.owner);
  }

  onDestroy(): void {
    clock.stopAll(this);
    if (this.owner) stepAside.leave(this.owner);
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

  /** Corpses stay where they are. */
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

  /** In how many frames it reaches the player if nobody stops it; never, once it is dead. */
  get framesLeft(): number {
    if (this.hp <= 0 || !this.owner || this.owner.destroyed) return Number.POSITIVE_INFINITY;
    return (this.distance - REACH) / (0.01 * this.speed);
  }

  /** From the player. */
  get distance(): number {
    const { x, z } = this.owner.position;
    return Math.hypot(x, z);
  }

  /** The part of its hit points that is left, 0 to 1. */
  get health(): number {
    return Math.max(0, this.hp / this.fullHp);
  }

  /** Where hit numbers appear, in the world. */
  get headPlace(): Point3D {
    return this.part('HeadPoint').worldPosition;
  }

  /** The middle of its head, in the world. */
  get face(): Point3D {
    return (this.owner.search('HeadCollider') as Node3D).worldPosition;
  }

  onUpdate(): void {
    if (this.stopRun || GameData.gamePause) return;
    const { position } = this.owner;
    const distance = Math.hypot(position.x, position.y, position.z);
    if (distance > REACH) {
      const left = 1 - (0.01 * this.speed) / distance;
      position.set(position.x * left, position.y * left, position.z * left);
      stepAside.from(this.owner);
    } else if (!this.playerDeath) this.reachPlayer();
  }

  /** One hit; the head takes three times the damage. */
  shootedFun(dmg: number, _point: object, isShootHead: boolean): void {
    if (this.hp <= 0) return;
    const hurt = isShootHead ? 3 * dmg : dmg;
    this.isInBurst = clock.now - this.hitAt < BURST;
    this.hitAt = clock.now;
    this.flash();
    this.bleed(isShootHead);
    PlimsyTools.playSound(isShootHead ? 'headshot' : 'hit');
    this.hp -= hurt;
    const { x, y } = PlimsyTools.worldToScreenPoint(GameData.camera, this.headPlace);
    stage.emit(isShootHead ? 'hitHead' : 'hitBody', hurt, x, y, this);
    if (this.hp <= 0) this.die();
    else this.stun();
  }

  private reachPlayer(): void {
    this.playerDeath = true;
    this.deathFun();
    stage.emit('playerDeath');
    clock.onceFrames(DEFEAT, this, () => this.endFun());
    this.play('Attack');
    PlimsyTools.playDeasthSound();
    clock.every(ATTACK_GAP, this, () => this.play('Attack'));
  }

  private stun(): void {
    this.play('Damage');
    this.stopRun = true;
    clock.onceFrames(STUN, this, () => this.startRun());
  }

  private die(): void {
    GameData.killZombie += 1;
    stepAside.leave(this.owner);
    this.play('Death');
    this.stopRun = true;
    for (const collider of ['HeadCollider', 'ZombieCollider']) this.owner.search(collider)?.set({ active: false });
    GameData.zombieCount -= 1;
    stage.emit('zombieCountUpdate');
    clock.onceFrames(DEATH, this, () => {
      this.removeFun(this.owner);
      if (GameData.zombieCount === 0) this.endFun(true);
    });
  }

  /** The first hit turns it white. The others of a burst only light its rim: it would flicker, and hide how it is hit. */
  private flash(): void {
    const highlight = this.owner.getScript(Highlight);
    if (!highlight) return;
    if (!this.isInBurst) highlight.flash(0xffffff, 100);
    else {
      highlight.rim = GLOW;
      tweens.to(highlight, { rim: this.rim }, 100, { replace: true });
    }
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
    this.headShot?.destroy(); // only one at a time, or a fast gun would cover the zombie
    this.headShot = playEffect('HeadShot', owner, { x, y, z });
  }

  /** In "Run", the feet follow the speed of the walk. */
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

const ORIGIN = { x: 0, y: 0, z: 0 };
