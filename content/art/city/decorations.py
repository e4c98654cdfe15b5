"""Small joys for a free corner."""

import math

import plants
import props
import roofs
from colours import *
from sprites import building


@building
def fountain(lot):
    lot.pavement("#ece5d8")
    x, y = props.basin(lot, 0.5, 0.5, 0.38)
    props.jets(lot, x, y - 20, 18, 12, 8)
    lot.rounded(x - 3, y - 18, 6, 18, 2, lot.gradient("#ffffff", "#d4c9b4", angle=0))
    lot.ellipse(x, y - 18, 11, 4.6, "#e3d9c6")
    lot.ellipse(x, y - 19, 9.5, 3.6, "#8fdcf5")


@building
def flower_bed(lot):
    lot.lawn()
    lot.field(0.16, 0.16, 0.84, 0.84, "#9a6a45", 0.12, height=2)
    for row in range(5):
        for k in range(5):
            x, y = lot.at(0.24 + 0.13 * k, 0.24 + 0.13 * row, 2)
            lot.circle(x, y - 2, 3.8, light(HEDGE, 0.9 + 0.05 * (k % 3)))
            colour = ("#ff6f91", "#ffd44d", "#ffffff", "#b98af0")[max(abs(k - 2), abs(row - 2)) % 4]
            lot.circle(x, y - 5.5, 3, colour)
            lot.circle(x - 0.5, y - 6, 1.1, "#fff6c0")
    props.butterfly(lot, 0.4, 0.6, 18)


@building
def park_bench(lot):
    lot.lawn()
    props.path(lot, 0.1, 0.55, 0.9, 0.85)
    plants.bush(lot, 0.22, 0.22, 0.9, flowers="#ff8fb8")
    plants.bush(lot, 0.76, 0.2, 0.8)
    props.bench(lot, 0.32, 0.36)
    props.lamp(lot, 0.84, 0.42, 38)


@building
def statue(lot):
    """The founder of the city, with a plan in the hand."""
    lot.pavement("#ece5d8")
    lot.box(0.24, 0.24, 0.76, 0.76, 6, "#d9d3c8")
    base = lot.box(0.32, 0.32, 0.68, 0.68, 20, "#efeae0", base=8, shadow=False)
    base.left.quad(0.08, 6, 0.2, 8, "#d9a83a")
    x, y = lot.at(0.5, 0.5, base.top)
    bronze = "#6fae9d"
    fill = lot.gradient(light(bronze, 1.35), bronze, light(bronze, 0.7), angle=0)
    lot.line([(x - 3, y), (x - 3, y - 14)], light(bronze, 0.9), 4.5)
    lot.line([(x + 3, y + 1), (x + 3, y - 14)], light(bronze, 0.75), 4.5)
    lot.blob([(x - 8, y - 12), (x + 8, y - 12), (x + 7, y - 31), (x - 7, y - 31)], fill)
    lot.line([(x + 6, y - 28), (x + 15, y - 40)], bronze, 4)
    lot.line([(x - 6, y - 27), (x - 10, y - 17)], light(bronze, 1.1), 4)
    lot.circle(x, y - 38, 6, fill)
    lot.rounded(x - 7.5, y - 46, 15, 3, 1, light(bronze, 0.8))
    lot.rounded(x - 4.5, y - 52, 9, 7, 1.5, fill)


@building
def street_clock(lot):
    lot.pavement()
    for u, v in ((0.3, 0.5), (0.5, 0.28), (0.7, 0.5), (0.5, 0.72)):
        plants.flowers(lot, u, v, size=0.8)
    x, y = lot.at(0.5, 0.5)
    lot.rounded(x - 5, y - 8, 10, 9, 2, "#35558f")
    lot.line([(x, y - 6), (x, y - 46)], "#35558f", 4.5)
    lot.circle(x, y - 56, 14, "#2a4573")
    lot.circle(x, y - 56, 11.5, lot.gradient("#ffffff", "#fff3d0"))
    lot.line([(x, y - 56), (x + 6, y - 53)], "#2f3b4d", 2)
    for turn in lot.moving(12, 6, (x, y - 56)):
        lot.line([(0, 0), (9 * math.sin(math.tau * turn), -9 * math.cos(math.tau * turn))], "#2f3b4d", 1.8)
    lot.polygon([(x - 7, y - 69), (x + 7, y - 69), (x, y - 77)], "#ffc533")


@building
def topiary(lot):
    """A hedge cut into a hare."""
    lot.lawn()
    x, y = lot.at(0.5, 0.5)
    lot.round_shadow(0.5, 0.5, 20)
    for dx, dy, rx, ry, tone in ((-7, -52, 4.6, 13, 0.95), (7, -52, 4.6, 13, 0.8), (0, -13, 18, 16, 0.88),
                                 (0, -34, 12, 11, 1.0), (15, -8, 6, 6, 0.85)):
        green = light("#4fa83d", tone)
        lot.ellipse(x + dx, y + dy, rx, ry, lot.gradient(light(green, 1.3), green, light(green, 0.8), radial=True))
    for k in range(16):
        lot.circle(x + 13 * math.cos(k * 2.4) * (k / 16) ** 0.5, y - 15 + 12 * math.sin(k * 2.4) * (k / 16) ** 0.5, 1.3,
                   "#a8de6e", 0.7)
    for u, v in ((0.2, 0.8), (0.8, 0.8), (0.8, 0.2)):
        plants.flowers(lot, u, v, size=0.7)
    props.butterfly(lot, 0.72, 0.6, 26, "#ff9fc4")


