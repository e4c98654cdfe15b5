"""The land and what lies around it."""

from backgrounds import litter, traces
from landscape import Character
from sights import STAR, crystals, peaks

CHARACTERS = {
    "M2M_EventIsland01": Character(
        deep="#5c2a4a", shallow="#b8553f", foam="#c96a4a", beach="#d98052", rock="#e8935f", cliff="#a8452f", cliff_height=52, shelf=8,
        sights=((42, 2, peaks(300, 330, "#c2603f", "#f5d0b8")), (138, 2, peaks(260, 260, "#b8553f")),
                (215, 2, crystals("#b98cf5")), (325, 2, peaks(170, 150, "#c2603f"))),
        scattered=((peaks(60, 60, "#b8553f"), 22, 3, 14), (crystals("#b06ff0"), 6, 3, 10), (STAR, 60, 7, 30)),
        carpets=(("r", "#c2603f", 0.25), ("r", "#f5b98a", 0.5),),
        traces=((24, 24, traces.landing_site),),
        litter=(("r", 0.6, litter.craters),)),
}
