"""They have a silhouette that reads at thumbnail size. Few cities have many of them, so they are an atlas of their own."""

import math

import growth
import plants
import props
import roofs
from colours import *
from sprites import building


@building
def lighthouse(lot):
    lot.field(0.08, 0.08, 1.92, 1.92, "#a9a39b", 0.35, height=1)
    lot.field(0.14, 0.14, 1.82, 1.82, "#c9c3ba", 0.35, height=5)
    for u, v, r in ((0.3, 1.5, 11), (1.65, 0.4, 12), (1.7, 1.5, 9), (1.5, 1.75, 7)):
        x, y = lot.at(u, v, 4)
        lot.blob([(x - r, y), (x + r, y + 1), (x + r * 0.7, y - r * 0.8), (x - r * 0.5, y - r)],
                 lot.gradient("#e3ddd4", "#9b948c"))
    hut = lot.box(1.1, 0.75, 1.72, 1.35, 28, WHITE, base=5)
    hut.left.door(0.2, NAVY, tall=22, width=0.18)
    hut.left.window(0.46, 10, width=0.14, tall=12)
    hut.right.windows(2, 10, width=0.16, tall=12)
    roofs.gable(hut, CORAL, rise=22, overhang=0.07, along="u", rows=4)
    x, y = lot.at(0.85, 0.95, 5)
    lot.block_light(0.6, 1.2, 1.25, 170)
    tall, foot, top = 132, 27, 16
    for band in range(6):
        low, high = tall * band / 6, tall * (band + 1) / 6
        wide, narrow = foot + (top - foot) * band / 6, foot + (top - foot) * (band + 1) / 6
        colour = CORAL if band % 2 else "#fffaf2"
        lot.path(
            f"M{x - wide:.1f} {y - low:.1f}A{wide:.1f} {wide * 0.48:.1f} 0 0 0 {x + wide:.1f} {y - low:.1f}"
            f"L{x + narrow:.1f} {y - high:.1f}"
            f"A{narrow:.1f} {narrow * 0.48:.1f} 0 0 1 {x - narrow:.1f} {y - high:.1f}z",
            lot.gradient(light(colour, 0.98), light(colour, 1.1), light(colour, 0.92), light(colour, 0.7), angle=0))
    for height in (34, 78):
        lot.rounded(x - 5, y - height, 9, 13, 4, "#58a7dd", line="#ffffff", line_width=1.8)
    lot.path("M-9 11V-9a7 7 0 0 1 14 0V12z", NAVY, at=(x, y))
    y -= tall
    lot.ellipse(x, y, 22, 10, "#4b5d7a")
    lot.ellipse(x, y - 2, 21, 9, "#7d8fa8")
    lot.rounded(x - 12, y - 25, 24, 24, 2, lot.gradient("#fffbd0", "#ffd54a", "#fffbd0", angle=0))
    lot.strokes([[(x + dx, y - 25), (x + dx, y - 2)] for dx in (-12, -4, 4, 12)], "#35558f", 1.8)
    lot.strokes([[(x - 20, y - 3), (x - 20, y - 12), (x, y - 5), (x + 20, y - 12), (x + 20, y - 3)]], "#eef3f8", 1.5)
    lot.path("M-16 -24C-14 -42 14 -42 16 -24z", lot.gradient(light(CORAL, 1.2), light(CORAL, 0.75), angle=0), at=(x, y))
    lot.line([(x, y - 38), (x, y - 50)], "#ffd25a", 2.4)
    lot.circle(x, y - 50, 2.6, "#ffd25a")
    for turn in lot.moving(12, 3.6, (x, y - 13), airy=True):
        beam(lot, math.tau * turn)
    growth.honour(lot, CORAL, (0.85, 0.95, 190))


def beam(lot, angle):
    """The light of a lamp at (0, 0), which goes round."""
    along, towards = math.cos(angle), math.sin(angle)
    if towards > -0.5:
        length = 74 * (0.35 + 0.65 * abs(along))
        x, y = length * along, length * 0.4 * towards
        fades = [("#fff6b0", 0.75), ("#fff6b0", 0.3), ("#fff6b0", 0)]
        lot.polygon([(0, -4), (x, y - 15), (x, y + 15), (0, 4)], lot.gradient(*fades[::1 if along > 0 else -1], angle=0))
    glow = max(0, towards)
    lot.circle(0, 0, 9 + 9 * glow, "#fff6b0", 0.35 + 0.4 * glow)


