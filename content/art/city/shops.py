"""Shops speak by awnings, signs and large panes."""

import math

import growth
import plants
import props
import roofs
import rooftops
import signs
from colours import *
from kit import star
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
def cafe(lot):
    """The corner is round, so that one sees both streets from the best table."""
    lot.pavement()
    tall = 90
    house = lot.box(0.3, 0.25, 1.45, 1.3, tall, CREAM)
    house.plinth("#a9805c", 7)
    for wall in (house.left, house.right):
        wall.shop_window(0.1 if wall is house.left else 0.42, 0.5, 9, 26)
        wall.awning(0.03 if wall is house.left else 0.38, 0.64, 46, TEAL)
        wall.windows(3, 55, tall=21, skip=(2,) if wall is house.left else (0,), flowers="#ff6f91")
    roofs.flat(house, TEAL)
    rooftops.glazing(lot, 0.5, 0.45, house.roof)
    round_corner(lot, 1.22, 1.08, 0.42, tall + 8)
    props.parasol(lot, 0.42, 1.66, TEAL)
    props.parasol(lot, 0.9, 1.78, TEAL)
    plants.round_tree(lot, 1.8, 0.3, 0.9)
    props.parasol(lot, 1.74, 0.82, TEAL)
    croissant(lot, *lot.at(1.22, 1.08, tall + 44))
    with lot.from_level(7):
        for u, v, colour in ((0.48, 0.95, CORAL), (1.15, 0.42, GOLD)):
            rooftops.parasol(lot, u, v, house.roof, colour)
    growth.grow(house, TEAL, "cup", levels=(4,), top=(1.22, 1.08, tall + 84))


def croissant(lot, x, y):
    """As large as a bed, and golden brown."""
    lot.line([(x, y + 4), (x, y - 10)], "#efe6d4", 4)
    pieces = [(x + 27 * math.cos(a), y - 12 - 21 * math.sin(a), 6 + 9 * math.sin(a) ** 2) for a in (math.pi * k / 8 for k in range(-1, 10))]
    for px, py, r in pieces:
        lot.circle(px, py, r + 1.6, "#a9621f")
    for px, py, r in pieces:
        lot.circle(px, py, r, lot.gradient("#ffd88a", "#f0a03c", "#c97622", radial=True))
    for (ax, ay, r), (bx, by, _) in list(zip(pieces, pieces[1:]))[1:-1]:
        mx, my = (ax + bx) / 2, (ay + by) / 2
        dx, dy = (mx - x) / 27, (my - y + 12) / 21
        lot.line([(mx - dx * r * 0.6, my - dy * r * 0.6), (mx + dx * r * 0.8, my + dy * r * 0.8)], "#b96c22", 1.8, 0.8)


def round_corner(lot, u, v, radius, tall):
    """A round front with a dome, a door, and windows above."""
    props.cylinder(lot, u, v, 2, tall, radius, "#fff6e0")
    props.round_windows(lot, u, v, 8, radius, 30, True, arch=False)
    props.round_windows(lot, u, v, 56, radius)
    x, y = lot.at(u, v, 2)
    r = radius * 70
    steps = 12
    for k in range(steps):
        a, b = math.pi * k / steps, math.pi * (k + 1) / steps
        cloth = light(TEAL if k % 2 == 0 else WHITE, 1.08 - 0.028 * k)
        inner = [(x - r * 1.02 * math.cos(t), y - 46 + r * 0.51 * math.sin(t)) for t in (a, b)]
        outer = [(x - r * 1.4 * math.cos(t), y - 33 + r * 0.7 * math.sin(t)) for t in (b, a)]
        lot.polygon(inner + outer, cloth)
    roofs.dome(lot, u, v, tall + 2, radius * 1.06, TEAL, squash=0.8, ribs=4)


