"""Heads and what is in them, in one of the moods. Their places have (0, 0) between the eyes."""

import zlib
from contextlib import contextmanager

from colours import light, mix
from svg import Drawing, number

MOODS = "glad", "worried", "surprised"
SKINS = {"fair": "#ffd8ba", "warm": "#f6c49a", "tan": "#e0a473", "brown": "#b97a4c", "deep": "#8d5839"}
INK, MOUTH, TONGUE, TEETH = "#3d2830", "#7d2631", "#f2757c", "#ffffff"

# The right half of a head, from its top to the chin.
HEADS = {
    "heart": ((0, -70), (42, -61), (60, -24), (57, 12), (41, 44), (20, 64), (0, 70)),
    "round": ((0, -62), (46, -52), (66, -16), (67, 18), (52, 48), (26, 64), (0, 67)),
    "long": ((0, -76), (36, -67), (51, -30), (50, 12), (44, 52), (26, 80), (0, 88)),
    "square": ((0, -68), (44, -60), (59, -24), (59, 16), (56, 48), (35, 72), (0, 76)),
    "pear": ((0, -64), (38, -56), (55, -24), (63, 14), (68, 42), (46, 68), (0, 76)),
    "oval": ((0, -72), (40, -63), (57, -26), (56, 12), (46, 46), (24, 70), (0, 76)),
}


def way(*parts):
    """A path of its commands and numbers."""
    return " ".join(part if isinstance(part, str) else number(part) for part in parts)


class Sketch(Drawing):
    """A drawing with groups that have places of their own."""

    def shape(self, data, fill, opacity=1, line=None, width=0):
        self.path(data, fill, opacity, line, width)

    def curve(self, data, colour, width, opacity=1):
        self.path(data, "none", opacity, colour, width)

    @contextmanager
    def group(self, x, y, turn=0, size=1.0, flip=False):
        across = -size if flip else size
        self.shapes.append(f'<g transform="translate({number(x)} {number(y)}) rotate({number(turn)}) '
                           f'scale({number(across)} {number(size)})">')
        yield
        self.shapes.append("</g>")

    @contextmanager
    def inside(self, data):
        """What is drawn here ends at the edge of that path."""
        name = f"c{zlib.crc32(data.encode()):08x}"
        self.gradients[name] = f'clipPath id="{name}"><path d="{data}"/></clipPath>'
        self.shapes.append(f'<g clip-path="url(#{name})">')
        yield
        self.shapes.append("</g>")

    def shaded(self, colour, angle=35, low=0.84):
        """Lit from the upper left."""
        return self.gradient(light(colour, 1.1), colour, light(colour, low), angle=angle)

    def ball(self, colour, dark=0.74):
        return self.gradient(light(colour, 1.3), colour, light(colour, dark), radial=True)


