"""People that talk to the player, seen to the waist. They stand on (160, 420), and have room for their arms from -20 to 340.

A recipe draws from the back to the front: what hangs behind the body, the arms as far as the elbow, neck, body and clothes,
the head, and the forearms where they belong.
"""

import math

from colours import light
from faces import MOODS, Face, way
from sprites import add

FOOT = 160, 420


class Figure(Face):
    """`at`, `tilt` (when glad, worried and surprised) and `size` place the head: `with f.on_head():` draws there."""

    def __init__(self, mood, skin, head, hair="#7a4526", eyes="#5a8f4a", at=(160, 168), tilt=(0, 0, 0), size=1.0, turn=4):
        super().__init__(mood, skin, head, hair, eyes, turn)
        self.at, self.tilt, self.size = at, tilt[MOODS.index(mood)], size

    def on_head(self):
        return self.group(*self.at, self.tilt, self.size)

    def neck(self, width=17, base=268):
        x, top = self.at[0], self.at[1] + 30
        self.shape(
            way("M", x - width, top, "H", x + width, "L", 160 + width, base - 10, "Q", 172 + width, base, 160, base + 12,
                "Q", 148 - width, base, 160 - width, base - 10, "z"),
            self.gradient(self.shade(0.5), self.shade(0.42), self.shade(0.12)))

    def torso(self, colour, wide=58, top=262, waist=None, belly=0):
        """Chest and belly, down to the lower edge."""
        waist = waist or wide - 6
        half = lambda side: [
            160 + side * d
            for d in (waist + belly, waist + belly * 1.4, wide + 4 + belly * 0.8, wide, wide + 2, wide - 8, 26)
        ]
        a, b = half(-1), half(1)
        self.shape(
            way("M", a[0], 430, "C", a[1], 376, a[2], 350, a[3], top + 44, "C", a[4], top + 22, a[5], top + 10, a[6], top,
                "Q", 160, top - 8, b[6], top, "C", b[5], top + 10, b[4], top + 22, b[3], top + 44, "C", b[2], 350, b[1], 376,
                b[0], 430, "z"), self.shaded(colour, 20, 0.85))

    def both_sides(self, left, right):
        """Draws twice, `for tone in f.both_sides(1.08, 0.84):`, with x from the middle of the body outwards."""
        for side, tone in ((-1, left), (1, right)):
            with self.group(160, 0, flip=side < 0):
                yield tone

    # Arms

    def arm(self, side, elbow, wrist, colour, hand="relaxed", turn=None, thick=20, thin=14, shoulder=(52, 292), **more):
        """Begins behind the body, on the left for side -1. Its front is drawn later, by what this returns: forearm and hand.

        The hand goes on from the forearm unless it has a `turn`. The shoulder lies so far from the middle, and so far down."""
        middle = (thick + thin) / 2
        self._bone((160 + side * shoulder[0], shoulder[1], thick), (*elbow, middle), self._cloth(colour, side))
        return lambda: self._forearm(side, elbow, wrist, colour, hand, turn, middle, thin, **more)

    def arms(self, elbow, wrist, colour, hand, turn, **more):
        """Both, doing the same; the places are those of the right one."""
        place = lambda side, x, y: (160 + side * (x - 160), y)
        return [self.arm(side, place(side, *elbow), place(side, *wrist), colour, hand, side * turn, **more) for side in (-1, 1)]

    def _forearm(self, side, elbow, wrist, colour, hand, turn, thick, thin, cuff=None, bare=0, flip=None, hold=None,
                 glove=None):
        """`bare` is the share without a sleeve. `hold` draws what lies in the hand, below the fingers."""
        (ex, ey), (wx, wy) = elbow, wrist
        along, reach = math.atan2(wy - ey, wx - ex), math.dist(elbow, wrist)
        sleeve = reach * (1 - bare) if bare else reach - thin + 5
        if hold:
            hold()
        if bare:
            self._bone((ex, ey, thin), (wx, wy, thin - 4), self._cloth(self.skin, side))
        skin, self.skin = self.skin, glove or self.skin
        self.hand(hand, wx, wy, math.degrees(along) + 90 if turn is None else turn, side > 0 if flip is None else flip)
        self.skin = skin
        end = ex + sleeve * math.cos(along), ey + sleeve * math.sin(along)
        self._bone((*elbow, thick), (*end, thin), self._cloth(colour, side))
        if cuff:
            with self.group(*end, math.degrees(along)):
                self.curve(way("M", 5, thin + 0.5, "Q", 11, 0, 5, -thin - 0.5), cuff, 8)

    def _bone(self, first, last, fill):
        """Two circles (x, y, radius) and all between them."""
        (ax, ay, ar), (bx, by, br) = first, last
        along = math.atan2(by - ay, bx - ax)
        lean = math.acos(max(-1, min(1, (ar - br) / max(math.hypot(bx - ax, by - ay), 0.1))))
        edge = lambda x, y, r, angle: (x + r * math.cos(angle), y + r * math.sin(angle))
        self.shape(
            way("M", *edge(*first, along + lean), "L", *edge(*last, along + lean), "A", br, br, 0, 0, 0,
                *edge(*last, along - lean), "L", *edge(*first, along - lean), "A", ar, ar, 0, 1, 0,
                *edge(*first, along + lean), "z"), fill)

    def _cloth(self, colour, side):
        """Of a limb; bare skin has its own shadow."""
        if colour == self.skin:
            return self.gradient(light(colour, 1.08), colour, self.shade(0.2 if side < 0 else 0.3), angle=30)
        return self.shaded(light(colour, 0.98 if side < 0 else 0.92), 30, 0.86)

    # Hands: the wrist at (0, 0), the fingers upwards, the thumb on the left

    def hand(self, kind, x, y, turn=0, flip=False):
        """open, relaxed, fist, point, thumb, or flat: held out with the palm up."""
        with self.group(x, y, turn, 1.12, flip):
            getattr(self, f"_{kind}_hand")()

    def _finger(self, x0, y0, x1, y1, width=9.5):
        self.curve(f"M{x0} {y0}L{x1} {y1}", self.shade(0.35), width + 1.6)
        self.curve(f"M{x0 - 0.5} {y0}L{x1 - 0.5} {y1 - 0.3}", self.skin, width - 0.8)

    def _palm(self, data, *folds):
        self.shape(data, self.gradient(light(self.skin, 1.08), self.skin, self.shade(0.19), angle=40))
        for fold in folds:
            self.curve(fold, self.shade(0.42), 1.8, 0.7)

    def _open_hand(self):
        for x0, x1, y1 in ((11, 18, -36), (5, 7.5, -43), (-2, -3.5, -43), (-8, -14, -36)):
            self._finger(x0, -18, x1, y1)
        self._finger(-9, -9, -23, -21)
        self._palm("M-10 4C-15 -8 -16 -18 -12 -25C-4 -29 8 -29 15 -25C18 -14 15 -4 10 4z")

    def _relaxed_hand(self):
        self._finger(-8, -9, -17, -22, 9)
        self._palm("M-10 4C-14 -8 -14 -20 -11 -32C-8 -42 6 -44 11 -35C16 -24 14 -6 10 4z", "M-4 -20V-36", "M3 -20V-38",
                   "M9 -20V-34")

    def _fist_hand(self):
        self._palm("M-10 4C-15 -6 -17 -20 -12 -27C-4 -32 8 -32 14 -26C18 -16 15 -4 10 4z", "M-5 -28V-17", "M2 -28V-17",
                   "M9 -28V-17")
        self._finger(-12, -12, 1, -11, 9)

    def _point_hand(self):
        self._finger(-7, -22, -9, -47)
        self._fist_hand()

    def _thumb_hand(self):
        self._finger(-6, -22, -8, -43, 11)
        self._palm("M-10 4C-15 -6 -17 -18 -13 -25C-4 -30 8 -30 15 -25C19 -16 16 -4 10 4z", "M1 -19H14", "M1 -12H14",
                   "M1 -5H14")

    def _flat_hand(self):
        self._finger(-4, -10, -17, -20, 9)
        self._palm("M-9 4C-13 -6 -10 -16 -6 -24L2 -44C5 -50 12 -48 12 -42C14 -28 14 -8 10 4z")


def cast(name, recipe, moods):
    """Adds somebody glad under the bare name, and in other moods, and beside each picture its closed eyes.

    All have their origin where the figure stands, so that the game can lay one over the other."""
    for mood in ("glad", *moods):
        figure, picture = recipe(mood), name if mood == "glad" else f"{name}-{mood}"
        figure.left, figure.top, figure.right, figure.bottom = -20, -10, 340, FOOT[1]  # what lies below is cut off
        add(picture, figure, (0.5, 0))
        add(f"{picture}-blink", placed_lids(figure))


def placed_lids(figure):
    """The closed eyes of the head, where it is as seen from the foot."""
    lids, turn = type(figure.lids)(), math.radians(figure.tilt)
    x, y = figure.at[0] - FOOT[0], figure.at[1] - FOOT[1]
    with lids.group(x, y, figure.tilt, figure.size):
        lids.shapes += figure.lids.shapes
    lids.gradients = figure.lids.gradients
    for px, py in ((px, py) for px in (-48, 56) for py in (-24, 24)):
        lids.reach([(x + figure.size * (px * math.cos(turn) - py * math.sin(turn)),
                     y + figure.size * (px * math.sin(turn) + py * math.cos(turn)))])
    return lids
