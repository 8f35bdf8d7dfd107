"""The scenes in town."""

from glb import Node
from scope import deaths, moods, perches
from scope.buildings import *
from scope.plants import *
from scope.props import *
from scope.scenes.surroundings import *
from scope.stage import Stage
from scope.vehicles import *

ASPHALT, PAVING = tint("#7079a8"), tint("#e6cdb4")
PASTELS = [tint(colour) for colour in ("#ff9f8a", "#7fd0e8", "#ffd277", "#b7a2f5")]


def bank():
    """1: the safe is out and the van is waiting. All stand still and near."""
    s = Stage(moods.MORNING, perches.parapet(BRICK), 6.6, 20.6)
    s.land(ASPHALT, deep(ASPHALT, 0.12))
    s.floor(
        tiles(-15, 15, -6, 2.6, 1.1, 0.8, [PAVING]),
        (sheet(-60, 60, -30, -6, PAVING)),
        *(sheet(x, x + 0.55, 3.2, 8.5, CHALK) for x in spaced(-0.4, 2.6, 4)),
        *(sheet(x, x + 1.5, 6.6, 6.8, GOLD) for x in (-14, -11, -8, 4, 7, 10)),
    )
    s.put(group(box(1.46, 0.12, 0.3, STEEL, 0.03).at(x) for x in spaced(-14.25, 14.25, 20)), 0, 2.7)
    s.put(portico("BANK", tint("#f5d9a8"), TEAL), 0, -5.5)
    s.block(-20, 20, -10, -5.5, 6)
    s.put(clock_face(0.45), 0, -3.85, y=6.05)
    s.put(
        group(
            decal(star(11, 1.6, 1.25), deep(OCHRE), 0.04),
            decal(star(9, 1.3, 1.05), COAL, 0.06),
            halo(1.3, GOLD).at(0, -0.5, 0.3),
        ),
        0,
        -5.5,
        y=1.8,
    )
    s.put(coin_heap(), 0, -4.8, size=1.3, y=0.6)
    s.particles(smoke("#d9d3e8"), 0.6, 2.6, -5.1)
    for k, x in enumerate((-6.9, 6.9, -12, 12, -17.1, 17.1, -22.2, 22.2, -27.3, 27.3)):
        s.put(
            town_house(PASTELS[0], 3, CHERRY, "CAFE", NAVY)
            if k % 4 in (0, 3)
            else town_house(PASTELS[1], 2, AMBER, "TOYS"),
            x,
            -5.2,
        )
    skyline(s, [pale(AZURE, 0.25), PASTELS[3], MINT])
    s.put(van(NAVY), -2.7, 5.8, 188, 0.68, solid=True)
    s.put(car(GOLD), 6.6, 5, 180)
    s.put(safe(), -2.9, -1.3, 24)
    s.piggy_bank(0.15, 1.5, -35, 0.85)
    s.put(gold_bars(), -2.2, 1.2, 30)
    s.strew(
        money_bag(),
        [(0.1, -1.6, 0, 1.1), (0.6, -2.1, -15, 0.9), (2.7, 1.2, -20, 1), (3.3, 0.7, 0, 0.8), (-0.5, 4.2, 10, 0.9)],
    )
    s.strew(banknote(), scatter(34, -3.2, 3, -2.2, 6.5))
    s.strew(street_lamp(), [(-4.3, 1.9, 0, 1), (6, 1.9, 0, 1), (-11, 1.9, 0, 1)])
    s.strew(bush(LEAF, ROSE), [(-5, -2.6), (5, -2.6)], turning=False)
    s.strew(tree(), [(-7.4, 0.4), (8.2, 0.4), (13, 0.4), (-14, 0.4)], 0.9)
    s.put(hydrant(), -3.3, 2.1)
    s.person("burglar", "brandish", -1.05, 0.9, turn=12, death=deaths.FLUNG)
    s.person("boss", "gloat", 1.35, 0.2, turn=-14, death=deaths.TOPPLE)
    s.person("burglar", "phone", 2.95, 2.4, turn=-30)
    return s


