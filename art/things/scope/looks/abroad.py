"""The scenes far from town, for those who come back."""

from scope import deaths, moods
from scope.looks.city import FLAKES, PETALS
from scope.looks.decor import *
from scope.looks.look import Look
from scope.parts import *
from scope.plants import flower, tuft
from scope.props import balloon_bunch, bunting, parasol, snowman, swim_ring
from scope.scenes.surroundings import drifting


def town_by_the_fire(base):
    s = Look(base, moods.STARRY, 7, lit=True)
    campfire(s, 1.3, 1.4, 1.2, 6.5)
    campfire(s, -4.2, 1.9, 0.8, 4)
    lights(s, (-5, 5.6, -2.4), (5.4, 5.4, -3.4), 0.7, 18, (AMBER, LAMP))
    for x, z in ((-2.3, -3), (3.2, -4)):
        s.lamp(x, 4, z, 5)
        s.lamp(x, 1, z + 0.5, 4)
    s.recast((1, "pirate", -50), (2, "convict"), (3, "wrecker"))
    s.act(3, clip="party", ride="")
    s.wear("npc2/headCheck", feathers())
    return s


def town_in_snow(base):
    s = Look(base, moods.SNOWY, -8, 0.93)
    s.put(fir(), 0.7, -3.6, size=0.8)
    s.put(sledge(), -3, 5.2, 40, 1.4)
    presents(s, [(-3, 5.2, 0.45), (-2.7, 4.7, 0.45), (0, -2.3), (1.6, -2.4)], 0.6)
    s.put(snowman(), 2.9, 4.6, -20, 0.95)
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "burglar"), (2, "minder", 90), (3, "hacker", 200))
    s.act(3, clip="ride", road=((-1, 0.4), (0.9, 1.6), (-0.4, 2.4)), ride="sledge")
    s.wear("npc1/headCheck", santa_hat())
    s.wear("npc2/headCheck", santa_hat())
    s.wear("npc3/headCheck", antlers())
    return s


def town_at_carnival(base):
    s = Look(base, moods.SUMMER, 10)
    s.dye(25, 38, "#c9d97a", 0.3)
    s.dye(38, 50, "#ff7fa0", 0.5)
    s.dye(165, 185, "#8f7bff", 0.3)
    for z, y in ((-2, 7.2), (1, 7.6)):
        s.put(bunting((-7, y, z), (7, y, z), 1, count=26))
    s.put(stall(LEAF, AMBER), -4.6, 1.4, 30)
    s.put(stall(ROSE, LIME), 4.9, -1.4, -30)
    s.strew(balloon_bunch(), [(-2.4, 4.6, 0, 0.9), (3.2, 4.4, 60, 0.9)])
    s.recast((1, "minder", 120), (2, "punk", 40), (3, "burglar", 180))
    s.act(3, clip="bounce", ride="trampoline")
    s.wear("npc1/headCheck", sombrero())
    s.wear("npc3/headCheck", sombrero(CHERRY, GOLD))
    return s


def pool_by_neon(base):
    s = Look(base, moods.FESTIVE, -8, lit=True)
    lights(s, (-6, 6.2, -6.6), (6, 6.2, -6.6), 0.8, 22, (ROSE, AQUA, GOLD))
    lights(s, (-6, 6.4, 0), (6, 6.4, 0), 1, 22, (GOLD, ROSE, AQUA))
    neon = lambda colour, wide, long: glowing(
        tube([(x, 0, z) for x, z in rounded(wide, long, 0.7)], 0.06, colour, 5, closed=True)
    )
    s.put(neon(ROSE, 5.9, 7.9), 0, 1.4, y=0.24)
    s.put(neon(AQUA, 5.2, 7.2), 0, 1.4, y=0.14)
    s.put(
        group(
            beam((0, 0, 0), (x, 26, 0), 2.4, colour, 0.3)
            for x, colour in ((-12, ROSE), (-4, AQUA), (5, GOLD), (13, VIOLET))
        ),
        0,
        -16,
    )
    for place, colour in (
        ((-3.4, 1, -3.6), ROSE),
        ((3.6, 1, -1), AQUA),
        ((0.5, 2.4, -2.4), GOLD),
        ((2.4, 4, -8), ROSE),
        ((0, 0.4, 1.6), AQUA),
    ):
        s.lamp(*place, 4.6, mix(colour, WHITE, 0.55))
    s.recast((1, "punk"), (2, "hacker"), (3, "spy", 60), (4, "burglar", 60))
    s.act(4, clip="bounce", x=-2.6, z=-4.2, ride="trampoline")
    s.wear("npc2/headCheck", party_hat(ROSE, GOLD))
    s.wear("npc4/headCheck", party_hat(LIME, VIOLET))
    return s


