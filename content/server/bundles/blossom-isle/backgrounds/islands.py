"""The land and what lies around it."""

from functools import partial

import plants
from backgrounds import emblems, litter, traces
from landscape import Character
from sights import FISH, MIST, SAILBOAT, islet, stack

BLOSSOM = [plants.cherry, partial(plants.cherry, colour="#fbd6e2"), partial(plants.cherry, colour="#f0a9c3")]

CHARACTERS = {
    "GPEI_EventIsland01": Character(
        deep="#3fa6cf", shallow="#a5efe2", beach="#fde9dc", grass="#a2dc7c", cliff="#b5a9b8", cliff_height=36,
        flowers=("#ff9ec4", "#ffd6e6", "#ffffff"),
        sights=((90, 3, islet(330, 26, BLOSSOM, crown=emblems.sight("old-cherry", 1.4))), (0, 6, islet(180, 70, BLOSSOM, tiers=2)),
                (180, 5, islet(200, 44, BLOSSOM, tiers=2)), (275, 3, islet(150, 30, BLOSSOM))),
        scattered=((stack(56, 90, "#8fb08a"), 9, 3, 9), (FISH, 22, 2, 9), (MIST, 8, 6, 20), (SAILBOAT, 3, 6, 16)),
        carpets=(("g", "#ffb9d3", 0.3), ("g", "#ffe0ec", 0.75),),
        traces=((32, 28, traces.raked_garden),),
        litter=(("g", 0.8, litter.petals),)),
}
