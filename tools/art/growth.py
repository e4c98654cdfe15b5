"""What buildings gain with their levels, ready to use: one line in a recipe, after the roof."""

import math

import plants
import props
import roofs
import rooftops
import signs
from colours import GOLD, LEFT, RIGHT, WHITE, light
from kit import moved, star
from world import Wall


def grow(box, colour=WHITE, sign=None, levels=(4, 7), top=None):
    """Lets a building grow upwards from its roof: at level 4 a lit sign, or a window in a pitched roof; at 7 another
    floor; at 10 a golden star that glitters.

    If something stands on a flat roof already, `top` (u, v, height) is its tip, and level 7 brings a garden around it.
    With fewer `levels` the recipe itself shows the others.
    """
    lot, is_free = box.lot, top is None
    if 7 in levels and is_free:
        top = turret(box) if box.peak else penthouse(box, colour)
    elif 7 in levels:
        garden(box)
    elif is_free:
        top = box.peak[:3] if box.peak else (box.u0 + 0.5, box.v0 + 0.5, box.roof)
    if 4 in levels:
        if sign:
            roof_sign(box, sign, colour)
        elif box.peak:
            with lot.from_level(4):
                roofs.dormer(box)
        else:
            terrace(box, colour)
    treasure(lot, *top)


def honour(lot, colour, top):
    """For what has no roof to build on: at level 4 flags at the front corners, at 7 flowers and lanterns beside them, at 10
    the star on its tip (u, v, height)."""
    for u, v in ((0.14, lot.depth - 0.2), (lot.width - 0.2, 0.14)):
        with lot.from_level(7, lot.at(u, v)):
            plants.bush(lot, u - 0.02, v + 0.1, 0.7, flowers="#ff6f91")
            plants.bush(lot, u + 0.1, v - 0.02, 0.7, flowers="#ffd44d")
        with lot.from_level(4, lot.at(u, v)):
            props.flag(lot, u, v, colour, 58, WHITE)
    treasure(lot, *top)


def roof_sign(box, name, colour, size=11):
    """A sign on the front edge of the roof, with bulbs that light up one after the other."""
    lot, foot = box.lot, box.top if box.peak else box.roof
    wall = Wall(lot, (box.u0, box.v1 - 0.04), (1, 0), box.u1 - box.u0, foot, 40, colour, LEFT)
    middle, width, tall = wall.length / 2, (2 * size + 14) / 50, 2 * size + 8
    with lot.from_level(4, wall.at(middle, 0)):
        for side in (-0.3, 0.3):
            wall.quad(middle + side * width, 0, 0.03, 10, "#5f7187")
        wall.quad(middle - width / 2 + 0.05, 5, width, tall, light(colour, 0.55))
        wall.board(middle - width / 2, 7, width, tall, colour, "#fff3c4", 0)
        signs.sign(wall, name, middle, 7 + tall / 2, size, 0.01)
        bulbs = [(k / 3, 1) for k in range(-3, 4)] + [(1, 0.33), (1, -0.33)]
        bulbs += [(-along, -rise) for along, rise in bulbs]
        for turn in lot.moving(3, 0.9, wall.at(middle, 7 + tall / 2)):
            for k, (along, rise) in enumerate(bulbs):
                x, y, is_lit = along * width * 25, along * width * 12.5 - rise * tall / 2, (k + round(turn * 3)) % 3 == 0
                if is_lit:
                    lot.circle(x, y, 4, "#fff3a0", 0.4)
                lot.circle(x, y, 1.8, "#fffbe0" if is_lit else "#e8a23c")


def lights(wall, height, colour="#fff3a0"):
    """A row of bulbs along a wall, of which every other one is lit in turn."""
    count = max(1, round(wall.length / 0.55))
    for k in range(count):
        for turn in wall.lot.moving(2, 0.9, wall.at(wall.length * k / count, height, 0.03)):
            for bulb in range(4):
                x, y = wall.length * 50 / count * (bulb + 0.5) / 4, sum(wall.direction)
                is_lit = (bulb + round(2 * turn)) % 2
                wall.lot.circle(x, x * y / 2, 2.4 if is_lit else 1.9, colour if is_lit else "#ffffff")