@building
def bakery(lot):
    """A steep roof over the oven, whose chimney never rests."""
    lot.pavement()
    oven = lot.box(1.02, 0.3, 1.72, 0.95, 34, "#d9805c", texture="bricks")
    roofs.hip(oven, "#b5654a", rise=20, overhang=0.05, rows=3)
    props.cylinder(lot, 1.52, 0.5, oven.top + 8, 62, 0.12, "#d9805c", texture=8, top="#5d3a30")
    props.smoke(lot, 1.52, 0.5, oven.top + 72, 1.35)
    shop = lot.box(0.3, 0.35, 1.25, 1.45, 48, "#ffe2b8")
    shop.plinth("#a9805c", 7)
    shop.left.shop_window(0.08, 0.46, 9, 25)
    shop.left.door(0.76, ORANGE)
    shop.left.awning(0.02, 0.91, 46, ORANGE, "#fff3dc")
    shop.right.shop_window(0.12, 0.6, 9, 25)
    shop.right.awning(0.06, 0.74, 46, ORANGE, "#fff3dc")
    front = roofs.gable(shop, "#c9683f", rise=58, overhang=0.1, along="v", rows=7, wall="#ffe2b8")
    lot.circle(*front.at(0.475, 66, 0.06), 8, "#7fc4ee", line="#fffdf4", width=3)
    pretzel(lot, *lot.at(shop.peak.u, 1.05, shop.peak.height))
    props.crate(lot, 0.4, 1.64, 0.17, goods="#f2b765")
    props.crate(lot, 0.66, 1.66, 0.17, goods="#d98c3f")
    plants.round_tree(lot, 1.8, 1.55, 0.9)
    with lot.from_level(7):
        growth.lights(shop.left, 48)
        props.parasol(lot, 1.62, 1.24, ORANGE, size=0.8)
    growth.grow(shop, ORANGE, levels=(4,), top=(shop.peak.u, 1.05, shop.peak.height + 50))


def pretzel(lot, x, y):
    """The sign of bakers stands on the ridge, and is seen from afar."""
    for side in (-1, 1):
        lot.line([(x + 9 * side, y + 3), (x + 9 * side, y - 14)], "#8a5a3c", 3)
    bow = "M-12 -13C-30 -34 -20 -56 -3 -46C6 -40 4 -24 17 -14M12 -13C30 -34 20 -56 3 -46C-6 -40 -4 -24 -17 -14M-13 -13C-5 -8 5 -8 13 -13"
    for colour, width in (("#a85d24", 11), ("#e39a4a", 8), ("#f6c27c", 2.5)):
        lot.path(bow, "none", 1, colour, width, at=(x, y))


@building
def flower_shop(lot):
    """A vault of glass in which spring never ends."""
    lot.pavement()
    lot.shadow(0.3, 0.3, 1.6, 1.3, 60)
    lot.field(0.3, 0.3, 1.6, 1.3, "#9fd36a", height=3)
    for row in range(5):
        for k in range(7):
            x, y = lot.at(0.42 + 0.18 * k, 0.42 + 0.18 * row, 4)
            lot.circle(x, y - 9, 8, light(LEAF, 0.9 + 0.08 * ((k + row) % 3)))
            lot.circle(x - 1, y - 14 - 3 * (k % 2), 4, ("#ff6f91", "#ffd44d", "#ffffff", "#b98af0")[(k + 2 * row) % 4])
    plants.palm(lot, 0.95, 0.75, 0.9, 3, nuts=False)
    steps = 10
    bow = [(0.8 - 0.5 * math.cos(math.pi * k / steps), 26 + 42 * math.sin(math.pi * k / steps)) for k in range(steps + 1)]
    bow = [(0.3, 3), *bow, (1.3, 3)]
    for (v0, h0), (v1, h1) in zip(bow[4:], bow[5:]):
        lot.polygon([lot.at(0.3, v0, h0), lot.at(0.3, v1, h1), lot.at(1.6, v1, h1), lot.at(1.6, v0, h0)], "#c9eefb", 0.3)
    lot.polygon([lot.at(1.6, v, h) for v, h in bow], "#8fcdea", 0.4)
    ribs = [[lot.at(0.3 + 0.26 * j, v, h) for v, h in bow] for j in range(6)]
    ribs += [[lot.at(0.3, v, h), lot.at(1.6, v, h)] for v, h in bow[1:-1:2]]
    lot.strokes(ribs, WHITE, 1.8, 0.95)
    lot.strokes([ribs[5], [lot.at(1.6, 0.8, 3), lot.at(1.6, 0.8, 68)], [lot.at(1.6, 0.3, 26), lot.at(1.6, 1.3, 26)]], WHITE, 2.6)
    shop = lot.box(0.55, 1.1, 1.35, 1.5, 40, "#eaf7d8")
    shop.left.door(0.62, PINK, tall=29)
    shop.left.shop_window(0.08, 0.36, 8, 22)
    shop.left.awning(0.02, 0.76, 41, PINK)
    roofs.flat(shop, PINK, floor="#8fce5a", rim=2)
    signs.hanging(shop.right, "flower", 0.2, 20, PINK, 8)
    for k, colour in enumerate(("#ff6f91", "#ffd44d", "#b98af0", "#ff9440")):
        props.crate(lot, 0.24 + 0.25 * k, 1.66 + 0.04 * (k % 2), 0.17, "#b9713f", colour)
    plants.bush(lot, 1.8, 0.5, 0.9, flowers="#ff6f91")
    plants.bush(lot, 1.8, 0.95, 0.9, flowers="#ffffff")
    plants.round_tree(lot, 1.76, 1.6, 1.0)
    with lot.from_level(7):
        for k in range(6):
            plants.bush(lot, 0.62 + 0.13 * k, 1.44, 0.6, flowers=("#ff6f91", "#ffd44d", "#ffffff")[k % 3], height=shop.roof)
    growth.roof_sign(shop, "flower", PINK)
    growth.treasure(lot, 0.95, 0.8, 68)


