/* Loads a level of the scope game into the engine without drawing it, and answers geometric questions about it. */
import { DoubleSide, MathUtils, Matrix4, Ray, Vector3 } from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import { Animator, Camera, castRay, files, Model, Node3D, Prefab, type Scene3D, stage } from '#engine';
import { createScene } from '../../../games/scope/level/looks/dress';

/** A row of a level's action table. */
export interface Action {
  wuli: boolean;
  transform: boolean;
  dieBezier: boolean;
  dieBezierSpeed: number;
  dieBezierSpeedMin: number;
  Ani1: string;
  Ani2: string;
}

export interface Person {
  node: Node3D;
  id: string;
  action: Action;
  animator: Animator;
}

export async function loadPrefab(name: string): Promise<Prefab> {
  const prefab = await files.load(`res/Scene/Conventional/${name}.glb`);
  if (!(prefab instanceof Prefab)) throw new Error(`"${name}" did not load.`);
  return prefab;
}

export class Survey {
  readonly nodes: Node3D[];
  readonly people: Person[];
  readonly camera: Camera;
  readonly eye: Vector3;
  private readonly restPitch: number;

  private constructor(
    readonly scene: Scene3D,
    actions: Record<string, Action>,
  ) {
    stage.add(scene);
    this.nodes = descendants(scene);
    this.camera = this.named('CameraRoot').search('Main Camera', Camera) as Camera;
    this.eye = positionOf(this.camera);
    this.restPitch = this.named('TranslateNode').angles.x;
    const houses = this.nodes.find(({ name }) => name === 'jianzhu') ?? null; // a look has none
    const tenants = childrenOf(houses).map((house) => below(house, 'npc'));
    this.people = [...childrenOf(this.named('npcs')), ...tenants].map((node) => {
      const id = below(node, 'npcId').children[0].name;
      return { node, id, action: actions[id], animator: animatorOf(below(node, 'npc')) };
    });
    for (const { animator, action } of this.people) animator.play(action.Ani1, 0.1);
  }

  /** A level as it is met first, or in one of the looks in which it comes back. */
  static async open(level: number, look = 0): Promise<Survey> {
    const actions = await files.load<Record<string, Action>>(`First/JsonDatas/level${level}ActionData.json`);
    const dressed = look ? await loadPrefab(`Look${level}_${look}`) : null;
    return new Survey(createScene(await loadPrefab(`Level${level}`), dressed), actions ?? {});
  }

  named(name: string): Node3D {
    const found = this.nodes.find((node) => node.name === name);
    if (!found) throw new Error(`${this.scene.name} has no "${name}".`);
    return found;
  }

  /** Puts a person at every step of his walk or ride in turn. */
  *visit({ node }: Person): Generator<void> {
    const ride = this.nodes.find(({ name }) => name === 'MainScene');
    if (ride) return yield* throughClip(ride);
    const start = positionOf(node);
    const road = pointsOf(node.search('roadData'));
    for (const [from, to] of legsOf([start, ...road])) {
      for (let part = 0; part < 1; part += 0.1) {
        node.worldPosition.copy(from.clone().lerp(to, part));
        yield;
      }
    }
    node.worldPosition.copy(start);
    yield;
  }

  /** Turns the rig toward a point as far as its limits allow; answers the names of the colliders on the cross, nearest first. */
  shootAt(point: Vector3): string[] {
    const { x, y, z } = point.clone().sub(this.eye);
    const limit = (side: string) => this.named(`Angle_limitation_${side}`).angles;
    const pitch = MathUtils.clamp(-Math.atan2(y, Math.hypot(x, z)) * MathUtils.RAD2DEG, limit('up').x, limit('down').x);
    const turn = Math.atan2(-x, -z) * MathUtils.RAD2DEG - (this.named('CameraRoot').angles.y - 180);
    const yaw = MathUtils.clamp(turn, limit('right').y, limit('left').y);
    const aim = this.named('TranslateNode').angles;
    aim.set(pitch, yaw, 0);
    const names = this.hitsOn(this.camera.rayFromStage(stage.width / 2, stage.height / 2)).map(({ name }) => name);
    aim.set(this.restPitch, 0, 0);
    return names;
  }

  /** Whether the rest view shows a point between the HUD above and the rifle below. */
  isInRestView(point: Vector3): boolean {
    const { x, y } = this.camera.toStage(point);
    return x > 20 && x < stage.width - 20 && y > 240 && y < stage.height * 0.66;
  }

  /** The first "ground" or "water" under a point, and how far down it is. */
  floorUnder(point: Vector3): { name: string; distance: number } | undefined {
    return this.hitsOn(new Ray(point, new Vector3(0, -1, 0))).find(({ name }) => /ground|^water$/.test(name));
  }

  /** Whether opaque scenery lies between two points. */
  isBlocked(from: Vector3, to: Vector3): boolean {
    const scenery = this.nodes.filter(({ name }) => name === 'scenery' || name === 'props');
    const models = scenery.flatMap(descendants).filter((node) => node instanceof Model);
    return models.some((model) => !model.material.renderState.transparent && crosses(model, from, to));
  }

  private hitsOn(ray: Ray): { name: string; distance: number }[] {
    return castRay(this.scene, ray).map(({ collider, distance }) => ({ name: collider.owner?.name ?? '', distance }));
  }
}

const trees = new WeakMap<object, MeshBVH>();

function crosses({ mesh: { geometry }, worldMatrix }: Model, from: Vector3, to: Vector3): boolean {
  const tree = trees.get(geometry) ?? new MeshBVH(geometry, { indirect: true });
  trees.set(geometry, tree);
  const toLocal = new Matrix4().copy(worldMatrix).invert();
  const [start, end] = [from, to].map((point) => point.clone().applyMatrix4(toLocal));
  const ray = new Ray(start, end.clone().sub(start).normalize());
  return (tree.raycastFirst(ray, DoubleSide)?.distance ?? Number.POSITIVE_INFINITY) < start.distanceTo(end);
}

/** Poses a node at twenty moments of the clip that it plays. */
export function* throughClip(node: Node3D): Generator<void> {
  const animator = animatorOf(node);
  for (let part = 0; part < 1; part += 0.05) {
    animator.play(animator.state, part);
    yield;
  }
}

export function animatorOf(node: Node3D): Animator {
  const animator = node.getScript(Animator);
  if (!animator) throw new Error(`"${node.name}" has no animator.`);
  return animator;
}

/** The node itself or the first of that name below it. */
export function below(node: Node3D, name: string): Node3D {
  const found = node.name === name ? node : node.search(name);
  if (!found) throw new Error(`"${node.name}" has no "${name}".`);
  return found;
}

export function childrenOf(node: Node3D | Scene3D | null): Node3D[] {
  return node?.children.filter((child) => child instanceof Node3D) ?? [];
}

export function positionOf(node: Node3D): Vector3 {
  return new Vector3().copy(node.worldPosition);
}

export function pointsOf(path: Node3D | null): Vector3[] {
  return childrenOf(path).map(positionOf);
}

export function legsOf(points: Vector3[]): [Vector3, Vector3][] {
  return points.slice(1).map((point, i) => [points[i], point]);
}

function descendants(node: Node3D | Scene3D): Node3D[] {
  return childrenOf(node).flatMap((child) => [child, ...descendants(child)]);
}
