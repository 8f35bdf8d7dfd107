"""The solid parts of effects; their particles are in the game's prefabs."""
from glb import Material, Node
from shapes import *
from zombie.scenery import NIGHT, arch, disc, sheet

STREAK = Material("streak", unlit=True, added=True, fog=False, both_sides=True)
FLAT = Material("flat", unlit=True, fog=False)
GONE, WHOLE = (0, 0, 0), (1, 1, 1)


def tracer():
    """A streak from the origin to z -1 whose tail runs after its head. It widens ahead, against the perspective."""
    hot = tint("#ffe9a0")
    streak = Node(
        "streak",
        finished(lathe([(0.012, 0), (0.022, 0.3), (0.045, 1)], [(*hot, a) for a in (0.5, 0.9, 1)], 5).turned(x=-90),
                 shade=0), STREAK)
    keys = [(0, 0), (0.03, 0.04), (0.06, 0.25), (0.1, 1)]
    moves = {
        "at": [(t, (0, 0, -run)) for t, run in keys],
        "scale": [(t, (1, 1, 1 - run) if run < 1 else GONE) for t, run in keys]
    }
    return Node("tracer", children=[streak], extras={"loop": False}), {"play": {streak: moves}}


def ghost():
    """The ghost that leaves a fallen zombie and floats away."""
    white = tint("#e9fbff")
    hem = [(-0.25, 0.08), (-0.15, 0.14), (-0.1, 0.02), (0.02, 0.1), (0.2, -0.1), (0.25, 0.15)]
    figure = together([
        sheet(hem + arch(0.5, 0.68)[2:], white).fading(tint("#8fe0ff"), 0.45, -0.1),
        ring(0.15, 0.028, YELLOW, 12, 4).turned(x=20).at(0, 0.78),
        *(sheet(disc(r, 8), NIGHT, 0.02).at(x, y)
          for x, y, r in ((-0.09, 0.46, 0.045), (0.09, 0.46, 0.045), (0, 0.33, 0.05)))
    ])
    sprite = Node("sprite", finished(figure, shade=0), FLAT)
    times = [k * 0.15 for k in range(7)]
    moves = {
        "at": [(t, (0.1 * math.sin(t * 9), 0.3 + 2.6 * t**1.3, 0)) for t in times],
        "turn": [(t, (0, 0, -12 * math.cos(t * 9))) for t in times],
        "scale": [(0, GONE), (0.15, WHOLE), (0.65, WHOLE), (0.9, GONE)]
    }
    return Node("ghost", children=[sprite], extras={"loop": False}), {"play": {sprite: moves}}


def blob():
    """A zombie's shadow, of radius 1. The engine's own blob shows on weak phones only, and this sun casts no shadows."""
    spot = lathe([(1, 0.05), (0.62, 0.05), (0, 0.05)], [(*dim(NIGHT, 0.5), a) for a in (0, 0.42, 0.62)], 12)
    return Node("blob", finished(spot, shade=0), Material("blob", unlit=True, alpha=0.99))


PIECES = {"tracer": tracer, "ghost": ghost, "blob": blob}
