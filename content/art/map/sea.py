"""What lies between the islands on the map of the world."""

import math
import random

import land
from colours import *
from landscape import Character, Sheet
from sights import WHALE
from sprites import SPRITES, add, still
from svg import Drawing

MIDDLE = (0.5, 0.5)


def islet(size, reach, *things, ground=GRASS):
    """Things are (sprite, u, v), placed by their front corner in tiles from the middle."""
    drawing = Drawing()
    place = lambda u, v: ((u - v) * 50 * size, (u + v) * 25 * size)
    land.island(drawing, place, reach, ground, BEACH, "#e0b46c", 7, square=0.6, seed=reach, rough=1.2)
    for sprite, u, v in things:
        drawing.place(still(f"city/{sprite}"), *place(u, v), size)
    return drawing


add("island-portal/airport", islet(0.3, 2.7, ("airport", 2, 2)), MIDDLE)
add("island-portal/helicopter-platform", islet(0.36, 2.1, ("heliport", 1.5, 1.5)), MIDDLE)
add("island-portal/zeppelin-platform", islet(0.36, 2.1, ("zeppelin-platform", 1.5, 1.5)), MIDDLE)
port = Drawing()
port.place(still("city/port"), 0, 0, 0.6)
add("island-portal/port", port, MIDDLE)
add("world-map/palms", islet(0.5, 1.0, ("palm-trees", 0.5, 0.5), ground="#fbe6b5"), MIDDLE)
add("world-map/rocks", islet(0.5, 0.8, ("boulders", 0.5, 0.5), ground="#c9c9c0"), MIDDLE)
add("world-map/sail-boat", SPRITES["agent/sail-boat-e"].drawing, MIDDLE)

swimming, whale = Sheet(), Drawing()
WHALE.draw(swimming, Character(), random.Random(1))
whale.place(swimming, 0, 0, 0.6, flip=True)
add("world-map/whale", whale, MIDDLE)

# Nobody knows what it is, but it looks friendly.
serpent = Drawing()
for x, size in ((-70, 0.62), (-26, 0.84), (24, 1.0)):
    wide, tall = 27 * size, 42 * size
    serpent.ellipse(x, 1, wide * 1.25, 6, "#ffffff", 0.6)
    serpent.path(f"M{x - wide} 0C{x - wide} {-tall * 1.25:.1f} {x + wide} {-tall * 1.25:.1f} {x + wide} 0H{x + wide * 0.4:.1f}"
                 f"C{x + wide * 0.4:.1f} {-tall * 0.45:.1f} {x - wide * 0.4:.1f} {-tall * 0.45:.1f} {x - wide * 0.4:.1f} 0z",
                 serpent.gradient("#7fe0a0", "#3fae86"))
    for k in range(3):
        a = math.pi * (0.3 + 0.2 * k)
        px, py = x + wide * 0.9 * math.cos(a), -tall * 0.92 * math.sin(a)
        serpent.polygon([(px - 5 * size, py + 2), (px + 5 * size, py + 2), (px, py - 10 * size)], "#ffb63d")
serpent.ellipse(76, 1, 25, 6, "#ffffff", 0.6)
serpent.path("M62 0C56 -34 62 -62 84 -66C108 -68 116 -54 104 -44C94 -38 86 -42 86 -28V0z", serpent.gradient("#7fe0a0", "#3fae86"))
serpent.circle(88, -56, 5, "#ffffff")
serpent.circle(89.5, -56, 2.6, "#22332a")
serpent.path("M93 -46q7 3 12 -3", line="#2a7a5c", width=2)
for dx in (0, 8):
    serpent.polygon([(72 + dx, -60), (80 + dx, -64), (74 + dx, -76)], "#ffb63d")
add("world-map/serpent", serpent, MIDDLE)

shallows = Drawing()
shallows.ellipse(0, 0, 64, 64, shallows.gradient(("#a4f2ec", 0.85), ("#8fe6ee", 0.7), ("#6fd4ec", 0.3), ("#5fc8ea", 0),
                                                 radial=(0.5, 0.5, 0.5)))
add("world-map/shallows", shallows, MIDDLE)

dot = Drawing()
dot.circle(0, 1.5, 8, "#1f7fc0", 0.45)
dot.circle(0, 0, 7.5, "#ffffff")
add("world-map/dot", dot, MIDDLE)

unknown = Drawing()
unknown.circle(0, 5, 52, "#9fbfe0", 0.5)
unknown.circle(0, 0, 52, "#ffffff")
unknown.circle(0, 0, 45, unknown.gradient("#8fd0ff", "#5aa5ee"))
unknown.path("M-15 -13C-15 -34 17 -34 17 -13C17 -1 1 -2 1 10", line="#ffffff", width=12)
unknown.circle(1, 28, 7, "#ffffff")
add("world-map/unknown", unknown, MIDDLE)
