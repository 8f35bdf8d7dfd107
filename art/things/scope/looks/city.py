"""The scenes in town, for those who come back."""

from scope import deaths, moods
from scope.looks.decor import *
from scope.looks.look import Look
from scope.parts import *
from scope.plants import bush, flower
from scope.props import balloon_bunch, bunting, gem, hot_air_balloon, parasol, snowman, street_lamp, traffic_cone
from scope.scenes.surroundings import drifting

FLAKES = drifting(["#ffffff"], 0.12, 30)
PETALS = drifting(["#ffb3d0", "#ffe0ec"])


def bank_in_snow(base):
    s = Look(base, moods.SNOWY, 9, 0.92)
    s.put(fir(), 4.5, -1.4, size=0.95)
    s.put(snowman(), -3.9, 4, 20, 0.95)
    s.put(sledge(), 1.1, 5, -60, 1.2)
    presents(s, [(1, 4.9, 0.4), (1.5, 5.2, 0.4), (3.7, 0.2), (5.2, 0.1), (4.5, 0.6)], 0.6)
    lights(s, (-5, 5.4, -4.6), (5, 5.4, -4.6), 0.5, 18, (CHERRY, GOLD, LEAF))
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "burglar", 130), (2, "professor"), (3, "convict"))
    s.act(1, clip="ride", road=((-1, 0.6), (-1.2, 2.6), (0.4, 1.8)), ride="sledge")
    s.act(3, clip="peek", ride="tub")
    s.wear("all/headCheck", santa_hat())
    return s


def bank_at_lantern_feast(base):
    s = Look(base, moods.FESTIVE, -10, lit=True)
    for z, y, sag in ((-3.4, 6.6, 0.7), (0.4, 6.4, 0.9), (3.6, 7.6, 0.9)):
        lantern_string(s, (-7.5, y, z), (7.5, y, z), sag, 9, (CHERRY, AMBER, CHERRY)[round(z) % 3])
    fireworks(s, (-9, 25, 5, ROSE), (3, 29, 6.5, GOLD), (13, 23, 4, AQUA))
    s.put(stall(CHERRY, AMBER), -4.6, 0.2, 25)
    s.put(stall(GOLD, CHERRY), 5, 0.4, -25)
    for x in (-2.6, 2.6):
        s.lamp(x, 1.5, -2, 6, mix(LAMP, AMBER, 0.3))
    s.recast((1, "ninja"), (2, "pirate", 60), (3, "punk"))
    s.act(1, clip="bounce", ride="trampoline")
    s.wear("npc1/headCheck", feathers())
    s.wear("npc3/headCheck", feathers((GOLD, CHERRY, GOLD)))
    return s


def bank_on_parade(base):
    s = Look(base, moods.SUMMER, 13)
    s.dye(20, 52, "#ff9fc0", 0.2)
    s.dye(5, 20, "#8f7bff", 0.3)
    s.put(duck(), -1.9, -2, -20, 1.15, 7.4)
    s.put(group(pole((x, 8.2, -2), (x * 2.2 - 1, 1, 0), 0.02, CHALK, 4) for x in (-2.6, -1.2)))
    for z in (-4, 1.5):
        s.put(bunting((-7, 6.4, z), (7, 6.4, z), 0.9, count=26))
    s.strew(balloon_bunch(), [(-4.2, 3.4, 0, 1), (4.6, 2.8, 60, 1), (4.4, -2.2, 20, 0.9), (-5, -1.8, 90, 0.9)])
    s.strew(traffic_cone(), [(-1.4, 7, 0, 1), (0, 7.2, 0, 1), (1.4, 7, 0, 1)])
    s.particles(drifting(["#ff6fa8", "#ffd23f", "#46b4ff", "#3dcf85"], 0.13, 34), 0, 6, 3, -80)
    s.recast((1, "punk", 60), (2, "boss", 100), (3, "hacker"))
    s.act(2, clip="float", death=deaths.DROP, ride="balloons")
    s.wear("npc1/headCheck", party_hat())
    s.wear("npc3/headCheck", party_hat(ROSE, CHALK))
    return s


