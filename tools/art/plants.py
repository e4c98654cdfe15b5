"""Trees, bushes and flowers: overlapping circles from dark to light, each with its own shadow. And rocks."""

import math

from colours import DARK_LEAF, HEDGE, LEAF, PINE, SNOW, light

TRUNK = "#9a6240"


def crown(lot, x, y, r, colour):
    """Three or four balls of leaves with light from the upper left."""
    for dx, dy, size, tone in ((0.46, 0.3, 0.66, 0.74), (-0.48, 0.28, 0.66, 0.84), (0.05, 0.42, 0.62, 0.8),
                               (0.4, -0.25, 0.62, 0.92), (-0.38, -0.22, 0.64, 1.0), (0.02, -0.42, 0.66, 1.04)):
        shade = light(colour, tone)
        lot.circle(x + dx * r, y + dy * r, size * r, lot.gradient(light(shade, 1.12), shade, light(shade, 0.85),
                                                                  radial=True))
    lot.circle(x - 0.16 * r, y - 0.5 * r, 0.38 * r, light(colour, 1.22), 0.7)
    lot.circle(x - 0.46 * r, y - 0.22 * r, 0.26 * r, light(colour, 1.25), 0.6)
    lot.circle(x - 0.24 * r, y - 0.62 * r, 0.17 * r, light(colour, 1.45), 0.7)


def tree(lot, u, v, size=1.0, colour=LEAF, fruit=None, height=0, sways=False):
    """One that sways stands before all that doesn't move."""
    x, y = lot.at(u, v, height)
    r = 19 * size
    lot.round_shadow(u, v, r * 0.95, height)
    lot.polygon([(x - 2.6 * size, y), (x + 2.6 * size, y), (x + 1.8 * size, y - 24 * size), (x - 1.8 * size, y - 24 * size)],
                lot.gradient(light(TRUNK, 1.1), light(TRUNK, 0.75), angle=0))
    top = y - 36 * size
    if not sways:
        treetop(lot, x, top, r, colour, fruit)
    for turn in lot.moving(8, 3.2, (x, top)) if sways else ():
        treetop(lot, 0, 0, r, colour, fruit)
        lot.shift = 1.4 * size * math.sin(math.tau * turn), 0.4 * size * math.cos(math.tau * turn)


def treetop(lot, x, y, r, colour, fruit):
    crown(lot, x, y, r, colour)
    for k in range(7 if fruit else 0):
        angle = k * 2.4
        lot.circle(x + r * 0.75 * math.cos(angle), y + r * 0.65 * math.sin(angle), r * 0.105, fruit)


def cherry(lot, u, v, size=1.0, colour="#f7b6cd", sways=False):
    """In bloom: airy clouds of pale petals on branches that one sees. Some fall."""
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 17 * size)
    fork = (x + 1 * size, y - 16 * size)
    lot.line([(x, y), fork], TRUNK, 5.4 * size)
    clouds = ((-15, -33, 9.5, 0.93), (16, -36, 9.5, 0.9), (-6, -47, 11, 1.0), (9, -52, 9.5, 1.05), (1, -33, 8, 0.88))
    for dx, dy, _, _ in clouds:
        lot.path(f"M{fork[0]:.1f} {fork[1]:.1f}Q{x + dx * 0.35 * size:.1f} {y + (dy + 12) * size:.1f} {x + dx * size:.1f} {y + dy * size:.1f}",
                 "none", 1, light(TRUNK, 0.85), 2.5 * size)
    for dx, dy, r, tone in clouds:
        px, py, r, shade = x + dx * size, y + dy * size, r * size, light(colour, tone)
        for a, b, share, change in ((0.5, 0.35, 0.62, 0.93), (-0.5, 0.3, 0.6, 0.97), (0.1, -0.35, 0.72, 1.03)):
            lot.circle(px + a * r, py + b * r, share * r, lot.gradient(light(shade, 1.12 * change), light(shade, change), radial=True))
        lot.circle(px - 0.25 * r, py - 0.55 * r, 0.3 * r, "#fff4f7", 0.75)
    for turn in lot.moving(10, 4, (x, y - 22 * size), airy=True) if sways else ():
        for k, dx in enumerate((-14, 3, 15)):
            way = (turn + k * 0.37) % 1
            lot.ellipse(dx + 5 * math.sin(7 * way + k), 24 * way - 4, 2, 1.2, light(colour, 1.1), min(1, 4 * (1 - way)))