def gallery():
    """2: art thieves cross the gallery's garden in autumn, one of them as a bush, and one hides behind a crate."""
    s = Stage(moods.AUTUMN, perches.parapet(STEEL) + perches.leaves(AMBER), 7.4)
    lawn, gravel = tint("#a3c24a"), tint("#f0d5a8")
    s.land(lawn, mix(lawn, OCHRE, 0.5))
    s.floor(
        patch(9, 9, deep(gravel, 0.4), wobble=0).at(0, 0, -0.5),
        patch(8.5, 8.5, gravel, 0.05, wobble=0).at(0, 0, -0.5),
        tiles(-1.5, 1.5, 3.4, 12, 0.75, 0.6, [gravel], 0.025),
        tiles(-5, 5, -8, -4, 1, 0.7, [gravel], 0.025),
        *(
            lying(decal(rounded(0.6, 0.4, 0.12, 2), pale(gravel, 0.35), 0.07))
            .at(0, 0, r)
            .turned(y=360 * k / n)
            .at(0, 0, -0.5)
            for r, n in ((2.2, 18), (3.8, 32))
            for k in range(n)
        ),
    )
    s.put(portico("GALLERY", tint("#e8907a"), NAVY), 0, -9)
    s.put(
        lathe([(2.3, 0), (2.3, 1.4), (2.45, 1.4), (2.45, 1.6), (2.2, 1.6)], IVORY, 24)
        + striped([(2.2 * math.cos(a), 1.6 + 2 * math.sin(a)) for a in spaced(0, 1.5, 7)], [TEAL, pale(TEAL, 0.1)], 24)
        + lathe([(0.35, 3.5), (0.3, 4), (0, 4.7)], GOLD, 10),
        0,
        -12.5,
        y=5.6,
    )
    s.block(-4.2, 4.2, -14, -9, 6)
    s.put(decal(arch(1.7, 3), COAL) + halo(1.1, AQUA, 0.6).at(0, 1.2, 0.1), 0, -8.98, y=0.6)
    s.put(gem(), 0, -7.8, y=1.4)
    s.put(rod(0.35, 0.8, CHERRY, 12), 0, -7.8, y=0.6)
    s.put(fountain(), 0, -0.5, size=0.72)
    s.put(painting(), -4.3, -5, 20)
    s.put(painting(ROSE), 4.2, -5.2, -25)
    s.put(painting(VIOLET), 2.5, 4.6, -20, 0.9)
    s.put(crate(), 2.9, 3.95, -20, 0.85)
    s.put(bench(), -3.2, 4.4, 35)
    s.strew(street_lamp(), [(-4.9, -3.6, 0, 1), (4.9, -3.6, 0, 1)])
    s.strew(bush(MOSS, GOLD), [(-2.3, 6.3), (2.4, 6.5), (-5.4, 1), (5.4, 1.2), (-5.6, -6), (5.6, -6)], turning=False)
    grove = [
        (-6.6, -8, 0, 1.3),
        (6.7, -8.5, 60, 1.4),
        (-6.8, -2, 90, 1),
        (7, -1, 0, 1),
        *flanks(14, 8),
        *around_eye(26, 42, depth=14),
    ]
    for k, colour in enumerate((AMBER, mix(CHERRY, AMBER, 0.25), GOLD)):
        s.strew(tree(colour), grove[k::3], 1.15)
        s.floor(
            *(
                lying(decal(star(5, 0.14, 0.08), colour, 0.085)).turned(y=turn).at(x, 0, z)
                for x, z, turn, _ in scatter(45, -7, 7, -6, 8, k)
            )
        )
    hills(s, OCHRE)
    s.nodes.append(Node("leaves", extras={"prefab": "leaves"}))
    ring_ = lambda r, start, way: [
        (r * math.sin(a), r * math.cos(a) - 0.5) for k in range(8) for a in [start + way * k * math.tau / 8]
    ]
    s.walker("burglar", "sneak", ring_(2.5, -0.9, 1), 0.05, deaths.FORWARDS)
    s.walker("spy", "strut", ring_(3.3, 1.6, -1), 0.05, deaths.SPIN, "walking_bush")
    s.walker("minder", "walk", [(1.7, -4.6), (1.7, -5.3), (-1.8, -4.6), (-1.8, -5.3)], 0.03, deaths.PLANK)
    s.person("hacker", "peek", 2.9, 2.9, death=deaths.SPIN)
    return s


