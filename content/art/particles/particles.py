"""What flies, floats and fades: clouds, smoke, sparks, leaves, confetti; and the balloons that hang over buildings."""

from colours import *
from kit import moved, soft, star
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)


def particle(name, drawing):
    add(f"particle/{name}", drawing, MIDDLE)


def cloud(drawing, size, tones):
    drawing.rounded(-92 * size, -22 * size, 188 * size, 62 * size, 31 * size, tones[1])
    for dx, dy, r in ((-62, 4, 28), (64, 3, 30), (-32, -10, 38), (30, -16, 44), (0, 4, 30)):
        drawing.circle(dx * size, dy * size, r * size, tones[0])


for number, size in ((1, 1.0), (2, 1.35), (3, 0.8)):
    drawing = Drawing()
    cloud(drawing, size, ("#ffffff", "#e6f1f9"))
    add(f"world/cloud-{number}", drawing, MIDDLE)
    shadow = Drawing()
    shadow.ellipse(0, 0, 92 * size, 34 * size,
                   shadow.gradient(("#12304d", 0.3), ("#12304d", 0.18), ("#12304d", 0), radial=(0.5, 0.5, 0.5)))
    add(f"world/cloud-shadow-{number}", shadow, MIDDLE)

for name, colour in (("smoke", "#ffffff"), ("dust", "#e3cda6")):
    drawing = Drawing()
    for dx, dy, r in ((-7, 4, 11), (8, 5, 10), (0, -5, 13)):
        drawing.circle(24 + dx, 24 + dy, r,
                       drawing.gradient((light(colour, 1.2), 0.95), (light(colour, 0.94), 0.8), radial=True))
    particle(name, drawing)

for name, colour in (("spark", "#fff3a0"), ("spark-white", "#ffffff"), ("spark-violet", "#d9b0ff")):
    drawing = Drawing()
    drawing.circle(20, 20, 19, drawing.gradient((colour, 0.6), (colour, 0.15), (colour, 0), radial=(0.5, 0.5, 0.5)))
    drawing.polygon(moved(star(17, 0.16, 4), 20, 20), colour)
    drawing.circle(20, 20, 3.4, "#ffffff")
    particle(name, drawing)

drawing = Drawing()
soft(drawing, moved(star(12), 18, 18), drawing.gradient("#fff6b0", "#fbb41e"), "#e08a10", 3)
particle("star", drawing)

for name, colour in (("leaf", LEAF), ("leaf-autumn", ORANGE), ("petal", "#ffb3cf")):
    drawing = Drawing()
    drawing.path("M3 19C4 6 18 2 25 4C25 14 18 25 3 19z", drawing.gradient(light(colour, 1.25), light(colour, 0.85)))
    drawing.line([(4, 19), (19, 9)], light(colour, 0.7), 1.2)
    particle(name, drawing)

for name, colour in (("red", CORAL), ("yellow", GOLD), ("green", GREEN), ("blue", BLUE), ("violet", VIOLET), ("pink", PINK)):
    drawing = Drawing()
    drawing.rounded(0, 0, 9, 14, 2, drawing.gradient(light(colour, 1.2), light(colour, 0.9)))
    particle(f"confetti-{name}", drawing)

drawing = Drawing()
drawing.circle(10, 10, 9, drawing.gradient(("#ffffff", 1), ("#ffffff", 0.7), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))
particle("snowflake", drawing)
drawing = Drawing()
drawing.line([(3, 0), (0, 26)], "#d9f0fb", 1.8, 0.7)
particle("rain", drawing)

# Both are drawn much larger than they are.
drawing = Drawing()
drawing.ellipse(0, 0, 90, 30, drawing.gradient(("#ffffff", 0.9), ("#ffffff", 0.45), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))
add("world/haze", drawing, MIDDLE)
drawing = Drawing()
drawing.polygon([(-16, -16), (16, -16), (16, 16), (-16, 16)], "#ffffff")
add("world/veil", drawing, MIDDLE)

for frame in range(4):
    drawing = Drawing()
    lift = (-5, -1, 4, 0)[frame]
    drawing.path(f"M0 {12 + lift}Q9 {4 + lift * 0.4} 17 13Q25 {4 + lift * 0.4} 34 {12 + lift}", "none", 1, "#ffffff", 3.4)
    drawing.ellipse(17, 14, 4, 2.6, "#ffffff")
    drawing.left, drawing.top, drawing.right, drawing.bottom = -2, 0, 36, 22
    add(f"world/gull-{frame:02}", drawing, MIDDLE)

# Balloons over buildings: the tip stands on the roof, the icon goes into the middle of the round part.
for name, rim, body in (("white", "#b9cfe2", ("#ffffff", "#edf4fa")), ("green", "#2f7d1c", ("#a9e873", "#57b532")),
                        ("blue", "#1c5ba6", ("#7cc7f7", "#2a86dc")), ("gold", "#b9770c", ("#ffeb95", "#f9b52f"))):
    balloon = Drawing()
    balloon.ellipse(37, 94, 11, 4, SHADOW, 0.25)
    shape = "M37 92C32 80 24 76 16 70A35 35 0 1 1 58 70C50 76 42 80 37 92z"
    balloon.path(shape, rim, 1, rim, 3)
    balloon.path(shape, balloon.gradient(*body))
    balloon.path("M9 33A30 30 0 0 1 38 10", "none", 0.75, "#ffffff", 4)
    add(f"balloon/{name}", balloon, (0.5, 0.04))

# The ground of landmarks: a soft glow over the tiles that they help.
glow = Drawing()
glow.ellipse(0, 0, 150, 75, glow.gradient(("#c79bff", 0.85), ("#b07cf5", 0.4), ("#b07cf5", 0), radial=(0.5, 0.5, 0.5)))
add("world/boost-glow", glow, MIDDLE)
