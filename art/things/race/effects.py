"""Splashes, bursts, words and tails of the race. Each starts when its node enters the scene.

Racers and camera travel at 20 a second, so what happens at an obstacle is thrown ahead, or nobody would see it, and
what happens on a racer follows him.
"""
import math

from bursts import LIGHT, fling, spark, thrown
from glb import Node
from race.items import BLOCKS, on_floor
from race.particles import BACK, FOAM, PARTY, UP, emitter
from race.worlds.common import circle
from shapes import *

GOLDEN = ["#ffe23f", "#ffc21f", "#fff6b8"]
CHEST = (0, 0.4, 0)
POP = [0.3, 1.15, 1, 0.9, 0]


def effect(name, *emitters):
    return Node(name, children=list(emitters))


def burst(picture, count, colors, size, speed, life=(0.35, 0.6), at=CHEST, **more):
    data = {"drag": 3, "grow": POP, "turn": (0, 360), **more}
    return emitter(at, UP, picture, burst=count, colors=colors, size=size, speed=speed, life=life, **data)


def flash(picture, colour, size, life=0.22, at=CHEST, **more):
    """One picture that swells and fades."""
    return emitter(at,
                   UP,
                   picture,
                   burst=1,
                   colors=[colour],
                   size=size,
                   life=life,
                   grow=[0.3, 0.85, 1],
                   fade=[1, 1, 0],
                   **more)


def word(picture):
    """A comic word that pops up beside the racer, clear of the slide ahead and of its walls."""
    return emitter((-0.85, 1.05, -0.6),
                   UP,
                   picture,
                   burst=1,
                   size=0.95,
                   life=0.9,
                   speed=0.3,
                   spread=0,
                   follow=True,
                   grow=[0.2, 1.2, 1, 1, 1, 1, 1],
                   fade=[1, 1, 1, 1, 0])


# ---- in the pool


def splash():
    above = (0, 0.25, 0)
    return effect(
        "LuoShui_ShuiHua",
        burst("foam", 26, FOAM, (0.6, 1.1), (5, 10), (0.7, 0.95), above, spread=13, gravity=15, drag=0.5, radius=0.3),
        burst("foam", 40, FOAM, (0.3, 0.7), (4, 7), (0.55, 0.9), above, spread=62, gravity=11, drag=0.8, radius=0.5),
        burst("paper", 36, PARTY, (0.18, 0.3), (7, 13), (0.85, 1), above, spread=36, gravity=6, spin=(-500, 500)))


def bubbles(name, radius):
    return effect(
        name,
        emitter((0, 0, 0),
                UP,
                "bubble",
                rate=40,
                life=(0.5, 0.9),
                radius=radius,
                speed=(1, 2.4),
                spread=25,
                size=(0.14, 0.42),
                grow=[0.4, 1, 1.1],
                fade=[1, 1, 0]))


def landing_splash():
    """A crown of water around a racer who comes down on the slide, or beside it."""
    return effect(
        "LuoDi_ShuiHua",
        burst("foam", 26, FOAM, (0.2, 0.36), (5, 7.5), (0.4, 0.6), (0, 0.1, 0), follow=True, spread=58, gravity=15,
              drag=0.6, radius=0.6),
        burst("foam", 14, FOAM, (0.14, 0.26), (3, 5), (0.3, 0.5), (0, 0.1, 0), follow=True, spread=85, gravity=9,
              drag=0.8, radius=0.6), flash("ring", "#ffffff", 3.6, 0.3, at=(0, 0.2, 0), follow=True))


