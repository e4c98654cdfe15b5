"""Homes speak by their roofs, chimneys and gardens."""

import growth
import plants
import props
import roofs
import rooftops
from colours import *
from sprites import building


@building
def cottage(lot, level):
    """A small house that grows with its family: a wider one, another floor, a richer garden."""
    flowers, shutters = "#ff6f91", "#4f9fce"
    lot.lawn()
    if level > 1:
        plants.hedge(lot, 0.2, 0.2, 1.75, 0.2)
        plants.hedge(lot, 0.2, 0.2, 0.2, 1.3)
    props.path(lot, 0.72, 1.3, 0.98, 1.95)
    end, tall, rise = ((1.32, 38, 38), (1.5, 48, 50), (1.5, 88, 50))[level - 1]
    house = lot.box(0.38, 0.38, end, end - 0.04, tall, LEMON, texture="planks")
    house.plinth()
    house.left.door(0.47, "#2f6fa8", tall=31)
    house.left.window(0.16, 14, width=0.2, tall=19)
    house.left.window(house.left.length - 0.2, 14, width=0.2, tall=19)
    house.right.windows(min(level, 2), 14, tall=19, shutters=shutters, flowers=flowers if level > 1 else None)
    if level == 3:
        house.band(44, 3, "#fff8ea")
        house.left.windows(3, 56, tall=22)
        house.right.windows(2, 56, tall=22, shutters=shutters, flowers=flowers)
    roofs.hip(house, CORAL, rise)
    if level > 1:
        roofs.dormer(house, 0.5)
    roofs.chimney(lot, end - 0.3, 0.7, house.top + 16, 14 + 7 * min(level, 2), smoke=level > 1)
    plants.bush(lot, 0.3, 1.6, 0.9, flowers=flowers)
    if level > 1:
        plants.flowers(lot, 0.5, 1.75)
        plants.flowers(lot, 1.2, 1.78, (flowers, "#ffffff"))
        plants.bush(lot, 1.72, 0.5, 0.9)
        plants.bush(lot, 1.74, 0.8, 0.8, flowers=flowers)
    plants.tree(lot, 1.68, 1.66, (0.7, 0.9, 0.95)[level - 1], fruit=RED if level == 3 else None, sways=True)
    props.mailbox(lot, 1.05, 1.86)
    growth.grow(house, levels=())


@building
def blue_cottage(lot):
    """Two gables side by side, and a glass house full of tomatoes."""
    lot.lawn()
    plants.hedge(lot, 0.2, 0.2, 1.2, 0.2)
    props.path(lot, 0.45, 1.35, 0.68, 1.95)
    glass_house(lot, 1.32, 0.32, 1.74, 1.2, 20, 17)
    house = lot.box(0.3, 0.35, 1.22, 1.05, 44, SKY, texture="planks")
    house.right.window(0.35, 14, tall=19, shutters=WHITE, flowers="#ffd44d")
    roofs.gable(house, BLUE, rise=36, along="u", rows=5)
    wing = lot.box(0.34, 0.95, 0.98, 1.4, 44, SKY, texture="planks")
    wing.plinth()
    wing.left.door(0.26, "#e2603f", tall=30)
    wing.left.window(0.5, 13, width=0.16, tall=18)
    wing.right.window(0.22, 14, width=0.18, tall=18)
    front = roofs.gable(wing, BLUE, rise=40, overhang=0.09, along="v", rows=5, wall=SKY)
    front.window(0.32, 50, width=0.18, tall=14, arch=True)
    roofs.chimney(lot, 1.08, 0.5, house.top + 16, 24, smoke=True)
    plants.bush(lot, 0.24, 1.72, 0.9, flowers="#ffd44d")
    plants.flowers(lot, 1.02, 1.72)
    plants.bush(lot, 1.74, 1.35, 0.8, flowers="#ffffff")
    plants.tree(lot, 1.5, 1.72, 0.72, sways=True)
    growth.grow(house)


