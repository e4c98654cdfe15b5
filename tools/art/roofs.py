"""Roofs. Each covers a box (or any part of the lot) and may hang over its walls."""

import math
from typing import NamedTuple

import props
from colours import LEFT, RIGHT, SHADOW, TOP, WHITE, light
from world import LIT_GLASS, Wall

EAVES, GRAVEL = "#fff8ea", "#e9d9bb"


class Peak(NamedTuple):
    """The middle of a roof's ridge."""
    u: float
    v: float
    height: float
    steep: float  # units a tile
    colour: str
    along: str  # where the ridge runs: u, v, or nowhere if it is a point
    front: float  # v of the eaves above the left wall
    is_gable: bool = False


def _between(a, b, share):
    return tuple(p + (q - p) * share for p, q in zip(a, b))


def _slope(lot, eaves, ridge, colour, brightness, rows=6):
    """One side of a roof between its lower edge and its ridge, with rows of tiles."""
    tone = light(colour, brightness)
    points = [lot.at(*p) for p in (eaves[0], eaves[1], ridge[1], ridge[0])]
    lot.polygon(points, lot.gradient(light(tone, 1.1), light(tone, 0.93)))
    lines, joints, shine = [], [], []
    for row in range(rows):
        a, b = (_between(eaves[k], ridge[k], row / rows) for k in (0, 1))
        c, d = (_between(eaves[k], ridge[k], (row + 1) / rows) for k in (0, 1))
        if row:
            lines.append([lot.at(*a), lot.at(*b)])
            shine.append([lot.at(*_between(a, c, 0.16)), lot.at(*_between(b, d, 0.16))])
        length = math.dist(eaves[0][:2], eaves[1][:2])
        count = max(2, round(length / 0.13))
        for k in range(count):
            share = (k + 0.5 * (row % 2)) / count
            if 0.02 < share < 0.98:
                low, high = _between(a, b, share), _between(c, d, share)
                joints.append([lot.at(*low), lot.at(*_between(low, high, 0.75))])
    lot.strokes(joints, light(tone, 0.7), 0.8, 0.22)
    lot.strokes(lines, light(tone, 0.62), 1.3, 0.45)
    lot.strokes(shine, light(tone, 1.4), 0.9, 0.35)


def _eaves(lot, u0, v0, u1, v1, height, thickness=4, colour=EAVES):
    """The white board under the edge of a roof."""
    lot.polygon([
        lot.at(u0, v1, height),
        lot.at(u1, v1, height),
        lot.at(u1, v1, height - thickness),
        lot.at(u0, v1, height - thickness)], light(colour, LEFT))
    lot.polygon([
        lot.at(u1, v1, height),
        lot.at(u1, v0, height),
        lot.at(u1, v0, height - thickness),
        lot.at(u1, v1, height - thickness)], light(colour, 0.82))


def _under(box, overhang):
    """The shade that a roof throws on the walls below it."""
    for wall in (box.left, box.right):
        wall.quad(0, wall.height - overhang * 55, wall.length, overhang * 55, SHADOW, opacity=0.16)


def hip(box, colour, rise=44, overhang=0.12, rows=6):
    """Four slopes; they meet in a point over a square, in a ridge over anything longer."""
    lot, h = box.lot, box.top
    _under(box, overhang)
    u0, v0, u1, v1 = box.u0 - overhang, box.v0 - overhang, box.u1 + overhang, box.v1 + overhang
    half = min(u1 - u0, v1 - v0) / 2
    a, b = (u0 + half, v0 + half, h + rise), (u1 - half, v1 - half, h + rise)
    north, east, south, west = (u0, v0, h), (u1, v0, h), (u1, v1, h), (u0, v1, h)
    long_u = u1 - u0 >= v1 - v0
    box.peak = Peak((u0 + u1) / 2, (v0 + v1) / 2, h + rise, rise / half, colour,
                    "" if abs(u1 - u0 - v1 + v0) < 0.3 else "u" if long_u else "v", v1)
    _slope(lot, (north, west), (a, a if long_u else b), colour, TOP, rows)
    _slope(lot, (east, north), (b if long_u else a, a), colour, 0.98, rows)
    _slope(lot, (west, south), (a if long_u else b, b), colour, LEFT, rows)
    _slope(lot, (south, east), (b, b if long_u else a), colour, RIGHT, rows)
    lot.strokes([[lot.at(*west), lot.at(*(a if long_u else b)),
                  lot.at(*b), lot.at(*south)], [lot.at(*b), lot.at(*(b if long_u else a)),
                                                lot.at(*east)], [lot.at(*a), lot.at(*b)]], light(colour, 1.28), 2, 0.75)
    _eaves(lot, u0, v0, u1, v1, h)


