"""What surrounds her when she dresses up: a place for the photo, in the salon's stead, and guests, a file each.

Both hang in the salon. "backdrop" and "earth" get the occasion's picture in the game, as the salon's window does. The
pictures are drawn in textures/occasions/, and her poses are in clips.py.
"""
import math

from dressup.forms import *
from dressup.room import PROPS, mapped
from glb import Material, Node
from shapes import INK, Shape, ball, box, lathe, rod, tint, together

WIDE, HIGH, BEHIND = 1.56, 2.21, 0.5  # the place behind her, and how far it stands before the salon's wall
DAYLIGHT = (0.86, 0.91, 0.93)  # what gives the lit ground the colour of the picture behind it
STAND = 1.3  # how far before the wall she stands
WHITE, CREAM, GREY = tint("#ffffff"), tint("#fff1dc"), tint("#8f94ad")
SUGAR, SUN, FIR = tint("#ff9cc0"), tint("#ffb84a"), tint("#3f9f6c")


def place():
    picture = dict(fog=False, both_sides=True, picture="maps/plain.jpg")
    return Node("place", active=False, children=[
        Node("backdrop", smooth(backdrop(), 0), Material("backdrop", rough=0.9, unlit=True, **picture), extras={"shadow": False}),
        Node("earth", smooth(earth(), 0), Material("earth", rough=0.95, **picture), extras={"shadow": False})
    ])


def guest(shape):
    return lambda: Node("guest", smooth(shape().turned(y=-14), 0.4, 0.14, crease=62), PROPS, at=(0.37, 0, STAND + 0.28))


def sheet(near, far, colour):
    """A rectangle with wings, from its corner in front on the left to the one on the right behind."""
    edges = (-WIDE, -WIDE / 2, WIDE / 2, WIDE)
    corners = [(x, y, z) for x in edges for y, z in (near, far)]
    return Shape(corners, [(k, k + 2, k + 3, k + 1) for k in (0, 2, 4)], colour)


def across(x):
    """On the wings, which wide screens show, the picture comes back mirrored."""
    return 0.5 + math.copysign(min(abs(x), WIDE - abs(x)), x) / WIDE * 0.994


def backdrop():
    return mapped(sheet((0, BEHIND), (HIGH, BEHIND), (1, 1, 1)), lambda x, y, z: (across(x), 0.997 - y / HIGH * 0.994))


def earth():
    """The lower edge of the picture goes on towards the camera."""
    return mapped(sheet((0.006, 3.6), (0.006, BEHIND), DAYLIGHT), lambda x, y, z: (across(x), 0.992))


# ---- guests: plush animals, 0.4 m high, that face +z


def plush(fur, light, ears, extra=None):
    face = both(ball((0.012, 0.017, 0.008), INK, 8, 6).at(0.04, 0.272, 0.08) + bead(0.0045, WHITE).at(0.037, 0.279, 0.087) +
                ball((0.017, 0.01, 0.006), SUGAR, 8, 4).at(0.068, 0.245, 0.064))
    muzzle = ball((0.042, 0.03, 0.03), light, 12, 8).at(0, 0.236, 0.072) + ball((0.013, 0.009, 0.009), INK, 8, 6).at(0, 0.25, 0.102)
    limbs = both(ball((0.026, 0.046, 0.028), fur, 10, 8).turned(z=38).at(0.088, 0.135, 0.022) +
                 ball((0.036, 0.026, 0.05), fur, 10, 8).at(0.05, 0.024, 0.05))
    body = ball((0.085, 0.1, 0.08), fur, 16, 10).at(0, 0.11, 0) + ball((0.06, 0.075, 0.03), light, 12, 8).at(0, 0.105, 0.058)
    return together([body, ball((0.102, 0.09, 0.09), fur, 18, 12).at(0, 0.262, 0), muzzle, face, limbs, both(ears)] +
                    ([extra] if extra else []))


def long_ears(fur, inside=SUGAR):
    return (ball((0.024, 0.08, 0.014), fur, 10, 8) + ball((0.013, 0.058, 0.01), inside, 8, 6).at(0, -0.004, 0.008)).turned(z=-12).at(
        0.045, 0.39, 0)


def round_ears(fur, inside):
    return ball((0.036, 0.036, 0.016), fur, 12, 8).at(0.075, 0.335, 0) + ball((0.022, 0.022, 0.01), inside, 10, 6).at(0.075, 0.335, 0.011)


