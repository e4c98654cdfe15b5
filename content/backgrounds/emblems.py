"""The emblem of each island: one tall thing that no other has. It stands on the island's picture on the map and in the sea
beside the island, so one knows everywhere where one is. Each is drawn around its foot, some 300 units high."""

import math

from colours import GOLD, WHITE, light
from landscape import Sight
from svg import Drawing

EMBLEMS = {}


def emblem(draw):
    EMBLEMS[draw.__name__.replace("_", "-")] = draw
    return draw


def picture(name):
    own = Drawing()
    EMBLEMS[name](own)
    return own


def sight(name, size=1.25):
    """An emblem in the sea beside its island."""
    return Sight(lambda sheet, character, chance: sheet.place(picture(name), 0, 0, size), 120 * size, 300 * size)


def _shade(sheet, width, x=0, y=0):
    sheet.ellipse(x + width * 0.3, y + width * 0.04, width, width * 0.32, "#1d4a2a", 0.24)


def _stone(sheet, x, y, rx, ry, colour, lean=0.0):
    """A round pebble with a belt of quartz."""
    points = [(x + rx * math.cos(a) * (1 + 0.05 * math.sin(3 * a + x)), y + ry * math.sin(a) + lean * rx * math.cos(a))
              for a in (math.tau * k / 14 for k in range(14))]
    sheet.blob(points, sheet.gradient(light(colour, 1.2), colour, light(colour, 0.66), radial=(0.34, 0.22, 0.85)))
    sheet.ellipse(x - rx * 0.36, y - ry * 0.5 - lean * rx * 0.36, rx * 0.3, ry * 0.17, WHITE, 0.5)


@emblem
def sunrise(sheet):
    """A golden sun that comes out of the ground, and smiles."""
    _shade(sheet, 150)
    for k in range(1, 12):
        a = math.pi * k / 12
        far, side = (262, 0.12) if k % 2 == 0 else (214, 0.1)
        at = lambda angle, r: (-r * math.cos(angle), -4 - r * math.sin(angle))
        tip, left, right, root = at(a, far), at(a - side, 146), at(a + side, 146), at(a, 132)
        sheet.polygon([root, left, tip], "#ffd84f")
        sheet.polygon([root, right, tip], "#ef9420")
    sheet.path("M-132 0A132 132 0 0 1 132 0Q0 34 -132 0z", sheet.gradient("#fff09a", "#ffc62e", "#f79a1c", radial=(0.36, 0.3, 0.85)))
    sheet.path("M-106 -6A106 100 0 0 1 106 -6Q0 20 -106 -6z", "#fff3a8", 0.35)
    for x in (-38, 38):
        sheet.path(f"M{x - 16} -62q16 -18 32 0", line="#a85a12", width=8)
    sheet.path("M-40 -34q40 32 80 0", line="#a85a12", width=8)
    for x in (-72, 72):
        sheet.ellipse(x, -38, 15, 9, "#ff8a4a", 0.5)


@emblem
def cairn(sheet):
    """Round stones that somebody has piled up, each on the tip of the other."""
    _shade(sheet, 110)
    for x, y, rx, ry, colour in ((-92, -6, 34, 22, "#b4bcc4"), (84, -2, 40, 25, "#d9c9ae"), (40, 12, 24, 15, "#c2a08c")):
        _stone(sheet, x, y, rx, ry, colour)
    for x, y, rx, ry, colour, lean in ((0, -36, 92, 44, "#8fa0ae", 0.02), (8, -104, 72, 34, "#e2cfae", -0.06),
                                       (-10, -158, 58, 27, "#a9b7c0", 0.07), (6, -203, 44, 23, "#cf9f8a", -0.08),
                                       (-3, -241, 30, 18, "#ece5d8", 0.06), (2, -270, 17, 14, "#7f93a3", 0)):
        _stone(sheet, x, y, rx, ry, colour, lean)
    sheet.path("M-88 -44Q-20 -14 91 -44", "none", 0.8, "#eef3f5", 7)
    sheet.path("M-66 -154Q-10 -134 46 -150", "none", 0.8, "#f7f9fa", 5)


