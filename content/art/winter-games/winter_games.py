"""Skis, sledges and medals."""

import math

import growth
import props
import roofs
from colours import *
from kit import moved, star
from sprites import building

FLAGS = ("#e2463b", "#ffc533", "#3f9a5a", "#3d84e6")


@building
def ski_jump(lot):
    """The tower, the leap and the slope below."""
    lot.lawn("#e3f2fb")
    for u in (0.35, 0.85):
        for v in (0.55, 1.15):
            lot.post(u, v, 2, 150, "#8794ab", 5)
    lot.strokes([[lot.at(0.35, 1.15, h), lot.at(0.85, 1.15, h + 24)] for h in range(8, 130, 24)] +
                [[lot.at(0.85, 1.15, h), lot.at(0.35, 1.15, h + 24)] for h in range(8, 130, 24)], "#a9b8c9", 2.4)
    curve = [(0.85 + 1.55 * s, 150 - 112 * math.sin(math.pi / 2 * s) ** 0.85) for s in (k / 16 for k in range(17))]
    for a, b in zip(curve, curve[1:]):
        lot.polygon([lot.at(a[0], 1.15, a[1] - 11), lot.at(b[0], 1.15, b[1] - 11), lot.at(b[0], 1.15, b[1]),
                     lot.at(a[0], 1.15, a[1])], "#e2463b")
        lot.polygon([lot.at(a[0], 0.55, a[1]), lot.at(b[0], 0.55, b[1]), lot.at(b[0], 1.15, b[1]), lot.at(a[0], 1.15, a[1])],
                    "#f7fcff")
    for v in (0.75, 0.95):
        lot.line([lot.at(u, v, h) for u, h in curve], "#a5cfe6", 1.8)
    for k in (6, 11):
        lot.post(curve[k][0], 1.15, 2, curve[k][1] - 11, "#8794ab", 5)
    hut = lot.box(0.25, 0.45, 0.95, 1.25, 26, "#ffffff", base=150, shadow=False)
    hut.left.windows(2, 7, width=0.2, tall=13, lit=True, bars=False)
    hut.right.windows(2, 7, width=0.22, tall=13, lit=True, bars=False)
    roofs.flat(hut, "#e2463b", rim=2, floor=SNOW)
    hill = [(2.5 + 1.35 * s, 34 * (1 - math.sin(math.pi / 2 * s))) for s in (k / 8 for k in range(9))]
    for a, b in zip(hill, hill[1:]):
        lot.polygon([lot.at(a[0], 1.5, a[1] + 2), lot.at(b[0], 1.5, b[1] + 2), lot.at(b[0], 1.5, 2), lot.at(a[0], 1.5, 2)],
                    "#b9dcef")
        lot.polygon([lot.at(a[0], 0.3, a[1] + 2), lot.at(b[0], 0.3, b[1] + 2), lot.at(b[0], 1.5, b[1] + 2),
                     lot.at(a[0], 1.5, a[1] + 2)], "#f7fcff")
    for turn in lot.moving(18, 3.2, rest=1.2):
        if turn < 0.5:
            u, h = curve[round(16 * turn * 2)]
            lean = 0
        else:
            s = (turn - 0.5) * 2
            u, h = 2.4 + 1.3 * s, 38 + 46 * math.sin(math.pi * s) * (1 - 0.35 * s) - 34 * s
            lean = 9
        x, y = lot.at(u, 0.85, h + 2)
        lot.line([(x - 13, y - 8), (x + 13, y + 4)], "#ffc533", 2.6)
        lot.line([(x, y - 2), (x + lean, y - 15)], "#3d84e6", 6)
        lot.circle(x + lean + 2, y - 20, 4, "#ffd9b8")
        lot.path("M-4.4 0A4.4 4.4 0 0 1 4.4 0z", "#e2463b", at=(x + lean + 2, y - 20))
    for k in range(5):
        props.flag(lot, 0.6 + 0.7 * k, 1.82, FLAGS[k % 4], 40)
    with lot.from_level(4):
        for k in range(11):
            props.person(lot, *lot.at(1.2 + 0.2 * k, 1.7, 3), FLAGS[k % 4], k, size=0.8)
    with lot.from_level(7):
        growth.roof_sign(hut, "star", "#3d84e6", 9)
    growth.treasure(lot, 0.5, 0.75, 190)


