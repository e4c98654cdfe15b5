"""Public buildings speak by symmetry, columns and flags."""

import math

import growth
import plants
import props
import roofs
import rooftops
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
    roof = (CORAL, "#3f9f8f")[level - 1]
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
    top = belfry(lot, tower, roof)
    for u, v in ((0.52, 1.86), (2.48, 1.86), (2.48, 0.64)):
        roofs.cone(lot, u, v, house.top + 2, 0.17, 34, roof, flag=GOLD if level > 1 else None)
    portico(house, 0.64, 0.92, 44, roof)
    props.flag(lot, 0.3, 2.4, CORAL, 60, WHITE)
    petals = ("#ffd44d", "#ffffff") if level == 1 else ("#ff6f91", "#ffffff")
    for u in (0.3, 2.0):
        lot.field(u, 2.5, u + 0.75, 2.85, LAWN, 0.08, height=4)
        for k in range(1 + level):
            plants.flowers(lot, u + 0.14 + 0.48 * k / level, 2.7, petals)
    plants.round_tree(lot, 2.8, 0.6, 0.9)
    plants.round_tree(lot, 2.8, 1.6, 0.9)
    with lot.from_level(7):
        roofs.dormer(house, 0.45)
        roofs.dormer(house, 1.85)
    growth.grow(house, levels=(), top=(1.5, 1.26, top))


def belfry(lot, tower, colour):
    """An open room for the bell on top of the clocks; the answer is how high it reaches."""
    u, v = tower.centre()
    for du, dv in ((-0.2, 0.2), (0.2, -0.2), (0.2, 0.2)):
        lot.post(u + du, v + dv, tower.top, tower.top + 24, WHITE, 4)
        if du < 0:
            x, y = lot.at(u, v, tower.top + 4)
            lot.path("M-9 0Q-6 -4 -6 -10Q-5 -17 0 -17Q5 -17 6 -10Q6 -4 9 0z", lot.gradient("#ffe27a", "#c9801a", angle=0), at=(x, y))
    roofs.dome(lot, u, v, tower.top + 24, 0.34, colour, squash=1.15)
    return tower.top + 66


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
    bell_tower(lot, 1.48, 0.98, house.top + 30)
    props.flag(lot, 0.45, 1.72, BLUE, 60)
    for k, colour in enumerate((CORAL, GOLD, BLUE)):
        x, y = lot.at(0.45 + 0.27 * k, 2.45, 2)
        lot.ellipse(x, y, 11, 5.5, colour, 0.9)
    swing(lot, 0.35, 2.1)
    plants.tree(lot, 2.62, 2.0, 0.95)
    plants.tree(lot, 2.5, 2.62, 0.9)
    props.bench(lot, 2.0, 2.62)
    with lot.from_level(4):
        roofs.dormer(house, 0.45)
    with lot.from_level(7):
        roofs.dormer(house, 1.85)
    growth.grow(house, levels=(), top=(1.48, 0.98, house.top + 98))


def bell_tower(lot, u, v, height):
    """Four posts and a roof, and between them the bell that everybody waits for."""
    lot.box(u - 0.2, v - 0.2, u + 0.2, v + 0.2, 14, "#fff6e2", base=height - 8, shadow=False)
    for du, dv in ((-0.17, -0.17), (0.17, -0.17), (-0.17, 0.17)):
        lot.post(u + du, v + dv, height + 6, height + 36, "#efe2cc", 3.4)
    x, y = lot.at(u, v, height + 32)
    for turn in lot.moving(10, 1.6, (x, y), rest=3):
        a = 0.5 * math.sin(math.tau * turn)
        at = lambda dx, dy: (dx * math.cos(a) - dy * math.sin(a), dx * math.sin(a) + dy * math.cos(a))
        lot.polygon([at(-3, 2), at(3, 2), at(6, 14), at(9, 18), at(-9, 18), at(-6, 14)], lot.gradient("#ffe27a", "#d98b16"))
        lot.circle(*at(0, 20), 2.6, "#a9690c")
    with lot.from_level(0):
        lot.post(u + 0.17, v + 0.17, height + 6, height + 36, "#fffaf0", 3.4)
        top = lot.box(u - 0.22, v - 0.22, u + 0.22, v + 0.22, 3, "#fff6e2", base=height + 36, shadow=False)
        roofs.hip(top, CORAL, rise=30, overhang=0.05, rows=4)


