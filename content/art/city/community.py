"""Public buildings speak by symmetry, columns and flags."""

import math

import plants
import props
import roofs
import signs
from colours import *
from sprites import building


def portico(house, along, width, height, roof, count=4, out=0.36):
    """Steps, columns and a gable before the left wall of a house."""
    lot, wall, u, v = house.lot, house.left, house.u0 + along, house.v1
    wall.quad(along, 4, width, height - 4, SHADOW, opacity=0.14)
    lot.box(u - 0.04, v, u + width + 0.04, v + out + 0.08, 4, "#efe6d4")
    for k in range(count):
        place, tone = along + 0.03 + (width - 0.14) * k / (count - 1), wall.shade(WHITE)
        wall.quad(place, 4, 0.08, height - 4, lot.gradient(tone, light(tone, 0.82), angle=0), out - 0.03)
    beam = lot.box(u, v + 0.05, u + width, v + out, 7, WHITE, base=house.base + height, shadow=False)
    front = roofs.gable(beam, roof, rise=15, overhang=0.05, along="v", rows=3, wall=WHITE)
    front.disc(width / 2, 12, 4, "#e0a93a", 0.02)


@building
def town_hall(lot, level):
    """Each level adds a floor, a taller tower and a finer roof."""
    lot.pavement("#ece5d8")
    house = lot.box(0.4, 0.5, 2.6, 2.0, 34 + 34 * level, "#fdf0d2")
    house.plinth("#d9c7a3", 9)
    roof = (CORAL, "#3f9f8f", "#4f7fc0")[level - 1]
    for row in range(level):
        house.left.windows(7, 20 + 34 * row, width=0.17, tall=20, arch=row == 0, skip=(3,) if row == 0 else ())
        house.right.windows(5, 20 + 34 * row, width=0.17, tall=20, arch=row == 0)
        if row:
            house.band(10 + 34 * row, 3, WHITE)
    house.left.door(1.1, WOOD, width=0.3, tall=34, arch=True)
    roofs.hip(house, roof, rise=34, overhang=0.09)
    tower = lot.box(1.22, 0.98, 1.78, 1.54, 34 + 12 * level, "#fdf0d2", base=house.top + 18, shadow=False)
    for wall in (tower.left, tower.right):
        wall.clock(0.28, 18 + 12 * level, 11)
    tower.band(12, 3, WHITE)
    roofs.hip(tower, roof, rise=36 + 8 * level, overhang=0.07, rows=4)
    if level > 1:
        x, y = lot.at(1.5, 1.26, tower.top + 36 + 8 * level)
        lot.line([(x, y), (x, y - 14)], "#e8b33a", 2.4)
        lot.circle(x, y - 15, 3.4, lot.gradient("#fff0a8", "#e0a02c", radial=True))
    portico(house, 0.64, 0.92, 44, roof)
    props.flag(lot, 0.3, 2.4, CORAL, 60, WHITE)
    petals = ("#ffd44d", "#ffffff") if level == 1 else ("#ff6f91", "#ffffff")
    for u in (0.3, 2.0):
        lot.field(u, 2.5, u + 0.75, 2.85, LAWN, 0.08, height=4)
        for k in range(1 + level):
            plants.flowers(lot, u + 0.14 + 0.48 * k / level, 2.7, petals)
    plants.round_tree(lot, 2.8, 0.6, 0.9)
    plants.round_tree(lot, 2.8, 1.6, 0.9)


