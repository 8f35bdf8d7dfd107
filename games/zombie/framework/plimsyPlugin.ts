/** A part of the game that exists once. `PlimsyCenter` creates it. */
export abstract class PlimsyPlugin {
  private afthInitCallFun: (() => void)[] = [];

  /** Starts the plugin, which calls `afterInit` when it is ready. */
  initPlugin(..._args: unknown[]): void {}

  /** Runs `fun` once the plugin has started. */
  registerCallBackFun(fun: () => void): void {
    this.afthInitCallFun.push(fun);
  }

  /** Runs the callbacks in order, also those that are registered meanwhile. */
  afterInit(): void {
    for (const fun of this.afthInitCallFun) fun();
    this.afthInitCallFun = [];
  }
}