def rooftops():
    """4: a handover on the roofs at night. Whoever is hit tumbles down to the terrace along a path."""
    s = Stage(moods.NIGHT, perches.parapet(STEEL), 17.2)
    s.land(NAVY)
    for x, front, wide, high, deep_, colour, foot in (
        (-3.15, -1.5, 5.6, 12.6, 7, BRICK, 9.6),
        (3.1, -3, 5.8, 13.4, 7, TEAL, 9.6),
        (0, 5, 12, 9.6, 8, PLUM, 0),
        (-9.6, 1, 6.5, 11, 8, VIOLET, 0),
        (9.7, 0, 6.5, 11.5, 8, OCHRE, 0),
    ):
        s.put(flat_roofed(wide, high, deep_, colour, foot), x, front)
        s.block(x - wide / 2, x + wide / 2, front - deep_, front, high)
    skyline(s, [VIOLET, NAVY, PLUM], True, 52, 1.05)
    s.put(water_tank(), -4.4, -6.8, size=0.85, y=12.6)
    s.put(
        group(
            both(box(0.12, 2, 0.12, COAL).at(1.2, 0, -0.1)),
            sign("HOTEL", 3.2, 1, COAL, ROSE, COAL).at(0, 2.3),
            glowing(
                text("HOTEL", 0.58, ROSE).at(0, 2.3, 0.18)
                + tube([(x, y + 2.3, 0.16) for x, y in rounded(3.2, 1, 0.3)], 0.045, AQUA, 5, closed=True, up=(0, 0, 1))
            ),
            halo(2.6, ROSE, 0.3).at(0, 2.3, 0.4),
        ),
        -1.7,
        -8,
        y=13,
    )
    s.put(helicopter(), 3.6, -7.6, 172, 0.9, 13.42)
    s.move(rotor(), "twirl", 0.9, 3.6, 15.5, -7.6)
    s.put(group(ring(2, 0.09, GOLD, 28, 4, 0.2), lying(text("H", 1.6, GOLD))), 3.2, -6.6, y=13.46)
    s.put(air_unit(), -3.4, 0.4, 10, y=9.62)
    s.put(air_unit(), 5.1, -2, y=9.62)
    s.put(ladder(3.6, STEEL), -4.9, -1.35, y=9.6)
    s.put(
        group(
            box(2, 0.3, 1.3, STEEL, 0.05),
            (glowing(sheet(x, x + 0.52, -0.52, 0.52, LAMP, 0.32)) for x in (-0.86, -0.26, 0.34)),
        ),
        -1.5,
        3.8,
        y=9.6,
    )
    s.put(crate(), 3.4, 0.9, 20, y=9.62)
    s.put(gem(ROSE), 3.4, 0.9, size=0.8, y=10.62)
    s.strew(money_bag(), [(-3.9, -2.6, 10, 1), (-4.4, -2.3, 0, 0.7)], y=12.62)
    s.put(fairy_lights((-5.6, 12.2, -1.2), (5.8, 12.9, -2.7), 0.5, 16, (LAMP, ROSE, AQUA)))
    s.put(group(beam((x, 8, 0), (x * lean, 42, 0), 3.2, AQUA, 0.22) for x, lean in ((-3, 4), (6, 0.1))), 0, -24)
    for place in ((-2.2, 13.6, -2), (2.2, 14.4, -3.5), (0.6, 10.4, 2), (3.4, 15, -6)):
        s.lamp(*place, 4.6)
    s.person("spy", "brandish", -2.2, -2.3, 12.63, 12, deaths.fall(1.7, 3, 0.5, 0.8))
    s.person("boss", "gloat", 1.7, -3.8, 13.43, -10, deaths.fall(1.7, 3.8, -0.4, 0.5))
    s.walker("hacker", "ride", [(-2.2, 2), (2.2, 2.6), (1.4, 0.6), (-1.6, 0.3)], 9.63, deaths.SPIN, "skateboard")
    s.person("burglar", "peek", 3.4, -0.1, 9.62, -10)
    return s


