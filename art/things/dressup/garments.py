"""The garments as they hang: closed smooth bodies whose texture places follow from their normals."""
import math

from garments import GARMENTS
from glb import MATT, Material, Node, mesh_collider
from shapes import *

CLOTH = Material("cloth", rough=0.85, picture="plain.jpg", both_sides=True)  # or its shadow has holes
COLUMNS = 32


def hung(g):
    parts = [trunk(g)]
    if g.sleeves:
        left = sleeve(g)
        parts += [left, left.mirrored()]
    mesh = textured(finished(together(parts), shade=0), g)
    return Node(f"yifu{g.number}",
                children=[
                    Node("yifu", mesh, CLOTH, collider=mesh_collider()),
                    Node("trim", finished(together(trims(g)), shade=0.3, reach=0.05), MATT)
                ])


def trunk(g):
    """From the neck to the hem and a little way back up inside."""
    rows = smooth_rows(g.body)
    teeth, deep_ = g.hem
    neck, end = rows[0], rows[-1]
    collar = [(neck[0] + 0.06, neck[1] * 0.72, neck[2] * 0.7, 0), (neck[0], neck[1] * 0.9, neck[2] * 0.9, 0)]
    rings = collar + [(t, w, d, t ** 6) for t, w, d in rows] + \
            [(1, end[1] * 0.95, end[2] * 0.95, 1), (0.86, end[1] * 0.8, end[2] * 0.8, 0)]
    points = []
    for t, w, d, wave in rings:
        for c in range(COLUMNS):
            a = 2 * math.pi * c / COLUMNS
            lift = wave * deep_ * g.height * (0.5 - 0.5 * math.cos(a * teeth))
            # the neck is lower in front
            dip = 0.035 * max(0, math.cos(a))**2 * max(0, 1 - t * 9)
            points.append((math.sin(a) * w, g.top - t * g.height + lift - dip, math.cos(a) * d))
    faces = [(r * COLUMNS + c, (r + 1) * COLUMNS + c, (r + 1) * COLUMNS + (c + 1) % COLUMNS, r * COLUMNS +
              (c + 1) % COLUMNS) for r in range(len(rings) - 1) for c in range(COLUMNS)]
    return Shape(points, faces, WHITE)


def smooth_rows(rows):
    return [(min(1, p.x), p.y, p.z) for p in curve(rows, 3)]


def sleeve(g):
    """The left one (toward +x), a closed soft tube from the shoulder outward and down. Long ones swing back, so that
    their normals, and with them the paint, change along the arm."""
    reach, down, thick = g.sleeves
    start = g.body[1][1] * 0.72
    y = g.top - thick - 0.012
    back = lambda x: -0.9 * max(0, x - start)**2 * 2 if g.halves else 0
    path = curve([(x, y - fall * down, back(x))
                  for x, fall in ((start, -0.02), ((start * 2 + reach) / 3, 0.12), ((start + reach * 2) / 3, 0.45),
                                  (reach - thick * 0.45, 1))], 4)
    size = (lambda t: 1.0 - 0.22 * t) if g.halves else (lambda t: 0.9 + 0.35 * math.sin(math.pi * min(1, t * 1.25)))
    return tube(path, thick, WHITE, 14, size=size, up=(0, 0, 1))


def textured(mesh, g):
    """Gives each triangle its place in the texture; corners that lie on both sides of the seam are doubled."""
    corners, known, triangles = [], {}, []
    for triangle in mesh.triangles:
        middle = [sum(mesh.normals[i][axis] for i in triangle) for axis in range(3)]
        side = math.degrees(math.atan2(middle[0], middle[2])) + 90
        new = []
        for i in triangle:
            uv = g.place(mesh.points[i], steadied(mesh.normals[i], middle, g.halves), side)
            key = i, round(uv[0], 4), round(uv[1], 4)
            if key not in known:
                known[key] = len(corners)
                corners.append((mesh.points[i], mesh.normals[i], mesh.paints[i], mesh.bones[i], uv))
            new.append(known[key])
        triangles.append(tuple(new))
    return Mesh(corners, triangles)


def steadied(normal, middle, halves):
    """A normal that looks up or down points nowhere around the axis: there the triangle's own direction counts. With
    front and back in separate halves, a triangle takes all its places from the half on which it lies."""
    (x, y, z), (mx, _, mz) = normal, middle
    lost = max(0, 0.7 - math.hypot(x, z)) / max(0.01, math.hypot(mx, mz))
    x, z = x + mx * lost, z + mz * lost
    return (x, y, math.copysign(max(1e-6, z * math.copysign(1, mz)), mz)) if halves else (x, y, z)


# ---- what the player doesn't paint

GOLD = mix(YELLOW, ORANGE, 0.25)