@emblem
def giant_mill(sheet):
    """A windmill on a rock in the wind."""
    _shade(sheet, 100)
    rock = [(-104, 2), (-84, -60), (-72, -104), (66, -108), (82, -58), (102, -4), (10, 26)]
    sheet.polygon(rock, sheet.gradient("#efe3c8", "#c9b28a", "#a98f6a", angle=20))
    sheet.polygon([(18, -92), (66, -108), (82, -58), (102, -4), (10, 26), (26, -40)], "#9c8463", 0.5)
    for line in ([(-90, -40), (-20, -26), (24, -34)], [(-80, -78), (-10, -62), (20, -70)], [(-98, -14), (-30, 4), (14, -4)]):
        sheet.line(line, "#a98f6a", 4, 0.55)
    sheet.blob([(-78, -104), (-10, -84), (72, -106), (40, -128), (-40, -128)], "#8fd14f")
    sheet.blob([(-70, -108), (-10, -90), (64, -110), (36, -126), (-38, -126)], "#a9e065")
    sheet.path("M-42 -112Q0 -92 42 -112L27 -236H-27z", sheet.gradient("#ffffff", "#fdf0d8", "#d9b98c", angle=0))
    sheet.rounded(-11, -136, 22, 34, 10, "#8a5a3a")
    for x, y in ((-18, -176), (8, -172), (-8, -212)):
        sheet.rounded(x, y, 14, 18, 6, "#6cb8e6", line=WHITE, line_width=3)
    sheet.path("M-36 -232Q0 -214 36 -232L0 -286z", sheet.gradient("#3d84e6", "#2a5fae", angle=0))
    hub = (-4, -236)
    for k in range(4):
        a = 0.5 + math.pi / 2 * k
        at = lambda along, across: (hub[0] + along * math.cos(a) - across * math.sin(a),
                                    hub[1] + along * math.sin(a) + across * math.cos(a))
        sheet.polygon([at(26, 0), at(122, 0), at(122, 30), at(26, 22)], "#fffdf4", line="#c98d54", width=3)
        for step in (50, 74, 98):
            sheet.line([at(step, 0), at(step, 26)], "#c98d54", 2.4)
        sheet.line([at(0, 0), at(126, 0)], "#8a5a3a", 7)
    sheet.circle(*hub, 11, GOLD)


def _palm(sheet, x, y, tall, lean, size):
    """Large enough for coconuts that one sees from afar."""
    top = x + lean, y - tall
    trunk = f"M{x} {y}Q{x + lean * 0.1} {y - tall * 0.55} {top[0]} {top[1]}"
    sheet.path(trunk, line="#8f6238", width=25 * size)
    sheet.path(trunk, line="#b98650", width=17 * size)
    sheet.path(trunk, line="#dcb27c", width=8 * size, dash=f"{9 * size:.0f} {13 * size:.0f}")
    for k, turn in enumerate((200, 340, 225, 315, 250, 290, 172, 8, 150, 30)):
        a = math.radians(turn)
        dx, dy = math.cos(a), math.sin(a)
        reach = 118 * size
        tip = top[0] + dx * reach, top[1] + dy * reach * 0.5 + 52 * size * abs(dx)
        high = top[0] + dx * reach * 0.6, top[1] + dy * reach * 0.72 - 34 * size
        low = top[0] + dx * reach * 0.5, top[1] + dy * reach * 0.42 + 12 * size
        tone = light("#3fae3f", 0.72 + 0.045 * k)
        sheet.path(f"M{top[0]:.0f} {top[1]:.0f}Q{high[0]:.0f} {high[1]:.0f} {tip[0]:.0f} {tip[1]:.0f}"
                   f"Q{low[0]:.0f} {low[1]:.0f} {top[0]:.0f} {top[1]:.0f}z", sheet.gradient(light(tone, 1.12), light(tone, 0.85)))
        sheet.path(f"M{top[0]:.0f} {top[1]:.0f}Q{(high[0] + low[0]) / 2:.0f} {(high[1] + low[1]) / 2:.0f} {tip[0]:.0f} {tip[1]:.0f}",
                   "none", 0.6, light(tone, 1.25), 2.6 * size)
    for dx, dy in ((-15, 13), (16, 15), (1, 24)):
        sheet.circle(top[0] + dx * size, top[1] + dy * size, 15 * size,
                     sheet.gradient("#b9794a", "#7a4626", "#54301a", radial=True))


@emblem
def coconut_palms(sheet):
    _shade(sheet, 90)
    _palm(sheet, 34, 4, 168, 74, 0.8)
    _palm(sheet, -20, 10, 262, -58, 1.1)
    for x, y in ((52, 18), (78, 8)):
        sheet.circle(x, y - 9, 13, sheet.gradient("#b9794a", "#7a4626", "#54301a", radial=True))
    sheet.path("M24 10a15 15 0 0 0 30 0z", "#7a4626")
    sheet.ellipse(39, 10, 15, 6, "#ffffff")