def gallery_in_blossom(base):
    s = Look(base, moods.SPRING, -9, without=["leaves"])
    s.dye(15, 58, "#ff9fc4", 0.6)
    s.dye(60, 100, "#8fd45a", 0.3)
    s.strew(picnic(), [(-2.9, 4.4, 20, 1), (3.4, 3.3, -30, 0.9)])
    s.strew(umbrella(ROSE), [(4.6, 2.2, 0, 1), (-4.3, 2.4, 60, 1)])
    s.strew(flower(ROSE), scatter(40, -6, 6, 4.5, 8, 3), turning=False)
    s.particles(PETALS, 0, 6, 2, -60)
    s.recast((1, "ninja", 60), (2, "spy", 60), (3, "boss", -60))
    s.act(1, clip="hop", x=-1.8, z=3)
    s.act(2, ride="")
    s.wear("npc1/headCheck", bunny_ears())
    s.wear("npc2/headCheck", flower_wreath())
    return s


def gallery_of_ice(base):
    s = Look(base, moods.SNOW_NIGHT, 8, 0.9, lit=True, without=["leaves"])
    s.dye(15, 58, "#a9c8f2", 0.6)
    for x, z, size, colour in (
        (-3.6, 1.8, 2, AQUA),
        (3.6, 2, 2.2, VIOLET),
        (-3.9, -3, 2.4, ROSE),
        (4, -3.2, 2.1, AQUA),
    ):
        s.put(box(1.1, 0.5, 1.1, SNOW, 0.08), x, z)
        s.put(gem(colour), x, z, size=size * 0.7, y=0.5)
        s.lamp(x, 1, z, 3.2, mix(colour, WHITE, 0.5))
    s.put(igloo(), 2.4, 5.8, -20, 0.75)
    s.put(snowman(), -2.4, 5.6, 25, 0.85)
    lights(s, (-5, 5.6, -8.4), (5, 5.6, -8.4), 0.5, 18)
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "hacker"), (2, "minder", 60), (3, "convict", 170))
    s.act(1, clip="balance")
    s.act(2, clip="balance", ride="")
    s.wear("all/headCheck", earmuffs(), scarf())
    return s


def gallery_of_ghosts(base):
    s = Look(base, moods.SPOOKY, -6, lit=True, without=["leaves"])
    s.dye(60, 130, "#5f7a5a", 0.2)
    s.strew(
        jack(),
        [(-2.6, 5.4, 10, 2.4), (-1.7, 6, -10, 1.6), (2.9, 5.6, -15, 2.2), (4.3, 0.6, -20, 1.8), (-4.4, 0.8, 20, 1.8)],
    )
    s.strew(gravestone(), [(-4.2, -2.4, 10, 1.1), (-3.2, 2.9, 15, 0.9), (4.2, -2.6, -10, 1.1), (3.6, 3, -12, 0.9)])
    s.move(ghost(), "bob", 3, -3.2, 3.6, -5.8)
    s.move(ghost(), "bob", 4, 3.4, 4.2, -6)
    for x in (-3, 3):
        s.lamp(x, 1, 4.6, 4.4, mix(AMBER, LAMP, 0.4))
    s.recast((1, "professor"), (2, "ninja", 40), (3, "convict", 90))
    s.act(1, clip="peek", x=-1.6, z=2.4, ride="tub")
    s.act(2, ride="")
    s.wear("all/headCheck", witch_hat())
    return s


def roofs_at_daybreak(base):
    s = Look(base, moods.MORNING, 7, halos=False)
    s.dye(205, 290, "#a9cdf2", 0.2)
    s.dye(290, 335, "#ffc9a8", 0.2)
    laundry(s, (-5.4, 12, 0.6), (0.6, 11.9, 1.4))
    laundry(s, (0.6, 16.2, -5.6), (5.6, 16, -5.2))
    s.strew(parasol(GOLD), [(4.6, 1.4, 0, 0.85)], y=9.6)
    s.strew(bush(LEAF, ROSE), [(-5, 3.6, 0, 0.8), (5, 3.8, 0, 0.8), (1.2, 4, 0, 0.7)], y=9.6)
    s.recast((1, "burglar"), (2, "spy", -60), (3, "convict", 150))
    s.act(3, clip="stroll", road=((-1.6, 2.2), (1.6, 2.8), (1.2, 1.7)), ride="carton")
    s.wear("npc3/headCheck", party_hat(CHALK, AZURE))
    return s


