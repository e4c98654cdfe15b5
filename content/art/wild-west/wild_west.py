"""Dust, swing doors and a mine."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import building

DUST, BOARD = "#e6c384", "#c98d54"


def false_front(wall, top, colour, steps=(0.18, 0.82)):
    """The painted boards that make a house look taller than it is."""
    (a, b), high, step = (wall.length * share for share in steps), wall.height, wall.height + top * 0.5
    edge = [(0, step), (a, step), (a, high + top), (b, high + top), (b, step), (wall.length, step)]
    wall.shape([(0, high - 4), *edge, (wall.length, high - 4)], wall.lot.gradient(light(colour, 1.12), colour), 0.06)
    wall.lot.strokes([[wall.at(0, high - 4 + k, 0.06), wall.at(wall.length, high - 4 + k, 0.06)]
                      for k in range(7, int(top * 0.5), 7)],
                     light(colour, 0.7), 1, 0.6)
    wall.lot.line([wall.at(along, height, 0.08) for along, height in edge], "#fff3dc", 4.5)


@building
def saloon(lot):
    """Milk for everybody."""
    lot.lawn(DUST)
    house = lot.box(0.45, 0.35, 2.6, 1.35, 82, BOARD, texture="planks")
    house.right.windows(2, 14, tall=22)
    house.right.windows(2, 52, tall=20, lit=True)
    roofs.flat(house, "#8a5a3a", floor="#d9a463")
    house.left.windows(5, 52, width=0.22, tall=20, frame="#fff3dc")
    for along in (0.4, 1.75):
        house.left.window(along, 14, width=0.32, tall=24, lit=True, frame="#fff3dc")
    house.left.quad(0.86, 2, 0.42, 34, "#5a3524", 0.01)
    x, y = house.left.at(1.07, 20, 0.05)
    for turn in lot.moving(8, 1.2, (x, y), rest=2):
        open_ = 4 * math.sin(math.tau * turn) * (1 - turn)
        lot.polygon([(-10, -14), (-1 - open_, -9), (-1 - open_, 7), (-10, 3)], "#e0a25c")
        lot.polygon([(10, -4), (1 + open_, -8), (1 + open_, 8), (10, 13)], "#e0a25c")
    with lot.from_level(0):
        house.left.ledge(0, 2.15, 40, 4, "#b0713f", 0.3)
        for along in (0.05, 0.72, 1.42, 2.1):
            lot.line([house.left.at(along, 0, 0.3), house.left.at(along, 41, 0.3)], "#8a5a3a", 3.4)
        false_front(house.left, 52, "#c9503a")
        signs.board(house.left, "star", 1.07, 109, "#5a3524", 11, 0.8, "#ffd97a")
    props.barrel(lot, 0.3, 1.75)
    for u in (1.9, 2.3):
        lot.post(u, 1.82, 2, 16, DARK_WOOD, 3)
    lot.line([lot.at(1.85, 1.82, 14), lot.at(2.35, 1.82, 14)], DARK_WOOD, 3)
    with lot.from_level(4):
        plants.cactus(lot, 2.8, 1.6)
    with lot.from_level(7):
        props.flag(lot, 2.3, 0.6, "#c9503a", 46, height=94)
    growth.treasure(lot, 1.52, 1.4, 136)


@building
def gold_mine(lot):
    """A cart comes out full and goes in empty."""
    lot.lawn(DUST)
    lot.round_shadow(1.3, 1.2, 78, tall=100)
    x, y = lot.at(1.3, 1.2, 0)
    lot.blob([(x - 92, y + 6), (x - 84, y - 48), (x - 46, y - 96), (x - 4, y - 122), (x + 36, y - 92), (x + 82, y - 50),
              (x + 92, y + 2), (x + 30, y + 34), (x - 40, y + 32)],
             lot.gradient("#e0a878", "#b87a52", "#8a553e", angle=25))
    for points in ([(-60, -60), (-30, -90), (-18, -70), (-44, -44)], [(14, -96), (40, -74), (30, -52), (8, -74)],
                   [(50, -40), (74, -30), (64, -8), (46, -16)]):
        lot.blob([(x + a, y + b) for a, b in points], "#eebd92", 0.55)
    for dx, dy in ((-56, -30), (30, -60), (-20, -84), (60, -26)):
        lot.polygon([(x + dx - 6, y + dy), (x + dx, y + dy - 7), (x + dx + 7, y + dy - 1), (x + dx + 1, y + dy + 6)],
                    "#ffd54a")
    mx, my = lot.at(1.6, 1.75, 2)
    lot.path("M-26 4V-34A26 22 0 0 1 26 -34V4z", "#3a2a26", at=(mx, my))
    lot.strokes([[(mx - 27, my + 5), (mx - 27, my - 42)], [(mx + 27, my + 5), (mx + 27, my - 42)],
                 [(mx - 34, my - 42), (mx + 34, my - 42)]], "#8a5a3a", 7)
    a, b = lot.at(1.6, 1.85, 3), lot.at(2.75, 2.85, 3)
    lot.strokes([[(a[0] + (b[0] - a[0]) * k / 9 - 11, a[1] + (b[1] - a[1]) * k / 9 + 3),
                  (a[0] + (b[0] - a[0]) * k / 9 + 11, a[1] + (b[1] - a[1]) * k / 9 - 3)] for k in range(10)], "#8a5a3a", 4)
    for side in (-7, 7):
        lot.line([(a[0] + side, a[1] - side * 0.3), (b[0] + side, b[1] - side * 0.3)], "#9aa6b8", 2.6)
    for turn in lot.moving(12, 4.5, a):
        s = 0.5 - 0.5 * math.cos(math.tau * turn)
        px, py = (b[0] - a[0]) * s * 0.85, (b[1] - a[1]) * s * 0.85
        lot.polygon([(px - 15, py - 22), (px + 15, py - 22), (px + 11, py - 5), (px - 11, py - 5)],
                    lot.gradient("#8794ab", "#5f6c85"))
        if turn < 0.5:
            for k in range(5):
                lot.circle(px - 10 + 5 * k, py - 24 - 3 * (k % 2), 5, ("#ffe68c", "#ffc533")[k % 2])
        for dx in (-7, 7):
            lot.circle(px + dx, py - 3, 4.4, "#3a4250")
    for u, v in ((0.4, 2.5), (2.75, 0.6)):
        plants.cactus(lot, u, v)
    with lot.from_level(4):
        props.lamp(lot, 1.1, 2.35, 40)
    with lot.from_level(7):
        for u, v in ((0.8, 2.7), (1.05, 2.8)):
            props.crate(lot, u, v, 0.18, goods="#ffc533")
    growth.treasure(lot, 1.3, 1.2, 120)


@building
def ranch(lot):
    """A long porch, a wind wheel and nothing to do."""
    lot.lawn(DUST)
    for u, v in ((0.35, 0.35), (0.65, 0.35), (0.35, 0.65), (0.65, 0.65)):
        lot.line([lot.at(u, v, 2), lot.at(0.5, 0.5, 112)], "#8794ab", 3)
    x, y = lot.at(0.5, 0.5, 116)
    for turn in lot.moving(8, 1.2, (x, y)):
        for k in range(8):
            a = math.tau * (k + turn) / 8
            lot.polygon([(5 * math.cos(a), 5 * math.sin(a)), (25 * math.cos(a - 0.2), 25 * math.sin(a - 0.2)),
                         (25 * math.cos(a + 0.12), 25 * math.sin(a + 0.12))], ("#e2463b", "#fffaf0")[k % 2])
        lot.circle(0, 0, 4, "#5f6c85")
    house = lot.box(0.9, 0.7, 2.7, 1.9, 46, "#e8b878", texture="logs")
    house.left.windows(4, 13, width=0.26, tall=20, lit=True, skip=(1,))
    house.left.door(0.68, "#3d7a8f", width=0.28, tall=32)
    house.right.windows(3, 13, tall=20)
    roofs.gable(house, "#a8523a", rise=44, overhang=0.14)
    lot.polygon([lot.at(0.85, 1.95, 44), lot.at(2.75, 1.95, 44), lot.at(2.75, 2.4, 33), lot.at(0.85, 2.4, 33)],
                lot.gradient("#c0664a", "#a8523a"))
    for k in range(5):
        lot.post(0.9 + 0.45 * k, 2.38, 2, 34, "#fff3dc", 3.4)
    props.bench(lot, 1.4, 2.2)
    roofs.chimney(lot, 2.2, 1.0, 78, 20, smoke=True)
    props.cylinder(lot, 2.75, 0.4, 2, 34, 0.2, "#b9793f", texture=9)
    plants.cactus(lot, 0.4, 2.6)
    growth.grow(house)


@building
def covered_wagon(lot):
    """It came as far as the last river."""
    lot.lawn(DUST)
    box = lot.box(0.14, 0.3, 0.86, 0.68, 10, BOARD, base=12, texture="planks", shadow=True)
    for k in range(6):
        u0, u1 = 0.14 + 0.12 * k, 0.26 + 0.12 * k
        bow = lambda u: [lot.at(u, 0.49 + 0.2 * math.cos(a), 22 + 27 * math.sin(a))
                         for a in (math.pi * s / 10 for s in range(11))]
        lot.polygon([*bow(u0), *reversed(bow(u1))], light("#fffaf0", 1 - 0.02 * (k % 2)))
        lot.line(bow(u1)[:8], "#d9c9ae", 1.4)
    lot.polygon([lot.at(0.86, 0.49 + 0.2 * math.cos(a), 22 + 27 * math.sin(a))
                 for a in (math.pi * s / 12 for s in range(13))], "#b08a62")
    lot.polygon([lot.at(0.862, 0.49 + 0.14 * math.cos(a), 22 + 20 * math.sin(a))
                 for a in (math.pi * s / 12 for s in range(13))], "#6b4a34")
    for along in (0.14, 0.58):
        props.wheel(lot, *box.left.at(along, -3, 0.04), 9.5, DARK_WOOD, "#e6c384", spokes=True)
