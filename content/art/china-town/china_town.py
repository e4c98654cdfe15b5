"""Curved roofs, red lanterns and a dragon."""

import math

import growth
import plants
import props
from colours import *
from sprites import building

LACQUER, JADE = "#d03a30", "#2f9f7a"


def lantern(lot, x, y, size=1.0, colour="#f0442e"):
    s = size
    lot.line([(x, y - 12 * s), (x, y - 7 * s)], GOLD, 1.4 * s)
    lot.ellipse(x, y, 9 * s, 7.5 * s, lot.gradient("#ff9a6a", colour, light(colour, 0.75), radial=True))
    lot.rounded(x - 4 * s, y - 9 * s, 8 * s, 3 * s, 1, GOLD)
    lot.rounded(x - 4 * s, y + 6 * s, 8 * s, 3 * s, 1, GOLD)
    lot.line([(x, y + 9 * s), (x, y + 16 * s)], GOLD, 2 * s)


def swept_roof(lot, u0, v0, u1, v1, height, rise, colour=JADE):
    """A roof whose corners point to the sky."""
    cu, cv = (u0 + u1) / 2, (v0 + v1) / 2
    inset = 0.3 * min(u1 - u0, v1 - v0)
    corners = [lot.at(*p) for p in ((u0, v1, height + 12), (u1, v1, height + 12), (u1, v0, height + 12),
                                    (u0, v0, height + 12))]
    tops = [lot.at(cu - inset, cv + inset, height + rise), lot.at(cu + inset, cv + inset, height + rise),
            lot.at(cu + inset, cv - inset, height + rise), lot.at(cu - inset, cv - inset, height + rise)]
    lot.polygon([corners[2], corners[3], corners[0], tops[0], tops[3], tops[2]], light(colour, 0.85))
    for a, b, tone in ((0, 1, 1.0), (1, 2, 0.76)):
        low = [(corners[a][0] + (corners[b][0] - corners[a][0]) * s,
                corners[a][1] + (corners[b][1] - corners[a][1]) * s + 15 * math.sin(math.pi * s) ** 0.7)
               for s in (k / 12 for k in range(13))]
        lot.polygon([*low, tops[b], tops[a]], lot.gradient(light(colour, 1.18 * tone), light(colour, tone)))
        lot.strokes([[low[k], (tops[a][0] + (tops[b][0] - tops[a][0]) * k / 12,
                               tops[a][1] + (tops[b][1] - tops[a][1]) * k / 12)] for k in range(1, 12)],
                    light(colour, 0.6 * tone), 1.2, 0.5)
        lot.line(low, light(GOLD, 0.7 + 0.35 * tone), 3.4)
    lot.polygon(tops, light(colour, 1.12))
    for corner in (0, 1, 2):
        lot.line([corners[corner], tops[corner]], light(colour, 1.25), 3.4)
        lot.circle(*corners[corner], 3, GOLD)


