"""The grand prizes of the event islands. They stay with the player, so they come with the game."""

from themes import blossom, mars, oasis, pirate, pumpkin, snow, town

town.draw("pumpkin-palace", pumpkin.monument)
town.draw("ice-belfry", snow.monument)
town.draw("treasure-galleon", pirate.monument)
town.draw("golden-pagoda", blossom.monument)
town.draw("sun-palace", oasis.monument)
town.draw("rocket-garden", mars.monument)