@emblem
def wheat_sheaf(sheet):
    """Bound with a red ribbon, as high as a tower."""
    _shade(sheet, 84)
    stalks = [(k - 5) / 5 for k in range(11)]
    for share in sorted(stalks, key=abs, reverse=True):
        foot, top = (share * 74, -4 + 14 * (1 - abs(share))), (share * 126, -222 + 50 * share * share)
        tone = light("#e0a52e", 1.2 - 0.24 * (share + 1) / 2 - 0.06 * (round(share * 5) % 2))
        sheet.path(f"M{foot[0]:.0f} {foot[1]:.0f}Q{share * 22:.0f} -92 {top[0]:.0f} {top[1]:.0f}", line=tone, width=15)
        lean = share * 0.62
        along = lambda far, side: (top[0] + far * math.sin(lean) + side * math.cos(lean), top[1] - far * math.cos(lean) + side * math.sin(lean))
        for side in (-1, 0, 1):
            sheet.line([along(84, 0), along(134, side * 14)], "#ffe48a", 2.6)
        for row in range(6):
            for side in (-1, 1):
                grain = light("#ffc42e", 1.16 - 0.2 * (side > 0) - 0.1 * (share + 1) / 2)
                sheet.blob([along(16 * row - 6, 0), along(16 * row + 2, side * 15), along(16 * row + 24, side * 13), along(16 * row + 14, 0)], grain)
        sheet.blob([along(88, -7), along(88, 7), along(116, 0)], "#ffd95e")
    sheet.path("M-44 -110Q0 -82 44 -110V-80Q0 -52 -44 -80z", sheet.gradient("#ff6a52", "#e2423b", "#b52d31", angle=0))
    for side in (-1, 1):
        sheet.path(f"M0 -78q{side * 44} -40 {side * 58} -8q{side * -12} 34 {side * -58} 8z", "#f4604a" if side < 0 else "#cf3a36")
        sheet.path(f"M0 -72l{side * 38} 54l{side * -14} -2l{side * -4} 13l{side * -26} -58z", "#e2423b" if side < 0 else "#b52d31")
    sheet.circle(0, -77, 12, "#ff7a62")


def _hill(sheet, x, y, width, tall, colour):
    """Steep and round, with woods."""
    data = (f"M{x - width} {y}C{x - width * 0.78} {y - tall * 0.5} {x - width * 0.62} {y - tall} {x} {y - tall}"
            f"C{x + width * 0.62} {y - tall} {x + width * 0.78} {y - tall * 0.5} {x + width} {y}Q{x} {y + width * 0.4} {x - width} {y}z")
    sheet.path(data, sheet.gradient(light(colour, 1.25), colour, light(colour, 0.68), angle=18))
    for k in range(13):
        a, far = k * 2.4, 0.24 + 0.05 * k
        px, py = x + width * far * math.cos(a) * 0.8, y - tall * (0.52 + 0.42 * math.sin(a) * far * 1.2)
        size = 13 + k % 4 * 3
        sheet.circle(px, py, size, light(colour, 0.84 - 0.1 * (px > x)), 0.75)
        sheet.circle(px - size * 0.25, py - size * 0.3, size * 0.62, light(colour, 1.12), 0.6)


def veil(sheet, x, y, width, opacity=0.85, colour="#f7fbff"):
    """A bank of mist, as one shape, so that it's even."""
    data, reach = "", lambda value: round(value * width, 1)
    for dx, dy, rx, ry in ((0, 0, 1, 0.11), (-0.5, 0.03, 0.4, 0.12), (0.54, 0.02, 0.38, 0.12), (-0.16, -0.07, 0.36, 0.13),
                           (0.26, -0.06, 0.27, 0.11)):
        data += (f"M{reach(dx - rx)} {reach(dy)}a{reach(rx)} {reach(ry)} 0 1 0 {reach(2 * rx)} 0"
                 f"a{reach(rx)} {reach(ry)} 0 1 0 {reach(-2 * rx)} 0z")
    sheet.path(data, colour, opacity, at=(x, y))


@emblem
def misty_hills(sheet):
    """Three round hills that look out of the mist, an old tower on the highest."""
    _shade(sheet, 150)
    _hill(sheet, -86, -8, 74, 168, "#74a98a")
    _hill(sheet, 92, -6, 70, 132, "#6da083")
    veil(sheet, -20, -84, 130, 0.8)
    _hill(sheet, 6, 6, 80, 226, "#5f9f6c")
    sheet.polygon([(-13, -220), (0, -212), (0, -266), (-13, -272)], "#f4ead6")
    sheet.polygon([(15, -220), (0, -212), (0, -266), (15, -272)], "#c3b190")
    for top, wide in ((-270, 27), (-294, 19)):
        sheet.polygon([(-wide, top + 5), (0, top + 13), (0, top - 20)], "#e2604e")
        sheet.polygon([(wide, top + 5), (0, top + 13), (0, top - 20)], "#a63c3a")
    sheet.line([(0, -312), (0, -326)], GOLD, 4)
    veil(sheet, 26, -120, 92, 0.8)
    veil(sheet, -46, -42, 120, 0.92)
    veil(sheet, 58, -14, 128, 0.95)


