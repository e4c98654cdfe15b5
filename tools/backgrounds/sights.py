"""What lies in the sea around an island: islets, peaks, boats, animals, corals."""

import math

from colours import WHITE, light, mix
from fields import rounded, shifted
from landscape import Sight, shade


def _shore(radius, chance, x=0, y=0, rough=0.13):
    count = max(8, round(radius / 13))
    waves = [(k, chance.uniform(0, math.tau), rough * chance.uniform(0.4, 1)) for k in (2, 3, 5)]
    points = []
    for turn in (math.tau * k / count for k in range(count)):
        far = radius * (1 + sum(size * math.sin(k * turn + start) for k, start, size in waves) / 1.5)
        far *= chance.uniform(0.96, 1.04)
        points.append((x + far * math.cos(turn), y + far * math.sin(turn) / 2))
    return points


def _foam(sheet, shore):
    sheet.area([shore], WHITE, 0.3, WHITE, 34)
    sheet.area([shore], WHITE, 1, WHITE, 13)


def _plateau(sheet, shore, height, ground, cliff, chance):
    foot = rounded(shore)
    top = [(x, y - height) for x, y in foot]
    sheet.area([[(x + height * 0.3, y + 5) for x, y in foot]], light(cliff, 0.4), 0.18)
    sheet.cliff(top, foot, cliff, chance)
    sheet.area(shifted([top], 5), light(ground, 0.8), 1, light(ground, 0.8), 3)
    sheet.area([top], sheet.gradient(light(ground, 1.1), ground), 1, light(ground, 1.08), 3)


def _plant(sheet, plants, places, chance):
    for x, y in sorted(places, key=lambda place: place[1]):
        chance.choice(plants)(sheet, x / 100 + y / 50, y / 50 - x / 100, chance.uniform(1.0, 1.5))


def _spread(count, inner, outer, chance, degrees=(0, 360)):
    """Places on a ring, none on top of another."""
    places = []
    for _ in range(count * 8):
        far, turn = math.sqrt(chance.uniform(inner ** 2, outer ** 2)), math.radians(chance.uniform(*degrees))
        place = far * math.cos(turn), far * math.sin(turn) / 2
        if len(places) < count and all(math.hypot(place[0] - x, 2 * (place[1] - y)) > 40 for x, y in places):
            places.append(place)
    return places


