"""The list of all pictures. Recipes add theirs; the folder of a recipe is the atlas it goes to."""

import re
from typing import NamedTuple

from svg import Drawing
from world import Lot


class Sprite(NamedTuple):
    name: str
    atlas: str
    drawing: object
    pivot: tuple  # where the sprite's origin lies in it, as a share from the lower left; None: at (0, 0) of the drawing
    borders: tuple  # left, top, right, bottom of a nine-slice, in units
    colourable: bool  # its pure red, green and blue are replaced by colours that the game chooses
    tiles: bool  # repeats without a seam, so its edge is continued around it
    parts: list  # of a building's picture, what lies over it: (name without the frames' numbers, facts)


class Building(NamedTuple):
    name: str
    kind: str
    width: int
    depth: int
    surfaces: list
    levels: int


SPRITES = {}
BUILDINGS = {}
RECIPES = []
current_atlas = ""  # the folder of the recipe that runs


class MistakeInArt(Exception):
    """A recipe or list says something that can't be drawn."""


def add(name, drawing, pivot=None, borders=(0, 0, 0, 0), colourable=False, tiles=False, parts=(), atlas=None):
    if not re.fullmatch(r"[a-z0-9-]+/[a-z0-9-]+", name):
        raise MistakeInArt(f"'{name}' must be folder/name in lower case with dashes.")
    if name in SPRITES:
        raise MistakeInArt(f"Two pictures are called '{name}'.")
    SPRITES[name] = Sprite(name, atlas or current_atlas, drawing, pivot, borders, colourable, tiles, parts)


def still(name):
    """A building with its moving parts at rest, to place it in another picture."""
    if name not in SPRITES:
        raise MistakeInArt(f"There is no building '{name}' to show.")
    sprite, picture = SPRITES[name], Drawing()
    picture.place(sprite.drawing, 0, 0)
    for part, facts in sprite.parts:
        if not (facts.level or facts.is_shadow):
            drawing = SPRITES[part + "-00" * (facts.frames > 1)].drawing
            picture.place(drawing, *(a + b for a, b in zip(facts.place, drawing.shift)))
    return picture


def begin(file):
    """Forgets all that was drawn, and reads the list of the buildings to draw, if there is one."""
    SPRITES.clear()
    BUILDINGS.clear()
    for line in file.read_text(encoding="utf-8").splitlines() if file.exists() else ():
        words = line.split("#")[0].split()
        if words:
            width, depth = map(int, words[2].split("x"))
            levels = int(words[4]) if len(words) > 4 else 1
            BUILDINGS[words[0]] = Building(words[0], words[1], width, depth, words[3].split(","), levels)


def building(recipe):
    """Marks the function that draws the building (or other thing on a lot) of its name, once for each level."""
    RECIPES.append((recipe, _draw_building))
    return recipe


def fence(recipe):
    """Marks the function that draws the sixteen joints of the fence of its name.

    It gets the lot and the sides that join, as the far ends (u, v) of its arms.
    """
    RECIPES.append((recipe, _draw_fence))
    return recipe


def run_recipes():
    """Draws what was marked since the last call."""
    while RECIPES:
        recipe, draw = RECIPES.pop(0)
        name = recipe.__name__.replace("_", "-")
        if name not in BUILDINGS:
            raise MistakeInArt(f"'{name}' has a recipe, but no line in buildings.txt.")
        draw(recipe, BUILDINGS[name])


def _draw_building(recipe, facts):
    for level in range(1, facts.levels + 1):
        lot = Lot(facts.width, facts.depth, lives=True)
        recipe(lot, level) if facts.levels > 1 else recipe(lot)
        lot.throw_shadow()
        name = facts.name + (f"-{level}" if level > 1 else "")
        add(f"city/{name}", lot, parts=[_add_part(f"part/{name}-p{index}", part) for index, part in enumerate(lot.parts)])


def _add_part(name, part):
    """Its name, and all that is to know of it but its pictures."""
    for frame, picture in enumerate(part.frames):
        add(name + f"-{frame:02}" * (len(part.frames) > 1), picture)
    return name, part._replace(frames=len(part.frames))


def _draw_fence(recipe, facts):
    def draw(sides):
        lot = Lot()
        recipe(lot, [end for bit, end in ((8, (0, 0.5)), (1, (0.5, 0)), (4, (0.5, 1)), (2, (1, 0.5))) if sides & bit])
        return lot

    for sides in range(16):
        add(f"city/{facts.name}-{sides:02}", draw(sides))
    add(f"city/{facts.name}", draw(10), atlas="cards")  # a straight piece


def check():
    """Says what is missing: a building without a recipe, or a frame in the middle of an animation."""
    undrawn = [name for name in BUILDINGS if not {f"city/{name}", f"city/{name}-00"} & SPRITES.keys()]
    if undrawn:
        raise MistakeInArt(f"No recipe draws {', '.join(undrawn)}.")
    frames = {}
    for name in SPRITES:
        if re.search(r"-\d\d$", name):
            frames.setdefault(name[:-3], []).append(int(name[-2:]))
    for name, numbers in frames.items():
        if len(numbers) != max(numbers) - min(numbers) + 1:
            raise MistakeInArt(f"'{name}' lacks frames between {min(numbers)} and {max(numbers)}.")
