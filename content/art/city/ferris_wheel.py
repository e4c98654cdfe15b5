"""A landmark that everybody sees: it stands on the island that greets the player, so it is in the atlas of the city."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building


@building
def ferris_wheel(lot):
    lot.pavement("#f3e6d8")
    plants.tree(lot, 0.35, 0.4, 0.9)
    plants.tree(lot, 2.6, 0.35, 0.9)
    booth = lot.box(0.35, 1.9, 0.95, 2.5, 30, "#fff0b8")
    booth.left.awning(0.02, 0.56, 32, CORAL, out=0.16, drop=8)
    booth.left.quad(0.12, 8, 0.34, 13, "#7d4a2b")
    roofs.hip(booth, CORAL, rise=20, overhang=0.06, rows=3)
    radius, hub = 1.36, 118
    rim = lambda turn, size=1.0, v=1.45: lot.at(1.5 + radius * size * math.cos(turn), v, hub + radius * size * 62 * math.sin(
        turn))
    circle = [math.tau * k / 64 for k in range(65)]
    for u in (0.85, 2.15):
        lot.line([lot.at(u, 1.2, 2), lot.at(1.5, 1.2, hub)], "#3f6bb0", 7)
    for size, width in ((1.0, 5), (0.9, 3)):
        lot.strokes([[rim(t, size, 1.3) for t in circle]], "#c9d5e6", width)
    for size, width, colour in ((1.0, 5.5, "#ffffff"), (0.9, 3, "#f4f7fb")):
        lot.strokes([[rim(t, size) for t in circle]], colour, width)
    for k in range(24):
        lot.line([lot.at(1.5, 1.45, hub), rim(math.tau * k / 24, 0.9)], "#e8eef6", 1.4)
        lot.circle(*rim(math.tau * k / 24), 2, "#ffe27a")
    for k in range(12):  # a quarter turn, and the colours are the same again
        for turn in lot.moving(24, 7.2):
            gondola(lot, (CORAL, GOLD, "#5a9fe8")[k % 3])
            lot.shift = rim(math.tau * (k + 3 * turn) / 12)
    with lot.from_level(0):
        for u in (0.85, 2.15):
            lot.line([lot.at(u, 1.7, 2), lot.at(1.5, 1.7, hub)], "#5a8fe0", 7)
        lot.circle(*lot.at(1.5, 1.7, hub), 10, lot.gradient("#fff3a0", "#f9a820", radial=True))
    for u in (1.3, 1.9, 2.5):
        plants.bush(lot, u, 2.72, 0.8, flowers="#ff8fb8")
    props.lamp(lot, 2.75, 2.0)
    growth.honour(lot, GOLD, (1.5, 1.45, 206))


def gondola(lot, colour):
    lot.line([(0, 0), (0, 8)], "#8fa2b7", 2.4)
    lot.rounded(-10, 6, 20, 19, 6, lot.gradient(light(colour, 1.2), light(colour, 0.85)))
    lot.rounded(-7.5, 10, 15, 7, 2.5, "#d9f2fd")
