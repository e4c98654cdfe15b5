"""Frosty Village, its fair and what stands in its streets: logs, snow and warm windows."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import building

ICE, LOG = "#bfe8fb", "#b9793f"


def icicles(wall, height=None):
    """Hang from the eaves."""
    high = wall.height - 2 if height is None else height
    count = round(wall.length / 0.09)
    for k in range(count):
        along = wall.length * (k + 0.5) / count
        long = 5 + 6 * (k * 0.618 % 1)
        wall.shape([(along - 0.022, high), (along + 0.022, high), (along, high - long)], "#eaf8ff", 0.1, 0.9)


def snow_ground(lot):
    lot.lawn("#e3f2fb")


@building
def ice_lodge(lot):
    """A great house of logs with snow on all its roofs."""
    snow_ground(lot)
    plants.pine(lot, 0.3, 0.5, 1.2, snow=True)
    hall = lot.box(0.55, 0.45, 2.6, 1.75, 74, LOG, texture="logs")
    hall.plinth("#a9b4c2", 9)
    hall.left.windows(4, 16, width=0.26, tall=22, lit=True)
    hall.left.windows(4, 50, margin=0.2, width=0.2, tall=16)
    hall.right.windows(2, 16, width=0.3, tall=24, lit=True)
    roofs.gable(hall, SNOW, rise=58, overhang=0.16)
    icicles(hall.left)
    hall.right.window(hall.right.length / 2, 82, width=0.3, tall=22, lit=True, arch=True)
    roofs.chimney(lot, 1.1, 0.8, 112, 34, "#8794ab", width=0.22, smoke=True)
    porch = lot.box(1.1, 1.75, 2.0, 2.3, 36, LOG, texture="logs")
    porch.left.door(0.45, "#c23a3a", width=0.3, tall=31)
    roofs.gable(porch, SNOW, rise=30, overhang=0.1, along="v", rows=3)
    icicles(porch.right)
    props.path(lot, 1.4, 2.35, 1.75, 2.95, "#cfdfe9")
    plants.pine(lot, 2.72, 2.2, 1.0, snow=True)
    for k in range(5):
        props.cylinder(lot, 0.5 + 0.13 * k, 2.6, 2, 4, 0.07, "#c98d54", top="#f0cf9c")
    with lot.from_level(4):
        props.garland(lot, [hall.left.at(0.1 + 0.47 * k, 66, 0.17) for k in range(5)])
    with lot.from_level(7):
        for u in (0.95, 2.1):
            roofs_window(hall, u)
    growth.treasure(lot, 1.6, 1.1, 146)


def roofs_window(hall, u):
    """A little gable with a lit pane in a snowy roof."""
    lot = hall.lot
    room = lot.box(u, 1.35, u + 0.4, 1.62, 17, LOG, base=92, shadow=False)
    room.left.window(0.2, 3, width=0.2, tall=11, lit=True, bars=False)
    roofs.gable(room, SNOW, rise=15, overhang=0.06, along="v", rows=2)


@building
def cocoa_mug(lot):
    """Hot chocolate, served in a mug as large as a house."""
    snow_ground(lot)
    lot.round_shadow(1, 1, 56)
    x, y = lot.at(1, 1, 36)
    lot.path("M44 -20C86 -26 86 34 40 26", "none", 1, "#b8323f", 15, at=(x, y))
    lot.path("M44 -20C86 -26 86 34 40 26", "none", 1, "#ef6a6a", 8, at=(x, y - 1))
    props.cylinder(lot, 1, 1, 2, 70, 0.68, "#e2463b", top="#ffffff")
    x, y = lot.at(1, 1, 72)
    lot.ellipse(x, y + 1, 41, 20, "#6b3a22")
    for dx, dy in ((-20, -3), (4, -8), (-4, 8), (20, 4)):
        lot.path("M-9 0V7A9 4.5 0 0 0 9 7V0z", "#e9dccf", at=(x + dx, y + dy - 7))
        lot.ellipse(x + dx, y + dy - 7, 9, 4.5, "#ffffff")
    front = lot.at(1.48, 1.48, 4)
    for k in range(7):
        a = math.pi * (k + 0.5) / 7
        px, py = lot.at(1, 1, 52)
        lot.polygon([(px + 47 * math.cos(a) + r * math.sin(t), py + 23.5 * math.sin(a) + r * math.cos(t)) for t, r in
                     ((math.pi * i / 6, 6 if i % 2 else 2.4) for i in range(12))], "#ffffff", 0.95)
    props.round_door(lot, *front, "#7a4128", 10, 32)
    for side in (-1, 1):
        props.porthole(lot, front[0] + side * 28, front[1] - 24, 7.5)
    props.smoke(lot, 1, 1, 82, 1.5)
    plants.pine(lot, 0.25, 1.7, 0.75, snow=True)
    with lot.from_level(4):
        props.parasol(lot, 1.75, 0.45, "#e2463b", size=0.75)
    with lot.from_level(7):
        lot.path("M-7 0L-7 -52A8 8 0 0 1 9 -52", "none", 1, "#ffffff", 6, at=(x - 28, y - 4))
        lot.path("M-7 0L-7 -52A8 8 0 0 1 9 -52", "none", 1, "#e2463b", 6, at=(x - 28, y - 4), dash="5 5")
    growth.treasure(lot, 1.1, 0.9, 88)


@building
def ice_rink(lot):
    """Skaters go round below coloured lamps."""
    snow_ground(lot)
    hut = lot.box(0.3, 0.25, 2.6, 0.7, 36, LOG, texture="logs")
    hut.left.windows(5, 10, width=0.24, tall=16, lit=True, skip=(2,))
    hut.left.door(1.15, "#3d84e6", width=0.26, tall=28)
    roofs.gable(hut, SNOW, rise=24, overhang=0.1, rows=3)
    icicles(hut.left)
    lot.field(0.25, 0.9, 2.8, 2.8, "#ffffff", 0.7, height=8)
    lot.field(0.33, 0.98, 2.72, 2.72, "#9cc7e0", 0.64, height=8)
    lot.field(0.37, 1.02, 2.72, 2.72, lot.gradient("#e6f7ff", "#b5e0f7"), 0.62, height=4)
    for r in (0.55, 0.78):
        lot.line([lot.at(1.54 + 1.1 * r * math.cos(t), 1.87 + 0.8 * r * math.sin(t), 4)
                  for t in (math.tau * k / 40 for k in range(41))],
                 "#ffffff", 1.4, 0.9)
    coats = ("#e2463b", "#3d84e6", "#ffc533", "#9257cf", "#5fbf4a")
    for turn in lot.moving(16, 5.5):
        places = []
        for k, coat in enumerate(coats):
            angle = math.tau * (turn + k / 5)
            places.append((*lot.at(1.54 + 0.8 * math.cos(angle), 1.87 + 0.58 * math.sin(angle), 4), coat,
                           math.sin(angle * 2)))
        for x, y, coat, lean in sorted(places, key=lambda place: place[1]):
            skater(lot, x, y, coat, 2.4 * lean)
    with lot.from_level(0):
        for u, v in ((0.2, 2.88), (2.88, 2.88), (2.88, 0.9)):
            props.lamp(lot, u, v, 46)
    with lot.from_level(4):
        props.garland(lot, [lot.at(u, v, 46) for u, v in ((0.2, 2.88), (1.5, 2.95), (2.88, 2.88), (2.92, 1.9), (2.88, 0.9))])
    with lot.from_level(7):
        growth.roof_sign(hut, "star", "#3d84e6", 10)
    growth.treasure(lot, 1.45, 0.47, 64)


def skater(lot, x, y, coat, lean):
    lot.strokes([[(x - 3, y), (x + lean, y - 8), (x + 4, y - 1)]], "#3a4660", 2.4)
    lot.rounded(x + lean - 4, y - 19, 8, 12, 3, coat)
    lot.strokes([[(x + lean - 9, y - 13), (x + lean, y - 16), (x + lean + 9, y - 14)]], coat, 2.6)
    lot.circle(x + lean, y - 23, 4, "#ffd9b8")
    lot.path("M-4.4 -1A4.4 4.4 0 0 1 4.4 -1z", light(coat, 0.75), at=(x + lean, y - 23))


@building
def snow_slide(lot):
    """A tower of ice with a slide that winds around it."""
    snow_ground(lot)
    lot.round_shadow(1.5, 1.5, 70)
    turns = [(math.tau * 1.5 * s - 0.9, 1.12 - 0.42 * s, 12 + 118 * s) for s in (k / 48 for k in range(49))]
    at = lambda angle, radius, height: lot.at(1.5 + radius * math.cos(angle), 1.5 + radius * math.sin(angle), height)
    is_front = lambda angle: math.cos(angle) + math.sin(angle) > -0.25
    def slide(front):
        for (a, r, h), (b, q, g) in zip(turns, turns[1:]):
            if is_front(a) == front:
                lot.polygon([at(a, r, h - 9), at(b, q, g - 9), at(b, q, g), at(a, r, h)], "#7fc3e6")
                lot.polygon([at(a, r, h), at(b, q, g), at(b, q - 0.24, g), at(a, r - 0.24, h)], "#eaf8ff")
                lot.polygon([at(a, r, h), at(b, q, g), at(b, q, g + 5), at(a, r, h + 5)], "#b5e0f7")
    slide(False)
    props.cylinder(lot, 1.5, 1.5, 2, 134, 0.46, ICE, texture=22)
    for k, height in enumerate((30, 74, 112)):
        x, y = lot.at(1.5, 1.5, height)
        props.arch(lot, x - 17.5 + 16 * k, y + 13)
    slide(True)
    props.cylinder(lot, 1.5, 1.5, 136, 8, 0.62, SNOW)
    roofs.cone(lot, 1.5, 1.5, 158, 0.6, 48, "#3d84e6", flag="#ffd44d")
    for u, v in ((0.3, 2.6), (2.7, 0.4)):
        plants.pine(lot, u, v, 1.0, snow=True)
    for turn in lot.moving(14, 2.8, rest=0.6):
        a, r, h = turns[min(48, round(48 * (1 - turn) * 0.42))]
        x, y = at(a, r - 0.12, h)
        lot.rounded(x - 8, y - 5, 16, 4, 2, "#e2463b")
        lot.circle(x, y - 13, 4, "#ffd9b8")
        lot.rounded(x - 4, y - 10, 8, 7, 2.5, "#ffc533")
    with lot.from_level(4):
        props.garland(lot, [at(a, r, h + 5) for a, r, h in turns[::6] if is_front(a)][:5])
    with lot.from_level(7):
        for u, v in ((0.95, 2.8), (2.8, 0.95)):
            props.flag(lot, u, v, "#e2463b", 58)
    growth.treasure(lot, 1.5, 1.5, 222)


@building
def husky_igloo(lot):
    """An igloo for people, and a small one for the dog."""
    snow_ground(lot)
    for u, v, radius, mouth in ((1.15, 1.0, 0.82, 30), (2.45, 1.35, 0.36, 15)):
        x, y = lot.at(u, v, 2)
        r = radius * 70
        lot.round_shadow(u, v, r)
        roofs.dome(lot, u, v, 2, radius, "#e2f4fd", squash=0.95, ribs=0, ball=False)
        for row in (0.25, 0.5, 0.75):
            w = r * math.sqrt(1 - row ** 2)
            lot.path(f"M{x - w} {y - r * row * 0.9}A{w} {w / 2} 0 0 0 {x + w} {y - r * row * 0.9}", "none", 0.7, "#9cc7e0",
                     1.6)
        px, py = x + r * 0.1, y + r * 0.48
        lot.path(f"M{-mouth * 0.8} 0V{-mouth * 0.8}A{mouth * 0.8} {mouth * 0.8} 0 0 1 {mouth * 0.8} {-mouth * 0.8}V0z",
                 "#c4e6f7", at=(px, py))
        lot.path(f"M{-mouth * 0.5} 0V{-mouth * 0.75}A{mouth * 0.5} {mouth * 0.5} 0 0 1 {mouth * 0.5} {-mouth * 0.75}V0z",
                 lot.gradient("#ffd97a", "#d9843a"), at=(px, py))
    x, y = lot.at(2.2, 1.82, 2)
    for turn in lot.moving(4, 0.8, (x, y), rest=1):
        lot.line([(12, -9), (18, -14 - 4 * math.sin(math.tau * turn))], "#6b7a92", 4)
        lot.rounded(-10, -13, 24, 10, 5, "#8794ab")
        lot.strokes([[(dx, -5), (dx, 0)] for dx in (-7, -3, 7, 11)], "#f4f7fb", 3)
        lot.circle(-12, -16, 6.5, "#8794ab")
        lot.circle(-14, -14, 4, "#ffffff")
        lot.polygon([(-17, -20), (-14, -28), (-11, -21)], "#6b7a92")
        lot.polygon([(-11, -21), (-7, -28), (-6, -19)], "#6b7a92")
        lot.circle(-17, -14, 1.4, "#2a2f3f")
    props.flag(lot, 1.15, 0.95, "#3d84e6", 24, height=56)
    with lot.from_level(4):
        plants.pine(lot, 0.25, 1.7, 0.8, snow=True)
        plants.pine(lot, 2.7, 0.3, 0.9, snow=True)
    with lot.from_level(7):
        for dx in (-30, 26):
            px, py = lot.at(1.15, 1.0, 34)
            props.porthole(lot, px + dx, py + 8, 6)
    growth.treasure(lot, 1.15, 1.0, 56)


@building
def fair_stalls(lot):
    """Roasted nuts, gingerbread and woollen hats, under one chain of lights."""
    snow_ground(lot)
    for k, (cloth, goods) in enumerate((("#e2463b", "bread"), ("#3f9a5a", "heart"), ("#3d84e6", "star"))):
        u0 = 0.22 + 0.9 * k
        stall = lot.box(u0, 0.5, u0 + 0.76, 1.3, 44, LOG, texture="planks")
        stall.left.quad(0.08, 12, 0.6, 24, lot.gradient("#ffe7a3", "#f0b052"))
        stall.left.ledge(0.02, 0.72, 9, 4, "#e8c08a", 0.14)
        signs.sign(stall.left, goods, 0.38, 24, 7)
        stall.left.awning(0, 0.76, 46, cloth, out=0.26, drop=10)
        stall.right.window(0.4, 14, width=0.22, tall=18)
        roofs.gable(stall, SNOW, rise=26, overhang=0.08, along="v", rows=3)
    for u in (0.5, 1.4, 2.3):
        props.crate(lot, u, 1.72, goods="#f4604a")
    props.smoke(lot, 0.6, 0.8, 72, 0.7)
    with lot.from_level(4):
        props.garland(lot, [lot.at(u, 1.62, 66) for u in (0.2, 1.05, 1.95, 2.85)])
    with lot.from_level(7):
        plants.pine(lot, 2.82, 1.8, 0.9, snow=True)
        plants.pine(lot, 0.13, 1.85, 0.9, snow=True)
    growth.treasure(lot, 1.5, 0.9, 74)


@building
def ice_swan(lot):
    snow_ground(lot)
    props.cylinder(lot, 0.5, 0.5, 2, 12, 0.3, "#ffffff", top="#d9f0fb")
    x, y = lot.at(0.5, 0.5, 14)
    ice = lot.gradient("#ffffff", "#a5def7", "#6fb8e0", angle=30)
    lot.path("M-20 -6C-22 12 20 10 22 -18C12 -10 4 -14 -2 -8z", ice, line="#eaf8ff", width=1.2, at=(x, y))
    lot.path("M-14 -4C-24 -20 -4 -26 -8 -38C-11 -46 -20 -42 -20 -36", "none", 1, "#a5def7", 6, at=(x, y))
    lot.path("M-14 -4C-24 -20 -4 -26 -8 -38C-11 -46 -20 -42 -20 -36", "none", 0.8, "#ffffff", 2.4, at=(x - 1, y))
    props.glitter(lot, x, y, ((-9, -40), (14, -14), (0, -4)), rest=1)


@building
def snow_globe(lot):
    snow_ground(lot)
    props.cylinder(lot, 0.5, 0.5, 2, 12, 0.32, "#8a5a3a", top="#c98d54")
    x, y = lot.at(0.5, 0.5, 36)
    lot.circle(x, y, 25, lot.gradient("#eaf8ff", "#8fd0f2"))
    lot.ellipse(x, y + 15, 19, 8, "#ffffff")
    lot.rounded(x - 10, y, 13, 14, 1, "#ffd3b0")
    lot.polygon([(x - 13, y + 1), (x - 3.5, y - 10), (x + 6, y + 1)], "#e2463b")
    lot.polygon([(x + 6, y + 13), (x + 11, y - 7), (x + 16, y + 13)], PINE)
    for turn in lot.moving(8, 3.2, (x, y)):
        for k in range(9):
            fall = (turn + k * 0.382) % 1
            lot.circle((14 - 5 * abs(fall - 0.5)) * math.sin(k * 2.4), -18 + 32 * fall, 1.6, "#ffffff")
    with lot.from_level(0):
        lot.circle(x, y, 25, "none", 0.9, "#ffffff", 2)
        lot.path("M-17 -8C-14 -18 -6 -21 0 -20", "none", 0.8, "#ffffff", 3.5, at=(x, y))


@building
def red_sledge(lot):
    snow_ground(lot)
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 3)
    for dy in (-7, 5):
        lot.path(f"M-26 {dy - 8}C-34 {dy - 18} -20 {dy - 20} -20 {dy - 8}L24 {dy + 12}", "none", 1, "#ffc533", 3.2,
                 at=(x, y))
    lot.polygon([(x - 18, y - 22), (x + 2, y - 30), (x + 28, y - 16), (x + 8, y - 4)], lot.gradient("#ff7a6a", "#d0382f"))
    lot.polygon([(x - 18, y - 22), (x + 8, y - 4), (x + 8, y + 3), (x - 18, y - 14)], "#b02a2a")
    for dx, dy, tone, ribbon in ((-4, -28, "#5fbf4a", "#ffd44d"), (10, -24, "#3d84e6", "#ffffff"),
                                 (2, -40, "#ffc533", "#e2463b")):
        lot.rounded(x + dx - 8, y + dy, 16, 13, 1.5, lot.gradient(light(tone, 1.15), tone))
        lot.rounded(x + dx - 1.5, y + dy, 3, 13, 0.5, ribbon)
        lot.strokes([[(x + dx - 5, y + dy - 4), (x + dx, y + dy), (x + dx + 5, y + dy - 4)]], ribbon, 2.4)
