"""Presents in four wrappings, and the garden party at which they stand."""

from colours import light
from kit import moved, star
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)
GOLDEN, WHITE, CORAL = ("#fff2a8", "#f9b526"), ("#ffffff", "#dfe8f2"), ("#ff9a86", "#e8483a")
FLAGS = ("#f4604a", "#ffc533", "#2bb5a6", "#ffffff", "#9b6be0")


def dots(d, x, y):
    d.circle(x, y, 9, "#ffffff", 0.4)


def stars(d, x, y):
    d.polygon(moved(star(13), x, y), "#ffffff", 0.45)


def dashes(d, x, y):
    d.line([(x - 7, y + 9), (x + 7, y - 9)], "#ffffff", 7, 0.4)


def diamonds(d, x, y):
    d.polygon(moved(star(14, 0.7, 4), x, y), "#ffffff", 0.55)


def box(paper, ribbon, pattern):
    d = Drawing()
    d.rounded(0, 0, 240, 190, 18, d.gradient(light(paper, 1.12), light(paper, 0.88)))
    for row in range(3):
        for x in (28, 68, 172, 212):
            pattern(d, x, 54 + row * 46 + (x in (68, 172)) * 20)
    d.rounded(96, 0, 48, 190, 2, d.gradient(*ribbon))
    d.rounded(103, 0, 9, 190, 2, "#ffffff", 0.4)
    d.rounded(0, 0, 240, 28, 10, light(paper, 0.5), 0.3)
    d.rim(light(paper, 0.55), 5)
    return d


def lid(paper, ribbon):
    d = Drawing()
    for side in (1, -1):
        d.blob([(140, 82), (140 + side * 34, 16), (140 + side * 92, 8), (140 + side * 94, 62)], d.gradient(*ribbon))
        d.blob([(140 + side * 22, 68), (140 + side * 46, 36), (140 + side * 72, 32), (140 + side * 68, 56)],
               light(ribbon[1], 0.75), 0.7)
    d.rounded(0, 80, 280, 62, 16, d.gradient(light(paper, 1.25), paper))
    d.rounded(12, 87, 256, 14, 7, "#ffffff", 0.3)
    d.rounded(114, 80, 52, 62, 2, d.gradient(*ribbon))
    d.circle(140, 72, 22, d.gradient(*ribbon))
    d.reach([(140, 4)])  # the loops swing above their points
    d.rim(light(paper, 0.55), 5)
    return d


def heap(*things):
    """Each thing is a present, the middle of its foot, and its size."""
    d = Drawing()
    for name, x, y, size in things:
        d.ellipse(x + 8 * size, y, 150 * size, 20 * size, "#1d4a2a", 0.25)
        d.place(BOXES[name], x - 120 * size, y - 190 * size, size)
        d.place(LIDS[name], x - 140 * size, y - 318 * size, size)
    return d


BOXES, LIDS = {}, {}
for name, paper, ribbon, pattern in (("blue", "#3d84e6", WHITE, stars), ("green", "#35b56a", CORAL, dashes),
                                     ("red", "#ee4f4a", GOLDEN, dots), ("yellow", "#ffc02e", ("#c9a4ff", "#8a55dc"), diamonds)):
    BOXES[name], LIDS[name] = box(paper, ribbon, pattern), lid(paper, ribbon)
    add(f"gift-days/{name}-box", BOXES[name], MIDDLE)
    add(f"gift-days/{name}-lid", LIDS[name], MIDDLE)
    add(f"gift-days/{name}", heap((name, 0, 0, 0.4)), MIDDLE)

add("gift-days/heap", heap(("blue", -58, -8, 0.34), ("green", 60, -6, 0.3), ("red", 0, 14, 0.42)), MIDDLE)


def calendar():
    d = Drawing()
    d.rounded(0, 12, 150, 146, 20, d.gradient("#ffffff", "#f4ead7"))
    d.path("M0 54V32Q0 12 20 12H130Q150 12 150 32V54Z", d.gradient(*CORAL))
    for x in (34, 104):
        d.rounded(x, 0, 12, 32, 6, d.gradient(*GOLDEN))
    d.rim("#8f2a22", 4)
    d.place(heap(("blue", 0, 0, 0.27)), 75, 148)
    return d


add("gift-days/calendar", calendar(), MIDDLE)

garland = Drawing()
garland.reach([(0, 0), (920, 48)])
for swing in range(4):
    left = 10 + swing * 225
    garland.path(f"M{left} 4Q{left + 112.5} 36 {left + 225} 4", line="#fff6dc", width=2.5)
    for flag in range(6):
        corners = [(left + 225 * share, 4 + 64 * share * (1 - share)) for share in ((flag + 0.14) / 6, (flag + 0.86) / 6)]
        tip = ((corners[0][0] + corners[1][0]) / 2, (corners[0][1] + corners[1][1]) / 2 + 24)
        garland.polygon(corners + [tip], FLAGS[(swing * 6 + flag) % len(FLAGS)])
add("gift-days/garland", garland, MIDDLE)

garden = Drawing()
garden.reach([(0, 0), (920, 452)])
garden.rounded(0, 0, 920, 452, 22, garden.gradient("#6cc6f7", "#d7f3ff", "#fff3cf"))
for x, y, size in ((130, 110, 1.1), (760, 90, 0.9), (470, 190, 0.6)):
    for dx, dy, radius in ((-34, 6, 22), (0, -6, 32), (36, 6, 24)):
        garden.ellipse(x + dx * size, y + dy * size, radius * size * 1.3, radius * size, "#ffffff", 0.5)
for top, bend, colours in ((280, -60, ("#c4ecb0", "#a9e08c")), (360, 50, ("#aee678", "#7fcb52"))):
    garden.path(f"M0 {top}Q230 {top + bend} 460 {top}T920 {top}V430Q920 452 898 452H22Q0 452 0 430Z", garden.gradient(*colours))
for index in range(26):
    garden.circle(22 + index * 35, 438 - index * 17 % 22, 3.5, FLAGS[index % 2 * 2 + 1], 0.9)
add("gift-days/garden", garden, MIDDLE)