def building_site():
    """6: a gang digs for gold below a new house. The crane's load hangs over one of them."""
    s = Stage(moods.NOON, perches.boards(OAK), 7.6)
    earth = tint("#e8b878")
    s.land(earth, OCHRE)
    s.floor(
        *(
            lying(decal(rounded(0.5, 0.14, 0.05, 1), deep(OCHRE, 0.35))).turned(y=20).at(x + z * 0.36, 0, z)
            for x in (-2.2, -0.9)
            for z in spaced(1.5, 9, 22)
        )
    )
    s.put(shell_building(6, 2), -2.2, -3.6)
    for y in (3, 6):
        s.block(-5.2, 0.8, -7.6, -3.6, y, y - 0.3)
    s.put(ladder(3.5).turned(x=-12), -4.4, -2.8)
    s.put(tower_crane(9.6, 8), 4.6, -4.4, 52)
    hook = Vector((4.6, 9.6, -4.4)) + turn_matrix(y=52) @ Vector((-4, 0, 0))
    s.put(
        pole(tuple(hook), (hook.x, 6.9, hook.z), 0.03, COAL, 5)
        + box(0.4, 0.5, 0.3, CHERRY, 0.1).at(hook.x, 6.6, hook.z)
    )
    panels = group(
        box(2, 0.13, 1.4, (AZURE, CHALK)[k % 2], 0.03).turned(y=k * 5 % 7 - 3).at(0, 0.065 + 0.14 * k) for k in range(6)
    )
    ropes = both(group(pole((0.9, -1.1, z), (0, 0, 0), 0.025, COAL, 4) for z in (0.65, -0.65)))
    hanging = s.model("ropes", ropes)
    hanging.at = (0, 1.9, 0)
    load = Node("scp_cy_panels_stack_01_crane", at=(0, 4.75, 0), children=[s.model("panels", panels), hanging])
    s.put(digger(), -4.9, 2.6, -15, 0.85)
    s.put(hill(deep(OCHRE, 0.3)), -1.7, 3.7, size=0.11)
    s.put(
        group(
            lathe([(0.4, -0.9), (0.52, -0.9), (0.52, 0.9), (0.4, 0.9), (0.4, -0.9)], STEEL, 16).turned(x=90).at(x, y)
            for x, y in ((-0.54, 0.52), (0.54, 0.52), (0, 1.42))
        ),
        4.2,
        1.95,
        -25,
        0.9,
    )
    s.piggy_bank(3.6, -1.4, -40)
    s.piggy_bank(-4.3, -4.4, -30, y=3)
    s.strew(coin_heap(), [(-2.1, -3, 0, 1), (0.3, -3.2, 40, 0.8)])
    s.strew(traffic_cone(), [(0.4, 5), (1.1, 6.2), (-2.6, 6.2), (3.3, 3.9)])
    s.put(barrier(), 2.5, 5.4, -15)
    s.strew(drum(), [(-1.6, -6), (-0.7, -5.6), (6.3, -2)])
    s.strew(rock(), scatter(10, -6, 6, 2, 8, 2), 0.3)
    s.strew(
        group(box(3, 2, 0.1, TEAL, 0), siding(2.9, 1.7, TEAL).at(0, 0, 0.05), hazard(2.9, 0.28).at(0, 1.7, 0.06)),
        [(x, -10, 0, 1) for x in range(-27, 28, 3)],
    )
    s.block(-28, 28, -11, -10, 2)
    s.strew(tree(), around_eye(16, 38, depth=6), 1.1)
    skyline(s, [PASTELS[1], PASTELS[0], CHALK], far=66)
    s.person("wrecker", "brandish", hook.x, hook.z, death=deaths.FORWARDS, carries=[load])
    s.walker("punk", "strut", [(-1.9, -4.2), (0.1, -4.4), (-0.8, -5.8)], 3, deaths.FORWARDS)
    s.walker("minder", "walk", [(-2.6, 0.4), (1.6, 2.8), (2.2, -0.2), (0.2, -1)])
    s.person("hacker", "peek", 4.1, 0.2, turn=-12, death=deaths.SPIN)
    return s


