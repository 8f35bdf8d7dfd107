/**
 * Measures what a frame costs: script time, and draw calls and triangles as the WebGL context sees them. It replaces
 * browser functions, so it has to exist before the first frame.
 */
export class Meter {
  /** The cost of the last frame. */
  last: Cost = nothing();

  private running = nothing();
  private isRendering = false;

  constructor() {
    this.countDrawCalls(WebGL2RenderingContext.prototype);
    const { requestAnimationFrame } = window;
    window.requestAnimationFrame = (callback) =>
      requestAnimationFrame.call(window, (now) => this.measure(() => callback(now)));
  }

  /** Runs the work of one frame, and returns its cost. Work that draws nothing doesn't count as the last frame. */
  measure(frame: () => void): Cost {
    const cost = nothing();
    this.running = cost;
    const start = performance.now();
    frame();
    cost.script = performance.now() - start;
    if (cost.drawCalls) this.last = cost;
    return cost;
  }

  /** Adds the time in a renderer's `render` to the frame's `rendering`; nested calls count once. */
  time(renderer: { render: (...call: never[]) => void }): void {
    const { render } = renderer;
    renderer.render = (...call) => {
      if (this.isRendering) return render.apply(renderer, call);
      this.isRendering = true;
      const start = performance.now();
      try {
        render.apply(renderer, call);
      } finally {
        this.running.rendering += performance.now() - start;
        this.isRendering = false;
      }
    };
  }

  private countDrawCalls(context: WebGL2RenderingContext): void {
    const { drawArrays, drawElements, drawArraysInstanced, drawElementsInstanced } = context;
    const count = (vertices: number) => {
      this.running.drawCalls += 1;
      this.running.triangles += Math.round(vertices / 3);
    };
    context.drawArrays = function (...call) {
      count(call[2]);
      drawArrays.apply(this, call);
    };
    context.drawElements = function (...call) {
      count(call[1]);
      drawElements.apply(this, call);
    };
    context.drawArraysInstanced = function (...call) {
      count(call[2] * call[3]);
      drawArraysInstanced.apply(this, call);
    };
    context.drawElementsInstanced = function (...call) {
      count(call[1] * call[4]);
      drawElementsInstanced.apply(this, call);
    };
  }
}

export interface Cost {
  /** The script time in ms, and how much of it the renderers took. */
  script: number;
  rendering: number;
  drawCalls: number;
  triangles: number;
}

function nothing(): Cost {
  return { script: 0, rendering: 0, drawCalls: 0, triangles: 0 };
}
