"""Pictures for menus, building facts and notices. Those under glyph/ are plain white, to stand on a coloured button."""

import math

from colours import light
from kit import CHECK, CROSS, moved, soft, star
from sprites import add
from svg import Drawing

WHITE = "#ffffff"


def icon(name, rim="#24405f", size=80):
    """Decorates a function that draws into a square; the colour of its rim sets it off from any ground."""
    def draw(recipe):
        drawing = Drawing()
        recipe(drawing)
        if rim:
            drawing.rim(rim, 2.2)
        drawing.reach([(2, 2), (size - 2, size - 2)])
        add(name, drawing, (0.5, 0.5))
        return recipe

    return draw


def gear(x, y, r, teeth=8):
    points = []
    for k in range(teeth):
        for share, reach in ((-0.28, 0.78), (-0.18, 1), (0.18, 1), (0.28, 0.78)):
            a = math.tau * (k + share) / teeth
            points.append((x + r * reach * math.cos(a), y + r * reach * math.sin(a)))
    return points


def person(d, x, y, size, colour, skin="#ffd0a3", hair="#8a4f2a"):
    d.path(
        f"M{x - 17 * size} {y + 34 * size}"
        f"C{x - 18 * size} {y + 10 * size} {x + 18 * size} {y + 10 * size} {x + 17 * size} {y + 34 * size}z",
        d.gradient(light(colour, 1.2), colour))
    d.circle(x, y, 13 * size, d.gradient(light(skin, 1.1), skin))
    d.path(
        f"M{x - 13.5 * size} {y}C{x - 14 * size} {y - 18 * size} {x + 14 * size} {y - 18 * size} {x + 13.5 * size} {y}"
        f"C{x + 8 * size} {y - 5 * size} {x + 2 * size} {y - 8 * size} {x - 4 * size} {y - 7 * size}"
        f"C{x - 8 * size} {y - 6 * size} {x - 11 * size} {y - 4 * size} {x - 13.5 * size} {y}z",
        hair)


def little_house(d, x=40, y=42, size=1.0, wall="#fff0c9", roof="#f4604a"):
    at = lambda *places: [(x + px * size, y + py * size) for px, py in places]
    d.polygon(at((-22, -4), (22, -4), (22, 27), (-22, 27)), d.gradient(light(wall, 1.05), light(wall, 0.92)))
    soft(d, at((0, -30), (30, -4), (-30, -4)), d.gradient(light(roof, 1.15), roof), width=5)
    d.polygon(at((-6, 9), (6, 9), (6, 27), (-6, 27)), "#3a7fc0")
    for wx in (-14.5, 14.5):
        d.polygon(at((wx - 4.5, 5), (wx + 4.5, 5), (wx + 4.5, 15), (wx - 4.5, 15)), "#ffc84a")


def arrow_up(d, x, y, size, *colours):
    shape = [(0, -16), (16, 2), (7, 2), (7, 16), (-7, 16), (-7, 2), (-16, 2)]
    soft(d, [(x + px * size, y + py * size) for px, py in shape], d.gradient(*colours), width=3)


def bolt(d, x, y, size=1.0):
    soft(d, [(x + px * size, y + py * size) for px, py in ((4, -24), (-14, 4), (-2, 4), (-6, 24), (14, -6), (2, -6))],
         d.gradient("#fff3a0", "#fbb41e"), width=3)


def bubbles(d, x=40, y=40):
    for dx, dy, r in ((-8, 8, 20), (15, -10, 13), (14, 18, 9)):
        d.circle(x + dx, y + dy, r, d.gradient("#e9fcff", "#6fd3ee", radial=True))
        d.circle(x + dx - r * 0.35, y + dy - r * 0.4, r * 0.24, WHITE, 0.95)


def stopwatch(d, x=40, y=43, r=28, rim="#f4604a"):
    d.rounded(x - 5, y - r - 12, 10, 10, 3, light(rim, 0.85))
    d.circle(x, y, r, d.gradient(light(rim, 1.2), rim))
    d.circle(x, y, r * 0.76, d.gradient(WHITE, "#e4edf5"))
    d.line([(x, y - r * 0.5), (x, y), (x + r * 0.36, y + r * 0.2)], "#24405f", r * 0.15)


# Facts about buildings


@icon("property/people", "#7c3d17")
def people(d):
    person(d, 24, 31, 0.78, "#5fbf4a", hair="#4b3326")
    person(d, 57, 31, 0.78, "#f5a13a", hair="#c4682c")
    person(d, 40, 33, 1.05, "#3d94e6")