def _coral(sheet, x, y, turn, length, width, colour, depth):
    a = math.radians(turn)
    tip = x + length * math.cos(a), y - length * math.sin(a)
    bend = x + length * 0.5 * math.cos(a) + length * 0.16 * (1 if turn < 90 else -1), y - length * 0.5 * math.sin(a)
    way = f"M{x:.0f} {y:.0f}Q{bend[0]:.0f} {bend[1]:.0f} {tip[0]:.0f} {tip[1]:.0f}"
    sheet.path(way, line=light(colour, 0.74), width=width + 5)
    if depth:
        for by, share, size in ((-36, 0.62, 0.66), (30, 0.42, 0.6), (6, 1, 0.72)):
            px, py = x + (tip[0] - x) * share, y + (tip[1] - y) * share
            _coral(sheet, px, py, turn + by, length * size, width * 0.76, colour, depth - 1)
    sheet.path(way, line=colour, width=width)
    sheet.path(way, "none", 0.6, light(colour, 1.35), width * 0.3)
    if not depth:
        sheet.circle(*tip, width * 0.74, light(colour, 1.3))


@emblem
def great_coral(sheet):
    """Red branches that grow out of the water, higher than the palms."""
    sheet.ellipse(0, 4, 110, 34, "#ffffff", 0.55)
    _coral(sheet, -44, -2, 118, 82, 15, "#ff9a3c", 1)
    _coral(sheet, 56, 0, 60, 80, 15, "#b56fe0", 1)
    _coral(sheet, 4, 6, 92, 128, 27, "#ff5f78", 2)
    for x, y, r in ((-66, 2, 19), (-40, 10, 15), (74, 6, 20), (46, 13, 14)):
        sheet.circle(x, y - r * 0.5, r, sheet.gradient("#ffe27a", "#f5a83c", radial=True))


@emblem
def great_maple(sheet):
    """A red crown over a trunk that three men can't span."""
    _shade(sheet, 120)
    sheet.path("M-40 8Q-20 -20 -18 -110H18Q20 -20 44 8Q18 2 10 16Q-2 2 -14 16Q-20 2 -40 8z",
               sheet.gradient("#a9704a", "#7a4a30", "#5a3524", angle=0))
    for x, y in ((-86, -158), (88, -154), (-34, -206), (44, -212)):
        sheet.path(f"M0 -92Q{x * 0.3:.0f} {y * 0.7:.0f} {x} {y}", line="#7a4a30", width=15)
    leaves = ((92, -140, 50, "#c93a30"), (-92, -142, 52, "#e2572e"), (58, -112, 40, "#b8322e"), (-54, -112, 42, "#d8452c"),
              (0, -150, 58, "#cf4030"), (70, -196, 54, "#d94a2e"), (-66, -204, 56, "#f2783a"), (4, -232, 62, "#f08a34"), (6, -182, 50, "#e8602f"))
    for x, y, r, colour in leaves:
        points = [(x + (r if k % 2 else r * 0.84) * math.cos(math.tau * k / 14), y + (r if k % 2 else r * 0.84) * 0.92 *
                   math.sin(math.tau * k / 14)) for k in range(14)]
        sheet.blob(points, sheet.gradient(light(colour, 1.25), colour, light(colour, 0.82), radial=True))
    for k in range(26):
        a, far = 2.4 * k, 22 + 4.3 * k
        x, y = far * math.cos(a), -176 + far * 0.72 * math.sin(a)
        _leaf(sheet, x, y, 13 + k % 3 * 2, ("#ffa93c", "#f9703a", "#e03f34")[k % 3])
    for x, y in ((-104, -20), (-64, 8), (96, -14), (70, 14), (120, -64), (-126, -70)):
        _leaf(sheet, x, y, 14, "#f2783a")


def _leaf(sheet, x, y, size, colour):
    """Of a maple, with five points."""
    points = []
    for k, far in enumerate((1.1, 0.62, 1.05, 0.56, 0.76, 0.3, 0.76, 0.56, 1.05, 0.62)):
        a = -math.pi / 2 + math.tau * k / 10
        points.append((x + size * far * math.cos(a), y + size * far * math.sin(a)))
    sheet.polygon(points, colour)
    sheet.line([(x, y), (x + size * 0.15, y + size)], light(colour, 0.8), size * 0.14)


