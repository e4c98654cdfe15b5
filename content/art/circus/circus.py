"""Stripes, stars and lights."""

import math

import growth
import plants
import props
import roofs
from colours import *
from kit import moved, star
from sprites import building


def tent(lot, u, v, radius, wall, rise, colour, second="#fff8ea", flag=None, base=3):
    """A round tent with striped walls and roof."""
    x, y = lot.at(u, v, base)
    r, count = radius * 70, 10
    lot.block_light(v - radius, u + radius, v + radius, wall + rise * 0.5)
    lot.round_shadow(u, v, r * 1.05)
    edge = lambda s, height, wide=1.0: (x - r * wide * math.cos(math.pi * s),
                                        y + r * wide / 2 * math.sin(math.pi * s) - height)
    for k in range(count):
        a, b, tone = k / count, (k + 1) / count, colour if k % 2 else second
        shade = 1.08 - 0.42 * (k + 0.5) / count
        lot.polygon([edge(a, 0), edge((a + b) / 2, 0), edge(b, 0), edge(b, wall), edge((a + b) / 2, wall), edge(a, wall)],
                    light(tone, shade))
    tip = (x, y - wall - rise)
    for k in range(count):
        a, b, tone = k / count, (k + 1) / count, colour if k % 2 else second
        shade = 1.16 - 0.45 * (k + 0.5) / count
        low = [edge(a + (b - a) * i / 3, wall, 1.1) for i in range(4)]
        bend = lambda p, share=0.42: (p[0] + (tip[0] - p[0]) * share, p[1] + (tip[1] - p[1]) * share + rise * 0.09)
        lot.polygon([*low, bend(low[-1]), tip, bend(low[0])], light(tone, shade))
        middle = edge((a + b) / 2, wall - 7, 1.1)
        lot.polygon([low[0], middle, low[-1]], light(second if k % 2 else colour, shade * 0.94))
    if flag:
        lot.line([tip, (tip[0], tip[1] - 24)], "#f4efe4", 2.4)
        for turn in lot.moving(8, 0.9, (tip[0], tip[1] - 24)):
            props.cloth(lot, turn, flag, width=22, tall=12, tip=0.9)
    return x, y


@building
def big_top(lot):
    """The great tent, with two smaller ones at its side."""
    lot.pavement("#f2dfbd")
    tent(lot, 3.3, 0.7, 0.5, 44, 48, "#3d84e6", flag="#ffd44d")
    x, y = tent(lot, 1.9, 1.9, 1.35, 72, 96, "#e2463b", flag="#ffd44d")
    tent(lot, 0.7, 3.3, 0.5, 44, 48, "#3d84e6", flag="#ffd44d")
    px, py = lot.at(2.84, 2.84, 3)
    lot.path("M-26 0V-40A26 26 0 0 1 26 -40V0z", "#ffc533", at=(px, py))
    lot.path("M-19 0V-38A19 19 0 0 1 19 -38V0z", lot.gradient("#5a1f3a", "#a8423a"), at=(px, py))
    lot.path("M-19 0V-38A19 19 0 0 1 0 -57C-2 -36 -8 -14 -19 0zM19 0V-38A19 19 0 0 0 0 -57C2 -36 8 -14 19 0z", "#e2463b",
             at=(px, py))
    lot.polygon(moved(star(13, 0.45), px, py - 74), "#ffe27a", line="#fff6d0", width=1.5)
    with lot.from_level(4):
        props.bulbs(lot, [(x - 104 * math.cos(math.pi * s), y + 52 * math.sin(math.pi * s) - 70)
                          for s in (k / 18 for k in range(1, 18))])
    with lot.from_level(7):
        for u, v in ((1.6, 3.6), (2.4, 3.6), (3.6, 2.4), (3.6, 1.6)):
            props.flag(lot, u, v, "#9257cf", 58)
    growth.treasure(lot, 1.9, 1.9, 196)