def glass_house(lot, u0, v0, u1, v1, tall, rise, plant=CORAL):
    """Panes on thin bars around something that grows, with the ridge along v."""
    lot.shadow(u0, v0, u1, v1, tall + rise)
    lot.field(u0, v0, u1, v1, "#9a6a45", height=3)
    for k in range(round((v1 - v0) / 0.16)):
        for u in (u0 + 0.14, u1 - 0.12):
            x, y = lot.at(u, v0 + 0.08 + 0.16 * k, 3)
            lot.circle(x, y - 7, 7, light(LEAF, 0.9 + 0.1 * (k % 2)))
            lot.circle(x - 2, y - 9, 2.4, plant)
            lot.circle(x + 3, y - 5, 2.2, plant)
    middle, top = (u0 + u1) / 2, 3 + tall
    panes = ([(u0, v1, 3), (u1, v1, 3), (u1, v1, top), (middle, v1, top + rise), (u0, v1, top)],
             [(u1, v1, 3), (u1, v0, 3), (u1, v0, top), (u1, v1, top)],
             [(u1, v1, top), (u1, v0, top), (middle, v0, top + rise), (middle, v1, top + rise)],
             [(u0, v1, top), (u0, v0, top), (middle, v0, top + rise), (middle, v1, top + rise)])
    for places, opacity in zip(panes, (0.4, 0.45, 0.62, 0.75)):
        lot.polygon([lot.at(*place) for place in places], "#c9eefb", opacity)
    bars = [[lot.at(*place) for place in places + places[:1]] for places in panes]
    for k in range(1, round((v1 - v0) / 0.22)):
        v = v0 + 0.22 * k
        bars.append([lot.at(u1, v, 3), lot.at(u1, v, top), lot.at(middle, v, top + rise), lot.at(u0, v, top)])
    lot.strokes(bars, WHITE, 1.7, 0.95)


@building
def violet_cottage(lot):
    """A round tower with a witch's hat, and a low house that leans on it."""
    lot.lawn()
    plants.hedge(lot, 0.2, 0.2, 1.75, 0.2)
    props.path(lot, 0.95, 1.4, 1.2, 1.95)
    house = lot.box(0.6, 0.4, 1.65, 1.38, 38, PEACH, texture="planks")
    house.plinth()
    house.left.door(0.47, "#3f8f6a", tall=29)
    house.left.window(0.82, 13, width=0.2, tall=17, flowers="#ffffff")
    house.right.windows(2, 13, tall=17, shutters="#7b55b8", flowers="#ffffff")
    roofs.hip(house, VIOLET, 40)
    roofs.chimney(lot, 1.42, 0.66, house.top + 12, 20, smoke=True)
    props.cylinder(lot, 0.56, 1.12, 2, 74, 0.27, "#ffe2cc")
    x, y = lot.at(0.56, 1.12, 2)
    for dx, height, lit in ((-7, 46, True), (5, 46, False), (-6, 14, False)):
        lot.rounded(x + dx - 5, y + 6 - height - 13, 10, 15, 5, WHITE)
        lot.rounded(x + dx - 3.4, y + 7.6 - height - 13, 6.8, 12, 3.4, "#ffd97a" if lit else "#58a7dd")
    roofs.cone(lot, 0.56, 1.12, 76, 0.34, 56, VIOLET, flag=GOLD)
    plants.bush(lot, 0.3, 1.7, 0.9, flowers="#b98af0")
    plants.flowers(lot, 0.72, 1.78, ("#b98af0", "#ffffff"))
    plants.bush(lot, 1.8, 0.7, 0.8, flowers="#ffffff")
    plants.tree(lot, 1.66, 1.68, 0.8, sways=True)
    growth.grow(house, levels=(4,), top=(0.56, 1.12, 146))


@building
def bungalow(lot):
    """Low and wide, with a shady porch."""
    lot.lawn()
    plants.palm(lot, 0.28, 0.32, 1.05, -8)
    props.path(lot, 0.85, 1.5, 1.1, 1.95)
    house = lot.box(0.35, 0.4, 1.6, 1.2, 38, MINT, texture="planks")
    house.left.windows(4, 11, tall=20, skip=(2,))
    house.left.door(0.78, ORANGE, tall=31)
    house.right.windows(2, 11, tall=20, shutters=TEAL)
    deck = lot.box(0.35, 1.2, 1.6, 1.5, 4, "#e3c08f", texture="planks")
    for u in (0.4, 0.8, 1.15, 1.55):
        lot.post(u, 1.47, deck.top, 38, WHITE, 3.2)
    lot.box(0.3, 1.18, 1.65, 1.54, 2, WHITE, base=37, shadow=False)
    roofs.hip(house, TEAL, rise=34, overhang=0.14)
    loft = lot.box(0.68, 0.58, 1.27, 1.02, 15, MINT, base=house.top + 17, shadow=False)  # lets the warm air out
    loft.left.windows(3, 3, width=0.1, tall=8, bars=False)
    loft.right.windows(2, 3, width=0.1, tall=8, bars=False)
    roofs.hip(loft, TEAL, rise=26, overhang=0.16, rows=4)
    plants.bush(lot, 0.24, 1.62, 0.9, flowers="#ffb347")
    plants.bush(lot, 1.78, 0.55, 0.9, flowers="#ff6f91")
    plants.palm(lot, 1.76, 1.5, 0.95, 7, sways=True)
    plants.flowers(lot, 0.6, 1.78)
    plants.flowers(lot, 1.35, 1.78)
    growth.grow(house, levels=(4,), top=loft.peak[:3])
    with lot.from_level(7):
        props.parasol(lot, 1.3, 1.74, ORANGE, size=0.8)


