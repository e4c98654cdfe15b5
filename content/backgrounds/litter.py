"""What lies on the ground of an island and on no other, too small to be in the way: leaves, pebbles, shells, stars."""

import math

from colours import WHITE, light, mix


TALL = 14, 4, 8  # so that what stands upright doesn't reach the tile behind it


def _scattered(count, wide=22, deep=10, forward=0):
    """A draw function of one thing becomes one of several."""
    def several(draw):
        def spread(sheet, colour, character, chance):
            for _ in range(chance.randint(*count)):
                draw(sheet, chance.uniform(-wide, wide), forward + chance.uniform(-deep, deep), colour, character, chance)

        return spread

    return several


@_scattered((1, 3), *TALL)
def sunflowers(sheet, x, y, colour, character, chance):
    sheet.line([(x, y), (x + 1, y - 11)], "#4f9e3c", 2)
    sheet.ellipse(x - 4, y - 4, 4, 1.8, "#5fae48")
    for k in range(8):
        a = math.tau * k / 8
        sheet.ellipse(x + 1 + 4.6 * math.cos(a), y - 13 + 4 * math.sin(a), 2.5, 2.2, "#ffc931")
    sheet.ellipse(x + 1, y - 13, 3.3, 2.9, "#8a5228")


@_scattered((3, 7))
def pebbles(sheet, x, y, colour, character, chance):
    size = chance.uniform(3, 8.5)
    tone = chance.choice(("#9fb0bd", "#d9c6a4", "#c89f8c", "#eee7da", "#7f93a6"))
    sheet.ellipse(x + 1.6, y + 1.6, size, size * 0.56, light(colour, 0.72), 0.7)
    sheet.ellipse(x, y, size, size * 0.6, sheet.gradient(light(tone, 1.15), light(tone, 0.82)))
    sheet.ellipse(x - size * 0.3, y - size * 0.2, size * 0.3, size * 0.12, WHITE, 0.6)


def windswept(sheet, colour, character, chance):
    """Long grass that the wind has combed."""
    blades = [(chance.uniform(-28, 22), chance.uniform(-12, 12)) for _ in range(9)]
    for x, y in blades:
        sheet.path(f"M{x:.0f} {y:.0f}q4 -9 17 -10", "none", 0.8, light(colour, 0.82), 1.9)
    for x, y in blades[:2]:
        sheet.line([(x, y), (x + 7, y - 12)], light(colour, 0.75), 1.4)
        sheet.circle(x + 7, y - 13, 3.6, WHITE, 0.9)


@_scattered((1, 2))
def coconuts(sheet, x, y, colour, character, chance):
    sheet.ellipse(x + 2, y + 2, 7, 3.6, light(colour, 0.7), 0.7)
    if chance.random() < 0.4:
        sheet.ellipse(x, y, 7, 5.5, "#7a4a28")
        sheet.ellipse(x, y - 1.2, 5.4, 3.4, WHITE)
        return
    sheet.circle(x, y - 2, 5.6, sheet.gradient("#b57a4a", "#6f4222"))


def stubble(sheet, colour, character, chance):
    """A piece of a field of ripe corn."""
    for row in range(3):
        for k in range(6):
            x, y = -30 + 12 * k + 10 * row, 7 * row - 4 - 6 * (k - 3)
            y = y * 0.5 + 4
            tone = light("#e9b23a", chance.uniform(0.92, 1.12))
            sheet.strokes([[(x, y), (x + 1, y - 10)], [(x + 3, y + 1), (x + 5, y - 8)]], tone, 2)
            sheet.ellipse(x + 1.4, y - 11, 1.7, 3.4, "#ffd45e")


def mist(sheet, colour, character, chance):
    """Low, and thin enough to see what is below."""
    wide = chance.uniform(90, 170)
    sheet.ellipse(0, -6, wide, wide * 0.24, sheet.gradient(("#ffffff", 0.5), ("#ffffff", 0.3), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))


@_scattered((2, 4))
def heather(sheet, x, y, colour, character, chance):
    sheet.ellipse(x, y, 7, 3.4, light(colour, 0.8))
    for k in range(5):
        sheet.line([(x - 5 + 2.5 * k, y), (x - 6 + 3 * k, y - 8)], "#b184d0", 2)


