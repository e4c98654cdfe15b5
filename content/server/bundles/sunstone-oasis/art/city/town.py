"""What stands on the island."""

from sprites import building
from themes import town
from themes.oasis import Oasis

THEME = Oasis()
town.build(THEME)


@building
def obelisk(lot):
    lot.round_shadow(0.5, 0.5, 11)
    THEME.centrepiece(lot, *lot.at(0.5, 0.5), 0.7)


@building
def date_palm(lot):
    THEME.plant(lot, 0.4, 0.4, 1.1)
    THEME.trinket(lot, 0.7, 0.7)
