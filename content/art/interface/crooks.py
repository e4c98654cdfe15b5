"""The face of a crook, for the button of the police and for the score of a hunt."""

from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)

face = Drawing()
face.circle(32, 36, 24, face.gradient("#ffdcb5", "#f0b27d"))
face.path("M7 29C5 -3 59 -3 57 29z", face.gradient("#55627d", "#2f3b4d"))
face.rounded(5, 21, 54, 9, 4.5, "#6b7a99")
face.path("M8 33Q20 29 32 34Q44 29 56 33L55 42Q43 49 32 42Q21 49 9 42z", "#262d3d")
for x in (21, 43):
    face.ellipse(x, 38.5, 5.6, 3.8, "#ffffff")
    face.circle(x + 2, 38.5, 2.3, "#262d3d")
face.path("M24 51Q34 56 42 49", "none", 1, "#8a4a34", 2.4)
face.rim("#ffffff", 2.5)
add("icon/crook", face, MIDDLE)

tick = Drawing()
tick.circle(19, 19, 17, tick.gradient("#8fdc5a", "#46a52c"), 1, "#ffffff", 3)
tick.line([(11, 19), (17, 26), (27, 12)], "#ffffff", 4.5)
add("icon/crook-caught", tick, MIDDLE)
