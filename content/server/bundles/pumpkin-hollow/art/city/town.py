"""What stands on the island."""

import props
import roofs
from sprites import building
from themes import town
from themes.pumpkin import Pumpkin, pumpkin

THEME = Pumpkin()
town.build(THEME)


@building
def maple(lot):
    THEME.plant(lot, 0.42, 0.42, 1.3)


@building
def golden_birch(lot):
    THEME.plant(lot, 0.45, 0.5, 1.0)
    THEME.trinket(lot, 0.7, 0.7)


@building
def pumpkin_patch(lot):
    lot.round_shadow(0.45, 0.45, 20)
    pumpkin(lot, *lot.at(0.4, 0.4), 17)
    THEME.trinket(lot, 0.72, 0.66)


@building
def haystack(lot):
    props.cylinder(lot, 0.5, 0.5, 0, 14, 0.26, "#edc36a", texture=5)
    roofs.cone(lot, 0.5, 0.5, 14, 0.3, 28, "#f2cf72")
