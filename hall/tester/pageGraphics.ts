/* Runs in the page: what the tester does to WebGL. */

const gl = WebGL2RenderingContext.prototype as unknown as Record<string, (...call: unknown[]) => unknown>;

/**
 * Keeps draw calls from being executed; they are still counted. A phone has a GPU for them; here they would take the page's
 * cores.
 */
export function skipDrawCalls(): void {
  for (const call of DRAW_CALLS) gl[call] = () => {};
}

/**
 * Executes draw calls to the canvas only while `isSeen` is true. Frames that nobody looks at would queue up, and the browser
 * answers nothing before it has drawn them all. What is drawn into textures may be needed later.
 */
export function skipUnseenFrames(isSeen: () => boolean): void {
  let target: unknown = null;
  const { bindFramebuffer } = gl;
  gl.bindFramebuffer = function (kind, framebuffer) {
    if (kind !== WebGL2RenderingContext.READ_FRAMEBUFFER) target = framebuffer;
    bindFramebuffer.call(this, kind, framebuffer);
  };
  for (const call of DRAW_CALLS) {
    const draw = gl[call];
    gl[call] = function (...details) {
      if (target || isSeen()) draw.apply(this, details);
    };
  }
}

const DRAW_CALLS = [
  'drawArrays',
  'drawElements',
  'drawArraysInstanced',
  'drawElementsInstanced',
  'clear',
  'blitFramebuffer',
];

/** Counts the WebGL objects of each kind that have been created and not deleted. Returns the function that gives the counts. */
export function countGpuObjects(): () => Record<string, number> {
  const alive: Record<string, Set<unknown>> = {};
  for (const kind of ['Texture', 'Buffer', 'Program', 'Framebuffer', 'Renderbuffer', 'VertexArray']) {
    const [create, remove] = [gl[`create${kind}`], gl[`delete${kind}`]];
    alive[kind] = new Set();
    gl[`create${kind}`] = function () {
      const made = create.call(this);
      alive[kind].add(made);
      return made;
    };
    gl[`delete${kind}`] = function (object) {
      alive[kind].delete(object);
      remove.call(this, object);
    };
  }
  return () => Object.fromEntries(Object.entries(alive).map(([kind, objects]) => [kind, objects.size]));
}

/** Takes the canvas's context away, as Android does behind a video. Returns the function that gives it back. */
export async function loseContext(): Promise<() => Promise<unknown>> {
  const canvas = document.querySelector('canvas');
  const extension = canvas?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
  if (!canvas || !extension) throw new Error('The page has no graphics context to lose.');
  const after = (event: string, act: () => void) =>
    new Promise((done) => {
      canvas.addEventListener(event, () => setTimeout(done), { once: true });
      act();
    });
  await after('webglcontextlost', () => extension.loseContext());
  return () => after('webglcontextrestored', () => extension.restoreContext());
}