@building
def toy_shop(lot):
    """A bear as large as a house looks out for children."""
    shop = corner_shop(lot, "#ffe9f2", "#7b6be0", "bear", 1, "#ffe27a")
    x, y = lot.at(0.95, 0.8, shop.roof)
    fur, cream = "#cf9150", "#ffe2b8"
    lot.ellipse(x + 10, y + 2, 44, 16, SHADOW, 0.2)
    for side in (-1, 1):
        lot.ellipse(x + 26 * side, y + 2, 17, 12, lot.gradient(light(fur, 1.2), fur, radial=True))
        lot.ellipse(x + 27 * side, y + 3, 9, 7, cream)
    lot.ellipse(x, y - 18, 31, 28, lot.gradient(light(fur, 1.2), fur, light(fur, 0.85), radial=True))
    lot.ellipse(x, y - 14, 19, 18, cream)
    for side in (-1, 1):
        lot.circle(x + 24 * side, y - 80, 12, lot.gradient(light(fur, 1.2), fur, radial=True))
        lot.circle(x + 24 * side, y - 80, 6.5, "#f0c090")
    lot.circle(x, y - 58, 32, lot.gradient(light(fur, 1.28), fur, light(fur, 0.85), radial=True))
    lot.ellipse(x, y - 48, 15, 11, cream)
    lot.ellipse(x, y - 53, 6, 4.4, "#3a2a20")
    lot.line([(x - 6, y - 44), (x, y - 41), (x + 6, y - 44)], "#7d4a2b", 2.2)
    for side in (-1, 1):
        lot.circle(x + 12 * side, y - 64, 3.8, "#3a2a20")
        lot.circle(x + 12 * side - 1.2, y - 65.4, 1.3, "#ffffff")
    for turn in lot.moving(10, 2, (x + 28, y - 26)):  # it waves
        lift = 5 * math.sin(math.tau * turn)
        lot.line([(0, 0), (17, -15 - lift)], fur, 15)
        lot.circle(19, -18 - lift, 8.5, light(fur, 1.08))
    lot.line([(x - 26, y - 26), (x - 36, y - 8)], fur, 15)
    for u, v, colour in ((0.4, 1.66, CORAL), (0.62, 1.72, BLUE), (0.5, 1.7, GOLD)):
        props.crate(lot, u, v, 0.14, colour, height=0 if colour != GOLD else 9)
    plants.round_tree(lot, 1.8, 0.5, 0.9)
    props.lamp(lot, 1.84, 1.3)
    growth.grow(shop, "#7b6be0", "star", top=(0.95, 0.8, shop.roof + 88))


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
    quill(lot, *lot.at(1.35, 0.62, shop.top + 14))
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
    plants.palm(lot, 1.78, 0.5, 0.9, 5, sways=True)
    growth.grow(shop, "#ff8fb8", "heart", top=(0.92, 0.88, shop.roof + 86))


@building
def fish_market(lot):
    lot.pavement("#e0c9a0")
    hall = lot.box(0.3, 0.3, 1.6, 1.15, 40, "#9fd6ea", texture="planks")
    hall.left.shop_window(0.1, 0.45, 10, 22)
    hall.left.door(0.76, NAVY)
    hall.left.window(1.08, 12, tall=18)
    hall.right.windows(2, 14, tall=18)
    roofs.flat(hall, BLUE)
    big_fish(lot, 0.98, 0.72, hall.roof)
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
    growth.grow(hall, BLUE, "anchor", top=(0.98, 0.72, hall.roof + 62))