@building
def popcorn_palace(lot):
    """A bag that is never empty."""
    lot.pavement("#f6e3c6")
    lot.round_shadow(1, 1, 50, tall=90)
    x, y = lot.at(1.2, 1.2, 3)
    for k in range(30):
        ring = k % 4 / 4
        px, py = x + 44 * math.sin(k * 2.4) * (0.4 + 0.6 * ring), y - 92 - 26 * abs(math.cos(k * 1.7)) * (1 - 0.3 * ring)
        for dx, dy in ((-4, 0), (4, 1), (0, -5)):
            lot.circle(px + dx, py + dy, 6, ("#fff6d0", "#ffe9a8")[k % 2])
        lot.circle(px, py, 2, "#f0b84a")
    for k in range(9):
        tone = "#e2463b" if k % 2 else "#fffaf0"
        a, b = -1 + 2 * k / 9, -1 + 2 * (k + 1) / 9
        low = lambda s: (x + 40 * s, y + 10 * (1 - s * s))
        high = lambda s: (x + 54 * s, y - 90 + 12 * (1 - s * s))
        lot.polygon([low(a), low(b), high(b), (high((a + b) / 2)[0], high((a + b) / 2)[1] - 7), high(a)],
                    light(tone, 1.1 - 0.36 * k / 9))
    lot.circle(x, y - 50, 22, "#ffd44d")
    lot.polygon(moved(star(16, 0.45), x, y - 50), "#ffffff")
    props.round_door(lot, x, y + 10, "#7a2f2a")
    for turn in lot.moving(8, 1.2, (x, y - 112)):
        for k in range(4):
            share = (turn + k / 4) % 1
            lot.circle(30 * math.sin(k * 2.2) * (0.4 + share), -40 * math.sin(math.pi * share) + 6, 5, "#fff6d0")
            lot.circle(30 * math.sin(k * 2.2) * (0.4 + share) + 3, -40 * math.sin(math.pi * share) + 3, 4, "#ffe9a8")
    with lot.from_level(4):
        props.parasol(lot, 0.35, 1.7, "#e2463b", size=0.75)
    with lot.from_level(7):
        props.parasol(lot, 1.75, 0.4, "#3d84e6", size=0.75)
    growth.treasure(lot, 1.2, 1.2, 132)


@building
def artists_wagons(lot):
    """Two wagons, and the washing of the whole company."""
    lot.lawn()
    for u0, v0, colour, roof in ((0.3, 0.3, "#e2463b", "#ffc533"), (1.7, 0.55, "#3d84e6", "#ff9440")):
        wagon = lot.box(u0, v0, u0 + 1.1, v0 + 0.62, 40, colour, base=13, texture="planks", shadow=True)
        wagon.left.windows(2, 14, margin=0.1, width=0.2, tall=17, frame="#ffe27a", flowers=PINK, lit=True)
        wagon.right.door(0.31, "#fff0b8", width=0.24, tall=31, frame="#ffe27a", step=False)
        wagon.left.quad(0, 0, 1.1, 5, "#ffe27a", 0.02)
        roofs.gable(wagon, roof, rise=20, overhang=0.12, rows=3)
        for along in (0.22, 0.88):
            props.wheel(lot, *wagon.left.at(along, -4, 0.05), 11, DARK_WOOD, "#ffc533", spokes=True)
    a, b = lot.at(0.3, 1.6, 48), lot.at(1.75, 1.75, 48)
    for p in (a, b):
        lot.line([p, (p[0], p[1] + 47)], DARK_WOOD, 3)
    lot.line([a, b], "#f4efe4", 1.4)
    for turn in lot.moving(8, 2.2):
        for k, tone in enumerate(("#ffc533", "#f56fa5", "#5fbf4a", "#ffffff")):
            x, y = a[0] + (b[0] - a[0]) * (0.16 + 0.22 * k), a[1] + (b[1] - a[1]) * (0.16 + 0.22 * k)
            sway = 2.5 * math.sin(math.tau * turn + k)
            lot.polygon([(x - 7, y), (x + 7, y + 1), (x + 8 + sway, y + 19), (x - 6 + sway, y + 18)], tone)
    with lot.from_level(4):
        plants.tree(lot, 2.75, 1.65, 0.9)
    with lot.from_level(7):
        props.bulbs(lot, [lot.at(0.3 + 0.12 * k, 1.05, 62) for k in range(20)])
    growth.treasure(lot, 0.85, 0.6, 78)


