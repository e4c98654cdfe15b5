"""The islands on the map of the world: each looks like its name."""

import math
import random

import land
from colours import *
from sprites import add, still
from svg import Drawing

SIZE = 0.36  # of the buildings


def island(name, reach, things, ground=GRASS, beach=BEACH, cliff="#e0b46c", seed=1.0, square=0.35, height=13.0, before=None):
    """Things are (sprite, u, v) or (sprite, u, v, size), placed by their front corner in tiles from the middle."""
    drawing = Drawing()
    place = lambda u, v: ((u - v) * 50 * SIZE, (u + v) * 25 * SIZE)
    land.island(drawing, place, reach, ground, beach, cliff, height, square=square, seed=seed, rough=1.6)
    if before:
        before(drawing, place)
    for sprite, u, v, *size in sorted(things, key=lambda thing: thing[1] + thing[2]):
        drawing.place(still(f"city/{sprite}"), *place(u, v), SIZE * (size[0] if size else 1))
    add(f"island/{name}", drawing, (0.5, 0.5))


def mountain(x, y, width, tall, colour="#a9a8b5", snow=True, glow=None):
    """A peak that stands on the island, in units of the picture."""
    def draw(drawing, place):
        px, py = place(x, y)
        top = (px, py - tall)
        drawing.polygon([(px - width, py), top, (px + width * 0.15, py + width * 0.28)],
                        drawing.gradient(light(colour, 1.12), colour))
        drawing.polygon([top, (px + width, py), (px + width * 0.15, py + width * 0.28)], light(colour, 0.74))
        if snow:
            drawing.polygon([
                top, (px - width * 0.36, py - tall * 0.64), (px - width * 0.16, py - tall * 0.7),
                (px + width * 0.04, py - tall * 0.56), (px + width * 0.2, py - tall * 0.7),
                (px + width * 0.35, py - tall * 0.65)], "#ffffff")
        if glow:
            drawing.ellipse(px, py - tall + 3, width * 0.22, 4, glow)
            for dx, dy, r in ((0, -8, 7), (6, -19, 10), (16, -31, 12)):
                drawing.circle(px + dx, py - tall + dy, r, "#ffffff", 0.75)

    return draw


def several(*draws):
    return lambda drawing, place: [draw(drawing, place) for draw in draws]


def forest(kind, places, size=1.3):
    return [(kind, u, v, size) for u, v in places]


ROUND = [(-2.6, 0), (-1.8, -1.8), (0.2, -2.6), (2.2, -1.6), (-1.9, 1.7), (2.5, 0.4), (0.6, 2.5)]

island("island-a", 3.9, [("town-hall-2", 0.6, 0.4), ("cottage", 2.4, 0.2), ("blue-cottage", 0.2, 2.4),
                         ("cafe", 2.4, 2.4), *forest("oak-tree", ROUND[:4], 1)], seed=0.7)
island("island-b", 3.3, [("lighthouse", -0.4, 0.2, 1.5), ("boulders", 1.8, -0.8), ("fish-market", 1.2, 2.0),
                         ("villa", 2.2, 1.0, 0.7), *forest("oak-tree", ((-2.2, -0.8), (0.2, -2.0)), 0.9)], cliff="#a9a39b",
       beach="#e9dfcc", seed=2.1)
island("island-c", 3.6, [("windmill", 0.2, -0.4, 1.6), ("windmill", 2.4, 0.6, 1.2), ("windmill", -0.4, 2.2, 1.2),
                         ("farmhouse", 2.4, 2.6, 0.8), *forest("pine", ((-2.4, 0.2), (0.8, -2.4)))], ground="#a9dc62",
       seed=3.3, height=20)
island("island-d", 3.2, [("palm-trees", -0.8, -1.2, 1.6), ("palm-trees", 1.9, -0.9, 1.5), ("palm-trees", -1.2, 1.4, 1.5),
                         ("beach-hut", 1.6, 1.4, 1.5), ("beach-hut", 0.4, 2.2, 1.5)], ground="#b5dd72", seed=4.2)
island("island-e", 3.8, [("farmhouse", 0.8, 0.2, 1.1), ("windmill", -1.2, 1.8, 1.3),
                         ("cottage", 2.6, 2.2), *forest("oak-tree", ROUND[1:4], 1)], ground="#e6cf5c", seed=5.1)