@icon("property/employees", "#7c4a08")
def employees(d):
    person(d, 40, 34, 1.15, "#f58a1f")
    d.path("M22 28C21 8 59 8 58 28z", d.gradient("#ffe27a", "#f9b021"))
    d.rounded(17, 26, 46, 6, 3, "#f9b021")
    d.rounded(36, 11, 8, 15, 3, "#fff0a8")


@icon("property/profit", "#8a5208")
def profit(d):
    for k in range(3):
        d.ellipse(31, 62 - 9 * k, 23, 10, "#c9790c")
        d.ellipse(31, 59 - 9 * k, 23, 10, d.gradient("#fff0a0", "#fbb91e"))
    arrow_up(d, 59, 34, 1.1, "#b6ec7c", "#4fae2b")


@icon("property/profit-xp", "#1a5ca8")
def profit_xp(d):
    soft(d, moved(star(25, 0.54), 33, 46), d.gradient("#9fe6ff", "#2f8fe8"), width=7)
    arrow_up(d, 61, 28, 0.95, "#b6ec7c", "#4fae2b")


@icon("property/time-until-profit", "#8a2219")
def time_until_profit(d):
    stopwatch(d)


@icon("property/happiness", "#94600a")
def happiness(d):
    d.circle(40, 40, 32, d.gradient("#fff2a0", "#fdb924", radial=True))
    for x in (28, 52):
        d.ellipse(x, 32, 4.5, 7, "#5d3a10")
        d.circle(x - 1.5, 29, 1.8, WHITE)
    d.path("M21 44C26 66 54 66 59 44z", "#7d2f1c")
    d.path("M29 56C34 50 46 50 51 56C45 61 35 61 29 56z", "#ff8573")
    for x in (18, 62):
        d.ellipse(x, 45, 5, 3.5, "#ff9a5a", 0.6)


@icon("property/construction-reward", "#8f1f45")
def construction_reward(d):
    d.rounded(14, 38, 52, 34, 5, d.gradient("#ff7f9f", "#e03a68"))
    d.rounded(10, 29, 60, 13, 4, "#ff93ae")
    d.rounded(34, 29, 12, 43, 2, "#ffd24a")
    soft(d, moved(star(13), 40, 18), d.gradient("#fff3a0", "#fbb41e"), width=4)


@icon("property/boost-percentage", "#4c2485")
def boost(d):
    soft(d, [(40, 6), (72, 38), (54, 38), (54, 52), (26, 52), (26, 38), (8, 38)], d.gradient("#d9b0ff", "#8a50cf"), width=4)
    soft(d, [(26, 60), (54, 60), (54, 70), (26, 70)], "#a973e6", width=4)
    soft(d, moved(star(11), 40, 33), WHITE, width=2)


@icon("property/boost-reach", "#4c2485")
def boost_reach(d):
    for size, tone in ((34, "#a973e6"), (23, "#c7a0f2"), (12, "#f0e2ff")):
        soft(d, [(40, 42 - size * 0.62), (40 + size, 42), (40, 42 + size * 0.62), (40 - size, 42)], tone, width=4)
    soft(d, moved(star(10), 40, 30), "#ffd23f", width=3)


@icon("property/boosted-percentage", "#2f6a17")
def boosted(d):
    little_house(d, 33, 46, 0.85)
    arrow_up(d, 62, 30, 1.0, "#d9b0ff", "#8a50cf")


@icon("property/profit-per-tile", "#2f6a17")
def profit_per_tile(d):
    soft(d, [(40, 36), (72, 53), (40, 70), (8, 53)], d.gradient("#bdf07d", "#6cc443"), width=5)
    d.circle(40, 29, 20, "#c9790c")
    d.circle(40, 26, 20, d.gradient("#fff0a0", "#fbb91e"))
    d.circle(40, 26, 14, "none", 1, "#e39a12", 3)


@icon("property/train-length", "#1c4f8f")
def train_length(d):
    d.rounded(7, 24, 30, 32, 6, d.gradient("#ff8573", "#e2463b"))
    d.rounded(41, 24, 32, 32, 6, d.gradient("#5cbcf5", "#2a86dc"))
    for x in (13, 25, 47, 60):
        d.rounded(x, 30, 8, 11, 2, "#e4f6ff")
    for x in (15, 29, 50, 64):
        d.circle(x, 59, 6, "#3a4a60")
        d.circle(x, 59, 2.4, "#c9d5e2")


@icon("property/required-oxygen", "#1f6f94")
def required_oxygen(d):
    bubbles(d)


