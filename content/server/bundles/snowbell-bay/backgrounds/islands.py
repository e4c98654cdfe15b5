"""The land and what lies around it."""

from functools import partial

import plants
from backgrounds import emblems, litter, traces
from landscape import Character
from sights import FLOE, STAR, WHALE, islet, stack

SNOWY = [partial(plants.pine, snow=True)]

CHARACTERS = {
    "EventIsland02": Character(
        deep="#2c56a8", shallow="#9fe0f2", beach="#cfe6f7", cliff="#8fc0e8", cliff_height=42,
        sights=((90, 3, islet(330, 36, SNOWY, "n", crown=emblems.sight("snow-bell", 1.4), sandy=False)),
                (160, 3, stack(200, 220, "#cfeafa", "#ffffff")), (305, 5, islet(190, 40, SNOWY, "n", sandy=False)), (240, 4, WHALE)),
        scattered=((FLOE, 80, 3, 18), (STAR, 70, 6, 30)),
        carpets=(("n", "#9fd8f5", 0.3),),
        traces=((12, 40, traces.frozen_pond),),
        litter=(("n", 0.35, litter.footprints), ("n", 0.3, litter.ice))),
}