@emblem
def silver_peaks(sheet):
    """Three sharp mountains that shine like metal."""
    _shade(sheet, 150)
    for x, y, wide, tall in ((-92, -8, 74, 186), (96, -6, 70, 158), (4, 10, 102, 318)):
        top = x - wide * 0.06, y - tall
        ridge = x + wide * 0.12, y + wide * 0.26
        sheet.polygon([top, (x - wide, y), ridge], sheet.gradient("#eef3fa", "#b7c3d4", "#93a2b8"))
        sheet.polygon([top, (x + wide, y), ridge], sheet.gradient("#8b9ab4", "#66748f"))
        sheet.polygon([top, (x - wide * 0.52, y - tall * 0.46), (x - wide * 0.3, y - tall * 0.52), (x - wide * 0.14, y - tall * 0.4),
                       (x + wide * 0.05, y - tall * 0.5)], WHITE)
        sheet.polygon([top, (x + wide * 0.05, y - tall * 0.5), (x + wide * 0.22, y - tall * 0.42), (x + wide * 0.34, y - tall * 0.55),
                       (x + wide * 0.48, y - tall * 0.48)], "#cfdcf2")
        for share in (0.3, 0.62):
            sheet.line([(x - wide * share, y - tall * (0.9 - share) * 0.5), (x - wide * share * 0.4, y + wide * 0.08)], "#ffffff", 4, 0.5)


@emblem
def great_turtle(sheet):
    """So old that a palm has grown on its back."""
    sheet.ellipse(0, 12, 160, 40, "#ffffff", 0.5)
    skin, dark = "#86cf74", "#4f9a5c"
    for x, y, r in ((84, 8, 32), (-52, 18, 34), (116, -18, 22)):
        sheet.ellipse(x, y, r, r * 0.62, sheet.gradient(light(skin, 1.15), skin, dark))
    sheet.path("M-84 -34Q-120 -44 -128 -84Q-134 -126 -102 -128Q-66 -126 -66 -84Q-64 -56 -46 -42z", sheet.gradient(light(skin, 1.25), skin, dark, angle=30))
    sheet.circle(-112, -100, 9, WHITE)
    sheet.circle(-114, -99, 5, "#22332a")
    sheet.path("M-126 -74Q-112 -66 -98 -74", line="#3d7a4a", width=4)
    top = 16, -132
    _palm(sheet, *top, 128, 34, 0.72)
    sheet.path("M-96 -14C-92 -104 -40 -146 18 -146C84 -146 122 -92 126 -14Q14 30 -96 -14z",
               sheet.gradient("#c9a052", "#a8783a", "#70492a", radial=(0.36, 0.2, 0.9)))
    for x, y, r in ((14, -92, 32), (-44, -62, 25), (72, -60, 26), (14, -34, 27), (-68, -24, 17), (100, -22, 17)):
        sheet.polygon([(x + r * math.cos(math.tau * k / 6), y + r * 0.8 * math.sin(math.tau * k / 6)) for k in range(6)],
                      sheet.gradient("#b5e07a", "#6fae4f"), line="#e6cf8a", width=4)
    sheet.path("M-100 -16Q14 32 130 -16L126 0Q14 48 -96 0z", "#e9d596")


@emblem
def amber_pyramid(sheet):
    """With a tip of amber that glows."""
    _shade(sheet, 170)
    for x, y, size in ((118, 2, 70), (-6, 8, 156)):
        top, cut = (x, y - size * 1.72), 0.26
        left, right, front = (x - size, y - size * 0.1), (x + size, y - size * 0.1), (x + size * 0.08, y + size * 0.34)
        sheet.polygon([top, left, front], sheet.gradient("#ffe9b4", "#f2c069"))
        sheet.polygon([top, right, front], sheet.gradient("#d99a4c", "#b0712f"))
        along = lambda end, share: (top[0] + (end[0] - top[0]) * share, top[1] + (end[1] - top[1]) * share)
        for k in range(3, 10):
            sheet.line([along(left, k / 10), along(front, k / 10), along(right, k / 10)], "#9a6228", 2.6, 0.34)
        if size > 100:
            sheet.ellipse(x, top[1] + 34, 92, 82, sheet.gradient(("#ffb83a", 0.75), ("#ffb83a", 0), radial=(0.5, 0.5, 0.5)))
            sheet.polygon([top, along(left, cut), along(front, cut)], sheet.gradient("#fff0a0", "#ffab26"))
            sheet.polygon([top, along(right, cut), along(front, cut)], sheet.gradient("#ff9a20", "#d8640e"))
            door = along(front, 0.97)
            sheet.polygon([(door[0] - 44, door[1] - 12), (door[0] - 17, door[1] - 2), (door[0] - 19, door[1] - 42), (door[0] - 38, door[1] - 48)],
                          "#6a3d1c")