def pointed_ears(fur, inside):
    ear = lambda size, colour: lathe([(size, 0), (size * 0.7, size), (0, size * 2.1)], colour, 10)
    return (ear(0.034, fur).scaled(1, 1, 0.5) + ear(0.02, inside).scaled(1, 1, 0.4).at(0, 0.004, 0.012)).turned(z=-22).at(0.062, 0.32, 0)


def scarf(colour):
    return together([ball((0.075, 0.02, 0.07), colour, 16, 6).at(0, 0.192, 0), box(0.03, 0.08, 0.012, colour, 0.005).at(0.035, 0.15, 0.078)])


def party_hat():
    return lathe([(0.045, 0), (0.022, 0.05), (0, 0.1)], [tint("#5fd3dc"), LEMON, ROSE], 14).at(0, 0.345, 0) + bead(0.014, WHITE, True).at(0, 0.448, 0)


def snowman():
    hat = lathe([(0.07, 0), (0.07, 0.008), (0.045, 0.01), (0.045, 0.07), (0, 0.07)], LILAC, 16).at(0, 0.385, 0)
    nose = lathe([(0.012, 0), (0, 0.06)], SUN, 8).turned(x=90).at(0, 0.315, 0.07)
    eyes = both(bead(0.01, INK, True).at(0.028, 0.34, 0.068)) + together(bead(0.01, INK, True).at(0, y, 0.1) for y in (0.12, 0.17))
    arms = both(cord([(0.09, 0.17, 0), (0.16, 0.23, 0.01), (0.2, 0.26, 0)], 0.006, LEATHER, 6))
    band = ball((0.07, 0.018, 0.068), ROSE, 16, 6).at(0, 0.248, 0) + box(0.03, 0.09, 0.012, ROSE, 0.005).at(0.04, 0.2, 0.088)
    return together([ball(0.115, WHITE, 18, 12).at(0, 0.11, 0), ball(0.08, WHITE, 16, 10).at(0, 0.31, 0), hat, nose, eyes, arms, band])


def gull():
    wing = both(ball((0.02, 0.06, 0.07), GREY, 12, 8).turned(x=-20).at(0.078, 0.15, -0.02))
    legs = both(rod(0.006, 0.06, SUN, 6).at(0.03, 0.1, 0))
    eyes = both(bead(0.011, INK, True).at(0.035, 0.292, 0.055))
    beak = ball((0.016, 0.012, 0.04), SUN, 8, 6).at(0, 0.272, 0.085)
    cap = lathe([(0.05, 0), (0.06, 0.02), (0, 0.026)], WHITE, 16).at(0, 0.33, 0) + ring_of(0.05, NAVY).at(0, 0.332, 0)
    post = lathe([(0.07, 0), (0.07, 0.075), (0.078, 0.08), (0, 0.09)], LEATHER, 16)
    return together([post, ball((0.075, 0.075, 0.1), WHITE, 16, 10).at(0, 0.17, 0), ball(0.062, WHITE, 14, 10).at(0, 0.285, 0.02), wing,
                     legs, eyes, beak, cap])


def ring_of(radius, colour):
    return lathe([(radius + 0.002, 0), (radius + 0.004, 0.01)], colour, 16)


def octopus():
    skin, spots = tint("#ff8f7d"), tint("#ffd0b8")
    arms = together(cord([(math.sin(a) * 0.05, 0.07, math.cos(a) * 0.05), (math.sin(a) * 0.11, 0.02, math.cos(a) * 0.11),
                          (math.sin(a) * 0.16, 0.05, math.cos(a) * 0.16)], 0.02, skin, 6) for a in [TAU * k / 8 + 0.2 for k in range(8)])
    eyes = both(ball((0.022, 0.028, 0.012), WHITE, 10, 8).at(0.042, 0.2, 0.095) + bead(0.013, INK, True).at(0.04, 0.197, 0.105))
    marks = together(ball((0.014, 0.014, 0.008), spots, 8, 4).at(x, y, 0.07) for x, y in ((-0.05, 0.285), (0.03, 0.3), (0.075, 0.262)))
    return together([ball((0.115, 0.12, 0.108), skin, 18, 12).at(0, 0.2, 0), arms, eyes, marks, bow(0.05, LEMON, 0).at(-0.06, 0.315, 0.03)])


