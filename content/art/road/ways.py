"""Roads, paths, rivers and rails, one picture for each way in which a tile can join its neighbours."""

import math

from colours import *
from sprites import add
from ways import OUTWARDS, beside, lines, outline, sides_of, steps
from world import Lot

ASPHALT, KERB = "#7d8aa0", "#efe7da"


def way(lot, mask, half, colour, height=0.0):
    """One layer of a way. The lowest ends a little before the edge, so that it never shows between two tiles."""
    lot.flat(outline(mask, half) if height else outline(mask, half, 0.46), colour, height=height)


def follow(lot, line, distance, colour, width, opacity=1, height=0.0):
    lot.strokes([[lot.at(u, v, height) for u, v in beside(line, distance)]], colour, width, opacity)


def dashes(lot, line, colour, spacing=0.25, share=0.5, width=2.2, height=0.0):
    """Short strokes along a line."""
    places = list(steps(line, spacing / 8))
    marks = []
    for start in range(0, len(places) - 3, 8):
        piece = places[start + 2:start + 3 + round(8 * share)]
        marks.append([lot.at(u, v, height) for u, v, *_ in piece])
    lot.strokes(marks, colour, width)


def zebra(lot, side):
    """A crossing for people on one arm of a junction."""
    (x, y), stripes = OUTWARDS[side], []
    for k in range(-2, 3):
        across = 0.095 * k
        stripes.append([lot.at(0.5 + x * d - y * across, 0.5 + y * d + x * across, 0.5) for d in (0.35, 0.46)])
    lot.strokes(stripes, "#ffffff", 2.6, 0.95)


def road(lot, mask, tone=ASPHALT, line="#ffffff", arrows=False):
    way(lot, mask, 0.47, light(KERB, 0.72))
    way(lot, mask, 0.47, KERB, 2)
    way(lot, mask, 0.35, light(tone, 0.72), 2)
    way(lot, mask, 0.33, tone, 2)
    sides = sides_of(mask)
    if len(sides) > 2:
        for side in sides:
            zebra(lot, side)
        x, y = lot.at(0.5, 0.5)
        lot.ellipse(x, y, 7, 3.5, light(tone, 0.8))
        lot.ellipse(x, y - 0.6, 5.6, 2.8, light(tone, 0.94))
    elif sides:
        for middle in lines(mask):
            if arrows:
                follow(lot, middle, 0.26, line, 1.2, 0.8, 1)
                follow(lot, middle, -0.26, line, 1.2, 0.8, 1)
            else:
                dashes(lot, middle, line, height=1)


def one_way_road(lot, mask):
    road(lot, mask, "#8a83a8", "#ffe9a0", arrows=True)


def path(lot, mask, colour=PATH, stone="#d8ba85", edge=None):
    way(lot, mask, 0.27, edge or light(colour, 0.84))
    way(lot, mask, 0.25, colour, 1)
    marks = []
    for middle in lines(mask) or [[(0.4, 0.5, 0, 1), (0.6, 0.5, 0, 1)]]:
        for k, (u, v, su, sv) in enumerate(steps(middle, 0.13)):
            for j in (-1, 0, 1):
                shift = 0.14 * j + 0.045 * (k % 2 * 2 - 1)
                if abs(u + su * shift - 0.5) < 0.49 and abs(v + sv * shift - 0.5) < 0.49:
                    marks.append(lot.at(u + su * shift, v + sv * shift, 1))
    if len(sides_of(mask)) > 2:
        marks = marks[::2]
    for x, y in marks:
        lot.ellipse(x, y, 4.6, 2.3, stone, 0.55)
        lot.ellipse(x - 0.4, y - 0.5, 3.9, 1.8, light(colour, 1.12), 0.9)


def snowy_path(lot, mask):
    path(lot, mask, "#dfeaf3", "#a9bdcf", "#b9cad9")


def muddy_path(lot, mask):
    path(lot, mask, "#a9805c", "#7d5a3d", "#805c41")


def waves(lot, mask):
    """They run along a river; where several meet, the water only glints."""
    if len(sides_of(mask)) > 2:
        glints = [lot.at(u, v) for u, v in ((0.4, 0.35), (0.62, 0.5), (0.42, 0.66), (0.28, 0.46), (0.6, 0.7))]
        lot.strokes([[(x - 5, y), (x, y - 1.2), (x + 5, y)] for x, y in glints], "#ffffff", 1.4)
        return
    for middle in lines(mask):
        for distance in (-0.2, -0.02, 0.17):
            dashes(lot, [(u + su * distance, v + sv * distance, su, sv) for u, v, su, sv in middle], "#ffffff",
                   0.42 + distance * 0.3, 0.35, 1.4)


