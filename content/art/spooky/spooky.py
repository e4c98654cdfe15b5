"""Crooked, dark and rather friendly."""

import math

import growth
import props
import roofs
from colours import *
from sprites import building

GLOOM, VIOLET_STONE, SLIME = "#7f9a5a", "#8d83b3", "#8fe04a"


def ghost(lot, x, y, size=1.0, opacity=0.92):
    s = size
    lot.path(f"M{-11 * s:.1f} {6 * s:.1f}V{-10 * s:.1f}A{11 * s:.1f} {11 * s:.1f} 0 0 1 {11 * s:.1f} {-10 * s:.1f}"
             f"V{6 * s:.1f}"
             f"L{6 * s:.1f} {1 * s:.1f}L{0.1:.1f} {7 * s:.1f}L{-6 * s:.1f} {1 * s:.1f}z", "#ffffff", opacity, at=(x, y))
    for dx in (-4, 4):
        lot.ellipse(x + dx * s, y - 10 * s, 2.2 * s, 3.2 * s, "#3a3350")
    lot.ellipse(x, y - 3.5 * s, 2 * s, 2.6 * s, "#3a3350")


def dead_tree(lot, u, v, size=1.0):
    x, y = lot.at(u, v, 2)
    lot.round_shadow(u, v, 12 * size)
    s = size
    lot.strokes([[(x, y), (x - 2 * s, y - 26 * s), (x - 16 * s, y - 46 * s), (x - 14 * s, y - 60 * s)],
                 [(x - 2 * s, y - 26 * s), (x + 12 * s, y - 44 * s), (x + 24 * s, y - 48 * s)],
                 [(x + 8 * s, y - 38 * s), (x + 10 * s, y - 60 * s)], [(x - 10 * s, y - 38 * s), (x - 26 * s, y - 40 * s)]],
                "#5a4a5f", 4.4 * s)


def stone(lot, u, v, shape=0):
    """A gravestone without a sign."""
    x, y = lot.at(u, v, 2)
    lot.ellipse(x + 4, y, 12, 4, SHADOW, 0.3)
    top = ("M-8 0V-16A8 8 0 0 1 8 -16V0z", "M-9 0V-20L0 -27L9 -20V0z", "M-8 0L-10 -21H9L8 0z")[shape % 3]
    lot.path(top, lot.gradient("#c9c6dc", "#8f8aa8"), at=(x, y))
    lot.strokes([[(x - 4, y - 14), (x + 4, y - 13)], [(x - 4, y - 9), (x + 3, y - 8)]], "#6f6a88", 1.4)


def pumpkin(lot, x, y, size=1.0, face=True):
    s = size
    for dx, r in ((-8, 8), (8, 8), (0, 10)):
        lot.ellipse(x + dx * s, y - 9 * s, r * s, 10 * s, lot.gradient("#ffb04a", "#e0661f"))
    lot.line([(x, y - 18 * s), (x + 2 * s, y - 24 * s)], "#5a8a3a", 3.4 * s)
    if face:
        for dx in (-5, 5):
            lot.polygon([(x + (dx - 3) * s, y - 9 * s), (x + (dx + 3) * s, y - 9 * s), (x + dx * s, y - 15 * s)], "#fff08a")
        lot.polygon([(x - 8 * s, y - 6 * s), (x - 3 * s, y - 4 * s), (x, y - 6 * s), (x + 3 * s, y - 4 * s),
                     (x + 8 * s, y - 6 * s), (x + 4 * s, y - 1 * s), (x - 4 * s, y - 1 * s)], "#fff08a")


