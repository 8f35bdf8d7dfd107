import { BufferAttribute, BufferGeometry, Vector3 } from 'three';
import { animations } from '../../frame';
import { Material } from '../assets/material';
import { Mesh3D } from '../assets/mesh3d';
import { Model } from './model';
import { shadows } from './sun';

/** A round spot on the ground below its parent, in place of a shadow where soft ones are too dear. */
export class BlobShadow extends Model {
  radius = 1;
  /** How high the ground is in the world. */
  ground = 0;

  constructor() {
    super();
    this.mesh = SPOT;
    this.material = DARK;
    this.castsShadow = false;
  }

  tick(): void {
    this.visible = !shadows.areSoft;
    if (!this.visible || !this.parent3D) return;
    place.setFromMatrixPosition(this.parent3D.worldMatrix);
    place.y = this.ground + 0.05;
    this.worldPosition.copy(place);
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

const place = new Vector3();

const DARK = new Material({ unlit: true, transparent: true });
const SPOT = new Mesh3D(spot(20));

/** A disc around a dark middle that fades toward its edge. */
function spot(corners: number): BufferGeometry {
  const places = [0, 0, 0];
  const tints = [0.05, 0.03, 0.12, 0.45];
  const triangles: number[] = [];
  for (let i = 0; i < corners; i += 1) {
    const turn = (i / corners) * Math.PI * 2;
    places.push(Math.cos(turn), 0, Math.sin(turn));
    tints.push(0.05, 0.03, 0.12, 0);
    triangles.push(0, ((i + 1) % corners) + 1, i + 1);
  }
  const geometry = new BufferGeometry().setIndex(triangles);
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places), 3));
  return geometry.setAttribute('color', new BufferAttribute(new Float32Array(tints), 4));
}
