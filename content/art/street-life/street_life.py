"""What makes a street worth walking down: food, music and neighbours."""

import math

import growth
import plants
import props
import roofs
from colours import *
from kit import moved, star
from sprites import building


@building
def taco_truck(lot):
    """The queue is part of the meal."""
    lot.pavement()
    props.food_van(lot, 0.3, 0.5, 1.35, "#2bb5a6", "#ff9440", "#ffc533")
    x, y = lot.at(0.95, 0.85, 68)
    lot.path("M-38 0A38 36 0 0 1 38 0C20 8 -20 8 -38 0z", lot.gradient("#ffd97a", "#e8a23c"), at=(x, y))
    for k in range(9):
        lot.circle(x - 32 + 8 * k, y - 24 * math.sin(math.pi * (k + 0.6) / 9.4) - 10, 7,
                   ("#5fbf4a", "#e2463b", "#8fdc7a")[k % 3])
    lot.path("M-36 4A38 34 0 0 1 36 4C20 12 -20 12 -36 4z", lot.gradient("#ffe49a", "#f0b84a"), at=(x, y + 2))
    props.smoke(lot, 1.5, 0.6, 70, 0.8)
    for k, tone in enumerate((RED, BLUE, VIOLET)):
        props.person(lot, *lot.at(0.4 + 0.32 * k, 1.72, 4), tone, k)
    with lot.from_level(4):
        props.parasol(lot, 1.75, 1.65, "#ff9440", size=0.8)
    with lot.from_level(7):
        props.flag(lot, 0.14, 1.05, "#ffc533", 74)
    growth.treasure(lot, 0.95, 0.85, 112)


@building
def vendors_yard(lot):
    """Here the barrows sleep, and their owners upstairs."""
    lot.pavement()
    house = lot.box(0.3, 0.3, 2.7, 1.1, 88, "#ffd9a8")
    for k, tone in enumerate((CORAL, TEAL, GOLD)):
        house.left.quad(0.12 + 0.78 * k, 2, 0.6, 34, house.left.shade(light(tone, 0.8)), 0.01)
        for row in range(5):
            house.left.quad(0.12 + 0.78 * k, 5 + 6.4 * row, 0.6, 4.4, house.left.shade(tone), 0.02)
        house.left.window(0.42 + 0.78 * k, 52, width=0.3, tall=24, flowers=PINK, shutters=None, lit=k != 1)
    house.right.windows(2, 12, tall=22)
    house.right.windows(2, 52, tall=22)
    roofs.flat(house, "#c9743a", floor="#f3d2a0")
    x, y = lot.at(1.45, 0.7, house.roof + 32)
    for dx in (-34, 34):
        lot.line([(x + dx, y + dx / 2), (x + dx, y + dx / 2 + 32)], "#8794ab", 5)
    for tone, reach, width, up in (("#c9843c", 50, 30, -7), ("#d9482f", 62, 19, 2), ("#ff7a5a", 56, 6, 8),
                                   ("#e8a452", 50, 22, -12)):
        lot.line([(x - reach, y - reach / 2 - up), (x + reach, y + reach / 2 - up)], tone, width)
    lot.line([(x + 9 * k, y + 4.5 * k - 4 + 4 * (-1) ** k) for k in range(-6, 7)], "#ffd54a", 4)
    props.smoke(lot, 1.3, 0.7, house.roof + 44, 0.9)
    for k, (tone, goods) in enumerate(((CORAL, "#ffc533"), (BLUE, "#8fdc7a"), (VIOLET, "#ff9fbe"))):
        u = 0.55 + 0.85 * k
        cart = lot.box(u - 0.2, 1.45, u + 0.22, 1.75, 16, tone, base=10)
        for i in range(5):
            x, y = lot.at(u - 0.14 + 0.08 * i, 1.6, 28)
            lot.circle(x, y, 4.6, goods)
        props.parasol(lot, u, 1.6, tone, size=0.75, table=False)
        props.wheel(lot, *cart.left.at(0.2, -3, 0.03), 7, DARK_WOOD, GOLD)
    growth.grow(house, CORAL, "cart", top=(1.45, 0.7, house.roof + 50))


