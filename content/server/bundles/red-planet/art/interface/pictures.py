"""The event in the interface."""

from colours import light
from sprites import SPRITES, add
from svg import Drawing
from themes import pictures
from themes.mars import RUST, Mars, rocket
from themes.parts import ball

pictures.draw("red-planet", Mars(), SPRITES)


def rocket_parts(d):
    rocket(d, 40, 75, 0.72)
    d.rim("#44567a", 2)


def journey():
    """For the loading screen."""
    d = Drawing()
    d.rounded(0, 0, 640, 360, 0, d.gradient("#17143f", "#4a2a6a"))
    pictures.sparkles(d, [(640 * (k * 0.618 % 1), 360 * (k * 0.414 % 1), 2 + 2 * (k % 3)) for k in range(60)])
    d.circle(110, 290, 34, ball(d, "#4aa6ee"))
    d.circle(470, 150, 124, RUST, 0.18)
    d.circle(470, 150, 110, ball(d, RUST))
    for x, y, r in ((430, 110, 20), (505, 180, 26), (440, 205, 12), (510, 95, 10)):
        d.circle(x, y, r, light(RUST, 0.74), 0.7)
    d.path("M150 290Q262 300 272 250", "none", 0.6, "#ffffff", 4, dash="2 11")
    rocket(d, 272, 236, 1.3)
    return pictures.framed(d, 640, 360)


add("red-planet/journey", journey(), (0.5, 0.5))
ship = Drawing()
rocket(ship, 0, 0, 3)
add("red-planet/rocket", ship, (0.5, 0.5))
add("red-planet/rocket-parts", pictures.icon(rocket_parts), (0.5, 0.5))