@building
def picnic(lot):
    lot.lawn()
    plants.tree(lot, 0.3, 0.3, 0.85)
    lot.field(0.36, 0.4, 0.86, 0.86, "#ffffff", height=2)
    for k in range(5):
        for j in range(5):
            if (k + j) % 2:
                lot.field(0.36 + 0.1 * k, 0.4 + 0.092 * j, 0.46 + 0.1 * k, 0.492 + 0.092 * j, "#f4604a", height=2.2)
    props.crate(lot, 0.44, 0.44, 0.14, "#c98d54", "#e2463b")
    for u, v, colour in ((0.7, 0.56, "#ffd44d"), (0.62, 0.74, "#8fdc55")):
        x, y = lot.at(u, v, 3)
        lot.ellipse(x, y, 5.5, 2.8, "#f2f6fa")
        lot.circle(x, y - 2, 2.6, colour)


@building
def oak_tree(lot):
    plants.flowers(lot, 0.26, 0.78, size=0.7)
    plants.tree(lot, 0.5, 0.55, 1.55, LEAF, sways=True)


@building
def cherry_tree(lot):
    for u, v in ((0.3, 0.7), (0.7, 0.75), (0.75, 0.45), (0.5, 0.85), (0.4, 0.8)):
        x, y = lot.at(u, v)
        lot.ellipse(x, y, 2.6, 1.4, "#fbd3e0")
    plants.cherry(lot, 0.5, 0.55, 1.35, sways=True)


@building
def palm_trees(lot):
    plants.bush(lot, 0.72, 0.42, 0.6, flowers="#ffb347")
    plants.palm(lot, 0.35, 0.4, 1.25, -9)
    plants.palm(lot, 0.6, 0.62, 1.5, 9, sways=True)


@building
def rose_arch(lot):
    lot.lawn()
    props.path(lot, 0.36, 0.06, 0.64, 0.94)
    left, right = lot.at(0.26, 0.5), lot.at(0.74, 0.5)
    arch = f"M{left[0]:.1f} {left[1]:.1f}V{left[1] - 34:.1f}C{left[0]:.1f} {left[1] - 62:.1f} {right[0]:.1f} {right[1] - 62:.1f} {right[0]:.1f} {right[1] - 34:.1f}V{right[1]:.1f}"
    lot.path(arch, "none", 1, "#ffffff", 5)
    lot.path(arch, "none", 0.9, "#4fa83d", 8, dash="9 3")
    for k in range(13):
        t = k / 12
        x = left[0] + (right[0] - left[0]) * min(1, max(0, (t - 0.28) / 0.44))
        rise = 34 * min(1, t / 0.28, (1 - t) / 0.28) + (19 * math.sin(math.pi * (t - 0.28) / 0.44) if 0.28 < t < 0.72 else 0)
        y = left[1] + (right[1] - left[1]) * min(1, max(0, (t - 0.28) / 0.44)) - rise
        lot.circle(x + 2 * (-1) ** k, y, 3.8, "#f0527f" if k % 3 else "#ffffff")
        lot.circle(x + 2 * (-1) ** k - 1, y - 1, 1.3, "#ffc3d3")
    props.butterfly(lot, 0.62, 0.72, 30, "#ffffff")


@building
def pond(lot):
    lot.lawn()
    plants.tree(lot, 1.72, 0.24, 0.85)
    shape = lambda size, height: [
        lot.at(1 + size * (0.74 + 0.1 * math.sin(a * 3)) * math.cos(a), 1 + size *
               (0.66 + 0.08 * math.cos(a * 2)) * math.sin(a), height) for a in (math.tau * k / 14 for k in range(14))]
    lot.blob(shape(1.1, 1), "#e8d29a")
    lot.blob(shape(0.98, 2), light(WATER, 0.72))
    lot.blob(shape(0.92, 0.5), lot.gradient(light(WATER, 0.95), light(WATER, 1.22)))
    for u, v, r in ((0.75, 1.2, 9), (1.2, 1.35, 7), (1.35, 0.85, 8)):
        x, y = lot.at(u, v, 1)
        lot.ellipse(x, y, r, r * 0.5, "#5fbf4a")
        lot.ellipse(x - 1, y - 1, r * 0.7, r * 0.32, "#8fdc6a")
        lot.circle(x + 2, y - 3, 3, "#ff9fc4")
    for turn in lot.moving(16, 6.4):
        for u, v, size in ((0.95, 0.85, 1), (1.15, 1.05, 0.7), (1.3, 1.12, 0.7)):
            duck(lot, *lot.at(u, v, 2), size)
        lot.shift = 7 * math.cos(math.tau * turn), 3.5 * math.sin(math.tau * turn)
    for u, v in ((0.28, 0.9), (0.36, 1.02), (1.65, 0.55)):
        x, y = lot.at(u, v)
        lot.strokes([[(x, y), (x - 3, y - 20)], [(x + 4, y), (x + 5, y - 24)], [(x + 8, y + 1), (x + 12, y - 17)]],
                    "#4f9e3c", 2)
        lot.line([(x + 5, y - 20), (x + 5, y - 28)], "#8a5a3a", 4)
    plants.bush(lot, 1.72, 1.7, 0.9, flowers="#ff8fb8")
    props.bench(lot, 0.3, 1.72)


