"""The land and what lies around it."""

from functools import partial

import plants
from backgrounds import emblems, litter, traces
from landscape import Character
from sights import CORAL, FISH, SAILBOAT, TURTLE, islet, stack

PALMS = [plants.palm, partial(plants.palm, lean=-9), plants.bush]

CHARACTERS = {
    "EventIsland03": Character(
        deep="#0f9cc4", shallow="#8df5dc", beach="#fff3cf", sand="#f5d78f", cliff="#b98a62", grass="#6fcf62", shelf=12,
        sights=((75, 5, islet(280, 24, PALMS, crown=emblems.sight("skull-rock", 1.3))), (160, 3, islet(200, 60, PALMS, tiers=2)),
                (215, 3, islet(150, 8, PALMS, "b")), (330, 3, islet(160, 10, PALMS))),
        scattered=((stack(60, 80, "#6b6478"), 9, 3, 9), (CORAL, 40, 1.8, 7), (TURTLE, 5, 2, 7), (FISH, 14, 2, 9), (SAILBOAT, 4, 6, 16)),
        carpets=(("s", "#8fcf62", 0.35),),
        traces=((14, 12, traces.treasure_trail),),
        litter=(("s", 0.3, litter.doubloons), ("s", 0.4, litter.seashells))),
}
