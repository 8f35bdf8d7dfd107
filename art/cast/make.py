"""Makes every person anew, or only the groups named:

    blender --background --python art/cast/make.py [-- runner zombies ...]
"""
import importlib
import os
import subprocess
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, "../kit")]
MADE = os.path.join(HERE, "../made/cast")
GROUPS = ("runner", "zombies", "swimmers", "people", "dressup")


class Made:
    """Where the groups leave their work."""

    def figure(self, name, figure):
        path = os.path.join(MADE, name + ".glb")
        figure.save(path)
        subprocess.run(["npx", "tsx", os.path.join(HERE, "../kit/pack.ts"), path, path], check=True)

    def picture(self, name, image):
        image.filepath_raw, image.file_format = os.path.join(MADE, name + ".png"), "PNG"
        image.save()


if __name__ == "__main__":
    os.makedirs(MADE, exist_ok=True)
    wanted = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else []
    for group in wanted or GROUPS:
        importlib.import_module(group).make(Made())
