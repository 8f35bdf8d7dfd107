import { type Context, CustomSprite } from './sprite';

/**
 * A bright slanting band that sweeps over a picture from the left, once in 0.7 s. It ignores alpha and crops. The band
 * follows the position in the picture, not in its texture, so that the picture may lie in an atlas.
 */
export const FlowLightShader = {
  name: 'FlowLightShader',
  mainID: 4089,

  vs: `in vec2 aPosition;
    in vec2 aUV;
    in vec2 aPlace;
    in vec2 aTextureIdAndRound;
    uniform vec2 size;
    uniform mat3 mmat;
    out vec2 vUV;
    out vec2 vPlace;

    void main() {
      vec2 at = aPosition;
      #ifdef WORLDMAT
        at = (mmat * vec3(at, 1.)).xy;
      #endif
      if (aTextureIdAndRound.x == 1.) at = floor(at + .5);
      gl_Position = vec4((at.x / size.x - .5) * 2., (.5 - at.y / size.y) * 2., 0., 1.);
      #ifdef INVERTY
        gl_Position.y = -gl_Position.y;
      #endif
      vUV = aUV;
      vPlace = aPlace;
    }`,

  ps: `in vec2 vUV;
    in vec2 vPlace;
    uniform sampler2D picture;
    uniform float _sinTime;
    out vec4 color;

    void main() {
      color = texture(picture, vUV);
      float front = sin(_sinTime) + .45 - .5 * vPlace.y;
      if (front - .15 < vPlace.x && vPlace.x < front) color.rgb = min(color.rgb * 2.55, color.a);
    }`,
};

export class FlowLightSprite extends CustomSprite {
  customRender(context: Context, x: number, y: number): void {
    if (this.texture) context.drawMesh(FlowLightShader.mainID, this.texture, x, y, this.width, this.height);
  }
}
