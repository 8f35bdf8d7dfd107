"""The scenes far from town."""

from glb import Node, box_collider
from scope import deaths, moods, perches
from scope.buildings import *
from scope.plants import *
from scope.props import *
from scope.rig import moving
from scope.scenes.surroundings import *
from scope.stage import Stage
from scope.vehicles import *


def saloon():
    """3: bandits hold a frontier town. Each belongs to a building."""
    s = Stage(moods.DESERT, perches.boards(WOOD), 6.8)
    dust = tint("#f0bd7a")
    s.land(dust, mix(dust, BRICK, 0.3))
    s.floor(
        *(
            tube(
                curve([(x - 9, 0, 2), (x - 2, 0, 2.4 + x), (x + 2, 0, 4 + x), (x + 5, 0, 9)], 6),
                0.12,
                deep(dust, 0.3),
                4,
            ).scaled(1, 0.2, 1)
            for x in (0, 1.1)
        )
    )
    s.put(false_front(tint("#ffc45a"), "SALOON", 5.6, 6), -2.3, -4.4)
    s.put(false_front(tint("#5fd0c0"), "HOTEL", 4.4, 5.4), 3.2, -5.4)
    for x, front, wide in ((-2.3, -4.4, 5.6), (3.2, -5.4, 4.4)):
        s.block(x - wide / 2, x + wide / 2, front - 6, front, 5.5)
        s.block(x - wide / 2, x + wide / 2, front, front + 1.9, 2.9, 2.7)
    store = false_front(BRICK, "STORE", 5, 5.4)
    s.strew(store, [(-8, -4, 0, 1), (8.4, -4.4, 0, 1), (14, -3, -15, 1), (-14, -3, 15, 1)])
    s.put(water_tank(), 4.4, -13, size=1.2, y=3.6)
    s.strew(mesa(), around_eye(13, 95, depth=40, seed=2), 1.25)
    s.put(covered_wagon(), 4, 1.6, -25, 0.85)
    s.strew(barrel(), [(-4.4, -1.6), (-3.7, -1.2), (0.8, -3)], 0.9)
    s.strew(cactus(), [(-3.6, 3.8, 10, 0.9), (6.4, -0.5, 0, 1.1), *flanks(8, 7, 0)], turning=False)
    s.strew(rock(BRICK), [(-2.8, 4.8, 0, 0.8), (2.8, 5.6, 40, 0.7), *flanks(6, 5, 0)])
    s.strew(rock(OCHRE), scatter(14, -5, 5, -1, 8, 3), 0.2)
    s.put(safe(), 1.3, 3.9, -20, 0.8)
    s.strew(money_bag(), [(0.3, 3.7, 0, 0.8), (2.1, 3.9, -10, 0.65)])
    s.piggy_bank(-1.2, 3.2, -30, 0.85)
    s.put(hay_bale(), -3.2, 0.6, 20)
    s.put(cart_wheel().scaled(0.55).turned(x=-15), 2.2, -3.2, y=0.55)
    meadow(s, OCHRE, lambda x, z: z > -1, (), 60)
    s.tenant("bandit", "aim", -3, -3.2, 2.9, 10, deaths.fall(1.6, 2.9, 0.6, hop=1))
    s.tenant("bandit", "brandish", 3.1, -4.2, 2.9, -10, deaths.fall(1.6, 2.9, -0.7, hop=1))
    s.tenant("boss", "peek", -0.7, -0.2, 0, 5, deaths.TOPPLE, "tub")
    return s


