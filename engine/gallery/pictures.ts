/*
 * Paints small pictures on canvases and stores them as textures under file paths, so exhibits can
 * name them like loaded files. draw prepares the canvas and does the storing, drawToys supplies
 * the painting for each path, and plate and star are the shapes it reuses. Exhibits must call
 * drawToys before they use a toys path.
 */
import { Texture } from 'pixi.js';
import { files } from '../files/files';

/** Puts a picture that is drawn here under a path, as if it had been loaded. */
export function draw(
  path: string,
  width: number,
  height: number,
  paint: (context: CanvasRenderingContext2D) => void,
): void {
  const canvas = document.createElement('canvas');
  // The canvas has twice the pixels, the context is scaled by 2 and the texture has resolution 2.
  // Painters thus work in plain units, and an 80 wide picture still measures 80.
  canvas.width = width * 2;
  canvas.height = height * 2;
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  context.scale(2, 2);
  paint(context);
  files.put(path, Texture.from({ resource: canvas, resolution: 2 }));
}

/** Draws a few pictures that several exhibits show. */
export function drawToys(): void {
  draw('toys/button.png', 80, 80, (context) => {
    plate(context, 80, 80, 26, '#fff', 0);
    // Inset by 5 over the full white plate, this leaves a white border 5 wide.
    plate(context, 80, 80, 22, '#ff9d2e', 5);
    context.fillStyle = '#ffc263';
    context.beginPath();
    context.roundRect(14, 12, 52, 20, 10);
    context.fill();
  });
  draw('toys/panel.png', 60, 60, (context) => {
    plate(context, 60, 60, 20, '#d9ccff', 0);
    plate(context, 60, 60, 17, '#ffffff', 3);
  });
  draw('toys/star.png', 64, 64, (context) => star(context, '#ffc736', '#e08a00'));
  draw('toys/dark-star.png', 40, 40, (context) => {
    // star draws for a box of 64, so this fits it into 40; it multiplies with the scale of 2 set
    // by draw.
    context.scale(40 / 64, 40 / 64);
    star(context, '#3b3f66', '#2a2d4d');
  });
  draw('toys/tile.png', 48, 48, (context) => {
    context.fillStyle = '#bfe4ff';
    context.fillRect(0, 0, 48, 48);
    context.fillStyle = '#a8d8ff';
    context.beginPath();
    // An end angle of 7 is more than a full turn, so the circle closes.
    context.arc(24, 24, 12, 0, 7);
    context.fill();
  });
  draw('toys/digits.png', 13 * 34, 48, (context) => {
    context.font = '900 44px sans-serif';
    context.textAlign = 'center';
    context.lineWidth = 8;
    context.lineJoin = 'round';
    context.strokeStyle = '#7a2cff';
    context.fillStyle = '#fff';
    for (const [i, digit] of [...'0123456789+-x'].entries()) {
      // Stroke first: the fill then covers the inner half of the line, leaving 4 of its 8 units as
      // an outline. Each character is centred in a cell 34 wide, so "-" at index 11 sits at x 391.
      context.strokeText(digit, 17 + i * 34, 40);
      context.fillText(digit, 17 + i * 34, 40);
    }
  });
}

function plate(
  context: CanvasRenderingContext2D,
  width: number,
  height: number,
  corner: number,
  color: string,
  inset: number,
) {
  context.fillStyle = color;
  context.beginPath();
  context.roundRect(inset, inset, width - inset * 2, height - inset * 2, corner);
  context.fill();
}

function star(context: CanvasRenderingContext2D, fill: string, line: string): void {
  context.beginPath();
  for (let i = 0; i < 10; i += 1) {
    // Even points are tips and odd ones notches. Starting a quarter turn back puts the first tip
    // at the top, at 32, 7.
    const radius = i % 2 ? 14 : 27;
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    // On an empty path the first lineTo only sets the starting point.
    context.lineTo(32 + Math.cos(angle) * radius, 34 + Math.sin(angle) * radius);
  }
  context.closePath();
  context.lineJoin = 'round';
  context.lineWidth = 7;
  context.strokeStyle = line;
  context.stroke();
  context.fillStyle = fill;
  context.fill();
}
