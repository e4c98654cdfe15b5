"""The event in the interface."""

from sprites import SPRITES
from themes import pictures
from themes.snow import Snow

pictures.draw("snowbell-bay", Snow(), SPRITES)
