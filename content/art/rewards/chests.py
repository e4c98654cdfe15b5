"""The treasure chests as large as the shop shows them."""

from chests import treasure
from sprites import add
from svg import Drawing

for name in treasure.KINDS:
    d = Drawing()
    d.ellipse(4, 26, 126, 34, d.gradient(("#1d1020", 0.5), ("#1d1020", 0.4), ("#1d1020", 0), radial=(0.5, 0.5, 0.5)))
    d.place(treasure.drawn(name, 1), 0, 0)
    d.reach([(d.left, d.top - 12), (d.right, d.bottom + 8)])  # it mostly stands between two lines of text
    add(f"treasure-chest/{name}", d, (0.5, 0.5))
