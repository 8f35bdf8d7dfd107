/**
 * Counts what a frame costs: script time, draw calls and triangles as the WebGL context sees them. It takes the place of
 * browser functions, so it has to be there before the first frame.
 */
export class Meter {
  /** Of the last frame. */
  drawCalls = 0;
  triangles = 0;
  script = 0;
  /** Gets each frame's cost, once somebody has put a list here. */
  frames?: Cost[];

  private spent = 0;
  private calls = 0;
  private drawing = 0;
  private corners = 0;
  private isDrawing = false;
  /** When the last frame began, as the browser tells all that run in it. */
  private began = -1;

  constructor() {
    this.countDrawing(WebGL2RenderingContext.prototype);
    this.timeFrames();
  }

  /** Counts the time that a renderer's `render` takes; one that is called by another counts with that. */
  time(renderer: { render: (...call: never[]) => void }): void {
    const { render } = renderer;
    renderer.render = (...call) => {
      if (this.isDrawing) return render.apply(renderer, call);
      this.isDrawing = true;
      const start = performance.now();
      render.apply(renderer, call);
      this.drawing += performance.now() - start;
      this.isDrawing = false;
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
        if (now !== this.began) this.beginFrame(now);
        const start = performance.now();
        callback(now);
        this.book(performance.now() - start);
      });
  }

  private beginFrame(now: number): void {
    this.began = now;
    this.spent = this.drawing = this.calls = this.corners = 0;
    this.frames?.push({ script: 0, drawing: 0, drawCalls: 0, triangles: 0 });
  }

  /** Whatever runs in one frame of the screen counts together. */
  private book(time: number): void {
    this.spent += time;
    if (!this.calls) return; // the game's own turn is still to come
    this.script = this.spent;
    this.drawCalls = this.calls;
    this.triangles = Math.round(this.corners / 3);
    const { script, drawing, drawCalls, triangles, frames } = this;
    if (frames?.length) frames[frames.length - 1] = { script, drawing, drawCalls, triangles };
  }
}

export interface Cost {
  /** In ms, and how much of it the renderers took. */
  script: number;
  drawing: number;
  drawCalls: number;
  triangles: number;
}
