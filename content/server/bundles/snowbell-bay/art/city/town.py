"""What stands on the island."""

from sprites import building
from themes import town
from themes.snow import Snow

THEME = Snow()
town.build(THEME)


@building
def lost_presents(lot):
    THEME.plant(lot, 0.35, 0.35, 1.1)
    THEME.trinket(lot, 0.7, 0.7)


@building
def little_snowman(lot):
    lot.round_shadow(0.5, 0.5, 13)
    THEME.centrepiece(lot, *lot.at(0.5, 0.5), 0.65)
