/** Counts the sides of a polygon that a ray to the right of the point crosses. */
export function isInside(corners: number[], x: number, y: number): boolean {
  let inside = false;
  for (let i = 0, before = corners.length - 2; i < corners.length; before = i, i += 2) {
    const [ax, ay, bx, by] = [corners[i], corners[i + 1], corners[before], corners[before + 1]];
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) inside = !inside;
  }
  return inside;
}
