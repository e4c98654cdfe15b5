"""Round balls, a cup and a kiosk."""

import math

import growth
import plants
import props
from colours import *
from sprites import building


def ball(lot, x, y, radius, turn=0.0):
    """White, with black patches that run to the edge."""
    lot.circle(x, y, radius, lot.gradient("#ffffff", "#f4f7fb", "#b5c4d4", radial=True))
    spots = [(0, 0, 0.34)] + [(0.78 * math.cos(turn + math.tau * k / 5), 0.78 * math.sin(turn + math.tau * k / 5), 0.26)
                              for k in range(5)]
    for dx, dy, r in spots:
        flat = math.sqrt(max(0.12, 1 - dx * dx - dy * dy))
        away = math.atan2(dy, dx)
        points = []
        for k in range(5):
            a = math.tau * k / 5 + turn
            px, py = r * math.cos(a) * flat, r * math.sin(a)
            points.append((x + radius * (dx + px * math.cos(away) - py * math.sin(away)) * 0.98,
                           y + radius * (dy + px * math.sin(away) + py * math.cos(away)) * 0.98))
        lot.polygon(points, "#2f3648")
    lot.strokes([[(x + radius * 0.33 * math.cos(turn + math.tau * k / 5),
                   y + radius * 0.33 * math.sin(turn + math.tau * k / 5)),
                  (x + radius * 0.56 * math.cos(turn + math.tau * k / 5),
                   y + radius * 0.56 * math.sin(turn + math.tau * k / 5))] for k in range(5)], "#2f3648",
                max(1, radius * 0.04))