def pool_of_ice(base):
    s = Look(base, moods.SNOWY, 10, 0.9, without=["bob"])
    for k, (x, z) in enumerate(((-1.5, 3.4), (0.9, 2.4), (-0.6, 0.8), (1.7, 4.2))):
        s.put(penguin(), x, z, 60 * k - 90, 1.15, 0.06)
    s.put(igloo(), -4.4, 3.6, 40, 0.85)
    s.put(snowman(), 4.6, 4.6, -25, 1)
    s.floor(
        *(
            lying(decal(oblong(0.06, 1.6), CHALK, 0.09)).turned(y=t).at(x, 0, z)
            for x, z, t in ((-0.9, 2.2, 30), (0.6, 3.6, -50), (1.2, 0.6, 80), (-1.6, 0.3, 10))
        )
    )
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "convict", 170), (2, "professor"), (3, "hacker", 60), (4, "minder", 130))
    s.act(3, clip="balance")
    s.act(4, clip="balance")
    s.wear("all/headCheck", earmuffs(), scarf())
    return s


def pool_of_torches(base):
    s = Look(base, moods.EVENING, -4)
    s.dye(350, 25, "#f7e3b0", 0.25)
    s.dye(165, 180, "#d9543f", 0.4)
    torches(s, (-3.4, -1.6), (-3.4, 5.2), (3.1, 5.6), (3.2, -2.2), (-2.9, -6.6), (2.9, -6.6))
    s.strew(flower(ROSE), scatter(30, -6.5, -3.8, -3, 7, 5), turning=False)
    s.put(swim_ring(LIME), -4.4, 4.6, y=0.1)
    s.recast((1, "pirate", 150), (2, "minder", 60), (3, "convict", 90), (4, "spy", 100))
    s.act(4, ride="walking_bush")
    s.wear("all/headCheck", flower_wreath())
    return s


def cove_by_the_fire(base):
    s = Look(base, moods.STARRY, 8)
    campfire(s, -1.4, 1.2, 1.3, 7)
    torches(s, (-4, 3.8), (3.2, 4.4), (4.4, -1.6), (-4.2, -1.6))
    s.strew(tent(AMBER), [(5.2, 0.8, -40, 1.1)])
    s.recast((1, "ninja"), (2, "boss", 40), (3, "punk"), (4, "convict", 40))
    s.act(2, clip="wave", death=deaths.FLUNG, ride="")
    s.act(4, clip="stroll", road=((-0.9, -2.4), (-3, -1.2), (-1, -1)), ride="walking_bush")
    s.wear("npc3/headCheck", feathers())
    return s


def cove_on_holiday(base):
    s = Look(base, moods.EVENING, -10)
    s.dye(30, 46, "#ffc9b8", 0.25, 0.62)
    s.dye(165, 215, "#b98ae0", 0.3)
    s.strew(parasol(), [(-4.9, 2.6, 0, 1), (5.2, -0.6, 0, 1.05)])
    s.strew(parasol(AZURE), [(3.9, 4.2, 0, 1), (-5, -1.6, 0, 1.05)])
    s.put(duck(), 2.2, 5.2, -30, 0.5)
    net = [pole((-2.6, 0, 0), (-2.6, 2, 0), 0.06, CHALK), pole((2.6, 0, 0), (2.6, 2, 0), 0.06, CHALK)]
    net += [pole((-2.6, y, 0), (2.6, y, 0), 0.02, CHALK, 4) for y in (1.3, 1.6, 1.95)]
    s.put(group(net, (pole((x, 1.3, 0), (x, 1.95, 0), 0.012, CHALK, 3) for x in spaced(-2.6, 2.6, 15))), 0, -4.2)
    s.recast((1, "minder", 60), (2, "punk", -60), (3, "burglar"), (4, "hacker", 60))
    s.act(2, clip="bounce", death=deaths.FLUNG, ride="trampoline")
    s.act(4, x=-0.6, z=-1.6)
    s.wear("all/headCheck", diving_mask())
    return s