island("island-f", 3.6, [("chalet", 1.0, 1.6, 1.0),
                         ("violet-cottage", 2.8, 0.8), *forest("pine",
                                                               ((-2.2, 1.6), (-0.6, 2.4), (2.2, -1.4), (2.6, 2.2)), 1.5)],
       ground="#86c46a", cliff="#9a948e", seed=6.4, height=18, before=several(mountain(-1.4, -1.0, 34, 58, "#8fae8f", False),
                                                                              mountain(0.6, -1.2, 28, 44, "#9fbd9a", False)))
island("island-g", 3.1, [("hotel", 1.2, 0.6, 0.8),
                         ("swimming-pool", 1.8, 2.2, 0.7), *forest("palm-trees",
                                                                   ((-1.6, 0.4), (1.8, -1.2), (-1.0, 2.0)), 1.3)],
       ground="#9fdc8a", beach="#ffd9c9", cliff="#f2a08a", seed=7.7)
island("island-h", 3.6, [("university", 1.6, 0.8, 0.85),
                         ("cottage-3", 1.4, 2.6), *forest("cherry-tree",
                                                          ((-2.3, 0.2), (-1.4, 1.8),
                                                           (2.6, -0.6)), 1.1), *forest("oak-tree",
                                                                                       ((-0.6, -2.0), (2.9, 1.6)), 1.1)],
       ground="#d9b95a", seed=8.3)
island("island-i", 3.7, [("observatory", 1.8, 1.2, 1.2),
                         ("chalet", 0.4, 2.4, 0.9), *forest("pine", ((2.6, -0.6), (-2.4, 1.8), (2.8, 2.0)), 1.3)],
       ground="#b5c9a3", cliff="#8f99a9", beach="#d5dbe3", seed=9.2, height=20, before=several(
           mountain(-0.4, -1.8, 38, 84), mountain(-1.9, 0.2, 30, 62), mountain(1.3, -1.0, 28, 52)))
island("island-j", 3.5, [("pond", 0.9, 0.9, 2.0), ("tree-house", -0.9, -0.6, 1.3), ("bungalow", 2.6, 1.4),
                         ("gazebo", 0.4, 2.8), *forest("palm-trees", ((2.2, -1.6), (-1.8, 1.8)), 1.3)], ground="#8fd47c",
       seed=10.6)
island("island-k", 3.6, [("desert-house", 0.6, 0.2, 1.3), ("desert-house", 2.6, 1.0), ("desert-rock", -1.6, -0.4, 2.0),
                         ("desert-rock", 1.4, -1.8, 1.5), *forest("cactus", ((-1.4, 2.0), (0.6, 2.6), (2.6, -0.8)), 1.4),
                         ("palm-trees", 1.6, 2.4)], ground="#f2cf86", beach="#fbe6b5", cliff="#d99a5f", seed=11.5)
island("island-l", 3.5, [("chalet", 0.8, 0.6, 1.2), ("chalet", 2.6, 2.0),
                         ("snowman", -0.2, 2.4, 1.6), *forest("snowy-pine",
                                                              ((-2.2, 0.2), (-0.8, -1.8), (2.4, -0.8), (-1.4, 2.2)), 1.5)],
       ground="#f0f7fc", beach="#dbeaf5", cliff="#8fb8d9", seed=12.4)
island("island-m", 3.9, [("castle", 1.4, 1.2, 0.95),
                         ("fountain", 1.2, 2.9, 1.2), *forest("oak-tree",
                                                              ((-2.6, 0.4), (-1.2, -2.0), (2.8, -0.8), (-1.6, 2.2)), 1.3)],
       ground="#5fcf8a", beach="#fff0c4", cliff="#3fa97a", seed=13.8)
island("island-n", 4.0, [("sky-tower", 0.2, 0.2, 0.9), ("sky-needle", 2.5, 0.0, 0.9), ("ferris-wheel", 0.2, 2.8, 0.9),
                         ("cinema", 2.8, 2.6, 0.8)], ground="#8a8fe0", beach="#d9d0fa", cliff="#5f57a9", seed=14.9)

