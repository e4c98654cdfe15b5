"""Bricks, books and caps."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import building

RED_BRICK, LIMESTONE = "#c9644a", "#fff0d9"


def cap(lot, x, y, size):
    """A student's hat with its tassel."""
    s = size
    lot.path(f"M{-13 * s:.1f} {-4 * s:.1f}V{7 * s:.1f}C{-6 * s:.1f} {14 * s:.1f} {6 * s:.1f} {14 * s:.1f} {13 * s:.1f} "
             f"{7 * s:.1f}V{-4 * s:.1f}z", "#35406b", at=(x, y))
    lot.polygon([(x - 27 * s, y - 6 * s), (x, y - 18 * s), (x + 27 * s, y - 6 * s), (x, y + 6 * s)],
                lot.gradient("#5a6aa8", "#3f4a80"))
    lot.line([(x, y - 6 * s), (x + 18 * s, y - 1 * s), (x + 18 * s, y + 14 * s)], GOLD, 2.4 * s)
    lot.circle(x + 18 * s, y + 15 * s, 3 * s, GOLD)


def book(lot, x, y, wide, tall, colour, deep=17):
    """A closed book that lies on its side."""
    lot.polygon([(x - wide, y), (x, y + wide / 2), (x, y + wide / 2 - tall), (x - wide, y - tall)], light(colour, 0.95))
    lot.polygon([(x, y + wide / 2), (x + wide, y), (x + wide, y - tall), (x, y + wide / 2 - tall)], "#fff6e2")
    lot.strokes([[(x + 2, y + wide / 2 - k), (x + wide - 1, y - k)] for k in range(3, int(tall) - 1, 3)], "#d9c9a8", 1)
    lot.polygon([(x - wide, y - tall), (x, y + wide / 2 - tall), (x + wide, y - tall), (x, y - wide / 2 - tall)],
                lot.gradient(light(colour, 1.2), colour))


@building
def clock_college(lot):
    """Its bell decides who is late."""
    lot.lawn()
    left = lot.box(0.35, 0.6, 3.65, 1.7, 76, RED_BRICK, texture="bricks")
    left.plinth(LIMESTONE, 8)
    left.left.windows(8, 16, width=0.24, tall=22, arch=True, frame=LIMESTONE, skip=(3, 4))
    left.left.windows(8, 50, width=0.2, tall=17, frame=LIMESTONE, skip=(3, 4))
    left.right.windows(3, 16, width=0.24, tall=22, arch=True, frame=LIMESTONE)
    left.right.windows(3, 50, width=0.2, tall=17, frame=LIMESTONE, lit=True)
    roofs.hip(left, "#4f7a94", rise=36)
    tower = lot.box(1.6, 1.35, 2.4, 2.1, 140, "#d9785a", texture="bricks")
    tower.left.door(0.4, "#35406b", width=0.36, tall=38, arch=True, frame=LIMESTONE)
    for height in (52, 78):
        tower.left.window(0.4, height, width=0.24, tall=17, frame=LIMESTONE, lit=True)
        tower.right.window(0.375, height, width=0.24, tall=17, frame=LIMESTONE)
    tower.band(104, 4, LIMESTONE)
    for wall in (tower.left, tower.right):
        middle = wall.length / 2
        wall.disc(middle, 121, 14, LIMESTONE, 0.02)
        wall.disc(middle, 121, 11.5, "#ffffff", 0.02)
        lot.strokes([[wall.at(middle + r * math.sin(a) / 56, 121 + r * math.cos(a), 0.02) for r in (8.5, 10.5)]
                     for a in (math.tau * k / 12 for k in range(12))], "#35406b", 1)
        lot.line([wall.at(middle, 121, 0.02), wall.at(middle + 0.1, 124, 0.02)], "#35406b", 2.4)
    for turn in lot.moving(12, 9, tower.left.at(0.4, 121, 0.02)):
        across, up = 9 * math.sin(math.tau * turn), 9 * math.cos(math.tau * turn)
        lot.line([(0, 0), (across * 0.9, across * 0.45 - up)], "#35406b", 1.8)
    lot.line([tower.right.at(0.375, 121, 0.02), tower.right.at(0.375, 130, 0.02)], "#35406b", 1.8)
    with lot.from_level(0):
        roofs.hip(tower, "#4f7a94", rise=54, overhang=0.08)
        cap(lot, *lot.at(2.0, 1.72, 204), 0.7)
        props.path(lot, 1.85, 2.15, 2.15, 2.95)
    for u, v in ((0.5, 2.4), (1.2, 2.5), (2.9, 2.5), (3.6, 2.4)):
        plants.tree(lot, u, v, 0.95)
    with lot.from_level(4):
        props.bench(lot, 1.5, 2.8)
        props.bench(lot, 2.6, 2.8)
    with lot.from_level(7):
        for u in (0.7, 3.3):
            props.flag(lot, u, 1.15, "#35406b", 40, height=112)
    growth.treasure(lot, 2.0, 1.72, 216)


