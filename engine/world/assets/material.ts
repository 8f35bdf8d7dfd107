import { SRGBColorSpace, type Texture, Color as ThreeColor, Vector2 } from 'three';

/** 0xrrggbb or "#rrggbb". */
export type Color = number | string;

/** The content of a ".material" file, or of a prefab's `material`. */
export interface MaterialData {
  color?: Color;
  /** The path of the texture. */
  picture?: string;
  opacity?: number;
  /** 0 is matt, 1 polished. */
  gloss?: number;
  /** Light that the surface gives off, added to what falls on it. */
  emissive?: Color;
  /** The repeats of the texture in u and v. */
  tiling?: [number, number];
  /** The speed of the texture offset, in repeats a second. The picture moves the other way. */
  scroll?: [number, number];
  /** Blends by the alpha of texture and vertex colours. */
  transparent?: boolean;
  /** Shows its plain colour, whatever the light. */
  unlit?: boolean;
  /** Adds its colour to what is behind. */
  additive?: boolean;
  doubleSided?: boolean;
  /** Whether fog affects it; true by default. */
  fog?: boolean;
  /** Shows through whatever is in front: as a glowing contour or, when `unlit`, as a flat silhouette. */
  xray?: boolean;
}

/**
 * The surface of a model. Many models share one; `model.ownMaterial` gives a model its own. Materials that differ only
 * in numbers and colours still go into one draw call.
 *
 *     water.ownMaterial.scroll.set(0, -0.8);
 *     radarCopy.material = new Material({ color: '#ff3355', xray: true });
 */
export class Material {
  name = '';
  /** 0 is matt, 1 polished. */
  gloss = 0.3;
  /** `color` and `emissive` in linear space. */
  readonly linearColor = new ThreeColor(1, 1, 1);
  readonly linearEmissive = new ThreeColor(0, 0, 0);
  /** The texture is sampled at uv * `tiling` + `offset` + `scroll` * seconds of engine time. */
  readonly tiling = new Vector2(1, 1);
  readonly offset = new Vector2();
  readonly scroll = new Vector2();

  private currentOpacity = 1;
  /** Whether it blends even at full opacity. */
  private alwaysBlends: boolean;
  private state: RenderState;

  constructor(data: MaterialData = {}, texture: Texture | null = null) {
    const { color, emissive, tiling, scroll, opacity = 1, gloss = 0.3 } = data;
    const { unlit = false, additive = false, doubleSided = false, fog = true, xray = false } = data;
    if (color !== undefined) this.color = color;
    if (emissive !== undefined) this.emissive = emissive;
    if (tiling) this.tiling.set(...tiling);
    if (scroll) this.scroll.set(...scroll);
    this.gloss = gloss;
    this.alwaysBlends = xray || (data.transparent ?? additive);
    const transparent = this.alwaysBlends;
    this.state = intern({ texture, unlit, additive, doubleSided, fog, xray, inFront: false, transparent });
    this.opacity = opacity;
  }

  /** Reads as 0xrrggbb. */
  get color(): number {
    return this.linearColor.getHex();
  }
  set color(color: Color) {
    this.linearColor.set(color);
  }

  /** Sets the colour from sRGB components, 0 to 1; more than 1 brightens. */
  setRGB(red: number, green: number, blue: number): void {
    this.linearColor.setRGB(red, green, blue, SRGBColorSpace);
  }

  /** Light that the surface gives off; black for none. Reads as 0xrrggbb. */
  get emissive(): number {
    return this.linearEmissive.getHex();
  }
  set emissive(color: Color) {
    this.linearEmissive.set(color);
  }

  get opacity(): number {
    return this.currentOpacity;
  }
  set opacity(opacity: number) {
    this.currentOpacity = opacity;
    const transparent = opacity < 1 || this.alwaysBlends;
    if (transparent !== this.state.transparent) this.changeState({ transparent });
  }

  get texture(): Texture | null {
    return this.state.texture;
  }
  set texture(texture: Texture | null) {
    if (texture !== this.state.texture) this.changeState({ texture });
  }

  /** Draws it over all that isn't in front, even over what is nearer: for a tool that the player holds. */
  set inFront(inFront: boolean) {
    if (inFront !== this.state.inFront) this.changeState({ inFront });
  }

  get renderState(): RenderState {
    return this.state;
  }

  copy(): Material {
    const copy = new Material();
    copy.name = this.name;
    copy.gloss = this.gloss;
    copy.linearColor.copy(this.linearColor);
    copy.linearEmissive.copy(this.linearEmissive);
    copy.tiling.copy(this.tiling);
    copy.offset.copy(this.offset);
    copy.scroll.copy(this.scroll);
    copy.currentOpacity = this.currentOpacity;
    copy.alwaysBlends = this.alwaysBlends;
    copy.state = this.state;
    return copy;
  }

  private changeState(change: Partial<RenderState>): void {
    this.state = intern({ ...this.state, ...change });
    batchChanges.count += 1;
  }
}

/** The state that all models of one draw call have in common. Equal states are the same object. */
export interface RenderState {
  readonly texture: Texture | null;
  readonly unlit: boolean;
  readonly transparent: boolean;
  readonly additive: boolean;
  readonly doubleSided: boolean;
  readonly fog: boolean;
  readonly xray: boolean;
  readonly inFront: boolean;
}

/** Counts changes of mesh or render state, after which models are sorted into batches again. */
export const batchChanges = { count: 0 };

/** All render states, by texture, so that a texture's states are collected with it. */
const states = new WeakMap<object, Map<string, RenderState>>();
const NO_TEXTURE = {};

function intern(state: RenderState): RenderState {
  const { texture, unlit, transparent, additive, doubleSided, fog, xray, inFront } = state;
  const byFlags = states.get(texture ?? NO_TEXTURE) ?? new Map<string, RenderState>();
  states.set(texture ?? NO_TEXTURE, byFlags);
  const flags = [unlit, transparent, additive, doubleSided, fog, xray, inFront].join();
  const interned = byFlags.get(flags) ?? state;
  byFlags.set(flags, interned);
  return interned;
}

/** A colour with sRGB components, for what is blended as it appears on screen: fog, particles, trails. */
export function displayColor(color: Color): ThreeColor {
  return new ThreeColor(color).convertLinearToSRGB();
}