@building
def trapeze_hall(lot):
    """One flies, one catches."""
    lot.pavement("#f2dfbd")
    curtain = lot.box(0.25, 0.2, 2.75, 0.45, 70, "#e2463b")
    for k in range(1, 10, 2):
        curtain.left.quad(0.25 * k, 0, 0.25, 70, "#fff8ea")
    curtain.left.awning(0, 2.5, 78, "#3d84e6", "#ffc533", out=0.16, drop=9, stripes=10)
    for u, v in ((0.3, 0.65), (2.7, 0.65)):
        lot.post(u, v, 3, 158, "#e2463b", 7)
    lot.line([lot.at(0.3, 0.65, 158), lot.at(2.7, 0.65, 158)], "#ffc533", 6)
    for k in range(3):
        lot.field(0.35 + 0.1 * k, 0.85 + 0.1 * k, 2.65 - 0.1 * k, 2.65 - 0.1 * k, ("#e2463b", "#fff8ea", "#f0cf8a")[k],
                  0.9 - 0.1 * k, height=8 - 2 * k)
    lot.polygon(moved(star(26, 0.45), *lot.at(1.5, 1.75, 4)), "#e2463b", 0.8)
    pivots = lot.at(1.0, 0.65, 155), lot.at(2.0, 0.65, 155)
    for turn in lot.moving(14, 3):
        for k, (pivot, coat) in enumerate(zip(pivots, ("#3d84e6", "#f56fa5"))):
            angle = 0.6 * math.sin(math.tau * turn + math.pi * k)
            x, y = pivot[0] + 38 * math.sin(angle), pivot[1] + 38 * math.cos(angle)
            lot.strokes([[(pivot[0] - 6, pivot[1]), (x - 6, y)], [(pivot[0] + 6, pivot[1]), (x + 6, y)]], "#ffffff", 1.6)
            lot.line([(x - 9, y), (x + 9, y)], "#ffc533", 3.4)
            lot.line([(x, y + 2), (x - 14 * math.sin(angle), y + 18)], "#ffd9b8", 3.4)
            lot.line([(x - 12 * math.sin(angle), y + 17), (x - 26 * math.sin(angle), y + 33)], coat, 7)
            lot.circle(x - 10 * math.sin(angle) + 4, y + 13, 4.4, "#ffd9b8")
    with lot.from_level(0):
        for k in range(7):
            lot.box(0.4 + 0.32 * k, 2.72, 0.68 + 0.32 * k, 2.92, 9, ("#3d84e6", "#ffc533")[k % 2])
            props.person(lot, *lot.at(0.54 + 0.32 * k, 2.82, 9), (GREEN, PINK, VIOLET, ORANGE)[k % 4], k, arms=4 * (k % 2))
    with lot.from_level(4):
        props.bulbs(lot, [lot.at(0.3 + 0.16 * k, 0.65, 164) for k in range(16)])
    with lot.from_level(7):
        for u, tone in ((0.3, "#ffd44d"), (2.7, "#ffd44d")):
            props.flag(lot, u, 0.65, tone, 26, height=160)
    growth.treasure(lot, 1.5, 0.65, 164)