def swing(lot, u, v):
    a, b = lot.at(u, v, 34), lot.at(u + 0.55, v, 34)
    for x, y in (a, b):
        lot.line([(x - 6, y + 36), (x, y), (x + 6, y + 33)], CORAL, 2.6)
    lot.line([a, b], CORAL, 3)
    for share in (0.3, 0.7):
        props.swing(lot, a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share, 22, share)


@building
def library(lot):
    """Built on books."""
    lot.pavement("#ece5d8")
    house = lot.box(0.35, 0.35, 2.65, 1.4, 58, "#d9e8d0")
    house.plinth("#9fb59a", 9)
    house.left.windows(7, 18, width=0.18, tall=28, arch=True, skip=(2, 3, 4))
    house.left.door(1.15, WOOD, width=0.28, tall=36, arch=True)
    house.right.windows(3, 18, width=0.2, tall=28, arch=True)
    roofs.flat(house, "#3f8f7a")
    rooftops.glazing(lot, 0.55, 0.65, house.roof)
    rooftops.glazing(lot, 2.05, 0.65, house.roof)
    base = house.roof
    for k, (colour, tall, shift) in enumerate(((CORAL, 17, 0), (BLUE, 15, 0.06), (GOLD, 14, -0.03))):
        book = lot.box(1.08 + shift, 0.5 - shift, 1.92 + shift, 1.22 - shift, tall, colour, base=base, shadow=False)
        book.right.quad(0.03, 3, book.right.length - 0.06, tall - 6, "#e8dcc0")
        book.left.quad(0.08, 3, 0.05, tall - 6, light(colour, 1.3))
        base = book.top
    for side, tone in ((-1, 1.04), (1, 0.94)):
        x, y = lot.at(1.47, 0.86, base + 6)
        page = f"M0 0Q{side * 16} -16 {side * 40} -12L{side * 44} 12Q{side * 18} 8 0 22z"
        lot.path(page, "#3f8f7a", at=(x, y + 3))
        lot.path(page, lot.gradient(light("#fffaf0", tone), light("#efe2c8", tone)), at=(x, y))
        for k in range(3):
            lot.line([(x + side * 8, y - 1 + 5 * k), (x + side * 34, y - 5 + 5 * k)], "#b9a98c", 1.2)
    for turn in lot.moving(12, 4.8, lot.at(1.47, 0.86, base + 6)):  # somebody reads on
        lift = math.sin(math.pi * min(1, 2.5 * turn)) if turn < 0.4 else 0
        reach = 40 * math.cos(math.pi * min(1, 2.5 * turn))
        lot.path(f"M0 0Q{reach * 0.4:.1f} {-14 - 10 * lift:.1f} {reach:.1f} {-12 - 22 * lift:.1f}L{reach * 1.1:.1f} {12 - 22 * lift:.1f}"
                 f"Q{reach * 0.45:.1f} {8 - 10 * lift:.1f} 0 22z", light("#fffaf0", 1 - 0.08 * lift), line="#d9c7a3", width=0.7)
    portico(house, 0.69, 0.92, 44, "#3f8f7a")
    plants.bush(lot, 0.55, 1.72, 0.8, flowers="#ff6f91")
    plants.bush(lot, 1.0, 1.75, 0.8)
    plants.bush(lot, 2.15, 1.75, 0.8)
    plants.round_tree(lot, 2.7, 1.75, 0.95)
    growth.grow(house, "#3f8f7a", levels=(7,), top=(1.47, 0.86, base + 20))
    with lot.from_level(4):
        for u, colour in ((0.45, CORAL), (2.52, BLUE)):
            props.flag(lot, u, 1.5, colour, 62)


