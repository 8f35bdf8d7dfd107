"""The scope sniper's world: rifles, fifteen scenes, and what is hit in them."""
from scope import levels, rifles, targets

PIECES = {**rifles.PIECES, **targets.PIECES, **levels.PIECES}
