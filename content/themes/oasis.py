"""Sunstone Oasis: sandstone under glazed domes, slender towers and striped tents."""

import math

import plants
import props
import roofs
from colours import GOLD, light
from kit import moved, star
from themes.parts import arch, ball, host, medal, sketch, tower_windows
from themes.town import Theme

SANDSTONE = "#fbe0b0"


def onion(d, x, y, r, colour):
    d.path(f"M{-0.8 * r:.1f} 0C{-1.5 * r:.1f} {-r:.1f} {-0.3 * r:.1f} {-1.3 * r:.1f} 0 {-1.9 * r:.1f}C{0.3 * r:.1f} {-1.3 * r:.1f} "
           f"{1.5 * r:.1f} {-r:.1f} {0.8 * r:.1f} 0Q0 {0.55 * r:.1f} {-0.8 * r:.1f} 0z", ball(d, colour), at=(x, y))
    d.path(f"M{-0.8 * r:.1f} 0Q0 {0.55 * r:.1f} {0.8 * r:.1f} 0", "none", 1, GOLD, 3, at=(x, y))
    d.ellipse(x - 0.45 * r, y - 0.75 * r, 0.13 * r, 0.24 * r, "#ffffff", 0.5)
    d.circle(x, y - 1.9 * r - 2, 2.8, ball(d, GOLD))


def sun(d, x, y, r):
    d.polygon(moved(star(r, 0.68, 10), x, y), d.gradient("#fff0a0", "#f7a61c"))
    d.circle(x, y, 0.56 * r, ball(d, "#ff6a3c"))
    d.ellipse(x - 0.2 * r, y - 0.22 * r, 0.16 * r, 0.11 * r, "#ffffff", 0.7)


class Oasis(Theme):
    name, ground, paving, water = "oasis", "#f9e2ae", "#e6b57a", "#3fd0d8"
    wall, texture, plinth = SANDSTONE, "stones", "#2bb5a6"
    colours = ("#22b3b0", "#e2553f", "#4a6fd8", "#f2b02e")
    window, signs, sky = {"arch": True, "tall": 12, "bars": False}, ("cup", "coin"), ("#f58f6a", "#ffe9a8")

    def roof(self, box, colour):
        box.band(box.left.height - 5, 3, colour, 0.02)
        roofs.flat(box, light(SANDSTONE, 0.96), floor="#f3cf98")
        props.cylinder(box.lot, *box.centre(), box.roof, 9, 0.25 * box.right.length, SANDSTONE)
        onion(box.lot, *box.lot.at(*box.centre(), box.roof + 9), 23 * box.right.length, colour)

    def tower(self, lot, u, v, tall, colour):
        props.cylinder(lot, u, v, 2, tall - 14, 0.21, SANDSTONE, texture=12)
        x, y = lot.at(u, v, 2)
        tower_windows(lot, x, y, tall - 14)
        props.cylinder(lot, u, v, tall - 14, 6, 0.3, colour, SANDSTONE)
        props.cylinder(lot, u, v, tall - 8, 18, 0.16, SANDSTONE)
        onion(lot, x, y - tall - 8, 16, colour)

    def hut(self, lot, u, v, size, colour):
        x, y = lot.at(u, v)
        props.cylinder(lot, u, v, 2, 28 * size, 0.58 * size, "#fff3dc")
        arch(lot, x - 12 * size, y + 17 * size, 20 * size, 27 * size, "#7a3f52", GOLD)
        rim = [(x - 47 * size * math.cos(a), y - 32 * size + 21 * size * math.sin(a)) for a in (math.pi * k / 9 for k in range(10))]
        for k in range(9):
            cloth = light(colour if k % 2 == 0 else "#fffaf0", 1.06 - 0.035 * k)
            lot.circle((rim[k][0] + rim[k + 1][0]) / 2, (rim[k][1] + rim[k + 1][1]) / 2, math.dist(*rim[k:k + 2]) / 2.2, cloth)
            lot.polygon([(x, y - 78 * size), *rim[k:k + 2]], cloth)
        props.flag(lot, u, v, GOLD, 20, height=76 * size)

    def plant(self, lot, u, v, size):
        plants.palm(lot, u, v, size * 1.1, -5 if u > v else 8)

    def trinket(self, lot, u, v):
        lot.round_shadow(u, v, 10)
        x, y = lot.at(u, v)
        for dx, dy, size, colour in ((-4, -1, 1, "#d9744a"), (6, 3, 0.7, self.colours[0])):
            sketch(lot, x + dx, y + dy, size, ("M-4 0C-12 -10 -4 -14 -3 -16L-5 -20H5L3 -16C4 -14 12 -10 4 0z", colour))

    def centrepiece(self, d, x, y, size):
        sketch(d, x, y, size, ("M-10 0L-6 -48L0 -56V5z", SANDSTONE), ("M0 5V-56L6 -48L10 0z", "#dfae6e"))
        sun(d, x, y - 64 * size, 13 * size)

    def coin(self, d):
        medal(d, ("#ffe0c0", "#e0874a", "#8f4620"))
        onion(d, 40, 53, 16, self.colours[0])

    def points(self, d):
        sun(d, 40, 40, 37)
        d.rim("#a8560c", 2)

    def host(self, mood):
        def turban(f):
            f.moustache("#2f2630", 34, curl=8, thick=9, y=37)
            f.shape("M-62 -22C-100 -90 -40 -118 0 -116C40 -118 100 -90 62 -22Q30 -34 0 -52Q-30 -34 -62 -22z", ball(f, "#fff3dc"))
            f.curve("M-66 -50Q-20 -58 28 -110M66 -50Q36 -58 4 -78", "#dfc39a", 4)
            sun(f, 0, -66, 22)

        return host(mood, "brown", "long", "#22a3a8", "#f2b02e", turban, "#2f2630", "#5a3a22", apart=22, wide=11, tall=12, nose="long",
                    brow=9, low=8, age=1)


def monument(lot):
    theme = Oasis()
    theme.yard(lot)
    props.water(lot, 1.1, 2.15, 1.9, 2.9, theme.water, SANDSTONE)
    theme.tower(lot, 2.6, 0.45, 140, theme.colours[0])
    theme.tower(lot, 0.35, 2.0, 140, theme.colours[0])
    palace = theme.house(lot, (0.6, 0.35, 2.35, 2.0), 2, GOLD)
    sun(lot, *lot.at(*palace.centre(), palace.roof + 98), 22)
    theme.tower(lot, 2.55, 2.15, 100, theme.colours[0])
    theme.plant(lot, 0.5, 2.7, 0.9)
    theme.trinket(lot, 2.25, 2.75)