@building
def hospital(lot):
    """A helicopter waits on the roof."""
    lot.pavement("#e3ebf0")
    back = lot.box(0.4, 0.4, 2.55, 1.35, 104, "#f7fbff")
    back.floors(2, 34, 35, 7, 3, width=0.18, tall=19, bars=False)
    for wall in (back.left, back.right):
        for floor in range(3):
            wall.quad(0, 8 + 35 * floor, wall.length, 3, wall.shade("#6fc3e6"))
    roofs.flat(back, "#5ab8dd")
    x, y = lot.at(1.85, 0.85, back.roof)
    lot.ellipse(x, y, 41, 20.5, "#8794ab")
    lot.ellipse(x, y, 36, 18, "none", line="#ffffff", width=2.4)
    helicopter(lot, x, y - 5)
    tower = lot.box(0.4, 0.55, 0.95, 1.2, 42, "#ffffff", base=back.roof, shadow=False)
    roofs.flat(tower, "#5ab8dd", rim=2)
    signs.sign(tower.left, "plus", 0.275, 22, 15, 0.02)
    signs.sign(tower.right, "plus", 0.325, 22, 15, 0.02)
    cross(lot, *lot.at(0.67, 0.87, tower.roof + 34))
    front = lot.box(0.9, 1.35, 2.1, 2.0, 48, "#ffffff")
    front.left.shop_window(0.1, 0.3, 8, 24, lit=True)
    front.left.shop_window(0.82, 0.3, 8, 24, lit=True)
    front.left.door(0.6, "#5ab8dd", width=0.3)
    front.right.windows(2, 14, tall=20)
    roofs.flat(front, "#5ab8dd", floor="#a8de6e")
    for u, v in ((1.1, 1.55), (1.9, 1.55), (1.1, 1.88), (1.9, 1.85)):
        plants.bush(lot, u, v, 0.6, flowers="#ffffff", height=front.roof)
    signs.board(front.left, "plus", 0.6, 54, "#ffffff", 10, rim=CORAL)
    van = lot.box(0.35, 2.25, 0.98, 2.5, 17, "#ffffff", base=5)
    van.left.quad(0, 6, 0.63, 3.5, CORAL)
    signs.sign(van.left, "plus", 0.2, 11, 5, 0.01)
    van.left.quad(0.44, 9, 0.15, 6, "#6cc5ee")
    for u in (0.47, 0.85):
        wx, wy = lot.at(u, 2.5, 5)
        lot.ellipse(wx, wy, 3.4, 4.2, "#39435a")
    props.beacon(lot, *lot.at(0.8, 2.36, 24), "#4f8ff0", 3, 0.7)
    plants.round_tree(lot, 1.4, 2.62, 0.9)
    plants.round_tree(lot, 2.0, 2.62, 0.9)
    plants.tree(lot, 2.62, 2.3, 0.9, sways=True)
    growth.grow(tower, levels=(), top=(0.67, 0.87, tower.roof + 60))
    with lot.from_level(4):
        growth.lights(front.left, 46, "#8fdcf5")
    with lot.from_level(7):
        growth.lights(back.right, 101, "#8fdcf5")
        props.flag(lot, 2.5, 0.5, WHITE, 30, CORAL, height=back.roof)


def cross(lot, x, y, size=9):
    """Red, and seen from everywhere."""
    lot.line([(x, y + 34), (x, y)], "#b7c4d2", 5)
    places = [(a * size, b * size) for a, b in ((-1, -3), (1, -3), (1, -1), (3, -1), (3, 1), (1, 1), (1, 3), (-1, 3), (-1, 1), (-3, 1), (-3, -1), (-1, -1))]
    for dx, colour, rim in ((5, "#a82f33", "#a82f33"), (0, "#ee4b43", WHITE)):
        lot.polygon([(x + dx + px, y + dx * 0.4 + py) for px, py in places], colour, line=rim, width=3.4)


def helicopter(lot, x, y):
    """At rest, but its rotor isn't."""
    lot.line([(x + 8, y - 8), (x + 34, y - 20)], "#e2503f", 4.5)
    lot.polygon([(x + 29, y - 18), (x + 36, y - 30), (x + 38, y - 18)], "#f4604a")
    for dx, dy in ((-8, 3), (8, -3)):
        lot.line([(x + dx - 9, y + dy + 3), (x + dx + 9, y + dy - 4)], "#5f6f85", 2)
    lot.ellipse(x, y - 10, 18, 12, lot.gradient("#ffffff", "#e3ebf3", "#b7c4d2", radial=True))
    lot.path("M-17 -12Q-14 -21 -3 -21L-4 -8Q-12 -6 -17 -12z", "#6cc5ee", at=(x, y))
    signs_x = x + 6
    lot.line([(signs_x - 4, y - 10), (signs_x + 4, y - 10)], "#e2463b", 2.6)
    lot.line([(signs_x, y - 14), (signs_x, y - 6)], "#e2463b", 2.6)
    lot.line([(x, y - 21), (x, y - 26)], "#5f6f85", 2.4)
    for turn in lot.moving(4, 0.4, (x, y - 26)):
        for k in range(2):
            a = math.pi * (k + turn) / 2
            dx, dy = 30 * math.cos(a), 13 * math.sin(a)
            lot.line([(-dx, -dy), (dx, dy)], "#4b5d7a", 2.2, 0.85)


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
    rooftops.tank(lot, 2.35, 0.9, hall.roof, 0.9, CORAL)
    ladder(lot, *lot.at(1.62, 1.0, hall.roof))
    props.vent(lot, 1.3, 0.7, hall.roof)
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
    props.beacon(lot, *lot.at(0.85, 1.82, 24), "#4f8ff0", 3, 0.7)
    with lot.from_level(4):
        growth.lights(hall.left, 54)
        growth.lights(hall.right, 54)
    with lot.from_level(7):
        rooftops.deck(lot, 1.2, 0.68, 2.1, 1.25, hall.roof, GOLD)
    growth.grow(tower, levels=())


