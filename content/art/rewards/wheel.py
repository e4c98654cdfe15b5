"""The wheel of fortune. Its slots are slices of the white disc, which the game colours."""

import math

from kit import moved, soft, star
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)
GOLD = ("#fff0a0", "#ffc933", "#e88f14")

disc = Drawing()
disc.circle(0, 0, 140, "#ffffff")
for radius, opacity in ((36, 0.07), (30, 0.07)):
    disc.circle(0, 0, radius, "#000000", opacity)
disc.circle(0, 0, 134, "none", 0.1, "#000000", 11)
add("wheel/disc", disc, MIDDLE)

rim = Drawing()
rim.circle(0, 0, 276, "none", line="#b4620c", width=44)
rim.circle(0, 0, 276, "none", line="#ffcf3d", width=38)
rim.circle(0, 0, 276, "none", line="#d93a3a", width=24)
for lamp in range(12):
    angle = math.radians(15 + 30 * lamp)
    x, y = 276 * math.sin(angle), 276 * math.cos(angle)
    rim.circle(x, y, 19, "#fff3b0", 0.35)
    rim.circle(x, y, 13, "#e88f14")
    rim.circle(x, y, 10.5, rim.gradient("#ffffff", "#ffe885", radial=True))
add("wheel/rim", rim, MIDDLE)

hub = Drawing()
hub.circle(0, 0, 56, "#3a1460", 0.25)
hub.circle(0, 0, 50, hub.gradient(*GOLD))
hub.circle(0, 0, 38, hub.gradient("#f2574a", "#c22f35"))
soft(hub, moved(star(26), 0, 2), hub.gradient(*GOLD[:2]), "#fff0a0", 3)
add("wheel/hub", hub, MIDDLE)

pointer = Drawing()
outline = "M0 70L-27 12A30 30 0 1 1 27 12Z"
pointer.reach([(-36, -36), (36, 80)])
pointer.path(outline, "#3a1460", 0.3, at=(0, 6))
pointer.path(outline, pointer.gradient("#ff7a68", "#d3302f"), line="#ffffff", width=6)
pointer.circle(0, 0, 12, pointer.gradient(*GOLD))
add("wheel/pointer", pointer, MIDDLE)