def big_fish(lot, u, v, height):
    """The catch of the day, on two posts; its tail beats."""
    x, y = lot.at(u, v, height)
    for dx, dy in ((-16, -8), (16, 8)):
        lot.line([(x + dx, y + dy), (x + dx, y + dy - 16)], "#5f7187", 3)
    y -= 26
    lot.blob([(x - 44, y - 16), (x - 24, y - 32), (x + 6, y - 20), (x + 34, y + 6), (x + 8, y + 12), (x - 26, y + 4)],
             lot.gradient("#ffc27a", "#ff9440", "#e2622a"))
    lot.blob([(x - 36, y - 10), (x - 12, y - 4), (x + 16, y + 8), (x + 2, y + 10), (x - 24, y + 2)], "#fff0cf", 0.85)
    lot.polygon([(x - 14, y - 29), (x + 8, y - 42), (x + 12, y - 18)], "#e2622a")
    lot.path("M-18 -26Q-10 -12 -16 2", "none", 1, "#d9541c", 2, at=(x, y))
    lot.circle(x - 30, y - 17, 5, WHITE)
    lot.circle(x - 31, y - 17, 2.6, "#2f3b4d")
    for turn in lot.moving(6, 0.9, (x + 32, y + 4)):
        flap = 5 * math.sin(math.tau * turn)
        lot.polygon([(-4, 0), (20 - abs(flap), -14 + flap), (14, 5), (17 - abs(flap), 22 + flap)], lot.gradient("#ffa552", "#e2622a"))


@building
def restaurant(lot):
    """The pot on the roof says it all."""
    lot.pavement()
    house = lot.box(0.3, 0.3, 1.95, 1.35, 54, "#ffe7c4")
    house.plinth("#b9805a", 8)
    house.left.shop_window(0.12, 0.52, 10, 27)
    house.left.door(0.85, CORAL, width=0.26)
    house.left.shop_window(1.05, 0.48, 10, 27)
    house.right.windows(3, 14, arch=True, tall=20)
    house.left.awning(0.05, 1.55, 52, CORAL)
    roofs.flat(house, "#b5533f")
    cauldron(lot, 0.95, 0.82, house.roof)
    rooftops.deck(lot, 1.45, 0.45, 1.85, 1.2, house.roof, CORAL)
    signs.hanging(house.left, "fork", 1.52, 50, CORAL, 9)
    lot.box(2.1, 0.35, 2.8, 1.75, 4, "#d9a463", texture="planks")
    for u, v in ((2.3, 0.7), (2.62, 1.05), (2.32, 1.45)):
        props.parasol(lot, u, v, CORAL, size=0.85)
    for u in (0.5, 1.05, 1.6):
        props.parasol(lot, u, 1.7, GOLD, table=True, size=0.8)
    plants.bush(lot, 2.75, 1.8, 0.8, flowers="#ff6f91")
    growth.grow(house, CORAL, "fork", top=(0.95, 0.82, house.roof + 44))


def cauldron(lot, u, v, height):
    x, y = lot.at(u, v, height)
    lot.ellipse(x + 9, y + 2, 34, 14, SHADOW, 0.22)
    lot.path("M-32 -38C-36 -8 -22 6 0 6C22 6 36 -8 32 -38z", lot.gradient("#ff9a85", CORAL, "#b8392c", angle=0), at=(x, y))
    for side in (-1, 1):
        lot.path(f"M{side * 31} -30Q{side * 46} -30 {side * 42} -20Q{side * 39} -15 {side * 32} -18", "none", 1, "#b8392c", 4.5, at=(x, y))
    lot.ellipse(x, y - 38, 34, 14, "#ffb3a6")
    lot.ellipse(x, y - 38, 29, 11, "#8a3a26")
    lot.ellipse(x, y - 36, 26, 8.5, lot.gradient("#ffc95a", "#f29a2c"))
    for dx, dy, colour in ((-13, -38, "#8fdc55"), (4, -34, "#ff7f50"), (14, -38, "#fff0cf"), (-4, -40, "#e2463b")):
        lot.ellipse(x + dx, y + dy, 5, 3, colour)
    lot.line([(x + 14, y - 40), (x + 34, y - 76)], "#c98d54", 5)
    lot.ellipse(x - 18, y - 16, 4, 10, WHITE, 0.4)
    props.smoke(lot, u - 0.05, v, height + 40, 1.3)


@building
def petrol_station(lot):
    lot.pavement("#d5d9df")
    kiosk = lot.box(0.3, 0.25, 1.3, 0.95, 42, WHITE)
    kiosk.left.shop_window(0.1, 0.5, 8, 24)
    kiosk.left.door(0.8, BLUE)
    kiosk.right.windows(2, 12, tall=18)
    roofs.flat(kiosk, CORAL)
    props.vent(lot, 0.5, 0.45, kiosk.roof)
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
    rooftops.solar(lot, 1.45, 0.78, canopy.top, 4)
    rooftops.solar(lot, 1.45, 1.25, canopy.top, 4)
    props.car(lot, 0.35, 1.45, BLUE)
    plants.bush(lot, 2.82, 0.35, 0.8)
    lot.post(0.2, 1.15, 2, 84, "#8fa2b7", 5)
    pylon = lot.box(0.08, 1.1, 0.34, 1.16, 44, CORAL, base=76, shadow=False)
    signs.sign(pylon.left, "drop", 0.13, 26, 10, 0.01)
    growth.grow(canopy, CORAL, levels=(), top=(0.21, 1.13, 120))
    with lot.from_level(4):
        growth.lights(canopy.left, 0, "#ffd44d")
    with lot.from_level(7):
        growth.lights(canopy.right, 0, "#ffd44d")
        props.flag(lot, 2.66, 1.74, GOLD, 34, height=70)
        props.flag(lot, 1.3, 1.74, CORAL, 34, height=70)


