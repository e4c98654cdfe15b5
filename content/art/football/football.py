"""Brown balls and loud stands."""

import math

import growth
import plants
import props
from colours import *
from sprites import building

LEATHER = "#a85a34"


def ball(lot, x, y, size, turn=0.0):
    """An egg of leather with white laces."""
    c, s = math.cos(turn), math.sin(turn)
    place = lambda a, b: (x + size * (a * c - b * s), y + size * (a * s + b * c))
    lot.polygon([place(math.cos(t) * (1 - 0.06 * math.sin(t) ** 2), 0.6 * math.sin(t) * abs(math.sin(t)) ** 0.15)
                 for t in (math.tau * k / 40 for k in range(40))],
                lot.gradient(light(LEATHER, 1.25), LEATHER, light(LEATHER, 0.74)))
    for a in (-0.66, 0.66):
        lot.line([place(a, -0.38), place(a * 1.06, 0), place(a, 0.38)], "#ffffff", size * 0.09)
    lot.strokes([[place(-0.3, -0.14), place(0.3, -0.14)]] + [[place(a, -0.26), place(a, -0.02)] for a in (-0.2, 0, 0.2)],
                "#ffffff", size * 0.06)


def stand(lot, u0, v0, u1, v1, along_u, rows, tones):
    """Rows of people on steps; they wear the colours of their side."""
    for k in reversed(range(rows)):
        lot.box(u0 if along_u else u0 + (u1 - u0) * (rows - 1 - k) / rows,
                v0 + (v1 - v0) * (rows - 1 - k) / rows if along_u else v0,
                u1 if along_u else u0 + (u1 - u0) * (rows - k) / rows, v0 + (v1 - v0) * (rows - k) / rows if along_u else v1,
                10 + 11 * k, "#d9e0e8", shadow=k == rows - 1)
        length = (u1 - u0) if along_u else (v1 - v0)
        for i in range(int(length / 0.13)):
            s = 0.07 + 0.13 * i
            u = u0 + s if along_u else u0 + (u1 - u0) * (rows - 0.5 - k) / rows
            v = v0 + (v1 - v0) * (rows - 0.5 - k) / rows if along_u else v0 + s
            x, y = lot.at(u, v, 12 + 11 * k)
            lot.rounded(x - 3, y - 7, 6, 7, 2, tones[(i * 7 + k * 3) % len(tones)])
            lot.circle(x, y - 9, 2.6, ("#ffd9b8", "#c98d5f", "#8a5a3a")[(i + k) % 3])


