"""The chest that stands on land for sale. Its lid opens over seven frames."""

from chests import treasure
from colours import *
from sprites import add
from world import Lot


def chest(opened):
    lot = Lot()
    lot.shadow(0.22, 0.3, 0.78, 0.7, 24)
    x, y = lot.at(0.5, 0.5)
    lot.place(treasure.drawn("wooden", 0.22, opened, about_y=45, about_x=-30), round(x), round(y))
    return lot


for frame in range(7):
    lot = chest(frame * 17)
    lot.reach([(-34, -84), (34, 0)])
    add(f"chest/wooden-{frame:02}", lot)

raft = Lot()
x, y = raft.at(0.5, 0.5)
raft.ellipse(x, y + 4, 40, 17, WHITE, 0.5)
raft.box(0.14, 0.2, 0.86, 0.8, 5, "#b9793f", base=-3, texture="planks", shadow=False)
add("chest/raft", raft)

lot = chest(0)
for share in (0.3, 0.72):
    a, b = lot.at(0.5 - 0.27, 0.5 + 0.2, 3 + 20 * share), lot.at(0.5 + 0.28, 0.5 + 0.2, 3 + 20 * (1 - share))
    lot.line([a, b], "#5f7187", 3.4)
    lot.line([a, b], "#c4d0dc", 1.4)
add("chest/locked-land", lot)
