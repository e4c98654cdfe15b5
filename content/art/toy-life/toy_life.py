"""A nursery that grew."""

import math

import growth
import props
from colours import *
from sprites import building


def brick(lot, u0, v0, u1, v1, tall, colour, base=2):
    """A toy brick with its knobs."""
    block = lot.box(u0, v0, u1, v1, tall, colour, base=base)
    for i in range(round((u1 - u0) / 0.25)):
        for j in range(round((v1 - v0) / 0.25)):
            x, y = lot.at(u0 + 0.125 + 0.25 * i, v0 + 0.125 + 0.25 * j, base + tall)
            lot.path("M-6 -4V1A6 3 0 0 0 6 1V-4z", light(colour, 0.86), at=(x, y))
            lot.ellipse(x, y - 4, 6, 3, light(colour, 1.25))
    return block


@building
def brick_castle(lot):
    """Built in an afternoon, from one box."""
    lot.field(0.05, 0.05, 2.95, 2.95, "#3fa35a", 0.08)
    lot.field(0.05, 0.05, 2.95, 2.95, "#5fc46a", 0.08, height=3)
    for u, v, tone in ((0.3, 0.3, "#3d84e6"), (2.2, 0.3, "#ffc533")):
        for k in range(4):
            brick(lot, u, v, u + 0.5, v + 0.5, 24, tone if k % 2 == 0 else light(tone, 1.2), 3 + 24 * k)
    for k, tone in enumerate(("#e2463b", "#ff6a5a", "#e2463b")):
        wall = lot.box(0.5, 0.5, 2.5, 2.3, 24, tone, base=3 + 24 * k, shadow=k == 0)
    for k in range(25):
        x, y = lot.at(0.72 + 0.35 * (k % 5), 0.72 + 0.3 * (k // 5), 75)
        lot.path("M-7 -4V1A7 3.5 0 0 0 7 1V-4z", "#d0382f", at=(x, y))
        lot.ellipse(x, y - 4, 7, 3.5, "#ff8a7a")
    for k in range(6):
        for u, v in ((0.5 + 0.34 * k, 2.05), (2.25, 0.55 + 0.3 * k)):
            if k % 2 == 0:
                brick(lot, u, v, u + 0.25, v + 0.25, 14, "#ffc533", 75)
    for along in (0.35, 1.65):
        wall.left.window(along, -30, width=0.3, tall=26, lit=True)
    wall.left.quad(0.72, -48, 0.56, 48, "#fff6d8", 0.01)
    wall.left.quad(0.78, -48, 0.44, 42, lot.gradient("#b9793f", "#7a4b2a"), 0.01)
    wall.right.windows(3, -30, width=0.28, tall=26)
    for u, v, tone in ((0.3, 2.2, "#ffc533"), (2.2, 2.2, "#3d84e6")):
        for k in range(4):
            brick(lot, u, v, u + 0.5, v + 0.5, 24, tone if k % 2 == 0 else light(tone, 1.2), 3 + 24 * k)
        props.flag(lot, u + 0.25, v + 0.25, "#5fbf4a", 30, height=102)
    with lot.from_level(4):
        for u, tone in ((1.1, "#9257cf"), (1.6, "#5fbf4a")):
            brick(lot, u, 2.7, u + 0.25, 2.92, 14, tone)
    with lot.from_level(7):
        for k in range(3):
            brick(lot, 1.25, 1.15, 1.75, 1.65, 24, ("#ffc533", "#3d84e6", "#5fbf4a")[k], 75 + 24 * k)
    growth.treasure(lot, 1.5, 1.4, 154)


@building
def tin_robot(lot):
    """It waves at everybody, all day long."""
    lot.pavement("#dfe9f5")
    lot.round_shadow(1, 1, 46, tall=130)
    x, y = lot.at(1.1, 1.1, 3)
    steel = lambda tone: lot.gradient(light(tone, 1.2), tone, light(tone, 0.74), angle=0)
    for dx in (-19, 19):
        lot.rounded(x + dx - 12, y - 32, 24, 28, 4, steel("#8fb5d9"))
        lot.rounded(x + dx - 16, y - 8, 32, 12, 5, steel("#e2463b"))
    lot.line([(x - 36, y - 76), (x - 52, y - 48)], "#8794ab", 9)
    lot.circle(x - 53, y - 44, 9, "#ffc533")
    lot.rounded(x - 38, y - 90, 76, 62, 9, steel("#6fa8dc"))
    lot.rounded(x - 24, y - 78, 48, 34, 5, "#21406b")
    for k in range(4):
        lot.rounded(x - 19 + 10.5 * k, y - 52 - 5 * (k * 3 % 4), 7, 6 + 5 * (k * 3 % 4), 1,
                    ("#5fbf4a", "#ffc533", "#e2463b", "#5fd0f2")[k])
    lot.rounded(x - 8, y - 98, 16, 10, 2, "#8794ab")
    lot.rounded(x - 28, y - 136, 56, 40, 8, steel("#a9c9e8"))
    lot.rounded(x - 16, y - 108, 32, 7, 2, "#21406b")
    lot.strokes([[(x + dx, y - 108), (x + dx, y - 101)] for dx in (-8, 0, 8)], "#ffffff", 1.6)
    for side in (-1, 1):
        lot.rounded(x + side * 31 - 4, y - 124, 8, 14, 3, "#e2463b")
    for turn in lot.moving(10, 1.8, (x, y - 120)):
        blink = 1 if turn < 0.85 else 0.2
        for dx in (-12, 12):
            lot.ellipse(dx, 0, 8, 8 * blink, "#ffffff")
            lot.circle(dx + 2 * math.sin(math.tau * turn), 0, 3.6 * blink, "#21406b")
        lot.line([(0, -16), (0, -28)], "#8794ab", 2.4)
        lot.circle(0, -30, 5, "#ff7a5a" if turn < 0.5 else "#ffd54a")
        swing = 0.5 * math.sin(math.tau * turn)
        hand = (36 + 30 * math.sin(0.7 + swing), 44 - 40 * math.cos(0.7 + swing))
        lot.line([(36, 44), hand], "#8794ab", 9)
        lot.circle(*hand, 9, "#ffc533")
    with lot.from_level(4):
        for u, v, tone in ((0.3, 1.7, "#ffc533"), (1.75, 0.3, "#5fbf4a")):
            brick(lot, u - 0.12, v - 0.12, u + 0.13, v + 0.13, 16, tone, 3)
    with lot.from_level(7):
        lot.polygon([(x - 34, y - 90), (x - 14, y - 84), (x - 14, y - 98)], "#e2463b")
        lot.polygon([(x + 34, y - 90), (x + 14, y - 84), (x + 14, y - 98)], "#e2463b")
    growth.treasure(lot, 1.1, 1.1, 156)


@building
def spinning_top(lot):
    """It never falls over, so there is a shop in it."""
    lot.pavement("#fbe9cf")
    lot.round_shadow(1, 1, 48, tall=90)
    x, y = lot.at(1.1, 1.1, 3)
    lot.path("M-10 2L-16 -14H16L10 2z", "#8794ab", at=(x, y))
    for turn in lot.moving(6, 0.9, (x, y - 52)):
        for k, (top, low, wide, deep,
                tone) in enumerate(((-26, 2, 30, 58, "#e2463b"), (2, 18, 58, 52, "#ffc533"), (18, 38, 52, 16, "#3d84e6"))):
            lot.path(f"M{-wide} {top}C{-deep - 4} {(top + low) / 2} {-deep} {low} {-deep} {low}A{deep} {deep * 0.3} 0 0 0 "
                     f"{deep} {low}"
                     f"C{deep} {low} {deep + 4} {(top + low) / 2} {wide} {top}A{wide} {wide * 0.3} 0 0 0 {-wide} {top}z",
                     lot.gradient(light(tone, 1.15), tone, light(tone, 0.72), angle=0))
        for k in range(8):
            s = (k + turn) / 8
            px = 56 * math.cos(math.pi * s)
            lot.ellipse(px, 7 + 17 * math.sin(math.pi * s), 5 * math.sin(math.pi * s) + 1, 5, "#ffffff")
    with lot.from_level(0):
        lot.ellipse(x, y - 78, 30, 9, "#ff8a7a")
        lot.line([(x, y - 80), (x, y - 112)], "#c4d0dc", 6)
        lot.circle(x, y - 114, 10, lot.gradient("#ffe68c", "#e0a02c", radial=True))
        props.round_door(lot, x, y + 6, "#7a4b2a", tall=29)
    for u, v, tone in ((0.35, 1.7, BLUE), (1.72, 0.4, GREEN)):
        props.parasol(lot, u, v, tone, size=0.75)
    with lot.from_level(4):
        brick(lot, 1.4, 1.66, 1.65, 1.91, 16, "#9257cf", 3)
    with lot.from_level(7):
        brick(lot, 1.66, 1.36, 1.91, 1.61, 16, "#5fbf4a", 3)
        brick(lot, 1.66, 1.66, 1.91, 1.91, 16, "#e2463b", 3)
    growth.treasure(lot, 1.1, 1.1, 124)
