"""Solid things, made of triangles: as a model that the game turns and lights, or as a picture of it.

x runs to the right, y up, and z away from whoever looks at the front. What light does to a colour stands in a tone: how a
surface looks from deep shade to the brightest glint.
"""

import base64
import math
import struct
import zlib

from colours import light
from svg import Drawing

LIGHT = (-300, 520, -560)  # where it comes from; in the game it is an object of that name
TONE_WIDTH, TONE_HEIGHT = 64, 8  # pixels
SAMPLES = 3  # each way, for a pixel of a picture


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
                place = tuple((low, high)[end][k] + (0 if k == axis else bevel * (1 - 2 * end)) for k, end in enumerate(ends))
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
            line = "corner " + " ".join(f"{round(value, digits) + 0.0:g}"
                                        for values, digits in ((place, 1), (normal, 2), ((shade / tones,), 3)) for value in values)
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
                row.append(tuple(round(a + (b - a) * (place - before)) for a, b in zip(channels[before], channels[before + 1])))
            rows.append(row)
    return rows


def image(rows, left, top, width, height):
    """A drawing that is a picture made of pixels: (red, green, blue, opacity), the opacity if it isn't 255."""
    data = b"".join(b"\0" + bytes(value for pixel in row for value in (*pixel, 255)[:4]) for row in rows)

    def chunk(kind, content):
        return struct.pack(">I", len(content)) + kind + content + struct.pack(">I", zlib.crc32(kind + content))

    png = (b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", len(rows[0]), len(rows), 8, 6, 0, 0, 0)) +
           chunk(b"IDAT", zlib.compress(data, 9)) + chunk(b"IEND", b""))
    drawing = Drawing()
    drawing.reach([(left, top), (left + width, top + height)])
    drawing.shapes.append(f'<image x="{left}" y="{top}" width="{width}" height="{height}" '
                          f'href="data:image/png;base64,{base64.b64encode(png).decode()}"/>')
    return drawing


def picture(solid, tones, size, about_y=0, about_x=0, rim=None):
    """How it looks from afar: turned to the side, then bent towards the viewer. Its origin is that of the drawing.

    `size` is how many units of the drawing one of the solid's takes; `rim` may be a colour and the width of an edge.
    """
    colours = [colour for row in palette(tones) for colour in row]
    fine = 2 * SAMPLES  # samples for a unit: atlases have two pixels for each
    points, hidden = [], []
    for place, normal, shade in solid.corners:
        (x, y, z), normal = (rotate(rotate(vector, 1, about_y), 0, about_x) for vector in (place, normal))
        toward = [c - p for c, p in zip(LIGHT, (x, y, z))]
        facing = sum(a * b for a, b in zip(normal, toward)) / math.hypot(*toward)
        hidden.append(normal[2] > 0.1)
        points.append((x * size * fine, -y * size * fine, z, (0.5 + 0.5 * facing) * (TONE_WIDTH - 1), shade * TONE_HEIGHT))
    edge = math.ceil(rim[1]) + 1 if rim else 1
    left, top = (math.floor(min(p[k] for p in points) / fine) - edge for k in (0, 1))
    width, height = (math.ceil(max(p[k] for p in points) / fine) + edge - start for k, start in ((0, left), (1, top)))
    triangles = [triangle for triangle in solid.triangles if not all(hidden[corner] for corner in triangle)]
    samples = _fill(triangles, [(x - left * fine, y - top * fine, *rest) for x, y, *rest in points], width * fine)(height * fine)
    rows = []
    for y in range(0, height * fine, SAMPLES):
        row = []
        for x in range(0, width * fine, SAMPLES):
            seen = [colours[index] for line in range(y, y + SAMPLES)
                    for index in samples[line * width * fine + x:line * width * fine + x + SAMPLES] if index >= 0]
            count = len(seen) or 1
            row.append((*(round(sum(channel) / count) for channel in zip(*seen)), round(255 * len(seen) / SAMPLES**2))
                       if seen else (0, 0, 0, 0))
        rows.append(row)
    return image(_rimmed(rows, *rim) if rim else rows, left, top, width, height)


def _fill(triangles, points, width):
    """For each sample the pixel of the palette that shows there; -1 where nothing does."""
    def fill(height):
        nearest, result = [math.inf] * (width * height), [-1] * (width * height)
        for triangle in triangles:
            a, b, c = (points[corner] for corner in triangle)
            area = (b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])
            if abs(area) < 1e-6:
                continue
            across = [((q - p) * (c[1] - a[1]) - (r - p) * (b[1] - a[1])) / area for p, q, r in zip(a[2:], b[2:], c[2:])]
            down = [((r - p) * (b[0] - a[0]) - (q - p) * (c[0] - a[0])) / area for p, q, r in zip(a[2:], b[2:], c[2:])]
            for y in range(math.ceil(min(a[1], b[1], c[1]) - 0.5), math.ceil(max(a[1], b[1], c[1]) - 0.5)):
                middle = y + 0.5
                ends = [p[0] + (q[0] - p[0]) * (middle - p[1]) / (q[1] - p[1]) for p, q in ((a, b), (b, c), (c, a))
                        if (p[1] <= middle) != (q[1] <= middle)]
                start, end = math.ceil(min(ends) - 0.5), math.ceil(max(ends) - 0.5)
                z, bright, shade = (p + (start + 0.5 - a[0]) * dx + (middle - a[1]) * dy for p, dx, dy in zip(a[2:], across, down))
                for place in range(y * width + start, y * width + end):
                    if z < nearest[place]:
                        nearest[place] = z
                        result[place] = int(shade) * TONE_WIDTH + int(bright)
                    z += across[0]
                    bright += across[1]
                    shade += across[2]
        return result

    return fill


def _rimmed(rows, colour, width):
    """With an even edge around it."""
    channels = [int(colour[i:i + 2], 16) for i in (1, 3, 5)]
    reach = range(-math.ceil(2 * width), math.ceil(2 * width) + 1)
    near = [(dx, dy, min(1, max(0, 2 * width + 0.5 - math.hypot(dx, dy)))) for dy in reach for dx in reach]
    near = sorted((entry for entry in near if entry[2] > 0), key=lambda entry: -entry[2])
    result = []
    for y, row in enumerate(rows):
        line = []
        for x, (*own, opacity) in enumerate(row):
            if opacity < 255:
                behind = max((share * rows[y + dy][x + dx][3] for dx, dy, share in near
                              if 0 <= y + dy < len(rows) and 0 <= x + dx < len(row)), default=0) / 255
                share = opacity / 255
                total = share + behind * (1 - share)
                own = [round((a * share + b * behind * (1 - share)) / total) if total else 0 for a, b in zip(own, channels)]
                opacity = round(255 * total)
            line.append((*own, opacity))
        result.append(line)
    return result