@building
def ski_school(lot):
    """Two crossed skis, as tall as the house, tell what one learns here."""
    lot.lawn("#e3f2fb")
    house = lot.box(0.35, 0.3, 1.55, 1.4, 50, "#f5dcb0", texture="planks")
    house.plinth("#a9b4c2", 8)
    house.left.shop_window(0.1, 0.42, tall=26)
    house.left.door(0.86, "#3d84e6", width=0.28)
    house.right.windows(2, 14, tall=22, lit=True)
    roofs.gable(house, SNOW, rise=48, overhang=0.18)
    for foot, tip, tone in ((-0.16, 1.14, "#3d84e6"), (1.26, -0.04, "#e2463b")):
        ski = [house.right.at(*place) for place in ((foot, 26, 0.2), (tip, 122, 0.2), (tip * 1.1 - 0.055, 134, 0.32))]
        for colour, width in ((light(tone, 0.7), 12), (tone, 8.5), ("#ffffff", 2)):
            lot.line(ski, colour, width)
    x, y = lot.at(0.35, 1.75, 2)
    for dx, tone in ((-8, "#3d84e6"), (0, "#ffc533"), (8, "#5fbf4a")):
        lot.line([(x + dx, y), (x + dx + 3, y - 34)], tone, 3.4)
    lot.line([(x - 14, y - 14), (x + 16, y - 4)], DARK_WOOD, 3)
    roofs.chimney(lot, 0.75, 0.6, 84, 20, "#8794ab", smoke=True)
    growth.grow(house, "#3d84e6", levels=(4, 7, 10))


@building
def champions_lodge(lot):
    """Where the athletes sleep, with the podium and the flame at the door."""
    lot.lawn("#e3f2fb")
    house = lot.box(0.3, 0.3, 2.7, 1.15, 92, "#fff6ec")
    for k, tone in enumerate(FLAGS):
        house.left.quad(0.6 * k, 0, 0.6, 92, house.left.shade(light(tone, 1.35)))
    for floor in range(2):
        house.left.windows(4, 14 + 42 * floor, width=0.3, tall=26, lit=None)
        house.right.windows(2, 14 + 42 * floor, tall=26)
    for k in range(4):
        house.left.balcony(0.1 + 0.6 * k, 0.4, 50, FLAGS[k])
    roofs.hip(house, SNOW, rise=40, overhang=0.18)
    x, y = lot.at(1.5, 0.72, 164)
    for side, tone in ((-1, "#e2463b"), (1, "#3d84e6")):
        lot.polygon([(x + side * 4, y - 8), (x + side * 15, y - 8), (x + side * 26, y - 46), (x + side * 13, y - 50)], tone)
    lot.line([(x, y + 22), (x, y + 38)], "#a9b4c2", 7)
    lot.circle(x, y, 27, "#d98b16")
    lot.circle(x, y, 23, lot.gradient("#fff0a8", GOLD, "#e0a02c", radial=True))
    lot.polygon(moved(star(15, 0.47), x, y), "#fffbe0")
    for u0, tall, medal in ((0.75, 17, "#c4d0dc"), (1.15, 26, "#ffc533"), (1.55, 11, "#e0925a")):
        lot.box(u0, 1.4, u0 + 0.4, 1.78, tall, medal)
    props.cylinder(lot, 2.5, 1.6, 2, 58, 0.08, "#ffffff")
    props.cylinder(lot, 2.5, 1.6, 60, 7, 0.2, "#ffc533", top="#a8632f")
    for turn in lot.moving(8, 0.9, lot.at(2.5, 1.6, 66)):
        for k, (tone, tall) in enumerate((("#f4602a", 40), ("#ff9a2e", 30), ("#fff0a0", 17))):
            lean = 4 * math.sin(math.tau * turn + k)
            wide = 11 - 3 * k
            lot.path(f"M{-wide} 0C{-wide - 2} {-tall * 0.4:.1f} {lean - 3:.1f} {-tall * 0.6:.1f} {lean:.1f} {-tall}"
                     f"C{lean + 4:.1f} {-tall * 0.6:.1f} {wide + 2} {-tall * 0.4:.1f} {wide} 0z", tone)
    with lot.from_level(4):
        for k, (u0, tall, tone) in enumerate(((0.95, 19, "#3d84e6"), (1.35, 28, "#e2463b"), (1.75, 13, "#3f9a5a"))):
            props.person(lot, *lot.at(u0, 1.62, tall), tone, k, arms=9)
    with lot.from_level(7):
        for k, tone in enumerate(FLAGS):
            props.flag(lot, 0.5 + 0.65 * k, 0.72, tone, 40, height=112)
    growth.treasure(lot, 1.5, 0.72, 190)
