"""Paints the sea and the land of an island from the map of its tiles. Places are (x, y) in units from the back corner of
the grid, y downwards. All that can be built on stays flat and where its tiles are; only cliffs hang over the next one."""

import math
import random
from typing import NamedTuple

from colours import BEACH, GRASS, WHITE, light, mix
from fields import Field, rounded, shifted
from world import Lot

SIDE = 1024  # of one picture, in units
MARGIN_X, MARGIN_Y = 520, 440  # of sea around all that can be built on, at least
LAYERS = "msgrn"  # the surfaces behind the beach, from the lowest


class Character(NamedTuple):
    """What makes an island look like itself."""
    deep: str = "#2b96dc"
    shallow: str = "#7fe3e6"
    foam: str = WHITE
    beach: str = BEACH
    cliff: str = "#cf9f6a"
    cliff_height: int = 30  # where no beach lies before it
    grass: str = GRASS
    sand: str = "#f0c476"
    rock: str = "#c3bcb4"
    mud: str = "#b98d62"
    snow: str = "#f3f9fe"
    flowers: tuple = ("#ffffff", "#ffe066")
    shelf: float = 9  # how many tiles the shallow water reaches
    sights: tuple = ()  # each (degrees from the east, against the clock; tiles of sea before it; what it is)
    scattered: tuple = ()  # each (what; how many; from and to how many tiles off the coast)
    carpets: tuple = ()  # of leaves, flowers or ice, each (surfaces; colour; how rare, about 0 to 1)
    traces: tuple = ()  # of those who were there before, each (u; v; how it's drawn)
    litter: tuple = ()  # what lies on the ground, each (surfaces; share of the tiles that have something; how it's drawn)

    def colour(self, letter):
        return {"b": self.beach, "g": self.grass, "s": self.sand, "r": self.rock, "m": self.mud, "n": self.snow}[letter]


class Sight(NamedTuple):
    """Something in the sea that nobody can reach."""
    draw: object  # gets a sheet whose origin is its foot, the island's character and a source of chance
    radius: float  # in units
    height: float = 0
    is_land: bool = True  # has shallow water around it


class Sheet(Lot):
    """A drawing whose places (u, v) count from its origin."""
    def __init__(self):
        super().__init__(0, 0)

    def area(self, lines, fill="none", opacity=1, line=None, width=0, dash=None):
        """What closed lines surround, with their corners rounded."""
        data = ""
        for points in lines:
            ends = [((a[0] + b[0]) / 2, (a[1] + b[1]) / 2) for a, b in zip(points, points[1:] + points[:1])]
            data += "M%.1f %.1f" % ends[-1] + "".join("Q%.1f %.1f %.1f %.1f" % (*p, *e) for p, e in zip(points, ends)) + "z"
        if data:
            self._shape(data, _corners(lines), fill, opacity, line, width, f' stroke-dasharray="{dash}"' * bool(dash))

    def patches(self, lines, fill, opacity=1):
        """What closed lines surround, with straight edges. What lies inside twice stays open."""
        data = "".join("M" + "L".join("%.1f %.1f" % point for point in points) + "z" for points in lines)
        if data:
            self._shape(data, _corners(lines), fill, opacity, extra=' fill-rule="evenodd"')

    def cliff(self, top, foot, colour, chance, is_closed=True):
        """The faces between two lines that look towards the viewer, in layers of stone."""
        faces = [k for k in range(0 if is_closed else 1, len(top)) if top[k][0] < top[k - 1][0]]
        strata = [chance.uniform(-0.07, 0.07) for _ in top]
        for k in sorted(faces, key=lambda k: top[k][1]):
            (x0, y0), (x1, y1) = top[k - 1], top[k]
            turn = strata[k - k % 3]
            lit = 0.88 - 0.15 * math.sin(math.atan2(2 * (y1 - y0), x0 - x1)) + turn
            for start, tone in ((0, 1.06), (0.38, 0.95), (0.72, 0.84)):
                upper = [(top[i][0], top[i][1] + (foot[i][1] - top[i][1]) * (start + strata[i] * bool(start)))
                         for i in (k - 1, k)]
                face = shade(colour, round(lit * tone, 2))
                self.polygon([*upper, foot[k], foot[k - 1]], face, line=face, width=1)


