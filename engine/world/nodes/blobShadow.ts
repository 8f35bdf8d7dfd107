import { BufferAttribute, BufferGeometry, Vector3 } from 'three';
import { animations } from '../../frame';
import { Material } from '../assets/material';
import { Mesh3D } from '../assets/mesh3d';
import { Model } from './model';
import { shadows } from './sun';

/** A dark disc on the ground below its parent. It shows only on phones that get no shadow maps. */
export class BlobShadow extends Model {
  radius = 1;
  /** The world y of the ground. */
  ground = 0;

  constructor() {
    super();
    this.mesh = DISC;
    this.material = SHADOW_MATERIAL;
    this.castsShadow = false;
  }

  tick(): void {
    this.visible = !shadows.useShadowMaps;
    if (!this.visible || !this.parent3D) return;
    position.setFromMatrixPosition(this.parent3D.worldMatrix);
    position.y = this.ground + 0.05;
    this.worldPosition.copy(position);
  }

  protected override copyFrom(other: this): void {
    super.copyFrom(other);
    this.radius = other.radius;
    this.ground = other.ground;
  }

  protected override wake(): void {
    this.scale.set(this.radius, 1, this.radius);
    animations.add(this);
    super.wake();
  }

  protected override sleep(): void {
    animations.remove(this);
    super.sleep();
  }
}

const position = new Vector3();

const SHADOW_MATERIAL = new Material({ unlit: true, transparent: true });
const DISC = new Mesh3D(createDisc(20));

/** A disc that is dark in the middle and fades toward its edge. */
function createDisc(segments: number): BufferGeometry {
  const positions = [0, 0, 0];
  const colors = [0.05, 0.03, 0.12, 0.45];
  const indices: number[] = [];
  for (let i = 0; i < segments; i += 1) {
    const angle = (i / segments) * Math.PI * 2;
    positions.push(Math.cos(angle), 0, Math.sin(angle));
    colors.push(0.05, 0.03, 0.12, 0);
    indices.push(0, ((i + 1) % segments) + 1, i + 1);
  }
  const geometry = new BufferGeometry().setIndex(indices);
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(positions), 3));
  return geometry.setAttribute('color', new BufferAttribute(new Float32Array(colors), 4));
}
