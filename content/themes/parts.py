"""What several themes are made with. Places are (x, y) in the picture."""

import props
from colours import GOLD, light
from figure import Figure
from svg import Drawing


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
    props.arch(d, x, y, colour and column(d, colour), width / 2, tall, frame, 2.2)


def openings(d, x, y, size, colour):
    """Door and windows of a hut whose foot has its middle here."""
    arch(d, x - 12 * size, y + 15 * size, 19 * size, 30 * size, colour)
    d.circle(x - 7 * size, y + 2 * size, 1.4, GOLD)
    arch(d, x + 19 * size, y, 12 * size, 16 * size)


def tower_windows(d, x, y, tall):
    for height in range(26, int(tall) - 14, 34):
        arch(d, x - 4, y - height + 8, 9, 16)


def host(mood, skin, head, coat, scarf, wear, hair="#33283f", eyes="#5a8f4a", behind=0, broad=58, beard=None, **face):
    """Somebody who waves, in one of the moods. `wear` draws on the head, in its own places, where `behind` is how far down
    the hair hangs."""
    f = Figure(mood, skin, head, hair, eyes, at=(160, 172), size=0.95, tilt=(-4, 6, 0))
    if behind:
        with f.on_head():
            f.shape(f"M-56 -40C-82 {behind * 0.2:.0f} -72 {behind * 0.86:.0f} -48 {behind}H48"
                    f"C72 {behind * 0.86:.0f} 82 {behind * 0.2:.0f} 56 -40z", light(hair, 0.8))
    sleeve = {"cuff": scarf, "thick": 20 if broad < 62 else 25, "thin": 15}
    if mood == "surprised":
        arms = f.arms((258, 344), (280, 274), coat, "open", turn=18, **sleeve)
    else:
        arms = [f.arm(-1, (68, 362), (110, 394), coat, "fist", turn=80, flip=True, **sleeve),
                f.arm(1, (250, 350), (274, 276), coat, "open", turn=12, **sleeve) if mood == "glad" else
                f.arm(1, (238, 370), (200, 280), coat, turn=-24, **sleeve)]
    f.neck()
    f.torso(coat, broad)
    f.curve("M160 310V430", light(coat, 0.75), 3, 0.6)
    for y in (326, 358, 390):
        f.circle(172, y, 5.5, GOLD)
    f.shape("M112 262Q160 290 208 262L214 282Q160 318 106 282z", f.gradient(light(scarf, 1.15), scarf))
    f.shape("M122 292L150 300L142 368L114 360z", f.gradient(scarf, light(scarf, 0.85)))
    arms[0]()
    with f.on_head():
        f.head()
        if behind:
            fringe = "M-60 2C-74 -56 -34 -84 2 -82C42 -82 72 -52 60 4C56 -22 46 -38 32 -46C8 -32 -18 -34 -34 -42C-50 -32 -56 -18 -60 2z"
            f.shadow_of(fringe)
        if beard:
            f.beard(beard, 20)
        f.face(lash=behind > 0, **face)
        if behind:
            f.shape(fringe, f.hair_fill())
        wear(f)
    arms[1]()
    return f


def medal(d, tones):
    """The blank of a coin of 80 units."""
    bright, middle, dark = tones
    d.circle(40, 43, 34, dark)
    d.circle(40, 40, 34, d.gradient(bright, middle))
    d.circle(40, 40, 26.5, light(middle, 0.82))
    d.circle(40, 41, 25.5, d.gradient(middle, light(middle, 1.1)))
    d.path("M15.5 24A30 30 0 0 1 43 10.5", "none", 0.85, "#ffffff", 3)
