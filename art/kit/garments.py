"""The twelve garments of the dressing room: one description for the hanger's, the worn and the painted one.

All share a texture of 512 x 512 that the game paints: a column stands for a direction around the upright axis, a row
for a height. `place` tells it for any point and normal, so whatever is made from these rows takes the same paint.
"""
import math
from dataclasses import dataclass


@dataclass
class Garment:
    """body: (part of the height from above, half width, half depth), nearly round, since the paint goes by the normal;
    sleeves: (half width of the whole, length down, thickness), or None; hem: (teeth, depth) of its wavy edge."""
    number: int
    top: float
    height: float
    first: int  # row of the texture
    rows: int
    body: list
    sleeves: tuple = None
    hem: tuple = (0, 0)
    halves: bool = False  # front above, back below, instead of once around

    def place(self, point, normal, side=None):
        """Texture place (0 to 1 from the upper left) of a point; y up, the front toward +z. `side`: a direction nearby
        in degrees, to stay on one side of the seam."""
        x, y, z = normal
        turn = math.degrees(math.atan2(x, z)) + 90
        if side is not None:
            turn += 360 * round((side - turn) / 360)
        row = self.first + min(1, max(0, (self.top - point[1]) / self.height)) * self.rows
        if not self.halves:
            return turn / 360, row / 512
        back = turn % 360 > 180
        return (turn - 180 * back) / 180, (row + (self.rows + self.first) * back) / 512


def body(width, *rows, depth=0.8):
    return [(t, w * width / 2, w * width / 2 * depth) for t, w in rows]


GARMENTS = {
    g.number: g
    for g in (
        # a slim sleeveless top
        Garment(1, 1.20, 0.41, 70, 340,
                body(0.27, (0, 0.70), (0.05, 0.82), (0.25, 0.95), (0.55, 0.80), (0.8, 0.9), (1, 1.0))),
        # a wide pullover with spread sleeves
        Garment(2,
                1.23,
                0.43,
                20,
                230,
                body(0.95, (0, 0.26), (0.06, 0.36), (0.3, 0.42), (0.6, 0.40), (0.92, 0.42), (1, 0.36)),
                sleeves=(0.475, 0.20, 0.085),
                halves=True),
        # a dress with puffed sleeves
        Garment(3,
                1.23,
                0.65,
                78,
                320,
                body(0.42, (0, 0.38), (0.05, 0.50), (0.2, 0.55), (0.36, 0.44), (0.5, 0.62), (0.75, 0.86), (1, 1.0)),
                sleeves=(0.175, 0.12, 0.05)),
        # a long narrow gown
        Garment(
            4, 1.20, 0.68, 48, 428,
            body(0.35, (0, 0.56), (0.05, 0.66), (0.16, 0.70), (0.32, 0.54), (0.5, 0.74), (0.74, 0.64), (0.88,
                                                                                                        0.76), (1,
                                                                                                                1.0))),
        # a short wide tunic
        Garment(5,
                1.22,
                0.45,
                138,
                267,
                body(0.48, (0, 0.32), (0.07, 0.46), (0.25, 0.50), (0.42, 0.48), (0.6, 0.68), (0.85, 0.92), (1, 1.0)),
                sleeves=(0.215, 0.08, 0.055),
                hem=(8, 0.06)),
        # a short top
        Garment(6,
                1.19,
                0.38,
                128,
                264,
                body(0.39, (0, 0.40), (0.07, 0.56), (0.3, 0.66), (0.6, 0.62), (0.9, 0.68), (1, 0.62)),
                sleeves=(0.195, 0.15, 0.055)),
        # a flared dress
        Garment(7,
                1.19,
                0.67,
                106,
                310,
                body(0.48, (0, 0.34), (0.05, 0.44), (0.18, 0.47), (0.34, 0.36), (0.48, 0.62), (0.72, 0.86), (1, 1.0)),
                sleeves=(0.16, 0.06, 0.045)),
        # a simple dress with short sleeves
        Garment(8,
                1.19,
                0.67,
                106,
                310,
                body(0.47, (0, 0.36), (0.05, 0.46), (0.2, 0.52), (0.4, 0.54), (0.7, 0.76), (1, 1.0)),
                sleeves=(0.185, 0.13, 0.048)),
        # a dancing dress: a slim bodice over a wide bell
        Garment(9,
                1.21,
                0.70,
                72,
                375,
                body(0.47, (0, 0.40), (0.05, 0.46), (0.2, 0.48), (0.38, 0.36), (0.46, 0.62), (0.6,
                                                                                              0.86), (0.85,
                                                                                                      0.98), (1, 1.0)),
                hem=(8, 0.035)),
        # a strapless dress, hung low
        Garment(
            10, 1.10, 0.63, 144, 258,
            body(0.44, (0, 0.50), (0.05, 0.54), (0.18, 0.52), (0.32, 0.40), (0.44, 0.68), (0.65, 0.92), (0.92,
                                                                                                         1.0), (1,
                                                                                                                0.92))),
        # a beach dress
        Garment(11,
                1.16,
                0.46,
                8,
                480,
                body(0.39, (0, 0.46), (0.07, 0.56), (0.28, 0.62), (0.46, 0.54), (0.7, 0.82), (1, 1.0)),
                hem=(8, 0.03)),
        # a dress of the stone age, its hem torn
        Garment(12,
                1.20,
                0.55,
                0,
                500,
                body(0.33, (0, 0.60), (0.06, 0.70), (0.25, 0.78), (0.5, 0.68), (0.75, 0.84), (1, 1.0)),
                hem=(8, 0.07)),
    )
}