@building
def castle(lot):
    lot.lawn()
    props.water(lot, 0.18, 0.18, 3.82, 3.82, rim="#c9bfae", corner=0.5, moves=False)
    lot.field(0.5, 0.5, 3.5, 3.5, "#8fce5a", 0.3, height=6)
    stone = "#ece4d6"
    keep_tower(lot, 0.75, 0.75, 0.3, 108, stone, BLUE)
    keep_tower(lot, 3.25, 0.75, 0.3, 92, stone, BLUE)
    keep = lot.box(1.15, 1.0, 2.75, 2.2, 92, "#f5eee2", base=6, texture="stones", shadow=False)
    keep.left.windows(5, 50, width=0.15, tall=20, arch=True)
    keep.right.windows(4, 50, width=0.15, tall=20, arch=True)
    roofs.hip(keep, BLUE, rise=52, overhang=0.06, rows=7)
    keep_tower(lot, 1.2, 2.2, 0.22, 120, stone, CORAL)
    keep_tower(lot, 2.8, 1.1, 0.2, 128, stone, CORAL)
    keep_tower(lot, 2.75, 2.2, 0.24, 138, stone, CORAL)
    walls = lot.box(0.72, 2.9, 3.28, 3.2, 44, stone, base=6, texture="stones", shadow=False)
    right = lot.box(2.98, 0.78, 3.28, 2.95, 44, stone, base=6, texture="stones", shadow=False)
    for side in (walls.left, right.right):
        for k in range(int(side.length / 0.2)):
            side.quad(0.05 + 0.2 * k, 44, 0.11, 8, side.shade(light(stone, 1.04)), 0.01)
    lot.box(1.6, 3.12, 2.4, 3.3, 62, "#f5eee2", base=6, texture="stones", shadow=False).left.door(
        0.4, "#8a5a3a", width=0.42, tall=34, arch=True, glass=False, step=False)
    lot.box(1.75, 3.3, 2.25, 3.92, 3, "#c98d54", base=5, texture="planks", shadow=False)
    lot.strokes([[lot.at(1.75, 3.34 + 0.08 * k, 8), lot.at(2.25, 3.34 + 0.08 * k, 8)] for k in range(7)], "#8a5a3a", 1, 0.6)
    keep_tower(lot, 0.75, 3.2, 0.3, 92, stone, BLUE)
    keep_tower(lot, 3.25, 3.2, 0.32, 100, stone, BLUE)
    growth.honour(lot, BLUE, (0.75, 0.75, 198))


def keep_tower(lot, u, v, radius, tall, stone, roof):
    props.cylinder(lot, u, v, 6, tall, radius, stone, texture=16)
    x, y = lot.at(u, v, 6 + tall)
    r = radius * 70
    lot.rounded(x - 4, y + 18 + r * 0.4, 7, 14, 3.5, "#4b5d7a")
    props.cylinder(lot, u, v, 6 + tall - 10, 12, radius * 1.14, light(stone, 1.05))
    roofs.cone(lot, u, v, 8 + tall, radius * 1.2, 20 + radius * 150, roof, flag=GOLD)


@building
def opera_house(lot):
    """White shells by the water."""
    lot.pavement("#e9ddc9")
    for step in range(3):
        lot.box(0.35 + 0.06 * step, 0.4 + 0.05 * step, 3.7 - 0.06 * step, 3.5 - 0.1 * step, 6, "#f0e4cf", base=2 + 6 * step,
                shadow=step == 0)
    for u, v, size, count in ((2.7, 1.3, 0.98, 3), (1.1, 2.15, 1.12, 4)):
        for k in range(count):
            shell(lot, u, v, 0.42 * k * size, size * (1 - 0.16 * k))
    for u in (0.55, 1.15, 1.75, 2.35, 2.95):
        plants.round_tree(lot, u, 3.72, 0.8)
    props.flag(lot, 3.6, 3.7, CORAL, 50)
    growth.honour(lot, CORAL, (1.1, 2.57, 150))


