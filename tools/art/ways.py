"""The geometry of roads, rivers and rails: what a tile looks like for the sides on which it goes on."""

import math

NORTH_EAST, SOUTH_EAST, SOUTH_WEST, NORTH_WEST = 1, 2, 4, 8
# The way out of the tile on each side, clockwise.
OUTWARDS = {NORTH_EAST: (0, -1), SOUTH_EAST: (1, 0), SOUTH_WEST: (0, 1), NORTH_WEST: (-1, 0)}
ORDER = list(OUTWARDS)
REACH = 0.502  # a hair over the edge of the tile, so that no seam shows


def sides_of(mask):
    return [side for side in ORDER if mask & side]


def opposite(side):
    return ORDER[(ORDER.index(side) + 2) % 4]


def _corner(first, second):
    """The corner of the tile between two neighbouring sides."""
    return tuple(0.5 + 0.5 * (a + b) for a, b in zip(OUTWARDS[first], OUTWARDS[second]))


def _arc(centre, start, end, outside=False, steps=9):
    """From start to end around the centre, on the circle through the start."""
    a = math.atan2(start[1] - centre[1], start[0] - centre[0])
    b = math.atan2(end[1] - centre[1], end[0] - centre[0])
    turn = (b - a + math.pi) % math.tau - math.pi
    if outside and turn < 0:
        turn += math.tau
    radius = math.dist(centre, start)
    return [(centre[0] + radius * math.cos(a + turn * k / steps), centre[1] + radius * math.sin(a + turn * k / steps))
            for k in range(1, steps)]


def _end(side, shift, reach=REACH):
    """A place on the tile's edge, shifted clockwise from its middle."""
    (x, y), (tx, ty) = OUTWARDS[side], OUTWARDS[ORDER[(ORDER.index(side) + 1) % 4]]
    return 0.5 + reach * x + shift * tx, 0.5 + reach * y + shift * ty


def outline(mask, half, reach=REACH):
    """The edge of a way of that half width, with round corners."""
    sides = sides_of(mask)
    if not sides:
        return [(0.5 + (half + 0.06) * math.cos(math.tau * k / 28), 0.5 + (half + 0.06) * math.sin(math.tau * k / 28))
                for k in range(28)]
    points = []
    for index, side in enumerate(sides):
        following = sides[(index + 1) % len(sides)]
        gap = (ORDER.index(following) - ORDER.index(side)) % 4 or 4
        points += [_end(side, -half, reach), _end(side, half, reach)]
        if gap == 1:
            points += _arc(_corner(side, following), points[-1], _end(following, -half, reach))
        elif gap == 3:
            points += _arc(_corner(following, side), points[-1], _end(following, -half, reach))
        elif gap == 4:
            tx, ty = OUTWARDS[ORDER[(ORDER.index(side) + 1) % 4]]
            a = math.atan2(ty, tx)
            points += [(0.5 + half * math.cos(a + math.pi * k / 12), 0.5 + half * math.sin(a + math.pi * k / 12))
                       for k in range(13)]
    return points


def lines(mask):
    """The middle lines of all ways through the tile; each is a list of (u, v, sideways u, sideways v)."""
    sides = sides_of(mask)
    if len(sides) == 1:
        return [_straight(sides[0], None)]
    found = []
    for index, first in enumerate(sides):
        for second in sides[index + 1:]:
            found.append(_straight(first, second) if second == opposite(first) else _bend(first, second))
    return found


def _straight(first, second):
    start = _end(first, 0)
    end = _end(second, 0) if second else (0.5, 0.5)
    x, y = OUTWARDS[first]
    return [(start[0] + (end[0] - start[0]) * k / 8, start[1] + (end[1] - start[1]) * k / 8, y, -x) for k in range(9)]


def _bend(first, second):
    corner = _corner(first, second)
    line = []
    for u, v in [_end(first, 0), *_arc(corner, _end(first, 0), _end(second, 0)), _end(second, 0)]:
        length = math.dist((u, v), corner)
        line.append((u, v, (u - corner[0]) / length, (v - corner[1]) / length))
    return line


def beside(line, distance):
    """The line moved sideways."""
    return [(u + su * distance, v + sv * distance) for u, v, su, sv in line]


def steps(line, spacing):
    """Places at even distances along a line, with the direction sideways."""
    lengths = [math.dist(a[:2], b[:2]) for a, b in zip(line, line[1:])]
    count = max(1, round(sum(lengths) / spacing))
    for k in range(count):
        left = sum(lengths) * (k + 0.5) / count
        for index, length in enumerate(lengths):
            if left <= length:
                break
            left -= length
        share = left / length
        yield tuple(a + (b - a) * share for a, b in zip(line[index], line[index + 1]))
