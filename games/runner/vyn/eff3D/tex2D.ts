/*
 * Holds a table of pictures whose textures are null until `loadTextures` fills them in place, so a
 * texture must be read from its entry when it is needed.
 */
import { files, type Texture, type Texture3D, textureFrom } from '#engine';

/** The pictures of the 3D particles. Without `loadTextures`, particles are plain cards. */
export const tex2D: Record<
  '爱心2' | '星星8' | '星星5' | '圆形发光',
  { url: string; texture2D: Texture3D | null; name: string }
> = {
  爱心2: { url: 'Vyn/Effects/3D/img_aixin2.png', texture2D: null, name: '爱心2' },
  星星8: { url: 'Vyn/Effects/3D/img_star8.png', texture2D: null, name: '星星8' },
  星星5: { url: 'Vyn/Effects/3D/img_star5.png', texture2D: null, name: '星星5' },
  圆形发光: { url: 'Vyn/Effects/3D/img_yuanfaguang.png', texture2D: null, name: '圆形发光' },
};

export async function loadTextures(): Promise<void> {
  for (const entry of Object.values(tex2D)) {
    // A picture that yields nothing leaves its entry null, and the loop goes on.
    const picture = await files.load<Texture>(entry.url);
    if (picture) entry.texture2D = await textureFrom(picture);
  }
}
