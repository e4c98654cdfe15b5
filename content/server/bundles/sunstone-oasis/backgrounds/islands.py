"""The land and what lies around it."""

from functools import partial

import plants
from backgrounds import emblems, litter, traces
from landscape import Character
from sights import FISH, SAILBOAT, islet, stack

PALMS = [plants.palm, partial(plants.palm, lean=-9), plants.cactus]

CHARACTERS = {
    "LEI_EventIsland01": Character(
        deep="#1c8fb8", shallow="#7fecd8", beach="#fdeec4", sand="#f2bf6f", cliff="#cf7445", grass="#9fd05a", cliff_height=40,
        sights=((42, 4, islet(340, 30, PALMS, "s", crown=emblems.sight("sun-stone", 1.4))), (138, 2, islet(260, 70, PALMS, "s", 3)),
                (218, 2, islet(170, 44, PALMS, "s", 2)), (322, 2, islet(170, 14, PALMS, "s"))),
        scattered=((stack(60, 90), 10, 3, 9), (FISH, 10, 2, 9), (SAILBOAT, 5, 6, 16)),
        carpets=(("s", "#e8954a", 0.35),),
        traces=((12, 24, traces.sun_mosaic),),
        litter=(("s", 0.15, litter.amber), ("s", 0.6, litter.dunes))),
}
