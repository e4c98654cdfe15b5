"""The decorations that everybody wants to have."""

import math

import plants
import props
from colours import *
from sprites import building


@building
def carousel(lot):
    lot.pavement("#f3e6d8")
    props.cylinder(lot, 1.0, 1.0, 2, 9, 0.72, "#e2503f", top="#ffe6b3")
    x, y = lot.at(1.0, 1.0, 11)
    lot.rounded(x - 11, y - 52, 22, 52, 3, lot.gradient("#fff0a8", "#ffc533", "#e39a12", angle=0))
    for k in (4, 0, 3, 1, 2):  # those behind the middle aren't seen
        for turn in lot.moving(10, 1.5, (x, y)):
            a = math.tau * (k + 0.1 - turn) / 8
            lot.line([(0, 10), (0, -34)], "#ffd25a", 2)
            horse(lot, 0, 0, "#ffffff")
            lot.shift = 37 * math.cos(a), 18 * math.sin(a) - 10 - 3 * math.sin(math.tau * turn)
    top = y - 50
    with lot.from_level(0):
        tent(lot, x, top)
    props.flag(lot, 1.0, 1.0, GOLD, 24, height=101)


def tent(lot, x, top):
    lot.ellipse(x, top, 52, 25, "#c4382c")
    for k in range(12):
        a, b = math.pi * k / 12, math.pi * (k + 1) / 12
        tone = light(CORAL if k % 2 else "#fff6e2", 1.06 - 0.03 * k)
        p, q = ((x - 52 * math.cos(t), top + 25 * math.sin(t)) for t in (a, b))
        lot.polygon([(x, top - 42), p, q], tone)
        lot.polygon([p, q, (q[0], q[1] + 8), ((p[0] + q[0]) / 2, (p[1] + q[1]) / 2 + 12), (p[0], p[1] + 8)], light(
            tone, 0.92))
        lot.circle(p[0], p[1] + 2, 1.7, "#fff3a0")


def horse(lot, x, y, coat):
    lot.ellipse(x, y - 5, 8, 4.6, coat)
    lot.line([(x + 6, y - 6), (x + 10, y - 14)], coat, 4.4)
    lot.ellipse(x + 12, y - 15, 4, 2.7, coat)
    for dx in (-5, 4):
        lot.line([(x + dx, y - 2), (x + dx - 1, y + 5)], coat, 2.4)
    lot.line([(x - 2, y - 9), (x + 3, y - 9)], CORAL, 3)


@building
def balloon(lot):
    lot.lawn()
    plants.flowers(lot, 0.4, 1.6)
    plants.flowers(lot, 1.7, 1.2)
    lot.round_shadow(1.0, 1.0, 34)
    x, y = lot.at(1.0, 1.0)
    for dx in (-22, 22):
        lot.line([(x + dx * 1.6, y + 4), (x + dx * 0.5, y - 14)], "#a9703c", 1.4)
    for turn in lot.moving(12, 3.6):
        hot_air_balloon(lot, x, y - 17)
        lot.shift = 1.2 * math.sin(math.tau * turn), 2.6 * math.cos(math.tau * turn)


