import { type BufferGeometry, FramebufferTexture, Mesh, ShaderMaterial, type WebGLRenderer } from 'three';
import { FULLSCREEN_TRIANGLE } from './sky';

/**
 * Fades a scene as a whole, by drawing a copy of what was behind it over it. Making its models transparent would show
 * their insides.
 */
export class FadeOverlay extends Mesh<BufferGeometry, ShaderMaterial> {
  constructor() {
    const uniforms = { behind: { value: null }, opacity: { value: 0 } };
    const state = { transparent: true, depthTest: false, depthWrite: false };
    super(FULLSCREEN_TRIANGLE, new ShaderMaterial({ uniforms, vertexShader, fragmentShader, ...state }));
    this.frustumCulled = false;
    this.renderOrder = 3;
    this.visible = false;
  }

  /** Call it before the scene is drawn. `alpha` is the opacity of the scene. */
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

/** The copy of the framebuffer. All scenes share it, since they are drawn one after the other. */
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