def cove_of_ice(base):
    s = Look(base, moods.SNOWY, 5, 0.93)
    s.dye(165, 215, "#bfe4f7", 0.3)
    for k, (x, z) in enumerate(((-3.4, 4), (-2.7, 5), (2.4, 4.4), (3.2, 3.6), (1.6, 5.4))):
        s.put(penguin(), x, z, 50 * k - 100, 1.15)
    s.put(igloo(), 5.9, -1.8, -30, 0.95)
    s.put(snowman(), -4.6, -1.4, 25, 1.1)
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "pirate", 200), (2, "wrecker", 160), (3, "convict", 180), (4, "burglar"))
    s.act(2, clip="scared", death=deaths.FLUNG, ride="")
    s.act(4, clip="balance", road=((-0.9, -2.4), (-3, -1.2), (-1, -1)), ride="")
    s.wear("npc4/headCheck", santa_hat(AZURE), scarf(AZURE))
    return s


def temple_in_autumn(base):
    s = Look(base, moods.GOLDEN, -8)
    s.dye(318, 352, "#f0602e", 0.12)
    s.dye(85, 150, "#d9b45a", 0.25)
    s.strew(jack(), [(-4.4, 2.2, 10, 1.6), (3.9, 3.9, -10, 1.8)])
    s.strew(umbrella(CHERRY), [(4.8, 3.2, 0, 1.2), (-4.9, -0.6, 50, 1.2)])
    s.particles(drifting(["#f0602e", "#ffb13d"], 0.16), 0, 6, 2, -60)
    s.recast((1, "bandit"), (2, "ninja", -20), (3, "pirate", -30), (4, "minder"))
    s.act(2, clip="aim", ride="")
    s.act(4, ride="walking_bush")
    s.wear("npc4/headCheck", sombrero(OAK, COAL))
    return s


def temple_by_lanterns(base):
    s = Look(base, moods.SNOW_NIGHT, 8, 0.92, lit=True)
    s.dye(318, 352, "#c9d6f7", 0.12)
    for z, y in ((-3.4, 5.9), (0.6, 6.4), (4, 6.9)):
        lantern_string(s, (-6, y, z), (6, y, z), 0.9, 9)
    s.strew(snowman(), [(3.9, 3.2, -20, 0.95)])
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "burglar", 160), (2, "punk"), (3, "ninja", -60), (4, "hacker"))
    s.act(3, clip="balance")
    s.wear("npc1/headCheck", scarf())
    s.wear("npc2/headCheck", earmuffs(), scarf(AZURE))
    s.wear("npc4/headCheck", scarf(GOLD))
    return s


def temple_of_kites(base):
    s = Look(base, moods.SUMMER, 4)
    s.dye(318, 352, "#5fbf4a", 0.12)
    for k, (x, y, z, size) in enumerate(
        ((-5.5, 11, -14, 1.6), (4.8, 12.2, -16, 1.9), (0, 14.6, -24, 2.1), (8.5, 8.6, -14, 1.3))
    ):
        s.move(kite(CANDY[k], CANDY[(k + 2) % 6]).scaled(size), "swing", 3 + k, x, y, z)
        s.put(pole((x, y - size, z), (x * 0.4, 1, -3), 0.012, CHALK, 3))
    s.put(bunting((-5.4, 5.2, -3.4), (5.4, 5.2, -3.4), 0.8, count=22))
    s.recast((1, "spy", 60), (2, "boss", 180), (3, "convict"), (4, "ninja", -40))
    s.act(2, clip="gloat", ride="")
    s.act(3, clip="float", x=-2, z=0.6, death=deaths.DROP, ride="balloons")
    s.wear("npc3/headCheck", party_hat())
    return s


def pole_of_penguins(base):
    s = Look(base, moods.EVENING, -8, halos=False)
    s.dye(165, 200, "#e0905a", 0.3)
    s.strew(igloo(), [(-4.3, 0.2, 35, 0.9), (5, 1.6, -35, 0.85)])
    for k, (x, z) in enumerate(((-2.8, 4.4), (-2, 5), (2.3, 4.8), (3, 5.4), (0.6, 6), (4, 3.2))):
        s.put(penguin(), x, z, 50 * k - 120, 1.2)
    s.recast((1, "boss", 90), (2, "wrecker"), (3, "punk", 40), (4, "burglar", 120))
    s.act(4, clip="hop", x=1.8, z=0.6, ride="")
    s.wear("npc4/headCheck", earmuffs(CHERRY), scarf())
    return s


