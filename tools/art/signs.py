"""Symbols for signs: they say what a house is for without a word, and may be mirrored."""

import math

from colours import light


def _round(x, y, rx, ry=None, start=0, end=360, steps=18):
    ry = ry or rx
    return [(x + rx * math.cos(math.radians(start + (end - start) * k / steps)),
             y + ry * math.sin(math.radians(start + (end - start) * k / steps))) for k in range(steps + 1)]


def _star(points=5, inner=0.45):
    return [(r * math.sin(math.pi * k / points), r * math.cos(math.pi * k / points)) for k in range(2 * points)
            for r in [1 if k % 2 == 0 else inner]]


# Each symbol is a list of (shape in -1..1 with y upwards, colour).
SIGNS = {
    "star": [(_star(), "#ffe27a")],
    "plus": [([(-0.3, 0.9), (0.3, 0.9), (0.3, 0.3), (0.9, 0.3), (0.9, -0.3), (0.3, -0.3), (0.3, -0.9), (-0.3, -0.9),
               (-0.3, -0.3), (-0.9, -0.3), (-0.9, 0.3), (-0.3, 0.3)], "#e2463b")],
    "heart": [([(0.9 * math.sin(t) ** 3, 0.78 * math.cos(t) - 0.3 * math.cos(2 * t) - 0.12 * math.cos(3 * t))
                for t in (math.tau * k / 24 for k in range(24))], "#ff5f7e")],
    "cup": [(_round(0.62, 0, 0.34), "#ffffff"), (_round(0.62, 0, 0.17), "#8a5a3a"),
            ([(-0.8, 0.5), (0.6, 0.5), (0.45, -0.6), (-0.65, -0.6)], "#ffffff"),
            ([(-0.7, 0.5), (0.5, 0.5), (0.46, 0.25), (-0.66, 0.25)], "#8a5a3a")],
    "bread": [(_round(0, 0, 1, 0.62), "#d98c3f"), (_round(0, 0.1, 0.88, 0.46), "#f2b765")] + [
        ([(x - 0.1, -0.25), (x + 0.05, -0.25), (x + 0.22, 0.4), (x + 0.07, 0.4)], "#fff0cf") for x in (-0.5, -0.05, 0.4)],
    "flower": [(_round(0.58 * math.sin(math.tau * k / 5), 0.58 * math.cos(math.tau * k / 5), 0.4), "#ff8fb8")
               for k in range(5)] + [(_round(0, 0, 0.34), "#ffd44d")],
    "book": [([(-1, 0.6), (0, 0.4), (1, 0.6), (1, -0.6), (0, -0.8), (-1, -0.6)], "#ffffff"),
             ([(-0.06, 0.4), (0.06, 0.4), (0.06, -0.8), (-0.06, -0.8)], "#8aa3bd")],
    "fish": [([(0.5, 0), (1, 0.55), (1, -0.55)], "#ff9440"), (_round(-0.15, 0, 0.8, 0.5), "#ffb066"),
             (_round(-0.55, 0.1, 0.1), "#3a4660")],
    "flame": [([(0, 1), (0.3, 0.4), (0.7, 0.1), (0.65, -0.6), (0, -1), (-0.65, -0.6), (-0.6, 0.1), (-0.25, 0.2)], "#ffb02e"),
              ([(0, 0.2), (0.35, -0.35), (0.2, -0.8), (-0.25, -0.8), (-0.35, -0.4)], "#fff0a0")],
    "shield": [([(-0.8, 0.8), (0, 1), (0.8, 0.8), (0.7, -0.2), (0, -1), (-0.7, -0.2)], "#ffd44d"),
               (_round(0, 0.1, 0.35), "#2f6fb5")],
    "film": [(_round(0, 0, 0.95), "#ffffff")] + [
        (_round(0.5 * math.sin(math.tau * k / 5), 0.5 * math.cos(math.tau * k / 5), 0.2), "#c23a52") for k in range(5)],
    "coin": [(_round(0, 0, 0.95), "#e39a12"), (_round(0, 0, 0.72), "#ffd65c"),
             ([(-0.4, 0), (0, 0.45), (0.4, 0), (0.28, 0), (0.28, -0.4), (-0.28, -0.4), (-0.28, 0)], "#fff6cf")],
    "bear": [(_round(-0.6, 0.6, 0.34), "#b9793f"), (_round(0.6, 0.6, 0.34), "#b9793f"), (_round(0, 0, 0.85), "#cf9150"),
             (_round(0, -0.25, 0.4, 0.3), "#ffe2b8"), (_round(-0.32, 0.2, 0.1), "#3a2a20"),
             (_round(0.32, 0.2, 0.1), "#3a2a20"), (_round(0, -0.14, 0.12, 0.09), "#3a2a20")],
    "drop": [([(0, 1), (0.5, 0.1), (0.55, -0.35), (0.3, -0.8), (0, -0.95), (-0.3, -0.8), (-0.55, -0.35),
               (-0.5, 0.1)], "#ffffff")],
    "cart": [([(-1, 0.7), (-0.65, 0.7), (-0.55, 0.4), (0.9, 0.4), (0.65, -0.35), (-0.4, -0.35), (-0.72, 0.5),
               (-1, 0.5)], "#ffffff"), (_round(-0.25, -0.7, 0.2), "#ffffff"), (_round(0.5, -0.7, 0.2), "#ffffff")],
    "fork": [([(-0.5, 1), (-0.3, 1), (-0.3, -1), (-0.5, -1)], "#ffffff"),
             ([(-0.75, 1), (-0.05, 1), (-0.12, 0.3), (-0.68, 0.3)], "#ffffff"),
             ([(0.35, 1), (0.7, 0.8), (0.7, 0), (0.55, 0), (0.55, -1), (0.35, -1)], "#ffffff")],
    "bed": [([(-1, 0.6), (-0.8, 0.6), (-0.8, -0.1), (1, -0.1), (1, -0.7), (0.8, -0.7), (0.8, -0.4), (-0.8, -0.4),
              (-0.8, -0.7), (-1, -0.7)], "#ffffff"), (_round(-0.45, 0.18, 0.25), "#ffffff"),
            ([(-0.1, 0.35), (0.7, 0.35), (1, 0.1), (1, -0.1), (-0.1, -0.1)], "#ffffff")],
    "mask": [([(-0.9, 0.7), (0, 0.5), (0.9, 0.7), (0.75, -0.4), (0, -1), (-0.75, -0.4)], "#fff6dc"),
             (_round(-0.36, 0.12, 0.2, 0.13), "#7a2b52"), (_round(0.36, 0.12, 0.2, 0.13), "#7a2b52"),
             ([(-0.4, -0.3), (0, -0.42), (0.4, -0.3), (0.2, -0.65), (-0.2, -0.65)], "#7a2b52")],
    "train": [([(-0.7, 0.9), (0.7, 0.9), (0.8, -0.6), (-0.8, -0.6)], "#ffffff"),
              ([(-0.5, 0.6), (0.5, 0.6), (0.55, 0.05), (-0.55, 0.05)], "#3d84e6"), (_round(-0.42, -0.28, 0.13), "#f4604a"),
              (_round(0.42, -0.28, 0.13), "#f4604a"), ([(-0.9, -0.8), (0.9, -0.8), (0.9, -0.95), (-0.9, -0.95)], "#ffffff")],
    "anchor": [(_round(0, 0.75, 0.22), "#ffffff"), ([(-0.09, 0.6), (0.09, 0.6), (0.09, -0.9), (-0.09, -0.9)], "#ffffff"),
               ([(-0.4, 0.4), (0.4, 0.4), (0.4, 0.24), (-0.4, 0.24)], "#ffffff"),
               (_round(0, -0.1, 0.85, 0.8, 200, 340) + _round(0, -0.1, 0.62, 0.5, 340, 200), "#ffffff")], }


