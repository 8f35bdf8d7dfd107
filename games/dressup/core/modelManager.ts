import { type Bytes, decodePng, files, loadPixels, type Node3D, needed, Prefab, preload, type Scene3D } from '#engine';
import { COLOR_COUNT, GARMENT_COUNT, PATTERN_COUNT } from './catalogue';
import { textureH, textureW } from './modelData';
import { START_SCREENS } from './screenFiles';

/** Loads the models and the garment textures, and hands out copies. */
export class ModelManager {
  private static instance?: ModelManager;

  /** The file of each resource by its key, such as "yifu3". */
  modelUrls: Record<string, string> = {};
  /** The pixels of the garment textures by name. A plain colour has only one pixel. */
  private readonly textures = new Map<string, Uint8Array>();
  /** The garment textures that have been loaded but not decoded yet. */
  private readonly undecoded = new Map<string, Bytes>();
  private stageScene?: Scene3D;

  static getIns(): ModelManager {
    ModelManager.instance ??= new ModelManager();
    return ModelManager.instance;
  }

  /**
   * Loads all that a level needs. If something can't be loaded, it offers the player a retry. With a `firstPattern`, the other
   * patterns aren't decoded until `decodePatterns`, so that the game starts sooner.
   */
  async preLoad(
    completeMethod: () => void,
    progressMethod: (fraction: number) => void,
    firstPattern?: number,
  ): Promise<void> {
    this.modelUrls = {};
    const models = [...names, ...numbered('yifu', 1, GARMENT_COUNT), 'Main'];
    const colors = numbered('colour_', 0, COLOR_COUNT); // 0 is the blank cloth
    const textures = [...colors, ...PATTERN_NAMES];
    for (const name of models) this.modelUrls[name] = `${modelPath}${name}.glb`;
    for (const name of textures) this.modelUrls[name] = `res/skin/${name}.png`;
    await preload({
      files: models.map((name) => this.modelUrls[name]),
      layouts: START_SCREENS,
      progress: (fraction) => progressMethod(MODELS_FRACTION * fraction),
    });
    for (const [i, name] of textures.entries()) {
      this.undecoded.set(name, await needed(() => files.bytes(this.modelUrls[name])));
      progressMethod(MODELS_FRACTION + ((1 - MODELS_FRACTION) * (i + 1)) / textures.length);
    }
    const first = firstPattern ? [...colors, `huawen_${firstPattern}`] : textures;
    await Promise.all(first.map((name) => this.decode(name)));
    completeMethod();
  }

  /** Decodes the remaining patterns, one after the other: the player is there already. */
  async decodePatterns(): Promise<void> {
    for (const name of PATTERN_NAMES) await this.decode(name);
  }

  /** The stage scene itself for "Main", a new copy of any other model. It must have been loaded. */
  getRes(name: 'Main'): Scene3D;
  getRes(name: string): Node3D;
  getRes(name: string): Scene3D | Node3D {
    const prefab = files.get<Prefab>(this.modelUrls[name]);
    if (!(prefab instanceof Prefab)) throw new Error(`The model "${name}" has not been loaded.`);
    if (name !== 'Main') return prefab.create();
    this.stageScene ??= prefab.createScene();
    return this.stageScene;
  }

  /** Loads a model and runs the callback, at once if the model has been loaded before. */
  getResAsyn(name: string, callback: () => void): void {
    const url = `${modelPath}${name}.glb`;
    this.modelUrls[name] = url;
    if (files.has(url)) callback();
    else void files.load(url).then((model) => model && callback());
  }

  /** Whether a model has been loaded. */
  has(name: string): boolean {
    return files.has(this.modelUrls[name] ?? '');
  }

  private async decode(name: string): Promise<void> {
    const bytes = this.undecoded.get(name);
    if (!bytes) return;
    const { data } = await decodePng(bytes).catch(() => needed(() => loadPixels(this.modelUrls[name])));
    this.textures.set(name, data);
    this.undecoded.delete(name);
  }

  /** A fresh copy of a garment texture's pixels: "colour_0" is the blank cloth. */
  getPixels(name: string): Uint8Array {
    const pixels = this.textures.get(name);
    if (!pixels) throw new Error(`The texture "${name}" has not been loaded.`);
    const copy = new Uint8Array(textureW * textureH * 4);
    if (pixels.length === copy.length) copy.set(pixels);
    else new Uint32Array(copy.buffer).fill(new Uint32Array(pixels.buffer)[0]);
    return copy;
  }
}

const modelPath = 'models/';
/** The fraction of the loading bar that the models fill. The textures fill the rest. */
const MODELS_FRACTION = 0.5;
/** The models of the tools: the spray can and the roller. */
const names = ['pengqi', 'shuazi'];
const PATTERN_NAMES = numbered('huawen_', 1, PATTERN_COUNT);

function numbered(name: string, first: number, last: number): string[] {
  return Array.from({ length: last - first + 1 }, (_, i) => `${name}${first + i}`);
}