def pool():
    """7: the boss's pool party. He falls off the diving board, and shots beside him splash."""
    s = Stage(moods.NOON, perches.parapet(IVORY) + perches.leaves(LEAF), 7.6, pitch=13)
    s.land(LEAF, LIME, back=-20, y=-0.02)
    s.floor(tiles(-8, 8, -9, 10.7, 0.9, 0.9, [tint("#f7dcb4"), tint("#f0c49a")], -0.015, stagger=0))
    s.water(-400, 400, -400, -20, AQUA, AZURE, -0.3)
    blue = tint("#19bfee")
    s.water(-2.6, 2.6, -2.2, 5, blue, AZURE)
    s.floor(sheet(-2.6, 2.6, -2.2, -1.5, mix(blue, NAVY, 0.35), 0.05).fading(blue, -2.2, -1.5, 2))
    s.put(tube([(x, 0.04, z + 1.4) for x, z in rounded(5.4, 7.4, 0.5)], 0.2, CHALK, 8, closed=True))
    s.put(villa(), 0, -8)
    s.block(-6, 6, -14, -8, 3.1)
    s.put(
        group(
            box(0.9, 0.12, 2.6, CHERRY, 0.05).at(0, 1.28),
            box(0.8, 1.3, 0.7, CHALK, 0.12).at(0, 0, -0.9),
            ladder(1.9, STEEL).at(0, 0, -1.35),
        ),
        0.5,
        -2.3,
    )
    s.block(0.05, 0.95, -3.6, -1, 1.4, 1.28)
    s.move(flamingo(), "bob", 3, -1.4, 0.1, 3)
    s.move(
        swim_ring(GOLD)
        + shiny(
            striped(
                [(0.3 * math.sin(a), -0.3 * math.cos(a)) for a in spaced(0, math.pi, 9)], [CHERRY, CHALK, AZURE], 18, 6
            )
        )
        .turned(z=30)
        .at(-0.7, 0.15, 1),
        "bob",
        4,
        1.7,
        0.1,
        3,
    )
    s.strew(lounger(), [(-4.9, -0.6, 60, 1), (-4.6, 1.6, 60, 1), (4.8, 3.4, -60, 1), (-1.4, 6.4, 80, 0.9)])
    s.strew(parasol(), [(-5.3, -3, 0, 1), (5.5, -4.4, 0, 1), (5.9, 1.6, 0, 1)])
    s.put(parasol(GOLD), -3.6, -9.2, y=3.1)
    s.strew(money_bag(), [(3.3, 4.6, 0, 0.8), (3.8, 5.2, -15, 0.65)])
    s.put(gold_bars(), 0.7, 6.3, 20)
    s.strew(palm(), [(-6.2, -6.8, 0, 1.25), (6.3, -7, 180, 1.35), *flanks(12, 8.5, -18)])
    s.strew(
        bush(MOSS, ROSE),
        [(x, -7.3) for x in (-3.5, 3.5, -7, 7)] + [(side * 8.4, z) for side in (1, -1) for z in (-4, -1, 2)],
        turning=False,
    )
    s.put(bunting((-6, 2.9, -7.7), (6, 2.9, -7.7), 0.3, count=22))
    s.strew(hill(MOSS), around_eye(6, 130, depth=40, seed=5), 1.7, y=-0.4)
    s.person("boss", "hop", 0.5, -1.5, 1.4, death=deaths.fall(1.6, 1.55, -0.3, 0.4, hop=1))
    s.person("spy", "idle", 2.4, -8.9, 3.1, -10, deaths.SIDEWAYS)
    s.walker("minder", "walk", [(3.4, 1.4), (3.3, -3.4), (4.1, -1.2)], death=deaths.PLANK)
    s.walker("punk", "strut", [(-1.2, -4.6), (-3.2, -3.4), (-2.8, -5.6)], death=deaths.BACKWARDS)
    return s


