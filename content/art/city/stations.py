"""Stations wait for their trains, portals lead to other islands, and a trader comes by ship."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import add, building
from world import Lot

# Stations: the track lies along the front left edge, where the railroad joins at both ends.


@building
def park_station(lot):
    """The little train on rubber wheels drives on garden paths. Its clock is a flower."""
    lot.lawn()
    v = lot.depth - 0.5
    lot.field(0, v - 0.27, lot.width, v + 0.27, light(PATH, 0.84), height=1)
    lot.field(0, v - 0.25, lot.width, v + 0.25, PATH, height=2)
    for k in range(lot.width * 8):
        for row in (-1, 0, 1):
            x, y = lot.at(k / 8 + 0.06, v + 0.14 * row + 0.045 * (k % 2 * 2 - 1), 2)
            lot.ellipse(x, y, 4.6, 2.3, "#d8ba85", 0.55)
            lot.ellipse(x - 0.4, y - 0.5, 3.9, 1.8, light(PATH, 1.12), 0.9)
    for u, back in ((0.38, 0.5), (2.62, 0.45)):
        plants.cherry(lot, u, back, 0.95)
    house = lot.box(0.75, 0.65, 2.25, 1.4, 40, "#fff3cf", texture="planks")
    house.left.windows(4, 13, width=0.2, tall=17, skip=(1, 2), flowers=PINK, lit=True)
    house.left.door(0.75, "#3fa35a", width=0.34, tall=31, arch=True)
    house.right.windows(2, 13, width=0.18, tall=17)
    roofs.hip(house, "#58b86a", rise=22, overhang=0.16, rows=4)
    x, y = lot.at(1.5, 1.03, 92)
    lot.line([(x, y + 30), (x, y)], "#3f8f45", 6)
    for side in (-1, 1):
        lot.blob([(x, y + 30), (x + side * 10, y + 16), (x + side * 24, y + 18), (x + side * 13, y + 29)], "#5fbf4a")
    for k in range(12):
        a = math.tau * k / 12
        lot.ellipse(x + 21 * math.cos(a), y - 14 + 21 * math.sin(a), 8.5, 8.5, ("#ffffff", "#ffe3ee")[k % 2])
    lot.circle(x, y - 14, 17, "#e39a12")
    lot.circle(x, y - 14, 14.5, "#fff0a0")
    lot.strokes([[(x + r * math.cos(a), y - 14 + r * math.sin(a)) for r in (11, 13)] for a in (math.tau * k / 12 for k in range(12))],
                "#8a5a3a", 1.3)
    lot.line([(x, y - 14), (x + 6, y - 17)], "#8a5a3a", 2.4)
    for turn in lot.moving(12, 9, (x, y - 14)):
        lot.line([(0, 0), (10 * math.sin(math.tau * turn), -10 * math.cos(math.tau * turn))], "#8a5a3a", 1.8)
    with lot.from_level(0):
        for u in (0.5, 2.2):
            props.bench(lot, u, v - 0.58)
        for u in (0.2, 1.2, 1.8, 2.8):
            plants.flowers(lot, u, v - 0.45, size=0.8)
        props.lamp(lot, 1.5, v - 0.46, 38)
    growth.treasure(lot, 1.5, 1.03, 132)
    with lot.from_level(4):
        for u in (0.3, 0.75, 2.25, 2.7):
            plants.bush(lot, u, lot.depth - 0.13, 0.75, flowers=(PINK, GOLD)[round(u * 20) % 2])
    with lot.from_level(7):
        props.garland(lot, [house.left.at(along, 44, 0.18) for along in (-0.1, 0.5, 1.0, 1.6)])


def platform(lot, colour="#e3d9c8"):
    """The track with a platform beside it."""
    v = lot.depth - 0.5
    lot.field(0, v - 0.36, lot.width, v + 0.36, "#cbbfae", height=2)
    ties = [[lot.at(u / 8 + 0.06, v - 0.22, 3), lot.at(u / 8 + 0.06, v + 0.22, 3)] for u in range(lot.width * 8)]
    lot.strokes(ties, "#8a6044", 4)
    for shift in (-0.13, 0.13):
        lot.line([lot.at(0, v + shift, 4), lot.at(lot.width, v + shift, 4)], "#5f6f85", 3)
        lot.line([lot.at(0, v + shift, 5), lot.at(lot.width, v + shift, 5)], "#e3ebf3", 1.4)
    deck = lot.box(0.08, v - 0.78, lot.width - 0.08, v - 0.38, 8, colour, shadow=False)
    lot.line([lot.at(0.1, v - 0.41, deck.top), lot.at(lot.width - 0.1, v - 0.41, deck.top)], "#ffd44d", 2.4)
    return deck


@building
def village_station(lot):
    lot.lawn()
    plants.tree(lot, 0.4, 0.45, 0.9)
    plants.tree(lot, 0.34, 1.3, 0.8)
    plants.tree(lot, 2.6, 0.4, 0.8)
    house = lot.box(0.7, 0.9, 2.2, 1.72, 44, "#ffe2b8", texture="planks")
    house.left.windows(4, 14, width=0.2, tall=19, skip=(1,))
    house.left.door(0.59, GREEN, width=0.24)
    house.right.window(0.41, 14, shutters=GREEN, width=0.2)
    roofs.gable(house, CORAL, rise=30, along="u", overhang=0.1)
    house.right.clock(0.41, 56, 7)
    plants.bush(lot, 2.6, 1.3, 0.9, flowers="#ff8fb8")
    platform(lot)
    for u in (0.4, 2.5):
        props.lamp(lot, u, 1.85, 42)
    x, y = lot.at(0.12, 1.8, 2)
    lot.line([(x, y), (x, y - 92)], "#f2f5f9", 4)
    for turn in lot.moving(8, 1.2, (x, y - 84), rest=5):  # the signal drops when a train may come
        a = 0.7 * math.sin(math.pi * turn)
        c, s = math.cos(a), math.sin(a)
        at = lambda along, side: (-along * c - side * s, along * s - side * c)
        lot.polygon([at(-4, -4), at(30, -4), at(30, 4), at(-4, 4)], CORAL)
        lot.polygon([at(20, -4), at(25, -4), at(25, 4), at(20, 4)], WHITE)
        lot.circle(0, 0, 3, "#39435a")
    growth.grow(house)


@building
def town_station(lot):
    lot.pavement()
    for u in (0.4, 2.6):
        plants.tree(lot, u, 0.35, 0.85)
    house = lot.box(0.3, 0.8, 2.7, 1.72, 62, "#e08a6a", texture="bricks")
    house.plinth("#efe2cc")
    house.left.windows(8, 16, width=0.16, tall=26, arch=True)
    house.right.door(0.46, WOOD, width=0.28, arch=True)
    roofs.hip(house, "#4f7fa8", rise=26, overhang=0.06, rows=4)
    tower = lot.box(1.25, 1.18, 1.78, 1.72, 50, "#e79a7a", base=house.top, texture="bricks", shadow=False)
    tower.left.clock(0.27, 34, 10)
    tower.right.clock(0.27, 34, 10)
    roofs.hip(tower, "#4f7fa8", rise=34, overhang=0.07, rows=4)
    deck = platform(lot)
    for u in (0.3, 1.1, 1.9, 2.7):
        lot.post(u, 1.98, deck.top, 46, "#f2f5f9", 3)
    roof = lot.box(0.14, 1.72, 2.86, 2.14, 5, "#5fa9c9", base=46, shadow=False)
    lot.strokes([[lot.at(0.34 + 0.25 * k, 1.72, roof.top),
                  lot.at(0.34 + 0.25 * k, 2.14, roof.top)] for k in range(11)], WHITE, 1.6, 0.6)
    growth.treasure(lot, *tower.peak[:3])
    with lot.from_level(4):
        for along in (0.5, 1.9):
            roofs.dormer(house, along)
    with lot.from_level(7):
        growth.lights(roof.left, 2.5)
        growth.lights(roof.right, 2.5)


@building
def grand_station(lot):
    lot.pavement("#ece5d8")
    for u in (0.5, 2.5, 3.5):
        plants.tree(lot, u, 0.45, 0.9)
    house = lot.box(0.3, 1.0, 3.7, 2.1, 72, "#f7ecd6")
    house.plinth("#d9c7a3", 9)
    house.left.windows(11, 18, width=0.17, tall=32, arch=True)
    house.right.windows(3, 18, width=0.18, tall=32, arch=True)
    roofs.hip(house, "#3f9f8f", rise=30, overhang=0.07, rows=5)
    for u, v, base in ((0.6, 1.38, house.top + 12), (3.2, 1.58, 2)):
        tower = lot.box(u, v, u + 0.57, v + 0.57, 132 - base, "#fdf3df", base=base, shadow=False)
        for wall in (tower.left, tower.right):
            wall.clock(0.285, wall.height - 17, 10)
        tower.band(tower.left.height - 34, 3, "#e8d2a0")
        roofs.hip(tower, "#3f9f8f", rise=40, overhang=0.06, rows=5)
    tower.plinth("#d9c7a3", 9)
    tower.right.door(0.285, WOOD, width=0.28, tall=38, arch=True)
    tower.right.window(0.285, 66, tall=16, arch=True)
    # A vault of glass over the platform.
    deck = platform(lot)
    steps = 10
    bow = [(2.22 + 0.62 * (1 - math.cos(math.pi * k / steps)), 40 + 46 * math.sin(math.pi * k / steps))
           for k in range(steps + 1)]
    for u in (0.25, 3.75):
        lot.post(u, 3.1, deck.top, 70, "#4b5d7a", 4)
    for k, ((v0, h0), (v1, h1)) in enumerate(zip(bow, bow[1:])):
        lot.polygon([lot.at(0.2, v0, h0), lot.at(0.2, v1, h1),
                     lot.at(3.8, v1, h1), lot.at(3.8, v0, h0)],
                    ("#86c2e6", "#a3d6f2", "#d9f3fd", "#bfe6fa", "#a3d6f2")[k // 2], 0.72)
    lot.strokes([[lot.at(0.2 + 0.45 * j, v, h) for v, h in bow] for j in range(9)], "#f7fbff", 2.2)
    lot.strokes([[lot.at(0.2, v, h), lot.at(3.8, v, h)] for v, h in bow[::2]], "#f7fbff", 1.4)
    growth.grow(house, levels=(4,), top=tower.peak[:3])
    with lot.from_level(7):
        for u in (1.3, 2.6):
            props.flag(lot, u, 1.95, "#3f9f8f", 40, WHITE, height=house.top)


@building
def steam_station(lot):
    """An old engine shed, and the engine that gave it its name on the roof."""
    lot.pavement("#e6dccb")
    house = lot.box(0.35, 0.55, 2.65, 1.95, 56, "#c9644a", texture="bricks")
    house.plinth("#8a5a4a", 8)
    house.left.windows(5, 16, width=0.26, tall=26, arch=True, frame="#ffe3b0", lit=True)
    house.right.windows(3, 16, width=0.26, tall=26, arch=True, frame="#ffe3b0")
    roofs.flat(house, "#3a5f4a", floor="#d9b48f")
    x, y = lot.at(1.5, 1.3, house.roof + 4)
    for dx in (-30, -8, 14):
        lot.circle(x + dx, y + dx / 2 - 2, 10, "#2f3342")
        lot.circle(x + dx, y + dx / 2 - 2, 4.4, GOLD)
    lot.line([(x - 30, y - 31), (x + 28, y - 2)], "#2b7a5a", 27)
    lot.line([(x - 28, y - 38), (x + 26, y - 11)], "#5fb58a", 7)
    lot.rounded(x - 46, y - 66, 25, 42, 4, lot.gradient("#f4604a", "#b8322b"))
    lot.rounded(x - 41, y - 60, 15, 14, 2, "#ffe79a")
    lot.line([(x + 17, y - 22), (x + 17, y - 46)], "#2f3342", 9)
    lot.line([(x + 9, y - 47), (x + 25, y - 47)], GOLD, 6)
    lot.circle(x + 33, y + 1, 7, lot.gradient("#fff6c2", GOLD, radial=True))
    for turn in lot.moving(10, 2.4, (x + 17, y - 50)):
        for k in range(4):
            rise = (turn + k / 4) % 1
            lot.circle(10 * rise, -46 * rise, 6 + 10 * rise, "#ffffff", 0.85 * (1 - rise) + 0.03)
    platform(lot)
    with lot.from_level(4):
        for u in (0.6, 1.3, 2.0):
            plants.bush(lot, u, 2.1, 0.8, flowers=GOLD)
    with lot.from_level(7):
        for u in (0.5, 2.5):
            props.flag(lot, u, 0.7, RED, 34, height=house.roof)
    growth.treasure(lot, 1.17, 1.63, house.roof + 70)


@building
def crystal_station(lot):
    """A hall of glass and light for the fastest trains."""
    lot.pavement("#e3ebf5")
    for u in (0.5, 3.5):
        plants.round_tree(lot, u, 0.45, 1.2)
    for k in range(3):
        u0, tall = 0.3 + 1.15 * k, (86, 124, 86)[k]
        hall = lot.box(u0, 0.85, u0 + 1.1, 2.1, tall, "#8fd0f2", texture="glass")
        tip, front = lot.at(u0 + 0.55, 1.47, tall + 62), hall.left
        for a, b, tone in (((u0, 2.1), (u0 + 1.1, 2.1), "#d9f3fd"), ((u0 + 1.1, 2.1), (u0 + 1.1, 0.85), "#5fa8dc")):
            lot.polygon([lot.at(*a, tall + 2), lot.at(*b, tall + 2), tip], lot.gradient(light(tone, 1.1), tone))
            lot.strokes([[lot.at(*a, tall + 2), tip], [lot.at(*b, tall + 2), tip], [lot.at(*a, tall + 2), lot.at(*b, tall + 2)]], "#ffffff", 2.6)
        if k == 1:
            front.quad(0.3, 2, 0.5, 44, lot.gradient("#fff6c2", "#ffc97a"), 0.01)
    for k, (u, height) in enumerate(((0.85, 118), (2.0, 156), (3.15, 118), (1.4, 30), (2.7, 40))):
        props.glitter(lot, *lot.at(u, 1.9, height), size=14, seconds=1.6, rest=1.2 + 0.5 * k)
    platform(lot)
    with lot.from_level(4):
        for u in (0.85, 2.0, 3.15):
            plants.bush(lot, u, 2.3, 0.9, flowers="#ff6f91")
    with lot.from_level(7):
        for u, height in ((0.85, 150), (3.15, 150)):
            props.flag(lot, u, 1.47, BLUE, 30, height=height)
    growth.treasure(lot, 2.0, 1.47, 188)


# Portals


@building
def airport(lot):
    lot.lawn("#a8dc70")
    lot.field(2.55, 0.15, 3.6, 3.85, "#7d8aa0", 0.05, height=2)
    lot.strokes([[lot.at(3.07, 0.6 + 0.36 * k, 2), lot.at(3.07, 0.8 + 0.36 * k, 2)] for k in range(8)], WHITE, 3.4)
    lot.strokes([[lot.at(2.7 + 0.11 * k, v, 2), lot.at(2.7 + 0.11 * k, v + 0.2, 2)] for k in range(8) for v in (0.24, 3.55)],
                WHITE, 3)
    tower_foot = lot.box(0.4, 0.4, 0.85, 0.85, 92, "#f2f5f9")
    head = lot.box(0.28, 0.28, 0.97, 0.97, 22, "#6fb8e6", base=tower_foot.top, texture="glass", shadow=False)
    lot.box(0.22, 0.22, 1.03, 1.03, 6, CORAL, base=head.top, shadow=False)
    props.flag(lot, 0.62, 0.62, GOLD, 26, height=head.top + 6)
    hall = lot.box(0.35, 1.15, 1.55, 3.4, 46, "#f7f9fc")
    hall.right.quad(0.08, 8, 2.1, 26, lot.gradient("#d9f2fd", "#6fb8e6"))
    lot.strokes([[hall.right.at(0.08 + 0.21 * k, 8), hall.right.at(0.08 + 0.21 * k, 34)] for k in range(11)], WHITE, 1.8)
    hall.left.door(0.6, BLUE, width=0.4, tall=28)
    bow = [(0.25 + 1.4 * k / 8, hall.top + 2 + 24 * math.sin(math.pi * k / 8)) for k in range(9)]
    for (u0, h0), (u1, h1) in zip(bow, bow[1:]):
        lot.polygon(
            [lot.at(u0, 1.05, h0), lot.at(u1, 1.05, h1),
             lot.at(u1, 3.5, h1), lot.at(u0, 3.5, h0)], light("#5aa9e0", 1.2 - 0.35 * (u0 - 0.25) / 1.4))
    lot.polygon([lot.at(u, 3.5, h) for u, h in bow], "#f7f9fc")
    lot.strokes([[lot.at(u, 3.5, h) for u, h in bow]], WHITE, 3)
    props.car(lot, 2.0, 3.2, GOLD, "v")
    for v in (0.5, 1.0):
        plants.bush(lot, 1.5, v, 0.8)


@building
def heliport(lot):
    lot.pavement("#d5dbe3")
    hut = lot.box(0.3, 0.3, 1.2, 0.95, 42, "#f7f9fc")
    hut.left.windows(3, 14, width=0.18, tall=16, skip=(1,))
    hut.left.door(0.45, ORANGE)
    hut.right.windows(2, 14, width=0.18, tall=16)
    roofs.flat(hut, ORANGE)
    props.flag(lot, 0.5, 0.5, ORANGE, 36, height=hut.roof)
    props.cylinder(lot, 1.65, 1.7, 3, 10, 1.1, "#8794ab", top="#9aa8bc")
    x, y = lot.at(1.65, 1.7, 13)
    lot.ellipse(x, y, 62, 31, "none", line=WHITE, width=3.4)
    for k in range(16):
        a = math.tau * k / 16
        lot.circle(x + 71 * math.cos(a), y + 35.5 * math.sin(a), 2.2, "#ffe27a" if k % 2 else "#ff8573")
    plants.bush(lot, 0.35, 2.7, 0.8)
    plants.bush(lot, 2.75, 0.4, 0.8)


@building
def port(lot):
    for u in (0.5, 1.3, 2.1, 2.8):
        lot.post(u, 1.5, -8, 6, "#7d4f30", 6)
    lot.box(0.08, 0.08, 2.92, 1.55, 7, "#d9d3c8", base=4, texture="stones", shadow=False)
    house = lot.box(0.3, 0.25, 1.3, 0.95, 46, "#c4504a", base=11, texture="bricks", shadow=False)
    house.left.door(0.28, WHITE)
    house.left.windows(3, 15, margin=0.3, width=0.16, tall=17, skip=(0,))
    house.right.windows(2, 15, width=0.18, tall=17)
    front = roofs.gable(house, NAVY, rise=30, overhang=0.08, along="u")
    signs.sign(front, "anchor", 0.35, 56, 8, 0.02)
    for k, (u, v, colour) in enumerate(((1.65, 0.3, BLUE), (1.65, 0.62, GOLD), (2.15, 0.3, CORAL), (1.7, 0.32, GREEN))):
        lot.box(u, v, u + 0.46, v + 0.26, 17, colour, base=11 if k < 3 else 28, texture="planks", shadow=False)
    foot = lot.at(2.75, 0.7, 11)
    for dx in (-9, 9):
        lot.line([(foot[0] + dx, foot[1]), (foot[0] + dx * 0.4, foot[1] - 92)], "#e39a12", 5)
    lot.strokes([[(foot[0] - 8 + k, foot[1] - 15 * k), (foot[0] + 7 - k, foot[1] - 15 * k - 12)] for k in range(6)],
                "#ffc533", 2.4)
    lot.line([(foot[0] + 24, foot[1] - 104), (foot[0] - 74, foot[1] - 55)], "#ffc533", 7)
    lot.line([(foot[0] - 66, foot[1] - 59), (foot[0] - 66, foot[1] - 30)], "#5f7187", 1.8)
    lot.rounded(foot[0] - 78, foot[1] - 30, 24, 13, 2, CORAL)


@building
def zeppelin_platform(lot):
    lot.lawn()
    lot.field(0.35, 0.35, 2.65, 2.65, "#e3d9c8", 0.4, height=3)
    hut = lot.box(0.5, 1.9, 1.15, 2.5, 34, "#fff0d2")
    hut.left.door(0.32, VIOLET, tall=27)
    hut.right.window(0.3, 12, tall=14)
    roofs.hip(hut, VIOLET, rise=22, overhang=0.08, rows=3)
    foot = lot.at(1.6, 1.5, 3)
    for dx, dy in ((-26, 3), (26, 3), (0, 13), (0, -10)):
        lot.line([(foot[0] + dx, foot[1] + dy), (foot[0] + dx * 0.15, foot[1] - 96)], "#8fa2b7" if dy < 0 else "#5f7187", 4)
    lot.strokes([[(foot[0] - 22 + 3.2 * k, foot[1] + 2 - 15 * k), (foot[0] + 22 - 3.2 * k, foot[1] - 10 - 15 * k)]
                 for k in range(6)], "#8fa2b7", 2)
    for u, v in ((0.4, 1.3), (2.55, 0.4), (2.65, 2.6)):
        plants.round_tree(lot, u, v, 0.9)
    props.flag(lot, 2.6, 1.4, VIOLET, 44)


@building
def trader_hut(lot):
    """A merchant from far away with a stall full of goods."""
    lot.field(0.08, 0.08, 2.92, 2.92, light(BEACH, 0.92), 0.3, height=1)
    lot.box(0.3, 0.3, 2.7, 2.3, 7, "#d9a463", texture="planks")
    plants.palm(lot, 0.35, 0.4, 1.3, -8)
    hut = lot.box(0.6, 0.55, 1.9, 1.5, 48, "#fff0cf", base=9, shadow=False)
    hut.left.door(0.9, "#27a99b", width=0.26)
    hut.left.window(0.4, 14, tall=20, width=0.3, shutters="#27a99b")
    hut.right.window(0.48, 14, tall=20, width=0.3)
    roofs.hip(hut, "#27a99b", rise=46, overhang=0.16)
    stall = lot.box(0.5, 1.75, 1.75, 2.1, 15, "#c98343", base=9, shadow=False)
    for k, colour in enumerate(("#ff9440", "#8fdc55", "#e2463b", "#ffd44d", "#b98af0")):
        for j in range(4):
            x, y = lot.at(0.6 + 0.25 * k + 0.05 * (j % 2), 1.84 + 0.09 * (j // 2), stall.top + 2)
            lot.circle(x, y, 4, lot.gradient(light(colour, 1.3), colour, radial=True))
    for u in (0.48, 1.78):
        lot.post(u, 2.12, 9, 58, WHITE, 3)
    for k in range(10):
        a, b = 0.4 + 0.146 * k, 0.4 + 0.146 * (k + 1)
        tone = ORANGE if k % 2 == 0 else WHITE
        lot.polygon([lot.at(a, 1.6, 66), lot.at(b, 1.6, 66), lot.at(b, 2.22, 54), lot.at(a, 2.22, 54)], tone)
        lot.polygon([lot.at(a, 2.22, 54), lot.at(b, 2.22, 54), lot.at((a + b) / 2, 2.22, 46)], light(tone, 0.9))
    props.barrel(lot, 2.15, 1.5, height=9)
    props.barrel(lot, 2.32, 1.8, "#8a5a3a", height=9)
    props.crate(lot, 2.1, 0.8, 0.3, goods="#ffd44d", height=8)
    props.parasol(lot, 2.45, 2.6, "#27a99b", size=0.9)
    props.flag(lot, 0.45, 2.5, ORANGE, 60)


def ivy(lot, places, size=1.0):
    for k, (x, y) in enumerate(places):
        for dx, dy, tone in ((3.5, 2, 0.8), (-3.5, 1.5, 0.95), (0, -2.5, 1.15)):
            lot.circle(x + dx * size, y + dy * size, (4.6 - k % 3 * 0.5) * size, light("#5aa845", tone))


# What lies over the hut until the trader comes: planks before the stall, and all that has grown meanwhile.
closed = Lot(3, 3)
for k in range(9):
    a, b = 0.52 + 0.14 * k, 0.52 + 0.14 * (k + 1)
    closed.polygon([closed.at(a, 2.13, 25), closed.at(b, 2.13, 25), closed.at(b, 2.13, 55), closed.at(a, 2.13, 55)],
                   light("#c79a68", 0.92 + 0.08 * (k % 3)), line=light("#c79a68", 0.74), width=0.8)
for start, end, tone in (((0.46, 29), (1.84, 50), 1.0), ((0.46, 48), (1.84, 27), 1.12)):
    ends = [closed.at(u, 2.2, height) for u, height in (start, end)]
    closed.line([(x + 1.5, y + 2.5) for x, y in ends], "#6b4530", 8, 0.5)
    closed.line(ends, light("#d9a463", tone), 7)
    for x, y in ends:
        closed.circle(x + (4 if x == ends[0][0] else -4), y, 1.3, "#6b4530")
ivy(closed, [closed.at(0.5 + 0.09 * k, 2.2, 56 + 5 * math.sin(2 * k)) for k in range(6)])
ivy(closed, [closed.at(1.5 + 0.08 * k, 1.7 + 0.06 * k, 66 - 5 * k) for k in range(5)], 0.9)
ivy(closed, [closed.at(0.62 + 0.1 * k, 1.66, 68 + 9 * k) for k in range(4)], 0.85)
for u, v, size in ((0.3, 2.45, 1.0), (0.8, 2.62, 1.2), (1.35, 2.5, 1.0), (1.9, 2.7, 1.15), (2.6, 1.9, 1.1), (2.72, 1.2, 0.9)):
    x, y = closed.at(u, v)
    for k, lean in enumerate((-12, 9, -6, 13, -2, 5)):
        closed.polygon([(x + lean * 0.5 - 2, y), (x + lean, y - (13 + 4 * (k % 3)) * size), (x + lean * 0.5 + 2, y)],
                       light("#79bd45", 0.8 + 0.06 * k))
add("sign/closed-stall", closed)
