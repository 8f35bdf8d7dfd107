"""The scope sniper's world: rifles, fifteen scenes, and what is hit in them. README.md is the guide to it."""

from scope import contact, effects, levels, library, rifles, rig, targets

PIECES = {**rifles.PIECES, **rig.PIECES, **targets.PIECES, **effects.PIECES, **contact.PIECES, **library.PIECES, **levels.PIECES}