@emblem
def giant_snowman(sheet):
    """Children must have needed a crane."""
    _shade(sheet, 110)
    snow = lambda: sheet.gradient("#ffffff", "#eef6ff", "#a9c8ea", radial=(0.34, 0.28, 0.85))
    for y, r in ((-66, 84), (-164, 62)):
        sheet.circle(0, y, r, snow())
    for side in (-1, 1):
        sheet.line([(side * 54, -172), (side * 118, -214), (side * 134, -240)], "#7a4a30", 8)
        sheet.line([(side * 112, -210), (side * 142, -210)], "#7a4a30", 6)
    sheet.circle(0, -238, 46, snow())
    for y in (-188, -160, -132):
        sheet.circle(-5, y, 7, "#33415c")
    sheet.path("M-52 -204Q0 -180 52 -204L48 -182Q0 -158 -50 -182z", "#f4604a")
    sheet.path("M20 -184l30 66l-26 6l-20 -60z", "#d8392f")
    for x in (-22, 12):
        sheet.circle(x, -248, 6.5, "#33415c")
    sheet.polygon([(-10, -240), (-6, -226), (-62, -226)], "#ff9440")
    sheet.path("M-28 -216Q-8 -204 14 -218", line="#33415c", width=5)
    sheet.ellipse(0, -272, 56, 14, "#2b3a5c")
    sheet.path("M-36 -274V-330Q0 -342 36 -330V-274Q0 -262 -36 -274z", sheet.gradient("#4a5f8f", "#2b3a5c", angle=0))
    sheet.path("M-36 -290Q0 -278 36 -290V-278Q0 -266 -36 -278z", "#f4604a")


@emblem
def great_emerald(sheet):
    """A cut stone as high as a house, between smaller ones."""
    _shade(sheet, 110)

    def stone(x, y, wide, tall, lean, colour):
        at = lambda across, up: (x + wide * across + lean * up, y - tall * up)
        low, mid, high = 0.02, 0.74, 1
        for points, tone in (((at(-1, low), at(-0.35, -0.06), at(-0.35, mid - 0.06), at(-1, mid)), 1.3),
                             ((at(-0.35, -0.06), at(0.45, -0.05), at(0.45, mid - 0.05), at(-0.35, mid - 0.06)), 1.05),
                             ((at(0.45, -0.05), at(1, low), at(1, mid), at(0.45, mid - 0.05)), 0.7),
                             ((at(-1, mid), at(-0.35, mid - 0.06), at(-0.1, high)), 1.5),
                             ((at(-0.35, mid - 0.06), at(0.45, mid - 0.05), at(-0.1, high)), 1.2),
                             ((at(0.45, mid - 0.05), at(1, mid), at(-0.1, high)), 0.84)):
            sheet.polygon(points, sheet.gradient(light(colour, tone * 1.08), light(colour, tone * 0.88)))
        sheet.polygon([at(-0.9, 0.2), at(-0.6, 0.16), at(-0.6, 0.6), at(-0.9, 0.66)], "#ffffff", 0.4)

    sheet.ellipse(0, -150, 170, 170, sheet.gradient(("#8affc8", 0.5), ("#8affc8", 0), radial=(0.5, 0.5, 0.5)))
    stone(-84, -6, 26, 128, -26, "#22b573")
    stone(86, -4, 28, 152, 30, "#1fa56c")
    stone(0, 8, 62, 300, 4, "#1fbf7a")
    stone(-44, 16, 18, 74, -12, "#35d68a")
    stone(52, 18, 18, 62, 12, "#2cc980")
    for x, y, r in ((-40, -232, 17), (34, -120, 11), (82, -150, 10)):
        sheet.path(f"M{x} {y - r}Q{x} {y} {x + r} {y}Q{x} {y} {x} {y + r}Q{x} {y} {x - r} {y}Q{x} {y} {x} {y - r}z", WHITE)


@emblem
def star_tower(sheet):
    """A white tower that has caught a star."""
    _shade(sheet, 70)
    sheet.path("M-48 4Q0 28 48 4L26 -176H-26z", sheet.gradient("#ffffff", "#e3dcff", "#9a8ed6", angle=0))
    for k in range(5):
        y, w = -14 - 36 * k, 47 - 4.6 * k
        sheet.path(f"M{-w} {y}Q{w * 0.3:.0f} {y + 16} {w - 3:.0f} {y - 22}", line="#7a6fd0", width=8)
    for x, y in ((-14, -54), (2, -106), (-10, -150)):
        sheet.rounded(x, y, 13, 20, 6.5, "#ffe27a")
    sheet.path("M-42 -176Q0 -156 42 -176L32 -194Q0 -180 -32 -194z", "#5f57b8")
    sheet.circle(0, -258, 140, sheet.gradient(("#fff3a0", 0.8), ("#fff3a0", 0.25), ("#fff3a0", 0), radial=(0.5, 0.5, 0.5)))
    corner = lambda k: ((82 if k % 2 == 0 else 36) * math.sin(math.tau * k / 10), -262 - (82 if k % 2 == 0 else 36) * math.cos(math.tau * k / 10))
    for k in range(10):
        sheet.polygon([(0, -262), corner(k), corner(k + 1)], ("#fff4a8", "#ffc52e")[k % 2] if k not in (2, 3, 4) else ("#ffd84f", "#f2a01c")[k % 2])


