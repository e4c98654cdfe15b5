"""The tiles of the little island that greets the player, and what shows a surface while something is built on it."""

import math

from colours import *
from sprites import add
from world import Lot

SURFACES = {
    "grass": GRASS, "beach": BEACH, "sand": "#f2cf86", "rock": "#c3bcb4", "mud": "#b98d62", "snow": "#eff7fc",
    "water": WATER}
DIAMOND = [(0, 0), (1, 0), (1, 1), (0, 1)]


def scatter(count, seed):
    """Places that look thrown at random, but are the same every time."""
    return [(0.15 + 0.7 * ((k + 1) * 0.7548 * seed % 1), 0.15 + 0.7 * ((k + 1) * 0.5698 * seed % 1)) for k in range(count)]


def details(lot, name, colour, variant):
    """Barely visible: tufts of grass, ripples in the sand."""
    for u, v in scatter(2 + variant, 1 + variant):
        x, y = lot.at(u, v)
        if name == "grass":
            lot.strokes([[(x - 2.5, y), (x - 3.5, y - 4)], [(x, y), (x, y - 5.5)], [(x + 2.5, y), (x + 3.5, y - 4)]],
                        light(colour, 0.86), 1.3, 0.7)
        else:
            lot.strokes([[(x - 9, y + 1), (x - 3, y - 0.6), (x + 3, y + 0.8), (x + 9, y - 0.6)]], light(colour, 0.9), 1.3,
                        0.6)


for name, colour in (("grass", GRASS), ("beach", BEACH)):
    for variant in (1, 2, 3):
        lot = Lot()
        lot.polygon([lot.at(u, v) for u, v in DIAMOND], colour, line=colour, width=1.6)
        if variant == 2:
            lot.flat(DIAMOND, light(colour, 1.035))
        if variant > 1:
            details(lot, name, colour, variant)
        add(f"ground/{name}" + (f"-{variant}" if variant > 1 else ""), lot)

for name, colour in SURFACES.items():
    floor = Lot()
    floor.field(0.03, 0.03, 0.97, 0.97, light(colour, 0.78), 0.1)
    floor.field(0.03, 0.03, 0.97, 0.97, floor.gradient(light(colour, 1.12), light(colour, 1.02)), 0.1, height=3)
    add(f"ground/{name}-floor", floor)

    hole = Lot()
    hole.field(0.02, 0.02, 0.98, 0.98, light(colour, 0.62), 0.1, opacity=0.9)
    hole.field(0.05, 0.08, 0.98, 0.98, light(colour, 0.75), 0.1, opacity=0.9)
    add(f"ground/{name}-hole", hole)

# The sea before a coast: shallow water and foam along the sides on which land lies.
EDGES = {
    1: ((0, 0), (1, 0), (0, 1)), 2: ((1, 0), (1, 1), (-1, 0)), 4: ((1, 1), (0, 1), (0, -1)), 8: ((0, 1), (0, 0), (1, 0))}
FOAM = (0.42, "#8fdcf2", 0.55), (0.26, "#b9ecf7", 0.7), (0.12, "#ffffff", 0.85)
for mask in range(1, 16):
    lot = Lot()
    for bit, (start, end, (iu, iv)) in EDGES.items():
        if mask & bit:
            for depth, tone, opacity in FOAM:
                edge = [
                    (start[0] + (end[0] - start[0]) * k / 10, start[1] + (end[1] - start[1]) * k / 10) for k in range(11)]
                wave = [(u + iu * (depth + 0.025 * math.sin(math.tau * k / 5)),
                         v + iv * (depth + 0.025 * math.sin(math.tau * k / 5))) for k, (u, v) in enumerate(edge)]
                lot.flat(edge + wave[::-1], tone, opacity)
    add(f"ground/shore-{mask:02}", lot)

# Where land touches the tile with a corner only.
for name, u, v in (("n", 0, 0), ("e", 1, 0), ("s", 1, 1), ("w", 0, 1)):
    lot = Lot()
    for depth, tone, opacity in FOAM:
        turns = [math.pi / 2 * k / 8 for k in range(9)]
        lot.flat([(u, v)] + [(abs(u - depth * math.cos(t)), abs(v - depth * math.sin(t))) for t in turns], tone, opacity)
    add(f"ground/shore-corner-{name}", lot)

# The earth that shows where land ends towards the viewer: on the left below the south-west side, on the right below the south-east.
for name, edge, tone in (("left", ((0, 1), (1, 1)), 1.0), ("right", ((1, 1), (1, 0)), 0.8)):
    for surface, colours in {"grass": (GRASS, "#cf9f6a"), "beach": (BEACH, "#dcb872")}.items():
        lot = Lot()
        low, high = [lot.at(*place, -14) for place in edge], [lot.at(*place) for place in edge]
        foam = [(x, y + 6) for x, y in low]
        lot.polygon([*low, *foam[::-1]], "#ffffff", 0.55)
        lot.polygon([*high, *low[::-1]], lot.gradient(light(colours[1], tone), light(colours[1], tone * 0.72)))
        steps = 8
        fringe = [(high[0][0] + (high[1][0] - high[0][0]) * k / steps,
                   high[0][1] + (high[1][1] - high[0][1]) * k / steps + (6 if k % 2 else 3)) for k in range(steps + 1)]
        lot.polygon([*high, *fringe[::-1]], light(colours[0], tone))
        add(f"ground/cliff-{surface}-{name}", lot)
