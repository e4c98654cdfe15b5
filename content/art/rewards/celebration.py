"""The gift box, whose lid flies off, and the star of a new level."""

import kit
from sprites import add
from svg import Drawing

box = Drawing()
box.rounded(0, 0, 240, 190, 18, box.gradient("#ff7f9f", "#e03a68"))
for row in range(4):
    for column in range(6 - row % 2):
        box.circle(20 + column * 40 + row % 2 * 20, 50 + row * 38, 7, "#ffffff", 0.35)
box.rounded(94, 0, 52, 190, 2, box.gradient("#fff2a8", "#f9b526"))
box.rounded(102, 0, 9, 190, 2, "#ffffff", 0.4)
box.rounded(0, 0, 240, 26, 10, "#8f1f45", 0.3)
box.rim("#8f1f45", 5)
add("gift/box", box)

lid = Drawing()
for flip in (1, -1):
    lid.blob([(140, 82), (140 + flip * 34, 16), (140 + flip * 92, 8), (140 + flip * 94, 62)],
             lid.gradient("#ffeb8f", "#f9b526"))
    lid.blob([(140 + flip * 22, 68), (140 + flip * 46, 36), (140 + flip * 72, 32), (140 + flip * 68, 56)], "#c77a10", 0.6)
lid.rounded(0, 80, 280, 62, 16, lid.gradient("#ffa3ba", "#f0527f"))
lid.rounded(12, 87, 256, 14, 7, "#ffffff", 0.3)
lid.rounded(112, 80, 56, 62, 2, lid.gradient("#fff2a8", "#ffc83a"))
lid.circle(140, 72, 22, lid.gradient("#fff6c0", "#f7b52c"))
lid.reach([(140, 4)])  # the loops swing above their points
lid.rim("#8f1f45", 5)
add("gift/lid", lid)


def plump_star(radius):
    corners = kit.star(radius, 0.5)
    return [(x * 1.3, y * 1.3) if index % 2 else (x, y) for index, (x, y) in enumerate(corners)]


star = Drawing()
star.polygon(plump_star(100), "#f9b526", line="#f9b526", width=26)
star.polygon(plump_star(96), "#ffe58a", line="#ffe58a", width=16)
star.polygon(plump_star(92), star.gradient("#7cd8f5", "#2a78d8"))
star.ellipse(-12, -36, 24, 12, "#ffffff", 0.3)
star.rim("#a3610a", 4)
add("level-up/star", star)
