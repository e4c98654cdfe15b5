"""The treasure chests as one sees them among the currencies, and the colours of the large ones that open."""

from chests import treasure
from portrait import image
from solids import palette
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)

for name, kind in treasure.KINDS.items():
    icon, chest = Drawing(), treasure.drawn(name, 0.31, rim=(kind.rim, 2))
    icon.place(chest, 40 - round((chest.left + chest.right) / 2), 40 - round((chest.top + chest.bottom) / 2))
    icon.reach([(2, 2), (78, 78)])
    add(f"currency/{name}-treasure-chest", icon, MIDDLE)
    add(f"treasure-chest/{name}-tones", image(palette(kind.tones)), MIDDLE)