@building
def clown_house(lot):
    """One enters through the laugh."""
    lot.lawn()
    house = lot.box(0.45, 0.4, 2.4, 1.45, 66, "#fff0d6")
    house.right.windows(2, 18, tall=26, lit=True, shutters="#3d84e6")
    roofs.flat(house, "#ffc533", floor="#ffdf9a")
    x, y = house.left.at(0.98, 34, 0.05)
    for side in (-1, 1):
        for k, (dx, dy) in enumerate(((40, -20), (48, -2), (40, 14), (30, -34))):
            lot.circle(x + side * dx, y + dy + side * dx * 0.45, 15, ("#ff8a3c", "#f4604a")[k % 2])
    lot.circle(x, y - 2, 43, lot.gradient("#ffffff", "#f6e4d4"))
    for side in (-1, 1):
        lot.ellipse(x + side * 15, y - 15, 8, 12, "#5fb5f0")
        lot.circle(x + side * 15, y - 13, 4.4, "#2a2f3f")
    lot.path("M-28 6C-16 42 16 42 28 6C10 14 -10 14 -28 6z", "#e2463b", at=(x, y))
    lot.path("M-17 14C-10 34 10 34 17 14C6 18 -6 18 -17 14z", "#5a1f2a", at=(x, y))
    for turn in lot.moving(8, 1.6, (x, y - 2), rest=0.8):
        size = 8.5 + 1.3 * math.sin(math.tau * turn)
        lot.circle(0, 0, size, lot.gradient("#ff9a8a", "#d9302f", radial=True))
    with lot.from_level(0):
        top = lot.at(1.35, 0.95, 78)
        lot.path("M-22 0L4 -58L24 0A23 10 0 0 1 -22 0z", lot.gradient("#5fb5f0", "#2f6fc9"), at=top)
        for dx, dy in ((-6, -8), (9, -14), (1, -28)):
            lot.circle(top[0] + dx, top[1] + dy, 3.4, "#ffe27a")
        lot.circle(top[0] + 4, top[1] - 60, 8, "#ffffff")
    plants.bush(lot, 2.75, 0.5, 1.0, flowers=RED)
    with lot.from_level(4):
        for u, tone in ((0.35, RED), (2.6, GREEN)):
            lot.line([lot.at(u, 1.75, 2), lot.at(u, 1.75, 50)], "#f4efe4", 1.3)
            lot.ellipse(*lot.at(u, 1.75, 60), 9, 11, lot.gradient(light(tone, 1.3), tone, radial=True))
    with lot.from_level(7):
        growth.garden(house)
    growth.treasure(lot, 1.4, 0.95, 146)


@building
def candyfloss_stand(lot):
    """Pink clouds on sticks."""
    lot.pavement("#fbe3ec")
    box = lot.box(0.4, 0.45, 1.6, 1.4, 34, "#ffd0e2")
    box.left.awning(0, 1.2, 56, "#f56fa5", out=0.28, drop=13)
    box.left.quad(0.08, 14, 1.04, 24, lot.gradient("#fff3d0", "#ffc98a"))
    box.right.windows(2, 8, width=0.26, tall=18, lit=True)
    x, y = lot.at(1.0, 0.95, 62)
    lot.line([(x, y + 24), (x, y - 8)], "#fff8ea", 9)
    for turn in lot.moving(8, 3, (x, y)):
        for dx, dy, r, tone in ((-26, -22, 24, "#ffb3d1"), (26, -24, 25, "#ff9fc4"), (0, -46, 30, "#ffc9df"),
                                (-12, -14, 24, "#ffa8ca"), (14, -12, 23, "#ffbcd7"), (0, -28, 26, "#ffd6e7")):
            lot.circle(dx, dy, r, lot.gradient(light(tone, 1.25), tone, light(tone, 0.86), radial=True))
        lot.path("M-26 -26C-10 -48 14 -46 28 -30M-18 -8C0 -18 14 -14 22 -6", "none", 0.6, "#ffffff", 3)
        lot.shift = 1.8 * math.sin(math.tau * turn), 0
    with lot.from_level(4):
        for u, tone in ((0.3, "#8fd0f7"), (1.7, "#ffe27a")):
            px, py = lot.at(u, 1.75, 2)
            lot.line([(px, py), (px, py - 22)], "#fff8ea", 3)
            lot.circle(px, py - 32, 12, lot.gradient(light(tone, 1.3), tone, radial=True))
    with lot.from_level(7):
        props.bulbs(lot, [box.left.at(0.1 * k, 57, 0.04) for k in range(13)])
    growth.treasure(lot, 1.0, 0.95, 138)