# Of the islands of events


@emblem
def giant_pumpkin(sheet):
    """Hollow, with a light in it."""
    _shade(sheet, 130)
    for x, wide, colour in ((-92, 58, "#e0701c"), (92, 58, "#b84e14"), (-50, 66, "#f2862a"), (54, 66, "#cf5f18"), (0, 62, "#ff9a36")):
        sheet.ellipse(x, -104, wide, 106 - abs(x) * 0.12, sheet.gradient(light(colour, 1.22), colour, light(colour, 0.8)))
    glow = sheet.gradient("#fff6a8", "#ffc23a")
    for side in (-1, 1):
        sheet.polygon([(side * 24, -116), (side * 80, -112), (side * 58, -160)], glow, line="#8a3a0c", width=5)
    sheet.polygon([(-13, -92), (13, -92), (0, -114)], glow, line="#8a3a0c", width=5)
    sheet.path("M-88 -80L-58 -66L-44 -78L-24 -58L0 -72L24 -58L44 -78L58 -66L88 -80Q60 -22 0 -22Q-60 -22 -88 -80z", glow, line="#8a3a0c", width=5)
    sheet.path("M-16 -204Q-16 -250 -50 -268L-22 -282Q18 -260 20 -204Q2 -194 -16 -204z", sheet.gradient("#8fae3c", "#55782a", angle=0))
    sheet.path("M16 -214q48 -42 86 -8q-42 30 -86 8z", "#6fae3c")


@emblem
def snow_bell(sheet):
    """Of gold, on a gate of ice."""
    _shade(sheet, 110)
    for x in (-104, 104):
        sheet.polygon([(x - 16, 0), (x + 16, 4), (x + 12, -236), (x - 12, -236)], sheet.gradient("#ffffff", "#bfe0f7", "#7fb4e0", angle=0))
        sheet.ellipse(x, 2, 34, 15, WHITE)
    sheet.path("M-128 -226Q0 -330 128 -226L112 -208Q0 -290 -112 -208z", sheet.gradient("#ffffff", "#d5ecfb"))
    sheet.path("M-78 -64Q-52 -96 -50 -150Q-46 -206 0 -210Q46 -206 50 -150Q52 -96 78 -64Q0 -40 -78 -64z",
               sheet.gradient("#fff0a0", "#ffc533", "#c9801a", angle=0))
    sheet.path("M-60 -92Q0 -70 60 -92", line="#fff6c8", width=6)
    sheet.circle(0, -44, 16, "#c9801a")
    for side in (-1, 1):
        sheet.path(f"M0 -214q{side * 34} -40 {side * 56} -12q{side * -10} 30 {side * -56} 12z", "#e2423b")
    sheet.circle(0, -213, 11, "#ff7a62")


@emblem
def skull_rock(sheet):
    """A rock with a face, and the flag of those who live in it."""
    sheet.ellipse(0, 6, 140, 36, WHITE, 0.5)
    sheet.line([(30, -196), (30, -316)], "#7a4a30", 9)
    sheet.path("M34 -314q38 -16 66 0t50 -2v64q-26 14 -52 2t-64 2z", "#2b3046")
    sheet.circle(92, -288, 13, WHITE)
    sheet.rounded(84, -280, 16, 11, 4, WHITE)
    sheet.line([(70, -262), (114, -274)], WHITE, 5)
    sheet.line([(70, -274), (114, -262)], WHITE, 5)
    sheet.path("M-108 4Q-126 -60 -118 -116Q-100 -208 0 -212Q104 -208 118 -118Q124 -60 104 4Q0 34 -108 4z",
               sheet.gradient("#efe6d6", "#c9b9a4", "#8f7f74", angle=24))
    for x, y, r in ((-48, -112, 33), (46, -112, 33)):
        sheet.ellipse(x, y, r, r * 0.9, "#4a3a44")
        sheet.ellipse(x + 4, y + 6, r * 0.7, r * 0.6, "#2e2433")
    sheet.polygon([(-13, -62), (12, -62), (0, -90)], "#4a3a44")
    sheet.path("M-58 -38Q0 -14 56 -38L50 8Q0 24 -52 8z", "#3a2c38")
    for k in range(5):
        sheet.rounded(-46 + 19 * k, -35 + 4 * (2 - abs(k - 2)), 15, 18, 4, "#efe6d6")
    sheet.path("M-90 -160q24 -34 62 -38", line="#fff9ec", width=8)