@icon("property/generated-oxygen", "#1f6f94")
def generated_oxygen(d):
    bubbles(d, 34, 44)
    arrow_up(d, 63, 26, 0.9, "#b6ec7c", "#4fae2b")


@icon("property/required-power", "#8f5a07")
def required_power(d):
    bolt(d, 40, 40, 1.35)


@icon("property/power-range", "#8f5a07")
def power_range(d):
    for size, tone in ((34, "#ffd45a"), (23, "#ffe89a")):
        soft(d, [(40, 48 - size * 0.6), (40 + size, 48), (40, 48 + size * 0.6), (40 - size, 48)], tone, width=4)
    bolt(d, 40, 31, 1.0)


# Kinds of buildings


@icon("building-type/residential", "#8a2219")
def residential(d):
    little_house(d, 40, 43, 1.08)


@icon("building-type/commercial", "#14655c")
def commercial(d):
    d.rounded(14, 30, 52, 42, 3, d.gradient("#fff3d6", "#f2dcae"))
    d.rounded(20, 44, 22, 19, 2, "#59b6ea")
    d.rounded(47, 44, 13, 28, 2, "#2f8f84")
    for k in range(6):
        x = 8 + k * 64 / 6
        d.path(f"M{x:.1f} 13H{x + 10.7:.1f}V32a5.3 6 0 0 1 -10.7 0z", "#2bb5a6" if k % 2 == 0 else WHITE)
    d.rounded(8, 8, 64, 8, 3, "#1f8f83")


@icon("building-type/community", "#4a5a78")
def community(d):
    soft(d, [(40, 9), (70, 27), (10, 27)], d.gradient(WHITE, "#dfe8f2"), width=5)
    d.rounded(12, 29, 56, 6, 1, "#c4d2e2")
    for x in (16, 30, 44, 58):
        d.rounded(x - 1, 36, 9, 28, 2, d.gradient(WHITE, "#c9d6e5", angle=0))
    d.rounded(8, 64, 64, 8, 2, "#b4c4d6")
    d.circle(40, 20, 4.5, "#3d84e6")


@icon("building-type/decoration", "#1f5f2c")
def decoration(d):
    d.rounded(35, 46, 10, 27, 3, "#a9683a")
    for x, y, r, tone in ((54, 38, 16, 0.85), (26, 38, 16, 0.95), (40, 24, 19, 1.1)):
        d.circle(x, y, r, d.gradient(light("#52ad45", tone * 1.2), light("#52ad45", tone), radial=True))
    for x, y in ((30, 22), (47, 17), (55, 37), (27, 41), (41, 36)):
        d.circle(x, y, 3.6, "#ff7fa5")


@icon("building-type/landmark", "#4c2485")
def landmark(d):
    d.rounded(18, 66, 44, 8, 2, "#c4a9ea")
    d.polygon([(30, 66), (50, 66), (45, 28), (35, 28)], d.gradient(WHITE, "#ddc9f7"))
    for y in (37, 50):
        d.polygon([(34 - (y - 28) * 0.13, y), (46 + (y - 28) * 0.13, y), (47.3 + (y - 28) * 0.13, y + 7),
                   (32.7 - (y - 28) * 0.13, y + 7)], "#a973e6")
    d.rounded(31, 18, 18, 11, 2, "#ffe27a")
    soft(d, [(40, 6), (51, 18), (29, 18)], "#8a50cf", width=3)


@icon("building-type/train-station", "#5b2016")
def train_station(d):
    d.rounded(17, 9, 46, 50, 13, d.gradient("#ff8573", "#d8392f"))
    d.rounded(23, 17, 34, 19, 5, d.gradient("#e8f8ff", "#77c6ee"))
    d.rounded(17, 43, 46, 5, 1, "#ffe9a0")
    for x in (26, 54):
        d.circle(x, 52, 4, "#fff6c0")
    d.line([(25, 62), (15, 73)], "#5f7187", 5)
    d.line([(55, 62), (65, 73)], "#5f7187", 5)
    d.line([(20, 68), (60, 68)], "#5f7187", 4)


@icon("building-type/fence", "#7b5a35")
def fence(d):
    for y in (36, 55):
        d.rounded(6, y, 68, 7, 2, "#e2c79d")
    for x in (11, 27, 43, 59):
        soft(d, [(x, 28), (x + 5, 19), (x + 10, 28), (x + 10, 70), (x, 70)], d.gradient(WHITE, "#efdcbd"), width=2)


@icon("building-type/rare-decoration", "#94600a")
def rare_decoration(d):
    d.rounded(22, 58, 36, 14, 4, d.gradient("#c9d5e2", "#8fa2b7"))
    soft(d, moved(star(24), 40, 33), d.gradient("#fff6b0", "#f9a820"), width=6)


