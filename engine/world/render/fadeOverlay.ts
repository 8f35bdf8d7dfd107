import { BufferGeometry, FramebufferTexture, Mesh, ShaderMaterial, type WebGLRenderer } from 'three';
import { FULLSCREEN_TRIANGLE } from './sky';

/**
 * Lets a scene in a fading screen be seen through as a whole: what was behind it is laid over it again. Making its
 * models transparent would show their insides.
 */
export class FadeOverlay extends Mesh<BufferGeometry, ShaderMaterial> {
  constructor() {
    const uniforms = { behind: { value: null }, opacity: { value: 0 } };
    const state = { transparent: true, depthTest: false, depthWrite: false };
    super(new BufferGeometry(), new ShaderMaterial({ uniforms, vertexShader, fragmentShader, ...state }));
    this.geometry.setAttribute('position', FULLSCREEN_TRIANGLE);
    this.frustumCulled = false;
    this.renderOrder = 3;
  }

  /** To be called before anything of the scene is drawn. `alpha` is how much of the scene is to be seen. */
  prepare(renderer: WebGLRenderer, alpha: number): void {
    this.visible = alpha < 1;
    if (!this.visible) return;
    const { width, height } = renderer.domElement;
    if (behind?.image.width !== width || behind.image.height !== height) {
      behind?.dispose();
      behind = new FramebufferTexture(width, height);
    }
    renderer.copyFramebufferToTexture(behind);
    this.material.uniforms.behind.value = behind;
    this.material.uniforms.opacity.value = 1 - alpha;
  }
}

/** One for all scenes: each has done with it before the next begins. */
let behind: FramebufferTexture | undefined;

const vertexShader = `
  void main() {
    gl_Position = vec4(position, 1.);
  }`;

const fragmentShader = `
  uniform sampler2D behind;
  uniform float opacity;
  void main() {
    gl_FragColor = vec4(texelFetch(behind, ivec2(gl_FragCoord.xy), 0).rgb, opacity);
  }`;
