"""Clothes that hang loose or stand off the body. What lies close are bands of `Body`."""
import math

from mathutils import Vector

from soft import Soft, step


def skirt(body, top, hem, wide, paints, folds=6, depth=0.07, start=None, bell=0.0, tuck=0.0, edge="trim",
          inner="deep", follow=0.5, deep=None, hang=None):
    """A skirt from the height `top` to `hem`, `wide` (half) there and `deep` from front to back.

    `paints`: one, or a list from above. `start`: half width at the top if it does not lie on the body; `bell`: fuller
    above; `tuck`: drawn in at the hem; `inner`: None leaves out the inside; `hang`: (top, hem) of the whole skirt, for
    its tiers.
    """
    deep = deep or wide
    paints = paints if isinstance(paints, list) else [paints] * 4
    columns = folds * 4
    bones = body.skirt_bones(*(hang or (top, hem)), follow)

    def ring(part, grow=0.0):
        points = []
        for k in range(columns):
            angle = 2 * math.pi * k / columns
            x, y = (math.sin(angle) * start, -math.cos(angle) * start) if start else body.point(angle, top, 0.012)[:2]
            spread = part ** (1 - 0.5 * bell) * (1 - tuck * part ** 5)
            wave = (1 + depth * part ** 1.5 * math.cos(math.pi * k / 2)) * (1 + grow)
            low = top + (hem - top) * part + 0.12 * depth * part * math.cos(math.pi * k / 2)
            points.append(((x + (math.sin(angle) * wide - x) * spread) * wave,
                           (y + (-math.cos(angle) * deep - y) * spread) * wave, low))
        return points

    soft, last = Soft(), 0.92 if edge else 1
    parts = [last * i / len(paints) for i in range(len(paints) + 1)]
    soft.loft([ring(part) for part in parts] + ([ring(last, 0.015), ring(1, 0.015)] if edge else []),
              paints + ([edge] * 2 if edge else []), bones=bones)
    if inner:
        soft.loft([ring(1, -0.01), ring(0.78, -0.07)], inner, bones=bones, inside=True)
    return soft


def puff(body, length, size, paint, cuff):
    """A puffed sleeve for both arms, `size` thick, with a cuff."""
    at, top = body.at["lShoulder"], body.build.arm[0]
    rows = [(-0.012, top + 0.004), (0.014, top + size * 0.8), (length * 0.55, top + size), (length, top + 0.012),
            (length + 0.02, top + 0.014), (length + 0.02, top - 0.008)]
    around = [math.pi * k / 4 for k in range(8)]
    left = Soft()
    left.loft([[(at.x + x, at.y - math.cos(a) * r, at.z + math.sin(a) * r)
                for a in around] for x, r in rows],
              [paint] * 3 + [cuff] * 2)
    return Soft().add(left, left.mirrored())


def collar(body, height, drop, paint, gap=12, back=None, stripe=None):
    """A flat collar around the neck that falls by `drop`, behind by `back`; `gap`: half the opening in degrees."""
    columns = 16
    out = 0.014
    over = [] if back is None else [(0.25, out + 0.015), (0.45, out + 0.013)]  # bends a long one over the shoulders
    back = drop if back is None else back
    rows = []
    for part, off in ((0, out), *over, (0.7, out + 0.007), *([(0.82, out + 0.007)] if stripe else []), (1, out + 0.006),
                      (1, out - 0.010)):
        row = []
        for k in range(columns + 1):
            angle = math.radians(gap + (360 - 2 * gap) * k / columns)
            behind = step(0.3, -0.6, math.cos(angle))
            near = abs(k - columns / 2) / (columns / 2)  # 1 at the opening
            fall = (drop + (back - drop) * behind) * (1 - step(0.86, 1.05, near))
            row.append(body.bent(angle, height - fall * part, off))
        rows.append(row)
    soft = Soft()
    soft.loft(rows, [paint] * len(over) + [paint, stripe, paint, paint] if stripe else paint, closed=False)
    return soft


