"""Pumpkin Hollow: half-timbered houses under pointed hats, in the colours of autumn."""

import plants
import props
import roofs
from colours import CREAM, DARK_WOOD, GOLD, light
from themes.parts import arch, ball, host, openings, sketch, tower_windows
from themes.town import Theme

RIND, LEAVES = "#ff9330", ("#f2783a", "#e2503b", "#ffb63d")


def pumpkin(d, x, y, r, colour=RIND):
    """It rests on the place."""
    for dx, width, tone in ((0.55, 0.48, 0.8), (-0.55, 0.48, 0.98), (0.3, 0.45, 0.9), (-0.3, 0.45, 1.04), (0, 0.36, 1.02)):
        d.ellipse(x + dx * r, y - r * (0.42 + 0.14 * abs(dx)), width * r, r * (0.84 - 0.16 * abs(dx)),
                  ball(d, light(colour, tone)))
    sketch(d, x, y - 1.14 * r, r / 40, ("M-6 2C-5 -8 -2 -16 8 -20L12 -14C6 -11 5 -6 6 2Q0 6 -6 2z", "#5f9a3c"),
           ("M4 0C12 -12 26 -8 30 2C20 8 10 8 4 0z", "#6fc24a"))


class Pumpkin(Theme):
    name, ground, paving = "pumpkin", "#cfd468", "#f0d7a4"
    colours = ("#8a55c4", "#f07a32", "#2fa79a", "#d8483f")
    window, signs, sky = {"flowers": "#ffb63d"}, ("bread", "cup"), ("#8f6fd8", "#ffc98a")

    def dress(self, box):
        for wall in (box.left, box.right):
            beams = [[wall.at(along, 0), wall.at(along, wall.height)] for along in (0.03, wall.length - 0.03)]
            for height in range(42, wall.height + 1, 38):
                beams += [[wall.at(0, height), wall.at(wall.length, height)], [wall.at(0.03, height - 14), wall.at(0.18, height)],
                          [wall.at(wall.length - 0.03, height - 14), wall.at(wall.length - 0.18, height)]]
            box.lot.strokes(beams, wall.shade(DARK_WOOD), 3)

    def roof(self, box, colour):
        rise = 44 * box.left.length
        roofs.gable(box, colour, rise, along="v").window(box.left.length / 2, box.left.height + 8, 0.16, 12, arch=True)
        roofs.chimney(box.lot, box.u1 - 0.22, box.v0 + 0.35, box.top + rise * 0.35, 30, smoke=True)

    def tower(self, lot, u, v, tall, colour):
        props.cylinder(lot, u, v, 2, tall, 0.27, "#e6d6bd", texture=9)
        x, y = lot.at(u, v, 2)
        tower_windows(lot, x, y, tall)
        lot.ellipse(x, y - tall, 31, 14, ball(lot, colour))
        sketch(lot, x, y - tall, 1, ("M-19 -2C-12 -26 -8 -54 8 -64L22 -52L9 -52C9 -34 14 -18 19 -2Q0 11 -19 -2z", colour),
               ("M-19 -2L-16 -10Q0 1 16 -10L19 -2Q0 11 -19 -2z", GOLD))

    def hut(self, lot, u, v, size, colour):
        x, y = lot.at(u, v)
        lot.round_shadow(u, v, 46 * size, slant=0.15)
        pumpkin(lot, x, y, 48 * size, RIND if size > 0.8 else "#ffd98a")
        openings(lot, x, y + 2 * size, size, colour)
        arch(lot, x - 6 * size, y - 26 * size, 12 * size, 14 * size)

    def plant(self, lot, u, v, size):
        plants.tree(lot, u, v, size, LEAVES[round(7 * u + 3 * v) % 3])

    def trinket(self, lot, u, v):
        lot.round_shadow(u, v, 10)
        x, y = lot.at(u, v)
        pumpkin(lot, x - 3, y - 2, 9)
        pumpkin(lot, x + 7, y + 2, 6, "#ffd35c")

    def centrepiece(self, d, x, y, size):
        sketch(d, x, y, size, ("M-2 0V-40H2V0z", DARK_WOOD), ("M-28 -42L-22 -38L-29 -33H29L22 -38L28 -42z", GOLD),
               ("M-21 -43H21V-33H9L12 -14L4 -18L0 -13L-5 -18L-12 -14L-9 -33H-21z", "#3d84e6"))
        pumpkin(d, x, y - 46 * size, 11 * size)
        sketch(d, x, y - 50 * size, size, ("M-7 0l3 -4l2 4zM2 0l2 -4l3 4zM-6 3Q0 6 6 3Q0 10 -6 3z", "#6b3418"),
               ("M-17 -6L-7 -10L2 -28L8 -10L17 -6Q0 -2 -17 -6z", self.colours[0]))

    def coin(self, d):
        pumpkin(d, 40, 58, 35)
        d.rim("#8a3f0c", 2)

    def host(self, mood):
        def hat(f):
            f.ellipse(0, -44, 104, 21, ball(f, "#7a4bb8"))
            sketch(f, 0, -47, 0.92, ("M-62 0C-40 -40 -24 -80 24 -88L66 -58L30 -60C36 -36 50 -20 62 0Q0 22 -62 0z", "#8a55c4"),
                   ("M-62 0L-52 -18Q0 2 50 -18L62 0Q0 22 -62 0z", RIND))

        f = host(mood, "fair", "heart", "#7a4bb8", RIND, hat, "#d9622b", behind=98, brow=6)
        pumpkin(f, 66, 416, 44)
        return f


def monument(lot):
    theme = Pumpkin()
    theme.yard(lot)
    props.path(lot, 1.3, 2.0, 1.75, 2.94, theme.paving)
    theme.plant(lot, 0.35, 0.4, 1.4)
    theme.tower(lot, 2.4, 0.65, 130, theme.colours[2])
    theme.tower(lot, 0.55, 2.0, 96, theme.colours[0])
    theme.hut(lot, 1.55, 1.5, 1.6, theme.colours[0])
    x, y = lot.at(1.55, 1.5, 92)
    pumpkin(lot, x, y, 44, "#ffb63d")
    sketch(lot, x, y - 24, 3.2, ("M-8 0l3 -5l3 5zM2 0l3 -5l3 5zM-8 3L-3 4L-2 6L0 4L2 6L3 4L8 3Q0 13 -8 3z", light(CREAM, 1.1)))
    for place in ((2.65, 1.9), (0.8, 2.72), (2.2, 2.7), (2.7, 2.55)):
        theme.trinket(lot, *place)
