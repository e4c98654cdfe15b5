"""What comes and goes at the portals, each drawn where it rests on its portal's lot; and what says whether they are open."""

import math

import props
from colours import *
from sprites import add
from world import Lot


def plane(lot, u, v, height=14, colour="#ffffff"):
    """A passenger plane that looks to the lower left."""
    at = lambda du, dv, h=0: lot.at(u + du, v + dv, height + h)
    lot.polygon([at(-0.05, -0.05), at(-0.82, -0.4), at(-0.82, -0.25), at(-0.05, 0.3)], "#dfe7ef")
    a, b = at(0, -0.68, 4), at(0, 0.62, 2)
    lot.line([a, b], light(colour, 0.84), 21)
    lot.line([(a[0] - 1, a[1] - 3), (b[0] - 1, b[1] - 3)], colour, 15)
    lot.line([(a[0] + 3, a[1] + 5), (b[0] + 3, b[1] + 5)], CORAL, 3)
    for k in range(8):
        x, y = at(0, -0.5 + 0.125 * k, 5)
        lot.circle(x + 6, y - 1.5, 1.7, "#3f8fd0")
    x, y = at(0, 0.62, 2)
    lot.ellipse(x - 3, y - 3, 4, 3, "#3f8fd0")
    lot.polygon([at(0.05, -0.05), at(0.85, -0.4), at(0.85, -0.25), at(0.05, 0.3)], lot.gradient("#ffffff", "#cbd7e3"))
    lot.polygon([at(0, -0.78, 8), at(0, -0.5, 8), at(0, -0.7, 42), at(0, -0.86, 42)], CORAL)
    lot.polygon([at(0, -0.76, 8), at(0.34, -0.88, 8), at(0.34, -0.78, 8), at(0, -0.56, 8)], "#dfe7ef")


def helicopter(lot, x, y, turn, colour=ORANGE):
    for dy in (0, 8):
        lot.line([(x - 26, y - 4 + dy), (x + 12, y - 1 + dy)], "#4b5d7a", 2.4)
        for dx in (-17, 3):
            lot.line([(x + dx, y - 12), (x + dx, y - 3 + dy)], "#5f7187", 2)
    lot.line([(x + 10, y - 24), (x + 52, y - 38)], light(colour, 0.85), 7)
    lot.polygon([(x + 44, y - 36), (x + 58, y - 56), (x + 62, y - 54), (x + 55, y - 36)], colour)
    lot.ellipse(x - 6, y - 22, 27, 18, lot.gradient(light(colour, 1.25), colour, light(colour, 0.7), radial=True))
    lot.path("M-31 -17C-32 -36 -15 -42 -6 -38L-8 -18z", lot.gradient("#e9f8ff", "#5aa9e0"), at=(x, y))
    lot.line([(x - 4, y - 38), (x - 4, y - 48)], "#4b5d7a", 4)
    lot.ellipse(x - 4, y - 48, 58, 15, WHITE, 0.22)
    for angle in (turn, turn + math.pi / 2):
        dx, dy = 58 * math.cos(angle), 15 * math.sin(angle)
        lot.line([(x - 4 - dx, y - 48 - dy), (x - 4 + dx, y - 48 + dy)], "#5f7187", 3)


def ship(lot, u, v):
    """A small steamer that lies at the quay."""
    x, y = lot.at(u, v)
    lot.ellipse(x, y + 7, 104, 25, WHITE, 0.35)
    hull = [(-1.25, 0), (-0.95, -0.32), (0.95, -0.32), (1.35, 0), (0.95, 0.32), (-0.95, 0.32)]
    for height in range(20):
        swell = 0.86 + 0.007 * height
        colour = "#c4382c" if height < 5 else "#2f4f86" if height < 16 else "#ffffff"
        lot.flat([(u + du * swell, v + dv * swell) for du, dv in hull], light(colour, 0.84 + 0.008 * height), height=height)
    lot.flat([(u + du * 0.93, v + dv * 0.86) for du, dv in hull], "#e0b07a", height=20)
    cabin = lot.box(u - 0.7, v - 0.19, u + 0.5, v + 0.19, 17, "#ffffff", base=20, shadow=False)
    cabin.left.windows(6, 6, width=0.1, tall=6, bars=False)
    cabin.right.window(0.19, 6, width=0.14, tall=6, bars=False)
    top = lot.box(u + 0.0, v - 0.15, u + 0.38, v + 0.15, 13, "#ffffff", base=37, shadow=False)
    top.left.windows(2, 4, width=0.1, tall=5, bars=False)
    props.cylinder(lot, u - 0.3, v, 37, 24, 0.1, CORAL, top="#4b3b3b")
    sx, sy = lot.at(u - 0.3, v, 62)
    for dx, dy, r in ((0, -5, 5), (-8, -13, 7), (-19, -20, 9)):
        lot.circle(sx + dx, sy + dy, r, WHITE, 0.75)


def zeppelin(lot, x, y):
    for flip in (-1, 1):
        lot.polygon([(x + 62, y + flip * 6), (x + 98, y + flip * 36), (x + 108, y + flip * 32), (x + 92, y)],
                    light(VIOLET, 0.8 if flip > 0 else 1.05))
    lot.ellipse(x, y, 94, 36, lot.gradient("#fffaf0", "#f4e3c8", "#c9a98a"))
    for dy, tone in ((-12, "#b98af0"), (2, "#9257cf"), (15, "#7a44b8")):
        half = 94 * math.sqrt(1 - (dy / 36) ** 2)
        lot.path(f"M{x - half:.1f} {y + dy}Q{x} {y + dy * 1.35} {x + half:.1f} {y + dy}", "none", 0.9, tone, 6)
    lot.ellipse(x - 30, y - 20, 34, 7, WHITE, 0.45)
    lot.rounded(x - 26, y + 36, 52, 17, 7, lot.gradient("#c98d54", "#8a5a3a"))
    for k in range(5):
        lot.rounded(x - 20 + 9 * k, y + 40, 6, 6, 1.5, "#ffe27a")


lot = Lot(4, 4)
plane(lot, 3.07, 1.9)
add("portal/plane", lot)

for frame in range(3):
    lot = Lot(3, 3)
    helicopter(lot, *lot.at(1.65, 1.7, 13), 0.3 + frame * math.pi / 6)
    add(f"portal/helicopter-{frame:02}", lot)

lot = Lot(3, 3)
ship(lot, 1.45, 2.2)
add("portal/ship", lot)

lot = Lot(3, 3)
zeppelin(lot, *lot.at(1.66, 1.44, 153))
add("portal/zeppelin", lot)

barrier = Lot()
for u in (0.15, 0.85):
    barrier.post(u, 0.75, 0, 26, "#5f7187", 3.4)
for height in (9, 18):
    for k in range(6):
        u0, u1 = 0.05 + 0.15 * k, 0.2 + 0.15 * k
        barrier.polygon([barrier.at(u, 0.78, h) for u, h in ((u0, height), (u1, height), (u1, height + 6), (u0, height + 6))],
                        WHITE if k % 2 else CORAL)
add("portal/barrier", barrier)

flags = Lot()
for u, colour in ((0.15, GREEN), (0.85, GOLD)):
    props.flag(flags, u, 0.75, colour, 44)
add("portal/flags", flags)
