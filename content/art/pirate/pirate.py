"""Skulls, planks and gold."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

ROCK, PLANK = "#a8a196", "#b07a45"


def skull(lot, x, y, size, colour="#f6efe0"):
    """Two bones behind a face that grins."""
    for side in (-1, 1):
        a, b = (x - side * size * 1.25, y + size * 0.95), (x + side * size * 1.25, y - size * 0.35)
        lot.line([a, b], light(colour, 0.86), size * 0.3)
        for px, py in (a, b):
            lot.circle(px, py, size * 0.22, light(colour, 0.86))
    lot.circle(x, y, size, lot.gradient(light(colour, 1.1), light(colour, 0.84)))
    lot.rounded(x - size * 0.55, y + size * 0.5, size * 1.1, size * 0.75, size * 0.2, light(colour, 0.92))
    for side in (-1, 1):
        lot.circle(x + side * size * 0.4, y + size * 0.05, size * 0.27, "#2f2a3a")
    lot.polygon([(x, y + size * 0.28), (x - size * 0.13, y + size * 0.55), (x + size * 0.13, y + size * 0.55)], "#2f2a3a")
    lot.strokes([[(x + dx * size, y + size * 0.75), (x + dx * size, y + size * 1.15)] for dx in (-0.25, 0, 0.25)], "#2f2a3a",
                size * 0.07)


def sail(lot, x, y, wide, tall, colour="#fff6e2", emblem=False):
    """A square sail full of wind, hung from (x, y)."""
    lot.line([(x - wide / 2 - 4, y - wide * 0.1), (x + wide / 2 + 4, y + wide * 0.1)], DARK_WOOD, 3.4)
    lot.path(f"M{-wide / 2} {-wide * 0.1}L{wide / 2} {wide * 0.1}C{wide * 0.62} {tall * 0.5} {wide * 0.6} {tall * 0.8} "
             f"{wide / 2} {tall + wide * 0.1}"
             f"C{wide * 0.2} {tall * 0.86} {-wide * 0.2} {tall * 0.82} {-wide / 2} {tall - wide * 0.1}C{-wide * 0.42} "
             f"{tall * 0.6} {-wide * 0.42} {tall * 0.3} {-wide / 2} {-wide * 0.1}z",
             lot.gradient(light(colour, 1.05), light(colour, 0.86), angle=20), at=(x, y))
    if emblem:
        skull(lot, x + 2, y + tall * 0.42, wide * 0.17, "#3a3346")


@building
def skull_rock(lot):
    """A rock that looks like somebody, with a waterfall for a tongue."""
    props.water(lot, 0.1, 0.1, 2.9, 2.9, corner=0.5, moves=False)
    x, y = lot.at(1.5, 1.5, 4)
    lot.round_shadow(1.5, 1.5, 82, tall=130)
    lot.blob([(x - 96, y - 4), (x - 100, y - 60), (x - 74, y - 118), (x - 10, y - 146), (x + 62, y - 128), (x + 98, y - 66),
              (x + 90, y),
              (x + 40, y + 30), (x - 46, y + 28)], lot.gradient(light(ROCK, 1.3), ROCK, light(ROCK, 0.66), angle=30))
    for points in ([(-80, -100), (-50, -120), (-20, -118), (-50, -92)], [(20, -130), (56, -118), (70, -92), (36, -104)],
                   [(-92, -40), (-70, -56), (-66, -20), (-86, -14)]):
        lot.blob([(x + a, y + b) for a, b in points], light(ROCK, 1.35), 0.5)
    for dx, r in ((-38, 26), (32, 25)):
        lot.circle(x + dx, y - 66, r, "#3a3542")
        lot.circle(x + dx, y - 62, r * 0.8, lot.gradient("#2a2633", "#7a4a3a"))
    for turn in lot.moving(6, 1.4, (x, y - 60)):
        for dx in (-38, 32):
            glow = 0.75 + 0.25 * math.sin(math.tau * turn + dx)
            lot.circle(dx, 0, 11 * glow, "#ffb347", 0.45)
            lot.circle(dx, 0, 5 * glow, "#fff0a0")
    lot.polygon([(x - 4, y - 46), (x - 14, y - 26), (x + 8, y - 26)], "#3a3542")
    lot.path("M-44 -14C-30 -24 26 -24 40 -14V14C20 26 -24 26 -44 14z", "#3a3542", at=(x, y))
    for turn in lot.moving(6, 0.8, (x, y)):
        lot.path("M-26 -12H22V26C10 34 -14 34 -26 26z", lot.gradient("#8fe3f7", "#dff8ff"))
        for k in range(6):
            fall = (turn + k * 0.382) % 1
            lot.line([(-22 + 8 * k, -12 + 34 * fall), (-22 + 8 * k, -4 + 34 * fall)], "#ffffff", 2, 0.9)
    with lot.from_level(0):
        for dx in (-38, -22, 18, 32):
            lot.rounded(x + dx, y - 18, 10, 14, 2, "#efe8da")
        plants.palm(lot, 0.55, 2.5, 1.0)
        plants.palm(lot, 2.6, 0.5, 0.9, lean=-6)
    with lot.from_level(4):
        for u, v in ((1.2, 2.8), (1.45, 2.88), (2.8, 1.5)):
            props.barrel(lot, u, v)
    with lot.from_level(7):
        px, py = x - 10, y - 142
        lot.line([(px, py), (px, py - 52)], DARK_WOOD, 4)
        sail(lot, px, py - 46, 46, 34, "#3a3346")
        skull(lot, px + 2, py - 30, 8)
    growth.treasure(lot, 1.6, 1.2, 143)


@building
def swinging_ship(lot):
    """Up it goes, until everybody screams."""
    lot.pavement("#f0dfc0")
    lot.round_shadow(1, 1, 48)
    for v in (0.45, 1.5):
        lot.strokes([[lot.at(0.25, v, 3), lot.at(1, v, 104), lot.at(1.75, v, 3)]], "#e2463b" if v > 1 else "#a8322b", 7)
    x, y = lot.at(1, 1, 102)
    for turn in lot.moving(14, 3.6, (x, y)):
        angle = 0.55 * math.sin(math.tau * turn)
        place = lambda a, b: (a * math.cos(angle) - b * math.sin(angle), a * math.sin(angle) + b * math.cos(angle))
        for dx in (-28, 28):
            lot.line([(0, 0), place(dx, 62)], "#8794ab", 3)
        hull = [place(*p) for p in ((-52, 48), (-40, 62), (40, 62), (54, 44), (40, 84), (22, 92), (-20, 92), (-40, 82))]
        for k in range(5):
            px, py = place(-28 + 14 * k, 56)
            lot.circle(px, py, 5, ("#ffd9b8", "#c98d5f")[k % 2])
            lot.polygon([place(-33 + 14 * k, 60), place(-23 + 14 * k, 60), place(-23 + 14 * k, 68), place(-33 + 14 * k, 68)],
                        ("#3d84e6", "#ffc533", "#5fbf4a")[k % 3])
        lot.polygon(hull, lot.gradient(light(PLANK, 1.15), light(PLANK, 0.78)))
        lot.line([place(-44, 66), place(44, 64)], "#ffc533", 4)
        lot.line([place(-34, 78), place(36, 78)], light(PLANK, 0.6), 1.6)
    with lot.from_level(0):
        lot.circle(x, y, 8, lot.gradient("#ffe68c", "#d9951f", radial=True))
    with lot.from_level(4):
        for u, v, tone in ((0.25, 1.8, "#3a3346"), (1.8, 1.8, "#e2463b")):
            props.flag(lot, u, v, tone, 46)
    with lot.from_level(7):
        a, b = lot.at(0.25, 1.5, 3), lot.at(1, 1.5, 104)
        props.bulbs(lot, [(a[0] + (b[0] - a[0]) * k / 9, a[1] + (b[1] - a[1]) * k / 9) for k in range(9)])
    growth.treasure(lot, 1, 1, 112)


@building
def parrot_tavern(lot):
    """A parrot on the roof calls the guests."""
    lot.lawn("#f0dca8")
    house = lot.box(0.35, 0.35, 1.5, 1.45, 56, PLANK, texture="planks")
    house.left.shop_window(0.1, 0.42, tall=28, frame="#7a4b2a")
    house.left.door(0.86, "#7a2f2a", width=0.28, arch=True, frame="#7a4b2a")
    house.right.windows(2, 14, tall=24, frame="#7a4b2a", lit=True)
    roofs.hip(house, "#c9a04a", rise=40, overhang=0.2)
    x, y = lot.at(1.3, 1.35, 84)
    for turn in lot.moving(8, 1.6, (x, y), rest=1):
        nod = 2.4 * math.sin(math.tau * turn)
        lot.path("M-4 -2L-20 20L-8 8L-9 22L2 4z", lot.gradient("#3d84e6", "#2b5fb5"))
        lot.path("M-8 -26C-18 -10 -8 8 4 6C16 2 14 -20 6 -30z", lot.gradient("#ff6a5a", "#d0302f"))
        lot.path("M-10 -16C-14 -4 -6 4 2 2C0 -6 -4 -14 -10 -16z", "#ffc533")
        lot.circle(1 + nod, -33, 11, "#f4604a")
        lot.circle(5 + nod, -34, 4.6, "#ffffff")
        lot.circle(6 + nod, -34, 2, "#2a2633")
        lot.path("M10 -38C20 -38 20 -28 14 -24C14 -29 11 -31 9 -31z", "#f0b03c", at=(nod, 0))
    for u, v in ((0.25, 1.75), (0.45, 1.82), (1.75, 1.6)):
        props.barrel(lot, u, v)
    with lot.from_level(4):
        growth.roof_sign(house, "anchor", "#2f5f8f", 9)
    with lot.from_level(7):
        plants.palm(lot, 1.75, 0.35, 1.05, lean=-5)
    growth.treasure(lot, 0.7, 0.7, 97)


@building
def shipwreck_inn(lot):
    """Half a ship that ran aground, and the people who stayed."""
    lot.lawn("#f3e0aa")
    lot.shadow(0.5, 0.95, 3.3, 1.9, 66)
    lot.block_light(0.95, 3.3, 1.9, 66)

    def hull(t, rise, side=1):
        """A place on the planks, from the stern (t = 0) to the bow and from the keel to the rail."""
        wide = 0.86 * (1 - t ** 3.4) ** 0.5 * (0.62 + 0.38 * rise ** 0.6)
        return lot.at(0.35 + 3.15 * t + 0.22 * rise * t, 1.5 + side * wide, 3 + rise * (100 - 36 * t + 18 * t ** 5))

    def planks(t0, t1, low, high, fill, side=1):
        steps = [t0 + (t1 - t0) * k / 16 for k in range(17)]
        lot.polygon([hull(t, low, side) for t in steps] + [hull(t, high, side) for t in reversed(steps)], fill)

    along = [k / 20 for k in range(21)]
    planks(0, 1, 0, 1, lot.gradient(light(PLANK, 0.8), light(PLANK, 0.5), angle=0), side=-1)
    lot.polygon([hull(t, 0.88) for t in along] + [hull(t, 0.88, -1) for t in reversed(along)], lot.gradient("#e2b070", "#c98d54"))
    lot.strokes([[hull(t, 0.88, side) for t in along[:19]] for side in (-0.75, -0.5, -0.25, 0, 0.25, 0.5, 0.75)], "#a8713f", 1, 0.6)
    cabin = lot.box(0.5, 0.95, 1.35, 1.75, 50, PLANK, base=78, texture="planks", shadow=False)
    cabin.left.windows(2, 19, tall=18, frame="#ffe3a8", lit=True)
    cabin.right.windows(2, 19, tall=18, frame="#ffe3a8", lit=True)
    roofs.flat(cabin, "#8a5a3a", rim=2, floor="#d9a463")
    for mast, tall in ((lot.at(1.75, 1.4, 72), 132), (lot.at(2.75, 1.45, 60), 80)):
        lot.line([mast, (mast[0] + 8, mast[1] - tall)], DARK_WOOD, 6)

    for k in range(8):
        tone = light(PLANK, (1.12, 1.0, 1.06, 0.94)[k % 4] * (0.8 + 0.03 * k))
        planks(0, 1, k / 8, (k + 1) / 8, lot.gradient(light(tone, 1.12), tone, light(tone, 0.72), angle=0))
    lot.strokes([[hull(t, k / 8) for t in along] for k in range(1, 8)], light(PLANK, 0.5), 1.3, 0.7)
    ends = [((0.2 + 0.37 * k) % 0.9, k % 8 / 8) for k in range(9)]
    lot.strokes([[hull(t, rise), hull(t, rise + 1 / 8)] for t, rise in ends], light(PLANK, 0.5), 1.3, 0.7)
    lot.line([hull(t, 1) for t in along], "#ffc533", 5)
    for t in (0.1, 0.24, 0.38, 0.68):
        props.porthole(lot, *hull(t, 0.56), rim="#ffe3a8")
    planks(0.48, 0.585, 0.02, 0.62, "#5a3524")
    planks(0.493, 0.572, 0.02, 0.58, lot.gradient("#ffd97a", "#d9843a"))
    # Where the rock came in.
    hole = ((0.76, 0.5), (0.79, 0.62), (0.82, 0.56), (0.86, 0.7), (0.9, 0.6), (0.93, 0.5), (0.9, 0.36), (0.91, 0.25), (0.85, 0.3), (0.81, 0.22),
            (0.8, 0.36))
    lot.polygon([hull(*place) for place in hole], "#3a2a24")
    for t in (0.83, 0.88):
        lot.line([hull(t, 0.3), hull(t, 0.62)], light(PLANK, 0.66), 4)
    lot.line([hull(0.77, 0.36), hull(0.9, 0.52)], light(PLANK, 1.25), 6)
    sail(lot, *((lambda m: (m[0] + 7, m[1] - 108))(lot.at(1.75, 1.4, 84))), 74, 66, emblem=True)
    m = lot.at(2.75, 1.45, 140)
    for turn in lot.moving(8, 1, (m[0] + 8, m[1] - 4)):
        props.cloth(lot, turn, "#3a3346", width=26, tall=15, tip=0.6)
    plants.palm(lot, 3.72, 0.5, 1.2, lean=-6)
    for u, v in ((0.5, 2.65), (0.8, 2.75)):
        props.barrel(lot, u, v)
    props.crate(lot, 3.5, 2.6, 0.2)
    with lot.from_level(4):
        props.flag(lot, 0.9, 1.4, "#3a3346", 40, height=132)
    with lot.from_level(7):
        m = lot.at(2.75, 1.45, 62)
        sail(lot, m[0] + 5, m[1] - 70, 52, 42, "#ffd9a0")
    growth.treasure(lot, 1.78, 1.42, 196)


@building
def cannon_tower(lot):
    """It greets every ship with smoke."""
    lot.lawn("#e8d7a4")
    props.cylinder(lot, 1, 1, 2, 88, 0.6, "#cfc6b8", texture=16)
    props.cylinder(lot, 1, 1, 90, 12, 0.72, "#d9d1c4")
    x, y = lot.at(1, 1, 102)
    for k in range(9):
        a = math.pi * (k + 0.5) / 9
        lot.rounded(x + 48 * math.cos(a) - 5, y + 24 * math.sin(a) - 11, 10, 13, 1.5, "#e2dbcf")
    lot.ellipse(x, y, 40, 20, "#b8ae9f")
    for dx, dy in ((-32, 52), (0, 64), (30, 54)):
        lot.circle(x + dx, y + dy, 9, "#5a5563")
    lot.line([(x - 6, y - 8), (x + 34, y + 4)], "#2f3342", 15)
    lot.line([(x - 6, y - 10), (x + 32, y + 1)], "#565d73", 5)
    lot.circle(x + 34, y + 4, 8, "#1d202b")
    for dx, dy in ((-2, 2), (14, 8)):
        props.wheel(lot, x + dx, y + dy, 8, DARK_WOOD, "#d9a463")
    for turn in lot.moving(10, 1.6, (x + 40, y + 6), rest=2.4):
        for k in range(4):
            grow = max(0, turn - 0.06 * k)
            if grow < 0.9:
                lot.circle(26 * grow + 6 * k, 6 * grow - 12 * grow * (k % 2), 1 + 18 * grow, "#ffffff", 0.8 * (1 - grow))
    with lot.from_level(0):
        px, py = lot.at(1.44, 1.44, 4)
        props.round_door(lot, px, py, "#6b3f2a", rim="#f4ecdc")
        for u in (0.3, 0.45):
            x, y = lot.at(u, 1.75, 3)
            lot.circle(x, y - 5, 6, lot.gradient("#6a7188", "#23262f", radial=True))
    with lot.from_level(4):
        props.flag(lot, 0.85, 0.85, "#3a3346", 44, height=102)
    with lot.from_level(7):
        x, y = lot.at(1, 1, 60)
        skull(lot, x, y + 36, 11)
    growth.treasure(lot, 0.85, 0.85, 150)


@building
def treasure_market(lot):
    """A chest as large as a shop."""
    lot.pavement("#ecd6a2")
    box = lot.box(0.35, 0.5, 1.7, 1.45, 42, "#b5713a", texture="planks")
    for wall in (box.left, box.right):
        for along in (0.02, wall.length - 0.14):
            wall.quad(along, 0, 0.12, 42, "#ffc533", 0.02)
        wall.quad(0, 36, wall.length, 7, "#e0a02c", 0.02)
    box.left.quad(0.45, 4, 0.45, 27, lot.gradient("#ffe7a3", "#e8a23c"), 0.02)
    x, y = lot.at(1.02, 0.95, 44)
    lot.flat([(0.42, 0.57), (1.63, 0.57), (1.63, 1.38), (0.42, 1.38)], "#7a4322", height=44)
    lid = [lot.at(0.35, 0.5, 44), lot.at(1.7, 0.5, 44), lot.at(1.7, 0.32, 92), lot.at(0.35, 0.32, 92)]
    lot.polygon(lid, lot.gradient("#7a4322", "#a8632f"))
    lot.line([lid[3], lid[2]], "#ffc533", 6)
    for a, b in ((0, 3), (1, 2)):
        lot.line([lid[a], lid[b]], "#ffc533", 5)
    for k in range(34):
        px, py = x + 46 * math.sin(k * 2.4) * (0.35 + 0.65 * (k % 5) / 5), y - 4 - 13 * abs(math.cos(k * 1.3))
        lot.ellipse(px, py, 6, 3.6, "#d9951f")
        lot.ellipse(px, py - 1.6, 6, 3.6, ("#ffe68c", "#ffd54a")[k % 2])
    for dx, dy, tone in ((-22, -16, "#ff5f7e"), (8, -20, "#5fd0f2"), (26, -9, "#8fdc7a")):
        lot.polygon([(x + dx - 7, y + dy), (x + dx, y + dy - 7), (x + dx + 7, y + dy), (x + dx, y + dy + 8)], tone,
                    line="#ffffff", width=1)
    props.glitter(lot, x, y - 12, ((-30, 0), (0, -8), (24, 2), (-8, 6)), 9)
    with lot.from_level(4):
        props.parasol(lot, 0.4, 1.78, "#e2463b", size=0.7)
    with lot.from_level(7):
        props.flag(lot, 1.8, 1.75, "#3a3346", 54)
    growth.treasure(lot, 1.0, 0.35, 96)


@building
def treasure_pile(lot):
    lot.lawn("#f3e0aa")
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 3)
    for k in range(40):
        level = k / 40
        px, py = x + 26 * (1 - level) * math.sin(k * 2.4), y - 22 * level + 8 * (1 - level) * math.cos(k * 2.4)
        lot.ellipse(px, py, 5.5, 3.2, "#c9851c")
        lot.ellipse(px, py - 1.5, 5.5, 3.2, ("#ffe68c", "#ffd54a")[k % 2])
    lot.path("M-8 0L-10 -12L-5 -6L0 -15L5 -6L10 -12L8 0z", lot.gradient("#fff0a8", "#e8a52c"), line="#fff6c8", width=1,
             at=(x, y - 22))
    props.glitter(lot, x, y - 10, ((-16, 4), (0, -22), (17, 0)))


@building
def old_anchor(lot):
    lot.lawn("#f3e0aa")
    lot.round_shadow(0.5, 0.5, 20)
    x, y = lot.at(0.5, 0.5, 3)
    for colour, width, shift in (("#2f4a6e", 9, 0), ("#6f8fb8", 4, -1.5)):
        lot.path("M0 -52V-2M-14 -42H14M-25 -20C-24 0 -10 2 0 0C10 2 24 0 25 -20", "none", 1, colour, width,
                 at=(x + shift, y + shift))
    lot.circle(x, y - 58, 7, "none", line="#2f4a6e", width=5)
    lot.path("M7 -58C26 -52 26 -30 12 -26S-20 -12 -26 2", "none", 1, "#c9a878", 4, at=(x, y))


@building
def ship_cannon(lot):
    lot.lawn("#f3e0aa")
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 3)
    lot.polygon([(x - 24, y - 8), (x + 10, y + 5), (x + 10, y - 7), (x - 24, y - 18)], "#9a5a30")
    lot.line([(x - 18, y - 26), (x + 24, y - 13)], "#2f3342", 17)
    lot.line([(x - 17, y - 30), (x + 22, y - 18)], "#626a82", 5)
    lot.circle(x + 25, y - 13, 9, "#1d202b")
    for dx, dy in ((-14, -3), (6, 4)):
        lot.circle(x + dx, y + dy, 8, DARK_WOOD)
        lot.circle(x + dx, y + dy, 3, "#d9a463")
    for dx, dy in ((24, 6), (33, 4), (28, -2)):
        lot.circle(x + dx - 4, y + dy - 2, 4.6, lot.gradient("#7a8098", "#23262f", radial=True))