@building
def haunted_manor(lot):
    """Rooms with a view, and with company."""
    lot.lawn(GLOOM)
    dead_tree(lot, 0.4, 0.6, 1.3)
    manor = lot.box(0.6, 0.7, 2.3, 2.0, 92, VIOLET_STONE, texture="planks")
    manor.plinth("#5f5780", 10)
    manor.left.windows(4, 20, width=0.22, tall=22, arch=True, frame="#4a3f66", lit=True, skip=(2,))
    manor.left.windows(4, 60, width=0.22, tall=20, arch=True, frame="#4a3f66")
    manor.left.door(1.06, "#4a2f4a", width=0.32, tall=36, arch=True, frame="#4a3f66")
    manor.right.windows(3, 20, width=0.22, tall=22, arch=True, frame="#4a3f66")
    manor.right.windows(3, 60, width=0.22, tall=20, arch=True, frame="#4a3f66", lit=True)
    roofs.gable(manor, "#5a4a8f", rise=66, overhang=0.14, wall=VIOLET_STONE)
    tower = lot.box(1.95, 1.55, 2.6, 2.2, 132, "#9c92c2", texture="planks")
    for height in (22, 62, 102):
        tower.left.window(0.32, height, width=0.22, tall=20, arch=True, frame="#4a3f66", lit=height == 62)
        tower.right.window(0.32, height, width=0.22, tall=20, arch=True, frame="#4a3f66", lit=height != 62)
    roofs.hip(tower, "#4a3a7a", rise=78, overhang=0.12, rows=7)
    x, y = lot.at(1.2, 1.2, 150)
    for turn in lot.moving(14, 5, (x, y)):
        a = math.tau * turn
        ghost(lot, 46 * math.cos(a), -14 + 12 * math.sin(2 * a), 1.1, 0.85)
    with lot.from_level(0):
        for u, v in ((0.5, 2.5), (0.75, 2.62)):
            pumpkin(lot, *lot.at(u, v, 3))
        props.railing(lot, (1.6, 2.8), (2.7, 2.8), 6, 24, "#3a3350")
    with lot.from_level(4):
        pumpkin(lot, *lot.at(1.2, 2.6, 3), 1.3)
    with lot.from_level(7):
        for turn in lot.moving(8, 1.2, lot.at(2.3, 1.9, 240)):
            flap = 6 * math.sin(math.tau * turn)
            for dx, dy, s in ((-26, 0, 1), (22, -14, 0.8), (4, 12, 0.7)):
                lot.polygon([(dx, dy), (dx - 14 * s, dy - flap * s), (dx - 8 * s, dy + 3), (dx, dy + 5 * s),
                             (dx + 8 * s, dy + 3), (dx + 14 * s, dy - flap * s)], "#3a3350")
    growth.treasure(lot, 2.28, 1.88, 214)


@building
def witch_kitchen(lot):
    """Soup of the day: green."""
    lot.lawn(GLOOM)
    dead_tree(lot, 0.22, 1.3, 1.15)
    lot.round_shadow(1, 1, 56, tall=80)
    x, y = lot.at(1.1, 1.1, 2)
    for k in range(7):
        a = math.pi * (k + 0.5) / 7
        lot.ellipse(x + 40 * math.cos(a), y + 4 + 12 * math.sin(a), 8, 5, "#7a5a48")
    lot.path("M-52 -56C-66 -8 -36 6 0 6S66 -8 52 -56z", lot.gradient("#6a6480", "#3f3a55", "#2a2640", angle=0), at=(x, y))
    lot.ellipse(x, y - 58, 60, 22, "#5a5470")
    lot.ellipse(x, y - 60, 50, 17, lot.gradient("#d0ff7a", SLIME, radial=True))
    for turn in lot.moving(8, 1.6, (x, y - 60)):
        for k in range(6):
            rise = (turn + k / 6) % 1
            lot.circle(34 * math.sin(k * 2.4), 5 * math.cos(k * 3) - 24 * rise, (3 + 5 * rise) * (1 if rise < 0.9 else 0.4),
                       "#d8ff8f", 0.85 * (1 - 0.7 * rise))
    with lot.from_level(0):
        props.round_door(lot, x, y + 2, "#7a4ab0", rim="#e0d3ff")
        for dx in (-28, 28):
            props.porthole(lot, x + dx, y - 27, 7, "#e0d3ff")
        lot.line([(x + 34, y - 58), (x + 62, y - 112)], "#b9793f", 5)
        pumpkin(lot, *lot.at(0.35, 1.7, 3))
    with lot.from_level(4):
        px, py = lot.at(1.75, 0.5, 3)
        lot.polygon([(px - 20, py), (px + 20, py), (px + 4, py - 7), (px + 9, py - 36), (px - 4, py - 7)], "#4a3a7a")
        lot.line([(px - 6, py - 8), (px + 6, py - 8)], SLIME, 3.4)
    with lot.from_level(7):
        pumpkin(lot, *lot.at(1.75, 1.72, 3), 1.1)
    growth.treasure(lot, 1.1, 1.1, 88)


