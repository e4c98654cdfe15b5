"""Everything that can be earned and spent, named like the game's currencies."""

import math

from colours import light
from kit import moved, soft, star
from sprites import add
from svg import Drawing

GOLDEN, SILVERY, WOODEN, ICY = ("#fff0a0", "#fbb91e", "#b8720b"), ("#ffffff", "#b3c3d3", "#6f8296"), \
    ("#f0bd80", "#b9743a", "#71401c"), ("#e2fbff", "#58cdf0", "#2579b5")


def icon(names, draw, *details):
    """One picture; several currencies may share it."""
    drawing = Drawing()
    draw(drawing, *details)
    drawing.reach([(2, 2), (78, 78)])
    for name in names.split():
        add(f"currency/{name}", drawing, (0.5, 0.5))


def coin(d, x=40, y=40, r=34, tones=GOLDEN, mark=None):
    bright, middle, dark = tones
    d.circle(x, y + 3.5, r, dark)
    d.circle(x, y, r, d.gradient(bright, middle))
    d.circle(x, y, r * 0.78, light(middle, 0.86))
    d.circle(x, y + 1.2, r * 0.75, d.gradient(middle, light(middle, 1.12)))
    if mark:
        soft(d, moved(mark, x, y + 1.5, r / 34), dark, width=2)
        soft(d, moved(mark, x, y - 1, r / 34), d.gradient("#ffffff", bright), width=1.5)
    d.path(
        f"M{x - r * 0.72:.1f} {y - r * 0.48:.1f}"
        f"A{r * 0.88:.1f} {r * 0.88:.1f} 0 0 1 {x + r * 0.1:.1f} {y - r * 0.87:.1f}",
        "none", 0.85, "#ffffff", r * 0.09)


HOUSE = [(-14, 0), (0, -14), (14, 0), (10, 0), (10, 13), (3, 13), (3, 5), (-3, 5), (-3, 13), (-10, 13), (-10, 0)]


def notes(d, colour="#57bf5e"):
    """A bundle of banknotes, seen a little from above."""
    for k in range(4):
        y = 52 - 5.5 * k
        tone = light(colour, 0.72 + 0.08 * k)
        soft(d, [(7, y), (42, y - 17), (75, y - 3), (39, y + 16)], tone, width=5)
    top = [(7, 33), (42, 16), (75, 30), (39, 49)]
    soft(d, top, d.gradient(light(colour, 1.32), light(colour, 1.05)), width=5)
    d.polygon([(14, 33), (42, 19.5), (68, 30), (39.5, 45)], light(colour, 0.88), 0.55)
    d.polygon([(18, 33), (42, 21.5), (64, 30), (39.5, 43)], d.gradient(light(colour, 1.3), light(colour, 1.12)))
    d.ellipse(41, 32, 10, 7, light(colour, 0.74))
    d.ellipse(41, 31.4, 8.4, 5.6, light(colour, 1.55))
    band = [(20, 26.6), (29, 22.2), (62, 36.6), (62, 54), (54, 58.3), (54, 41)]
    d.polygon(band, "#fff6dc", 0.0)
    d.polygon([(19, 27), (27, 23.1), (59, 38.6), (51, 42.8)], "#fffaf0", 0.93)
    d.polygon([(51, 42.8), (59, 38.6), (59, 55.5), (51, 59.8)], "#e3d3ae", 0.95)
    d.rim(light(colour, 0.5), 2.4)


def bar_of_gold(d, x, y, size=1.0):
    def at(points):
        return [(x + px * size, y + py * size) for px, py in points]

    soft(d, at([(-27, 4), (6, 17), (6, 31), (-30, 16)]), d.gradient("#ffcf3e", "#f19a10"), width=3)
    soft(d, at([(6, 17), (26, 3), (31, 14), (6, 31)]), d.gradient("#e28f0c", "#b9690a"), width=3)
    soft(d, at([(-27, 4), (-6, -9), (26, 3), (6, 17)]), d.gradient("#fffbd0", "#ffdb57"), width=3)
    soft(d, at([(-17, 4), (-5, -3.5), (16, 3.5), (5, 11)]), "#f7bd2e", width=2)
    d.line(at([(-26, 5.5), (5, 18)]), "#fffbe0", 2, 0.9)


def gold(d):
    bar_of_gold(d, 27, 47, 0.78)
    bar_of_gold(d, 55, 51, 0.78)
    bar_of_gold(d, 41, 25, 0.86)
    d.rim("#9a5a06", 2.2)


def experience(d):
    soft(d, moved(star(29, 0.54), 40, 43), d.gradient("#9fe6ff", "#2f8fe8"), "#3f9ff0", 8)
    soft(d, moved(star(25, 0.54), 40, 42), d.gradient("#c9f3ff", "#54b0f5"), width=5)
    d.blob([(25, 33), (38, 13), (43, 25), (32, 35)], "#ffffff", 0.6)
    d.rim("#1a5ca8", 2.4)