def gable(box, colour, rise=40, overhang=0.12, along="u", rows=6, wall=None):
    """Two slopes with the ridge along u or v; the wall below runs up to the ridge."""
    lot, h = box.lot, box.top
    _under(box, overhang)
    u0, v0, u1, v1 = box.u0 - overhang, box.v0 - overhang, box.u1 + overhang, box.v1 + overhang
    lift = rise * (1 + 2 * overhang / (min(u1 - u0, v1 - v0)))
    box.peak = Peak((u0 + u1) / 2, (v0 + v1) / 2, h + lift, 2 * lift / (v1 - v0 if along == "u" else u1 - u0), colour, along, v1,
                    True)
    if along == "u":
        middle = (v0 + v1) / 2
        a, b = (u0, middle, h + lift), (u1, middle, h + lift)
        _slope(lot, ((u1, v0, h), (u0, v0, h)), (b, a), colour, 1.02, rows)
        box.right.shape([(0, box.right.height), (box.right.length, box.right.height),
                         (box.right.length / 2, box.right.height + rise)],
                        lot.gradient(light(wall or box.colour, RIGHT), light(wall or box.colour, RIGHT * 0.92)))
        front, foot = box.right, (box.u1, box.v0, h)
        _slope(lot, ((u0, v1, h), (u1, v1, h)), (a, b), colour, LEFT, rows)
        edge = [(u1, v1, h), b, (u1, v0, h)]
        top = (box.u1, middle, h + rise)
        lot.strokes([[lot.at(u0, v1, h - 1.5), lot.at(u1, v1, h - 1.5)]], EAVES, 3)
    else:
        middle = (u0 + u1) / 2
        a, b = (middle, v0, h + lift), (middle, v1, h + lift)
        _slope(lot, ((u0, v0, h), (u0, v1, h)), (a, b), colour, TOP, rows)
        box.left.shape([(0, box.left.height), (box.left.length, box.left.height),
                        (box.left.length / 2, box.left.height + rise)], light(wall or box.colour, LEFT))
        front, foot = box.left, (box.u0, box.v1, h)
        _slope(lot, ((u1, v1, h), (u1, v0, h)), (b, a), colour, RIGHT, rows)
        edge = [(u1, v1, h), b, (u0, v1, h)]
        top = (middle, box.v1, h + rise)
        lot.strokes([[lot.at(u1, v1, h - 1.5), lot.at(u1, v0, h - 1.5)]], light(EAVES, 0.84), 3)
    lot.polygon([lot.at(*p) for p in (b, edge[2], foot, top)], light(colour, 0.5))  # the far slope from below
    lot.strokes([[lot.at(*p) for p in edge]], light(EAVES, front.brightness + 0.05), 4)
    lot.strokes([[lot.at(*a), lot.at(*b)]], light(colour, 1.28), 2, 0.75)
    return front