@building
def cup_arena(lot):
    """A golden cup watches over the final."""
    lot.pavement("#e3e7ee")
    x, y = lot.at(2.0, 1.5, 3)
    wide, deep = 1.95, 1.45
    right = math.atan2(-deep, wide)  # the end of the oval that lies furthest to the right
    ring = lambda s, r, h: lot.at(2 + wide * r * math.cos(right + s), 1.5 + deep * r * math.sin(right + s), h + 3)
    lot.flat([(2 + wide * math.cos(s) + 0.1, 1.5 + deep * math.sin(s) + 0.03)
              for s in (math.tau * k / 40 for k in range(40))], SHADOW, 0.22, 3)
    lot.block_light(0.3, 3.7, 2.7, 70)
    back = [math.pi + math.pi * k / 24 for k in range(25)]
    front = [math.pi * k / 24 for k in range(25)]
    lot.polygon([ring(s, 0.94, 0) for s in (math.tau * k / 40 for k in range(40))], "#3f9a4a")
    for row in range(4):
        for a, b in zip(back, back[1:]):
            lot.polygon([ring(a, 0.98 - 0.08 * row, 62 - 15 * row), ring(b, 0.98 - 0.08 * row, 62 - 15 * row),
                         ring(b, 0.9 - 0.08 * row, 47 - 15 * row), ring(a, 0.9 - 0.08 * row, 47 - 15 * row)],
                        ("#c3ccd8", "#d3dbe5")[row % 2])
        for k in range(30):
            s = math.pi + math.pi * (k + 0.5) / 30
            px, py = ring(s, 0.94 - 0.08 * row, 56 - 15 * row)
            lot.circle(px, py, 3.4, ("#e2463b", "#ffc533", "#3d84e6", "#ffffff")[(k * 7 + row * 3) % 4])
    for k in range(6):
        lot.field(0.95 + 0.35 * k, 0.92, 1.3 + 0.35 * k, 2.08, ("#5fbf52", "#54b048")[k % 2], height=4)
    lot.strokes([[lot.at(*p, 4) for p in ((1.0, 0.97), (3.0, 0.97), (3.0, 2.03), (1.0, 2.03), (1.0, 0.97))],
                 [lot.at(2, 0.97, 4), lot.at(2, 2.03, 4)],
                 [lot.at(2 + 0.24 * math.cos(s), 1.5 + 0.24 * math.sin(s), 4)
                  for s in (math.tau * k / 20 for k in range(21))]], "#ffffff", 1.8)
    for turn in lot.moving(12, 3, (x, y)):
        for k in range(6):
            a = math.tau * (k / 6) + 0.5 * math.sin(math.tau * turn)
            props.person(lot, 44 * math.cos(a), 3 + 18 * math.sin(a) + 9 * math.cos(a), ("#e2463b", "#3d84e6")[k % 2], k,
                         size=0.7)
        px, py = 32 * math.cos(math.tau * turn), 12 * math.sin(math.tau * turn) + 6 * math.cos(math.tau * turn)
        lot.circle(px, py - 10 * abs(math.sin(2 * math.tau * turn)), 3, "#ffffff")
    with lot.from_level(0):
        rim = lambda s: 62 - 30 * math.sin(s)
        for a, b in zip(front, front[1:]):
            lot.polygon([ring(a, 0.94, 0), ring(b, 0.94, 0), ring(b, 0.98, rim(b)), ring(a, 0.98, rim(a))],
                        light("#eef2f7", 1.05 - 0.3 * (math.pi - a) / math.pi if a > 1.6 else 0.8))
        for k in range(17):
            s = math.pi * (k + 0.5) / 17
            px, py = ring(s, 0.95, 8)
            props.arch(lot, px, py, size=6, tall=18, rim=None)
        lot.strokes([[ring(a, 0.98, rim(a)) for a in front]], "#e2463b", 7)
        cx, cy = lot.at(0.42, 2.62, 3)
        lot.rounded(cx - 15, cy - 14, 30, 15, 3, "#8a5a3a")
        lot.path("M-22 -78H22C22 -48 12 -40 5 -36V-22H14V-14H-14V-22H-5V-36C-12 -40 -22 -48 -22 -78z",
                 lot.gradient("#fff0a8", "#ffc533", "#c9851c", angle=0), at=(cx, cy))
        lot.path("M-22 -72C-38 -72 -34 -48 -16 -50M22 -72C38 -72 34 -48 16 -50", "none", 1, "#ffc533", 4.4, at=(cx, cy))
    with lot.from_level(4):
        for k in range(5):
            s = math.pi * (k + 0.5) / 5
            px, py = ring(s, 0.98, rim(s))
            lot.line([(px, py), (px, py - 24)], "#f4efe4", 2)
            lot.polygon([(px, py - 24), (px + 16, py - 19), (px, py - 13)],
                        ("#e2463b", "#ffc533", "#3d84e6", "#5fbf4a", "#9257cf")[k])
    with lot.from_level(7):
        for u, v in ((0.4, 2.7), (3.7, 0.4)):
            props.floodlight(lot, u, v, 111)
    growth.treasure(lot, 0.42, 2.62, 82)


@building
def ball_house(lot):
    """It has rolled here and been lived in ever since."""
    lot.lawn()
    lot.round_shadow(1, 1, 50, tall=100)
    x, y = lot.at(1.1, 1.1, 2)
    ball(lot, x, y - 44, 54, 0.3)
    props.round_door(lot, x, y + 8, "#e2463b", 12, 38)
    for dx, dy in ((-31, -46), (31, -46)):
        props.porthole(lot, x + dx, y + dy)
    a, b = lot.at(0.3, 1.2, 2), lot.at(0.3, 1.85, 2)
    lot.strokes([[a, (a[0], a[1] - 30), (b[0], b[1] - 30), b]], "#ffffff", 4)
    lot.strokes([[(a[0] + (b[0] - a[0]) * k / 5, a[1] + (b[1] - a[1]) * k / 5 - 30),
                  (a[0] + (b[0] - a[0]) * k / 5, a[1] + (b[1] - a[1]) * k / 5)] for k in range(1, 5)] +
                [[(a[0], a[1] - h), (b[0], b[1] - h)] for h in (8, 16, 24)], "#dfe6ee", 1)
    for turn in lot.moving(8, 1.4, lot.at(0.65, 1.7, 8)):
        ball(lot, 0, 0, 7)
        lot.shift = 0, -22 * math.sin(math.pi * turn)
    with lot.from_level(4):
        props.bench(lot, 1.3, 1.8)
    with lot.from_level(7):
        plants.tree(lot, 1.78, 0.35, 1.0)
    growth.treasure(lot, 1.1, 1.1, 100)