def round_tree(lot, u, v, size=1.0, colour=DARK_LEAF):
    """A clipped ball on a thin trunk, for avenues and doors."""
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 10 * size)
    lot.line([(x, y), (x, y - 20 * size)], TRUNK, 2.6 * size)
    lot.circle(x, y - 27 * size, 11 * size, lot.gradient(light(colour, 1.3), colour, light(colour, 0.75), radial=True))
    lot.circle(x - 3.6 * size, y - 31 * size, 4.2 * size, light(colour, 1.45), 0.6)


def pine(lot, u, v, size=1.0, colour=PINE, snow=False):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 15 * size)
    lot.line([(x, y), (x, y - 12 * size)], light(TRUNK, 0.8), 4.5 * size)
    for level, (width, low, high) in enumerate(((17, 8, 34), (13.5, 22, 48), (9.5, 37, 62))):
        w, low, high = width * size, y - low * size, y - high * size
        tone = light(colour, 0.86 + 0.14 * level)
        lot.blob([(x - w, low), (x, low + 5 * size), (x + w, low), (x + w * 0.4, (low + high) / 2), (x, high),
                  (x - w * 0.4, (low + high) / 2)], lot.gradient(light(tone, 1.25), light(tone, 0.72), angle=15))
        if snow:
            lot.blob([(x - w * 0.62, (low * 1.4 + high) / 2.4), (x - w * 0.1, (low * 1.2 + high) / 2.2),
                      (x + w * 0.5, (low * 1.1 + high) / 2.1), (x + w * 0.25, (low + high) / 2 - 3), (x, high - 1),
                      (x - w * 0.35, (low + high) / 2 - 2)], SNOW, 0.95)


def palm(lot, u, v, size=1.0, lean=6, nuts=True, sways=False):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 15 * size)
    top_x, top_y = x + lean * size, y - 46 * size
    middle = (x + lean * 0.2 * size, y - 24 * size)
    trunk = f"M{x:.1f} {y:.1f}Q{middle[0]:.1f} {middle[1]:.1f} {top_x:.1f} {top_y:.1f}"
    lot.path(trunk, "none", 1, "#a87a48", 5 * size)
    lot.path(trunk, "none", 0.6, "#c99c63", 2.2 * size, dash=f"{3 * size:.1f} {2 * size:.1f}")
    if not sways:
        fronds(lot, top_x, top_y, size, nuts)
    for turn in lot.moving(8, 2.8, (top_x, top_y)) if sways else ():
        fronds(lot, 0, 0, size, nuts)
        lot.shift = 1.4 * size * math.sin(math.tau * turn), 0


def fronds(lot, top_x, top_y, size, nuts):
    for k, angle in enumerate((235, 305, 205, 335, 180, 0, 150, 30)):
        a = math.radians(angle)
        length = (27 if k > 1 else 21) * size
        out, up = length * math.cos(a), length * math.sin(a)
        tip = (top_x + out, top_y + up * 0.45 + 11 * size * abs(math.cos(a)))
        bend = (top_x + out * 0.62, top_y + up * 0.55 - 11 * size)
        low = (top_x + out * 0.5, top_y + up * 0.4 + 1 * size)
        colour = light("#55b94f", 0.76 + 0.045 * k)
        leaf = (f"M{top_x:.1f} {top_y:.1f}Q{bend[0]:.1f} {bend[1]:.1f} {tip[0]:.1f} {tip[1]:.1f}"
                f"Q{low[0]:.1f} {low[1]:.1f} {top_x:.1f} {top_y:.1f}z")
        lot.path(leaf, lot.gradient(light(colour, 1.22), light(colour, 0.9)), line=light(colour, 0.95), width=1.2 * size)
    if nuts:
        for dx, dy in ((-3, 2), (3, 3)):
            lot.circle(top_x + dx * size, top_y + dy * size, 2.6 * size, "#8a5a34")


def cypress(lot, u, v, size=1.0, colour="#3c8f4e"):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 8 * size)
    w, tall = 7.5 * size, 46 * size
    lot.blob([(x, y + 1), (x + w, y - tall * 0.25), (x + w * 0.6, y - tall * 0.7), (x, y - tall),
              (x - w * 0.6, y - tall * 0.7), (x - w, y - tall * 0.25)],
             lot.gradient(light(colour, 1.3), colour, light(colour, 0.7), angle=0))