@building
def supermarket(lot):
    """A trolley as large as a car tells what there is."""
    lot.pavement()
    hall = lot.box(0.25, 0.25, 2.7, 1.85, 60, "#f3f7ea")
    hall.plinth("#b9c4a8", 7)
    hall.left.shop_window(0.15, 0.85, 9, 28)
    hall.left.shop_window(1.5, 0.8, 9, 28)
    hall.left.door(1.25, "#5fb4e6", width=0.34, tall=36)
    hall.right.shop_window(0.15, 1.25, 9, 28)
    hall.left.awning(0.08, 2.3, 50, GREEN, drop=10)
    roofs.flat(hall, GREEN)
    signs.board(hall.left, "cart", 1.24, hall.top + 2, ORANGE, 12, 0.62)
    for u in (0.4, 1.85):
        rooftops.solar(lot, u, 0.5, hall.roof, 3 if u > 1 else 4)
    trolley(lot, *lot.at(1.5, 1.12, hall.roof))
    basket(lot, 1.5, 1.12, hall.roof + 26)
    props.vent(lot, 0.5, 1.15, hall.roof, 0.26)
    rooftops.glazing(lot, 2.1, 1.0, hall.roof)
    props.car(lot, 0.35, 2.3, CORAL)
    props.car(lot, 1.05, 2.3, GOLD)
    props.car(lot, 2.1, 2.3, BLUE)
    lot.strokes([[lot.at(u, 2.2, 3), lot.at(u, 2.62, 3)] for u in (0.28, 0.94, 1.6, 2.0, 2.62)], WHITE, 1.8, 0.9)
    plants.round_tree(lot, 2.8, 2.75, 0.85)
    growth.grow(hall, GREEN, levels=(7,), top=(1.5, 1.12, hall.roof + 92))
    with lot.from_level(4):
        growth.lights(hall.left, hall.left.height + 5)
        growth.lights(hall.right, hall.right.height + 5)


def trolley(lot, x, y):
    """What carries the basket: two axles, and a bar to push."""
    lot.ellipse(x + 10, y + 2, 44, 15, SHADOW, 0.25)
    lot.strokes([[(x - 30, y - 24), (x - 26, y - 8), (x + 30, y - 8), (x + 46, y - 62), (x + 64, y - 66)]], "#8794ab", 5)
    for dx in (-24, 24):
        lot.circle(x + dx, y - 3, 8, "#39435a")
        lot.circle(x + dx, y - 3, 3.4, "#dfe6ee")
    lot.line([(x + 56, y - 65), (x + 70, y - 68)], CORAL, 8)


def basket(lot, u, v, height, size=1.1):
    """Full of fruit and bread."""
    x, y = lot.at(u, v, height)
    at = lambda dx, dy: (x + dx * size, y + dy * size)
    lot.line([at(-20, -26), at(-40, -58)], "#f2b765", 11 * size)
    for k in range(3):
        lot.line([at(-28 - 5 * k, -44 - 7 * k), at(-22 - 5 * k, -48 - 7 * k)], "#fff0cf", 2 * size)
    lot.circle(*at(4, -44), 17 * size, lot.gradient("#ff9a85", "#e2463b", "#b8281f", radial=True))
    lot.line([at(4, -59), at(7, -68)], "#7d4a2b", 3 * size)
    lot.blob([at(7, -64), at(17, -72), at(21, -63)], "#6cc443")
    lot.path(f"M{20 * size} {-26 * size}Q{36 * size} {-40 * size} {32 * size} {-62 * size}Q{48 * size} {-40 * size} {30 * size} {-22 * size}z",
             lot.gradient("#ffe27a", "#f5b52e"), at=(x, y))
    lot.circle(*at(-14, -34), 9 * size, lot.gradient("#c7f08f", "#7cc05a", radial=True))
    lot.polygon([at(-38, -28), at(38, -28), at(29, 4), at(-29, 4)], lot.gradient("#f0c48a", "#c98d54"))
    weave = [[at(-36 + 2.6 * k, -28 + 8 * k), at(36 - 2.6 * k, -28 + 8 * k)] for k in range(1, 4)]
    weave += [[at(9 * k, -28), at(7 * k, 4)] for k in range(-3, 4)]
    lot.strokes(weave, "#a9703c", 1.6, 0.7)
    lot.line([at(-40, -28), at(40, -28)], "#e0a560", 5 * size)