def dormer(box, along=None, width=0.36, tall=17, wall="#fff8ea"):
    """A window with its own little roof on the slope above the left wall. Where there is no room for it, a pane lies in the
    slope; so does one in the right slope of a gable."""
    lot, peak = box.lot, box.peak
    if peak.along == "v" and peak.is_gable:
        return _pane(lot, lambda along, down: lot.at(peak.u + down, peak.v + 0.08 + along, peak.height - down * peak.steep), 0.44)
    steep, colour = peak.steep, peak.colour
    u, v, foot = box.u0 + (along or peak.u - box.u0), peak.front - 0.2, box.top + 0.2 * steep
    tall = min(tall, peak.height - foot - 12)
    if tall < 12:
        return _pane(lot, lambda along, down: lot.at(u + along, peak.v + down, peak.height - down * steep),
                     min(0.44, peak.front - peak.v - 0.1))
    eaves, ridge = foot + tall, foot + tall + 11
    back, far = v - tall / steep, v - (tall + 11) / steep
    for side, brightness in ((-1, TOP), (1, RIGHT)):
        edge = u + side * width / 2
        lot.polygon([lot.at(edge, v, foot), lot.at(edge, v, eaves), lot.at(edge, back, eaves)], light(wall, brightness))
        if side > 0:
            front = Wall(lot, (u - width / 2, v), (1, 0), width, foot, tall, wall, LEFT)
            front.paint()
            front.shape([(0, tall), (width, tall), (width / 2, tall + 11)], light(wall, LEFT))
            front.window(width / 2, 4, width=0.18, tall=tall - 4)
        edge += side * 0.05
        _slope(lot, ((edge, v + 0.05, eaves - 2), (edge, back, eaves - 2)), ((u, v + 0.05, ridge), (u, far, ridge)),
               colour, brightness, 3)
    lot.strokes([[lot.at(u - width / 2 - 0.05, v + 0.05, eaves - 2), lot.at(u, v + 0.05, ridge),
                  lot.at(u + width / 2 + 0.05, v + 0.05, eaves - 2)]], EAVES, 2.6)


def _pane(lot, place, low, high=0.2):
    """A lit window that lies in a slope; `place` tells where on it something lies: (along the ridge, down from it)."""
    for size, fill in ((0.03, light(EAVES, 0.9)), (0, lot.gradient(*LIT_GLASS))):
        lot.polygon([place(-0.16 - size, high - size), place(0.16 + size, high - size), place(0.16 + size, low + size),
                     place(-0.16 - size, low + size)], fill)
    lot.strokes([[place(0, high), place(0, low)]], light(EAVES, 0.9), 1.4)


def shed(box, colour, rise=40):
    """One slope that falls to the right, without eaves."""
    lot, wall, h = box.lot, box.left, box.top
    wall.shape([(0, wall.height - 1), (wall.length, wall.height - 1), (0, wall.height + rise)],
               lot.gradient(light(box.colour, 1.1), box.colour))
    lot.polygon([lot.at(box.u0, box.v0, h + rise), lot.at(box.u0, box.v1, h + rise), lot.at(box.u1, box.v1, h),
                 lot.at(box.u1, box.v0, h)], lot.gradient(light(colour, 1.15), light(colour, 0.9)))
    rows = [[lot.at(box.u0 + (box.u1 - box.u0) * k / 6, v, h + rise * (1 - k / 6)) for v in (box.v0, box.v1)] for k in range(1, 6)]
    lot.strokes(rows, light(colour, 1.4), 1.1, 0.7)
    lot.strokes([[lot.at(box.u0, box.v1, h + rise), lot.at(box.u1, box.v1, h)]], WHITE, 3)
    box.peak = Peak(box.u0 + 0.08, (box.v0 + box.v1) / 2, h + rise, rise / (box.u1 - box.u0), colour, "v", box.v1)


def flat(box, colour, rim=5, overhang=0.05, floor=GRAVEL):
    """A flat roof of gravel with a coloured edge that stands a little higher. Furnish it: see rooftops.py."""
    lot, h = box.lot, box.top
    _under(box, 0.07)
    u0, v0, u1, v1 = box.u0 - overhang, box.v0 - overhang, box.u1 + overhang, box.v1 + overhang
    rim += 4
    lot.polygon(
        [lot.at(u0, v1, h), lot.at(u1, v1, h),
         lot.at(u1, v1, h + rim), lot.at(u0, v1, h + rim)], lot.gradient(light(colour, 1.06), colour))
    lot.polygon(
        [lot.at(u1, v1, h), lot.at(u1, v0, h),
         lot.at(u1, v0, h + rim), lot.at(u1, v1, h + rim)], light(colour, RIGHT))
    lot.flat([(u0, v0), (u1, v0), (u1, v1), (u0, v1)], light(colour, 1.2), height=h + rim)
    edge = 0.07
    inner = (u0 + edge, v0 + edge, u1 - edge, v1 - edge)
    lot.field(*inner, light(colour, 0.72), height=h + rim)
    lot.flat([(inner[0] + 0.06, inner[1] + 0.06), (inner[2], inner[1] + 0.06), (inner[2], inner[3]),
              (inner[0] + 0.06, inner[3])], lot.gradient(light(floor, 1.05), light(floor, 0.94)), height=h + rim)
    if floor == GRAVEL:
        grains = []
        for k in range(int((u1 - u0) * (v1 - v0) * 22)):
            u, v = (low + 0.12 + (high - low - 0.24) * (k * step % 1) for low, high, step in ((u0, u1, 0.618), (v0, v1, 0.7549)))
            x, y = lot.at(u, v, h + rim)
            grains.append([(x - 0.8, y), (x + 0.8, y)])
        lot.strokes(grains, light(floor, 0.8), 1.5, 0.7)
    box.roof, box.peak = h + rim, None