@building
def food_street(lot):
    """Steam, lanterns and a dozen kitchens."""
    lot.pavement("#ddd5c8")
    for row, v0 in enumerate((0.25, 1.75)):
        for k in range(3):
            u0 = 0.25 + 0.88 * k
            tone = (CORAL, "#ffc533", TEAL, "#f56fa5", BLUE, "#8fdc7a")[3 * row + k]
            stall = lot.box(u0, v0, u0 + 0.76, v0 + 0.55, 34, light(tone, 1.25))
            stall.left.quad(0.08, 10, 0.6, 18, lot.gradient("#fff3d0", "#f0b052"), 0.01)
            stall.left.awning(0, 0.76, 37, tone, out=0.22, drop=9)
            roofs.flat(stall, tone, rim=1, floor=light(tone, 1.2))
            pot = lot.at(u0 + 0.38, v0 + 0.28, 44)
            lot.ellipse(pot[0], pot[1], 9, 4.5, "#5f6c85")
            if k != 1:
                props.smoke(lot, u0 + 0.38, v0 + 0.28, 46, 0.7)
        if row == 0:
            for turn in lot.moving(12, 6):
                for k, tone in enumerate((BLUE, RED, VIOLET, GREEN)):
                    s = (turn + k / 4) % 1
                    props.person(lot, *lot.at(0.3 + 2.4 * (s if k % 2 else 1 - s), 1.2 + 0.12 * (k % 3), 4), tone, k)
    with lot.from_level(0):
        for k in range(4):
            a, b = lot.at(0.35 + 0.75 * k, 0.85, 62), lot.at(0.35 + 0.75 * k, 1.75, 62)
            lot.line([a, b], "#8a5a3a", 1.2)
            for i in range(3):
                lot.circle(a[0] + (b[0] - a[0]) * (i + 0.5) / 3, a[1] + (b[1] - a[1]) * (i + 0.5) / 3 + 5, 5,
                           ("#ffb347", "#ff7a5a")[(i + k) % 2])
    with lot.from_level(4):
        for u in (0.6, 1.5, 2.4):
            props.parasol(lot, u, 2.75, ORANGE, size=0.65)
    with lot.from_level(7):
        for u, v in ((0.15, 1.5), (2.85, 1.5)):
            props.flag(lot, u, v, CORAL, 74)
    growth.treasure(lot, 1.5, 0.5, 54)


