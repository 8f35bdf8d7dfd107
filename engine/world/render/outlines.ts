import { BufferAttribute, type BufferGeometry, Mesh, Sphere, Vector3 } from 'three';
import type { Mesh3D } from '../assets/mesh3d';
import type { Highlight } from '../nodes/highlight';
import type { Model } from '../nodes/model';
import { Instances } from './instances';
import type { MaterialCache } from './materialCache';
import { view } from './view';

/** The outlines of one batch, as hulls: copies of its highlighted models, pushed outward and set back behind them. */
export class Outlines extends Mesh<Instances> {
  private readonly skinned: boolean;

  constructor(mesh: Mesh3D, capacity: number, materials: MaterialCache) {
    const skinned = mesh.bones.length > 0;
    super(new Instances(withHullDirections(mesh.geometry), capacity), materials.outline(skinned));
    this.skinned = skinned;
    this.frustumCulled = false;
    this.renderOrder = AFTER_SMALL_MODELS;
    this.geometry.boundingSphere = new Sphere(); // three.js would compute one to sort by
    this.begin();
  }

  begin(): void {
    this.geometry.instanceCount = 0;
    this.visible = false;
  }

  /** Adds the hull of a model. The bones of a skinned one must have been written in this frame. */
  append(model: Model, highlight: Highlight): void {
    const { geometry } = this;
    if (this.skinned) geometry.setFirstBone(geometry.instanceCount, model.skeleton.firstBone);
    else geometry.setMatrix(geometry.instanceCount, view.poseOf(model).elements);
    const { mesh, worldMatrix } = model;
    const size = this.skinned
      ? model.skeleton.radius
      : 2 * mesh.boundingSphere.radius * worldMatrix.getMaxScaleOnAxis();
    geometry.setOutline(geometry.instanceCount, highlight, size * SET_BACK_FRACTION);
    geometry.instanceCount += 1;
    this.visible = true;
  }

  dispose(): void {
    this.removeFromParent();
    this.geometry.dispose();
  }
}

/** A hull lies behind its model by this fraction of the model's size, so that eyes and folds get no outlines of their own. */
const SET_BACK_FRACTION = 0.1;

/** Hulls are drawn after small models: by then the depth test rejects all of a hull but its edge. */
const AFTER_SMALL_MODELS = 0.5;

/**
 * Adds the attribute `hullDirection`. It is the same for all vertices at one position, or the hull would crack open at
 * hard edges. At an open border, such as the hem of a skirt, it leans away from the neighbouring vertices.
 */
function withHullDirections(geometry: BufferGeometry): BufferGeometry {
  if (geometry.hasAttribute('hullDirection')) return geometry;
  const { position, normal } = geometry.attributes;
  const byPosition = new Map<string, WeldedVertex>();
  const vertices = Array.from({ length: position.count }, (_, i) => {
    const point = new Vector3().fromBufferAttribute(position, i);
    const key = keyOf(point);
    const vertex = byPosition.get(key) ?? { point, normal: new Vector3(), outward: new Vector3(), edges: 0 };
    byPosition.set(key, vertex);
    if (normal) vertex.normal.add(scratch.fromBufferAttribute(normal, i));
    return vertex;
  });
  const corners = geometry.index ? Array.from(geometry.index.array, (index) => vertices[index]) : vertices;
  for (const [i, vertex] of corners.entries()) {
    const first = i - (i % 3);
    addEdge(vertex, corners[first + ((i + 1) % 3)]);
    addEdge(vertex, corners[first + ((i + 2) % 3)]);
  }
  const directions = new BufferAttribute(new Int8Array(position.count * 4), 4, true);
  for (const [i, vertex] of vertices.entries()) {
    scratch.copy(vertex.normal).clampLength(0, 1);
    scratch.addScaledVector(vertex.outward, BORDER_LEAN / (vertex.edges || 1)).normalize();
    directions.setXYZ(i, scratch.x, scratch.y, scratch.z);
  }
  return geometry.setAttribute('hullDirection', directions);
}

/** A key for a position. The bits of a number are written much faster than its digits. */
function keyOf({ x, y, z }: Vector3): string {
  coordinates.set([x + 0, y + 0, z + 0]); // -0 has other bits than 0
  return coordinateBits.join();
}

const coordinates = new Float32Array(3);
const coordinateBits = new Int32Array(coordinates.buffer);

interface WeldedVertex {
  point: Vector3;
  /** The sum of the normals. */
  normal: Vector3;
  /** The sum of the directions from its neighbours to it; inside a surface they cancel out. */
  outward: Vector3;
  edges: number;
}

function addEdge(vertex: WeldedVertex, neighbour: WeldedVertex): void {
  vertex.outward.add(scratch.subVectors(vertex.point, neighbour.point).normalize());
  vertex.edges += 1;
}

const BORDER_LEAN = 3;
const scratch = new Vector3();
