"""The girl "MM2" with all that she can wear, and her clips."""
from dressup import body, hanging, heads
from dressup.accessories import ACCESSORIES
from dressup.clips import clips
from dressup.forms import smooth
from dressup.garments import GARMENTS
from dressup.rig import Rig, tracks
from glb import Material, Node


def girl():
    rig = Rig()
    bare = Node("renwu", children=[rig.skinned("renwu 1", smooth(body.skin(), 0), Material("skin", rough=0.7)),
                                   rig.skinned("xiezi", smooth(body.shoes(), 0.2, 0.02), hanging.TRIM)])
    parts = [rig.bones["hips"], rig.ground, bare,
             *(hanging.worn(rig, number) for number in range(1, len(GARMENTS) + 1)),
             *(heads.head(rig, number) for number in range(1, len(heads.STYLES) + 1)),
             *(rig.skinned(f"sp{number}", smooth(make(), 0.25, 0.03), hanging.TRIM, active=False)
               for number, make in enumerate(ACCESSORIES, 1))]
    acts = clips()
    states = {clip.name: {"loops": clip.loop} for clip, _ in acts}
    return (Node("MM2", children=parts, extras={"animator": {"states": states}}),
            {clip.name: tracks(rig, clip, looks) for clip, looks in acts})


PIECES = {"MM2": girl}
