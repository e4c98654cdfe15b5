"""Small things that bring a lot to life."""

import math

from colours import METAL, PATH, SHADOW, STONE, WATER, WHITE, WOOD, light

POLE = "#4b5d7a"


def path(lot, u0, v0, u1, v1, colour=PATH):
    """A paved way with single slabs."""
    lot.field(u0, v0, u1, v1, light(colour, 0.88), 0.03, height=1.6)
    lot.field(u0 + 0.015, v0 + 0.015, u1 - 0.015, v1 - 0.015, lot.gradient(light(colour, 1.08), colour), 0.03, height=2)
    joints = []
    if v1 - v0 > u1 - u0:
        steps = round((v1 - v0) / 0.12)
        joints = [[lot.at(u0, v0 + (v1 - v0) * k / steps, 2),
                   lot.at(u1, v0 + (v1 - v0) * k / steps, 2)] for k in range(1, steps)]
    else:
        steps = round((u1 - u0) / 0.12)
        joints = [[lot.at(u0 + (u1 - u0) * k / steps, v0, 2),
                   lot.at(u0 + (u1 - u0) * k / steps, v1, 2)] for k in range(1, steps)]
    lot.strokes(joints, light(colour, 0.78), 0.9, 0.5)


def lamp(lot, u, v, tall=34):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 4)
    lot.line([(x, y), (x, y - tall)], POLE, 2.2)
    lot.line([(x - 2, y), (x + 2, y)], POLE, 3)
    lot.circle(x, y - tall - 2, 8, "#ffe9a0", 0.3)
    lot.circle(x, y - tall - 2, 4, lot.gradient("#fffbe0", "#ffd76a", radial=True))
    lot.line([(x - 2.6, y - tall - 6), (x + 2.6, y - tall - 6)], POLE, 2)


def flag(lot, u, v, colour="#f4604a", tall=50, second=None, height=0):
    x, y = lot.at(u, v, height)
    lot.line([(x, y), (x, y - tall)], "#eef1f5", 2)
    lot.circle(x, y - tall - 1, 2, "#ffd25a")
    wave = [(x + 1, y - tall + 1), (x + 8, y - tall - 1), (x + 15, y - tall + 2), (x + 22, y - tall),
            (x + 22, y - tall + 12), (x + 15, y - tall + 14), (x + 8, y - tall + 11), (x + 1, y - tall + 13)]
    lot.polygon(wave, lot.gradient(light(colour, 1.15), colour, light(colour, 1.08), light(colour, 0.9), angle=0))
    if second:
        lot.polygon([(px, (py + y - tall + 7) / 2 + (2.5 if k < 4 else 0)) for k, (px, py) in enumerate(wave)], second)


def bench(lot, u, v, along="u", colour=WOOD):
    du, dv = (0.36, 0.12) if along == "u" else (0.12, 0.36)
    lot.shadow(u, v, u + du, v + dv, 8)
    if along == "u":
        lot.box(u, v, u + du, v + 0.03, 15, colour, shadow=False)
    else:
        lot.box(u, v, u + 0.03, v + dv, 15, colour, shadow=False)
    lot.box(u, v, u + du, v + dv, 3, colour, base=6, shadow=False)
    for place in ((u + 0.02, v + dv), (u + du, v + dv), (u + du, v + 0.03)):
        lot.line([lot.at(*place, 6), lot.at(*place, 1)], POLE, 1.8)


