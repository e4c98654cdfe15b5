"""A piece of land, lifted out of its island."""

import plants
from colours import *
from sprites import add
from world import Lot


def plot(size, depth):
    lot = Lot(size, size)
    lot.box(0, 0, size, size, depth, "#b9804a", base=-depth - 5, texture="stones", shadow=False)
    lot.box(-0.03, -0.03, size + 0.03, size + 0.03, 7, "#8fd25a", base=-7, shadow=False)
    return lot


def plus(lot, x, y, r):
    lot.circle(x, y + r * 0.14, r, "#2f8a24", line=WHITE, width=r * 0.3)
    lot.circle(x, y, r, lot.gradient("#9be25a", "#4fb530"))
    for dx, dy in ((r * 0.5, 0), (0, r * 0.5)):
        lot.line([(x - dx, y - dy), (x + dx, y + dy)], WHITE, r * 0.32)


small = plot(0.8, 9)
plants.tree(small, 0.3, 0.45, 0.62)
plus(small, 22, -14, 15)
add("icon/land", small, (0.5, 0.5))

large = plot(4, 20)
for u in range(4):
    for v in range(4):
        large.field(u + 0.04, v + 0.04, u + 0.96, v + 0.96, WHITE, 0.12, 0.16 if (u + v) % 2 else 0.06)
plants.pine(large, 0.45, 1.3, 1.0)
plants.tree(large, 1.3, 0.45, 0.95)
plants.tree(large, 0.5, 3.3, 1.1, fruit=CORAL)
plants.pine(large, 3.4, 0.5, 1.1)
plants.bush(large, 3.5, 1.3, 1.1, flowers=PINK)
plants.bush(large, 1.3, 3.55, 0.9)
for u, v in ((2.6, 3.5), (3.5, 2.7), (0.5, 2.3), (2.4, 0.5)):
    plants.flowers(large, u, v)
large.round_shadow(2.1, 2.1, 30)
plus(large, *large.at(2, 2, 42), 32)
add("icon/land-for-sale", large, (0.5, 0.5))
