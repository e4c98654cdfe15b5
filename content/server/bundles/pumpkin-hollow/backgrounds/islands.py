"""The land and what lies around it."""

from functools import partial

import plants
from backgrounds import emblems, litter, traces
from landscape import Character
from sights import MIST, SAILBOAT, islet, stack

AUTUMN = [partial(plants.tree, colour=colour) for colour in ("#f2783a", "#e2503b", "#ffb63d", "#b05fc4")]

CHARACTERS = {
    "EventIsland01": Character(
        deep="#4a62b8", shallow="#8fd0dc", beach="#f3d9a8", grass="#c4c957", cliff="#a86f52", cliff_height=38,
        flowers=("#f2783a", "#e2503b", "#ffb63d"),
        sights=((50, 4, islet(280, 50, AUTUMN, crown=emblems.sight("giant-pumpkin", 1.3))), (135, 5, islet(300, 56, AUTUMN, tiers=3)),
                (270, 5, islet(150, 36, AUTUMN)), (325, 5, islet(200, 40, AUTUMN))),
        scattered=((stack(58, 50), 8, 3, 9), (MIST, 12, 5, 20), (SAILBOAT, 2, 6, 16)),
        carpets=(("g", "#e8803a", 0.2), ("g", "#9a6fb0", 0.6),),
        traces=((11, 32, traces.straw_maze),),
        litter=(("g", 0.3, litter.pumpkins), ("g", 0.5, litter.maple_leaves))),
}