def roofs_at_christmas(base):
    s = Look(base, moods.SNOW_NIGHT, -8, 0.92, lit=True)
    s.put(fir(), 4.4, 1.6, size=0.6, y=9.6)
    presents(
        s,
        [(-4.3, 0.9, 9.6), (-3.6, 1.5, 9.6), (3.4, 2.8, 9.6), (-4.9, -2.3, 12.6), (4.8, -4, 13.4), (4.2, -3.7, 13.4)],
        0.75,
    )
    s.put(sledge(), -1.6, 3.4, -70, 1.3, 9.6)
    s.put(snowman(), 2.2, 4, -10, 0.7, 9.6)
    lights(s, (-5.7, 12.5, -1.3), (0, 12.5, -1.3), 0.35, 12, (CHERRY, GOLD, LEAF))
    s.lamp(0, 11, 2, 5)
    s.particles(FLAKES, 0, 17, 3, -80)
    s.recast((1, "minder", 100), (2, "burglar"), (3, "hacker", -100))
    s.act(3, clip="peek", x=0.6, z=2, ride="tub")
    s.wear("npc1/headCheck", santa_hat())
    s.wear("npc2/headCheck", santa_hat(LEAF))
    s.wear("npc3/headCheck", antlers())
    return s


def roofs_with_balloons(base):
    s = Look(base, moods.EVENING, 5, halos=False)
    s.dye(270, 330, "#ff9a6b", 0.2)
    s.dye(160, 190, "#ffc95a", 0.3)
    for k, (x, y, z, size, colour) in enumerate(
        (
            (-5.6, 21, -22, 1.2, CHERRY),
            (5.2, 22.5, -26, 1.5, AZURE),
            (0.2, 24, -40, 1.5, GOLD),
            (-13, 24, -46, 1.6, VIOLET),
            (13, 19, -36, 1.4, LEAF),
        )
    ):
        s.move(hot_air_balloon(colour).scaled(size), "bob", 5 + k, x, y, z)
    s.put(bunting((-5.6, 12.4, -1), (5.8, 13, -2.6), 0.7, count=20))
    s.strew(balloon_bunch(), [(-5, 2.2, 0, 0.9), (5, 2.6, 40, 0.9)], y=9.6)
    s.recast((1, "punk"), (2, "pirate", -70), (3, "wrecker"))
    s.act(3, clip="float", x=-0.4, z=2, death=deaths.DROP, ride="balloons")
    s.wear("npc1/headCheck", diving_mask())
    return s


def site_at_night(base):
    s = Look(base, moods.STARRY, 8, lit=True)
    s.strew(spotlight_tower(), [(-5.6, -0.4, 25, 1.1), (6, 0.6, -25, 1.1)])
    for place in ((-2.2, 1, 0.8), (1.8, 1, 2.4), (-2, 4.5, -3.2), (0.6, 1, -1.6), (2.6, 1, -1)):
        s.lamp(*place, 5, mix(LAMP, WHITE, 0.4))
    lights(s, (-5, 6.1, -3.3), (0.7, 6.1, -3.3), 0.4, 12, (AMBER,))
    lights(s, (-5, 3.1, -3.2), (0.7, 3.1, -3.2), 0.4, 12, (AMBER,))
    s.strew(traffic_cone(), [(-1, 7.4, 0, 1), (0.6, 7.6, 0, 1), (2.4, 7.3, 0, 1)])
    s.recast((1, "convict"), (2, "hacker"), (3, "wrecker", 180))
    s.act(3, clip="peek", x=-0.6, z=1.6, ride="tub")
    s.wear("npc1/headCheck", hard_hat())
    s.wear("npc2/headCheck", hard_hat(AMBER))
    return s