@building
def bowl_stadium(lot):
    """Home of the loudest fans."""
    lot.pavement("#dfe3ea")
    stand(lot, 0.5, 0.15, 3.8, 0.85, True, 4, ("#e2463b", "#ffffff", "#e2463b", "#ffc533"))
    stand(lot, 0.15, 0.85, 0.75, 2.6, False, 3, ("#3d84e6", "#ffffff", "#3d84e6"))
    lot.field(0.95, 1.1, 3.7, 2.65, "#4aa84a", 0.05, height=4)
    for k in range(10):
        lot.field(1.1 + 0.245 * k, 1.2, 1.1 + 0.245 * (k + 1), 2.55, ("#5fbf52", "#54b048")[k % 2], height=4)
    lot.strokes([[lot.at(1.1 + 0.245 * k, 1.2, 4), lot.at(1.1 + 0.245 * k, 2.55, 4)]
                 for k in range(11)] + [[lot.at(1.1, v, 4), lot.at(3.55, v, 4)] for v in (1.2, 2.55)], "#ffffff", 1.6)
    goals = ((1.02, 1.87), (3.62, 1.87))
    for u, v in goals:
        lot.strokes([[lot.at(u, v, 4), lot.at(u, v, 18)], [lot.at(u, v - 0.28, 18), lot.at(u, v + 0.28, 18)],
                     [lot.at(u, v - 0.28, 18), lot.at(u, v - 0.28, 50)], [lot.at(u, v + 0.28, 18), lot.at(u, v + 0.28, 50)]],
                    "#ffd54a", 3)
    for turn in lot.moving(14, 3.2, rest=0.8):
        for k in range(8):
            side, tone = k % 2, ("#e2463b", "#3d84e6")[k % 2]
            u = 2.0 + 0.16 * (k // 2) + 0.45 * side + 0.25 * math.sin(math.tau * turn + k)
            x, y = lot.at(u, 1.4 + 0.28 * (k // 2), 4)
            props.person(lot, x, y, tone, k, size=0.85)
            lot.circle(x, y - 18, 4.4, light(tone, 0.85))
        x, y = lot.at(1.6 + 1.9 * turn, 1.87, 14 + 56 * math.sin(math.pi * turn))
        ball(lot, x, y, 7, 6 * turn)
    with lot.from_level(4):
        for u, v in ((0.3, 2.85), (3.87, 1.05)):
            props.floodlight(lot, u, v, 95)
    with lot.from_level(7):
        for k, tone in enumerate(("#e2463b", "#ffc533", "#e2463b", "#ffc533")):
            props.flag(lot, 0.8 + 0.9 * k, 0.2, tone, 30, height=54)
    growth.treasure(lot, 3.7, 0.3, 60)


@building
def helmet_house(lot):
    """The captain never takes it off."""
    lot.lawn()
    lot.round_shadow(1, 1, 54, tall=90)
    x, y = lot.at(1.05, 1.05, 2)
    lot.path("M-56 -4C-66 -84 -22 -112 16 -108C56 -102 66 -66 58 -42L26 -38L22 8C-8 18 -42 12 -56 -4z",
             lot.gradient("#ff7a6a", "#e2463b", "#a8282f", angle=25), at=(x, y))
    lot.path("M-22 -102C-2 -112 18 -110 30 -106L26 -92C10 -98 -8 -96 -20 -90z", "#ffffff", at=(x, y))
    props.porthole(lot, x - 22, y - 44)
    lot.path("M-42 -70C-38 -88 -26 -94 -16 -96", "none", 0.5, "#ffffff", 6, at=(x, y))
    lot.path("M24 -38H58L52 4L24 8z", lot.gradient("#ffe7a3", "#e8a23c"), at=(x, y))
    lot.path("M30 6V-18A9 9 0 0 1 48 -18V4z", "#7a2f2a", at=(x, y))
    lot.strokes([[(x + 22, y - 30), (x + 66, y - 26)], [(x + 22, y - 12), (x + 62, y - 8)], [(x + 66, y - 30), (x + 60, y)]],
                "#eef3f8", 5)
    for turn in lot.moving(10, 1.6, lot.at(0.4, 1.75, 10), rest=1):
        ball(lot, 0, 0, 14, -0.4)
        lot.shift = 0, -26 * math.sin(math.pi * turn)
    with lot.from_level(4):
        plants.tree(lot, 1.75, 0.35, 0.95)
    with lot.from_level(7):
        props.flag(lot, 0.95, 0.95, "#ffc533", 36, height=108)
    growth.treasure(lot, 1.2, 1.0, 112)


@building
def fan_grill(lot):
    """Sausages for the second half."""
    lot.pavement("#e6dfd2")
    props.food_van(lot, 0.35, 0.6, 1.25, "#ffc533", "#e2463b", "#e2463b")
    x, y = lot.at(0.95, 0.95, 69)
    ball(lot, x, y - 16, 30, -0.25)
    gx, gy = lot.at(1.75, 1.6, 3)
    lot.strokes([[(gx - 9, gy), (gx - 5, gy - 16)], [(gx + 9, gy), (gx + 5, gy - 16)]], "#3a4250", 2.6)
    lot.path("M-15 -22A15 10 0 0 0 15 -22z", "#3a4250", at=(gx, gy))
    lot.ellipse(gx, gy - 22, 15, 5, "#f4602a")
    lot.strokes([[(gx - 9 + 6 * k, gy - 24), (gx - 4 + 6 * k, gy - 21)] for k in range(3)], "#a8523a", 4)
    props.smoke(lot, 1.75, 1.6, 28, 0.9)
    with lot.from_level(4):
        props.parasol(lot, 0.4, 1.75, RED, size=0.8)
    with lot.from_level(7):
        for u, v, tone in ((0.14, 1.2, RED), (1.85, 0.3, BLUE)):
            props.flag(lot, u, v, tone, 60)
    growth.treasure(lot, 0.95, 0.95, 98)


@building
def foam_hand(lot):
    """A high five for the whole stadium."""
    lot.pavement("#e6dfd2")
    lot.round_shadow(0.5, 0.5, 18)
    x, y = lot.at(0.5, 0.5, 4)
    props.cylinder(lot, 0.5, 0.5, 3, 7, 0.24, "#ffffff")
    for turn in lot.moving(8, 2, (x, y - 6)):
        foam = lot.gradient("#ff8a7a", "#e2463b", "#b82f2f", angle=20)
        for dx, lean, tall in ((-11, -5, 50), (-4, -1.5, 57), (4, 2, 56), (11, 6, 48)):
            lot.line([(dx, -26), (dx + lean, -tall)], "#b82f2f", 9.4)
            lot.line([(dx, -26), (dx + lean, -tall)], "#f25f50", 7.6)
        lot.line([(12, -14), (25, -30)], "#b82f2f", 10)
        lot.line([(12, -14), (25, -30)], "#f25f50", 8.2)
        lot.path("M-12 -2C-17 -12 -17 -24 -15 -30H15C17 -22 16 -10 12 -2z", foam)
        props.heart(lot, 0, -16, 7, "#ffffff")
        lot.shift = 2.4 * math.sin(math.tau * turn), 0