@building
def street_stage(lot):
    """A band, a crowd and a hat for coins."""
    lot.pavement()
    lot.box(0.4, 0.35, 2.6, 1.4, 16, "#9257cf")
    for u in (0.5, 2.5):
        lot.post(u, 0.45, 18, 102, "#5f6c85", 6)
        lot.post(u, 1.3, 18, 102, "#8794ab", 6)
    back = [lot.at(0.5, 0.45, h) for h in (20, 96)] + [lot.at(2.5, 0.45, h) for h in (96, 20)]
    lot.polygon(back, lot.gradient("#3a2a6b", "#7a4ab0"))
    lot.polygon(moved([(x, y + x / 2) for x, y in star(24, 0.46)], *lot.at(1.5, 0.45, 62)), "#ffd54a")
    for turn in lot.moving(8, 1.0, lot.at(1.5, 0.9, 18)):
        beat = 2.4 * abs(math.sin(math.tau * turn))
        for k, (dx, dy, coat) in enumerate(((-48, -22, RED), (0, 2, GOLD), (46, 22, TEAL))):
            props.person(lot, dx, dy - beat * (k % 2 + 0.5), coat, k, arms=2 * beat, size=1.3)
        lot.line([(-60, -32), (-36, -42)], "#c9743a", 5)
        lot.circle(-56, -33, 7, "#e8a23c")
        lot.ellipse(46, 16, 13, 6, "#e2463b")
        lot.rounded(33, 10, 26, 9, 2, "#ffffff")
    with lot.from_level(0):
        lot.polygon([lot.at(0.4, 0.35, 108), lot.at(2.6, 0.35, 108), lot.at(2.6, 1.45, 100), lot.at(0.4, 1.45, 100)],
                    lot.gradient("#f56fa5", "#b04ac0"))
        lot.polygon([lot.at(0.4, 1.45, 100), lot.at(2.6, 1.45, 100), lot.at(2.6, 1.45, 91), lot.at(0.4, 1.45, 91)],
                    "#ffd54a")
        for u in (0.45, 2.35):
            lot.box(u, 1.5, u + 0.22, 1.68, 30, "#3a4250")
        for k, tone in enumerate((BLUE, GREEN, CORAL, VIOLET, ORANGE, TEAL, PINK)):
            props.person(lot, *lot.at(0.6 + 0.3 * k, 2.2 + 0.25 * (k % 3), 4), tone, k, arms=5)
    with lot.from_level(4):
        props.bulbs(lot, [lot.at(0.5 + 0.22 * k, 1.45, 96) for k in range(10)], ("#ff6f91", "#5fd0f2", "#8fdc7a"))
    with lot.from_level(7):
        for u in (0.2, 2.8):
            props.flag(lot, u, 1.6, PINK, 96)
    growth.treasure(lot, 1.5, 0.35, 108)


@building
def mime_cafe(lot):
    """Nobody speaks, everybody understands."""
    lot.pavement("#f0ece6")
    house = lot.box(0.35, 0.35, 1.55, 1.4, 60, "#ffffff")
    for wall in (house.left, house.right):
        for k in range(0, 4):
            wall.quad(0, 8 + 15 * k, wall.length, 6.5, wall.shade("#2f3648"), 0.0)
    house.left.shop_window(0.1, 0.5, tall=30)
    house.left.door(0.86, "#e2463b", width=0.28)
    house.right.shop_window(0.2, 0.65, tall=30)
    roofs.flat(house, "#e2463b", floor="#f6d9c9")
    x, y = lot.at(0.95, 0.88, 66)
    for turn in lot.moving(8, 2.4, (x, y), rest=1):
        tilt = 3 * math.sin(math.tau * turn)
        lot.ellipse(tilt, -30, 24, 27, lot.gradient("#ffffff", "#e3e9f0"))
        for side in (-1, 1):
            lot.line([(tilt + side * 9, -44), (tilt + side * 9, -24)], "#2f3648", 1.6)
            lot.ellipse(tilt + side * 9, -34, 3.6, 4.8, "#2f3648")
        lot.path("M-7 -15C-3 -11 3 -11 7 -15C3 -18 -3 -18 -7 -15z", "#e2463b", at=(tilt, 0))
        lot.path("M-25 -48C-22 -66 22 -70 27 -52C12 -46 -12 -44 -25 -48z", "#2f3648", at=(tilt, 0))
        lot.circle(tilt + 2, -65, 4, "#e2463b")
    for u, v in ((0.4, 1.75), (1.75, 0.5)):
        props.parasol(lot, u, v, "#2f3648", size=0.8)
    with lot.from_level(4):
        props.parasol(lot, 1.7, 1.7, RED, size=0.8)
    with lot.from_level(7):
        growth.garden(house)
    growth.treasure(lot, 0.95, 0.88, 138)


