"""Shops speak by awnings, signs and large panes."""

import math

import growth
import plants
import props
import roofs
import signs
from colours import *
from sprites import building


def corner_shop(lot, wall, accent, sign, floors=2, stripes="#ffffff", roof=None):
    """The usual shop: two fronts with panes and awnings, flats above, a flat roof; the answer is its box."""
    lot.pavement()
    shop = lot.box(0.3, 0.25, 1.6, 1.45, 6 + 42 * floors, wall)
    shop.plinth("#a9805c", 7)
    shop.left.shop_window(0.1, 0.62, 9, 26)
    shop.left.door(0.99, accent)
    shop.right.shop_window(0.1, 1.0, 9, 26)
    for wall_side in (shop.left, shop.right):
        wall_side.awning(0.03, wall_side.length - 0.06, 46, accent, stripes)
    for floor in range(1, floors):
        shop.left.windows(4, 14 + 41 * floor, tall=21, width=0.2, flowers="#ff6f91" if floor == 1 else None)
        shop.right.windows(3, 14 + 41 * floor, tall=21, flowers="#ff6f91" if floor == 1 else None)
    roofs.flat(shop, roof or accent)
    signs.hanging(shop.left, sign, 1.18, 58 if floors > 1 else 44, accent)
    return shop


@building
def cafe(lot, level):
    shop = corner_shop(lot, CREAM, TEAL, "cup", level)
    if level == 3:
        for u, colour in ((0.62, CORAL), (1.2, GOLD)):
            roof_parasol(lot, u, 0.85, shop.roof, colour)
    else:
        props.vent(lot, 0.5, 0.45, shop.roof, 0.26, 12)
    props.parasol(lot, 0.45, 1.74, TEAL)
    props.parasol(lot, 1.1, 1.78, TEAL)
    plants.round_tree(lot, 1.8, 0.3, 0.9)
    plants.round_tree(lot, 1.8, 1.2, 0.9)


def roof_parasol(lot, u, v, height, colour):
    """A parasol on a roof terrace."""
    x, y = lot.at(u, v, height)
    lot.line([(x, y), (x, y - 22)], WHITE, 2)
    for k in range(6):
        a, b = math.pi * k / 6, math.pi * (k + 1) / 6
        lot.polygon([(x, y - 30), (x - 16 * math.cos(a), y - 19 + 5 * math.sin(a)),
                     (x - 16 * math.cos(b), y - 19 + 5 * math.sin(b))],
                    light(colour if k % 2 == 0 else WHITE, 1.05 - 0.04 * k))


@building
def bakery(lot):
    shop = corner_shop(lot, "#ffe2b8", ORANGE, "bread", 1, "#fff3dc")
    x, y = lot.at(0.95, 0.85, shop.roof)
    lot.ellipse(x + 6, y - 3, 32, 9, SHADOW, 0.2)
    lot.blob([(x - 34, y - 8), (x - 22, y - 24), (x, y - 29), (x + 22, y - 24), (x + 34, y - 8), (x + 20, y), (x - 20, y)],
             lot.gradient("#f7c67c", "#dd9440", "#b86d26"))
    for k in (-1, 0, 1):
        lot.line([(x + 17 * k - 5, y - 10), (x + 17 * k + 5, y - 22)], "#fff0cf", 4.5)
    roofs.chimney(lot, 1.45, 0.5, shop.roof, 22, smoke=True)
    props.crate(lot, 0.4, 1.64, 0.17, goods="#f2b765")
    props.crate(lot, 0.66, 1.66, 0.17, goods="#d98c3f")
    growth.grow(shop, ORANGE, "bread", top=(0.95, 0.85, shop.roof + 26))
    plants.round_tree(lot, 1.8, 1.55, 0.9)


