"""Where the bunnies live."""

import math

import growth
import plants
import props
from colours import *
from sprites import building

MEADOW = "#8ed05a"


def mound(lot, x, y, wide, tall, colour=MEADOW):
    """A green hill whose front edge runs through (x, y)."""
    lot.path(f"M{-wide} {-wide * 0.2}C{-wide * 0.7} {-tall * 0.6} {-wide * 0.6} {-tall} 0 {-tall}"
             f"S{wide * 0.7} {-tall * 0.6} {wide} {-wide * 0.2}C{wide * 0.8} {wide * 0.28} {-wide * 0.8} {wide * 0.28} "
             f"{-wide} {-wide * 0.2}z", lot.gradient(light(colour, 1.15), colour, light(colour, 0.72), angle=25),
             at=(x, y))


def ear(lot, side, lean):
    lot.path(f"M{side * 5} 0C{side * 2} -34 {side * 12 + lean} -58 {side * 22 + lean} -58S{side * 30} -24 {side * 21} 0z",
             lot.gradient("#ffffff", "#e6dcd2"))
    lot.path(f"M{side * 10} -4C{side * 9} -30 {side * 15 + lean} -48 {side * 21 + lean} -48S{side * 24} -22 {side * 18} -4z",
             "#ffb3c8")


@building
def bunny_burrow(lot):
    """A burrow with a round door; its chimneys listen."""
    lot.lawn()
    lot.round_shadow(1.55, 1.05, 70)
    x, y = lot.at(1.65, 1.25, 0)
    for turn in lot.moving(10, 2.5, (x, y - 90), rest=1.5):
        twitch = 6 * math.sin(math.tau * turn)
        ear(lot, -1, -twitch)
        ear(lot, 1, twitch * 0.4)
    with lot.from_level(0):
        mound(lot, x, y, 88, 96)
        for k, (dx, dy) in enumerate(((-62, -30), (-38, -58), (30, -70), (58, -38), (72, -18), (-10, -78))):
            lot.circle(x + dx, y + dy, 2.6, ("#ffffff", "#ffd44d", "#ff8fb5")[k % 3])
        lot.circle(x, y - 6, 28, "#fff3dc")
        lot.circle(x, y - 6, 23, lot.gradient("#e2603f", "#b8432a"))
        lot.strokes([[(x + dx, y - 26 + abs(dx) / 3), (x + dx, y + 14 - abs(dx) / 3)] for dx in (-12, 0, 12)], "#8f3220",
                    1.5, 0.5)
        lot.circle(x + 13, y - 5, 2.6, "#ffd76a")
        for dx, dy in ((-52, -16), (52, -16)):
            props.porthole(lot, x + dx, y + dy, 10, "#fff3dc", bars=True)
        for k in range(4):
            px, py = lot.at(0.35 + 0.3 * k, 1.82, 2)
            lot.path("M-3.4 0L0 9L3.4 0z", ORANGE, at=(px, py - 6))
            lot.strokes([[(px, py - 6), (px + dx, py - 14)] for dx in (-4, 0, 4)], LEAF, 2)
    growths(lot, x, y)


def growths(lot, x, y):
    with lot.from_level(4):
        plants.tree(lot, 2.7, 0.5, 0.9, "#ffb3cf")
    with lot.from_level(7):
        for dx, dy in ((-30, -48), (34, -52)):
            props.arch(lot, x + dx, y + dy, size=9, tall=21, rim="#fff3dc", width=2.4)
    growth.treasure(lot, 1.6, 1.3, 92)


