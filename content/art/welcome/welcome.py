"""The little island that greets the player, without its town, and the waves around it. Both are drawn at half their size."""

import math
import random

import land
from colours import *
from sprites import add
from world import Lot

SIZE = 0.5
REACH, FORM = 7.15, {"square": 0.8, "seed": 2.6, "rough": 0.8}


def place(u, v):
    """Tiles from the middle of the island."""
    return (u - v) * 50 * SIZE, (u + v) * 25 * SIZE


hand = random.Random(6)
island = Lot(0, 0)
for grow, opacity in ((1.62, 0.16), (1.46, 0.2), (1.33, 0.26), (1.22, 0.34)):
    island.blob(land.coast(place, REACH * grow * 1.12, 9, **{**FORM, "square": 0.34}), "#8fe6ee", opacity)
land.island(island, place, REACH, GRASS, BEACH, "#d9a868", 13, **FORM)

# A meadow of several greens, with what grows on it
for _ in range(26):
    angle, far = hand.uniform(0, math.tau), REACH * 0.74 * math.sqrt(hand.random())
    x, y = place(far * math.cos(angle), far * math.sin(angle))
    wide = hand.uniform(16, 44)
    island.ellipse(x, y, wide, wide * 0.42, light(GRASS, hand.choice((0.95, 1.05, 1.09))), 0.6)
for _ in range(130):
    angle, far = hand.uniform(0, math.tau), REACH * 0.8 * math.sqrt(hand.random())
    x, y = place(far * math.cos(angle), far * math.sin(angle))
    if hand.random() < 0.7:
        island.strokes([[(x - 2, y), (x - 3, y - 3)], [(x, y), (x, y - 4)], [(x + 2, y), (x + 3, y - 3)]], light(GRASS, 0.8), 1,
                       0.7)
    else:
        petals = hand.choice(("#ffffff", "#ffe066", "#ff9ec4"))
        for _ in range(4):
            island.ellipse(x + hand.uniform(-7, 7), y + hand.uniform(-3.5, 3.5), 1.5, 1.1, petals, 0.9)
add("ground/welcome-island", island, (0.5, 0.5))

for number, humps in enumerate((2, 3, 1)):
    wave = Lot(0, 0)
    wave.path("M0 0" + "q9 6 18 0" * humps, "none", 1, "#ffffff", 2.6)
    add(f"ground/wave-{number:02}", wave, (0.5, 0.5))
