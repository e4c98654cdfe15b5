"""White signs of the themes, which drift behind their packs."""

import math

import props
from kit import soft
from pictograms import WHITE
from sprites import add
from svg import Drawing


def pattern(recipe):
    drawing = Drawing()
    recipe(drawing)
    drawing.reach([(2, 2), (46, 46)])
    add(f"pattern/{recipe.__name__}", drawing, (0.5, 0.5))


def around(count, radius, start=-90, x=24, y=24):
    return [(x + radius * math.cos(math.radians(start + 360 * k / count)),
             y + radius * math.sin(math.radians(start + 360 * k / count)))
            for k in range(count)]


@pattern
def star(d):
    soft(d, [point for pair in zip(around(5, 19), around(5, 9, -54)) for point in pair], WHITE, width=3)


@pattern
def heart(d):
    props.heart(d, 24, 23, 17, WHITE)


@pattern
def snowflake(d):
    for k, tip in enumerate(around(6, 19)):
        d.line([(24, 24), tip], WHITE, 3.6)
        fork = around(6, 12)[k]
        for side in (-40, 40):
            a = math.radians(-90 + 60 * k + side)
            d.line([fork, (fork[0] + 8 * math.cos(a), fork[1] + 8 * math.sin(a))], WHITE, 3)


@pattern
def leaf(d):
    d.path("M10 38C4 18 18 6 40 8C42 30 30 44 14 36L28 20L10 38z", WHITE, line=WHITE, width=2)


@pattern
def anchor(d):
    for line in ([(24, 14), (24, 40)], [(16, 19), (32, 19)], [(9, 29), (12, 36), (24, 41), (36, 36), (39, 29)]):
        d.line(line, WHITE, 4.4)
    d.circle(24, 10, 4, "none", line=WHITE, width=3.6)


@pattern
def sun(d):
    d.circle(24, 24, 10, WHITE)
    for near, far in zip(around(8, 14), around(8, 20)):
        d.line([near, far], WHITE, 4)


@pattern
def cap(d):
    soft(d, [(24, 11), (43, 20), (24, 29), (5, 20)], WHITE, width=2)
    soft(d, [(13, 27), (24, 32), (35, 27), (35, 35), (24, 39), (13, 35)], WHITE, width=2)
    d.line([(41, 21), (41, 34)], WHITE, 3)


@pattern
def crown(d):
    soft(d, [(8, 14), (17, 24), (24, 10), (31, 24), (40, 14), (37, 38), (11, 38)], WHITE, width=3)


@pattern
def flag(d):
    d.line([(15, 7), (15, 42)], WHITE, 4)
    soft(d, [(16, 8), (39, 16), (16, 25)], WHITE, width=2)


@pattern
def ball(d):
    d.circle(24, 24, 17, "none", line=WHITE, width=3.6)
    soft(d, around(5, 7), WHITE, width=2)
    for near, far in zip(around(5, 8), around(5, 16)):
        d.line([near, far], WHITE, 3)


@pattern
def fork(d):
    for x in (12, 17, 22):
        d.line([(x, 8), (x, 18)], WHITE, 2.8)
    for line in ([(12, 18), (17, 23), (22, 18)], [(17, 22), (17, 41)], [(33, 8), (33, 41)]):
        d.line(line, WHITE, 4.4)
    soft(d, [(33, 8), (39, 14), (39, 24), (33, 26)], WHITE, width=2)


@pattern
def egg(d):
    d.path("M24 6C34 6 40 20 40 28A16 15 0 0 1 8 28C8 20 14 6 24 6z"
           "M11 25L17 20L24 26L31 20L37 25V29L31 24L24 30L17 24L11 29z", WHITE, holes=True)


@pattern
def ghost(d):
    d.path("M9 41V22A15 15 0 0 1 39 22V41L32 35L24 41L16 35zM15 21A3 4 0 1 0 21 21A3 4 0 1 0 15 21zM27 21A3 4 0 1 0 33 21"
           "A3 4 0 1 0 27 21z", WHITE, holes=True)


@pattern
def flower(d):
    for x, y in around(5, 11):
        d.circle(x, y, 7.4, WHITE)


@pattern
def horseshoe(d):
    d.path("M13 40C4 22 10 8 24 8S44 22 35 40", "none", 1, WHITE, 8)


@pattern
def brick(d):
    for x in (14, 24, 34):
        d.rounded(x - 4, 12, 8, 8, 1.5, WHITE)
    d.rounded(7, 18, 34, 20, 3, WHITE)


@pattern
def football(d):
    d.path("M6 34C6 14 22 4 42 8C46 28 32 44 12 42z"
           "M17 29L29 17L31 19L19 31zM19 23L25 29L23 31L17 25zM25 17L31 23L29 25L23 19z", WHITE, holes=True)
