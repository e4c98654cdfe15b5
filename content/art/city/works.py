"""Where things are made or caught."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import building


@building
def windmill(lot):
    lot.lawn("#cfe07a")
    for k in range(26):
        x, y = lot.at(0.2 + 0.27 * (k % 6), 0.25 + 0.33 * (k // 6), 2)
        lot.line([(x, y), (x, y - 9)], "#e0b53a", 2.4)
        lot.ellipse(x, y - 10, 2, 4, "#f7d560")
    x, y = lot.at(0.95, 0.95)
    lot.round_shadow(0.95, 0.95, 40)
    lot.path("M-27 0A27 13 0 0 0 27 0L17 -88H-17z", lot.gradient("#fffaf0", "#fff3de", "#cdb592", angle=0), at=(x, y))
    lot.path("M-10 11V-12a8 8 0 0 1 16 0V12z", CORAL, at=(x, y))
    for height in (38, 64):
        lot.rounded(x - 7, y - height, 12, 13, 3, "#ffffff")
        lot.rounded(x - 5, y - height + 2, 8, 9, 2, "#58a7dd")
    lot.path("M-21 -86C-19 -118 19 -118 21 -86A21 9 0 0 1 -21 -86z",
             lot.gradient(light(CORAL, 1.2), CORAL, light(CORAL, 0.7), angle=0), at=(x, y))
    for turn in lot.moving(8, 1.6, (x - 6, y - 88)):
        for k in range(4):
            sail(lot, math.radians(28 + 90 * (k + turn)))
        lot.circle(0, 0, 5, "#6b4a35")
    props.crate(lot, 1.45, 1.6, 0.2, goods="#f7d560")
    props.barrel(lot, 1.3, 1.75)
    plants.bush(lot, 0.3, 1.75, 0.9, flowers="#e2463b")
    growth.honour(lot, CORAL, (0.95, 0.95, 110))


def sail(lot, angle):
    """Of a mill whose hub is at (0, 0)."""
    c, s = math.cos(angle), math.sin(angle)
    at = lambda a, b: (a * c - b * s, a * s + b * c)
    lot.polygon([at(12, 1), at(58, 1), at(58, 13), at(12, 13)], "#fff8ea", line="#c98d54", width=1.6)
    lot.strokes([[at(r, 1), at(r, 13)] for r in range(20, 58, 8)] + [[at(12, 7), at(58, 7)]], "#c98d54", 1.2)
    lot.line([(0, 0), at(60, 0)], "#8a5a3a", 3.2)


@building
def sawmill(lot):
    lot.lawn("#c9d98a")
    for u, v, size in ((0.35, 0.35, 1.0), (0.8, 0.3, 0.85), (2.7, 0.35, 1.0)):
        plants.pine(lot, u, v, size)
    hall = lot.box(0.5, 0.75, 2.1, 1.75, 46, "#d99a5f", texture="planks")
    hall.left.quad(0.15, 0, 0.6, 36, "#5d3a26")
    hall.left.quad(0.9, 12, 0.5, 20, "#5d3a26")
    hall.right.windows(2, 14, tall=18)
    x, y = lot.at(0.95, 1.2, hall.top + 44)
    lot.polygon([(x + r * math.cos(math.tau * k / 32), y + r * math.sin(math.tau * k / 32))
                 for k, r in ((k, 34 if k % 2 else 27) for k in range(32))], lot.gradient("#ffffff", "#b7c6d4", "#8fa2b7"))
    lot.circle(x, y, 8, CORAL, line=WHITE, width=2)
    roofs.gable(hall, CORAL, rise=36, along="u")
    for turn in lot.moving(4, 0.25, hall.left.at(0.45, 13, 0.12)):
        points = [(0.9 * r * math.cos(math.tau * (k / 2 + turn) / 16), r * math.sin(math.tau * (k / 2 + turn) / 16))
                  for k, r in ((k, 15 if k % 2 else 12) for k in range(32))]
        lot.polygon(points, lot.gradient("#ffffff", "#a9b9c8"))
        lot.circle(0, 0, 3, "#5f7187")
        for k in range(3):  # sawdust
            way = (turn + k / 3) % 1
            lot.circle(15 + 12 * way, -3 + 16 * way * way - 5 * way, 1.3, "#ffe2a8", 1 - way)
    for row, count in enumerate((4, 3, 2)):
        for k in range(count):
            log(lot, 2.3, 2.55 - 0.15 * k - 0.075 * row, 9 * row)
    for k in range(4):
        lot.box(0.5, 2.2, 1.4, 2.5, 5, "#f0c48a", base=2 + 6 * k, texture="planks", shadow=k == 0)
    plants.bush(lot, 0.3, 2.75, 0.9)
    props.barrel(lot, 1.75, 2.35)
    growth.grow(hall)


def log(lot, u, v, height):
    """A tree trunk that lies along u."""
    a, b = lot.at(u - 0.5, v, height + 6), lot.at(u + 0.35, v, height + 6)
    lot.line([a, b], "#8a5a3a", 10)
    lot.line([(a[0], a[1] - 2.5), (b[0], b[1] - 2.5)], "#b9804f", 3)
    lot.ellipse(b[0] + 1, b[1], 4.6, 5.2, "#f0c48a")
    lot.ellipse(b[0] + 1, b[1], 2.4, 2.8, "#d9a463")


@building
def toy_factory(lot):
    """Bricks like from a box of toys, and chimneys that puff white clouds."""
    lot.pavement("#dfe3e8")
    hall = lot.box(0.3, 0.5, 2.2, 2.1, 52, "#f4715c", texture="bricks")
    hall.plinth("#5f7187", 8)
    hall.left.windows(5, 16, width=0.26, tall=22, skip=(2,))
    hall.left.quad(0.78, 0, 0.36, 38, hall.left.shade("#ffd44d"))
    hall.left.lines(5, 0.0)
    hall.right.windows(4, 16, width=0.26, tall=22)
    for k in range(4):
        u = 0.3 + 0.475 * k
        lot.polygon([lot.at(u, 2.1, hall.top),
                     lot.at(u + 0.475, 2.1, hall.top),
                     lot.at(u, 2.1, hall.top + 26)], light("#f4715c", 0.96))
        lot.polygon([
            lot.at(u, 0.5, hall.top + 26),
            lot.at(u, 2.1, hall.top + 26),
            lot.at(u + 0.475, 2.1, hall.top),
            lot.at(u + 0.475, 0.5, hall.top)], lot.gradient("#d9f2fd", "#7fc4ea"))
        lot.strokes([[lot.at(u, v, hall.top + 26), lot.at(u + 0.475, v, hall.top)] for v in (0.9, 1.3, 1.7)], WHITE, 1.5)
    for u, colour in ((2.45, GOLD), (2.72, BLUE)):
        props.cylinder(lot, u, 0.75, 2, 108, 0.13, colour, texture=18)
        props.smoke(lot, u, 0.75, 112, 1.5)
    signs.board(hall.left, "bear", 1.5, hall.top + 2, "#5a9fe8", 10)
    truck = lot.box(2.35, 1.6, 2.75, 2.3, 20, "#5a9fe8", base=6)
    signs.sign(truck.right, "star", 0.35, 10, 7, 0.01)
    lot.box(2.37, 2.3, 2.73, 2.52, 15, WHITE, base=6).left.quad(0.05, 6, 0.26, 7, "#6cc5ee")
    for u, v in ((2.78, 1.8), (2.78, 2.4)):
        x, y = lot.at(u, v, 5)
        lot.ellipse(x, y, 4, 5, "#39435a")
    for k, colour in enumerate((GOLD, GREEN, BLUE)):
        props.crate(lot, 0.4 + 0.26 * k, 2.45, 0.2, colour)
    plants.round_tree(lot, 1.5, 2.65, 0.9)
    growth.honour(lot, GOLD, (0.32, 1.3, hall.top + 26))


@building
def fishing_pier(lot):
    for u in (0.25, 0.95, 1.7):
        for v in (0.35, 1.0, 1.65):
            lot.post(u, v, -6, 8, "#7d4f30", 4.5)
            x, y = lot.at(u, v, -6)
            lot.ellipse(x, y, 6, 2.4, WHITE, 0.5)
    lot.box(0.15, 0.2, 1.85, 1.8, 5, "#dca868", base=8, texture="planks", shadow=False)
    lot.strokes([[lot.at(0.15 + 0.13 * k, 0.2, 13), lot.at(0.15 + 0.13 * k, 1.8, 13)] for k in range(1, 13)], "#a9703c", 0.9,
                0.5)
    hut = lot.box(0.35, 0.35, 1.1, 1.05, 34, "#ff9a85", base=13, texture="planks", shadow=False)
    hut.left.door(0.24, NAVY, tall=26, width=0.2, step=False)
    hut.left.window(0.56, 12, width=0.16, tall=13)
    hut.right.window(0.36, 12, width=0.22, tall=14)
    front = roofs.gable(hut, NAVY, rise=26, overhang=0.1, along="u")
    signs.sign(front, "fish", 0.35, 42, 7, 0.02)
    for k in range(2):
        props.barrel(lot, 1.35 + 0.2 * k, 0.5, height=13)
    props.crate(lot, 1.3, 1.1, 0.2, goods="#a9c4de", height=12)
    x, y = lot.at(0.55, 1.62, 13)
    lot.line([(x, y), (x - 26, y - 34)], "#8a5a3a", 2)
    lot.line([(x - 26, y - 34), (x - 34, y + 20)], WHITE, 0.8, 0.9)
    lot.circle(x - 34, y + 20, 2.6, CORAL)
    props.lamp(lot, 1.72, 1.68)
    growth.grow(hut)
