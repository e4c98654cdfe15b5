"""Snowbell Bay: log cabins deep in snow, igloos and towers of ice."""

import plants
import props
import roofs
from colours import GOLD, SNOW, light
from themes.parts import arch, ball, host, medal, openings, sketch, tower_windows
from themes.town import Theme

ICE = "#a9def7"


def bell(d, x, y, size):
    d.circle(x, y + 15 * size, 4.5 * size, light(GOLD, 0.7))
    sketch(d, x, y, size, ("M-17 14C-9 6 -14 -15 0 -16C14 -15 9 6 17 14Q0 19 -17 14z", GOLD),
           ("M0 -16L-12 -23V-11zM0 -16L12 -23V-11z", "#e2423b"))


class Snow(Theme):
    name, ground, paving, water = "snow", "#eef7fe", "#c9dcee", "#bfeafc"
    wall, texture, plinth = "#d9995c", "logs", "#e8f3fc"
    colours = ("#e2423b", "#2f9a68", "#3d84e6", "#b04f9e")
    window, signs, sky = {"lit": True}, ("cup", "bear"), ("#3f5fc0", "#bfe6fb")

    def roof(self, box, colour):
        lot, middle = box.lot, (box.v0 + box.v1) / 2
        rise = 18 * box.right.length + 8
        roofs.gable(box, colour, rise, overhang=0.15)
        lift = 1.22 * rise
        u0, u1, v1, ridge = box.u0 - 0.15, box.u1 + 0.15, box.v1 + 0.15, box.top + lift
        hem = [lot.at(u1 + (u0 - u1) * k / 8, v1 + (middle - v1) * share, box.top + lift * share)
               for k in range(9) for share in [0.28 + 0.1 * (k % 2)]]
        lot.polygon([lot.at(u0, middle, ridge), lot.at(u1, middle, ridge), *hem], lot.gradient("#ffffff", "#dcedfb"),
                    line=SNOW, width=6)
        roofs.chimney(lot, box.u0 + 0.3, middle + 0.1, ridge - 8, 20, smoke=True)
        for k in range(9):
            lot.circle(*lot.at(u0 + (u1 - u0) * (k + 0.5) / 9, v1, box.top - 5 - 2 * (k % 2)), 2.4,
                       (GOLD, "#ff6f91", "#7fe3a0")[k % 3])

    def tower(self, lot, u, v, tall, colour):
        props.cylinder(lot, u, v, 2, tall, 0.27, ICE, texture=11)
        x, y = lot.at(u, v, 2)
        tower_windows(lot, x, y, tall)
        roofs.cone(lot, u, v, tall, 0.36, 52, colour)
        sketch(lot, x, y - tall - 51, 1, ("M0 -2L13 26Q8 33 4 27Q0 35 -5 27Q-9 32 -13 26z", SNOW))
        lot.circle(x, y - tall - 54, 4, ball(lot, GOLD))

    def hut(self, lot, u, v, size, colour):
        x, y = lot.at(u, v)
        lot.round_shadow(u, v, 46 * size, slant=0.15)
        roofs.dome(lot, u, v, 4, 0.64 * size, "#d5edfc", 1.1, ball=False)
        for height, r in ((14, 43), (29, 35), (42, 21)):
            lot.path(f"M{-r * size:.1f} 0a{r * size:.1f} {r * size * 0.42:.1f} 0 0 0 {2 * r * size:.1f} 0", "none", 0.6,
                     "#8fbfe0", 1.3, at=(x, y - height * size))
        openings(lot, x, y + 2 * size, size, colour)
        props.flag(lot, u, v, colour, 24, height=4 + 48 * size)

    def plant(self, lot, u, v, size):
        plants.pine(lot, u, v, size, snow=True)

    def trinket(self, lot, u, v):
        for du, dv, side, colour in ((-0.12, -0.1, 0.17, self.colours[0]), (0.04, 0.0, 0.12, self.colours[2])):
            box = lot.box(u + du, v + dv, u + du + side, v + dv + side, side * 65, colour)
            for wall in (box.left, box.right):
                wall.quad(side * 0.38, 0, side * 0.24, wall.height, GOLD)
            lot.circle(*lot.at(*box.centre(), box.top + 1), 2.6, GOLD)

    def centrepiece(self, d, x, y, size):
        for height, r in ((12, 16), (34, 12), (51, 9)):
            d.circle(x, y - height * size, r * size, ball(d, "#e6f3fd"))
        sketch(d, x, y - 51 * size, size, ("M-9 6Q0 11 9 6V10L7 11L9 22H3L2 12Q-4 13 -9 10z", self.colours[0]),
               ("M-2 0L-14 3L-2 4z", "#ff9330"), ("M-11 -5V-8H-6V-19H6V-8H11V-5zM-6 -3h2v2h-2zM1 -3h2v2h-2z", "#35405f"))

    def coin(self, d):
        medal(d, ("#e2fbff", "#58b9f0", "#2568b5"))
        bell(d, 40, 42, 1.05)

    def host(self, mood):
        def fur(f):
            f.moustache("#ffffff", 40, thick=13, y=36)
            sketch(f, 0, -50, 0.92, ("M-68 0C-66 -72 66 -72 68 0z", "#3d84e6"), ("M-74 -14Q0 -36 74 -14V14Q0 -6 -74 14z", SNOW))
            f.circle(0, -112, 18, ball(f, SNOW))

        f = host(mood, "warm", "pear", "#2f9a68", "#e2423b", fur, "#f3efe8", "#3d84e6", broad=70, beard="#f3efe8",
                 nose="bulb", brow=11, brow_colour="#ffffff", apart=23, wide=10, tall=11, low=8, age=2)
        bell(f, 62, 384, 2.1)
        return f


def monument(lot):
    theme = Snow()
    theme.yard(lot)
    props.path(lot, 1.25, 2.0, 1.75, 2.94, theme.paving)
    theme.tower(lot, 2.4, 0.6, 120, "#6f8ff0")
    theme.tower(lot, 0.55, 2.1, 96, "#6f8ff0")
    palace = lot.box(0.8, 0.7, 2.2, 2.1, 72, ICE, texture="stones")
    palace.floors(2, 12, 34, trim=SNOW, width=0.17, tall=13, arch=True, lit=True)
    palace.left.door(0.7, "#3d84e6", 0.34, 24, arch=True)
    roofs.flat(palace, SNOW)
    belfry = lot.box(1.1, 1.0, 1.9, 1.8, 74, light(ICE, 1.08), base=palace.roof, texture="stones")
    arch(lot, *belfry.left.at(0.4, 14), 28, 46, "#4a78c8")
    bell(lot, *belfry.left.at(0.4, 34), 0.75)
    belfry.right.window(0.4, 22, arch=True, lit=True)
    roofs.hip(belfry, "#6f8ff0", 78)
    theme.tower(lot, 2.35, 2.2, 70, "#6f8ff0")
    theme.plant(lot, 0.4, 2.7, 0.8)
    theme.plant(lot, 2.75, 1.5, 0.8)
    theme.trinket(lot, 2.1, 2.75)