@building
def elephant_ball(lot):
    """An elephant of stone that dances on its ball."""
    lot.pavement("#f2dfbd")
    lot.round_shadow(0.5, 0.5, 20)
    x, y = lot.at(0.5, 0.5, 4)
    lot.circle(x, y - 16, 17, lot.gradient("#ff8a7a", "#e2463b", "#a8282f", radial=True))
    lot.polygon(moved(star(11, 0.45), x, y - 16), "#ffe27a")
    grey = lot.gradient("#c3cfe0", "#8fa0b8")
    for turn in lot.moving(8, 2.4, (x, y)):
        for dx in (-7, 6):
            lot.line([(dx, -34), (dx, -44)], "#8fa0b8", 8)
        lot.ellipse(0, -53, 17, 14, grey)
        lot.circle(12, -66, 12, grey)
        lot.ellipse(4, -66, 8, 11, "#a9b8cc")
        lot.path("M20 -66C34 -64 34 -82 28 -88", "none", 1, "#8fa0b8", 5.5)
        lot.circle(16, -69, 1.8, "#2a2f3f")
        lot.path("M-2 -77L14 -80L6 -90z", "#3d84e6", at=(4, 0))
        lot.shift = 2.4 * math.sin(math.tau * turn), 0


@building
def star_drum(lot):
    lot.pavement("#f2dfbd")
    props.cylinder(lot, 0.5, 0.5, 3, 24, 0.36, "#3d84e6", top="#fff8ea")
    x, y = lot.at(0.5, 0.5, 15)
    for dx, dy in ((-17, 8), (0, 12), (17, 8)):
        lot.polygon(moved(star(6, 0.45), x + dx, y + dy - 2), "#ffe27a")
    x, y = lot.at(0.5, 0.5, 27)
    for turn in lot.moving(10, 1.5, (x, y)):
        for k, tone in enumerate(("#e2463b", "#ffc533", "#5fbf4a")):
            a = math.tau * (turn + k / 3)
            lot.circle(13 * math.cos(a), -40 - 17 * math.sin(a), 4.5, tone)
        lot.line([(0, -2), (0, -15)], "#9257cf", 9)
        lot.circle(0, -21, 5.5, "#ffd9b8")
        lot.strokes([[(-13, -22 + 3 * math.sin(math.tau * turn)), (0, -13), (13, -22 - 3 * math.sin(math.tau * turn))]],
                    "#9257cf", 3.2)


@building
def balloon_bunch(lot):
    lot.lawn()
    x, y = lot.at(0.5, 0.5, 2)
    lot.rounded(x - 9, y - 9, 18, 10, 2, "#e2463b")
    for turn in lot.moving(8, 3, (x, y - 8)):
        sway = math.sin(math.tau * turn)
        for k, (dx, dy, tone) in enumerate(((-17, -44, "#e2463b"), (15, -46, "#3d84e6"), (0, -60, "#ffc533"),
                                            (-8, -34, "#5fbf4a"), (9, -33, "#f56fa5"))):
            lot.line([(0, 0), (dx + 2 * sway, dy + 10)], "#f4efe4", 1)
            lot.ellipse(dx + 2.4 * sway, dy, 10, 12, lot.gradient(light(tone, 1.35), tone, light(tone, 0.8), radial=True))


@building
def tight_rope(lot):
    """Forward, back, and never down."""
    lot.pavement("#f2dfbd")
    lot.polygon(moved(star(17, 0.45), *lot.at(0.5, 0.5, 3)), "#3d84e6", 0.8)
    for u in (0.12, 0.88):
        lot.post(u, 0.5, 3, 44, "#e2463b", 4.4)
        lot.circle(*lot.at(u, 0.5, 46), 3.4, "#ffd44d")
    a, b = lot.at(0.12, 0.5, 42), lot.at(0.88, 0.5, 42)
    lot.line([a, b], "#fff8ea", 1.8)
    for turn in lot.moving(12, 5, a):
        props.person(lot, 0, 0, "#9257cf", 1, size=0.85)
        lot.line([(-15, -10), (15, -10)], "#ffd44d", 2)
        way = 0.5 - 0.42 * math.cos(math.tau * turn)
        lot.shift = (b[0] - a[0]) * way, (b[1] - a[1]) * way
