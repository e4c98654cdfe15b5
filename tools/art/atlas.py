"""Packs drawings into atlases: one large SVG each, turned into pixels in one go."""

import math
import os
import subprocess
from pathlib import Path
from typing import NamedTuple
from xml.sax.saxutils import quoteattr

import cache
from sprites import MistakeInArt
from svg import number

PIXELS_PER_UNIT = {"people": 4, "cards": 4}  # small things that cards show large; 2 in all other atlases
# The interface takes 100 pixels per unit for one of its own units.
INTERFACE_ATLASES, INTERFACE_UNIT = ("interface", "signs", "characters", "rewards", "sights"), 100
LARGEST = 4096
# A picture of the interface, the map or the start with more pixels gets a texture of its own: few of them are seen at a time, and
# each would load a whole atlas.
LARGE, WITH_LARGE = 64_000, (*INTERFACE_ATLASES, "map", "welcome")
WITHOUT_MIPMAPS = {*INTERFACE_ATLASES} - {"signs"}  # signs float over an island, too, where they are seen from afar
GAP = 8  # pixels between sprites, so that they stay apart in the mipmaps


class Place:
    """A drawing with its size in pixels and where it lies in the atlas; several sprites may show it."""
    def __init__(self, sprites):
        sprite, drawing = sprites[0], sprites[0].drawing
        if not drawing.shapes:
            raise MistakeInArt(f"'{sprite.name}' is empty.")
        self.sprites, self.sprite = sprites, sprite
        # Whole units, so that the drawing's origin falls on a pixel.
        self.left, self.top = math.floor(drawing.left), math.floor(drawing.top)
        self.units = math.ceil(drawing.right) - self.left, math.ceil(drawing.bottom) - self.top
        self.pixels_per_unit = PIXELS_PER_UNIT.get(sprite.atlas, 2)
        self.width, self.height = (self.pixels_per_unit * side for side in self.units)
        if max(self.width, self.height) + GAP > LARGEST:
            raise MistakeInArt(f"'{sprite.name}' is larger than an atlas.")
        self.x = self.y = 0

    def pivot(self, shift):
        if self.sprite.pivot:
            return self.sprite.pivot
        return (-self.left - shift[0]) / self.units[0], 1 + (self.top + shift[1]) / self.units[1]

    def svg(self):
        view = f"{self.left} {self.top} {self.units[0]} {self.units[1]}"
        picture = "".join(self.sprite.drawing.shapes)
        if not self.sprite.tiles:
            return f'<svg x="{self.x}" y="{self.y}" width="{self.width}" height="{self.height}" viewBox="{view}">{picture}</svg>'
        # Continue the edge by a pixel: the same picture a little larger lies below.
        return (
            f'<svg x="{self.x - 1}" y="{self.y - 1}" width="{self.width + 2}" height="{self.height + 2}" viewBox="{view}" '
            f'preserveAspectRatio="none">{picture}</svg>'
            f'<svg x="{self.x}" y="{self.y}" width="{self.width}" height="{self.height}" viewBox="{view}">{picture}</svg>')

    def xml(self):
        left, top, right, bottom = (round(self.pixels_per_unit * border) for border in self.sprite.borders)
        if left + right > self.width or top + bottom > self.height:
            raise MistakeInArt(f"The borders of '{self.sprite.name}' are wider than the picture.")
        place = f'x="{self.x}" y="{self.y}" width="{self.width}" height="{self.height}"'
        look = (f'left="{left}" top="{top}" right="{right}" bottom="{bottom}" '
                f'colourable="{str(self.sprite.colourable).lower()}"')
        return "".join(f'  <sprite name={quoteattr(sprite.name)} {place} pivotX="{round(x, 5)}" pivotY="{round(y, 5)}" {look}/>\n'
                       for sprite in self.sprites for x, y in [self.pivot(sprite.drawing.shift)])


class Room(NamedTuple):
    """A rectangle of an atlas."""
    left: int
    top: int
    right: int
    bottom: int

    @staticmethod
    def at(left, top, width, height):
        return Room(left, top, left + width, top + height)

    def holds(self, other):
        return self.left <= other.left and self.top <= other.top and other.right <= self.right and other.bottom <= self.bottom

    def meets(self, other):
        return self.left < other.right and other.left < self.right and self.top < other.bottom and other.top < self.bottom

    def around(self, other):
        """What lies left of the other, right of it, above and below."""
        parts = (self._replace(right=other.left), self._replace(left=other.right), self._replace(bottom=other.top),
                 self._replace(top=other.bottom))
        return [part for part in parts if part.right - part.left > GAP and part.bottom - part.top > GAP]


