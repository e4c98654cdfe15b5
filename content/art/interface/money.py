"""What is earned, as it turns in the air: eight frames each."""

import math

from colours import light
from kit import star
from sprites import add
from svg import Drawing

FRAMES, MIDDLE = 8, 28  # the pictures are 56 units wide


def turning(name, draw, turn):
    for frame in range(FRAMES):
        d = Drawing()
        draw(d, turn * frame / FRAMES)
        d.left, d.top, d.right, d.bottom = 0, 0, 2 * MIDDLE, 2 * MIDDLE
        add(f"currency/{name}-turning-{frame:02}", d, (0.5, 0.5))


def project(point, angle):
    """A place on something that turns around its upright axis, seen a little from above and from the side."""
    x, y, z = point
    x, z = x * math.cos(angle) - z * math.sin(angle), x * math.sin(angle) + z * math.cos(angle)
    lean = math.radians(-14)
    y, z = y * math.cos(0.5) + z * math.sin(0.5), z * math.cos(0.5) - y * math.sin(0.5)
    return MIDDLE + x * math.cos(lean) - y * math.sin(lean), MIDDLE + x * math.sin(lean) + y * math.cos(lean)


def faces(d, corners, sides, angle):
    """The sides of a convex body that can be seen. Each is (corners, colour, what is drawn on it)."""
    for side, colour, decorate in sides:
        points = [project(corners[k], angle) for k in side]
        area = sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(points, [*points[1:], points[0]]))
        if area <= 0:
            continue
        tone = light(colour, 0.94 - 0.012 * (sum(x for x, y in points) / len(points) - MIDDLE))
        d.polygon(points, tone, line=tone, width=2.4)
        if decorate:
            decorate(d, lambda u, v: tuple((points[0][k] * (1 - u) + points[1][k] * u) * (1 - v) +
                                           (points[3][k] * (1 - u) + points[2][k] * u) * v for k in (0, 1)))


def box(width, height, depth, taper=1.0):
    """Upper four corners, then the lower four, each around the body."""
    return [(x * width * (taper if y < 0 else 1), y * height, z * depth * (taper if y < 0 else 1))
            for y in (-1, 1) for x, z in ((-1, -1), (1, -1), (1, 1), (-1, 1))]


SIDES = ((3, 2, 6, 7), (2, 1, 5, 6), (1, 0, 4, 5), (0, 3, 7, 4))
TOP = (0, 1, 2, 3)


def cash(d, angle):
    green = "#57bf5e"

    def edges(d, at):
        for v in (0.25, 0.5, 0.75):
            d.line([at(0, v), at(1, v)], light(green, 0.72), 0.9)
        d.polygon([at(0.36, 0), at(0.64, 0), at(0.64, 1), at(0.36, 1)], "#fff6dc")

    def note(d, at):
        d.polygon([at(0.07, 0.12), at(0.93, 0.12), at(0.93, 0.88), at(0.07, 0.88)], light(green, 1.3))
        d.polygon([at(0.36, 0), at(0.64, 0), at(0.64, 1), at(0.36, 1)], "#fffaf0")
        d.blob([at(0.5 + 0.1 * math.cos(a), 0.5 + 0.2 * math.sin(a)) for a in (0, 1.57, 3.14, 4.71)], green)

    sides = [(side, green, edges) for side in SIDES] + [(TOP, light(green, 1.12), note)]
    faces(d, box(19, 6, 13), sides, angle)
    d.rim(light(green, 0.5), 1.7)


def gold(d, angle):
    def shine(d, at):
        d.line([at(0.06, 0.14), at(0.94, 0.14)], "#fffbe0", 1.6, 0.9)

    def stamp(d, at):
        d.polygon([at(0.14, 0.2), at(0.86, 0.2), at(0.86, 0.8), at(0.14, 0.8)], "#f7bd2e")

    sides = [(side, "#f8b421", shine) for side in SIDES] + [(TOP, "#ffe06a", stamp)]
    faces(d, box(20, 8, 13, 0.72), sides, angle)
    d.rim("#9a5a06", 1.7)


def plate(points, tones, edge, thickness, mark=None):
    """Something flat with a thick edge."""
    def draw(d, angle):
        squash, depth = math.cos(angle), thickness * math.sin(angle)
        at = lambda shape, shift: [(MIDDLE + x * squash + shift, MIDDLE + y) for x, y in shape]
        for step in range(-3, 4):
            d.polygon(at(points, depth * step / 3), edge, line=edge, width=3)
        front = depth if squash > 0 else -depth
        if abs(squash) > 0.1:
            d.polygon(at(points, front), d.gradient(*tones), line=tones[1], width=2)
            if mark:
                d.polygon(at(mark, front), tones[0], 0.9)
        d.rim(light(edge, 0.75), 1.5)

    return draw


def key(d, angle, tones):
    bright, middle, dark = tones
    squash, depth = math.cos(angle), 2.6 * math.sin(angle)
    x = lambda value, shift: MIDDLE + value * squash + shift
    for step in (-1, -0.5, 0, 0.5, 1 if squash > 0 else -1):
        shift, tone = depth * step, middle if abs(step) == 1 and (step > 0) == (squash > 0) else dark
        wide = max(2.5, 7 * abs(squash))
        d.line([(x(0, shift), 26), (x(0, shift), 49)], tone, 5.5)
        for y in (41, 48):
            d.line([(x(0, shift), y), (x(9, shift), y)], tone, 4.4)
        d.ellipse(x(0, shift), 16, max(1, 9 * abs(squash)), 9, "none", line=tone, width=min(6, wide))
    if abs(squash) > 0.3:
        shift = depth if squash > 0 else -depth
        d.line([(x(-1, shift), 27), (x(-1, shift), 47)], bright, 1.6, 0.9)
        d.ellipse(x(-0.5, shift), 15.5, 9 * abs(squash), 9, "none", 0.8, bright, 1.4)
    d.rim(light(dark, 0.72), 1.5)


turning("cash", cash, math.pi)
turning("gold", gold, math.pi)
turning("xp", plate([(x, y + 1.5) for x, y in star(23, 0.54)], ("#c9f3ff", "#3f9ff0"), "#2a76cc", 4, star(13, 0.54)), math.pi)
for name, tones in (("silver", ("#ffffff", "#b3c3d3", "#6f8296")), ("gold", ("#fff0a0", "#fbb91e", "#b8720b")),
                    ("diamond", ("#e2fbff", "#58cdf0", "#2579b5"))):
    turning(f"{name}-key", lambda d, angle, tones=tones: key(d, angle, tones), math.tau)