def parasol(lot, u, v, colour="#f4604a", second="#ffffff", size=1.0, table=True):
    """A round table with two stools under a striped parasol."""
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 17 * size)
    if table:
        for dx, dy in ((-11, 0), (10, 3)):
            lot.line([(x + dx, y + dy), (x + dx, y + dy - 5)], POLE, 1.6)
            lot.ellipse(x + dx, y + dy - 5, 4, 2.2, "#e9b06c")
        lot.ellipse(x, y - 9, 9, 4.6, light("#ffffff", 0.85))
        lot.ellipse(x, y - 10, 9, 4.6, "#ffffff")
    lot.line([(x, y), (x, y - 34 * size)], "#f1ece2", 2)
    w, rise, foot = 20 * size, 13 * size, y - 29 * size
    count = 8
    for k in range(count):
        a, b = math.pi * k / count, math.pi * (k + 1) / count
        tone = colour if k % 2 == 0 else second
        left, right = x - w * math.cos(a), x - w * math.cos(b)
        low_a, low_b = foot + w * 0.32 * math.sin(a), foot + w * 0.32 * math.sin(b)
        lot.polygon([(x, foot - rise), (left, low_a), (right, low_b)],
                    lot.gradient(light(tone, 1.12), light(tone, 1 - 0.035 * k)))
    lot.circle(x, foot - rise, 1.8, "#ffd25a")


def mailbox(lot, u, v, colour="#e2423b"):
    x, y = lot.at(u, v)
    lot.line([(x, y), (x, y - 11)], "#b98a5a", 2)
    lot.box(u - 0.04, v - 0.06, u + 0.04, v + 0.06, 7, colour, base=11, shadow=False)


