"""The event in the interface."""

from colours import light
from kit import moved, star
from sprites import SPRITES, add
from svg import Drawing
from themes import pictures
from themes.blossom import LACQUER, PETALS, Blossom, flower
from world import Lot

pictures.draw("blossom-isle", Blossom(), SPRITES)


def gold_pass():
    d = Drawing()
    d.rounded(6, 30, 228, 156, 22, "#a8650a")
    d.rounded(6, 22, 228, 156, 22, d.gradient("#fff3b0", "#f8b62a", angle=60))
    d.rounded(18, 34, 204, 132, 14, "none", 0.85, "#ffffff", 4)
    d.polygon([(150, 24), (182, 24), (122, 176), (90, 176)], "#ffffff", 0.25)
    d.circle(82, 100, 50, d.gradient(light(LACQUER, 1.15), LACQUER), 1, "#fff6d8", 4)
    flower(d, 82, 100, 40, PETALS[2])
    for x in (152, 176, 200):
        d.polygon(moved(star(12), x, 80), "#fffbe8", 1, "#c27a10", 2)
    for y, width in ((106, 68), (124, 46)):
        d.rounded(142, y, width, 9, 4.5, "#c27a10")
    pictures.sparkles(d, ((224, 22, 20), (16, 176, 13)))
    return d


def meadow():
    """Calm in the middle, where rewards and cards stand. Wide screens don't show its top and bottom, nor tablets its sides."""
    d, tree = pictures.landscape(Blossom(), 640, 440), Lot(0, 0)
    Blossom().plant(tree, 0, 0, 1)
    for x, y, size in ((136, 266, 0.7), (510, 274, 0.7), (50, 288, 1.1), (590, 300, 1.2), (102, 352, 1.4), (544, 358, 1.5)):
        d.place(tree, x, y, size)
    return pictures.framed(d, 640, 440)


golden = pictures.button(Blossom(), SPRITES["city/blossom-hall-2"].drawing)
golden.place(gold_pass(), 66, 78, 0.35)
add("blossom-isle/meadow", meadow(), pictures.MIDDLE)
add("blossom-isle/pass", gold_pass(), pictures.MIDDLE)
add("blossom-isle/button-with-pass", pictures.framed(golden, 152, 152), pictures.MIDDLE)
