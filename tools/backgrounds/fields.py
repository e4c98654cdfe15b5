"""Numbers spread over a picture, such as the distance from the coast, and the lines along which they are equal."""

import math
from itertools import accumulate, repeat
from operator import lt

STEP_X, STEP_Y = 32, 16  # units between two samples: a square on the ground
TILES_PER_STEP = STEP_X / (50 * math.sqrt(2))


class Field:
    def __init__(self, left, top, rows):
        self.left, self.top, self.rows = left, top, rows
        self._contours = {}

    @staticmethod
    def sample(left, top, width, height, value_at):
        return Field(left, top, [[value_at(x, y) for x in range(left, left + width + 1, STEP_X)]
                                 for y in range(top, top + height + 1, STEP_Y)])

    def at(self, x, y):
        row = self.rows[min(max(round((y - self.top) / STEP_Y), 0), len(self.rows) - 1)]
        return row[min(max(round((x - self.left) / STEP_X), 0), len(row) - 1)]

    def map(self, function, *others):
        """The function of this field's and the others' values, place by place."""
        rows = zip(self.rows, *(other.rows for other in others))
        return Field(self.left, self.top, [list(map(function, *row)) for row in rows])

    def blurred(self, radius):
        rows = self.rows
        for _ in range(4):  # twice along each axis
            rows = list(zip(*(_running_mean(row, radius) for row in rows)))
        return Field(self.left, self.top, rows)

    def noise(self, chance, radius):
        """Soft hills and hollows of that many samples, mostly between -1 and 1."""
        strength = (2 * radius + 1) * 2.6
        return self.map(lambda _: (chance.random() - 0.5) * strength).blurred(radius)

    def slope(self, steps):
        """How much higher each place is than what lies so many samples to its upper left."""
        before = [self.rows[max(0, j - steps)] for j in range(len(self.rows))]
        rows = [[here - above[max(0, i - steps)] for i, here in enumerate(row)] for row, above in zip(self.rows, before)]
        return Field(self.left, self.top, rows)

    def distances(self):
        """In tiles, to the nearest place that is true."""
        rows = [[0.0 if value else 999.0 for value in row] for row in self.rows]
        straight, slanted = TILES_PER_STEP, TILES_PER_STEP * math.sqrt(2)
        for _ in range(2):  # from the upper left, then from the lower right
            above = [999.0] * len(rows[0])
            for index, row in enumerate(rows):
                nearest = [min(here, up + straight, left + slanted, right + slanted)
                           for here, up, left, right in zip(row, above, [999.0] + above, above[1:] + [999.0])]
                above = rows[index] = list(accumulate(nearest, lambda before, here: min(here, before + straight)))
            rows = [row[::-1] for row in reversed(rows)]
        return Field(self.left, self.top, rows)

    def contours(self, level):
        """Closed lines around all that lies above the level, with that on their right as one sees the picture."""
        if level not in self._contours:
            self._contours[level] = self._find_contours(level)
        return self._contours[level]

    def _find_contours(self, level):
        low = [level - 1e3]
        rim = [low * (len(self.rows[0]) + 2)]
        rows = rim + [low + list(row) + low for row in self.rows] + rim
        above = [int.from_bytes(bytes(map(lt, repeat(level), row)), "little") for row in rows]  # a byte for each place
        following = {}
        for j, (upper, lower) in enumerate(zip(above, above[1:])):
            mixed = (upper ^ upper >> 8) | (upper ^ lower) | (lower ^ lower >> 8)
            while mixed:
                i = (mixed.bit_length() - 1) // 8
                mixed ^= 1 << 8 * i
                corners = (i, j), (i + 1, j), (i + 1, j + 1), (i, j + 1)
                inside = [rows[y][x] > level for x, y in corners]
                # A crossing is known by its corners, the inner one first.
                crossings = [(inside[k], (corners[k], corners[k - 3]) if inside[k] else (corners[k - 3], corners[k]))
                             for k in range(4) if inside[k] != inside[k - 3]]
                for k, (leaves, crossing) in enumerate(crossings):
                    if leaves:
                        following[crossing] = crossings[(k + 1) % len(crossings)][1]

        def place(crossing):
            (x0, y0), (x1, y1) = crossing
            share = (level - rows[y0][x0]) / (rows[y1][x1] - rows[y0][x0])
            return self.left + (x0 + (x1 - x0) * share - 1) * STEP_X, self.top + (y0 + (y1 - y0) * share - 1) * STEP_Y

        lines = []
        while following:
            crossing, line = next(iter(following)), []
            while crossing in following:
                line.append(place(crossing))
                crossing = following.pop(crossing)
            if len(line) > 7:
                lines.append(line)
        return lines


def _running_mean(row, radius):
    if not any(row):
        return row
    sums = list(accumulate([*[row[0]] * radius, *row, *[row[-1]] * radius], initial=0))
    count = 2 * radius + 1
    return [(high - low) / count for low, high in zip(sums, sums[count:])]


def rounded(line):
    """The closed line with its corners cut."""
    return [(a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share)
            for a, b in zip(line, line[1:] + line[:1]) for share in (0.25, 0.75)]


def shifted(lines, down):
    return [[(x, y + down) for x, y in line] for line in lines]