def river(lot, mask):
    way(lot, mask, 0.42, light("#cdb583", 0.9))
    way(lot, mask, 0.39, "#f1dfac", 1)
    way(lot, mask, 0.35, light(WATER, 0.75), 1)
    way(lot, mask, 0.32, WATER, 1)
    way(lot, mask, 0.2, light(WATER, 1.08), 1)
    waves(lot, mask)


def railroad(lot, mask, ballast=True):
    if ballast:
        way(lot, mask, 0.33, "#a89a8a")
        way(lot, mask, 0.31, "#d0c3b3", 1.5)
    found = lines(mask) or [[(0.2, 0.5, 0, 1), (0.8, 0.5, 0, 1)]]
    ties = []
    for middle in found:
        ties += [[lot.at(u - su * 0.21, v - sv * 0.21, 2),
                  lot.at(u + su * 0.21, v + sv * 0.21, 2)] for u, v, su, sv in steps(middle, 0.125)]
    lot.strokes([[(x, y + 1.2) for x, y in tie] for tie in ties], "#5d4030", 4.2)
    lot.strokes(ties, "#94694a", 4.2)
    for tone, width, height in (("#4f5c70", 2.8, 3.2), ("#dfe8f0", 1.4, 4.2)):
        for middle in found:
            for distance in (-0.13, 0.13):
                follow(lot, middle, distance, tone, width, height=height)


def tunnel(lot, mask):
    way(lot, mask, 0.26, SHADOW + "55")
    for half, tone, height in ((0.2, "#6f7f95", 2), (0.2, "#9db1c8", 6), (0.15, "#c5d6e6", 10), (0.07, "#eef6fc", 12)):
        way(lot, mask, half, tone, height)
    arms = [[place for place in middle if math.dist(place[:2], (0.5, 0.5)) > 0.3 or len(sides_of(mask)) < 3]
            for middle in lines(mask)]
    for middle in arms:
        places = list(steps(middle, 0.25)) if len(sides_of(mask)) < 3 else [middle[0], middle[-1]]
        for u, v, su, sv in places:
            lot.strokes([[
                lot.at(u - su * 0.2, v - sv * 0.2, 4),
                lot.at(u - su * 0.12, v - sv * 0.12, 11),
                lot.at(u, v, 13),
                lot.at(u + su * 0.12, v + sv * 0.12, 11),
                lot.at(u + su * 0.2, v + sv * 0.2, 4)]], "#f2a33c", 2.4)


def footway(lot, mask):
    """A crossing for people over the whole width of a road."""
    (x, y), stripes = OUTWARDS[sides_of(mask)[0]], []
    for k in range(-3, 4):
        along = 0.09 * k
        stripes.append([lot.at(0.5 + x * along - y * d, 0.5 + y * along + x * d, 1) for d in (-0.13, 0.13)])
    lot.strokes(stripes, "#ffffff", 2.8, 0.95)


def bridge(lot, mask, half, draw):
    """Carries a way over water on planks, which end before the way does. What crosses it is between its railings.

    A sill at each end closes the way where it goes no further."""
    lot.flat(outline(mask, half + 0.03, 0.47), "#a5774c", height=1)
    draw(lot, mask)
    if draw is not railroad:
        for x, y in (OUTWARDS[side] for side in sides_of(mask)):
            for far, colour in ((0.475, "#8f6b4a"), (0.455, "#e9d3ab")):
                ends = [lot.at(0.5 + x * far - y * across, 0.5 + y * far + x * across, 2) for across in (half - 0.02, 0.02 - half)]
                lot.strokes([ends], colour, 2.6)


def pier(lot, mask, half):
    """Carries a way over the sea: planks on posts, with their shadow on the water."""
    deck, middles = outline(mask, half), lines(mask) or [[(0.25, 0.5, 0, 1), (0.75, 0.5, 0, 1)]]
    lot.polygon([(x + 6, y + 14) for x, y in (lot.at(*place) for place in deck)], "#0f4d78", 0.3)
    for place in sorted((place for middle in middles for distance in (0.03 - half, half - 0.03)
                         for place in beside(middle, distance)[2::4]), key=sum):
        x, y = lot.at(*place)
        lot.ellipse(x, y + 17, 5.5, 2.6, "#ffffff", 0.6)
        lot.line([(x, y), (x, y + 16)], DARK_WOOD, 4.6)
        lot.line([(x - 1, y), (x - 1, y + 15)], WOOD, 1.6)
    for height in range(-6, 0):
        lot.flat(deck, light(WOOD, 0.72 + height / 50), height=height)
    lot.flat(deck, light(WOOD, 1.15))
    lot.strokes([[lot.at(u - su * half, v - sv * half), lot.at(u + su * half, v + sv * half)]
                 for middle in middles for u, v, su, sv in steps(middle, 0.1)], light(WOOD, 0.8), 1.2)