@building
def police_station(lot):
    """A mast on the roof keeps in touch with all cars."""
    lot.pavement("#dfe5ee")
    house = lot.box(0.4, 0.35, 2.55, 1.35, 52, "#e6eefa")
    house.plinth("#5a78a8", 9)
    house.left.windows(6, 16, width=0.2, tall=20, skip=(2, 3))
    house.right.windows(3, 16, tall=20)
    house.band(44, 3.5, "#3f6bb0")
    roofs.flat(house, "#3f6bb0")
    rooftops.solar(lot, 0.5, 0.55, house.roof, 2)
    middle = lot.box(1.1, 0.75, 1.85, 1.48, 88, "#f2f6fc")
    middle.left.door(0.375, "#3f6bb0", width=0.34)
    middle.left.windows(2, 62, tall=18)
    middle.right.windows(2, 62, tall=18)
    middle.band(52, 3.5, "#3f6bb0")
    for along in (0.12, 0.63):
        x, y = middle.left.at(along, 40, 0.1)
        lot.circle(x, y, 5, lot.gradient("#bfe6ff", "#3f8fe0", radial=True))
    roofs.flat(middle, "#3f6bb0")
    signs.board(middle.left, "shield", 0.375, 94, "#f2f6fc", 10, rim="#3f6bb0")
    props.vent(lot, 2.1, 0.6, house.roof, 0.26)
    foot = lot.at(1.45, 1.05, middle.roof)
    for dx in (-9, 9):
        lot.line([(foot[0] + dx, foot[1] + dx * 0.2), (foot[0], foot[1] - 62)], "#8fa2b7", 2.4)
    lot.strokes([[(foot[0] - 8 + k * 1.3, foot[1] - 9 * k), (foot[0] + 8 - k * 1.3, foot[1] - 9 * k - 8)] for k in range(6)],
                "#8fa2b7", 1.4)
    props.beacon(lot, foot[0], foot[1] - 64, "#4f8ff0", 3.4, 1.0)
    for k, side in enumerate((-1, 1)):
        lot.ellipse(foot[0] + 7 * side, foot[1] - 36 + 7 * k, 6, 7, lot.gradient("#ffffff", "#b7c4d2", angle=0))
    props.car(lot, 0.4, 1.55, "#ffffff")
    for turn in lot.moving(2, 0.6, lot.at(0.64, 1.65, 19)):
        lot.ellipse(-3, 0, 3.4, 2.5, "#3f8fe0" if turn < 0.5 else "#cfe0f5")
        lot.ellipse(3, 1, 3.4, 2.5, "#f2d0cc" if turn < 0.5 else "#e2463b")
    props.car(lot, 1.95, 1.6, "#5a8fe0")
    plants.bush(lot, 1.15, 1.8, 0.75)
    growth.grow(middle, levels=(), top=(1.45, 1.05, middle.roof + 66))
    with lot.from_level(4):
        props.flag(lot, 0.48, 1.28, BLUE, 36, height=house.roof)
        props.flag(lot, 2.48, 1.28, BLUE, 36, height=house.roof)
    with lot.from_level(7):
        growth.lights(middle.left, 84, "#8fc8ff")
        rooftops.aerial(lot, 1.2, 0.9, middle.roof, 40)