@building
def beach_hut(lot):
    lot.field(0.08, 0.08, 0.92, 0.92, light(BEACH, 0.86), 0.12)
    lot.box(0.17, 0.17, 0.83, 0.86, 5, "#d9a463", texture="planks")
    hut = lot.box(0.24, 0.22, 0.76, 0.66, 32, WHITE, base=7, shadow=False)
    for wall in (hut.left, hut.right):
        for stripe in (0, 2, 4):
            wall.quad(wall.length * stripe / 5, 0, wall.length / 5, 32, wall.shade("#ff8573"))
    hut.left.door(0.26, BLUE, width=0.2, tall=25, step=False)
    hut.right.window(0.22, 11, width=0.17, tall=13)
    roofs.gable(hut, CORAL, rise=24, overhang=0.08, along="v", rows=4, wall=WHITE)
    props.parasol(lot, 0.2, 0.9, GOLD, size=0.7, table=False)
    props.flag(lot, 0.78, 0.24, BLUE, 52)
    growth.grow(hut)


@building
def farmhouse(lot):
    lot.lawn("#b7dc74")
    for row in range(6):
        v = 0.3 + 0.21 * row
        lot.field(2.0, v, 2.8, v + 0.13, "#a97544", 0.04, height=2)
        for k in range(6):
            x, y = lot.at(2.09 + 0.125 * k, v + 0.06, 3)
            lot.circle(x, y - 2, 3.2, "#5fae3e")
            lot.circle(x - 0.8, y - 4, 2.1, "#ff9440" if row % 2 else "#a4dd66")
    props.cylinder(lot, 1.72, 0.4, 2, 84, 0.24, "#dfe6ee", texture=9)
    roofs.dome(lot, 1.72, 0.4, 86, 0.25, "#f4604a", ball=False, ribs=3)
    barn = lot.box(0.3, 0.8, 1.5, 1.75, 44, "#d9503f", texture="planks")
    barn.plinth("#efe2cc")
    barn.left.quad(0.38, 0, 0.44, 36, WHITE)
    barn.left.quad(0.41, 0, 0.38, 34, "#b83c30")
    lot.strokes([[barn.left.at(0.41, 0), barn.left.at(0.79, 34)], [barn.left.at(0.79, 0), barn.left.at(0.41, 34)]], WHITE, 2)
    barn.right.windows(2, 15, tall=20)
    front = roofs.gable(barn, "#8c6a55", rise=46, along="v", wall="#d9503f")
    front.window(0.6, 54, width=0.2, tall=14)
    house = lot.box(1.75, 1.78, 2.65, 2.55, 40, LEMON, texture="planks")
    house.left.door(0.45, GREEN)
    house.left.window(0.18, 14, width=0.18, tall=18)
    house.left.window(0.72, 14, width=0.18, tall=18)
    house.right.windows(2, 14, tall=18, flowers="#ff6f91")
    roofs.gable(house, BLUE, rise=32, along="u")
    roofs.chimney(lot, 2.4, 1.98, house.top + 14, 22, smoke=True)
    plants.tree(lot, 0.42, 2.3, 1.1, fruit="#e2463b")
    plants.tree(lot, 0.95, 2.62, 1.0, fruit="#e2463b")
    props.barrel(lot, 1.45, 2.1)
    props.crate(lot, 1.3, 2.3, 0.2, goods="#ff9440")
    plants.bush(lot, 2.78, 2.4, 0.9)
    growth.grow(house)


@building
def row_houses(lot):
    """Three narrow neighbours, each with a mind of its own."""
    lot.pavement()
    for k, (wall, roof, tall) in enumerate((("#f0806c", SLATE, 92), ("#ffe0a3", CORAL, 104), ("#8fcdea", NAVY, 86))):
        u = 0.25 + 0.83 * k
        house = lot.box(u, 0.3, u + 0.82, 1.35, tall, wall, texture="bricks" if k == 0 else None, shadow=k == 2)
        house.plinth("#b9a58c", 7)
        house.left.door(0.6, (GREEN, BLUE, CORAL)[k], tall=32)
        house.left.window(0.25, 14, width=0.22, tall=20, flowers="#ff6f91")
        for floor in range(1, 2 + (tall > 90)):
            house.left.windows(2, 14 + 36 * floor - 2, tall=20, arch=k == 1)
        house.right.windows(3, 50, tall=20)
        house.right.windows(3, 14, tall=20)
        front = roofs.gable(house, roof, rise=34, overhang=0.05, along="v", rows=5, wall=wall)
        front.disc(0.41, tall + 13, 6, WHITE, 0.01)
        front.disc(0.41, tall + 13, 4.4, "#5fb4e6", 0.01)
        roofs.chimney(lot, u + 0.62, 0.65, house.top + 14, 20, smoke=k == 1)
    for u in (0.35, 1.2, 2.0, 2.8):
        plants.round_tree(lot, u, 1.72, 0.85)
    props.lamp(lot, 1.62, 1.8)
    plants.hedge(lot, 2.85, 0.35, 2.85, 1.2, 9)
    growth.grow(house)


