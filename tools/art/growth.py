"""What buildings gain with their levels, ready to use: one line in a recipe, after the roof."""

import math

import plants
import props
import roofs
import signs
from colours import GOLD, LEFT, TOP, WHITE, light
from world import Wall


def grow(box, colour=WHITE, sign=None, levels=(4, 7, 10), top=None):
    """Lets a building grow upwards from its roof: at level 4 a lit sign, or a window in a pitched roof; at 7 another
    floor; at 10 a golden star that glitters.

    If something stands on a flat roof already, `top` (u, v, height) is its tip, and level 7 brings a garden around it.
    With fewer `levels` the recipe itself shows the others.
    """
    lot, is_free = box.lot, top is None
    if is_free:
        top = box.peak[:3] if box.peak else (box.u0 + 0.5, box.v0 + 0.5, box.roof)
    if 7 in levels:
        with lot.from_level(7):
            if is_free:
                top = turret(box) if box.peak else penthouse(box, colour)
            else:
                garden(box)
    if 4 in levels:
        with lot.from_level(4):
            if sign:
                roof_sign(box, sign, colour)
            elif box.peak:
                roofs.dormer(box)
            else:
                terrace(box, colour)
    with lot.from_level(10):
        treasure(lot, *top)


def roof_sign(box, name, colour, size=11):
    """A sign on the front edge of the roof, with bulbs that light up one after the other."""
    lot, wall = box.lot, Wall(box.lot, (box.u0, box.v1 - 0.04), (1, 0), box.u1 - box.u0, box.peak and box.top or box.roof, 40,
                              colour, LEFT)
    middle, width, tall = wall.length / 2, (2 * size + 14) / 50, 2 * size + 8
    for side in (-0.3, 0.3):
        wall.quad(middle + side * width, 0, 0.03, 10, "#5f7187")
    wall.quad(middle - width / 2 + 0.05, 5, width, tall, light(colour, 0.55))
    wall.board(middle - width / 2, 7, width, tall, colour, "#fff3c4", 0)
    signs.sign(wall, name, middle, 7 + tall / 2, size, 0.01)
    bulbs = [(along * width / 2, rise * tall / 2) for along, rise in
             [(k / 3, 1) for k in range(-3, 4)] + [(1, 0.33), (1, -0.33)] + [(k / 3, -1) for k in range(3, -4, -1)] + [
                 (-1, -0.33), (-1, 0.33)]]
    for turn in lot.moving(3, 0.9, wall.at(middle, 7 + tall / 2)):
        for k, (along, rise) in enumerate(bulbs):
            x, y = along * 50, along * 25 - rise
            if (k + round(turn * 3)) % 3 == 0:
                lot.circle(x, y, 4, "#fff3a0", 0.4)
            lot.circle(x, y, 1.8, "#fffbe0" if (k + round(turn * 3)) % 3 == 0 else "#e8a23c")


def turret(box, size=0.17, tall=25, wall="#fff8ea"):
    """A lookout with a roof of its own on the ridge; the answer is its tip."""
    lot, peak = box.lot, box.peak
    foot = peak.height - size * peak.steep
    tower = lot.box(peak.u - size, peak.v - size, peak.u + size, peak.v + size, tall + size * peak.steep, wall, base=foot,
                    shadow=False)
    # It stands astride of the ridge.
    for side, astride, tones in ((tower.right, "u", (LEFT, 1.02)), (tower.left, "v", (TOP, 0.8))):
        if peak.along == astride:
            high = size * peak.steep
            side.shape([(0, 0), (size, 0), (size, high)], light(peak.colour, tones[0]))
            side.shape([(size, 0), (2 * size, 0), (size, high)], light(peak.colour, tones[1]))
    for side in (tower.left, tower.right):
        side.window(size, side.height - 18, width=0.17, tall=13, lit=True, bars=False)
    roofs.hip(tower, peak.colour, rise=22, overhang=0.06, rows=3)
    return tower.peak.u, tower.peak.v, tower.peak.height


def penthouse(box, colour):
    """A smaller floor with large windows at the back of a flat roof; the answer is its top."""
    lot = box.lot
    width, depth = min(0.9, (box.u1 - box.u0) * 0.6), min(0.8, (box.v1 - box.v0) * 0.55)
    u, v = box.u0 + 0.14, box.v0 + 0.14
    room = lot.box(u, v, u + width, v + depth, 30, WHITE, base=box.roof, shadow=False)
    for wall in (room.left, room.right):
        wall.windows(max(1, round(wall.length / 0.3)), 7, margin=0.05, width=0.2, tall=16, lit=True, bars=False)
    roofs.flat(room, colour, rim=2)
    plants.bush(lot, u + width + 0.12, v + depth, 0.7, height=box.roof)
    return u + width / 2, v + depth / 2, room.roof


def terrace(box, colour):
    """A parasol and pots of flowers on a flat roof."""
    lot = box.lot
    u, v = box.u1 - 0.32, box.v1 - 0.32
    x, y = lot.at(u, v, box.roof)
    lot.line([(x, y), (x, y - 20)], "#f1ece2", 1.8)
    for k in range(6):
        a, b = math.pi * k / 6, math.pi * (k + 1) / 6
        tone = light(colour if k % 2 else WHITE, 1.1 - 0.05 * k)
        lot.polygon([(x, y - 29), (x - 16 * math.cos(a), y - 19 + 5 * math.sin(a)), (x - 16 * math.cos(b), y - 19 + 5 * math.sin(b))],
                    tone)
    for du, dv in ((-0.3, 0.12), (0.12, -0.3)):
        plants.bush(lot, u + du, v + dv, 0.55, flowers="#ff6f91", height=box.roof)


def garden(box):
    """Flowering bushes along the front edges of a flat roof."""
    lot = box.lot
    for wall, place in ((box.right, lambda share: (box.u1 - 0.1, box.v0 + 0.15 + share * (box.v1 - box.v0 - 0.25))),
                        (box.left, lambda share: (box.u0 + 0.15 + share * (box.u1 - box.u0 - 0.25), box.v1 - 0.1))):
        count = max(2, round(wall.length / 0.24))
        for k in range(count):
            plants.bush(lot, *place(k / (count - 1)), 0.6, flowers=(None, "#ff6f91", "#ffd44d")[k % 3], height=box.roof)


def treasure(lot, u, v, height):
    """A golden star on a ball, with glints that come and go: here nothing is left to upgrade."""
    x, y = lot.at(u, v, height)
    gold = lot.gradient("#fff6c0", GOLD, "#d98b16", radial=True)
    lot.line([(x, y + 1), (x, y - 12)], "#d98b16", 2.6)
    lot.circle(x, y - 5, 4, gold)
    points = [(x + r * math.sin(math.pi * k / 5), y - 19 - r * math.cos(math.pi * k / 5)) for k in range(10)
              for r in [10 if k % 2 == 0 else 4.6]]
    lot.polygon(points, gold, line="#fff3b0", width=1)
    for turn in lot.moving(8, 1.6, (x, y - 19), rest=0.8):
        for k, (dx, dy) in enumerate(((-6, -5), (7, 1), (0, 8))):
            glow = math.sin(math.pi * ((turn + k / 3) % 1)) ** 2
            props.glint(lot, dx, dy, 8 * glow, glow)
