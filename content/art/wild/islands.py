"""What grows or lies on one island only. It stands there for the scenery of its name: pine-on-island-h for each pine."""

from functools import partial

import plants
import props
import sprites
from colours import *
from backgrounds.emblems import picture


def small(emblem, size, u=0.5, v=0.55):
    """The island's emblem, as children would build it."""
    return lambda lot: lot.place(picture(emblem), *lot.at(u, v), size)


def grove(kind, colours, size=1.0, **look):
    """One large tree and a smaller one before it."""
    def draw(lot):
        kind(lot, 0.3, 0.48, 1.05 * size, colour=colours[0], **look)
        kind(lot, 0.8, 0.52, 0.72 * size, colour=colours[-1], **look)

    return draw


def heap(colours, size=1.0):
    """Round stones."""
    def draw(lot):
        lot.round_shadow(0.5, 0.5, 22 * size)
        for k, (dx, dy, r) in enumerate(((-13, -6, 11), (12, -5, 10), (0, 2, 13), (-16, 6, 7), (17, 5, 6), (1, -16, 9))):
            x, y = lot.at(0.5, 0.5)
            tone = colours[k % len(colours)]
            lot.ellipse(x + dx * size, y + dy * size - 4, r * size, r * 0.72 * size,
                        lot.gradient(light(tone, 1.25), tone, light(tone, 0.72), radial=True))

    return draw


def shards(colour, size=1.0):
    """Stones with sharp tips, which shine."""
    def draw(lot):
        lot.round_shadow(0.5, 0.5, 20 * size)
        for u, v, tall, lean in ((0.4, 0.45, 34, -7), (0.62, 0.45, 40, 6), (0.5, 0.6, 26, 0), (0.36, 0.66, 15, -4), (0.7, 0.66, 17, 5)):
            x, y = lot.at(u, v)
            tall, w = tall * size, (4 + tall * 0.13) * size
            tip = x + lean * size, y - tall
            lot.polygon([(x - w, y), (x - w + lean * 0.6 * size, y - tall * 0.66), tip, (x, y + 3)], light(colour, 1.35))
            lot.polygon([(x + w, y), (x + w + lean * 0.6 * size, y - tall * 0.66), tip, (x, y + 3)], light(colour, 0.82))

    return draw


def bent_pine(lot):
    """It has grown as the wind wanted."""
    x, y = lot.at(0.42, 0.5)
    lot.round_shadow(0.5, 0.5, 15)
    lot.path(f"M{x} {y}Q{x - 1} {y - 22} {x + 18} {y - 44}", line="#8a5a3a", width=5)
    for dx, dy, wide in ((8, -26, 15), (15, -37, 18), (24, -48, 17)):
        lot.blob([(x + dx - wide * 0.6, y + dy + 3), (x + dx - wide * 0.3, y + dy - 7), (x + dx + wide * 0.5, y + dy - 8), (x + dx + wide * 1.3, y + dy),
                  (x + dx + wide * 0.4, y + dy + 5)], lot.gradient("#6fb55a", "#3f8a4a"))


def sunflowers(lot):
    for u, v, tall in ((0.35, 0.35, 40), (0.65, 0.4, 34), (0.45, 0.62, 30), (0.75, 0.7, 24)):
        x, y = lot.at(u, v)
        lot.line([(x, y), (x, y - tall)], "#4f9e3c", 3)
        lot.ellipse(x - 6, y - tall * 0.4, 6, 3, "#5fae48")
        lot.circle(x, y - tall, 9, "#ffc931")
        lot.circle(x, y - tall, 4.8, "#8a5228")


def haystack(lot):
    lot.round_shadow(0.5, 0.5, 22)
    x, y = lot.at(0.5, 0.55)
    lot.path(f"M{x - 23} {y}Q{x - 22} {y - 36} {x} {y - 42}Q{x + 22} {y - 36} {x + 23} {y}Q{x} {y + 13} {x - 23} {y}z",
             lot.gradient("#ffe07a", "#edb53a", "#c98d28", angle=15))
    lot.strokes([[(x + dx, y - 30 + abs(dx)), (x + dx * 1.3, y - 4)] for dx in (-14, -7, 0, 7, 14)], "#b97f22", 1.5, 0.5)


def coral_bush(colour):
    def draw(lot):
        x, y = lot.at(0.5, 0.55)
        lot.round_shadow(0.5, 0.5, 14)
        for dx, dy in ((-17, -26), (-7, -38), (6, -34), (17, -24)):
            way = f"M{x} {y}Q{x + dx * 0.2} {y + dy * 0.6} {x + dx} {y + dy}"
            lot.path(way, line=light(colour, 0.76), width=8)
            lot.path(way, line=colour, width=5.6)
            lot.circle(x + dx, y + dy, 4.6, light(colour, 1.3))

    return draw


