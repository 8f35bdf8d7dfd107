"""The three ranges: five shots for gold, and no people."""

from glb import Node, sphere_collider
from scope import moods, perches, targets
from scope.buildings import *
from scope.plants import *
from scope.props import *
from scope.scenes.surroundings import *
from scope.stage import Stage
from scope.vehicles import tractor


def prize_house():
    """5: six balloons drift before a fairground booth; each opens a door. The smaller and quicker, the more it pays."""
    s = Stage(moods.DUSK, perches.boards(CHERRY), 6, 20, 9)
    s.land(MOSS)
    s.floor(tiles(-7, 7, -4, 9, 1, 1, [IVORY, ROSE], stagger=0))
    wall = tint("#7f5fe8")
    s.put(
        group(
            box(8.4, 6.2, 3, wall, 0.1).at(0, 0, -1.5),
            (box(8.8, 0.3, 0.9, GOLD, 0.08).at(0, y, 0.1) for y in (0, 2.85)),
            awning(9, CHERRY, 0.8).at(0, 6.5),
            profile([(math.cos(a) * 3.2, math.sin(a) * 1.9) for a in spaced(0, math.pi, 17)], 0.4, wall).at(
                0, 6.2, -0.2
            ),
            sign("LUCKY", 3.4, 0.9, CHERRY, LAMP, GOLD, True).at(0, 7.05, 0.05),
            glowing(plate(star(5, 0.6, 0.3), 0.15, GOLD)).at(0, 8.5),
            (bulb().at(math.cos(a) * 3.05, 6.2 + math.sin(a) * 1.75, 0.1) for a in spaced(0.25, math.pi - 0.25, 11)),
            (bulb().at(x, 3, 0.6) for x in spaced(-4, 4, 13)),
            both(striped([(0.35, 0), (0.35, 6.4), (0.6, 6.5), (0, 7.9)], [CHERRY, CHALK], 12, 12).at(4.45, 0, 0.2)),
        ),
        0,
        -3.5,
    )
    s.block(-4.4, 4.4, -6.5, -3.5, 6.4)
    s.lamp(0, 3.5, -1.5, 11, pale(LAMP, 0.5))
    s.lamp(0, 0.5, 2.5, 6)
    for k, (gold, size, seconds, colour) in enumerate(
        (
            (120, 0.85, 3, AMBER),
            (150, 0.7, 2.4, CHERRY),
            (90, 0.95, 3.6, ROSE),
            (60, 1.1, 4.4, LEAF),
            (30, 1.3, 6, AZURE),
            (60, 1.1, 5, TEAL),
        )
    ):
        x, y = (k % 3 - 1) * 2.7, (3.15, 0.3)[k // 3]
        s.environment.append(targets.door_node(f"Door{k + 1}", (x, y, -3.45)))
        s.nodes.append(targets.door_target(f"Door{k + 1}", gold, size, seconds, colour, (x * 0.9, y + 1.55, -2)))
    s.move(ferris_wheel(6), "spin", 40, 5.5, 9.5, -27)
    s.put(both(pole((3, 0, 0), (0, 9.5, 0), 0.2, CHALK)), 5.5, -27.4)
    s.strew(big_top(), [(-8.5, -7, 20, 1.1), (15, -3, -30, 1), (-6, -22, 0, 1.6)])
    s.strew(big_top(AZURE), [(9, -7, -20, 1), (-15, -2, 30, 1)])
    s.strew(balloon_bunch(), [(-4.1, 1.6, 0, 0.8), (4.2, 1.2, 90, 0.8)])
    s.put(treasure_chest(), 2.3, 3.6, -25, 0.9)
    s.put(
        group(
            box(size, size, size, colour, 0.04).at(x, 0, z)
            + box(0.12, size + 0.02, size + 0.02, GOLD, 0).at(x, 0, z)
            + both(orb((0.14, 0.09, 0.06), GOLD, 8).at(0.12, size + 0.06)).at(x, 0, z)
            for size, colour, x, z in ((0.8, AZURE, 0, 0), (0.55, CHERRY, 0.85, 0.4))
        ),
        -2.5,
        3.5,
        15,
    )
    s.strew(coin_heap(), [(1.2, 4.2, 0, 0.6)])
    s.strew(tree(TEAL), around_eye(18, 44), 1.3)
    hills(s, PLUM)
    return s


def alpine_range():
    """10: boards rise behind hay bales on a mountain meadow."""
    s = Stage(moods.MORNING, perches.boards(WOOD) + perches.leaves(LEAF), 6.4, 20, 10)
    grass = tint("#6cc44a")
    s.land(grass, LIME)
    for k, (x, z) in enumerate(((-2.3, 1.5), (2.4, -0.5), (-0.4, -4), (-3.6, -7.5), (3.2, -9))):
        s.environment.append(targets.board_node(k + 1, (x, 2.1, z - 0.6)))
        s.strew(hay_bale(), [(x - 0.66, z, 0, 1), (x + 0.66, z, 4, 1)])
        s.put(sign(str(k + 1), 0.45, 0.45, CHERRY, CHALK), x, z + 0.42, y=0.38)
    s.strew(picket_fence(), [(x, -12.5, 0, 1) for x in range(-18, 19, 3)])
    s.put(both(pole((6, 0, 0), (6, 4.6, 0), 0.08, CHALK)) + bunting((-6, 4.5, 0), (6, 4.5, 0), count=20), 0, -12)
    s.strew(chalet(), [(-4.6, -19, 15, 1), (12, -16, -25, 1)])
    s.water(0, 16, -42, -22, AQUA, AZURE)
    s.strew(
        pine(),
        [
            (5.8, -15, 0, 1.2),
            (-9, -15, 0, 1.4),
            (-6.6, -3, 0, 0.9),
            (6.8, -4, 0, 1),
            *flanks(18, 7.5),
            *around_eye(36, 66, depth=8),
        ],
    )
    s.strew(mountain(tint("#7f8fd0")), around_eye(11, 100, depth=25, seed=1), 1.8)
    prize = targets.prize(50, sphere_collider(1.5), "boom", middle=(0, 2.6, 0))
    s.move(hot_air_balloon().scaled(0.7), "bob", 6, 5, 9, -32, prize)
    s.put(flag(CHERRY), 3.9, 2.4)
    s.put(crate(), 2.6, 4.6, -20, 0.8)
    s.put(
        shiny(
            lathe([(0.25, 0), (0.06, 0.1), (0.06, 0.3), (0.28, 0.5), (0.32, 0.8), (0, 0.7)], GOLD, 16)
            + both(ring(0.13, 0.03, GOLD, 10).turned(x=90).at(0.36, 0.6))
        ),
        2.6,
        4.6,
        y=0.8,
    )
    s.strew(rock(), [(-3, 5, 0, 0.9), (5, -6, 0, 1)])
    meadow(s, LEAF, lambda x, z: True, (CHALK, GOLD, ROSE), 200)
    return s


def mole_farm():
    """15: masked moles rob the vegetable patch, out of eight burrows."""
    s = Stage(moods.AUTUMN, perches.boards(CHALK) + perches.leaves(LIME), 8, 20, 15)
    s.land(tint("#7fc44a"), LIME)
    soil = tint("#c98d58")
    s.floor(
        lying(decal(rounded(9.6, 11, 1.2), soil)).at(0, 0, -0.9),
        *(lying(decal(rounded(8.2, 0.3, 0.14), deep(soil, 0.3), 0.035)).at(0, 0, z) for z in spaced(-5.2, 4, 13)),
    )
    holes = [(x, z) for z, xs in ((1.6, (-2.6, 0, 2.6)), (-1.6, (-1.5, 1.5)), (-4.9, (-3.5, 0, 3.5))) for x in xs]
    s.strew(targets.burrow(), [(x, z, k * 50, 1) for k, (x, z) in enumerate(holes)])
    s.nodes.append(
        Node("Mole_Object", children=[targets.mole_node(k + 1, (x, 0, z)) for k, (x, z) in enumerate(holes)])
    )
    s.strew(
        cabbage(),
        [
            (x, z)
            for z, xs in (
                (3.5, spaced(-3.6, 3.6, 7)),
                (1.6, (-1.3, 1.3)),
                (-1.6, (-3.9, -3, 0, 3, 3.9)),
                (-4.9, (-1.8, 1.8)),
            )
            for x in xs
        ],
        1.1,
    )
    s.strew(
        pumpkin(),
        [(-2.6, 5.3, 0, 1.3), (-1.8, 5.7, 30, 0.9), (2.4, 5.4, 0, 1.1), (5, -5.4, 0, 1.6), (-5.2, -5, 0, 1.4)],
    )
    s.strew(picket_fence(), [(x, -6.8, 0, 1) for x in range(-15, 16, 3)])
    s.strew(
        sunflower(),
        [(x, -7.4 - k % 2 * 0.5) for k, x in enumerate((-6.2, -5.3, -4.5, 4.2, 5, 5.9, 6.7))],
        turning=False,
    )
    s.put(barn(), -2.4, -13, 10, solid=True)
    s.put(silo(), -7.2, -16)
    s.put(mill_tower(), 5.2, -19)
    s.move(blades(4, 3.2, 0.9, CHALK), "spin", 10, 5.2, 5.6, -17.4)
    s.put(tractor(), 2.6, -9.6, 200)
    s.strew(hay_bale(), [(-5.6, -10, 20, 1), (-6, 1, 70, 1), (6, 2, -60, 1)])
    s.strew(tree(), [*flanks(12, 8), *around_eye(22, 46, depth=14)], 1.1)
    hills(s, LEAF)
    meadow(s, LEAF, lambda x, z: abs(x) > 4.7 or z > 4.9, count=220)
    return s