def pirate_cove():
    """9: pirates dig up their treasure. A hit throws them backward over the sand."""
    s = Stage(moods.MORNING, perches.boulders(STEEL) + perches.leaves(MOSS), 6.6)
    beach = tint("#f7d58f")
    s.land(beach, mix(beach, OCHRE, 0.45), back=-7.5)
    s.water(-400, 400, -400, -7.5, tint("#2fdad0"), tint("#1f8fe8"), 0.0)
    shore = lambda z, colour, y: lying(
        decal(
            [(40, 7.7), (-40, 7.7)]
            + [(x, -z + 0.35 * math.sin(x * 1.1) + 0.2 * math.sin(x * 2.3)) for x in spaced(-40, 40, 161)],
            colour,
            y,
        )
    )
    s.floor(
        shore(-5.2, mix(beach, OCHRE, 0.7), 0.01),
        shore(-5.8, CHALK, 0.025),
        shore(-6.2, tint("#2fdad0"), 0.04).fading(MINT, -7.5, -5.5, 2),
    )
    s.move(pirate_ship().turned(y=-8), "bob", 6, 0.2, -0.4, -14)
    s.strew(hill(LEAF), around_eye(7, 110, depth=40, seed=8), 1.6, y=-0.3)
    s.strew(palm(), [(-5.3, -3.5, 0, 1.1), (5.9, -2, 170, 0.95), *flanks(12, 7, -4)])
    s.strew(rock(), [(5, -7.5, 0, 2), (-6, -8, 80, 2.4), (-3.6, 5.2, 0, 1), *flanks(6, 6, -6, seed=2)])
    s.put(rowing_boat(), -3.9, -5.2, 25)
    s.put(patch(2.2, 1.7, deep(OCHRE, 0.5)) + ring(1, 0.22, OCHRE, 18, 6, 0.6).scaled(1.1, 1, 0.85), -0.6, 4.6)
    s.put(treasure_chest(), -0.6, 4.6, 12, 1)
    s.strew(coin_heap(), [(0.9, 4, 0, 0.9), (-1.8, 5.4, 50, 0.6)])
    s.put(gem(CHERRY), 0.9, 4, size=0.45, y=0.3)
    s.put(cannon(), 3.7, 2.2, -55)
    s.strew(barrel(), [(-4, 1.6), (-4.5, 0.9), (5, 0.4)], 0.9)
    s.put(flag(COAL, 3, skull(0.5)), -5, 2)
    s.floor(
        *(lying(decal(rounded(1.2, 0.24, 0.1), CHERRY)).turned(y=turn).at(-0.4, 0, 6.9) for turn in (45, -45)),
        *(
            lying(plate(star(5, 0.22, 0.1), 0.05, (ROSE, AMBER, CHALK)[k % 3], 0.02)).turned(y=turn).at(x, 0, z)
            for k, (x, z, turn, _) in enumerate(scatter(12, -5, 5, -4, 7, 4))
        ),
    )
    meadow(s, LIME, lambda x, z: abs(x) > 2.4 and z > -3, (), 70)
    s.person("pirate", "brandish", 0.4, 0.4, death=deaths.FLUNG)
    s.person("convict", "float", -2.3, 2.4, turn=10, death=deaths.DROP, ride="balloons")
    s.walker("pirate", "strut", [(3.4, -2), (1.6, -1.4), (2.6, 0.2)], death=deaths.FLUNG)
    s.person("bandit", "peek", -1.2, -1.2, death=deaths.FLUNG, ride="tub")
    return s


