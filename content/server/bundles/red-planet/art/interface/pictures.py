"""The event in the interface."""

from sprites import SPRITES, add
from svg import Drawing
from themes import pictures
from themes.mars import Mars, rocket

pictures.draw("red-planet", Mars(), SPRITES, without=["earning", "island"])


def rocket_parts(d):
    rocket(d, 40, 75, 0.72)
    d.rim("#44567a", 2)


ship = Drawing()
rocket(ship, 0, 0, 3)
add("red-planet/rocket", ship, (0.5, 0.5))
add("red-planet/rocket-parts", pictures.icon(rocket_parts), (0.5, 0.5))