@building
def piano_house(lot):
    """The roof plays when it rains."""
    lot.lawn()
    house = lot.box(0.4, 0.4, 2.5, 1.35, 48, "#3a3346")
    house.left.windows(4, 14, width=0.26, tall=20, lit=True, frame="#ffd54a", skip=(1,))
    house.left.door(0.78, "#e2463b", width=0.28, frame="#ffd54a")
    house.right.windows(2, 14, tall=20, lit=True, frame="#ffd54a")
    lot.polygon([lot.at(0.35, 1.4, 50), lot.at(2.55, 1.4, 50), lot.at(2.55, 1.85, 46), lot.at(0.35, 1.85, 46)], "#ffffff")
    lot.polygon([lot.at(0.35, 1.85, 46), lot.at(2.55, 1.85, 46), lot.at(2.55, 1.85, 39), lot.at(0.35, 1.85, 39)], "#d9dfe8")
    for k in range(1, 14):
        lot.line([lot.at(0.35 + 2.2 * k / 14, 1.4, 50), lot.at(0.35 + 2.2 * k / 14, 1.85, 46)], "#a9b4c2", 1.2)
    for k in range(13):
        if k % 7 not in (2, 6):
            u = 0.35 + 2.2 * (k + 1) / 14
            lot.polygon([lot.at(u - 0.045, 1.4, 54), lot.at(u + 0.045, 1.4, 54), lot.at(u + 0.045, 1.68, 52),
                         lot.at(u - 0.045, 1.68, 52)], "#2a2633")
    lid = [lot.at(0.4, 0.4, 52), lot.at(2.5, 0.4, 52), lot.at(2.3, 0.25, 120), lot.at(0.9, 0.25, 128)]
    lot.flat([(0.4, 0.4), (2.5, 0.4), (2.5, 1.35), (0.4, 1.35)], "#c9953a", height=52)
    lot.strokes([[lot.at(0.5 + 0.16 * k, 0.5, 52), lot.at(0.7 + 0.14 * k, 1.3, 52)] for k in range(12)], "#ffe68c", 1.2)
    lot.polygon(lid, lot.gradient("#4a4260", "#2a2633"))
    lot.line([lot.at(2.2, 1.1, 52), lid[2]], "#ffd54a", 3)
    for turn in lot.moving(10, 2.6, lot.at(1.5, 0.7, 96)):
        for k in range(4):
            rise = (turn + k / 4) % 1
            px, py = -30 + 22 * k + 6 * math.sin(7 * rise), -48 * rise
            lot.ellipse(px, py, 5, 3.6, ("#ff6f91", "#5fd0f2", "#ffd54a", "#8fdc7a")[k], 1 - 0.7 * rise)
            lot.line([(px + 4.4, py), (px + 4.4, py - 15), (px + 10, py - 12)],
                     ("#ff6f91", "#5fd0f2", "#ffd54a", "#8fdc7a")[k], 2, 1 - 0.7 * rise)
    with lot.from_level(4):
        plants.round_tree(lot, 0.25, 1.85, 0.8)
        plants.round_tree(lot, 2.8, 1.7, 0.8)
    with lot.from_level(7):
        props.lamp(lot, 2.8, 0.9, 48)
    growth.treasure(lot, 2.3, 0.25, 122)


