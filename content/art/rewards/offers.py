"""The stages on which offers stand, and the pictures of those that have none from a server."""

from pictograms import little_house
from sprites import SPRITES, add
from svg import Drawing

MIDDLE = (0.5, 0.5)
WIDTH, HEIGHT = 820, 384


def stage(sky, horizon, far, near):
    d = Drawing()
    d.reach([(0, 0), (WIDTH, HEIGHT)])
    d.rounded(0, 0, WIDTH, HEIGHT, 22, d.gradient(sky, horizon))
    for x, y, size in ((150, 100, 1.0), (690, 70, 0.8), (560, 150, 0.5)):
        for dx, dy, radius in ((-34, 6, 22), (0, -6, 32), (36, 6, 24)):
            d.ellipse(x + dx * size, y + dy * size, radius * size * 1.3, radius * size, "#ffffff", 0.45)
    for index, height in enumerate((60, 96, 74, 120, 84, 56, 104, 70, 128, 88, 62, 110, 78, 98, 66, 90)):
        d.rounded(12 + index * 50, 310 - height, 46, height + 20, 6, far, 0.6)
    ground = f"M0 310Q200 276 410 300T{WIDTH} 296V362Q{WIDTH} {HEIGHT} 798 {HEIGHT}H22Q0 {HEIGHT} 0 362Z"
    d.path(ground, d.gradient(*near))
    return d


add("offer/stage-summer", stage("#4db4f5", "#d7f3ff", "#8cc6ec", ("#9be25a", "#5cb83a")), MIDDLE)
add("offer/stage-evening", stage("#5b3fb8", "#ffb38a", "#7a56b8", ("#6a4aa8", "#43307c")), MIDDLE)
add("offer/stage-winter", stage("#2f6fc0", "#bfe2fa", "#7fb0e0", ("#ffffff", "#cfe6f8")), MIDDLE)


def heap(*things):
    """Each thing is a picture, the place of its middle, and its width."""
    d = Drawing()
    for name, x, y, width in things:
        thing = SPRITES[name].drawing
        size = width / (thing.right - thing.left)
        d.place(thing, x - size * (thing.left + thing.right) / 2, y - size * (thing.top + thing.bottom) / 2, size)
    return d


add("offer/starter-pack", heap(("currency/cash-pack-3", 34, -14, 130), ("currency/gold-pack-2", -30, 16, 130)), MIDDLE)
add("offer/welcome-back", heap(("gift/box", 0, 20, 130), ("gift/lid", 0, -46, 146)), MIDDLE)
add("offer/bundle", heap(("treasure-chest/gold", 0, -20, 150), ("currency/cash", -50, 40, 80),
                         ("currency/gold", 50, 40, 70)), MIDDLE)

banner = Drawing()
banner.polygon([(0, 14), (174, 14), (160, 36), (174, 58), (0, 58), (14, 36)], "#b9291f")
banner.rounded(18, 4, 138, 54, 12, banner.gradient("#ff8573", "#e2463b"), line="#ffffff", line_width=3)
for x, wall, roof in ((42, "#fff0c9", "#3d84e6"), (132, "#e9f6ff", "#ffb02e")):
    little_house(banner, x, 33, 0.62, wall, roof)
banner.line([(97, 18), (77, 45)], "#ffffff", 6)
for x, y in ((77, 23), (97, 40)):
    banner.circle(x, y, 5.5, "none", line="#ffffff", width=5)
add("offer/sale-banner", banner, MIDDLE)
