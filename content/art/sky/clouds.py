"""Above the sea: the clouds over the map of the world and those of the curtain, and the balloon that travels."""

import math
import random

from colours import *
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)


def bank(puffs, tones):
    """Puffs (x, y, radius), painted as one heap: a shaded foot, and light that falls on it from the upper left."""
    drawing = Drawing()
    high, middle, low, deep = tones

    def layer(fill, size, dx=0.0, dy=0.0, opacity=1.0, which=puffs):
        data = ""
        for x, y, r in which:
            r2 = r * size
            data += f"M{x + r * dx - r2:.1f} {y + r * dy:.1f}a{r2:.1f} {r2:.1f} 0 1 0 {2 * r2:.1f} 0a{r2:.1f} {r2:.1f} 0 1 0 {-2 * r2:.1f} 0z"
        drawing.path(data, fill, opacity)

    layer(deep, 1.07, 0.02, 0.05, 0.4)
    layer(drawing.gradient(middle, low, deep), 1)
    front = [puff for puff in puffs if puff[1] > 0]
    layer(drawing.gradient(high, middle, low), 0.84, -0.1, -0.13)
    layer(drawing.gradient(middle, low), 0.9, 0.03, 0.04, 0.85, front)
    layer(drawing.gradient(high, middle), 0.74, -0.09, -0.12, 1, front)
    layer(high, 0.46, -0.26, -0.36, 0.8)
    return drawing


def heap(seed, width, tall, count, size):
    """Where the puffs of a bank lie: large ones in its middle, a flat row in front."""
    hand = random.Random(seed)
    puffs = []
    for k in range(count):
        share = (k + 0.5) / count * 2 - 1
        edge = 1 - 0.55 * share * share
        puffs.append((share * width, -tall * edge * hand.uniform(0.3, 1), size * edge * hand.uniform(0.85, 1.15)))
    for k in range(count - 1):
        share = (k + 1) / count * 2 - 1
        puffs.append((share * width * 1.04, tall * hand.uniform(0.25, 0.6), size * (1 - 0.4 * share * share) * hand.uniform(0.62, 0.85)))
    return sorted(puffs, key=lambda puff: puff[1])


# Over the map of the world, three pictures for each depth: far below wide and blue, high above small and white. None lies in
# the middle of its place, so that nobody sees the rows.
DEPTHS = ((("#d3e6f9", "#c0d9f3", "#a6c7eb", "#86afdd"), 256, 52, 8, 88), (("#ffffff", "#e6f1fc", "#c9def5", "#a3c5ea"), 196, 50, 6, 80),
          (("#ffffff", "#f4f9ff", "#dceafa", "#bcd4f0"), 128, 42, 4, 70))
for depth, (tones, *size) in enumerate(DEPTHS):
    aside = 90 / (2 * size[0])
    for shape, pivot in enumerate(((0.5 - aside, 0.6), (0.5 + aside, 0.4), (0.5 - 0.3 * aside, 0.5))):
        half = Drawing()  # soft things need few pixels
        half.place(bank(heap(5 + 7 * depth + shape, *size), tones), 0, 0, 0.5)
        add(f"sky/bank-{3 * depth + shape:02}", half, pivot)

add("sky/cloud", bank(heap(4, 196, 66, 6, 92), DEPTHS[1][0]), MIDDLE)

haze = Drawing()
haze.rounded(0, 0, 8, 128, 0, haze.gradient(("#ffffff", 0), ("#ffffff", 0.1), ("#ffffff", 0.55)))
haze.left, haze.top, haze.right, haze.bottom = 0, 0, 8, 128
add("sky/haze", haze, MIDDLE, tiles=True)

balloon = Drawing()
for x in (-20, -7, 7, 20):
    balloon.line([(x, 0), (x * 2.2, -62)], "#a9703c", 2.6)
balloon.polygon([(-24, 0), (24, 0), (19, 34), (-19, 34)], balloon.gradient("#e0a560", "#a9703c"))
balloon.rounded(-27, -4, 54, 9, 4, DARK_WOOD)
for k in range(8):
    left, right = (100 * math.sin((-1 + (k + side) / 4) * math.pi / 2) for side in (0, 1))
    tone = light("#fff3dc" if k % 2 else (CORAL, GOLD, BLUE, GREEN)[k // 2], 1.1 - 0.04 * k)
    balloon.path(f"M0 -258C{left * 1.15:.1f} -254 {left * 1.25:.1f} -136 {left * 0.45:.1f} -62H{right * 0.45:.1f}"
                 f"C{right * 1.25:.1f} -136 {right * 1.15:.1f} -254 0 -258z", tone, line=tone, width=0.8)
balloon.rounded(-47, -66, 94, 10, 5, CORAL)
balloon.ellipse(-44, -194, 13, 27, "#ffffff", 0.4)
add("sky/balloon", balloon, MIDDLE)
