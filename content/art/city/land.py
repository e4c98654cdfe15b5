"""Land that is for sale: its sign, on the island and in the interface, and the border before it."""

from colours import *
from sprites import add, building
from world import Lot


def sign(lot, u=0.5, v=0.5, rise=0.0, on_water=False):
    x, y = lot.at(u, v)
    if on_water:
        lot.ellipse(x, y + 3, 34, 14, WHITE, 0.5)
        lot.box(u - 0.3, v - 0.16, u + 0.3, v + 0.16, 5, "#b9793f", base=-3, texture="planks", shadow=False)
    else:
        lot.round_shadow(u, v, 13)
    for dx in (-15, 15):
        lot.line([(x + dx, y + dx * 0.25), (x + dx, y + dx * 0.25 - 40)], "#a9683a", 5)
    lot.polygon([(x - 24, y - 50), (x + 24, y - 38), (x + 24, y - 12), (x - 24, y - 24)], "#8a5a3a", line="#8a5a3a", width=5)
    lot.polygon([(x - 24, y - 51), (x + 24, y - 39), (x + 24, y - 14), (x - 24, y - 26)], lot.gradient("#f0c48a", "#d99a5f"),
                line="#e8b578", width=3)
    arrow = (0, -44), (13, -31), (5, -33), (5, -20), (-5, -22.5), (-5, -35.5), (-13, -37.5)
    swell = 1 + 0.25 * rise
    lot.polygon([(x + dx * swell, y - 30 - 6 * rise + (dy + 30) * swell) for dx, dy in arrow], "#5fbf4a", line=WHITE, width=2)
    if not on_water:  # stones at its feet, which lie on grass, snow and the dust of a planet alike
        for dx, dy, size in ((-20, 0, 4.6), (-13, 2.5, 3.2), (18, 7.5, 3.8)):
            lot.ellipse(x + dx, y + dy, size, size * 0.68, lot.gradient("#dedad2", "#9f9a93"))


@building
def expansion_sign(lot):
    sign(lot)


for ground in ("land", "water"):
    for frame, rise in enumerate((0, 0.45, 0.8, 1)):
        lot = Lot()
        sign(lot, rise=rise, on_water=ground == "water")
        add(f"sign/{ground}-{frame:02}", lot)

peg = Lot(0, 0)  # in the middle of an edge that runs along u
peg.strokes([[(-25, -11), (-12, -6), (0, 0.5), (12, 6), (25, 14)]], SHADOW, 2, 0.22)
peg.ellipse(1.5, 0.5, 5, 2.2, SHADOW, 0.3)
peg.path("M-25 -19.5Q-12 -10 0 -10.5Q12 -1 25 5.5", "none", 1, "#fff6dc", 1.8)
peg.rounded(-2.6, -14, 5.2, 14.5, 2, peg.gradient("#e0a266", "#ffe0b0", "#a9683a", angle=0))
peg.rounded(-2.6, -14, 5.2, 4.5, 2, CORAL)
add("ground/peg", peg)
