import { BufferAttribute, BufferGeometry, Color, Mesh, ShaderMaterial } from 'three';
import type { SkyColors } from '../scene3d';
import { SRGB_GLSL } from './lighting';

/** A gradient from the horizon up, drawn after the opaque models and only where none of them is. */
export class Sky extends Mesh<BufferGeometry, ShaderMaterial> {
  constructor() {
    const uniforms = { colors: { value: new Float32Array(9) } };
    super(FULLSCREEN_TRIANGLE, new ShaderMaterial({ uniforms, vertexShader, fragmentShader, depthWrite: false }));
    this.frustumCulled = false;
    this.renderOrder = 1;
    this.visible = false;
  }

  /** Gives the sky its colours; null removes it. */
  setColors(colors: SkyColors | null): void {
    this.visible = colors !== null;
    for (const [i, color] of (colors ?? []).entries())
      new Color(color).toArray(this.material.uniforms.colors.value, i * 3);
  }
}

/** A triangle in clip space that covers the viewport, on the far plane. All scenes share it. */
export const FULLSCREEN_TRIANGLE = new BufferGeometry().setAttribute(
  'position',
  new BufferAttribute(new Float32Array([-1, -1, 1, 3, -1, 1, -1, 3, 1]), 3),
);

const vertexShader = `
  varying vec3 ray;
  void main() {
    vec2 unshifted = position.xy + projectionMatrix[2].xy;
    vec3 viewRay = vec3(unshifted.x / projectionMatrix[0][0], unshifted.y / projectionMatrix[1][1], -1.);
    ray = viewRay * mat3(viewMatrix);
    gl_Position = vec4(position, 1.);
  }`;

const fragmentShader = `${SRGB_GLSL}
  uniform vec3 colors[3];
  varying vec3 ray;
  void main() {
    float height = normalize(ray).y;
    vec3 color = mix(colors[0], colors[1], smoothstep(0., .25, height));
    gl_FragColor = vec4(toSrgb(mix(color, colors[2], smoothstep(.1, .7, height))), 1.);
  }`;
