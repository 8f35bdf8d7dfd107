"""The three ranges for those who come back. What is shot at has changed, too."""

from scope import moods
from scope.looks.city import FLAKES, PETALS
from scope.looks.decor import *
from scope.looks.look import Look
from scope.parts import *
from scope.plants import flower
from scope.props import balloon_bunch, bunting, hot_air_balloon, parasol, snowman
from scope.scenes.surroundings import drifting

# ---- 5: balloons, whose middle is "level5Check"


def fair_of_fish(base):
    s = Look(base, moods.SUMMER, 0, halos=False)
    fin = plate([(0, 0.1), (0.42, 0.36), (0.34, 0), (0.42, -0.36), (0, -0.1)], 0.05, GOLD, 0.01)
    s.wear(
        "level5Check",
        fin.at(0.5, 0, -0.04),
        both(orb((0.1, 0.12, 0.06), CHALK, 10) + orb(0.05, COAL, 8).at(0, 0, 0.05)).at(-0.1, 0.33, 0.36),
    )
    s.strew(parasol(AZURE), [(-4.4, 3, 0, 1), (4.6, 2.8, 0, 1)])
    s.put(duck(), -2.2, 5, 25, 0.55)
    s.put(duck(), 3.1, 5.2, -35, 0.4)
    s.particles(drifting(["#bfefff", "#ffffff"], 0.2, 20), 0, 1, 4, 90)
    return s


def fair_of_bats(base):
    s = Look(base, moods.SPOOKY, 0)
    s.dye(330, 15, "#5f3f7f", 0.4)
    wing = plate(
        [(0, 0.05), (0.25, 0.34), (0.62, 0.4), (0.55, 0.14), (0.4, 0.12), (0.34, -0.06), (0.18, -0.02), (0.1, -0.14)],
        0.04,
        COAL,
        0.01,
    )
    ears = both(lathe([(0.1, 0), (0, 0.24)], COAL, 6).at(0.2, 0.46))
    s.wear("level5Check", both(wing.at(0.42, 0.1, -0.05)), ears)
    s.strew(jack(), [(-2.4, 4.8, 10, 2.4), (2.7, 4.9, -10, 2.6), (-4.4, 1.4, 25, 2), (4.5, 1.2, -25, 2)])
    s.strew(gravestone(), [(-5, 3.4, 10, 1.1), (5, 3.4, -10, 1.1)])
    return s


def fair_in_snow(base):
    s = Look(base, moods.SNOW_NIGHT, 0, 0.9)
    s.wear("level5Check", santa_hat().scaled(0.95).at(0, 0.3))
    s.put(fir(), -4.6, 1.2, size=0.8)
    s.put(snowman(), 4.5, 1.6, -20, 1)
    presents(s, [(-2.6, 5), (-1.9, 5.4), (2.6, 5.2), (3.3, 4.8), (-3.9, 2.8)], 0.7)
    s.particles(FLAKES, 0, 6, 4, -80)
    return s


# ---- 10: boards, whose player's side is -z


def around_board(petal, count, turn=0):
    return group(petal.at(0, 1.3).turned(z=360 * k / count + turn) for k in range(count)).turned(y=180)


def meadow_in_snow(base):
    s = Look(base, moods.SNOWY, 6, 0.9)
    s.wear(
        "board",
        around_board(orb((0.26, 0.2, 0.16), PINE, 8), 14),
        around_board(orb(0.1, CHERRY, 8).at(0, 0, 0.16), 7, 12),
    )
    s.put(fir(), -3.9, 3.2, size=0.75)
    s.put(snowman(), 4.3, 3, -20, 1)
    presents(s, [(3.2, 5.2), (-2.8, 5.4), (-2.1, 5.6)], 0.7)
    s.particles(FLAKES, 0, 6, 4, -80)
    return s


def meadow_of_sunflowers(base):
    s = Look(base, moods.GOLDEN, -7)
    s.dye(80, 150, "#e0b03f", 0.3)
    s.wear(
        "board",
        around_board(orb((0.2, 0.4, 0.05), GOLD, 8).at(0, 0.12), 14),
        around_board(orb((0.18, 0.34, 0.04), AMBER, 8).at(0, 0.1, -0.05), 14, 13),
    )
    s.move(hot_air_balloon(AZURE), "bob", 5, -6.5, 9, -30)
    s.put(stall(AMBER, GOLD), 4.7, 2.8, -30)
    s.particles(drifting(["#ffb13d", "#ffe27a"], 0.15), 0, 6, 2, -60)
    return s


