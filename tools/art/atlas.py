"""Packs drawings into atlases: one large SVG each, turned into pixels in one go."""

import math
import os
import subprocess
from pathlib import Path
from xml.sax.saxutils import quoteattr

import cache
import outline
from sprites import MistakeInArt
from svg import number

PIXELS_PER_UNIT = 2
# The interface takes 100 pixels per unit for one of its own units.
INTERFACE_ATLASES, INTERFACE_UNIT = ("interface", "characters", "rewards"), 100
LARGEST = 4096
GAP = 8  # pixels between sprites, so that they stay apart in the mipmaps
OUTLINED = ("city/", "chest/")  # can be tapped on an island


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
        self.width, self.height = (PIXELS_PER_UNIT * side for side in self.units)
        if max(self.width, self.height) + GAP > LARGEST:
            raise MistakeInArt(f"'{sprite.name}' is larger than an atlas.")
        self.x = self.y = 0

    def pivot(self):
        if self.sprite.pivot:
            return self.sprite.pivot
        return -self.left / self.units[0], 1 + self.top / self.units[1]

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
        pivot = self.pivot()
        left, top, right, bottom = (round(PIXELS_PER_UNIT * border) for border in self.sprite.borders)
        if left + right > self.width or top + bottom > self.height:
            raise MistakeInArt(f"The borders of '{self.sprite.name}' are wider than the picture.")
        return "".join(
            f'  <sprite name={quoteattr(sprite.name)} x="{self.x}" y="{self.y}" width="{self.width}" height="{self.height}" '
            f'pivotX="{round(pivot[0], 5)}" pivotY="{round(pivot[1], 5)}" left="{left}" top="{top}" right="{right}" '
            f'bottom="{bottom}" colourable="{str(sprite.colourable).lower()}"{self.outline()}/>\n' for sprite in self.sprites)

    def outline(self):
        if not self.sprite.name.startswith(OUTLINED):
            return ""
        corners = outline.hull(self.sprite.drawing.extremes, 12)
        return f' outline="{", ".join(f"{round(x)}, {round(-y)}" for x, y in corners)}"'


def pack(sprites):
    """Fills atlases row by row, tall sprites first; the answer is a list of (places, width, height)."""
    drawings = {}
    for sprite in sprites:
        drawings.setdefault(id(sprite.drawing), []).append(sprite)
    places = sorted((Place(group) for group in drawings.values()), key=lambda p: (-p.height, -p.width, p.sprite.name))
    area = sum((p.width + GAP) * (p.height + GAP) for p in places)
    side = 256
    while side < LARGEST and side * side < area * 1.12 or side < max(p.width for p in places) + GAP:
        side *= 2
    atlases, page, x, y, row = [], [], GAP // 2, GAP // 2, 0
    for place in places:
        if x + place.width + GAP // 2 > side:
            x, y, row = GAP // 2, y + row + GAP, 0
        if y + place.height + GAP // 2 > LARGEST:
            atlases.append((page, side, y - GAP // 2))
            page, x, y, row = [], GAP // 2, GAP // 2, 0
        place.x, place.y = x, y
        x, row = x + place.width + GAP, max(row, place.height)
        page.append(place)
    atlases.append((page, side, y + row + GAP // 2))
    return atlases


def write(kind, sprites, bundle, target, fonts):
    """Writes [BUNDLE-]KIND.png and .xml (and KIND-2 ...); pictures that did not change are left alone."""
    name, names = f"{bundle}-{kind}" if bundle else kind, []
    for index, (places, width, height) in enumerate(pack(sprites)):
        atlas = name if index == 0 else f"{name}-{index + 1}"
        names.append(atlas)
        gradients = {key: text for place in places for key, text in place.sprite.drawing.gradients.items()}
        svg = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><defs>' +
               "".join(f"<{text}" for text in gradients.values()) + "</defs>\n" + "\n".join(place.svg()
                                                                                            for place in places) + "</svg>")
        _draw(svg, Path(target, atlas + ".png"), fonts)
        _replace(
            Path(target, atlas + ".xml"), f'<atlas picture="{atlas}.png" width="{width}" height="{height}" '
            f'pixelsPerUnit="{number(PIXELS_PER_UNIT * (INTERFACE_UNIT if kind in INTERFACE_ATLASES else 1))}" '
            f'mipmaps="{str(kind not in INTERFACE_ATLASES).lower()}">\n' +
            "".join(place.xml() for place in sorted(places, key=lambda p: p.sprite.name)) + "</atlas>\n")
    return names


def _draw(svg, picture, fonts):
    stamp = picture.with_suffix(".stamp")
    digest = cache.digest(svg)
    if picture.exists() and stamp.exists() and stamp.read_text() == digest:
        return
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