@building
def dragon_gate(lot):
    """A paper dragon dances below the great gate."""
    lot.pavement("#ead9c4")
    for u in (0.45, 1.15, 1.85, 2.55):
        tall = 96 if 1 < u < 2 else 66
        props.cylinder(lot, u, 1.0, 3, tall, 0.1, LACQUER)
        props.cylinder(lot, u, 1.0, 3, 9, 0.14, "#d9d1c4")
    lot.box(0.4, 0.92, 2.6, 1.08, 14, GOLD, base=62, shadow=False)
    lot.box(1.1, 0.9, 1.9, 1.1, 20, "#2f6fc4", base=82, shadow=False)
    swept_roof(lot, 0.15, 0.65, 1.15, 1.4, 74, 30)
    swept_roof(lot, 1.85, 0.65, 2.85, 1.4, 74, 30)
    swept_roof(lot, 0.9, 0.55, 2.1, 1.45, 102, 42)
    for u in (0.8, 1.5, 2.2):
        lantern(lot, *lot.at(u, 1.1, 50 if u != 1.5 else 68))
    for turn in lot.moving(12, 2.4, lot.at(1.5, 2.1, 4)):
        wave = [(-92 + 13 * k, -46 + 6.5 * k - 22 - 13 * math.sin(math.tau * turn + 0.9 * k)) for k in range(14)]
        for k in range(0, 14, 2):
            lot.line([wave[k], (wave[k][0], -46 + 6.5 * k + 3)], "#8a5a3a", 1.8)
            props.person(lot, wave[k][0], -42 + 6.5 * k, ("#3d84e6", "#ffc533")[k // 2 % 2], k // 2, arms=7, size=0.85)
        lot.line(wave, "#c9851c", 17)
        lot.line(wave, "#f0442e", 13)
        for px, py in wave[1:-1]:
            lot.polygon([(px - 4, py - 7), (px, py - 14), (px + 4, py - 7)], "#ffc533")
        hx, hy = wave[-1]
        lot.rounded(hx - 7, hy - 13, 27, 21, 7, "#f0442e")
        lot.circle(hx + 6, hy - 10, 5, "#ffffff")
        lot.circle(hx + 7, hy - 10, 2.4, "#2a2633")
        lot.strokes([[(hx - 4, hy - 12), (hx - 10, hy - 22)], [(hx + 2, hy - 13), (hx, hy - 25)]], "#ffc533", 3)
        lot.polygon([(hx + 8, hy + 3), (hx + 21, hy), (hx + 10, hy + 8)], "#ffffff")
    with lot.from_level(4):
        for k in range(6):
            lantern(lot, *lot.at(0.3 + 0.48 * k, 2.85, 26), 0.7)
    with lot.from_level(7):
        for u, v in ((2.75, 0.3), (2.78, 2.3)):
            plants.round_tree(lot, u, v, 1.2, "#3fa35a")
    growth.treasure(lot, 1.5, 1.0, 144)


@building
def noodle_house(lot):
    """The bowl on the roof is to scale."""
    lot.pavement("#ead9c4")
    house = lot.box(0.4, 0.4, 1.55, 1.45, 48, "#fff0d6")
    house.left.shop_window(0.1, 0.5, tall=28, frame=LACQUER)
    house.left.door(0.84, LACQUER, width=0.28, frame=GOLD)
    house.right.windows(2, 14, tall=22, frame=LACQUER, lit=True)
    swept_roof(lot, 0.2, 0.2, 1.78, 1.68, 48, 26, LACQUER)
    x, y = lot.at(0.98, 0.94, 76)
    lot.path("M-40 -22C-36 12 36 12 40 -22z", lot.gradient("#ffffff", "#dfe9f2", "#a9bccf", angle=0), at=(x, y))
    lot.path("M-38 -14C-20 -4 20 -4 38 -14", "none", 1, "#3d84e6", 4, at=(x, y))
    lot.ellipse(x, y - 22, 40, 13, "#ffffff")
    lot.ellipse(x, y - 22, 35, 10.5, "#e8a23c")
    lot.strokes([[(x - 27 + 6 * k + 3 * math.sin(i * 1.4 + k), y - 29 + 2.2 * i) for i in range(7)] for k in range(9)],
                "#fff0b0", 2.4)
    lot.circle(x + 15, y - 24, 6, "#ffffff")
    lot.circle(x + 15, y - 24, 3, "#ffb02e")
    lot.strokes([[(x - 12, y - 22), (x + 26, y - 62)], [(x - 5, y - 20), (x + 34, y - 57)]], "#9a4a2a", 3.4)
    props.smoke(lot, 0.9, 0.9, 102, 1.1)
    lantern(lot, *lot.at(0.25, 1.7, 42))
    lantern(lot, *lot.at(1.72, 1.66, 42))
    with lot.from_level(4):
        props.parasol(lot, 0.35, 1.8, LACQUER, size=0.7)
    with lot.from_level(7):
        lantern(lot, *lot.at(1.72, 0.3, 42))
        plants.round_tree(lot, 1.8, 1.2, 0.8)
    growth.treasure(lot, 0.7, 0.7, 116)


@building
def tea_tower(lot):
    """One floor for each kind of tea, and people asleep above."""
    lot.lawn()
    for k, (size, tone) in enumerate(((0.72, "#fff0d6"), (0.58, "#ffe3c2"), (0.45, "#fff0d6"))):
        base = 2 + 64 * k
        room = lot.box(1 - size + 0.1, 1 - size + 0.1, 1 + size - 0.1, 1 + size - 0.1, 42, tone, base=base, shadow=k == 0)
        for wall in (room.left, room.right):
            wall.windows(3 - (k > 1), 12, width=0.2, tall=20, frame=LACQUER, lit=None if k else True,
                         skip=(1,) if k == 0 and wall is room.left else ())
            for along in (0.02, wall.length - 0.06):
                wall.quad(along, 0, 0.05, 42, wall.shade(LACQUER), 0.01)
        if k == 0:
            room.left.door(room.left.length / 2, JADE, width=0.3, frame=GOLD)
        swept_roof(lot, 1 - size - 0.1, 1 - size - 0.1, 1 + size + 0.1, 1 + size + 0.1, base + 42, 24 if k < 2 else 44)
    x, y = lot.at(1, 1, 218)
    lot.line([(x, y), (x, y - 20)], GOLD, 4)
    lot.circle(x, y - 12, 5, GOLD)
    for u, v in ((0.2, 1.8), (1.8, 0.2)):
        plants.bush(lot, u, v, 0.9, flowers=PINK)
    for turn in lot.moving(8, 2.6, lot.at(1.82, 1.82, 36)):
        lantern(lot, 0, 0, 0.9)
        lot.shift = 2 * math.sin(math.tau * turn), 0
    with lot.from_level(4):
        for k in range(3):
            lantern(lot, *lot.at(1 - 0.8 + 0.14 * k, 1.8 - 0.14 * k, 46 + 64 * k), 0.7)
    with lot.from_level(7):
        plants.round_tree(lot, 1.8, 1.8, 0.9)
    growth.treasure(lot, 1, 1, 236)
