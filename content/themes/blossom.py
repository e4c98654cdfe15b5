"""Blossom Isle: white walls and red posts under swept roofs, lanterns and flowering trees."""

import math

import plants
import props
from colours import GOLD, STONE, WHITE, light
from themes.parts import ball, host, medal, sketch
from themes.town import Theme

LACQUER, PETALS = "#e2483d", ("#f8bfd4", "#f3adc6", "#fcd9e4")


def swept_roof(box, colour, rise, overhang=0.2):
    lot, top = box.lot, box.top
    north, east, south, west = ((box.u0 - overhang, box.v0 - overhang), (box.u1 + overhang, box.v0 - overhang),
                                (box.u1 + overhang, box.v1 + overhang), (box.u0 - overhang, box.v1 + overhang))
    place = lambda a, b, height: "%.1f %.1f" % lot.at((a[0] + b[0]) / 2, (a[1] + b[1]) / 2, top + height)
    middle = box.centre()
    tip = place(middle, middle, rise)
    for a, b, tone in ((north, west, 1.1), (east, north, 0.95), (west, south, 1.0), (south, east, 0.76)):
        eaves = f"M{place(a, a, 6)}Q{place(a, b, -9)} {place(b, b, 6)}"
        lot.path(f"{eaves}Q{place(b, middle, 6)} {tip}Q{place(a, middle, 6)} {place(a, a, 6)}z",
                 lot.gradient(light(colour, tone * 1.1), light(colour, tone * 0.92)))
        if south in (a, b):
            for k in range(1, 8):
                foot = tuple(p + (q - p) * k / 8 for p, q in zip(a, b))
                lot.path(f"M{place(foot, foot, 6 - 30 * k * (8 - k) / 64)}Q{place(foot, middle, 4)} {tip}", "none", 0.35,
                         light(colour, 0.55), 1)
            lot.path(eaves, "none", 1, light(GOLD, tone), 2.6)
    lot.circle(*lot.at(*middle, top + rise + 2), 3.6, ball(lot, GOLD))


def lantern(d, x, y, size=1.0, colour=LACQUER):
    d.rounded(x - 3 * size, y - 7 * size, 6 * size, 14 * size, size, GOLD)
    d.ellipse(x, y, 6.4 * size, 5.6 * size, ball(d, colour))
    d.ellipse(x, y, 2.6 * size, 5.4 * size, "#ffe9a0", 0.45)


def flower(d, x, y, r, colour=PETALS[0]):
    for k in range(5):
        d.circle(x + 0.56 * r * math.sin(math.tau * k / 5), y - 0.56 * r * math.cos(math.tau * k / 5), 0.44 * r, ball(d, colour))
    d.circle(x, y, 0.3 * r, ball(d, GOLD))


class Blossom(Theme):
    name, ground, paving, water = "blossom", "#b4e388", "#efe6d6", "#63d3dc"
    wall, plinth = WHITE, "#b9b5b0"
    colours = ("#2fa79a", "#4a66b0", "#e2607f", "#e8833a")
    window, signs, sky = {"frame": LACQUER}, ("cup", "flower"), ("#8fc9f5", "#ffe0ec")
    moods = "worried", "surprised"

    def dress(self, box):
        for wall in (box.left, box.right):
            for along in (0, wall.length - 0.06):
                wall.quad(along, 0, 0.06, wall.height, wall.shade(LACQUER))
            for height in range(wall.height - 6, 20, -38):
                wall.quad(0, height, wall.length, 4, wall.shade(LACQUER))

    def roof(self, box, colour):
        lantern(box.lot, *box.left.at(-0.12, box.left.height - 10, 0.15))
        lantern(box.lot, *box.right.at(box.right.length + 0.12, box.left.height - 10, 0.15))
        swept_roof(box, colour, 26 + 20 * box.left.length)

    def pagoda(self, lot, u, v, half, tiers, colour, storey=32):
        for tier in range(tiers):
            side = half * (1 - 0.11 * tier)
            box = lot.box(u - side, v - side, u + side, v + side, storey - 6 * bool(tier), WHITE,
                          base=2 + storey * tier + 6 * bool(tier))
            self.dress(box)
            count = max(1, round(side * 4))
            box.floors(1, 5, left=count, right=count, width=0.13, tall=11, lit=True, frame=LACQUER)
            swept_roof(box, colour, 20 + 34 * side if tier == tiers - 1 else 12, 0.1 + half / 5)

    def tower(self, lot, u, v, tall, colour):
        self.pagoda(lot, u, v, 0.23, round(tall / 32), colour)

    def hut(self, lot, u, v, size, colour):
        half = 0.42 * size
        if size < 0.8:
            return self.pagoda(lot, u, v, half, 1, colour)
        self.house(lot, (u - half, v - half, u + half, v + half), 1, colour)

    def plant(self, lot, u, v, size):
        plants.cherry(lot, u, v, size, PETALS[round(7 * u + 3 * v) % 3])

    def trinket(self, lot, u, v):
        lot.round_shadow(u, v, 7)
        sketch(lot, *lot.at(u, v), 1, ("M-6 1L-2 -3V-11H2V-3L6 1z", STONE), ("M-4 -11V-18H4V-11z", "#ffe08a"),
               ("M-9 -17Q-3 -19 0 -25Q3 -19 9 -17z", "#a9a8b0"))

    def centrepiece(self, d, x, y, size):
        sketch(d, x, y, size, ("M-17 -3L-15 -48H-10L-11 -3zM11 4L10 -44H15L17 4zM-22 -41L22 -34V-29L-22 -36z", LACQUER),
               ("M-29 -58Q0 -46 29 -50L26 -42Q0 -40 -26 -50z", "#3a4660"))

    def coin(self, d):
        medal(d, ("#d5fbe6", "#3fbf94", "#1a7a5e"))
        lantern(d, 40, 41, 3)

    def points(self, d):
        flower(d, 40, 42, 36)
        d.rim("#b03a6c", 2)

    def host(self, mood):
        def pins(f):
            f.line([(-48, -116), (50, -84)], GOLD, 6)
            f.circle(0, -98, 30, f.hair_fill())
            flower(f, 52, -50, 24)

        f = host(mood, "fair", "round", "#f56fa5", "#fff6e0", pins, "#33283f", "#6a4a3a", behind=40, nose="button", mouth="small", brow=5,
                 broad=50, lips="#d8385f")
        lantern(f, 62, 384, 5.6)
        return f


def monument(lot):
    theme = Blossom()
    theme.yard(lot)
    props.path(lot, 1.2, 2.0, 1.7, 2.94, theme.paving)
    props.water(lot, 2.05, 1.7, 2.88, 2.88, theme.water, corner=0.35)
    for place in ((0.35, 0.4), (2.6, 0.4), (0.3, 2.2)):
        theme.plant(lot, *place, 1.4)
    theme.pagoda(lot, 1.4, 1.35, 0.68, 5, "#e8a92e", 44)
    theme.centrepiece(lot, *lot.at(1.45, 2.7), 0.9)
    theme.trinket(lot, 0.8, 2.75)
    flower(lot, *lot.at(2.45, 2.3, 6), 7)
