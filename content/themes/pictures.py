"""What an event's bundle brings for the interface, put together from its theme and its buildings."""

from colours import light
from figure import cast
from kit import moved, star
from sprites import add
from svg import Drawing
from world import Lot

MIDDLE = (0.5, 0.5)


def icon(draw):
    d = Drawing()
    draw(d)
    d.reach([(2, 2), (78, 78)])
    return d


def framed(d, width, height):
    """What reaches beyond the frame is cut off."""
    d.left, d.top, d.right, d.bottom = 0, 0, width, height
    return d


def stand(d, building, x, y, tall):
    """As large as fits the height, with its front corner on the place."""
    d.place(building, x, y, tall / max(building.bottom - building.top, building.right - building.left))


def sparkles(d, places):
    for x, y, r in places:
        d.polygon(moved(star(r, 0.28, 4), x, y), "#ffffff", 0.9)


def heap(piece):
    d = Drawing()
    for x, y, size in ((38, 0, 0.95), (0, 40, 0.95), (76, 40, 0.95), (30, 54, 1.15)):
        d.place(piece, x, y, size)
    sparkles(d, ((20, 28, 12), (136, 26, 9)))
    return d


def landscape(theme, width, height):
    d = Drawing()
    d.rounded(0, 0, width, height, 0, d.gradient(*theme.sky, theme.sky[1]))
    for radius, opacity in ((0.19, 0.14), (0.15, 0.22), (0.11, 1)):
        d.circle(width * 0.86, height * 0.3, height * radius, "#fff8d8", opacity)
    sparkles(d, [(width * (k * 0.618 % 1), height * 0.45 * (k * 0.414 % 1), height / 70 * (1 + k % 2)) for k in range(1, 17)])
    for x, top, tone in ((0.15, 0.56, 0.8), (0.9, 0.6, 0.88), (0.5, 0.7, 1.0)):
        d.ellipse(width * x, height * (top + 0.5), width * 0.62, height * 0.5, d.gradient(light(theme.ground, tone), theme.ground))
    return d


def island(theme, buildings):
    d = Drawing()
    d.ellipse(200, 226, 196, 62, theme.water, 0.8)
    d.ellipse(200, 224, 176, 52, light(theme.paving, 0.8))
    d.ellipse(200, 212, 176, 54, theme.ground)
    for role, x, y, tall in (("hall-3", 200, 232, 225), ("small-home-3", 96, 246, 125), ("middle-shop-3", 300, 252, 145)):
        stand(d, buildings(role), x, y, tall)
    sparkles(d, ((60, 80, 16), (340, 56, 13), (110, 30, 9)))
    return d


def banner(theme):
    d, trees = Drawing(), Lot(0, 0)
    d.rounded(2, 2, 250, 66, 18, d.gradient(*theme.sky, theme.ground), 1, "#ffffff", 4)
    theme.plant(trees, 0, 0, 1)
    for x, size in ((24, 0.6), (228, 0.6)):
        d.place(trees, x, 60, size)
    return framed(d, 254, 70)


def button(theme, building):
    d = Drawing()
    d.circle(76, 79, 72, light(theme.colours[0], 0.6))
    d.circle(76, 75, 72, d.gradient("#fff0a0", "#f0a020"))
    d.circle(76, 75, 64, d.gradient(*theme.sky))
    stand(d, building, 76, 132, 126)
    return framed(d, 152, 152)


def panel(building, piece):
    d = Drawing()
    stand(d, building, 100, 196, 190)
    d.place(heap(piece), 112, 104, 0.62)
    return d


def draw(bundle, theme, drawn, without=()):
    """`drawn` are the bundle's sprites so far; `without` are pictures that its settings don't name."""
    buildings = lambda role: drawn[f"city/{theme.name}-{role}"].drawing
    coin = icon(theme.coin)
    pictures = {"cash": coin, "cash-heap": heap(coin), "button": button(theme, buildings("hall-2")), "banner": banner(theme),
                "earning": panel(buildings("middle-shop-2"), coin), "island": island(theme, buildings)}
    if hasattr(theme, "points"):
        points = icon(theme.points)
        pictures |= {"points": points, "points-heap": heap(points), "scoring": panel(buildings("large-home-3"), points)}
    for name, drawing in pictures.items():
        if name not in without:
            add(f"{bundle}/{name}", drawing, MIDDLE)
    cast(f"{bundle}/host", theme.host, theme.moods)
