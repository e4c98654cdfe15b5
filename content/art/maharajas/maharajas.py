"""Domes, elephants and gold."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

ROSE_STONE, MARBLE = "#f2a07a", "#fff6ea"


def onion(lot, u, v, height, radius, colour=GOLD):
    """A dome that swells before it ends in a point."""
    x, y = lot.at(u, v, height)
    r = radius * 70
    lot.path(f"M{-r * 0.8:.1f} 0C{-r * 1.35:.1f} {-r * 0.7:.1f} {-r * 0.9:.1f} {-r * 1.3:.1f} {-r * 0.1:.1f} "
             f"{-r * 1.75:.1f}L0.1 {-r * 2.05:.1f}L{r * 0.1:.1f} {-r * 1.75:.1f}"
             f"C{r * 0.9:.1f} {-r * 1.3:.1f} {r * 1.35:.1f} {-r * 0.7:.1f} {r * 0.8:.1f} 0A{r * 0.8:.1f} {r * 0.4:.1f} 0 "
             f"0 1 {-r * 0.8:.1f} 0z",
             lot.gradient(light(colour, 1.3), colour, light(colour, 0.66), angle=0), at=(x, y))
    for bend in (-0.5, 0, 0.5):
        lot.path(f"M{bend * 0.16 * r:.1f} {-r * 1.7:.1f}C{bend * 1.8 * r:.1f} {-r * 1.2:.1f} {bend * 2 * r:.1f} "
                 f"{-r * 0.5:.1f} {bend * 1.4 * r:.1f} {r * 0.32:.1f}", "none", 0.4, light(colour, 0.6), 1.4, at=(x, y))
    lot.ellipse(x - r * 0.45, y - r * 0.8, r * 0.14, r * 0.3, "#ffffff", 0.5)


def elephant(lot, x, y, size=1.0, colour="#a9b4c9", cloth=CORAL, lift=0.0):
    s = size
    lot.ellipse(x + 4, y, 24 * s, 8 * s, SHADOW, 0.25)
    lot.strokes([[(x + dx * s, y - 18 * s), (x + dx * s, y - 2 * s)] for dx in (-14, -4, 8, 16)], light(colour, 0.86), 8 * s)
    lot.rounded(x - 21 * s, y - 43 * s, 44 * s, 30 * s, 14 * s, lot.gradient(light(colour, 1.15), colour))
    lot.path(f"M{-12 * s:.1f} {-44 * s:.1f}H{14 * s:.1f}V{-22 * s:.1f}L{8 * s:.1f} {-17 * s:.1f}L{1 * s:.1f} "
             f"{-22 * s:.1f}L{-6 * s:.1f} {-17 * s:.1f}L{-12 * s:.1f} {-22 * s:.1f}z", cloth, at=(x, y))
    lot.line([(x - 12 * s, y - 25 * s), (x + 14 * s, y - 25 * s)], GOLD, 2.6 * s)
    lot.circle(x - 24 * s, y - 38 * s, 13 * s, lot.gradient(light(colour, 1.15), colour))
    lot.path(f"M{-33 * s:.1f} {-36 * s:.1f}C{-44 * s:.1f} {-28 * s:.1f} {-42 * s:.1f} {(-12 - lift) * s:.1f} "
             f"{(-36 - lift) * s:.1f} {(-10 - 1.6 * lift) * s:.1f}", "none", 1, colour, 7 * s, at=(x, y))
    lot.ellipse(x - 15 * s, y - 37 * s, 8 * s, 11 * s, light(colour, 0.84))
    lot.circle(x - 28 * s, y - 41 * s, 1.9 * s, "#2a2633")
    lot.polygon([(x - 30 * s, y - 50 * s), (x - 24 * s, y - 55 * s), (x - 18 * s, y - 50 * s), (x - 24 * s, y - 43 * s)],
                GOLD)


@building
def peacock_palace(lot):
    """Pink stone, golden domes, and a garden for the birds."""
    lot.lawn()
    for u, v in ((0.55, 0.6), (3.4, 0.6)):
        props.cylinder(lot, u, v, 2, 112, 0.2, ROSE_STONE, texture=28)
        onion(lot, u, v, 116, 0.26)
    hall = lot.box(0.6, 0.6, 3.4, 2.3, 70, ROSE_STONE)
    hall.plinth(MARBLE, 8)
    for k in range(7):
        wall = hall.left
        along = 0.2 + 0.4 * k
        if k == 3:
            wall.door(along, "#2b8f7a", width=0.36, tall=40, arch=True, frame=MARBLE)
        else:
            wall.window(along, 16, width=0.26, tall=28, arch=True, frame=MARBLE, lit=k % 2 == 0)
    hall.right.windows(4, 16, width=0.26, tall=28, arch=True, frame=MARBLE, lit=True)
    hall.band(62, 4, MARBLE)
    roofs.flat(hall, ROSE_STONE, floor="#ffe3c9")
    middle = lot.box(1.45, 0.95, 2.55, 1.95, 40, "#f7b08a", base=82, shadow=False)
    for wall in (middle.left, middle.right):
        wall.windows(3, 8, width=0.22, tall=20, arch=True, frame=MARBLE, lit=True)
    roofs.flat(middle, ROSE_STONE, rim=1, floor="#ffe3c9")
    onion(lot, 2.0, 1.45, 134, 0.52)
    for u, v in ((0.85, 2.05), (3.15, 2.05), (3.15, 0.85)):
        props.cylinder(lot, u, v, 82, 16, 0.14, MARBLE)
        onion(lot, u, v, 100, 0.19, "#2bb5a6")
    for u, v in ((0.55, 2.4), (3.4, 2.4)):
        props.cylinder(lot, u, v, 2, 112, 0.2, ROSE_STONE, texture=28)
        onion(lot, u, v, 116, 0.26)
    props.water(lot, 1.7, 2.6, 2.3, 3.8, corner=0.1)
    x, y = lot.at(3.0, 3.2, 2)
    for turn in lot.moving(10, 3, (x, y), rest=1.5):
        spread = 1.3 - 0.7 * math.sin(math.pi * turn)
        for k in range(11):
            a = -math.pi / 2 + spread * (k - 5) / 5
            px, py = 44 * math.cos(a), -12 + 40 * math.sin(a)
            lot.line([(0, -12), (px, py)], "#2b8f7a", 4)
            lot.circle(px, py, 5, "#5fd0c0")
            lot.circle(px, py, 2.6, "#2f5fc4")
        lot.ellipse(0, -12, 9, 11, "#2f6fd0")
        lot.line([(-2, -18), (-7, -34)], "#2f6fd0", 6)
        lot.circle(-8, -36, 4.6, "#2f6fd0")
        lot.polygon([(-12, -37), (-18, -34), (-12, -33)], GOLD)
    for u, v in ((0.6, 3.0), (1.2, 3.0), (0.6, 3.6), (1.2, 3.6)):
        plants.bush(lot, u, v, 1.0, flowers=("#f0469a", "#ffd54a")[round(u * 10) % 2])
    with lot.from_level(4):
        for u in (1.55, 2.45):
            plants.cypress(lot, u, 3.1, 0.9)
            plants.cypress(lot, u, 3.7, 0.9)
    with lot.from_level(7):
        for u, v in ((0.55, 2.4), (3.4, 2.4)):
            props.flag(lot, u, v, CORAL, 22, height=152)
    growth.treasure(lot, 2.0, 1.45, 208)


@building
def elephant_parade(lot):
    """They carry the guests once around the square."""
    lot.pavement("#f3dcb8")
    arch = lot.box(0.3, 0.3, 2.7, 0.75, 58, ROSE_STONE)
    for k in range(5):
        along = 0.24 + 0.48 * k
        arch.left.shape([(along - 0.16, 1), (along + 0.16, 1), (along + 0.16, 28), (along, 42), (along - 0.16, 28)],
                        "#7a3a4a", 0.01)
    roofs.flat(arch, MARBLE, floor="#ffe3c9")
    for u in (0.5, 1.5, 2.5):
        onion(lot, u, 0.52, arch.roof, 0.2 if u != 1.5 else 0.3, GOLD if u != 1.5 else "#2bb5a6")
    lot.field(0.4, 1.0, 2.75, 2.75, "#ffe9c9", 0.5, height=4)
    lot.field(0.85, 1.45, 2.3, 2.3, "#7fd062", 0.3, height=4)
    fountain = lot.at(1.57, 1.87, 5)
    props.jets(lot, *fountain, 14, 30)
    for turn in lot.moving(10, 2.4):
        for k, (u, v, cloth) in enumerate(((0.75, 1.5, CORAL), (1.5, 2.6, "#9257cf"), (2.5, 1.7, "#2bb5a6"))):
            x, y = lot.at(u, v, 5)
            elephant(lot, x, y - 1.6 * abs(math.sin(math.tau * turn + k)), 0.85, cloth=cloth,
                     lift=5 + 5 * math.sin(math.tau * turn + 2 * k))
    with lot.from_level(4):
        for u, v in ((0.2, 2.85), (2.85, 2.85), (2.85, 0.9)):
            props.lamp(lot, u, v, 44)
    with lot.from_level(7):
        for u in (0.9, 2.1):
            props.flag(lot, u, 0.52, "#f0469a", 34, height=68)
    growth.treasure(lot, 1.5, 0.52, 112)


@building
def silk_bazaar(lot):
    """Cloth by the mile, in every colour there is."""
    lot.pavement("#f3dcb8")
    house = lot.box(0.4, 0.35, 1.55, 1.15, 58, "#f7c08a")
    house.left.shape([(0.1, 1), (1.05, 1), (1.05, 30), (0.575, 46), (0.1, 30)], lot.gradient("#ffe7a3", "#d9843a"), 0.01)
    house.right.windows(2, 16, width=0.22, tall=22, arch=True, frame=MARBLE, lit=True)
    roofs.flat(house, "#f0469a", floor="#ffe3c9")
    onion(lot, 0.97, 0.75, house.roof, 0.3)
    a, b = lot.at(0.3, 1.3, 74), lot.at(1.75, 1.3, 74)
    for p in (a, b):
        lot.line([p, (p[0], p[1] + 72)], DARK_WOOD, 3.4)
    lot.line([a, b], DARK_WOOD, 2.6)
    for turn in lot.moving(10, 2.6):
        for k, tone in enumerate(("#f0469a", "#ffc533", "#2bb5a6", "#9257cf", "#ff7a3c", "#3d84e6")):
            px, py = a[0] + (b[0] - a[0]) * (0.03 + 0.16 * k), a[1] + (b[1] - a[1]) * (0.03 + 0.16 * k)
            sway = 4 * math.sin(math.tau * turn + 0.8 * k)
            lot.path(f"M0 0L10 {5:.1f}C{12 + sway:.1f} 20 {8 + sway:.1f} 34 {11 + sway:.1f} 46L{1 + sway:.1f} 41"
                     f"C{-2 + sway:.1f} 28 {2 + sway:.1f} 14 0 0z", lot.gradient(light(tone, 1.2), tone), at=(px, py))
    with lot.from_level(0):
        for k, tone in enumerate(("#ff7a3c", "#2bb5a6", "#f0469a")):
            x, y = lot.at(0.5 + 0.3 * k, 1.8, 4)
            lot.line([(x - 8, y - 8), (x + 6, y - 1)], tone, 9)
            lot.circle(x + 6, y - 1, 4.5, light(tone, 1.35))
    with lot.from_level(4):
        plants.palm(lot, 1.8, 0.35, 1.0)
    with lot.from_level(7):
        props.parasol(lot, 1.75, 1.78, "#f0469a", size=0.75)
    growth.treasure(lot, 0.97, 0.75, 114)


@building
def marble_elephant(lot):
    lot.pavement("#f3dcb8")
    props.cylinder(lot, 0.5, 0.5, 3, 10, 0.36, MARBLE, top="#f2a07a")
    x, y = lot.at(0.54, 0.5, 13)
    elephant(lot, x, y, 0.72, "#eef1f6", "#2bb5a6", lift=12)


@building
def lotus_pool(lot):
    lot.pavement("#f3dcb8")
    props.basin(lot, 0.5, 0.5, 0.42, 6, MARBLE)
    x, y = lot.at(0.5, 0.5, 9)
    for turn in lot.moving(8, 3, (x, y)):
        for dx, dy, s in ((-12, 2, 0.8), (11, 4, 0.8), (0, -4, 1.0)):
            lift = math.sin(math.tau * turn + dx)
            lot.ellipse(dx, dy + 2, 10 * s, 4 * s, "#4fa84a")
            for a in (-0.9, -0.45, 0, 0.45, 0.9):
                lot.line([(dx, dy + lift), (dx + 9 * s * math.sin(a), dy + lift - 10 * s * math.cos(a))],
                         ("#ff8fbf", "#ffc2dc")[round(a * 10) % 2], 4.4 * s)


@building
def jewel_gate(lot):
    lot.pavement("#f3dcb8")
    for u in (0.16, 0.84):
        lot.box(u - 0.09, 0.4, u + 0.09, 0.6, 44, ROSE_STONE)
        onion(lot, u, 0.5, 46, 0.1)
    lot.polygon([lot.at(0.2, 0.6, 30), lot.at(0.5, 0.6, 52), lot.at(0.8, 0.6, 30), lot.at(0.8, 0.6, 50),
                 lot.at(0.5, 0.6, 64), lot.at(0.2, 0.6, 50)], ROSE_STONE)
    x, y = lot.at(0.5, 0.6, 58)
    for turn in lot.moving(8, 2, (x, y)):
        lot.polygon([(-7, 0), (0, -8), (7, 0), (0, 9)], "#2bd0c0", line="#fff3b8", width=1.6)
        glow = math.sin(math.pi * turn) ** 3
        props.glint(lot, 3, -4, 9 * glow, glow)
