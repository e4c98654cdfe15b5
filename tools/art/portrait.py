"""Pictures of solid things, made pixel by pixel, so that they need no graphics card and are the same everywhere."""

import base64
import math
import struct
import zlib
from array import array

import loops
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

    corners = array("d", (value for triangle in solid.triangles if not all(hidden[corner] for corner in triangle)
                          for x, y, *rest in (points[corner] for corner in triangle)
                          for value in (x - left * FINE, y - top * FINE, *rest)))
    width, height = (right - left) * PIXELS, (bottom - top) * PIXELS
    samples = array("i", [-1]) * (width * height * SAMPLES**2)
    nearest = array("d", [math.inf]) * len(samples)
    loops.draw_triangles(samples, nearest, width * SAMPLES, corners, len(corners) // 15, TONE_WIDTH)
    pixels = bytearray(4 * width * height)
    colours = bytearray(channel for row in palette(tones) for colour in row for channel in colour)
    loops.blend(pixels, width, height, samples, SAMPLES, colours)
    if rim:
        colour, thickness = rim
        inside, pixels = pixels, bytearray(len(pixels))
        loops.add_rim(pixels, inside, width, height, bytearray.fromhex(colour[1:]), float(PIXELS * thickness))
    return _drawing(pixels, width, height, left, top)


def image(rows):
    """A drawing of pixels: (red, green, blue)."""
    return _drawing(bytes(value for row in rows for pixel in row for value in (*pixel, 255)), len(rows[0]), len(rows))


def _drawing(pixels, width, height, left=0, top=0):
    data = b"".join(b"\0" + pixels[start:start + 4 * width] for start in range(0, len(pixels), 4 * width))

    def chunk(kind, content):
        return struct.pack(">I", len(content)) + kind + content + struct.pack(">I", zlib.crc32(kind + content))

    png = (b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)) +
           chunk(b"IDAT", zlib.compress(data, 9)) + chunk(b"IEND", b""))
    width, height = width // PIXELS, height // PIXELS
    drawing = Drawing()
    drawing.reach([(left, top), (left + width, top + height)])
    drawing.shapes.append(f'<image x="{left}" y="{top}" width="{width}" height="{height}" '
                          f'href="data:image/png;base64,{base64.b64encode(png).decode()}"/>')
    return drawing