def ninja_temple():
    """11: ninjas raid a temple at dawn. Two stand on each side, and fall to the side that the game picks."""
    s = Stage(moods.DAWN, perches.parapet(SLATE) + perches.leaves(ROSE), 6.6, 20.6)
    s.land(tint("#86c46a"), LIME)
    s.floor(
        tiles(-4.4, 4.4, -5, 3.4, 1.1, 0.8, [tint("#e8dcd9")]), tiles(-1.1, 1.1, 3.4, 10, 1.1, 0.7, [tint("#e8dcd9")])
    )
    s.put(
        group(
            box(9.4, 0.8, 8, STEEL, 0.08).at(0, 0, -4),
            masonry(9.2, 0.8, STEEL, (0.9, 0.4), 1),
            (box(2.4, 0.2 * k, 0.4, CHALK, 0.04).at(0, 0, 1.4 - 0.4 * k) for k in (1, 2, 3)),
        ),
        0,
        -4.5,
    )
    s.block(-4.7, 4.7, -12.5, -4.5, 0.8)
    s.put(temple(), 0, -7.4, y=0.8)
    s.block(-3.4, 3.4, -11.5, -7.4, 6)
    s.strew(paper_lantern(), [(x, -6.5, 0, 1) for x in (-3.9, -1.05, 1.05, 3.9)], y=3.2)
    s.put(rod(0.4, 0.8, CHERRY, 12), 0, -6.2, y=0.8)
    s.put(gem(LIME), 0, -6.2, y=1.6)
    s.strew(stone_lantern(), [(side * x, z, 0, 1) for side in (1, -1) for x, z in ((1.7, 5.6), (4.6, -3.4))])
    pond = group(
        patch(3.4, 2.6, tint("#4fb8e8"), 0.03),
        (patch(0.5, 0.5, MOSS, 0.05).at(x, 0, z) for x, z in ((0.7, 0.3), (0.2, -0.6))),
        orb((0.24, 0.04, 0.09), AMBER, 8).at(0.9, 0.04, -0.3),
    )
    s.floor(pond.at(-3.7, 0, 5))
    s.strew(rock(), [(-3.7 + 1.75 * math.cos(a), 5 + 1.35 * math.sin(a)) for a in spaced(0, 5.7, 11)], 0.45)
    s.strew(bush(MOSS, ROSE), [(3.3, 4.6), (5.3, 1), (-5.4, 0.6)], turning=False)
    grove = [(-5.9, -4.6, 0, 1.15), (6, -5, 50, 1.25), *flanks(12, 7.5), *around_eye(18, 42)]
    s.strew(tree(tint("#ff9fc4")), grove[::2] + grove[1:2])
    s.strew(tree(tint("#ffc9dc")), grove[3::2])
    s.put(mountain(VIOLET), -7, -85, size=1.9)
    hills(s, mix(TEAL, VIOLET, 0.4), 70, 1.3)
    s.floor(
        *(
            lying(decal(circle(0.07, 6, 0.045), ROSE, 0.05)).turned(y=turn).at(x, 0, z)
            for x, z, turn, _ in scatter(160, -6, 6, -4, 8)
        )
    )
    meadow(s, LEAF, lambda x, z: x > 1.3 and z > 3.6 or abs(x) > 4.6 and z < 3)
    s.particles(drifting(["#ffb3d0", "#ffe0ec"]), 0, 5, 0, -60)
    s.person("ninja", "brandish", -2.3, -5.4, 0.8, 8, deaths.SIDEWAYS)
    s.person("ninja", "peek", 2.3, -5.4, 0.8, -8, deaths.SIDEWAYS, ride="tub")
    s.walker("ninja", "sneak", [(-2, -1.6), (-2.6, 2.2), (-1.3, 1.9)], 0.03, deaths.SIDEWAYS)
    s.walker("spy", "strut", [(1.2, -1.6), (2.4, -1.3), (2.6, 2), (1.1, 1.7)], 0.03, deaths.SIDEWAYS)
    return s


