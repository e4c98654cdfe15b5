"""The grand prizes of the event islands. They stay with the player, so they come with the game."""

import growth
from colours import BLUE, CORAL, GOLD, GREEN, RED, VIOLET
from themes import blossom, mars, oasis, pirate, pumpkin, snow, town


def draw(name, monument, colour, top):
    def grown(lot):
        monument(lot)
        growth.honour(lot, colour, top)

    town.draw(name, grown)


draw("pumpkin-palace", pumpkin.monument, VIOLET, (1.5, 1.4, 150))
draw("ice-belfry", snow.monument, BLUE, (1.5, 1.4, 235))
draw("treasure-galleon", pirate.monument, RED, (1.4, 1.55, 200))
draw("golden-pagoda", blossom.monument, CORAL, (1.5, 1.5, 262))
draw("sun-palace", oasis.monument, GOLD, (1.5, 1.4, 216))
draw("rocket-garden", mars.monument, GREEN, (1.45, 1.4, 232))