@building
def townhouse(lot):
    """Narrow, with a stepped gable as merchants built them."""
    lot.pavement()
    plants.hedge(lot, 0.2, 0.2, 1.7, 0.2)
    tall, roof = 126, "#5a7fb8"
    house = lot.box(0.42, 0.33, 1.42, 1.45, tall, "#e79a7a", texture="bricks")
    house.plinth("#e8dcc6", 8)
    house.left.door(0.5, NAVY, width=0.26, tall=34, arch=True)
    house.left.window(0.19, 16, width=0.18, arch=True, tall=19)
    house.left.window(0.81, 16, width=0.18, arch=True, tall=19)
    house.right.windows(3, 16, arch=True, tall=20)
    for floor in (1, 2):
        house.band(8 + 40 * floor, 3, WHITE)
        house.left.windows(3, 18 + 40 * floor, tall=22, flowers="#ff6f91" if floor == 1 else None)
        house.right.windows(3, 18 + 40 * floor, tall=22)
    roofs.gable(house, roof, rise=52, overhang=0.0, along="v", rows=5)
    steps = [(0, 0), (0, 14), (0.12, 14), (0.12, 27), (0.25, 27), (0.25, 41), (0.38, 41), (0.38, 58)]
    outline = steps + [(1 - along, height) for along, height in reversed(steps)]
    gable = house.left
    gable.shape([(along, tall + height) for along, height in outline], light("#d9c3a8", 0.8), -0.05)
    gable.shape([(along, tall + height) for along, height in outline], lot.gradient("#f0ac8c", "#e79a7a"), 0.01)
    for along, height in steps[1::2]:
        for side in (along, 1 - along - 0.13):
            gable.quad(side, tall + height - 2, 0.13 if along < 0.3 else 0.24, 3.5, WHITE, 0.02)
    gable.window(0.5, tall + 16, width=0.2, tall=17, arch=True, lit=True)
    roofs.chimney(lot, 1.2, 0.75, house.top + 14, 30, smoke=True)
    plants.round_tree(lot, 0.45, 1.72, 0.95)
    plants.round_tree(lot, 1.42, 1.72, 0.95)
    plants.bush(lot, 1.74, 0.6, 0.9, flowers="#ffffff")
    plants.bush(lot, 1.74, 1.0, 0.9, flowers="#ff6f91")
    growth.grow(house)


@building
def villa(lot):
    """White walls, warm tiles, a pool and palms."""
    lot.lawn()
    plants.hedge(lot, 0.2, 0.2, 2.75, 0.2)
    plants.hedge(lot, 0.2, 0.2, 0.2, 2.7)
    plants.cypress(lot, 0.42, 0.5, 1.1)
    tower = lot.box(1.75, 0.45, 2.45, 1.15, 98, WHITE)
    tower.left.window(0.35, 64, arch=True)
    tower.right.window(0.35, 64, arch=True)
    roofs.hip(tower, "#f08a4b", rise=30, overhang=0.1, rows=4)
    house = lot.box(0.55, 0.6, 2.0, 1.55, 52, WHITE)
    house.plinth("#e7cfa8")
    house.left.windows(4, 16, arch=True, tall=18, skip=(2,))
    house.left.door(0.88, WOOD, width=0.26, arch=True, tall=30)
    house.right.windows(2, 16, arch=True, tall=18)
    roofs.hip(house, "#f08a4b", rise=36)
    lot.field(0.45, 1.75, 2.75, 2.8, light(PAVING, 0.9), 0.08, height=1)
    lot.field(0.45, 1.75, 2.75, 2.8, "#f7ead2", 0.08, height=3)
    props.water(lot, 0.7, 1.95, 1.9, 2.6, rim="#ffffff", corner=0.2)
    props.parasol(lot, 2.3, 2.15, CORAL, size=0.95)
    plants.palm(lot, 2.55, 1.5, 1.2, 8)
    plants.palm(lot, 0.35, 2.55, 1.0, -6)
    plants.bush(lot, 2.6, 2.72, 0.8, flowers="#ff6f91")
    with lot.from_level(4):
        roofs.dormer(house)
    with lot.from_level(7):
        props.lamp(lot, 0.62, 2.72, 30)
        props.lamp(lot, 2.02, 2.72, 30)
        props.parasol(lot, 2.35, 2.6, GOLD, size=0.9)
    growth.grow(tower, levels=())