def key(d, tones):
    bright, middle, dark = tones
    fill = d.gradient(bright, middle)
    for shift, tone in ((3, dark), (0, fill)):
        d.line([(39, 42 + shift), (66, 69 + shift)], tone if shift else middle, 10)
        for x in (55, 64):
            d.line([(x, x + 4 + shift), (x + 9, x - 6 + shift)], tone if shift else middle, 7.5)
        d.path(f"M28 {7 + shift}a21 21 0 1 0 .1 0zM28 {19 + shift}a9 9 0 1 1 -.1 0z", tone, 1, None, 0, holes=True)
    d.line([(39, 41), (65, 67)], bright, 2.5, 0.8)
    d.path("M13 24A16 16 0 0 1 29 12", "none", 0.9, "#ffffff", 3.5)
    d.rim(light(dark, 0.72), 2)


def diamond_key(d):
    key(d, ICY)
    soft(d, [(28, 19), (37, 28), (28, 38), (19, 28)], "#ffffff", "#2579b5", 2.5)


def token(d):
    coin(d, tones=("#ffd0f0", "#e35bb5", "#9b2c78"), mark=star(17))


def crane(d, hours=None, colour="#ffb62e"):
    """A building crane; the temporary ones say for how many hours they stay."""
    dark = light(colour, 0.7)
    d.line([(30, 8), (10, 20)], dark, 3)
    d.line([(30, 8), (70, 20)], dark, 3)
    d.rounded(15, 66, 30, 9, 3, d.gradient("#93a5b9", "#5f7187"))
    d.rounded(22, 10, 16, 58, 2, d.gradient(light(colour, 1.2), colour, light(colour, 0.8), angle=0))
    for k in range(4):
        d.line([(25, 64 - 10 * k), (35, 56 - 10 * k)], dark, 2.4)
    d.rounded(4, 18, 72, 9, 2.5, d.gradient(light(colour, 1.25), colour))
    for k in range(7):
        d.line([(11 + 9 * k, 25), (15 + 9 * k, 20)], dark, 1.8)
    d.rounded(4, 25, 14, 13, 2.5, d.gradient("#93a5b9", "#5f7187"))
    d.rounded(33, 25, 15, 15, 3.5, d.gradient("#dcf5ff", "#4aa6de"))
    d.line([(64, 26), (64, 40)], "#44546a", 2.5)
    d.path("M64 40a5.5 5.5 0 1 1 -5.5 5.5", "none", 1, "#44546a", 4)
    d.rim("#7d4708", 2)
    if hours:
        size = 21 if len(hours) < 4 else 17
        d.rounded(27, 47, 52, 29, 9, "#ffffff")
        d.rounded(29.5, 49.5, 47, 24, 7, d.gradient("#5cbcf5", "#2a76cc"))
        d.text(53, 61.5 + size * 0.35, hours, size, "#ffffff", "#1c4f8f", 3.5)


def temporary_crane(d):
    """For any number of hours."""
    crane(d)
    soft(d, moved([(-19, -24), (19, -24), (3, 0), (19, 24), (-19, 24), (-3, 0)], 56, 54, 0.75),
         d.gradient("#e8f8ff", "#a9dcf2"), "#6b4310", 3)
    for sand in ([(-10, -14), (10, -14), (0, 0)], [(0, 8), (14, 22), (-14, 22)]):
        soft(d, moved(sand, 56, 54, 0.75), "#ffc533", width=1)
    for y in (32, 70):
        d.rounded(37, y, 38, 7, 3, d.gradient("#e2a15f", "#b0713a"), 1, "#6b4310", 2)


def ticket(d, tones=("#ffd76a", "#f58a3a", "#a34d12")):
    turned = lambda points: moved(points, 40, 40, 1, -18)
    for shift in (3.5, 0):
        shape = [
            (x, y + shift)
            for x, y in turned([(-33, -18), (33, -18), (33, -6), (28, 0), (33, 6), (33, 18), (-33, 18), (-33,
                                                                                                         6), (-28,
                                                                                                              0), (-33,
                                                                                                                   -6)])]
        soft(d, shape, tones[2] if shift else d.gradient(*tones[:2]), width=3)
    d.line(turned([(14, -15), (14, 15)]), "#ffffff", 2, 0.8)
    soft(d, turned([(x - 8, y) for x, y in star(12)]), "#ffffff", width=2)


