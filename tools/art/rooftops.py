"""What stands on flat roofs, so that none is a blank lid. Places are (u, v) of the lot and the height of the roof."""

import math

import plants
from colours import METAL, SHADOW, WHITE, WOOD, light


def solar(lot, u, v, height, count=3, colour="#3f6fb5"):
    """A row of panels along u that lean towards the front left."""
    for k in range(count):
        a, b = u + 0.26 * k, u + 0.26 * k + 0.22
        lot.flat([(a, v - 0.02), (b + 0.05, v), (b + 0.05, v + 0.2), (a, v + 0.2)], SHADOW, 0.2, height)
        corners = [lot.at(a, v, height + 13), lot.at(b, v, height + 13), lot.at(b, v + 0.2, height + 2),
                   lot.at(a, v + 0.2, height + 2)]
        lot.polygon(corners, lot.gradient(light(colour, 1.35), colour), line="#e8f0f8", width=1.4)
        middle = [((corners[0][k] + corners[1][k]) / 2, (corners[2][k] + corners[3][k]) / 2) for k in (0, 1)]
        lot.line([(middle[0][0], middle[1][0]), (middle[0][1], middle[1][1])], "#cfe0f2", 1)


def tank(lot, u, v, height, size=1.0, colour="#b9793f"):
    """A round water tank on legs, under a pointed lid."""
    x, y = lot.at(u, v, height)
    r = 15 * size
    lot.ellipse(x + 6, y, r, r * 0.45, SHADOW, 0.22)
    for dx, dy in ((-0.7, -0.2), (0.7, -0.2), (-0.45, 0.25), (0.45, 0.25)):
        lot.line([(x + dx * r, y + dy * r), (x + dx * r, y - 12 * size)], "#5f5148", 2.2)
    top = y - 34 * size
    lot.path(f"M{x - r:.1f} {top:.1f}V{y - 11 * size:.1f}A{r:.1f} {r * 0.45:.1f} 0 0 0 {x + r:.1f} {y - 11 * size:.1f}V{top:.1f}z",
             lot.gradient(light(colour, 0.95), light(colour, 1.2), colour, light(colour, 0.66), angle=0))
    for ring in (0.3, 0.7):
        at = top + ring * 23 * size
        lot.path(f"M{x - r:.1f} {at:.1f}A{r:.1f} {r * 0.45:.1f} 0 0 0 {x + r:.1f} {at:.1f}", "none", 0.6, light(colour, 0.5), 1.4)
    lot.path(f"M{x - r * 1.12:.1f} {top:.1f}L{x:.1f} {top - 13 * size:.1f}L{x + r * 1.12:.1f} {top:.1f}"
             f"A{r * 1.12:.1f} {r * 0.5:.1f} 0 0 1 {x - r * 1.12:.1f} {top:.1f}z",
             lot.gradient(light("#8a6a5a", 1.2), light("#8a6a5a", 0.7), angle=0))


def laundry(lot, u, v, height, length=0.7):
    """A washing line along u, with clothes in the wind."""
    a, b = lot.at(u, v, height), lot.at(u + length, v, height)
    for x, y in (a, b):
        lot.line([(x, y), (x, y - 20)], "#e8edf2", 2)
    lot.line([(a[0], a[1] - 19), (b[0], b[1] - 19)], "#f7fafc", 1)
    for turn in lot.moving(6, 1.4, a):
        for k, colour in enumerate(("#ff8573", "#ffffff", "#6fb8f0", "#ffd44d")[:round(length / 0.17)]):
            x = 50 * (0.05 + 0.17 * k)
            y, sway = x / 2 - 19, 1.6 * math.sin(math.tau * (turn + k * 0.27))
            lot.polygon([(x, y), (x + 6.5, y + 3.2), (x + 6.5 + sway, y + 13), (x + sway, y + 10)], colour)


def glazing(lot, u, v, height, width=0.5, depth=0.4):
    """A raised window in the roof, under which it's light."""
    roof = lot.box(u, v, u + width, v + depth, 6, "#f7fafc", base=height, shadow=False)
    lot.field(u + 0.03, v + 0.03, u + width - 0.03, v + depth - 0.03, lot.gradient("#fff0a8", "#8fd3f2"), height=roof.top)
    lines = [[lot.at(u + width * k / 3, v, roof.top), lot.at(u + width * k / 3, v + depth, roof.top)] for k in (1, 2)]
    lot.strokes(lines, WHITE, 1.6)


def aerial(lot, u, v, height, tall=26):
    x, y = lot.at(u, v, height)
    lot.line([(x, y), (x, y - tall)], light(METAL, 0.8), 1.8)
    lot.strokes([[(x - 8 + k, y - tall + 4 * k + 2), (x + 8 - k, y - tall + 4 * k - 2)] for k in range(3)], light(METAL, 0.8), 1.3)


def parasol(lot, u, v, height, colour):
    x, y = lot.at(u, v, height)
    lot.line([(x, y), (x, y - 22)], WHITE, 2)
    for k in range(6):
        a, b = math.pi * k / 6, math.pi * (k + 1) / 6
        lot.polygon([(x, y - 30), (x - 16 * math.cos(a), y - 19 + 5 * math.sin(a)),
                     (x - 16 * math.cos(b), y - 19 + 5 * math.sin(b))],
                    light(colour if k % 2 == 0 else WHITE, 1.05 - 0.04 * k))


def deck(lot, u0, v0, u1, v1, height, colour="#ff9440"):
    """Planks with a pair of deck chairs and plants: somebody lives up here."""
    lot.field(u0, v0, u1, v1, light(WOOD, 1.2), 0.02, height=height + 1)
    count = max(2, round((v1 - v0) / 0.1))
    lot.strokes([[lot.at(u0, v0 + (v1 - v0) * k / count, height + 1), lot.at(u1, v0 + (v1 - v0) * k / count, height + 1)]
                 for k in range(1, count)], light(WOOD, 0.8), 0.9, 0.6)
    for k in range(2):
        u, v = u0 + (u1 - u0) * (0.2 + 0.4 * k), v0 + (v1 - v0) * 0.35
        lot.polygon([lot.at(u, v, height + 11), lot.at(u + 0.11, v, height + 11), lot.at(u + 0.11, v + 0.12, height + 4),
                     lot.at(u, v + 0.12, height + 4)], colour)
        lot.polygon([lot.at(u, v + 0.12, height + 4), lot.at(u + 0.11, v + 0.12, height + 4),
                     lot.at(u + 0.11, v + 0.26, height + 4), lot.at(u, v + 0.26, height + 4)], light(colour, 1.2))
    plants.bush(lot, u1 - 0.06, v0 + 0.08, 0.6, flowers="#ff8fb8", height=height)
