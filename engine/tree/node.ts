import { reportUncaught } from '../errors';
import { scripts as updated } from '../frame';
import { type Class, type Constructor, classes } from './classes';
import { type EventMap, Events, type Handler } from './events';
import type { Script } from './script';

/**
 * A node of the scene graph: a picture, a button, a 3D model, a whole screen. Subclasses say how it looks.
 *
 * A node is live while it is on the stage and it and all its ancestors are active. Becoming live runs the hooks of all
 * scripts below before the call that caused it returns. Removing a node from its parent does not destroy it; using a
 * destroyed one changes nothing and breaks nothing.
 *
 * `Types` is the map of the events that it emits (see `Events`).
 */
export abstract class Node<Types extends EventMap<Types> = object> {
  name = '';
  parent: Node | null = null;
  readonly children: Node[] = [];
  readonly scripts: Script[] = [];
  live = false;
  destroyed = false;

  private isActive = true;
  private events?: Events<Types>;

  /** An inactive node, with all below it, isn't drawn and gets no updates, touches or contacts. */
  get active(): boolean {
    return this.isActive;
  }

  set active(active: boolean) {
    if (this.destroyed || active === this.isActive) return;
    this.isActive = active;
    this.activeChanged();
    if (!active) this.sleep();
    else if (this.parent?.live) this.wake();
  }

  /** Adds a node at the end or at `index`; one that has a parent moves. */
  add<Child extends Node>(child: Child, index = this.children.length): Child {
    if (this.destroyed || child.destroyed) return child;
    const moved = child.parent === this;
    if (moved) this.children.splice(this.children.indexOf(child), 1);
    else child.removeFromParent();
    this.children.splice(Math.min(index, this.children.length), 0, child);
    child.parent = this;
    this.childAdded(child);
    if (this.live && child.isActive) child.wake();
    return child;
  }

  /** Removes the node from its parent without destroying it. */
  removeFromParent(): void {
    const parent = this.parent;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    this.parent = null;
    parent.childRemoved(this);
    this.sleep();
  }

  /** Sets several fields and returns the node: `stage.add(new Label().set({ text: '开始', size: 40 }))`. */
  set<Self>(this: Self, fields: Fields<Self>): Self {
    return Object.assign(this as object, fields) as Self;
  }

  /**
   * The child of that name, or null; "a/b" is the child "b" of the child "a". With a class, `find('title', Label)`, the
   * result has that type, and a node of another class is an error.
   */
  find(path: string): Node | null;
  find<Kind extends Node>(path: string, kind: Class<Kind>): Kind | null;
  find(path: string, kind: Class<Node> = Node): Node | null {
    let found: Node | undefined = this;
    for (const name of path.split('/')) found = found?.childNamed(name);
    return found ? checkClass(found, kind) : null;
  }

  /** Like `find`, for a child that must be there: a missing one is an error. */
  getChild<Kind extends Node>(path: string, kind: Class<Kind>): Kind {
    const found = this.find(path, kind);
    if (!found) throw new Error(`The node "${this.name}" has no child "${path}".`);
    return found;
  }

  protected childNamed(name: string): Node | undefined {
    return this.children.find((child) => child.name === name);
  }

  /** Destroys the node with everything below it. */
  destroy(): void {
    if (this.destroyed) return;
    this.removeFromParent();
    this.destroyed = true;
    for (const script of [...this.scripts]) this.removeScript(script);
    this.destroyChildren();
    this.events = undefined;
    this.dispose();
  }

  destroyChildren(): void {
    while (this.children.length) this.children[this.children.length - 1].destroy();
  }

  /** Attaches a script; `fields` are set before it awakes. */
  addScript<Kind extends Script>(type: Constructor<Kind>, fields?: Partial<Kind>): Kind {
    const script = Object.assign(new type(), fields) as Kind;
    script.owner = this;
    this.scripts.push(script);
    if (this.live) enable(script);
    return script;
  }

