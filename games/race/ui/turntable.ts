import {
  Animator,
  type Box,
  Camera,
  eases,
  type Node3D,
  onStageResize,
  Scene3D,
  stage,
  type Touch,
  tweens,
} from '#engine';
import { modelFile, Resdefine } from '../framework/resdefine';
import { copyOfLoaded } from '../simulation/loadedObject';

/** The skin shop's turntable: a swimmer who greets, idles, and is turned by a finger. It lies behind the controls. */
export class Turntable {
  readonly scene = new Scene3D();
  private readonly table: Node3D | null;
  private model: Node3D | null = null;
  private animator: Animator | null = null;
  private isPressed = false;
  private lastX = 0;

  constructor(private readonly view: Box) {
    const place = copyOfLoaded(modelFile(Resdefine.pifu_scene));
    this.table = place?.search('HS_taizi_01') ?? null;
    if (place) this.scene.add(place);
    if (this.table) {
      this.scene.add(this.table);
      this.table.translate(0, -1, 0, true);
    }
    const camera = place?.search('camera', Camera);
    if (camera) onStageResize(view, () => raise(camera));
    this.scene.active = false;
    view.add(this.scene, 0);
    view.on('down', this, this.press);
    view.on('move', this, this.drag);
    for (const type of ['up', 'out'] as const) view.on(type, this, this.release);
  }

  /** The node on which the swimmer stands; without it the shop shows none. */
  get hook(): Node3D | null {
    return this.table?.search('guadian_01') ?? null;
  }

  faceForward(): void {
    this.isPressed = false;
    if (this.table) this.table.angles.y = 0;
  }

  /** Puts a loaded model on the table in place of the last. */
  show(path: string): void {
    const model = copyOfLoaded(path);
    if (!model) return;
    this.model?.destroy();
    this.model = this.hook?.add(model) ?? null;
    this.animator = (model.children[0] as Node3D | undefined)?.getScript(Animator) ?? null;
    this.animator?.play(Resdefine.anim_say_hello);
  }

  /** Makes the swimmer hop and dance, when the player has just got the skin. */
  celebrate(): void {
    const { model } = this;
    this.animator?.play(Resdefine.anim_stand_random);
    if (!model) return;
    const hop = (height: number, next?: () => void) => {
      const land = () => tweens.to(model.position, { y: 0 }, HOP_MS, { ease: eases.quadIn, done: next });
      tweens.to(model.position, { y: height }, HOP_MS, { ease: eases.quadOut, replace: true, done: land });
    };
    hop(0.45, () => hop(0.3));
  }

  /** Called in every frame. The swimmer greets once, then stands twice and does something else once, in turn. */
  animate(): void {
    const { animator } = this;
    if (!animator) return;
    const { anim_stand_show: stand, anim_stand_random: random } = Resdefine;
    const times = animator.state === stand ? 2 : 1;
    if (!animator.state) animator.play(random);
    else if (animator.time >= times) animator.play(animator.state === stand ? random : stand);
  }

  private press({ stageX }: Touch): void {
    this.isPressed = true;
    this.lastX = stageX;
  }

  /** Turns the table, by half a turn for a drag across the whole view. */
  private drag({ stageX }: Touch): void {
    if (!this.isPressed) return;
    if (this.table) this.table.angles.y += ((stageX - this.lastX) / this.view.width) * 180;
    this.lastX = stageX;
  }

  private release(): void {
    this.isPressed = false;
  }
}

/** Moves the turntable up on a short phone, so that the words below don't cover the swimmer. */
function raise(camera: Camera): void {
  camera.shift = Math.min(0, (stage.height - WORDS_HEIGHT_UNITS) / stage.height - FEET_HEIGHT_FRACTION);
}

/** The time in which a hop goes up, and also that in which it comes down. */
const HOP_MS = 170;
/** The distance from the screen's lower edge to the top of the words. */
const WORDS_HEIGHT_UNITS = 625;
/** The position of the swimmer's feet, as a fraction of the screen's height. */
const FEET_HEIGHT_FRACTION = 0.6;
