"""Pictures of solid things, made pixel by pixel, so that they need no graphics card and are the same everywhere."""

import base64
import math
import struct
import zlib

from solids import TONE_HEIGHT, TONE_WIDTH, palette, rotate
from svg import Drawing

LIGHT = (-300, 520, -560)  # where it comes from, as seen by the viewer
PIXELS, SAMPLES = 2, 3  # each way: of a unit in an atlas, and of a pixel
FINE = PIXELS * SAMPLES


def picture(solid, tones, size, about_y=0, about_x=0, rim=None):
    """How it looks from afar, turned to the side and then bent towards the viewer, around the origin of the drawing.

    `size` is how many units of the drawing one of the solid's takes; `rim` may be an edge: (colour, width).
    """
    points, hidden = [], []
    for place, normal, shade in solid.corners:
        (x, y, z), normal = (rotate(rotate(vector, 1, about_y), 0, about_x) for vector in (place, normal))
        to_light = [a - b for a, b in zip(LIGHT, (x, y, z))]
        brightness = 0.5 + 0.5 * sum(a * b for a, b in zip(normal, to_light)) / math.hypot(*to_light)
        points.append((x * size * FINE, -y * size * FINE, z, brightness * (TONE_WIDTH - 1), shade * TONE_HEIGHT))
        hidden.append(normal[2] > 0.1)
    edge = math.ceil(rim[1]) + 1 if rim else 1
    left, top = (math.floor(min(p[k] for p in points) / FINE) - edge for k in (0, 1))
    right, bottom = (math.ceil(max(p[k] for p in points) / FINE) + edge for k in (0, 1))

    points = [(x - left * FINE, y - top * FINE, *rest) for x, y, *rest in points]
    triangles = [[points[corner] for corner in triangle] for triangle in solid.triangles
                 if not all(hidden[corner] for corner in triangle)]
    samples = _fill(triangles, (right - left) * FINE, (bottom - top) * FINE)
    rows = _mix(samples, [colour for row in palette(tones) for colour in row])
    return image(_add_rim(rows, *rim) if rim else rows, left, top)


def image(rows, left=0, top=0):
    """A drawing of pixels: (red, green, blue) or (red, green, blue, opacity)."""
    data = b"".join(b"\0" + bytes(value for pixel in row for value in (*pixel, 255)[:4]) for row in rows)

    def chunk(kind, content):
        return struct.pack(">I", len(content)) + kind + content + struct.pack(">I", zlib.crc32(kind + content))

    png = (b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", len(rows[0]), len(rows), 8, 6, 0, 0, 0)) +
           chunk(b"IDAT", zlib.compress(data, 9)) + chunk(b"IEND", b""))
    width, height = len(rows[0]) // PIXELS, len(rows) // PIXELS
    drawing = Drawing()
    drawing.reach([(left, top), (left + width, top + height)])
    drawing.shapes.append(f'<image x="{left}" y="{top}" width="{width}" height="{height}" '
                          f'href="data:image/png;base64,{base64.b64encode(png).decode()}"/>')
    return drawing


def _fill(triangles, width, height):
    """Rows of samples: the nearest triangle's place in the palette, or -1. A corner is (x, y, depth, column, row)."""
    nearest, result = [math.inf] * (width * height), [-1] * (width * height)
    for a, b, c in triangles:
        (bx, by), (cx, cy) = ((p[0] - a[0], p[1] - a[1]) for p in (b, c))
        area = bx * cy - cx * by
        if abs(area) < 1e-6:
            continue
        # How depth, column and row change from one sample to the next, and to the one below.
        across = [((q - p) * cy - (r - p) * by) / area for p, q, r in zip(a[2:], b[2:], c[2:])]
        down = [((r - p) * bx - (q - p) * cx) / area for p, q, r in zip(a[2:], b[2:], c[2:])]
        depth_step, column_step, row_step = across
        for y in range(math.ceil(min(a[1], b[1], c[1]) - 0.5), math.ceil(max(a[1], b[1], c[1]) - 0.5)):
            middle = y + 0.5
            ends = [p[0] + (q[0] - p[0]) * (middle - p[1]) / (q[1] - p[1]) for p, q in ((a, b), (b, c), (c, a))
                    if (p[1] <= middle) != (q[1] <= middle)]
            start, end = math.ceil(min(ends) - 0.5), math.ceil(max(ends) - 0.5)
            depth, column, row = (value + (start + 0.5 - a[0]) * step + (middle - a[1]) * fall
                                  for value, step, fall in zip(a[2:], across, down))
            for place in range(y * width + start, y * width + end):
                if depth < nearest[place]:
                    nearest[place] = depth
                    result[place] = int(row) * TONE_WIDTH + int(column)
                depth += depth_step
                column += column_step
                row += row_step
    return [result[start:start + width] for start in range(0, width * height, width)]


def _mix(samples, colours):
    """The pixels that several samples make."""
    rows = []
    for y in range(0, len(samples), SAMPLES):
        row = []
        for x in range(0, len(samples[0]), SAMPLES):
            seen = [colours[index] for line in samples[y:y + SAMPLES] for index in line[x:x + SAMPLES] if index >= 0]
            mixed = [round(sum(channel) / len(seen)) for channel in zip(*seen)] or [0, 0, 0]
            row.append((*mixed, round(255 * len(seen) / SAMPLES**2)))
        rows.append(row)
    return rows


def _add_rim(rows, colour, width):
    """Puts an even edge behind it."""
    channels = [int(colour[i:i + 2], 16) for i in (1, 3, 5)]
    radius = PIXELS * width
    reach = range(-math.ceil(radius), math.ceil(radius) + 1)
    around = [(x, y, min(1, radius + 0.5 - math.hypot(x, y))) for x in reach for y in reach
              if math.hypot(x, y) < radius + 0.5]
    result = []
    for y, row in enumerate(rows):
        line = []
        for x, (*own, opacity) in enumerate(row):
            if opacity < 255:
                behind = max(share * rows[y + dy][x + dx][3] for dx, dy, share in around
                             if 0 <= y + dy < len(rows) and 0 <= x + dx < len(row)) * (1 - opacity / 255)
                total = opacity + behind
                own = [round((a * opacity + b * behind) / (total or 1)) for a, b in zip(own, channels)]
                opacity = round(total)
            line.append((*own, opacity))
        result.append(line)
    return result
