"""Effects made of solid little pieces that bones throw about, so that each is one draw call.

Bursts play their clip "play" once and end with nothing to see; others loop."""
import math

from glb import Material, Node
from shapes import *

LIGHT = Material("light", unlit=True, both_sides=True)


def thrown(name, pieces, seconds, loop=False):
    """pieces: (shape, keys) with keys as [(part of the time, place, turn, size)]."""
    bones, shapes, moves = [], [], {}
    for k, (shape, keys) in enumerate(pieces):
        bone = Node(f"bone{k}")
        bones.append(bone)
        shapes.append(shape.on(k))
        moves[bone] = {
            "at": [(t * seconds, place) for t, place, _, _ in keys],
            "turn": [(t * seconds, turn) for t, _, turn, _ in keys],
            "scale": [(t * seconds, (size,) * 3) for t, _, _, size in keys]
        }
    skin = Node("pieces", lit(finished(together(shapes), shade=0)), LIGHT, bones=bones, extras={"shadow": False})
    return Node(name, children=[skin, *bones], extras={"seconds": seconds, "loop": loop}), {"play": moves}


def lit(mesh):
    """Bright on all sides, whichever way a piece turns; only its own lower half is a little deeper."""
    mesh.paints = [mix(deep(c, 0.4), c, 0.5 + 0.5 * normal[1]) for c, normal in zip(mesh.paints, mesh.normals)]
    return mesh


def spark(points, outer, inner, thick, colour):
    """A star with a ridge on each ray."""
    rim = [(x, y, 0) for x, y in star(points, outer, inner)]
    n = len(rim)
    faces = [(k, (k + 1) % n, n) for k in range(n)] + [((k + 1) % n, k, n + 1) for k in range(n)]
    return Shape(rim + [(0, 0, thick), (0, 0, -thick)], faces, colour).faceted()


def fling(way, far, lift, spin, size=1.0, start=0.0):
    """Out quickly, slower and slower, then down and gone."""
    x, z = math.sin(way), math.cos(way)
    at = lambda part, fall: (x * far * part, lift * part - fall, z * far * part)
    return [(0, (0, 0, 0), (0, 0, 0), 0), (start + 0.001, at(0.1, 0), (0, 0, 0), size * 0.4),
            (0.25, at(0.62, 0), (0, 20, spin * 0.5), size * 1.1), (0.5, at(0.88, lift * 0.05), (0, 40, spin), size),
            (0.8, at(1, lift * 0.3), (0, 60, spin * 1.4), size * 0.5), (1, at(1.04,
                                                                              lift * 0.5), (0, 70, spin * 1.7), 0)]


def widen(start, end, high=0.0):
    return [(0, (0, high, 0), (0, 0, 0), 0.01), (0.12, (0, high, 0), (0, 0, 0), start + (end - start) * 0.45),
            (0.35, (0, high, 0), (0, 0, 0), start + (end - start) * 0.85), (0.5, (0, high, 0), (0, 0, 0), end),
            (0.501, (0, high, 0), (0, 0, 0), 0)]
