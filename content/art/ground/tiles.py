"""One tile of each surface."""

from colours import *
from sprites import add
from world import Lot


def tile(name, colour):
    lot = Lot()
    lot.flat([(0, 0), (1, 0), (1, 1), (0, 1)], colour)
    add(f"ground/{name}", lot)


tile("grass", GRASS)
