"""The zombie sniper's arenas, skies, guns and effects; see README.md."""
from zombie import effects, guns, places

PIECES = {**guns.PIECES, **places.PIECES, **effects.PIECES}
