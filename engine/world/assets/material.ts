import { SRGBColorSpace, type Texture, Color as ThreeColor } from 'three';

/** 0xrrggbb or "#rrggbb". */
export type Color = number | string;

/** What a material file holds. */
export interface MaterialData {
  color?: Color;
  /** The path of a picture. */
  picture?: string;
  opacity?: number;
  /** 0 is matt, 1 polished. */
  gloss?: number;
  /** Its picture has parts that can be seen through. */
  transparent?: boolean;
  /** Shows its plain colour, whatever the light. */
  unlit?: boolean;
  /** Adds its colour to what is behind. */
  additive?: boolean;
  doubleSided?: boolean;
  /** False: fog doesn't swallow it. */
  fog?: boolean;
}

/**
 * What the surface of a model looks like. Many models share one; `model.ownMaterial` gives a model its own. Models whose
 * materials differ only in colour, opacity and gloss are still drawn together.
 */
export class Material {
  name = '';
  /** 0 is matt, 1 polished. */
  gloss = 0.3;
  /** As linear light; write `color` or `paint`. */
  readonly linearColor = new ThreeColor(1, 1, 1);

  private seen = 1;
  private seeThrough = false;
  private surface = plain;

  constructor(data: MaterialData = {}, texture: Texture | null = null) {
    const {
      color,
      opacity = 1,
      gloss = 0.3,
      unlit = false,
      additive: added = false,
      doubleSided: bothSides = false,
      fog = true,
    } = data;
    if (color !== undefined) this.linearColor.set(color);
    this.gloss = gloss;
    this.seeThrough = data.transparent ?? added;
    this.surface = lookOf({
      texture,
      unlit,
      additive: added,
      doubleSided: bothSides,
      fog,
      transparent: this.seeThrough,
    });
    this.opacity = opacity;
  }

  /** 0xrrggbb */
  get color(): number {
    return this.linearColor.getHex();
  }
  set color(color: Color) {
    this.linearColor.set(color);
  }

  /** The colour in parts of 1, as seen on the screen. More than 1 is brighter than white paper. */
  setRGB(red: number, green: number, blue: number): void {
    this.linearColor.setRGB(red, green, blue, SRGBColorSpace);
  }

  get opacity(): number {
    return this.seen;
  }
  set opacity(opacity: number) {
    this.seen = opacity;
    const blended = opacity < 1 || this.seeThrough;
    if (blended !== this.renderState.transparent)
      this.renderState = lookOf({ ...this.renderState, transparent: blended });
  }

  /** The picture on the surface, or null. */
  get texture(): Texture | null {
    return this.renderState.texture;
  }
  set texture(texture: Texture | null) {
    if (texture !== this.renderState.texture) this.renderState = lookOf({ ...this.renderState, texture });
  }

  /** What has to be the same for all models that are drawn together. */
  get renderState(): RenderState {
    return this.surface;
  }
  private set renderState(look: RenderState) {
    this.surface = look;
    batchChanges.count += 1;
  }

  copy(): Material {
    return Object.assign(new Material(), this, { linearColor: this.linearColor.clone() });
  }
}

export interface RenderState {
  readonly texture: Texture | null;
  readonly unlit: boolean;
  readonly transparent: boolean;
  readonly additive: boolean;
  readonly doubleSided: boolean;
  readonly fog: boolean;
}

/** Grows whenever a material gets another look, so that models are sorted into draw calls anew. */
export const batchChanges = { count: 0 };

const looks = new Map<string, RenderState>();

function lookOf(look: RenderState): RenderState {
  const { texture, unlit, transparent: blended, additive: added, doubleSided: bothSides, fog } = look;
  const key = [texture?.id, unlit, blended, added, bothSides, fog].join();
  const known = looks.get(key) ?? look;
  looks.set(key, known);
  return known;
}

const plain = lookOf({
  texture: null,
  unlit: false,
  additive: false,
  doubleSided: false,
  fog: true,
  transparent: false,
});

/** A colour as screens mix it; `light` in a material is as light does. */
export function displayColor(color: Color): ThreeColor {
  return new ThreeColor(color).convertLinearToSRGB();
}