def quill(lot, x, y):
    """A feather in its inkwell, on the roof."""
    tip = x + 38, y - 84
    lot.path(f"M{x} {y}C{x - 24} {y - 46} {x + 2} {y - 84} {tip[0]} {tip[1]}C{tip[0] + 10} {tip[1] + 34} {x + 36} {y - 28} {x + 8} {y - 10}z",
             lot.gradient("#ffffff", "#dcefff", "#8fc0ea", angle=20))
    lot.path(f"M{x - 3} {y + 6}Q{x + 8} {y - 44} {tip[0]} {tip[1]}", line="#5f8fc0", width=2.4)
    lot.strokes([[(x + 3 + 4.5 * k, y - 24 - 11 * k), (x + 17 + 5 * k, y - 27 - 9 * k)] for k in range(4)], "#8fb8de", 1.4)
    lot.polygon([(x - 13, y + 12), (x + 13, y + 12), (x + 9, y - 6), (x - 9, y - 6)], lot.gradient("#4a5f8f", "#2b3a5c", angle=0))
    lot.ellipse(x, y - 6, 9, 3.4, "#1c2742")


@building
def cinema(lot):
    """A reel of film on the roof, and lights that search the sky."""
    lot.pavement()
    hall = lot.box(0.3, 0.3, 2.6, 2.0, 70, "#8a5bb8")
    hall.right.pillars(4, 70, "#a77bd4", width=0.12, out=0.05, margin=0.1)
    for k, colour in enumerate((CORAL, "#5ab8dd", GOLD)):
        hall.right.quad(0.34 + 0.49 * k, 16, 0.3, 38, "#fff3c4", 0.02)
        hall.right.quad(0.37 + 0.49 * k, 19, 0.24, 32, hall.right.shade(colour), 0.03)
        signs.sign(hall.right, ("star", "heart", "mask")[k], 0.49 + 0.49 * k, 36, 6, 0.04)
    hall.plinth("#5d3a86", 8)
    roofs.flat(hall, "#ffc533", floor="#b99bd8")
    props.vent(lot, 0.5, 0.5, hall.roof, 0.26)
    rooftops.glazing(lot, 1.9, 0.55, hall.roof)
    reel(lot, 0.5, 1.72, hall.roof + 14, 25)
    reel(lot, 1.45, 1.35, hall.roof + 14)
    hall.left.quad(0.3, 4, 1.7, 34, hall.left.shade("#4a2c70"))
    for k in range(4):
        hall.left.door(0.6 + 0.36 * k, "#ffb347", width=0.24, tall=30, step=False)
    screen = lot.box(0.75, 2.0, 2.15, 2.12, 42, "#f4f0fa", base=40, shadow=False)
    screen.left.quad(0.05, 5, 1.3, 32, screen.left.shade("#e2463b"))
    signs.sign(screen.left, "film", 0.36, 21, 12, 0.02)
    signs.sign(screen.left, "star", 0.8, 24, 9, 0.02)
    signs.sign(screen.left, "star", 1.1, 17, 7, 0.02)
    growth.lights(screen.left, 1.5)
    growth.lights(screen.left, 40)
    lot.field(0.95, 2.25, 1.95, 2.95, "#d8392f", 0.02, height=3.5)
    for u in (0.9, 2.02):
        for v in (2.35, 2.75):
            lot.post(u, v, 3, 13, "#ffd25a", 2.4)
        lot.strokes([[lot.at(u, 2.35, 12), lot.at(u, 2.55, 8), lot.at(u, 2.75, 12)]], "#a6271f", 2)
    plants.round_tree(lot, 0.4, 2.5, 1.0)
    plants.round_tree(lot, 2.7, 2.5, 1.0)
    growth.grow(hall, "#ffc533", levels=(7,), top=(1.45, 1.35, hall.roof + 97))
    with lot.from_level(4):
        searchlight(lot, 2.3, 1.6, hall.roof)


def reel(lot, u, v, height, radius=38):
    x, y = lot.at(u, v, height)
    lot.ellipse(x + 12, y + 12, radius * 0.95, radius * 0.34, SHADOW, 0.25)
    for dx in (-0.5, 0.5):
        lot.line([(x, y - radius), (x + dx * radius, y + 12)], "#5d3a86", 6)
    y -= radius + 5
    lot.circle(x + 6, y - 3, radius, "#5f6f85")
    lot.circle(x, y, radius, lot.gradient("#f4f8fc", "#b7c4d2", radial=True), line="#ffffff", width=2)
    for turn in lot.moving(6, 2, (x, y)):
        for k in range(5):
            a = math.tau * (k + turn) / 5
            lot.circle(radius * 0.58 * math.cos(a), radius * 0.58 * math.sin(a), radius * 0.24, "#4a3a66")
        lot.circle(0, 0, radius * 0.14, "#4a3a66")