# Menus and notices


@icon("icon/settings")
def settings(d):
    d.polygon(gear(40, 40, 35), d.gradient("#dbe5ef", "#8ea2b8"), 1, "#a9b9ca", 3)
    d.circle(40, 40, 13, "#4b6480")
    d.circle(40, 41.5, 11.5, "#31475f")


@icon("icon/shop", "#8f1f17")
def shop(d):
    d.path("M27 30V22a13 13 0 0 1 26 0V30", "none", 1, "#7a2b22", 5)
    soft(d, [(14, 28), (66, 28), (70, 70), (10, 70)], d.gradient("#ff8f6b", "#e2463b"), width=5)
    soft(d, moved(star(13), 40, 49), "#fff0a0", width=4)


@icon("icon/build", "#6b3c14")
def build(d):
    d.line([(20, 66), (48, 32)], "#c98343", 11)
    d.line([(19, 63), (46, 30)], "#eab374", 3.5)
    soft(d, moved([(-22, -9), (14, -9), (25, -1), (14, 9), (-22, 9)], 48, 26, 1, 40), d.gradient("#eef4fa", "#8fa2b7"),
         width=4)


@icon("icon/quests", "#6b4310")
def quests(d):
    d.rounded(13, 12, 54, 61, 7, "#c98d54")
    d.rounded(18, 18, 44, 50, 3, d.gradient(WHITE, "#f3ecdd"))
    d.rounded(28, 7, 24, 13, 4, "#8fa2b7")
    for y in (31, 44, 57):
        d.line([(24, y), (27, y + 3.5), (32, y - 3.5)], "#4fae2b", 3.5)
        d.line([(38, y), (55, y)], "#b9ab93", 3.5)


@icon("icon/mail")
def mail(d):
    d.rounded(8, 19, 64, 46, 7, d.gradient(WHITE, "#dbe6f0"))
    d.line([(12, 60), (32, 42)], "#b3c5d6", 3)
    d.line([(68, 60), (48, 42)], "#b3c5d6", 3)
    soft(d, [(11, 22), (69, 22), (40, 47)], "#f4f8fc", "#9db3c8", 3)
    d.circle(40, 42, 8, "#e2463b")


@icon("icon/friends", "#4c2485")
def friends(d):
    person(d, 27, 32, 0.98, "#f56fa5", hair="#6b3a20")
    person(d, 54, 36, 0.98, "#8a50cf", hair="#e9a23c")


@icon("icon/world-map", "#1f5a86")
def world_map(d):
    d.circle(40, 40, 32, d.gradient("#8fe0f8", "#2f93dc", radial=True))
    d.blob([(17, 28), (30, 17), (42, 22), (38, 33), (28, 36), (25, 47), (16, 41)], "#7ccf4c")
    d.blob([(45, 40), (58, 36), (66, 45), (58, 60), (49, 62), (46, 51)], "#7ccf4c")
    d.blob([(50, 16), (59, 20), (57, 27), (50, 24)], "#7ccf4c")
    d.ellipse(28, 21, 9, 5, WHITE, 0.35)


@icon("icon/map", "#6b4310")
def folded_map(d):
    for k, tone in enumerate(("#fff3d0", "#f1dba6", "#fff3d0")):
        x = 9 + 21 * k
        lift = 6 if k % 2 else 0
        d.polygon([(x, 18 + lift), (x + 21, 24 - lift), (x + 21, 70 - lift), (x, 64 + lift)], tone)
    d.line([(18, 55), (29, 45), (41, 53), (52, 38)], "#e2463b", 3.5)
    d.circle(56, 28, 11, "#e2463b")
    soft(d, [(48, 34), (64, 34), (56, 47)], "#e2463b", width=2)
    d.circle(56, 28, 4.5, WHITE)


@icon("icon/camera")
def camera(d):
    d.rounded(27, 14, 26, 16, 5, "#5f7a97")
    d.rounded(7, 22, 66, 46, 10, d.gradient("#7d98b5", "#3f5a76"))
    d.circle(40, 45, 18, WHITE)
    d.circle(40, 45, 14, d.gradient("#8fe0f8", "#2465b0", radial=True))
    d.circle(35, 39, 4, WHITE, 0.9)
    d.circle(62, 31, 3.5, "#ffd23f")


@icon("icon/alert", "#8f1f17")
def alert(d):
    soft(d, [(40, 12), (70, 66), (10, 66)], d.gradient("#ffd75a", "#f7931e"), width=11)
    d.line([(40, 30), (40, 46)], "#6b2a10", 8)
    d.circle(40, 59, 4.8, "#6b2a10")