@building
def book_tower(lot):
    """Three novels and an atlas; students live between the pages."""
    lot.lawn()
    lot.round_shadow(1, 1, 52, tall=130)
    x, y = lot.at(1.0, 1.0, 2)
    for k, (wide, tall, tone, shift) in enumerate(((54, 34, "#3d84e6", 0), (49, 30, "#e2463b", 4), (51, 32, "#3fa35a", -3),
                                                   (44, 26, "#9257cf", 2))):
        base = y - (0, 34, 64, 96)[k]
        book(lot, x + shift, base, wide, tall, tone)
        for i in range(2 if k else 1):
            px = x + shift - wide * (0.72 if i == 0 else 0.32)
            py = base + wide / 2 * (0.28 if i == 0 else 0.68) - tall * 0.28
            if k:
                lot.polygon([(px - 6, py - 3), (px + 6, py + 3), (px + 6, py - 12), (px - 6, py - 18)], "#ffffff")
                lot.polygon([(px - 4, py - 4), (px + 4, py), (px + 4, py - 11), (px - 4, py - 15)], "#ffdf8a")
    lot.polygon([(x - 33, y + 9), (x - 17, y + 17), (x - 17, y - 9), (x - 33, y - 17)], "#ffffff")
    lot.polygon([(x - 30, y + 9), (x - 20, y + 14), (x - 20, y - 8), (x - 30, y - 13)], "#7a4b2a")
    top = (x + 2, y - 122)
    lot.line([(top[0] - 22, top[1] + 2), (top[0] + 8, top[1] - 14)], "#ffc533", 5)
    for turn in lot.moving(8, 3, (top[0] + 2, top[1] - 14)):
        cap(lot, 0, 0, 0.95)
        lot.shift = 0, -1.5 - 1.5 * math.sin(math.tau * turn)
    with lot.from_level(4):
        props.lamp(lot, 1.8, 1.8, 42)
    with lot.from_level(7):
        plants.tree(lot, 1.8, 0.3, 0.95)
        plants.bush(lot, 0.25, 1.75, 1.0, flowers=GOLD)
    growth.treasure(lot, 0.9, 0.9, 150)


@building
def pencil_shop(lot):
    """Four pencils carry the roof."""
    lot.pavement("#e9e3f2")
    house = lot.box(0.45, 0.45, 1.5, 1.45, 52, "#fff3c9")
    house.left.shop_window(0.12, 0.46, tall=28, frame="#3d84e6")
    house.left.door(0.8, "#e2463b", width=0.26)
    house.right.shop_window(0.2, 0.6, tall=28, frame="#3d84e6")
    roofs.flat(house, "#3d84e6", floor="#cfe0fa")
    for u, v, tone in ((0.38, 0.38, "#5fbf4a"), (1.58, 0.38, "#e2463b"), (0.38, 1.54, "#ffc533"), (1.58, 1.54, "#9257cf")):
        props.cylinder(lot, u, v, 3, 84, 0.13, tone)
        props.cylinder(lot, u, v, 3, 9, 0.135, "#f7a8b8")
        x, y = lot.at(u, v, 87)
        lot.path("M-9.1 0A9.1 4.5 0 0 0 9.1 0L0 -26z", lot.gradient("#ffe6bf", "#e8b878", angle=0), at=(x, y))
        lot.polygon([(x - 3, y - 17), (x + 3, y - 17), (x, y - 26)], light(tone, 0.8))
    with lot.from_level(4):
        signs.board(house.left, "book", 0.52, 44, "#3d84e6", 8)
    with lot.from_level(7):
        growth.garden(house)
    growth.treasure(lot, 0.38, 0.38, 112)


