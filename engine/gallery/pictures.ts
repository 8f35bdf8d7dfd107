import { Texture } from 'pixi.js';
import { files } from '../files/files';

/** Puts a picture that is drawn here under a path, as if it had been loaded. */
export function draw(
  path: string,
  width: number,
  height: number,
  paint: (pen: CanvasRenderingContext2D) => void,
): void {
  const canvas = document.createElement('canvas');
  canvas.width = width * 2;
  canvas.height = height * 2;
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.scale(2, 2);
  paint(pen);
  files.put(path, Texture.from({ resource: canvas, resolution: 2 }));
}

/** A few pictures that several exhibits show. */
export function drawToys(): void {
  draw('toys/button.png', 80, 80, (pen) => {
    plate(pen, 80, 80, 26, '#fff', 0);
    plate(pen, 80, 80, 22, '#ff9d2e', 5);
    pen.fillStyle = '#ffc263';
    pen.beginPath();
    pen.roundRect(14, 12, 52, 20, 10);
    pen.fill();
  });
  draw('toys/panel.png', 60, 60, (pen) => {
    plate(pen, 60, 60, 20, '#d9ccff', 0);
    plate(pen, 60, 60, 17, '#ffffff', 3);
  });
  draw('toys/star.png', 64, 64, (pen) => star(pen, '#ffc736', '#e08a00'));
  draw('toys/dark-star.png', 40, 40, (pen) => {
    pen.scale(40 / 64, 40 / 64);
    star(pen, '#3b3f66', '#2a2d4d');
  });
  draw('toys/tile.png', 48, 48, (pen) => {
    pen.fillStyle = '#bfe4ff';
    pen.fillRect(0, 0, 48, 48);
    pen.fillStyle = '#a8d8ff';
    pen.beginPath();
    pen.arc(24, 24, 12, 0, 7);
    pen.fill();
  });
  draw('toys/digits.png', 13 * 34, 48, (pen) => {
    pen.font = '900 44px sans-serif';
    pen.textAlign = 'center';
    pen.lineWidth = 8;
    pen.lineJoin = 'round';
    pen.strokeStyle = '#7a2cff';
    pen.fillStyle = '#fff';
    for (const [i, digit] of [...'0123456789+-x'].entries()) {
      pen.strokeText(digit, 17 + i * 34, 40);
      pen.fillText(digit, 17 + i * 34, 40);
    }
  });
}

function plate(
  pen: CanvasRenderingContext2D,
  width: number,
  height: number,
  corner: number,
  color: string,
  in_: number,
) {
  pen.fillStyle = color;
  pen.beginPath();
  pen.roundRect(in_, in_, width - in_ * 2, height - in_ * 2, corner);
  pen.fill();
}

function star(pen: CanvasRenderingContext2D, fill: string, line: string): void {
  pen.beginPath();
  for (let i = 0; i < 10; i += 1) {
    const [radius, angle] = [i % 2 ? 14 : 27, (i * Math.PI) / 5 - Math.PI / 2];
    pen.lineTo(32 + Math.cos(angle) * radius, 34 + Math.sin(angle) * radius);
  }
  pen.closePath();
  pen.lineJoin = 'round';
  pen.lineWidth = 7;
  pen.strokeStyle = line;
  pen.stroke();
  pen.fillStyle = fill;
  pen.fill();
}
