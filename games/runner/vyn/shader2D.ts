import type { Texture } from 'pixi.js';
import { addProgram } from '../../../engine/screen/batches';
import type { Drawing } from '../../../engine/screen/drawing';
import { Picture } from '../../../engine/screen/picture';

/*
 * Sprites that draw their picture by a program of their own. The quads go into the engine's batches: those that show the
 * same picture one after the other are one draw call. A program is compiled once, when something is first drawn by it.
 */

const programs = new Map<number, string>();

export const CustomShader = {
  /** Makes a program known under a number; `ps` is GLSL as `addProgram` takes it. A second one of a name replaces the first. */
  InitShder(name: string, ps: string, mainId: number): void {
    for (const [id, known] of programs) {
      if (known !== name) continue;
      console.warn(`this custom shader named ${name} has be registered !`);
      programs.delete(id);
    }
    programs.set(mainId, name);
    addProgram(name, ps);
  },

  hasRegisteredById(mainId: number): boolean {
    return programs.has(mainId);
  },
};

/** A picture that says itself how it is drawn. It draws nothing before its picture is there. */
export abstract class CustomSprite extends Picture {
  abstract customRender(context: Context, x: number, y: number): void;

  override paint(drawing: Drawing): void {
    if (this.texture) this.customRender(new Context(drawing), 0, 0);
  }
}

/** What a sprite draws with: all its quads show one texture and are drawn by one program. */
export class Context {
  constructor(private readonly drawing: Drawing) {}

  /** Adds the whole texture, in its own size where none is given. By an unknown program, it is drawn plainly. */
  drawMesh(mainId: number, texture: Texture, x: number, y: number, width?: number, height?: number): boolean {
    const program = programs.get(mainId);
    if (!program) console.error("can't find id : ", mainId);
    const { x0, y0, x2, y2 } = texture.uvs;
    this.drawing.program = program ?? 'plain';
    this.drawing.texture = texture;
    this.drawing.rect(x, y, x + (width || texture.width), y + (height || texture.height), x0, y0, x2, y2);
    return true;
  }
}

/** A bright slanting band that sweeps over a picture from the left, once in 0.7 s. */
export const FlowLightShader = {
  name: 'FlowLightShader',
  mainID: 4089,
  ps: `float phase = mod(uTime * 2., asin(.99));
    float band = sin(phase) + .45 - vPlace.y * .5 - vPlace.x;
    if (band > 0. && band < .15) outColor.rgb = min(outColor.rgb * 2.55, outColor.a);`,
};

export class FlowLightSprite extends CustomSprite {
  customRender(context: Context, x: number, y: number): void {
    if (this.texture) context.drawMesh(FlowLightShader.mainID, this.texture, x, y, this.width, this.height);
  }
}
