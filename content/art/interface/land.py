"""A piece of land, lifted out of its island."""

import plants
from colours import *
from sprites import add
from world import Lot


def plot(size, depth, top="#8fd25a"):
    lot = Lot(size, size)
    lot.box(0, 0, size, size, depth, "#b9804a", base=-depth - 5, texture="stones", shadow=False)
    lot.box(-0.03, -0.03, size + 0.03, size + 0.03, 7, top, base=-7, shadow=False)
    return lot


def plus(lot, x, y, r):
    lot.circle(x, y + r * 0.14, r, "#2f8a24", line=WHITE, width=r * 0.3)
    lot.circle(x, y, r, lot.gradient("#9be25a", "#4fb530"))
    for dx, dy in ((r * 0.5, 0), (0, r * 0.5)):
        lot.line([(x - dx, y - dy), (x + dx, y + dy)], WHITE, r * 0.32)


def offer(lot, name):
    lot.round_shadow(2.1, 2.1, 30)
    plus(lot, *lot.at(2, 2, 42), 32)
    add(f"icon/{name}-for-sale", lot, (0.5, 0.5))


small = plot(0.8, 9)
plants.tree(small, 0.3, 0.45, 0.62)
plus(small, 22, -14, 15)
add("icon/land", small, (0.5, 0.5))


def fields(colour, strength=0.12):
    """A block with the pattern of its tiles."""
    lot = plot(4, 20, colour)
    for u in range(4):
        for v in range(4):
            lot.field(u + 0.04, v + 0.04, u + 0.96, v + 0.96, WHITE, 0.12, strength + (0.04 if (u + v) % 2 else -0.06))
    return lot


meadow = fields("#8fd25a")
plants.pine(meadow, 0.45, 1.3, 1.0)
plants.tree(meadow, 1.3, 0.45, 0.95)
plants.tree(meadow, 0.5, 3.3, 1.1, fruit=CORAL)
plants.pine(meadow, 3.4, 0.5, 1.1)
plants.bush(meadow, 3.5, 1.3, 1.1, flowers=PINK)
plants.bush(meadow, 1.3, 3.55, 0.9)
for u, v in ((2.6, 3.5), (3.5, 2.7), (0.5, 2.3), (2.4, 0.5)):
    plants.flowers(meadow, u, v)
offer(meadow, "grass")

beach = fields("#f6dfa4", 0.2)
plants.palm(beach, 0.5, 0.6, 1.1)
plants.palm(beach, 3.4, 0.5, 1.0, lean=-6)
plants.rock(beach, 1.4, 0.5, 0.6)
plants.palm(beach, 0.5, 3.3, 1.0)
plants.bush(beach, 3.4, 1.4, 0.8, flowers=PINK)
plants.bush(beach, 1.4, 3.5, 0.8)
offer(beach, "beach")

dunes = fields("#f0c070")
plants.cactus(dunes, 0.5, 1.2)
plants.rock(dunes, 1.3, 0.5, 0.9, "#e0a263")
plants.cactus(dunes, 3.4, 0.5, 1.2)
plants.cactus(dunes, 0.5, 3.3, 1.2)
plants.rock(dunes, 3.5, 1.5, 0.6, "#e0a263")
plants.rock(dunes, 1.5, 3.5, 0.6, "#e0a263")
offer(dunes, "sand")

plateau = fields("#c3bcb4")
plants.rock(plateau, 0.6, 0.7, 1.5)
plants.rock(plateau, 3.4, 0.5, 1.2)
plants.rock(plateau, 1.5, 0.5, 0.7)
plants.rock(plateau, 0.5, 3.3, 1.2)
plants.rock(plateau, 3.5, 1.5, 0.6)
plants.rock(plateau, 1.5, 3.5, 0.6)
offer(plateau, "rock")

hollow = fields("#b98d62", 0.1)
plants.tree(hollow, 0.5, 0.6, 1.0)
plants.round_tree(hollow, 3.4, 0.5, 1.0)
plants.bush(hollow, 1.4, 0.5, 0.8)
plants.tree(hollow, 0.5, 3.3, 1.0)
plants.rock(hollow, 3.5, 1.4, 0.7, top="#9fd36a")
plants.bush(hollow, 1.4, 3.5, 0.9)
offer(hollow, "mud")

snowfield = fields("#e4f1f9", 0.3)
plants.pine(snowfield, 0.45, 1.3, 1.0, snow=True)
plants.pine(snowfield, 1.3, 0.45, 0.9, snow=True)
plants.pine(snowfield, 3.4, 0.5, 1.1, snow=True)
plants.pine(snowfield, 0.5, 3.3, 1.1, snow=True)
plants.rock(snowfield, 3.5, 1.4, 0.7, top=WHITE)
plants.rock(snowfield, 1.4, 3.5, 0.7, top=WHITE)
offer(snowfield, "snow")

bay = plot(4, 20, "#f6dfa4")
for shift, colour in ((0, "#ffffff"), (0.07, "#7fdcf0"), (0.45, "#4fb9e6")):
    coast = [(4, 0.7), (3.1, 0.85), (2.3, 0.75), (1.5, 1.1), (1.1, 1.7), (0.85, 2.5), (0.95, 3.3), (0.8, 4)]
    bay.flat([(min(4, u + shift), min(4, v + shift)) for u, v in coast] + [(4, 4)], colour)
for u, v in ((3.2, 1.9), (1.9, 3.3), (3.3, 3.3), (2.4, 1.7), (1.6, 2.4)):
    x, y = bay.at(u, v)
    bay.line([(x - 11, y), (x - 4, y - 3), (x + 4, y), (x + 11, y - 3)], WHITE, 2.4, 0.7)
plants.palm(bay, 0.6, 0.6, 1.1)
plants.palm(bay, 2.9, 0.35, 0.9, lean=-6)
plants.palm(bay, 0.4, 2.9, 0.9)
offer(bay, "water")