@building
def museum(lot):
    """Some of what it shows doesn't fit under the roof."""
    lot.pavement("#ece5d8")
    for step in range(3):
        lot.box(0.3 + 0.03 * step, 0.35, 2.7 - 0.03 * step, 2.25 - 0.07 * step, 3.5, "#efe8da", base=2 + 3.5 * step,
                shadow=step == 0)
    house = lot.box(0.45, 0.45, 2.55, 1.75, 56, "#fbf3e2", base=12.5, shadow=False)
    house.left.quad(0.05, 4, 2.0, 46, house.left.shade("#dcc9a4"))
    for k in range(3):
        house.left.door(0.6 + 0.45 * k, "#8a5a3a", width=0.28, tall=36, step=False)
    house.right.windows(4, 14, width=0.18, tall=26, arch=True)
    house.left.pillars(8, 56, width=0.1, out=0.22, margin=0.02)
    beam = lot.box(0.4, 0.4, 2.6, 2.0, 10, WHITE, base=68.5, shadow=False)
    roofs.flat(beam, "#7fa8c9")
    rooftops.glazing(lot, 0.65, 0.6, beam.roof, 0.6, 0.45)
    dinosaur(lot, 1.7, 1.25, beam.roof)
    for along, colour in ((0.14, CORAL), (1.82, BLUE)):
        house.left.shape([(along, 50), (along + 0.14, 50), (along + 0.14, 22), (along + 0.07, 16), (along, 22)],
                         house.left.shade(colour), 0.2)
    for u in (0.45, 1.0, 2.1, 2.6):
        plants.round_tree(lot, u, 2.64, 0.9)
    growth.grow(beam, "#7fa8c9", levels=(7,), top=(1.62, 1.2, beam.roof + 44))
    with lot.from_level(4):
        for u in (0.5, 2.5):
            props.flag(lot, u, 1.95, CORAL, 36, height=beam.roof)


def dinosaur(lot, u, v, height, colour="#7cc05a"):
    """A long neck that looks around."""
    x, y = lot.at(u, v, height)
    lot.ellipse(x + 8, y + 3, 46, 17, SHADOW, 0.22)
    skin = lot.gradient(light(colour, 1.25), colour, light(colour, 0.75))
    lot.path("M-34 -16Q-58 -10 -70 8Q-52 2 -34 -2z", light(colour, 0.95), at=(x, y))
    for dx, tone in ((-18, 0.8), (18, 0.8), (-24, 1), (12, 1)):
        lot.line([(x + dx, y - 16), (x + dx, y + (2 if tone < 1 else 6))], light(colour, tone), 11)
    lot.ellipse(x - 4, y - 24, 36, 20, skin)
    for dx, dy in ((-20, -36), (-8, -40), (4, -38), (-26, -28), (-2, -30)):
        lot.ellipse(x + dx, y + dy, 4, 2.6, light(colour, 0.72), 0.7)
    for turn in lot.moving(8, 3.6, (x + 20, y - 28)):
        sway = 4 * math.sin(math.tau * turn)
        lot.path(f"M-8 6Q16 -10 {10 + sway:.1f} -52", "none", 1, colour, 14)
        lot.path(f"M-10 2Q12 -12 {7 + sway:.1f} -52", "none", 0.6, light(colour, 1.3), 4)
        lot.ellipse(17 + sway, -58, 14, 9, light(colour, 1.06))
        lot.circle(15 + sway, -61, 2, "#2f3b4d")
        lot.line([(22 + sway, -55), (29 + sway, -56)], light(colour, 0.6), 1.4)


