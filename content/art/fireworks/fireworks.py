"""Light over the roofs."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

SPARKS = "#ff6f91", "#ffd54a", "#5fd0f2", "#8fdc7a", "#d79cff"


def burst(lot, x, y, turn, radius, tone):
    """A rocket's flower: it opens, falls and fades."""
    if turn <= 0:
        return
    size, fade = radius * turn ** 0.45, 1 - turn ** 2
    for ring, count in ((1, 14), (0.62, 9)):
        for k in range(count):
            a = math.tau * k / count + ring
            px, py = x + size * ring * math.cos(a), y + size * ring * math.sin(a) * 0.92 + 14 * turn ** 2
            lot.line([(px - 0.3 * size * math.cos(a), py - 0.3 * size * math.sin(a)), (px, py)], tone, 2.6, fade)
            lot.circle(px, py, 3, light(tone, 1.1), fade)
            lot.circle(px, py, 1.3, "#ffffff", fade)


@building
def rocket_ramp(lot):
    """A finale every few seconds."""
    lot.pavement("#c9cfe6")
    lot.box(0.4, 0.4, 2.6, 2.6, 10, "#3f4a8f")
    lot.box(0.7, 0.7, 2.3, 2.3, 10, "#5a66b5", base=12, shadow=False)
    for k, (u, v, tall) in enumerate(((1.0, 1.0, 52), (2.0, 1.0, 44), (1.0, 2.0, 44), (1.5, 1.5, 74), (2.0, 2.0, 52))):
        tone = SPARKS[k]
        props.cylinder(lot, u, v, 22, tall, 0.21, tone)
        for share in (0.25, 0.6):
            x, y = lot.at(u, v, 22 + tall * share)
            lot.path("M-14.7 6A14.7 7.3 0 0 0 14.7 6V0A14.7 7.3 0 0 1 -14.7 0z", "#ffffff", 0.85, at=(x, y))
        roofs.cone(lot, u, v, 22 + tall, 0.27, 28, light(tone, 0.85))
    x, y = lot.at(1.5, 1.5, 0)
    for turn in lot.moving(14, 3.4, (x, y), rest=0.6):
        for k, (dx, dy, start) in enumerate(((-52, -138, 0.0), (54, -146, 0.14), (2, -184, 0.62))):
            s = (turn + 0.35 - start) % 1 / 0.5  # the first picture shows two of them open
            if 0 <= s < 0.3:
                lot.line([(dx * s * 3, -96 + (dy + 96) * s * 3), (dx * s * 3 * 0.9, -90 + (dy + 96) * s * 2.6)], "#fff6c2",
                         3)
            elif 0.3 <= s < 1:
                burst(lot, dx, dy, (s - 0.3) / 0.7, 54, SPARKS[k])
        lot.circle(0, -100, 1.2, "#fff6c2")
    with lot.from_level(0):
        for u, v in ((0.2, 2.8), (2.8, 2.8), (2.8, 0.2)):
            props.lamp(lot, u, v, 40)
    with lot.from_level(4):
        for u, v, tone in ((0.55, 2.45, "#ff6f91"), (2.45, 0.55, "#ffd54a")):
            props.cylinder(lot, u, v, 12, 34, 0.12, tone)
            roofs.cone(lot, u, v, 46, 0.16, 18, light(tone, 0.85))
    with lot.from_level(7):
        for u in (0.9, 1.5, 2.1):
            props.flag(lot, u, 2.85, "#d79cff", 46)
    growth.treasure(lot, 1.5, 1.5, 118)


@building
def sparkler_shop(lot):
    """It sells stars on wires."""
    lot.pavement("#dfe0f2")
    house = lot.box(0.4, 0.4, 1.55, 1.45, 58, "#4a55a8")
    house.left.shop_window(0.1, 0.52, tall=30, frame="#ffd54a")
    house.left.door(0.86, "#ff6f91", width=0.28, frame="#ffd54a")
    house.right.windows(2, 16, tall=26, frame="#ffd54a", lit=True)
    roofs.flat(house, "#ffd54a", floor="#6a74d0")
    x, y = lot.at(0.98, 0.92, 70)
    for dx in (-20, 0, 20):
        lot.line([(x + dx * 0.5, y), (x + dx, y - 38 - 8 * (dx == 0))], "#c4d0dc", 3)
    for turn in lot.moving(8, 1.0, (x, y)):
        for k, (dx, dy) in enumerate(((-20, -40), (0, -50), (20, -40))):
            for i in range(9):
                a = math.tau * i / 9 + 2.4 * round(8 * turn) + k
                r = 9 + 8 * ((i * 5 + round(8 * turn)) % 3) / 2
                lot.line([(dx + 4 * math.cos(a), dy + 4 * math.sin(a)), (dx + r * math.cos(a), dy + r * math.sin(a))],
                         ("#fff3a0", "#ffd54a")[i % 2], 1.8)
            lot.circle(dx, dy, 4.4, "#ffffff")
    for u, v, tone in ((0.25, 1.75, RED), (0.45, 1.8, TEAL)):
        props.cylinder(lot, u, v, 3, 18, 0.08, tone)
        roofs.cone(lot, u, v, 21, 0.11, 10, GOLD)
    with lot.from_level(4):
        props.parasol(lot, 1.75, 0.4, "#ff6f91", size=0.8)
    with lot.from_level(7):
        growth.garden(house)
    growth.treasure(lot, 0.98, 0.92, 126)


