"""The rocket of the sprint, as its offer shows it. She wears it on her back, which looks along -z."""
from glb import GLOSSY, Material, Node
from shapes import *

HIGH = 4.6
HOT = Material("flame", alpha=0.95, unlit=True, fog=False)


def rocket():
    """About its middle, nose up. Its flame flickers."""
    body = lathe([(0.62, 0.35), (0.95, 1.2), (1, 2.2), (0.86, 3.1), (0.86, 3.1), (0.5, 4), (0, HIGH)],
                 [dim(WHITE, 0.92)] * 4 + [RED] * 3, 16)
    nozzle = lathe([(0.7, 0), (0.5, 0.4)], ORANGE, 12)
    fin = plate([(0.6, 0.5), (1.75, -0.25), (1.75, 0.75), (0.8, 2)], 0.3, RED, 0.08).at(0, 0, -0.15)
    fins = around(2, fin) + fin.turned(y=90)
    window = ring(0.42, 0.12, dim(CREAM, 0.9), 14, 5).turned(x=90).at(0, 2.25, -0.98)
    window += ball((0.4, 0.4, 0.14), BLUE, 12, 5).at(0, 2.25, -0.98)
    hot = [(*RED, 0.35), (*ORANGE, 1), (*YELLOW, 1), (*pale(YELLOW, 0.7), 1), (*pale(YELLOW, 0.7), 1)]
    flames = lathe([(0, -4.6), (0.62, -2.6), (0.9, -1.2), (0.7, 0.1), (0, 0.15)], hot, 12)
    flame = Node("flame", finished(flames, shade=0), HOT, extras={"shadow": False})
    burner = Node("burner", children=[flame], at=(0, 0.2 - HIGH / 2, 0), turn=(58, 0, 0))  # swept back by the speed
    root = Node("rocket",
                children=[Node("body", finished(together([body, nozzle, fins, window]).at(0, -HIGH / 2), shade=0.4), GLOSSY), burner])
    sizes = [(1, 1), (1.12, 0.75), (0.9, 1.2), (1.08, 0.85), (0.95, 1.1), (1, 1)]
    return root, {"fly": {flame: {"scale": [(k * 0.05, (wide, long, wide)) for k, (wide, long) in enumerate(sizes)]}}}


PIECES = {"rocket": rocket}