def duck(lot, x, y, size):
    lot.ellipse(x + 1, y + 1, 11 * size, 4 * size, WHITE, 0.4)
    lot.blob([(x - 9 * size, y - 4 * size), (x, y), (x + 9 * size, y - 6 * size), (x + 4 * size, y - 7 * size)], "#ffffff")
    lot.circle(x - 6 * size, y - 9 * size, 4 * size, "#ffffff" if size == 1 else "#ffe27a")
    lot.polygon([(x - 9 * size, y - 9 * size), (x - 14 * size, y - 8 * size), (x - 9 * size, y - 7 * size)], ORANGE)


@building
def gazebo(lot):
    lot.lawn()
    props.path(lot, 0.85, 1.5, 1.15, 1.95)
    plants.bush(lot, 0.3, 0.7, 0.9, flowers="#ff6f91")
    plants.bush(lot, 1.6, 0.4, 0.9, flowers="#ffd44d")
    props.cylinder(lot, 1.0, 1.0, 2, 9, 0.62, "#f2e6cf", top="#e3c08f")
    x, y = lot.at(1.0, 1.0, 11)
    posts = [(x + 38 * math.cos(math.tau * k / 8 + 0.39), y + 19 * math.sin(math.tau * k / 8 + 0.39)) for k in range(8)]
    for px, py in sorted(posts, key=lambda p: p[1]):
        lot.line([(px, py), (px, py - 44)], "#ffffff" if py > y else "#dfe6ec", 4)
    ring = sorted(posts, key=lambda p: p[0])
    front = [p for p in ring if p[1] > y - 2]
    lot.strokes([[(px, py - 12) for px, py in front]], "#ffffff", 3)
    roofs.cone(lot, 1.0, 1.0, 54, 0.66, 34, "#5fb5c9")
    lot.ellipse(x, y - 44 - 34, 4, 2, "#ffc533")
    for u, v, colour in ((0.3, 1.55, "#ffffff"), (1.74, 1.4, "#ff6f91")):
        plants.bush(lot, u, v, 0.9, flowers=colour)


@building
def playground(lot):
    lot.lawn()
    lot.field(0.15, 0.15, 1.85, 1.85, "#f3dca6", 0.2, height=2)
    tower = lot.box(0.4, 0.35, 0.85, 0.8, 34, "#ffb04a")
    tower.left.quad(0.1, 6, 0.25, 20, "#c4703a")
    roofs.hip(tower, CORAL, rise=26, overhang=0.08, rows=3)
    a, b = lot.at(0.9, 0.55, 24), lot.at(1.55, 0.6, 3)
    for shift, tone, width in ((2, "#1c5ba6", 13), (0, "#3d94e6", 10), (-1.5, "#8fd0fb", 3)):
        lot.path(
            f"M{a[0]} {a[1] + shift}C{a[0] + 12} {a[1] + shift + 4} {b[0] - 12} {b[1] + shift - 10} {b[0]} {b[1] + shift}",
            "none", 1, tone, width)
    x, y = lot.at(0.55, 1.35, 38)
    for dx, dy in ((0, 0), (38, 19)):
        lot.line([(x + dx - 8, y + dy + 42), (x + dx, y + dy), (x + dx + 8, y + dy + 38)], "#5fbf4a", 3)
    lot.line([(x, y), (x + 38, y + 19)], "#5fbf4a", 3.4)
    for share, phase in ((0.28, 0), (0.68, 0.4)):
        props.swing(lot, x + 38 * share, y + 19 * share, 24, phase)
    lot.field(1.2, 1.15, 1.65, 1.6, "#ff8573", 0.05, height=3)
    lot.field(1.25, 1.2, 1.6, 1.55, "#ffeab3", 0.05, height=4)
    bx, by = lot.at(1.42, 1.38, 4)
    lot.circle(bx + 4, by - 4, 4, lot.gradient("#9fe1fb", "#2a86dc", radial=True))
    lot.polygon([(bx - 10, by), (bx - 4, by), (bx - 5, by - 7), (bx - 9, by - 7)], CORAL)
    plants.bush(lot, 1.78, 0.3, 0.8)