  /** Attaches the script that is registered under a name; an unknown one leaves the node as it is. */
  addScriptNamed(name: string, fields?: object): Script | null {
    const type = classes.find(name);
    return type ? this.addScript(type, fields) : null;
  }

  /** The script of that class or of one derived from it. */
  getScript<Kind extends Script>(type: Constructor<Kind>): Kind | null {
    return (this.scripts.find((script) => script instanceof type) as Kind) ?? null;
  }

  removeScript(script: Script): void {
    const at = this.scripts.indexOf(script);
    if (at < 0) return;
    this.scripts.splice(at, 1);
    disable(script);
    runHook(script, 'onDestroy');
    script.owner = null;
  }

  on<Type extends keyof Types>(type: Type, owner: object | null, handler: Handler<Types[Type]>): void {
    if (this.destroyed) return;
    this.events ??= new Events();
    this.events.on(type, owner, handler);
  }

  once<Type extends keyof Types>(type: Type, owner: object | null, handler: Handler<Types[Type]>): void {
    if (this.destroyed) return;
    this.events ??= new Events();
    this.events.once(type, owner, handler);
  }

  off<Type extends keyof Types>(type: Type, owner: object | null, handler: Handler<Types[Type]>): void {
    this.events?.off(type, owner, handler);
  }

  offAll(owner: object): void {
    this.events?.offAll(owner);
  }

  hasListener(type: keyof Types): boolean {
    return this.events?.has(type) ?? false;
  }

  emit<Type extends keyof Types>(type: Type, ...details: Types[Type]): boolean {
    return this.events?.emit(type, ...details) ?? false;
  }

  /** Keeps the renderer's tree in step; `child` is in `children` already. */
  protected abstract childAdded(child: Node): void;
  protected abstract childRemoved(child: Node): void;
  protected activeChanged(): void {}
  /** Frees what the node holds beside its children. */
  protected dispose(): void {}

  /** Makes the node and its active descendants live. Hooks may change the tree meanwhile. */
  protected wake(): void {
    if (this.live) return;
    this.live = true;
    for (const script of [...this.scripts]) if (this.live) enable(script);
    for (const child of [...this.children]) if (this.live && child.parent === this && child.isActive) child.wake();
  }

  protected sleep(): void {
    if (!this.live) return;
    this.live = false;
    for (const script of [...this.scripts]) disable(script);
    for (const child of [...this.children]) child.sleep();
  }
}

/** What `set` takes: any of a node's public fields. Texts may be given as numbers, as their setters allow. */
export type Fields<Kind> = { [Key in keyof Kind]?: Key extends 'text' | 'value' ? Kind[Key] | number : Kind[Key] };

/** The node with the type of a class. Throws when it isn't an instance of that. */
export function checkClass<Kind extends Node>(node: Node, kind: Class<Kind>): Kind {
  if (node instanceof kind) return node;
  throw new TypeError(`The node "${node.name}" is not a ${kind.name}.`);
}

function enable(script: Script): void {
  if (script.live || !script.owner) return;
  script.live = true;
  if (hasFrameHooks(script)) updated.add(script);
  if (!script.awoken) {
    script.awoken = true;
    runHook(script, 'onAwake');
  }
  if (script.live) runHook(script, 'onEnable');
}

/** Whether a script has to be updated. Most, such as colliders and animators, haven't. */
function hasFrameHooks({ onStart, onUpdate, onLateUpdate }: Script): boolean {
  return Boolean(onStart ?? onUpdate ?? onLateUpdate);
}

function disable(script: Script): void {
  if (!script.live) return;
  script.live = false;
  if (hasFrameHooks(script)) updated.remove(script);
  runHook(script, 'onDisable');
}

/** Runs a hook. One that throws doesn't keep the other scripts from theirs. */
function runHook(script: Script, hook: 'onAwake' | 'onEnable' | 'onDisable' | 'onDestroy'): void {
  try {
    script[hook]?.();
  } catch (error) {
    reportUncaught(error);
  }
}
