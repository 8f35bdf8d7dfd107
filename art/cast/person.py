"""What most people have in common before they get their clothes."""
import math

from bodies import Body, Head
from soft import Soft

EGG = ((-1, 0.80, 0.9), (-0.6, 0.94, 1), (0, 1, 1), (0.5, 0.98, 1), (1, 1, 1))
CHEEKS = ((-1, 0.88, 0.92), (-0.7, 0.98, 0.98), (-0.35, 1.05, 1), (0, 1.03, 1), (0.5, 1, 1), (1, 1, 1))
SQUARE = ((-1, 1.02, 1), (-0.7, 1.08, 1.02), (-0.3, 1.02, 1), (0.4, 0.97, 1), (1, 0.96, 1))
JOWLS = ((-1, 1.0, 1.0), (-0.65, 1.12, 1.05), (-0.2, 1.06, 1.03), (0.4, 0.94, 1), (1, 0.9, 1))

NECK = "neck"  # ends a band of the trunk where a collar lies


def person(build, skin, trunk=(), arms=(), legs=(), neckline=None, jaw=CHEEKS, size=(0.268, 0.240, 0.250, 0.262),
           lift=0.205, hide=None):
    """-> body, head, and both as one surface. Bare skin follows after the bands that are given."""
    trunk = [(paint, out, 1.168 + build.tall if end == NECK else end) for paint, out, end in trunk]
    body = Body(build, [*trunk, (skin, 0, 9)], [*arms, (skin, 0, 9)], [*legs, (skin, 0, 0)], neckline)
    head = Head(body, size, jaw, lift)
    return body, head, Soft().add(body.soft, head.soft(skin, bald=hide))


def under_hair(angle, height):
    """What a full head of hair always covers."""
    turned = abs((math.degrees(angle) + 180) % 360 - 180)
    return height > 0.75 or turned > 112 and height > -0.3


def under_hood(angle, height):
    """What a hood covers that leaves only the face free."""
    return height > 0.6 or abs((math.degrees(angle) + 180) % 360 - 180) > 72
