"""The islands on the map of the world: each with its real coast, and with the emblem by which one knows it."""

import math
import random
import re
import runpy
from pathlib import Path

from backgrounds.islands import AUTUMN, CHARACTERS, DESERT, PALMS, PINES, SNOWY, WOOD
from colours import light
from backgrounds.emblems import picture
from relief import Relief
from sprites import add, still
from svg import Drawing

MAPS = Path(__file__).parents[2] / "islands"
WIDTH, HEIGHT = 310, 280  # of every picture, so that all islands keep their sizes
EMBLEM = 0.4


def island(name, emblem, place, things=(), hills=(), woods=WOOD, count=26, letters="g", cliff=9, size=1.0, character=None, after=None):
    """`place` is where the emblem stands, in shares of the map; things are (building, u, v, size)."""
    tiles = (MAPS / f"{name}.txt").read_text(encoding="utf-8").split("[tiles]\n")[1].split("\n\n")[0].replace(".", "w").split()
    relief = Relief(name, tiles, character or CHARACTERS[name], 246)
    relief.water()
    relief.ground(cliff, hills)
    across = len(tiles[0]), len(tiles)
    at = lambda u, v: (u * across[0], v * across[1])
    spots = [(*at(*place), 7.0)] + [(*at(u, v), 5.0) for _, u, v, *_ in things]
    standing = [(*at(*place), picture(emblem), EMBLEM * size)]
    standing += [(*at(u, v), still(f"city/{thing}"), 0.17 * (large[0] if large else 1)) for thing, u, v, *large in things]
    if after:
        after(relief, at)
    relief.plant(woods, count, 0.26, hills, spots, letters)
    for u, v, drawing, large in sorted(standing, key=lambda thing: thing[0] + thing[1]):
        relief.put(drawing, u, v, large, relief.height_at(u, v, hills))
    whole = Drawing()
    whole.place(relief.sheet, 0, 0)
    whole.left, whole.right, whole.bottom, whole.top = -WIDTH / 2, WIDTH / 2, 88, 88 - HEIGHT
    add("island/" + re.sub("(?<=[a-z])(?=[A-Z])|_", "-", name).lower(), whole, (0.5, 0.5))


def fields(colours):
    """Stripes of corn and of what follows it."""
    def draw(relief, at):
        hand = random.Random(3)
        for u, v in ((0.2, 0.3), (0.2, 0.52), (0.42, 0.72), (0.66, 0.7), (0.7, 0.44), (0.42, 0.16), (0.68, 0.2)):
            u, v = at(u, v)
            wide, deep = hand.uniform(7, 10), hand.uniform(6, 9)
            for k in range(6):
                a = v - deep / 2 + deep * k / 6
                relief.sheet.polygon([relief.at(u - wide / 2, a, 2.6), relief.at(u + wide / 2, a, 2.6),
                                      relief.at(u + wide / 2, a + deep / 6, 2.6), relief.at(u - wide / 2, a + deep / 6, 2.6)],
                                     colours[k % 2 + 2 * (hand.random() < 0.1)])

    return draw


def brook(*places, colour="#5cc4ea"):
    def draw(relief, at):
        line = [relief.at(*at(*place), 2.6) for place in places]
        data = f"M{line[0][0]:.1f} {line[0][1]:.1f}" + "".join(
            f"Q{a[0]:.1f} {a[1]:.1f} {(a[0] + b[0]) / 2:.1f} {(a[1] + b[1]) / 2:.1f}" for a, b in zip(line[1:], line[2:] + line[-1:]))
        relief.sheet.path(data, line=light(colour, 0.8), width=5)
        relief.sheet.path(data, line=colour, width=3.4)

    return draw


def craters(relief, at):
    hand = random.Random(4)
    for _ in range(13):
        x, y = relief.at(*at(hand.uniform(0.2, 0.8), hand.uniform(0.2, 0.8)), 2.4)
        size = hand.uniform(4, 11)
        relief.sheet.ellipse(x, y, size, size * 0.5, "#b5533f")
        relief.sheet.ellipse(x, y + 1, size * 0.84, size * 0.38, "#d9775a")


VILLAGE = ("cottage", 0.62, 0.5), ("blue-cottage", 0.5, 0.64), ("cafe", 0.66, 0.68)

island("IslandA", "sunrise", (0.42, 0.36), (*VILLAGE, ("town-hall", 0.4, 0.62)), after=brook((0.62, 0.2), (0.56, 0.4), (0.74, 0.5), (0.8, 0.7), (0.95, 0.7)))
island("IslandB", "cairn", (0.3, 0.26), (("fish-market", 0.62, 0.76), ("lighthouse", 0.78, 0.4, 1.2)), (("r", 1.5, 9, None),), count=18)
island("IslandC", "giant-mill", (0.42, 0.42), (("farmhouse", 0.72, 0.6),), (("gr", 3, 9, "#9ad45a"), ("gr", 8, 17, "#b2e26c")),
       WOOD, 20, cliff=12)
