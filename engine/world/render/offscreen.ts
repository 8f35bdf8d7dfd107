import { WebGLRenderTarget } from 'three';
import { canvas } from '../../start';

/** Runs `draw` with a transparent, antialiased render target, and returns its premultiplied RGBA rows from the top. */
export function renderOffscreen(width: number, height: number, draw: () => void): Uint8Array {
  const { renderer3D } = canvas;
  const target = new WebGLRenderTarget(width, height, { samples: 4 });
  const pixels = new Uint8Array(width * height * 4);
  canvas.switchTo3D();
  renderer3D.setRenderTarget(target);
  renderer3D.setClearColor(0, 0);
  renderer3D.clear();
  draw();
  renderer3D.readRenderTargetPixels(target, 0, 0, width, height, pixels);
  renderer3D.setRenderTarget(null);
  target.dispose();
  canvas.switchTo2D();
  return flipRows(pixels, width * 4);
}

function flipRows(pixels: Uint8Array, rowBytes: number): Uint8Array {
  const flipped = new Uint8Array(pixels.length);
  for (let start = 0; start < pixels.length; start += rowBytes) {
    flipped.set(pixels.subarray(start, start + rowBytes), pixels.length - start - rowBytes);
  }
  return flipped;
}
