"""The four treasure chests. The game turns them, and all their pictures are made of the same solids."""

import math
import pickle
from pathlib import Path

import cache
import colours
import loops
import outline
import portrait
import solids
import svg
from colours import light
from solids import Solid, tone

GLEAM = (0.3, 0.46, 0.62, 0.78, 0.94, 1.0, 0.9, 1.12, 1.5)  # of metal: a dark streak beside the glint
FACET = (0.4, 0.6, 0.8, 1.0, 0.86, 1.08, 1.5)


WIDTH, DEPTH, HEIGHT = 98, 62, 88  # from the middle to the sides, to front and back, and up to the lid
PANEL, DARK_PANEL, METAL, JEWEL, COIN, RUBY, SAPPHIRE, INSIDE = range(8)


class Kind:
    def __init__(self, panels, metal, jewel=None, crest=None, grain=()):
        self.tones = [  # in the order of their names above
            tone(panels, grain=grain), tone(panels, 0.36, 0.54, 0.7, 0.84, 0.96, 1.08, grain=grain), tone(metal, *GLEAM),
            tone(jewel or "#33262a", *FACET), tone("#ffc22e", *GLEAM), tone("#e2463b", *FACET), tone("#3fb0f2", *FACET),
            tone(panels, 0.2, 0.28, 0.36, 0.46, 0.56, 0.66)]
        self.jewel = jewel  # none: a keyhole
        self.crest = crest  # what stands on the lid
        self.rim = light(panels, 0.45)


def gem(shade, radius, height):
    """Cut, its point upwards."""
    profile = [(0.01, height), (radius * 0.62, height), (radius, height * 0.4), (radius * 0.9, 0)]
    return Solid().lathe(profile, shade, 8, smooth=False)


def rivet():
    return Solid().lathe([(0.01, 4.2), (3.6, 3.3), (6, 0)], METAL, 8)


def coin():
    return Solid().lathe([(0.01, 2), (9, 2), (10, 3), (13, 2.5), (13, -2)], COIN, 10)


def crown():
    d = Solid().lathe([(21, 12), (24, 0), (24, -6)], METAL, 12).lathe([(16, -6), (21, 12)], METAL, 12)
    for k in range(6):
        angle = math.tau * (k + 0.5) / 6
        x, z = 22 * math.cos(angle), 22 * math.sin(angle)
        d.add(Solid().lathe([(0.01, 28), (9, 4)], METAL, 6), (x, 0, z))
        d.add(Solid().lathe([(0.01, 6), (5.5, 0), (0.01, -6)], JEWEL, 6), (x, 31, z))
    return d


def brilliant():
    d = Solid().lathe([(0.01, 44), (17, 44), (27, 31), (0.01, 0)], JEWEL, 8, smooth=False)
    return d.lathe([(13, 9), (17, -3)], METAL, 8)


KINDS = {
    "wooden": Kind("#b8743a", "#93a1b3", grain={2: 0.07, 5: 0.1}),
    "silver": Kind("#8fa6c4", "#d7e2ee", "#2f7fe8"),
    "gold": Kind("#ee9417", "#ffcf3f", "#e8342f", crown),
    "diamond": Kind("#35aeea", "#a9e6ff", "#e04fd0", brilliant),
}


def body():
    d = Solid()
    for row in range(3):
        d.box((-WIDTH + 8, 8 + 25 * row, -DEPTH + 7), (WIDTH - 8, 33 + 25 * row, DEPTH - 7), (PANEL, DARK_PANEL)[row % 2], 3)
    d.box((-WIDTH - 3, 0, -DEPTH - 3), (WIDTH + 3, 14, DEPTH + 3), METAL)
    for side in (-1, 1):
        d.box((-WIDTH, HEIGHT - 12, side * (DEPTH - 6) - 6), (WIDTH, HEIGHT, side * (DEPTH - 6) + 6), METAL)
        d.box((side * (WIDTH - 6) - 6, HEIGHT - 12, -DEPTH), (side * (WIDTH - 6) + 6, HEIGHT, DEPTH), METAL)
        for end in (-1, 1):
            x, z = side * (WIDTH - 10), end * (DEPTH - 10)
            d.box((x - 12, 2, z - 12), (x + 12, HEIGHT - 3, z + 12), METAL, 5)
            d.box((x - 17, -9, z - 17), (x + 17, 9, z + 17), METAL, 6)
        for y in (28, 58):
            d.add(rivet(), (side * (WIDTH - 10), y, -DEPTH - 2), about_x=-90)
    d.box((-27, 30, -DEPTH - 4), (27, HEIGHT - 4, -DEPTH + 8), METAL, 5)
    d.box((-19, 37, -DEPTH - 5.5), (19, HEIGHT - 11, -DEPTH + 8), DARK_PANEL, 1.5)
    return d


