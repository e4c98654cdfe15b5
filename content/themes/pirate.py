"""Pirate Cove: houses of ship's planks under sailcloth and straw, barrels to live in, and lookouts."""

import plants
import props
import roofs
from colours import DARK_WOOD, GOLD, WOOD
from themes.parts import ball, host, medal, openings, sketch
from themes.town import Theme

STRAW, TAR = "#edc36a", "#3a3f5c"


def skull(d, x, y, size, ground=TAR):
    sketch(d, x, y, size, ("M-10 -2C-10 -15 10 -15 10 -2Q10 3 6 5V10H-6V5Q-10 3 -10 -2z", "#ffffff"))
    for dx in (-4, 4):
        d.circle(x + dx * size, y - size, 2.8 * size, ground)
    d.polygon([(x, y + 2 * size), (x + 1.5 * size, y + 5 * size), (x - 1.5 * size, y + 5 * size)], ground)


def mast(d, x, y, size, colour):
    sketch(d, x, y, size, ("M-2 0V-84H2V0z", DARK_WOOD), ("M-22 -68L22 -60Q14 -42 24 -20L-24 -28Q-32 -48 -22 -68z", "#fff6e0"),
           ("M-11 -66L0 -64Q-8 -44 0 -24L-12 -26Q-20 -46 -11 -66zM11 -62L22 -60Q14 -42 24 -20L12 -22Q3 -42 11 -62z", colour),
           ("M2 -84L22 -79L2 -73z", TAR))


def treasure(lot, u, v, side):
    box = lot.box(u, v, u + 1.4 * side, v + side, side * 55, "#b9623a", texture="planks")
    box.band(side * 48, 2, GOLD, 0.01)
    for k in range(9):
        lot.circle(*lot.at(u + side * (0.25 + 0.45 * (k % 3)), v + side * (0.2 + 0.3 * (k // 3)), box.top + 2 * (k % 2)),
                   side * 18, ball(lot, GOLD))


class Pirate(Theme):
    name, ground, paving, water = "pirate", "#fbe9b8", "#d9ab72", "#4fd8dc"
    wall, texture, plinth = "#e3b27a", "planks", DARK_WOOD
    colours = ("#e2423b", "#22a8a8", "#35558f", "#f09a2e")
    window, signs, sky = {"shutters": "#22a8a8", "width": 0.15}, ("fish", "anchor"), ("#2fa8e8", "#c9f5ee")

    def roof(self, box, colour):
        roofs.hip(box, colour, 34, 0.17)
        x, y = box.lot.at(*box.centre(), box.top + 31)
        mast(box.lot, x, y, 0.5 * box.left.length, colour)

    def tower(self, lot, u, v, tall, colour):
        lot.round_shadow(u, v, 20)
        x, y = lot.at(u, v)
        legs = [[(x + 1.5 * dx, y + dy), (x + dx, y - tall + 20)] for dx, dy in ((-12, 0), (12, 0), (0, 9))]
        braces = [[(x + side * 15, y - low), (x - side * 14, y - low - 22)] for low in range(4, tall - 36, 24) for side in (-1, 1)]
        lot.strokes(braces, WOOD, 2.4)
        lot.strokes(legs, DARK_WOOD, 4)
        props.cylinder(lot, u, v, tall - 24, 16, 0.3, WOOD, DARK_WOOD, 5)
        lot.strokes([[(x + dx, y - tall + 8), (x + dx, y - tall - 14)] for dx in (-17, 17)], DARK_WOOD, 2.5)
        roofs.cone(lot, u, v, tall + 14, 0.38, 30, colour, flag=TAR)

    def hut(self, lot, u, v, size, colour):
        x, y = lot.at(u, v)
        props.cylinder(lot, u, v, 2, 48 * size, 0.52 * size, WOOD, texture=7)
        openings(lot, x, y, size, colour)
        roofs.cone(lot, u, v, 50 * size, 0.68 * size, 46 * size, STRAW, flag=colour)

    def plant(self, lot, u, v, size):
        plants.palm(lot, u, v, size * 1.1, 6 if u > v else -7)

    def trinket(self, lot, u, v):
        treasure(lot, u - 0.12, v - 0.1, 0.17) if u > v else props.barrel(lot, u, v)

    def centrepiece(self, d, x, y, size):
        mast(d, x, y - 8 * size, size * 0.8, self.colours[0])
        sketch(d, x, y, size, ("M-30 -24L-16 -16H14L18 -22H30Q28 2 12 3H-12Q-24 0 -30 -24z", "#b9623a"))

    def coin(self, d):
        medal(d, ("#fff0a0", "#e89a1e", "#94500b"))
        skull(d, 40, 42, 1.7, "#94500b")

    def host(self, mood):
        def hat(f):
            f.circle(-62, 34, 9, "none", 1, GOLD, 4.5)
            f.shape("M-108 -34C-78 -44 -66 -104 0 -106C66 -104 78 -44 108 -34Q0 -12 -108 -34z", f.gradient("#545b85", TAR), 1, GOLD, 6)
            skull(f, 0, -64, 2.0)

        return host(mood, "tan", "square", "#d8403a", "#fff6e0", hat, "#3b2a33", "#2bb5a6", behind=104, nose="snub", mouth="grin", brow=8)


def monument(lot):
    theme = Pirate()
    theme.yard(lot)
    props.water(lot, 0.2, 0.7, 2.85, 2.4, theme.water, "#f0d7a4", 0.7)
    theme.plant(lot, 0.35, 0.35, 1.4)
    theme.tower(lot, 2.5, 0.4, 96, theme.colours[1])
    hull = lot.box(0.5, 1.15, 2.2, 1.95, 40, "#b9623a", base=6, texture="planks")
    lot.polygon([lot.at(2.2, 1.95, 6), lot.at(2.55, 1.55, 6), lot.at(2.95, 1.55, 56), lot.at(2.2, 1.95, 46)], "#a4532f")
    lot.polygon([lot.at(2.2, 1.95, 46), lot.at(2.95, 1.55, 56), lot.at(2.2, 1.15, 46)], "#d98f62", line=GOLD, width=2.5)
    hull.left.ledge(0, 1.7, 36, 4, GOLD, 0.02)
    for k in range(5):
        hull.left.disc(0.25 + 0.3 * k, 22, 6, GOLD, 0.01)
        hull.left.disc(0.25 + 0.3 * k, 22, 4, TAR, 0.02)
    cabin = lot.box(0.45, 1.15, 1.0, 1.95, 30, theme.colours[0], base=hull.top)
    cabin.floors(1, 9, left=1, right=2, width=0.16, tall=12, lit=True)
    roofs.flat(cabin, GOLD, 1, floor="#e3b27a")
    mast(lot, *lot.at(1.4, 1.55, 46), 2.0, TAR)
    mast(lot, *lot.at(2.1, 1.55, 46), 1.4, theme.colours[0])
    treasure(lot, 1.4, 2.5, 0.32)
    props.barrel(lot, 2.2, 2.7)
    theme.plant(lot, 0.35, 2.7, 0.9)
