"""The first thing a player sees: an island city in the morning sun.

The middle 720 units are visible on every phone, the rest on tablets; the logo stands in the sky, the play button on the sea.
"""

import math
import random

import land
import plants
import props
from colours import *
from sprites import SPRITES, add
from svg import Drawing
from world import Lot

WIDTH, HEIGHT = 1000, 1640
SIZE = 0.78  # of the buildings
CENTRE = WIDTH / 2, 812  # the middle of the island


def place(u, v):
    """Where a place of the island's grid lies on the screen; its middle is (0, 0)."""
    return CENTRE[0] + (u - v) * 50 * SIZE, CENTRE[1] + (u + v) * 25 * SIZE


screen = Drawing()
screen.path(f"M0 0H{WIDTH}V{HEIGHT}H0z",
            screen.gradient("#3fa4ee", "#7cc9f7", "#c9edfb", "#e9f8f6", "#8fdcee", "#3fb4e0", "#2a93cf"))

# The sun and its rays
sun = (760, 250)
rays = ""
for k in range(14):
    a, b = math.tau * (k - 0.2) / 14, math.tau * (k + 0.2) / 14
    rays += f"M{sun[0]} {sun[1]}L{sun[0] + 900 * math.cos(a):.0f} {sun[1] + 900 * math.sin(a):.0f}L{sun[0] + 900 * math.cos(b):.0f} {sun[1] + 900 * math.sin(b):.0f}z"
screen.path(rays, screen.gradient(("#ffffff", 0.42), ("#ffffff", 0.12), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))
screen.circle(*sun, 130, screen.gradient(("#fffbe3", 1), ("#fff3b8", 0.55), ("#fff3b8", 0), radial=(0.5, 0.5, 0.5)))
screen.circle(*sun, 46, "#fffdf0")


def cloud(x, y, size, opacity=0.95):
    for dx, dy, r, tone in ((-62, 8, 30, "#dcebf7"), (64, 8, 32, "#d3e6f5"), (0, 12, 40, "#e3f0fa"),
                            (-32, -8, 36, "#f6fbff"), (30, -14, 42, "#ffffff"), (-2, 4, 38, "#ffffff")):
        screen.circle(x + dx * size, y + dy * size, r * size, tone, opacity)
    screen.rounded(x - 92 * size, y + 10 * size, 188 * size, 32 * size, 16 * size, "#e9f4fb", opacity)


for x, y, size in ((130, 150, 0.9), (900, 430, 0.8), (60, 470, 0.7), (480, 70, 0.55), (960, 120, 0.9)):
    cloud(x, y, size)

# Far islands on the horizon
for x, y, w, h, tone in ((130, 585, 150, 66, "#8fcbe0"), (860, 590, 190, 82, "#86c4dc"), (500, 588, 120, 30, "#a5d8e6")):
    screen.blob([(x - w, y), (x - w * 0.5, y - h * 0.6), (x - w * 0.1, y - h), (x + w * 0.3, y - h * 0.5),
                 (x + w * 0.6, y - h * 0.62), (x + w, y), (x, y + 6)], tone, 0.75)
screen.path(f"M0 584H{WIDTH}V{HEIGHT}H0z", screen.gradient("#a9e6f2", "#55c2e8", "#2f9fd8", "#2283c2"))
hand = random.Random(6)
for _ in range(170):
    x, y = hand.uniform(0, WIDTH), 598 + hand.random() ** 1.2 * 1030
    w = 6 + (y - 590) * 0.026
    screen.line([(x - w, y), (x, y - w * 0.16), (x + w, y)], "#ffffff", 1.2 + (y - 590) / 420, 0.45)

land.island(screen, place, 5.9, GRASS, BEACH, "#e0b46c")

# A crossing in the middle, a quarter of four by four tiles on each side of it


def put(name, u, v, size=SIZE):
    """Stands a sprite with its front corner at the place (u, v)."""
    screen.place(SPRITES[name].drawing, *place(u, v), size)


for k in range(-4, 5):  # the sides that join: see ways.py
    put(f"road/road-{ {-4: 2, 0: 15, 4: 8}.get(k, 10):02}", k + 0.5, 0.5)
    if k:
        put(f"road/road-{ {-4: 4, 4: 1}.get(k, 5):02}", 0.5, k + 0.5)

CITY = (
    # behind the crossing, left, right, in front
    ("castle", -0.5, -0.5),
    ("pine", -4.6, -1.0),
    ("pine", -1.2, -4.6),
    ("oak-tree", -4.7, -2.2),
    ("birch", -2.4, -4.7),
    ("ferris-wheel", -0.5, 3.5),
    ("carousel", -3.5, 2.5),
    ("cherry-tree", -3.7, 3.5),
    ("oak-tree", -4.6, 1.5),
    ("fountain", -0.5, 4.5),
    ("flower-bed", -1.5, 4.5),
    ("beach-hut", -2.6, 5.3),
    ("beach-hut", -3.7, 5.2),
    ("palm", -4.9, 4.7),
    ("sky-tower", 3.5, -1.5),
    ("bakery", 4.5, -2.5),
    ("oak-tree", 2.5, -4.6),
    ("cherry-tree", 4.7, -0.6),
    ("palm", 5.2, -3.6),
    ("palm", 4.4, -4.9),
    ("cafe-2", 2.5, 2.5),
    ("cottage-3", 4.6, 2.5),
    ("blue-cottage-2", 2.5, 4.6),
    ("violet-cottage-2", 4.6, 4.6),
    ("palm", 5.6, 1.2),
    ("palm", 1.0, 5.5),
)
for name, u, v in sorted(CITY, key=lambda entry: entry[1] + entry[2]):
    put(f"city/{name}", u, v)

# Life around the island
for name, x, y, size in (("lighthouse", 868, 1128, 0.74), ("pirate-ship", 214, 1190, 0.84), ("houseboat", 600, 1215, 0.74)):
    screen.place(SPRITES[f"city/{name}"].drawing, x, y, size)
for x, y, size, colours in ((226, 560, 1.15, (CORAL, GOLD, BLUE, GREEN)), (690, 440, 0.62, (VIOLET, PINK, TEAL, ORANGE))):
    flying = Drawing()
    props.hot_air_balloon(flying, 0, 0, colours)
    screen.place(flying, x, y, size)
for x, y, size in ((330, 500, 1.0), (372, 526, 0.7), (800, 545, 0.8), (312, 548, 0.6)):
    screen.path(
        f"M{x - 15 * size} {y}Q{x - 7 * size} {y - 9 * size} {x} {y}Q{x + 7 * size} {y - 9 * size} {x + 15 * size} {y}",
        "none", 1, "#ffffff", 3 * size)

# Palms close to the eye frame the picture
for x, y, size, lean in ((96, 1700, 6.4, 8), (925, 1715, 5.8, -8)):
    near = Lot(0, 0)
    plants.palm(near, 0, 0, 1, lean)
    screen.place(near, x, y, size)
screen.left, screen.top, screen.right, screen.bottom = 0, 0, WIDTH, HEIGHT
add("start/background", screen, (0.5, 0.5))