island("IslandD", "coconut-palms", (0.3, 0.3), (("beach-hut", 0.74, 0.6, 1.5), ("beach-hut", 0.62, 0.78, 1.5)), woods=PALMS, letters="gb", count=22, cliff=5)
island("IslandE", "wheat-sheaf", (0.46, 0.46), (("farmhouse", 0.66, 0.62, 1.2),), woods=WOOD, count=8,
       after=fields(("#f4cc4a", "#e3b135", "#c3d65a", "#9cc24c")))
island("IslandF", "misty-hills", (0.42, 0.42), (("chalet", 0.72, 0.64),), (("grm", 4, 8, "#78b56c"),), PINES, 30, "grm", 12)
island("IslandG", "great-coral", (0.5, 0.52), (("beach-hut", 0.76, 0.66, 1.5),), woods=PALMS, letters="gb", count=20, cliff=4)
island("IslandH", "great-maple", (0.42, 0.42), (("cottage-3", 0.7, 0.62),), woods=AUTUMN, count=46, letters="gm",
       after=brook((0.5, 0.1), (0.52, 0.4), (0.62, 0.56), (0.54, 0.74), (0.6, 0.95)))
island("IslandI", "silver-peaks", (0.4, 0.4), (("chalet", 0.7, 0.62),), (("rn", 3, 10, None),), SNOWY, 22, "grn", 14)
island("IslandJ", "great-turtle", (0.5, 0.53), (("bungalow", 0.76, 0.68),), woods=PALMS, letters="gb", count=26, cliff=5)
island("IslandK", "amber-pyramid", (0.42, 0.42), (("desert-house", 0.72, 0.56), ("desert-house", 0.56, 0.74)),
       (("s", 4, 7, "#f6d28a"), ("s", 10, 12, "#fadc9a")), DESERT, 16, "s")
island("IslandL", "giant-snowman", (0.44, 0.44), (("chalet", 0.7, 0.6),), woods=SNOWY, count=34, letters="nr", cliff=14)
island("IslandM", "great-emerald", (0.42, 0.42), (("castle", 0.7, 0.66, 0.9),), (("gm", 6, 9, "#5cc876"),), WOOD, 46, cliff=10)
island("IslandN", "star-tower", (0.42, 0.42), (("observatory", 0.7, 0.62, 1.1),), (("rn", 2, 9, None),), PINES, 20, "gn", 12)


def event(name, bundle, *args, **more):
    """An island that comes with a bundle, which tells its colours."""
    looks = runpy.run_path(str(MAPS.parent / "server" / "bundles" / bundle / "backgrounds" / "islands.py"))["CHARACTERS"]
    island(name, *args, character=looks[name], **more)


event("EventIsland01", "pumpkin-hollow", "giant-pumpkin", (0.5, 0.36), woods=AUTUMN, count=34)
event("EventIsland02", "snowbell-bay", "snow-bell", (0.46, 0.42), woods=SNOWY, count=34, letters="n", cliff=13)
event("EventIsland03", "pirate-cove", "skull-rock", (0.4, 0.56), woods=PALMS, count=26, letters="s", cliff=6)
event("GPEI_EventIsland01", "blossom-isle", "old-cherry", (0.46, 0.46), count=20)
event("LEI_EventIsland01", "sunstone-oasis", "sun-stone", (0.3, 0.34), woods=DESERT, count=22, letters="s")
event("M2M_EventIsland01", "red-planet", "mars-rocket", (0.44, 0.44), woods=[], count=0, after=craters)

# The sea between them repeats without a seam.
sea = Drawing()
sea.path("M0 0H256V256H0z", "#3fb0e2")
hand = random.Random(9)
for _ in range(16):
    x, y, w = hand.uniform(0, 256), hand.uniform(0, 256), hand.uniform(9, 20)
    for dx in (-256, 0, 256):
        for dy in (-256, 0, 256):
            sea.line([(x + dx - w, y + dy), (x + dx - w / 3, y + dy - 3), (x + dx + w / 3, y + dy),
                      (x + dx + w, y + dy - 3)], "#8fdcf2", 2.4, 0.5)
sea.left, sea.top, sea.right, sea.bottom = 0, 0, 256, 256
add("world-map/sea", sea, (0.5, 0.5), tiles=True)

compass = Drawing()
for turn, tone, reach in ((45, "#c9a86a", 34), (0, "#8a5a3a", 52)):
    for k in range(4):
        a = math.radians(90 * k + turn)
        tip, left, right = ((r * math.cos(a + b), r * math.sin(a + b))
                            for r, b in ((reach, 0), (11, -math.pi / 4), (11, math.pi / 4)))
        compass.polygon([(0, 0), left, tip], light(tone, 1.3))
        compass.polygon([(0, 0), right, tip], tone)
compass.circle(0, 0, 6, "#e2463b")
compass.rim("#fff6e2", 3)
add("world-map/compass", compass, (0.5, 0.5))
