"""Where a path in SVG's language goes: enough of it to know how large a picture must be."""

import math
import re

LENGTHS = {"H": 1, "V": 1, "C": 6, "S": 4, "Q": 4, "A": 7}  # numbers of a command; all others have two


def places(data):
    """All places on the way of a path; for bends, those between which it stays."""
    x = y = 0.0
    found = []
    for command, text in re.findall(r"([A-Za-z])([^A-Za-z]*)", data):
        numbers = [float(number) for number in re.findall(r"-?\d*\.?\d+", text)]
        kind, length = command.upper(), LENGTHS.get(command.upper(), 2)
        for start in range(0, len(numbers), length):
            part = numbers[start:start + length]
            dx, dy = (x, y) if command.islower() else (0, 0)
            if kind == "H":
                corners = [(part[0] + dx, y)]
            elif kind == "V":
                corners = [(x, part[0] + dy)]
            elif kind == "A":
                end = (part[5] + dx, part[6] + dy)
                corners = [*_arc((x, y), end, part[0], part[1], part[3] != part[4], part[4]), end]
            else:
                corners = [(part[k] + dx, part[k + 1] + dy) for k in range(0, length, 2)]
            found += corners
            x, y = corners[-1]
    return found


def _arc(start, end, rx, ry, left, clockwise):
    """Places along an elliptic arc; `left` tells on which side of the chord its centre lies."""
    flat = rx / ry if ry else 1
    (x0, y0), (x1, y1) = (start[0], start[1] * flat), (end[0], end[1] * flat)
    half = math.dist((x0, y0), (x1, y1)) / 2
    if not half:
        return []
    radius = max(rx, half)
    away = math.sqrt(radius * radius - half * half) * (1 if left else -1) / (2 * half)
    cx, cy = (x0 + x1) / 2 - (y1 - y0) * away, (y0 + y1) / 2 + (x1 - x0) * away
    first, last = math.atan2(y0 - cy, x0 - cx), math.atan2(y1 - cy, x1 - cx)
    turn = (last - first) % math.tau if clockwise else (last - first) % math.tau - math.tau
    return [(cx + radius * math.cos(first + turn * k / 12), (cy + radius * math.sin(first + turn * k / 12)) / flat)
            for k in range(1, 12)]
