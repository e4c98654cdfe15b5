"""Plain white signs, to stand on a coloured button."""

import math

from kit import CHECK, CROSS, soft
from pictograms import WHITE
from sprites import add
from svg import Drawing


def glyph(name, *lines, width=6.5, shapes=()):
    drawing = Drawing()
    for line in lines:
        drawing.line(line, WHITE, width)
    for shape in shapes:
        soft(drawing, shape, WHITE, width=3)
    drawing.reach([(2, 2), (46, 46)])
    add(f"glyph/{name}", drawing, (0.5, 0.5))


def arc(x, y, r, start, end, steps=12):
    return [(x + r * math.cos(math.radians(start + (end - start) * k / steps)),
             y + r * math.sin(math.radians(start + (end - start) * k / steps))) for k in range(steps + 1)]


SPEAKER = [(8, 19), (14, 19), (23, 11), (23, 37), (14, 29), (8, 29)]
NOTE = [(18, 36), (18, 12), (37, 8), (37, 32)]
glyph("sound", arc(22, 24, 10, -45, 45), arc(22, 24, 19, -45, 45), width=4.5, shapes=[SPEAKER])
glyph("music", NOTE, width=4.5, shapes=[arc(13.5, 36, 4.5, 0, 360), arc(32.5, 32, 4.5, 0, 360)])
glyph("check", [(x + 24, y + 24) for x, y in CHECK])
glyph("cross", *[[(x + 24, y + 24) for x, y in line] for line in CROSS])
glyph("plus", [(12, 24), (36, 24)], [(24, 12), (24, 36)])
glyph("back", [(28, 10), (14, 24), (28, 38)])
glyph("next", [(20, 10), (34, 24), (20, 38)])
glyph("menu", [(10, 13), (38, 13)], [(10, 24), (38, 24)], [(10, 35), (38, 35)])
glyph("filter", [(10, 12), (38, 12)], [(15, 24), (33, 24)], [(20, 36), (28, 36)])
glyph("sort", [(15, 38), (15, 11)], [(8, 18), (15, 10), (22, 18)], [(33, 10), (33, 37)], [(26, 30), (33, 38), (40, 30)],
      width=4.5)
glyph("rotate", arc(24, 24, 14, -50, 220), width=5, shapes=[[(27, 6), (40, 12), (29, 20)]])
glyph("flip", [(24, 8), (24, 40)], width=3, shapes=[[(18, 14), (18, 34), (6, 34)], [(30, 14), (30, 34), (42, 34)]])
glyph(
    "move", [(24, 12), (24, 36)], [(12, 24), (36, 24)], width=4.5, shapes=[[(24, 5), (29, 12), (19, 12)],
                                                                           [(24, 43), (29, 36), (19, 36)],
                                                                           [(5, 24), (12, 19), (12, 29)],
                                                                           [(43, 24), (36, 19), (36, 29)]])
glyph("share", [(14, 24), (34, 12)], [(14, 24), (34, 36)], width=4, shapes=[
    arc(12, 24, 5, 0, 360), arc(35, 11, 5, 0, 360), arc(35, 37, 5, 0, 360)])
glyph("play", shapes=[[(16, 10), (38, 24), (16, 38)]])
glyph("skip", shapes=[[(9, 12), (23, 24), (9, 36)], [(25, 12), (39, 24), (25, 36)]])
glyph("info", [(24, 22), (24, 37)], shapes=[arc(24, 11, 2.5, 0, 360)])
glyph("trash", [(11, 14), (37, 14)], [(20, 9), (28, 9)], width=4, shapes=[[(14, 19), (34, 19), (32, 40), (16, 40)]])
glyph("home", shapes=[[(24, 8), (41, 23), (35, 23), (35, 39), (28, 39), (28, 28), (20, 28), (20, 39), (13, 39), (13, 23),
                       (7, 23)]])
glyph("download", [(24, 8), (24, 28)], [(14, 20), (24, 30), (34, 20)], [(11, 40), (37, 40)], width=5.5)
glyph("eye", [(6, 24), *arc(24, 34, 21, -150, -30), (42, 24), *arc(24, 14, 21, 30, 150), (6, 24)], width=4, shapes=[
    arc(24, 24, 4, 0, 360)])
glyph("sparkle", shapes=[[(24, 6), (28, 20), (42, 24), (28, 28), (24, 42), (20, 28), (6, 24), (20, 20)]])
DOOR = [(27, 8), (40, 8), (40, 40), (27, 40)]
glyph("sign-in", DOOR, [(7, 24), (28, 24)], [(20, 16), (28, 24), (20, 32)], width=5.5)
glyph("sign-out", DOOR, [(7, 24), (28, 24)], [(15, 16), (7, 24), (15, 32)], width=5.5)