@building
def carrot_cafe(lot):
    """A carrot that was too large for the pot."""
    lot.pavement("#f3e6c8")
    lot.round_shadow(1, 1, 44, tall=110)
    x, y = lot.at(1.15, 1.15, 0)
    for lean, tone in ((-26, "#3f9a45"), (24, "#3f9a45"), (-12, LEAF), (13, LEAF), (0, "#7fd062")):
        lot.path(f"M-5 0C{lean - 8} -22 {lean - 12} -40 {lean} -52C{lean + 12} -38 {lean + 6} -20 5 0z", tone,
                 at=(x, y - 112))
    lot.path("M-46 -92C-48 -122 48 -122 46 -92C44 -52 34 -22 24 -4A26 10 0 0 1 -24 -4C-34 -22 -44 -52 -46 -92z",
             lot.gradient("#ffb866", "#ff8f33", "#d9641c", angle=0), at=(x, y))
    lot.strokes([[(x + a, y - h), (x + a + w, y - h + 3)] for a, h,
                 w in ((-40, 84, 16), (20, 96, 18), (-32, 50, 10), (18, 60, 16), (-8, 104, 14))],
                "#c2571a", 2, 0.5)
    for dx, dy in ((-20, -72), (16, -72)):
        props.porthole(lot, x + dx, y + dy, 9)
    for k in range(6):
        tone = "#ffffff" if k % 2 else "#5fbf4a"
        a, b = -36 + 12 * k, -24 + 12 * k
        lot.polygon([(x + a * 0.86, y - 50), (x + b * 0.86, y - 50), (x + b * 1.1, y - 36), (x + a * 1.1, y - 36)], tone)
    props.round_door(lot, x, y + 3, "#7a4128", 9, 31)
    props.butterfly(lot, 1.7, 1.1, 96, "#ffffff")
    props.parasol(lot, 0.45, 1.6, "#5fbf4a", size=0.8)
    props.parasol(lot, 1.68, 0.5, ORANGE, size=0.8)
    with lot.from_level(4):
        plants.bush(lot, 1.75, 1.75, 0.9, flowers="#ffffff")
    with lot.from_level(7):
        props.butterfly(lot, 0.7, 0.9, 90)
        props.butterfly(lot, 1.6, 1.2, 70, "#ff8fb5")
    growth.treasure(lot, 1.15, 1.15, 158)


@building
def blossom_maze(lot):
    """Hedges to get lost in, around a tree in full bloom."""
    lot.lawn()
    lot.field(0.2, 0.2, 2.8, 2.8, "#f3e0b4", 0.12, height=2)
    hedge = lambda *sides: plants.hedge(lot, *sides, 18)
    hedge(0.25, 0.25, 2.75, 0.25)
    hedge(0.25, 0.25, 0.25, 2.75)
    hedge(0.7, 0.7, 2.3, 0.7)
    hedge(0.7, 0.7, 0.7, 1.8)
    x, y = lot.at(1.5, 1.5, 2)
    lot.round_shadow(1.5, 1.5, 34)
    lot.path("M-6 2C-3 -20 -9 -36 -20 -46M4 2C3 -20 8 -36 20 -48M0 0V-48", "none", 1, "#8a5a3a", 7, at=(x, y))
    for k, (dx, dy, r) in enumerate(((-26, -54, 20), (26, -56, 21), (0, -66, 26), (-13, -76, 19), (15, -78, 18),
                                     (0, -50, 18))):
        plants.crown(lot, x + dx, y + dy, r, ("#ffc9dc", "#ffb3cf", "#ffdbe7")[k % 3])
    for turn in lot.moving(12, 3.6, (x, y - 50)):
        for k in range(6):
            fall = (turn + k / 6) % 1
            lot.ellipse(36 * math.sin(k * 2.2) + 7 * math.sin(7 * fall + k), 52 * fall, 2.4, 1.5, "#ff9fbe",
                        min(1, 4 * (1 - fall)))
    with lot.from_level(0):
        hedge(2.3, 0.7, 2.3, 2.3)
        hedge(1.1, 2.3, 2.3, 2.3)
        hedge(2.75, 0.25, 2.75, 2.75)
        hedge(0.25, 2.75, 1.9, 2.75)
    with lot.from_level(4):
        for u, v in ((0.25, 2.75), (2.75, 2.75), (2.75, 0.25)):
            plants.bush(lot, u, v, 1.0, flowers="#ff8fb5", height=16)
    with lot.from_level(7):
        for u in (2.1, 2.55):
            props.flag(lot, u, 2.85, "#ff8fb5", 46)
    growth.treasure(lot, 1.5, 1.5, 92)
