"""What grows and lies on land that nobody has bought yet."""

import math

import plants

from colours import *
from sprites import building


@building
def pine(lot):
    plants.pine(lot, 0.42, 0.42, 1.05)
    plants.pine(lot, 0.66, 0.62, 0.75)


@building
def birch(lot):
    x, y = lot.at(0.5, 0.5)
    plants.tree(lot, 0.5, 0.5, 1.15, "#8fce4d")
    lot.polygon([(x - 2.8, y), (x + 2.8, y), (x + 2, y - 25), (x - 2, y - 25)], lot.gradient("#ffffff", "#d5d9d0", angle=0))
    for height in (5, 11, 17):
        lot.line([(x - 2, y - height), (x + 0.6, y - height)], "#4b4f57", 1.2)


@building
def bushes(lot):
    plants.bush(lot, 0.35, 0.4, 1.05)
    plants.bush(lot, 0.66, 0.5, 0.9, flowers="#ff8fb8")
    plants.bush(lot, 0.45, 0.72, 0.8)


@building
def meadow_rock(lot):
    plants.rock(lot, 0.48, 0.45, 0.95, top="#9fd36a")
    plants.flowers(lot, 0.72, 0.7, size=0.7)


def tall_blades(lot, u, v, size=1.0, colour="#79bd45"):
    x, y = lot.at(u, v)
    lot.ellipse(x + 2, y, 15 * size, 5.5 * size, SHADOW, 0.16)
    for k, lean in enumerate((-13, 10, -7, 14, -3, 6, -10, 2)):
        tall = (13 + 5 * math.sin(2.1 * k + 9 * u)) * size
        foot, tip = x + lean * 0.55 * size, (x + lean * 1.15 * size, y - tall)
        lot.polygon([(foot - 1.9 * size, y + k % 3), tip, (foot + 1.9 * size, y + k % 3)], light(colour, 0.78 + 0.06 * k))


@building
def tall_grass(lot):
    """With what flowers among it."""
    for k, (u, v, size) in enumerate(((0.3, 0.36, 0.95), (0.68, 0.3, 0.85), (0.5, 0.6, 1.1), (0.24, 0.74, 0.8), (0.8, 0.72, 0.95))):
        tall_blades(lot, u, v, size, "#79bd45" if k % 2 else "#8ccb4c")
    for u, v, colour in ((0.42, 0.42, "#ffffff"), (0.7, 0.55, "#ffd44d"), (0.36, 0.68, "#ff9ec4"), (0.62, 0.82, "#ffffff")):
        x, y = lot.at(u, v)
        lot.line([(x, y), (x + 1, y - 13)], "#5fa83c", 1.3)
        lot.circle(x + 1, y - 14.5, 3.1, colour)
        lot.circle(x + 1, y - 14.5, 1.2, "#ffb02e")


@building
def thicket(lot):
    tall_blades(lot, 0.25, 0.3, 0.9)
    plants.tree(lot, 0.55, 0.38, 0.72, "#6fbf45")
    plants.bush(lot, 0.3, 0.62, 1.0, "#5aa63c")
    tall_blades(lot, 0.78, 0.56, 1.0, "#8ccb4c")
    plants.bush(lot, 0.6, 0.78, 0.8, "#69b545", flowers="#ffffff")


@building
def grove(lot):
    """Trees of many kinds that have grown into each other."""
    tall_blades(lot, 0.7, 0.3, 1.1)
    plants.tree(lot, 0.55, 0.55, 1.35, "#5cb04a")
    plants.pine(lot, 1.15, 0.5, 1.2)
    plants.tree(lot, 1.6, 0.75, 1.05, "#86c94c")
    plants.bush(lot, 0.35, 1.0, 1.1, "#5aa63c")
    plants.tree(lot, 0.75, 1.4, 1.2, "#75bf47")
    tall_blades(lot, 1.25, 1.1, 1.15, "#8ccb4c")
    plants.pine(lot, 1.35, 1.42, 0.85)
    plants.bush(lot, 1.75, 1.35, 0.95, flowers="#ff8fb8")
    tall_blades(lot, 0.35, 1.7, 1.0)
    plants.bush(lot, 1.1, 1.8, 0.9, "#69b545")


@building
def palm(lot):
    plants.palm(lot, 0.5, 0.5, 1.25, 7)


@building
def shells(lot):
    for u, v, colour in ((0.35, 0.5, "#ffc3b5"), (0.65, 0.6, "#fff3dc")):
        x, y = lot.at(u, v)
        lot.blob([(x - 6, y), (x - 4, y - 6), (x, y - 8), (x + 4, y - 6), (x + 6, y), (x, y + 1.5)], light(colour, 0.97))
        lot.strokes([[(x, y + 0.5), (x + dx, y - 6.5)] for dx in (-3.5, 0, 3.5)], light(colour, 0.75), 0.9)
    x, y = lot.at(0.55, 0.35)
    lot.polygon([
        (x + px, y + py)
        for px, py in ((0, -6), (2, -2), (8, -2.5), (3, 0.5), (5, 4), (0, 2), (-5, 4), (-3, 0.5), (-8, -2.5), (-2, -2))],
                "#ff9440", line="#ff9440", width=1.6)