def bush(lot, u, v, size=1.0, colour=HEDGE, flowers=None, height=0):
    x, y = lot.at(u, v, height)
    lot.round_shadow(u, v, 10 * size, height)
    y -= 5 * size
    for dx, dy, r, tone in ((5, 1, 6.5, 0.78), (-5, 0.5, 6.5, 0.9), (0, -3, 7.5, 1.05)):
        shade = light(colour, tone)
        lot.circle(x + dx * size, y + dy * size, r * size, lot.gradient(light(shade, 1.15), shade, radial=True))
    lot.circle(x - 2 * size, y - 5.5 * size, 3.6 * size, light(colour, 1.35), 0.6)
    if flowers:
        for dx, dy in ((-7, -2), (-2, -7), (4, -4), (8, 0), (0, 0), (-4, 3), (4, 3)):
            lot.circle(x + dx * size, y + dy * size, 1.9 * size, flowers)
            lot.circle(x + dx * size - 0.4, y + dy * size - 0.4, 0.8 * size, "#ffffff", 0.8)


def hedge(lot, u0, v0, u1, v1, height=11, colour=HEDGE, width=0.13):
    """A clipped hedge from one place to another, along u or v."""
    half = width / 2
    lot.shadow(u0 - half, v0 - half, u1 + half, v1 + half, height)
    length = math.dist((u0, v0), (u1, v1))
    count = max(2, round(length / 0.115))
    for k in range(count + 1):
        share = k / count
        x, y = lot.at(u0 + (u1 - u0) * share, v0 + (v1 - v0) * share, height * 0.55)
        tone = light(colour, 0.9 + 0.08 * (k % 2))
        lot.circle(x, y, 7, lot.gradient(light(tone, 1.28), tone, light(tone, 0.72), radial=True))


def flowers(lot, u, v, colours=("#ff6f91", "#ffd44d", "#ffffff"), size=1.0):
    """A little patch of flowers."""
    x, y = lot.at(u, v)
    lot.ellipse(x, y, 10 * size, 5 * size, light(HEDGE, 0.95))
    for k in range(8):
        dx, dy = 8 * size * math.cos(k * 2.4) * (0.4 + 0.07 * k), 4 * size * math.sin(k * 2.4) * (0.4 + 0.07 * k)
        lot.line([(x + dx, y + dy), (x + dx, y + dy - 4 * size)], "#3f8f35", 1)
        lot.circle(x + dx, y + dy - 5 * size, 2.1 * size, colours[k % len(colours)])
        lot.circle(x + dx, y + dy - 5 * size, 0.8 * size, "#ffe07a")


def cactus(lot, u, v, size=1.0):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 9 * size)
    for line, width in (([(x, y - 2), (x, y - 28 * size)], 9), ([(x, y - 10 * size), (x - 10 * size, y - 12 * size),
                                                                 (x - 10 * size, y - 20 * size)], 6), ([
                                                                     (x, y - 14 * size), (x + 10 * size, y - 16 * size),
                                                                     (x + 10 * size, y - 25 * size)], 6)):
        lot.line(line, "#3f9a55", width * size)
        lot.line([(px - 1.4 * size, py) for px, py in line], "#74c46c", width * 0.3 * size)
    lot.circle(x, y - 33 * size, 3 * size, "#ff7fa5")


def rock(lot, u, v, size, colour="#b9b2a9", top=None):
    x, y = lot.at(u, v)
    lot.round_shadow(u, v, 17 * size)
    shape = [(-17, 0), (-13, -13), (-3, -20), (9, -17), (17, -5), (14, 2), (-4, 5)]
    at = lambda points: [(x + px * size, y + py * size) for px, py in points]
    lot.polygon(at(shape), lot.gradient(light(colour, 1.15), light(colour, 0.85)), line=light(colour, 0.95), width=2)
    lot.polygon(at([(-3, -20), (9, -17), (17, -5), (14, 2), (3, 3), (1, -9)]), light(colour, 0.72))
    lot.polygon(at([(-13, -13), (-3, -20), (1, -9), (-9, -5)]), top or light(colour, 1.28))
