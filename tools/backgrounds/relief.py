"""An island as it looks on the map of the world: its real coast, with its land piled up a little higher than it is."""

import math
import random

from colours import light, mix
from fields import Field, rounded
from landscape import Sheet


class Relief:
    """Draws around the middle of the island. Places are (u, v) in tiles of its map."""
    def __init__(self, name, tiles, character, width):
        self.tiles, self.character = tiles, character
        self.chance = random.Random(name)
        self.sheet = Sheet()
        shores = [(u, v) for v, row in enumerate(tiles) for u, letter in enumerate(row) if letter.lower() != "w"]
        xs, ys = [(u - v) * 50 for u, v in shores], [(u + v + 1) * 25 for u, v in shores]
        self.scale = width / (0.6 * (max(xs) - min(xs)) + 0.4 * 4600)  # large islands are larger, but not by all that much
        self.middle = (min(xs) + max(xs)) / 2, (min(ys) + max(ys)) / 2
        self.box = round(min(xs)) - 640, round(min(ys)) - 320, round(max(xs) - min(xs)) + 1280, round(max(ys) - min(ys)) + 640
        self.letters = Field.sample(*self.box, self._letter_at)
        self.present, self.shares = frozenset("".join(tiles).lower()), {}
        self.land = self._share("bsgrmn")
        self.inland = self.land.map(lambda share: share < 0.5).distances()

    def _letter_at(self, x, y):
        u, v = math.floor(x / 100 + y / 50), math.floor(y / 50 - x / 100)
        return self.tiles[v][u].lower() if 0 <= v < len(self.tiles) and 0 <= u < len(self.tiles[0]) else "w"

    def _share(self, letters):
        found = frozenset(letters) & self.present
        if found not in self.shares:
            self.shares[found] = self.letters.map(lambda letter: float(letter in found)).blurred(2)
        return self.shares[found]

    def at(self, u, v, height=0.0):
        return ((u - v) * 50 - self.middle[0]) * self.scale, ((u + v) * 25 - self.middle[1]) * self.scale - height

    def area(self, lines, fill, opacity=1.0, up=0.0):
        """What the lines surround; a lagoon stays open."""
        self.sheet.patches([[((x - self.middle[0]) * self.scale, (y - self.middle[1]) * self.scale - up)
                             for x, y in rounded(line)[::2]] for line in lines], fill, opacity)

    def plateau(self, lines, low, high, cliff, top):
        """A piece of land with its sides. Many thin slices hide nothing of a lagoon."""
        steps = max(3, round((high - low) / 1.2))
        for step in range(steps):
            self.area(lines, light(cliff, 0.62 + 0.34 * step / steps), up=low + (high - low) * step / steps)
        self.area(lines, light(top, 1.12), up=high)

    def water(self):
        sea = self.land.map(lambda share: share > 0.5).distances().blurred(1).map(lambda far: -far)
        for far, colour, opacity in ((-5.2, "#6fd4ec", 0.3), (-3.8, "#83e0ee", 0.45), (-2.4, "#9cecee", 0.6)):
            self.area(sea.contours(far), colour, opacity)
        self.area(sea.contours(-0.9), "#ffffff", 0.9)

    def ground(self, height, hills=()):
        """Beach and land; each hill is (surfaces, least tiles from the coast, height, colour or none)."""
        look, coast = self.character, self.land.contours(0.5)
        self.plateau(coast, -height, 0, look.cliff, look.beach)
        self.area(self.land.contours(0.62), look.beach)
        inner = self._share("sgrmn")
        self.area(inner.contours(0.5), light(look.grass, 0.8))
        levels = [(letter, self._share("sgrmn"[index:])) for index, letter in enumerate("sgrmn")]
        for letter, share in levels:
            colour = look.colour(letter)
            self.area(share.contours(0.5), light(colour, 0.86), up=1)
            self.area(share.contours(0.54), light(colour, 1.08), up=2.2)
            self.area(share.contours(0.66), colour, up=2.2)
        bumps = self.letters.noise(self.chance, 4)
        low = 2.2
        for letters, coast_gap, tall, colour in hills:
            share = self._share(letters)
            edge = share.map(lambda value, inland, bump: min(value - 0.5, (inland - coast_gap + 0.7 * bump) / 8), self.inland, bumps)
            tone = colour or look.colour(letters[0])
            self.plateau(edge.contours(0), low, tall, light(mix(tone, look.cliff, 0.35), 0.94), tone)
            self.area(edge.contours(0.07), light(tone, 1.05), up=tall)
            low = tall

    def height_at(self, u, v, hills):
        x, y = (u - v) * 50, (u + v) * 25
        tall = 2.2
        for letters, coast_gap, top, _ in hills:
            if self.letters.at(x, y) in letters and self.inland.at(x, y) > coast_gap + 1:
                tall = top
        return tall

    def plant(self, plants, count, size, hills=(), free=(), letters="g"):
        """Woods, but not on what is `free`: (u, v, radius)."""
        places = []
        for _ in range(count * 30):
            u, v = self.chance.uniform(1, len(self.tiles[0]) - 1), self.chance.uniform(1, len(self.tiles) - 1)
            x, y = (u - v) * 50, (u + v) * 25
            crowd = 0.5 + 0.5 * math.sin(u * 0.42 + 1.3) * math.cos(v * 0.37)
            if (len(places) < count and self.letters.at(x, y) in letters and self.inland.at(x, y) > 2.2 and
                    self.chance.random() < crowd and all(math.dist((u, v), other) > 1.5 for other in places) and
                    all(math.dist((u, v), (a, b)) > radius for a, b, radius in free)):
                places.append((u, v))
        for u, v in sorted(places, key=sum):
            own = Sheet()
            self.chance.choice(plants)(own, 0, 0, self.chance.uniform(0.85, 1.2))
            self.put(own, u, v, size, self.height_at(u, v, hills))

    def put(self, drawing, u, v, size=1.0, height=2.2):
        self.sheet.place(drawing, *self.at(u, v, height), size)