def polar_base():
    """13: the professor's rocket is ready. A path fall, a push, a fly-back and a plain fall in one scene."""
    s = Stage(moods.POLAR, perches.parapet(tint("#7fd0f0")), 7.4, 22)
    snow = tint("#e6eeff")
    s.land(snow, tint("#b9cdf7"))
    s.put(
        group(
            rod(2.7, 0.35, SLATE, 28),
            striped([(2.72, 0.05), (2.72, 0.36), (2.4, 0.37)], [GOLD, COAL], 28, 28),
            rocket().at(0, 0.35),
        ),
        0.9,
        -7.5,
    )
    s.block(-0.3, 2.1, -8.7, -6.3, 7.5)
    s.particles(smoke(size=1.3), 0.9, 0.6, -6.2)
    gantry = group(
        (lattice(3.4, 0.6, CHERRY).at(x, 0, -0.8) for x in (-0.9, 0.9)),
        box(2.8, 0.25, 2, SLATE, 0.05).at(0, 3.35, -0.8),
        hazard(2.7, 0.18).at(0, 3.39, 0.2),
        railing(2.8, GOLD).at(0, 3.6, -1.7),
        lattice(7.5, 0.8, CHERRY).at(0.9, 0, -2.6),
        box(2.2, 0.25, 0.6, SLATE).at(2, 5.6, -2.6),
        bulb(CHERRY).scaled(2).at(0.9, 7.7, -2.6),
    )
    s.put(gantry, -3, -4.6)
    s.block(-4.4, -1.6, -6.4, -4.4, 3.6, 3.35)
    s.put(dome_lab(), 7.2, -9)
    s.put(container(AMBER, "LAB"), 4.6, -2.2, size=0.8, solid=True)
    s.put(orb((1, 0.16, 0.75), snow), 5.5, -2.2, y=1.76)
    vat = group(
        rod(0.45, 0.3, SLATE, 14),
        glowing(rod(0.37, 1, LIME, 14).at(0, 0.25).fading(LEAF, 1.1, 0.2)),
        rod(0.45, 0.22, SLATE, 14).at(0, 1.2),
        halo(1.1, LIME, 0.3).at(0, 0.75, 0.5),
    )
    s.strew(vat, [(-3.7, 2.6), (-3, 3.7), (-4.6, 1.6)], turning=False)
    s.lamp(-3.5, 0.6, 2.8, 3, mix(LIME, WHITE, 0.4))
    s.put(snowman(), -0.9, 5.6, 15, 0.8)
    s.strew(drum(LIME), [(1.3, 5.8), (-5, -2)], 0.85)
    s.put(crate(), 3.4, 4, 25, 0.8)
    s.floor(
        patch(3.4, 2, tint("#8fdcf5"), wobble=0.2).at(0, 0, 3.9),
        *(
            patch(0.16, 0.28, tint("#a9bdf0"), 0.03).at(math.sin(z * 0.8) * 1.3 + 0.14 * (-1) ** k, 0, z)
            for k, z in enumerate(spaced(-4, 2.4, 18))
        ),
    )
    s.strew(
        rock(SLATE) + orb((0.45, 0.12, 0.42), snow).at(0, 0.5),
        [(-2.4, 7, 0, 0.9), (0.9, 7.2, 60, 0.6), *flanks(10, 5.5)],
    )
    s.strew(pine(TEAL, snow), [(-6.2, -6, 0, 1.1), *flanks(14, 7), *around_eye(24, 42, depth=14)])
    s.strew(mountain(tint("#7f95e0")), around_eye(12, 85, depth=25, seed=4), 1.3)
    aurora = lambda colour, lift: Shape(
        [(x, lift + 3 * math.sin(x * 0.09 + lift) + up, 0) for x in spaced(-120, 120, 61) for up in (0, 1.5, 11)],
        [(3 * k + j, 3 * k + j + 3, 3 * k + j + 4, 3 * k + j + 1) for k in range(60) for j in (0, 1)],
        [
            (*colour, alpha * math.sin(math.pi * k / 60))  # it has no ends, from whichever side it is seen
            for k in range(61)
            for alpha in (0, 0.38 + 0.08 * math.sin(k * 2.1), 0)
        ],
    ).on(HALO)
    s.put(aurora(tint("#4fffb0"), 20) + aurora(ROSE, 28), 0, -110)
    s.particles(drifting(["#ffffff"], 0.12, 34), 0, 5, 2, -80)
    s.person("professor", "gloat", -3, -5, 3.6, 10, deaths.fall(1.6, 3.6, 0.6, -0.3))
    s.person("hacker", "text", 3.4, -1.6, 1.76, -12, deaths.PUSHED)
    s.walker("minder", "walk", [(-2.2, -0.4), (-0.4, 2), (-0.4, -1)], death=deaths.FLUNG)
    s.walker("spy", "ride", [(2.6, 1.8), (0.6, 0.8), (1.8, -0.2)], death=deaths.BACKWARDS, ride="sledge")
    return s


