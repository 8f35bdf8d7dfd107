import { BufferAttribute, BufferGeometry, Sphere } from 'three';

/** What a model looks like, without its surface. All models of one shape are drawn together. */
export class Shape {
  /** The whole shape lies in this ball. */
  readonly ball: Sphere;

  constructor(
    readonly geometry = new BufferGeometry().setAttribute('position', new BufferAttribute(new Float32Array(), 3)),
  ) {
    paintWhite(geometry);
    geometry.computeBoundingSphere();
    this.ball = geometry.boundingSphere ?? new Sphere();
  }
}

/** Every shape has colours at its points, so that one program draws them all. */
function paintWhite(geometry: BufferGeometry): void {
  if (geometry.getAttribute('color')) return;
  const white = new Uint8Array(geometry.getAttribute('position').count * 4).fill(255);
  geometry.setAttribute('color', new BufferAttribute(white, 4, true));
}
