"""Pictures of the settings. The round buttons lead to pages on other people's services, and show what one does there."""

from colours import light
from kit import soft
from sprites import add
from svg import Drawing

WHITE = "#ffffff"


def page(name, colour):
    def draw(recipe):
        d = Drawing()
        d.circle(36, 39, 33, light(colour, 0.65))
        d.circle(36, 35, 33, WHITE)
        d.circle(36, 35, 29.5, d.gradient(light(colour, 1.2), colour))
        recipe(d, colour)
        add(f"social/{name}", d, (0.5, 0.5))

    return draw


@page("pictures", "#e8559b")
def _(d, colour):
    d.rounded(19, 22, 34, 27, 5, WHITE)
    d.polygon([(23, 45), (32, 33), (38, 40), (42, 36), (49, 45)], colour)
    d.circle(44, 29, 3, colour)


@page("news", "#3b7fe0")
def _(d, colour):
    d.rounded(21, 19, 30, 33, 5, WHITE)
    d.rounded(25, 24, 10, 10, 2, colour)
    for y, x in ((26, 39), (32, 39), (40, 26), (46, 26)):
        d.line([(x, y), (46, y)], colour, 2.6)


@page("fans", "#27a99b")
def _(d, colour):
    for x, y, size, edge in ((24, 31, 0.75, 0), (48, 31, 0.75, 0), (36, 28, 1, 2)):
        d.rounded(x - 11 * size, y + 8 * size, 22 * size, 15 * size, 7 * size, WHITE, 1, colour, edge)
        d.circle(x, y, 7 * size, WHITE, 1, colour, edge)


@page("posts", "#44506a")
def _(d, colour):
    for line in (((32, 21), (28, 49)), ((44, 21), (40, 49)), ((23, 30), (51, 30)), ((21, 40), (49, 40))):
        d.line(line, WHITE, 4.5)


@page("videos", "#e5483c")
def _(d, colour):
    soft(d, [(29, 23), (50, 35), (29, 47)], WHITE, width=5)


@page("chat", "#7466e8")
def _(d, colour):
    d.rounded(18, 22, 36, 24, 10, WHITE)
    soft(d, [(26, 43), (36, 44), (25, 52)], WHITE, width=2)
    for x in (27, 36, 45):
        d.circle(x, 34, 2.8, colour)


globe = Drawing()
globe.circle(40, 40, 33, globe.gradient("#7fd4fb", "#2a86dc"))
globe.ellipse(40, 40, 15, 32, "none", 1, WHITE, 3.5)
for y, reach in ((26, 28), (40, 32), (54, 28)):
    globe.line([(40 - reach, y), (40 + reach, y)], WHITE, 3.5)
globe.circle(40, 40, 32, "none", 1, WHITE, 3.5)
globe.rim("#24405f", 2.2)
add("icon/language", globe, (0.5, 0.5))

gift = Drawing()
for side in (-1, 1):
    gift.path(f"M65 40C{65 + 12 * side} 4 {65 + 52 * side} 12 {65 + 32 * side} 38z", gift.gradient("#ffe766", "#f4a62a"))
gift.rounded(20, 58, 90, 62, 8, gift.gradient("#e04a3c", "#f4705c"))
gift.rounded(12, 38, 106, 26, 7, gift.gradient("#ff9a85", "#f4604a"))
gift.rounded(55, 36, 20, 84, 3, gift.gradient("#ffe766", "#ffb31f"))
soft(gift, [(72, 72), (96, 68), (124, 92), (106, 112), (76, 92)], "#fffdf8", "#c9b48f", 2)
for k in range(3):
    gift.circle(91 + 8 * k, 84 + 6.5 * k, 3, "#3b7fe0")
gift.rim("#24405f", 2.6)
add("icon/gift-code", gift, (0.5, 0.5))