@building
def brick_loft(lot):
    lot.pavement()
    loft = lot.box(0.3, 0.3, 1.65, 1.5, 118, BRICK, texture="bricks")
    loft.plinth("#8a6a5a", 8)
    for floor in range(3):
        loft.left.windows(3, 14 + 36 * floor, width=0.3, tall=24, frame="#4b5d7a", skip=(1,) if floor == 0 else ())
        loft.right.windows(3, 14 + 36 * floor, width=0.28, tall=24, frame="#4b5d7a")
    loft.left.door(0.68, TEAL, width=0.3, frame="#4b5d7a")
    loft.left.awning(0.44, 0.48, 48, TEAL, out=0.16, drop=8)
    roofs.flat(loft, "#a5563f", floor="#cbb7a6")
    for u, v in ((0.58, 0.56), (0.96, 0.56), (0.58, 0.94), (0.96, 0.94)):
        lot.post(u, v, loft.roof, loft.roof + 30, "#6b4a35", 4)
    props.cylinder(lot, 0.76, 0.74, loft.roof + 26, 40, 0.34, "#b9793f", texture=12)
    roofs.cone(lot, 0.76, 0.74, loft.roof + 66, 0.38, 24, "#8a5a3a")
    props.vent(lot, 1.2, 0.6, loft.roof, 0.22)
    plants.tree(lot, 1.8, 1.75, 0.8)
    plants.bush(lot, 0.3, 1.75, 0.8)
    growth.grow(loft, TEAL, top=(0.76, 0.74, loft.roof + 88))


@building
def apartment_block(lot):
    """Flats whose terraces rise like stairs."""
    lot.pavement()
    lot.field(0.15, 1.5, 2.85, 1.88, LAWN, 0.08, height=4)
    tops = []
    for step, (u0, u1) in enumerate(((0.3, 1.12), (1.12, 1.9), (1.9, 2.7))):
        floors = 4 - step
        block = lot.box(u0, 0.3, u1, 1.35, 14 + 38 * floors, CREAM, shadow=step == 2)
        block.plinth("#c9b79b", 10)
        for floor in range(floors):
            height = 16 + 38 * floor
            block.left.windows(2, height, margin=0.08, width=0.2, tall=20, skip=(0, 1) if floor == 0 and step == 1 else ())
            block.right.windows(3, height, tall=20)
            if floor:
                block.left.balcony(0.08, 0.6, height - 3, ORANGE, flowers="#ff8fb8" if (floor + step) % 2 else None)
        if step == 1:
            block.left.door(0.39, ORANGE, width=0.32)
            block.left.awning(0.16, 0.46, 50, ORANGE, out=0.2, drop=7)
        roofs.flat(block, ORANGE)
        tops.append(block)
    rooftops.tank(lot, 0.56, 0.62, tops[0].roof)
    rooftops.aerial(lot, 0.92, 1.1, tops[0].roof)
    rooftops.laundry(lot, 1.2, 0.75, tops[1].roof, 0.6)
    rooftops.deck(lot, 2.0, 0.45, 2.6, 1.2, tops[2].roof, ORANGE)
    for u in (0.35, 0.85, 2.05, 2.6):
        plants.tree(lot, u, 1.7, 0.72)
    props.bench(lot, 1.3, 1.72)
    growth.grow(tops[0], ORANGE, top=(0.56, 0.62, tops[0].roof + 46))


@building
def garden_tower(lot):
    """A tower whose balconies are full of trees."""
    lot.lawn()
    tower = lot.box(0.4, 0.4, 1.55, 1.5, 196, WHITE)
    tower.plinth("#cdd6de", 10)
    for floor in range(5):
        height = 14 + 37 * floor
        tower.left.windows(3, height, width=0.28, tall=23, bars=False)
        tower.right.windows(3, height, width=0.28, tall=23, bars=False)
        for wall, start in ((tower.left, 0.06 + 0.42 * (floor % 2)), (tower.right, 0.5 - 0.44 * (floor % 2))):
            if floor:
                wall.ledge(start, 0.6, height - 6, 4, "#f3efe6", 0.17)
                for k in range(4):
                    x, y = wall.at(start + 0.09 + 0.14 * k, height + 1, 0.14)
                    green = wall.shade(LEAF if k % 2 else HEDGE)
                    lot.circle(x, y - 2 - 3 * (k % 2), 6.5 + k % 2,
                               lot.gradient(light(green, 1.3), green, light(green, 0.8), radial=True))
    tower.left.door(0.57, GREEN, width=0.3)
    roofs.flat(tower, "#7cc05a", floor="#a8de6e")
    for u, v, size in ((0.7, 0.62, 0.75), (1.2, 0.7, 0.6), (0.7, 1.15, 0.6), (1.2, 1.2, 0.72)):
        plants.tree(lot, u, v, size, height=tower.roof)
    plants.tree(lot, 0.3, 1.7, 0.7)
    plants.bush(lot, 1.76, 0.6, 0.9, flowers="#ff8fb8")
    plants.tree(lot, 1.72, 1.68, 0.8)
    props.butterfly(lot, 1.0, 1.2, tower.roof + 34, "#ff9fc4")
    growth.grow(tower, GREEN, top=(0.95, 0.95, tower.roof + 44))