def apron(body, top, hem, wide, paint, edge):
    """A half skirt in front, tied at the waist."""
    bones = body.skirt_bones(top, hem, 0.6)
    rows = []
    for part in (0, 0.12, 0.6, 1):
        row = []
        for k in range(9):
            angle = math.radians(-82 + 164 * k / 8)
            start = body.point(angle, top, 0.026)
            out = Vector((math.sin(angle) * wide, -math.cos(angle) * wide, 0))
            row.append((start.x + (out.x - start.x) * part, start.y + (out.y - start.y) * part - 0.012 * part,
                        top + (hem - top) * part))
        rows.append(row)
    soft = Soft()
    soft.loft(rows, [edge, paint, paint], closed=False, bones=bones)
    return soft


def belt(body, height, paint, tall=0.036, thick=0.024):
    columns = 16
    rows = [(height + tall / 2, 0.006), (height + tall / 2, thick), (height - tall / 2, thick + 0.004),
            (height - tall / 2, 0.006)]
    soft = Soft()
    soft.loft([[body.point(2 * math.pi * k / columns, z, out) for k in range(columns)] for z, out in rows], paint)
    return soft


def shoes(body, paint, sole="#ffffff", size=1.0, toe=None, sides=(1, -1), bare=False):
    """A pair of soft shoes; `toe`: a paint for the cap; `bare`: feet."""
    columns = 8


    ankle = body.at["lAnkle"]
    rows = [(0.054, 0.028, 0.066, 0.006), (0.020, 0.042, 0.092, 0), (-0.030, 0.045, 0.088, 0),
            (-0.085, 0.051, 0.070, 0),
            (-0.126, 0.049, 0.058, 0.001), (-0.150, 0.037, 0.046, 0.004)]
    if bare:
        rows = [(0.050, 0.024, 0.056, 0.008), (0.022, 0.035, 0.084, 0), (-0.030, 0.038, 0.074, 0),
                (-0.085, 0.046, 0.054, 0),
                (-0.126, 0.047, 0.044, 0.001), (-0.150, 0.036, 0.034, 0.004)]
        rows = [(y, wide * body.build.leg[2] / 0.033, tall, up) for y, wide, tall, up in rows]
    left = Soft()
    grid = []
    for y, wide, tall, up in rows:
        ring = []
        for k in range(columns):
            a = 2 * math.pi * (k + 0.5) / columns - math.pi / 2
            x, z = math.cos(a), math.sin(a)
            ring.append((ankle.x + x * wide * size * (1.05 if z < 0 else 1), y * size,
                         max(0, up) + (tall - up) * size * (0.5 + 0.5 * math.copysign(abs(z) ** 0.75, z))))
        grid.append(ring)
    bottom = {0, columns - 2, columns - 1}
    rings = left.loft(grid, paint, cells=lambda gap, k, p: sole if k in bottom else toe if toe and gap > 2 else p)
    left.cap(rings[0], (ankle.x, 0.066 * size, 0.032), paint)
    left.cap(rings[-1], (ankle.x, -0.166 * size, 0.022), toe or paint)
    return Soft().add(*(left if side > 0 else left.mirrored() for side in sides))


def rags(soft, rim, way, paint):
    """Torn edges: `rim` gives the places of a hem by angle, the tatters hang along `way`."""
    teeth = 7
    for k in range(teeth):
        a, b = (2 * math.pi * i / teeth for i in (k, k + 1))
        long = (0.7, 1.25, 0.5, 1.0)[k % 4]
        row = soft.row([rim(a), rim((a + b) / 2), rim(b), rim((a + b) / 2 + 0.1) + Vector(way) * long], None)
        middle = sum((rim(t) for t in (0, 1.57, 3.14, 4.71)), Vector()) / 4
        for corners in ((row[0], row[1], row[3]), (row[1], row[2], row[3])):
            p, q, r = (soft.points[i] for i in corners)
            soft.face(corners if (q - p).cross(r - p).dot((p + q) / 2 - middle) > 0 else corners[::-1], paint)