def meadow_of_stars(base):
    s = Look(base, moods.STARRY, 3, lit=True)
    ray = glowing(decal([(-0.16, 0), (0.16, 0), (0, 0.62)], LAMP, 0))
    s.wear("board", around_board(ray, 10), halo(2, AMBER, 0.25).turned(y=180).at(0, 0, -0.2))
    campfire(s, -3.7, 3.4, 1, 5)
    s.strew(tent(AMBER), [(4.6, 3.2, -30, 1.1)])
    for x, z in ((-2.3, 2.3), (2.4, 0.3), (-0.4, -3.2), (-3.6, -6.6), (3.2, -8.2)):
        s.lamp(x, 1, z, 3.4)
    for x, y, long in ((-14, 26, 9), (6, 30, 11), (17, 22, 7)):
        s.put(beam((x, y, -60), (x + long, y + long * 0.5, -60), 0.5, LAMP, 0.8) + halo(1.4, LAMP, 0.9).at(x, y, -60))
    return s


# ---- 15: moles, whose heads are 0.95 above the middle of "Sphere"


def on_mole(hat):
    """Flat, so that the number above stays free."""
    return hat.scaled(1.45, 0.62, 1.45).at(0, 1.08, -0.06)


def patch_in_snow(base):
    s = Look(base, moods.SNOWY, 7, 0.85)
    s.wear("Sphere", on_mole(santa_hat()))
    s.put(snowman(), -4.9, 2.6, 25, 1.05)
    s.put(fir(), 5, -2.6, size=0.85)
    presents(s, [(-1.4, 5.4), (0.2, 5.6), (3.6, 5)], 0.7)
    s.particles(FLAKES, 0, 6, 4, -80)
    return s


def patch_at_easter(base):
    s = Look(base, moods.SPRING, -7)
    s.dye(345, 15, "#5fa8e8", 0.5)
    s.dye(110, 160, "#ff9fc4", 0.3)
    s.dye(20, 40, "#b98a6f", 0.45)
    s.wear(
        "Sphere",
        both(
            orb((0.13, 0.4, 0.07), CHALK, 10).turned(z=-62).at(0.72, 1.32)
            + orb((0.07, 0.3, 0.05), ROSE, 8).turned(z=-62).at(0.72, 1.32, 0.05)
        ),
    )
    for k, (x, z) in enumerate(
        ((-3.4, 5.2), (-0.4, 5.6), (1, 5.3), (3.6, 5.4), (-4.8, 0.4), (4.8, 0.2), (-4.6, -3), (4.7, -3.2))
    ):
        s.put(
            shiny(
                striped([(0.2, 0.02), (0.33, 0.25), (0.3, 0.5), (0.17, 0.72), (0, 0.8)], [CANDY[k % 6], CHALK], 14, 7)
            ),
            x,
            z,
            20 * k,
            1.1,
        )
    s.strew(flower(ROSE), scatter(70, -7, 7, 4.8, 8, 5), 1.4, False)
    s.particles(PETALS, 0, 6, 2, -60)
    return s


def patch_of_witches(base):
    s = Look(base, moods.SPOOKY, 4, lit=True)
    s.wear("Sphere", on_mole(witch_hat(VIOLET, LIME)))
    s.strew(
        jack(),
        [(-3.8, 5.2, 10, 2.4), (-0.8, 5.7, 0, 1.9), (3.4, 5.4, -10, 2.6), (-4.9, -1, 20, 2), (4.9, -1.2, -20, 2)],
    )
    s.move(ghost().scaled(1.2), "bob", 3, -4.6, 2.4, -6.4)
    s.move(ghost().scaled(1.2), "bob", 4, 4.4, 2.8, -6.6)
    for x, z in ((-2.6, 1.8), (0, 1.8), (2.6, 1.8), (-1.5, -1.4), (1.5, -1.4), (0, -4.6)):
        s.lamp(x, 0.8, z, 3, mix(AMBER, LAMP, 0.5))
    return s


LOOKS = {
    5: (fair_of_fish, fair_of_bats, fair_in_snow),
    10: (meadow_in_snow, meadow_of_sunflowers, meadow_of_stars),
    15: (patch_in_snow, patch_at_easter, patch_of_witches),
}