def current(lot, mask):
    """A river that goes on in the sea. It has no banks there, but the shore may still reach into its tile."""
    for half, opacity in ((0.42, 0.25), (0.37, 0.3), (0.32, 0.45), (0.24, 0.3)):
        lot.flat(outline(mask, half, 0.5), WATER, opacity)
    waves(lot, mask)


def railing(mask, half, is_front):
    """One side of a bridge, behind or before all that crosses it."""
    lot, middle = Lot(), lines(mask)[0]
    distance = sorted((-half, half), key=lambda d: sum(beside(middle, d)[4]))[is_front]
    colour, places = "#ffffff" if is_front else "#f4ead8", beside(middle, distance)
    lot.strokes([[lot.at(u, v, 2), lot.at(u, v, 12)] for u, v in places[::2]], light(colour, 0.85), 2)
    lot.strokes([[lot.at(*places[0], 12), lot.at(*places[-1], 12)]], colour, 3)
    return lot


KINDS = {
    "road": road, "one-way-road": one_way_road, "path": path, "snowy-path": snowy_path, "muddy-path": muddy_path,
    "river": river, "railroad": railroad, "tunnel": tunnel}
for name, draw in KINDS.items():
    for mask in range(16):
        lot = Lot()
        draw(lot, mask)
        add(f"road/{name}-{mask:02}", lot)

for mask in range(16):
    lot = Lot()
    current(lot, mask)
    add(f"road/current-{mask:02}", lot)
    for name, half in (("road", 0.498), ("path", 0.37)):
        lot = Lot()
        pier(lot, mask, half)
        add(f"road/pier-{name}-{mask:02}", lot)

for name, half in (("road", 0.44), ("path", 0.3)):
    for mask, direction in ((5, "ne"), (10, "nw")):
        for is_front, side in enumerate(("behind", "before")):
            add(f"road/railing-{name}-{direction}-{side}", railing(mask, half, is_front))

# Where two ways cross, the upper one runs straight: from north-east to south-west (-ne) or from north-west to south-east (-nw).
for upper, lower in [(u, "river") for u in ("road", "one-way-road", "path", "snowy-path", "muddy-path", "railroad")] + \
        [(u, p) for u in ("road", "one-way-road") for p in ("path", "snowy-path", "muddy-path")] + \
        [("railroad", p) for p in ("road", "one-way-road", "path")]:
    for mask, direction in ((5, "ne"), (10, "nw")):
        lot = Lot()
        if lower == "river":
            river(lot, 15 - mask)
            bridge(lot, mask, 0.44 if upper.endswith("road") and upper != "railroad" else 0.3, KINDS[upper])
        elif upper == "railroad":
            KINDS[lower](lot, 15 - mask)
            railroad(lot, mask, ballast=False)
        else:
            KINDS[lower](lot, 15 - mask)
            road(lot, mask, "#8a83a8" if upper == "one-way-road" else ASPHALT,
                 "#ffe9a0" if upper == "one-way-road" else "#ffffff", arrows=True)
            footway(lot, 15 - mask)
        add(f"road/{upper}-over-{'water' if lower == 'river' and upper != 'railroad' else lower}-{direction}", lot)

# Arrows that show the way of one-way roads and where rails leave a station. They read on asphalt, grass and walls.
for name, (x, y) in zip(("ne", "se", "sw", "nw"), OUTWARDS.values()):
    lot = Lot()
    outline = (0.42, 0), (0.06, 0.28), (0.06, 0.1), (-0.4, 0.1), (-0.4, -0.1), (0.06, -0.1), (0.06, -0.28)
    for height, colour, width in ((0, "#123f7a", 6), (2.5, "#1c5ba6", 6), (2.5, "#ffffff", 1)):
        tip = [lot.at(0.5 + x * a - y * b, 0.5 + y * a + x * b, height) for a, b in outline]
        lot.polygon(tip, colour, line=colour, width=width)
    add(f"road/arrow-{name}", lot)