def harbour():
    """8: smugglers on stacked containers at sunset. The shot pushes them off the edge."""
    s = Stage(moods.SUNSET, perches.boards(TEAL), 8.2, 22)
    quay = tint("#dcc4c0")
    s.land(quay, back=-9)
    s.floor(
        tiles(-15, 15, -9, 9, 2, 1.5, [quay], stagger=0),
        lying(hazard(30, 0.4)).at(0, 0.04, -8.5),
        *(sheet(x, x + 0.9, 5.4, 5.55, GOLD, 0.05) for x in range(-9, 9, 2)),
    )
    s.water(-400, 400, -400, -9, tint("#3f9fe0"), tint("#ffb8a8"), -0.5)
    for colour, words, x, y, z in (
        (AZURE, "CARGO", -3, 0, -3.2),
        (CHERRY, "", -3.6, 2.2, -3.3),
        (GOLD, "EXPORT", 3.6, 0, -1.2),
    ):
        s.put(container(colour, words), x, z, y=y, solid=True)
    spare = [container(TEAL), container(AMBER)]
    for k, (x, y, z) in enumerate(
        ((-8.6, 0, -1), (-9, 2.2, -1), (9.4, 0, -4), (9.2, 2.2, -4), (-14, 0, -4), (14, 0, 1), (-9, 0, 4), (9.5, 0, 3))
    ):
        s.put(spare[k * 2 // 3 % 2], x, z, y=y, solid=True)
    s.move(freighter(), "bob", 7, 4.5, -0.7, -33)
    s.strew(rock(STEEL), [(-9.5, -42, 0, 7), (-13, -40, 90, 5), (-7.5, -38.5, 40, 3)], y=-0.8)
    s.put(lighthouse(), -9.5, -42, size=0.9, y=2)
    s.put(tower_crane(11, 8), 8.4, -7.5, -10)
    s.put(tower_crane(11, 8), -14, -7.5, 170)
    hills(s, PLUM, 150, 2.2)
    s.strew(
        lathe([(0.25, 0), (0.18, 0.4), (0.3, 0.5), (0.26, 0.62), (0, 0.66)], COAL, 10),
        [(x, -8.2) for x in range(-12, 13, 3)],
    )
    s.strew(crate(), [(-3.6, 2.6, 12, 1.1), (-3.1, 3.9, -20, 0.8), (1.4, -5.6, 0, 1.2), (2.7, -5.8, 25, 1)])
    s.put(gold_bars(), -3.6, 2.6, 20, y=1.1)
    s.put(gold_bars(), 4.2, -1.2, -20, y=2.2)
    s.strew(drum(CHERRY), [(3.9, 3), (3.2, 3.5), (-4.6, -0.8)], 0.9)
    s.strew(money_bag(), [(2.3, 1.5, 0, 0.9), (1.8, 1.9, 20, 0.7)])
    s.put(group(ring(r, 0.06, SAND, 16, 5).at(0, y) for r, y in ((0.45, 0.06), (0.33, 0.06), (0.4, 0.16))), 0.9, 6)
    s.put(swim_ring().turned(x=90), 5.1, 0.05, y=1.2)
    s.put(street_lamp(True), 0.4, -7.6, size=1.2)
    s.person("pirate", "brandish", -2.4, -2.5, 4.4, 8, deaths.PUSHED)
    s.person("minder", "guard", 2.5, -0.4, 2.2, -8, deaths.PUSHED)
    s.walker("hacker", "stroll", [(1.2, 1.6), (-1.8, 1.6), (-0.4, 3)], 0.03, deaths.FORWARDS, "carton")
    s.person("punk", "peek", -3.6, 1.5, 0.03, 8)
    return s


def prison():
    """12: a break-out under the searchlights. Five are on the move."""
    s = Stage(moods.MOONLIT, perches.parapet(STEEL), 8, 22, 13)
    s.land(mix(MOSS, SLATE, 0.4))
    s.floor(tiles(-8, 8, -7, 10, 1.15, 0.9, [mix(STEEL, IVORY, 0.4)]))
    s.put(prison_wall(44), 0, -7, solid=True)
    s.put(
        group(
            decal([(x, max(y, -1.1)) for x, y in star(9, 1.75, 1.35)], SLATE, 0.04),
            glowing(decal([(x, max(y, -1.1)) for x, y in star(8, 1.4, 1.15)], PLUM, 0.06).fading(AMBER, 0.8, -1.2)),
            (pole((x, 1.1, 0.1), (x * 1.6, 0.3, 0.3), 0.04, COAL, 5) for x in (-0.5, -0.15, 0.25, 0.55)),
            halo(2.4, AMBER, 0.3).at(0, 0, 0.5),
        ),
        -0.6,
        -7,
        y=1.1,
    )
    s.strew(rock(), [(-2.4, -6.3, 0, 0.9), (1.1, -6.4, 90, 0.8), (1.9, -6.1, 30, 0.45), (-3.1, -6, 60, 0.4)])
    s.put(sign("PRISON", 2.6, 0.7, NAVY, CHALK), 3, -6.95, y=2.9)
    s.strew(watchtower(), [(x, -7.2, 0, 1) for x in (-5.4, 5.6, -17, 17)])
    cell = group(
        glowing(decal(arch(0.8, 1.1), LAMP, 0.04)),
        (decal(oblong(0.07, 1.1), COAL, 0.06).at(x, 0.55) for x in (-0.22, 0, 0.22)),
    )
    s.put(
        group(
            box(13, 7, 5, BRICK, 0.1).at(0, 0, -2.5),
            masonry(13, 7, BRICK),
            pitched_roof(13.8, 5, 1.6, SLATE).at(0, 7),
            (cell.at(x, y) for x in spaced(-5.4, 5.4, 7) for y in (3.2, 5.2)),
        ),
        0,
        -15,
    )
    for x, to in ((-5.4, (-1.6, 0.1, 1.5)), (5.6, (2, 0.1, -1.5))):
        s.put(beam((x * 0.85, 6.5, -5.8), to, 1.7, LAMP, 0.3) + halo(1.2, LAMP, 0.9).at(x * 0.85, 6.5, -5.7))
        s.lamp(*to, 4.6)
    s.lamp(-0.6, 1, -5.6, 4.2, mix(LAMP, AMBER, 0.4))
    s.put(van(AZURE), -3.6, 6, -12, 0.72)
    s.put(barrier(), 2.6, 5.4, -10)
    s.piggy_bank(3.3, -5.8, -35)
    s.strew(drum(AMBER), [(4.6, -4.6), (5.2, -3.8), (-5, -4.4)])
    s.put(patch(1.5, 1.2, COAL, 0.06) + ring(0.75, 0.22, WOOD, 16, 6, 0.7) + ladder(0.9), 0.1, 5.4)
    s.strew(pine(), [*flanks(12, 8.5, -5), *around_eye(20, 48)], 1.3)
    hills(s, NAVY)
    s.walker("convict", "sneak", [(-0.6, -5.2), (-3.4, -3.4), (-1.4, -2.6)], 0.03, deaths.FORWARDS)
    s.walker("convict", "strut", [(0.2, 2.6), (2.4, 1.4), (0.6, 0.2)], 0.03, deaths.SIDEWAYS)
    s.walker("burglar", "stroll", [(-3, 1.6), (-0.6, 2), (-0.6, -1), (-3, -1.2)], 0.03, deaths.SPIN, "carton")
    s.walker("convict", "walk", [(3.6, -1.4), (0.8, -1.2), (1, -3.4), (3.4, -3.6)], 0.03, deaths.PLANK)
    s.person("wrecker", "brandish", 1.7, -5, 0.03, -10, deaths.FORWARDS)
    return s