def lid(kind):
    """Its hinge is the x axis."""
    d = Solid()
    staves = 7
    for k in range(staves):
        angle = 180 * (k + 0.5) / staves
        half = math.tan(math.pi / 2 / staves) * (DEPTH - 7) + 1
        stave = Solid().box((-WIDTH + 8, DEPTH - 15, -half), (WIDTH - 8, DEPTH - 7, half), (PANEL, DARK_PANEL)[k % 2], 2.5)
        d.add(stave, (0, 10, 0), about_x=angle - 90)
    for side in (-1, 1):
        x = side * (WIDTH - 12)
        wall = Solid().arch(x - 5, x + 5, -3, DEPTH - 9, DARK_PANEL)
        band = Solid().arch(side * (WIDTH - 10) - 12, side * (WIDTH - 10) + 12, DEPTH - 14, DEPTH + 1, METAL, 4)
        d.add(wall, (0, 8, 0)).add(band, (0, 8, 0))
        d.box((-WIDTH - 2, 0, side * (DEPTH - 6) - 8), (WIDTH + 2, 13, side * (DEPTH - 6) + 8), METAL)
        d.box((side * (WIDTH - 6) - 8, 0, -DEPTH), (side * (WIDTH - 6) + 8, 13, DEPTH), METAL)
        for angle in (35, 80):
            d.add(Solid().add(rivet(), (0, DEPTH, 0)), (side * (WIDTH - 10), 8, 0), about_x=angle - 90)
    d.add(Solid().arch(-15, 15, DEPTH - 14, DEPTH + 2, METAL, 4), (0, 8, 0))
    d.add(Solid().arch(-WIDTH + 14, WIDTH - 14, DEPTH - 20, DEPTH - 15, INSIDE, 1), (0, 8, 0))
    d.box((-20, -26, -DEPTH - 11), (20, 20, -DEPTH + 3), METAL, 6)
    if kind.jewel:
        d.add(gem(JEWEL, 17, 9), (0, -3, -DEPTH - 10), about_x=-90)
    else:
        d.add(Solid().lathe([(0.01, 1), (7, 1), (7, 0)], JEWEL, 10), (0, 0, -DEPTH - 11), about_x=-90)
        d.box((-3.5, -16, -DEPTH - 12), (3.5, 0, -DEPTH - 8), JEWEL, 0.5)
    if kind.crest:
        d.add(kind.crest(), (0, 8 + DEPTH, 0))
    return Solid().add(d, (0, 0, -DEPTH + 4))


def treasure():
    """What lies in it, up to a little over the rim."""
    d = Solid().box((-WIDTH + 11, HEIGHT - 12, -DEPTH + 11), (WIDTH - 11, HEIGHT - 5, DEPTH - 11), COIN, 0.5)
    heap = Solid().lathe([(0.01, 20), (34, 17), (62, 8), (80, -6)], COIN, 14)
    for place, normal, shade in heap.corners:
        d.corners.append(((place[0], place[1] + HEIGHT - 10, place[2] * 0.62), normal, shade))
    d.triangles += heap.triangles
    for k in range(20):
        angle, far = k * 2.4, math.sqrt((k + 0.5) / 20)
        x, z = 74 * far * math.cos(angle), 42 * far * math.sin(angle)
        y = HEIGHT + 12 - 20 * far * far + k * 7 % 5
        if k % 6 == 4:
            d.add(gem(RUBY + k % 4 // 2, 9, 9), (x, y, z), about_x=-35, about_z=k * 37 % 40 - 20)
        else:
            d.add(coin(), (x, y, z), about_x=-k * 29 % 50 - 10, about_z=k * 47 % 60 - 30)
    return d


def spill():
    """What has fallen out and lies around it."""
    d = Solid()
    places = ((-148, -30), (-122, -78), (-166, -64), (-186, -20), (-96, -100), (126, -86), (152, -40), (176, -72),
              (190, -26), (100, -104))
    for k, (x, z) in enumerate(places):
        thing = gem(RUBY + k // 4 % 2, 9, 8) if k % 4 == 3 else coin()
        d.add(thing, (x, -4 + k % 3, z), about_x=-k * 31 % 26, about_z=k * 23 % 30 - 15)
    return d.add(coin(), (-117, 4, -48), about_z=58).add(coin(), (120, 4, -30), about_z=-62)


def parts(name):
    return {"body": body(), "lid": lid(KINDS[name]), "treasure": treasure(), "spill": spill()}


def model(name):
    """The file that the game loads."""
    return "".join(part.text(title, len(KINDS[name].tones)) for title, part in parts(name).items()) + "end\n"


def chest(name, opened=0):
    """All of it, the lid opened by so many degrees."""
    pieces = parts(name)
    whole = Solid().add(pieces["body"])
    if opened:
        whole.add(pieces["treasure"])
    return whole.add(pieces["lid"], (0, HEIGHT, DEPTH - 4), about_x=opened)


def drawn(name, size, opened=0, about_y=28, about_x=-22, rim=None):
    """Its picture. That takes seconds, so it is kept until one of the files that make it changes."""
    look = size, about_y, about_x, rim
    files = __file__, loops.SOURCE, *(module.__file__ for module in (colours, outline, portrait, solids, svg))
    key = cache.digest(repr((name, opened, look)), *(Path(file).read_bytes() for file in files))
    return pickle.loads(cache.made(key, lambda: pickle.dumps(portrait.picture(chest(name, opened), KINDS[name].tones, *look))))