def islet(radius, height, plants=(), ground="g", tiers=1, crown=None, sandy=True):
    """A rock with a flat top, or several on each other. The crown is a sight that stands on the highest."""
    def draw(sheet, character, chance):
        beach = _shore(radius, chance, y=8)
        if sandy:
            _foam(sheet, beach)
            sheet.area([beach], light(character.beach, 0.88))
            sheet.area([[(x * 0.94, y * 0.93 - 2) for x, y in beach]], character.beach)
        reach, lift, places = radius * (0.74 if sandy else 1), 0, []
        for tier in range(1, tiers + 1):
            shore = _shore(reach, chance, y=-lift)
            if not sandy and tier == 1:
                _foam(sheet, shore)
            _plateau(sheet, shore, height, character.colour(ground), character.cliff, chance)
            lift += height
            count = round(reach ** 2 / 1700) * bool(plants)
            if tier < tiers or crown:  # only the front of it is free
                found = _spread(count // 4, reach * 0.6, reach * 0.84, chance, (0, 180))
            else:
                found = _spread(count, 0, reach * 0.78, chance)
            places += [(x, y - lift) for x, y in found]
            reach *= 0.62
            lift += reach * 0.1
        if crown:
            _put(sheet, crown, 0, -lift, character, chance)
        _plant(sheet, plants, places, chance)

    return Sight(draw, radius, height * tiers + (crown.height if crown else 50))


def _put(sheet, sight, x, y, character, chance):
    own = type(sheet)()
    sight.draw(own, character, chance)
    sheet.place(own, x, y)


def _peak(sheet, x, y, width, tall, colour, cap, chance):
    wobble = lambda size: chance.uniform(-size, size)
    top = x + wobble(width * 0.12), y - tall
    down = lambda side, share, jitter=0.05: (top[0] + (x + side * width - top[0]) * share + wobble(width * jitter),
                                             top[1] + (tall + width * 0.42 * (1 - side * side)) * share)
    sides = (-1, -0.55, 0.1, 0.6, 1)
    ridges = [[top, down(side, 0.36, 0.03), down(side, 0.66, 0.08), down(side, 1, 0)] for side in sides]
    for left, right, tone in zip(ridges, ridges[1:], (1.14, 1.0, 0.8, 0.68)):
        sheet.polygon(left + right[:0:-1], shade(colour, tone))
        if cap:
            tongue = (left[1][0] + right[1][0]) / 2, (left[1][1] + right[1][1]) / 2 + tall * chance.uniform(0.05, 0.16)
            sheet.polygon([top, left[1], tongue, right[1]], mix(cap, "#7fa8dc", max(0, 1 - tone) * 1.2))


def peaks(width, tall, colour=None, cap=None):
    """A mountain with two smaller ones at its feet."""
    def draw(sheet, character, chance):
        for x, y, size in ((-0.1, -0.1, 1), (0.5, 0.08, 0.58), (-0.52, 0.14, 0.48)):
            _peak(sheet, x * width, y * width, width * size * 0.8, tall * size, colour or character.cliff, cap, chance)

    return Sight(draw, width, tall)


def stack(width, tall, colour=None, cap=None):
    """The same straight out of the water: a rock or an iceberg."""
    def draw(sheet, character, chance):
        size = chance.uniform(0.65, 1)
        _foam(sheet, _shore(width * size * 0.8, chance, y=width * size * 0.04, rough=0.06))
        peaks(width * size, tall * size, colour, cap).draw(sheet, character, chance)

    return Sight(draw, width, tall)


def _tower(sheet, low, high, tall, bands):
    """A round tower that narrows, in bands of colour from the ground up."""
    sheet.ellipse(low * 0.6, 3, low * 1.5, low * 0.6, "#1d4a2a", 0.25)
    for index, colour in enumerate(bands):
        (r0, y0), (r1, y1) = ((low + (high - low) * k / len(bands), -tall * k / len(bands)) for k in (index, index + 1))
        sheet.path(f"M{-r0} {y0}Q0 {y0 + r0 * 0.8} {r0} {y0}L{r1} {y1}H{-r1}z",
                   sheet.gradient(colour, colour, light(colour, 0.72), angle=0))


def _lighthouse(sheet, character, chance):
    _tower(sheet, 25, 15, 135, [WHITE, "#f4604a"] * 2 + [WHITE])
    sheet.rounded(-6, -15, 12, 22, 5, "#35558f")
    sheet.ellipse(0, -135, 23, 8, "#35558f")
    sheet.circle(0, -150, 44, sheet.gradient(("#fff3a0", 0.8), ("#fff3a0", 0), radial=(0.5, 0.5, 0.5)))
    sheet.rounded(-11, -159, 22, 24, 4, "#ffe066")
    sheet.path("M-17 -157Q0 -149 17 -157L0 -179z", sheet.gradient("#f4604a", "#c63d35", angle=0))


def _windmill(sheet, character, chance):
    _tower(sheet, 30, 19, 88, ["#fdeccb"])
    sheet.rounded(-9, -14, 14, 24, 6, "#8a5a3a")
    sheet.path("M-24 -86Q0 -72 24 -86L0 -120z", sheet.gradient("#f4604a", "#c63d35", angle=0))
    start = chance.uniform(0.3, 1.2)
    for turn in (start + math.pi / 2 * k for k in range(4)):
        at = lambda along, across: (-8 + 0.85 * (along * math.cos(turn) - across * math.sin(turn)),
                                    -82 + along * math.sin(turn) + across * math.cos(turn))
        sheet.polygon([at(16, 0), at(70, 0), at(70, 17), at(16, 13)], WHITE, line="#c98d54", width=1.5)
        sheet.line([at(0, 0), at(72, 0)], "#8a5a3a", 3.5)


def crystals(colour):
    def draw(sheet, character, chance):
        sheet.ellipse(0, -40, 130, 110, sheet.gradient((light(colour, 1.3), 0.6), (colour, 0), radial=(0.5, 0.5, 0.5)))
        for x, y, tall, lean in ((0, -6, 150, 4), (-30, 4, 92, -26), (32, 6, 104, 24), (-4, 18, 56, -6)):
            wide = 9 + tall * 0.09
            tip, neck = (x + lean, y - tall), (x + lean * 0.8, y - tall * 0.76)
            for side, tone in ((-1, 1.25), (1, 0.85)):
                sheet.polygon([(x, y + 6), (x + side * wide * 0.7, y), (neck[0] + side * wide, neck[1]), tip],
                              sheet.gradient(light(colour, tone * 1.15), light(colour, tone * 0.85)))

    return Sight(draw, 60, 150)


def _sailboat(sheet, character, chance):
    boat = type(sheet)()
    boat.strokes([[(-30, 4), (-96, -2)], [(-26, 11), (-78, 19)]], WHITE, 3, 0.45)
    boat.ellipse(0, 6, 44, 10, WHITE, 0.55)
    boat.path("M-34 -8H40Q30 9 16 10H-24Q-32 4 -34 -8z", chance.choice(("#f4604a", "#35558f", "#ff9440")))
    boat.ellipse(3, -8, 37, 4.5, "#f0dcb4")
    boat.line([(2, -8), (2, -84)], "#8a5a3a", 2.5)
    boat.path("M-1 -82Q-22 -50 -31 -16H-1z", boat.gradient("#ffffff", "#dfeaf5", angle=0))
    boat.path("M5 -74Q30 -44 35 -15H5z", chance.choice(("#ffc533", "#f56fa5", "#ffffff")))
    sheet.place(boat, 0, 0, flip=chance.random() < 0.5)


def _whale(sheet, character, chance):
    skin = "#3a62a8"
    sheet.ellipse(10, 8, 125, 30, light(character.deep, 0.7), 0.3)
    sheet.ellipse(-10, 2, 78, 15, WHITE, 0.7)
    sheet.ellipse(96, 2, 22, 7, WHITE, 0.7)
    sheet.path("M-76 2C-76 -52 10 -50 58 2Q-10 16 -76 2z", sheet.gradient(light(skin, 1.2), skin))
    sheet.path("M88 3Q94 -14 92 -24Q70 -26 66 -46Q88 -46 98 -34Q110 -48 130 -42Q122 -24 104 -23Q106 -10 104 3z", skin)
    sheet.circle(-48, -9, 3, "#16294d")
    sheet.path("M-32 -40Q-32 -72 -52 -68M-32 -40Q-32 -78 -12 -70M-32 -40V-80", "none", 0.85, WHITE, 4)


def _turtle(sheet, character, chance):
    turtle = type(sheet)()
    for x, y, rx, ry in ((27, -1, 9, 5), (12, -13, 6, 7), (12, 12, 6, 7), (-17, -9, 6, 4), (-17, 9, 6, 4)):
        turtle.ellipse(x, y, rx, ry, "#7cc98a")
    turtle.ellipse(0, 0, 21, 12, turtle.gradient("#5aa860", "#2f7a55"))
    turtle.path("M-9 0L-4 -5H5L10 0L5 5H-4zM-9 0H-19M10 0H19", "none", 0.6, "#bfe6a0", 1.5)
    sheet.place(turtle, 0, 0, chance.uniform(0.9, 1.4), chance.random() < 0.5)


def _coral(sheet, character, chance):
    sheet.area([_shore(52, chance)], light(character.deep, 0.85), 0.18)
    for x, y in sorted(_spread(4, 0, 46, chance), key=lambda place: place[1]):
        colour = mix(chance.choice(("#ff6f91", "#ff9440", "#b070e8", "#ffd44d")), character.shallow, 0.25)
        if chance.random() < 0.55:
            sheet.path("M0 0V-20M0 -6Q-11 -8 -11 -18M0 -4Q12 -6 12 -16M6 -6V-13", "none", 0.8, colour, 4.5, (x, y))
        else:
            for dx, dy, size in ((-7, 0, 8), (6, 1, 7), (0, -5, 8)):
                sheet.ellipse(x + dx, y + dy, size, size * 0.7, light(colour, 1 - dy * 0.03), 0.8)


def _fish(sheet, character, chance):
    way = chance.choice((-1, 1))
    for x, y in _spread(8, 0, 80, chance):
        sheet.path(f"M0 0q{9 * way} -6 {18 * way} 0q{-9 * way} 6 {-18 * way} 0l{-6 * way} -4v8z",
                   light(character.deep, 0.62), 0.35, at=(x, y))


def _floe(sheet, character, chance):
    size = chance.uniform(18, 58)
    edge = _shore(size, chance, rough=0.25)
    sheet.polygon([(x * 1.2, y * 1.2 + 7) for x, y in edge], character.shallow, 0.4)
    sheet.polygon([(x, y + 6) for x, y in edge], "#a9d3ec")
    sheet.polygon(edge, "#f7fcff")


def _mist(sheet, character, chance):
    for _ in range(4):
        sheet.ellipse(chance.uniform(-170, 170), chance.uniform(-40, 40), chance.uniform(150, 260), chance.uniform(36, 60),
                      sheet.gradient((WHITE, 0.4), (WHITE, 0), radial=(0.5, 0.5, 0.5)))


def _star(sheet, character, chance):
    size = chance.uniform(5, 14)
    sheet.circle(0, 0, size * 2, sheet.gradient(("#d9d0fa", 0.45), ("#d9d0fa", 0), radial=(0.5, 0.5, 0.5)))
    sheet.path(f"M0 {-size:.1f}Q0 0 {size:.1f} 0Q0 0 0 {size:.1f}Q0 0 {-size:.1f} 0Q0 0 0 {-size:.1f}z", "#fff8d6", 0.9)


LIGHTHOUSE, WINDMILL = Sight(_lighthouse, 60, 180), Sight(_windmill, 70, 160)
SAILBOAT, WHALE = Sight(_sailboat, 60, 85, False), Sight(_whale, 130, 80, False)
# These lie flat or below the water, so they are in nobody's way.
TURTLE, CORAL, FISH, FLOE, MIST, STAR = (Sight(draw, 40) for draw in (_turtle, _coral, _fish, _floe, _mist, _star))
