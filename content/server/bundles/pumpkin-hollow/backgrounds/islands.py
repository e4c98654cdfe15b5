"""The land and what lies around it."""

from functools import partial

import plants
from landscape import Character
from sights import MIST, SAILBOAT, WINDMILL, islet, stack

AUTUMN = [partial(plants.tree, colour=colour) for colour in ("#f2783a", "#e2503b", "#ffb63d", "#b05fc4")]

CHARACTERS = {
    "EventIsland01": Character(
        deep="#4a62b8", shallow="#8fd0dc", beach="#f3d9a8", grass="#c4c957", cliff="#a86f52", cliff_height=38,
        flowers=("#f2783a", "#e2503b", "#ffb63d"),
        sights=((50, 4, islet(260, 50, AUTUMN, tiers=2, crown=WINDMILL)), (135, 5, islet(300, 56, AUTUMN, tiers=3)),
                (270, 5, islet(150, 36, AUTUMN)), (325, 5, islet(200, 40, AUTUMN))),
        scattered=((stack(58, 50), 8, 3, 9), (MIST, 12, 5, 20), (SAILBOAT, 2, 6, 16))),
}