@_scattered((1, 3))
def seashells(sheet, x, y, colour, character, chance):
    tone = chance.choice(("#ff8fa6", "#ffb07a", "#fff1de", "#c99af0"))
    if chance.random() < 0.35:
        points = [(x + r * math.cos(a), y + r * 0.7 * math.sin(a)) for k in range(10)
                  for r, a in [(8.5 if k % 2 else 3.6, math.tau * k / 10)]]
        sheet.polygon(points, "#ff7f5c", line="#ff7f5c", width=1.6)
        return
    sheet.ellipse(x + 1.5, y + 1.5, 6, 3, light(colour, 0.75), 0.6)
    sheet.blob([(x - 6, y), (x - 4, y - 6), (x, y - 8), (x + 4, y - 6), (x + 6, y), (x, y + 1.5)], tone)
    sheet.strokes([[(x, y + 0.5), (x + dx, y - 6)] for dx in (-3.4, 0, 3.4)], light(tone, 0.78), 0.9)


@_scattered((3, 7), 30, 14)
def maple_leaves(sheet, x, y, colour, character, chance):
    size, turn = chance.uniform(5, 8), chance.uniform(0, math.tau)
    tone = chance.choice(("#e2432f", "#f2783a", "#ffb63d", "#c9342f"))
    points = []
    for k, far in enumerate((1.1, 0.55, 1.05, 0.5, 0.76, 0.3, 0.76, 0.5, 1.05, 0.55)):
        a = turn + math.tau * k / 10
        points.append((x + size * far * math.cos(a), y + size * 0.62 * far * math.sin(a)))
    sheet.polygon(points, tone)


@_scattered((1, 3))
def silver_stones(sheet, x, y, colour, character, chance):
    size = chance.uniform(5, 10)
    sheet.ellipse(x + 2, y + 1, size, size * 0.4, light(colour, 0.72), 0.6)
    sheet.polygon([(x - size, y), (x - size * 0.3, y - size), (x + size * 0.1, y + size * 0.3)], "#f4f8fd")
    sheet.polygon([(x + size, y), (x - size * 0.3, y - size), (x + size * 0.1, y + size * 0.3)], "#93a4bd")


def turtle_tracks(sheet, colour, character, chance):
    way = chance.choice((-1, 1))
    for k in range(5):
        x, y = way * (13 * k - 26), 6 * k - 13
        for side in (-4, 4):
            sheet.ellipse(x + side * way, y - side, 3, 1.8, light(colour, 0.8), 0.85)


@_scattered((1, 2))
def lilies(sheet, x, y, colour, character, chance):
    sheet.ellipse(x, y, 16, 7, mix(character.shallow, colour, 0.25))
    sheet.ellipse(x - 5, y - 0.5, 5.5, 2.6, "#4fa850")
    sheet.ellipse(x + 6, y + 1, 4.6, 2.2, "#63b858")
    sheet.ellipse(x - 5, y - 2.6, 2.6, 2, "#ff9ec4")


def dunes(sheet, colour, character, chance):
    for row in range(3):
        x, y, wide = chance.uniform(-12, 4) - 16, 8 * row - 8, chance.uniform(14, 22)
        sheet.path(f"M{x:.0f} {y}q{wide / 2:.0f} -8 {wide:.0f} -2t{wide:.0f} -1", "none", 0.8, light(colour, 0.86), 2.6)
        sheet.path(f"M{x:.0f} {y - 2}q{wide / 2:.0f} -8 {wide:.0f} -2t{wide:.0f} -1", "none", 0.8, light(colour, 1.2), 1.6)


@_scattered((1, 2))
def amber(sheet, x, y, colour, character, chance):
    sheet.ellipse(x, y, 13, 7, sheet.gradient(("#ffb02e", 0.6), ("#ffb02e", 0), radial=(0.5, 0.5, 0.5)))
    sheet.polygon([(x - 5, y), (x - 2, y - 7), (x + 4, y - 6), (x + 6, y), (x, y + 3)], sheet.gradient("#ffe08a", "#f2821a"))


