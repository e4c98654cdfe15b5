"""Timber, thatch and a wheel in the brook."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import building

THATCH, PLASTER, BEAM = "#d9b25f", "#fff3dc", "#7a4b2a"


def timber(wall, columns, low=0):
    """Dark beams on white plaster."""
    lot, h = wall.lot, wall.height
    step = wall.length / columns
    lines = [[wall.at(k * step, low, 0.01), wall.at(k * step, h, 0.01)] for k in range(columns + 1)]
    lines += [[wall.at(0, y, 0.01), wall.at(wall.length, y, 0.01)] for y in (low + 1, h - 2)]
    lines += [[wall.at(k * step, low, 0.01), wall.at((k + 1) * step, low + (h - low) * 0.4, 0.01)] for k in (0, columns - 1)]
    lot.strokes(lines, wall.shade(BEAM), 3)


@building
def thatched_inn(lot):
    """The beds are short, the breakfast is long."""
    lot.lawn()
    lower = lot.box(0.5, 0.5, 2.5, 1.9, 42, "#d9cdbb", texture="stones")
    lower.left.door(1.0, "#3f7a5a", width=0.36, tall=34, arch=True)
    for along in (0.4, 1.6):
        lower.left.window(along, 13, width=0.3, tall=19, lit=True, flowers=RED)
    lower.right.windows(3, 13, width=0.24, tall=19)
    upper = lot.box(0.42, 0.42, 2.58, 1.98, 42, PLASTER, base=44, shadow=False)
    timber(upper.left, 6)
    timber(upper.right, 4)
    upper.left.windows(3, 12, width=0.24, tall=20, frame="#ffffff")
    upper.right.windows(2, 12, width=0.24, tall=20, frame="#ffffff")
    roofs.gable(upper, THATCH, rise=72, overhang=0.2, wall=PLASTER)
    upper.right.window(upper.right.length / 2, 52, width=0.28, tall=20, lit=True)
    roofs.chimney(lot, 1.0, 0.9, 128, 30, "#a8998a", width=0.2, smoke=True)
    signs.hanging(lower.left, "bed", 0.72, 38, "#3f7a5a", 8)
    for u, v in ((0.45, 2.3), (0.7, 2.4)):
        props.barrel(lot, u, v)
    props.bench(lot, 1.9, 2.3)
    plants.tree(lot, 2.72, 2.6, 1.0, fruit=RED)
    growth.grow(upper, "#3f7a5a")


@building
def water_mill(lot):
    """The brook grinds the flour."""
    lot.lawn()
    lot.field(0.0, 1.5, 3.0, 1.95, "#c9bfa8", 0.05, height=1)
    lot.field(0.0, 1.54, 3.0, 1.93, lot.gradient("#7fd4f0", "#3fa8d6"), 0.02, height=2)
    for turn in lot.moving(8, 1.6, lot.at(1.5, 1.72, 2)):
        for k in range(7):
            s = (turn + k / 7) % 1 - 0.5
            lot.line([(s * 130, s * 65), (s * 130 + 12, s * 65 + 6)], "#ffffff", 1.8, 0.8)
    mill = lot.box(0.55, 0.4, 2.0, 1.42, 62, PLASTER)
    mill.plinth("#a8a196", 16)
    timber(mill.left, 5, 16)
    timber(mill.right, 3, 16)
    mill.left.window(1.2, 26, width=0.24, tall=19, lit=True)
    mill.right.door(0.3, "#a85a34", width=0.24, tall=32)
    roofs.gable(mill, THATCH, rise=54, overhang=0.16, wall=PLASTER)
    hub = mill.left.at(0.5, 22, 0.16)
    for turn in lot.moving(8, 1.4, hub):
        place = lambda a, r: (r * math.cos(a), r * math.sin(a) + r * math.cos(a) * 0.45)
        for radius, width in ((34, 5), (24, 3)):
            lot.line([place(math.tau * k / 32, radius) for k in range(33)], BEAM, width)
        for k in range(8):
            a = math.tau * (k + turn) / 8
            lot.line([(0, 0), place(a, 34)], light(BEAM, 1.1), 3)
            lot.polygon([place(a - 0.1, 27), place(a + 0.1, 27), place(a + 0.1, 41), place(a - 0.1, 41)], "#b9793f")
        lot.circle(0, 0, 5, "#5a3524")
    for u, v in ((2.3, 0.7), (2.5, 0.85), (2.38, 0.72)):
        x, y = lot.at(u, v, 2)
        lot.rounded(x - 8, y - 15, 16, 16, 5, lot.gradient("#f7eddc", "#d9c9a8"))
    plants.tree(lot, 2.72, 0.4, 0.95)
    with lot.from_level(0):
        bridge = [lot.at(2.3, 1.45, 8), lot.at(2.7, 1.45, 8), lot.at(2.7, 2.0, 8), lot.at(2.3, 2.0, 8)]
        lot.polygon(bridge, "#d9a463")
        lot.strokes([[(p[0], p[1]), (p[0], p[1] - 12)]
                     for p in bridge] + [[(bridge[a][0], bridge[a][1] - 12), (bridge[b][0], bridge[b][1] - 12)] for a,
                                         b in ((0, 3), (1, 2))], BEAM, 2.6)
    growth.grow(mill, "#a85a34")


@building
def may_tree(lot):
    """Ribbons, a fiddle, and everybody in a ring."""
    lot.lawn()
    for u, v, size in ((0.4, 0.5, 1.1), (2.6, 0.45, 1.2), (0.4, 2.6, 0.9)):
        plants.tree(lot, u, v, size)
    lot.field(0.7, 0.7, 2.5, 2.5, "#e3cf9a", 0.85, height=2)
    x, y = lot.at(1.6, 1.6, 3)
    lot.round_shadow(1.6, 1.6, 10)
    lot.line([(x, y), (x, y - 150)], "#ffffff", 7)
    lot.path("M0 0V-150", "none", 1, "#e2463b", 7, at=(x, y), dash="10 10")
    lot.ellipse(x, y - 142, 26, 9, "none", line="#4f9e3c", width=6)
    for k in range(9):
        a = math.tau * k / 9
        lot.circle(x + 26 * math.cos(a), y - 142 + 9 * math.sin(a), 3.2, ("#ff6f91", "#ffd44d", "#ffffff")[k % 3])
    coats = ("#e2463b", "#3d84e6", "#ffc533", "#5fbf4a", "#9257cf", "#ff9440")
    for turn in lot.moving(12, 6, (x, y)):
        ring = sorted(((60 * math.cos(a), 30 * math.sin(a), coats[k]) for k in range(6)
                       for a in [math.tau * (turn / 1 + k / 6)]), key=lambda p: p[1])
        for px, py, coat in ring:
            lot.line([(0, -140), (px, py - 20)], coat, 1.8)
            props.person(lot, px, py, coat, coats.index(coat), arms=6)
    with lot.from_level(4):
        for u in (1.9, 2.3, 2.7):
            props.barrel(lot, u, 2.8)
    with lot.from_level(7):
        for u, v, tone in ((0.3, 1.6, RED), (2.85, 1.6, BLUE)):
            props.flag(lot, u, v, tone, 60)
    growth.treasure(lot, 1.6, 1.6, 152)
