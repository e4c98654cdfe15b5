"""Where buildings can be tapped: the outlines of what one sees of them, found in the finished atlases."""

import json
import math
import re
import xml.etree.ElementTree as ElementTree
import zlib
from collections import defaultdict
from typing import NamedTuple

import loops

OUTLINED = ("city/", "chest/")  # can be tapped on an island
GAP, MARGIN = 4, 1  # units: narrower gaps belong to the picture, such as those of a ladder, and so does an edge around it
SLACK = 3  # units between an outline and the edge that it follows
LEAST = 400  # square units of a hole, or of a piece that lies apart; smaller ones aren't worth their corners
ALWAYS = 120  # a share of the time; what moves counts where it is for a third of that
SOLID = bytes(share >= ALWAYS / 3 for share in range(256))
EMPTY = bytes(not cell for cell in range(256))


class Place(NamedTuple):
    """A sprite in its atlas, in pixels, and where it begins as seen from its origin, in units."""
    picture: str
    scale: int  # pixels per unit
    x: int
    y: int
    width: int
    height: int
    left: int
    top: int


def outlines(folder):
    """Of each picture, for the levels of ten at which its outline changes: [level, [x, y, x, y and so on]], in units."""
    atlases, found = Atlases(folder), {}
    all_parts = json.loads((folder / "parts.json").read_text(encoding="utf-8"))
    for name in atlases.places:
        if name.startswith(OUTLINED):
            parts = [(part, facts) for part, facts in all_parts.get(name, ()) if not (facts["is_shadow"] or facts["is_airy"])]
            found[name] = []
            for level in sorted({0, *(facts["level"] for _, facts in parts)}):
                outline = around(*atlases.silhouette(name, [part for part in parts if part[1]["level"] <= level]))
                if not found[name] or found[name][-1][1] != outline:
                    found[name].append([level, outline])
    return found


class Atlases:
    def __init__(self, folder):
        self.folder, self.places, self.opacities = folder, {}, {}
        for file in sorted(folder.glob("*.xml")):
            atlas = ElementTree.parse(file).getroot()
            scale = int(float(atlas.get("pixelsPerUnit")))
            for sprite in atlas:
                x, y, width, height = (int(sprite.get(key)) for key in ("x", "y", "width", "height"))
                left, top = -float(sprite.get("pivotX")) * width, (float(sprite.get("pivotY")) - 1) * height
                self.places[sprite.get("name")] = Place(atlas.get("picture"), scale, x, y, width, height, round(left / scale),
                                                        round(top / scale))

    def opacity(self, picture):
        """A byte for each pixel, and the width of the picture."""
        if picture not in self.opacities:
            data, packed, at = (self.folder / picture).read_bytes(), b"", 8
            while at < len(data):
                end = at + 8 + int.from_bytes(data[at:at + 4], "big")
                packed += data[at + 8:end] if data[at + 4:at + 8] == b"IDAT" else b""
                at = end + 4
            width, height = (int.from_bytes(data[start:start + 4], "big") for start in (16, 20))
            pixels = bytearray(width * height)
            loops.read_opacity(pixels, bytearray(zlib.decompress(packed)), width, height)
            self.opacities[picture] = memoryview(pixels), width
        return self.opacities[picture]

    def silhouette(self, name, parts):
        """A byte for each square unit, 1 where something is seen; how many make a row; and the place of the first."""
        pieces = [(self.places[name], ALWAYS)]
        for part, facts in parts:
            x, y = facts["place"]
            for frame in [f"{part}-{k:02}" for k in range(facts["frames"])] if facts["frames"] > 1 else [part]:
                place = self.places[frame]
                pieces.append((place._replace(left=place.left + x, top=place.top + y), math.ceil(ALWAYS / facts["frames"])))
        edge = GAP + MARGIN
        left, top = (min(place[k] for place, _ in pieces) - edge for k in (6, 7))
        columns = max(place.left + place.width // place.scale for place, _ in pieces) + edge - left
        rows = max(place.top + place.height // place.scale for place, _ in pieces) + edge - top

        shares = bytearray(columns * rows)
        for place, share in pieces:
            opacity, width = self.opacity(place.picture)
            loops.cover(memoryview(shares)[(place.top - top) * columns + place.left - left:], columns,
                        opacity[place.y * width + place.x:], width, place.width, place.height, place.scale, share)
        cells = shares.translate(SOLID)
        if not any(cells):
            cells = bytearray(b"\1") * len(cells)  # a shoal lets the sea shine through
        wide, outside = bytearray(len(cells)), bytearray(len(cells))
        loops.widen(wide, cells, columns, rows, GAP / 2 + MARGIN)
        loops.widen(outside, wide.translate(EMPTY), columns, rows, GAP / 2)
        return outside.translate(EMPTY), columns, left, top


def around(cells, columns, left, top):
    """One line around all that is marked. To holes and pieces that lie apart it goes and comes back by the same way."""
    lines = sorted(edges([cells[start:start + columns] for start in range(0, len(cells), columns)]), key=size, reverse=True)
    first, *others = [simple(line) for line in lines if line is lines[0] or size(line) >= LEAST]
    line = first + [corner for other in others for corner in (first[0], *other, other[0])]
    return [value for x, y in line for value in (x + left, -y - top)]


def edges(rows):
    """The closed lines between what is marked and what isn't, from corner to corner."""
    across, down, columns, above = {}, {}, defaultdict(list), set()
    for y, row in enumerate([*rows, b""]):
        ends = {end for run in re.finditer(b"\1+", row) for end in run.span()}
        corners = sorted(above ^ ends)
        _join(across, [(x, y) for x in corners])
        for x in corners:
            columns[x].append(y)
        above = ends
    for x, corners in columns.items():
        _join(down, [(x, y) for y in corners])
    while across:
        line = [next(iter(across))]
        while len(line) == 1 or line[-1] != line[0]:
            there = across.pop(line[-1])
            del across[there]
            line += there, down[there]
        yield line[:-1]


def _join(ways, corners):
    for a, b in zip(corners[::2], corners[1::2]):
        ways[a], ways[b] = b, a


def size(line):
    return abs(sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(line, line[1:] + line[:1]))) / 2


def simple(line):
    """Without the corners that lie near a straight line between others."""
    def between(first, last):
        (ax, ay), (bx, by) = line[first], line[last]
        away, middle = max(((abs((bx - ax) * (line[k][1] - ay) - (by - ay) * (line[k][0] - ax)), k)
                            for k in range(first + 1, last)), default=(0, 0))
        if away <= SLACK * math.dist(line[first], line[last]):
            return [line[first]]
        return between(first, middle) + between(middle, last)

    start = line.index(min(line))
    line = line[start:] + line[:start + 1]
    opposite = line.index(max(line))
    return between(0, opposite) + between(opposite, len(line) - 1)
