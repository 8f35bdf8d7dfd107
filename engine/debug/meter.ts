/**
 * Counts what a frame costs: script time, draw calls and triangles as the WebGL context sees them. It takes the place of
 * browser functions, so it has to be there before the page opens its canvas.
 */
export class Meter {
  /** Of the last frame. */
  drawCalls = 0;
  triangles = 0;
  script = 0;
  /** Of the frames since `record`: script time in ms, and how much of it the renderers took. */
  frames: Cost[] = [];

  private calls = 0;
  private drawing = 0;
  private corners = 0;

  constructor() {
    this.countDrawing(WebGL2RenderingContext.prototype);
    this.timeFrames();
  }

  /** Counts the time that a renderer's `render` takes; one that is called by another counts with that. */
  time(renderer: { render: (...call: never[]) => void }): void {
    const { render } = renderer;
    let inside = false;
    renderer.render = (...call) => {
      if (inside) return render.apply(renderer, call);
      inside = true;
      const start = performance.now();
      render.apply(renderer, call);
      this.drawing += performance.now() - start;
      inside = false;
    };
  }

  private countDrawing(context: WebGL2RenderingContext): void {
    const { drawArrays, drawElements, drawArraysInstanced, drawElementsInstanced } = context;
    const count = (corners: number) => {
      this.calls += 1;
      this.corners += corners;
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

  private timeFrames(): void {
    const { requestAnimationFrame } = window;
    window.requestAnimationFrame = (callback) =>
      requestAnimationFrame.call(window, (now) => {
        const start = performance.now();
        callback(now);
        this.finishFrame(performance.now() - start);
      });
  }

  private finishFrame(script: number): void {
    this.script = script;
    this.frames.push({ script, drawing: this.drawing });
    this.drawing = 0;
    this.drawCalls = this.calls;
    this.triangles = Math.round(this.corners / 3);
    this.calls = 0;
    this.corners = 0;
  }
}

interface Cost {
  script: number;
  drawing: number;
}
