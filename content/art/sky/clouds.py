"""Above the sea: the clouds over the map of the world and those of the curtain, and the balloon that travels."""

import math

from colours import *
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)

# Large enough to hide the sea in a grid of 400 x 200. The puffs in front lie lower, and each is lit from above.
cloud = Drawing()
for x, y, r in ((-10, -70, 92), (-118, -42, 80), (104, -48, 84), (-208, 12, 66), (206, 8, 70), (40, 6, 86), (-78, 16, 80),
                (-160, 72, 68), (150, 68, 76), (-52, 92, 70), (48, 96, 66)):
    cloud.circle(x, y, r, cloud.gradient("#ffffff", "#f3f8fe", "#d9e8f9", "#c3d9f3"))
add("sky/cloud", cloud, MIDDLE)

haze = Drawing()
haze.rounded(0, 0, 8, 128, 0, haze.gradient(("#ffffff", 0), ("#ffffff", 0.1), ("#ffffff", 0.55)))
haze.left, haze.top, haze.right, haze.bottom = 0, 0, 8, 128
add("sky/haze", haze, MIDDLE, tiles=True)

balloon = Drawing()
for x in (-20, -7, 7, 20):
    balloon.line([(x, 0), (x * 2.2, -62)], "#a9703c", 2.6)
balloon.polygon([(-24, 0), (24, 0), (19, 34), (-19, 34)], balloon.gradient("#e0a560", "#a9703c"))
balloon.rounded(-27, -4, 54, 9, 4, DARK_WOOD)
for k in range(8):
    left, right = (100 * math.sin((-1 + (k + side) / 4) * math.pi / 2) for side in (0, 1))
    tone = light("#fff3dc" if k % 2 else (CORAL, GOLD, BLUE, GREEN)[k // 2], 1.1 - 0.04 * k)
    balloon.path(f"M0 -258C{left * 1.15:.1f} -254 {left * 1.25:.1f} -136 {left * 0.45:.1f} -62H{right * 0.45:.1f}"
                 f"C{right * 1.25:.1f} -136 {right * 1.15:.1f} -254 0 -258z", tone, line=tone, width=0.8)
balloon.rounded(-47, -66, 94, 10, 5, CORAL)
balloon.ellipse(-44, -194, 13, 27, "#ffffff", 0.4)
add("sky/balloon", balloon, MIDDLE)