@building
def school(lot):
    lot.lawn()
    props.path(lot, 1.3, 1.7, 1.65, 2.95)
    house = lot.box(0.35, 0.45, 2.6, 1.5, 76, "#ffd98f", texture="bricks")
    house.plinth("#b9805a", 8)
    house.left.windows(8, 15, width=0.18, tall=19, skip=(3, 4))
    house.left.windows(8, 48, width=0.18, tall=19, skip=(3, 4))
    house.right.windows(4, 15, width=0.17, tall=19)
    house.right.windows(4, 48, width=0.17, tall=19)
    roofs.hip(house, CORAL, rise=36, overhang=0.09)
    middle = lot.box(1.12, 1.4, 1.84, 1.72, 88, "#ffe6b3")
    middle.left.door(0.36, BLUE, width=0.34, tall=32)
    middle.left.clock(0.36, 66, 12)
    front = roofs.gable(middle, CORAL, rise=26, overhang=0.06, along="v", wall="#ffe6b3")
    front.disc(0.36, 96, 5, "#e0a93a", 0.02)
    props.flag(lot, 0.45, 1.72, BLUE, 60)
    for k, colour in enumerate((CORAL, GOLD, BLUE)):
        x, y = lot.at(0.45 + 0.27 * k, 2.45, 2)
        lot.ellipse(x, y, 11, 5.5, colour, 0.9)
    swing(lot, 0.35, 2.1)
    plants.tree(lot, 2.62, 2.0, 0.95)
    plants.tree(lot, 2.5, 2.62, 0.9)
    props.bench(lot, 2.0, 2.62)


def swing(lot, u, v):
    a, b = lot.at(u, v, 34), lot.at(u + 0.55, v, 34)
    for x, y in (a, b):
        lot.line([(x - 6, y + 36), (x, y), (x + 6, y + 33)], CORAL, 2.6)
    lot.line([a, b], CORAL, 3)
    for share in (0.3, 0.7):
        props.swing(lot, a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share, 22, share)


@building
def library(lot):
    lot.pavement("#ece5d8")
    house = lot.box(0.35, 0.35, 2.65, 1.4, 62, "#d9e8d0")
    house.plinth("#9fb59a", 9)
    house.left.windows(7, 18, width=0.18, tall=28, arch=True, skip=(2, 3, 4))
    house.left.door(1.15, WOOD, width=0.28, tall=36, arch=True)
    house.right.windows(3, 18, width=0.2, tall=28, arch=True)
    roofs.hip(house, "#3f8f7a", rise=30, overhang=0.08)
    roofs.dome(lot, 1.5, 0.88, house.top + 22, 0.34, "#5fb59f")
    portico(house, 0.69, 0.92, 46, "#3f8f7a")
    for k, (colour, tall) in enumerate(((CORAL, 9), (BLUE, 8), (GOLD, 7))):
        book = lot.box(0.4, 1.58, 0.72, 1.78, tall, colour, base=2 + (0, 9, 17)[k], shadow=k == 0)
        book.left.quad(0.02, 2, 0.3, tall - 4, "#fff6e2")
    plants.bush(lot, 1.0, 1.75, 0.8)
    plants.bush(lot, 2.15, 1.75, 0.8)
    plants.round_tree(lot, 2.7, 1.75, 0.95)