def mushrooms():
    def cap(colour, size):
        spots = together(ball((0.02, 0.02, 0.012), WHITE, 8, 6).at(math.sin(a) * 0.085, 0.205, math.cos(a) * 0.085) for a in (0, 1.3, 2.6, -1.2, -2.4))
        stem = lathe([(0.045, 0), (0.034, 0.08), (0.036, 0.15), (0, 0.15)], CREAM, 14)
        top = lathe([(0.04, 0.14), (0.13, 0.135), (0.125, 0.17), (0.08, 0.225), (0, 0.245)], [CREAM, colour, colour, colour, colour], 20)
        face = both(bead(0.008, INK, True).at(0.016, 0.09, 0.036))
        return together([stem, top, spots, face]).scaled(size)

    return cap(tint("#ff5c7d"), 1.35) + cap(LILAC, 0.8).at(-0.17, 0, 0.06) + cap(SUN, 0.55).at(0.15, 0, 0.1)


def parrot():
    red, blue = tint("#ff5a5f"), tint("#3f8fe8")
    perch = rod(0.008, 0.3, LEATHER, 8) + rod(0.009, 0.22, LEATHER, 8).turned(z=90).at(0.11, 0.3, 0)
    wings = both(ball((0.018, 0.07, 0.045), blue, 12, 8).at(0.058, 0.38, -0.01))
    eyes = both(ball((0.016, 0.018, 0.008), WHITE, 10, 6).at(0.03, 0.495, 0.046) + bead(0.008, INK, True).at(0.03, 0.495, 0.053))
    tail = ball((0.02, 0.09, 0.012), blue, 10, 8).turned(x=14).at(0, 0.25, -0.05)
    return together([perch, ball((0.058, 0.085, 0.055), red, 14, 10).at(0, 0.385, 0), ball((0.04, 0.06, 0.02), SUN, 12, 8).at(0, 0.38, 0.042),
                     ball(0.058, red, 14, 10).at(0, 0.485, 0), wings, eyes, ball((0.014, 0.02, 0.024), SUN, 8, 6).at(0, 0.475, 0.062), tail])


def swim_ring():
    return lathe([(0.075 + 0.035 * math.cos(a), 0.09 + 0.028 * math.sin(a)) for a in [TAU * k / 10 for k in range(11)]],
                 [tint("#5fd3dc")] * 11, 20)


def held(thing):
    return thing.at(0.112, 0.1, 0.052)


def microphone():
    return rod(0.009, 0.09, INK, 8) + ball(0.022, GREY, 12, 8).at(0, 0.1, 0)


def lamp():
    return rod(0.004, 0.16, LEATHER, 6).turned(z=-30) + ball((0.042, 0.038, 0.042), tint("#ff5a4a"), 14, 8).at(0.08, 0.06, 0) + lathe(
        [(0.018, 0), (0.018, 0.01), (0, 0.01)], GOLD, 10).at(0.08, 0.095, 0)


def balloon(colour):
    return rod(0.0025, 0.3, WHITE, 4) + ball((0.06, 0.072, 0.06), colour, 14, 10).at(0, 0.37, 0)


def tail(colour, tip):
    return ball((0.045, 0.1, 0.045), colour, 14, 10).turned(z=28).at(-0.13, 0.16, -0.05) + ball((0.034, 0.045, 0.034), tip, 12, 8).at(-0.17, 0.24, -0.05)


SNOWY, TABBY, FOX, HONEY, NUT = tint("#fff6f8"), tint("#b9a5e8"), tint("#ff9550"), tint("#e9b06a"), tint("#b9764a")
TIGER, FROG, DEER = tint("#ffa23f"), tint("#7fd068"), tint("#b97f52")


def stripes():
    return together(both(box(0.03, 0.007, 0.012, INK, 0.003).turned(z=a).at(x, y, z)) for x, y, z, a in
                    ((0.078, 0.285, 0.055, 12), (0.084, 0.262, 0.05, 0), (0.07, 0.12, 0.045, 10), (0.072, 0.09, 0.042, 0))) + box(
                        0.007, 0.032, 0.01, INK, 0.003).at(0, 0.335, 0.053)


def antlers():
    return both(cord([(0.035, 0.335, 0), (0.055, 0.39, 0), (0.05, 0.43, 0)], 0.007, LEATHER, 6) +
                cord([(0.053, 0.385, 0), (0.085, 0.41, 0)], 0.006, LEATHER, 4)) + bead(0.02, ROSE, True).at(0, 0.252, 0.112)


