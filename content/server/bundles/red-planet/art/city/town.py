"""What stands on the island."""

from colours import light
from sprites import add, building
from svg import Drawing
from themes import town
from themes.mars import RUST, Mars, crystals, landing_pad, launch_platform, oxygen_plant, refinery, rocket, solar_field

THEME = Mars()
town.build(THEME, large_shop=launch_platform)
for recipe in (oxygen_plant, solar_field, refinery):
    town.draw(f"mars_{recipe.__name__}", recipe)

ship, flame = Drawing(), Drawing()
rocket(ship, 0, 0, 1.5)
for width, length, colour in ((15, 70, "#ff8a3c"), (9, 44, "#fff0a0")):
    flame.path(f"M{-width} -4Q{-width - 4} {length / 3:.0f} 0 {length}Q{width + 4} {length / 3:.0f} {width} -4z", colour)
add("red-planet/shuttle", ship)
add("red-planet/flame", flame)


@building
def mars_lander(lot):
    """Only its pad: the ship flies in."""
    landing_pad(lot, 1, 1)


@building
def ore_vein(lot):
    lot.round_shadow(0.5, 0.5, 15)
    crystals(lot, *lot.at(0.5, 0.5), 1.2)


@building
def crater(lot):
    x, y = lot.at(0.5, 0.5)
    for dy, r, tone in ((0, 33, 0.85), (-4, 30, 1.2), (-4, 23, 0.66), (-1, 18, 0.82)):
        lot.ellipse(x, y + dy, r, r / 2, light(RUST, tone))


@building
def red_rocks(lot):
    lot.round_shadow(0.5, 0.5, 18)
    crystals(lot, *lot.at(0.4, 0.5), 0.9, RUST)
    crystals(lot, *lot.at(0.7, 0.6), 0.5, RUST)