def searchlight(lot, u, v, height):
    x, y = lot.at(u, v, height)
    lot.rounded(x - 6, y - 12, 12, 11, 4, "#5f6f85")
    for turn in lot.moving(10, 4, (x, y - 12), airy=True):
        lean = 0.6 * math.sin(math.tau * turn)
        dx, dy = 52 * math.sin(lean), -52 * math.cos(lean)
        lot.polygon([(-4, 0), (dx - 12, dy), (dx + 12, dy), (4, 0)], lot.gradient(("#fff6b0", 0), ("#fff6b0", 0.7)))


@building
def bank(lot):
    """Columns, and a coin that turns."""
    lot.pavement("#e9e4da")
    for step in range(3):
        lot.box(0.25 + 0.04 * step, 0.25, 1.75 - 0.04 * step, 1.75 - 0.06 * step, 3, STONE, base=2 + 3 * step,
                shadow=step == 0)
    house = lot.box(0.42, 0.35, 1.58, 1.35, 48, "#f7f0de", base=11, shadow=False)
    house.left.windows(4, 12, tall=24, width=0.17, skip=(1, 2))
    house.left.door(0.58, "#b8860b", width=0.3, tall=32)
    house.right.windows(3, 12, tall=24, width=0.18)
    house.left.pillars(5, 48, width=0.09, out=0.16, margin=0.03)
    porch = lot.box(0.38, 0.32, 1.62, 1.54, 9, WHITE, base=59, shadow=False)
    front = roofs.gable(porch, "#5f9f8f", rise=28, overhang=0.04, along="v", rows=4, wall=WHITE)
    signs.sign(front, "star", 0.62, 17, 7, 0.02)
    x, y = lot.at(1.0, 0.95, porch.top + 30)
    lot.rounded(x - 9, y - 8, 18, 10, 2, "#e8dcc6")
    for turn in lot.moving(10, 2.6, (x, y - 30)):
        coin(lot, turn, 23)
    plants.round_tree(lot, 0.3, 1.82, 0.8)
    plants.round_tree(lot, 1.78, 1.82, 0.8)
    growth.grow(porch, levels=(), top=(1.0, 0.95, porch.top + 84))
    with lot.from_level(4):
        for along, colour in ((0.12, "#5f9f8f"), (1.04, "#5f9f8f")):
            house.left.shape([(along - 0.07, 44), (along + 0.07, 44), (along + 0.07, 16), (along, 10), (along - 0.07, 16)], colour, 0.2)
            signs.sign(house.left, "coin", along, 30, 5, 0.21)
    with lot.from_level(7):
        props.flag(lot, 0.42, 1.5, GOLD, 34, height=68)
        props.flag(lot, 1.58, 1.5, GOLD, 34, height=68)


def coin(lot, turn, radius):
    """That turns once about its upright axis in two rounds."""
    wide = math.cos(math.pi * turn)
    edge = 5 * math.sin(math.pi * turn)
    if abs(wide) > 0.05:
        lot.ellipse(edge, 0, radius * abs(wide) + 0.5, radius, "#b8790c")
    lot.ellipse(0, 0, max(2.5, radius * abs(wide)), radius, lot.gradient("#fff0a0", "#ffc533", "#e39a12", radial=True))
    if abs(wide) > 0.3:
        lot.ellipse(0, 0, radius * 0.72 * abs(wide), radius * 0.72, "none", 0.8, "#c9850c", 2)
        lot.polygon([(x * abs(wide), y) for x, y in star(radius * 0.5, 0.46)], "#fff6cf")