def footprints(sheet, colour, character, chance):
    way = chance.choice((-1, 1))
    for k in range(5):
        sheet.ellipse(way * (12 * k - 24) + 2, 6 * k - 12 + (3 if k % 2 else -3), 3.6, 2, "#b9d3ec")


@_scattered((1, 3), *TALL)
def ice(sheet, x, y, colour, character, chance):
    tall = chance.uniform(8, 17)
    sheet.polygon([(x - 4, y), (x - 1, y - tall), (x, y + 2)], "#e9f7ff")
    sheet.polygon([(x + 4, y), (x - 1, y - tall), (x, y + 2)], "#8fc8ee")


@_scattered((1, 2), *TALL)
def emeralds(sheet, x, y, colour, character, chance):
    tall = chance.uniform(9, 16)
    sheet.ellipse(x + 3, y + 1, 8, 3, light(colour, 0.7), 0.6)
    sheet.polygon([(x - 5, y), (x - 5, y - tall * 0.6), (x, y - tall), (x, y + 2.5)], "#6ff0b0")
    sheet.polygon([(x + 5, y), (x + 5, y - tall * 0.6), (x, y - tall), (x, y + 2.5)], "#17995f")


@_scattered((2, 4))
def clover(sheet, x, y, colour, character, chance):
    for dx, dy in ((-2.6, 0), (2.6, 0), (0, -2.6)):
        sheet.ellipse(x + dx, y + dy, 3, 2.3, light("#2fae62", 1.1))


@_scattered((2, 4), 26, 12)
def star_flowers(sheet, x, y, colour, character, chance):
    size, tone = chance.uniform(3.5, 6), chance.choice(("#fff3a0", "#e6d0ff", "#ffffff"))
    sheet.circle(x, y, size * 2, sheet.gradient((tone, 0.55), (tone, 0), radial=(0.5, 0.5, 0.5)))
    points = [(x + r * math.cos(a), y + r * 0.8 * math.sin(a)) for k in range(10)
              for r, a in [(size if k % 2 == 0 else size * 0.45, math.tau * k / 10 - math.pi / 2)]]
    sheet.polygon(points, tone)


# Of the islands of events


@_scattered((1, 2), *TALL)
def pumpkins(sheet, x, y, colour, character, chance):
    size = chance.uniform(6, 9)
    sheet.ellipse(x + 3, y + 1, size * 1.1, size * 0.5, light(colour, 0.7), 0.6)
    for dx, tone in ((-0.5, "#e8781e"), (0.5, "#cc5f18"), (0, "#ff9a36")):
        sheet.ellipse(x + dx * size, y - size * 0.5, size * 0.62, size * 0.72, tone)
    sheet.line([(x, y - size * 1.1), (x + 2, y - size * 1.6)], "#5f8a2e", 2.4)


@_scattered((4, 8), 30, 14)
def petals(sheet, x, y, colour, character, chance):
    sheet.ellipse(x, y, 2.8, 1.7, chance.choice(("#f7c3d6", "#fbdfe8", "#f0a9c3")), 0.95)


@_scattered((1, 1))
def doubloons(sheet, x, y, colour, character, chance):
    if chance.random() < 0.4:
        sheet.strokes([[(x - 10, y - 5), (x + 10, y + 5)], [(x + 10, y - 5), (x - 10, y + 5)]], "#d8392f", 4.5)
        return
    for dx, dy in ((-6, 0), (5, 2), (0, -3)):
        sheet.ellipse(x + dx, y + dy + 1, 4.4, 2.7, "#b9780f")
        sheet.ellipse(x + dx, y + dy, 4.4, 2.6, "#ffd23a")


def craters(sheet, colour, character, chance):
    size = chance.uniform(14, 30)
    sheet.ellipse(0, 0, size, size * 0.46, light(colour, 0.8))
    sheet.ellipse(0, 1.8, size * 0.86, size * 0.36, light(colour, 0.9))
    sheet.path(f"M{-size:.0f} 0a{size:.0f} {size * 0.46:.0f} 0 0 1 {2 * size:.0f} 0", "none", 0.6, light(colour, 1.25), 2)