@emblem
def old_cherry(sheet):
    """In bloom, wide and light."""
    _shade(sheet, 130)
    bark = "#8a5f4a"
    sheet.path("M-30 8Q-8 -20 -20 -84L8 -92Q6 -30 34 8Q8 2 0 14Q-12 2 -30 8z", sheet.gradient(light(bark, 1.15), bark, light(bark, 0.7), angle=0))
    clouds = ((-122, -150, 48), (118, -168, 50), (-66, -204, 54), (58, -226, 52), (0, -150, 44), (-6, -262, 40), (-134, -98, 30), (142, -112, 30))
    for x, y, _ in clouds:
        sheet.path(f"M-6 -84Q{x * 0.3:.0f} {y * 0.62:.0f} {x} {y}", line=light(bark, 0.9), width=13)
    for index, (x, y, r) in enumerate(clouds):
        tone = ("#f7c3d6", "#f3b3ca", "#fbd6e2")[index % 3]
        for dx, dy, share in ((0.5, 0.3, 0.62), (-0.55, 0.28, 0.6), (0.05, -0.28, 0.78)):
            sheet.circle(x + dx * r, y + dy * r, share * r, sheet.gradient(light(tone, 1.2), tone, light(tone, 0.93), radial=True))
        for k in range(5):
            a = 2.4 * k + index
            sheet.circle(x + r * 0.6 * math.cos(a), y + r * 0.5 * math.sin(a), 5, "#fff5f8")
    for x, y in ((-90, -50), (-40, -30), (70, -64), (104, -28), (30, -12), (-112, -8)):
        sheet.ellipse(x, y, 7, 4, "#f7b6cd")


@emblem
def sun_stone(sheet):
    """An obelisk that carries the sun."""
    _shade(sheet, 80)
    for wide, low, tall in ((84, 0, 22), (62, -22, 20)):
        sheet.polygon([(-wide, low), (0, low + wide * 0.3), (0, low + wide * 0.3 - tall), (-wide, low - tall)], "#f0cd8c")
        sheet.polygon([(wide, low), (0, low + wide * 0.3), (0, low + wide * 0.3 - tall), (wide, low - tall)], "#b8803f")
        sheet.polygon([(-wide, low - tall), (0, low + wide * 0.3 - tall), (wide, low - tall), (0, low - wide * 0.3 - tall)], "#ffe5b0")
    sheet.polygon([(-34, -40), (0, -28), (0, -190), (-22, -196)], sheet.gradient("#ffe9b8", "#eebf74"))
    sheet.polygon([(34, -40), (0, -28), (0, -190), (22, -196)], "#b8803f")
    for y in (-70, -104, -138):
        sheet.polygon([(-22, y), (-8, y + 5), (-8, y - 13), (-22, y - 18)], "#2bb5a6")
    sheet.circle(0, -246, 120, sheet.gradient(("#ffd23a", 0.7), ("#ffd23a", 0), radial=(0.5, 0.5, 0.5)))
    for k in range(12):
        a = math.tau * k / 12
        at = lambda r, turn: (r * math.cos(a + turn), -246 + r * math.sin(a + turn))
        sheet.polygon([at(84, 0), at(50, 0.2), at(50, -0.2)], "#ffb52e" if k % 2 else "#ffdf5e")
    sheet.circle(0, -246, 52, sheet.gradient("#fff3a8", "#ffb52e", "#e07a14", radial=True))
    sheet.circle(0, -246, 33, "#ff8a3c", 0.8)
    sheet.circle(-11, -257, 12, "#fff3c8", 0.8)


@emblem
def mars_rocket(sheet):
    """It has landed on three legs."""
    _shade(sheet, 80)
    for side in (-1, 1):
        sheet.path(f"M{side * 36} -104L{side * 92} 0H{side * 66}L{side * 34} -56z", "#e2423b" if side < 0 else "#a82f33")
    sheet.path("M-46 -54Q-64 -210 0 -316Q64 -210 46 -54z", sheet.gradient("#ffffff", "#eef2f8", "#a9b6c9", angle=0))
    sheet.path("M-33 -246Q-20 -284 0 -316Q20 -284 33 -246Q0 -232 -33 -246z", sheet.gradient("#ff7a62", "#c9342f", angle=0))
    sheet.circle(-2, -188, 25, "#5f7187")
    sheet.circle(-2, -188, 18, sheet.gradient("#bfeaff", "#3f8fd0", radial=True))
    sheet.path("M-53 -122Q0 -106 53 -122V-106Q0 -90 -52 -106z", "#e2423b")
    sheet.path("M-34 -54H34L26 -30H-26z", "#5f7187")
    sheet.polygon([(-9, -62), (9, -62), (7, 8), (-7, 8)], "#cf3a36")