@building
def brownstone_row(lot):
    """Steps to sit on, and a neighbour at each window."""
    lot.pavement()
    for k, (tone, trim) in enumerate((("#c9704f", "#ffe9cf"), ("#e0a25c", "#fff6e2"), ("#a85a4a", "#ffd9b8"))):
        u0 = 0.25 + 0.85 * k
        floors = (4, 2, 3)[k]
        house = lot.box(u0, 0.3, u0 + 0.84, 1.35, 10 + 34 * floors, tone, texture="bricks")
        for floor in range(floors):
            house.left.windows(2, 14 + 34 * floor, margin=0.1, width=0.2, tall=20, frame=trim,
                               flowers=PINK if floor == k else None, skip=(1,) if floor == 0 else ())
            if k == 2:
                house.right.windows(3, 14 + 34 * floor, margin=0.12, width=0.2, tall=20, frame=trim)
        house.left.door(0.6, (BLUE, GREEN, GOLD)[k], width=0.24, tall=34, frame=trim)
        house.left.ledge(0, 0.84, 6 + 34 * floors, 6, trim, 0.08)
        roofs.flat(house, light(tone, 0.85), rim=2, overhang=0.0, floor="#d9c9b8")
        roofs.chimney(lot, u0 + 0.2, 0.5, house.roof, 20, tone, smoke=k == 1)
        for step in range(3):
            lot.box(u0 + 0.45, 1.36 + 0.1 * step, u0 + 0.75, 1.46 + 0.1 * step, 12 - 4 * step, trim)
    for k, u in enumerate((0.55, 1.5, 2.3)):
        props.person(lot, *lot.at(u, 1.78, 4), (VIOLET, CORAL, TEAL)[k], k + 2, arms=4)
    with lot.from_level(4):
        props.cylinder(lot, 0.75, 0.85, 160, 22, 0.17, "#b9793f", texture=7)
        roofs.cone(lot, 0.75, 0.85, 182, 0.2, 12, "#8a5a3a")
    with lot.from_level(7):
        for u, v in ((1.35, 1.2), (1.7, 1.2)):
            plants.bush(lot, u, v, 0.8, flowers=PINK, height=88)
    growth.treasure(lot, 2.35, 0.8, 122)


@building
def dance_block(lot):
    """The street is closed; bring a cake."""
    lot.pavement("#6f7a8f")
    for i in range(6):
        for j in range(6):
            lot.field(0.45 + 0.35 * i, 0.75 + 0.33 * j, 0.78 + 0.35 * i, 1.06 + 0.33 * j,
                      ("#f56fa5", "#5fd0f2", "#ffd54a", "#8fdc7a", "#b98ae8")[(2 * i + 3 * j) % 5], height=4)
    booth = lot.box(1.1, 0.2, 1.9, 0.6, 30, "#9257cf")
    booth.left.quad(0.06, 5, 0.68, 18, "#3a2a6b", 0.01)
    for k in range(6):
        booth.left.quad(0.1 + 0.1 * k, 7, 0.06, 5 + 9 * (k * 5 % 3) / 2, ("#8fdc7a", "#ffd54a", "#ff6f91")[k % 3], 0.02)
    for u in (0.5, 2.2):
        tower = lot.box(u, 0.2, u + 0.35, 0.5, 66, "#3a4250")
        for h in (18, 48):
            x, y = tower.left.at(0.175, h, 0.01)
            lot.circle(x, y, 10, "#5f6c85")
            lot.circle(x, y, 5, "#2a2f3f")
    for turn in lot.moving(8, 1.0, lot.at(1.5, 1.6, 4)):
        for k, tone in enumerate((RED, BLUE, GOLD, GREEN, VIOLET, ORANGE, TEAL)):
            a = math.tau * k / 7
            jump = 6 * abs(math.sin(math.tau * turn + k))
            props.person(lot, 62 * math.cos(a), 30 * math.sin(a) - jump, tone, k, arms=jump)
    with lot.from_level(0):
        x, y = lot.at(1.5, 1.5, 118)
        lot.line([lot.at(0.2, 1.5, 122), (x, y - 4), lot.at(2.8, 1.5, 122)], "#c4d0dc", 1.4)
        for u in (0.2, 2.8):
            lot.post(u, 1.5, 4, 122, "#8794ab", 3.4)
    for turn in lot.moving(6, 1.2, (x, y + 12)):
        lot.circle(0, 0, 16, lot.gradient("#ffffff", "#c4d0dc", "#7d8ba3", radial=True))
        for k in range(14):
            r, a = 13 * math.sqrt(k / 14), k * 2.4 + math.tau * turn
            lot.rounded(r * math.cos(a) - 2, r * math.sin(a) - 2, 4, 4, 0.5,
                        ("#ff9fbe", "#8fd0ff", "#fff3a0", "#ffffff")[(k + round(6 * turn)) % 4])
    with lot.from_level(4):
        lot.box(0.2, 2.72, 1.2, 2.92, 14, "#ffffff")
        for k, tone in enumerate((PINK, GOLD, MINT)):
            props.cylinder(lot, 0.4 + 0.3 * k, 2.82, 16, 8, 0.09, tone)
    with lot.from_level(7):
        for u, tone in ((0.2, PINK), (2.8, GOLD)):
            props.flag(lot, u, 1.5, tone, 26, height=122)
    growth.treasure(lot, 1.5, 0.4, 36)


