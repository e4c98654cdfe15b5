"""What only the head-up display has: the plates of its buttons, the moods of the city, the level's bar."""

from colours import light
from kit import TONES
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)


def plate(tone, radius):
    """A white rim lets it stand out against sea, grass and snow alike."""
    bright, dark, edge = TONES[tone]
    inner = radius - 4.5
    d = Drawing()
    d.reach([(0, 0), (100, 106)])
    d.rounded(1, 8, 98, 98, radius, "#0f2b47", 0.28)
    d.rounded(1, 4, 98, 98, radius, "#b4c9dc")
    d.rounded(1, 0, 98, 98, radius, d.gradient("#ffffff", "#eef5fb"))
    d.rounded(5.5, 4.5, 89, 89, inner, edge)
    d.rounded(5.5, 4.5, 89, 85, inner, d.gradient(bright, dark))
    d.circle(50, 47, 34, light(bright, 1.3), 0.3)
    if radius > 40:
        d.ellipse(50, 24, 29, 15, "#ffffff", 0.24)
    else:
        d.rounded(11, 9, 78, 30, inner - 5, "#ffffff", 0.22)
    return d


for name in ("blue", "gold", "green", "purple"):
    add(f"hud/plate-{name}", plate(name, 26), MIDDLE)
for name in ("blue", "gold", "green", "purple", "red", "navy"):
    add(f"hud/round-{name}", plate(name, 49), MIDDLE)

ring = Drawing()
ring.circle(50, 50, 43, "none", 1, "#ffffff", 10)
ring.left, ring.top, ring.right, ring.bottom = 0, 0, 100, 100
add("hud/ring", ring, MIDDLE)


def mood(colours, rim, mouth):
    d = Drawing()
    d.reach([(0, 0), (80, 80)])
    d.circle(40, 40, 35, rim)
    d.circle(40, 40, 32, d.gradient(*colours))
    d.ellipse(33, 20, 15, 7, "#ffffff", 0.35)
    for x in (29, 51):
        d.ellipse(x, 35, 3.8, 5.5, "#5b3410")
    d.path(mouth, "none", 1, "#5b3410", 4.5)
    return d


add("hud/mood-medium", mood(("#ffd964", "#f7a12c"), "#94600a", "M28 55L52 55"), MIDDLE)
add("hud/mood-low", mood(("#ffa978", "#ec5b40"), "#8f2a1a", "M27 59Q40 46 53 59"), MIDDLE)

glass = Drawing()
glass.reach([(0, 0), (80, 80)])
glass.line([(50, 50), (68, 68)], "#24405f", 16)
glass.line([(50, 50), (68, 68)], "#f4a13a", 10)
glass.circle(34, 34, 28, "#24405f")
glass.circle(34, 34, 25, "#ffffff")
glass.circle(34, 34, 19, glass.gradient("#d6f4ff", "#6cc8f2"))
glass.path("M22 32A13 13 0 0 1 33 21", "none", 0.9, "#ffffff", 4)
add("hud/magnifier", glass, MIDDLE)

video = Drawing()
video.reach([(0, 0), (48, 48)])
video.rounded(2, 7, 44, 34, 11, "#ffffff")
video.rounded(5, 10, 38, 28, 8, video.gradient(*TONES["green"][:2]))
video.polygon([(20, 17), (31, 24), (20, 31)], "#ffffff", 1, "#ffffff", 3)
add("hud/video", video, MIDDLE)


def level_fill(tone):
    """It is cut off, not stretched."""
    bright, dark, _ = TONES[tone]
    d = Drawing()
    d.rounded(0, 0, 128, 26, 13, d.gradient(bright, dark))
    d.rounded(4, 3, 118, 8, 4, "#ffffff", 0.35)
    return d


add("hud/level-fill", level_fill("sky"), MIDDLE)
add("hud/level-fill-extra", level_fill("purple"), MIDDLE)