@building
def hospital(lot):
    lot.pavement("#e3ebf0")
    back = lot.box(0.4, 0.4, 2.55, 1.35, 124, "#f7fbff")
    back.floors(3, 18, 35, 7, 3, width=0.18, tall=19, bars=False)
    for wall in (back.left, back.right):
        for floor in range(3):
            wall.quad(0, 8 + 35 * floor, wall.length, 3, wall.shade("#6fc3e6"))
    roofs.flat(back, "#5ab8dd")
    x, y = lot.at(1.9, 0.85, back.roof)
    lot.ellipse(x, y, 34, 17, "#8794ab")
    lot.ellipse(x, y, 29, 14.5, "none", line="#ffffff", width=2.4)
    lot.strokes([[lot.at(1.78, 0.72, back.roof), lot.at(1.78, 0.98, back.roof)],
                 [lot.at(2.02, 0.72, back.roof), lot.at(2.02, 0.98, back.roof)],
                 [lot.at(1.78, 0.85, back.roof), lot.at(2.02, 0.85, back.roof)]], "#ffffff", 3.4)
    front = lot.box(0.9, 1.35, 2.1, 2.0, 48, "#ffffff")
    front.left.shop_window(0.1, 0.3, 8, 24, lit=True)
    front.left.shop_window(0.82, 0.3, 8, 24, lit=True)
    front.left.door(0.6, "#5ab8dd", width=0.3)
    front.right.windows(2, 14, tall=20)
    roofs.flat(front, "#5ab8dd")
    signs.board(front.left, "plus", 0.6, 56, "#ffffff", 12, rim=CORAL)
    van = lot.box(0.35, 2.25, 0.98, 2.5, 17, "#ffffff", base=5)
    van.left.quad(0, 6, 0.63, 3.5, CORAL)
    signs.sign(van.left, "plus", 0.2, 11, 5, 0.01)
    van.left.quad(0.44, 9, 0.15, 6, "#6cc5ee")
    for u in (0.47, 0.85):
        wx, wy = lot.at(u, 2.5, 5)
        lot.ellipse(wx, wy, 3.4, 4.2, "#39435a")
    lx, ly = lot.at(0.8, 2.36, 23)
    lot.ellipse(lx, ly, 4, 3, BLUE)
    plants.round_tree(lot, 1.4, 2.62, 0.9)
    plants.round_tree(lot, 2.0, 2.62, 0.9)
    plants.tree(lot, 2.62, 2.3, 0.9)


@building
def fire_station(lot):
    lot.pavement("#dcdfe4")
    tower = lot.box(0.35, 0.3, 0.9, 0.85, 124, "#e2503f", texture="bricks")
    tower.left.window(0.28, 92, width=0.2, tall=18)
    tower.right.window(0.28, 92, width=0.2, tall=18)
    roofs.hip(tower, "#5f7187", rise=26, overhang=0.08, rows=3)
    hall = lot.box(0.55, 0.55, 2.65, 1.35, 58, "#e2503f", texture="bricks")
    hall.plinth("#efe6d4", 7)
    for k in range(3):
        gate = 0.14 + 0.5 * k
        hall.left.quad(gate - 0.03, 0, 0.44, 41, hall.left.shade(WHITE))
        hall.left.quad(gate, 0, 0.38, 38, hall.left.shade("#5d6b80" if k == 1 else "#f7f3ea"))
        if k != 1:
            lot.strokes([[hall.left.at(gate, h), hall.left.at(gate + 0.38, h)] for h in (9, 18, 27)], "#c9c2b2", 1.4)
            hall.left.quad(gate + 0.06, 28, 0.26, 6, "#6cc5ee")
    hall.left.door(1.85, WHITE, width=0.22)
    hall.right.windows(2, 16, tall=20)
    roofs.flat(hall, "#fff6e2", floor="#d9dee4")
    signs.board(hall.left, "flame", 0.83, 55, "#2f4a6d", 8)
    engine = lot.box(0.68, 1.42, 1.02, 1.84, 17, "#e8412f", base=5)
    engine.left.quad(0.05, 7, 0.24, 7, "#8fdcf5")
    engine.right.quad(0, 6, 0.42, 3, WHITE)
    lot.line([lot.at(0.85, 1.4, 27), lot.at(0.85, 1.82, 27)], "#dfe6ee", 4)
    for v in (1.5, 1.76):
        wx, wy = lot.at(1.02, v, 5)
        lot.ellipse(wx, wy, 3.2, 4.2, "#39435a")
    hx, hy = lot.at(1.7, 1.7)
    lot.rounded(hx - 3.5, hy - 13, 7, 13, 2.5, lot.gradient("#ff8573", "#c4382c", angle=0))
    lot.ellipse(hx, hy - 13, 4.4, 2.6, "#ffb3a6")
    plants.bush(lot, 2.75, 1.6, 0.8)


