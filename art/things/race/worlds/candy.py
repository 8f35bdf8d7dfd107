"""A sea of strawberry milk with biscuit islands and sweets as high as towers."""
import random

from race.worlds.common import *

MINT, BERRY, GRAPE, WAFER, COCOA, LEMON = (
    tint(c) for c in ("#4fe8c4", "#ff3f7f", "#9a62ff", "#f5b35e", "#8a4a34", "#ffe45e"))


def lollipop(*colours, fine=8):
    """A swirl of wedges on a stick, 1 high, facing +z."""
    front = [(0.29 * k / fine, 0.07 * (1 - 0.8 * (k / fine)**4)**0.5) for k in range(fine + 1)]
    back = [(0, -0.07), (0.29, -0.03)]
    disc = striped([*back, (0.3, 0), *front[::-1]], list(colours), 12 if fine < 5 else 18 if fine < 10 else 30, 6)
    disc = twisted(disc, lambda x, y, z: (0.3 - math.hypot(x, z)) * min(fine, 9) * (y > 0))
    return lathe([(0.022, 0), (0.022, 0.5)], CHALK, 8) + disc.turned(x=90).at(0, 0.7)


def twisted(shape, angle):
    """Turns every point about the upright axis by angle(x, y, z), in radians."""

    def way(x, y, z):
        a = angle(x, y, z)
        return x * math.cos(a) + z * math.sin(a), y, z * math.cos(a) - x * math.sin(a)

    return shape.bent(way)


def cherry(size):
    stalk = tube(curve([(0, 0.8, 0), (0.15, 1.6, 0), (0.6, 2.1, 0)], 2), 0.09, LEAF, 4, up=(0, 0, 1))
    return (ball(1, tint("#f5203f"), 12, 8) + stalk).scaled(size)


def ice_cream():
    cone = layered([(1.5 + 1.5 * k, 5.2 * k) for k in range(6)], [WAFER, mix(WAFER, COCOA, 0.25)], 18)
    scoop = lambda r, colour: dripping(
        smooth_lathe([(r * 0.85, 0), (r * 1.1, r * 0.12), (r, r * 0.4), (r * 0.8, r * 0.95),
                      (0, r * 1.35)], colour, 24), r * 0.2, r * 0.07, 6)
    return together([
        cone,
        scoop(9.4, MINT).at(0, 26),
        scoop(8, LEMON).at(0.5, 35),
        scoop(6.6, COCOA).at(-0.3, 42.6),
        cherry(2.4).at(0, 53)
    ])


def cake():
    """Three tiers with running icing and a candle."""
    tiers, y = [], 0
    for radius, high, sponge, icing in ((15, 14, COCOA, CHALK), (11.5, 13, LEMON, GRAPE), (8, 12, MINT, CHALK)):
        glaze = lathe([(radius, high - 2.4), (radius + 0.7, high - 2), (radius + 0.6, high - 0.3),
                       (radius - 1, high + 0.6), (0, high + 0.6)], icing, 24)
        berries = around(5, ball(1.5, BERRY, 7, 5).at(0, high + 1.2, radius - 1.5))
        body = layered([(radius, 0), (radius, high * 0.3), (radius, high * 0.42), (radius, high)], [sponge, CHALK], 24)
        tiers.append((body + dripping(glaze, high - 1, 1.3, 6) + berries).at(0, y))
        y += high
    candle = layered([(1.2, y + 2.5 * k) for k in range(5)], [BLUE, CHALK], 10)
    return together([*tiers, candle, smooth_lathe([(0, 0), (1.5, 1.6), (0, 5)], ORANGE, 10).at(0, y + 10)])


def candy_cane():
    way = [(0, 3.4 * k, 0) for k in range(12)
          ] + [(8 - 8 * math.cos(a), 40 + 8 * math.sin(a), 0) for a in (math.pi * k / 9 for k in range(11))]
    cane = tube(way, 2.6, CHALK, 14, up=(0, 0, 1))
    bands = [
        cane.changed(faces=[face
                            for face in cane.faces
                            if min(face) // 14 % 2 == k]).painted(colour)
        for k, colour in enumerate((BERRY, CHALK))
    ]
    whole = together(bands)
    return whole.changed(parts=[0] * len(whole.points)) + ball(2.6, BERRY, 14, 8).at(*way[-1])


def doughnut(icing, thick=0.42, steps=16):
    arc = [math.pi * (0.42 + 1.16 * k / 5) for k in range(6)]
    glaze = lathe([(1 + thick * 1.08 * math.sin(a), -thick * 1.08 * math.cos(a)) for a in arc], icing, steps)
    dice = random.Random(3)
    bits = together(
        box(0.16, 0.12, 0.5, (CHALK, LEMON, BLUE, BERRY)[k % 4], 0).scaled(thick).turned(
            y=dice.uniform(0, 180)).at(0, thick * 0.98, 1 + thick * 0.3 * (k % 3 - 1)).turned(y=360 * k / steps)
        for k in range(steps))
    return ring(1, thick, WAFER, steps, 8) + glaze + bits


def cupcake():
    paper = striped([(2.2, 0), (3, 3)], [BLUE, pale(BLUE, 0.4)], 12, 12)
    cream = lathe([(3, 2.9), (3.4, 3.8), (2.4, 4.7), (2.5, 5.4), (1.3, 6.2), (0, 7)], CHALK, 12)
    return paper + cream + ball(0.9, BERRY, 7, 4).at(0, 7.4)


def gumdrop(colour):
    return lathe([(2.4, 0), (2.3, 1.4), (1.6, 3), (0, 3.7)], colour, 10).fading(pale(colour, 0.4), 1, 4)


def scenery():
    pop, muffin, drop = Prop(lollipop(GRAPE, LEMON, fine=3).scaled(13)), Prop(cupcake()), Prop(gumdrop(GRAPE))
    return Scenery(land=(MINT, CHALK, WAFER, tint("#ffe3ee")),
                   islands=[[(pop, 4, 1.2), (drop, 4, 1.1)], [(muffin, 4, 1.5), (drop, 3, 1)],
                            [(pop, 3, 1), (muffin, 2, 1.8)]],
                   giants=[
                       Prop(ice_cream()),
                       Prop(lollipop(BERRY, LEMON, BLUE, fine=14).scaled(50), shade=0),
                       Prop(cake()),
                       Prop(candy_cane(), shade=0)
                   ],
                   drifters=[(Prop(doughnut(COCOA).at(0, 0.2)), 7), (Prop(doughnut(MINT).at(0, 0.2)), 6),
                             (Prop(cherry(1).at(0, 0.6)), 4)],
                   fliers=[Prop(air_balloon(MINT, CHALK)), cloud("#c9a8ff", "#ffe3f2")],
                   arch=Prop(doughnut(tint("#ff7ab8"), 0.17, 32).scaled(3.7).turned(x=-90), shade=0.2),
                   ornament=Prop(lollipop(BERRY, CHALK, fine=6).scaled(1.9).turned(y=180), shade=0),
                   tree=Prop(lollipop(BERRY, CHALK, MINT).scaled(9).turned(y=180), shade=0))


WORLD = World("candy", (GRAPE, CHALK), ("#ffd6e8", "#f7c2f2", "#b9a8ff", "#6f8cff"), ("#f5b0dc", "#fff0f7"),
              "#a3206e",
              scenery,
              ambient=("#fff4fa", "#ffd6ee"))
