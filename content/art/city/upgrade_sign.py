"""The board in front of a building that tells its level, and the marks on the ground under the magnifying glass."""

from colours import *
from kit import moved, soft, star
from sprites import add
from svg import Drawing

HEIGHT = 22  # of the board's middle


def plate(drawing, colour):
    drawing.circle(0, -HEIGHT, 10.5, drawing.gradient(light(colour, 1.15), light(colour, 0.85)))
    return drawing


board = Drawing()
board.ellipse(3, 0, 8, 3.5, SHADOW, 0.28)
board.line([(0, 0), (0, -HEIGHT)], "#8a5a36", 3.4)
board.circle(0.8, 1 - HEIGHT, 12.5, "#b9a78c")
board.circle(0, -HEIGHT, 12.5, "#ffffff")
plate(board, "#f59a1e")
soft(board, moved(star(10, 0.6), 0, -HEIGHT), "#ffd23e")
add("sign/board", board)

add("sign/plate", plate(Drawing(), "#2f8fe0"))

arrow = plate(Drawing(), "#58b832")
arrow.polygon([(x, y - HEIGHT) for x, y in ((0, -7.5), (6.5, 0), (2.8, 0), (2.8, 6), (-2.8, 6), (-2.8, 0), (-6.5, 0))], "#ffffff")
add("sign/arrow", arrow)

for digit in range(10):
    drawing = Drawing()
    drawing.text(0, 5.2, str(digit), 17, "#ffffff", "#41506b", 2.4)
    add(f"sign/digit-{digit:02}", drawing)

# One tile seen from above, around its middle; twice as large, because it is shown on whole lots.
for name, opacity, rim in (("underlay", 0.92, 4), ("reach", 0.36, 1)):
    drawing = Drawing()
    half = 2 * 50 / 2 ** 0.5 - rim / 2
    drawing.rounded(-half, -half, 2 * half, 2 * half, 1.5 * rim, "#ececec", opacity)
    drawing.rounded(-half, -half, 2 * half, 2 * half, 1.5 * rim, "none", 1, "#ffffff", rim)
    add(f"ground/{name}", drawing)
