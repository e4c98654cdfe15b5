"""The account: who plays, and where their city is kept."""

from colours import light
from kit import soft
from pictograms import WHITE, icon, little_house, person


def flats(d, x, ground, width, floors, wall, roof):
    top = ground - 13 * floors - 6
    d.rounded(x, top, width, ground - top, 2, d.gradient(light(wall, 1.1), light(wall, 0.92)))
    d.rounded(x - 2, top - 5, width + 4, 8, 3, d.gradient(light(roof, 1.15), roof))
    for floor in range(floors):
        for k, left in enumerate((x + 5, x + width - 12)):
            d.rounded(left, top + 7 + 13 * floor, 7, 8, 1.5, "#ffc84a" if (floor + k) % 3 == 0 else "#6db4e8")


def town(d, x, ground):
    flats(d, x - 15, ground, 30, 4, "#dcebfa", "#2a86dc")
    flats(d, x + 13, ground, 27, 2, "#ffd9b8", "#8a50cf")
    little_house(d, x - 26, ground - 16, 0.62)
    for dx, dy, radius, green in ((46, -8, 9, "#3f9e3f"), (44, -11, 6, "#7ccf4c")):
        d.circle(x + dx, ground + dy, radius, green)


def bank_of_cloud(d, x, y, size):
    for tone, drop in (("#bfdcf5", 3), (WHITE, 0)):
        for dx, dy, radius in ((-50, 0, 20), (-22, 5, 24), (14, 6, 24), (48, 0, 21)):
            d.circle(x + dx * size, y + (dy + drop) * size, (radius + drop - 3) * size, tone)


@icon("account/city-in-cloud", "#2a6cb3", 160)
def city_in_cloud(d):
    for x, y, radius in ((42, 92, 24), (116, 88, 27)):
        d.circle(x, y, radius, "#d9ecfc")
    town(d, 78, 104)
    bank_of_cloud(d, 80, 120, 1)


@icon("account/city-on-device", size=160)
def city_on_device(d):
    d.rounded(7, 52, 146, 88, 15, d.gradient("#5f7187", "#36455a"))
    d.rounded(16, 59, 122, 74, 8, d.gradient("#8fe0f8", "#4fb4ea"))
    d.circle(145.5, 96, 3, "#9db3c8")
    d.ellipse(77, 113, 57, 15, "#f0d9a0")
    d.ellipse(77, 109, 55, 14, d.gradient("#9be06a", "#5fb843"))
    town(d, 74, 110)


def small_phone(d, x, y, screen):
    d.rounded(x, y, 44, 76, 9, d.gradient("#5f7187", "#36455a"))
    d.rounded(x + 4, y + 7, 36, 60, 4, d.gradient(light(screen, 1.3), screen))
    d.ellipse(x + 22, y + 52, 16, 6, "#7ccf4c")
    little_house(d, x + 22, y + 39, 0.46)


@icon("account/devices", size=160)
def devices(d):
    small_phone(d, 10, 66, "#4fb4ea")
    small_phone(d, 106, 66, "#4fb4ea")
    bank_of_cloud(d, 80, 40, 0.62)
    d.circle(80, 27, 17, WHITE)
    for y, way, colour in ((92, 1, "#7ccf4c"), (118, -1, "#ffc533")):
        arrow = [(-15, -4), (3, -4), (3, -10), (16, 0), (3, 10), (3, 4), (-15, 4)]
        soft(d, [(80 + way * px, y + py) for px, py in arrow], colour, width=3)


@icon("account/player", "#1c5ba6")
def player(d):
    d.circle(38, 40, 33, d.gradient("#d9f1ff", "#8fd0f5"))
    person(d, 38, 32, 1.08, "#f4604a")
    bank_of_cloud(d, 59, 63, 0.25)
    d.circle(59, 57, 8, WHITE)
