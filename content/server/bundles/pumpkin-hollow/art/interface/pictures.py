"""The event in the interface."""

from sprites import SPRITES
from themes import pictures
from themes.pumpkin import Pumpkin

pictures.draw("pumpkin-hollow", Pumpkin(), SPRITES)
