"""The zombie sniper's arenas, skies, guns and effects; see README.md."""
from zombie import effects, guns, holes, places, sets

PIECES = {**guns.PIECES, **places.PIECES, **effects.PIECES, **sets.PIECES, **holes.PIECES}
