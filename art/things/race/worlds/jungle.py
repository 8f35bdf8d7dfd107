"""A rain forest with waterfalls, temples, toadstools and a volcano."""
from race.worlds.common import *

STONE, FALL, FLAME = tint("#e8c377"), tint("#8fefff"), tint("#ff7426")


def tree(colour, top, steps=8):
    crown = puffs([(0, 8.6, 0, 4), (3, 6.6, 1, 2.9), (-2.9, 6.9, -0.8, 2.8)], colour, top, steps)
    return lathe([(1.1, 0), (0.6, 1.6), (0.55, 6)], WOOD, 6) + crown


def great_tree():
    trunk = lumpy(smooth_lathe([(8, 0), (4, 6), (2.8, 20), (3.6, 36)], WOOD, 10), 0.12, 4)
    balls = [(0, 45, 0, 11)
            ] + [(math.sin(k * 1.26) * 11, 38 + k % 2 * 2.5, math.cos(k * 1.26) * 11, 7.5) for k in range(5)]
    deck = layered([(3, 19), (7.5, 21), (7.5, 22), (5, 22), (5, 26), (8, 25.6), (3, 30)],
                   [deep(WOOD), WOOD, WOOD, STONE, FLAME, FLAME], 14)
    return trunk + deck + puffs(balls, tint("#128a52"), tint("#a8e83f"), 10)


def waterfall():
    rock = mountain(50, 14, tint("#9a94b8"), tint("#4fc43c"), 0)
    way = curve([(0, 50.3, 2), (0, 49.6, 9), (0, 44, 13), (0, 25, 15.6), (0, 0, 18.5)], 3)
    water = together(
        tube([(x, p.y, p.z)
              for p in way], 1.3, (FALL, CHALK, tint("#3fc9f5"))[k % 3], 5, up=(1, 0, 0), caps=False)
        for k, x in enumerate((-2.7, -0.9, 0.9, 2.7)))
    spray = puffs([(x, 1.5, 19, 3.2 - abs(x) * 0.2) for x in (-4, 0, 4)], FALL, CHALK, 8)
    return together([rock, water, spray, palm(11, steps=4).at(4, 49, -3), tree(LEAF, LIME, 8).at(-4, 48, -2)])


def temple():
    tiers = together(
        box(34 - 5.4 * k, 6.5, 34 - 5.4 * k, mix(STONE, ORANGE, 0.2 * (k % 2)), 0.6).at(0, 6.5 * k) for k in range(5))
    stairs = Shape([(-3, 0, 21), (3, 0, 21), (2.2, 32.6, 6.4), (-2.2, 32.6, 6.4), (-3, 0, 6), (3, 0, 6)], [(0, 1, 2, 3),
                                                                                                           (0, 3, 4),
                                                                                                           (1, 5, 2)],
                   tint("#2fbf9a"))
    shrine = box(8.5, 7, 8.5, FLAME, 0.5).at(0, 32.5) + box(11, 2, 11, STONE, 0.5).at(0, 39.5)
    doors = around(4, box(3, 5, 0.4, INK, 0).at(0, 32.6, 4.2) + stairs)
    return tiers + shrine + doors + lathe([(0, 41), (3, 45), (0, 49)], YELLOW, 6).faceted()


def volcano():
    slope = smooth_lathe([(26, 0), (17, 12), (10.5, 27), (7.5, 38)], LEAF, 18).fading(tint("#a3607a"), 2, 14)
    lava = dripping(lathe([(9.8, 33), (8.4, 37.5), (7.4, 39.2), (5.6, 38.6), (0, 37.5)], FLAME, 18), 35, 1.6, 6)
    smoke = puffs([(0, 43, 0, 3.5), (2, 48, 0, 4.6), (6, 54, 1, 6)], tint("#ffb98a"), CHALK, 9)
    return lumpy(slope + lava.fading(YELLOW, 36, 40), 0.04) + smoke


def toadstool(colour, steps=10):
    cap = smooth_lathe([(1.2, 5.6), (4.8, 5.5), (4.2, 8), (0, 9.8)], colour, steps)
    spots = together(
        ball((0.85, 0.25, 0.85), CHALK, 6, 3).turned(x=tilt).at(0, y, r).turned(y=a)
        for a, r, y, tilt in ((0, 3.4, 8.6, 35), (120, 3.4, 8.6, 35), (240, 3.4, 8.6, 35), (0, 0, 9.75, 0)))
    return lathe([(1.7, 0), (1.1, 3), (1.3, 5.8)], CREAM, 8) + cap + spots


def blossom(colour):
    """Faces up."""
    petals = around(5, ball((0.36, 0.1, 0.5), colour, 4, 2).turned(x=-18).at(0, 0.15, 0.55))
    return petals + ball(0.25, YELLOW, 5, 3).at(0, 0.15)


def vine_arch():
    vine = [
        (x * (1 + 0.03 * math.sin(k * 1.6)), y, 0.2 * math.cos(k * 1.6)) for k, (x, y, _) in enumerate(circle(3.6, 28))
    ]
    leaves = together(
        frond(1.7, 0.42, LEAF, 0.2, 2).turned(x=-75 + 50 * (k % 2), y=90).at(0, 3.6, -0.2).turned(z=k * 22.5)
        for k in range(16))
    flowers = together(
        blossom((RED, ORANGE)[k % 2]).scaled(0.75).turned(x=-90).at(0, 3.6, -0.45).turned(z=k * 50 - 100)
        for k in range(5))
    return tube(vine, 0.3, WOOD, 5, closed=True, up=(0, 0, 1)) + leaves + flowers


def scenery():
    leafy, golden = Prop(tree(tint("#0f8a4c"), LIME)), Prop(tree(tint("#ff5f8f"), tint("#ffc2d4")))
    coconut, mushroom = Prop(palm(12)), Prop(toadstool(tint("#ff4545")))
    plant = around(6, frond(1.1, 0.24, LEAF, 0.1, 3).turned(x=-20)) + blossom(RED).scaled(0.6).turned(x=-50).at(0, 0.65)
    return Scenery(land=(tint("#2fd0e0"), tint("#e3d67f"), tint("#58b83c"), tint("#0c6645")),
                   islands=[[(leafy, 4, 1.7), (coconut, 3, 1.4)], [(mushroom, 3, 1.2), (leafy, 3, 1.5)],
                            [(golden, 3, 1.6), (coconut, 3, 1.5)]],
                   giants=[Prop(waterfall()), Prop(great_tree()),
                           Prop(temple()), Prop(volcano())],
                   drifters=[(leafy, 2.2), (coconut, 2), (golden, 1.8), (leafy, 1.7)],
                   fliers=[Prop(air_balloon(FLAME, YELLOW)),
                           cloud("#c4e8e0", "#f7faf0")],
                   arch=Prop(vine_arch(), shade=0.2),
                   ornament=Prop(plant, shade=0),
                   tree=Prop(palm(9, steps=6)))


WORLD = World("jungle", (FLAME, tint("#ffd84f")), ("#d4f5c9", "#b5f0dc", "#5cc9f0", "#2390e8"), ("#8fd9b0", "#fbffe8"),
              "#03402e",
              scenery,
              ambient=("#fbfff0", "#d4ecd0"),
              current=None)
