"""Small things that bring a lot to life."""

import math

from colours import METAL, PATH, SHADOW, STONE, WATER, WHITE, WOOD, light, mix
from world import LIT_GLASS

POLE = "#4b5d7a"
SKINS, HAIR = ("#ffd9b8", "#c98d5f", "#8a5a3a"), ("#6b4228", "#2f2a3a", "#3a2a26", "#e0a04a", "#b5522f")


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
    for turn in lot.moving(8, 0.9, (x, y - tall)):
        cloth(lot, turn, colour, second)


def cloth(lot, turn, colour, second=None, width=22, tall=12, tip=None):
    """A flag that waves beside (0, 0), the top of its pole; with a `tip` (0 to 1) it narrows to a pennant."""
    steps, upper, lower = 6, [], []
    for k in range(steps + 1):
        share = k / steps
        lift = 2.2 * share ** 0.6 * math.sin(math.tau * (share * 0.9 - turn))
        narrow = tall * 0.5 * share * (tip or 0)
        upper.append((1 + width * share, 1 + lift + narrow))
        lower.append((1 + width * share, 1 + tall + lift - narrow))
    # The light runs along with the waves.
    shades = [light(colour, 1.04 + 0.14 * math.cos(math.tau * (k / 4 * 0.9 - turn))) for k in range(5)]
    lot.polygon(upper + lower[::-1], lot.gradient(*shades, angle=0))
    if second:
        middle = [((ux, uy * 0.68 + ly * 0.32), (lx, uy * 0.32 + ly * 0.68)) for (ux, uy), (lx, ly) in zip(upper, lower)]
        lot.polygon([a for a, _ in middle] + [b for _, b in middle[::-1]], second)


def smoke(lot, u, v, height, size=1.0, colour="#ffffff"):
    """Puffs that rise from a chimney, a kettle or a kitchen, and drift away."""
    for turn in lot.moving(12, 2.6, lot.at(u, v, height), airy=True):
        for k in range(3):
            way = (turn + k) / 3
            x, y, r = size * (3 * math.sin(5 * way) + 13 * way * way), -size * (3 + 36 * way), size * (3.4 + 7 * way)
            thick = min(1, 6 * way) * (1 - way ** 3)
            lot.circle(x, y, r, colour, 0.62 * thick)
            lot.circle(x - r * 0.25, y - r * 0.3, r * 0.6, colour, 0.6 * thick)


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


def railing(lot, start, end, posts, tall, colour, width=2.4, height=2):
    """A fence of posts and two rails from one place (u, v) to another."""
    for k in range(posts):
        u, v = (a + (b - a) * k / (posts - 1) for a, b in zip(start, end))
        lot.post(u, v, height, height + tall, colour, width)
    lot.strokes([[lot.at(*start, height + tall * share), lot.at(*end, height + tall * share)] for share in (0.36, 0.78)], colour,
                width)


