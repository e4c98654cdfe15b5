"""Icons for menus and notices."""

import math

from colours import light
from kit import moved, soft, star
from pictograms import WHITE, bolt, gear, icon, little_house, person, stopwatch
from sprites import add
from svg import Drawing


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


HEART = "M40 70C10 48 8 32 12 22C17 10 33 10 40 23C47 10 63 10 68 22C72 32 70 48 40 70z"


@icon("icon/heart", "#8f1f45")
def heart(d):
    d.path(HEART, d.gradient("#ff9ab0", "#e8385f"))
    d.ellipse(25, 26, 7, 5, WHITE, 0.6)


@icon("icon/heart-empty", "#8f1f45")
def heart_empty(d):
    d.path(HEART, d.gradient(WHITE, "#ffe3ea"), 1, "#f0698a", 5)


@icon("icon/speed-up", "#1c4f8f")
def speed_up(d):
    stopwatch(d, 37, 44, 26, "#3d94e6")
    bolt(d, 62, 54, 0.75)


@icon("icon/event", "#7a2a6a")
def event(d):
    for x, y, tone in ((25, 30, "#f4604a"), (55, 28, "#3d94e6"), (40, 22, "#ffc533")):
        d.line([(x, y + 18), (40, 74)], "#8a9aab", 2)
        d.ellipse(x, y, 14, 17, d.gradient(light(tone, 1.35), tone, radial=True))


for level, colour in (("rare", "#f9a820"), ("legendary", "#8a50cf")):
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
