import { clock, Matrix, type Target } from '#engine';
import { CUSTOMTEXTURE2D, CustomShader, type CustomShader2X, INVERTY, type Uniforms, WORLDMAT } from './programs';

/** The values with which one batch is drawn. They are used again, and keep their phase. */
export class Custom2DSV implements Uniforms {
  readonly type = CUSTOMSHADER2D;
  mainID = 0;
  defines = CUSTOMTEXTURE2D;

  /** The phase, in radians. */
  _sinTime = 0;
  _sin = 0;
  /** The time for which the value has been drawn, in seconds. */
  sys_time = 0;
  readonly size = new Float32Array(2);
  readonly mmat = new Matrix();

  private frame = -1;

  private static readonly pool: Custom2DSV[] = [];

  static create(): Custom2DSV {
    return Custom2DSV.pool.pop() ?? new Custom2DSV();
  }

  release(): void {
    Custom2DSV.pool.push(this);
  }

  setMainId(id: number): void {
    if (CustomShader.hasRegisteredById(id)) this.mainID = id;
    else console.error("can't find id : ", id);
  }

  /** Moves the phase on and gives the values to the program. Returns that, or nothing when there is none that works. */
  upload(target: Target): CustomShader2X | undefined {
    this.advance();
    const { world, projection } = target;
    this.mmat.copyFrom(world);
    this.size[0] = 2 / projection.a;
    this.size[1] = 2 / Math.abs(projection.d);
    const defines = this.defines | (world.isIdentity() ? 0 : WORLDMAT) | (projection.d > 0 ? INVERTY : 0);
    const program = CustomShader.programOf(this.mainID, defines, target);
    if (!program?.isCustomCompiled) return undefined;
    program.upload(this);
    return program;
  }

  /** Moves the phase on, once for each step of the game: a fast screen draws more often, and a paused game is drawn too. */
  private advance(): void {
    if (this.frame === clock.frame) return;
    this.frame = clock.frame;
    this.sys_time += clock.delta / 1000;
    this._sinTime += clock.delta / 500;
    if (this._sinTime > LAST_PHASE_RADIANS) this._sinTime = 0; // by the angle, since a long frame jumps over the top of the sine
    this._sin = Math.sin(this._sinTime);
  }
}

/** The phase begins again where its sine passes 0.99. */
const LAST_PHASE_RADIANS = Math.asin(0.99);

/** The type of the values of custom batches. */
export const CUSTOMSHADER2D = 0x1000;