def shell(lot, u, v, shift, size):
    """A sail of concrete that opens to the lower left, with glass below."""
    foot_left, foot_right = lot.at(u - 0.62 * size, v + 0.25 + shift, 20), lot.at(u + 0.62 * size, v + 0.25 + shift, 20)
    top = lot.at(u, v + 0.42 + shift, 20 + 118 * size)
    back = lot.at(u, v - 0.75 * size + shift, 20)
    lot.flat([(u + 0.6 * size, v + 0.25 + shift), (u + 0.95 * size, v + 0.25 + shift), (u + 0.8 * size, v - 0.3 * size + shift),
              (u + 0.3 * size, v - 0.7 * size + shift)], SHADOW, 0.2, height=20)
    side = (
        f"M{foot_right[0]:.1f} {foot_right[1]:.1f}"
        f"Q{foot_right[0] + 4 * size:.1f} {foot_right[1] - 84 * size:.1f} {top[0]:.1f} {top[1]:.1f}"
        f"Q{back[0] + 14 * size:.1f} {back[1] - 66 * size:.1f} {back[0] + 18:.1f} {back[1]:.1f}z")
    lot.path(side, lot.gradient("#f2f5f9", "#b9c6d6", angle=30))
    front = (
        f"M{foot_left[0]:.1f} {foot_left[1]:.1f}"
        f"Q{foot_left[0] - 2 * size:.1f} {foot_left[1] - 86 * size:.1f} {top[0]:.1f} {top[1]:.1f}"
        f"Q{foot_right[0] + 4 * size:.1f} {foot_right[1] - 84 * size:.1f} {foot_right[0]:.1f} {foot_right[1]:.1f}z")
    lot.path(front, lot.gradient("#ffffff", "#eef2f7"), line="#ffffff", width=2)
    inner = (
        f"M{foot_left[0] + 8 * size:.1f} {foot_left[1] + 2 * size:.1f}"
        f"Q{foot_left[0] + 9 * size:.1f} {foot_left[1] - 66 * size:.1f} {top[0]:.1f} {top[1] + 20 * size:.1f}"
        f"Q{foot_right[0] - 5 * size:.1f} {foot_right[1] - 66 * size:.1f} {foot_right[0] - 6 * size:.1f} {foot_right[1] - 2:.1f}z"
    )
    lot.path(inner, lot.gradient("#6fb8e6", "#ffdf9a"))
    for share in (0.25, 0.5, 0.75):
        x = foot_left[0] + (foot_right[0] - foot_left[0]) * share
        y = foot_left[1] + (foot_right[1] - foot_left[1]) * share
        lot.line([(x, y), (x + (top[0] - x) * 0.45, y - (56 + 24 * (share == 0.5)) * size)], "#ffffff", 1.8, 0.8)


@building
def sky_needle(lot):
    """A restaurant in the clouds."""
    lot.lawn()
    lot.field(0.5, 0.5, 2.5, 2.5, "#efe6d6", 0.5, height=3)
    props.cylinder(lot, 1.5, 1.5, 3, 22, 0.72, "#eef3f8", top="#dfe7ef")
    x, y = lot.at(1.5, 1.5, 3)
    for k in range(9):
        a = math.pi * (k + 0.5) / 9
        lot.rounded(x - 49 * math.cos(a) - 4, y + 24 * math.sin(a) - 18, 8, 13, 2, "#ffd97a" if k % 3 else "#6cc5ee")
    y -= 22
    for dx, tone in ((-34, CORAL), (34, light(CORAL, 0.78)), (0, "#f4f7fb")):
        lot.path(
            f"M{x + dx - 8} {y + 8 - abs(dx) * 0.2}"
            f"Q{x + dx * 0.2 - 7} {y - 60} {x + dx * 0.3 - 6} {y - 200}H{x + dx * 0.3 + 6}"
            f"Q{x + dx * 0.2 + 8} {y - 60} {x + dx + 9} {y + 8 - abs(dx) * 0.2}z",
            lot.gradient(light(tone, 1.05), light(tone, 0.86), angle=0))
    elevator(lot, x, y - 12, 160)
    top = y - 190
    for dy, r, colour in ((3, 34, "#8fa2b7"), (-6, 60, "#f4604a"), (-13, 63, "#ffffff")):
        lot.ellipse(x, top + dy, r, r * 0.36, lot.gradient(light(colour, 1.1), colour, light(colour, 0.8), angle=0))
    lot.path("M-54 -15A54 17 0 0 0 54 -15L44 -34H-44z", lot.gradient("#ffe9a0", "#6cc5ee", "#3f8fd0", angle=0), at=(x, top))
    for k in range(-3, 4):
        lot.line([(x + 14 * k, top - 34), (x + 17 * k, top - 3 - abs(k))], "#ffffff", 2)
    lot.ellipse(x, top - 34, 48, 15, lot.gradient("#ffffff", "#c9d5e2", angle=0))
    lot.path("M-26 -37Q0 -50 -2 -100H2Q0 -50 26 -37z", lot.gradient("#f4604a", "#ff9a85", "#c4382c", angle=0), at=(x, top))
    props.beacon(lot, x, top - 102, "#ffe27a", 4)
    for u, v in ((0.35, 1.2), (0.4, 2.3), (1.2, 2.65), (2.2, 2.65), (2.65, 1.7)):
        plants.tree(lot, u, v, 0.82)
    plants.flowers(lot, 1.7, 2.6)
    growth.honour(lot, CORAL, (1.5, 1.5, 310))


def elevator(lot, x, y, way):
    """A cabin that climbs a tower and comes down again."""
    for turn in lot.moving(24, 8, (x, y)):
        lot.rounded(-6, -15, 12, 16, 3, lot.gradient("#fff6c0", GOLD))
        lot.shift = 0, -way * (0.5 - 0.5 * math.cos(math.tau * turn))