def around_body(g, t, thick, colour, grow=1.02, sides=5):
    """A band around the body at a part of its height."""
    rows = smooth_rows(g.body)
    _, w, d = min(rows, key=lambda row: abs(row[0] - t))
    line = [(math.sin(a) * w * grow, g.top - t * g.height -
             (0.035 * max(0, math.cos(a))**2 * max(0, 1 - t * 9)), math.cos(a) * d * grow)
            for a in [2 * math.pi * k / 24 for k in range(24)]]
    return tube(line, thick, colour, sides, closed=True)


def bow(size, colour):
    loops = together(ball((0.5, 0.3, 0.16), colour, 9, 6).turned(z=s * 18).at(s * 0.48, 0, 0) for s in (1, -1))
    ends = together(
        plate([(0, 0), (0.34, -0.9), (0.05, -0.75), (-0.12, -0.95)], 0.06, colour).scaled(s, 1, 1) for s in (1, -1))
    return (loops + ends + ball(0.2, pale(colour, 0.2), 8, 5)).scaled(size)


def straps(g, colour):
    w = g.body[0][1] * 0.62
    return together(
        tube(curve([(s * w, g.top - 0.02, 0.03), (s * w * 0.9, g.top + 0.06, 0.0), (s * w, g.top - 0.02,
                                                                                    -0.03)], 4), 0.007, colour, 5)
        for s in (1, -1))


def front(g, t):
    """The middle of the front at a part of the height."""
    _, _, d = min(smooth_rows(g.body), key=lambda row: abs(row[0] - t))
    return 0, g.top - t * g.height, d * 1.03


def trims(g):
    white = dim(WHITE, 0.95)
    neck = around_body(g, 0, 0.008, white, 0.94)
    return {
        1: lambda: [neck, straps(g, white), bow(0.035, RED).at(*front(g, 0.1))],
        2: lambda: [around_body(g, 0, 0.014, white, 0.95),
                    around_body(g, 0.97, 0.012, white, 1.0)],
        3: lambda: [neck, around_body(g, 0.37, 0.011, RED),
                    bow(0.05, RED).at(*front(g, 0.37))],
        4: lambda: [
            straps(g, GOLD),
            around_body(g, 0.01, 0.008, GOLD, 0.96),
            ball((0.018, 0.018, 0.01), GOLD, 8, 5).at(*front(g, 0.08))
        ],
        5: lambda: [neck] + [
            ball((0.012, 0.02, 0.012), GREEN, 6, 4).at(
                math.sin(a) * g.body[-1][1] * 0.99, g.top - g.height * 1.0,
                math.cos(a) * g.body[-1][2] * 0.99) for a in [2 * math.pi * (k + 0.5) / 9 for k in range(9)]
        ],
        6: lambda: [neck, *(ball((0.011, 0.011, 0.006), GOLD, 7, 4).at(*front(g, t)) for t in (0.22, 0.42, 0.62))],
        7: lambda: [neck, around_body(g, 0.35, 0.013, PURPLE),
                    bow(0.06, PURPLE).at(*front(g, 0.35))],
        8: lambda: [
            plate(rounded(0.09, 0.045, 0.02), 0.01, white).turned(z=s * -28).at(s * 0.045, g.top - 0.035, g.body[1][2] *
                                                                                0.86) for s in (1, -1)
        ] + [neck],
        9: lambda: [
            straps(g, pale(RED, 0.4)),
            around_body(g, 0.39, 0.01, GOLD), *(ball(0.011, GOLD, 6, 4).at(*front(g, t)) for t in (0.12, 0.2, 0.28))
        ],
        10: lambda: [
            around_body(g, 0.0, 0.013, white, 0.97),
            around_body(g, 0.33, 0.014, RED),
            bow(0.075, RED).turned(y=0).at(*front(g, 0.33))
        ],
        11: lambda: [
            straps(g, ORANGE),
            around_body(g, 0.47, 0.012, ORANGE),
            plate(star(5, 0.03, 0.015), 0.012, YELLOW).at(*front(g, 0.2))
        ],
        12: lambda: [
            tube(
                curve([(-g.body[0][1] * 0.7, g.top, 0.03), (-g.body[0][1] * 0.5, g.top + 0.06, 0),
                       (-g.body[0][1] * 0.7, g.top, -0.03)], 4), 0.016, mix(ORANGE, INK, 0.45), 6),
            *(rod(0.007, 0.03, dim(CREAM), 5, 0.001).turned(x=180).at(
                math.sin(a) * 0.07, g.top - 0.035 - 0.012 * math.cos(a * 3), g.body[1][2] * 0.94)
              for a in (-0.9, -0.45, 0, 0.45, 0.9))
        ],
    }[g.number]()


PIECES = {f"yifu{number}": lambda g=g: hung(g) for number, g in GARMENTS.items()}