@building
def hotel(lot):
    """A round tower with rings of balconies over the pool."""
    lot.pavement("#f3e6cd")
    floors, accent = 2, "#3fa9bd"
    wing = lot.box(0.9, 0.35, 2.65, 1.1, 14 + 34 * floors, "#fff4df")
    for floor in range(floors):
        height = 14 + 34 * floor
        wing.left.windows(5, height, margin=0.06, width=0.2, tall=19, skip=(0, 1))
        wing.right.windows(2, height, tall=19, width=0.2)
        if floor:
            wing.left.balcony(0.72, 0.95, height - 3, accent, flowers="#ff8fb8" if floor == 1 else None)
    roofs.flat(wing, accent)
    rooftops.deck(lot, 1.7, 0.45, 2.5, 0.98, wing.roof, CORAL)
    top = 34 + 34 * (floors + 1)
    props.cylinder(lot, 0.95, 1.05, 2, top, 0.62, "#fffaf0")
    x, y = lot.at(0.95, 1.05, 2)
    for floor in range(1, floors + 2):
        props.round_windows(lot, 0.95, 1.05, 14 + 34 * floor, 0.62, 19, floor % 4, 13, arch=False)
        for rise, colour, width in ((2, "#f3ead9", 4), (10, accent, 2.2)):
            ring = y - 34 * floor - rise
            lot.path(f"M{x - 47} {ring}A47 23.5 0 0 0 {x + 47} {ring}", "none", 1, colour, width)
    lot.rounded(x - 13, y - 16, 26, 37, 3, WHITE)
    lot.rounded(x - 10, y - 13, 20, 34, 2, lot.gradient("#fff0a8", GOLD))
    roofs.cone(lot, 0.95, 1.05, top + 2, 0.7, 30, accent, flag=CORAL)
    props.water(lot, 1.55, 1.45, 2.65, 2.15, rim="#ffffff", corner=0.25)
    for u in (1.5, 2.0, 2.5):
        props.parasol(lot, u, 2.42, CORAL if u != 2.0 else GOLD, size=0.85)
    plants.palm(lot, 2.8, 1.3, 1.1, 6)
    plants.palm(lot, 0.35, 2.5, 1.0, -5, sways=True)
    plants.palm(lot, 1.2, 2.7, 0.9, 5)
    with lot.from_level(7):
        growth.lights(wing.right, wing.right.height + 4)
        rooftops.parasol(lot, 2.52, 0.95, wing.roof, GOLD)
        rooftops.parasol(lot, 2.52, 0.5, wing.roof, CORAL)
    growth.grow(wing, accent, "bed", levels=(4,), top=(0.95, 1.05, top + 52))


@building
def office_tower(lot):
    """Two towers lean together, with a bridge between them."""
    lot.pavement()
    glass = "#5fb9ae"
    back = lot.box(0.4, 0.4, 1.2, 1.5, 176, glass, texture="glass")
    back.band(172, 5, WHITE)
    roofs.shed(back, "#8fd8cc", 52)
    bridge = lot.box(1.2, 0.75, 1.75, 1.15, 20, "#f2f7fb", base=92, texture="glass", shadow=False)
    lot.flat([(1.2, 0.75), (1.75, 0.75), (1.75, 1.15), (1.2, 1.15)], "#a8de6e", height=bridge.top)
    front = lot.box(1.7, 0.55, 2.5, 1.75, 112, glass, texture="glass")
    front.band(108, 5, WHITE)
    roofs.shed(front, "#8fd8cc", 38)
    hall = lot.box(0.6, 1.5, 2.1, 2.3, 24, "#eaf1f7")
    hall.left.shop_window(0.1, 0.5, 5, 15)
    hall.left.door(0.8, NAVY, width=0.3, tall=19)
    hall.left.shop_window(1.0, 0.4, 5, 15)
    roofs.flat(hall, WHITE, floor="#a8de6e")
    for u, v in ((0.9, 1.75), (1.4, 1.7), (1.8, 2.0), (1.1, 2.1)):
        plants.tree(lot, u, v, 0.55, height=hall.roof)
    props.beacon(lot, *lot.at(0.45, 0.95, 232))
    elevator(back.right, 0.55, 20, 150)
    lot.field(0.3, 2.5, 2.7, 2.8, LAWN, 0.08, height=4)
    for u in (0.5, 1.0, 2.0, 2.5):
        plants.round_tree(lot, u, 2.65, 0.85)
    with lot.from_level(4):
        growth.lights(hall.left, 22)
        growth.lights(hall.right, 22)
    with lot.from_level(7):
        lot.line([lot.at(0.44, 0.5, 226), lot.at(0.44, 0.5, 274)], "#dfe8f0", 3)
        props.beacon(lot, *lot.at(0.44, 0.5, 276))
    growth.grow(back, levels=(), top=(0.44, 1.4, 226))


def elevator(wall, along, low, high):
    """A cabin of glass that goes up and down outside."""
    lot = wall.lot
    wall.quad(along - 0.09, low, 0.18, high - low, "#dff3f0", 0.02, 0.45)
    for turn in lot.moving(24, 9):
        wall.quad(along - 0.07, low, 0.14, 15, lot.gradient("#fffbe0", "#ffd76a"), 0.04)
        wall.quad(along - 0.08, low + 15, 0.16, 3, "#f4604a", 0.04)
        lot.shift = 0, -(high - low - 18) * (0.5 - 0.5 * math.cos(math.tau * turn))