@building
def police_station(lot):
    lot.pavement("#dfe5ee")
    house = lot.box(0.4, 0.35, 2.55, 1.35, 70, "#e6eefa")
    house.plinth("#5a78a8", 9)
    house.left.windows(6, 15, width=0.2, tall=18, skip=(2, 3))
    house.left.windows(6, 44, width=0.2, tall=17)
    house.right.windows(3, 15, tall=18)
    house.right.windows(3, 44, tall=17)
    house.band(37, 3.5, "#3f6bb0")
    house.left.door(1.075, "#3f6bb0", width=0.36)
    roofs.flat(house, "#3f6bb0")
    signs.board(house.left, "shield", 1.075, 74, "#f2f6fc", 11, rim="#3f6bb0")
    props.vent(lot, 1.9, 0.6, house.roof, 0.26)
    props.flag(lot, 0.6, 0.55, BLUE, 40, height=house.roof)
    for u in (0.82, 1.28):
        x, y = house.left.at(u, 34, 0.1)
        lot.circle(x, y, 5, lot.gradient("#bfe6ff", "#3f8fe0", radial=True))
    props.car(lot, 0.4, 1.55, "#ffffff")
    x, y = lot.at(0.64, 1.65, 18)
    lot.ellipse(x - 3, y, 3, 2.2, "#3f8fe0")
    lot.ellipse(x + 3, y + 1, 3, 2.2, "#e2463b")
    props.car(lot, 1.75, 1.55, "#5a8fe0")
    plants.bush(lot, 1.35, 1.78, 0.75)


@building
def museum(lot):
    lot.pavement("#ece5d8")
    for step in range(3):
        lot.box(0.3 + 0.03 * step, 0.35, 2.7 - 0.03 * step, 2.25 - 0.07 * step, 3.5, "#efe8da", base=2 + 3.5 * step,
                shadow=step == 0)
    house = lot.box(0.45, 0.45, 2.55, 1.75, 66, "#fbf3e2", base=12.5, shadow=False)
    house.left.quad(0.05, 4, 2.0, 54, house.left.shade("#dcc9a4"))
    for k in range(3):
        house.left.door(0.6 + 0.45 * k, "#8a5a3a", width=0.28, tall=42, step=False)
    house.right.windows(4, 16, width=0.18, tall=30, arch=True)
    house.left.pillars(8, 66, width=0.1, out=0.22, margin=0.02)
    roof = lot.box(0.4, 0.4, 2.6, 2.0, 9, WHITE, base=78.5, shadow=False)
    roofs.gable(roof, "#7fa8c9", rise=36, overhang=0.04, along="v", rows=5, wall="#fffaf0")
    x, y = roof.left.at(1.1, 20, 0.02)
    for dx in (-30, -15, 0, 15, 30):
        lot.ellipse(x + dx, y + dx * 0.5 - (14 - abs(dx) * 0.35), 4, 6 - abs(dx) * 0.06, "#e8d2a0")
    for along, colour in ((0.14, CORAL), (1.82, BLUE)):
        house.left.shape([(along, 58), (along + 0.14, 58), (along + 0.14, 26), (along + 0.07, 20), (along, 26)],
                         house.left.shade(colour), 0.2)
    dinosaur(lot, 1.9, 2.62)
    plants.round_tree(lot, 0.45, 2.62, 1.0)
    plants.round_tree(lot, 1.0, 2.66, 0.9)


def dinosaur(lot, u, v, colour="#7cc05a"):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 26)
    lot.blob([(x - 38, y - 4), (x - 22, y - 14), (x - 6, y - 24), (x + 12, y - 22), (x + 20, y - 38), (x + 24, y - 52),
              (x + 35, y - 53), (x + 38, y - 46), (x + 29, y - 41), (x + 27, y - 20), (x + 17, y - 6), (x - 10, y - 5)],
             lot.gradient(light(colour, 1.2), colour, light(colour, 0.75)))
    for dx in (-12, -3, 10, 18):
        lot.line([(x + dx, y - 9), (x + dx, y + 1)], light(colour, 0.85 if dx in (-3, 18) else 1), 6.5)
    lot.circle(x + 31, y - 49, 1.8, "#2f3b4d")
    for dx, dy in ((-16, -19), (-5, -25), (6, -25)):
        lot.circle(x + dx, y + dy, 3, light(colour, 0.7), 0.7)


