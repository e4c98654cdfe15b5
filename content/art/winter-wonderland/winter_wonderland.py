"""A kingdom of ice and sugar."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

ICE, DEEP_ICE = "#cdeefc", "#6db6e8"


def spire(lot, u, v, base, tall, radius, roof="#7fa8f5", rise=None):
    """A slender tower of ice."""
    props.cylinder(lot, u, v, base, tall, radius, ICE, texture=26)
    x, y = lot.at(u, v, base + tall * 0.62)
    props.arch(lot, x, y + 8)
    roofs.cone(lot, u, v, base + tall, radius * 1.28, rise or tall * 0.75, roof)


@building
def ice_palace(lot):
    """Towers of ice around a hall, and a light that plays in them."""
    lot.lawn("#e3f2fb")
    spire(lot, 0.75, 0.75, 2, 118, 0.26)
    spire(lot, 3.2, 0.75, 2, 104, 0.26)
    spire(lot, 2.0, 1.25, 2, 190, 0.4, "#5a78e6", 96)
    hall = lot.box(0.75, 1.1, 3.25, 2.7, 72, ICE, texture="glass")
    hall.left.door(1.25, DEEP_ICE, width=0.46, tall=44, arch=True)
    hall.left.windows(5, 18, width=0.26, tall=34, arch=True, lit=True, skip=(2,))
    hall.right.windows(3, 18, width=0.28, tall=34, arch=True, lit=True)
    roofs.flat(hall, "#8fc4f7", floor="#f4fbff")
    for k in range(6):
        for u, v in ((0.9 + 0.44 * k, 2.66), (3.2, 1.2 + 0.28 * k)):
            x, y = lot.at(u, v, hall.roof)
            lot.polygon([(x - 7, y), (x, y - 22), (x + 7, y)], lot.gradient("#ffffff", "#a5d8f5"))
    spire(lot, 0.8, 2.75, 2, 100, 0.28)
    spire(lot, 3.25, 2.75, 2, 112, 0.28)
    props.path(lot, 1.8, 2.95, 2.2, 3.95, "#d6e8f5")
    for u in (1.4, 2.6):
        plants.pine(lot, u, 3.5, 0.95, snow=True)
    for k, place in enumerate(((0.8, 2.75, 62), (3.25, 2.75, 74), (2.0, 1.25, 150), (1.3, 2.7, 40), (3.25, 1.6, 60),
                               (2.6, 2.7, 58))):
        props.glitter(lot, *lot.at(*place), size=14, seconds=1.6, rest=1.2 + 0.5 * k)
    with lot.from_level(4):
        for u, v in ((0.5, 3.6), (3.5, 3.6)):
            props.cylinder(lot, u, v, 2, 26, 0.1, ICE)
            props.beacon(lot, *lot.at(u, v, 34), "#8fd0ff", 6, 2.4)
    with lot.from_level(7):
        for u, v, height in ((0.8, 2.75, 178), (3.25, 2.75, 196)):
            props.flag(lot, u, v, "#5a78e6", 22, height=height)
    growth.treasure(lot, 2.0, 1.25, 288)


@building
def gingerbread_house(lot):
    """Everything on it can be eaten."""
    lot.lawn("#e3f2fb")
    house = lot.box(0.4, 0.35, 1.6, 1.5, 52, "#c98648")
    for wall in (house.left, house.right):
        for k in range(round(wall.length / 0.16)):
            x, y = wall.at(0.08 + 0.16 * k, 5, 0.03)
            lot.circle(x, y, 4.2, ("#ff6f91", "#ffffff", "#7fd4e8", "#ffd44d")[k % 4])
        wall.window(wall.length * 0.78, 20, width=0.22, tall=18, lit=True)
    house.left.window(0.24, 20, width=0.22, tall=18, lit=True)
    house.left.door(0.6, "#7a4128", width=0.24, tall=32, arch=True)
    roofs.gable(house, "#fff6ee", rise=54, overhang=0.16, along="v")
    for row in range(4):
        for k in range(6):
            v, share = 0.32 + 0.24 * k, 0.14 + 0.22 * row
            x, y = lot.at(1.76 - 0.76 * share, v, 54 + 63 * share)
            lot.circle(x, y - 1, 3.6, ("#ff6f91", "#8fdc7a", "#ffd44d", "#7fd4e8")[(k + row) % 4])
    for u, v in ((0.25, 1.75), (1.75, 0.25), (1.75, 1.78)):
        x, y = lot.at(u, v, 2)
        lot.line([(x, y), (x, y - 32)], "#ffffff", 5)
        lot.path(f"M0 0V-32", "none", 1, "#e2463b", 5, at=(x, y), dash="4 4")
        lot.circle(x, y - 38, 9, "#ffffff")
        lot.path("M-6 -38A6 6 0 0 1 6 -38M-3 -36A3 3 0 0 0 4 -36", "none", 1, "#e2463b", 3, at=(x, y))
    roofs.chimney(lot, 1.25, 0.65, 84, 24, "#e2463b", smoke=True)
    with lot.from_level(4):
        props.garland(lot, [house.left.at(along, house.left.height + 2, 0.2) for along in (-0.1, 0.6, 1.3)])
    with lot.from_level(7):
        for k in range(9):
            lot.circle(*lot.at(1.0, 0.25 + 0.17 * k, 118), 4, ("#e2463b", "#3f9a5a")[k % 2])
    growth.treasure(lot, 1.0, 1.0, 120)


@building
def aurora_dome(lot):
    """Inside it the northern lights dance all day."""
    lot.pavement("#dfe9f5")
    props.cylinder(lot, 1.5, 1.5, 3, 16, 1.12, "#f4fbff", texture=8)
    x, y = lot.at(1.5, 1.5, 19)
    lot.path("M-76 0C-76 -108 76 -108 76 0A76 38 0 0 1 -76 0z", lot.gradient("#1f2f6e", "#3b55a8", "#6f8fd6"), at=(x, y))
    for k in range(14):
        lot.circle(x - 40 + 80 * (k * 0.618 % 1), y - 10 - 46 * (k * 0.382 % 1), 1.1, "#ffffff", 0.9)
    for turn in lot.moving(12, 4.2, (x, y)):
        for tone, height, shift in (("#7ff2c0", -22, 0), ("#8fd0ff", -36, 0.33), ("#d79cff", -48, 0.66)):
            wide, ends = 70 * math.sqrt(1 - (height / 80) ** 2), [math.sin(math.pi * k / 16) for k in range(17)]
            wave = [(wide * (k / 8 - 1), height + 6 * math.sin(math.tau * (turn + shift) + k * 0.7)) for k in range(17)]
            lot.polygon([*wave, *((px, py - 19 * end) for (px, py), end in zip(wave[::-1], ends))], lot.gradient((tone, 0.85), (tone, 0.1)))
    with lot.from_level(0):
        lot.path("M-76 0C-76 -108 76 -108 76 0", "none", 0.8, "#ffffff", 3, at=(x, y))
        for bend in (-40, 0, 40):
            lot.path(f"M0 -81C{bend} -81 {bend * 1.3} -30 {bend * 1.2} {36 - abs(bend) * 0.15}", "none", 0.35, "#ffffff", 2,
                     at=(x, y))
        lot.path("M-55 -34C-50 -56 -38 -66 -26 -71", "none", 0.7, "#ffffff", 5, at=(x, y))
        px, py = lot.at(2.3, 2.3, 3)
        lot.path("M-15 2V-20A15 15 0 0 1 15 -20V2z", "#f4fbff", at=(px, py))
        lot.path("M-9 2V-18A9 9 0 0 1 9 -18V2z", lot.gradient("#ffe7a3", "#f0a84a"), at=(px, py))
    for u, v in ((0.25, 2.6), (2.7, 0.3)):
        plants.pine(lot, u, v, 0.9, snow=True)
    with lot.from_level(4):
        for u, v in ((1.5, 2.85), (2.85, 1.5)):
            props.lamp(lot, u, v, 44)
    with lot.from_level(7):
        for u, v in ((0.9, 2.8), (2.8, 0.9)):
            props.flag(lot, u, v, "#7ff2c0", 56)
    growth.treasure(lot, 1.5, 1.5, 100)


@building
def lit_fir(lot):
    lot.lawn("#e3f2fb")
    plants.pine(lot, 0.5, 0.5, 1.25, snow=True)
    x, y = lot.at(0.5, 0.5)
    places = [(x + (17 - 13 * s) * math.sin(26.4 * s), y - 16 - 52 * s) for s in (k / 12 for k in range(12))]
    props.bulbs(lot, places, ("#ff5f5f", "#ffd44d", "#5fd0f2", "#ffffff"), 1.2)


@building
def ice_lantern(lot):
    lot.lawn("#e3f2fb")
    props.cylinder(lot, 0.5, 0.5, 2, 8, 0.28, "#ffffff", top=ICE)
    props.cylinder(lot, 0.5, 0.5, 10, 30, 0.2, DEEP_ICE)
    x, y = lot.at(0.5, 0.5, 24)
    for turn in lot.moving(6, 1.5, (x, y)):
        glow = 0.8 + 0.2 * math.sin(math.tau * turn)
        lot.circle(0, 0, 15 * glow, "#ffd97a", 0.3)
        lot.ellipse(0, 0, 6 * glow, 10 * glow, "#fff3b8", 0.95)
    with lot.from_level(0):
        props.cylinder(lot, 0.5, 0.5, 40, 5, 0.26, SNOW)
        roofs.cone(lot, 0.5, 0.5, 45, 0.22, 18, ICE)


@building
def frozen_fountain(lot):
    """Winter came while it was running."""
    lot.lawn("#e3f2fb")
    props.basin(lot, 0.5, 0.5, 0.42, 6, water="#cdeefc")
    props.cylinder(lot, 0.5, 0.5, 8, 18, 0.07, "#ffffff")
    x, y = lot.at(0.5, 0.5, 26)
    lot.ellipse(x, y, 15, 6, "#ffffff")
    ice = lot.gradient("#ffffff", "#8fd0f2")
    for dx in (-24, -14, 14, 24):
        lot.path(f"M0 -26C{dx * 0.5} -34 {dx} -24 {dx} 10L{dx * 0.86} 6C{dx * 0.8} -14 {dx * 0.4} -22 0 -20z", ice, 0.92,
                 at=(x, y + 6))
    lot.polygon([(x - 5, y - 6), (x, y - 38), (x + 5, y - 6)], ice)
    props.glitter(lot, x, y, ((0, -30), (-19, -6), (21, -2)), rest=1)