def ripples():
    """Rings that widen on the water and thin away: one bone carries a ring's inner edge, another its outer one."""
    steps, seconds, bones, shapes, moves = 44, 2.8, [], [], {}
    for k in range(3):
        edges = circle(0.99, steps), circle(1.01, steps)
        faces = [(i, (i + 1) % steps, steps + (i + 1) % steps, steps + i) for i in range(steps)]
        shapes.append(
            Shape([(x, 0.03, z) for edge in edges for x, z, _ in edge], faces, pale(BLUE, 0.85),
                  bones=[2 * k] * steps + [2 * k + 1] * steps))
        times = sorted({*(t / 12 for t in range(13)), 1 - k / 3 - 0.001, 1 - k / 3})
        for side in (-1, 1):
            bone = Node(f"edge{len(bones)}")
            bones.append(bone)
            moves[bone] = {"scale": [(t * seconds, (ripple((t + k / 3) % 1, side),) * 3) for t in times]}
    skin = Node("rings", finished(together(shapes), shade=0), LIGHT, bones=bones, extras={"shadow": False})
    return Node("ShuiBo", children=[skin, *bones], extras={"seconds": seconds, "loop": True}), {"play": moves}


def ripple(age, side):
    """The radius of a ring's inner (-1) or outer (1) edge, at an age from 0 to 1."""
    return 0.35 + 1.35 * age + side * 0.035 * min(1, age * 6) * (1 - age)


# ---- at obstacles


def burst_block(name):
    """The bricks of this block fly apart, to both sides: the racer and his way stay in view."""
    pieces = []
    for lane, colour in BLOCKS[name]:
        x, y, _ = on_floor(lane)
        for n in range(9):
            way = (1 if n % 2 else -1) * math.radians(90 + (n % 5 - 2) * 16)
            keys = fling(way, 2.2 + n % 3 * 0.6, 0.7 + n % 4 * 0.25, 400, 1)
            pieces.append((box(0.18, 0.15, 0.18, pale(colour, 0.08 + n % 3 * 0.14), 0.03), [
                (t, (a + x, b + y + 0.2, c + (13 + n % 3) * t), turn, size) for t, (a, b, c), turn, size in keys
            ]))
    root, clips = thrown(name + "_Effect", pieces, 0.9)
    root.children.append(flash("flash", "#fff6b8", 1.8, at=(0, 0.5, 0.6)))
    return root, clips


def explosion():
    return effect(
        "boom_effect",
        burst("smoke", 12, ["#6b5a8f", "#4a3d6e"], (0.9, 1.5), (2, 4.5), (0.9, 1.3), spread=70, gravity=-2.5),
        burst("smoke", 16, ["#ffe23f", "#ffb01f"], (0.8, 1.4), (3, 7), (0.4, 0.7), spread=95, fadesTo="#ff5a1f",
              drag=4), burst("smoke", 6, ["#fff6b8"], (0.7, 1), (1, 3), (0.3, 0.5), fadesTo="#ffd836"),
        flash("flash", "#fff6b8", 4.4), flash("ring", "#ffd836", 6, 0.4),
        burst("spark", 14, GOLDEN, (0.3, 0.5), (8, 13), spread=100, gravity=6))


def dizzy():
    """Stars circle over his head."""
    out = []
    for k in range(5):
        a = 2 * math.pi * k / 5
        keys = [(t, (math.sin(a + 2 * math.pi * t) * 0.46, 0.4 + 0.05 * math.sin(a * 2 + 6.28 * t),
                     math.cos(a + 2 * math.pi * t) * 0.46), (0, 0, 360 * t), 1) for t in [s / 8 for s in range(9)]]
        out.append((spark(5, 0.17, 0.085, 0.06, pale(YELLOW, 0.2 * (k % 2))), keys))
    return thrown("Sw_XuanYun", out, 1.1, loop=True)


# ---- on racers


def boost_tail():
    jet = dict(life=(0.2, 0.34), radius=0.14, follow=True)
    return effect(
        "PengQi_TuoWei",
        emitter((0, 0.15, -0.7), (9, 0, 0),
                "foam",
                rate=46,
                speed=(5, 8),
                spread=13,
                size=(0.2, 0.38),
                colors=FOAM,
                grow=[0.6, 1.1, 0.3],
                **jet),
        emitter((0, 0.2, -0.6),
                BACK,
                "streak",
                rate=50,
                speed=(8, 12),
                spread=11,
                size=(0.5, 0.8),
                stretch=0.05,
                colors=["#ffe23f", "#ffb01f"],
                fadesTo="#ff5a2b",
                fade=[1, 1, 0],
                **jet))