@building
def theatre(lot):
    lot.pavement("#ece0dc")
    stage = lot.box(0.7, 0.35, 2.3, 1.2, 112, "#ee8c93")
    stage.left.quad(0, 96, 1.6, 4, "#ffd98f")
    roofs.flat(stage, "#ffd98f", floor="#e6c3cc")
    house = lot.box(0.4, 0.8, 2.6, 2.1, 68, "#f7d5cf")
    house.plinth("#bf3f5a", 9)
    house.left.windows(5, 46, width=0.24, tall=12, arch=True)
    house.right.windows(4, 16, width=0.2, tall=26, arch=True)
    for k in range(3):
        house.left.door(0.66 + 0.44 * k, "#bf3f5a", width=0.26, tall=28, arch=True, step=False)
    roofs.hip(house, "#bf3f5a", rise=26, overhang=0.08, rows=4)
    canopy = lot.box(0.8, 2.1, 2.2, 2.32, 9, "#ffd25a", base=40, shadow=False)
    for k in range(12):
        x, y = canopy.left.at(0.06 + 0.116 * k, 4.5, 0.01)
        lot.circle(x, y, 2.2, "#fffbe0")
    signs.board(house.left, "mask", 1.1, 74, "#7a2b52", 13, rim="#ffd25a", out=0.1)
    for along in (0.3, 1.9):
        house.left.quad(along - 0.07, 20, 0.14, 34, house.left.shade("#e2463b"), 0.03)
        signs.sign(house.left, "star", along, 40, 5, 0.04)
    lot.field(1.2, 2.1, 1.8, 2.95, "#d8392f", 0.02, height=3.5)
    for u in (0.5, 0.95, 2.05, 2.6):
        plants.round_tree(lot, u, 2.68, 0.9)


@building
def swimming_pool(lot):
    lot.pavement("#f7ecd6")
    house = lot.box(0.3, 0.25, 2.7, 0.8, 36, "#dff4fb")
    for k in range(5):
        house.left.door(0.25 + 0.46 * k, (CORAL, GOLD, GREEN, BLUE, VIOLET)[k], width=0.2, tall=25, step=False)
    house.right.window(0.27, 12, tall=14)
    roofs.flat(house, "#3fa9dd")
    props.water(lot, 0.35, 1.1, 1.95, 2.65, rim="#ffffff", corner=0.06)
    for k in range(1, 4):
        u = 0.35 + 0.4 * k
        lot.strokes([[lot.at(u, 1.2 + 0.14 * j, 4), lot.at(u, 1.27 + 0.14 * j, 4)] for j in range(10)],
                    CORAL if k != 2 else WHITE, 2.4)
    for u, v in ((0.6, 1.7), (1.35, 2.2)):
        x, y = lot.at(u, v, 4)
        lot.ellipse(x, y, 9, 4.5, CORAL)
        lot.ellipse(x, y - 0.5, 4.6, 2.2, "#8fdcf5")
        lot.circle(x, y - 4, 3.4, "#ffd0a3")
    slide_top = lot.at(2.4, 1.15, 56)
    lot.post(2.4, 1.15, 2, 56, "#8fa2b7", 4)
    lot.post(2.58, 1.25, 2, 52, "#8fa2b7", 3)
    for tone, width in (("#c9790c", 12), ("#ffc533", 9), ("#ffe58a", 3)):
        x, y = slide_top
        end = lot.at(1.85, 1.75, 6)
        lot.path(
            f"M{x} {y}C{x + 36} {y + 10} {x + 30} {y + 38} {x - 6} {y + 34}"
            f"S{end[0] + 10} {end[1] - 14} {end[0]} {end[1]}",
            "none", 1, tone, width)
    props.parasol(lot, 2.45, 2.05, CORAL, size=0.9)
    props.parasol(lot, 2.5, 2.6, GOLD, size=0.9)
    plants.palm(lot, 0.4, 2.85, 0.75, -4)


