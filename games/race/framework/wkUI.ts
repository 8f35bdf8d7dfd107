import { Box, type Class, type Constructor, type Node, Script } from '#engine';

/**
 * The base of all screens and their parts: `class UI_Map extends WKUI<UiMapLayout>`. Nodes are members of `this.owner`.
 *
 * Screens wire themselves in `onAwake`, which runs once, and set themselves up in `onEnable`, which runs at every opening
 * of a prefab screen. The main scene's own screens are shown and hidden by `visible`, and have `onVisible`.
 */
export class WKUI<Owner extends Box = Box> extends Script<Owner> {
  declare owner: Owner;
  /** A prefab screen is put below the first screen of a higher order. */
  sortOrder = 10;
  /** The options of the last opening that had any. */
  // biome-ignore lint/suspicious/noExplicitAny: each screen declares the record that it is opened with
  openData: any = null;

  get visible(): boolean {
    return this.owner.visible;
  }
  set visible(value: boolean) {
    if (value === this.owner.visible) return;
    this.owner.visible = value;
    if (value) this.onVisible();
    else this.onUnvisible();
  }

  /** Whether the owner and all that it is in are visible. */
  get visibleInScene(): boolean {
    for (let node: Node | null = this.owner; node instanceof Box; node = node.parent) if (!node.visible) return false;
    return true;
  }

  onVisible(): void {}

  onUnvisible(): void {}

  /** Called in every frame while the screen is visible. */
  _OnUpdate(): void {}

  onUpdate(): void {
    if (this.visibleInScene) this._OnUpdate();
  }

  /** The descendant at a path such as "content_bg/btn_close"; the empty path is the owner. */
  FindChild(path: string): Box | null {
    let node: Box = this.owner;
    for (const name of path ? path.split('/') : []) {
      const child = node.find(name, Box);
      if (!child) {
        console.log(node, '下不存在节点:', name);
        return null;
      }
      node = child;
    }
    return node;
  }

  /** The node at a path when it is of that type, else its script of that type. */
  FindCMP<Kind extends Box | Script>(path: string, type: Class<Kind>): Kind | null {
    const node = this.FindChild(path);
    if (!node) return null;
    if (node instanceof type) return node;
    const script = node.getScript(type as unknown as Constructor<Script>);
    if (!script) console.log(node, '上不存在组件:', type.name);
    return script as Kind | null;
  }

  /** Takes the screen off its parent; it is kept for the next opening. */
  HideUI(): void {
    this.owner?.removeFromParent();
  }
}