@icon("icon/exclamation-mark", "#8f1f17")
def exclamation_mark(d):
    d.circle(40, 40, 32, d.gradient("#ff8573", "#d8392f"))
    d.line([(40, 23), (40, 43)], WHITE, 9)
    d.circle(40, 57, 5.5, WHITE)


@icon("icon/support", "#1c5ba6")
def support(d):
    d.path("M12 46V38a28 28 0 0 1 56 0V46", "none", 1, "#4b84c4", 6)
    d.rounded(7, 40, 16, 24, 7, d.gradient("#7cc7f7", "#2a86dc"))
    d.rounded(57, 40, 16, 24, 7, d.gradient("#7cc7f7", "#2a86dc"))
    d.path("M65 62C62 72 54 73 44 73", "none", 1, "#4b84c4", 4.5)
    d.circle(42, 73, 4.5, "#ffd23f")


@icon("icon/leave-app", "#8f1f17")
def leave_app(d):
    d.rounded(12, 9, 38, 62, 5, d.gradient("#c98d54", "#8f5a30"))
    d.circle(41, 42, 3.5, "#ffe27a")
    soft(d, [(44, 33), (58, 33), (58, 24), (74, 40), (58, 56), (58, 47), (44, 47)], d.gradient("#ff9a85", "#e2463b"),
         width=3)


@icon("icon/demolish", "#3a4658")
def demolish(d):
    d.line([(18, 8), (46, 36)], "#7d8fa5", 5)
    d.circle(50, 44, 23, d.gradient("#8fa2b7", "#3f4d61", radial=True))
    d.ellipse(42, 35, 6, 4, WHITE, 0.55)
    for x, y, size in ((15, 62, 7), (29, 70, 5), (12, 49, 4)):
        soft(d, moved([(-1, -1), (1, -0.7), (0.8, 1), (-0.9, 0.8)], x, y, size, 20), "#d98060", width=2)


@icon("icon/wait", "#6b4310")
def wait(d):
    soft(d, [(21, 16), (59, 16), (43, 40), (59, 64), (21, 64), (37, 40)], d.gradient("#e8f8ff", "#a9dcf2"), width=3)
    soft(d, [(30, 26), (50, 26), (40, 40)], "#ffc533", width=2)
    soft(d, [(40, 50), (54, 62), (26, 62)], "#ffc533", width=2)
    for y in (8, 64):
        d.rounded(15, y, 50, 9, 4, d.gradient("#e2a15f", "#b0713a"))


@icon("icon/upgrade", "#2a6b17")
def upgrade(d):
    for y, tones in ((0, ("#d2f7a0", "#6cc443")), (27, ("#9fdf6a", "#3f9a22"))):
        soft(d, [(40, 10 + y), (68, 35 + y), (57, 44 + y), (40, 29 + y), (23, 44 + y), (12, 35 + y)], d.gradient(*tones),
             width=4)


@icon("icon/wheel-of-fortune", "#7a4a08")
def wheel(d):
    d.circle(40, 43, 31, "#f9b021")
    colours = ("#f4604a", "#ffd23f", "#5fbf4a", "#3d94e6", "#a06be0", "#ff8fb8")
    for k, tone in enumerate(colours):
        a, b = math.tau * k / 6, math.tau * (k + 1) / 6
        d.path(
            f"M40 43L{40 + 26 * math.cos(a):.1f} {43 + 26 * math.sin(a):.1f}"
            f"A26 26 0 0 1 {40 + 26 * math.cos(b):.1f} {43 + 26 * math.sin(b):.1f}z",
            tone)
    d.circle(40, 43, 8, d.gradient(WHITE, "#ffd75a"))
    soft(d, [(31, 4), (49, 4), (40, 20)], "#e2463b", width=3)


@icon("icon/warehouse", "#6b3c14")
def warehouse(d):
    soft(d, [(40, 9), (71, 27), (71, 70), (9, 70), (9, 27)], d.gradient("#f0a35a", "#c4703a"), width=4)
    d.rounded(19, 35, 42, 35, 2, "#7d4a2b")
    for x, y in ((22, 52), (41, 52), (31, 36)):
        d.rounded(x, y, 17, 17, 2, d.gradient("#ffd9a0", "#e0a560"))
        d.line([(x + 8.5, y + 1), (x + 8.5, y + 16)], "#b57a3f", 2)


