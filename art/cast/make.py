"""Makes every person anew, or only the groups named: `npm run art cast [runner zombies ...]`."""
import importlib
import os
import subprocess
import sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, "../kit")]
MADE = os.path.join(HERE, "../made/cast")
GROUPS = ("runner", "zombies", "swimmers", "people")


class Made:
    """Where the groups leave their work. Models are packed while the next ones are made."""

    def __init__(self):
        self.packing = []

    def figure(self, name, figure):
        path = os.path.join(MADE, name + ".glb")
        figure.save(path)
        self.packing.append(subprocess.Popen(["npx", "tsx", os.path.join(HERE, "../kit/pack.ts"), path, path]))
        self.finish(at_work=3)

    def picture(self, name, image):
        image.filepath_raw, image.file_format = os.path.join(MADE, name + ".png"), "PNG"
        image.save()

    def finish(self, at_work=0):
        while len(self.packing) > at_work:
            if self.packing.pop(0).wait():
                raise SystemExit("a model could not be packed")


if __name__ == "__main__":
    os.makedirs(MADE, exist_ok=True)
    wanted = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else []
    made = Made()
    for group in wanted or GROUPS:
        importlib.import_module(group).make(made)
    made.finish()
