"""What stands on the island."""

import plants
from sprites import building
from themes import town
from themes.blossom import Blossom

THEME = Blossom()
town.build(THEME)


@building
def plum_tree(lot):
    THEME.plant(lot, 0.5, 0.5, 1.35)


@building
def stone_lantern(lot):
    THEME.plant(lot, 0.35, 0.4, 1.0)
    THEME.trinket(lot, 0.72, 0.7)


@building
def azalea(lot):
    plants.bush(lot, 0.4, 0.4, 1.3, flowers="#ff6f91")
    plants.bush(lot, 0.68, 0.66, 0.9, flowers="#ffffff")
