"""White walls, blue domes and the smell of spices."""

import math

import growth
import plants
import props
import roofs
import rooftops
from colours import *
from sprites import building

LIME, DOME, WARM = "#fffaf2", "#2f8fc4", "#e8c896"


def mosaic(lot, u, v, height, radius):
    """A round pattern of tiles on the ground."""
    x, y = lot.at(u, v, height)
    for k, (r, tone) in enumerate(((1, "#fff6e2"), (0.88, "#2f8fc4"), (0.7, "#fff6e2"), (0.56, "#f5a93f"),
                                   (0.36, "#2bb5a6"))):
        lot.ellipse(x, y, radius * r, radius * r / 2, tone)
    for k in range(12):
        a = math.tau * k / 12
        lot.circle(x + radius * 0.79 * math.cos(a), y + radius * 0.395 * math.sin(a), radius * 0.05, "#ffd97a")


@building
def cliff_houses(lot):
    """Each family lives on the roof of another."""
    lot.lawn(WARM)
    for u0, v0, u1, v1, tall, base, dome in ((0.35, 0.35, 1.35, 1.3, 104, 2, True), (1.35, 0.4, 2.5, 1.35, 76, 2, False),
                                             (0.4, 1.3, 1.4, 2.3, 66, 2, False),
                                             (1.4, 1.35, 2.6, 2.5, 42, 2, True)):
        house = lot.box(u0, v0, u1, v1, tall, LIME, base=base)
        for floor in range(max(1, tall // 36)):
            house.left.windows(2, 12 + 34 * floor, width=0.18, tall=17, frame="#7fc4e0", arch=True, lit=None)
            house.right.windows(2, 12 + 34 * floor, width=0.18, tall=17, frame="#7fc4e0", arch=True,
                                flowers=PINK if floor else None)
        roofs.flat(house, "#ffffff", rim=1, overhang=0.0, floor="#f6ead6")
        if dome:
            roofs.dome(lot, (u0 + u1) / 2, (v0 + v1) / 2, house.roof, 0.36, DOME)
        else:
            plants.bush(lot, u1 - 0.2, v1 - 0.2, 0.8, flowers="#f0469a", height=house.roof)
    for k in range(6):
        lot.box(0.5 + 0.14 * k, 2.45, 0.64 + 0.14 * k, 2.75, 4 + 4 * (5 - k), "#f3e6cf")
    plants.cypress(lot, 2.78, 0.5, 1.2)
    plants.palm(lot, 2.75, 2.75, 0.9, sways=True)
    with lot.from_level(4):
        rooftops.laundry(lot, 1.5, 1.0, 88)
        rooftops.laundry(lot, 0.5, 1.95, 78)
    with lot.from_level(7):
        for u, v, height in ((1.9, 0.85, 88), (0.9, 1.8, 78)):
            roofs.dome(lot, u, v, height, 0.24, DOME)
    growth.treasure(lot, 0.85, 0.82, 148)


@building
def spice_bazaar(lot):
    """Follow your nose."""
    lot.pavement("#f0dcb4")
    house = lot.box(0.35, 0.3, 2.65, 1.05, 56, "#f5d9a8")
    for k in range(5):
        x, y = house.left.at(0.23 + 0.46 * k, 4)
        house.left.shape([(0.05 + 0.46 * k, 2), (0.41 + 0.46 * k, 2), (0.41 + 0.46 * k, 26), (0.23 + 0.46 * k, 40),
                          (0.05 + 0.46 * k, 26)], lot.gradient("#ffe7a3", "#c9743a"))
    house.right.window(0.38, 16, width=0.26, tall=22, arch=True, frame="#2bb5a6", lit=True)
    roofs.flat(house, "#2bb5a6", floor="#f3dcb0")
    for u, r in ((0.8, 0.2), (1.5, 0.34), (2.2, 0.2)):
        roofs.dome(lot, u, 0.68, house.roof, r, "#f5a93f")
    for k, (a, b) in enumerate((("#e2463b", "#fff6e2"), ("#9257cf", "#ffd97a"), ("#2f8fc4", "#fff6e2"))):
        u0 = 0.4 + 0.78 * k
        for i in range(6):
            tone = a if i % 2 else b
            w = 0.62 / 6
            lot.polygon([lot.at(u0 + w * i, 1.15, 52), lot.at(u0 + w * (i + 1), 1.15, 52), lot.at(u0 + w * (i + 1), 1.7, 38),
                         lot.at(u0 + w * i, 1.7, 38)], tone)
        for u in (u0 + 0.03, u0 + 0.59):
            lot.post(u, 1.68, 3, 38, DARK_WOOD, 2.6)
        for i, tone in enumerate((("#f0522a", "#ffc533", "#9a5a2f"), ("#ffd54a", "#d93f6a", "#5fbf4a"),
                                  ("#e8762c", "#fff0a8", "#b03a2a"))[k]):
            x, y = lot.at(u0 + 0.13 + 0.18 * i, 1.5, 4)
            lot.ellipse(x, y - 4, 8, 4, "#b9793f")
            lot.polygon([(x - 7, y - 5), (x + 7, y - 5), (x, y - 17)], lot.gradient(light(tone, 1.2), tone))
    props.smoke(lot, 0.75, 1.5, 22, 0.7, "#ffe0b0")
    with lot.from_level(4):
        props.bulbs(lot, [lot.at(0.42 + 0.24 * k, 1.7, 40) for k in range(10)], ("#ffb347", "#2bb5a6"), 1.5)
    with lot.from_level(7):
        plants.palm(lot, 2.82, 1.75, 1.0)
    growth.treasure(lot, 1.5, 0.68, 102)


@building
def tile_baths(lot):
    """Warm water below a roof of stars."""
    lot.pavement("#f3e3c4")
    hall = lot.box(0.3, 0.3, 2.7, 1.25, 52, LIME)
    for wall in (hall.left, hall.right):
        wall.windows(round(wall.length / 0.45), 12, width=0.24, tall=24, arch=True, frame="#2f8fc4", lit=True)
        for k in range(round(wall.length / 0.1)):
            wall.quad(0.02 + 0.1 * k, 1, 0.07, 6, wall.shade(("#2f8fc4", "#f5a93f", "#2bb5a6")[k % 3]), 0.01)
    roofs.flat(hall, "#2f8fc4", floor="#f6ead6")
    for u, r in ((0.75, 0.28), (1.5, 0.44), (2.25, 0.28)):
        roofs.dome(lot, u, 0.78, hall.roof, r, "#2bb5a6")
    props.water(lot, 0.35, 1.45, 2.65, 2.65, "#4fd0d8", "#fff6e2")
    for u, v, tone in ((0.9, 1.9, "#ffd9b8"), (1.7, 2.2, "#c98d5f"), (2.1, 1.8, "#ffd9b8")):
        x, y = lot.at(u, v, 6)
        for turn in lot.moving(8, 2.6, (x, y)):
            lot.ellipse(0, 1, 8 + 5 * turn, 4 + 2.5 * turn, "none", 0.7 * (1 - turn) + 0.05, "#ffffff", 1.4)
            lot.circle(0, -4 + math.sin(math.tau * turn), 4.6, tone)
    for u in (0.2, 2.8):
        props.cylinder(lot, u, 2.8, 3, 14, 0.1, "#2f8fc4")
        plants.bush(lot, u, 2.8, 0.8, flowers=ORANGE, height=16)
    with lot.from_level(4):
        props.smoke(lot, 1.5, 2.05, 8, 1.2)
    with lot.from_level(7):
        for u in (1.1, 1.9):
            plants.cypress(lot, u, 2.85, 0.7)
    growth.treasure(lot, 1.5, 0.78, 106)


@building
def mosaic_well(lot):
    lot.pavement("#f0dcb4")
    mosaic(lot, 0.5, 0.5, 3, 32)
    props.cylinder(lot, 0.5, 0.5, 3, 14, 0.2, "#2f8fc4", top="#1d5f8a")
    x, y = lot.at(0.5, 0.5, 17)
    lot.strokes([[(x - 12, y), (x - 12, y - 26)], [(x + 12, y), (x + 12, y - 26)]], DARK_WOOD, 3)
    lot.polygon([(x - 19, y - 24), (x + 19, y - 24), (x, y - 40)], lot.gradient("#ffb866", "#e0762c"))
    lot.line([(x, y - 24), (x, y - 7)], "#e3d3b8", 1.4)
    lot.rounded(x - 4, y - 9, 8, 7, 1, "#b9793f")


@building
def olive_jar(lot):
    lot.pavement("#f0dcb4")
    for u, v, size, tone in ((0.32, 0.5, 0.8, "#e0884a"), (0.66, 0.5, 1.1, "#d9703a")):
        x, y = lot.at(u, v, 3)
        lot.round_shadow(u, v, 12 * size)
        s = size
        lot.path(f"M{-6 * s} 0C{-18 * s} {-10 * s} {-14 * s} {-26 * s} {-6 * s} {-30 * s}H{6 * s}C{14 * s} {-26 * s} "
                 f"{18 * s} {-10 * s} {6 * s} 0z",
                 lot.gradient(light(tone, 1.2), tone, light(tone, 0.7), angle=0), at=(x, y))
        lot.line([(x - 13 * s, y - 14 * s), (x + 13 * s, y - 14 * s)], "#fff0cf", 2.4)
    plants.crown(lot, x, y - 46, 15, "#8fae6a")
    for k in range(6):
        lot.circle(x + 10 * math.cos(k * 2.4), y - 46 + 9 * math.sin(k * 2.4), 1.9, "#4a3f5f")


@building
def lantern_arch(lot):
    lot.pavement("#f0dcb4")
    for u in (0.14, 0.86):
        props.cylinder(lot, u, 0.5, 3, 40, 0.07, LIME)
    a, b = lot.at(0.14, 0.5, 43), lot.at(0.86, 0.5, 43)
    middle = (a[0] + b[0]) / 2, (a[1] + b[1]) / 2
    lot.path(f"M{a[0]:.1f} {a[1]:.1f}Q{middle[0]:.1f} {middle[1] - 40:.1f} {b[0]:.1f} {b[1]:.1f}", "none", 1, LIME, 8)
    lot.path(f"M{a[0]:.1f} {a[1]:.1f}Q{middle[0]:.1f} {middle[1] - 40:.1f} {b[0]:.1f} {b[1]:.1f}", "none", 1, "#2f8fc4", 2.4)
    lot.line([(middle[0], middle[1] - 20), (middle[0], middle[1] - 4)], "#b9793f", 1.4)
    for turn in lot.moving(6, 1.6, (middle[0], middle[1] + 4)):
        glow = 0.8 + 0.2 * math.sin(math.tau * turn)
        lot.circle(0, 0, 13 * glow, "#ffd97a", 0.35)
        lot.polygon([(-5, -8), (5, -8), (8, 0), (5, 8), (-5, 8), (-8, 0)], lot.gradient("#fff3b8", "#f5a93f"))
