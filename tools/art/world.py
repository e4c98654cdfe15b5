"""The isometric world: a lot of ground, and boxes with two visible walls that stand on it.

Places are (u, v, height): u runs to the lower right, v to the lower left, both in tiles; heights are in units.
Whatever is drawn later stands in front, so a recipe goes from the back (small u and v) to the front.
"""

import math
from contextlib import contextmanager
from typing import NamedTuple

from colours import LAWN, LEFT, PAVING, RIGHT, SHADOW, TOP, light, mix
from svg import Drawing

TILE_WIDTH, TILE_HEIGHT = 100, 50
SHADOW_SCALE = 2  # soft shadows are drawn so many times smaller than they are shown
LIT_GLASS, DARK_GLASS = ("#fff0a8", "#f9b544"), ("#3f8fd0", "#a5def7")


class Part(NamedTuple):
    """Something that lies over the picture of its building."""
    frames: list  # several if it moves
    place: tuple  # of the frames' origin in the picture
    level: int  # of ten, from which on the building has it
    seconds: float = 0  # of all frames together
    rest: float = 0  # seconds after the last one
    is_shadow: bool = False
    is_airy: bool = False  # smoke, light and the like


class Lot(Drawing):
    """The ground of a building, and the picture of all that stands on it."""
    def __init__(self, width=1, depth=1, lives=False):
        super().__init__()
        self.width, self.depth = width, depth
        self.lives = lives  # its parts may move, and come and go by themselves
        self.window_count = width + depth
        self.floor = None  # the number of shapes that lie below all shadows
        self.shadows = ""
        self.blocks = []  # what throws a shadow beyond the lot
        self.parts = []
        self.level = 0  # of what is being drawn
        self.origin = 0, 0

    def at(self, u, v, height=0):
        """The place in the picture; (0, 0) is the front corner of the lot."""
        u, v = u - self.width, v - self.depth
        return (u - v) * TILE_WIDTH / 2 - self.origin[0], (u + v) * TILE_HEIGHT / 2 - height - self.origin[1]

    # Parts that lie over the picture, in the order in which they are drawn

    @contextmanager
    def from_level(self, level, at=(0, 0)):
        """What the building gains at that level of ten: 4, 7 or 10. `from_level(0)` is for what stands before moving parts.

        Things far apart are parts of their own, or they take the memory of all that lies between them. With `at`, a place
        in the picture, what looks alike around it is kept only once for all buildings.
        """
        before, self.level = self.level, level
        with self._apart(at) as (picture, place):
            yield
        self.level = before
        if picture.shapes and self.lives:
            self.parts.append(Part([picture], place, level))
        elif picture.shapes and not level:
            self.place(picture, *at)

    def moving(self, frames, seconds, at=(0, 0), rest=0, airy=False):
        """Draws something that moves: `for turn in lot.moving(8, 1.5):` runs once for each frame, with turn from 0 to 1.

        With `at`, a place in the picture, all is drawn around (0, 0) and put there, so that buildings can share the frames.
        What keeps its shape but not its place is drawn in one place, and moved by setting `lot.shift` in the loop.
        Smoke, light and the like are `airy`: they don't count for the size of the building.
        """
        pictures, place = [], at
        for frame in range(frames if self.lives else 1):
            with self._apart(at) as (picture, place):
                yield frame / frames
            pictures.append(picture)
            x, y = at[0] + picture.shift[0], at[1] + picture.shift[1]
            if not self.lives:
                self.place(picture, x, y)
            elif not (self.level or airy):
                self.reach([(picture.left + x, picture.top + y), (picture.right + x, picture.bottom + y)])
        if self.lives:
            self.parts.append(Part(pictures, place, self.level, seconds, rest, is_airy=airy))

    @contextmanager
    def _apart(self, at):
        """Gathers what is drawn meanwhile in a drawing of its own, and tells where that lies, in whole units."""
        own, picture = dict(self.__dict__), Drawing()
        origin = self.origin[0] + at[0], self.origin[1] + at[1]
        self.__dict__.update(Drawing().__dict__, floor=None, shadows="", origin=origin)
        yield picture, tuple(map(round, origin))
        picture.__dict__.update((key, self.__dict__[key]) for key in picture.__dict__)
        self.__dict__.update(own)

    def flat(self, places, fill, opacity=1, height=0):
        """A flat shape on the ground (or at a height) through the places (u, v)."""
        self.polygon([self.at(u, v, height) for u, v in places], fill, opacity)

    def field(self, u0, v0, u1, v1, fill, corner=0.0, opacity=1, height=0):
        """A rectangle on the ground, with round corners if wanted."""
        places = []
        for u, v, start in ((u1, v1, 0), (u0, v1, 90), (u0, v0, 180), (u1, v0, 270)):
            centre = (u - math.copysign(corner, u - u0 - corner), v - math.copysign(corner, v - v0 - corner))
            steps = 6 if corner else 0
            for step in range(steps + 1):
                angle = math.radians(start + 90 * step / max(1, steps))
                places.append((centre[0] + corner * math.cos(angle), centre[1] + corner * math.sin(angle)))
        self.flat(places, fill, opacity, height)

    def lawn(self, colour=LAWN, inset=0.05):
        """The garden that sets the lot off from the land around it."""
        self.field(inset, inset, self.width - inset, self.depth - inset, mix(colour, SHADOW, 0.14), 0.16)
        self.field(inset, inset, self.width - inset, self.depth - inset, self.gradient(light(colour, 1.06), colour), 0.16,
                   height=1.5)

    def pavement(self, colour=PAVING, inset=0.05):
        """A paved lot with a kerb and joints between the slabs."""
        u1, v1 = self.width - inset, self.depth - inset
        self.field(inset, inset, u1, v1, light(colour, 0.72), 0.08)
        self.field(inset, inset, u1, v1, self.gradient(light(colour, 1.05), colour), 0.08, height=3)
        joints = []
        for step in range(1, 4 * max(self.width, self.depth)):
            if step / 4 < self.width - 0.1:
                joints.append([self.at(step / 4, inset, 3), self.at(step / 4, v1, 3)])
            if step / 4 < self.depth - 0.1:
                joints.append([self.at(inset, step / 4, 3), self.at(u1, step / 4, 3)])
        self.strokes(joints, light(colour, 0.8), 0.8, 0.35)

    def strokes(self, lines, colour, width, opacity=1):
        """Many thin lines as one shape: joints, tiles, planks."""
        if lines:
            data = "".join("M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in line) for line in lines)
            self._shape(data, [place for line in lines for place in line], "none", opacity, colour, width)

    def shadow(self, u0, v0, u1, v1, height):
        """What a box of that height throws to the lower right; it ends with the lot and lies below all that stands."""
        self._end_floor()
        reach = min(self.width - 0.03, u1 + height / 110)
        slant = min(0.18, height / 500)
        if reach > u1:
            front = min(self.depth - 0.03, v1 + slant)
            places = [self.at(*place, 2)
                      for place in ((u1, v0), (reach, v0 + slant), (reach, front), (u1 - 0.05, front), (u0, v1))]
            # All shadows are one shape, so that they don't get darker where they meet.
            had_some = bool(self.shadows)
            self.shadows += "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in places) + "z"
            self._shape(self.shadows, places, SHADOW, 0.28)
            self.shapes[self.floor:self.floor + had_some] = [self.shapes.pop()]

    def throw_shadow(self):
        """Ends the picture: what is high throws a soft shadow on the street and the land to the right."""
        edge = self.width - 0.03
        for v0, u1, v1, height, has_shadow in self.blocks:
            if not has_shadow and u1 + height / 110 > edge + 0.1:
                self.shadow(u1 - 0.1, v0, u1, v1, height)
        picture, steps = Drawing(), 5
        for step in range(steps):
            soft = step / (steps - 1) - 0.5
            data, places = "", []
            for v0, u1, v1, height, _ in self.blocks:
                reach = min(edge + 1.3, u1 + height / 110)
                end = edge + (reach - edge) * (1 - 0.3 * soft)
                if reach > edge + 0.1:
                    slant = min(0.18, height / 500)
                    a, b = v0 + slant + 0.06 * soft, min(self.depth - 0.03, v1 + slant) - 0.06 * soft
                    corners = [self.at(*place) for place in ((edge, a), (end, a), (end, b), (edge, b))]
                    corners = [(x / SHADOW_SCALE, y / SHADOW_SCALE) for x, y in corners]
                    data += "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in corners) + "z"
                    places += corners
            if data:
                picture._shape(data, places, SHADOW, 0.064)
        if picture.shapes:
            self.parts.append(Part([picture], (0, 0), 0, is_shadow=True))

    def _end_floor(self):
        if self.floor is None:
            self.floor = len(self.shapes)

    def post(self, u, v, low, high, colour, width=3):
        self.line([self.at(u, v, low), self.at(u, v, high)], colour, width)

    def round_shadow(self, u, v, radius, height=0, slant=0.35, tall=0):
        """Of something round; low things have little slant, and what is `tall` throws it on the street too."""
        self._end_floor()
        x, y = self.at(u, v, height + 1)
        self.ellipse(x + radius * slant, y + radius * 0.08, radius, radius * 0.46, SHADOW, 0.26)
        if tall:
            reach = radius / 100
            self.block_light(v - reach, u + reach, v + reach, tall)

    def box(self, u0, v0, u1, v1, height, colour, base=2, texture=None, shadow=None, right=None):
        """A block with two walls; the answer has its walls `left` and `right` to put windows on."""
        shadow = base < 6 if shadow is None else shadow
        if shadow:
            self.shadow(u0, v0, u1, v1, height)
        self.block_light(v0, u1, v1, base + height, has_shadow=shadow)
        return Box(self, u0, v0, u1, v1, base, height, colour, texture, right)

    def block_light(self, v0, u1, v1, height, has_shadow=True):
        """Throws a shadow beyond the lot; one that has none on the lot yet gets it, if it's long enough."""
        if not self.level:
            self.blocks.append((v0, u1, v1, height, has_shadow))


class Box:
    def __init__(self, lot, u0, v0, u1, v1, base, height, colour, texture=None, right=None):
        self.lot, self.colour = lot, colour
        self.u0, self.v0, self.u1, self.v1 = u0, v0, u1, v1
        self.base, self.top = base, base + height
        self.left = Wall(lot, (u0, v1), (1, 0), u1 - u0, base, height, colour, LEFT)
        self.right = Wall(lot, (u1, v1), (0, -1), v1 - v0, base, height, right or colour, RIGHT)
        for wall in (self.left, self.right):
            wall.paint(texture)
        top = light(colour, TOP)
        lot.flat([(u0, v0), (u1, v0), (u1, v1), (u0, v1)], lot.gradient(light(top, 1.04), top), height=self.top)

    def centre(self):
        return (self.u0 + self.u1) / 2, (self.v0 + self.v1) / 2

    def band(self, height, thickness, colour, out=0.04):
        """A ledge around the box, such as the trim between two floors."""
        for wall, corner in ((self.left, self.left.length), (self.right, -out)):
            wall.ledge(0, wall.length, height, thickness, colour, out)
            wall.quad(corner, height, out, thickness, wall.shade(colour), out)
        self.lot.field(self.u1, self.v1, self.u1 + out, self.v1 + out, light(colour, 1.08),
                       height=self.base + height + thickness)

    def floors(self, count, first=12, storey=40, left=3, right=3, trim=None, **look):
        """Rows of windows on both walls, from the first one's height on, one for each storey."""
        for floor in range(count):
            if trim and floor:
                self.band(first + floor * storey - 11, 2.5, trim)
            self.left.windows(left, first + floor * storey, **look)
            self.right.windows(right, first + floor * storey, **look)

    def plinth(self, colour="#c9b79b", height=6):
        self.band(0, height, colour, 0.03)


class Wall:
    """One side of a box. Places on it are (along, height): tiles from its left end, units above its foot."""
    def __init__(self, lot, start, direction, length, base, height, colour, brightness):
        self.lot, self.start, self.direction, self.length = lot, start, direction, length
        self.base, self.height, self.colour, self.brightness = base, height, colour, brightness

    def at(self, along, height, out=0.0):
        du, dv = self.direction
        # Outwards is +v for the left wall and +u for the right one.
        return self.lot.at(self.start[0] + along * du - out * dv, self.start[1] + along * dv + out * du, self.base + height)

    def shade(self, colour):
        return light(colour, self.brightness)

    def quad(self, along, height, width, tall, fill, out=0.0, opacity=1):
        """A rectangle on the wall, from its lower left corner."""
        self.lot.polygon([
            self.at(along, height, out),
            self.at(along + width, height, out),
            self.at(along + width, height + tall, out),
            self.at(along, height + tall, out)], fill, opacity)

    def shape(self, places, fill, out=0.0, opacity=1):
        self.lot.polygon([self.at(a, h, out) for a, h in places], fill, opacity)

    def paint(self, texture=None):
        colour = self.shade(self.colour)
        self.quad(0, 0, self.length, self.height, self.lot.gradient(colour, light(colour, 0.9)))
        if texture:
            TEXTURES[texture](self)

    def ledge(self, along, width, height, thickness, colour, out=0.05):
        """Something that stands out from the wall: a sill, a trim, a step."""
        self.quad(along, height - 3, width, 3, self.shade(light(self.colour, 0.55)), opacity=0.3)
        self.shape([(along, height + thickness), (along + width, height + thickness)], colour)
        top = [
            self.at(along, height + thickness),
            self.at(along + width, height + thickness),
            self.at(along + width, height + thickness, out),
            self.at(along, height + thickness, out)]
        self.lot.polygon(top, light(colour, 1.08))
        self.quad(along, height, width, thickness, self.shade(colour), out)

    # Openings

    def window(self, along, height, width=0.24, tall=26, frame="#ffffff", lit=None, shutters=None, flowers=None, arch=False,
               bars=True):
        """A window whose middle stands at `along`. One in three has its light on."""
        lot = self.lot
        lot.window_count += 1
        lit = lot.window_count % 3 == 0 if lit is None else lit
        left, rim = along - width / 2, 0.03
        if shutters:
            for side in (left - rim - width * 0.42, left + width + rim):
                self.quad(side, height - 1, width * 0.42, tall + 2, self.shade(shutters), 0.01)
                lot.strokes(
                    [[self.at(side + 0.01, height + step, 0.01),
                      self.at(side + width * 0.42 - 0.01, height + step, 0.01)] for step in range(3, int(tall), 4)],
                    self.shade(light(shutters, 0.7)), 0.7, 0.6)
        top = height + tall
        edge = self.shade(frame)
        glass = lot.gradient(*(self._glass(c) for c in (LIT_GLASS if lit else DARK_GLASS)))
        if arch:
            bow = [(along + (width / 2 + rim) * math.cos(a), top + (width * 42 + 2) * math.sin(a))
                   for a in (math.pi * k / 8 for k in range(9))]
            self.shape([(left - rim, height - 2), (left + width + rim, height - 2), *bow], edge, 0.01)
            bow = [(along + width / 2 * math.cos(a), top + width * 42 * math.sin(a))
                   for a in (math.pi * k / 8 for k in range(9))]
            self.shape([(left, height), (left + width, height), *bow], glass, 0.01)
        else:
            self.quad(left - rim, height - 2, width + 2 * rim, tall + 4, edge, 0.01)
            self.quad(left, height, width, tall, glass)
        self.shape([(left, top), (left + width * 0.75, top), (left, height + tall * 0.35)], "#ffffff", 0, 0.34)
        if bars:
            lot.strokes([[self.at(along, height), self.at(along, top)],
                         [self.at(left, height + tall * 0.56),
                          self.at(left + width, height + tall * 0.56)]], edge, 1.3)
        self.ledge(left - rim * 1.6, width + rim * 3.2, height - 4, 2.4, frame, 0.05)
        if flowers:
            self.flower_box(left - rim, width + 2 * rim, height - 7, flowers)

    def _glass(self, colour):
        return light(colour, 0.5 + self.brightness / 2)

    def windows(self, count, height, margin=0.12, skip=(), **look):
        """A row of windows, evenly spread; `skip` names the places (from 0) that stay free."""
        step = (self.length - 2 * margin) / count
        for index in range(count):
            if index not in skip:
                self.window(margin + step * (index + 0.5), height, **look)

    def flower_box(self, along, width, height, colour):
        self.quad(along, height, width, 6, self.shade("#b9713f"), 0.07)
        count = max(3, round(width / 0.07))
        for index in range(count):
            x, y = self.at(along + width * (index + 0.5) / count, height + 7, 0.07)
            self.lot.circle(x, y + 1, 2.6, self.shade("#4f9e3c"))
            self.lot.circle(x, y - 1.2 - index % 2, 2, self.shade(colour))

    def door(self, along, colour="#2f6fa8", width=0.22, tall=34, frame="#ffffff", glass=True, arch=False, step=True):
        """A door with its frame, a pane, a knob and a step before it."""
        lot, left = self.lot, along - width / 2
        if step:
            self.ledge(left - 0.05, width + 0.1, 0, 2.5, "#e8dcc6", 0.12)
        if arch:
            bow = [(along + (width / 2 + 0.03) * math.cos(a), tall + (width * 40 + 3) * math.sin(a))
                   for a in (math.pi * k / 8 for k in range(9))]
            self.shape([(left - 0.03, 2), (left + width + 0.03, 2), *bow], self.shade(frame), 0.01)
            bow = [(along + width / 2 * math.cos(a), tall + width * 40 * math.sin(a))
                   for a in (math.pi * k / 8 for k in range(9))]
            self.shape([(left, 2.5), (left + width, 2.5), *bow],
                       lot.gradient(self.shade(light(colour, 1.1)), self.shade(colour)))
        else:
            self.quad(left - 0.03, 2, width + 0.06, tall + 3, self.shade(frame), 0.01)
            self.quad(left, 2.5, width, tall - 0.5, lot.gradient(self.shade(light(colour, 1.1)), self.shade(colour)))
        if glass:
            self.quad(left + width * 0.2, tall * 0.55, width * 0.6, tall * 0.32, self._glass("#ffe9a0"), opacity=0.95)
        x, y = self.at(left + width * 0.82, tall * 0.42, 0.01)
        lot.circle(x, y, 1.3, self.shade("#ffd76a"))

    def shop_window(self, along, width, height=6, tall=30, frame="#ffffff", lit=True, panes=None):
        """A wide pane with goods behind it."""
        lot = self.lot
        self.quad(along - 0.025, height - 2, width + 0.05, tall + 4, self.shade(frame), 0.01)
        colours = ("#ffe7a3", "#f7c668") if lit else DARK_GLASS
        self.quad(along, height, width, tall, lot.gradient(*(self._glass(c) for c in colours)))
        for index in range(int(width / 0.11)):
            colour = ("#e86a5a", "#5aa9e0", "#7cc05a", "#e8a23c", "#b479d6")[index * 2 % 5]
            self.quad(along + 0.03 + index * 0.11, height, 0.07, tall * (0.22 + 0.13 * (index * 5 % 3)), self.shade(colour),
                      opacity=0.75)
        self.shape([(along, height + tall), (along + width * 0.38, height + tall), (along + width * 0.16, height),
                    (along, height)], "#ffffff", opacity=0.25)
        self.shape([(along + width * 0.48, height + tall), (along + width * 0.58, height + tall),
                    (along + width * 0.36, height), (along + width * 0.26, height)], "#ffffff", opacity=0.25)
        panes = panes or max(1, round(width / 0.36))
        lot.strokes([[self.at(along + width * k / panes, height),
                      self.at(along + width * k / panes, height + tall)] for k in range(1, panes)], self.shade(frame), 1.8)
        self.ledge(along - 0.04, width + 0.08, height - 4, 2.6, frame, 0.05)

    # Things on the wall

    def awning(self, along, width, height, colour, second="#ffffff", out=0.22, drop=13, stripes=None):
        """A striped cloth over a shop window, with a scalloped edge."""
        lot = self.lot
        stripes = stripes or max(4, round(width / 0.115))
        self.quad(along, height - drop - 9, width, drop + 8, SHADOW, opacity=0.16)
        step = width / stripes
        for index in range(stripes):
            cloth = self.shade(colour if index % 2 == 0 else second)
            a, b = along + index * step, along + (index + 1) * step
            lot.polygon(
                [self.at(a, height),
                 self.at(b, height),
                 self.at(b, height - drop, out),
                 self.at(a, height - drop, out)], lot.gradient(light(cloth, 1.1), cloth))
            rim = [
                self.at(a + step * (1 - math.cos(t)) / 2, height - drop - 4 * math.sin(t) - 1.5, out)
                for t in (math.pi * k / 5 for k in range(6))]
            lot.polygon([self.at(a, height - drop, out), *rim, self.at(b, height - drop, out)], light(cloth, 0.9))

    def board(self, along, height, width, tall, colour, rim="#ffffff", out=0.05):
        """A sign board; the answer is its middle, to draw a symbol there with `symbol`."""
        self.quad(along, height - 2, width, tall, SHADOW, opacity=0.2)
        self.quad(along, height, width, tall, self.shade(rim), out)
        edge = 0.025
        self.quad(along + edge, height + 2, width - 2 * edge, tall - 4,
                  self.lot.gradient(self.shade(light(colour, 1.08)), self.shade(colour)), out)
        return along + width / 2, height + tall / 2

    def symbol(self, places, along, height, size, colour, out=0.05, opacity=1):
        """A small shape given in units of `size` around (0, 0), drawn flat on the wall."""
        self.lot.polygon([self.at(along + x * size / 56, height + y * size, out) for x, y in places], self.shade(colour),
                         opacity)

    def disc(self, along, height, radius, colour, out=0.05, opacity=1):
        self.symbol([(math.cos(math.tau * k / 20), math.sin(math.tau * k / 20)) for k in range(20)], along, height, radius,
                    colour, out, opacity)

    def clock(self, along, height, radius=9):
        self.disc(along, height, radius, "#e0a93a")
        self.disc(along, height, radius * 0.8, "#fffdf4")
        self.lot.strokes([[
            self.at(along, height + radius * 0.55, 0.05),
            self.at(along, height, 0.05),
            self.at(along + radius * 0.4 / 56, height - radius * 0.1, 0.05)]], "#3a4660", 1.6)

    def balcony(self, along, width, height, colour="#ffffff", out=0.16, flowers=None):
        """A ledge with a railing, and flowers if wanted."""
        self.ledge(along, width, height - 3, 3, "#f3ead9", out)
        posts = max(3, round(width / 0.07))
        lot, tint = self.lot, self.shade(colour)
        rail = [[self.at(along + width * k / posts, height, out),
                 self.at(along + width * k / posts, height + 11, out)] for k in range(posts + 1)]
        lot.strokes(rail, tint, 1.1)
        lot.strokes([[
            self.at(along, height + 11),
            self.at(along, height + 11, out),
            self.at(along + width, height + 11, out),
            self.at(along + width, height + 11)]], tint, 2)
        if flowers:
            for k in range(posts):
                x, y = self.at(along + width * (k + 0.5) / posts, height + 10, out)
                lot.circle(x, y + 1.5, 2.5, self.shade("#4f9e3c"))
                lot.circle(x, y - k % 2, 1.9, self.shade(flowers))

    def pillars(self, count, height, colour="#ffffff", width=0.07, out=0.2, margin=0.05):
        """Columns before the wall."""
        for index in range(count):
            along = margin + (self.length - 2 * margin - width) * index / max(1, count - 1)
            tone = self.shade(colour)
            self.quad(along, 0, width, height, self.lot.gradient(tone, light(tone, 0.84), angle=0), out)
            self.quad(along - 0.018, 0, width + 0.036, 3.5, light(tone, 0.95), out)
            self.quad(along - 0.018, height - 3.5, width + 0.036, 3.5, tone, out)

    def lines(self, spacing, opacity=0.16, colour=None):
        rows = [[self.at(0, h), self.at(self.length, h)] for h in range(spacing, int(self.height), spacing)]
        self.lot.strokes(rows, colour or self.shade(light(self.colour, 0.6)), 0.9, opacity)


def _planks(wall):
    wall.lines(6, 0.28)


def _bricks(wall):
    wall.lines(5, 0.18, wall.shade("#fff3e6"))
    ends = []
    for row in range(int(wall.height / 5)):
        along = 0.05 + 0.06 * (row % 2)
        while along < wall.length - 0.02:
            if (row * 7 + round(along * 40)) % 5 < 3:
                ends.append([wall.at(along, row * 5), wall.at(along, row * 5 + 5)])
            along += 0.12
    wall.lot.strokes(ends, wall.shade("#fff3e6"), 0.8, 0.2)


def _stones(wall):
    wall.lines(9, 0.2)
    ends = []
    for row in range(int(wall.height / 9)):
        along = 0.1 + 0.09 * (row % 2)
        while along < wall.length - 0.03:
            ends.append([wall.at(along, row * 9), wall.at(along, min(wall.height, row * 9 + 9))])
            along += 0.19
    wall.lot.strokes(ends, wall.shade(light(wall.colour, 0.6)), 0.9, 0.2)


def _glass(wall):
    """A curtain of glass between thin posts."""
    lot = wall.lot
    top, bottom = (light(wall.colour, brightness * (0.5 + wall.brightness / 2)) for brightness in (1.22, 0.85))
    wall.quad(0, 0, wall.length, wall.height, lot.gradient(top, bottom))
    for start in (0.12, 0.42):
        a, b = wall.length * start, wall.length * (start + 0.16)
        lean = min(wall.length * 0.3, wall.height / 160)
        wall.shape([(a, 0), (b, 0), (min(wall.length, b + lean), wall.height), (min(wall.length, a + lean), wall.height)],
                   "#ffffff", opacity=0.16)
    posts = max(2, round(wall.length / 0.2))
    grid = [[wall.at(wall.length * k / posts, 0), wall.at(wall.length * k / posts, wall.height)] for k in range(1, posts)]
    grid += [[wall.at(0, h), wall.at(wall.length, h)] for h in range(16, int(wall.height), 16)]
    lot.strokes(grid, wall.shade("#eaf6ff"), 1.1, 0.75)


def _logs(wall):
    step = 8
    tone = wall.shade(wall.colour)
    for h in range(0, int(wall.height), step):
        tall = min(step, wall.height - h)
        wall.quad(0, h, wall.length, tall, wall.lot.gradient(light(tone, 1.1), light(tone, 0.78)))


TEXTURES = {"planks": _planks, "bricks": _bricks, "stones": _stones, "glass": _glass, "logs": _logs}