def present(d):
    d.rounded(11, 36, 58, 38, 5, d.gradient("#ff7f9f", "#e03a68"))
    d.rounded(7, 25, 66, 15, 5, d.gradient("#ffa3ba", "#f0527f"))
    d.polygon([(33, 25), (47, 25), (47, 74), (33, 74)], d.gradient("#fff2a8", "#ffc83a"))
    for flip in (1, -1):
        d.blob([(40, 24), (40 + flip * 10, 8), (40 + flip * 25, 7), (40 + flip * 24, 19)], d.gradient("#ffeb8f", "#f9b526"))
        d.blob([(40 + flip * 6, 21), (40 + flip * 13, 13), (40 + flip * 19, 13), (40 + flip * 17, 18)], "#c77a10", 0.6)
    d.circle(40, 22, 6, d.gradient("#fff6c0", "#f7b52c"))
    d.rim("#8f1f45", 2.2)


def shovel(d):
    d.line([(20, 20), (48, 48)], "#a9683a", 8)
    d.line([(21, 18), (48, 45)], "#d99a5f", 3)
    d.line([(11, 26), (26, 11)], "#c4483c", 8)
    soft(d, moved([(-13, -12), (13, -12), (15, 6), (0, 25), (-15, 6)], 56, 56, 1, -45), d.gradient("#eef5fb", "#90a5ba"),
         width=4)
    d.line(moved([(0, -9), (0, 14)], 55, 55, 1, -45), "#ffffff", 3, 0.7)
    d.rim("#4a5a6d", 2.2)


def ore(d, tone="#c46bea"):
    soft(d, [(9, 58), (18, 40), (36, 34), (58, 40), (72, 58), (60, 72), (22, 72)], d.gradient("#a2957f", "#6d6254"), width=4)
    for x, y, size, turn in ((28, 44, 0.85, -16), (52, 46, 0.8, 18), (40, 38, 1.15, 2)):
        soft(d, moved([(0, -27), (9, -17), (8, 12), (-8, 12), (-9, -17)], x, y, size, turn),
             d.gradient(light(tone, 1.45), tone), width=2)
        d.polygon(moved([(0, -27), (9, -17), (8, 12), (1, 12)], x, y, size, turn), light(tone, 0.72), 0.55)
    d.rim("#4e2c6b", 2.2)


def rocket(d):
    turned = lambda points: moved(points, 40, 40, 1, 38)
    d.blob(turned([(-7, 22), (7, 22), (0, 40)]), "#ffb02e")
    d.blob(turned([(-4, 22), (4, 22), (0, 33)]), "#fff0a0")
    for flip in (1, -1):
        soft(d, turned([(flip * 9, 2), (flip * 21, 20), (flip * 9, 20)]), "#e2463b", width=3)
    d.blob(turned([(0, -36), (11, -18), (12, 6), (8, 22), (-8, 22), (-12, 6), (-11, -18)]), d.gradient("#ffffff", "#c2d0de"))
    d.blob(turned([(0, -36), (8, -24), (0, -21), (-8, -24)]), "#f4604a")
    d.circle(*turned([(0, -6)])[0], 6.5, "#2f6fb5")
    d.circle(*turned([(0, -6)])[0], 4.5, "#9fe1fb")
    d.rim("#34506f", 2.2)


def level_up(d, mark="#ffffff"):
    soft(d, [(40, 8), (70, 40), (54, 40), (54, 70), (26, 70), (26, 40), (10, 40)], "#2a7a1b", width=7)
    soft(d, [(40, 5), (69, 36), (53, 36), (53, 65), (27, 65), (27, 36), (11, 36)], d.gradient("#c1f382", "#4fae2b"), width=6)
    soft(d, moved(star(11), 40, 44), mark, width=2)


def no_videos(d):
    d.rounded(7, 17, 66, 48, 11, "#223d5c")
    d.rounded(7, 14, 66, 48, 11, d.gradient("#6cc9ff", "#2b6fce"))
    d.rounded(12, 19, 56, 38, 7, d.gradient("#29466b", "#1a2f4b"))
    soft(d, [(33, 27), (52, 38), (33, 49)], d.gradient("#ffffff", "#ffe27a"), width=5)
    for colour, width in (("#ffffff", 11), ("#e8362b", 7)):
        d.circle(40, 39, 31, "none", 1, colour, width)
        d.line([(19, 18), (61, 60)], colour, width)


def ribbon_pass(d):
    d.rounded(14, 8, 52, 66, 8, "#9a5a06")
    d.rounded(14, 5, 52, 66, 8, d.gradient("#fff3b0", "#f8b62a"))
    d.rounded(19, 10, 42, 56, 5, "none", 0.8, "#ffffff", 2)
    soft(d, moved(star(15), 40, 33), d.gradient("#ff8573", "#d8392f"), "#8f1f17", 3)
    d.rounded(26, 54, 28, 5, 2.5, "#c27a10")