def dome(lot, u, v, height, radius, colour, squash=0.85, ribs=5, ball=True):
    """Half a ball; the radius is in tiles."""
    x, y = lot.at(u, v, height)
    r = radius * 70
    rise = r * squash
    lot.ellipse(x, y, r, r * 0.5, light(colour, 0.62))
    arc = f"M{x - r:.1f} {y:.1f}C{x - r:.1f} {y - rise * 1.32:.1f} {x + r:.1f} {y - rise * 1.32:.1f} {x + r:.1f} {y:.1f}"
    data = f"{arc}A{r:.1f} {r * 0.5:.1f} 0 0 1 {x - r:.1f} {y:.1f}z"
    lot.path(data, lot.gradient(light(colour, 1.25), colour, light(colour, 0.62), radial=True))
    for k in range(1, ribs + 1):
        bend = r * (2 * k / (ribs + 1) - 1)
        foot = y + r * 0.5 * math.sqrt(max(0, 1 - (bend / r) ** 2))
        lot.path(
            f"M{x:.1f} {y - rise:.1f}C{x + bend:.1f} {y - rise:.1f} {x + bend:.1f} {y - rise * 0.3:.1f} {x + bend:.1f} {foot:.1f}",
            "none", 0.35, light(colour, 0.6), 1.2)
    lot.ellipse(x - r * 0.42, y - rise * 0.52, r * 0.16, rise * 0.2, "#ffffff", 0.45)
    if ball:
        lot.line([(x, y - rise), (x, y - rise - 10)], "#e8b33a", 2)
        lot.circle(x, y - rise - 11, 3, lot.gradient("#fff0a8", "#e0a02c", radial=True))


def cone(lot, u, v, height, radius, rise, colour, flag=None):
    """The pointed roof of a round tower."""
    x, y = lot.at(u, v, height)
    r = radius * 70
    lot.ellipse(x, y, r, r * 0.5, light(colour, 0.6))
    data = f"M{x - r:.1f} {y:.1f}L{x:.1f} {y - rise:.1f}L{x + r:.1f} {y:.1f}A{r:.1f} {r * 0.5:.1f} 0 0 1 {x - r:.1f} {y:.1f}z"
    lot.path(data, lot.gradient(light(colour, 1.2), colour, light(colour, 0.66), angle=0))
    for share in (0.25, 0.5, 0.75):
        w = r * (1 - share)
        lot.path(f"M{x - w:.1f} {y - rise * share:.1f}A{w:.1f} {w * 0.5:.1f} 0 0 0 {x + w:.1f} {y - rise * share:.1f}",
                 "none", 0.3, light(colour, 0.5), 1.2)
    if flag:
        lot.line([(x, y - rise + 2), (x, y - rise - 18)], "#f4efe4", 1.8)
        for turn in lot.moving(8, 0.9, (x, y - rise - 18)):
            props.cloth(lot, turn, flag, width=17, tall=9, tip=0.9)


def chimney(lot, u, v, height, tall=24, colour="#cf7a55", width=0.16, smoke=False):
    """Stands on the roof; the height is that of its foot."""
    half = width / 2
    lot.box(u - half, v - half, u + half, v + half, tall, colour, base=height, texture="bricks", shadow=False)
    lot.box(u - half - 0.025, v - half - 0.025, u + half + 0.025, v + half + 0.025, 4, "#f3e3cd", height + tall,
            shadow=False)
    lot.field(u - half + 0.02, v - half + 0.02, u + half - 0.02, v + half - 0.02, "#6b4a40", height=height + tall + 4)
    if smoke:
        props.smoke(lot, u, v, height + tall + 4)