@building
def sky_tower(lot):
    """Glass up to the clouds."""
    lot.pavement()
    for u, v in ((0.35, 0.4), (2.62, 0.4)):
        plants.tree(lot, u, v, 0.8)
    hall = lot.box(0.5, 0.5, 2.5, 2.4, 30, "#eaf1f7")
    hall.left.shop_window(0.1, 0.7, 6, 20, lit=True)
    hall.left.shop_window(1.2, 0.7, 6, 20, lit=True)
    hall.left.door(1.0, BLUE, width=0.24, tall=24)
    hall.right.shop_window(0.15, 1.6, 6, 20, lit=True)
    roofs.flat(hall, "#9fb6cc")
    shaft = lot.box(0.78, 0.78, 2.22, 2.12, 150, "#7fc4ea", base=hall.roof, texture="glass", shadow=False)
    shaft.band(147, 5, "#f2f7fb", 0.05)
    upper = lot.box(0.95, 0.95, 2.05, 1.95, 80, "#7fc4ea", base=shaft.top + 5, texture="glass", shadow=False)
    upper.band(77, 5, "#f2f7fb", 0.05)
    top = lot.box(1.18, 1.18, 1.82, 1.72, 26, "#dfeaf3", base=upper.top + 5, shadow=False)
    x, y = lot.at(1.5, 1.45, top.top)
    lot.line([(x, y), (x, y - 52)], "#dfe8f0", 3.5)
    lot.circle(x, y - 54, 4, lot.gradient("#ffb3a6", "#e2463b", radial=True))
    for u, v in ((0.4, 2.7), (1.0, 2.72), (2.0, 2.72), (2.72, 1.2), (2.72, 2.0)):
        plants.round_tree(lot, u, v, 0.95)
    props.beacon(lot, x, y - 54)
    with lot.from_level(4):
        growth.lights(hall.left, 27)
        growth.lights(hall.right, 27)
    with lot.from_level(7):
        for wall in (upper.left, upper.right):
            growth.lights(wall, 78, "#8fdcf5")
            growth.lights(wall, 2, "#8fdcf5")
    growth.grow(top, levels=(), top=(1.5, 1.45, top.top + 56))


@building
def tree_house(lot):
    lot.lawn()
    plants.bush(lot, 0.35, 0.4, 1.0)
    plants.bush(lot, 1.6, 0.35, 1.0, flowers="#ffd44d")
    x, y = lot.at(0.95, 0.95)
    lot.round_shadow(0.95, 0.95, 44)
    lot.blob([(x - 20, y + 4), (x + 20, y + 4), (x + 12, y - 30), (x + 15, y - 92), (x - 15, y - 92), (x - 12, y - 30)],
             lot.gradient("#b97a4c", "#8a5633", angle=0))
    for dx, dy, r in ((36, -106, 32), (-38, -106, 32), (2, -136, 42)):
        plants.crown(lot, x + dx, y + dy, r, LEAF)
    lot.box(0.45, 0.45, 1.55, 1.55, 5, "#d9a463", base=52, texture="planks", shadow=False)
    hut = lot.box(0.62, 0.6, 1.4, 1.28, 34, "#efc287", base=57, texture="planks", shadow=False)
    hut.left.door(0.24, CORAL, width=0.2, tall=25, step=False)
    hut.left.window(0.57, 11, width=0.18, tall=13)
    hut.right.window(0.34, 11, width=0.2, tall=14, flowers="#ff6f91")
    roofs.gable(hut, GREEN, rise=26, overhang=0.1, along="u", rows=4)
    for u in (0.47, 0.82, 1.18, 1.53):
        lot.post(u, 1.53, 57, 68, "#a9683a", 2)
        lot.post(1.53, u, 57, 68, "#a9683a", 2)
    lot.strokes([[lot.at(0.47, 1.53, 68), lot.at(1.53, 1.53, 68), lot.at(1.53, 0.47, 68)]], "#c98343", 2.6)
    a, b = lot.at(1.0, 1.56, 52), lot.at(1.0, 1.62, 0)
    for shift in (-6, 6):
        lot.line([(a[0] + shift, a[1]), (b[0] + shift, b[1])], "#a9683a", 2.2)
    for k in range(1, 7):
        height = a[1] + (b[1] - a[1]) * k / 7
        lot.line([(a[0] - 6, height), (a[0] + 6, height)], "#d9a463", 2.2)
    plants.bush(lot, 1.75, 1.2, 0.9, flowers="#ff6f91")
    plants.flowers(lot, 0.4, 1.7)
    plants.flowers(lot, 1.55, 1.78)
    props.swing(lot, *lot.at(0.62, 1.62, 50), 34)
    with lot.from_level(7):
        nest = lot.box(1.0, 0.45, 1.45, 0.85, 22, "#efc287", base=104, texture="planks", shadow=False)
        nest.left.window(0.22, 6, width=0.16, tall=11, lit=True, bars=False)
        nest.right.window(0.2, 6, width=0.16, tall=11, lit=True, bars=False)
        roofs.hip(nest, CORAL, rise=22, overhang=0.08, rows=3)
    growth.grow(hut, levels=(4,), top=(0.95, 0.95, 176))


