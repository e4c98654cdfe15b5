"""The event in the interface."""

from sprites import SPRITES
from themes import pictures
from themes.blossom import Blossom

pictures.draw("blossom-isle", Blossom(), SPRITES)
