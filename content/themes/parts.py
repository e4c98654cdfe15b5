"""What several themes are made with. Places are (x, y) in the picture."""

from colours import GOLD, light
from figure import Figure
from svg import Drawing

LIT = ("#fff0a8", "#f9b544")


def ball(d, colour):
    return d.gradient(light(colour, 1.25), colour, light(colour, 0.7), radial=True)


def column(d, colour):
    return d.gradient(light(colour, 1.15), colour, light(colour, 0.7), angle=0)


def sketch(d, x, y, size, *shapes):
    """Filled paths around an origin, each (path, colour), put at a place in a size."""
    own = Drawing()
    for data, colour in shapes:
        own.path(data, column(own, colour))
    d.place(own, x, y, size)


def arch(d, x, y, width, tall, colour=None, frame="#fff8ea"):
    """A round door, or without a colour a lit window."""
    r = width / 2
    d.path(f"M{-r:.1f} 0V{r - tall:.1f}a{r:.1f} {r:.1f} 0 0 1 {width:.1f} 0V0z",
           column(d, colour) if colour else d.gradient(*LIT), line=frame, width=2.2, at=(x, y))


def openings(d, x, y, size, colour):
    """Door and windows of a hut whose foot has its middle here."""
    arch(d, x - 12 * size, y + 15 * size, 19 * size, 30 * size, colour)
    d.circle(x - 7 * size, y + 2 * size, 1.4, GOLD)
    arch(d, x + 19 * size, y, 12 * size, 16 * size)


def tower_windows(d, x, y, tall):
    for height in range(26, int(tall) - 14, 34):
        arch(d, x - 4, y - height + 8, 9, 16)


def host(skin, hair, coat, scarf, eyes="#5a8f4a", behind=None):
    """Somebody who waves, still without a hat."""
    f = Figure(skin, eyes, hair)
    if behind:
        f.shape("M88 110C62 200 80 250 104 262L216 262C240 246 256 190 232 110z", light(hair, 0.8))
    f.neck()
    f.arm(coat, cuff=scarf)
    f.torso(coat, 0 if behind else 8)
    f.shape("M116 254Q160 286 204 254L212 278Q160 314 108 278z", f.gradient(light(scarf, 1.15), scarf))
    f.shape("M122 286L152 296L144 372L114 364z", f.gradient(scarf, light(scarf, 0.85)))
    for y in (330, 362, 394):
        f.circle(172, y, 6, GOLD)
    f.head()
    f.face(lash=bool(behind))
    f.shape("M84 148C74 78 112 50 162 50C216 50 246 84 236 150C230 122 220 110 204 102C176 112 134 108 114 98"
            "C98 108 90 124 84 148z", f.hair_fill())
    return f


def medal(d, tones):
    """The blank of a coin of 80 units."""
    bright, middle, dark = tones
    d.circle(40, 43, 34, dark)
    d.circle(40, 40, 34, d.gradient(bright, middle))
    d.circle(40, 40, 26.5, light(middle, 0.82))
    d.circle(40, 41, 25.5, d.gradient(middle, light(middle, 1.1)))
    d.path("M15.5 24A30 30 0 0 1 43 10.5", "none", 0.85, "#ffffff", 3)