@building
def corner_grocery(lot):
    """Open when one needs it."""
    lot.pavement()
    house = lot.box(0.4, 0.35, 1.6, 1.5, 92, "#f0946a", texture="bricks")
    house.left.shop_window(0.1, 0.62, tall=28, frame="#3fa35a")
    house.right.shop_window(0.3, 0.72, tall=28, frame="#3fa35a")
    house.left.door(0.98, "#3fa35a", width=0.26)
    house.left.awning(0, 1.2, 44, "#3fa35a", out=0.26, drop=12)
    house.right.awning(0, 1.15, 44, "#3fa35a", out=0.26, drop=12)
    house.left.windows(2, 60, width=0.24, tall=20, frame="#fff0cf", lit=True)
    house.right.windows(2, 60, width=0.24, tall=20, frame="#fff0cf", flowers=PINK)
    roofs.flat(house, "#c9643f", floor="#f3c9a0")
    for k, goods in enumerate(("#e2463b", "#ff9440", "#8fdc7a", "#9257cf")):
        props.crate(lot, 0.4 + 0.24 * k, 1.78, 0.17, goods=goods)
    x, y = lot.at(0.72, 0.66, house.roof)
    lot.line([(x - 9, y - 40), (x - 17, y - 76)], "#d9903f", 11)
    lot.strokes([[(x - 15 + 1.6 * k, y - 50 - 7 * k), (x - 7 + 1.6 * k - 3.2 * k, y - 53 - 7 * k)] for k in range(3)],
                "#ffe0a8", 2)
    for lean, tone in ((4, "#3f9a45"), (16, "#5fbf4a"), (10, "#8fdc7a")):
        lot.line([(x + 8, y - 38), (x + 6 + lean, y - 74)], tone, 6)
    lot.circle(x, y - 46, 11, lot.gradient("#ff8a7a", "#d9302f", radial=True))
    lot.polygon([(x - 21, y - 45), (x + 3, y - 36), (x + 3, y + 5), (x - 19, y - 4)], "#e3b277")
    lot.polygon([(x + 3, y - 36), (x + 21, y - 45), (x + 19, y - 4), (x + 3, y + 5)], "#c48f52")
    cat = lot.at(1.3, 0.95, 104)
    for turn in lot.moving(8, 2, cat, rest=1.4):
        lot.path(f"M8 -3C18 {-3 - 4 * math.sin(math.tau * turn):.1f} 18 -14 {14 + 4 * math.sin(math.tau * turn):.1f} -18",
                 "none", 1, "#3a3346", 3.4)
        lot.ellipse(0, -6, 10, 7, "#3a3346")
        lot.circle(-9, -14, 6, "#3a3346")
        lot.polygon([(-14, -17), (-13, -25), (-9, -19)], "#3a3346")
        lot.polygon([(-8, -19), (-4, -25), (-4, -16)], "#3a3346")
    growth.grow(house, "#3fa35a", "cart", top=(0.72, 0.66, house.roof + 57))