def crate(lot, u, v, size=0.14, colour="#d9a463", goods=None, height=0):
    box = lot.box(u, v, u + size, v + size, size * 70, colour, base=height + 1, texture="planks")
    if goods:
        for k in range(6):
            x, y = lot.at(u + size * (0.25 + 0.25 * (k % 3)), v + size * (0.3 + 0.4 * (k // 3)), box.top + 1)
            lot.circle(x, y, size * 17, lot.gradient(light(goods, 1.3), goods, radial=True))


def barrel(lot, u, v, colour="#b9793f", height=0):
    x, y = lot.at(u, v, height)
    lot.round_shadow(u, v, 7, height)
    lot.blob([(x - 6, y - 1), (x, y + 2), (x + 6, y - 1), (x + 7, y - 7), (x + 6, y - 13), (x - 6, y - 13), (x - 7, y - 7)],
             lot.gradient(light(colour, 1.2), colour, light(colour, 0.7), angle=0))
    lot.ellipse(x, y - 13, 6, 2.8, light(colour, 1.2))
    lot.strokes([[(x - 7, y - 4), (x, y - 2), (x + 7, y - 4)], [(x - 7, y - 10), (x, y - 8), (x + 7, y - 10)]], "#6b7486",
                1.3)


def cylinder(lot, u, v, height, tall, radius, colour, top=None, texture=0):
    """A round tower or tank; the radius is in tiles, `texture` the distance of its rings."""
    x, y = lot.at(u, v, height)
    r = radius * 70
    if height < 6:
        lot.round_shadow(u, v, r * 1.1, slant=min(0.35, tall / r / 2))
    data = (f"M{x - r:.1f} {y - tall:.1f}V{y:.1f}A{r:.1f} {r / 2:.1f} 0 0 0 {x + r:.1f} {y:.1f}V{y - tall:.1f}"
            f"A{r:.1f} {r / 2:.1f} 0 0 1 {x - r:.1f} {y - tall:.1f}z")
    lot.path(data, lot.gradient(light(colour, 0.97), light(colour, 1.12), light(colour, 0.92), light(colour, 0.68), angle=0))
    for ring in range(texture, int(tall), texture or 1000):
        if texture:
            lot.path(f"M{x - r:.1f} {y - ring:.1f}A{r:.1f} {r / 2:.1f} 0 0 0 {x + r:.1f} {y - ring:.1f}", "none", 0.18,
                     light(colour, 0.5), 1)
    lot.ellipse(x, y - tall, r, r / 2, top or light(colour, 1.15))


def water(lot, u0, v0, u1, v1, colour=WATER, rim=STONE, corner=0.15):
    """A basin with a rim and glints on the water."""
    lot.field(u0, v0, u1, v1, light(rim, 0.75), corner, height=1)
    lot.field(u0, v0, u1, v1, lot.gradient(light(rim, 1.1), rim), corner, height=5)
    edge = 0.06
    lot.field(u0 + edge, v0 + edge, u1 - edge, v1 - edge, light(colour, 0.7), max(0.02, corner - edge), height=5)
    lot.field(u0 + edge + 0.03, v0 + edge + 0.03, u1 - edge, v1 - edge, lot.gradient(light(colour, 0.95), light(colour,
                                                                                                                1.2)),
              max(0.02, corner - edge), height=3.5)
    glints = []
    for k in range(int((u1 - u0) * (v1 - v0) * 9) + 2):
        u, v = u0 + (u1 - u0) * (0.2 + 0.6 * (k * 0.618 % 1)), v0 + (v1 - v0) * (0.2 + 0.6 * (k * 0.414 % 1))
        x, y = lot.at(u, v, 3.5)
        glints.append([(x - 4, y), (x, y - 1), (x + 4, y)])
    lot.strokes(glints, "#ffffff", 1.3, 0.7)


def vent(lot, u, v, height, size=0.2, tall=10):
    """The grey boxes on flat roofs."""
    box = lot.box(u, v, u + size, v + size, tall, METAL, base=height, shadow=False)
    lot.flat([(u + size, v), (u + size + 0.07, v + 0.04), (u + size + 0.07, v + size), (u + size, v + size)], SHADOW, 0.15,
             height)
    x, y = lot.at(*box.centre(), box.top)
    lot.ellipse(x, y, size * 24, size * 12, light(METAL, 0.7))


def car(lot, u, v, colour="#f4604a", along="u", height=2):
    """A parked car."""
    a, b = (0.44, 0.2) if along == "u" else (0.2, 0.44)
    lot.shadow(u, v, u + a, v + b, 12)
    for du, dv in ((0.22, 1), (0.8, 1)) if along == "u" else ((1, 0.22), (1, 0.8)):
        x, y = lot.at(u + a * du, v + b * dv, height + 2)
        lot.ellipse(x, y, 3.2, 4, "#39435a")
        lot.ellipse(x, y, 1.4, 1.8, "#c9d3de")
    body = lot.box(u, v, u + a, v + b, 7, colour, base=height + 2, shadow=False)
    inner = (u + 0.1, v + 0.02, u + a - 0.06, v + b - 0.02) if along == "u" else (u + 0.02, v + 0.1, u + a - 0.02,
                                                                                  v + b - 0.06)
    cab = lot.box(*inner, 7, "#79c3ea", base=body.top, shadow=False)
    lot.field(*inner, lot.gradient(light(colour, 1.25), light(colour, 1.1)), height=cab.top + 0.5)
    front = body.right if along == "u" else body.left
    for share in (0.16, 0.84):
        front.disc(front.length * share, 4, 1.7, "#fff3b0", 0.01)


def basin(lot, u, v, radius, height=6, rim="#efe8da", water=WATER):
    """A round basin of stone; the answer is the middle of the water in the picture."""
    cylinder(lot, u, v, 2, height, radius, rim)
    x, y = lot.at(u, v, 2 + height)
    r = radius * 70
    lot.ellipse(x, y, r * 0.86, r * 0.43, light(water, 0.75))
    lot.ellipse(x, y + 1.5, r * 0.84, r * 0.4, lot.gradient(light(water, 0.95), light(water, 1.2)))
    return x, y


def jets(lot, x, y, reach, rise, count=6):
    """Water that rises and falls back in bows."""
    for k in range(count):
        a = math.tau * (k + 0.5) / count
        dx, dy = reach * math.cos(a), reach * 0.5 * math.sin(a)
        lot.path(f"M{x:.1f} {y:.1f}Q{x + dx * 0.7:.1f} {y - rise * 1.7:.1f} {x + dx:.1f} {y + dy + rise * 0.35:.1f}", "none",
                 0.85, "#dff6ff", 2.2)
    lot.circle(x, y - rise * 0.35, 3, WHITE, 0.9)
