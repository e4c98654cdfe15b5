"""Forms that the interface is made of: raised buttons, cards, bars, and symbols to put on them."""

import math

from colours import light
from svg import Drawing

# name: light, dark, edge
TONES = {
    "green": ("#8fdc55", "#4fae2b", "#2f7d1c"),
    "blue": ("#5cbcf5", "#2a86dc", "#1c5ba6"),
    "orange": ("#ffc14a", "#f58a1f", "#b95a0c"),
    "red": ("#ff8573", "#e2463b", "#a6271f"),
    "gray": ("#c9d1da", "#98a5b4", "#6c7a8b"),
    "purple": ("#c08cf2", "#8a50cf", "#5d2f9a"),
    "gold": ("#ffe27a", "#f7b52c", "#b9770c"),
    "teal": ("#6fe0d0", "#27a99b", "#15756b"),
    "sky": ("#a5e4fb", "#58bdea", "#2b86b5"),
    "blue-gray": ("#93aeca", "#5f7f9f", "#3f5a76"),
    "navy": ("#5f8ae0", "#3558ad", "#1f3a7d"),
    "white": ("#ffffff", "#e6edf3", "#a9b8c6"), }


def button(tone, width=96, height=74, radius=20, pressed=False):
    """A raised button; pressed, it sinks onto its edge."""
    bright, dark, edge = TONES[tone]
    drawing = Drawing()
    depth = 1 if pressed else 6
    top = 6 - depth
    drawing.reach([(0, 0), (width, height + 3)])
    drawing.rounded(0, 4, width, height - 1, radius, "#1b3a55", 0.2)
    drawing.rounded(0, top + depth, width, height - 6, radius, edge)
    drawing.rounded(0, top, width, height - 6, radius, drawing.gradient(bright, dark))
    drawing.rounded(0.8, top + 0.8, width - 1.6, height - 7.6, radius - 0.8, "none", 0.45, light(bright, 1.35), 1.6)
    shine = 0.14 if pressed else 0.26
    if radius * 2 >= width:
        drawing.ellipse(width / 2, top + height * 0.25, width * 0.36, height * 0.18, "#ffffff", shine)
    else:
        drawing.rounded(6, top + 5, width - 12, (height - 6) * 0.36, radius * 0.7, "#ffffff", shine)
    return drawing


def panel(rim, rim_dark, body=("#fffdf8", "#f4ead7"), size=112, radius=27, edge=7):
    drawing = Drawing()
    drawing.reach([(0, 0), (size, size + 12)])
    for spread, opacity in ((0, 0.13), (3, 0.08), (6, 0.05)):
        drawing.rounded(1 - spread / 3, 8 + spread, size - 2 + spread / 1.5, size - 8, radius, "#12304d", opacity)
    drawing.left, drawing.right, drawing.bottom = 0, size, size + 12
    drawing.rounded(0, 0, size, size, radius, drawing.gradient(rim, rim_dark))
    drawing.rounded(edge, edge, size - 2 * edge, size - 2 * edge, radius - edge + 1, drawing.gradient(*body))
    drawing.rounded(1, 1, size - 2, size - 2, radius - 1, "none", 0.4, light(rim, 1.3), 1.4)
    return drawing


def panel_rim(rim, rim_dark, size=112, radius=27, edge=8.5):
    """The same without the middle, to lie over the edges of a picture that fills it."""
    drawing = Drawing()
    drawing.rounded(edge / 2, edge / 2, size - edge, size - edge, radius - edge / 2, "none", 1,
                    drawing.gradient(rim, rim_dark), edge)
    drawing.rounded(1, 1, size - 2, size - 2, radius - 1, "none", 0.4, light(rim, 1.3), 1.4)
    drawing.left, drawing.right, drawing.top, drawing.bottom = 0, size, 0, size + 12
    return drawing


def card(tone, dark, size=84, radius=17, edge=6):
    drawing = Drawing()
    drawing.reach([(0, 0), (size, size + 5)])
    drawing.rounded(0, 5, size, size, radius, "#8a6a42", 0.32)
    drawing.rounded(0, 0, size, size, radius, "#ffffff")
    drawing.rounded(edge, edge, size - 2 * edge, size - 2 * edge, radius - edge + 1, drawing.gradient(tone, dark))
    drawing.rounded(edge + 0.8, edge + 0.8, size - 2 * edge - 1.6, size - 2 * edge - 1.6, radius - edge, "none", 0.5,
                    "#ffffff", 1.4)
    return drawing


def star(radius, inner=0.52, points=5, turn=-90):
    return [(r * math.cos(math.radians(turn + 180 * k / points)), r * math.sin(math.radians(turn + 180 * k / points)))
            for k, r in ((k, radius if k % 2 == 0 else radius * inner) for k in range(2 * points))]


def moved(points, x, y, size=1.0, turn=0.0):
    c, s = math.cos(math.radians(turn)) * size, math.sin(math.radians(turn)) * size
    return [(x + px * c - py * s, y + px * s + py * c) for px, py in points]


def soft(drawing, points, fill, line=None, width=0, opacity=1):
    """A polygon whose corners are rounded by a line of its own colour."""
    drawing.polygon(points, fill, opacity, line or fill, width)


CHECK = [(-14, 1), (-4, 11), (15, -10)]
CROSS = [[(-11, -11), (11, 11)], [(11, -11), (-11, 11)]]
PLUS = [[(-11, 0), (11, 0)], [(0, -11), (0, 11)]]


def stroked(drawing, lines, x, y, colour="#ffffff", width=8, size=1.0, edge=None):
    """Symbols made of thick round lines, with a darker edge below so that they read on any colour."""
    lines = lines if isinstance(lines[0], list) else [lines]
    for shift, tone in ((width * 0.3, edge), (0, colour)):
        if tone:
            for line in lines:
                drawing.line([(x + px * size, y + py * size + shift) for px, py in line], tone, width)