@icon("icon/warehouse-slot", "#7d4a2b")
def warehouse_slot(d):
    d.rounded(13, 13, 54, 54, 7, d.gradient("#ffd9a0", "#dc9b55"))
    d.rounded(21, 21, 38, 38, 3, "#b5763a")
    d.line([(40, 28), (40, 52)], WHITE, 7)
    d.line([(28, 40), (52, 40)], WHITE, 7)


def podium(d, mark):
    for x, y, tone in ((9, 46, "#b9c8d8"), (51, 52, "#d99a63"), (30, 34, "#ffc533")):
        d.rounded(x, y, 21, 72 - y, 3, d.gradient(light(tone, 1.25), tone))
    soft(d, moved(star(12), 40, 18), mark, width=3)


@icon("icon/leaderboard", "#6b4a10")
def leaderboard(d):
    podium(d, "#ffd23f")


@icon("icon/lei-leaderboard", "#4c2485")
def event_leaderboard(d):
    podium(d, "#c08cf2")


@icon("icon/notifications", "#8a5208")
def notifications(d):
    d.circle(40, 64, 8, "#d98c14")
    d.path("M14 60C22 52 18 34 24 25C28 18 34 16 40 16C46 16 52 18 56 25C62 34 58 52 66 60z", d.gradient(
        "#fff0a0", "#f9a820"))
    d.circle(40, 13, 5, "#f9b52f")
    d.circle(60, 21, 11, "#e2463b")


@icon("icon/one-tap-collect", "#1c4f8f")
def one_tap_collect(d):
    for k in range(8):
        a = math.tau * k / 8
        d.line([(34 + 19 * math.cos(a), 27 + 19 * math.sin(a)), (34 + 26 * math.cos(a), 27 + 26 * math.sin(a))], "#ffd23f",
               4.5)
    d.path("M27 28a6.5 6.5 0 0 1 13 0V44L59 48C65 50 67 54 65 60L61 73H37L22 55C18 49 24 45 28 49z",
           d.gradient(WHITE, "#cfe0f0"))


@icon("icon/newsletter")
def newsletter(d):
    d.rounded(11, 14, 58, 54, 5, d.gradient(WHITE, "#e2eaf2"))
    d.rounded(17, 21, 46, 9, 2, "#2a86dc")
    d.rounded(17, 35, 20, 18, 2, "#7ccf4c")
    for y in (37, 44, 51):
        d.line([(43, y), (61, y)], "#a9bccf", 3)
    d.line([(18, 60), (61, 60)], "#a9bccf", 3)


@icon("icon/calendar", "#8f1f17")
def calendar(d):
    d.rounded(11, 14, 58, 57, 7, d.gradient(WHITE, "#e9eef4"))
    d.path("M11 32V21a7 7 0 0 1 7 -7H62a7 7 0 0 1 7 7V32z", d.gradient("#ff8573", "#d8392f"))
    for x in (26, 54):
        d.line([(x, 9), (x, 20)], "#5f7187", 5)
    soft(d, moved(star(13), 40, 51), "#ffc533", width=3)


@icon("icon/achievement", "#7a4a08")
def achievement(d):
    for flip in (1, -1):
        soft(d, [(40, 44), (40 + flip * 20, 70), (40 + flip * 10, 69), (40 + flip * 4, 76)], "#2a86dc", width=3)
    d.circle(40, 32, 25, d.gradient("#fff0a0", "#f7a91f"))
    d.circle(40, 32, 18, "none", 1, "#d98c14", 3)
    soft(d, moved(star(10), 40, 33), WHITE, width=3)


@icon("icon/roads", "#36455a")
def roads(d):
    soft(d, [(27, 10), (53, 10), (72, 70), (8, 70)], d.gradient("#9aa8bb", "#66758c"), width=4)
    for a, b, w in ((14, 22, 3), (31, 42, 4), (53, 68, 5.5)):
        d.line([(40, a), (40, b)], WHITE, w)


@icon("icon/trader", "#14655c")
def trader(d):
    d.path("M10 48H70C66 64 58 70 40 70C22 70 14 64 10 48z", d.gradient("#c98343", "#8f5a30"))
    d.line([(40, 48), (40, 8)], "#8f5a30", 4.5)
    d.path("M44 11C60 17 64 32 62 42H44z", d.gradient(WHITE, "#ffe0b0"))
    d.path("M36 16C24 22 20 34 20 42H36z", d.gradient("#6fe0d0", "#27a99b"))


@icon("icon/citydex", "#5d2f9a")
def citydex(d):
    d.rounded(12, 9, 56, 63, 6, d.gradient("#b78af0", "#7a44c0"))
    d.rounded(58, 14, 8, 54, 2, "#fff6e2")
    little_house(d, 36, 41, 0.62)


