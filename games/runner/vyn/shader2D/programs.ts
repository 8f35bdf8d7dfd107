import { canvas, GlProgram, Matrix, type MeshPipe, Shader, type Target, UniformGroup } from '#engine';

/** Every draw of a custom sprite has this define. */
export const CUSTOMTEXTURE2D = 0x60;
/** The corners have to be multiplied by `mmat` to be pixels of the target. */
export const WORLDMAT = 0x1;
/** The target is a texture, whose rows count from the other side. */
export const INVERTY = 0x2;
/** Some quad has a colour added or is grey; see `aAdded`. */
export const COLOR_FILTER = 0x4;

/** The names by which programs ask for the defines. */
const defineNames = new Map(Object.entries({ WORLDMAT, INVERTY, COLOR_FILTER }));

/** A registered program: GLSL ES 3 without the line of its version, and the compiled programs, by defines. */
interface Source {
  vs: string;
  ps: string;
  id: number;
  compiled: Map<number, CustomShader2X>;
}

const sources = new Map<string, Source>();
const byId = new Map<number, Source>();

export const CustomShader = {
  /** Whether custom programs are in use. Until then, custom sprites are drawn like any picture. */
  isRealized: false,

  realizeShader(): void {
    if (CustomShader.isRealized) return;
    CustomShader.isRealized = true;
    defineNames.set('CUSTOMTEXTURE2D', CUSTOMTEXTURE2D);
  },

  /**
   * Registers a program under an id; a second one of the same name replaces the first. `vs` reads the vertices of a `Mesh`,
   * `ps` the picture from its one sampler, and both get the fields of `Custom2DSV` as uniforms of the same names.
   *
   * All registered programs are precompiled without defines, which logs the faulty ones. Before the engine has started there
   * is nothing to compile with; a fault is then logged at the first draw.
   */
  InitShder(name: string, vs: string, ps: string, mainId: number): void {
    if (sources.has(name)) console.warn(`this custom shader named ${name} has be registered !`);
    sources.set(name, { vs, ps, id: mainId, compiled: new Map() });
    byId.clear();
    const screen = canvas?.renderer2D.renderPipes.batch as MeshPipe | undefined;
    for (const source of sources.values()) {
      byId.set(source.id, source);
      if (screen) CustomShader.programOf(source.id, 0, screen);
    }
  },

  hasRegisteredById(mainId: number): boolean {
    return byId.has(mainId);
  },

  /** The program of an id, compiled once for each set of defines. */
  programOf(mainId: number, defines: number, target: Target): CustomShader2X | undefined {
    const source = byId.get(mainId);
    if (source && !source.compiled.has(defines))
      source.compiled.set(defines, new CustomShader2X(source, defines, target));
    return source?.compiled.get(defines);
  },
};

/** The uniforms that a shader value passes to its program. */
export interface Uniforms {
  _sinTime: number;
  _sin: number;
  sys_time: number;
  /** The size of the target, in its pixels. */
  size: Float32Array;
  mmat: Matrix;
}

export class CustomShader2X extends Shader {
  /** Whether the program has been compiled and linked. */
  readonly isCustomCompiled: boolean;

  private readonly uniforms: Uniforms;

  constructor({ vs, ps }: Source, defines: number, target: Target) {
    const names = [...defineNames].filter(([, value]) => (defines & value) === value);
    const head = `#version 300 es\n${names.map(([name]) => `#define ${name}\n`).join('')}`;
    const values = new UniformGroup({
      _sinTime: { value: 0, type: 'f32' },
      _sin: { value: 0, type: 'f32' },
      sys_time: { value: 0, type: 'f32' },
      size: { value: new Float32Array(2), type: 'vec2<f32>' },
      mmat: { value: new Matrix(), type: 'mat3x3<f32>' },
    });
    const glProgram = new GlProgram({ vertex: head + vs, fragment: head + ps, preferredFragmentPrecision: 'highp' });
    super({ glProgram, resources: { values } });
    this.uniforms = values.uniforms;
    const fault = target.compileError(this);
    this.isCustomCompiled = !fault;
    if (fault) console.error(`customshader compile fail !\n${fault}`);
  }

  /** Copies the uniforms; those that have changed are uploaded with the next draw. */
  upload(value: Uniforms): void {
    const { uniforms } = this;
    uniforms._sinTime = value._sinTime;
    uniforms._sin = value._sin;
    uniforms.sys_time = value.sys_time;
    uniforms.size = value.size;
    uniforms.mmat = value.mmat;
  }
}
