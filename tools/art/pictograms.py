"""What many icons are made of."""

import math

from colours import light
from kit import soft
from sprites import add
from svg import Drawing

WHITE = "#ffffff"  # not the warm one of walls


def icon(name, rim="#24405f", size=80):
    """Decorates a function that draws into a square; the colour of its rim sets it off from any ground."""
    def draw(recipe):
        drawing = Drawing()
        recipe(drawing)
        if rim:
            drawing.rim(rim, 2.2)
        drawing.reach([(2, 2), (size - 2, size - 2)])
        add(name, drawing, (0.5, 0.5))
        return recipe

    return draw


def gear(x, y, r, teeth=8):
    points = []
    for k in range(teeth):
        for share, reach in ((-0.28, 0.78), (-0.18, 1), (0.18, 1), (0.28, 0.78)):
            a = math.tau * (k + share) / teeth
            points.append((x + r * reach * math.cos(a), y + r * reach * math.sin(a)))
    return points


def person(d, x, y, size, colour, skin="#ffd0a3", hair="#8a4f2a"):
    d.path(
        f"M{x - 17 * size} {y + 34 * size}"
        f"C{x - 18 * size} {y + 10 * size} {x + 18 * size} {y + 10 * size} {x + 17 * size} {y + 34 * size}z",
        d.gradient(light(colour, 1.2), colour))
    d.circle(x, y, 13 * size, d.gradient(light(skin, 1.1), skin))
    d.path(
        f"M{x - 13.5 * size} {y}C{x - 14 * size} {y - 18 * size} {x + 14 * size} {y - 18 * size} {x + 13.5 * size} {y}"
        f"C{x + 8 * size} {y - 5 * size} {x + 2 * size} {y - 8 * size} {x - 4 * size} {y - 7 * size}"
        f"C{x - 8 * size} {y - 6 * size} {x - 11 * size} {y - 4 * size} {x - 13.5 * size} {y}z",
        hair)


def little_house(d, x=40, y=42, size=1.0, wall="#fff0c9", roof="#f4604a"):
    at = lambda *places: [(x + px * size, y + py * size) for px, py in places]
    d.polygon(at((-22, -4), (22, -4), (22, 27), (-22, 27)), d.gradient(light(wall, 1.05), light(wall, 0.92)))
    soft(d, at((0, -30), (30, -4), (-30, -4)), d.gradient(light(roof, 1.15), roof), width=5)
    d.polygon(at((-6, 9), (6, 9), (6, 27), (-6, 27)), "#3a7fc0")
    for wx in (-14.5, 14.5):
        d.polygon(at((wx - 4.5, 5), (wx + 4.5, 5), (wx + 4.5, 15), (wx - 4.5, 15)), "#ffc84a")


def arrow_up(d, x, y, size, *colours):
    shape = [(0, -16), (16, 2), (7, 2), (7, 16), (-7, 16), (-7, 2), (-16, 2)]
    soft(d, [(x + px * size, y + py * size) for px, py in shape], d.gradient(*colours), width=3)


def bolt(d, x, y, size=1.0):
    soft(d, [(x + px * size, y + py * size) for px, py in ((4, -24), (-14, 4), (-2, 4), (-6, 24), (14, -6), (2, -6))],
         d.gradient("#fff3a0", "#fbb41e"), width=3)


def bubbles(d, x=40, y=40):
    for dx, dy, r in ((-8, 8, 20), (15, -10, 13), (14, 18, 9)):
        d.circle(x + dx, y + dy, r, d.gradient("#e9fcff", "#6fd3ee", radial=True))
        d.circle(x + dx - r * 0.35, y + dy - r * 0.4, r * 0.24, WHITE, 0.95)


def stopwatch(d, x=40, y=43, r=28, rim="#f4604a"):
    d.rounded(x - 5, y - r - 12, 10, 10, 3, light(rim, 0.85))
    d.circle(x, y, r, d.gradient(light(rim, 1.2), rim))
    d.circle(x, y, r * 0.76, d.gradient(WHITE, "#e4edf5"))
    d.line([(x, y - r * 0.5), (x, y), (x + r * 0.36, y + r * 0.2)], "#24405f", r * 0.15)