@building
def scarf_kiosk(lot):
    """Scarves in all colours, and a ball on top."""
    lot.pavement("#e6dfd2")
    props.cylinder(lot, 1, 1, 3, 48, 0.6, "#3fa35a", top="#2f8a45")
    x, y = lot.at(1, 1, 3)
    front = lot.at(1.42, 1.42, 4)
    for k in range(9):
        s0, s1 = math.pi * (0.12 + 0.76 * k / 9), math.pi * (0.12 + 0.76 * (k + 1) / 9)
        tone = "#ffffff" if k % 2 else "#e2463b"
        edge = lambda s, r, h: (x + r * math.cos(s), y + r / 2 * math.sin(s) - h)
        lot.polygon([edge(s0, 44, 52), edge(s1, 44, 52), edge(s1, 58, 40), edge(s0, 58, 40)], tone)
    lot.path("M-26 -10C-10 -4 10 -4 26 -10V-30C10 -24 -10 -24 -26 -30z", lot.gradient("#fff3d0", "#f0b052"), at=front)
    for k, (a, b) in enumerate((("#e2463b", "#ffffff"), ("#3d84e6", "#ffc533"), ("#2f3648", "#ffffff"),
                                ("#9257cf", "#ffd9f0"))):
        px = front[0] - 19 + 12.5 * k
        lot.path("M0 0V18", "none", 1, a, 6, at=(px, front[1] - 29))
        lot.path("M0 0V18", "none", 1, b, 6, at=(px, front[1] - 29), dash="3 3")
    top = lot.at(1, 1, 54)
    for turn in lot.moving(10, 4, (top[0], top[1] - 26)):
        ball(lot, 0, 0, 30, math.tau / 5 * turn)
    for u, v, tone in ((0.3, 1.72, BLUE), (1.75, 0.35, RED)):
        props.flag(lot, u, v, tone, 54)
    with lot.from_level(4):
        props.parasol(lot, 1.75, 1.75, GREEN, size=0.75)
    with lot.from_level(7):
        props.bench(lot, 0.5, 1.82)
    growth.treasure(lot, 1, 1, 112)


@building
def little_goal(lot):
    """It is always in."""
    lot.lawn()
    lot.strokes([[lot.at(0.12, v, 3), lot.at(0.9, v, 3)] for v in (0.2, 0.88)], "#ffffff", 1.6)
    post = lambda v, h: lot.at(0.2, v, h)
    back = lambda v: lot.at(0.02, v, 4)
    net = [[post(0.2 + 0.1 * k, 40), back(0.2 + 0.1 * k)] for k in range(7)]
    net += [[tuple(a + (b - a) * s for a, b in zip(post(v, 40), back(v))) for v in (0.2, 0.8)] for s in (0.2, 0.4, 0.6, 0.8)]
    lot.strokes(net, "#ffffff", 1, 0.8)
    lot.line([post(0.2, 3), post(0.2, 40), post(0.8, 40), post(0.8, 3)], "#dfe6ee", 4.4)
    lot.line([post(0.2, 3), post(0.2, 40), post(0.8, 40), post(0.8, 3)], "#ffffff", 3)
    start = lot.at(0.85, 0.55, 8)
    for turn in lot.moving(12, 1.6, start, rest=1):
        ball(lot, 0, 0, 6.5)
        lot.shift = -34 * turn, -17 * turn - 22 * math.sin(math.pi * turn)
