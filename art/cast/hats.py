"""What sits on heads besides hair, and what faces wear. Heights count from the middle of the head."""
import math

from mathutils import Euler, Vector

from soft import LOCK, Soft


def turned(head, rows, paints, at=(0, 0.01, 0.0), tilt=(0, 0, 0), columns=16, bones="head", tip=None,
           folds=0.0):
    """A shape turned around the upright axis: rows of (radius, height); `tilt`: degrees forward and aside."""
    turn = Euler([math.radians(a) for a in tilt]).to_matrix()
    place = lambda x, y, z: head.middle + Vector(at) + turn @ Vector((x, y, z))  # noqa: E731
    soft = Soft()
    grid = []
    for radius, height in rows:
        ring = []
        for k in range(columns):
            a, r = 2 * math.pi * k / columns, radius * (1 - folds * (1 - LOCK[k % 4]))
            ring.append(place(math.sin(a) * r, -math.cos(a) * r, height))
        grid.append(ring)
    rings = soft.loft(grid, paints, bones=bones)
    if tip is not None:
        soft.cap(rings[-1], place(0, 0, tip), paints[-1] if isinstance(paints, list) else paints, bones)
    return soft


def brimmed(head, paint, band, crown=(0.235, 0.16), brim=0.40, height=0.13, droop=0.03, tilt=(-6, 0, 0), top=0.75):
    """A hat with a brim all around. `crown`: radius and height; `top`: how wide the crown is above."""
    r, tall = crown
    rows = [(r * 0.98, -0.005), (brim, -droop), (brim, -droop + 0.012), (r * 1.02, 0.014), (r, 0.05),
            (r * (0.5 + top / 2), tall * 0.85), (r * top * 0.86, tall)]
    return turned(head, rows, [paint, paint, paint, band, paint, paint], (0, 0.015, height), tilt, 18, tip=tall + 0.004)


def visored(head, paint, peak, tilt=(-8, 0, 0), height=0.06):
    """A cap with a peak in front."""
    soft = turned(head, [(0.283, 0.0), (0.285, 0.07), (0.235, 0.16), (0.13, 0.215)], paint, (0, 0.01, height), tilt, 16,
                  tip=0.235)
    lean, rim = math.sin(math.radians(tilt[0])), (-1, -0.5, 0, 0.5, 1)
    rows = []
    for y, wide, up in ((0.20, 0.235, 0.0), (0.34, 0.205, -0.030), (0.42, 0.12, -0.058)):
        rows.append([head.middle + Vector((x * wide, 0.09 * x * x - y, height + up - lean * y - 0.03 * x * x + thick))
                     for x, thick in [(x, 0.010) for x in rim] + [(x, -0.010) for x in rim[::-1]]])
    rings = soft.loft(rows, peak, bones="head")
    soft.cap(rings[-1], head.middle + Vector((0, -0.435, height - 0.063 - lean * 0.42)), peak, "head")
    return soft


def chef(head):
    rows = [(0.225, 0), (0.225, 0.09), (0.30, 0.17), (0.33, 0.27), (0.27, 0.35), (0.12, 0.385)]
    return turned(head, rows, "#ffffff", (0.01, 0.02, 0.12), (-6, 7, 0), 24, tip=0.38, folds=0.10)


def nightcap(head, paint, stripe):
    """A long cap that hangs to the side, with a bobble."""
    trim = "#ffffff"
    soft = turned(head, [(0.272, 0), (0.290, 0.02), (0.288, 0.07), (0.262, 0.07)], trim, (0, 0.01, 0.08), (-8, 0, 0),
                  16)
    way = [((0, 0.02, 0.13), 0.262), ((0.01, 0.04, 0.25), 0.205), ((0.10, 0.07, 0.35), 0.130),
           ((0.25, 0.09, 0.34), 0.085), ((0.35, 0.10, 0.22), 0.060), ((0.38, 0.10, 0.08), 0.040)]
    soft.tube([(head.middle + Vector(at), r) for at, r in way], [paint, stripe, paint, stripe, paint], 12, bones="head",
              up=(0, 1, 0), ends=(0, 0.3))
    soft.ball(head.middle + Vector((0.385, 0.10, 0.02)), 0.06, trim, "head")
    return soft


