"""The event in the interface."""

from sprites import SPRITES
from themes import pictures
from themes.oasis import Oasis

pictures.draw("sunstone-oasis", Oasis(), SPRITES)
