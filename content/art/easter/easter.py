"""Painted eggs, in all sizes."""

import math

import growth
import plants
import props
from colours import *
from sprites import building


def egg(lot, x, y, size, colour, bands=(), dots=None):
    """An egg that stands on (x, y), `size` units high, with painted bands: (share of the height, colour)."""
    wide = 0.37 * size
    half = lambda share: wide * math.sin(math.pi * min(1, max(0, share)) ** 0.8) ** 0.62
    outline = [(x + side * half(s), y - size * s) for side, steps in ((1, range(25)), (-1, range(24, -1, -1)))
               for s in (k / 24 for k in steps)]
    lot.polygon(outline, lot.gradient(light(colour, 1.2), colour, light(colour, 0.74), angle=0))
    for share, tone in bands:
        reach = 0.87 * half(share)
        edge = [(x - reach + 2 * reach * k / 12, y - size * share + 0.28 * reach * math.sin(math.pi * k / 12) +
                 (size * 0.018 if k % 2 else -size * 0.018)) for k in range(13)]
        lot.line(edge, tone, size * 0.05)
    for k in range(7 if dots else 0):
        share, side = 0.2 + 0.6 * (k * 0.382 % 1), 0.7 * math.sin(k * 2.3)
        lot.circle(x + side * half(share), y - size * share, size * 0.03, dots)
    lot.ellipse(x - wide * 0.42, y - size * 0.68, wide * 0.14, size * 0.1, "#ffffff", 0.5)


@building
def egg_house(lot):
    """A family lives in a painted egg."""
    lot.lawn()
    props.path(lot, 1.35, 1.35, 1.65, 1.92)
    lot.round_shadow(1, 1, 52, tall=120)
    x, y = lot.at(1.12, 1.12, 0)
    egg(lot, x, y, 134, "#7fd4e8", ((0.3, "#fff3b8"), (0.72, "#ff8fb5"), (0.79, "#ffffff")))
    for dx, dy in ((-22, -62), (22, -62)):
        props.porthole(lot, x + dx, y + dy, 8.5, bars=True)
    props.round_door(lot, x, y - 2, "#e2603f")
    props.butterfly(lot, 1.75, 1.3, 36, "#b98ae8")
    for place in ((0.35, 1.55), (1.6, 0.4)):
        plants.flowers(lot, *place, ("#ffd44d", "#ffffff", "#b98ae8"))
    with lot.from_level(4):
        for u, v, tone in ((0.4, 1.8, "#ffd44d"), (1.82, 0.8, "#b98ae8")):
            egg(lot, *lot.at(u, v, 2), 22, tone, ((0.5, "#ffffff"),))
    with lot.from_level(7):
        props.butterfly(lot, 1.5, 0.6, 60)
        props.butterfly(lot, 0.5, 1.4, 44, "#ff8fb5")
    growth.treasure(lot, 1.12, 1.12, 130)


@building
def egg_basket(lot):
    """A shop in a woven basket, full of what it sells."""
    lot.pavement("#f0e4c8")
    lot.round_shadow(1, 1, 60)
    x, y = lot.at(1, 1, 50)
    lot.path("M-54 0C-54 -92 54 -92 54 0", "none", 1, "#a8713c", 8, at=(x, y))
    lot.path("M-54 0C-54 -92 54 -92 54 0", "none", 0.7, "#d9a463", 3, at=(x - 1, y - 2))
    props.cylinder(lot, 1, 1, 2, 48, 0.78, "#d9a05a", top="#8fd062")
    front = lot.at(1, 1, 2)
    weave = []
    for ring in range(5):
        for k in range(15):
            a = math.pi * (k + 1 + 0.5 * (ring % 2)) / 17
            px, py = front[0] + 52 * math.cos(a), front[1] + 26 * math.sin(a) - 6 - ring * 10
            weave.append([(px - 3.4, py), (px + 3.4, py)])
    lot.strokes(weave, "#a8713c", 3, 0.6)
    for k, (dx, dy, tone, band) in enumerate(((-26, -6, "#ff8fb5", "#ffffff"), (0, -12, "#ffd44d", "#f4604a"),
                                              (26, -6, "#7fd4e8", "#fff3b8"),
                                              (-34, 10, "#b98ae8", "#ffd44d"), (34, 10, "#8fdc7a", "#ffffff"),
                                              (-12, 14, "#7fd4e8", "#ff8fb5"),
                                              (13, 14, "#ff9f6a", "#fff3b8"))):
        egg(lot, x + dx, y + dy + 4, 42, tone, ((0.42, band), (0.6, band)))
    px, py = lot.at(1.56, 1.56, 4)
    props.round_door(lot, px, py, "#6b4226", 10, 30, "#fff6e2")
    props.bent_panes(lot, px, py, rim="#fff6e2")
    props.butterfly(lot, 1.1, 0.9, 104)
    with lot.from_level(4):
        props.parasol(lot, 0.35, 1.75, "#b98ae8", size=0.75)
    with lot.from_level(7):
        for side in (-1, 1):
            lot.path(f"M0 0C{side * 10} -20 {side * 32} -18 {side * 28} 0S{side * 8} 8 0 0z",
                     lot.gradient("#ff9fbe", "#e0457a"),
                     at=(x, y - 70))
        lot.circle(x, y - 70, 6, "#ffd7e4")
    growth.treasure(lot, 1, 1, 126)


