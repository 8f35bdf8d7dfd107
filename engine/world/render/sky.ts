import { BufferAttribute, BufferGeometry, Color, Mesh, ShaderMaterial } from 'three';
import type { SkyColors } from '../scene3d';

/** A gradient from the horizon up, drawn last and only where nothing else is. */
export class Sky extends Mesh<BufferGeometry, ShaderMaterial> {
  constructor() {
    const geometry = new BufferGeometry().setAttribute('position', FULLSCREEN_TRIANGLE);
    const colors = { value: new Float32Array(9) };
    super(geometry, new ShaderMaterial({ uniforms: { colors }, vertexShader, fragmentShader, depthWrite: false }));
    this.frustumCulled = false;
    this.renderOrder = 1;
    this.visible = false;
  }

  /** Null for no sky. */
  setColors(colors: SkyColors | null): void {
    this.visible = colors !== null;
    for (const [i, color] of (colors ?? []).entries())
      new Color(color).toArray(this.material.uniforms.colors.value, i * 3);
  }
}

/** A triangle that reaches over the picture on all sides, as far away as can be. */
export const FULLSCREEN_TRIANGLE = new BufferAttribute(new Float32Array([-1, -1, 1, 3, -1, 1, -1, 3, 1]), 3);

const vertexShader = `
  varying vec3 ray;
  void main() {
    vec3 seen = vec3(position.x / projectionMatrix[0][0], position.y / projectionMatrix[1][1], -1.);
    ray = seen * mat3(viewMatrix);
    gl_Position = vec4(position, 1.);
  }`;

const fragmentShader = `
  uniform vec3 colors[3];
  varying vec3 ray;
  void main() {
    float height = normalize(ray).y;
    vec3 color = mix(colors[0], colors[1], smoothstep(0., .25, height));
    gl_FragColor = vec4(mix(color, colors[2], smoothstep(.1, .7, height)), 1.);
    #include <colorspace_fragment>
  }`;
