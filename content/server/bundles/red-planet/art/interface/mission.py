"""The way to the planet: the launch pad, the flight, and the gauge on the event's button."""

from colours import SLATE, light
from sprites import add
from svg import Drawing
from themes.mars import HULL, RUST, SIGNAL, rocket
from themes.parts import ball
from themes.pictures import MIDDLE, framed, icon, sparkles

RED = "#e2483d"


def sky(*colours, stars=1.0):
    """Made to be stretched over any screen. The stars reach down so far."""
    d = Drawing()
    d.rounded(-4, -4, 728, 368, 0, d.gradient(*colours))
    sparkles(d, [(720 * (k * 0.618 % 1), 360 * stars * (k * k * 0.414 % 1), 1.4 + k % 3) for k in range(70)])
    return d


def dunes():
    d = sky("#1d1850", "#5a3380", "#e8805a", "#e8805a", stars=0.45)
    for x, top, tone in ((90, 236, 0.72), (620, 226, 0.78), (330, 262, 0.86), (700, 290, 0.95), (120, 300, 0.95)):
        d.ellipse(x, top + 130, 330, 130, d.gradient(light(RUST, tone), light(RUST, tone * 0.7)))
    return framed(d, 720, 360)


def planet(colour, patches):
    d = Drawing()
    d.circle(150, 150, 148, colour, 0.12)
    d.circle(150, 150, 136, colour, 0.16)
    d.circle(150, 150, 124, ball(d, colour))
    for x, y, r in ((105, 105, 22), (190, 185, 30), (115, 210, 14), (195, 88, 12), (70, 160, 9)):
        d.circle(x, y, r, patches, 0.7)
    return framed(d, 300, 300)


def meadows():
    d = Drawing()
    for k in range(46):
        x, tall = 22 * k, 26 + 44 * (k * 0.618 % 1)
        d.rounded(x, 84 - tall, 19, tall, 2, "#4b4486" if k % 2 else "#5a4f96")
        for floor in range(int(tall // 11)):
            if (k + floor) % 3:
                d.rounded(x + 4 + 7 * (floor % 2), 89 - tall + 10 * floor, 4, 4, 1, "#ffd980")
    for x, top, colour in ((120, 66, "#3b8a5c"), (860, 64, "#3b8a5c"), (500, 76, "#4fa555")):
        d.ellipse(x, top + 70, 460, 70, d.gradient(colour, light(colour, 0.7)))
    return framed(d, 1000, 130)


def pad():
    """The rocket stands in its middle, 74 above its lower edge."""
    d = Drawing()
    for y in (150, 290):
        d.rounded(262, y, 90, 12, 4, d.gradient("#c9d3e0", SLATE))
    for top in range(60, 470, 52):
        d.line([(352, top), (402, top + 52), (352, top + 52), (402, top)], light(RED, 0.8), 5)
    for x in (346, 398):
        d.rounded(x, 52, 11, 430, 4, d.gradient(light(RED, 1.15), light(RED, 0.8), angle=0))
    d.rounded(336, 40, 83, 20, 6, HULL)
    d.line([(378, 40), (378, 14)], HULL, 4)
    d.circle(378, 12, 11, "#ff6a5a", 0.35)
    d.circle(378, 12, 6, "#ff6a5a")
    d.rounded(6, 500, 428, 36, 14, d.gradient("#8794ab", "#56607a"))
    d.rounded(40, 464, 384, 42, 12, d.gradient("#e6ecf5", "#aab6c9"))
    for x in range(62, 400, 36):
        d.polygon([(x + 10, 476), (x + 28, 476), (x + 18, 494), (x, 494)], SIGNAL)
    return framed(d, 440, 540)


def ship():
    d = Drawing()
    rocket(d, 115, 441, 4.38)
    return framed(d, 230, 460)


def blueprint():
    d = Drawing()
    d.place(ship(), 0, 0, opacity=0.24)
    return framed(d, 230, 460)


def flame():
    d = Drawing()
    for size, colours in ((1, ("#ff9a2e", "#f0502e")), (0.68, ("#ffe45c", "#ffb02e")), (0.4, ("#ffffff", "#fff3b0"))):
        wide, long = 62 * size, 256 * size
        d.path(f"M{65 - wide / 2} 2C{65 - 1.4 * wide} {long / 3} {65 - wide / 3} {long * 0.7} 65 {long}"
               f"C{65 + wide / 3} {long * 0.7} {65 + 1.4 * wide} {long / 3} {65 + wide / 2} 2z", d.gradient(*colours))
    return framed(d, 130, 260)


def smoke():
    d = Drawing()
    for reach, r in ((270, 44), (205, 66), (120, 84), (160, 46), (45, 58), (85, 40)):
        for side in (-1, 1):
            d.circle(320 + side * reach, 216 - r, r, d.gradient("#ffffff", "#cfc6e6"))
    return framed(d, 640, 220)


def disc(radius, *colours):
    d = Drawing()
    d.circle(76, 76, radius, d.gradient(*colours))
    sparkles(d, ((40, 58, 7), (110, 48, 6), (114, 90, 5)))
    return framed(d, 152, 152)


def astronaut(suit):
    def draw(d):
        d.rounded(15, 48, 50, 28, 13, d.gradient(suit, light(suit, 0.8)))
        d.circle(40, 31, 25, ball(d, HULL))
        d.rounded(22, 18, 36, 25, 12, d.gradient("#2b4fa8", "#4aa6ee"))
        d.ellipse(32, 25, 5, 3, "#ffffff", 0.8)
        d.rim("#44567a", 2)
    return icon(draw)


for name, drawing in {"evening": framed(sky("#1d1850", "#4a3a90", "#c86a90", "#ffb070", stars=0.55), 720, 360),
                      "space": framed(sky("#120f36", "#42266a"), 720, 360), "dunes": dunes(), "meadows": meadows(),
                      "planet": planet(RUST, light(RUST, 0.74)), "home": planet("#4aa6ee", "#6fc24a"),
                      "pad": pad(), "ship": ship(), "blueprint": blueprint(), "exhaust": flame(), "smoke": smoke(),
                      "disc": disc(75, "#fff0a0", "#f0a020"), "tank": disc(66, "#241f5c", "#5a3380"),
                      "full-tank": disc(66, "#9be86a", "#3fae3c"),
                      "settler": astronaut("#3d94e6"), "crew": astronaut(SIGNAL)}.items():
    add(f"red-planet/{name}", drawing, MIDDLE)