@building
def ghost_yard(lot):
    """At night they tell each other stories about people."""
    lot.lawn(GLOOM)
    fence = lambda start, end: props.railing(lot, start, end, 13, 22, "#3a3350", 2.1)
    fence((0.15, 0.15), (2.85, 0.15))
    fence((0.15, 0.15), (0.15, 2.85))
    dead_tree(lot, 0.45, 1.1, 1.3)
    vault = lot.box(1.3, 0.5, 2.2, 1.2, 52, "#a9a3c4", texture="stones")
    vault.left.door(0.45, "#4a3f66", width=0.34, tall=36, arch=True, frame="#7f78a0", glass=False)
    roofs.gable(vault, "#6a5f94", rise=30, overhang=0.1, along="v", rows=3, wall="#a9a3c4")
    for k, (u, v) in enumerate(((0.6, 1.5), (1.1, 1.7), (1.7, 1.65), (2.3, 1.7), (0.6, 2.2), (1.2, 2.35), (1.8, 2.3),
                                (2.4, 2.35))):
        stone(lot, u, v, k)
    for turn in lot.moving(14, 4.6):
        for k, (u, v) in enumerate(((0.85, 1.6), (1.95, 1.95), (1.3, 2.2))):
            a = math.tau * (turn + k / 3)
            x, y = lot.at(u, v, 34 + 12 * math.sin(a))
            ghost(lot, x + 12 * math.cos(a), y, 1.05, 0.7 + 0.2 * math.sin(a))
    with lot.from_level(0):
        fence((2.85, 0.15), (2.85, 2.85))
        fence((0.15, 2.85), (1.2, 2.85))
        fence((1.8, 2.85), (2.85, 2.85))
    with lot.from_level(4):
        for u in (1.2, 1.8):
            pumpkin(lot, *lot.at(u, 2.85, 24), 0.8)
    with lot.from_level(7):
        for u, v in ((0.15, 2.85), (2.85, 2.85)):
            props.cylinder(lot, u, v, 2, 34, 0.06, "#3a3350")
            props.beacon(lot, *lot.at(u, v, 42), SLIME, 6, 2.2)
    growth.treasure(lot, 1.75, 0.85, 86)


@building
def grinning_pumpkin(lot):
    lot.lawn(GLOOM)
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 3)
    pumpkin(lot, x, y, 2.1, face=False)
    for turn in lot.moving(6, 1.3, (x, y)):
        glow = "#fff08a" if turn < 0.5 else "#ffd95a"
        for dx in (-10, 10):
            lot.polygon([(dx - 6, -19), (dx + 6, -19), (dx, -31)], glow)
        lot.polygon([(-17, -13), (-6, -9), (0, -13), (6, -9), (17, -13), (8, -2), (-8, -2)], glow)


@building
def web_gate(lot):
    lot.lawn(GLOOM)
    for u in (0.15, 0.85):
        props.cylinder(lot, u, 0.5, 2, 46, 0.09, "#8f8aa8")
        x, y = lot.at(u, 0.5, 54)
        lot.circle(x, y, 7, lot.gradient("#d3cfe6", "#8f8aa8", radial=True))
    x, y = lot.at(0.5, 0.5, 30)
    rays = [(x + 24 * math.cos(a), y + 12 * math.cos(a) + 20 * math.sin(a)) for a in (math.tau * k / 8 for k in range(8))]
    lot.strokes([[(x, y), p] for p in rays] + [[(x + (p[0] - x) * s, y + (p[1] - y) * s) for p in [*rays, rays[0]]]
                                               for s in (0.35, 0.65, 0.95)], "#f4f2ff", 1.5)
    for turn in lot.moving(8, 2.4, (x, y + 4)):
        down = 8 * math.sin(math.tau * turn)
        lot.line([(0, -14), (0, down)], "#f4f2ff", 1)
        lot.circle(0, down + 4, 5, "#4a3a6b")
        lot.strokes([[(s * 10, down - 1), (s * 6, down - 3), (0, down + 3)]
                     for s in (-1, 1)] + [[(s * 10, down + 9), (s * 7, down + 5), (0, down + 4)] for s in (-1, 1)],
                    "#4a3a6b", 1.6)


@building
def ghost_lamp(lot):
    lot.lawn(GLOOM)
    dead_tree(lot, 0.45, 0.5, 0.95)
    x, y = lot.at(0.5, 0.5, 46)
    for turn in lot.moving(8, 2.6, (x + 20, y + 10)):
        lot.circle(0, -4, 18, "#e8ffb8", 0.25 + 0.12 * math.sin(math.tau * turn))
        ghost(lot, 0, 2 * math.sin(math.tau * turn), 0.85)