@building
def cap_statue(lot):
    lot.pavement()
    props.cylinder(lot, 0.5, 0.5, 3, 18, 0.26, LIMESTONE)
    x, y = lot.at(0.5, 0.5, 40)
    for turn in lot.moving(10, 2.4, (x, y + 2), rest=1.5):
        cap(lot, 0, 0, 1.05)
        lot.shift = 0, -16 * math.sin(math.pi * turn)  # thrown and caught


@building
def book_bench(lot):
    """Who sits on it leans on an open book."""
    lot.lawn()
    lot.shadow(0.1, 0.3, 0.9, 0.78, 26)

    def pages(wide, low, high, v=0.34):
        """What stands upright behind the seat; each half arches as the pages of a thick book do."""
        steps = [k / 8 for k in range(-8, 9)]
        arch = lambda t: 6 * math.sin(math.pi * abs(t) ** 0.6)
        return [lot.at(0.5 + wide * t, v, high + arch(t)) for t in steps] + [
            lot.at(0.5 + wide * t, v, low + arch(t)) for t in reversed(steps)]

    lot.polygon(pages(0.42, 13, 50, 0.3), "#2f5fae")
    lot.polygon(pages(0.42, 13, 50), lot.gradient("#5a9fe8", "#3d74c9"))
    lot.polygon(pages(0.38, 16, 49, 0.36), lot.gradient("#fffdf4", "#f3e6c9"))
    for k in range(5):
        for side in (-1, 1):
            line = [(0.5 + side * t, 43 - 5 * k + 6 * math.sin(math.pi * (t / 0.4) ** 0.6)) for t in (0.07, 0.13, 0.2, 0.27, 0.33)]
            lot.line([lot.at(u, 0.37, height) for u, height in line], "#8fa0b8", 1.3)
    lot.line([lot.at(0.5, 0.37, 16), lot.at(0.5, 0.37, 49)], "#c9b48c", 2)
    for u in (0.16, 0.84):
        lot.post(u, 0.72, 2, 15, "#5f6c85", 4)
    for k in range(3):
        v = 0.4 + 0.13 * k
        lot.box(0.08, v, 0.92, v + 0.11, 3, "#d99a5f", base=13, shadow=False)
    lot.line([lot.at(0.5, 0.37, 48), lot.at(0.53, 0.4, 24), lot.at(0.5, 0.44, 18)], CORAL, 3)


@building
def globe_stand(lot):
    lot.pavement()
    props.cylinder(lot, 0.5, 0.5, 3, 8, 0.24, "#8a5a3a", top="#c98d54")
    x, y = lot.at(0.5, 0.5, 38)
    lot.path("M0 26V18M-20 -12A24 24 0 0 0 18 16", "none", 1, GOLD, 3.4, at=(x, y))
    for turn in lot.moving(10, 5, (x, y)):
        lot.circle(0, 0, 20, lot.gradient("#8fe3f7", "#3d9fe0", "#2566b0", radial=True))
        for k, (high, size) in enumerate(((-7, 7), (5, 8), (-2, 5), (9, 4))):
            a = math.tau * (turn + k / 4)
            if math.cos(a) > -0.1:
                px = 16 * math.sin(a)
                lot.ellipse(px, high, size * max(0.25, math.cos(a)), size * 0.8, "#6fc45a")
        lot.circle(-7, -8, 4, "#ffffff", 0.5)