@building
def flower_shop(lot):
    shop = corner_shop(lot, "#eaf7d8", PINK, "flower", 1)
    lot.field(0.45, 0.4, 1.45, 1.25, "#8fce5a", 0.05, height=shop.roof)
    for k in range(18):
        x, y = lot.at(0.55 + 0.155 * (k % 6), 0.55 + 0.27 * (k // 6), shop.roof)
        lot.circle(x, y - 4, 5.5, light(HEDGE, 0.9 + 0.1 * (k % 2)))
        lot.circle(x - 1, y - 8, 3.6, ("#ff6f91", "#ffd44d", "#ffffff", "#b98af0")[k % 4])
    growth.grow(shop, PINK, "flower", top=(0.6, 0.55, shop.roof + 8))
    for k, colour in enumerate(("#ff6f91", "#ffd44d", "#b98af0", "#ff9440")):
        props.crate(lot, 0.3 + 0.27 * k, 1.62 + 0.04 * (k % 2), 0.17, "#b9713f", colour)
    plants.bush(lot, 1.8, 0.5, 0.9, flowers="#ff6f91")
    plants.bush(lot, 1.8, 0.95, 0.9, flowers="#ffffff")
    plants.round_tree(lot, 1.8, 1.6, 1.0)


@building
def toy_shop(lot):
    shop = corner_shop(lot, "#ffe9f2", "#7b6be0", "bear", 2, "#ffe27a")
    x, y = lot.at(0.95, 0.8, shop.roof)
    for dx, dy, r, colour in ((-17, -42, 9, "#b9793f"), (17, -42, 9, "#b9793f"), (-17, -42, 5, "#f0c090"),
                              (17, -42, 5, "#f0c090"), (0, -25, 25, "#cf9150")):
        lot.circle(x + dx, y + dy, r, lot.gradient(light(colour, 1.25), colour, radial=True))
    lot.ellipse(x, y - 18, 11, 8, "#ffe2b8")
    lot.ellipse(x, y - 22, 4, 3, "#3a2a20")
    for dx in (-9, 9):
        lot.circle(x + dx, y - 30, 3, "#3a2a20")
        lot.circle(x + dx - 1, y - 31, 1, "#ffffff")
    lot.line([(x - 4, y - 15), (x, y - 13), (x + 4, y - 15)], "#7d4a2b", 1.6)
    for u, v, colour in ((0.4, 1.66, CORAL), (0.62, 1.72, BLUE), (0.5, 1.7, GOLD)):
        props.crate(lot, u, v, 0.14, colour, height=0 if colour != GOLD else 9)
    plants.round_tree(lot, 1.8, 0.5, 0.9)
    props.lamp(lot, 1.84, 1.3)


@building
def book_shop(lot):
    lot.pavement()
    shop = lot.box(0.33, 0.3, 1.6, 1.45, 92, "#c4703f", texture="bricks")
    shop.plinth("#6b4a35", 7)
    shop.left.quad(0.02, 6, 1.22, 40, shop.left.shade("#2f7a5f"))
    shop.left.shop_window(0.1, 0.5, 10, 26, frame="#f2dcae")
    shop.left.door(0.9, "#f2b54a", width=0.26)
    shop.right.quad(0.02, 6, 1.1, 40, shop.right.shade("#2f7a5f"))
    shop.right.shop_window(0.15, 0.85, 10, 26, frame="#f2dcae")
    shop.band(46, 4, "#f2dcae")
    shop.left.windows(3, 60, arch=True, tall=16)
    shop.right.windows(3, 60, arch=True, tall=16)
    signs.hanging(shop.left, "book", 1.13, 52, "#2f7a5f", 9)
    roofs.gable(shop, "#4f8f7a", rise=34, overhang=0.08, along="v", wall="#c4703f")
    roofs.chimney(lot, 1.3, 0.7, shop.top + 12, 24)
    growth.grow(shop, "#2f7a5f", "book")
    props.crate(lot, 0.42, 1.64, 0.2, "#a9683a", "#e8d6b0")
    props.bench(lot, 0.85, 1.68)
    plants.round_tree(lot, 1.8, 0.5, 0.9)
    props.lamp(lot, 1.84, 1.3)


@building
def ice_cream_parlour(lot):
    lot.pavement("#f7ead2")
    shop = lot.box(0.35, 0.35, 1.5, 1.4, 46, "#ffdbe8")
    shop.plinth("#ffffff", 6)
    shop.left.shop_window(0.12, 0.52, 11, 24)
    shop.left.door(0.9, "#6fd0c4")
    shop.right.shop_window(0.15, 0.75, 11, 24)
    shop.left.awning(0.02, 1.1, 45, "#ff8fb8")
    shop.right.awning(0.02, 1.0, 45, "#ff8fb8")
    roofs.flat(shop, "#6fd0c4", floor="#fff5f8")
    x, y = lot.at(0.92, 0.88, shop.roof)
    lot.polygon([(x - 17, y - 40), (x + 17, y - 40), (x, y + 4)], lot.gradient("#f7c67c", "#d98c3f", angle=20))
    lot.strokes([[(x - 12, y - 38), (x + 6, y - 14)], [(x, y - 38), (x + 9, y - 22)], [
        (x + 12, y - 38), (x - 6, y - 14)], [(x, y - 38), (x - 9, y - 22)]], "#b86d26", 1.4, 0.6)
    for dx, dy, r, colour in ((-12, -47, 14, "#ff9fc0"), (12, -47, 14, "#fff0b8"), (0, -65, 15, "#a8e6d4")):
        lot.circle(x + dx, y + dy, r, lot.gradient(light(colour, 1.3), colour, light(colour, 0.86), radial=True))
    lot.circle(x + 2, y - 82, 5, lot.gradient("#ff9a85", "#d8392f", radial=True))
    props.parasol(lot, 0.45, 1.72, "#ff8fb8", "#fff0b8")
    props.parasol(lot, 1.15, 1.76, "#6fd0c4")
    plants.palm(lot, 1.78, 0.5, 0.9, 5)


@building
def fish_market(lot):
    lot.pavement("#e0c9a0")
    hall = lot.box(0.3, 0.3, 1.6, 1.15, 44, "#9fd6ea", texture="planks")
    hall.left.shop_window(0.1, 0.45, 10, 22)
    hall.left.door(0.76, NAVY)
    hall.left.window(1.08, 12, tall=18)
    hall.right.windows(2, 14, tall=18)
    front = roofs.gable(hall, BLUE, rise=34, along="u")
    signs.sign(front, "fish", 0.42, 55, 10, 0.02)
    for k, (colour, goods) in enumerate(((CORAL, "#ff9f8a"), (BLUE, "#a9c4de"))):
        u = 0.35 + 0.66 * k
        table = lot.box(u, 1.4, u + 0.5, 1.62, 10, "#d9a463")
        for j in range(5):
            x, y = lot.at(u + 0.06 + 0.1 * j, 1.51, table.top + 1)
            lot.ellipse(x, y, 5, 2.4, goods)
            lot.polygon([(x + 4, y), (x + 8, y - 2.4), (x + 8, y + 2.4)], goods)
        for corner in ((u, 1.62), (u + 0.5, 1.62)):
            lot.post(*corner, 0, 34, WHITE, 2)
        for stripe in range(6):
            a, b = u - 0.04 + 0.097 * stripe, u - 0.04 + 0.097 * (stripe + 1)
            lot.flat([(a, 1.36), (b, 1.36), (b, 1.7), (a, 1.7)], colour if stripe % 2 == 0 else WHITE, height=36)
    props.barrel(lot, 1.72, 1.6)
    props.barrel(lot, 1.82, 1.35, "#8a5a3a")
    props.crate(lot, 1.68, 0.7, 0.18, goods="#a9c4de")


@building
def restaurant(lot):
    lot.pavement()
    house = lot.box(0.3, 0.3, 1.95, 1.35, 54, "#ffe7c4")
    house.plinth("#b9805a", 8)
    house.left.shop_window(0.12, 0.52, 10, 27)
    house.left.door(0.85, CORAL, width=0.26)
    house.left.shop_window(1.05, 0.48, 10, 27)
    house.right.windows(3, 14, arch=True, tall=20)
    house.left.awning(0.05, 1.55, 52, CORAL)
    roofs.hip(house, "#b5533f", rise=40, overhang=0.1)
    signs.hanging(house.left, "fork", 1.52, 58, CORAL, 9)
    roofs.chimney(lot, 1.55, 0.65, house.top + 16, 24, smoke=True)
    lot.box(2.1, 0.35, 2.8, 1.75, 4, "#d9a463", texture="planks")
    for u, v in ((2.3, 0.7), (2.62, 1.05), (2.32, 1.45)):
        props.parasol(lot, u, v, CORAL, size=0.85)
    for u in (0.5, 1.05, 1.6):
        props.parasol(lot, u, 1.7, GOLD, table=True, size=0.8)
    plants.bush(lot, 2.75, 1.8, 0.8, flowers="#ff6f91")


@building
def petrol_station(lot):
    lot.pavement("#d5d9df")
    kiosk = lot.box(0.3, 0.25, 1.3, 0.95, 42, WHITE)
    kiosk.left.shop_window(0.1, 0.5, 8, 24)
    kiosk.left.door(0.8, BLUE)
    kiosk.right.windows(2, 12, tall=18)
    roofs.flat(kiosk, CORAL)
    signs.board(kiosk.left, "drop", 0.3, 47, CORAL, 6)
    for u in (1.45, 2.45):
        lot.post(u, 0.8, 2, 60, "#eef2f6", 5)
    props.car(lot, 1.65, 1.15, GOLD)
    for u in (1.55, 2.25):
        pump = lot.box(u, 1.52, u + 0.14, 1.66, 22, CORAL)
        pump.left.quad(0.02, 10, 0.1, 8, "#dff3fb")
        pump.right.quad(0.02, 3, 0.1, 3, WHITE)
    for u in (1.45, 2.45):
        lot.post(u, 1.6, 2, 60, "#f7fafc", 5)
    canopy = lot.box(1.25, 0.6, 2.7, 1.78, 10, WHITE, base=60, shadow=False)
    for wall in (canopy.left, canopy.right):
        wall.quad(0, 2, wall.length, 4, wall.shade(CORAL), 0.01)
    props.car(lot, 0.35, 1.45, BLUE)
    plants.bush(lot, 2.82, 0.35, 0.8)


@building
def supermarket(lot, level):
    lot.pavement()
    hall = lot.box(0.25, 0.25, 2.7, 1.85, 46 + 8 * level, "#f3f7ea")
    hall.plinth("#b9c4a8", 7)
    hall.left.shop_window(0.15, 0.85, 9, 28)
    hall.left.shop_window(1.5, 0.8, 9, 28)
    hall.left.door(1.25, "#5fb4e6", width=0.34, tall=36)
    hall.right.shop_window(0.15, 1.25, 9, 28)
    hall.left.awning(0.08, 2.3, 50, GREEN, drop=10)
    roofs.flat(hall, GREEN)
    signs.board(hall.left, "cart", 1.24, hall.top + 2, ORANGE, 12, 0.62)
    for k in range(level):
        props.vent(lot, 0.5 + 0.65 * k, 0.5, hall.roof, 0.3, 12)
    if level > 1:
        upper = lot.box(1.0, 0.9, 2.4, 1.6, 34, "#dcefc8", base=hall.roof, shadow=False)
        upper.left.windows(5, 8, tall=17, width=0.18)
        upper.right.windows(2, 8, tall=17, width=0.18)
        roofs.flat(upper, GREEN)
        if level > 2:
            x, y = lot.at(1.7, 1.25, upper.roof)
            lot.circle(x, y - 22, 20, lot.gradient("#ff9a85", "#e2463b", radial=True))
            lot.line([(x, y - 40), (x + 3, y - 49)], "#7d4a2b", 3)
            lot.blob([(x + 3, y - 44), (x + 14, y - 52), (x + 18, y - 43)], "#6cc443")
            lot.ellipse(x - 7, y - 30, 5, 7, WHITE, 0.45)
    props.car(lot, 0.35, 2.3, CORAL)
    props.car(lot, 1.05, 2.3, GOLD)
    props.car(lot, 2.1, 2.3, BLUE)
    lot.strokes([[lot.at(u, 2.2, 3), lot.at(u, 2.62, 3)] for u in (0.28, 0.94, 1.6, 2.0, 2.62)], WHITE, 1.8, 0.9)
    plants.round_tree(lot, 2.8, 2.75, 0.85)


@building
def cinema(lot):
    lot.pavement()
    hall = lot.box(0.3, 0.3, 2.6, 2.0, 78, "#8a5bb8")
    hall.right.pillars(5, 78, "#a77bd4", width=0.12, out=0.05, margin=0.15)
    hall.plinth("#5d3a86", 8)
    roofs.flat(hall, "#ffc533", floor="#cdb9e2")
    hall.left.quad(0.3, 4, 1.7, 34, hall.left.shade("#4a2c70"))
    for k in range(4):
        hall.left.door(0.6 + 0.36 * k, "#ffb347", width=0.24, tall=30, step=False)
    screen = lot.box(0.75, 2.0, 2.15, 2.12, 56, "#f4f0fa", base=40, shadow=False)
    screen.left.quad(0.05, 5, 1.3, 46, screen.left.shade("#e2463b"))
    signs.sign(screen.left, "film", 0.36, 28, 17, 0.02)
    signs.sign(screen.left, "star", 0.82, 33, 11, 0.02)
    signs.sign(screen.left, "star", 1.1, 22, 8, 0.02)
    for k in range(15):
        for height in (1.5, 54):
            x, y = screen.left.at(0.04 + 0.094 * k, height, 0.02)
            lot.circle(x, y, 2.2, "#fff3a0" if k % 2 else "#ffffff")
    lot.field(0.95, 2.25, 1.95, 2.95, "#d8392f", 0.02, height=3.5)
    for u in (0.9, 2.02):
        for v in (2.35, 2.75):
            lot.post(u, v, 3, 13, "#ffd25a", 2.4)
        lot.strokes([[lot.at(u, 2.35, 12), lot.at(u, 2.55, 8), lot.at(u, 2.75, 12)]], "#a6271f", 2)
    plants.round_tree(lot, 0.4, 2.5, 1.0)
    plants.round_tree(lot, 2.7, 2.5, 1.0)


@building
def bank(lot):
    lot.pavement("#e9e4da")
    for step in range(3):
        lot.box(0.25 + 0.04 * step, 0.25, 1.75 - 0.04 * step, 1.75 - 0.06 * step, 3, STONE, base=2 + 3 * step,
                shadow=step == 0)
    house = lot.box(0.42, 0.35, 1.58, 1.35, 62, "#f7f0de", base=11, shadow=False)
    house.left.windows(4, 12, tall=34, width=0.17, skip=(1, 2))
    house.left.door(0.58, "#b8860b", width=0.3, tall=40)
    house.right.windows(3, 12, tall=34, width=0.18)
    house.left.pillars(5, 62, width=0.09, out=0.16, margin=0.03)
    porch = lot.box(0.38, 0.32, 1.62, 1.54, 9, WHITE, base=73, shadow=False)
    front = roofs.gable(porch, "#5f9f8f", rise=30, overhang=0.04, along="v", rows=4, wall=WHITE)
    signs.sign(front, "coin", 0.62, 18, 9, 0.02)
    plants.round_tree(lot, 0.3, 1.82, 0.8)
    plants.round_tree(lot, 1.78, 1.82, 0.8)


@building
def hotel(lot, level):
    lot.pavement("#f3e6cd")
    floors = 2 + level
    wing = lot.box(0.35, 0.35, 2.6, 1.15, 14 + 34 * floors, "#fff4df")
    main = lot.box(0.35, 1.15, 1.2, 2.1, 14 + 34 * floors, "#fff4df", shadow=False)
    for floor in range(floors):
        height = 14 + 34 * floor
        wing.left.windows(4, height, margin=0.9 if floor < 0 else 0.08, width=0.19, tall=19, skip=(0, 1))
        wing.left.windows(3, height, margin=0.95, width=0.01, tall=1, skip=(0, 1, 2))
        wing.right.windows(2, height, tall=19, width=0.2)
        main.left.windows(2, height, tall=19, width=0.2, skip=(0, 1) if floor == 0 else ())
        main.right.windows(2, height, tall=19, width=0.2)
        if floor:
            wing.left.balcony(1.15, 0.42, height - 3, "#5ab8c9")
            wing.left.balcony(1.72, 0.42, height - 3, "#5ab8c9")
            main.right.balcony(0.08, 0.78, height - 3, "#5ab8c9", flowers="#ff8fb8" if level > 1 else None)
    main.left.door(0.42, GOLD, width=0.36, tall=32)
    main.left.awning(0.1, 0.65, 44, CORAL, out=0.3, drop=8)
    roofs.flat(wing, "#3fa9bd")
    roofs.flat(main, "#3fa9bd")
    signs.board(main.left, "bed", 0.42, main.top + 3, "#3fa9bd", 10, 0.6)
    if level > 2:
        props.flag(lot, 0.6, 1.4, CORAL, height=main.roof, tall=36)
        props.flag(lot, 2.3, 0.6, GOLD, height=wing.roof, tall=36)
    props.water(lot, 1.45, 1.45, 2.6, 2.15, rim="#ffffff", corner=0.25)
    for u in (1.5, 2.0, 2.5):
        props.parasol(lot, u, 2.42, CORAL if u != 2.0 else GOLD, size=0.85)
    plants.palm(lot, 2.78, 1.35, 1.1, 6)
    plants.palm(lot, 0.35, 2.6, 1.0, -5)
    if level > 1:
        plants.palm(lot, 1.3, 2.75, 0.9, 5)


@building
def office_tower(lot):
    lot.pavement()
    back = lot.box(0.5, 0.45, 1.8, 1.5, 190, "#6fc9b8", texture="glass")
    back.band(186, 6, WHITE)
    roofs.flat(back, "#e9f2f5")
    front = lot.box(1.15, 1.0, 2.4, 2.25, 128, "#5fb9ae", texture="glass")
    front.band(124, 6, WHITE)
    roofs.flat(front, "#e9f2f5", floor="#a8de6e")
    for u, v in ((1.4, 1.3), (1.9, 1.25), (1.5, 1.9), (2.1, 1.8)):
        plants.tree(lot, u, v, 0.6, height=front.roof)
    front.left.door(0.62, NAVY, width=0.4, tall=26, frame="#f2f7fb")
    front.left.ledge(0.3, 0.65, 31, 4, WHITE, 0.3)
    props.vent(lot, 0.8, 0.8, back.roof, 0.35, 14)
    lot.field(0.3, 2.45, 2.7, 2.8, LAWN, 0.08, height=4)
    for u in (0.5, 0.95, 2.1, 2.55):
        plants.tree(lot, u, 2.62, 0.75)
    plants.tree(lot, 0.4, 2.0, 0.8)
    plants.bush(lot, 2.7, 1.2, 0.9)