def arrange(kind, sprites):
    """The atlases of a kind, as a list of (places, width, height)."""
    drawings = {}
    for sprite in sprites:
        drawing = sprite.drawing
        same = "".join(drawing.shapes), drawing.left, drawing.top, drawing.right, drawing.bottom, *sprite[3:7]
        drawings.setdefault(same, []).append(sprite)
    places = sorted((Place(group) for group in drawings.values()), key=lambda p: (-p.height * p.width, p.sprite.name))
    alone = [p for p in places if kind in WITH_LARGE and p.width * p.height > LARGE]
    for place in alone:
        place.x = place.y = GAP // 2
    return pack(places[len(alone):]) + [([p], p.width + GAP, p.height + GAP) for p in alone]


def pack(places):
    """Puts one after the other as high up as there is room."""
    area = sum((p.width + GAP) * (p.height + GAP) for p in places)
    side = 256
    while side < LARGEST and side * side < area * 1.12 or side < max((p.width for p in places), default=0) + GAP:
        side *= 2
    atlases = []
    while places:
        rooms, page, rest = [Room(0, 0, side, LARGEST)], [], []
        for place in places:
            width, height = place.width + GAP, place.height + GAP
            fitting = [(room.top, room.left) for room in rooms if room.holds(Room.at(room.left, room.top, width, height))]
            if fitting:
                top, left = min(fitting)
                place.x, place.y = left + GAP // 2, top + GAP // 2
                rooms = _take(rooms, Room.at(left, top, width, height))
            (page if fitting else rest).append(place)
        atlases.append((page, side, max(p.y + p.height for p in page) + GAP // 2))
        places = rest
    return atlases


def _take(rooms, taken):
    """The largest free rectangles that are left. They overlap each other."""
    kept = [room for room in rooms if not room.meets(taken)]
    parts = {part for room in rooms if room.meets(taken) for part in room.around(taken)}
    return kept + [part for part in parts if not any(other != part and other.holds(part) for other in (*kept, *parts))]


def write(kind, sprites, bundle, target, fonts):
    """Writes [BUNDLE-]KIND.png and .xml (and KIND-2 ...); pictures that did not change are left alone."""
    name, names = f"{bundle}-{kind}" if bundle else kind, []
    for index, (places, width, height) in enumerate(arrange(kind, sprites)):
        atlas = name if index == 0 else f"{name}-{index + 1}"
        names.append(atlas)
        gradients = {key: text for place in places for key, text in place.sprite.drawing.gradients.items()}
        svg = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><defs>' +
               "".join(f"<{text}" for text in gradients.values()) + "</defs>\n" + "\n".join(place.svg()
                                                                                            for place in places) + "</svg>")
        _draw(svg, Path(target, atlas + ".png"), fonts)
        _replace(
            Path(target, atlas + ".xml"), f'<atlas picture="{atlas}.png" width="{width}" height="{height}" '
            f'pixelsPerUnit="{number(PIXELS_PER_UNIT.get(kind, 2) * (INTERFACE_UNIT if kind in INTERFACE_ATLASES else 1))}" '
            f'mipmaps="{str(kind not in WITHOUT_MIPMAPS).lower()}">\n' +
            "".join(place.xml() for place in sorted(places, key=lambda p: p.sprite.name)) + "</atlas>\n")
    return names


def _draw(svg, picture, fonts):
    stamp = picture.with_suffix(".stamp")
    digest = cache.digest(svg)
    if picture.exists() and stamp.exists() and stamp.read_text() == digest:
        return
    stamp.unlink(missing_ok=True)
    draft = picture.with_suffix(".part")
    command = ["rsvg-convert", "--unlimited"]
    draft.write_bytes(cache.made(digest, lambda: subprocess.check_output(command, input=svg.encode(), env={**os.environ, **fonts})))
    draft.replace(picture)
    stamp.write_text(digest)


def _replace(file, text):
    if not file.exists() or file.read_text(encoding="utf-8") != text:
        draft = file.with_suffix(".part")
        draft.write_text(text, encoding="utf-8")
        draft.replace(file)