@building
def driftwood(lot):
    x, y = lot.at(0.5, 0.5)
    lot.ellipse(x + 3, y + 3, 24, 6, SHADOW, 0.16)
    lot.line([(x - 20, y + 2), (x + 18, y - 5)], "#a98d70", 6.5)
    lot.line([(x - 19, y + 0.5), (x + 17, y - 6.3)], "#cdb393", 2.4)
    lot.line([(x + 3, y - 2), (x + 9, y - 12)], "#a98d70", 3.4)


@building
def dune_grass(lot):
    lot.ellipse(*lot.at(0.5, 0.55), 30, 11, light(BEACH, 1.06), 0.8)
    tall_blades(lot, 0.38, 0.42, 0.95, "#c3c765")
    tall_blades(lot, 0.66, 0.5, 0.8, "#a9bd57")
    tall_blades(lot, 0.48, 0.7, 1.0, "#b9c55c")


@building
def ripples(lot):
    """The open sea."""
    for u, v, wide, opacity in ((0.35, 0.3, 9, 0.4), (0.6, 0.62, 12, 0.5), (0.75, 0.3, 6, 0.35)):
        x, y = lot.at(u, v)
        lot.path(f"M{x - 2 * wide} {y}q{wide} 5 {2 * wide} 0t{2 * wide} 0", "none", opacity, WHITE, 2)


@building
def shoal(lot):
    """Fish below the surface."""
    for u, v, size in ((0.3, 0.35, 1.0), (0.52, 0.3, 0.8), (0.44, 0.58, 1.1), (0.7, 0.55, 0.9)):
        x, y = lot.at(u, v)
        lot.ellipse(x, y, 6 * size, 2.4 * size, "#1f6fa8", 0.35)
        lot.polygon([(x + 5 * size, y), (x + 9.5 * size, y - 2.6 * size), (x + 9.5 * size, y + 2.6 * size)], "#1f6fa8", 0.35)


@building
def reeds(lot):
    for u, v, size in ((0.4, 0.45, 1.1), (0.55, 0.6, 0.9), (0.65, 0.42, 1.0)):
        x, y = lot.at(u, v)
        lot.ellipse(x, y, 9, 3, WHITE, 0.4)
        for dx, tall in ((-6, 20), (-3, 28), (0, 24), (4, 30), (7, 19)):
            lot.line([(x + dx * 0.6, y), (x + dx, y - tall * size)], "#5fae4a", 2)
        lot.line([(x + 4, y - 26 * size), (x + 4.2, y - 34 * size)], "#8a5a3a", 4)


@building
def water_rock(lot):
    x, y = lot.at(0.5, 0.5)
    lot.ellipse(x, y + 1, 25, 10, WHITE, 0.55)
    plants.rock(lot, 0.5, 0.5, 0.95, "#a5a8ad")


@building
def cactus(lot):
    plants.cactus(lot, 0.45, 0.45, 1.15)
    plants.cactus(lot, 0.7, 0.7, 0.7)


@building
def desert_rock(lot):
    plants.rock(lot, 0.5, 0.5, 1.05, "#e0a263")


@building
def boulder(lot):
    plants.rock(lot, 0.42, 0.42, 1.0)
    plants.rock(lot, 0.68, 0.68, 0.6)


@building
def boulders(lot):
    plants.rock(lot, 0.8, 0.7, 2.0)
    plants.rock(lot, 1.45, 1.05, 1.2)
    plants.rock(lot, 0.75, 1.4, 0.9)


@building
def dead_tree(lot):
    x, y = lot.at(0.5, 0.5)
    lot.round_shadow(0.5, 0.5, 14)
    for line, width in (([(x, y), (x + 1, y - 26)], 8), ([(x, y - 18), (x - 13, y - 33), (x - 14, y - 42)], 4.5), ([
        (x + 1, y - 24), (x + 10, y - 38), (x + 18, y - 42)], 4.5), ([(x + 1, y - 25),
                                                                      (x - 2, y - 48)], 4), ([(x + 10, y - 38),
                                                                                              (x + 9, y - 49)], 3)):
        lot.line(line, "#8a6a52", width)
        lot.line([(px - width * 0.2, py) for px, py in line], "#ab8a6e", width * 0.35)


@building
def toadstools(lot):
    for u, v, size in ((0.42, 0.42, 1.25), (0.66, 0.55, 0.8), (0.48, 0.72, 0.65)):
        x, y = lot.at(u, v)
        lot.round_shadow(u, v, 9 * size)
        lot.rounded(x - 4 * size, y - 14 * size, 8 * size, 15 * size, 3, lot.gradient("#fffaf0", "#dccdb2", angle=0))
        lot.path(
            f"M{x - 14 * size} {y - 12 * size}"
            f"C{x - 13 * size} {y - 32 * size} {x + 13 * size} {y - 32 * size} {x + 14 * size} {y - 12 * size}"
            f"Q{x} {y - 6 * size} {x - 14 * size} {y - 12 * size}z",
            lot.gradient("#ff8573", "#d8392f"))
        for dx, dy, r in ((-6, -17, 2.4), (2, -22, 2.8), (7, -15, 2)):
            lot.circle(x + dx * size, y + dy * size, r * size, WHITE)


@building
def snowy_pine(lot):
    plants.pine(lot, 0.42, 0.42, 1.05, snow=True)
    plants.pine(lot, 0.66, 0.64, 0.75, snow=True)


@building
def ice_rock(lot):
    plants.rock(lot, 0.5, 0.5, 1.0, "#a9d3ec", "#ffffff")
