import { GlProgram, Matrix, Shader, UniformGroup } from 'pixi.js';
import type { Target } from '#engine';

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

/** A registered program: GLSL ES 3 without the line of its version, and what has been compiled of it, by defines. */
interface Source {
  vs: string;
  ps: string;
  id: number;
  compiled: Map<number, CustomShader2X>;
}

const sources = new Map<string, Source>();
const byId = new Map<number, Source>();

export const CustomShader = {
  /** Until then, custom sprites are drawn like any picture. */
  isRealized: false,

  realizeShader(): void {
    if (CustomShader.isRealized) return;
    CustomShader.isRealized = true;
    defineNames.set('CUSTOMTEXTURE2D', CUSTOMTEXTURE2D);
  },

  /**
   * Makes a program known under a number; a second one of a name replaces the first. `vs` reads the corners of a `Mesh`,
   * `ps` the picture from its one sampler, and both the fields of `Custom2DSV` as uniforms of the same names.
   *
   * The texts are only looked over here. The phone compiles them when they first draw something, not while it starts.
   */
  InitShder(name: string, vs: string, ps: string, mainId: number): void {
    if (sources.has(name)) console.warn(`this custom shader named ${name} has be registered !`);
    sources.set(name, { vs, ps, id: mainId, compiled: new Map() });
    byId.clear();
    for (const [known, source] of sources) {
      byId.set(source.id, source);
      if (!MAIN.test(source.vs) || !MAIN.test(source.ps)) tellFault(`${known} lacks a main function.`);
    }
  },

  hasRegisteredById(mainId: number): boolean {
    return byId.has(mainId);
  },

  /** The program of a number, compiled once for each set of defines. */
  programOf(mainId: number, defines: number, target: Target): CustomShader2X | undefined {
    const source = byId.get(mainId);
    if (source && !source.compiled.has(defines))
      source.compiled.set(defines, new CustomShader2X(source, defines, target));
    return source?.compiled.get(defines);
  },
};

const MAIN = /\bvoid\s+main\s*\(/;

function tellFault(fault: string): void {
  console.error(`customshader compile fail !\n${fault}`);
}

/** What a value gives to its program. */
export interface Uniforms {
  _sinTime: number;
  _sin: number;
  sys_time: number;
  /** Of the target, in its pixels. */
  size: Float32Array;
  mmat: Matrix;
}

export class CustomShader2X extends Shader {
  /** False when the phone has refused it. */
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
    if (fault) tellFault(fault);
  }

  /** They go to the phone with the next draw, as far as they have changed. */
  upload(value: Uniforms): void {
    const { uniforms } = this;
    uniforms._sinTime = value._sinTime;
    uniforms._sin = value._sin;
    uniforms.sys_time = value.sys_time;
    uniforms.size = value.size;
    uniforms.mmat = value.mmat;
  }
}
