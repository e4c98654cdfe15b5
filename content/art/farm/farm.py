"""Hay, milk and animals."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building

BARN, HAY = "#c9453a", "#f0c65c"


def bale(lot, u, v, height=0, size=1.0):
    """A round bale of hay on its side."""
    x, y = lot.at(u, v, height)
    r = 11 * size
    lot.path(f"M{-r * 1.2:.1f} {-r:.1f}L{r * 0.4:.1f} {-r * 0.2:.1f}V{-r * 2.0:.1f}L{-r * 1.2:.1f} {-r * 2.8:.1f}z",
             light(HAY, 0.9), at=(x, y))
    lot.ellipse(x - r * 1.2, y - r * 1.9, r * 0.75, r, light(HAY, 0.85))
    lot.ellipse(x + r * 0.4, y - r * 1.1, r * 0.8, r * 1.02, lot.gradient("#ffe49a", HAY))
    for q in (0.68, 0.36):
        lot.ellipse(x + r * 0.4, y - r * 1.1, r * 0.8 * q, r * 1.02 * q, "none", line="#c9953a", width=1.4)


def horse(lot, x, y, coat, mane):
    lot.ellipse(x + 3, y, 17, 6, SHADOW, 0.25)
    lot.strokes([[(x + dx, y - 18), (x + dx + 0.5, y)] for dx in (-9, -4, 10, 14)], light(coat, 0.78), 3.2)
    lot.path("M17 -27C25 -26 24 -14 21 -8", "none", 1, mane, 4, at=(x, y))
    lot.blob([(x - 12, y - 28), (x + 4, y - 27), (x + 17, y - 28), (x + 19, y - 19), (x + 3, y - 14), (x - 12, y - 16)],
             lot.gradient(light(coat, 1.15), light(coat, 0.88)))
    lot.polygon([(x - 13, y - 17), (x - 3, y - 27), (x - 13, y - 44), (x - 19, y - 41)], light(coat, 1.04))
    lot.line([(x - 16, y - 41), (x - 26, y - 34)], light(coat, 1.08), 7.5)
    lot.line([(x - 13, y - 45), (x - 2, y - 28)], mane, 4)
    lot.polygon([(x - 17, y - 43), (x - 15, y - 50), (x - 12, y - 43)], coat)
    lot.circle(x - 19, y - 40, 1.3, "#2a2633")


def animal(lot, x, y, coat, patches, size=1.0):
    """A cow."""
    s = size
    lot.ellipse(x + 4, y, 17 * s, 6 * s, SHADOW, 0.25)
    lot.strokes([[(x + dx * s, y - 10 * s), (x + dx * s, y)] for dx in (-11, -6, 7, 12)], light(coat, 0.8), 3.4 * s)
    lot.rounded(x - 15 * s, y - 24 * s, 31 * s, 16 * s, 7 * s, lot.gradient(light(coat, 1.1), light(coat, 0.88)))
    for dx, dy, r in ((-7, -19, 5), (6, -15, 4.4), (11, -21, 3)):
        lot.circle(x + dx * s, y + dy * s, r * s, patches)
    lot.rounded(x - 26 * s, y - 29 * s, 13 * s, 12 * s, 5 * s, light(coat, 1.02))
    lot.rounded(x - 28 * s, y - 23 * s, 8 * s, 7 * s, 3 * s, "#f7b7b0")
    lot.circle(x - 20 * s, y - 25 * s, 1.3 * s, "#2a2633")
    lot.strokes([[(x - 24 * s, y - 29 * s), (x - 26 * s, y - 33 * s)], [(x - 16 * s, y - 29 * s), (x - 14 * s, y - 33 * s)]],
                "#f4e6c4", 2 * s)


@building
def great_barn(lot):
    """The whole village dances in it after the harvest."""
    lot.lawn("#c3dc74")
    barn = lot.box(0.5, 0.4, 3.0, 2.0, 70, BARN, texture="planks")
    for floor in (0,):
        barn.left.windows(5, 36, width=0.2, tall=18, frame="#fff6ea", skip=(2,))
    x, y = barn.left.at(1.25, 0)
    barn.left.quad(0.9, 0, 0.7, 52, barn.left.shade("#fff6ea"), 0.02)
    barn.left.quad(0.95, 0, 0.6, 48, barn.left.shade("#a8322b"), 0.02)
    lot.strokes([[barn.left.at(0.95, 0, 0.03), barn.left.at(1.25, 48, 0.03), barn.left.at(1.55, 0, 0.03)],
                 [barn.left.at(1.25, 0, 0.03), barn.left.at(1.25, 48, 0.03)]], "#fff6ea", 2.6)
    roofs.gable(barn, "#7d8ba3", rise=66, overhang=0.14)
    barn.right.window(0.8, 78, width=0.36, tall=26, frame="#fff6ea", lit=True)
    props.cylinder(lot, 3.45, 0.75, 2, 124, 0.36, "#dfe6ee", texture=18)
    roofs.dome(lot, 3.45, 0.75, 126, 0.36, BARN)
    for u, v, h in ((0.7, 2.6, 0), (1.15, 2.6, 0), (0.92, 2.5, 20)):
        bale(lot, u, v, h)
    for k, (u, v) in enumerate(((2.3, 2.5), (3.2, 2.3))):
        for turn in lot.moving(8, 4, lot.at(u, v, 2)):
            animal(lot, 3 * math.sin(math.tau * turn + k), 0, "#fffaf2", "#5a4638", 0.85)
    with lot.from_level(4):
        for u in (2.1, 2.7, 3.3):
            plants.flowers(lot, u, 2.85)
    with lot.from_level(7):
        growth.turret(barn)
    growth.treasure(lot, 1.75, 1.2, 190)


@building
def milk_can(lot):
    """Fresh milk, cheese and cream."""
    lot.lawn("#c3dc74")
    props.cylinder(lot, 1, 1, 2, 72, 0.62, "#dbe5ee")
    x, y = lot.at(1, 1, 74)
    lot.path("M-43 0C-43 -22 -24 -26 -23 -42H23C24 -26 43 -22 43 0A43 21 0 0 1 -43 0z",
             lot.gradient("#f4f8fb", "#c4d0dc", "#93a4b6", angle=0), at=(x, y))
    lot.ellipse(x, y - 42, 28, 10, "#aebccb")
    lot.ellipse(x, y - 46, 28, 10, "#eef3f7")
    lot.line([(x, y - 48), (x, y - 56)], "#93a4b6", 7)
    for side in (-1, 1):
        lot.path(f"M{side * 42} 6C{side * 64} 4 {side * 64} 30 {side * 43} 32", "none", 1, "#aebccb", 6, at=(x, y))
    front = lot.at(1.43, 1.43, 4)
    lot.ellipse(front[0], front[1] - 52, 21, 17, "#3d84e6")
    lot.path("M0 -68C10 -56 12 -50 0 -42C-12 -50 -10 -56 0 -68z", "#ffffff", at=front)
    props.round_door(lot, *front, "#c9453a", tall=31)
    for turn in lot.moving(8, 3.6, lot.at(0.45, 1.72, 2)):
        animal(lot, 0, 0, "#fffaf2", "#5a4638", 0.8)
        lot.shift = 0, -1.2 * abs(math.sin(math.tau * turn))
    with lot.from_level(4):
        props.parasol(lot, 1.72, 0.45, BLUE, size=0.75)
    with lot.from_level(7):
        for dx in (-24, 24):
            props.porthole(lot, front[0] + dx, front[1] - 26, 6.5)
    growth.treasure(lot, 1, 1, 130)


@building
def horse_paddock(lot):
    """Three horses and a fence to lean on."""
    lot.lawn("#b5dc6a")
    stable = lot.box(0.3, 0.25, 2.7, 0.8, 40, "#c98d54", texture="planks")
    for k in range(4):
        stable.left.quad(0.15 + 0.6 * k, 0, 0.34, 32, stable.left.shade("#fff6ea"), 0.01)
        stable.left.quad(0.18 + 0.6 * k, 14, 0.28, 16, "#5a3524", 0.01)
        stable.left.quad(0.18 + 0.6 * k, 0, 0.28, 13, stable.left.shade("#a8322b"), 0.01)
    roofs.gable(stable, "#5f9f5a", rise=30, overhang=0.12, rows=4)
    fence = lambda start, end: props.railing(lot, start, end, 8, 18, "#fffaf0", 2.8)
    fence((0.2, 1.05), (0.2, 2.8))
    fence((2.8, 1.05), (2.8, 2.8))
    for k, (u, v, coat, mane) in enumerate(((0.9, 1.5, "#b8703a", "#5a3524"), (1.9, 1.75, "#f4ead8", "#d9b88a"),
                                            (1.2, 2.3, "#7a5240", "#3a2a26"))):
        for turn in lot.moving(10, 5, lot.at(u, v, 2)):
            horse(lot, 0, 0, coat, mane)
            lot.shift = 9 * math.sin(math.tau * turn + 2 * k), 4.5 * math.sin(math.tau * turn + 2 * k)
    with lot.from_level(0):
        fence((0.2, 2.8), (2.8, 2.8))
    with lot.from_level(4):
        bale(lot, 2.4, 1.2)
        bale(lot, 2.4, 2.55, size=0.9)
    with lot.from_level(7):
        for u in (0.6, 1.5, 2.4):
            props.flag(lot, u, 2.9, BARN, 40)
    growth.treasure(lot, 1.5, 0.52, 74)


@building
def scarecrow(lot):
    lot.lawn("#c3dc74")
    x, y = lot.at(0.5, 0.5, 2)
    lot.line([(x, y), (x, y - 50)], DARK_WOOD, 4)
    lot.line([(x - 24, y - 40), (x + 24, y - 40)], DARK_WOOD, 4)
    for turn in lot.moving(8, 2.4, (x, y - 34)):
        sway = 2 * math.sin(math.tau * turn)
        lot.polygon([(-22, -10), (22, -10), (22, -1), (11, 0), (12 + sway, 20), (-12 + sway, 20), (-11, 0), (-22, -1)],
                    "#3d84e6")
        for dx in (-9, -3, 3, 9):
            lot.line([(dx + sway, 19), (dx + 1.5 * sway, 26)], HAY, 2.4)
        lot.circle(0, -20, 9, "#f3dca6")
        lot.ellipse(0, -27, 16, 4, "#c98d54")
        lot.path("M-9 -27L-3 -42L8 -27z", "#d9a463")
        for dx in (-3, 3):
            lot.circle(dx, -20, 1.4, "#3a2a20")
        lot.line([(-3, -15), (0, -14), (3, -15)], "#3a2a20", 1.2)


@building
def hay_bales(lot):
    lot.lawn("#c3dc74")
    for u, v, h in ((0.35, 0.65, 0), (0.72, 0.62, 0), (0.53, 0.6, 20)):
        bale(lot, u, v, h, 0.95)


@building
def little_tractor(lot):
    lot.lawn("#c3dc74")
    lot.round_shadow(0.5, 0.5, 24)
    x, y = lot.at(0.5, 0.5, 3)
    lot.rounded(x - 4, y - 50, 24, 30, 3, "#ffffff")
    lot.rounded(x - 1, y - 47, 18, 16, 2, lot.gradient("#a5def7", "#3f8fd0"))
    lot.rounded(x - 28, y - 30, 46, 18, 5, lot.gradient("#ff7a6a", "#d0382f"))
    lot.line([(x - 19, y - 30), (x - 19, y - 44)], "#5a6478", 4)
    lot.circle(x - 20, y - 7, 8, "#3a4250")
    lot.circle(x - 20, y - 7, 4, "#ffc533")
    lot.circle(x + 10, y - 11, 14, "#3a4250")
    lot.circle(x + 10, y - 11, 7.5, "#ffc533")
    for turn in lot.moving(6, 1.2, (x - 19, y - 48)):
        for k in range(2):
            rise = (turn + k / 2) % 1
            lot.circle(4 * rise, -16 * rise, 3 + 4 * rise, "#ffffff", 0.7 * (1 - rise) + 0.05)


@building
def farm_gate(lot):
    lot.lawn("#c3dc74")
    for u in (0.12, 0.88):
        lot.post(u, 0.5, 2, 46, DARK_WOOD, 6)
    a, b = lot.at(0.1, 0.5, 46), lot.at(0.9, 0.5, 46)
    lot.path(f"M{a[0]:.1f} {a[1]:.1f}Q{(a[0] + b[0]) / 2:.1f} {(a[1] + b[1]) / 2 - 24:.1f} {b[0]:.1f} {b[1]:.1f}", "none", 1,
             DARK_WOOD, 6)
    lot.strokes([[lot.at(0.16, 0.5, h), lot.at(0.84, 0.5, h)]
                 for h in (8, 17, 26)] + [[lot.at(0.16, 0.5, 8), lot.at(0.84, 0.5, 26)]], "#fffaf0", 3.6)
    for u in (0.3, 0.5, 0.7):
        plants.flowers(lot, u, 0.82, size=0.7)


@building
def sunflower_row(lot):
    lot.lawn("#c3dc74")
    for k, u in enumerate((0.2, 0.4, 0.6, 0.8)):
        x, y = lot.at(u, 0.5, 2)
        tall = 34 + 7 * (k % 2)
        for turn in lot.moving(8, 3, (x, y)):
            sway = 1.6 * math.sin(math.tau * turn + k)
            lot.line([(0, 0), (sway, -tall)], "#4f9e3c", 3)
            lot.ellipse(-5 + sway / 2, -tall / 2, 6, 3, "#5fb84a")
            for i in range(10):
                a = math.tau * i / 10
                lot.circle(sway + 8 * math.cos(a), -tall - 3 + 8 * math.sin(a), 3.4, "#ffc533")
            lot.circle(sway, -tall - 3, 6.5, "#7a4a2a")


@building
def bee_hives(lot):
    lot.lawn("#c3dc74")
    for u, v, tone in ((0.3, 0.4, "#ffd97a"), (0.7, 0.6, "#8fd0f7")):
        hive = lot.box(u - 0.15, v - 0.15, u + 0.15, v + 0.15, 22, tone, base=6)
        hive.left.quad(0.08, 3, 0.14, 4, "#5a3524")
        roofs.hip(hive, "#fff6ea", rise=12, overhang=0.05, rows=2)
    for turn in lot.moving(12, 2.4, lot.at(0.5, 0.5, 30)):
        for k in range(3):
            a = math.tau * (turn + k / 3)
            x, y = 20 * math.cos(a), -6 + 9 * math.sin(2 * a)
            lot.ellipse(x, y, 3.4, 2.4, "#ffc533")
            lot.line([(x, y - 2), (x, y + 2)], "#3a2a20", 1.2)
            lot.ellipse(x, y - 3.4, 2.6, 1.6, "#ffffff", 0.8)