def pole_of_aliens(base):
    s = Look(base, moods.STARRY, 9, lit=True)
    s.move(ufo().scaled(1.3), "bob", 4, -3.4, 10.4, -12)
    s.move(ufo(VIOLET).scaled(0.9), "bob", 5, 6, 13, -20)
    s.put(
        group(
            beam((-3.4, 10, -11), (-3.2, 3.8, -5), 1.5, LIME, 0.55), beam((6, 12.6, -19), (6.6, 0, -10), 2.4, LIME, 0.4)
        )
    )
    for place in ((-3, 4.4, -4.6), (1.4, 1, 0), (-1.6, 1, 0.6), (3.6, 2.6, -1.4)):
        s.lamp(*place, 4.6, mix(LIME, WHITE, 0.55))
    s.recast((1, "hacker"), (2, "minder", 100), (3, "convict", 100), (4, "ninja", 200))
    s.act(4, clip="float", x=1.4, z=1, death=deaths.DROP, ride="balloons")
    s.wear("all/headCheck", helmet())
    return s


def pole_in_spring(base):
    s = Look(base, moods.SPRING, 3, halos=False, without=["particles"])
    s.dye(212, 232, "#9fd66a", 0.05)
    s.strew(flower(ROSE), scatter(60, -6, 6, -4, 8, 3), turning=False)
    s.strew(flower(GOLD), scatter(60, -6, 6, -4, 8, 4), turning=False)
    s.strew(tuft(LEAF), scatter(90, -7, 7, -4, 8, 5))
    s.strew(picnic(), [(-2.6, 4.8, 20, 1)])
    s.particles(PETALS, 0, 6, 2, -60)
    s.recast((1, "spy"), (2, "punk"), (3, "professor", 60), (4, "wrecker", 180))
    s.act(3, ride="walking_bush")
    s.act(4, clip="strut", ride="")
    s.wear("npc2/headCheck", flower_wreath())
    return s


def train_at_night(base):
    s = Look(base, moods.STARRY, 6, lit=True)
    campfire(s, 2.6, 4.6, 1, 5)
    s.strew(tent(CHALK), [(-3.9, 4, 30, 1)])
    for x in (-4, -1, 2, 5):
        s.lamp(x, 2.6, 0.4, 3.4)
    s.strew(torch(), [(x, 2.2, 0, 1) for x in (-4.6, -1.4, 4.4)])
    s.recast((1, "ninja"), (2, "convict", 60), (3, "minder"))
    s.act(1, clip="hop")
    s.wear("npc3/headCheck", helmet(GOLD))
    return s


def train_of_presents(base):
    s = Look(base, moods.SNOWY, -7, 0.93)
    s.put(fir(), -3.9, -4.6, size=0.9)
    presents(s, [(-2.6, 4.4), (-1.9, 4.9), (2.4, 4.2), (0.6, 5.2)], 0.85)
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "burglar", 120), (2, "hacker", 40), (3, "minder", 20))
    s.act(1, clip="party")
    s.wear("all/headCheck", santa_hat())
    return s


def train_through_flowers(base):
    s = Look(base, moods.SPRING, 9)
    s.dye(10, 42, "#8fce5a", 0.3)
    for k, colour in enumerate((ROSE, GOLD, VIOLET, CHALK)):
        s.strew(flower(colour), scatter(16, -5, 5, 2, 8, k), 2.3, False)
    s.particles(PETALS, 0, 6, 2, -60)
    s.recast((1, "spy", 60), (2, "punk"), (3, "pirate", 100))
    s.act(2, clip="wave")
    s.wear("npc1/headCheck", flower_wreath())
    return s


LOOKS = {
    3: (town_by_the_fire, town_in_snow, town_at_carnival),
    7: (pool_by_neon, pool_of_ice, pool_of_torches),
    9: (cove_by_the_fire, cove_on_holiday, cove_of_ice),
    11: (temple_in_autumn, temple_by_lanterns, temple_of_kites),
    13: (pole_of_penguins, pole_of_aliens, pole_in_spring),
    14: (train_at_night, train_of_presents, train_through_flowers),
}
