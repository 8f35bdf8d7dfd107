import { type Box, Digits, Label, Picture, type Texture } from '#engine';

/** Copies of 2D nodes, for rows, tags and flying coins that are made from one laid-out sample. */
export const WKUIUtils = {
  CloneLabel(label: Label): Label {
    const { text, align, valign, size, color, bold, outline, outlineColor } = label;
    const copy = new Label().set({ text, align, valign, size, color, bold, outline, outlineColor });
    WKUIUtils.CloneUIProp(label, copy);
    return copy;
  },

  CloneImage(image: Picture): Picture {
    const copy = new Picture().set({ picture: image.picture, grid: image.grid });
    WKUIUtils.CloneUIProp(image, copy);
    return copy;
  },

  CloneFontClip(clip: Digits): Digits {
    const { picture, characters, align, value, spacing } = clip;
    const copy = new Digits().set({ picture, characters, align, value, spacing });
    WKUIUtils.CloneUIProp(clip, copy);
    return copy;
  },

  /** Copies name, position and size. What isn't set stays unset: a copied label grows with its text as the sample does. */
  CloneUIProp(srcNode: Box, dstNode: Box): void {
    for (const field of LAYOUT_FIELDS) if (srcNode[field] !== undefined) Reflect.set(dstNode, field, srcNode[field]);
    const { width, height } = srcNode;
    if (width !== dstNode.width) dstNode.width = width;
    if (height !== dstNode.height) dstNode.height = height;
  },

  /** Shows a picture from the web, which is fetched once for each address. */
  async SetWxHead(address: string, image: Picture): Promise<void> {
    const picture = heads.get(address) ?? (await VessikSdk.loadUrl<Texture>(address));
    if (!picture) {
      console.error('头像加载失败', address);
      return;
    }
    heads.set(address, picture);
    image.picture = picture;
  },
};

const LAYOUT_FIELDS = [
  'name',
  'anchorX',
  'anchorY',
  'x',
  'y',
  'centerX',
  'centerY',
  'left',
  'right',
  'top',
  'bottom',
] as const;

const heads = new Map<string, Texture>();