def site_of_bones(base):
    s = Look(base, moods.SANDY, -10)
    s.dye(170, 215, "#d98a4a", 0.3)
    s.put(bones(7), -1.5, 4.5, 172, 0.56)
    s.put(patch(4.6, 2, tint("#b9804a")), -1.5, 4.5)
    s.strew(tent(CHALK), [(5.6, 1.2, -35, 1.1), (-5.9, -0.6, 35, 1.2)])
    s.strew(traffic_cone(), [(-2.4, 6.8, 0, 0.8), (3.6, 6.8, 0, 0.8)])
    s.recast((1, "bandit", -60), (2, "professor"), (3, "burglar", 60))
    s.act(3, clip="stroll", ride="carton")
    s.wear("npc2/headCheck", sombrero(OAK, MOSS))
    s.wear("npc3/headCheck", sombrero(SAND, BRICK))
    return s


def site_of_penguins(base):
    s = Look(base, moods.SNOWY, 4, 0.93)
    s.strew(igloo(), [(4, 3.4, -30, 0.95), (-4.6, 5, 30, 0.7)])
    for k, (x, z) in enumerate(((2.2, 4.6), (1.4, 5.3), (-3.1, 5.2), (-1, 5.8), (3, 6))):
        s.put(penguin(), x, z, 40 * k - 70, 1.05)
    s.put(snowman(), -5.4, 0.6, 20, 1.1)
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((1, "wrecker", 200), (2, "hacker", 120), (3, "minder", 160))
    s.act(3, clip="balance")
    s.wear("npc2/headCheck", earmuffs(AMBER), scarf(AMBER))
    s.wear("npc3/headCheck", earmuffs(), scarf())
    return s


def harbour_in_mist(base):
    s = Look(base, moods.MISTY, 8)
    s.dye(190, 225, "#6fb39a", 0.3)
    s.dye(335, 12, "#5f7fb0", 0.4)
    s.dye(30, 50, "#d97f5a", 0.5)
    s.strew(street_lamp(True), [(-4.4, 4.4, 0, 1), (4.9, 4.2, 0, 1), (-1.6, -7.4, 0, 1), (3.2, -7.4, 0, 1)])
    s.particles({**drifting(["#ffffff"], 1.6, 9), "fade": [0, 0.3, 0.3, 0]}, 0, 1.5, 4, 0)
    s.recast((1, "minder"), (2, "spy", -100), (3, "burglar"), (4, "convict", 120))
    s.act(3, ride="")
    s.act(4, x=-1.6, z=0.4, ride="tub")
    s.wear("npc1/headCheck", scarf(GOLD))
    s.wear("npc4/headCheck", scarf(AZURE))
    return s


def harbour_of_fireworks(base):
    s = Look(base, moods.FESTIVE, -9, lit=True)
    fireworks(s, (-11, 22, 6, GOLD), (2, 27, 7, ROSE), (12, 21, 5, AQUA), (-2, 17, 3.4, LIME))
    lantern_string(s, (-6, 9.2, -1.8), (6.4, 9.2, -1.8), 0.9, 9, AMBER)
    lights(s, (-5.9, 2.4, -2), (-0.6, 2.4, -2), 0.2, 10)
    for place in ((-2.4, 5.4, -1), (2.6, 3.4, 0.6), (0, 1, 2.6), (-2, 1, 0.4)):
        s.lamp(*place, 4.2)
    s.recast((1, "punk"), (2, "boss", 120), (3, "ninja"), (4, "pirate", 180))
    s.act(3, clip="float", x=-0.4, z=2.6, death=deaths.DROP, ride="balloons")
    s.wear("npc1/headCheck", party_hat())
    s.wear("npc3/headCheck", party_hat(GOLD, CHERRY))
    return s


def harbour_of_the_duck(base):
    s = Look(base, moods.SUMMER, 12)
    s.dye(335, 12, "#ff8fb0", 0.4)
    s.move(duck().scaled(3.6), "bob", 6, -5.5, -0.6, -27)
    s.strew(parasol(AZURE), [(-4.6, 3.4, 0, 1), (4.9, 4.6, 0, 1)])
    s.put(stall(AZURE, ROSE), 4.6, 1.8, -30)
    s.put(duck(), -1.2, 5.9, 30, 0.36)
    s.put(duck(), 0.1, 6.4, -40, 0.28)
    s.put(bunting((-6, 8.8, -2), (6.4, 8.8, -2), 0.7, count=24))
    s.recast((1, "burglar", 120), (2, "punk", 50), (3, "convict"), (4, "minder", 60))
    s.act(3, clip="ride", ride="skateboard")
    s.wear("npc1/headCheck", diving_mask())
    s.wear("npc3/headCheck", diving_mask())
    s.wear("npc4/headCheck", diving_mask())
    return s