@building
def houseboat(lot):
    x, y = lot.at(1.0, 0.55, -2)
    lot.ellipse(x, y + 6, 84, 26, "#ffffff", 0.35)
    hull = [(0.1, 0.5), (0.3, 0.2), (1.7, 0.2), (1.92, 0.5), (1.7, 0.8), (0.3, 0.8)]
    for height in range(12):
        lot.flat(hull, light("#d8503f", 0.66 + 0.02 * height), height=height)
    lot.flat(hull, WHITE, height=12)
    lot.flat([(0.16, 0.5), (0.33, 0.25), (1.68, 0.25), (1.86, 0.5), (1.68, 0.75), (0.33, 0.75)], "#e0b07a", height=12.5)
    cabin = lot.box(0.45, 0.3, 1.45, 0.7, 28, "#f7fbff", base=12, texture="planks", shadow=False)
    cabin.left.windows(4, 9, tall=11, width=0.14, skip=(1,), bars=False)
    cabin.left.door(0.38, BLUE, width=0.17, tall=21, step=False)
    cabin.right.window(0.2, 9, width=0.16, tall=11)
    roofs.gable(cabin, BLUE, rise=15, overhang=0.07, along="u", rows=3)
    plants_x, plants_y = lot.at(1.62, 0.55, 13)
    for k in range(3):
        lot.circle(plants_x + 5 * k - 5, plants_y - 4, 4, light(HEDGE, 0.9 + 0.1 * k))
        lot.circle(plants_x + 5 * k - 5, plants_y - 7, 2, "#ff8fb8")
    props.flag(lot, 0.24, 0.5, CORAL, 34, height=12)
    for turn in lot.moving(6, 1.8, lot.at(0.25, 0.95)):
        for k in range(2):
            way = (turn + k / 2) % 1
            lot.path(f"M{-22 - 6 * way:.1f} {-6 + 3 * way:.1f}Q{-6 - 4 * way:.1f} {4 + 5 * way:.1f} {18 + 4 * way:.1f} {10 + 5 * way:.1f}",
                     "none", 0.7 * (1 - way), WHITE, 1.8)
    growth.grow(cabin)


@building
def chalet(lot):
    """Dark wood, white snow, a warm fire."""
    lot.lawn("#f0f8fd")
    plants.pine(lot, 0.32, 0.35, 1.15, snow=True)
    plants.pine(lot, 1.7, 0.3, 0.9, snow=True)
    props.path(lot, 0.8, 1.45, 1.05, 1.95, "#dbe7f0")
    house = lot.box(0.42, 0.42, 1.52, 1.48, 30, STONE, texture="stones")
    house.left.door(0.52, CORAL, tall=25)
    house.left.windows(3, 9, tall=13, width=0.18, skip=(1,), lit=True)
    house.right.windows(2, 9, tall=13, width=0.18, lit=True)
    upper = lot.box(0.38, 0.38, 1.56, 1.52, 34, "#a8693f", base=house.top, texture="logs", shadow=False)
    upper.left.windows(3, 11, tall=17, width=0.2, lit=True)
    upper.left.balcony(0.1, 0.98, 3, "#d99a5f", flowers="#e2463b")
    upper.right.windows(2, 11, tall=17, width=0.2, shutters=GREEN)
    roofs.gable(upper, "#fafdff", rise=46, overhang=0.16, along="v", wall="#a8693f", rows=3)
    roofs.chimney(lot, 1.25, 0.8, upper.top + 16, 24, smoke=True)
    plants.pine(lot, 1.76, 1.5, 0.85, snow=True)
    plants.bush(lot, 0.3, 1.7, 0.9, colour="#e6f2fa")
    growth.grow(upper)