def train_robbery():
    """14: bandits ride the gold train to and fro. "MainScene" carries them."""
    s = Stage(moods.CANYON, perches.boulders(BRICK), 6.4, 23, 10)
    clay = tint("#e89a62")
    s.land(clay, mix(clay, SAND, 0.6))
    s.floor(sheet(-60, 60, -2.7, 0.7, tint("#b9958f")))
    s.put(
        group(
            (box(0.3, 0.1, 2.8, BARK, 0).at(x) for x in spaced(-24, 24, 61)),
            (box(60, 0.1, 0.12, STEEL, 0).at(0, 0.08, z) for z in (-1, 1)),
        ),
        0,
        -1,
    )
    s.strew(mesa(), [(-8.5, -19, 0, 0.85), (9.5, -24, 70, 1), *around_eye(14, 70, depth=40, seed=6)])
    s.put(water_tank(), -3.6, -6.5, size=1.2)
    s.put(
        group(
            around(4, pole((0, 0, 0.9), (0, 5.4, 0.15), 0.06, WOOD, 5), 45),
            (ring(0.9 - y * 0.14, 0.04, WOOD, 4, 4).turned(y=45).at(0, y) for y in (1.4, 2.8, 4.2)),
        ),
        3.6,
        -8,
    )
    s.move(blades(10, 1.4, 0.36, CHALK), "spin", 5, 3.6, 5.5, -7.6)
    s.put(
        group(
            pole((0, 0, 0), (0, 2.6, 0), 0.06, CHALK),
            (
                plate(rounded(1.3, 0.22, 0.05), 0.05, colour).turned(z=turn).at(0, 2.2, 0.06 + turn / 3000)
                for turn, colour in ((35, CHALK), (-35, CHERRY))
            ),
        ),
        0.4,
        -4.4,
    )
    s.strew(
        cactus(),
        [(3.3, 5, 0, 0.75), (-5.6, -4, 0, 1), (6, -4.6, 0, 1.2), (0.8, -12, 0, 1), *flanks(8, 6, 3, 8)],
        turning=False,
    )
    s.strew(rock(BRICK), [(-3, 4.8, 0, 1.2), (2.4, 5.8, 0, 0.6), (-1.4, -9, 0, 1.5), *flanks(8, 6, -12, -4)])
    s.strew(rock(SAND), scatter(16, -5, 5, 1.5, 8, 5), 0.22)
    s.strew(banknote(), scatter(16, -4, 4, 1.2, 6))
    s.put(money_bag(), -0.9, 3.6, size=0.85)
    s.piggy_bank(1.2, 2.6, -35, 0.85)
    s.put(cart_wheel().scaled(0.6).turned(x=-62), -0.6, 7, 30, y=0.25)
    s.put(barrel(), -2.3, 7.4, size=0.8)
    s.put(coin_heap(), -0.2, 3.9, size=0.7)
    meadow(s, mix(LIME, OCHRE, 0.5), lambda x, z: abs(z + 1) > 2, (), 90)
    train = s.model(
        "mover",
        group(
            locomotive().at(4.7),
            flat_wagon(NAVY).at(0.2),
            flat_wagon(TEAL).at(-4.2),
            safe().scaled(0.8).at(0.25, 1.1, -0.6),
            gold_bars().at(-3.6, 1.1, -0.6),
            treasure_chest().at(-4.9, 1.1, 0),
            money_bag().at(-5.8, 1.1, 0.4),
        ),
    )
    train.children.append(Node("particles", at=(6, 3.3, 0), turn=(90, 0, 0), extras={"particles": smoke()}))
    train.children.append(Node("ground", collider=box_collider(8.4, 0.4, 2.3), at=(-2, 0.9, 0)))
    s.carrier = moving("MainScene", "ride", 9, train, (-0.2, 0, -1))
    s.person("bandit", "balance", 1.3, 0.3, 1.1, -10, deaths.PLANK)
    s.person("wrecker", "brandish", -0.9, 0.3, 1.1, 5, deaths.BACKWARDS)
    s.person("bandit", "aim", -2.8, 0.3, 1.1, 10, deaths.SPIN)
    return s
