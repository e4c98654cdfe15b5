"""A walk by the sea, in the colours of sweets."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

MINT_ICE, LILAC, APRICOT, BABY = "#bff0dd", "#dcc9f7", "#ffd9b8", "#c3e6fb"


@building
def macaron_bar(lot):
    """Four macarons make a tower."""
    lot.pavement("#f3ecf7")
    for k, (tone, cream) in enumerate((("#ff9fbe", "#fff3e2"), ("#8fe0c4", "#fffaf0"), ("#c9a8f0", "#fff3e2"))):
        base = 2 + 36 * k
        radius = 0.76 - 0.1 * k
        for height, tall, wide, colour in ((base, 14, radius, tone), (base + 13, 9, radius * 0.93, cream)):
            props.cylinder(lot, 1, 1, height, tall, wide, colour)
        props.cylinder(lot, 1, 1, base + 22, 8, radius, tone)
        roofs.dome(lot, 1, 1, base + 30, radius, tone, squash=0.2, ribs=0, ball=False)
    x, y = lot.at(1.54, 1.54, 4)
    props.round_door(lot, x, y, "#8a4a66", 9, 28)
    props.bent_panes(lot, x, y, 14)
    cherry = lot.at(1, 1, 118)
    lot.circle(cherry[0], cherry[1] - 6, 9, lot.gradient("#ff8a80", "#d0283a", radial=True))
    lot.path("M0 -14C2 -24 8 -28 13 -29", "none", 1, "#4f9e3c", 2.4, at=cherry)
    props.parasol(lot, 0.3, 1.7, "#c9a8f0", size=0.75)
    props.butterfly(lot, 1.6, 0.9, 84, "#ff8fb5")
    with lot.from_level(4):
        props.parasol(lot, 1.75, 0.35, "#8fe0c4", size=0.75)
    with lot.from_level(7):
        for k in range(9):
            a = math.pi * (k + 0.5) / 9
            px, py = lot.at(1, 1, 68)
            lot.circle(px + 46 * math.cos(a), py + 23 * math.sin(a), 4, ("#ffd44d", "#ff6f91", "#7fd4e8")[k % 3])
    growth.treasure(lot, 1, 1, 136)


@building
def candy_terrace(lot):
    """Three narrow houses with curved gables."""
    lot.pavement("#f1e9df")
    for k, (wall, roof, door) in enumerate(((LILAC, "#a884dc", "#ffffff"), (MINT_ICE, "#58c2a0", "#ff9fbe"),
                                            (APRICOT, "#f59a6a", "#6ab8fa"))):
        u0 = 0.25 + 0.85 * k
        tall = (96, 82, 104)[k]
        house = lot.box(u0, 0.3, u0 + 0.83, 1.5, tall, wall)
        house.plinth("#e3d6c6")
        house.left.door(0.22, door, tall=30)
        house.left.shop_window(0.42, 0.32, tall=24)
        for floor in range(1, 1 + (tall - 14) // 40):
            house.left.windows(2, 14 + 38 * floor, margin=0.08, width=0.2, tall=22,
                               flowers=("#ff8fb5", "#ffffff", "#ffd44d")[k])
        for floor in range(1 + (tall - 14) // 40):
            house.right.windows(3, 14 + 38 * floor, margin=0.1, width=0.2, tall=22)
        roofs.gable(house, roof, rise=34, overhang=0.05, along="v", rows=4, wall=wall)
        wave = [(0.83 * s, house.left.height + 46 * math.sin(math.pi * s) ** 0.6 + 4 * math.sin(5 * math.pi * s) ** 2)
                for s in
                (step / 16 for step in range(17))]
        house.left.shape([(0, house.left.height), *wave, (0.83, house.left.height)], house.left.shade(wall), 0.05)
        lot.line([house.left.at(*p, 0.05) for p in wave], "#fffaf0", 4)
        house.left.window(0.415, house.left.height + 8, width=0.2, tall=16, arch=True, lit=True, bars=False)
    roofs.chimney(lot, 1.9, 0.6, 132, 22, "#e8a58a", smoke=True)
    plants.round_tree(lot, 0.35, 1.8, 0.8)
    props.bench(lot, 1.4, 1.78)
    props.lamp(lot, 2.1, 1.82, 42)
    growth_of_terrace(lot)


def growth_of_terrace(lot):
    with lot.from_level(4):
        for u in (0.75, 1.0, 2.4, 2.65):
            plants.bush(lot, u, 1.82, 0.75, flowers="#ff8fb5")
    with lot.from_level(7):
        for k, tone in enumerate(("#ff9fbe", "#8fe0c4", "#c9a8f0")):
            props.flag(lot, 0.66 + 0.85 * k, 1.45, tone, 34, height=(140, 126, 148)[k])
    growth.treasure(lot, 2.365, 1.52, 158)


@building
def sea_pavilion(lot):
    """Domes over a dance floor at the end of the promenade."""
    lot.pavement("#e9dff2")
    lot.box(0.25, 0.25, 3.75, 2.75, 10, "#fff5ea")
    hall = lot.box(0.6, 0.5, 3.4, 2.0, 58, "#fff3f7", base=12)
    for wall, tone in ((hall.left, "#ff9fbe"), (hall.right, "#8fe0c4")):
        wall.windows(round(wall.length / 0.4), 8, margin=0.1, width=0.26, tall=32, arch=True, lit=True)
    roofs.flat(hall, BABY, floor="#ffe9d2")
    for u, v, radius, tone in ((1.0, 1.25, 0.36, "#ffb3cf"), (3.0, 1.25, 0.36, "#a8e6cf"), (2.0, 1.25, 0.6, "#c9b0f2")):
        props.cylinder(lot, u, v, hall.roof, 18 if radius < 0.5 else 32, radius * 0.94, "#fffaf4")
        roofs.dome(lot, u, v, hall.roof + (18 if radius < 0.5 else 32), radius, tone, squash=1.15)
    for k in range(22):
        u, v = 0.46 + 0.28 * (k // 2), 2.04 + 0.28 * (k % 2)
        lot.field(u, v, u + 0.28, v + 0.28, ("#ffd3e0", "#cdf1e2", "#e3d4f8")[(k // 2 + k % 2) % 3], height=12)
    for k, (u, coats) in enumerate(((0.95, ("#3d84e6", "#ff6f91")), (2.0, ("#9257cf", "#ffc533")), (3.05, ("#2bb5a6", "#f4604a")))):
        x, y = lot.at(u, 2.34, 12)
        for turn in lot.moving(8, 2.4, (x, y)):  # a waltz
            for side, coat in zip((-1, 1), coats):
                props.person(lot, 4.6 * side, 2.3 * side, coat, k + side, arms=3, size=0.9)
            lot.shift = 7 * math.sin(math.tau * turn), 3.5 * math.cos(math.tau * turn)
    with lot.from_level(0):
        props.railing(lot, (0.4, 2.68), (3.62, 2.68), 8, 22, "#ffffff", 3, height=12)
    for u, tone in ((0.8, "#ff8fb5"), (2.0, "#6ab8fa"), (3.2, "#ffd44d")):
        props.flag(lot, u, 2.62, tone, 54, height=12)
    with lot.from_level(4):
        for turn in lot.moving(4, 1.2):
            for k in range(15):
                px, py = lot.at(0.4 + 0.23 * k, 2.65, 37 - 5 * math.sin(math.pi * (k % 5) / 4))
                lot.circle(px, py, 2.6, "#fff6b0"
                           if (k + round(4 * turn)) % 4 == 0 else ("#ff9fbe", "#8fe0c4", "#c9a8f0")[k % 3])
    with lot.from_level(7):
        growth.garden(hall)
    growth.treasure(lot, 2.0, 1.25, 172)


@building
def gumball_machine(lot):
    """One coin, one colour."""
    lot.pavement("#f3ecf7")
    props.cylinder(lot, 0.5, 0.5, 3, 7, 0.3, "#ff9fbe")
    props.cylinder(lot, 0.5, 0.5, 10, 20, 0.19, "#ff8fb5")
    x, y = lot.at(0.5, 0.5, 50)
    lot.circle(x, y, 23, lot.gradient("#ffffff", "#d3ecfa"))
    for k in range(24):
        a, r = k * 2.4, 17.5 * math.sqrt((k + 0.5) / 24)
        px, py = x + r * math.cos(a), y + 3 + 0.85 * r * math.sin(a)
        tone = ("#ff6f91", "#ffd44d", "#7fd4e8", "#8fe0c4", "#c9a8f0")[k % 5]
        lot.circle(px, py, 4.4, lot.gradient(light(tone, 1.3), tone, radial=True))
    lot.path("M-16 -8C-13 -16 -6 -19 0 -18", "none", 0.8, "#ffffff", 3.6, at=(x, y))
    lot.rounded(x - 12, y - 27, 24, 7, 3, "#ff8fb5")
    lot.circle(x, y - 29, 4, GOLD)
    slot = lot.at(0.62, 0.62, 18)
    lot.circle(*slot, 5, "#ffffff")
    lot.line([(slot[0] - 3, slot[1]), (slot[0] + 3, slot[1])], "#c98aa5", 1.8)
    for turn in lot.moving(10, 1.4, lot.at(0.66, 0.66, 12), rest=2):
        lot.circle(0, 0, 3.8, "#ffd44d")
        lot.shift = 9 * turn, 9 * turn - 7 * math.sin(math.pi * turn)
