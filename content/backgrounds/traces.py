"""What those who were there before have left on the ground: large, flat, and around the place where the player begins."""

import math

from colours import WHITE, light


def _ring(sheet, radius, colour, width, opacity=1.0, start=0.0, end=1.0):
    """A circle on the ground, or a part of one."""
    points = [(radius * math.cos(math.tau * k / 72), radius / 2 * math.sin(math.tau * k / 72))
              for k in range(round(72 * start), round(72 * end) + 1)]
    sheet.line(points, colour, width, opacity)


def straw_maze(sheet, character):
    """Mown into the meadow around a fire that has gone out."""
    sheet.ellipse(0, 0, 330, 165, "#e9c254", 0.4)
    for k, radius in enumerate((300, 240, 180, 120)):
        gap = 0.13 * k + 0.05
        _ring(sheet, radius + 4, "#9a6a22", 22, 0.35, gap, gap + 0.9)
        _ring(sheet, radius, "#f0cb5e", 20, 0.85, gap, gap + 0.9)
        _ring(sheet, radius, "#fbe59a", 5, 0.6, gap, gap + 0.9)
    for k in range(11):
        sheet.ellipse(50 * math.cos(math.tau * k / 11), 25 * math.sin(math.tau * k / 11), 11, 7, "#a9a39b")
    sheet.ellipse(0, 0, 36, 18, "#5d4636")
    sheet.strokes([[(-22, -6), (20, 7)], [(-18, 8), (22, -7)]], "#3a2a22", 7)


def frozen_pond(sheet, character):
    """Somebody has skated here."""
    shore = [((330 + 26 * math.sin(3 * a + 1)) * math.cos(a), (165 + 15 * math.sin(2 * a)) * math.sin(a))
             for a in (math.tau * k / 28 for k in range(28))]
    sheet.blob([(x * 1.07, y * 1.09 + 5) for x, y in shore], "#b9d6ee")
    sheet.blob([(x * 1.04, y * 1.05) for x, y in shore], WHITE)
    sheet.blob(shore, sheet.gradient("#c9ecfb", "#8fcbee", "#a9dcf5"))
    sheet.polygon([(-190, -60), (-70, -104), (60, 60), (-80, 96)], WHITE, 0.25)
    for x, y, r, turn in ((-120, 10, 90, 0), (70, -30, 110, 0.3), (150, 40, 64, 0.6), (-20, 60, 70, 0.1)):
        points = [(x + r * math.cos(math.tau * (k / 40 + turn)), y + r * 0.45 * math.sin(2 * math.tau * (k / 40 + turn))) for k in range(41)]
        sheet.line(points, WHITE, 3, 0.8)


def treasure_trail(sheet, character):
    """Steps, a compass of stones, and a cross that nobody could overlook."""
    _ring(sheet, 150, "#b98a52", 7, 0.7)
    for k in range(8):
        a, far = math.tau * k / 8, 140 if k % 2 == 0 else 84
        at = lambda turn, r: (r * math.cos(turn), r / 2 * math.sin(turn))
        sheet.polygon([(0, 0), at(a - 0.26, 34), at(a, far)], "#c98d54" if k % 2 else "#a9602f", 0.75)
        sheet.polygon([(0, 0), at(a + 0.26, 34), at(a, far)], "#e3b377" if k % 2 else "#d98a52", 0.75)
    for k in range(11):
        x, y = 170 + 26 * k, -26 + 38 * math.sin(k * 0.6)
        sheet.ellipse(x, y - 6 * (k % 2), 9, 5, "#b98a52", 0.7)
    for side in (-1, 1):
        sheet.line([(448, 8 - side * 21), (516, 8 + side * 21)], "#a92f28", 22, 0.8)
        sheet.line([(448, 5 - side * 21), (516, 5 + side * 21)], "#e2503f", 16)


def raked_garden(sheet, character):
    """Gravel in waves around three flat stones."""
    sheet.ellipse(0, 4, 336, 170, "#b9a58f", 0.5)
    sheet.ellipse(0, 0, 330, 165, "#f6ecdf")
    for k in range(12):
        _ring(sheet, 318 - 22 * k, "#dccbb8", 4, 0.9)
    for x, y, size in ((-96, -14, 1.3), (84, 30, 1.0), (30, -56, 0.75)):
        for far in (66, 52, 38):
            sheet.ellipse(x, y, far * size, far * size / 2, "#f6ecdf")
            sheet.ellipse(x, y, far * size, far * size / 2, "none", line="#dccbb8", width=4)
        sheet.ellipse(x, y, 27 * size, 15 * size, "#8fb56a")
        sheet.ellipse(x, y - 2 * size, 19 * size, 10 * size, sheet.gradient("#c3c7cf", "#8a92a2", angle=30))
    for k in range(7):
        sheet.ellipse(350 + 40 * k, 12 * math.sin(k), 17, 9, "#b9b5ae")
        sheet.ellipse(349 + 40 * k, 12 * math.sin(k) - 2, 15, 7, "#dcd8d0")


def sun_mosaic(sheet, character):
    """The floor of a temple that the sand has given back."""
    sheet.ellipse(0, 5, 316, 160, "#a9602f", 0.4)
    sheet.ellipse(0, 0, 312, 156, "#e8cfa0")
    at = lambda turn, r: (r * math.cos(turn), r / 2 * math.sin(turn))
    for k in range(24):
        a, b = math.tau * k / 24, math.tau * (k + 0.92) / 24
        sheet.polygon([at(a, 300), at(b, 300), at(b, 262), at(a, 262)], ("#2bb5a6", "#e8954a", "#f6e3b8")[k % 3], 0.85)
        if k % 2 == 0:
            sheet.polygon([at(a - 0.13, 132), at(a, 246), at(a + 0.13, 132)], "#f2a02e", 0.9)
            sheet.polygon([at(a, 132), at(a, 246), at(a + 0.13, 132)], "#d97a2a", 0.9)
    sheet.ellipse(0, 0, 122, 61, "#d97a2a")
    sheet.ellipse(0, -2, 112, 56, sheet.gradient("#ffe27a", "#f5a83c"))
    for start, end in ((-220, -20), (60, 290)):
        sheet.line([(start, 40), ((start + end) / 2, -14), (end, 26)], "#b98a52", 4, 0.6)
    for x, y, wide in ((-238, 54, 120), (216, -66, 130), (120, 118, 110)):  # sand lies on it again
        sheet.ellipse(x, y, wide, wide * 0.3, character.sand, 0.92)


def landing_site(sheet, character):
    """Burnt ground, and the tracks of a rover that went away."""
    sheet.ellipse(0, 0, 300, 150, sheet.gradient(("#4a2430", 0.6), ("#7a3a36", 0.4), ("#7a3a36", 0), radial=(0.5, 0.5, 0.5)))
    _ring(sheet, 190, "#f7d9b8", 9, 0.7)
    for k in range(4):
        a = math.tau * (k + 0.5) / 4
        sheet.line([(150 * math.cos(a), 75 * math.sin(a)), (230 * math.cos(a), 115 * math.sin(a))], "#f7d9b8", 9, 0.7)
    for side in (-13, 13):
        way = [(200 + 22 * k, 30 + side + 46 * math.sin(k * 0.32)) for k in range(22)]
        sheet.line(way, light("#a8452f", 0.8), 8, 0.5)
        for x, y in way[::1]:
            sheet.line([(x - 4, y - 3), (x + 3, y + 3)], "#f0a883", 2.5, 0.5)