island("event-island01", 3.6, [("carousel", 0.2, 0.0, 1.3), ("balloon", 2.4, -0.2, 1.2), ("ferris-wheel", 0.4, 2.4, 0.9),
                               ("theatre", 2.8, 2.4, 0.7)], ground="#ffc3df", beach="#fff0c4", cliff="#e07aa8", seed=1.9)
island("event-island02", 3.4, [("pirate-ship", 3.6, 2.8, 0.8),
                               ("sandcastle", 0.8, 0.6, 1.6), *forest("palm-trees",
                                                                      ((-1.4, -0.6), (1.8, -1.4), (-1.0, 2.0)), 1.4)],
       ground="#f6dfa4", seed=2.8)
island("event-island03", 3.5, [("crystal-fountain", 1.0, 0.8, 1.7), ("toadstools", -1.4, 0.6, 2.2),
                               ("toadstools", 1.4, -1.4, 2.0), ("toadstools", 0.4, 2.6, 1.8), ("toadstools", 2.8, 1.2, 1.6)],
       ground="#a58fe8", beach="#e9dcff", cliff="#7a5fc0", seed=3.9)
island("lei-event-island01", 3.6, [("football-field", 1.8, 1.2, 0.9),
                                   ("golden-elephant", 0.2, 2.8, 1.6), *forest("oak-tree",
                                                                               ((-2.0, -0.8), (2.6, -1.2)), 1.2)],
       ground="#9fdc6a", cliff="#e0a93a", beach="#ffe9a8", seed=4.6)
island("gpei-event-island01", 3.6, [("mansion", 1.8, 1.0, 0.85), ("golden-elephant", -0.6, 2.2, 1.6),
                                    ("fountain", 1.6, 2.6, 1.4), *forest("palm-trees", ((-1.6, -0.8), (2.4, -1.4)), 1.2)],
       ground="#ffd75a", beach="#fff3c0", cliff="#d98c14", seed=5.8)


def craters(drawing, place):
    hand = random.Random(4)
    for _ in range(11):
        a, r = hand.uniform(0, math.tau), hand.uniform(0.4, 2.8)
        x, y = place(r * math.cos(a), r * math.sin(a))
        size = hand.uniform(5, 12)
        drawing.ellipse(x, y, size, size * 0.5, "#b5533f")
        drawing.ellipse(x, y + 1.2, size * 0.86, size * 0.38, "#d9775a")


island("m2m-event-island01", 3.6, [("observatory", 0.4, 0.2, 1.4), ("desert-rock", 2.0, -1.2, 1.8),
                                   ("desert-rock", -1.6, 1.6, 1.8), ("sky-needle", 2.8, 2.0, 0.6)], ground="#e58a66",
       beach="#f2ab86", cliff="#a9503a", seed=6.9, before=craters)

# The sea between them repeats without a seam.
sea = Drawing()
sea.path("M0 0H256V256H0z", "#3fb0e2")
hand = random.Random(9)
for _ in range(16):
    x, y, w = hand.uniform(0, 256), hand.uniform(0, 256), hand.uniform(9, 20)
    for dx in (-256, 0, 256):
        for dy in (-256, 0, 256):
            sea.line([(x + dx - w, y + dy), (x + dx - w / 3, y + dy - 3), (x + dx + w / 3, y + dy),
                      (x + dx + w, y + dy - 3)], "#8fdcf2", 2.4, 0.5)
sea.left, sea.top, sea.right, sea.bottom = 0, 0, 256, 256
add("world-map/sea", sea, (0.5, 0.5), tiles=True)

compass = Drawing()
for turn, tone, reach in ((45, "#c9a86a", 34), (0, "#8a5a3a", 52)):
    for k in range(4):
        a = math.radians(90 * k + turn)
        tip, left, right = ((r * math.cos(a + b), r * math.sin(a + b))
                            for r, b in ((reach, 0), (11, -math.pi / 4), (11, math.pi / 4)))
        compass.polygon([(0, 0), left, tip], light(tone, 1.3))
        compass.polygon([(0, 0), right, tip], tone)
compass.circle(0, 0, 6, "#e2463b")
compass.rim("#fff6e2", 3)
add("world-map/compass", compass, (0.5, 0.5))