@building
def jewelled_egg(lot):
    """The great egg opens, and a chick looks out."""
    lot.pavement("#efe6f7")
    for k, (inset, tall) in enumerate(((0.45, 8), (0.75, 8))):
        lot.box(inset, inset, 3 - inset, 3 - inset, tall, "#fff7e8", base=3 + 8 * k, shadow=k == 0)
    x, y = lot.at(1.6, 1.6, 20)
    for side in (-1, 1):
        lot.path(f"M{side * 6} 0C{side * 30} 2 {side * 34} -22 {side * 22} -30", "none", 1, "#e0a02c", 6, at=(x, y))
    lot.block_light(0.9, 2.1, 2.1, 170)
    egg(lot, x, y - 8, 164, "#b98ae8", ((0.2, "#ffe68c"), (0.78, "#ffe68c")))
    net = [[(x + side * 58 * math.sin(math.pi * s ** 0.8) ** 0.62 * math.cos(math.pi * (s * 2 + k / 4)), y - 8 - 164 * s)
            for s in (0.22 + 0.54 * step / 16 for step in range(17))] for k in range(4) for side in (1, -1)]
    lot.strokes(net, "#ffe68c", 2.2, 0.75)
    for k in range(5):
        lot.circle(x - 40 + 20 * k, y - 56 + 6 * math.sin(math.pi * k / 4), 4.4, ("#ff6f91", "#7fd4e8")[k % 2],
                   line="#fff3b8", width=1.4)
    hole = [(x - 34, y - 118), (x - 24, y - 108), (x - 14, y - 118), (x - 3, y - 106), (x + 8, y - 118), (x + 19, y - 108),
            (x + 32, y - 119), (x + 26, y - 142), (x, y - 152), (x - 26, y - 142)]
    lot.polygon(hole, "#4a2f6e")
    for turn in lot.moving(10, 3, (x, y - 118), rest=1):
        rise = 14 * max(0, math.sin(math.tau * turn))
        lot.circle(0, -10 - rise * 0.7, 14, lot.gradient("#fff08a", "#ffc533"))
        for side in (-1, 1):
            lot.circle(side * 5, -13 - rise * 0.7, 2, "#3a2a20")
        lot.polygon([(-3, -9 - rise * 0.7), (3, -9 - rise * 0.7), (0, -5 - rise * 0.7)], ORANGE)
    with lot.from_level(0):
        lot.polygon([*hole[:7], (x + 34, y - 96), (x, y - 88), (x - 36, y - 96)], lot.gradient("#c79cf0", "#9a6ad0"))
    for u, v in ((0.3, 2.7), (2.7, 0.3), (2.7, 2.7)):
        plants.round_tree(lot, u, v, 0.9)
    with lot.from_level(4):
        for u, tone in ((0.9, "#ff8fb5"), (1.5, "#ffd44d"), (2.1, "#7fd4e8")):
            egg(lot, *lot.at(u, 2.8, 3), 26, tone, ((0.5, "#ffffff"),))
    with lot.from_level(7):
        for u, v in ((0.55, 2.4), (2.4, 0.55)):
            props.flag(lot, u, v, "#b98ae8", 60)
    growth.treasure(lot, 1.6, 1.6, 190)
