"""The twelve garments, cut for the girl. `hanging.py` puts the same cloth on the hanger."""
import math
from dataclasses import dataclass, replace

from mathutils import Vector
from numpy import interp

from dressup.tailoring import *
from shapes import Shape, heart, plate, ring, rounded, star, tint


@dataclass
class Garment:
    cloth: list  # the panels that take paint
    trims: list
    bottoms: Shape = None  # worn with it, but not on the hanger
    widen: float = 1.1  # how much wider it is on the hanger
    hung: tuple = None  # the same cloth and trims as they hang, where that differs
    fill: object = None  # fill(x, y, z): a place on the hanger, for a shape that `widen` alone would leave flat


def camisole():
    """A little dress. It hangs short, as wide as the band of its texture is high; on her the skirt falls longer."""
    top, short = bodice(SWEETHEART), skirt(0.815, 0.168, BELL, 10, 0.09, follow=0.45)
    full = replace(skirt(0.66, 0.205, BELL, 10, 0.09, follow=0.6), rows=short.rows)

    def trims(flounce):
        return [top.frill(0.02, -0.016, LACE, 16, 0.2), top.piping(0, 0.004, LACE), straps(LACE), belt(LACE, 0.018),
                flounce.frill(0.98, 0.026, LACE, 30, 0.1), on_front(bow(0.04, LEMON), WAIST + 0.006),
                top.buttons((0.25, 0.45, 0.65), PEARL, 0.006)]

    return Garment([top, full], trims(full), None, 1.25, ([top, short], trims(short)))


def wrap_jacket():
    """Wide sleeves, a crossed collar and a sash. It hangs with its arms spread."""
    top = bodice(ROUND, 0.865, 0.026, 0.032)
    widths = [(0.14, 0.03), (0.35, 0.042), (0.6, 0.05), (0.82, 0.06), (1, 0.07)]
    arms = sleeve(0.25, widths, columns=24)
    spread = sleeve(0.25, widths, way=Vector((math.cos(0.32), -math.sin(0.32), 0)), drop=1.6, columns=24)

    def inside(sleeves):
        """A lining in the shade, the darker the deeper."""
        place = lambda angle, t: sleeves.at(angle, t) - sleeves.out(angle, t) * 0.0045
        return replace(sleeves, at=place, tone=lambda angle, t: 1.3 - t)

    # on the hanger, one looks through the sleeves at the body
    armholes = replace(top, tone=lambda angle, t: abs(math.sin(angle)) > 0.9 and 0.03 < t < 0.3)

    def trims(sleeves):
        lapel = lambda s, lift: cord([
            trunk(s * 2.9, 1.2, 0.012),
            trunk(s * 1.5, 1.205, 0.012),
            trunk(s * 0.55, 1.17, lift),
            trunk(0, 1.115, lift),
            trunk(-s * 0.5, 1.03, lift + 0.014)
        ], 0.014, LACE, 16, flat=0.3, out=lambda p: Vector((p.x, 0.03, p.z))).on(on_trunk)
        return [lapel(1, 0.013), lapel(-1, 0.009), sleeves.band(0.9, 1.005, LACE), sleeves.piping(0.9, 0.004, GOLD),
                top.band(0.5, 0.68, LACE, 0.006), top.band(0.57, 0.61, ROSE, 0.009), top.piping(1, 0.005, LACE),
                top.pin(bow(0.04, ROSE, 2.2), 0, 0.58, 0.016)]

    def fill(x, y, z):
        """Rounds the body, and opens the flat sleeves."""
        body = interp(y, (0.865, 1.15), (1.9, 2.7))
        wide = interp(abs(x), (0, 0.15, 0.385), (0, 0.255, 0.48))
        return math.copysign(wide, x), y, z * interp(abs(x), (0.11, 0.2), (body, 3))

    return Garment([top, arms, inside(arms)], trims(arms), pleated(0.42, 0.235, LILAC, LACE),
                   hung=([armholes, spread, inside(spread)], trims(spread)), fill=fill)