@icon("icon/heart", "#8f1f45")
def heart(d):
    d.path("M40 70C10 48 8 32 12 22C17 10 33 10 40 23C47 10 63 10 68 22C72 32 70 48 40 70z", d.gradient(
        "#ff9ab0", "#e8385f"))
    d.ellipse(25, 26, 7, 5, WHITE, 0.6)


@icon("icon/speed-up", "#1c4f8f")
def speed_up(d):
    stopwatch(d, 37, 44, 26, "#3d94e6")
    bolt(d, 62, 54, 0.75)


@icon("icon/info", "#1c4f8f")
def info(d):
    d.circle(40, 40, 32, d.gradient("#7cc7f7", "#2a76cc"))
    d.circle(40, 24, 5.5, WHITE)
    d.line([(40, 38), (40, 57)], WHITE, 9)


@icon("icon/event", "#7a2a6a")
def event(d):
    for x, y, tone in ((25, 30, "#f4604a"), (55, 28, "#3d94e6"), (40, 22, "#ffc533")):
        d.line([(x, y + 18), (40, 74)], "#8a9aab", 2)
        d.ellipse(x, y, 14, 17, d.gradient(light(tone, 1.35), tone, radial=True))


for level, colour in (("common", "#9fb0c2"), ("rare", "#3d94e6"), ("legendary", "#f9a820")):
    drawing = Drawing()
    soft(drawing, [(20, 5), (35, 20), (20, 35), (5, 20)], drawing.gradient(light(colour, 1.35), colour), width=5)
    soft(drawing, moved(star(6), 20, 20), WHITE, width=2)
    drawing.rim(light(colour, 0.5), 1.8)
    add(f"icon/rarity-{level}", drawing, (0.5, 0.5))

# Surfaces and ways, as small tiles

BLADES = [[(-6, -3), (-4, 1)], [(0, -6), (0, 1)], [(6, -3), (4, 1)]]
WAVE = [[(-8, 0), (-4, -3), (0, 0), (4, -3), (8, 0)]]
PEBBLES = [[(-6, -1), (-2, -1)], [(4, 2), (5, 2)]]
FLAKE = [[(-6, 0), (6, 0)], [(-3, -4), (3, 4)], [(3, -4), (-3, 4)]]

for surface, colour, mark, tone, width in (
    ("grass", "#97d35d", BLADES, "#4f9a30", 3), ("beach", "#f6dfa4", PEBBLES, "#ff9a76", 5),
    ("water", "#4fc0e8", WAVE, "#ffffff", 3), ("sand", "#f0c070", WAVE, "#c98f3a", 3),
    ("rock", "#c3bcb4", PEBBLES, "#8f8880", 6), ("mud", "#b98d62", PEBBLES, "#7d5234", 6),
    ("snow", "#f2f9fd", FLAKE, "#8fbfe0", 2.2)):
    drawing = Drawing()
    drawing.polygon([(6, 28), (40, 46), (40, 60), (6, 42)], light(colour, 0.82))
    drawing.polygon([(74, 28), (40, 46), (40, 60), (74, 42)], light(colour, 0.66))
    drawing.polygon([(40, 10), (74, 28), (40, 46), (6, 28)], drawing.gradient(light(colour, 1.1), colour))
    for x, y in ((25, 29), (49, 23), (46, 37)):
        for stroke in mark:
            drawing.line([(x + dx, y + dy) for dx, dy in stroke], tone, width)
    drawing.rim(light(colour, 0.45), 2)
    add(f"icon/surface-{surface}", drawing, (0.5, 0.5))

# Plain white signs for buttons


def glyph(name, *lines, width=6.5, shapes=()):
    drawing = Drawing()
    for line in lines:
        drawing.line(line, WHITE, width)
    for shape in shapes:
        soft(drawing, shape, WHITE, width=3)
    drawing.reach([(2, 2), (46, 46)])
    add(f"glyph/{name}", drawing, (0.5, 0.5))


def arc(x, y, r, start, end, steps=12):
    return [(x + r * math.cos(math.radians(start + (end - start) * k / steps)),
             y + r * math.sin(math.radians(start + (end - start) * k / steps))) for k in range(steps + 1)]


