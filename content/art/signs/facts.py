"""Icons for the figures of buildings, and for their kinds."""

from colours import light
from kit import moved, soft, star
from pictograms import WHITE, arrow_up, bolt, bubbles, icon, little_house, person, stopwatch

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
