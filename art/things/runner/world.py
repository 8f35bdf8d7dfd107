"""The world beside the road: sweet islands, a toy town and balloons high above the clouds."""
import random

from glb import MATT, Node
from nature import cloud, island, palm, round_tree
from runner.props import *
from shapes import *
from sky import sky

# ---- strips of 200 beside the road


class Strip:
    """Things put down along the road; whatever is told for one side may be told for both."""

    def __init__(self):
        self.parts = []

    def put(self, shape, x, y, z, turn=0):
        self.parts.append(shape.turned(y=turn).at(x, y, z))

    def node(self, name, ground=None):
        return Node(name, finished(together(self.parts), shade=0.7, reach=5), MATT, extras={"shadow": False})


def clouds_below(strip, seed, count=11, colour=dim(WHITE, 0.92)):
    kinds = [cloud(w, s, colour) for s, w in enumerate((26, 34, 20))]
    dice = random.Random(seed)
    for k in range(count):
        side = 1 if k % 2 else -1
        strip.put(kinds[k % 3], side * dice.uniform(22, 62), dice.uniform(-30, -16), (k + 0.5) * 200 / count,
                  dice.uniform(0, 360))


def sweet_islands():
    s = Strip()
    clouds_below(s, 1)
    s.put(island(11, 14, 1, PINK), 26, -6, 58)
    s.put(ice_peak(11, pale(RED, 0.6)), 27, -6, 60)
    s.put(lolly(11, PURPLE), 21, -6, 54, 10)
    s.put(island(9, 11, 2, MINT), -25, -4, 84)
    s.put(lolly(15, RED), -24, -4, 86, -8)
    s.put(lolly(10, BLUE), -20, -4, 82, -8)
    s.put(doughnut(5, PINK), 30, 10, 104, 20)
    s.put(island(13, 15, 3, pale(YELLOW, 0.4)), 30, -9, 130)
    s.put(cone_tower(18, dim(CREAM), RED), 28, -9, 128)
    s.put(cone_tower(13, dim(CREAM), BLUE), 34, -9, 136)
    s.put(balloon(13, [RED, dim(WHITE), YELLOW, dim(WHITE)]), -28, 6, 140)
    s.put(island(10, 12, 4, MINT), -27, -8, 168)
    s.put(round_tree(10, PINK), -25, -8, 166)
    s.put(round_tree(7, MINT, 2), -31, -8, 172)
    s.put(balloon(9, [PURPLE, dim(WHITE)]), 24, 4, 182)
    return s.node("scene_1")


def toy_town():
    s = Strip()
    clouds_below(s, 2)
    s.put(island(14, 15, 5, MINT), -31, -9, 56)
    s.put(wonder_wheel(9), -30, -9, 58, -12)
    s.put(island(10, 12, 6, pale(YELLOW, 0.4)), 25, -5, 76)
    s.put(toy_blocks(6, 1), 25, -5, 74, 15)
    s.put(toy_blocks(4, 2), 19, -5, 80, -20)
    s.put(balloon(11, [BLUE, dim(WHITE), BLUE, YELLOW]), -24, 8, 104)
    s.put(island(11, 13, 7, PINK), -26, -8, 128)
    s.put(windmill(17, dim(CREAM, 0.9), RED), -25, -8, 128, -10)
    s.put(island(13, 15, 8, MINT), 29, -9, 142)
    s.put(cone_tower(20, pale(BLUE, 0.55), PURPLE), 26, -9, 140)
    s.put(cone_tower(14, pale(RED, 0.6), ORANGE), 33, -9, 148)
    s.put(bunting((24, 8, 138), (36, 4, 152), 8), 0, 0, 0)
    s.put(toy_blocks(5, 3), -23, -14, 174)
    s.put(island(8, 10, 9, pale(PURPLE, 0.5)), -23, -14, 174)
    s.put(balloon(8, [RED, dim(WHITE)]), 22, 3, 186)
    return s.node("scene_1b")