class Landscape:
    def __init__(self, name, tiles, character):
        self.tiles, self.character = tiles, character
        self.chance = random.Random(name)
        self.pieces = []  # each (sheet, x, y), from the back to the front
        self.sharp = []  # boxes (left, top, right, bottom) that need all pixels
        self._frame()
        self.letters = Field.sample(self.left - 64, self.top - 64, self.columns * SIDE + 128, self.rows * SIDE + 128,
                                    self.letter_at)
        self.fine, self.wobble, self.coarse = (self.letters.noise(self.chance, radius) for radius in (1, 2, 5))
        self.land = self._share_of("b" + LAYERS)
        self.sights = [(*self._place_sight(*entry), entry[2]) for entry in character.sights]
        self.depth = self._measure_depth()
        self.grid_distance = self.letters.map(str.isupper).distances()
        self._paint_sea()
        self._scatter()
        self._paint_coast()
        self._paint_surfaces()
        for x, y, sight in sorted(self.sights, key=lambda placed: placed[1]):
            self._add_sight(sight, x, y)

    def letter_at(self, x, y):
        u, v = math.floor(x / 100 + y / 50), math.floor(y / 50 - x / 100)
        return self.tiles[v][u] if 0 <= v < len(self.tiles) and 0 <= u < len(self.tiles[0]) else "w"

    def _middles(self):
        """Of all tiles: (x, y, u, v, letter)."""
        return [((u - v) * 50, (u + v + 1) * 25, u, v, letter) for v, row in enumerate(self.tiles)
                for u, letter in enumerate(row)]

    def _frame(self):
        xs, ys = zip(*((x, y) for x, y, _, _, letter in self._middles() if letter.isupper()))
        self.middle = (min(xs) + max(xs)) // 2, (min(ys) + max(ys)) // 2
        self.columns = math.ceil((max(xs) - min(xs) + 2 * MARGIN_X) / SIDE)
        self.rows = math.ceil((max(ys) - min(ys) + 2 * MARGIN_Y) / SIDE)
        self.left, self.top = self.middle[0] - self.columns * SIDE // 2, self.middle[1] - self.rows * SIDE // 2

    def _sheet(self, x=0, y=0):
        self.pieces.append((Sheet(), x, y))
        return self.pieces[-1][0]

    def _share_of(self, letters):
        """Above a half where one of these surfaces lies."""
        share = self.letters.map(lambda letter: float(letter.lower() in letters)).blurred(2)
        return share.map(lambda value, noise: value + 0.62 * value * (1 - value) * noise, self.wobble)

    def _place_sight(self, degrees, gap, sight):
        dx, dy = math.cos(math.radians(degrees)), -math.sin(math.radians(degrees)) / 2
        place = lambda far: (self.middle[0] + dx * far, self.middle[1] + dy * far)
        edge = max(far for far in range(0, 4000, 20) if self.letter_at(*place(far)).isupper())
        x, y = place(edge + gap * 71 + sight.radius)
        return x, y + sight.height * max(0, 2 * dy)  # what stands in front must hide no tile

    def _measure_depth(self):
        """In tiles from the coast; around sights the ground falls faster."""
        def is_sight(x, y):
            return any(math.hypot(x - sx, 2 * (y - sy)) < sight.radius for sx, sy, sight in self.sights if sight.is_land)

        rocks = Field.sample(self.left - 64, self.top - 64, self.columns * SIDE + 128, self.rows * SIDE + 128, is_sight)
        self.coast_distance = self.land.map(lambda share: share > 0.5).distances().blurred(1)
        nearest = self.coast_distance.map(lambda coast, rock: min(coast, 1.5 * rock + 0.8), rocks.distances())
        return nearest.blurred(2).map(lambda far, noise: far * (1 + 0.13 * noise), self.coarse)

    def _paint_sea(self):
        look, sheet = self.character, self._sheet()
        sheet.rounded(self.left - 8, self.top - 8, self.columns * SIDE + 16, self.rows * SIDE + 16, 0, look.deep)
        swell = self.coarse.blurred(2)
        sheet.area(swell.contours(0.25), light(look.deep, 1.025))
        sheet.area(swell.map(lambda value: -value).contours(0.45), light(look.deep, 0.96))
        height, bands = self.depth.map(lambda far: -far), 9
        for band in range(1, bands + 1):
            share = band / bands
            sheet.area(height.contours(-0.8 - look.shelf * (1 - share) ** 1.35), mix(look.deep, look.shallow, share ** 1.25))
        weed = self.fine.blurred(1).map(lambda noise, far, more: noise + 0.35 * more - 0.16 * abs(far - 3.8), self.depth,
                                        self.coarse)
        sheet.area(weed.contours(0.42), light(look.deep, 0.8), 0.13)
        self._strew(self._ripple, 34 * self.columns * self.rows, lambda x, y: self.depth.at(x, y) > 2)

    def _strew(self, draw, count, fits):
        for _ in range(count):
            x, y = self.left + self.chance.random() * self.columns * SIDE, self.top + self.chance.random() * self.rows * SIDE
            if fits(x, y):
                draw(self._sheet(x, y), x, y)

    def _ripple(self, sheet, x, y):
        size = self.chance.uniform(8, 15)
        crest = f"q{size:.0f} {size * 0.55:.0f} {2 * size:.0f} 0"
        sheet.path("M0 0" + crest * self.chance.randint(2, 3), "none", self.chance.uniform(0.14, 0.36), self.character.foam, 3)

    def _scatter(self):
        for sight, count, near, far in self.character.scattered:
            places = []
            while len(places) < count:
                x = self.left + self.chance.uniform(0.02, 0.98) * self.columns * SIDE
                y = self.top + self.chance.uniform(0.03, 0.98) * self.rows * SIDE
                is_in_the_way = sight.height and self.grid_distance.at(x, y) < 1 + (sight.radius + 2 * sight.height) / 71
                is_on_sight = any(math.hypot(x - sx, 2 * (y - sy + up)) < other.radius + sight.radius + 30
                                  for sx, sy, other in self.sights for up in (0, other.height))
                if near < self.depth.at(x, y) < far and not is_in_the_way and not is_on_sight:
                    places.append((x, y))
                    if sight.height:
                        self.sights.append((x, y, sight))
                    else:
                        sight.draw(self._sheet(x, y), self.character, self.chance)

    def _add_sight(self, sight, x, y):
        sheet = self._sheet(x, y)
        sight.draw(sheet, self.character, self.chance)
        self.sharp.append((x + sheet.left, y + sheet.top, x + sheet.right, y + sheet.bottom))

    def _paint_coast(self):
        look, sheet = self.character, self._sheet()
        coast = self.land.contours(0.5)
        self.sharp += [(x - 90, y - 60, x + 90, y + 90) for line in coast for x, y in line[::4]]
        self.sharp += [(x, y, x, y) for x, y, _, _, letter in self._middles()[::7] if letter.lower() != "w"]
        beach = self.letters.map(lambda letter: float(letter.lower() == "b")).blurred(2)
        drop = lambda x, y: 13 + (look.cliff_height - 13) * min(1, max(0, 1.25 - 2.6 * beach.at(x, y + 14)))
        tops = [rounded(line) for line in self._share_of(LAYERS).contours(0.5)]
        feet = [[(x, y + height) for (x, y), height in zip(top, _smoothed([drop(*point) for point in top]))] for top in tops]

        surf = self.coast_distance.map(lambda far, noise: 0.13 * noise - far, self.fine)
        sheet.area(shifted(surf.contours(-1.9), 6), "none", 0.3, look.foam, 3, "90 150 40 70 170 210")
        sheet.area(shifted(surf.contours(-1.05), 6), "none", 0.55, look.foam, 4, "210 50 70 34 130 90")
        wet = shifted(coast, 4) + feet
        sheet.area(wet, "none", 0.3, mix(look.beach, look.foam, 0.5), 52)
        sheet.area(shifted(surf.contours(-0.5), 4), look.foam, 0.5)
        sheet.area(wet, look.foam, 1, look.foam, 15)
        sheet.area(shifted(coast, 3), mix(light(look.beach, 0.86), look.cliff, 0.3))
        sheet.area(self.land.contours(0.61), light(look.beach, 0.96))
        sheet.area(self.land.contours(0.76), look.beach)
        self._paint_patches(sheet, "b", self.land)
        sheet.area(shifted(feet, 5), light(look.cliff, 0.55), 0.2)
        for top, foot in zip(tops, feet):
            for start in range(0, len(top), 60):  # in pieces, so that each picture draws only its own
                stretch = [k % len(top) for k in range(start, min(start + 60, len(top)) + 1)]
                self._sheet().cliff([top[k] for k in stretch], [foot[k] for k in stretch], look.cliff, self.chance, False)

    def _paint_surfaces(self):
        present = [letter for letter in LAYERS if any(letter in row.lower() for row in self.tiles)]
        for index, letter in enumerate(present):
            sheet, colour = self._sheet(), self.character.colour(letter)
            share = self._share_of("".join(present[index:]))
            edge = share.contours(0.5)
            sheet.area(shifted(edge, 5), light(colour, 0.8) if letter != "n" else mix(colour, self.character.deep, 0.3))
            sheet.area(edge, light(colour, 1.08), 1, light(colour, 1.08), 1.5)
            sheet.area(share.contours(0.58), colour)
            self._paint_patches(sheet, letter, share)
        self._paint_carpets()
        self._paint_hills()
        self._paint_trails()
        for u, v, draw in self.character.traces:
            draw(self._sheet((u - v) * 50, (u + v) * 25), self.character)
        self._paint_tiles()

    def _paint_patches(self, sheet, letter, share):
        colour = self.character.colour(letter)
        shade = mix(colour, self.character.deep, 0.08) if letter in "nr" else light(colour, 0.955)
        for sign, level, tone in ((1, 0.2, light(colour, 1.035)), (1, 0.85, light(colour, 1.07)), (-1, 0.6, shade)):
            patches = share.map(lambda inside, wide, fine: min(sign * wide + 0.16 * fine - level, 4 * (inside - 0.78)),
                                self.coarse, self.fine)
            sheet.area(patches.contours(0), tone)

    def _paint_carpets(self):
        for letters, colour, rarity in self.character.carpets:
            share, noise, sheet = self._share_of(letters), self.letters.noise(self.chance, 4), self._sheet()
            for gap, opacity in ((0, 0.42), (0.12, 0.5), (0.3, 0.4)):
                lines = share.map(lambda inside, wide, fine: min(wide + 0.2 * fine - rarity - gap, 4 * (inside - 0.8)), noise, self.fine)
                sheet.area(lines.contours(0), colour, opacity)

    def _paint_hills(self):
        """Soft rises that take the light from the upper left; what is built there stands as flat as everywhere."""
        slope, inner = self.coarse.slope(4), self._share_of(LAYERS)
        dark = mix(light(self.character.colour(max(LAYERS, key="".join(self.tiles).lower().count)), 0.4), "#5a6068", 0.5)
        for side, level, tone, opacity in ((1, 0.22, WHITE, 0.09), (1, 0.42, WHITE, 0.1), (-1, 0.22, dark, 0.08),
                                           (-1, 0.42, dark, 0.09)):
            lit = slope.map(lambda rise, inside: min(side * rise - level, 3 * (inside - 0.85)), inner)
            self._sheet().area(lit.contours(0), tone, opacity)

    def _paint_trails(self):
        """Two that cross, where people have walked before there were roads."""
        inland = self.land.map(lambda share: share < 0.5).distances()
        reach = max(abs(x - self.middle[0]) for x, _, _, _, letter in self._middles() if letter.isupper())
        for turn in (self.chance.uniform(0.2, 0.7), self.chance.uniform(2.3, 2.9)):
            line = []
            for step in range(-7, 8):
                far, aside = reach * step / 7, self.chance.uniform(-0.11, 0.11) * reach
                x = self.middle[0] + far * math.cos(turn) - aside * math.sin(turn)
                y = self.middle[1] + (far * math.sin(turn) + aside * math.cos(turn)) / 2
                if inland.at(x, y) > 3:
                    line.append((x, y))
            gaps = [math.dist(*ends) > reach * 0.36 for ends in zip(line, line[1:])]
            if len(line) > 4 and not any(gaps):  # not over a lagoon
                data = "M%.0f %.0f" % line[0] + "".join("Q%.0f %.0f %.0f %.0f" % (*a, (a[0] + b[0]) / 2, (a[1] + b[1]) / 2)
                                                        for a, b in zip(line[1:], line[2:]))
                tone, sheet = mix(self.character.beach, self.character.cliff, 0.15), self._sheet()
                sheet.path(data, "none", 0.15, light(tone, 0.75), 20)
                sheet.path(data, "none", 0.38, tone, 14)

    def _paint_tiles(self):
        """A hint of the grid, and on some tiles what is too small to be in the way."""
        for x, y, u, v, letter in self._middles():
            letter = letter.lower()
            is_inner = all(self.letter_at(x + dx, y + dy).lower() == letter
                           for dx, dy in ((50, 25), (50, -25), (-50, 25), (-50, -25)))
            if letter == "w" or not is_inner:
                continue
            if letter == "g" and (u + v) % 2:
                self._sheet(x, y).polygon([(-50, 0), (0, -25), (50, 0), (0, 25)], WHITE, 0.045)
            if self.chance.random() < 0.34 + 0.2 * self.coarse.at(x, y):
                dx, dy = self.chance.uniform(-24, 24), self.chance.uniform(-11, 11)
                draw = next((draw for letters, share, draw in self.character.litter
                             if letter in letters and self.chance.random() < share), None)
                if draw:  # it may be tall, and a road on the next tile would cut it off
                    dx, dy = dx / 4, dy / 4
                (draw or DETAILS[letter])(self._sheet(x + dx, y + dy), self.character.colour(letter), self.character, self.chance)

    def is_sharp(self, column, row):
        return any(self._touches(column, row, *box) for box in self.sharp)

    def _touches(self, column, row, left, top, right, bottom):
        x, y = self.left + column * SIDE, self.top + row * SIDE
        return left < x + SIDE + 4 and right > x - 4 and top < y + SIDE + 4 and bottom > y - 4

    def svg(self, column, row, pixels):
        """One of the pictures."""
        pieces = [(sheet, x, y) for sheet, x, y in self.pieces
                  if self._touches(column, row, x + sheet.left, y + sheet.top, x + sheet.right, y + sheet.bottom)]
        return _svg(pieces, (self.left + column * SIDE, self.top + row * SIDE, SIDE, SIDE), pixels, pixels)

    def whole_svg(self, width, height):
        return _svg(self.pieces, (self.left, self.top, self.columns * SIDE, self.rows * SIDE), width, height)


