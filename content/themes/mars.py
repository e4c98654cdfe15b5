"""The red planet: white modules under glass, joined by tunnels, and what keeps them alive."""

import plants
import props
import roofs
from colours import GLASS, METAL, SLATE, light
from kit import moved, soft
from themes.parts import ball, host, medal, openings, sketch
from themes.town import Theme

HULL, SIGNAL, RUST, ORE = "#f3f6fb", "#f2a33c", "#d9764a", "#b06ff0"


def rocket(d, x, y, size):
    """It stands on the place."""
    sketch(d, x, y, size, ("M-10 -34L-25 -12V2L-10 -8zM10 -34L25 -12V2L10 -8z", "#e2483d"), ("M-8 -10H8L10 -2H-10z", SLATE),
           ("M-11 -9C-20 -50 -14 -80 0 -100C14 -80 20 -50 11 -9Q0 -5 -11 -9z", HULL),
           ("M-11.5 -76Q-7 -90 0 -100Q7 -90 11.5 -76Q0 -72 -11.5 -76zM-2 -30H2V4H-2z", "#e2483d"))
    d.circle(x, y - 56 * size, 7 * size, ball(d, GLASS), 1, SIGNAL, 2.4 * size)


def crystals(d, x, y, size, colour=ORE):
    for dx, tall, turn in ((-7, 0.7, -24), (8, 0.6, 26), (0, 1, 0)):
        for half, tone in (([(0, 2), (-5, 0), (-6, -20), (0, -28)], 1.18), ([(0, 2), (5, 0), (6, -20), (0, -28)], 0.82)):
            d.polygon(moved(half, x + dx * size, y, size * tall, turn), light(colour, tone))


def glass_dome(lot, u, v, height, radius):
    props.cylinder(lot, u, v, height, 6, radius, HULL, "#7fcf62")
    for du, dv in ((-0.3, -0.1), (0.25, -0.2), (0.05, 0.3)):
        plants.crown(lot, *lot.at(u + du * radius, v + dv * radius, height + 6 + 22 * radius), 22 * radius, "#52ad45")
    x, y = lot.at(u, v, height + 6)
    r = radius * 68
    lot.path(f"M{-r:.1f} 0a{r:.1f} {r:.1f} 0 0 1 {2 * r:.1f} 0a{r:.1f} {r / 2:.1f} 0 0 1 {-2 * r:.1f} 0z",
             lot.gradient(("#ffffff", 0.6), ("#9fe0fb", 0.25), ("#4aa6de", 0.6), radial=True), line="#e6f6ff", width=1.4, at=(x, y))
    lot.ellipse(x - 0.42 * r, y - 0.58 * r, 0.16 * r, 0.2 * r, "#ffffff", 0.7)


class Mars(Theme):
    name, ground, paving, water = "mars", "#e89a6a", "#c9d3e0", "#6fd8f0"
    wall, plinth = HULL, SLATE
    colours = ("#3d94e6", SIGNAL, "#2bb5a6", "#e2483d")
    window, signs, sky = {"bars": False, "width": 0.26, "tall": 12, "frame": METAL}, ("fork", "star"), ("#241f5c", "#e8805a")
    moods = "worried", "surprised"

    def yard(self, lot):
        """With the tunnels' mouths, where settings/traffic.xml has them."""
        lot.pavement("#9aa6bd")
        for area in ((0, 1.33, 1.33, 1.67), (1.33, 0, 1.67, 1.33), (1.33, 1.33, lot.width, 1.67), (1.33, 1.67, 1.67, lot.depth)):
            lot.box(*area, 10, "#dde7f2", shadow=False)
        for area in ((lot.width - 0.08, 1.3, lot.width, 1.7), (1.3, lot.depth - 0.08, 1.7, lot.depth)):
            lot.box(*area, 13, SIGNAL, shadow=False)

    def roof(self, box, colour):
        roofs.flat(box, colour, 2, floor="#dfe6f0")
        glass_dome(box.lot, *box.centre(), box.roof, 0.36 * box.right.length)

    def tower(self, lot, u, v, tall, colour):
        props.cylinder(lot, u, v, 2, tall - 20, 0.15, HULL, texture=14)
        props.cylinder(lot, u, v, tall - 22, 5, 0.3, colour)
        props.cylinder(lot, u, v, tall - 17, 12, 0.27, GLASS)
        roofs.dome(lot, u, v, tall - 5, 0.3, HULL, 0.5, 0)

    def hut(self, lot, u, v, size, colour):
        props.cylinder(lot, u, v, 2, 22 * size, 0.6 * size, HULL, colour)
        roofs.dome(lot, u, v, 2 + 24 * size, 0.55 * size, light(colour, 1.1), 0.8)
        x, y = lot.at(u, v)
        openings(lot, x, y + 4 * size, 0.8 * size, colour)

    def stall(self, lot, u, v, colour):
        props.cylinder(lot, u + 0.3, v + 0.25, 2, 14, 0.42, colour)
        glass_dome(lot, u + 0.3, v + 0.25, 16, 0.42)

    def plant(self, lot, u, v, size):
        lot.post(u, v, 2, 34 * size, SLATE, 3)
        sketch(lot, *lot.at(u, v, 34 * size), size, ("M-13 -14C-16 4 4 10 14 0z", HULL), ("M0 -7L7 -18L9 -16L2 -6z", "#e2483d"))

    def trinket(self, lot, u, v):
        props.cylinder(lot, u, v, 2, 13, 0.08, self.colours[1], HULL)

    def centrepiece(self, d, x, y, size):
        d.line([(x, y), (x, y - 26 * size)], METAL, 4)
        d.circle(x, y - 40 * size, 17 * size, ball(d, "#4aa6ee"))
        sketch(d, x, y - 40 * size, size, ("M-12 -8Q-2 -18 2 -8Q-6 -2 -4 8Q-12 2 -12 -8zM5 -2Q14 -6 14 3Q10 14 5 8z", "#6fc24a"))

    def coin(self, d):
        medal(d, ("#ffffff", "#8fa6c8", "#44567a"))
        d.circle(40, 41, 16, ball(d, "#f0703c"))
        d.path("M24 40C4 56 70 46 57 33", "none", 1, "#fff0a0", 3.5)

    def points(self, d):
        crystals(d, 40, 70, 2.3)
        d.rim("#4f2a8f", 2)

    def host(self, mood):
        def helmet(f):
            f.circle(0, 0, 100, "#9fdcfb", 0.14)
            f.circle(0, 0, 100, "none", 1, "#dfe8f5", 10)
            f.curve("M-80 -26C-72 -56 -50 -78 -24 -86", "#ffffff", 11, 0.6)

        f = host(mood, "deep", "oval", "#e9eef7", SIGNAL, helmet, "#2a2230", "#5a3a22", behind=84, nose="broad", brow=6, lips="#b8504a")
        rocket(f, 56, 416, 1.2)
        return f


