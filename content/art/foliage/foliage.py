"""Autumn: red crowns, cider and leaves to jump into."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

AUTUMN = "#f0803a", "#e2543a", "#f5b03c"


def falling(lot, x, y, wide, tall, count=7):
    for turn in lot.moving(12, 4, (x, y)):
        for k in range(count):
            fall = (turn + k * 0.382) % 1
            px = wide * math.sin(k * 2.3) + 6 * math.sin(6 * fall + k)
            lot.ellipse(px, tall * fall, 3.4, 2.1, AUTUMN[k % 3], min(1, 5 * (1 - fall)))


@building
def maple_lodge(lot):
    """A house that grew around the oldest maple."""
    lot.lawn("#d3cf6a")
    lot.round_shadow(1.5, 1.5, 78, tall=130)
    house = lot.box(0.75, 0.75, 2.25, 2.2, 54, "#c98d54", texture="planks")
    house.left.windows(3, 14, width=0.26, tall=24, lit=True, skip=(1,))
    house.left.door(0.75, "#c9453a", width=0.3, arch=True)
    house.right.windows(3, 14, tall=24, flowers="#f5b03c")
    roofs.hip(house, "#8a4a3a", rise=40, overhang=0.16)
    x, y = lot.at(1.4, 1.4, 84)
    lot.path("M-11 8C-8 -20 -20 -36 -34 -48M10 8C8 -18 22 -34 38 -46M0 6V-52", "none", 1, "#6b4228", 12, at=(x, y))
    for k, (dx, dy, r) in enumerate(((-50, -50, 30), (48, -48, 31), (-26, -76, 32), (28, -76, 33), (0, -96, 30),
                                     (0, -56, 32))):
        plants.crown(lot, x + dx, y + dy, r, AUTUMN[k % 3])
    falling(lot, x, y - 50, 58, 110)
    with lot.from_level(0):
        for u, v in ((0.4, 2.5), (2.6, 2.5)):
            plants.bush(lot, u, v, 1.1, AUTUMN[0])
        props.bench(lot, 1.3, 2.72)
    with lot.from_level(4):
        for k in range(4):
            px, py = lot.at(1.9 + 0.16 * k, 2.75, 3)
            lot.ellipse(px, py - 5, 7, 6, lot.gradient("#ffb866", "#e0702c"))
            lot.line([(px, py - 10), (px + 1, py - 14)], "#4f9e3c", 2)
    with lot.from_level(7):
        swing = lot.at(2.55, 1.6, 0)
        props.swing(lot, swing[0], swing[1] - 78, 56)
    growth.treasure(lot, 1.4, 1.4, 208)


@building
def cider_press(lot):
    """Apples in at the top, cider out at the bottom."""
    lot.lawn("#d3cf6a")
    props.cylinder(lot, 1, 1, 2, 66, 0.62, "#b9793f", texture=0)
    x, y = lot.at(1, 1, 2)
    for height in (10, 54):
        for k in range(20):
            a, b = math.pi * k / 20, math.pi * (k + 1) / 20
            lot.line([(x + 43.6 * math.cos(a), y + 21.8 * math.sin(a) - height),
                      (x + 43.6 * math.cos(b), y + 21.8 * math.sin(b) - height)], "#7d8ba3", 5)
    lot.strokes([[(x + 43 * math.cos(a), y + 21.5 * math.sin(a) - 3), (x + 43 * math.cos(a), y + 21.5 * math.sin(a) - 64)]
                 for a in (math.pi * k / 11 for k in range(1, 11))],
                "#8a5a2f", 1.4, 0.6)
    top = lot.at(1, 1, 68)
    lot.ellipse(*top, 38, 18, "#7a4a2a")
    for k in range(22):
        a, r = k * 2.4, 34 * math.sqrt(k / 22)
        lot.circle(top[0] + r * math.cos(a), top[1] - 5 - 12 * (1 - k / 22) + 0.4 * r * math.sin(a), 7,
                   lot.gradient("#ff8a7a", ("#e2463b", "#9fc944")[k % 4 == 0], radial=True))
    for turn in lot.moving(8, 2.4, (top[0], top[1] - 34), rest=1):
        press = 7 * math.sin(math.pi * turn)
        lot.line([(0, press - 30), (0, press + 6)], "#8794ab", 7)
        lot.ellipse(0, press + 6, 17, 7, "#8a5a3a")
        lot.line([(-20, press - 30), (20, press - 30)], "#8a5a3a", 6)
    with lot.from_level(0):
        front = lot.at(1.43, 1.43, 4)
        props.round_door(lot, *front, "#5a3524", tall=31, rim="#fff0cf")
        for dx in (-26, 26):
            props.porthole(lot, front[0] + dx, front[1] - 26, 6.5, "#fff0cf")
        for u, v in ((0.3, 1.72), (0.5, 1.8)):
            props.barrel(lot, u, v)
        plants.tree(lot, 1.75, 0.35, 0.9, AUTUMN[0], fruit="#e2463b")
    with lot.from_level(4):
        props.parasol(lot, 0.3, 1.2, AUTUMN[1], size=0.7)
    with lot.from_level(7):
        props.crate(lot, 1.78, 1.2, 0.18, goods="#e2463b")
        props.crate(lot, 1.78, 1.5, 0.18, goods="#9fc944")
    growth.treasure(lot, 1, 1, 130)


@building
def leaf_park(lot):
    """Whoever comes by has to jump."""
    lot.lawn("#d3cf6a")
    props.path(lot, 0.1, 1.3, 2.9, 1.55)
    for u, v, size, k in ((0.5, 0.6, 1.3, 0), (2.4, 0.5, 1.4, 1), (1.5, 0.4, 1.1, 2), (0.45, 2.4, 1.2, 1)):
        plants.tree(lot, u, v, size, AUTUMN[k])
    x, y = lot.at(1.8, 2.2, 2)
    for k in range(60):
        a, r = k * 2.4, 44 * math.sqrt(1 - k / 60)
        lot.ellipse(x + r * math.cos(a), y - 24 * k / 60 + 0.42 * r * math.sin(a), 5.4, 3.4, AUTUMN[k % 3])
    for turn in lot.moving(12, 2.2, (x, y - 24), rest=1.2):
        jump = 34 * math.sin(math.pi * turn)
        for kind, (side, coat) in enumerate(((-12, "#3d84e6"), (12, "#9257cf"))):
            high = -jump if side < 0 else -34 * math.sin(math.pi * ((turn + 0.3) % 1))
            props.person(lot, side, high, coat, kind, arms=8)
        for k in range(6):
            lot.ellipse(30 * math.sin(k * 2.2), -16 * math.sin(math.pi * ((turn + 0.15 * k) % 1)), 3.6, 2.2, AUTUMN[k % 3])
    with lot.from_level(0):
        for k in range(14):
            a = math.pi * k / 13
            lot.ellipse(x + 40 * math.cos(a), y + 4 + 13 * math.sin(a), 5.4, 3.4, AUTUMN[k % 3])
    props.bench(lot, 0.9, 1.75)
    falling(lot, *lot.at(1.0, 0.6, 60), 70, 60)
    with lot.from_level(4):
        for u in (0.6, 1.4, 2.2):
            props.lamp(lot, u, 1.28, 38)
    with lot.from_level(7):
        plants.tree(lot, 2.7, 1.0, 1.1, AUTUMN[2])
        plants.tree(lot, 2.75, 2.75, 0.9, AUTUMN[1])
    growth.treasure(lot, 1.5, 0.4, 66)


@building
def leaf_pile(lot):
    """Raked in the morning, jumped into at noon."""
    lot.lawn("#d3cf6a")
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 4)
    for k in range(56):
        a, r = k * 2.4, 25 * math.sqrt(1 - k / 56)
        lot.ellipse(x + r * math.cos(a), y - 26 * k / 56 + 0.45 * r * math.sin(a), 5, 3.2, AUTUMN[k % 3])
    lot.line([(x + 12, y + 4), (x + 25, y - 46)], "#b9793f", 3.4)
    lot.strokes([[(x + 25, y - 46), (x + 25 + dx, y - 59)] for dx in (-9, -4, 1, 6, 11)], "#5f6c85", 2)
    falling(lot, x, y - 60, 20, 44, 4)