def _corners(lines):
    """Of boxes around them."""
    return [tuple(map(limit, zip(*points))) for points in lines for limit in (min, max)]


def _svg(pieces, view, width, height):
    gradients = {name: text for sheet, _, _ in pieces for name, text in sheet.gradients.items()}
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" preserveAspectRatio="none" '
            f'viewBox="{" ".join(map(str, view))}"><defs>{"".join("<" + text for text in gradients.values())}</defs>' +
            "".join(f'<g transform="translate({x:.1f} {y:.1f})">{"".join(sheet.shapes)}</g>' for sheet, x, y in pieces) +
            "</svg>")


def shade(colour, factor):
    """As `light`, but pale stone keeps its hue."""
    return light(colour, factor) if factor >= 1 else mix(light(colour, (1 + factor) / 2), "#3a3f78", (1 - factor) * 0.75)


def _smoothed(values):
    return [sum(values[(k + d) % len(values)] for d in range(-4, 5)) / 9 for k in range(len(values))]


def _meadow(sheet, colour, character, chance):
    if chance.random() < 0.72:
        sheet.strokes([[(-3, 0), (-5, -5)], [(0, 0), (0, -7)], [(3, 0), (5, -5)]], light(colour, 0.84), 1.8, 0.7)
        return
    petals = chance.choice(character.flowers)
    for _ in range(chance.randint(3, 5)):
        sheet.ellipse(chance.uniform(-16, 16), chance.uniform(-8, 8), 2.6, 1.9, petals, 0.9)


