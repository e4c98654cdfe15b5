"""Islands seen from afar: a wavy coast with foam, beach and a cliff."""

import math

from colours import light


def coast(place, reach, sink=0.0, square=0.8, seed=0.0, rough=1.0):
    """The points of a coast line; `place` turns (u, v) into a place in the picture.

    `square` runs from 0 (round) to 1 (a diamond like the tiles).
    """
    points = []
    for k in range(48):
        a = math.tau * k / 48
        wobble = 1 + rough * (0.03 * math.sin(3 * a + 0.6 + seed) + 0.025 * math.sin(7 * a + 2 + seed * 2.3) +
                              0.04 * math.sin(2 * a + seed * 1.7) * (seed > 0))
        corner = 1 / max(abs(math.cos(a)), abs(math.sin(a))) ** square
        x, y = place(reach * wobble * corner * math.cos(a), reach * wobble * corner * math.sin(a))
        points.append((x, y + sink))
    return points


def island(drawing, place, reach, ground, beach, cliff, height=22.0, **form):
    """Draws an island of that reach in tiles: foam, cliff, beach and the ground on top."""
    for grow, sink, fill, opacity in ((1.136, height * 1.36, "#8fe0f0", 0.5), (1.076, height * 1.18, "#c5f1f7", 0.6),
                                      (1.034, height * 1.09, "#ffffff", 0.8)):
        drawing.blob(coast(place, reach * grow, sink, **form), fill, opacity)
    steps = max(4, round(height / 2))
    for step in range(steps, 0, -1):
        drawing.blob(coast(place, reach, height * step / steps, **form), light(cliff, 1 - 0.3 * step / steps))
    drawing.blob(coast(place, reach, **form), drawing.gradient(light(beach, 1.1), beach))
    drawing.blob(coast(place, reach * 0.881, 1, **form), light(ground, 0.85))
    drawing.blob(coast(place, reach * 0.873, -2, **form), drawing.gradient(light(ground, 1.18), ground))
