"""Fences: a post in the middle of the tile and an arm to each side that joins a neighbour."""

import math

from colours import *
from sprites import fence


def arms(ends):
    """The middle and each far end, from back to front; without a neighbour a short piece stands alone."""
    ends = ends or [(0.22, 0.5), (0.78, 0.5)]
    return sorted((((0.5, 0.5), end) for end in ends), key=lambda arm: arm[1][0] + arm[1][1])


def along(start, end, spacing):
    """Even places from the middle to the end of an arm; the last lies half a step before the neighbour's first."""
    count = max(1, round(math.dist(start, end) / spacing))
    return [(start[0] + (end[0] - start[0]) * k / count, start[1] + (end[1] - start[1]) * k / count) for k in range(count)]


def rails(lot, start, end, heights, colour, width):
    tone = light(colour, 1.0 if start[1] == end[1] else 0.82)
    for height in heights:
        lot.line([lot.at(*start, height), lot.at(*end, height)], tone, width)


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
        rails(lot, start, end, (6, 14), "#f3ead9", 2.6)
        tone = light("#ffffff", 1.0 if start[1] == end[1] else 0.84)
        for u, v in along(start, end, 0.09)[1:]:
            x, y = lot.at(u, v)
            lot.polygon([(x - 2, y), (x + 2, y), (x + 2, y - 18), (x, y - 21), (x - 2, y - 18)], tone)

    draw(lot, ends, arm, lambda: post(lot, 23, "#ffffff", 5.5, "#ffffff"))


@fence
def hedge(lot, ends):
    def ball(u, v):
        x, y = lot.at(u, v, 7)
        lot.ellipse(x + 3, y + 7, 9, 4, SHADOW, 0.22)
        lot.circle(x, y, 8.6, lot.gradient(light(HEDGE, 1.3), HEDGE, light(HEDGE, 0.72), radial=True))

    def arm(start, end):
        places = along(start, end, 0.1)
        for u, v in places if sum(end) > 1 else places[::-1]:
            ball(u, v)

    draw(lot, ends, arm, lambda: ball(0.5, 0.5))


@fence
def stone_wall(lot, ends):
    def arm(start, end):
        (u0, v0), (u1, v1) = sorted((start, end))
        along_u = v0 == v1
        half = 0.06
        lot.box(u0 - (0 if along_u else half), v0 - (half if along_u else 0), u1 + (0 if along_u else half),
                v1 + (half if along_u else 0), 15, "#cfc6b8", base=0, texture="stones", shadow=False)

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
