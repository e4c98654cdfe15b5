"""The treasure chests of the reward screen: those of the land, but as large as the moment."""

from sprites import SPRITES, add
from svg import Drawing

for name in ("wooden", "silver", "gold", "diamond"):
    for frame in range(7):
        drawing = Drawing()
        drawing.place(SPRITES[f"chest/{name}-{frame:02}"].drawing, 0, 0, 3.3)
        add(f"treasure-chest/{name}-{frame:02}", drawing)