def nurse_cap(head):
    """A folded cap with a heart."""
    paint = "#ffffff"
    soft = Soft()
    rows = []
    for y, tall, wide in ((-0.13, 0.115, 0.15), (-0.06, 0.135, 0.17), (0.03, 0.08, 0.15)):
        rows.append([head.middle + Vector((x * wide, y + 0.03 * x * x, 0.225 + up * tall - 0.045 * x * x)) for x, up in
                     ((-1, 0), (-1.12, 1), (-0.5, 1.12), (0, 1.2), (0.5, 1.12), (1.12, 1), (1, 0), (0, -0.2))])
    rings = soft.loft(rows, paint, bones="head")
    soft.cap(rings[0], head.middle + Vector((0, -0.137, 0.285)), paint, "head")
    soft.cap(rings[-1], head.middle + Vector((0, 0.04, 0.25)), paint, "head")
    surface = lambda x, z, out=0: head.middle + Vector((x, -0.134 - out, z))  # noqa: E731
    soft.patch(surface, heart(0, 0.295, 0.034), "#ff4f7b", 0.007, 0.002, "head", rings=(1,))
    return soft


def heart(x, z, size):
    rim = []
    for k in range(12):
        t = 2 * math.pi * (k + 0.5) / 12
        up = sum(part * math.cos(times * t) for times, part in enumerate((0.81, -0.31, -0.125, -0.06), 1))
        rim.append((x + size * math.sin(t) ** 3, z + size * up))
    return rim


def helmet(head, paint, visor, rim, tilt=(-4, 0, 0)):
    """A round helmet with its visor up."""
    soft = turned(head, [(0.29, -0.09), (0.318, -0.08), (0.322, 0.05), (0.290, 0.17), (0.19, 0.25), (0.08, 0.285)],
                  [rim, paint, paint, paint, paint], (0, 0.045, 0.075), tilt, 16, tip=0.29)
    rows = []
    for z, out in ((0.150, 0.335), (0.24, 0.372), (0.345, 0.352)):
        rows.append([head.middle + Vector((math.sin(a) * out, 0.03 - math.cos(a) * out, z))
                     for a in (math.radians(-68 + 17 * k) for k in range(9))])
    soft.loft(rows, visor, closed=False, bones="head")
    soft.loft([[p.lerp(head.middle + Vector((0, 0, p.z - head.middle.z)), 0.04) for p in row] for row in rows], rim,
              closed=False, bones="head", inside=True)
    return soft


def beard(head, paint, long=0.10):
    """A full beard in locks; `long`: how far it hangs below the chin."""
    columns = 12
    mouth = -0.60
    grid = []
    for part in (0, 0.06, 0.55, 1):
        ring = []
        for k in range(columns + 1):
            side = 2 * k / columns - 1
            angle = math.radians(side * 66)
            top = mouth + (0.05 - mouth) * abs(side) ** 3
            height = top + (-0.93 - top) * part
            swell = 0.045 * (1 if part else 0) * (0.55 + 0.45 * LOCK[k % 4]) * (1 - 0.4 * abs(side) ** 4)
            hang = long * part * (1 - side * side) * (0.8 + 0.2 * LOCK[k % 4])
            ring.append(head.at(angle, height, swell) - Vector((0, 0, hang)))
        grid.append(ring)
    soft = Soft()
    rings = soft.loft(grid, paint, closed=False, bones="head")
    under = soft.row([head.at(0, -0.97, -0.03)], "head")[0]
    for a, b in zip(rings[-1], rings[-1][1:]):
        soft.face((a, under, b), paint)
    soft.shade = {i: 0.5 for ring in rings[1:] for i in ring[::4]}
    return soft


def glasses(soft, head, paint, x=0.10, z=-0.01, size=0.062, lens=None):
    """Round glasses; with `lens` they are dark."""
    for side in (1, -1):
        rim = [(side * x + math.cos(a) * size, z + math.sin(a) * size)
               for a in (2 * math.pi * k / 12 for k in range(13))]
        if lens:
            soft.patch(head.front, rim[:-1], lens, 0.022, 0.004, "head", rings=(1,))
        soft.stroke(head.front, [(a, b, 0.007) for a, b in rim], paint, 0.026, "head")
        soft.stroke(head.front, [(side * (x + size), z + 0.01, 0.006), (side * 0.245, z + 0.02, 0.006)], paint, 0.024,
                    "head")
    soft.stroke(head.front, [(x - size, z + 0.015, 0.006), (0, z + 0.024, 0.006), (size - x, z + 0.015, 0.006)], paint,
                0.026, "head")
