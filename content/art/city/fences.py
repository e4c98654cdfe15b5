"""Fences: a post in the middle of the tile and an arm to each side that joins a neighbour."""

import math

from colours import *
from sprites import fence


def arms(ends):
    """The middle and each far end, from back to front; without a neighbour a short piece stands alone."""
    ends = ends or [(0.22, 0.5), (0.78, 0.5)]
    return sorted((((0.5, 0.5), end) for end in ends), key=lambda arm: arm[1][0] + arm[1][1])


def along(start, end, spacing):
    """Even places along an arm. The last lies half a step before its end, so the neighbour's follow evenly."""
    count = max(1, round(math.dist(start, end) / spacing))
    steps = [k / (count - 0.5) for k in range(count)]
    return [(start[0] + (end[0] - start[0]) * step, start[1] + (end[1] - start[1]) * step) for step in steps]


def rails(lot, start, end, heights, colour, width):
    tone = light(colour, 1.0 if start[1] == end[1] else 0.82)
    for height in heights:
        lot.line([lot.at(*start, height), lot.at(*end, height)], tone, width)


def foot(start, end, half):
    """The two corners on the ground of a wall that is twice as thick as `half`."""
    (u0, v0), (u1, v1) = sorted((start, end))
    return (u0, v0 - half, u1, v1 + half) if v0 == v1 else (u0 - half, v0, u1 + half, v1)


def post(lot, height, colour, width=5, cap=None):
    x, y = lot.at(0.5, 0.5)
    lot.ellipse(x + 3, y + 0.5, 6, 2.6, SHADOW, 0.25)
    lot.rounded(x - width / 2, y - height, width, height + 1, 1,
                lot.gradient(light(colour, 1.1), light(colour, 0.78), angle=0))
    if cap:
        lot.circle(x, y - height - 1, width * 0.62, lot.gradient(light(cap, 1.3), cap, radial=True))


def draw(lot, ends, arm, middle):
    """Arms that lead away first, then the post, then the arms that come forward."""
    done = False
    for start, end in arms(ends):
        if sum(end) > 1 and not done:
            middle()
            done = True
        arm(start, end)
    if not done:
        middle()


@fence
def picket_fence(lot, ends):
    def arm(start, end):
        pickets = along(start, end, 0.1)[1:]
        rails(lot, pickets[0], end, (6, 14), "#e3d3b8", 2.6)
        tone = light("#ffffff", 1.0 if start[1] == end[1] else 0.84)
        for u, v in pickets:
            x, y = lot.at(u, v)
            lot.polygon([(x - 1.6, y), (x + 1.6, y), (x + 1.6, y - 18), (x, y - 21), (x - 1.6, y - 18)], tone)

    draw(lot, ends, arm, lambda: post(lot, 23, "#ffffff", 5.5, "#ffffff"))


@fence
def hedge(lot, ends):
    """Clipped straight; the leaves of its top catch the light."""
    def leaves(at, count, colours):
        for k in range(round(count)):
            x, y = at(0.618 * k % 1, 0.414 * k % 1)
            lot.circle(x, y, 1.9, colours[k % 3])

    def block(u0, v0, u1, v1):
        box = lot.box(u0, v0, u1, v1, 15, HEDGE, base=0, shadow=False)
        for wall in box.left, box.right:
            leaves(lambda a, b: wall.at(wall.length * a, 1 + 13 * b), 70 * wall.length,
                   [wall.shade(light(HEDGE, tone)) for tone in (0.9, 1.08, 1.0)])
        leaves(lambda a, b: lot.at(u0 + (u1 - u0) * a, v0 + (v1 - v0) * b, 15), 60 * (u1 - u0 + v1 - v0),
               ("#5fb643", "#7ccb50", "#6dc04a"))

    draw(lot, ends, lambda start, end: block(*foot(start, end, 0.08)), lambda: block(0.42, 0.42, 0.58, 0.58))


@fence
def stone_wall(lot, ends):
    def arm(start, end):
        lot.box(*foot(start, end, 0.06), 15, "#cfc6b8", base=0, texture="stones", shadow=False)

    def pillar():
        lot.box(0.4, 0.4, 0.6, 0.6, 21, "#d9d1c4", base=0, texture="stones", shadow=False)
        lot.box(0.38, 0.38, 0.62, 0.62, 4, "#efe8dc", base=21, shadow=False)

    draw(lot, ends, arm, pillar)


@fence
def iron_fence(lot, ends):
    def arm(start, end):
        rails(lot, start, end, (4, 19), "#35455f", 1.8)
        for u, v in along(start, end, 0.07)[1:]:
            x, y = lot.at(u, v)
            lot.line([(x, y - 2), (x, y - 22)], "#3f5270", 1.4)
            lot.circle(x, y - 23, 1.4, "#ffc94d")

    draw(lot, ends, arm, lambda: post(lot, 26, "#35455f", 5, "#ffc94d"))


@fence
def bamboo_fence(lot, ends):
    def arm(start, end):
        for k, (u, v) in enumerate(along(start, end, 0.06)[1:]):
            x, y = lot.at(u, v)
            tone = light(("#d9b45f", "#c9a24d", "#e6c678")[k % 3], 1.0 if start[1] == end[1] else 0.84)
            lot.line([(x, y), (x, y - 17 - 2 * (k % 2))], tone, 3)
        rails(lot, start, end, (7, 14), "#8a6a35", 1.6)

    draw(lot, ends, arm, lambda: post(lot, 22, "#c9a24d", 5))


@fence
def flower_fence(lot, ends):
    def bloom(u, v, k):
        x, y = lot.at(u, v, 4)
        lot.circle(x, y, 6.5, lot.gradient(light(LEAF, 1.2), light(LEAF, 0.82), radial=True))
        for dx, dy in ((-3, -4), (3, -3), (0, 1)):
            lot.circle(x + dx, y + dy, 2.2, ("#ff6f91", "#ffffff", "#ffd44d", "#b98af0")[(k + dx) % 4])

    def arm(start, end):
        rails(lot, start, end, (9, 15), "#c98d54", 2.4)
        for k, (u, v) in enumerate(along(start, end, 0.12)[1:]):
            bloom(u, v, k)

    draw(lot, ends, arm, lambda: post(lot, 20, "#c98d54", 5.5, "#e8b578"))