SPEAKER = [(8, 19), (14, 19), (23, 11), (23, 37), (14, 29), (8, 29)]
MUTED = [[(31, 19), (41, 29)], [(41, 19), (31, 29)]]
NOTE = [(18, 36), (18, 12), (37, 8), (37, 32)]
glyph("sound", arc(22, 24, 10, -45, 45), arc(22, 24, 19, -45, 45), width=4.5, shapes=[SPEAKER])
glyph("sound-off", *MUTED, width=5, shapes=[SPEAKER])
glyph("music", NOTE, width=4.5, shapes=[arc(13.5, 36, 4.5, 0, 360), arc(32.5, 32, 4.5, 0, 360)])
glyph("music-off", NOTE, [(7, 7), (41, 41)], width=4.5, shapes=[arc(13.5, 36, 4.5, 0, 360), arc(32.5, 32, 4.5, 0, 360)])
glyph("check", [(x + 24, y + 24) for x, y in CHECK])
glyph("cross", *[[(x + 24, y + 24) for x, y in line] for line in CROSS])
glyph("plus", [(12, 24), (36, 24)], [(24, 12), (24, 36)])
glyph("minus", [(12, 24), (36, 24)])
glyph("back", [(28, 10), (14, 24), (28, 38)])
glyph("next", [(20, 10), (34, 24), (20, 38)])
glyph("menu", [(10, 13), (38, 13)], [(10, 24), (38, 24)], [(10, 35), (38, 35)])
glyph("search", arc(20, 20, 11, 0, 360), [(29, 29), (39, 39)], width=5.5)
glyph("filter", [(10, 12), (38, 12)], [(15, 24), (33, 24)], [(20, 36), (28, 36)])
glyph("sort", [(15, 38), (15, 11)], [(8, 18), (15, 10), (22, 18)], [(33, 10), (33, 37)], [(26, 30), (33, 38), (40, 30)],
      width=4.5)
glyph("rotate", arc(24, 24, 14, -50, 220), width=5, shapes=[[(27, 6), (40, 12), (29, 20)]])
glyph("flip", [(24, 8), (24, 40)], width=3, shapes=[[(18, 14), (18, 34), (6, 34)], [(30, 14), (30, 34), (42, 34)]])
glyph(
    "move", [(24, 12), (24, 36)], [(12, 24), (36, 24)], width=4.5, shapes=[[(24, 5), (29, 12), (19, 12)],
                                                                           [(24, 43), (29, 36), (19, 36)],
                                                                           [(5, 24), (12, 19), (12, 29)],
                                                                           [(43, 24), (36, 19), (36, 29)]])
glyph("share", [(14, 24), (34, 12)], [(14, 24), (34, 36)], width=4, shapes=[
    arc(12, 24, 5, 0, 360), arc(35, 11, 5, 0, 360), arc(35, 37, 5, 0, 360)])
glyph("play", shapes=[[(16, 10), (38, 24), (16, 38)]])
glyph("pause", [(17, 12), (17, 36)], [(31, 12), (31, 36)], width=8)
glyph("info", [(24, 22), (24, 37)], shapes=[arc(24, 11, 2.5, 0, 360)])
glyph("question", [*arc(24, 16, 8, -170, 70), (24, 28)], width=5.5, shapes=[arc(24, 37, 2, 0, 360)])
glyph("edit", [(13, 35), (34, 14)], width=9, shapes=[[(8, 40), (10, 32), (16, 38)]])
glyph("trash", [(11, 14), (37, 14)], [(20, 9), (28, 9)], width=4, shapes=[[(14, 19), (34, 19), (32, 40), (16, 40)]])
glyph("home", shapes=[[(24, 8), (41, 23), (35, 23), (35, 39), (28, 39), (28, 28), (20, 28), (20, 39), (13, 39), (13, 23),
                       (7, 23)]])
glyph("up", [(10, 30), (24, 16), (38, 30)])
glyph("down", [(10, 18), (24, 32), (38, 18)])
glyph("download", [(24, 8), (24, 28)], [(14, 20), (24, 30), (34, 20)], [(11, 40), (37, 40)], width=5.5)
glyph("eye", [(6, 24), *arc(24, 34, 21, -150, -30), (42, 24), *arc(24, 14, 21, 30, 150), (6, 24)], width=4, shapes=[
    arc(24, 24, 4, 0, 360)])
glyph("lock", arc(24, 19, 8, -180, 0), width=4.5, shapes=[[(12, 22), (36, 22), (36, 39), (12, 39)]])


# The account: who plays, and where their city is kept.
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


DOOR = [(27, 8), (40, 8), (40, 40), (27, 40)]
glyph("sign-in", DOOR, [(7, 24), (28, 24)], [(20, 16), (28, 24), (20, 32)], width=5.5)
glyph("sign-out", DOOR, [(7, 24), (28, 24)], [(15, 16), (7, 24), (15, 32)], width=5.5)