@building
def theatre(lot):
    """A dome like a crown, and the curtain is always up."""
    lot.pavement("#ece0dc")
    red, gold = "#bf3f5a", "#ffd25a"
    house = lot.box(0.4, 0.5, 2.6, 2.0, 62, "#f7d5cf")
    house.plinth(red, 9)
    house.left.windows(5, 42, width=0.24, tall=11, arch=True)
    house.right.windows(4, 16, width=0.2, tall=26, arch=True)
    for k in range(3):
        house.left.door(0.66 + 0.44 * k, red, width=0.26, tall=26, arch=True, step=False)
    roofs.flat(house, red, floor="#e6c3b4")
    for u, v in ((0.55, 0.65), (2.45, 0.65), (0.55, 1.85), (2.45, 1.85)):
        if v == 1.85 and u < 1:
            props.cylinder(lot, 1.5, 1.15, house.roof, 24, 0.72, "#fbe3dc")
            props.round_windows(lot, 1.5, 1.15, house.roof + 5, 0.72, 13, True)
            roofs.dome(lot, 1.5, 1.15, house.roof + 24, 0.78, red, squash=0.85, ribs=7)
        props.cylinder(lot, u, v, house.roof, 20, 0.1, "#fbe3dc")
        roofs.cone(lot, u, v, house.roof + 20, 0.14, 18, gold)
    canopy = lot.box(0.8, 2.0, 2.2, 2.26, 9, gold, base=40, shadow=False)
    growth.lights(canopy.left, 4.5, "#fff3a0")
    signs.board(house.left, "mask", 1.1, 72, "#7a2b52", 13, rim=gold, out=0.1)
    for along in (0.3, 1.9):
        house.left.quad(along - 0.07, 18, 0.14, 32, house.left.shade("#e2463b"), 0.03)
        signs.sign(house.left, "star", along, 36, 5, 0.04)
    lot.field(1.2, 2.1, 1.8, 2.95, "#d8392f", 0.02, height=3.5)
    for u in (0.5, 0.95, 2.05, 2.6):
        plants.round_tree(lot, u, 2.68, 0.9)
    with lot.from_level(4):
        for along in (0.5, 1.7):
            house.left.quad(along - 0.05, 12, 0.1, 42, house.left.shade("#7a2b52"), 0.06)
            signs.sign(house.left, "heart", along, 34, 4, 0.07)
        growth.lights(house.right, 60)
    with lot.from_level(7):
        for u, v in ((0.55, 1.85), (2.45, 1.85), (2.45, 0.65)):
            props.flag(lot, u, v, gold, 24, height=house.roof + 34)
    growth.grow(house, levels=(), top=(1.5, 1.15, house.roof + 82))


