"""What flies, floats and fades: clouds, smoke, sparks, leaves, confetti; and the balloons that hang over buildings."""

import math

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

# The shadows of clouds lie on the ground, and are shown ten times as large: so their edges are soft.
for number, puffs in enumerate((((-52, 3, 20), (-28, -8, 27), (4, -12, 34), (36, -3, 27), (60, 5, 17), (-8, 10, 24), (24, 12, 20)),
                                ((-64, 4, 16), (-42, -4, 24), (-10, -6, 30), (16, 6, 24), (44, -8, 28), (70, 2, 16), (50, 10, 16)),
                                ((-40, 6, 22), (-16, -10, 30), (18, -6, 32), (44, 6, 20), (0, 14, 22))), 1):
    drawing = Drawing()
    for swell, opacity in ((5, 0.055), (2.5, 0.055), (0, 0.06)):
        layer = Drawing()
        for x, y, r in puffs:
            layer.ellipse(x, y * 0.6, r + swell, (r + swell) * 0.6, "#173cb0")
        drawing.place(layer, 0, 0, opacity=opacity)
    drawing.reach([(drawing.left, drawing.top), (drawing.right, drawing.bottom)], 2)
    add(f"world/cloud-shadow-{number}", drawing, MIDDLE)

# Mist lies in banks between the houses.
for number, puffs in enumerate((((-58, 2, 44, 13), (-16, -5, 56, 17), (36, 3, 52, 14), (4, 8, 60, 11)),
                                ((-40, 5, 56, 12), (10, -4, 50, 17), (56, 2, 40, 11))), 1):
    drawing = Drawing()
    for x, y, rx, ry in puffs:
        drawing.ellipse(x, y, rx, ry, drawing.gradient(("#ffffff", 0.62), ("#ffffff", 0.3), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))
    add(f"world/mist-{number}", drawing, MIDDLE)

# Drawn much larger than it is.
drawing = Drawing()
drawing.ellipse(0, 0, 90, 30, drawing.gradient(("#ffffff", 0.9), ("#ffffff", 0.45), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))
add("world/haze", drawing, MIDDLE)

# Rain leaves rings on the streets, and puddles that show the sky.
drawing = Drawing()
drawing.ellipse(0, 0, 15, 7.5, "none", 0.9, "#ffffff", 1.6)
drawing.ellipse(0, 0, 8, 4, "none", 0.6, "#ffffff", 1.2)
particle("ripple", drawing)
drawing = Drawing()
drawing.blob([(-30, 2), (-14, -8), (8, -6), (28, -9), (34, 2), (14, 9), (-10, 7)], drawing.gradient("#d8ecfa", "#8fb8dc"), 0.6)
drawing.blob([(-20, 0), (-6, -5), (8, -3), (2, 1)], "#ffffff", 0.5)
particle("puddle", drawing)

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

drawing = Drawing()
drawing.line([(12, 24), (12, 4), (22, 8)], "#3d4f8f", 3)
drawing.ellipse(8, 24, 5, 3.8, "#3d4f8f")
drawing.rim("#ffffff", 1.6)
particle("note", drawing)
drawing = Drawing()
drawing.path("M14 25C2 16 2 5 9 5C12 5 14 8 14 9C14 8 16 5 19 5C26 5 26 16 14 25z", drawing.gradient("#ff9fc4", "#ee4f86"))
particle("heart", drawing)
drawing = Drawing()
drawing.path("M8 2C12 9 14 12 14 16A6 6 0 0 1 2 16C2 12 4 9 8 2z", drawing.gradient("#e8fbff", "#7fd2f2"), 0.9)
particle("drop", drawing)

for name, colour in (("red", CORAL), ("yellow", GOLD), ("green", GREEN), ("blue", BLUE), ("violet", VIOLET), ("pink", PINK)):
    drawing = Drawing()
    drawing.rounded(0, 0, 9, 14, 2, drawing.gradient(light(colour, 1.2), light(colour, 0.9)))
    particle(f"confetti-{name}", drawing)

drawing = Drawing()
drawing.circle(10, 10, 9, drawing.gradient(("#ffffff", 1), ("#ffffff", 0.7), ("#ffffff", 0), radial=(0.5, 0.5, 0.5)))
particle("snowflake", drawing)
drawing = Drawing()
drawing.polygon([(5.2, 0), (6, 0), (2.4, 34), (0, 34)], drawing.gradient(("#ffffff", 0), ("#e4f4ff", 0.85)))
particle("rain", drawing)

for frame in range(4):
    drawing = Drawing()
    lift = (-5, -1, 4, 0)[frame]
    drawing.path(f"M0 {12 + lift}Q9 {4 + lift * 0.4} 17 13Q25 {4 + lift * 0.4} 34 {12 + lift}", "none", 1, "#ffffff", 3.4)
    drawing.ellipse(17, 14, 4, 2.6, "#ffffff")
    drawing.left, drawing.top, drawing.right, drawing.bottom = -2, 0, 36, 22
    add(f"world/gull-{frame:02}", drawing, MIDDLE)

# A wave that runs out along a coast, with the land above it.
for frame in range(7):
    drawing = Drawing()
    age = (frame + 0.5) / 7
    strength, reach = math.sin(math.pi * age), 25 + 29 * age
    for away, width, opacity in ((4 - 7 * age, 3.4, 0.9), (9 - 7 * age, 2.2, 0.5)):
        drawing.path(f"M{-reach:.1f} {away:.1f}Q0 {away - 6:.1f} {reach:.1f} {away:.1f}", "none", round(opacity * strength, 2),
                     "#ffffff", width * (0.5 + strength / 2))
    add(f"world/surf-{frame:02}", drawing)

for frame, spread in enumerate((1, 0.72, 0.3, 0.6)):
    drawing = Drawing()
    drawing.line([(0, -3.6), (0, 4)], "#5d3a26", 1.9)
    for side in (-1, 1):
        drawing.ellipse(side * 4.6 * spread, -2.2, 4.4 * spread, 4.6, "#ffffff")
        drawing.ellipse(side * 3.6 * spread, 3.2, 3.3 * spread, 3, "#ffe9c9")
    drawing.reach([(-10, -8), (10, 8)])
    add(f"world/butterfly-{frame:02}", drawing, MIDDLE)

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