class Face(Sketch):
    """`head` is a shape of HEADS; `turn` moves the face to the side to which it looks."""

    def __init__(self, mood, skin, head, hair="#7a4526", eyes="#5a8f4a", turn=4):
        super().__init__()
        self.mood, self.skin, self.hair, self.eyes, self.turn = mood, SKINS[skin], hair, eyes, turn
        self.outline = HEADS[head]
        self.skull = Drawing()
        self.skull.blob(self.outline + tuple((-x, y) for x, y in reversed(self.outline[1:-1])), "none")
        self.skull = self.skull.shapes[0].split('"')[1]  # its path
        self.lids = Sketch()  # closed, as they lie over the picture when it blinks

    def shade(self, depth):
        """The skin in shadow; 1 is as dark as it gets."""
        return mix(self.skin, "#8a3326", depth * 0.75)

    def hair_fill(self, shine=0.28):
        return self.gradient(mix(self.hair, "#f6b9a0", shine), self.hair, light(self.hair, 0.8), angle=50)

    def head(self, ears=True, blush=0.3):
        if ears:
            edge = max(x for x, y in self.outline if abs(y) < 20)
            for side in (-1, 1):
                self.ellipse(side * (edge + 1), 8, 11, 15, self.shade(0 if side < 0 else 0.2))
                self.ellipse(side * (edge + 2), 9, 5.5, 9, self.shade(0.32), 0.8)
        dark, rosy = self.shade(0.48), mix("#ff6a5e", self.skin, 0.1)
        self.shape(self.skull,
                   self.gradient(light(self.skin, 1.1), light(self.skin, 1.02), self.shade(0.13), radial=(0.36, 0.36, 0.78)))
        self.shape(self.skull, self.gradient((dark, 0), (dark, 0), (dark, 0.5), angle=18))
        for side in (-1, 1):
            self.ellipse(self.turn + side * 36, 26, 15, 10, self.gradient((rosy, blush), (rosy, 0), radial=(0.5, 0.5, 0.5)))

    def shadow_of(self, data, dx=3, dy=7):
        """Of hair or a hat, on the face."""
        with self.inside(self.skull), self.group(dx, dy):
            self.shape(data, self.shade(0.72), 0.32)

    def face(self, apart=26, wide=13, tall=15, lash=True, brow=7, brow_colour=None, nose="button", mouth="open", lips=None,
             low=0, age=0):
        """`apart`, `wide` and `tall` are the eyes. Mouths: open, small, grin, closed; `low` makes room for a moustache.
        `age` goes from 0 (young) to 2 (old)."""
        for side in (-1, 1):
            x = self.turn + side * apart
            if age:
                self.curve(f"M{x - 9} 18Q{x} 23 {x + 9} 18", self.shade(0.54), 2.2, 0.4)
            for y in (-3, 4) if age > 1 else ():
                self.curve(f"M{x + side * 19} {y}L{x + side * 25} {y * 1.9}", self.shade(0.54), 2, 0.4)
            # The far eye is a little narrower.
            with self.group(x, 0, flip=side < 0):
                self._eye(side, wide * (0.94 if side * self.turn > 0 else 1), tall, lash)
                self._brow(brow, brow_colour or light(self.hair, 0.72))
            with self.lids.group(x, 0):
                self._lid(wide, tall, lash)
        with self.group(self.turn * 1.5, 21):
            getattr(self, f"_{nose}_nose")()
        with self.group(self.turn * 1.2, 42 + low):
            getattr(self, f"_{mouth}_mouth" if self.mood == "glad" else f"_{self.mood}_mouth")(lips)

    # Eyes: the outer corner on the right

    def _eye(self, side, w, h, lash):
        up, down, droop = {"glad": (1.0, 0.62, 0), "worried": (0.9, 0.78, 2.5), "surprised": (1.22, 1.0, 0)}[self.mood]
        top, bottom = -h * up, h * down
        above = way("M", -w, 2 - droop, "C", 1 - w, top * 0.8 - droop, -w * 0.55, top, 0, top, "C", w * 0.55, top, w - 1,
                    top * 0.8 + droop, w, 2 + droop)
        white = above + way("C", w - 2, bottom * 1.3, 2 - w, bottom * 1.3, -w, 2 - droop, "z")
        x, r = side * 2, w * (0.6 if self.mood == "surprised" else 0.74)  # both look the same way
        self.shape(white, self.gradient("#dfe4f5", "#ffffff", "#ffffff"))
        with self.inside(white):
            self.circle(x, -1, r, self.gradient(light(self.eyes, 0.55), self.eyes, light(self.eyes, 1.25)))
            self.circle(x, -1, r * 0.55, INK)
        self.circle(x - side * r * 0.36, -1 - r * 0.4, r * 0.34, "#ffffff")
        self.circle(x + side * r * 0.38, -1 + r * 0.42, r * 0.17, "#ffffff", 0.8)
        heavy = 4 if lash else 2.6
        self.shape(
            above + way("C", w - 1.5, top * 0.8 + heavy * 0.6 + droop, w * 0.55, top + heavy, 0, top + heavy, "C", -w * 0.55,
                        top + heavy, 1.5 - w, top * 0.8 + heavy * 0.6 - droop, -w, 2 - droop, "z"), INK, 1, INK, 1)
        self.curve(way("M", -w * 0.7, top - 4, "Q", 0, top - 8, w * 0.7, top - 4), self.shade(0.4), 2, 0.6)
        if lash:
            self.shape(
                way("M", w - 3, top * 0.45, "Q", w + 4, top * 0.45, w + 7, top * 0.8, "Q", w + 5, top * 0.1, w - 1, 1, "z"),
                INK)

    def _lid(self, w, h, lash):
        up = 1.22 if self.mood == "surprised" else 1.0
        self.lids.shape(
            way("M", -w - 2, 1, "C", -w, -1.25 * h * up, w, -1.25 * h * up, w + 2, 1, "C", w, 1.5 * h * up, -w, 1.5 * h * up,
                -w - 2, 1, "z"), self.lids.gradient(self.shade(0.1), self.shade(0.2)))
        self.lids.curve(way("M", -w, h * 0.3 - 2, "Q", 0, h * 0.3 + 8, w, h * 0.3 - 2), INK, 3.4 if lash else 2.8)

    def _brow(self, thick, colour):
        inner, outer, arch = {"glad": (-27, -25, 8), "worried": (-33, -20, 2), "surprised": (-37, -34, 10)}[self.mood]
        middle = (inner + outer) / 2 - arch
        self.shape(
            way("M", -13, inner + thick * 0.55, "Q", 0, middle + thick * 0.9, 15, outer, "Q", 0, middle - thick * 0.5, -13,
                inner - thick * 0.45, "Q", -16, inner, -13, inner + thick * 0.55, "z"), colour, 1, colour, 1.4)

    # Noses, around their tip

    def _nose(self, data, red, shine):
        tone = mix(self.skin, "#ff6a50", red)
        self.shape(data, self.gradient(light(tone, 1.12), tone, light(tone, 0.82), radial=(0.35, 0.3, 0.85)))
        self.ellipse(*shine, "#ffffff", 0.45)

    def _button_nose(self):
        self._nose("M-7.5 0C-7.5 -7.7 7.5 -7.7 7.5 0C7.5 7.7 -7.5 7.7 -7.5 0z", 0.16, (-2, -2.4, 2.6, 1.7))

    def _snub_nose(self):
        self._nose("M-9 2Q-8 -7 0 -7Q8 -7 9 2Q0 9 -9 2z", 0.2, (-2, -3, 3, 2))

    def _fine_nose(self):
        self._nose("M-2 -17Q3 -17 4 -8Q8 1 3 5Q-5 6 -6 1z", 0.12, (-1, -1, 2.2, 2.4))

    def _long_nose(self):
        self._nose("M-4 -24Q3 -26 5 -18L10 3Q9 11 0 10Q-9 10 -7 2z", 0.14, (-1, 1, 3, 4))

    def _broad_nose(self):
        self._nose("M-3 -16Q4 -18 5 -10Q14 -3 13 3Q8 9 0 8Q-10 9 -13 3Q-13 -3 -5 -9z", 0.1, (-2, -2, 4, 2.6))

    def _bulb_nose(self):
        for x in (-9, 9):
            self._nose(f"M{x - 6.5} 3C{x - 6.5} -4 {x + 6.5} -4 {x + 6.5} 3C{x + 6.5} 10 {x - 6.5} 10 {x - 6.5} 3z", 0.22,
                       (x, 0, 1, 1))
        self._nose("M-12 0C-12 -14.5 12 -14.5 12 0C12 14.5 -12 14.5 -12 0z", 0.26, (-4, -5, 4, 2.8))

    # Mouths, around the middle of their upper edge

    def _mouth(self, data, lips, tongue, teeth):
        self.shape(data, MOUTH, 1, lips, 3 if lips else 0)
        with self.inside(data):
            self.ellipse(*tongue, TONGUE)
            self.shape(teeth, TEETH)

    def _open_mouth(self, lips):
        self._mouth("M-25 -4Q0 6 25 -4C24 24 -24 24 -25 -4z", lips, (1, 21, 14, 9), "M-26 -7H26V-1Q0 10 -26 -1z")

    def _small_mouth(self, lips):
        self._mouth("M-16 -2Q0 4 16 -2C15 17 -15 17 -16 -2z", lips, (0, 15, 9, 7), "M-18 -5H18V0Q0 6 -18 0z")

    def _grin_mouth(self, lips):
        data = "M-22 -2Q4 5 26 -8C24 14 -10 18 -22 -2z"
        self.shape(data, TEETH, 1, lips or self.shade(0.8), 2.6)
        with self.inside(data):
            self.shape("M-26 9Q0 7 26 4V20H-26z", "#dfe3ee")

    def _closed_mouth(self, lips):
        self.shape("M-22 -3Q0 12 22 -3Q0 18 -22 -3z", lips or self.shade(0.83))
        for side in (-1, 1):
            self.curve(f"M{side * 22} -6q{side * 4} 3 {side * 2} 7", self.shade(0.48), 2.4, 0.7)

    def _worried_mouth(self, lips):
        self.shape("M-15 7Q-7 -5 2 -2Q11 -1 16 6Q8 6 1 5Q-7 4 -15 7z", lips or mix(self.skin, "#5a141c", 0.62))
        self.curve("M-7 13Q1 10 8 13", self.shade(0.45), 2.6, 0.6)

    def _surprised_mouth(self, lips):
        self._mouth("M-11.5 7a11.5 14 0 1 0 23 0a11.5 14 0 1 0 -23 0z", lips, (0, 21, 10, 8),
                    "M-8 -11H8V-7Q8 -4 5 -4H-5Q-8 -4 -8 -7z")

    # What grows or runs on a face

    def moustache(self, colour, wide=36, curl=0, thick=13, y=35):
        """With `curl` its ends turn up."""
        for side in (-1, 1):
            with self.group(self.turn * 1.3, y, flip=side < 0):
                self.shape(
                    way("M", -1, -thick * 0.5, "C", wide * 0.4, -thick * 0.9, wide * 0.75, -thick * 0.1, wide, 2 - curl, "C",
                        wide * 0.9, thick * 0.9, wide * 0.35, thick * 1.25, -1, thick * 0.35, "z"),
                    self.gradient(light(colour, 1.2), colour, light(colour, 0.8), angle=60))
                if curl:
                    self.curve(f"M{wide - 3} {3 - curl}q9 -2 7 -10q-4 -5 -7 0", colour, 4.5)

    def beard(self, colour, long=0):
        """From ear to ear, around the mouth."""
        edge, low = max(x for x, y in self.outline), max(y for x, y in self.outline) + 12 + long
        self.shape(
            way("M", -edge - 2, 2, "C", -edge - 8, low * 0.55, -edge * 0.75, low, 2, low, "C", edge * 0.75, low, edge + 8,
                low * 0.55, edge + 2, 2, "C", edge - 6, 26, edge - 16, 34, 40, 30, "C", 24, 24, -20, 24, -36, 30, "C",
                16 - edge, 34, 6 - edge, 26, -edge - 2, 2, "z"),
            self.gradient(light(colour, 1.22), colour, light(colour, 0.78), angle=50))
        for x, y in ((-34, 56), (-14, 68), (8, 70), (30, 60), (-46, 40), (46, 42)):
            self.curve(f"M{x} {y}q3 8 {-x * 0.12:.1f} {13 + long * 0.3:.0f}", light(colour, 0.72), 3, 0.5)

    def drop(self, x, y):
        """Of sweat."""
        with self.group(x, y):
            self.shape("M0 -11C3 -4 7 0 6 5C4 11 -4 11 -6 5C-7 0 -3 -4 0 -11z", self.gradient("#d8f3ff", "#5bb8f0"))
            self.ellipse(-2, 3, 1.6, 2.6, "#ffffff", 0.8)