def floodlight(lot, u, v, tall, size=1.0, height=3):
    """A mast with six lamps, as stadiums have."""
    lot.post(u, v, height, height + tall, "#8794ab", 1 + 3 * size)
    x, y = lot.at(u, v, height + tall)
    lot.rounded(x - 14 * size, y - 13 * size, 28 * size, 18 * size, 3 * size, "#5f6c85")
    for k in range(6):
        lot.circle(x + 8.4 * size * (k % 3 - 1), y + 8 * size * (k // 3 - 1), 3 * size, "#fff6c2")


def wheel(lot, x, y, size=10.0, tyre="#3a4250", hub="#c4d0dc", spokes=False):
    """Of something that stands; its middle lies at that place in the picture."""
    lot.circle(x, y, size, tyre)
    lot.circle(x, y, size * (0.74 if spokes else 0.44), hub)
    if spokes:
        reach = [(0.74 * size * math.cos(a), 0.74 * size * math.sin(a)) for a in (math.pi * k / 4 for k in range(4))]
        lot.strokes([[(x - dx, y - dy), (x + dx, y + dy)] for dx, dy in reach], tyre, 1.6)


def food_van(lot, u, v, length, colour, cloth, skirt):
    """It sells through a hatch in its side."""
    van = lot.box(u, v, u + length, v + 0.7, 52, colour, base=13)
    van.left.quad(0.15, 20, 0.82, 25, lot.gradient("#fff3d0", "#f0b052"), 0.01)
    van.left.awning(0.09, 0.94, 52, cloth, out=0.27, drop=11)
    van.left.quad(0, 0, length, 10, van.left.shade(skirt), 0.01)
    van.right.window(0.35, 17, width=0.45, tall=25, lit=False)
    for along in (0.25, length - 0.25):
        wheel(lot, *van.left.at(along, -3, 0.04))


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
    lot.block_light(v - radius, u + radius, v + radius, height + tall)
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


def round_windows(lot, u, v, height, radius, tall=22, lit=1, wide=11, arch=True):
    """Four windows around a cylinder; `lit` is the one that has its light on, or True for all."""
    x, y = lot.at(u, v, height)
    r = radius * 70
    for k, share in enumerate((-0.72, -0.26, 0.26, 0.72)):
        bend, width = y + r * 0.5 * math.sqrt(1 - share * share), wide * (1 - 0.45 * share * share)
        tone = 1.05 - 0.22 * (share + 0.7)
        glass = lot.gradient("#fff0a8", light("#f9b544", tone)) if k == lit or lit is True else light("#58a7dd", tone)
        lot.rounded(x + r * share - width / 2 - 1.5, bend - tall - 1.5, width + 3, tall + 3, 5 if arch else 2, light(WHITE, tone))
        lot.rounded(x + r * share - width / 2, bend - tall, width, tall, 4 if arch else 1.5, glass)


def porthole(lot, x, y, size=8.0, rim=WHITE, bars=False):
    """A round window with its light on, at a place in the picture."""
    lot.circle(x, y, size + 2.7, rim)
    lot.circle(x, y, size, lot.gradient(*LIT_GLASS))
    if bars:
        lot.strokes([[(x - size, y), (x + size, y)], [(x, y - size), (x, y + size)]], rim, 1.8)


def arch(lot, x, y, fill=None, size=5.0, tall=17.0, rim=WHITE, width=1.6):
    """An arched window in something without flat walls; its foot lies at that place in the picture. Without a fill its light
    is on."""
    lot.path(f"M{-size} 0V{size - tall}A{size} {size} 0 0 1 {size} {size - tall}V0z", fill or lot.gradient(*LIT_GLASS), line=rim,
             width=width, at=(x, y))


def round_door(lot, x, y, colour, size=11.0, tall=33.0, rim=WHITE):
    """An arched door in something without flat walls; its threshold lies at that place in the picture."""
    arch(lot, x, y, lot.gradient(light(colour, 1.12), light(colour, 0.94)), size, tall, rim, 2.6)
    lot.circle(x + size * 0.5, y - tall * 0.42, 1.5, "#ffd76a")


def bent_panes(lot, x, y, tall=18.0, rim=WHITE):
    """The shop windows of something round: one on each side of a door whose threshold lies at that place in the picture."""
    for side in (-1, 1):
        edge = [(x + side * dx, y + dy) for dx, dy in ((15, -3), (24, -5), (33, -9), (40, -14))]
        lot.polygon([*edge, *((px, py - tall) for px, py in reversed(edge))], lot.gradient(*LIT_GLASS), line=rim, width=2)


def person(lot, x, y, coat, kind=0, arms=0.0, size=1.0):
    """Somebody who stands at a place in the picture; `arms` lifts them. The kind decides on skin and hair."""
    s = size
    lot.strokes([[(x + dx * s, y), (x + dx * s, y - 6 * s)] for dx in (-2.2, 2.2)], "#3a4660", 3 * s)
    lot.strokes([[(x - 8.5 * s, y - 9 * s - arms), (x, y - 14 * s), (x + 8.5 * s, y - 9 * s - arms)]],
                light(coat, 0.84), 2.8 * s)
    lot.rounded(x - 4.6 * s, y - 17 * s, 9.2 * s, 13 * s, 3 * s, lot.gradient(light(coat, 1.12), coat))
    lot.circle(x, y - 21.8 * s, 4.9 * s, HAIR[kind % len(HAIR)])
    lot.circle(x, y - 20 * s, 4.5 * s, SKINS[kind % len(SKINS)])


def bulbs(lot, places, colours=("#f0a83c",), seconds=0.9):
    """Lamps at places in the picture, of which every third is lit in turn."""
    for turn in lot.moving(3, seconds):
        for k, (x, y) in enumerate(places):
            is_lit, colour = (k + round(3 * turn)) % 3 == 0, colours[k % len(colours)]
            if is_lit:
                lot.circle(x, y, 5.5, "#fff3a0", 0.4)
            lot.circle(x, y, 2.9 if is_lit else 2.1, light(colour, 1.4) if is_lit else colour)


def garland(lot, knots, colours=("#ff5f5f", "#ffd44d", "#5fd0f2", "#8fdc7a"), sag=7.0):
    """Coloured lamps on a wire that hangs between places in the picture."""
    places = [(a[0] + (b[0] - a[0]) * k / 4, a[1] + (b[1] - a[1]) * k / 4 + sag * math.sin(math.pi * k / 4))
              for a, b in zip(knots, knots[1:]) for k in range(4)] + [knots[-1]]
    lot.strokes([places], "#3f6b52", 1.2)
    bulbs(lot, [(x, y + 2) for x, y in places], colours, 1.2)


def heart(lot, x, y, size, fill, line=None, width=1.5, lean=0.0):
    """A heart around a place in the picture, so many units to each side; `lean` slants it along a wall."""
    points = []
    for t in (math.tau * k / 40 for k in range(40)):
        across = size * math.sin(t) ** 3
        up = 0.062 * size * (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t))
        points.append((x + across, y - up + lean * across))
    lot.polygon(points, fill, line=line, width=width)


def water(lot, u0, v0, u1, v1, colour=WATER, rim=STONE, corner=0.15, moves=True):
    """A basin with a rim and glints on the water; if something stands in it, they can't move."""
    lot.field(u0, v0, u1, v1, light(rim, 0.75), corner, height=1)
    lot.field(u0, v0, u1, v1, lot.gradient(light(rim, 1.1), rim), corner, height=5)
    edge = 0.06
    lot.field(u0 + edge, v0 + edge, u1 - edge, v1 - edge, light(colour, 0.7), max(0.02, corner - edge), height=5)
    lot.field(u0 + edge + 0.03, v0 + edge + 0.03, u1 - edge, v1 - edge, lot.gradient(light(colour, 0.95), light(colour,
                                                                                                                1.2)),
              max(0.02, corner - edge), height=3.5)
    for turn in lot.moving(8, 2.4, lot.at(u1, v1, 3.5)) if moves else ():
        glints(lot, turn, u1 - u0, v1 - v0)


def glints(lot, turn, width, depth):
    """Light that drifts over water, behind (0, 0), the front corner of a basin."""
    for k in range(min(12, int(width * depth * 9) + 2)):
        phase = (turn + k * 0.382) % 1
        u, v = width * (0.2 + 0.6 * (k * 0.618 % 1)) - width, depth * (0.2 + 0.6 * (k * 0.414 % 1)) - depth
        x, y = (u - v) * 50 + 8 * phase - 4, (u + v) * 25
        length = 5 * math.sin(math.pi * phase)
        lot.line([(x - length, y), (x, y - 1), (x + length, y)], "#ffffff", 1.3, 0.8 * math.sin(math.pi * phase))


def glint(lot, x, y, size, opacity=1):
    """A star of light with four rays."""
    thin = size * 0.16
    lot.polygon([(x, y - size), (x + thin, y - thin), (x + size, y), (x + thin, y + thin), (x, y + size), (x - thin, y + thin),
                 (x - size, y), (x - thin, y - thin)], "#ffffff", min(0.95, opacity))


def glitter(lot, x, y, places=((0, 0), ), size=7.0, seconds=2.0, rest=0.0):
    """Glints that come and go, one after the other, at places around that place in the picture."""
    for turn in lot.moving(8, seconds, (x, y), rest=rest):
        for k, (dx, dy) in enumerate(places):
            glow = math.sin(math.pi * ((turn + 1 / 16 + k / len(places)) % 1)) ** 3
            glint(lot, dx, dy, size * glow, glow)


def beacon(lot, x, y, colour="#ff5a4a", size=3, seconds=1.6):
    """A warning light that comes and goes, at a place in the picture."""
    for turn in lot.moving(6, seconds, (x, y), airy=True):
        glow = math.sin(math.pi * turn) ** 2
        lot.circle(0, 0, size * (1.2 + 2 * glow), colour, 0.35 * glow)
        lot.circle(0, 0, size, mix(light(colour, 0.75), light(colour, 1.3), glow))


def butterfly(lot, u, v, height, colour="#ffd44d"):
    """It flutters around that place."""
    for turn in lot.moving(12, 2.6, lot.at(u, v, height), airy=True):
        a = math.tau * turn
        wings = 4.4 if round(turn * 12) % 2 else 1.8
        lot.line([(0, -2.4), (0, 2.4)], "#5d3a26", 1.2)
        for side in (-1, 1):
            lot.ellipse(side * wings * 0.62, -1.4, wings * 0.6, 3, colour)
            lot.ellipse(side * wings * 0.5, 2, wings * 0.45, 2, light(colour, 0.85))
        lot.shift = 15 * math.cos(a), 6 * math.sin(2 * a) - 5 * math.sin(a)


def swing(lot, x, y, length, phase=0.0):
    """The seat of a swing that hangs from a bar at (x, y), which runs along u."""
    for turn in lot.moving(10, 1.8, (x, y)):
        angle = 0.55 * math.sin(math.tau * (turn + phase))
        dx, dy = -length * math.sin(angle), length * math.cos(angle) + 0.5 * length * math.sin(angle)
        lot.strokes([[(-3, -1.5), (dx - 3, dy - 1.5)], [(3, 1.5), (dx + 3, dy + 1.5)]], "#6c7d92", 1)
        lot.line([(dx - 4, dy - 2), (dx + 4, dy + 2)], "#ffc533", 3.4)


def vent(lot, u, v, height, size=0.2, tall=10):
    """The grey boxes on flat roofs."""
    box = lot.box(u, v, u + size, v + size, tall, METAL, base=height, shadow=False)
    lot.flat([(u + size, v), (u + size + 0.07, v + 0.04), (u + size + 0.07, v + size), (u + size, v + size)], SHADOW, 0.15,
             height)
    for turn in lot.moving(4, 0.4, lot.at(*box.centre(), box.top)):
        lot.ellipse(0, 0, size * 26, size * 13, light(METAL, 0.62))
        for k in range(3):
            a = math.tau * (k + turn) / 3
            lot.line([(0, 0), (size * 21 * math.cos(a), size * 10.5 * math.sin(a))], light(METAL, 1.1), size * 20)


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
    for turn in lot.moving(6, 0.5, (x, y)):
        for k in range(count):
            a = math.tau * (k + 0.5) / count
            dx, dy, high = reach * math.cos(a), reach * 0.5 * math.sin(a), rise * 1.7
            fall = dy + rise * 0.35
            lot.path(f"M0 0Q{dx * 0.7:.1f} {-high:.1f} {dx:.1f} {fall:.1f}", "none", 0.6, "#cfefff", 2.2)
            for drop in range(4):
                way = (drop + (turn + k * 0.37) % 1) / 4
                up, down = 2 * way * (1 - way), way * way
                lot.circle(0.7 * dx * up + dx * down, fall * down - high * up, 2 - 0.5 * way, WHITE, 0.95)
            lot.ellipse(dx, fall, 2.5 + 3 * turn, 1.2 + 1.4 * turn, "none", 0.7 * (1 - turn), WHITE, 1)
        lot.circle(0, -rise * (0.3 + 0.1 * math.sin(math.tau * turn)), 3, WHITE, 0.9)
