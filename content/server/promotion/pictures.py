"""An icon, a banner and an interstitial for each invented game. A hero is drawn around its origin, 200 units across."""

from colours import light
from svg import Drawing

WHITE, INK = "#ffffff", "#22304a"


def eye(d, x, y, size):
    d.circle(x, y, size, WHITE)
    d.circle(x + size * 0.2, y, size * 0.6, INK)
    d.circle(x + size * 0.4, y - size * 0.25, size * 0.2, WHITE)


def fish(d):
    d.polygon([(-50, 12), (-98, -24), (-88, 14), (-98, 52)], "#ff7a59")
    d.line([(16, -34), (30, -70), (58, -76), (74, -58)], "#ff7a59", 6)
    d.circle(76, -50, 28, "#fff6a8", 0.35)
    d.circle(76, -50, 14, "#fff176")
    d.ellipse(0, 14, 68, 54, d.gradient("#ffb65c", "#ff7a59"))
    d.blob([(-30, 16), (-6, 20), (-14, 44), (-38, 38)], "#f2593f")
    eye(d, 28, 0, 16)
    d.line([(30, 36), (44, 40), (57, 32)], INK, 4)


def engine(d):
    for x, y, radius in ((46, -66, 14), (22, -80, 17), (-10, -84, 13)):
        d.circle(x, y, radius, WHITE, 0.9)
    d.rounded(38, -48, 26, 44, 5, INK)
    d.rounded(-30, -14, 116, 62, 26, d.gradient("#ff6b5e", "#d93b3b"))
    d.rounded(-84, -44, 66, 92, 10, d.gradient("#4fa8f5", "#2a73c9"))
    d.rounded(-92, -54, 82, 16, 7, INK)
    d.rounded(-68, -28, 34, 30, 6, "#fff3c4")
    eye(d, 58, 10, 11)
    for x, radius in ((-50, 26), (14, 18), (58, 18)):
        d.circle(x, 76 - radius, radius, INK)
        d.circle(x, 76 - radius, radius * 0.55, "#ffd04a")


def mossling(d):
    d.line([(0, -40), (2, -66)], "#3d8f3a", 7)
    d.blob([(2, -62), (16, -88), (48, -88), (34, -62)], "#b5ec62")
    d.blob([(2, -60), (-14, -80), (-40, -74), (-24, -56)], "#8fd94e")
    for x in (-30, 30):
        d.ellipse(x, 70, 20, 12, "#3d8f3a")
    d.blob([(0, -48), (58, -24), (74, 34), (40, 70), (-40, 70), (-74, 34), (-58, -24)], d.gradient("#9be05a", "#4fae43"))
    for x in (-26, 26):
        eye(d, x, 8, 15)
        d.ellipse(x * 1.8, 32, 10, 6, "#ff9aa8", 0.8)
    d.line([(-12, 36), (0, 43), (12, 36)], INK, 4)


GAMES = (("lagoon", ("Lanternfish", "Lagoon"), "#1668b8", fish), ("express", ("Puffwick", "Express"), "#f2a33c", engine),
         ("grove", ("Mossling", "Grove"), "#8a5cd6", mossling))


def poster(width, height, colour, hero, place, size):
    d = Drawing()
    d.rounded(0, 0, width, height, 0.1, d.gradient(light(colour, 1.3), colour))
    for step in range(14):
        d.circle(step * 173 % width, step * 97 % height, (3 + step * 5 % 11) * size * 2, WHITE, 0.1)
    d.ellipse(width / 2, height * 1.14, width * 0.8, height * 0.32, light(colour, 0.75))
    d.circle(*place, 104 * size, WHITE, 0.18)
    figure = Drawing()
    hero(figure)
    d.place(figure, *place, size)
    return d


def pictures():
    for name, title, colour, hero in GAMES:
        rim = light(colour, 0.45)
        yield f"{name}-icon", poster(160, 160, colour, hero, (80, 84), 0.7), 160, 160
        banner = poster(780, 190, colour, hero, (118, 100), 0.85)
        banner.text(436, 110, " ".join(title), 46, WHITE, rim, 9)
        yield f"{name}-banner", banner, 780, 190
        large = poster(750, 440, colour, hero, (205, 232), 1.7)
        large.text(565, 200, title[0], 62, WHITE, rim, 12)
        large.text(565, 282, title[1], 84, "#ffe36b", rim, 14)
        yield f"{name}-interstitial", large, 750, 440