@building
def lemonade_stand(lot):
    lot.pavement()
    box = lot.box(0.2, 0.35, 0.8, 0.68, 17, "#ffd95a", texture="planks")
    for u in (0.22, 0.78):
        lot.post(u, 0.68, 19, 44, "#ffffff", 2.6)
    for k, tone in enumerate(("#ff5f5f", "#ffe9a0", "#8fdc7a")):
        x, y = lot.at(0.34 + 0.16 * k, 0.56, 20)
        lot.rounded(x - 3, y - 8, 6, 8, 1.5, tone)
        lot.line([(x + 1, y - 7), (x + 3, y - 13)], "#ffffff", 1.2)
    box.left.awning(0, 0.6, 44, "#ffc533", out=0.16, drop=8, stripes=6)
    x, y = lot.at(0.5, 0.5, 52)
    for turn in lot.moving(8, 2.4, (x, y)):
        lot.path("M-20 0C-16 -13 12 -16 17 -4L23 1L17 5C10 17 -16 13 -20 0z",
                 lot.gradient("#fff6a0", "#ffdf3d", "#e8b020", radial=True))
        lot.path("M2 -12C6 -22 16 -22 19 -18C14 -12 8 -10 2 -12z", "#5fbf4a")
        lot.shift = 0, -1.5 * math.sin(math.tau * turn)


@building
def living_statue(lot):
    """It stands still for an hour. Then somebody drops a coin."""
    lot.pavement()
    props.cylinder(lot, 0.45, 0.45, 3, 14, 0.22, "#8794ab", top="#c4d0dc")
    x, y = lot.at(0.45, 0.45, 17)
    silver = lot.gradient("#f4f8fb", "#b9c6d4", "#7d8ba3", angle=0)
    for turn in lot.moving(8, 1.8, (x, y), rest=2.5):
        lift = 9 * math.sin(math.pi * turn)
        lot.polygon([(-9, 0), (9, 0), (5, -24), (-5, -24)], silver)
        lot.strokes([[(-4, -22), (-11, -13)], [(4, -22), (11, -28 - lift / 2), (8, -36 - lift)]], "#9fb0c3", 3.6)
        lot.circle(0, -30, 6, silver)
        lot.rounded(-9, -38 - lift, 18, 3, 1.5, "#8794ab")
        lot.rounded(-5.5, -49 - lift, 11, 12, 1.5, silver)
    hat = lot.at(0.72, 0.78, 3)
    lot.ellipse(*hat, 9, 4.4, "#3a4250")
    lot.ellipse(hat[0], hat[1] - 2, 6, 3, "#232a38")
    lot.circle(hat[0] - 1, hat[1] - 3, 2, GOLD)
    lot.circle(hat[0] + 3, hat[1] - 2, 2, GOLD)


@building
def boom_box(lot):
    """Turn it up, the neighbours are all here."""
    lot.pavement()
    lot.round_shadow(0.5, 0.5, 26)
    x, y = lot.at(0.5, 0.5, 4)
    lot.path("M-20 -34V-46H20V-34", "none", 1, "#8794ab", 5, at=(x, y))
    lot.rounded(x - 32, y - 36, 64, 38, 6, lot.gradient("#b98ae8", "#6f3fb0"))
    lot.rounded(x - 9, y - 32, 18, 12, 2, "#2a1f4a")
    for k, tone in enumerate(("#8fdc7a", "#ffd54a", "#ff6f91")):
        lot.rounded(x - 8 + 6 * k, y - 15, 5, 4, 1, tone)
    for turn in lot.moving(6, 0.8, (x, y - 17)):
        beat = 1 + 0.12 * math.sin(math.tau * turn)
        for dx in (-20, 20):
            lot.circle(dx, 3, 10.5, "#2a2f3f")
            lot.circle(dx, 3, 8 * beat, "#5f6c85")
            lot.circle(dx, 3, 3.4 * beat, "#ffd54a")
        for k in range(3):
            lot.rounded(-7 + 5 * k, -6 - 3 * ((k + round(6 * turn)) % 3), 3.6, 2 + 3 * ((k + round(6 * turn)) % 3), 0.5,
                        "#5fd0f2")