@building
def view_tower(lot):
    """Every flat has a seat for the show."""
    lot.lawn("#8f9fd6")
    for k in range(5):
        floor = lot.box(0.5 + 0.07 * (k % 2), 0.5 + 0.07 * (k % 2), 1.6 + 0.07 * (k % 2) - 0.07, 1.6 + 0.07 * (k % 2) - 0.07,
                        30, ("#6a74d0", "#7f8ae0")[k % 2], base=2 + 34 * k, shadow=k == 0)
        for wall in (floor.left, floor.right):
            if k:
                wall.windows(3, 6, width=0.24, tall=18, frame="#e9ecff", lit=True, bars=False)
        lot.flat([(0.42, 0.42), (1.72, 0.42), (1.72, 1.72), (0.42, 1.72)], "#ffffff", height=32 + 34 * k)
        lot.polygon([lot.at(0.42, 1.72, 32 + 34 * k), lot.at(1.72, 1.72, 32 + 34 * k), lot.at(1.72, 1.72, 28 + 34 * k),
                     lot.at(0.42, 1.72, 28 + 34 * k)], "#e3e6fa")
        lot.polygon([lot.at(1.72, 1.72, 32 + 34 * k), lot.at(1.72, 0.42, 32 + 34 * k), lot.at(1.72, 0.42, 28 + 34 * k),
                     lot.at(1.72, 1.72, 28 + 34 * k)], "#b5bce6")
        if k == 0:
            floor.left.door(0.55, "#ff6f91", width=0.3, tall=26, frame="#ffffff")
    x, y = lot.at(1.06, 1.06, 172)
    lot.ellipse(x, y - 2, 36, 17, "#4a55a8")
    for turn in lot.moving(14, 3, (x, y), rest=0.8):
        lot.line([(0, -4), (0, -12)], "#ffd54a", 4)
        burst(lot, 0, -66, (turn + 0.3) % 1, 46, SPARKS[2])
        burst(lot, 14, -52, (turn + 0.75) % 1, 30, SPARKS[0])
    for u, v in ((0.25, 1.8), (1.8, 0.25)):
        plants.round_tree(lot, u, v, 0.9)
    with lot.from_level(4):
        for turn in lot.moving(5, 1.5):
            for k in range(5):
                px, py = lot.at(1.72, 1.72, 30 + 34 * k)
                lot.circle(px, py, 4.4, SPARKS[(k + round(5 * turn)) % 5])
    with lot.from_level(7):
        for u, v in ((0.5, 1.64), (1.64, 0.5)):
            props.flag(lot, u, v, "#ff6f91", 30, height=172)
    growth.treasure(lot, 1.06, 1.06, 176)


@building
def spark_wheel(lot):
    """It turns until it has burnt out. This one never does."""
    lot.pavement("#dfe0f2")
    lot.round_shadow(0.5, 0.5, 14)
    x, y = lot.at(0.5, 0.5, 3)
    lot.line([(x, y), (x, y - 46)], "#5a66b5", 5)
    lot.strokes([[(x - 11, y + 2), (x, y - 10), (x + 11, y + 2)]], "#5a66b5", 4)
    for turn in lot.moving(8, 0.9, (x, y - 48)):
        for k in range(4):
            a = math.tau / 4 * (k + turn)
            tip = (14 * math.cos(a), 14 * math.sin(a))
            lot.line([(0, 0), tip], SPARKS[k], 5.5)
            for i in range(7):
                b = a - 0.16 * i
                r = 17 + 2.2 * i
                lot.circle(r * math.cos(b), r * math.sin(b), 3 - 0.33 * i, ("#fff6c2", "#ffd54a")[i % 2], 1 - 0.11 * i)
        lot.circle(0, 0, 4.5, "#ffffff")