def _ripples(sheet, colour, character, chance):
    for row in range(chance.randint(1, 3)):
        sheet.path(f"M{row * 7 - 20} {row * 6 - 4}q9 -4 18 -1t18 -2", "none", 0.6, light(colour, 0.88), 1.8)


def _pebbles(sheet, colour, character, chance):
    if chance.random() < 0.35:
        sheet.strokes([[(-18, 2), (-7, -2), (2, 2), (16, -3)], [(2, 2), (6, 8)]], light(colour, 0.82), 1.5, 0.7)
        return
    for _ in range(chance.randint(1, 3)):
        x, y, size = chance.uniform(-14, 14), chance.uniform(-6, 6), chance.uniform(3, 7)
        sheet.ellipse(x + 1, y + 1.2, size, size / 2, light(colour, 0.82))
        sheet.ellipse(x, y, size * 0.9, size * 0.45, light(colour, 1.1))


def _puddle(sheet, colour, character, chance):
    if chance.random() < 0.85:
        return _pebbles(sheet, colour, character, chance)
    sheet.ellipse(0, 0, 19, 8, light(colour, 0.84))
    sheet.ellipse(0, 1, 15, 5.5, mix(colour, character.shallow, 0.6))


def _drift(sheet, colour, character, chance):
    size = chance.uniform(9, 20)
    sheet.ellipse(2, 2, size, size / 3, mix(colour, character.deep, 0.12))
    sheet.ellipse(0, 0, size, size / 3, "#ffffff")


DETAILS = {"g": _meadow, "b": _ripples, "s": _ripples, "r": _pebbles, "m": _puddle, "n": _drift}