def hot_air_balloon(lot, x, y):
    for dx in (-9, -3, 3, 9):
        lot.line([(x + dx, y - 16), (x + dx * 2.4, y - 46)], "#a9703c", 1.3)
    lot.polygon([(x - 11, y - 16), (x + 11, y - 16), (x + 9, y), (x - 9, y)], lot.gradient("#e0a560", "#a9703c"),
                line="#8a5a3a", width=1.6)
    for k in range(8):
        left, right = (46 * math.sin((-1 + 2 * (k + side) / 8) * math.pi / 2) for side in (0, 1))
        tone = light("#fff3dc" if k % 2 else (CORAL, GOLD, BLUE, GREEN)[k // 2], 1.08 - 0.045 * k)
        lot.path(
            f"M{x} {y - 136}C{x + left * 1.15:.1f} {y - 134} {x + left * 1.25:.1f} {y - 80} {x + left * 0.45:.1f} {y - 46}"
            f"L{x + right * 0.45:.1f} {y - 46}"
            f"C{x + right * 1.25:.1f} {y - 80} {x + right * 1.15:.1f} {y - 134} {x} {y - 136}z",
            tone, line=tone, width=0.6)
    lot.ellipse(x - 20, y - 106, 7, 13, "#ffffff", 0.4)


@building
def crystal_fountain(lot):
    lot.pavement("#dfe6f5")
    x, y = props.basin(lot, 1.0, 1.0, 0.78, 8, "#cfd8ee", "#6fd6f0")
    for dx, dy, size, tone, turn in ((-22, -4, 0.8, "#b98af0", -0.25), (22, -4, 0.8, "#7fb8f5", 0.25),
                                     (-9, 4, 0.9, "#8fe0f8", -0.1), (11, 6, 0.75, "#e3a8f5", 0.15), (0, -4, 1.45, "#a9d8ff",
                                                                                                     0)):
        tall, w = 52 * size, 11 * size
        px, py = x + dx, y + dy
        tip = (px + tall * turn, py - tall)
        lot.polygon([(px - w, py), (px - w * 0.8 + tall * turn * 0.8, py - tall * 0.72), tip, (px + w * 0.1, py + 3)],
                    lot.gradient(light(tone, 1.35), tone))
        lot.polygon([tip, (px + w * 0.8 + tall * turn * 0.8, py - tall * 0.68), (px + w, py), (px + w * 0.1, py + 3)],
                    lot.gradient(light(tone, 1.1), light(tone, 0.75)))
        lot.line([(px - w * 0.4, py - tall * 0.2), (px - w * 0.35 + tall * turn * 0.7, py - tall * 0.66)], WHITE, 1.8, 0.7)
    props.jets(lot, x, y - 30, 44, 16, 10)
    for k, (dx, dy) in enumerate(((-26, -30), (24, -34), (4, -74), (-8, -50))):
        for turn in lot.moving(6, 1.4 + 0.3 * k, (x + dx, y + dy), rest=0.5 * k):
            glow = math.sin(math.pi * (turn + 0.08)) ** 2
            props.glint(lot, 0, 0, 8 * glow, glow)


@building
def sandcastle(lot):
    lot.field(0.08, 0.08, 1.92, 1.92, light(BEACH, 0.9), 0.3, height=1)
    sand = "#f3cf85"
    for u, v, r, tall in ((0.5, 0.5, 0.2, 54), (1.5, 0.5, 0.2, 54), (0.5, 1.5, 0.2, 54)):
        tower(lot, u, v, r, tall, sand, CORAL if u < 1 else BLUE)
    wall = lot.box(0.5, 0.5, 1.5, 1.5, 34, sand)
    for side in (wall.left, wall.right):
        for k in range(5):
            side.quad(0.12 + 0.17 * k, 34, 0.09, 7, side.shade(sand))
    wall.left.door(0.5, "#a9703c", width=0.26, tall=18, arch=True, frame="#e0b565", glass=False)
    tower(lot, 1.0, 1.0, 0.26, 74, sand, GOLD)
    tower(lot, 1.5, 1.5, 0.2, 54, sand, GREEN)
    x, y = lot.at(0.45, 1.8)
    lot.polygon([(x - 7, y), (x + 7, y), (x + 9, y - 14), (x - 9, y - 14)], lot.gradient("#ff9a85", "#e2463b", angle=0))
    lot.ellipse(x, y - 14, 9, 3.6, "#ffc3b5")
    sx, sy = lot.at(1.82, 1.1)
    lot.polygon([(sx + r * math.cos(math.pi * k / 5), sy - 2 + 0.6 * r * math.sin(math.pi * k / 5))
                 for k, r in ((k, 9 if k % 2 else 4) for k in range(10))], "#ff9440")


def tower(lot, u, v, radius, tall, colour, flag):
    props.cylinder(lot, u, v, 2, tall, radius, colour)
    x, y = lot.at(u, v, 2 + tall)
    r = radius * 70
    for k in range(5):
        a = math.pi * (k + 0.5) / 5
        lot.rounded(x - r * math.cos(a) - 2.6, y + r * 0.5 * math.sin(a) - 8, 5.2, 9, 1, light(colour, 1.1 - 0.07 * k))
    lot.rounded(x - 3, y + r * 0.5 + tall * 0.35, 6, 10, 3, "#a9804f")
    props.flag(lot, u, v, flag, 26, height=2 + tall)


@building
def golden_elephant(lot):
    lot.pavement("#ece5d8")
    lot.box(0.22, 0.22, 0.78, 0.78, 12, "#c4504a")
    lot.box(0.27, 0.27, 0.73, 0.73, 4, "#ffe6b3", base=14, shadow=False)
    x, y = lot.at(0.5, 0.5, 18)
    gold = lot.gradient("#fff3a0", "#fbbf2e", "#c9790c", radial=True)
    for dx in (-11, 9):
        lot.line([(x + dx, y - 14), (x + dx, y)], "#d98c14", 8)
    lot.ellipse(x, y - 20, 19, 14, gold)
    for dx in (-5, 14):
        lot.line([(x + dx, y - 12), (x + dx, y + 3)], "#f5b02a", 8)
    lot.circle(x - 17, y - 30, 11, gold)
    lot.path("M-24 -26C-34 -20 -32 -40 -38 -46", "none", 1, "#f5b02a", 5.5, at=(x, y))
    lot.ellipse(x - 10, y - 30, 7, 9.5, "#e89c1c")
    lot.ellipse(x - 11, y - 31, 5, 7, "#ffd65c")
    lot.circle(x - 21, y - 32, 1.5, "#5d3a10")
    lot.blob([(x - 6, y - 34), (x + 12, y - 33), (x + 14, y - 22), (x - 4, y - 22)], "#e2463b")
    lot.line([(x - 5, y - 22), (x + 13, y - 22)], "#fff0a0", 2.4)


@building
def pirate_ship(lot):
    """One black sail, and something in the sea that wants to play."""
    x, y = lot.at(1.5, 1.0)
    lot.ellipse(x, y + 8, 108, 32, WHITE, 0.3)
    tentacle(lot, *lot.at(0.5, 0.35), 62, 1)
    tentacle(lot, *lot.at(2.55, 0.3), 78, -1)
    hull = [(0.35, 1.0), (0.62, 0.62), (2.35, 0.58), (2.75, 1.0), (2.35, 1.42), (0.62, 1.38)]
    for height in range(0, 25):
        swell = 0.78 + 0.009 * height
        lot.flat([(1.5 + (u - 1.5) * swell, 1 + (v - 1) * swell) for u, v in hull],
                 "#f2c25a" if height in (16, 17) else light("#8f5a3a", 0.62 + 0.014 * height), height=height)
    lot.flat([(1.5 + (u - 1.5) * 0.93, 1 + (v - 1) * 0.9) for u, v in hull], "#e0b07a", height=24)
    cabin = lot.box(0.6, 0.72, 1.05, 1.28, 22, "#a93a3a", base=24, texture="planks", shadow=False)
    cabin.left.window(0.22, 7, width=0.12, tall=9, bars=False)
    cabin.right.windows(2, 7, width=0.14, tall=9, lit=True)
    mx, my = lot.at(1.65, 1.0, 24)
    lot.line([(mx, my), (mx, my - 134)], "#7d4a2b", 5)
    lot.line([(mx - 46, my - 128), (mx + 46, my - 92)], "#7d4a2b", 3.4)
    lot.path("M-44 -124Q6 -112 44 -89Q62 -54 46 -20Q2 -36 -40 -58Q-22 -92 -44 -124z",
             lot.gradient("#5f6f85", "#39435a", "#2a3145", angle=20), at=(mx, my))
    sx, sy = mx + 8, my - 74
    lot.strokes([[(sx - 17, sy + 8), (sx + 17, sy + 20)], [(sx - 15, sy + 19), (sx + 17, sy + 6)]], WHITE, 4)
    lot.circle(sx, sy, 12, WHITE)
    lot.rounded(sx - 6.5, sy + 7, 13, 9, 3, WHITE)
    for dx in (-4.4, 4.4):
        lot.circle(sx + dx, sy + 1, 3.2, "#39435a")
    for turn in lot.moving(8, 0.9, (mx, my - 134)):
        props.cloth(lot, turn, CORAL, width=24, tall=13, tip=0.9)
    for k in range(4):
        px, py = lot.at(1.05 + 0.35 * k, 1.39, 10)
        lot.circle(px, py, 3.6, "#5d3a26")
        lot.circle(px, py, 2.2, "#2f2a30")
    tentacle(lot, *lot.at(0.75, 1.75), 54, 1, True)
    tentacle(lot, *lot.at(2.3, 1.72), 66, -1, True)


def tentacle(lot, x, y, tall, side, moves=False):
    """Of an octopus, curled at its end."""
    lot.ellipse(x, y + 2, 15, 6, WHITE, 0.6)
    for turn in lot.moving(8, 2.4, (x, y)) if moves else [None]:
        sway, (px, py) = (3 * math.sin(math.tau * turn), (0, 0)) if moves else (0, (x, y))
        top = -tall
        bend = (f"M0 3C{side * 22} {top * 0.35:.1f} {-side * 20 + sway:.1f} {top * 0.6:.1f} {side * 4 + sway:.1f} {top:.1f}"
                f"q{side * 8} -13 {side * 19} -5q{side * 5} 11 {-side * 6} 12")
        for width, tone in ((14, "#8a4bb8"), (9, "#a968d6"), (3, "#d9b3f2")):
            lot.path(bend, "none", 1 if width > 3 else 0.7, tone, width * (1 if width > 9 else 0.9), at=(px, py))


@building
def giant_teapot(lot):
    """Tea for the whole neighbourhood."""
    lot.lawn()
    lot.field(0.2, 0.2, 1.8, 1.8, "#ffffff", 0.3, height=2)
    lot.field(0.28, 0.28, 1.72, 1.72, "#ffd9e2", 0.28, height=2.5)
    x, y = lot.at(0.95, 0.95)
    lot.round_shadow(0.95, 0.95, 40)
    lot.ellipse(x, y - 4, 27, 12, "#2a6fb5")
    lot.path("M34 -60C72 -66 66 -16 32 -20", "none", 1, "#3f8fd0", 8, at=(x, y))
    lot.path("M-36 -24C-62 -28 -54 -62 -72 -68L-60 -74C-44 -68 -46 -52 -30 -48z", lot.gradient("#bfe6fb", "#3f8fd0"),
             at=(x, y))
    lot.ellipse(x, y - 36, 44, 38, lot.gradient("#e9f8ff", "#79c3ef", "#2f7fc6", radial=True))
    lot.ellipse(x, y - 70, 23, 8, "#2f7fc6")
    lot.path("M-23 -71C-20 -88 20 -88 23 -71A23 8 0 0 1 -23 -71z", lot.gradient("#d9f2fd", "#5fb0e6"), at=(x, y))
    lot.circle(x, y - 88, 6, lot.gradient("#fff3a0", "#f9a820", radial=True))
    for dx, dy in ((-16, -36), (12, -28), (4, -50), (-4, -16), (26, -44), (-30, -24)):
        for k in range(5):
            a = math.tau * k / 5
            lot.circle(x + dx + 3.4 * math.cos(a), y + dy + 3.4 * math.sin(a), 2.6, "#ffffff")
        lot.circle(x + dx, y + dy, 2, "#ffd44d")
    props.smoke(lot, 0.95 - 0.62, 0.95 + 0.72, 76, 1.1)
    for u, v in ((0.5, 1.6), (1.6, 1.5)):
        cx, cy = lot.at(u, v, 3)
        lot.ellipse(cx, cy, 13, 6, WHITE)
        lot.path("M-9 -12C-8 0 8 0 9 -12z", "#ff9fc4", at=(cx, cy))
        lot.ellipse(cx, cy - 12, 9, 3.6, "#b9713f", line="#ffffff", width=1.6)


@building
def snowman(lot):
    lot.field(0.1, 0.1, 0.9, 0.9, "#f2f9fd", 0.25, height=1)
    x, y = lot.at(0.5, 0.5)
    lot.round_shadow(0.5, 0.5, 18)
    for dy, r in ((-13, 16), (-35, 12), (-52, 9.5)):
        lot.circle(x, y + dy, r, lot.gradient("#ffffff", "#e9f3fa", "#b5cfe2", radial=True))
    lot.line([(x - 10, y - 38), (x - 25, y - 46)], "#8a5a3a", 2.2)
    lot.line([(x + 10, y - 38), (x + 24, y - 48)], "#8a5a3a", 2.2)
    lot.blob([(x - 11, y - 46), (x, y - 42), (x + 11, y - 46), (x + 10, y - 41), (x, y - 37), (x - 10, y - 41)], "#e2463b")
    lot.line([(x - 6, y - 41), (x - 9, y - 27)], "#e2463b", 4.5)
    for dx in (-3.4, 3.4):
        lot.circle(x + dx, y - 54, 1.5, "#2f3b4d")
    lot.polygon([(x, y - 53), (x - 11, y - 49), (x, y - 49.5)], ORANGE)
    for dy in (-33, -27):
        lot.circle(x, y + dy, 1.5, "#2f3b4d")
    lot.ellipse(x, y - 60, 12, 3.4, "#2f3b4d")
    lot.rounded(x - 7.5, y - 74, 15, 14, 2, lot.gradient("#5f7187", "#2f3b4d", angle=0))
    lot.line([(x - 7, y - 63), (x + 7, y - 63)], "#e2463b", 3)
