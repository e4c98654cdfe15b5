"""Small things that turn: vehicles built of blocks, drawn for each of eight headings.

Places on a model are (x, y, z): x forwards and y to the right in tiles, z upwards in units; the middle of its ground is (0, 0, 0).
"""

import math

from colours import SHADOW, light
from sprites import add
from world import Lot

# The order in which the game numbers headings, with the angle from +u towards +v.
HEADINGS = {"sw": 90, "w": 135, "nw": 180, "n": 225, "ne": 270, "e": 315, "se": 0, "s": 45}
# What drives straight up or down the picture shows a little of its side: from exactly ahead or behind, a bus is a tower.
DRIVEN = HEADINGS | {"n": 205, "s": 25}
RED, GREEN, BLUE = "#ff0000", "#00ff00", "#0000ff"  # replaced by colours that the game chooses


class Model(Lot):
    def __init__(self, angle):
        super().__init__(0, 0)
        self.cos, self.sin = (round(f(math.radians(angle)), 6) for f in (math.cos, math.sin))
        self.colourable = False

    def shade(self, colour, brightness):
        """Like light, but the replaceable colours only become darker and stay pure."""
        if colour not in (RED, GREEN, BLUE):
            return light(colour, brightness)
        self.colourable = True
        return colour.replace("ff", f"{round(255 * min(1, brightness * 0.98)):02x}")

    def place(self, x, y, z=0.0):
        return self.at(x * self.cos - y * self.sin, x * self.sin + y * self.cos, z)

    def brightness(self, x, y, leans=False):
        """Of a wall that faces that way; None when it faces away from the viewer, unless it leans back enough to be seen."""
        u, v = x * self.cos - y * self.sin, x * self.sin + y * self.cos
        return 0.89 + 0.11 * (v - u) if leans or u + v > 0.05 else None

    def in_order(self, *parts):
        """Draws the parts, given from tail to nose, so that the nearest comes last."""
        for part in parts if self.brightness(1, 0) else reversed(parts):
            part()

    def ground(self, length, width):
        corners = [(length / 2, width / 2), (-length / 2, width / 2), (-length / 2, -width / 2), (length / 2, -width / 2)]
        self.polygon([(px + 3, py + 1) for px, py in (self.place(x * 1.05, y * 1.1) for x, y in corners)], SHADOW, 0.26)

    def block(self, x0, x1, width, low, high, colour, lean=0.0, front=0.0, top=None, tumble=0.0):
        """A block from x0 to x1; its front and back may lean inwards, its sides tumble home."""
        half = width / 2
        bottom = [(x1, half), (x0, half), (x0, -half), (x1, -half)]
        roof = [(x1 - front, half - tumble), (x0 + lean, half - tumble), (x0 + lean, -half + tumble),
                (x1 - front, -half + tumble)]
        for side, (x, y) in enumerate(((0, 1), (-1, 0), (0, -1), (1, 0))):
            a, b = side, (side + 1) % 4
            face = [
                self.place(*bottom[a], low),
                self.place(*bottom[b], low),
                self.place(*roof[b], high),
                self.place(*roof[a], high)]
            if _faces_viewer(face):
                self.polygon(face, self.shade(colour, self.brightness(x, y, leans=True)))
        self.polygon([self.place(*corner, high) for corner in roof], self.shade(top or colour, 1.1))

    def on_side(self, x0, x1, width, low, high, colour, tumble=0.0):
        """A stripe or window on the long side that can be seen."""
        for y in (1, -1):
            tone = self.brightness(0, y)
            if tone:
                half = width / 2 + 0.002
                self.polygon([
                    self.place(x0, y * half, low),
                    self.place(x1, y * half, low),
                    self.place(x1, y * (half - tumble), high),
                    self.place(x0, y * (half - tumble), high)], self.shade(colour, 0.5 + tone / 2))

    def on_end(self, x, width, low, high, colour, shift=0.0, lean=0.0):
        """The same on the front (x above 0) or back."""
        tone = self.brightness(math.copysign(1, x), 0)
        if tone:
            inner = x - math.copysign(lean, x)
            self.polygon([
                self.place(x, shift - width / 2, low),
                self.place(x, shift + width / 2, low),
                self.place(inner, shift + width / 2, high),
                self.place(inner, shift - width / 2, high)], self.shade(colour, 0.5 + tone / 2))

    def wheels(self, places, width, radius=3.4, hub="#c9d3de"):
        for y in (-1, 1):
            if self.brightness(0, y):
                for x in places:
                    for size, colour, out in ((1, "#333d50", 0.004), (0.48, hub, 0.006)):
                        circle = [(x + radius * size / 56 * math.cos(math.tau * k / 14),
                                   radius + radius * size * math.sin(math.tau * k / 14)) for k in range(14)]
                        self.polygon([self.place(px, y * (width / 2 + out), pz) for px, pz in circle], colour)

    def lamps(self, x, width, z, colour, radius=1.5):
        if self.brightness(math.copysign(1, x), 0):
            for y in (-1, 1):
                self.circle(*self.place(x, y * width / 2, z), radius, colour)


def _faces_viewer(corners):
    """Whether corners that run clockwise around a face from outside do so in the picture too."""
    return sum(x0 * y1 - x1 * y0 for (x0, y0), (x1, y1) in zip(corners, corners[1:] + corners[:1])) > 0.5


def vehicle(recipe, has_cards=True):
    """Draws the vehicle of its name for all headings: agent/NAME-sw and so on, and card/NAME-sw, which is finer."""
    name = recipe.__name__.replace("_", "-")
    for heading, angle in DRIVEN.items():
        model = Model(angle)
        recipe(model)
        add(f"agent/{name}-{heading}", model, colourable=model.colourable)
        if has_cards:
            add(f"card/{name}-{heading}", model, colourable=model.colourable, atlas="cards")
    return recipe


def wagon(recipe):
    """The same for a part of a train, which no card shows."""
    return vehicle(recipe, has_cards=False)