def oxygen_plant(lot, level):
    theme = Mars()
    theme.yard(lot)
    for u, v in ((0.5, 0.5), (1.25, 0.45), (0.45, 1.25))[:level]:
        props.cylinder(lot, u, v, 2, 62, 0.27, "#7fd0f5", texture=20)
        roofs.dome(lot, u, v, 64, 0.27, HULL, ribs=0, ball=False)
    props.cylinder(lot, 1.25, 1.25, 2, 22, 0.42, HULL, SLATE)
    x, y = lot.at(1.25, 1.25, 46)
    lot.circle(x, y, 29, ball(lot, "#4ab8f0"))
    for dx, dy, r in ((-6, 2, 9), (9, -6, 6), (8, 11, 4)):
        lot.circle(x + dx, y + dy, r, "#ffffff", 0.35, "#ffffff", 2)


def solar_field(lot, level):
    Mars().yard(lot)
    props.cylinder(lot, 0.45, 0.45, 2, 30 + 18 * level, 0.2, "#ffd23c", texture=10)
    x, y = lot.at(0.45, 0.45, 48 + 18 * level)
    soft(lot, moved([(3, -14), (-8, 2), (-1, 2), (-3, 14), (8, -3), (1, -3)], x, y), "#ffe45c", "#f59a1e", 1.5)
    for u, v in ((1.0, 0.2), (0.15, 1.05), (1.0, 1.05)):
        at = lambda a, b: lot.at(u + 0.75 * a, v + 0.65 * b, 36 + 4 * level - 20 * b)
        lot.post(u + 0.38, v + 0.35, 2, 26, SLATE, 5)
        lot.polygon([at(0, 0), at(1, 0), at(1, 1), at(0, 1)], lot.gradient("#6fa8f5", "#2b4fa8"), line=HULL, width=2.4)
        lot.strokes([line for k in (1, 2) for line in ([at(k / 3, 0), at(k / 3, 1)], [at(0, k / 3), at(1, k / 3)])], "#cfe6ff", 1)


def refinery(lot, level):
    theme = Mars()
    theme.yard(lot)
    for k in range(level):
        props.cylinder(lot, 0.5 + 0.6 * k, 0.45, 2, 130 - 16 * k, 0.22, METAL, ORE, 16)
    works = lot.box(0.35, 0.9, 2.0, 2.3, 54, HULL)
    works.plinth(SLATE)
    works.floors(1, 24, **theme.window)
    roofs.flat(works, ORE, floor="#8794ab")
    crystals(lot, *lot.at(1.2, 1.6, works.roof), 1.4 + 0.3 * level)
    for u, v in ((2.5, 0.7), (2.5, 2.4), (0.7, 2.65))[:level]:
        props.cylinder(lot, u, v, 2, 16, 0.3, SIGNAL, "#5a4a6a")
        crystals(lot, *lot.at(u, v, 16), 0.9)


def landing_pad(lot, u, v):
    props.cylinder(lot, u, v, 2, 16, 0.95, SLATE, "#dfe6f0")
    lot.ellipse(*lot.at(u, v, 18), 52, 26, "#56607a", 1, SIGNAL, 5)


def launch_platform(theme, lot, level):
    """Its rocket flies, so it is a picture of its own."""
    for storey in range(3 + level):
        mast = lot.box(1.3, 0.15, 1.75, 0.6, 28, theme.colours[3], base=2 + 28 * storey)
        for wall in (mast.left, mast.right):
            lot.strokes([[wall.at(0.03, 2), wall.at(0.42, 26), wall.at(0.03, 26), wall.at(0.42, 2)]], HULL, 1.8)
    for u, v in ((2.55, 0.45), (0.45, 2.55))[:level]:
        theme.hut(lot, u, v, 0.55, theme.colours[0])
    landing_pad(lot, 1.6, 1.6)


def monument(lot):
    theme = Mars()
    lot.pavement()
    lot.field(0.3, 0.3, 2.7, 2.7, RUST, 1.0, height=4)
    theme.tower(lot, 2.45, 0.55, 96, theme.colours[1])
    glass_dome(lot, 0.6, 2.1, 4, 0.5)
    props.cylinder(lot, 1.45, 1.4, 4, 18, 0.7, HULL, SLATE)
    rocket(lot, *lot.at(1.45, 1.4, 22), 2.2)
    crystals(lot, *lot.at(2.45, 1.9, 4), 1.1)
    theme.centrepiece(lot, *lot.at(2.1, 2.55, 4), 0.7)
