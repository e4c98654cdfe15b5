"""The event in the interface."""

from sprites import SPRITES
from themes import pictures
from themes.pirate import Pirate

pictures.draw("pirate-cove", Pirate(), SPRITES)