def flight_tail(name, picture, colors, ribbons):
    """A ribbon from each hand, and figures that drift behind."""
    trails = [
        Node("ribbon",
             at=(side * 0.6, 0.2, 0.1),
             extras={"trail": {
                 "seconds": 0.3,
                 "width": 0.2,
                 "color": colour,
                 "fadesTo": "#ffffff"
             }}) for side, colour in zip((1, -1), ribbons)
    ]
    return effect(
        name, *trails,
        emitter((0, 0.15, -0.6),
                BACK,
                picture,
                rate=26,
                life=(0.45, 0.7),
                radius=0.3,
                speed=(2.5, 4),
                spread=22,
                size=(0.18, 0.34),
                colors=colors,
                spin=(-120, 120),
                follow=True,
                grow=POP))


def on_racer(name, picture, colors, *more):
    return effect(name, burst(picture, 10, colors, (0.22, 0.4), (3, 5), follow=True, spread=100), *more)


PIECES = {
    "LuoShui_ShuiHua":
        splash,
    "LuoDi_ShuiHua":
        landing_splash,
    "ShuiPao":
        lambda: bubbles("ShuiPao", 0.5),
    "ShuiPao2":
        lambda: bubbles("ShuiPao2", 0.7),
    "ShuiBo":
        ripples,
    **{name + "_Effect": lambda name=name: burst_block(name) for name in BLOCKS},
    "men_effect":
        lambda: effect(
            "men_effect", flash("flash", "#fff6b8", 3.4), flash("ring", "#ffffff", 4.6, 0.35),
            burst("paper", 30, PARTY, (0.2, 0.36), (5, 9), (0.7, 1.1), spread=90, gravity=5, spin=(-400, 400))),
    "boom_effect":
        explosion,
    "Sw_XuanYun":
        dizzy,
    "Sw_Yan":
        lambda: effect(
            "Sw_Yan", burst(
                "smoke", 14, ["#fff6e9", "#ffe9c9"], (0.5, 0.9), (2.5, 5), (0.38, 0.5), (0, 0.6, 0), spread=75)),
    "PengQi_TuoWei":
        boost_tail,
    "PengZhuangYan":
        lambda: on_racer("PengZhuangYan", "star", GOLDEN, flash("flash", "#fff6b8", 1.6, 0.16, follow=True)),
    "fly_tail":
        lambda: flight_tail("fly_tail", "spark", PARTY, ("#8f7bff", "#ffd836")),
    "fly_tail_xiaonanhai":
        lambda: flight_tail("fly_tail_xiaonanhai", "star", GOLDEN, ("#36d07f", "#ffd836")),
    "miaoniang_effect":
        lambda: flight_tail("miaoniang_effect", "heart", ["#ff4f7b", "#ff9ccb"], ("#ff6fa3", "#ff6fa3")),
    "coin_effect":
        lambda: effect(
            "coin_effect",
            burst("spark", 6, GOLDEN, (0.25, 0.45), (2.5, 4), (0.25, 0.4), (0, 0.5, 0.6), follow=True, spread=80)),
    "sou_effect":
        lambda: effect("sou_effect", flash("ring", "#ffd836", 3.4, 0.35, follow=True), word("sou")),
    "xiu_effect":
        lambda: on_racer("xiu_effect", "star", GOLDEN, word("xiu")),
    "linqiao_effect":
        lambda: on_racer("linqiao_effect", "spark", ["#6bffb0", "#d6ffe8"], word("linqiao")),
    "mianyi_effect":
        lambda: effect(
            "mianyi_effect", word("mianyi"),
            emitter((0, 0.3, 0),
                    UP,
                    "shield",
                    burst=1,
                    size=2,
                    life=0.9,
                    follow=True,
                    grow=[0.3, 1.1, 1, 1, 1, 1.2],
                    fade=[1, 1, 1, 1, 0])),
}
