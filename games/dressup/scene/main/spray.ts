import { Animator, clock, Model, type Node3D, Particles, type Texture3D } from '#engine';
import { GameManager } from '../../core/gameManager';
import { ModelManager } from '../../core/modelManager';
import { SoundManager } from '../../core/soundManager';
import { TILT_DEGREES, Tool } from './tool';

/** The spray can. It sprays while `playParticle(true)` is called in every frame. */
export class Spray extends Tool {
  isPlaying = true;
  /** The time since the last vibration, in ms. */
  vibrateShortInterval = 0;

  readonly body = this.add(ModelManager.getIns().getRes('pengqi'));
  readonly bottle = this.body.search('pengqi 1', Model) as Model;
  /** The nozzle, from which the paint comes. */
  readonly paint = this.body.search('paint') as Node3D;
  readonly tip = this.paint;
  readonly heldAngles = { z: TILT_DEGREES };
  readonly grip = { x: 0, y: 0, z: 0 };
  readonly particle = this.paint.getChild('pengqi', Particles);

  private mistColor = 0xffffff;

  constructor() {
    super();
    this.body.scale.set(BODY_FACTOR, BODY_FACTOR, BODY_FACTOR);
    this.body.position.set(BODY_METRES.x, BODY_METRES.y, BODY_METRES.z);
  }

  /** Starts or stops the mist with its sound; `absol` stops it even if it seems to be off. */
  playParticle(isPlay: boolean, absol = false): void {
    const { isMouseDown, gameInfo } = GameManager.getIns();
    if ((this.isPlaying || absol) && !(isPlay && isMouseDown)) this.stopSpraying();
    else if (isPlay && isMouseDown) {
      if (gameInfo.shake) this.vibrate();
      if (!this.isPlaying) this.startSpraying();
    }
  }

  /** Gives the can, and the mist, a colour. */
  setTexture(texture: Texture3D, pixs: ArrayLike<number>): void {
    this.bottle.ownMaterial.texture = texture;
    this.mistColor = (pixs[0] << 16) | (pixs[1] << 8) | pixs[2];
    this.particle.color = this.mistColor;
  }

  playAni(name: string): void {
    this.body.getScript(Animator)?.play(name);
  }

  protected override wake(): void {
    super.wake();
    this.particle.color = this.mistColor; // waking has reset it
    this.playParticle(false, true);
  }

  protected override sleep(): void {
    if (this.live) this.stopSpraying();
    super.sleep();
  }

  private startSpraying(): void {
    this.isPlaying = true;
    this.playAni('stand');
    this.particle.play();
    SoundManager.getIns().playSound(SoundManager.SPRAY, 0);
  }

  private stopSpraying(): void {
    this.isPlaying = false;
    this.playAni('shake');
    this.particle.stop();
    SoundManager.getIns().stopSound(SoundManager.SPRAY);
  }

  private vibrate(): void {
    this.vibrateShortInterval += clock.delta;
    if (this.vibrateShortInterval < VIBRATION_INTERVAL_MS) return;
    this.vibrateShortInterval = 0;
    VessikSdk.vibrateShort();
  }
}

/**
 * The can's position in the tool. When it is held, its nozzle is close to the cloth, and right of the middle: there, also short
 * strokes turn the hanger steadily, while at the middle they would only rock it.
 */
const BODY_METRES = { x: 0.005, y: 0.16, z: -0.17 };
const BODY_FACTOR = 1.35;
const VIBRATION_INTERVAL_MS = 25;