def sky_sea():
    s = Strip()
    clouds_below(s, 3)
    s.put(whale(9), 31, 2, 70, 200)
    s.put(island(10, 12, 10, pale(YELLOW, 0.45)), -24, -6, 62)
    s.put(palm(12), -23, -6, 60, 20)
    s.put(palm(9), -26, -6, 66, 160)
    s.put(jelly(5, RED), -21, 5, 96)
    s.put(jelly(3.6, PURPLE), -27, 9, 104)
    s.put(rainbow(17, 4.5), 34, -14, 118, 20)
    s.put(cloud(14, 5), 19, -16, 122)
    s.put(island(12, 14, 11, MINT), 27, -7, 150)
    s.put(round_tree(11, ORANGE), 25, -7, 148)
    s.put(round_tree(8, pale(GREEN, 0.2), 3), 32, -7, 154)
    s.put(whale(5), -30, 5, 146, 165)
    s.put(jelly(4.5, BLUE), -22, 3, 178)
    s.put(jelly(3, YELLOW), 21, 6, 184)
    return s.node("scene_1c")


def star_land():
    """Endless mode: an evening of crystals, planets and stars."""
    s = Strip()
    violet = pale(PURPLE, 0.35)
    clouds_below(s, 4, colour=mix(dim(WHITE, 0.75), PURPLE, 0.22))
    star_ = plate(star(5, 1.6, 0.85), 0.7, YELLOW, 0.2)
    s.put(island(11, 14, 12, violet, mix(PURPLE, INK, 0.35)), 26, -7, 60)
    s.put(crystal(13, RED, 1), 24, -7, 58)
    s.put(crystal(8, BLUE, 2), 31, -7, 65)
    s.put(planet(4.5, ORANGE, YELLOW), -27, 8, 84)
    s.put(island(9, 12, 13, violet, mix(PURPLE, INK, 0.35)), -24, -9, 112)
    s.put(crystal(15, BLUE, 3), -23, -9, 112)
    s.put(planet(3, BLUE, PINK), 25, 11, 126)
    s.put(island(12, 14, 14, violet, mix(PURPLE, INK, 0.35)), 28, -8, 158)
    s.put(cone_tower(19, pale(PURPLE, 0.65), RED), 25, -8, 156)
    s.put(crystal(9, GREEN, 4), 33, -8, 163)
    s.put(planet(3.6, RED, CREAM), -25, 4, 170)
    dice = random.Random(5)
    for k in range(16):
        s.put(star_, (1 if k % 2 else -1) * dice.uniform(18, 34), dice.uniform(-4, 16), 6 + k * 12.2,
              dice.uniform(-30, 30))
    return s.node("scene_2")


# ---- sky


def day():
    """The camera of a run looks down and sees little above the horizon, so the haze lies low, where the road ends. The
    fog takes its colour, #bfe7ff."""
    haze, sea = tint("#bfe7ff"), tint("#38acf7")
    return sky("sky", [(-1, sea), (-0.34, sea), (-0.23, mix(sea, haze, 0.45)), (-0.15, haze), (-0.08, haze),
                       (0, tint("#8fd0ff")), (0.1, tint("#5fb4ff")), (0.4, tint("runner.zenith")),
                       (1, tint("runner.zenith"))], WHITE, tint("#e4f4ff"), low=34, cloudy=2)


def evening():
    """For the endless road: the fog takes the colour of this horizon, #ffbfe0. Below it is rose, so that
    holes in the violet road are seen."""
    glow, violet, rose = tint("#ffbfe0"), tint("#8a6bf2"), tint("#ff86bd")
    return sky("sky_endless", [(-1, rose), (-0.34, rose), (-0.23, mix(rose, glow, 0.45)), (-0.16, glow),
                               (-0.09, glow), (0, mix(glow, violet, 0.6)), (0.12, violet), (1, tint("#4b3fc0"))],
               pale(glow, 0.45), mix(glow, violet, 0.14), low=34, cloudy=2)


PIECES = {
    "scene_1": sweet_islands,
    "scene_1b": toy_town,
    "scene_1c": sky_sea,
    "scene_2": star_land,
    "sky": day,
    "sky_endless": evening
}
