"""The zombie arena: guns, places, skies, splashes."""
from zombie import guns, places

PIECES = {**guns.PIECES, **places.PIECES}
