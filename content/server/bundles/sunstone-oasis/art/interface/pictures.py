"""The event in the interface."""

from colours import light
from sprites import SPRITES, add
from svg import Drawing
from themes import pictures
from themes.oasis import Oasis


def podium():
    d = Drawing()
    for x, top, place, tone in ((4, 126, "2", "#b3c3d3"), (132, 144, "3", "#d98a4a"), (66, 100, "1", "#fbb91e")):
        d.rounded(x, top, 68, 196 - top, 7, d.gradient(tone, light(tone, 0.78)))
        d.rounded(x - 2, top - 4, 72, 14, 6, light(tone, 1.2))
        d.text(x + 34, top + 44, place, 36, "#ffffff", light(tone, 0.55), 5)
    d.place(pictures.icon(Oasis().points), 50, 0, 1.25)
    pictures.sparkles(d, ((32, 60, 14), (170, 44, 11), (176, 104, 8)))
    return d


pictures.draw("sunstone-oasis", Oasis(), SPRITES, without=["island"])
add("sunstone-oasis/podium", podium(), pictures.MIDDLE)
