"""Water, sails and boards."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building


@building
def water_park(lot):
    """Three slides and one big splash."""
    lot.pavement("#f6e3b4")
    props.water(lot, 1.7, 0.9, 3.8, 2.8, "#3fc4ee", "#ffffff", 0.5, moves=False)
    for u, v in ((0.4, 0.5), (1.1, 0.5), (0.4, 1.4), (1.1, 1.4)):
        lot.post(u, v, 3, 112, "#ffffff", 5)
    lot.strokes([[lot.at(0.4, 1.4, h), lot.at(1.1, 1.4, h + 18)] for h in range(10, 90, 20)], "#f4604a", 5)
    lot.box(0.3, 0.4, 1.2, 1.5, 7, "#ffc533", base=112, shadow=False)
    roofs.cone(lot, 0.75, 0.95, 152, 0.6, 34, "#f4604a", flag="#ffffff")
    for u, v in ((0.4, 1.4), (1.1, 1.4), (1.1, 0.5)):
        lot.post(u, v, 119, 152, "#ffffff", 3)
    ways = []
    for k, (tone, start, end, sway) in enumerate((("#9257cf", (1.2, 0.6, 112), (2.9, 1.2, 8), 0.34),
                                                  ("#5fbf4a", (1.2, 1.0, 112), (2.6, 1.75, 8), -0.3),
                                                  ("#ff9440", (1.2, 1.35, 112), (2.2, 2.4, 8), 0.36))):
        way = [lot.at(*(a + (b - a) * s for a, b in zip(start[:2], end[:2])), start[2] + (end[2] - start[2]) * s ** 0.8 + 0)
               for s in (i / 20 for i in range(21))]
        way = [(x + 42 * sway * math.sin(math.tau * 1.5 * i / 20), y) for i, (x, y) in enumerate(way)]
        for width, shade, shift in ((17, 0.66, 3), (14, 1.0, 0), (6, 1.3, -1)):
            lot.line([(x, y + shift) for x, y in way], light(tone, shade), width)
        ways.append(way)
    for turn in lot.moving(14, 2.6):
        for k, way in enumerate(ways):
            s = (turn + k / 3) % 1
            x, y = way[min(20, round(20 * s * 1.15))]
            if s < 0.87:
                lot.circle(x, y - 7, 4.4, ("#ffd9b8", "#c98d5f")[k % 2])
                lot.rounded(x - 4, y - 4, 8, 6, 2, ("#e2463b", "#3d84e6", "#ffffff")[k])
            else:
                for i in range(6):
                    lot.circle(x + 16 * math.cos(i * 1.1), y - 6 - 16 * abs(math.sin(i * 1.1)), 3, "#dff8ff")
    with lot.from_level(0):
        for u, v, tone in ((0.5, 2.4, RED), (1.2, 2.6, BLUE)):
            props.parasol(lot, u, v, tone)
        plants.palm(lot, 3.75, 0.5, 1.1)
        lot.circle(*lot.at(3.2, 2.2, 8), 7, "none", line="#ff6f91", width=5)
    with lot.from_level(4):
        for u, v in ((2.4, 2.9), (3.2, 2.92)):
            props.parasol(lot, u, v, ORANGE, size=0.7)
    with lot.from_level(7):
        props.jets(lot, *lot.at(3.2, 1.5, 8), 16, 34)
    growth.treasure(lot, 0.75, 0.95, 186)


@building
def sail_hotel(lot):
    """From every balcony one sees the sea."""
    lot.lawn("#f6dfa4")
    lot.round_shadow(1.4, 1.4, 70, tall=190)
    plants.palm(lot, 0.4, 0.5, 1.15)
    x, y = lot.at(1.7, 1.7, 2)
    lot.path("M-56 -16L-40 -212C28 -186 70 -108 76 -18L6 18z", lot.gradient("#ffffff", "#dff0fb", "#a9cfe8", angle=10),
             at=(x, y))
    for k in range(9):
        low = -24 - 20 * k
        right = 70 * math.sqrt(max(0, 1 - (k / 9.6) ** 1.7))
        left = -55 + 1.5 * k
        lot.line([(x + left + 4, y + low + 6), (x + 4 + right * 0.1, y + low + 24 - k), (x + right - 5, y + low + 6)],
                 "#4fa8d6", 7)
        lot.line([(x + left + 4, y + low + 10), (x + 4 + right * 0.1, y + low + 28 - k), (x + right - 5, y + low + 10)],
                 "#ffffff", 2.6)
        for i in range(3):
            lot.circle(x + left + 16 + 17 * i + 8 * (k % 2), y + low + 10 + 4 * i, 2.4, "#ffe79a")
    lot.line([(x - 56, y - 14), (x - 41, y - 230)], "#ffffff", 7)
    lot.path("M-16 14V-12A16 14 0 0 1 16 -12V14z", lot.gradient("#ffe7a3", "#f0a84a"), line="#ffffff", width=3,
             at=(x + 4, y))
    props.water(lot, 0.25, 2.15, 1.4, 2.8, corner=0.25)
    for u, v in ((2.75, 1.0), (2.6, 2.7)):
        plants.palm(lot, u, v, 1.15)
    props.parasol(lot, 1.75, 2.75, CORAL, size=0.9)
    with lot.from_level(4):
        props.parasol(lot, 0.3, 1.9, TEAL, size=0.8)
        props.parasol(lot, 2.2, 2.8, GOLD, size=0.8)
    with lot.from_level(7):
        for turn in lot.moving(8, 1, (x - 41, y - 230)):
            props.cloth(lot, turn, CORAL, width=26, tall=14, tip=0.9)
    growth.treasure(lot, 1.29, 2.11, 231)


@building
def surf_shack(lot):
    """A wave has broken over it, and stayed."""
    lot.lawn("#f6dfa4")
    hut = lot.box(0.55, 0.45, 1.6, 1.35, 46, "#ffd27a", texture="planks")
    hut.left.shop_window(0.1, 0.5, tall=26)
    hut.left.door(0.82, TEAL, width=0.24)
    hut.right.windows(2, 14, tall=20)
    x, y = lot.at(1.05, 0.9, 48)
    lot.path("M-62 14C-70 -46 -18 -78 34 -56C52 -48 58 -32 50 -22C46 -34 30 -38 20 -30C34 -26 50 -12 56 12L0 38z",
             lot.gradient("#8fe3f7", "#3fb3e0", "#2b84c4"), at=(x, y))
    lot.path("M-54 8C-58 -36 -18 -62 26 -48M-40 12C-42 -20 -16 -40 14 -34M-22 18C-24 -4 -8 -18 10 -16", "none", 0.7,
             "#ffffff", 3.4, at=(x, y))
    for turn in lot.moving(8, 2.2, (x, y)):
        for k in range(6):
            lot.circle(14 + 8 * k - 2 * math.sin(math.tau * turn + k), -52 + 5 * k + 3 * math.cos(math.tau * turn + k),
                       6 - 0.4 * k, "#ffffff", 0.95)
    for u, tone, stripe in ((0.3, "#f4604a", "#ffffff"), (0.46, "#ffc533", "#2bb5a6"), (0.62, "#5fd0f2", "#f56fa5")):
        px, py = lot.at(u, 1.72, 2)
        lot.ellipse(px, py - 28, 7, 29, lot.gradient(light(tone, 1.1), tone))
        lot.line([(px, py - 54), (px, py - 3)], stripe, 2.4)
    plants.palm(lot, 1.78, 0.4, 1.1)
    with lot.from_level(4):
        props.parasol(lot, 1.65, 1.72, CORAL, size=0.8)
    with lot.from_level(7):
        for u, tone in ((0.78, "#9257cf"), (0.94, "#5fbf4a")):
            px, py = lot.at(u, 1.72, 2)
            lot.ellipse(px, py - 28, 7, 29, tone)
    growth.treasure(lot, 1.0, 0.9, 112)
