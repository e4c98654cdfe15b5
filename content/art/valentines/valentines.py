"""Sweetheart Square."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

ROSE_WALL, DEEP = "#ffe0e8", "#d8406f"


@building
def heart_palace(lot):
    """Two round towers that carry a great heart between them."""
    lot.lawn()
    props.path(lot, 1.3, 2.3, 1.7, 2.95, "#ffd3de")
    hall = lot.box(0.55, 0.75, 2.45, 2.3, 56, ROSE_WALL)
    hall.plinth("#e9b7c4")
    hall.left.windows(5, 14, tall=24, arch=True, skip=(2,))
    hall.left.door(0.95, DEEP, width=0.36, tall=34, arch=True)
    hall.right.windows(4, 14, tall=24, arch=True)
    roofs.flat(hall, "#ff8fae", floor="#ffe9c9")
    x, y = lot.at(1.5, 1.5, 138)
    props.heart(lot, x + 5, y + 3, 58, "#a32550")
    props.heart(lot, x, y, 58, lot.gradient("#ff9fb8", "#f0446f", "#c92a5c"))
    lot.path("M-34 -22C-32 -36 -20 -42 -10 -37", "none", 0.75, "#ffffff", 7, at=(x, y))
    props.heart(lot, x, y + 6, 20, lot.gradient("#fff3b8", "#f9b544"), line="#ffd9e3", width=3)
    for u, v in ((0.55, 2.25), (2.4, 0.85), (2.4, 2.25)):
        props.cylinder(lot, u, v, 2, 84, 0.27, ROSE_WALL)
        px, py = lot.at(u, v, 52)
        props.arch(lot, px, py + 11, tall=19)
        roofs.cone(lot, u, v, 84, 0.34, 44, "#ee5f88", flag="#ffffff" if v > 2 and u > 2 else None)
    for u in (1.0, 2.0):
        plants.round_tree(lot, u, 2.7, 0.8)
    with lot.from_level(4):
        for k in range(7):
            plants.flowers(lot, 0.45 + 0.33 * k, 2.85, ("#ff6f91", "#ffffff", "#ffb3c8"), 0.7)
    with lot.from_level(7):
        for turn in lot.moving(8, 2, (x, y)):
            for k in range(6):
                rise = (turn + k / 6) % 1
                props.heart(lot, 46 * math.cos(k * 2.1) + 4 * math.sin(6 * rise), -40 - 46 * rise, 6 * (1 - 0.5 * rise),
                            "#ff7d9e")
    growth.treasure(lot, 1.5, 1.5, 170)


@building
def chocolate_box(lot):
    """A shop as large as its best box, with the lid open."""
    lot.pavement("#ffe3e8")
    lot.round_shadow(1.0, 1.0, 54)
    x, y = lot.at(1.0, 0.86, 44)
    props.heart(lot, x + 2, y - 52, 56, "#a32550")
    props.heart(lot, x, y - 54, 56, lot.gradient("#ff8fae", "#e23b68"), line="#ffd0dc", width=3)
    lot.path("M-34 -24C-32 -38 -20 -44 -10 -39", "none", 0.7, "#ffffff", 6, at=(x, y - 54))
    props.cylinder(lot, 1, 1, 2, 44, 0.8, "#c9305f", top="#ffe9d2")
    front = lot.at(1.57, 1.57, 4)
    props.bent_panes(lot, *front, 23)
    props.round_door(lot, front[0], front[1] - 2, "#6b3a2a", 10, 30)
    top = lot.at(1, 1, 46)
    for k, (dx, dy) in enumerate(((-30, -8), (0, -17), (30, -8), (-40, 5), (-14, -1), (14, -1), (40, 5), (-24, 14), (2, 12),
                                  (26, 14))):
        tone = ("#7a4128", "#fff3e2", "#a9603a", "#ff9fb8")[k % 4]
        px, py = top[0] + dx, top[1] + dy
        lot.ellipse(px, py + 3, 12, 6, light(tone, 0.6))
        lot.path("M-11 2C-11 -13 11 -13 11 2A11 5.5 0 0 1 -11 2z", lot.gradient(light(tone, 1.25), tone), at=(px, py))
        lot.path("M-6 -4C-2 -8 2 -2 6 -6", "none", 0.9, light(tone, 1.5 if k % 4 != 1 else 0.75), 1.8, at=(px, py))
    ribbon = lot.at(1.57, 1.57, 44)
    for side in (-1, 1):
        lot.path(f"M0 0C{side * 8} -16 {side * 26} -16 {side * 24} -2S{side * 8} 8 0 0z", lot.gradient("#ffe68c", "#e8a52c"),
                 at=ribbon)
    lot.circle(*ribbon, 5, "#fff0b0")
    with lot.from_level(4):
        props.parasol(lot, 0.6, 1.8, DEEP, size=0.7)
    props.smoke(lot, 1, 0.6, 92, 0.8, "#ffd0dc")
    with lot.from_level(7):
        props.parasol(lot, 1.8, 0.6, "#ffffff", DEEP, size=0.7)
    growth.treasure(lot, 0.9, 0.9, 138)


@building
def tunnel_of_love(lot):
    """Swan boats drift out of a heart and around a lagoon."""
    lot.lawn()
    props.water(lot, 0.25, 0.9, 2.8, 2.8, corner=0.5, moves=False)
    rock = lot.box(0.3, 0.25, 2.6, 1.15, 62, "#f6a9bd")
    roofs.hip(rock, "#ee5f88", rise=34, overhang=0.1)
    x, y = lot.at(1.45, 0.7, 128)
    props.heart(lot, x + 3, y + 2, 30, "#a32550")
    props.heart(lot, x, y, 30, lot.gradient("#ffb3c8", "#f0446f"), line="#ffe3ea", width=3)
    for along, lit in ((0.3, True), (2.0, True)):
        rock.left.window(along, 20, width=0.24, tall=22, arch=True, lit=lit)
    x, y = rock.left.at(1.15, 28, 0.02)
    props.heart(lot, x, y, 34, "#ffffff", lean=0.45)
    props.heart(lot, x, y, 28, lot.gradient("#5a1f4a", "#8a2f62"), lean=0.45)
    boats = [(0.9, 1.9), (1.6, 2.4), (2.2, 1.7)]
    for turn in lot.moving(12, 4.8):
        for k, (u, v) in enumerate(boats):
            angle = math.tau * turn / 1
            px, py = lot.at(u + 0.07 * math.cos(angle + k), v + 0.07 * math.sin(angle + k), 5)
            swan(lot, px, py)
    with lot.from_level(0):
        props.lamp(lot, 2.86, 2.86, 40)
    with lot.from_level(4):
        for u in (0.5, 1.1, 1.7, 2.3):
            plants.bush(lot, u, 2.9, 0.7, flowers="#ff6f91")
    with lot.from_level(7):
        growth.roof_sign(rock, "heart", "#ff9fb8", 12)
    growth.treasure(lot, 1.45, 0.7, 144)


def swan(lot, x, y):
    lot.ellipse(x, y + 2, 20, 8, "#2f8fbf", 0.4)
    lot.path("M-18 -5C-20 6 16 8 20 -8C14 -4 8 -6 4 -4z", lot.gradient("#ffffff", "#dfe9f2"), at=(x, y))
    lot.path("M-14 -4C-20 -14 -8 -17 -11 -24C-13 -29 -19 -27 -20 -23", "none", 1, "#ffffff", 4.4, at=(x, y))
    lot.path("M-20 -24L-26 -21L-20 -20z", ORANGE, at=(x, y))
    for dx, tone in ((0, "#3d84e6"), (8, "#f4604a")):
        lot.circle(x + dx, y - 13, 3.4, "#ffd9b8")
        lot.rounded(x + dx - 3.4, y - 10, 6.8, 7, 2, tone)
