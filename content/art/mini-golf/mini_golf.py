"""Greens with a ball that finds its way."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

FELT, BONE = "#5fc46a", "#f6ecd2"


def green(lot, u0, v0, u1, v1, corner=0.25):
    """A lane with a wooden edge."""
    lot.field(u0, v0, u1, v1, "#a8713c", corner, height=1)
    lot.field(u0, v0, u1, v1, "#d9a463", corner, height=6)
    lot.field(u0 + 0.06, v0 + 0.06, u1 - 0.06, v1 - 0.06, lot.gradient(light(FELT, 1.12), FELT), max(0.05, corner - 0.06),
              height=3)


def hole(lot, u, v, colour=RED, tall=46):
    x, y = lot.at(u, v, 3)
    lot.ellipse(x, y, 6, 3, "#1d4a2a")
    props.flag(lot, u, v, colour, tall)


def rolling(lot, places, seconds=4.0):
    """A white ball runs through the places (u, v, height) and waits in the hole."""
    for turn in lot.moving(16, seconds, rest=1.2):
        share = min(0.999, turn * 1.05) * (len(places) - 1)
        a, b, s = places[int(share)], places[int(share) + 1], share % 1
        x, y = lot.at(*(p + (q - p) * s for p, q in zip(a, b)))
        lot.ellipse(x + 2, y + 1, 4, 2, SHADOW, 0.3)
        lot.circle(x, y - 3, 3.6, "#ffffff")


def golf_ball(lot, x, y, radius):
    lot.circle(x, y, radius, lot.gradient("#ffffff", "#f1f5f9", "#b9c9d9", radial=True))
    for k in range(1, 40):
        r, a = radius * 0.9 * math.sqrt(k / 40), k * 2.4
        lot.circle(x + r * math.cos(a), y + r * math.sin(a), radius * 0.055 * (1.15 - 0.4 * k / 40), "#a9bccf", 0.5)


@building
def fossil_lane(lot):
    """One plays through the ribs of something very old."""
    lot.lawn("#d9c98a")
    green(lot, 0.3, 1.0, 3.7, 2.1)
    spine = [lot.at(0.7 + 2.4 * s, 1.5, 62 + 34 * math.sin(math.pi * s)) for s in (k / 12 for k in range(13))]
    for k in range(1, 8):
        u, tall = 0.85 + 0.3 * k, 66 + 30 * math.sin(math.pi * k / 8)
        x, y = lot.at(u, 1.05, 6)
        px, py = lot.at(u, 1.5, tall)
        lot.path(f"M{x:.1f} {y:.1f}C{x + 6:.1f} {y - tall * 0.7:.1f} {px - 6:.1f} {py:.1f} {px:.1f} {py:.1f}", "none", 1,
                 light(BONE, 0.85), 6)
    rolling(lot, [(0.55, 1.75, 3), (1.6, 1.45, 3), (2.5, 1.65, 3), (3.4, 1.5, 3)])
    with lot.from_level(0):
        lot.line(spine, BONE, 11)
        for p in spine[1:-1]:
            lot.circle(p[0], p[1] - 4, 6, light(BONE, 1.05))
        for k in range(1, 8):
            u, tall = 0.85 + 0.3 * k, 66 + 30 * math.sin(math.pi * k / 8)
            x, y = lot.at(u, 2.05, 6)
            px, py = lot.at(u, 1.5, tall)
            lot.path(f"M{x:.1f} {y:.1f}C{x - 4:.1f} {y - tall * 0.75:.1f} {px - 10:.1f} {py + 4:.1f} {px:.1f} {py:.1f}",
                     "none", 1, BONE, 6.5)
        lot.path(f"M{spine[0][0]:.1f} {spine[0][1]:.1f}c-16 18 -34 26 -52 30", "none", 1, BONE, 8)
        x, y = spine[-1][0] + 34, spine[-1][1] + 4
        lot.path("M-36 4C-26 -22 6 -30 30 -12L46 2L20 16L-14 18z", lot.gradient("#fffaf0", light(BONE, 0.86)), at=(x, y))
        lot.path("M-10 20L38 10L34 20L-4 30z", light(BONE, 0.9), at=(x, y))
        lot.circle(x - 2, y - 5, 6, "#4a3f33")
        lot.strokes([[(x + dx, y + 11), (x + dx + 2, y + 17)] for dx in (8, 16, 24, 32)], "#ffffff", 3.4)
    hole(lot, 3.4, 1.5)
    plants.cactus(lot, 0.4, 2.65)
    for u, v in ((3.5, 0.5), (0.5, 0.5)):
        plants.palm(lot, u, v, 1.0)
    with lot.from_level(4):
        for u in (1.2, 2.0, 2.8):
            props.lamp(lot, u, 2.75, 34)
    with lot.from_level(7):
        golf_ball(lot, *lot.at(3.5, 2.6, 24), 20)
    growth.treasure(lot, 2.0, 1.5, 102)


@building
def volcano_house(lot):
    """A family lives in the last hole; the smoke is from the kitchen."""
    lot.lawn("#d9c98a")
    lot.round_shadow(1.5, 1.4, 86, tall=100)
    x, y = lot.at(1.5, 1.5, 0)
    lot.path("M-100 4C-70 -20 -46 -70 -34 -112H32C46 -66 70 -18 98 4C60 44 -60 44 -100 4z",
             lot.gradient("#c98a5f", "#9a5f44", "#6b4038", angle=20), at=(x, y))
    lot.ellipse(x - 1, y - 112, 33, 12, "#5a322c")
    lot.ellipse(x - 1, y - 110, 27, 9, lot.gradient("#ffd54a", "#f4602a", radial=True))
    lot.path("M-26 -110C-24 -84 -34 -76 -30 -58C-24 -70 -14 -80 -12 -104z"
             "M10 -106C14 -70 26 -66 22 -36C34 -54 30 -84 26 -108z", lot.gradient("#ffc23a", "#f0522a"), at=(x, y))
    for dx, dy, r in ((-44, -22, 11), (46, -18, 11), (4, -62, 10)):
        props.porthole(lot, x + dx, y + dy, r - 3, "#ffe9c4")
    props.round_door(lot, x, y + 22, "#2b8f7a", 13, 43, "#ffe9c4")
    props.smoke(lot, 1.48, 1.48, 112, 1.6, "#f3e2d6")
    green(lot, 0.2, 2.35, 2.3, 2.85)
    rolling(lot, [(0.35, 2.6, 3), (1.2, 2.55, 3), (2.05, 2.62, 3)], 3)
    hole(lot, 2.05, 2.6, ORANGE, 38)
    with lot.from_level(4):
        for u, v in ((0.28, 2.05), (2.75, 0.6)):
            plants.palm(lot, u, v, 1.0)
    with lot.from_level(7):
        for turn in lot.moving(10, 2, (x, y - 112), rest=2):
            for k in range(6):
                a = math.pi * (k + 0.5) / 6
                lot.circle(40 * turn * math.cos(a), -60 * math.sin(math.pi * turn) * math.sin(a), 4.5 * (1 - 0.6 * turn),
                           "#ffb02e")
    growth.treasure(lot, 1.17, 1.83, 112)


@building
def bone_shop(lot):
    """A skull with open jaws sells clubs and lemonade."""
    lot.pavement("#ecdcae")
    lot.round_shadow(1, 1, 52)
    x, y = lot.at(1.1, 1.1, 2)
    lot.path("M-54 -18C-62 -74 -26 -98 6 -98C44 -98 62 -70 56 -34L50 2L-44 2z",
             lot.gradient("#fffaf0", BONE, light(BONE, 0.76), angle=25), at=(x, y))
    for dx in (-24, 24):
        lot.ellipse(x + dx, y - 62, 13, 15, "#4a3f33")
    for turn in lot.moving(10, 4, (x, y - 60)):
        for dx in (-24, 24):
            lot.circle(dx + 5 * math.sin(math.tau * turn), 0, 5.5, "#ffd54a")
    for dx in (-6, 6):
        lot.ellipse(x + dx, y - 42, 3, 5, "#4a3f33")
    lot.rounded(x - 40, y - 30, 80, 34, 5, lot.gradient("#ffe7a3", "#e8a23c"))
    for k in range(7):
        px = x - 38 + 12.8 * k
        lot.polygon([(px - 5, y - 32), (px + 5, y - 32), (px, y - 18)], "#ffffff")
    for k, tone in enumerate(("#e2463b", "#3d84e6", "#5fbf4a", "#9257cf")):
        lot.line([(x - 27 + 18 * k, y), (x - 24 + 18 * k, y - 20)], tone, 3.4)
    lot.rounded(x - 44, y - 2, 88, 8, 3, light(BONE, 0.9))
    props.parasol(lot, 0.35, 1.72, TEAL, size=0.75)
    with lot.from_level(4):
        props.parasol(lot, 1.75, 0.4, ORANGE, size=0.75)
    with lot.from_level(7):
        for dx, lean in ((-36, -14), (38, 14)):
            lot.path(f"M-7 0C-6 -16 {lean - 2} -24 {lean * 1.6} -34C{lean + 6} -18 8 -12 7 0z", light(BONE, 0.94),
                     at=(x + dx, y - 84))
    growth.treasure(lot, 1.1, 1.1, 98)


@building
def windmill_green(lot):
    """The hardest hole: wait for the sails."""
    lot.lawn()
    green(lot, 0.25, 1.2, 2.8, 1.95)
    tower = lot.box(1.05, 1.1, 1.75, 1.75, 78, "#fff3dc")
    tower.band(52, 3, "#e2463b")
    tower.left.window(0.35, 58, width=0.2, tall=13, lit=True)
    roofs.hip(tower, "#e2463b", rise=34, overhang=0.08, rows=4)
    tower.right.shape([(0.14, 0), (0.14, 16), (0.32, 24), (0.5, 16), (0.5, 0)], "#3a4a3a", 0.02)
    hub = tower.left.at(0.35, 84, 0.14)
    for turn in lot.moving(10, 2, hub):
        for k in range(4):
            a = math.tau / 4 * (k + turn)
            dx, dy = math.cos(a), math.sin(a)
            place = lambda along, across: ((along * dx - across * dy) * 0.9,
                                           along * dy + across * dx + (along * dx - across * dy) * 0.42)
            lot.polygon([place(10, 0), place(54, 0), place(54, 13), place(10, 13)], "#ffffff")
            lot.strokes([[place(10 + 11 * i, 0), place(10 + 11 * i, 13)] for i in range(5)] + [[place(0, 0), place(56, 0)]],
                        "#b9793f", 2)
        lot.circle(0, 0, 5, "#e2463b")
    rolling(lot, [(2.7, 1.58, 3), (1.85, 1.5, 3), (0.9, 1.62, 3), (0.5, 1.55, 3)], 4)
    hole(lot, 0.5, 1.55)
    plants.tree(lot, 2.5, 0.5, 1.0)
    plants.bush(lot, 2.7, 2.3, 1.1, flowers=PINK)
    props.bench(lot, 1.6, 2.5)
    with lot.from_level(4):
        for u in (0.5, 2.5):
            plants.flowers(lot, u, 2.5)
    with lot.from_level(7):
        green(lot, 0.25, 2.15, 1.3, 2.85)
        hole(lot, 0.6, 2.5, BLUE, 38)
    growth.treasure(lot, 1.4, 1.42, 118)


@building
def caddie_house(lot):
    """A golf bag to live in."""
    lot.lawn()
    props.path(lot, 1.35, 1.4, 1.6, 1.95)
    x, y = lot.at(1, 1, 92)
    for dx, dy, tone, lean in ((-22, -4, "#c4d0dc", -10), (-4, -10, "#8794ab", -2), (16, -8, "#c4d0dc", 8),
                               (28, 2, "#b9793f", 12)):
        lot.line([(x + dx, y), (x + dx + lean, y - 40 + dy)], "#6b7a92", 4)
        lot.path("M-4 0C-18 0 -18 -14 -4 -12L5 -10V2z", lot.gradient(light(tone, 1.2), tone),
                 at=(x + dx + lean, y - 40 + dy))
    props.cylinder(lot, 1, 1, 2, 90, 0.56, "#3d84e6", top="#1d3a6b")
    for height, tone in ((6, "#ffffff"), (84, "#ffffff")):
        props.cylinder(lot, 1, 1, height, 6, 0.58, tone, top="#3d84e6" if height < 50 else "#1d3a6b")
    front = lot.at(1.4, 1.4, 4)
    lot.rounded(front[0] - 34, front[1] - 76, 15, 40, 6, "#2b5fb5", line="#ffc533", line_width=2)
    props.round_door(lot, *front, "#ffc533")
    for dx, dy in ((14, -54), (-5, -58)):
        props.porthole(lot, front[0] + dx, front[1] + dy, 6)
    lot.path("M36 -78C66 -70 66 -30 38 -22", "none", 1, "#ffc533", 6, at=(front[0] + 2, front[1]))
    plants.bush(lot, 0.3, 1.7, 1.0, flowers="#ffffff")
    with lot.from_level(4):
        golf_ball(lot, *lot.at(0.5, 1.8, 10), 9)
    with lot.from_level(7):
        plants.tree(lot, 1.75, 0.35, 1.0)
    growth.treasure(lot, 1.0, 1.0, 112)


@building
def tee_time(lot):
    """A ball on its tee: inside, one orders at the bar."""
    lot.pavement("#e3efcf")
    lot.round_shadow(1, 1, 50, tall=110)
    x, y = lot.at(1.1, 1.1, 2)
    lot.path("M-8 4L-14 -30C-30 -36 -36 -42 -38 -48H38C36 -42 30 -36 14 -30L8 4z",
             lot.gradient("#ff7a6a", "#e2463b", "#a8322b", angle=0), at=(x, y))
    golf_ball(lot, x, y - 88, 50)
    for turn in lot.moving(6, 3, (x, y - 80)):  # the bar turns slowly, so that all guests see the course
        for k in range(6):
            a = math.pi * (k + turn) / 6
            wide = 15 * math.sin(a)
            lot.rounded(-47 * math.cos(a) - wide / 2, 6 * math.sin(a) - 15, wide, 18, 3, lot.gradient("#fff0a8", "#f9b544"),
                        line="#ffffff", line_width=1.6)
    props.round_door(lot, x, y + 6, "#7a2f2a", 8, 30, "#fff3dc")
    for u, v, tone in ((0.35, 1.7, GREEN), (1.75, 0.4, RED)):
        props.parasol(lot, u, v, tone, size=0.8)
    with lot.from_level(4):
        for u, v in ((0.3, 0.9), (0.9, 0.3)):
            plants.bush(lot, u, v, 0.9, flowers="#ffffff")
    with lot.from_level(7):
        props.flag(lot, 1.1, 1.1, RED, 40, height=134)
    growth.treasure(lot, 1.1, 1.1, 178)


@building
def little_hole(lot):
    lot.lawn()
    green(lot, 0.1, 0.25, 0.9, 0.8, 0.15)
    rolling(lot, [(0.2, 0.62, 3), (0.5, 0.45, 3), (0.72, 0.5, 3)], 2.4)
    hole(lot, 0.72, 0.5, RED, 42)


@building
def golf_cart(lot):
    lot.lawn()
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 2)
    lot.strokes([[(x + dx, y - 16 + dx * 0.4), (x + dx, y - 46 + dx * 0.4)] for dx in (-17, 17)], "#c4d0dc", 2.4)
    lot.polygon([(x - 28, y - 14), (x + 6, y + 4), (x + 28, y - 6), (x - 6, y - 24)], "#ffffff")
    lot.polygon([(x - 28, y - 14), (x + 6, y + 4), (x + 6, y - 8), (x - 28, y - 24)], "#f4f7fb")
    lot.polygon([(x + 6, y + 4), (x + 28, y - 6), (x + 28, y - 18), (x + 6, y - 8)], "#c9d5e2")
    lot.polygon([(x - 14, y - 22), (x + 4, y - 13), (x + 4, y - 26), (x - 14, y - 35)], "#3fa35a")
    lot.polygon([(x - 27, y - 42), (x + 6, y - 26), (x + 28, y - 36), (x - 5, y - 52)], lot.gradient("#58c46a", "#3a9a4a"))
    for dx, dy in ((-18, -6), (2, 4), (22, -3)):
        props.wheel(lot, x + dx, y + dy, 5.5)


@building
def giant_ball(lot):
    lot.lawn()
    lot.round_shadow(0.5, 0.5, 20)
    x, y = lot.at(0.5, 0.5, 2)
    lot.path("M-4 2L-6 -10C-14 -13 -15 -16 -15 -18H15C15 -16 14 -13 6 -10L4 2z", lot.gradient("#ffb866", "#e0762c", angle=0),
             at=(x, y))
    golf_ball(lot, x, y - 36, 22)
