"""A garment on the hanger and on the girl: the same cloth with the same texture coordinates.

The game paints the texel whose row belongs to the height of a hit and whose column to the direction of its normal.
Folds and sleeves would scatter that, so the hanging cloth has an unseen twin, "collider", whose normals point in
the direction of each point's column. That is exact as long as the direction never turns away from a ray that meets
the point, which holds between the direction of the point itself and its true normal.

A flat garment would take no paint for half of each turn, while it shows the player its edge or its far sleeve. So each
hangs as round as if it were worn.
"""
import math
from dataclasses import dataclass
from functools import lru_cache

import numpy

from dressup.body import trunk
from dressup.forms import BLUSH, both, cord, smooth
from dressup.garments import GARMENTS
from dressup.rig import WAIST
from glb import Material, Node, mesh_collider
from shapes import Mesh, together

CLOTH = Material("cloth", rough=0.6, picture="maps/plain.jpg", both_sides=True)
TRIM = Material("satin", rough=0.45, both_sides=True)
SIZE = 512
SHOULDERS, HANGER = 1.205, 1.222  # the height of the same line on the girl and on the hanger


@dataclass
class Band:
    """What takes paint, as in the game's `ModelData`."""
    top: float
    height: float
    first_row: int
    rows: int
    halves: bool = False


BANDS = (Band(1.2, 0.41, 70, 340), Band(1.23, 0.43, 20, 230, True), Band(1.23, 0.65, 78, 320), Band(1.2, 0.68, 48, 428),
         Band(1.22, 0.45, 138, 267), Band(1.19, 0.38, 128, 264), Band(1.19, 0.67, 106, 310), Band(1.19, 0.67, 106, 310),
         Band(1.21, 0.7, 72, 375), Band(1.1, 0.63, 144, 258), Band(1.16, 0.46, 8, 480), Band(1.2, 0.55, 0, 500))


def hung(number):
    garment, band, cloth, trims, _ = _sewn(number)
    mesh, directions = _unwrapped(smooth(cloth, 0.4), band)
    twin = Mesh([(p, (math.sin(a), 0, math.cos(a)), (1, 1, 1), 0, uv)
                 for p, a, uv in zip(mesh.points, directions, mesh.uvs)], mesh.triangles)
    return Node(f"yifu{number}", children=[
        Node("yifu", mesh, CLOTH),
        Node("trim", smooth(trims, 0), TRIM),
        Node("collider", twin, collider=mesh_collider(), extras={"visible": False})])


def worn(rig, number):
    garment, band, hanging, _, cloth = _sewn(number)
    mesh, _ = _unwrapped(smooth(cloth.changed(uvs=hanging.uvs), 0.4), band)
    trims = together(garment.trims + ([garment.bottoms] if garment.bottoms else []))
    return Node(f"renwu{number}", active=number == 1, children=[
        rig.skinned("yifu", mesh, CLOTH), rig.skinned("trim", smooth(trims, 0), TRIM)])


@lru_cache(None)
def _sewn(number):
    """The garment, its band, its cloth and trims as they hang, and its cloth as worn. The hanging cloth has
    (direction, row) in place of texture coordinates."""
    garment, band = GARMENTS[number - 1](), BANDS[number - 1]
    panels, trims = garment.hung or (garment.cloth, garment.trims)
    shapes = [panel.shape() for panel in panels]
    low, high = together(shapes).bounds()[1]
    lift = _lifted(low, high, band)

    def hang(shape):
        filled = shape.bent(garment.fill or (lambda x, y, z: (x * garment.widen, y, z * min(garment.widen, 1.1))))
        return filled.bent(lambda x, y, z: (x, lift(y), z))

    row = lambda y: band.first_row + min(0.995, max(0.005, (band.top - lift(y)) / band.height)) * band.rows
    cloth = together(hang(shape).changed(uvs=[(_direction(panel, band, x, z), row(y)) for x, y, z in shape.points])
                     for panel, shape in zip(panels, shapes))
    if together(trims).bounds()[1][1] < 1.18 and high < 1.18:
        trims = [*trims, _loops()]
    return garment, band, cloth, hang(together(trims)), together(panel.shape() for panel in garment.cloth)


def _lifted(low, high, band):
    """From heights on the girl to those on the hanger: the hem at the band's end, the shoulders on the hanger. A long
    dress gives way in its skirt, which leaves the narrow bodice more texture rows and keeps its pattern round."""
    bottom = band.top - band.height
    scale = max(1.1, (HANGER - bottom) / (SHOULDERS - low))
    drop = max(0, HANGER - (SHOULDERS - high) * scale - band.top) if high < 1.18 else 0
    knots = [(y, HANGER - (SHOULDERS - y) * scale - drop) for y in (WAIST, min(high, 1.18))]
    knots = [(low - 1, bottom - 1), (low, bottom), *knots, (SHOULDERS, HANGER), (SHOULDERS + 1, HANGER + 1)]
    return lambda y: float(numpy.interp(y, *zip(*knots)))


def _loops():
    """The ribbons on which a strapless dress hangs."""
    return both(
        cord([trunk(0.9, 1.11), (0.066, 1.17, 0.016), (0.066, 1.198, 0), (0.066, 1.17, -0.016),
              trunk(2.2, 1.1)], 0.003, BLUSH, out=(1, 0, 0)))


def _direction(panel, band, x, z):
    """Around the upright axis, in radians from the front."""
    if not band.halves:
        return math.atan2(math.copysign(1, x) * (abs(x) - panel.axis) * panel.squash, z)
    if panel.mirrored:  # spread sleeves: the columns run along them
        return _sided(float(numpy.interp(abs(x), (0, 0.05, 0.1, 0.34), (0, 0.4, 0.6, 1.5))), x, z)
    # the bodice has few columns, as its pattern would be squeezed otherwise; the rest lie below the arms
    return _sided(float(numpy.interp(math.atan2(abs(x), abs(z)), (0, 1.15, math.pi / 2), (0, 0.6, math.pi / 2))), x, z)


def _sided(ahead, x, z):
    return math.copysign(ahead if z >= 0 else math.pi - ahead, x)


def _unwrapped(mesh, band):
    """Turns (direction, row) into texture coordinates, doubling the corners at seams; answers their directions, too."""
    corners, directions, known, triangles = [], [], {}, []
    for triangle in mesh.triangles:
        around = [mesh.uvs[i][0] for i in triangle]
        middle = math.atan2(sum(map(math.sin, around)), sum(map(math.cos, around)))
        behind = sum(mesh.points[i][2] for i in triangle) < 0
        new = []
        for i in triangle:
            direction, row = mesh.uvs[i]
            if band.halves:
                folded = math.asin(math.sin(direction))
                direction = math.pi - folded if behind else folded
                u = min(0.998, max(0.002, 0.5 + (-folded if behind else folded) / math.pi))
                row += (band.rows + band.first_row) * behind
            else:
                direction += math.tau * round((middle - direction) / math.tau)
                u = direction / math.tau + 0.25
            key = i, round(u, 4), round(row, 2)
            if key not in known:
                known[key] = len(corners)
                corners.append((mesh.points[i], mesh.normals[i], mesh.paints[i], mesh.bones[i],
                                (round(u * 2048) / 2048, round(row * 4) / 4 / SIZE)))
                directions.append(direction)
            new.append(known[key])
        triangles.append(tuple(new))
    return Mesh(corners, triangles), directions


PIECES = {f"yifu{number}": lambda number=number: hung(number) for number in range(1, len(GARMENTS) + 1)}