def sign(wall, name, along, height, size=10, out=0.05):
    """Draws a symbol flat on a wall; the size is half its height in units."""
    for shape, colour in SIGNS[name]:
        wall.symbol(shape, along, height, size, colour, out)


def board(wall, name, along, height, colour, size=9, width=None, rim="#ffffff", out=0.06):
    """A sign board with its symbol in the middle; `along` and `height` are those of the middle."""
    width = width or (2 * size + 12) / 56
    tall = 2 * size + 8
    middle = wall.board(along - width / 2, height - tall / 2, width, tall, colour, rim, out)
    sign(wall, name, *middle, size, out + 0.01)


def hanging(wall, name, along, height, colour, size=9):
    """A round sign that stands out from the wall; white symbols get a coloured ground, coloured ones a light one."""
    ground = colour if SIGNS[name][0][1] == "#ffffff" else "#fffaf0"
    lot, top = wall.lot, height + size + 9
    lot.line([wall.at(along, top), wall.at(along, top, 0.16)], "#4b5d7a", 2.4)
    for turn in lot.moving(8, 2.4):
        lot.line([wall.at(along, top, 0.14), wall.at(along, height, 0.14)], "#4b5d7a", 1.4)
        wall.disc(along, height, size + 4.5, light(colour, 0.7), 0.13)
        wall.disc(along, height, size + 2.5, light(ground, 1.05), 0.14)
        sign(wall, name, along, height, size, 0.15)
        swing = 1.6 * math.sin(math.tau * turn)
        lot.shift = swing, 0.5 * swing * sum(wall.direction)
