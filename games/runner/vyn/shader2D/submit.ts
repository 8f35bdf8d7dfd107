import type {
  Batch,
  BatchableElement,
  Crop,
  DrawPath,
  MeshBatcher,
  QuadElement,
  QuadView,
  Submit,
  Target,
  View,
} from '#engine';
import { COLOR_FILTER, CUSTOMTEXTURE2D } from './programs';
import { Custom2DSV } from './value';

/** Puts the quads of one program into batches. */
export class CustomPath implements DrawPath {
  constructor(readonly mainId: number) {}

  open(mesh: MeshBatcher, drawing: QuadView): Submit {
    const sv = Custom2DSV.create();
    sv.setMainId(this.mainId);
    return CustomSubmitTexture.create(drawing, mesh, sv);
  }
}

/** A batch of custom quads. Those of another program join it too, and are drawn by the program of the first. */
export class CustomSubmitTexture implements Submit {
  /** `other` is the id of the image. */
  readonly key = { type: KEY_CUSTOM_DRAWTEXTURE, other: -1, blendMode: 'normal' };
  clip?: Crop;
  mesh?: MeshBatcher;
  shaderValue!: Custom2DSV;
  references = 0;

  private static readonly pool: CustomSubmitTexture[] = [];

  /** `context` is the first drawing of the batch. */
  static create(context: QuadView, mesh: MeshBatcher, sv: Custom2DSV): CustomSubmitTexture {
    const submit = CustomSubmitTexture.pool.pop() ?? new CustomSubmitTexture();
    submit.key.other = context.texture.source.uid;
    submit.key.blendMode = context.groupBlendMode;
    submit.clip = clipOf(context);
    submit.mesh = mesh;
    submit.shaderValue = sv;
    submit.references = 1;
    return submit;
  }

  takes(drawing?: QuadView): boolean {
    if (!(drawing?.path instanceof CustomPath)) return false;
    const { other, blendMode } = this.key;
    return (
      drawing.texture.source.uid === other && drawing.groupBlendMode === blendMode && clipOf(drawing) === this.clip
    );
  }

  /** Draws the batch, plainly without a program that works. Returns how many submits it has drawn. */
  renderSubmit(batch: Batch, target: Target): number {
    if (batch.textures.textures[0].destroyed) return 1;
    this.shaderValue.defines = CUSTOMTEXTURE2D | (batch.elements.some(isFiltered) ? COLOR_FILTER : 0);
    target.draw(batch, this.shaderValue.upload(target));
    return 1;
  }

  releaseRender(): void {
    this.references -= 1;
    if (this.references !== 0) return;
    this.shaderValue.release();
    this.mesh = this.clip = undefined;
    CustomSubmitTexture.pool.push(this);
  }
}

function clipOf(view: View): Crop | undefined {
  return view.box?.cropping;
}

function isFiltered(element: BatchableElement): boolean {
  const { drawing } = element as QuadElement;
  return drawing.addColor !== 0 || (drawing as View).box?.isGrey === true;
}

/** The type in the key of a batch of custom quads. */
export const KEY_CUSTOM_DRAWTEXTURE = 5;
