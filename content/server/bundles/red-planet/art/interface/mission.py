"""The way to the planet: the launch pad, the flight, and the gauge on the event's button."""

from colours import SLATE, light
from sprites import add
from svg import Drawing
from themes.mars import HULL, RUST, SIGNAL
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


def heaven():
    """From the evening over the sea up to the night; made to be stretched."""
    d = Drawing()
    d.rounded(0, 0, 16, 1000, 0,
              d.gradient("#0b0a26", "#120f36", "#1f1a56", "#3b2f86", "#7c4f9e", "#d9789a", "#ffb37a", "#ffe0a0"))
    return framed(d, 16, 1000)


def stars():
    d = Drawing()
    sparkles(d, [(720 * (k * 0.618 % 1), 360 * (k * k * 0.414 % 1), 1.6 + k % 3) for k in range(80)])
    return framed(d, 720, 360)


def sea():
    d = Drawing()
    d.rounded(0, 0, 480, 200, 0, d.gradient("#f0a58c", "#a86fa6", "#5a5fb0", "#3a56a8"))
    for k in range(34):
        x, y = 480 * (k * 0.618 % 1), 6 + 190 * (k * 0.382 % 1)
        d.rounded(x, y, 8 + y / 8, 1.6, 0.8, "#ffe0b0", 0.35)
    return framed(d, 480, 200)


def island():
    """Seen flatly from the sea; the town stands on it."""
    d = Drawing()
    d.ellipse(600, 176, 596, 124, "#ffffff", 0.3)
    d.ellipse(600, 172, 586, 120, d.gradient("#ffe3ae", "#d9a06a"))
    d.ellipse(600, 160, 562, 108, d.gradient("#c8c86a", "#8fbf5a", "#5f9f55", "#3f8050"))
    for x, y, rx in ((300, 120, 120), (820, 108, 150), (560, 210, 190), (960, 170, 90), (180, 180, 80)):
        d.ellipse(x, y, rx, rx * 0.17, "#e6dc7c", 0.28)
    return framed(d, 1200, 300)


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
    """Round, with the evening on its left and the night on its right."""
    d = Drawing()
    for side, tones in ((-1, ("#ff8a70", "#d8403a")), (1, ("#c8352f", "#8f1f2a"))):
        at = lambda dx: 115 + side * dx
        d.path(
            f"M{at(40)} 288C{at(86)} 330 {at(112)} 372 {at(112)} 436L{at(84)} 440C{at(70)} 418 {at(56)} 408 {at(36)} 404z",
            d.gradient(*tones))
    d.path("M78 402H152L160 436H70z", d.gradient("#9fb0c8", "#5f6f8c", "#39445c", angle=0))
    for x in (86, 100, 114, 128, 142):
        d.line([(x, 406), (x + (x - 115) * 0.12, 432)], "#2f394e", 2.4, 0.6)
    hull = "M72 404C30 250 46 92 115 6C184 92 200 250 158 404Q115 420 72 404z"
    d.path(hull, d.gradient("#c9cfe0", "#ffffff", "#f4f1f4", "#cfcbdc", "#8f8fb4", angle=0))
    d.path("M66 128C78 80 94 40 115 6C136 40 152 80 164 128Q115 150 66 128z",
           d.gradient("#ff9a80", "#f2574a", "#c8352f", "#8f1f2a", angle=0))
    d.path("M54 300Q115 326 176 300L172 326Q115 352 58 326z", d.gradient("#ff9a80", "#f2574a", "#c8352f", "#8f1f2a",
                                                                         angle=0))
    for y, half in ((224, 65), (372, 50)):
        d.path(f"M{115 - half} {y}Q115 {y + 22} {115 + half} {y}", "none", 0.3, "#5a6480", 2.4)
    for k in range(7):
        d.circle(66 + 16.4 * k, 352 + 8 * (1 - ((k - 3) / 3)**2), 2.2, "#7f88a4", 0.7)
    d.path("M104 396L106 300H124L126 396Q115 402 104 396z", d.gradient("#f2574a", "#a6272c", angle=0))
    d.circle(115, 190, 33, d.gradient("#ffd27a", "#d98a2a"))
    d.circle(115, 190, 25, d.gradient("#bfefff", "#4aa6ee", "#2a5fb0", radial=True))
    d.path("M98 184C101 174 108 169 116 168", "none", 0.9, "#ffffff", 5)
    d.path("M64 290C58 220 66 150 92 84", "none", 0.55, "#ffffff", 9)
    return framed(d, 230, 460)


def blueprint():
    d = Drawing()
    d.place(ship(), 0, 0, opacity=0.24)
    return framed(d, 230, 460)


def flame():
    d = Drawing()
    for size, colours in ((1, ("#ff9a2e", "#f0502e")), (0.68, ("#ffe45c", "#ffb02e")), (0.4, ("#ffffff", "#fff3b0"))):
        wide, long = 62 * size, 256 * size
        d.path(
            f"M{65 - wide / 2} 2C{65 - 1.4 * wide} {long / 3} {65 - wide / 3} {long * 0.7} 65 {long}"
            f"C{65 + wide / 3} {long * 0.7} {65 + 1.4 * wide} {long / 3} {65 + wide / 2} 2z", d.gradient(*colours))
    return framed(d, 130, 260)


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


for name, drawing in {
        "heaven": heaven(),
        "stars": stars(),
        "sea": sea(),
        "land": island(),
        "space": framed(sky("#120f36", "#42266a"), 720, 360),
        "dunes": dunes(),
        "planet": planet(RUST, light(RUST, 0.74)),
        "home": planet("#4aa6ee", "#6fc24a"),
        "pad": pad(),
        "ship": ship(),
        "blueprint": blueprint(),
        "exhaust": flame(),
        "disc": disc(75, "#fff0a0", "#f0a020"),
        "tank": disc(66, "#241f5c", "#5a3380"),
        "full-tank": disc(66, "#9be86a", "#3fae3c"),
        "settler": astronaut("#3d94e6"),
        "crew": astronaut(SIGNAL)
}.items():
    add(f"red-planet/{name}", drawing, MIDDLE)
