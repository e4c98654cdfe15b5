"""Solid things, made of triangles, for the game to turn and light; `portrait.py` makes pictures of them.

x runs to the right, y up, and z away from whoever looks at the front. What light does to a colour stands in a tone: how a
surface looks from deep shade to the brightest glint.
"""

import math

from colours import light

TONE_WIDTH, TONE_HEIGHT = 64, 8  # pixels


def tone(colour, *steps, grain=()):
    """Colours under less to more light, evenly spaced. Grain: (place across the surface, how much light it takes)."""
    return [light(colour, step) for step in steps or (0.42, 0.62, 0.8, 0.94, 1.06, 1.22)], dict(grain)


class Solid:
    def __init__(self):
        self.corners = []  # (place, normal, tone); the fraction of the tone runs across the surface
        self.triangles = []

    def _corner(self, place, normal, shade):
        self.corners.append((place, normal, shade))
        return len(self.corners) - 1

    def _quad(self, a, b, c, d):
        self.triangles += [(a, b, c), (c, d, a)]

    def add(self, other, at=(0, 0, 0), about_x=0, about_y=0, about_z=0, size=1):
        """Puts another solid here, turned about z first, then about x and y."""
        def turn(point):
            return rotate(rotate(rotate(point, 2, about_z), 0, about_x), 1, about_y)

        first = len(self.corners)
        self.corners += [(tuple(size * c + a for c, a in zip(turn(place), at)), turn(normal), shade)
                         for place, normal, shade in other.corners]
        self.triangles += [tuple(first + corner for corner in triangle) for triangle in other.triangles]
        return self

    def box(self, low, high, shade, bevel=4):
        """Its edges are round to the eye: the light runs smoothly over the bevel."""
        corners = {}
        for axis in range(3):
            for number in range(8):
                ends = [number >> k & 1 for k in range(3)]
                place = tuple((low, high)[end][k] + (k != axis) * bevel * (1 - 2 * end) for k, end in enumerate(ends))
                normal = tuple((2 * ends[k] - 1) * (k == axis) for k in range(3))
                across = ends[2 if axis == 1 else 1]
                corners[axis, number] = self._corner(place, normal, shade + 0.1 + 0.8 * across)
        for axis in range(3):
            one, two = 1 << (axis + 1) % 3, 1 << (axis + 2) % 3
            for side in (0, 1 << axis):
                self._quad(*(corners[axis, side + corner] for corner in (0, one, one + two, two)))
            for ends in (0, one, two, one + two):  # the four edges along this axis
                first, second = (axis + 1) % 3, (axis + 2) % 3
                self._quad(corners[first, ends], corners[second, ends], corners[second, ends + (1 << axis)],
                           corners[first, ends + (1 << axis)])
        for number in range(8):
            self.triangles.append(tuple(corners[axis, number] for axis in range(3)))
        return self

    def arch(self, left, right, inner, outer, shade, bevel=3, steps=12, height=1.0):
        """A band bent over half a circle from front to back, around the x axis."""
        ring = [((left + bevel, outer), (0, 1)), ((right - bevel, outer), (0, 1)), ((right, outer - bevel), (1, 0)),
                ((right, inner + bevel), (1, 0)), ((right - bevel, inner), (0, -1)), ((left + bevel, inner), (0, -1)),
                ((left, inner + bevel), (-1, 0)), ((left, outer - bevel), (-1, 0))]
        rows = []
        for step in range(steps + 1):
            up, back = math.sin(math.pi * step / steps), -math.cos(math.pi * step / steps)
            rows.append([self._corner((x, r * up * height, r * back), (nx, nr * up, nr * back),
                                      shade + 0.1 + 0.8 * (x - left) / (right - left)) for (x, r), (nx, nr) in ring])
        for row, following in zip(rows, rows[1:]):
            for k in range(8):
                self._quad(row[k], row[(k + 1) % 8], following[(k + 1) % 8], following[k])
        return self

    def lathe(self, profile, shade, steps=10, smooth=True):
        """Turned around the y axis. The profile runs from top to bottom: (radius, height). Without `smooth`, facets."""
        for (r0, y0), (r1, y1) in zip(profile, profile[1:]):
            length = math.hypot(r1 - r0, y0 - y1) or 1
            outward, upward = (y0 - y1) / length, (r1 - r0) / length
            for k in range(steps):
                a, b = (math.tau * (k + end) / steps for end in (0, 1))
                middle = (a + b) / 2
                corners = []
                for r, y, angle in ((r0, y0, a), (r0, y0, b), (r1, y1, b), (r1, y1, a)):
                    facing = angle if smooth else middle
                    normal = outward * math.cos(facing), upward, outward * math.sin(facing)
                    corners.append(self._corner((r * math.cos(angle), y, r * math.sin(angle)), normal, shade + 0.5))
                self._quad(*corners)
        return self

    def text(self, name, tones):
        """As the engine reads it, with that many tones. Equal corners are written once."""
        lines, known, numbers = [f"part {name}"], {}, []
        for place, normal, shade in self.corners:
            rounded = [round(c, 1) for c in place] + [round(c, 2) for c in normal] + [round(shade / tones, 3)]
            line = "corner " + " ".join(f"{value + 0.0:g}" for value in rounded)
            if line not in known:
                known[line] = len(known)
                lines.append(line)
            numbers.append(known[line])
        for triangle in self.triangles:
            corners = [numbers[corner] for corner in triangle]
            if len(set(corners)) == 3:
                lines.append("triangle " + " ".join(map(str, corners)))
        return "\n".join(lines) + "\n"


def rotate(point, axis, degrees):
    if not degrees:
        return point
    sine, cosine = math.sin(math.radians(degrees)), math.cos(math.radians(degrees))
    result, (a, b) = list(point), ((axis + 1) % 3, (axis + 2) % 3)
    result[a], result[b] = cosine * point[a] - sine * point[b], sine * point[a] + cosine * point[b]
    return tuple(result)


def palette(tones):
    """Rows of pixels, TONE_HEIGHT for each tone."""
    rows = []
    for colours, grain in tones:
        channels = [[int(colour[i:i + 2], 16) for i in (1, 3, 5)] for colour in colours]
        for line in range(TONE_HEIGHT):
            row = []
            for x in range(TONE_WIDTH):
                place = max(0, x / (TONE_WIDTH - 1) - grain.get(line, 0)) * (len(channels) - 1)
                before = min(int(place), len(channels) - 2)
                pair = zip(channels[before], channels[before + 1])
                row.append(tuple(round(a + (b - a) * (place - before)) for a, b in pair))
            rows.append(row)
    return rows