@building
def football_field(lot):
    lot.lawn("#8fce5a")
    for k in range(8):
        if k % 2:
            lot.field(0.4 + 0.4 * k, 0.4, 0.8 + 0.4 * k, 2.6, "#9fdb69", height=2)
    lines = lambda places: [lot.at(u, v, 2) for u, v in places]
    lot.strokes([
        lines([(0.4, 0.4), (3.6, 0.4), (3.6, 2.6), (0.4, 2.6), (0.4, 0.4)]),
        lines([(2, 0.4), (2, 2.6)]),
        lines([(0.4, 0.95), (0.95, 0.95), (0.95, 2.05), (0.4, 2.05)]),
        lines([(3.6, 0.95), (3.05, 0.95), (3.05, 2.05), (3.6, 2.05)]),
        lines([(2 + 0.36 * math.cos(math.tau * k / 24), 1.5 + 0.36 * math.sin(math.tau * k / 24)) for k in range(25)])],
                WHITE, 2.2, 0.95)
    lot.box(0.7, 0.08, 3.3, 0.16, 30, "#5a8fe0")
    for step in range(3):
        lot.box(0.7, 0.1 + 0.09 * step, 3.3, 0.19 + 0.09 * step, 22 - 7 * step, ("#5a8fe0", "#f7f3ea", "#f4604a")[step],
                shadow=False)
        for k in range(20):
            x, y = lot.at(0.78 + 0.125 * k, 0.15 + 0.09 * step, 26 - 7 * step)
            if (k * 7 + step * 3) % 4:
                lot.circle(x, y, 2.6, ("#ffd0a3", "#e8b183", "#a9714a")[(k + step) % 3])
                lot.line([(x, y + 3), (x, y + 6)], (CORAL, GOLD, WHITE, BLUE)[(k * 3 + step) % 4], 4)
    for u in (0.4, 3.6):
        out = -0.14 if u < 1 else 0.14
        net = [lot.at(u, 1.25, 2), lot.at(u, 1.25, 24), lot.at(u, 1.75, 24), lot.at(u, 1.75, 2)]
        back = [lot.at(u + out, 1.25, 2), lot.at(u + out, 1.75, 2)]
        lot.polygon([net[1], net[2], back[1], back[0]], WHITE, 0.35)
        lot.strokes([net, [net[1], back[0]], [net[2], back[1]]], WHITE, 2.4)
    for u, v, colour in ((1.2, 1.2, CORAL), (1.6, 1.9, CORAL), (2.3, 1.1, BLUE), (2.7, 1.8, BLUE), (2.15, 1.6, CORAL)):
        x, y = lot.at(u, v, 2)
        lot.ellipse(x + 2, y, 5, 2.4, SHADOW, 0.25)
        lot.line([(x, y - 1), (x, y - 5)], "#ffffff", 3.4)
        lot.line([(x, y - 6), (x, y - 10)], colour, 5)
        lot.circle(x, y - 14, 2.8, "#ffd0a3")
    x, y = lot.at(2.0, 1.42, 3)
    lot.circle(x, y - 2, 2.6, "#ffffff", line="#39435a", width=0.7)
    for u, v in ((0.2, 2.8), (3.8, 0.2)):
        lot.post(u, v, 2, 70, "#b7c4d2", 3)
        x, y = lot.at(u, v, 70)
        lot.rounded(x - 9, y - 8, 18, 11, 2, "#5f7187")
        for k in range(6):
            lot.circle(x - 6 + 6 * (k % 3), y - 5 + 5 * (k // 3), 2, "#fff6c0")


@building
def university(lot):
    lot.lawn()
    props.path(lot, 1.85, 1.7, 2.2, 2.95, "#f0e0bf")
    for k, u in enumerate((0.4, 2.75)):
        wing = lot.box(u, 0.6, u + 0.85, 1.7, 78, "#d98a6a", texture="bricks")
        wing.plinth("#efe2cc", 8)
        wing.floors(2, 16, 34, 3, 4, width=0.15, tall=18, arch=True)
        roofs.hip(wing, "#5a86b8", rise=32, overhang=0.07, rows=5)
        if k == 0:
            hall = lot.box(1.25, 0.7, 2.8, 1.55, 62, "#d98a6a", texture="bricks")
            hall.plinth("#efe2cc", 8)
            hall.left.windows(6, 18, width=0.15, tall=22, arch=True, skip=(2, 3))
            roofs.gable(hall, "#5a86b8", rise=28, along="u", overhang=0.05)
            tower = lot.box(1.72, 1.2, 2.33, 1.8, 116, "#e79a7a", texture="bricks")
            tower.plinth("#efe2cc", 8)
            tower.left.door(0.305, WOOD, width=0.28, tall=32, arch=True)
            tower.left.window(0.305, 56, width=0.2, tall=18, arch=True)
            tower.right.window(0.3, 56, width=0.2, tall=18, arch=True)
            tower.left.clock(0.305, 98, 10)
            tower.right.clock(0.3, 98, 10)
            tower.band(84, 3.5, "#fff0d6")
            roofs.hip(tower, "#5a86b8", rise=58, overhang=0.07, rows=6)
    for u, v in ((0.55, 2.1), (1.2, 2.25), (2.75, 2.2), (3.5, 2.15)):
        plants.tree(lot, u, v, 0.95)
    for u, v in ((0.5, 2.65), (3.4, 2.7)):
        props.bench(lot, u, v)
    plants.flowers(lot, 1.65, 2.7)
    plants.flowers(lot, 2.4, 2.7)


@building
def observatory(lot):
    lot.lawn("#b6d98a")
    plants.pine(lot, 0.3, 0.5, 0.9)
    plants.pine(lot, 0.6, 0.3, 0.75)
    hut = lot.box(0.3, 0.85, 1.0, 1.55, 34, "#f2f5fa")
    hut.left.door(0.35, NAVY, tall=26)
    hut.right.window(0.35, 12, tall=14)
    roofs.flat(hut, NAVY)
    props.cylinder(lot, 1.15, 0.9, 2, 58, 0.52, "#f7f9fc", texture=14)
    x, y = lot.at(1.15, 0.9, 62)
    for dx in (-24, -4, 16):
        lot.rounded(x + dx, y + 28 - abs(dx) * 0.15, 9, 13, 3, "#58a7dd")
    roofs.dome(lot, 1.15, 0.9, 60, 0.55, "#8fb6dd", squash=0.95, ball=False, ribs=6)
    x, y = lot.at(1.15, 0.9, 60)
    lot.path("M-20 -8C-20 -32 -9 -42 0 -43L7 -38C-2 -36 -7 -24 -6 -4z", "#2c4566", at=(x, y))
    lot.line([(x - 8, y - 20), (x - 34, y - 46)], "#5f7187", 13)
    lot.line([(x - 8, y - 22), (x - 33, y - 48)], "#aebfd2", 5)
    lot.ellipse(x - 36, y - 48, 5, 8, "#8fdcf5")
    plants.pine(lot, 1.78, 1.6, 0.8)
    plants.bush(lot, 0.4, 1.75, 0.9)
    plants.bush(lot, 1.3, 1.78, 0.8, flowers="#ffffff")