def turret(box, size=0.17, tall=25, wall="#fff8ea"):
    """At level 7 a lookout with a roof of its own on the ridge; the answer is its tip."""
    lot, peak = box.lot, box.peak
    high = size * peak.steep
    with lot.from_level(7, lot.at(*peak[:3])):
        tower = lot.box(peak.u - size, peak.v - size, peak.u + size, peak.v + size, tall + high, wall, base=peak.height - high,
                        shadow=False)
        # It stands astride of the ridge.
        for side, astride, tone in ((tower.right, "u", LEFT), (tower.left, "v", RIGHT)):
            if peak.along == astride:
                side.shape([(0, 0), (2 * size, 0), (size, high)], light(peak.colour, tone))
        for side in (tower.left, tower.right):
            side.window(size, side.height - 18, width=0.17, tall=13, lit=True, bars=False)
        roofs.hip(tower, peak.colour, rise=22, overhang=0.06, rows=3)
    return tower.peak[:3]


def penthouse(box, colour):
    """At level 7 a smaller floor with large windows at the back of a flat roof; the answer is its top."""
    lot = box.lot
    width, depth = min(0.8, (box.u1 - box.u0) * 0.6), min(0.7, (box.v1 - box.v0) * 0.55)
    u, v = box.u0 + 0.14, box.v0 + 0.14
    with lot.from_level(7, lot.at(u, v, box.roof)):
        room = lot.box(u, v, u + width, v + depth, 30, WHITE, base=box.roof, shadow=False)
        for wall in (room.left, room.right):
            wall.windows(max(1, round(wall.length / 0.3)), 7, margin=0.05, width=0.2, tall=16, lit=True, bars=False)
        roofs.flat(room, colour, rim=2)
        plants.bush(lot, u + width + 0.12, v + depth, 0.7, height=box.roof)
    return u + width / 2, v + depth / 2, room.roof


def terrace(box, colour):
    """At level 4 a parasol and pots of flowers on a flat roof."""
    lot, u, v = box.lot, box.u1 - 0.32, box.v1 - 0.32
    with lot.from_level(4, lot.at(u, v, box.roof)):
        rooftops.parasol(lot, u, v, box.roof, colour)
        for du, dv in ((-0.3, 0.12), (0.12, -0.3)):
            plants.bush(lot, u + du, v + dv, 0.55, flowers="#ff6f91", height=box.roof)


def garden(box):
    """At level 7 flowering bushes along the front edges of a flat roof."""
    lot, u, v = box.lot, box.u1 - 0.1, box.v1 - 0.1
    for du, dv, length in ((0, 1, box.v1 - box.v0), (1, 0, box.u1 - box.u0)):
        with lot.from_level(7, lot.at(u, v, box.roof)):
            for k in reversed(range(4 if length > 0.95 else 3)):
                away = 0.12 + 0.24 * k
                plants.bush(lot, u - du * away, v - dv * away, 0.6, flowers=(None, "#ff6f91", "#ffd44d")[k % 3], height=box.roof)


def treasure(lot, u, v, height):
    """At level 10 a golden star, with glints that come and go: here nothing is left to upgrade."""
    with lot.from_level(10):
        for turn in lot.moving(8, 1.6, lot.at(u, v, height), rest=0.8):
            gold = lot.gradient("#fff6c0", GOLD, "#d98b16", radial=True)
            lot.line([(0, 1), (0, -12)], "#d98b16", 2.6)
            lot.circle(0, -5, 4, gold)
            lot.polygon(moved(star(10, 0.46), 0, -19), gold, line="#fff3b0", width=1)
            for k, (dx, dy) in enumerate(((-7, -25), (8, -18))):
                glow = max(0, math.sin(math.tau * (turn - k / 2)))
                props.glint(lot, dx, dy, 7 * glow, glow)