@building
def swimming_pool(lot):
    lot.pavement("#f7ecd6")
    house = lot.box(0.3, 0.25, 2.7, 0.8, 36, "#dff4fb")
    for k in range(5):
        house.left.door(0.25 + 0.46 * k, (CORAL, GOLD, GREEN, BLUE, VIOLET)[k], width=0.2, tall=25, step=False)
    house.right.window(0.27, 12, tall=14)
    roofs.flat(house, "#3fa9dd")
    rooftops.solar(lot, 1.4, 0.42, house.roof, 4)
    rooftops.laundry(lot, 0.5, 0.55, house.roof, 0.7)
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
    growth.grow(house, "#3fa9dd", "drop", top=(0.5, 0.5, house.roof))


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
    players = (1.0, 1.15), (1.55, 2.05), (2.35, 1.0), (2.85, 1.85), (2.0, 1.6)
    for k, (u, v) in enumerate(players):
        for turn in lot.moving(12, 2.4, lot.at(u, v, 2)):
            player(lot, (CORAL, BLUE)[k // 2 % 2])
            lot.shift = 9 * math.sin(math.tau * (turn + k / 5)), 4.5 * math.cos(math.tau * (turn + k / 5)) - abs(2 * math.sin(math.tau * 3 * turn))
    for turn in lot.moving(30, 7):
        step, way = int(turn * 5), turn * 5 % 1
        a, b = players[step], players[(step + 1) % 5]
        x, y = lot.at(a[0] + (b[0] - a[0]) * way, a[1] + (b[1] - a[1]) * way, 5 + 60 * way * (1 - way))
        lot.circle(0, 0, 3.4, "#ffffff", line="#39435a", width=0.9)
        lot.shift = x, y
    for u, v in ((0.2, 2.8), (3.8, 0.2)):
        props.floodlight(lot, u, v, 69, 0.66, 2)
    growth.honour(lot, CORAL, (2.0, 0.15, 32))


def player(lot, colour):
    lot.ellipse(2, 0, 7, 3, SHADOW, 0.25)
    for side in (-1, 1):
        lot.line([(2.2 * side, -1), (2 * side, -9)], "#ffd0a3", 2.8)
        lot.line([(2 * side, -8), (2 * side, -11)], "#ffffff", 4)
        lot.line([(3.4 * side, -20), (6 * side, -14)], "#ffd0a3", 2.2)
    lot.line([(0, -13), (0, -20)], colour, 8)
    lot.circle(0, -27, 4.4, "#ffd0a3")
    lot.path("M-4.4 -28a4.4 4.4 0 0 1 8.8 0z", "#7d4a2b")


def ladder(lot, x, y):
    """Run out as far as it goes, with a basket at its end."""
    lot.ellipse(x, y, 17, 8, "#5f7187")
    lot.ellipse(x, y - 4, 14, 6.5, "#8794ab")
    dx, dy = 74, -96
    for side in (-4, 4):
        lot.line([(x + side, y - 6), (x + dx + side, y + dy)], "#f4f7fb", 3)
    lot.strokes([[(x - 4 + dx * k / 11, y - 6 + (dy + 6) * k / 11), (x + 4 + dx * k / 11, y - 6 + (dy + 6) * k / 11)] for k in range(1, 11)],
                "#c9d5e2", 2)
    lot.rounded(x + dx - 11, y + dy - 13, 22, 15, 3, lot.gradient("#ff8573", "#c4382c", angle=0))
    lot.circle(x + dx, y + dy - 20, 5, "#ffd0a3")
    lot.path("M-7 0a7 7 0 0 1 14 0z", GOLD, at=(x + dx, y + dy - 21))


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
            roofs.flat(tower, "#fff0d6")
            mortarboard(lot, *tower.centre(), tower.roof)
    for u, v in ((0.55, 2.1), (1.2, 2.25), (2.75, 2.2), (3.5, 2.15)):
        plants.tree(lot, u, v, 0.95)
    for u, v in ((0.5, 2.65), (3.4, 2.7)):
        props.bench(lot, u, v)
    plants.flowers(lot, 1.65, 2.7)
    plants.flowers(lot, 2.4, 2.7)
    props.flag(lot, 2.45, 1.95, BLUE, 56, WHITE)
    growth.honour(lot, "#5a86b8", (2.025, 1.5, 166))


def mortarboard(lot, u, v, height):
    """The hat of those who have passed."""
    props.cylinder(lot, u, v, height, 18, 0.3, "#2f4a6d")
    top = height + 22
    board = [(u - 0.52, v - 0.52), (u + 0.52, v - 0.52), (u + 0.52, v + 0.52), (u - 0.52, v + 0.52)]
    lot.polygon([lot.at(*board[3], top), lot.at(*board[2], top), lot.at(*board[2], top - 5), lot.at(*board[3], top - 5)], "#2f4a6d")
    lot.polygon([lot.at(*board[1], top), lot.at(*board[2], top), lot.at(*board[2], top - 5), lot.at(*board[1], top - 5)], "#22375a")
    lot.flat(board, lot.gradient("#5f86b8", "#3f6494"), height=top)
    middle, edge = lot.at(u, v, top + 2), lot.at(u - 0.4, v + 0.52, top)
    lot.strokes([[middle, edge, (edge[0], edge[1] + 24)]], GOLD, 2.6)
    lot.line([(edge[0], edge[1] + 22), (edge[0], edge[1] + 32)], "#ffd95e", 6)
    lot.circle(*middle, 4, GOLD)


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
    lot.path("M-24 -4C-25 -30 -12 -43 1 -45L11 -41C-2 -39 -8 -24 -6 3z", "#2c4566", at=(x, y))
    lot.path("M-25 -2C-26 -31 -13 -45 1 -47M-5 5C-7 -23 -1 -39 12 -43", "none", 1, WHITE, 2.4, at=(x, y))
    for turn in lot.moving(12, 6, (x - 9, y - 14)):  # it follows a star
        a = math.radians(-122 + 7 * math.sin(math.tau * turn))
        at = lambda along, side: (along * math.cos(a) - side * math.sin(a), along * math.sin(a) + side * math.cos(a))
        lot.polygon([at(0, -5), at(26, -5), at(26, -8), at(36, -8), at(36, 8), at(26, 8), at(26, 5), at(0, 5)],
                    lot.gradient("#ffffff", "#c9d5e2", "#8fa2b7"))
        lot.line([at(26, -8), at(26, 8)], "#ffc533", 3)
        lot.polygon([at(36, -7), at(38, -4), at(38, 4), at(36, 7)], "#6cc5ee")
    plants.pine(lot, 1.78, 1.6, 0.8)
    plants.bush(lot, 0.4, 1.75, 0.9)
    plants.bush(lot, 1.3, 1.78, 0.8, flowers="#ffffff")
    growth.grow(hut, NAVY, "star", levels=(4,), top=(1.25, 0.8, 103))
    with lot.from_level(7):
        growth.lights(hut.left, 30, "#8fdcf5")
        props.cylinder(lot, 0.62, 1.2, hut.roof, 8, 0.2, WHITE)
        roofs.dome(lot, 0.62, 1.2, hut.roof + 8, 0.21, "#8fb6dd", ribs=2)
