import {
  type Angles,
  Animator,
  Camera,
  Collider,
  Model,
  Node3D,
  type Point3D,
  type Scene3D,
  Script,
  type Vector,
  type WorldPosition,
} from '#engine';
import * as VynEvent from './event';
import { clearScene } from './scene/manager';
import { findChild3D } from './tools/node';

/** The components of a 3D node that scripts can find. */
type ComponentName = 'transform' | 'meshRenderer' | 'animator';

/**
 * The common base of the scripts of 3D nodes: hooks to override, and nodes that are found by name and then remembered.
 * The "transform" of a node is the node itself.
 */
abstract class Script3DBase extends Script<Node3D> {
  declare owner: Node3D;

  private readonly found = new Map<string, unknown>();
  private camera?: Camera;
  private firstCameraPos?: Point3D;

  vynReset(): void {}
  vynOnAwake(): void {}
  /** The hook in which to call `evReg`. */
  vynEventRegister(): void {}
  vynOnEnable(): void {}
  vynOnStart(): void {}
  vynOnUpdate(): void {}
  vynOnDisable(): void {}

  /** Ends the tweens, timers and events of the script and of its node. */
  vynClear(): void {
    clearScene(this);
    clearScene(this.owner);
  }

  /** The camera among the children: the one named "Main Camera", or else the first. */
  get mainCamera(): Camera | undefined {
    const cameras = this.owner.children.filter((child) => child instanceof Camera);
    this.camera ??= cameras.find(({ name }) => name === 'Main Camera') ?? cameras[0];
    return this.camera;
  }
  set mainCamera(camera: Camera | undefined) {
    this.camera = camera;
  }

  /** The position that the camera had when this was first read. */
  get cameraPos(): Point3D | undefined {
    this.firstCameraPos ??= this.mainCamera && copyOf(this.mainCamera.position);
    return this.firstCameraPos;
  }

  child(name: string): Node3D | undefined {
    return this.keep(name, () => this.owner.find(name, Node3D), `不存在子节点${name}`);
  }

  getChildComponent<Kind>(name: string, component: ComponentName): Kind | undefined {
    const faults = [`不存在子节点${name}`, `${name}子节点没有${component}组件`];
    return this.keepComponent(name, component, () => this.owner.find(name, Node3D), faults);
  }

  childTrans(name: string): Node3D | undefined {
    return this.getChildComponent(name, 'transform');
  }

  childMRenderer(name: string): Model | undefined {
    return this.getChildComponent(name, 'meshRenderer');
  }

  /** Finds a node by name anywhere below the owner. */
  find(name: string): Node3D | undefined {
    return this.keep(`below ${name}`, () => findChild3D(this.owner, name), `不存在节点${name}`);
  }

  /** Finds a component of a node by the node's name, anywhere below the owner. */
  getFindComponent<Kind>(name: string, component: ComponentName): Kind | undefined {
    const faults = [`场景内不存在子节点${name}`, `${name}场景内节点没有${component}组件`];
    return this.keepComponent(name, component, () => findChild3D(this.owner, name), faults);
  }

  findTrans(name: string): Node3D | undefined {
    return this.getFindComponent(name, 'transform');
  }

  findMRenderer(name: string): Model | undefined {
    return this.getFindComponent(name, 'meshRenderer');
  }

  evReg<Name extends VynEvent.EventName>(name: Name, func: VynEvent.Listener<Name>): void {
    VynEvent.register(name, this, func);
  }

  evNotify<Name extends VynEvent.EventName>(name: Name, ...args: VynEvent.Args<Name>): void {
    VynEvent.notify(name, ...args);
  }

  private keepComponent<Kind>(
    name: string,
    component: ComponentName,
    look: () => Node3D | null,
    [noNode, noComponent]: string[],
  ): Kind | undefined {
    const key = `${name}.${component}`;
    const node = this.found.has(key) ? null : look();
    return this.keep(key, () => node && (componentOf(node, component) as Kind), node ? noComponent : noNode);
  }

  private keep<Kind>(key: string, look: () => Kind | null | undefined, fault: string): Kind | undefined {
    const found = (this.found.get(key) as Kind) ?? look();
    if (found) this.found.set(key, found);
    else console.log(fault);
    return found ?? undefined;
  }
}

/** The script of a 3D scene's topmost node. */
export abstract class Scene3DBase extends Script3DBase {
  /** The position that the camera had at first. */
  cameraFp: Point3D = { x: 0, y: 0, z: 0 };

  vynOpenAni(): void {}
  vynVanishAni(): void {}

  onAwake(): void {
    const { mainCamera } = this;
    if (mainCamera) this.cameraFp = copyOf(mainCamera.position);
    this.vynOnAwake();
  }

  onEnable(): void {
    this.owner.set({ [this.constructor.name]: this });
    this.vynEventRegister();
    this.vynOnEnable();
    this.vynOpenAni();
  }

  onStart(): void {
    this.vynOnStart();
  }

  onUpdate(): void {
    this.vynOnUpdate();
  }

  onDisable(): void {
    this.vynOnDisable();
    this.vynClear();
  }
}

/** The script of a 3D object. `onTriggerEnter(other)` and `onTriggerExit(other)` are called at contacts. */
export abstract class Object3D extends Script3DBase {
  ownerAnimator: Animator | null = null;

  get _owner(): Node3D {
    return this.owner;
  }
  get transform(): Node3D {
    return this.owner;
  }
  get parent(): Node3D | null {
    return this.owner.parent3D;
  }
  get scene3D(): Scene3D | null {
    return this.owner.scene;
  }
  get rig3D(): Collider | null {
    return this.owner.getScript(Collider);
  }

  locScale(): Vector {
    return this.owner.scale;
  }
  locPos(): Vector {
    return this.owner.position;
  }
  pos(): WorldPosition {
    return this.owner.worldPosition;
  }
  locEuler(): Angles {
    return this.owner.angles;
  }

  onAwake(): void {
    this.vynOnAwake();
    this.ownerAnimator = this.owner.getScript(Animator);
  }

  onEnable(): void {
    this.vynEventRegister();
    this.vynOnEnable();
  }

  onUpdate(): void {
    this.vynOnUpdate();
  }

  onDisable(): void {
    this.vynReset();
    this.vynOnDisable();
    this.vynClear();
  }
}

function componentOf(node: Node3D, component: ComponentName): unknown {
  if (component === 'transform') return node;
  if (component === 'animator') return node.getScript(Animator);
  return node instanceof Model ? node : null;
}

function copyOf({ x, y, z }: Point3D): Point3D {
  return { x, y, z };
}