def turtle(lot):
    """It sleeps in the sun."""
    x, y = lot.at(0.5, 0.5)
    lot.round_shadow(0.5, 0.5, 20)
    for dx, dy, rx in ((-20, -8, 8), (-12, 5, 7), (14, 4, 7)):
        lot.ellipse(x + dx, y + dy, rx, rx * 0.62, "#7cc96c")
    lot.path(f"M{x - 18} {y}C{x - 16} {y - 30} {x + 16} {y - 30} {x + 20} {y}Q{x} {y + 9} {x - 18} {y}z", lot.gradient("#c9a052", "#7f5530"))
    for dx, dy in ((-6, -10), (6, -11), (0, -3), (13, -4), (-12, -2)):
        lot.ellipse(x + dx, y + dy, 4.4, 3.2, "#9ccf62")


def with_mist(draw):
    def veiled(lot):
        draw(lot)
        x, y = lot.at(0.5, 0.6)
        for dx, dy, rx, opacity in ((0, -4, 40, 0.75), (-10, -16, 26, 0.5)):
            lot.ellipse(x + dx, y + dy, rx, rx * 0.3, lot.gradient(("#ffffff", opacity), ("#ffffff", opacity * 0.7), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))

    return veiled


def star_lamp(lot):
    x, y = lot.at(0.5, 0.5)
    lot.round_shadow(0.5, 0.5, 9)
    lot.line([(x, y), (x, y - 32)], "#6a60b8", 4)
    lot.circle(x, y - 42, 24, lot.gradient(("#fff3a0", 0.8), ("#fff3a0", 0), radial=(0.5, 0.5, 0.5)))
    props.glint(lot, x, y - 42, 15)
    lot.circle(x, y - 42, 6, "#ffe27a")


AUTUMN = "#f2783a", "#e2503b", "#ffb63d", "#d8452c"
PALM = grove(lambda lot, u, v, size, colour: plants.palm(lot, u, v, size), [None], 1.1)
GROWS = {
    "a": {"birch": grove(plants.cherry, ("#f7b6cd", "#fbd6e2")), "meadow-rock": sunflowers},
    "b": {"meadow-rock": heap(("#9fb0bd", "#e2cfae", "#c89f8c")), "boulder": small("cairn", 0.17)},
    "c": {"pine": bent_pine, "birch": bent_pine, "meadow-rock": small("giant-mill", 0.2), "boulder": small("giant-mill", 0.22)},
    "d": {"pine": PALM, "birch": small("coconut-palms", 0.24)},
    "e": {"pine": haystack, "birch": small("wheat-sheaf", 0.19), "meadow-rock": sunflowers},
    "f": {"pine": with_mist(grove(plants.pine, ("#3f7f68", "#57937a"), 1.15)), "birch": with_mist(grove(plants.pine, ("#4a8a72",))),
          "dead-tree": with_mist(grove(plants.pine, ("#3f7f68", "#57937a"), 1.25))},
    "g": {"pine": PALM, "birch": coral_bush("#ff5f78"), "meadow-rock": coral_bush("#ff9a3c"), "bushes": coral_bush("#b56fe0")},
    "h": {"pine": grove(plants.tree, AUTUMN[:2], 1.05), "birch": grove(plants.tree, AUTUMN[2:], 1.05), "dead-tree": grove(plants.tree, AUTUMN[1:3], 1.1)},
    "i": {"boulder": small("silver-peaks", 0.16), "birch": grove(partial(plants.pine, snow=True), (PINE,)), "meadow-rock": shards("#b7c6dc")},
    "j": {"pine": PALM, "meadow-rock": turtle, "birch": PALM},
    "k": {"desert-rock": shards("#f2a02e"), "cactus": grove(lambda lot, u, v, size, colour: plants.cactus(lot, u, v, size), [None], 1.15)},
    "l": {"ice-rock": small("giant-snowman", 0.15), "boulder": shards("#a9dcf5")},
    "m": {"meadow-rock": shards("#1fbf7a"), "birch": grove(plants.tree, ("#2fb06a", "#46c97f"), 1.1), "dead-tree": shards("#1fbf7a", 1.1)},
    "n": {"pine": grove(plants.pine, ("#7a6fd0", "#9a8ee6")), "birch": star_lamp, "ice-rock": shards("#b98cf5"), "boulder": star_lamp}}

for island, kinds in GROWS.items():
    for kind, draw in kinds.items():
        recipe = partial(draw)
        recipe.__name__ = f"{kind}-on-island-{island}"
        sprites.building(recipe)
