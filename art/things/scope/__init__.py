"""The scope sniper's world: rifles, fifteen scenes, and what is hit in them. README.md is the guide to it."""

from scope import contact, effects, leaves, levels, library, looks, radar, rifles, rig, stunts, targets

PIECES = {
    name: make
    for module in (rifles, rig, targets, effects, contact, radar, leaves, library, levels, looks, stunts)
    for name, make in module.PIECES.items()
}
