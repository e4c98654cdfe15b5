"""A drawing that grows with what is drawn on it."""

import math
import re
import zlib

import outline


def number(value):
    return f"{value:.2f}".rstrip("0").rstrip(".")


class Drawing:
    """Collects shapes as SVG text, the gradients they use, and how far they reach."""
    def __init__(self):
        self.shapes = []
        self.gradients = {}
        self.left = self.top = math.inf
        self.right = self.bottom = -math.inf
        self.shift = 0, 0  # of the whole, once it's drawn; pictures that differ in nothing else are kept only once

    # Fills

    def gradient(self, *colours, angle=90, radial=False):
        """A fill that runs over the shape: downwards by default, from the upper left if radial.

        `radial` may also be the centre and radius (x, y, r) as shares of the shape.
        A colour may carry its opacity: ("#ffffff", 0.5).
        """
        stops = ""
        for index, colour in enumerate(colours):
            colour, opacity = colour if isinstance(colour, tuple) else (colour, 1)
            see_through = "" if opacity == 1 else f' stop-opacity="{opacity}"'
            stops += f'<stop offset="{number(index / (len(colours) - 1))}" stop-color="{colour}"{see_through}/>'
        if radial:
            x, y, r = (0.35, 0.3, 0.75) if radial is True else radial
            text = f'radialGradient cx="{x}" cy="{y}" r="{r}">{stops}</radialGradient>'
        else:
            x, y = math.cos(math.radians(angle)) / 2, math.sin(math.radians(angle)) / 2
            line = " ".join(f'{name}="{number(value)}"'
                            for name, value in (("x1", 0.5 - x), ("y1", 0.5 - y), ("x2", 0.5 + x), ("y2", 0.5 + y)))
            text = f"linearGradient {line}>{stops}</linearGradient>"
        name = f"g{zlib.crc32(text.encode()):08x}"
        self.gradients[name] = text.replace(" ", f' id="{name}" ', 1)
        return f"url(#{name})"

    # Shapes

    def reach(self, points, margin=0):
        for x, y in points:
            self.left, self.right = min(self.left, x - margin), max(self.right, x + margin)
            self.top, self.bottom = min(self.top, y - margin), max(self.bottom, y + margin)

    def path(self, data, fill="none", opacity=1, line=None, width=0, at=(0, 0), dash=None, holes=False):
        """A shape in SVG's path language, drawn from the place `at`. With `holes`, what lies inside twice stays empty."""
        extra = f' stroke-dasharray="{dash}"' * bool(dash) + ' fill-rule="evenodd"' * holes
        if at != (0, 0):
            extra += f' transform="translate({number(at[0])} {number(at[1])})"'
        self._shape(data, [(at[0] + x, at[1] + y) for x, y in outline.places(data)], fill, opacity, line, width, extra)

    def _shape(self, data, points, fill="none", opacity=1, line=None, width=0, extra=""):
        """The points tell how far the shape reaches."""
        self.reach(points, width / 2)
        style = f' fill="{fill}"'
        if line:
            style += f' stroke="{line}" stroke-width="{number(width)}" stroke-linejoin="round" stroke-linecap="round"'
        if opacity != 1:  # not "opacity", which costs a layer of the atlas's size for each shape
            style += f' {"fill-opacity" if fill != "none" else "stroke-opacity"}="{number(opacity)}"'
            style += f' stroke-opacity="{number(opacity)}"' if fill != "none" and line else ""
        self.shapes.append(f'<path d="{data}"{style}{extra}/>')

    def polygon(self, points, fill, opacity=1, line=None, width=0):
        """A closed shape with straight edges. Solid ones overlap their neighbours by a hair, so no seam shows."""
        if opacity == 1 and not line and "," not in fill:
            line, width = fill, 0.3
        self._shape(_line_through(points) + "z", points, fill, opacity, line, width)

    def line(self, points, colour, width, opacity=1):
        self._shape(_line_through(points), points, "none", opacity, colour, width)

    def blob(self, points, fill, opacity=1, line=None, width=0):
        """A closed shape that runs smoothly through the points."""
        data = f"M{number(points[0][0])} {number(points[0][1])}"
        count = len(points)
        for i in range(count):
            before, here, there, after = (points[(i + k) % count] for k in (-1, 0, 1, 2))
            first = [here[k] + (there[k] - before[k]) / 6 for k in (0, 1)]
            second = [there[k] - (after[k] - here[k]) / 6 for k in (0, 1)]
            data += "C" + " ".join(number(c) for c in (*first, *second, *there))
        self._shape(data + "z", points, fill, opacity, line, width)

    def ellipse(self, x, y, rx, ry, fill, opacity=1, line=None, width=0):
        data = (f"M{number(x - rx)} {number(y)}a{number(rx)} {number(ry)} 0 1 0 {number(2 * rx)} 0"
                f"a{number(rx)} {number(ry)} 0 1 0 {number(-2 * rx)} 0z")
        self._shape(data, [(x - rx, y - ry), (x + rx, y + ry)], fill, opacity, line, width)

    def circle(self, x, y, radius, fill, opacity=1, line=None, width=0):
        self.ellipse(x, y, radius, radius, fill, opacity, line, width)

    def rounded(self, x, y, width, height, radius, fill, opacity=1, line=None, line_width=0):
        """A rectangle with round corners."""
        r = min(radius, width / 2, height / 2)
        w, h = number(width - 2 * r), number(height - 2 * r)
        r, back = number(r), number(-r)
        data = (f"M{number(x + float(r))} {number(y)}h{w}a{r} {r} 0 0 1 {r} {r}v{h}a{r} {r} 0 0 1 {back} {r}"
                f"h-{w}a{r} {r} 0 0 1 {back} {back}v-{h}a{r} {r} 0 0 1 {r} {back}z")
        self._shape(data, [(x, y), (x + width, y + height)], fill, opacity, line, line_width)

    def text(self, x, y, text, size, fill, line=None, width=0, weight=800):
        """Centred lettering in the game's own font; only for pictures without words, such as numbers."""
        self.reach([(x - size * len(text) * 0.3, y - size * 0.8), (x + size * len(text) * 0.3, y + size * 0.1)], width)
        style = f'font-family="Baloo 2" font-weight="{weight}" font-size="{number(size)}" text-anchor="middle"'
        place = f'x="{number(x)}" y="{number(y)}"'
        if line:
            self.shapes.append(f'<text {place} {style} fill="{line}" stroke="{line}" '
                               f'stroke-width="{number(width)}" stroke-linejoin="round">{text}</text>')
        self.shapes.append(f'<text {place} {style} fill="{fill}">{text}</text>')

    def place(self, other, x, y, size=1.0, flip=False, opacity=1):
        """Puts another drawing here, with its origin at (x, y)."""
        across = -size if flip else size
        see_through = "" if opacity == 1 else f' opacity="{opacity}"'
        self.shapes += [
            f'<g transform="translate({number(x)} {number(y)}) scale({number(across)} {number(size)})"{see_through}>',
            *other.shapes, "</g>"]
        self.gradients |= other.gradients
        self.reach([(x + across * px, y + size * py) for px, py in ((other.left, other.top), (other.right, other.bottom))])

    def rim(self, colour, width, opacity=1):
        """Puts an even edge around everything drawn so far, as if it were one shape."""
        below = []
        for shape in self.shapes:
            own = re.search(r' stroke-width="([\d.]+)"', shape)
            filled = ' fill="none"' not in shape
            thickness = 2 * width + (float(own[1]) if own else 0)
            bare = re.sub(r' (fill|stroke|stroke-width|stroke-linejoin|stroke-linecap|fill-opacity|stroke-opacity)="[^"]*"',
                          "", shape)
            style = (f' fill="{colour if filled else "none"}" stroke="{colour}" stroke-width="{number(thickness)}" '
                     f'stroke-linejoin="round" stroke-linecap="round"')
            below.append(re.sub(r"^<(\w+)", lambda tag: tag[0] + style, bare))
        if opacity == 1:
            self.shapes = below + self.shapes
        else:
            self.shapes = [f'<g opacity="{opacity}">', *below, "</g>", *self.shapes]
        self.reach([(self.left, self.top), (self.right, self.bottom)], width)


def _line_through(points):
    return "M" + "L".join(f"{number(x)} {number(y)}" for x, y in points)
