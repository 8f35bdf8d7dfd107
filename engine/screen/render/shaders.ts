import {
  type Batch,
  colorBitGl,
  compileHighShaderGlProgram,
  GlProgram,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
  UniformGroup,
} from 'pixi.js';
import { clock } from '../../frame';
import type { QuadView } from './quadView';
import type { DrawPath, Submit, Target } from './submit';

/**
 * Registers a shader for `Drawable.program`. `pixel` is GLSL that changes `outColor`, the premultiplied texel, before
 * the node's alpha and added colour apply. `vPlace` is the position in the node, from 0, 0 to 1, 1; `uTime` is engine
 * time in seconds.
 *
 * Neighbouring nodes with the same program are one draw call.
 */
export function addProgram(name: string, pixel: string): void {
  programs.set(name, new Program(name, pixel));
}

/** The draw path of a view; PixiJS's own sprites have no view and are drawn plainly. */
export function pathOf(drawing?: QuadView): DrawPath {
  return drawing ? (drawing.path ?? programs.get(drawing.program) ?? plain) : plain;
}

/** A shader without uniforms for each batch, which therefore is its own submit. */
class Program implements DrawPath, Submit {
  private shader?: Shader;

  constructor(
    private readonly name: string,
    private readonly pixel: string,
  ) {}

  open(): Submit {
    return this;
  }

  takes(drawing?: QuadView): boolean {
    return pathOf(drawing) === this;
  }

  renderSubmit(batch: Batch, target: Target): void {
    if (this === plain) {
      target.draw(batch);
      return;
    }
    sharedUniforms.uniforms.uTime = clock.now / 1000;
    target.draw(batch, this.shaderFor(batch));
  }

  releaseRender(): void {}

  /** The shader for a batch, compiled at the first use. */
  shaderFor({ batcher }: Batch): Shader {
    this.shader ??= compile(this.name, this.pixel, batcher.maxTextures);
    return this.shader;
  }
}

export const plain = new Program('plain', '');

const programs = new Map<string, Program>();

/** The uniforms of all programs. */
const sharedUniforms = new UniformGroup({ uTime: { value: 0, type: 'f32' } });

function compile(name: string, pixel: string, maxTextures: number): Shader {
  GlProgram.defaultOptions.preferredFragmentPrecision = 'highp'; // half precision loses pixels of large pictures
  const vertex = {
    header: `in vec4 aAdded; in vec2 aPlace; in vec4 aCrop;
      out vec4 vAdded; out vec2 vPlace; out vec2 vAt; out vec4 vCrop;`,
    main: 'vAdded = aAdded; vPlace = aPlace; vAt = position; vCrop = aCrop / 8.;',
  };
  const fragment = {
    header: 'in vec4 vAdded; in vec2 vPlace; in vec2 vAt; in vec4 vCrop; uniform float uTime;',
    main: `{ ${pixel} }`,
    end: `finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(.3, .59, .11))), vAdded.a);
      finalColor.rgb = min(finalColor.rgb + vAdded.rgb * finalColor.a, finalColor.a);
      vec2 kept = step(vCrop.xy, vAt) * step(vAt, vCrop.zw);
      finalColor *= kept.x * kept.y;`,
  };
  const pixiBits = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl];
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name, bits: [...pixiBits, { name, vertex, fragment }] }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures), sharedUniforms },
  });
}
