"""The wedding packs: white, rose and gold."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

ICING, BLUSH = "#fffaf3", "#ffc9dc"


@building
def wedding_chapel(lot):
    """A white nave with a bell that rings, and a carpet to its door."""
    lot.lawn()
    props.path(lot, 1.3, 2.3, 1.75, 2.95, BLUSH)
    for v in (0.5, 1.2):
        plants.cypress(lot, 0.28, v, 1.0)
    nave = lot.box(0.75, 0.35, 2.3, 2.2, 62, ICING)
    nave.plinth("#e6d9c9")
    nave.right.windows(3, 16, width=0.26, tall=24, arch=True, lit=True)
    for along in (0.3, 1.25):
        nave.left.window(along, 16, width=0.22, tall=24, arch=True, lit=True)
    nave.left.door(0.77, PINK, width=0.34, tall=36, arch=True, glass=False)
    roofs.gable(nave, "#f08bb0", rise=46)
    tower = lot.box(1.3, 1.03, 1.8, 1.53, 44, ICING, base=96, shadow=False)
    for wall in (tower.left, tower.right):
        wall.window(wall.length / 2, 16, width=0.26, tall=16, frame="#ffffff", lit=False, arch=True, bars=False)
    for turn in lot.moving(8, 1.6, tower.left.at(0.25, 36), rest=1.5):
        swing = 5 * math.sin(math.tau * turn)
        lot.path("M-6 14C-5 4 -3 0 0 0S5 4 6 14z", lot.gradient("#ffe68c", "#d9951f", angle=0), at=(swing * 0.5, 0))
        lot.circle(swing, 15, 2, "#a8680f")
    with lot.from_level(0):
        roofs.hip(tower, "#f08bb0", rise=44, overhang=0.06, rows=4)
        props.heart(lot, *lot.at(1.55, 1.28, 191), 8, GOLD)
    for u, colour in ((0.9, "#ffffff"), (2.1, "#ff8fb5")):
        plants.bush(lot, u, 2.55, 1.0, flowers=colour)
    plants.tree(lot, 2.65, 2.5, 0.9, fruit="#ffb3cf")
    growth.grow(nave, PINK, "heart", levels=(4,), top=(1.55, 1.28, 196))
    with lot.from_level(7):
        for u in (1.2, 1.85):
            plants.bush(lot, u, 2.85, 0.8, flowers="#ff6f91")


@building
def cake_house(lot):
    """A confectioner who lives in his best piece: three tiers of icing, and a pair on top."""
    lot.pavement("#ffe9ef")
    tier(lot, 0.84, 2, 46)
    shop = lot.at(1.58, 1.58, 6)
    props.bent_panes(lot, *shop)
    props.round_door(lot, *shop, "#c2557f", 9, 28)
    tier(lot, 0.6, 48, 36)
    tier(lot, 0.37, 84, 28)
    x, y = lot.at(1, 1, 112)
    for turn in lot.moving(8, 2, (x, y)):
        for kind, coat in enumerate((NAVY, "#ffffff")):
            props.person(lot, 12 * kind - 6, 0, coat, 3 * kind, size=0.9)
        lot.shift = 2.5 * math.sin(math.tau * turn), -1.5 * abs(math.sin(math.tau * turn))
    plants.bush(lot, 0.25, 1.75, 0.8, flowers="#ff8fb5")
    plants.bush(lot, 1.78, 0.3, 0.8, flowers="#ffffff")
    with lot.from_level(4):
        candles(lot, 0.72, 48, 9)
    with lot.from_level(7):
        candles(lot, 0.48, 84, 7)
    growth.treasure(lot, 1, 1, 125)


def tier(lot, radius, base, tall):
    """A round layer of cake with icing that runs down and a wreath of roses."""
    props.cylinder(lot, 1, 1, base, tall, radius, BLUSH, top=ICING)
    x, y = lot.at(1, 1, base + tall)
    wide, deep = radius * 71, radius * 35.5
    drops = [(x + wide * math.cos(a), y + deep * math.sin(a) + 7 + 5 * math.sin(5 * a)) for a in
             (math.pi * k / 40 for k in range(41))]
    lot.polygon([(x + wide, y), *drops, (x - wide, y)], ICING)
    lot.ellipse(x, y, wide, deep, ICING)
    for k in range(round(radius * 22)):
        angle = math.pi * (k + 0.5) / round(radius * 22)
        px, py = x + wide * math.cos(angle), y + deep * math.sin(angle)
        lot.circle(px, py, 4.2, PINK if k % 2 else "#ff9fbe")
        lot.circle(px - 0.8, py - 1, 1.8, "#ffd7e4")


def candles(lot, radius, height, count):
    x, y = lot.at(1, 1, height)
    places = [(x + radius * 71 * math.cos(a), y + radius * 35.5 * math.sin(a)) for a in
              (math.pi * (k + 0.5) / count for k in range(count))]
    lot.strokes([[(px, py), (px, py - 12)] for px, py in places], "#8fd0f7", 3)
    for turn in lot.moving(4, 0.8):
        for k, (px, py) in enumerate(places):
            tall = 3.4 + math.sin(math.tau * (turn + k / 3))
            lot.ellipse(px, py - 15, 2, tall, "#ffb52e")
            lot.circle(px, py - 14, 1.1, "#fff6c2")


@building
def honeymoon_villa(lot):
    """Two wings around a pool in the shape of a heart."""
    lot.lawn()
    back = lot.box(0.3, 0.25, 2.7, 1.0, 58, "#fff1ec")
    back.plinth()
    back.left.windows(4, 14, margin=0.1, tall=28, arch=True, skip=(0,))
    back.right.windows(1, 14, tall=28, arch=True, lit=True)
    roofs.hip(back, "#e2719c", rise=40)
    roofs.chimney(lot, 2.1, 0.62, 84, 30, "#e2a0b5")
    for turn in lot.moving(8, 2.6, lot.at(2.1, 0.62, 118), airy=True):
        for k in range(3):
            rise = (turn + k / 3) % 1
            props.heart(lot, 5 * math.sin(5 * rise + k), -8 - 44 * rise, 4 + 6 * rise, "#ff7da6")
    wing = lot.box(0.3, 1.0, 1.0, 1.75, 44, "#ffe3e3")
    wing.left.door(0.35, "#c2557f", width=0.26, arch=True)
    wing.right.windows(2, 12, margin=0.08, tall=20, flowers=PINK)
    roofs.hip(wing, "#e2719c", rise=30)
    x, y = lot.at(1.95, 1.45, 3)
    props.heart(lot, x, y - 2, 35, "#fff7ee")
    props.heart(lot, x, y - 1, 30, lot.gradient("#8fe3f7", "#3fb3e0"))
    for turn in lot.moving(8, 2.4, (x, y)):
        props.glints(lot, turn, 0.5, 0.5)
    props.parasol(lot, 2.72, 1.62, PINK, size=0.8, table=False)
    plants.flowers(lot, 1.2, 1.82)
    growth.grow(back, PINK)


@building
def swan_pond(lot):
    """Two swans whose necks make a heart."""
    lot.lawn()
    props.basin(lot, 0.5, 0.5, 0.42, 5)
    x, y = lot.at(0.5, 0.5, 8)
    for turn in lot.moving(8, 3.2, (x, y)):
        bob = math.sin(math.tau * turn)
        for side in (-1, 1):
            lot.path(f"M{side * 20} -1C{side * 22} 7 {side * 6} 8 {side * 4} 1C{side * 8} -6 {side * 16} -7 {side * 20} -1z",
                     "#ffffff",
                     at=(0, bob))
            lot.path(f"M{side * 6} 1C{side * 1} -9 {side * 14} -13 {side * 9} -20C{side * 7} -24 {side * 2} -22 "
                     f"{side * 1} -18", "none", 1,
                     "#ffffff", 3.6, at=(0, bob))
            lot.line([(side * 1.5, bob - 18.5), (side * 0.5, bob - 15.5)], ORANGE, 2.2)


@building
def champagne_tower(lot):
    """Glasses upon glasses, and a fountain of bubbles."""
    lot.pavement("#ffe9ef")
    props.cylinder(lot, 0.5, 0.5, 3, 12, 0.33, "#ffffff", top=BLUSH)
    x, y = lot.at(0.5, 0.5, 15)
    for row in range(4):
        count = 4 - row
        for k in range(count):
            px, py = x + (k - (count - 1) / 2) * 11, y + 3 - row * 14
            lot.line([(px, py), (px, py - 6)], "#e8f2f7", 1.6)
            lot.path("M-5 -13H5C5 -8 3 -5 0 -5S-5 -8 -5 -13z", lot.gradient("#fff3b8", "#f5b83d"), line="#ffffff", width=0.9,
                     at=(px, py))
    for turn in lot.moving(8, 1.6, (x, y - 54)):
        for k in range(5):
            rise = (turn + k / 5) % 1
            lot.circle(5 * math.sin(k * 2.4 + 3 * rise), -16 * rise, 1.9 * (1 - 0.5 * rise), "#fff1b0", 1 - 0.7 * rise)


@building
def heart_topiary(lot):
    lot.lawn()
    lot.round_shadow(0.5, 0.5, 15)
    props.cylinder(lot, 0.5, 0.5, 2, 9, 0.17, "#f4efe6", top="#8a5a3a")
    x, y = lot.at(0.5, 0.5, 11)
    lot.line([(x, y), (x, y - 12)], "#8a5a3a", 4)
    props.heart(lot, x, y - 30, 21, lot.gradient("#7fd062", "#3a8f45"))
    for dx, dy in ((-15, -36), (-7, -42), (9, -41), (16, -33), (-11, -26), (2, -33), (10, -24), (0, -17)):
        lot.circle(x + dx, y + dy, 3, "#ff8fb5")
        lot.circle(x + dx - 0.6, y + dy - 0.7, 1.2, "#ffe3ec")
    props.butterfly(lot, 0.62, 0.5, 46)