def prison_sports_day(base):
    s = Look(base, moods.SUMMER, 8, halos=False)
    s.put(goal(), -0.7, -5.6, size=1.1)
    s.strew(ball_(), [(-1.4, 4.4, 0, 1.2), (2.4, 3.4, 0, 1.2), (-3.4, -0.2, 0, 1.1)])
    s.floor(
        *(sheet(x, x + 0.12, -5, 4.4, CHALK, 0.05) for x in (-4.2, 4.1)),
        sheet(-4.2, 4.2, 4.3, 4.42, CHALK, 0.05),
        sheet(-4.2, 4.2, -0.3, -0.18, CHALK, 0.05)
    )
    s.put(bunting((-5.4, 6, -6.4), (5.6, 6, -6.4), 0.9, count=24))
    s.strew(balloon_bunch(), [(-4.9, -2.6, 0, 1), (5, -2.8, 50, 1)])
    s.recast((1, "punk"), (2, "hacker", 100), (3, "convict", 190), (4, "minder", 100), (5, "boss", 60))
    s.act(3, clip="bounce", x=-2.4, z=-0.6, ride="trampoline")
    s.wear("npc3/headCheck", crown())
    return s


def prison_of_reindeer(base):
    s = Look(base, moods.SNOWY, -8, 0.92, halos=False)
    s.put(sledge(), -2.6, 5, -50, 1.7)
    presents(s, [(-2.4, 4.9, 0.5), (-3, 5.3, 0.5), (2.6, 4.6), (3.3, 4.3), (2.9, 5.2)], 0.75)
    s.put(fir(), 4.9, 1.6, size=0.95)
    s.put(snowman(), -5, -1.6, 20, 1.05)
    s.particles(FLAKES, 0, 6, 4, -80)
    s.recast((2, "minder", 20), (3, "burglar", 130), (4, "hacker"), (5, "professor"))
    s.act(1, clip="ride", ride="sledge")
    s.act(3, ride="")
    s.wear("all/headCheck", antlers())
    return s


def prison_of_ghosts(base):
    s = Look(base, moods.SPOOKY, 4, lit=True)
    s.strew(
        gravestone(),
        [(-4.4, 3.4, 15, 1.2), (-3.2, 4.6, 8, 1), (4.2, 3.2, -15, 1.2), (3.1, 4.8, -8, 1), (-4.8, -0.6, 10, 1.1)],
    )
    s.strew(jack(), [(-2, 5.6, 10, 2), (1.8, 5.8, -10, 2.2), (4.9, 0.4, -20, 1.8)])
    for k, (x, y, z) in enumerate(((-3.9, 4.8, -6), (4, 5.2, -6), (0.2, 6, -9))):
        s.move(ghost().scaled(1.2), "bob", 3 + k, x, y, z)
    s.lamp(-1.6, 1, 2, 5, mix(AMBER, LAMP, 0.4))
    s.lamp(2, 1, -1, 5, mix(AMBER, LAMP, 0.4))
    s.recast((1, "burglar", 40), (2, "professor"), (3, "ninja"), (4, "punk", 60), (5, "pirate", 100))
    s.act(2, clip="scared", x=1, z=1.4)
    s.act(3, clip="scared", x=-1.8, z=0.4, ride="")
    s.wear("npc1/headCheck", witch_hat())
    s.wear("npc3/headCheck", witch_hat(COAL, LIME))
    return s


LOOKS = {
    1: (bank_in_snow, bank_at_lantern_feast, bank_on_parade),
    2: (gallery_in_blossom, gallery_of_ice, gallery_of_ghosts),
    4: (roofs_at_daybreak, roofs_at_christmas, roofs_with_balloons),
    6: (site_at_night, site_of_bones, site_of_penguins),
    8: (harbour_in_mist, harbour_of_fireworks, harbour_of_the_duck),
    12: (prison_sports_day, prison_of_reindeer, prison_of_ghosts),
}
