"""What shows a surface while something is built on it."""

from colours import *
from sprites import add
from world import Lot

SURFACES = {
    "grass": GRASS, "beach": BEACH, "sand": "#f2cf86", "rock": "#c3bcb4", "mud": "#b98d62", "snow": "#eff7fc",
    "water": WATER}
for name, colour in SURFACES.items():
    floor = Lot()
    floor.field(0.03, 0.03, 0.97, 0.97, light(colour, 0.78), 0.1)
    floor.field(0.03, 0.03, 0.97, 0.97, floor.gradient(light(colour, 1.12), light(colour, 1.02)), 0.1, height=3)
    add(f"ground/{name}-floor", floor)

    hole = Lot()
    hole.field(0.02, 0.02, 0.98, 0.98, light(colour, 0.62), 0.1, opacity=0.9)
    hole.field(0.05, 0.08, 0.98, 0.98, light(colour, 0.75), 0.1, opacity=0.9)
    add(f"ground/{name}-hole", hole)