def frog_eyes():
    return ball((0.034, 0.034, 0.03), FROG, 12, 8).at(0.055, 0.345, 0.03) + ball((0.022, 0.024, 0.012), WHITE, 10, 6).at(
        0.055, 0.35, 0.055) + bead(0.011, INK, True).at(0.054, 0.35, 0.066)


def penguin():
    coat = tint("#46588f")
    body = ball((0.1, 0.135, 0.09), coat, 18, 12).at(0, 0.14, 0) + ball((0.075, 0.105, 0.03), WHITE, 14, 10).at(0, 0.125, 0.068)
    head = ball((0.08, 0.075, 0.075), coat, 16, 10).at(0, 0.295, 0) + both(ball((0.034, 0.04, 0.016), WHITE, 12, 8).at(0.028, 0.295, 0.062) +
                                                                          bead(0.01, INK, True).at(0.028, 0.3, 0.078))
    parts_ = both(ball((0.016, 0.065, 0.035), coat, 10, 8).turned(z=24).at(0.112, 0.15, 0) + ball((0.034, 0.014, 0.045), SUN, 10, 6).at(0.045, 0.014, 0.045))
    return together([body, head, parts_, ball((0.016, 0.01, 0.024), SUN, 8, 6).at(0, 0.278, 0.085), scarf(ROSE).at(0, 0.035, 0)])


def pumpkin():
    skin = tint("#ff9436")
    ribs = together(ball((0.062, 0.1, 0.062), skin, 12, 10).at(math.sin(a) * 0.068, 0.11, math.cos(a) * 0.068) for a in [TAU * k / 9 for k in range(9)])
    glow = tint("#fff0a0")
    face = both(ball((0.02, 0.024, 0.008), glow, 3, 4).at(0.04, 0.138, 0.128)) + ball((0.042, 0.013, 0.01), glow, 10, 6).at(0, 0.085, 0.132)
    hat = lathe([(0.12, 0), (0.12, 0.008), (0.062, 0.014), (0.03, 0.09), (0, 0.15)], LILAC, 18).turned(z=-8).at(0, 0.2, 0)
    return together([ribs, face, hat])


GUESTS = {
    "rabbit": lambda: plush(SNOWY, WHITE, long_ears(SNOWY), party_hat()),
    "swimmer": lambda: plush(HONEY, CREAM, round_ears(HONEY, CREAM), swim_ring()),
    "snowman": snowman,
    "singer": lambda: plush(TABBY, WHITE, pointed_ears(TABBY, SUGAR), held(microphone())),
    "mouse": lambda: plush(tint("#c9c3d8"), WHITE, round_ears(tint("#c9c3d8"), SUGAR), bow(0.05, ROSE).at(0, 0.185, 0.07)),
    "parrot": parrot,
    "prince": lambda: plush(SNOWY, WHITE, pointed_ears(SNOWY, SUGAR), bow(0.045, NAVY, 0).at(0, 0.185, 0.075) + lathe(
        [(0.035, 0), (0.045, 0.05)], GOLD, 7).at(0, 0.34, 0)),
    "fox": lambda: plush(FOX, WHITE, pointed_ears(FOX, INK), tail(FOX, WHITE) + daisy(0.035, SUGAR).at(0.05, 0.335, 0.06)),
    "bear": lambda: plush(HONEY, CREAM, round_ears(HONEY, CREAM), held(balloon(ROSE))),
    "octopus": octopus,
    "squirrel": lambda: plush(NUT, CREAM, pointed_ears(NUT, CREAM), tail(NUT, tint("#d99a62")) + scarf(SUN)),
    "gull": gull,
    "raccoon": lambda: plush(GREY, WHITE, round_ears(GREY, INK), scarf(ROSE)),
    "panda": lambda: plush(WHITE, WHITE, round_ears(INK, INK), held(lamp())),
    "mushrooms": mushrooms,
    "tiger": lambda: plush(TIGER, CREAM, round_ears(TIGER, INK), stripes() + tail(TIGER, INK)),
    "frog": lambda: plush(FROG, tint("#e8f7b8"), frog_eyes(), bow(0.045, LEMON, 0).at(0, 0.185, 0.075)),
    "deer": lambda: plush(DEER, CREAM, pointed_ears(DEER, CREAM), antlers() + scarf(ROSE)),
    "penguin": penguin,
    "pumpkin": pumpkin,
}
PIECES = {"place": place, **{f"guest_{name}": guest(shape) for name, shape in GUESTS.items()}}