def princess():
    """Puffed sleeves and three tiers."""
    top, arms = bodice(SCOOP), puff()
    tiers = [skirt(0.8, 0.19, BELL, 10, 0.07), skirt(0.67, 0.24, CONE, 12, 0.07, 0.84, 0.14),
             skirt(0.54, 0.28, CONE, 12, 0.07, 0.71, 0.19)]
    return Garment([top, arms, *tiers], [
        top.frill(0, 0.02, LACE, 14, 0.3),
        arms.frill(1, 0.018, LACE, 8),
        belt(LACE), *(tier.frill(0.98, 0.02, LACE, tier.columns // 2, 0.05) for tier in tiers),
        on_front(bow(0.052, ROSE), WAIST + 0.006)
    ], widen=1.05)


def mermaid():
    """Close to below the hips, then a flounce."""
    top = bodice(SWEETHEART)
    widths = [(0.48, 0.13, 0.105), (0.66, 0.132, 0.1), (0.84, 0.121, 0.093), (0.91, 0.098, 0.076),
              (WAIST, 0.079, 0.061)]

    def hips(angle, t):
        y = WAIST + (0.5 + 0.06 * math.sin(angle) - WAIST) * t
        wide, deep = along(widths, y)
        return polar(angle, wide, y, deep / wide)

    close = Panel(hips, 32, 9, on_skirt(1), squash=0.85)
    flounce = skirt(0.24, 0.265, CONE + 0.2, 11, 0.13, 0.58, 0.1, follow=1)
    return Garment([top, close, flounce], [
        top.piping(0, 0.005, GOLD), straps(GOLD, 0.004), belt(GOLD, 0.012),
        close.piping(0.99, 0.005, GOLD), flounce.piping(1, 0.005, GOLD), close.pin(rose(0.034, BLUSH), 42, 0.97, 0.015),
        on_front(cushion(heart(0.017), 0.009, ROSE), WAIST + 0.006), top.pin(bead(0.01, PEARL, True), 0, 0.06)
    ], widen=1.1)


def safari():
    """A belted tunic with a shirt collar and a hem of leaves. On the hanger it is longer, and so wider in proportion."""
    top, arms = bodice(ROUND), sleeve(0.085, [(0.16, 0.028), (0.4, 0.04), (1, 0.043)])

    def skirts(longer, wider):
        return (skirt(0.8 - longer, 0.212 - wider, DOME, 8, 0.04, edge=points(8, 0.045, 0, 1.6)),
                skirt(0.755 - longer, 0.222 - wider, BELL, 8, 0.04, 0.9, 0.145, edge=points(8, 0.045, 0.5, 1.6)))

    sand = tint("#f6e2b8")
    wings, lapels = collar(lambda f: along([(0, 1.18), (0.1, 1.128), (0.3, 1.17), (0.5, 1.188), (1, 1.17)], f)[0], sand)
    pocket = plate(rounded(0.036, 0.032, 0.01), 0.005, sand) + bead(0.004, LEATHER).at(0, 0.007, 0.006)

    def trims(outer, inner):
        return [
            lapels,
            wings.piping(1, 0.002, LEATHER),
            arms.band(0.84, 1.01, sand, 0.004),
            belt(LEATHER),
            on_front(ring(0.015, 0.004, GOLD, 12, 5).turned(x=90), WAIST + 0.004),
            top.buttons((0.3, 0.5, 0.7), sand),
            top.pin(pocket, 38, 0.52, 0),
            top.pin(pocket, -38, 0.52, 0),
            outer.piping(1, 0.004, sand),
            inner.piping(1, 0.004, sand)
        ]

    worn, hung = skirts(0, 0), skirts(0.045, 0.015)
    return Garment([top, arms, *worn], trims(*worn), shorts(tint("#d8b27c"), sand, 0.63), 1.2,
                   ([top, arms, *hung], trims(*hung)))


def sailor():
    """A blouse with a square collar and a neckerchief."""
    top, arms = bodice(ROUND, 0.87, 0.02), puff(0.11, 0.05)
    flap, cape = collar(
        lambda f: along([(0, 1.085), (0.12, 1.112), (0.3, 1.158), (0.5, 1.18), (0.72, 1.1), (1, 1.095)], f)[0], LACE)
    return Garment([top, arms], [
        cape, flap.band(0.72, 0.84, NAVY, 0.002), arms.band(0.92, 1.03, LACE, 0.004), top.band(0.93, 1.01, LACE),
        on_front(bow(0.046, BERRY, 1.4), 1.092, lift=0.022)
    ], pleated(0.63, 0.21, NAVY, LACE), 1.3)


def swing():
    """A full circle skirt over a petticoat, with fluttering sleeves."""
    top, full = bodice(SCOOP), skirt(0.5, 0.315, CONE - 0.1, 12, 0.11)
    arms = sleeve(0.05, [(0.18, 0.03), (0.5, 0.045), (1, 0.06)], 0.11)
    return Garment([top, arms, full], [
        top.piping(0, 0.005, LACE),
        arms.piping(1, 0.003, LACE),
        belt(LACE, 0.036),
        full.frill(0.97, 0.055, LACE, 32, 0.02, -0.006),
        full.band(0.9, 0.925, LACE),
        on_front(bow(0.062, LACE, 1.7), WAIST + 0.006, 32, 0.024),
        together(on_front(bead(0.0065, PEARL), 1.175 + 0.02 * abs(k / 4)**2, k * 15, 0.005) for k in range(-4, 5))
    ], widen=1)


def pinafore():
    """A pleated frock over a blouse with a round collar."""
    top, pleats = bodice(ROUND), skirt(0.55, 0.245, CONE, 16, 0.06, pleated=True)
    arms = puff(0.07, 0.048)
    round_, lobes = collar(
        lambda f: along([(0, 1.175), (0.06, 1.142), (0.17, 1.137), (0.32, 1.165), (0.5, 1.186), (1, 1.165)], f)[0],
        LACE)
    pocket = cushion(heart(0.034, 20), 0.008, LACE)
    return Garment([top, pleats], [
        arms.shape(LACE), arms.piping(1, 0.004, BERRY, 12), lobes, round_.frill(1, 0.009, LACE, 20, 0.1),
        on_front(bow(0.026, BERRY), 1.168, lift=0.022), top.buttons((0.42, 0.6, 0.78), GOLD), belt(BERRY, 0.014),
        pleats.band(0.88, 0.92, LACE), pleats.pin(pocket, 42, 0.42, 0.01), pleats.pin(pocket, -42, 0.42, 0.01)
    ], widen=1.1)


def fairy():
    """Three layers of petals, with flowers at the straps and the waist."""
    top = bodice(SWEETHEART)
    layers = [skirt(0.74, 0.225, DOME, 6, 0.03, edge=points(6, 0.12, 0, 1.8)),
              skirt(0.57, 0.275, BELL, 8, 0.04, 0.89, 0.14, edge=points(6, 0.14, 0.5, 1.8)),
              skirt(0.42, 0.295, CONE, 8, 0.05, 0.74, 0.19, edge=points(6, 0.1, 0, 1.8))]
    layers = [replace(layer, columns=48) for layer in layers]
    return Garment([top, *layers], [
        top.frill(0.02, -0.014, LACE, 14, 0.3), straps(BLUSH, 0.005), belt(GOLD, 0.012),
        *(layer.piping(1, 0.0045, LACE) for layer in layers), skirt(0.47, 0.25, CONE, 14, 0.08, 0.66, 0.17).shape(LACE),
        *(on_front(daisy(0.022, (LACE, BLUSH)[k % 2]), WAIST + 0.004, k * 30, 0.016) for k in range(-2, 3)),
        both(on_front(daisy(0.022, BLUSH), 1.14, 40, 0.012))
    ], widen=1.05)


def ball_gown():
    """Off the shoulders, with swags and roses on a wide dome."""
    top, dome = bodice(STRAIGHT), skirt(0.2, 0.37, DOME, 14, 0.05, follow=0.35)
    swag = lambda a: 0.52 + 0.1 * abs(math.sin(a * 3 + math.pi / 2))**0.8
    swags = Panel(lambda a, t: dome.at(a, swag(a) + 0.1 * (t - 1)) + polar(a, 0.004, 0), 84, 1, dome.rule)
    return Garment([top, dome], [
        top.frill(0, 0.04, LACE, 14, 0.35),
        top.piping(0, 0.005, GOLD),
        belt(GOLD, 0.014),
        top.pin(rose(0.022, ROSE), 0, 0.06, 0.014),
        swags.frill(1, 0.05, LACE, 36, 0.2), *(dome.pin(rose(0.034, BLUSH), a, 0.53, 0.022)
                                               for a in range(30, 360, 60)),
        dome.frill(0.985, 0.05, LACE, 42, 0.1),
        on_front(bow(0.1, LACE, 1.6), WAIST + 0.01, 180, 0.04)
    ], widen=0.88)


def sundress():
    """A beach dress with two flounces."""
    top = bodice(STRAIGHT)
    flounces = [skirt(0.76, 0.155, CONE, 10, 0.07), skirt(0.63, 0.19, CONE, 10, 0.1, 0.8, 0.125, follow=0.75)]
    return Garment([top, *flounces], [
        straps(LEMON, 0.005),
        top.frill(0, 0.034, LACE, 13, 0.3),
        belt(LEMON, 0.014), *(f.piping(1, 0.005, LACE) for f in flounces),
        on_front(daisy(0.034, ROSE, LEMON), WAIST + 0.004, 36),
        top.pin(cushion(star(5, 0.02, 0.011), 0.008, LEMON), 0, 0.04, 0.014)
    ], widen=1.15)


def pelt():
    """Over one shoulder, with fur at its edges and a belt of teeth."""
    top = bodice(lambda a: 1.142 + 0.05 * math.sin(a))
    hide = skirt(0.58, 0.185, CONE, 9, 0.04, edge=lambda a: points(9, 0.05)(a) + 0.025 * (1 + math.sin(a)), follow=0.8)
    fur = tint("#fff1dc")
    tufts = lambda panel, t, count, size: together(
        panel.pin(ball((size * 1.15, size * (1 + 0.25 * (k % 2)), size * 0.8), fur, 6, 4), 360 * k / count, t, 0)
        for k in range(count))
    tooth = strand(spline([(0, 0, 0), (0.002, -0.02, 0.008), (-0.004, -0.042, 0.014)]), pointed(0.008, 0.25), LACE,
                   rows=4)
    return Garment([replace(top, rows=9), hide], [
        tufts(top, 0, 30, 0.012), hide.piping(1, 0.009, fur), belt(LEATHER, 0.02),
        *(hide.pin(tooth, a, 0.01, 0.012) for a in range(-60, 61, 24)), on_front(bead(0.014, MINT, True), WAIST + 0.004)
    ], widen=1.15)


GARMENTS = (camisole, wrap_jacket, princess, mermaid, safari, sailor, swing, pinafore, fairy, ball_gown, sundress, pelt)
