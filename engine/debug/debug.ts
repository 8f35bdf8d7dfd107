import type { Canvas } from '../canvas';
import { clock } from '../frame';
import { Meter } from './meter';
import { Probe } from './probe';

declare global {
  interface Window {
    /** Only in pages that were opened with `debug=true`. */
    probe?: Probe;
  }
}

/** Starts what `debug=true` in a page's address asks for: the probe and a panel with the cost of a frame. */
export function startDebugging(canvas: Canvas): void {
  const meter = new Meter();
  const probe = new Probe(canvas, meter);
  window.probe = probe;
  const panel = document.createElement('pre');
  panel.id = 'statistics';
  panel.style.cssText =
    'position:fixed;left:36px;top:0;margin:0;padding:4px 8px;z-index:9;pointer-events:none;' +
    'font:11px monospace;color:#fff;background:#3a2f5bb0;border-radius:0 0 8px 8px';
  document.body.append(panel);
  let frame = clock.frame;
  setInterval(() => {
    const { drawCalls, triangles, nodes, script } = probe.stats();
    const rate = (clock.frame - frame) * 2;
    frame = clock.frame;
    panel.textContent = `${rate} fps  ${script.toFixed(1)} ms\n${drawCalls} draws  ${triangles} triangles  ${nodes} nodes`;
  }, 500);
  meter.time(canvas.renderer3D);
  meter.time(canvas.renderer2D);
}