@building
def mansion(lot):
    """Columns, wings and a fountain: somebody has arrived."""
    lot.lawn()
    plants.hedge(lot, 0.2, 0.2, 3.75, 0.2, 13)
    plants.hedge(lot, 0.2, 0.2, 0.2, 2.7, 13)
    props.path(lot, 1.75, 1.6, 2.25, 2.95, "#f3e3c3")
    for u in (0.45, 2.75):
        wing = lot.box(u, 0.6, u + 0.85, 1.5, 66, CREAM, shadow=u > 1)
        wing.plinth()
        wing.floors(2, 14, 30, 2, 2, tall=17)
        roofs.hip(wing, "#6f86a8", rise=30, overhang=0.07, rows=4)
        if u < 1:
            main = lot.box(1.2, 0.5, 2.85, 1.62, 82, "#fff6e2")
            main.plinth()
            main.left.windows(5, 50, tall=20, arch=True)
            main.left.windows(5, 13, tall=20, skip=(2,))
            main.left.door(0.82, WOOD, width=0.34, tall=34, arch=True)
            main.left.pillars(6, 82, width=0.07, out=0.2, margin=0.28)
            main.left.ledge(0.22, 1.22, 80, 6, WHITE, 0.24)
            front = [main.left.at(a, h, 0.24) for a, h in ((0.2, 86), (1.46, 86), (0.83, 112))]
            roofs.hip(main, "#6f86a8", rise=42, overhang=0.08)
            lot.polygon(front, WHITE)
            lot.polygon([main.left.at(a, h, 0.24) for a, h in ((0.36, 89), (1.3, 89), (0.83, 107))], "#ffe9bd")
            lantern(lot, main.peak.u, main.peak.v, main.peak.height - 8)
        for v in (0.85, 1.3):
            roofs.chimney(lot, u + (0.14 if u < 1 else 0.72), v, wing.top + 6, 36)
    props.water(lot, 1.55, 2.15, 2.45, 2.75, rim=WHITE, corner=0.28)
    x, y = lot.at(2.0, 2.45, 6)
    lot.line([(x, y), (x, y - 14)], "#ffffff", 5)
    lot.ellipse(x, y - 14, 13, 5, "#ffffff")
    lot.ellipse(x, y - 15, 11, 4, "#8fdcf5")
    lot.strokes([[(x, y - 15), (x + dx * 0.6, y - 29), (x + dx, y - 14)] for dx in (-10, -4, 4, 10)], "#d9f4ff", 2)
    for u in (0.6, 1.1, 2.9, 3.4):
        plants.cypress(lot, u, 1.95, 0.9)
    for u in (0.5, 0.9, 3.1, 3.55):
        plants.bush(lot, u, 2.6, 0.9, flowers="#ff6f91" if u < 2 else "#ffffff")
    with lot.from_level(4):
        roofs.dormer(main, 0.42)
        roofs.dormer(main, 1.24)
    growth.turret(main)
    growth.grow(main, levels=(), top=(main.peak.u, main.peak.v, main.peak.height + 48))


def lantern(lot, u, v, height):
    """A round room of glass on the ridge, with a green dome."""
    props.cylinder(lot, u, v, height, 26, 0.24, "#fff6e2")
    props.round_windows(lot, u, v, height + 5, 0.24, 15, 2, 6)
    roofs.dome(lot, u, v, height + 26, 0.27, "#5fb8a0", ribs=4)


@building
def desert_house(lot):
    """Clay walls keep the heat out."""
    lot.lawn("#f6d894")
    house = lot.box(0.35, 0.35, 1.3, 1.45, 50, "#f0b780")
    house.left.windows(2, 24, tall=14, width=0.16, frame="#fbe3bf")
    house.left.quad(0.02, 43, 0.9, 3, "#3aa8a0")
    roofs.flat(house, "#f0b780", floor="#f8d9ae", overhang=0.02, rim=3)
    props.cylinder(lot, 0.72, 0.72, house.roof, 12, 0.24, "#f5c894")
    roofs.dome(lot, 0.72, 0.72, house.roof + 12, 0.25, "#3fb5ad", ribs=3)
    low = lot.box(1.1, 0.62, 1.72, 1.6, 34, "#f7c691")
    low.left.door(0.3, TEAL, width=0.24, tall=22, arch=True, frame="#fbe3bf")
    low.right.windows(2, 12, tall=12, width=0.17, arch=True, frame="#fbe3bf")
    for along in (0.2, 0.5, 0.8):
        low.right.symbol([(-0.5, -0.5), (0.5, -0.5), (0.5, 0.5), (-0.5, 0.5)], along, 31, 3.4, "#9a6240", 0.05)
    roofs.flat(low, "#f7c691", floor="#f8d9ae", overhang=0.02, rim=3)
    plants.palm(lot, 0.4, 1.7, 0.95, -6)
    plants.cactus(lot, 1.78, 1.78)
    props.barrel(lot, 0.95, 1.7, "#e28f5a")
    rooftops.laundry(lot, 0.5, 1.25, house.roof, 0.6)
    growth.grow(low, TEAL, levels=(4,), top=(0.72, 0.72, house.roof + 44))
    with lot.from_level(7):
        props.cylinder(lot, 1.42, 0.85, low.roof, 20, 0.17, "#f5c894")
        roofs.dome(lot, 1.42, 0.85, low.roof + 20, 0.18, "#3fb5ad", ribs=2)
