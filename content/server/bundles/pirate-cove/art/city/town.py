"""What stands on the island."""

from sprites import building
from themes import town
from themes.pirate import Pirate

THEME = Pirate()
town.build(THEME)


@building
def flotsam(lot):
    THEME.trinket(lot, 0.3, 0.5)
    THEME.trinket(lot, 0.66, 0.6)