def cup(d, tones=GOLDEN):
    bright, middle, dark = tones
    for flip in (1, -1):
        d.path(f"M{40 + flip * 18} 18C{40 + flip * 38} 14 {40 + flip * 34} 42 {40 + flip * 13} 42", "none", 1, middle, 6)
    d.path("M18 9H62C62 34 56 47 40 49C24 47 18 34 18 9z", d.gradient(bright, middle, angle=20))
    d.rounded(35, 47, 10, 13, 2, middle)
    d.rounded(22, 59, 36, 13, 4, d.gradient(middle, dark))
    soft(d, moved(star(9.5), 40, 27), "#ffffff", width=2, opacity=0.9)
    d.path("M25 14C25 26 27 34 31 39", "none", 0.8, "#ffffff", 3)
    d.rim(light(dark, 0.75), 2.2)


icon("cash", notes)
icon("gold", gold)
icon("xp", experience)
icon("silver-key", key, SILVERY)
icon("gold-key", key, GOLDEN)
icon("diamond-key", diamond_key)
icon("token", token)
icon("crane", crane)
for hours, colour in ((12, "#8fd05a"), (18, "#4fc6b6"), (24, "#54aef0"), (48, "#a07ae8"), (72, "#f07ab0"), (168, "#ff7f5a")):
    icon(f"crane{hours}h", crane, f"{hours}h", colour)
for event, money, colour in (("event-island", "currency1", "#f07ab0"), ("leaderboard-event-island", "cash", "#9b7be8"),
                             ("gold-pass-event-island", "cash", "#ff8f4f"), ("m2m", "cash", "#4fa6ea")):
    icon(f"{event}-crane", crane, None, colour)
    icon(f"{event}-{money}", notes, colour)
icon("leaderboard-event-island-points gold-pass-event-island-points weekly-challenge-event-score", cup)
icon("ticket", ticket)
icon("present", present)
icon("shovel", shovel)
icon("m2m-ore", ore)
icon("m2m-rocket-parts", rocket)
icon("level-up", level_up)
icon("level-percentage", level_up, "#ffe27a")
icon("gold-pass-event-island-gold-pass", ribbon_pass)
icon("big-video-benefits", no_videos)

# A coin that turns, for money that flies.
for frame in range(8):
    turn = math.cos(math.tau * frame / 16)
    drawing = Drawing()
    width = max(5, 30 * abs(turn))
    drawing.ellipse(40 + 3.5 * math.sin(math.tau * frame / 16), 40, width, 30, "#b8720b")
    drawing.ellipse(40, 40, width, 30, drawing.gradient("#fff0a0", "#fbb91e"))
    drawing.ellipse(40, 40, width * 0.74, 22, drawing.gradient("#f3a817", "#ffd65c"))
    if width > 12:
        soft(drawing, [(40 + x * abs(turn), 40 + y) for x, y in moved(HOUSE, 0, 0, 0.8)], "#fff6cf", width=1)
    drawing.left, drawing.top, drawing.right, drawing.bottom = 6, 6, 74, 74
    add(f"currency/coin-{frame:02}", drawing, (0.5, 0.5))


# Cash and gold in growing heaps, for the packs of the shop and for rewards.
# From the back to the front: how many pieces lie in each row.
HEAPS = [(2,), (1, 2), (2, 3), (1, 2, 3), (2, 3, 4), (1, 2, 3, 4, 5)]


def heap(name, piece, rim, rows, width):
    d = Drawing()
    size = width / (max(rows) * 54 + 22)
    top = 100 - (len(rows) - 1) * 15 * size
    d.ellipse(100, top + (len(rows) - 1) * 30 * size + 20 * size, (max(rows) * 27 + 14) * size, 15 * size, "#5a3c14", 0.2)
    pile = Drawing()
    for row, count in enumerate(rows):
        for k in range(count):
            pile.place(piece, 100 + ((k - (count - 1) / 2) * 54 - 40) * size, top + (row * 30 - 42) * size, size)
    pile.rim(rim, 2.5)
    d.place(pile, 0, 0)
    d.reach([(2, 30), (198, 170)])
    add(f"currency/{name}", d, (0.5, 0.5))


bundle, ingot = Drawing(), Drawing()
notes(bundle)
bar_of_gold(ingot, 40, 31, 1.1)
ingot.rim("#c47f0c", 1.2)
for number, rows in enumerate(HEAPS, 1):
    heap(f"cash-pack-{number}", bundle, "#2b6130", rows, 118 + 12 * number)
    heap(f"gold-pack-{number}", ingot, "#9a5a06", rows, 118 + 12 * number)

any_hours = Drawing()
temporary_crane(any_hours)
any_hours.reach([(2, 2), (78, 78)])
add("icon/temporary-crane", any_hours, (0.5, 0.5))
