"""Panels, buttons, bars and all else that the screens are built from."""

import math

from colours import light
from kit import CHECK, CROSS, PLUS, TONES, button, card, moved, panel, panel_rim, soft, star, stroked
from sprites import add
from svg import Drawing

MIDDLE = (0.5, 0.5)

# Buttons: green acts, blue opens, orange costs, red closes, gray waits.

for pressed in (False, True):
    suffix = "-pressed" if pressed else ""
    for tone in [tone for tone in TONES if tone != "teal"]:
        add(f"interface/button-{tone}{suffix}", button(tone, pressed=pressed), MIDDLE, (28, 32, 28, 34))
        add(f"interface/button-small-{tone}{suffix}", button(tone, 60, 50, 14, pressed), MIDDLE, (20, 22, 20, 24))
    for tone in ("green", "blue", "orange", "gray", "gold", "sky", "white"):
        add(f"interface/button-round-{tone}{suffix}", button(tone, 84, 88, 44, pressed), MIDDLE)
for tone in ("red", "purple", "teal"):  # plates that nobody presses
    add(f"interface/button-round-{tone}", button(tone, 84, 88, 44), MIDDLE)

for name, tone, symbol, width in (("close", "red", CROSS, 9), ("plus", "green", PLUS, 7)):
    for pressed in (False, True):
        size = 44 if name == "plus" else 68
        drawing = button(tone, size, size + 4, size * 0.29, pressed)
        stroked(drawing, symbol, size / 2, size / 2 + (3 if pressed else -1), width=width, size=size / 62,
                edge=TONES[tone][2])
        add(f"interface/{name}" + ("-pressed" if pressed else ""), drawing, MIDDLE)

# Panels, cards and frames

RIMS = {
    "blue": ("#3f97e0", "#2465b0"), "red": ("#f0695a", "#b52f26"), "orange": ("#ffb042", "#d0700f"),
    "purple": ("#a973e6", "#6a3aa8"), "gray": ("#9fb0c2", "#6b7d92"), "gold": ("#ffd75a", "#cf8d14")}
for tone, rim in RIMS.items():
    add(f"interface/panel-{tone}", panel(*rim), MIDDLE, (34, 34, 34, 46))
    header = Drawing()
    header.path("M0 66V20A20 20 0 0 1 20 0H80A20 20 0 0 1 100 20V66z", header.gradient(*TONES[tone][:2]))
    header.path("M0 66V62.5H100V66z", TONES[tone][2], 0.55)
    header.rounded(9, 6, 82, 21, 10, "#ffffff", 0.24)
    add(f"interface/header-{tone}", header, MIDDLE, (26, 30, 26, 8))

add("interface/panel-rim-purple", panel_rim(*RIMS["purple"]), MIDDLE, (34, 34, 34, 46))
add("interface/panel-dark", panel("#3d5f86", "#25425f", ("#33516f", "#27405a")), MIDDLE, (34, 34, 34, 46))
for tone, pair in {
        "white": ("#fffdf8", "#f6ecdb"), "gold": ("#ffe9ae", "#ffcd6b"), "green": ("#d8f3c4", "#a3db7c"),
        "blue": ("#d2eafb", "#9fd0f2"), "purple": ("#e8d7fb", "#c3a1ee"), "red": ("#ffd8d0", "#f7a598"),
        "orange": ("#ffe3b8", "#ffb870"), "wood": ("#f7e2c0", "#dfb27c"), "ice": ("#dcfaff", "#8edcf5"),
        "gray": ("#e7eaee", "#c3cbd4")}.items():
    add(f"interface/card-{tone}", card(*pair), MIDDLE, (24, 24, 24, 29))

inset = Drawing()
inset.rounded(0, 0, 56, 56, 14, "#e4d3b6")
inset.rounded(0, 2.5, 56, 53.5, 13, "#efe2ca")
add("interface/inset", inset, MIDDLE, (18, 18, 18, 18))

sheet = Drawing()
sheet.rounded(0, 0, 64, 64, 20, "#ffffff")
add("interface/sheet", sheet, MIDDLE, (24, 24, 24, 24))

field = Drawing()
field.rounded(0, 0, 64, 56, 15, "#a9bccf")
field.rounded(2.5, 2.5, 59, 51, 12.5, field.gradient("#eef4f9", "#ffffff"))
add("interface/text-field", field, MIDDLE, (18, 18, 18, 18))

tooltip = Drawing()
tooltip.rounded(0, 0, 64, 64, 17, "#20374f")
tooltip.rounded(1.2, 1.2, 61.6, 61.6, 16, "none", 0.35, "#8fb4d6", 1.6)
add("interface/tooltip", tooltip, MIDDLE, (20, 20, 20, 20))

balloon = Drawing()
balloon.rounded(0, 4, 84, 84, 24, "#1b3a55", 0.2)
balloon.rounded(0, 0, 84, 84, 24, "#b9d2e6")
balloon.rounded(2.5, 2.5, 79, 79, 21.5, balloon.gradient("#ffffff", "#f1f7fc"))
add("interface/balloon", balloon, MIDDLE, (28, 28, 28, 32))
tail = Drawing()
tail.path("M2 0C6 14 4 24 0 32C16 28 28 16 32 0z", "#f1f7fc", 1, "#b9d2e6", 2.5)
tail.path("M1 -2H34V2H1z", "#f1f7fc")
add("interface/balloon-tail", tail, (0.5, 1))

# Bars of the head-up display, progress, badges, ribbons

pill = Drawing()
pill.rounded(0, 0, 64, 50, 25, "#1d3a58", 0.9)
pill.rounded(0, 0, 64, 47.5, 23.75, pill.gradient("#27496b", "#345d85"), 0.95)
add("interface/pill", pill, MIDDLE, (25, 24, 25, 25))

track = Drawing()
track.rounded(0, 0, 48, 28, 14, "#c2ac88")
track.rounded(0, 2.5, 48, 25.5, 13, "#dccbae")
add("interface/bar", track, MIDDLE, (15, 13, 15, 13))
track = Drawing()
track.rounded(0, 0, 48, 28, 14, "#16304a")
track.rounded(0, 2.5, 48, 25.5, 13, "#274766")
add("interface/bar-dark", track, MIDDLE, (15, 13, 15, 13))
for tone in ("green", "blue", "orange", "gold", "red"):
    bright, dark, edge = TONES[tone]
    fill = Drawing()
    fill.rounded(0, 0, 40, 22, 11, edge)
    fill.rounded(0, 0, 40, 20, 10, fill.gradient(bright, dark))
    fill.rounded(5, 3, 30, 6, 3, "#ffffff", 0.42)
    add(f"interface/bar-{tone}", fill, MIDDLE, (12, 10, 12, 11))

for tone in ("red", "green", "blue", "orange"):
    badge = Drawing()
    badge.rounded(0, 2.5, 36, 36, 18, TONES[tone][2])
    badge.rounded(0, 0, 36, 36, 18, "#ffffff")
    badge.rounded(3, 3, 30, 30, 15, badge.gradient(*TONES[tone][:2]))
    add(f"interface/badge-{tone}", badge, MIDDLE, (17, 17, 17, 20))

for tone in ("red", "green"):
    bright, dark, edge = TONES[tone]
    ribbon = Drawing()
    ribbon.reach([(0, 0), (200, 72)])
    for flip in (1, -1):
        side = [(100 + flip * x, y) for x, y in ((-100, 18), (-62, 18), (-62, 70), (-100, 70), (-86, 44))]
        ribbon.polygon(side, ribbon.gradient(dark, edge))
        ribbon.polygon([(100 + flip * x, y) for x, y in ((-76, 56), (-62, 56), (-62, 70))], light(edge, 0.6))
    ribbon.rounded(24, 0, 152, 57, 7, ribbon.gradient(bright, dark))
    ribbon.rounded(28, 4, 144, 16, 6, "#ffffff", 0.25)
    add(f"interface/ribbon-{tone}", ribbon, MIDDLE, (78, 24, 78, 20))

# Signs

for name, lines in (("check", CHECK), ("add", PLUS)):
    sign = Drawing()
    sign.reach([(0, 0), (48, 48)])
    stroked(sign, lines, 24, 23, "#ffffff", 13, 1.0, None)
    stroked(sign, lines, 24, 23, TONES["green"][1], 8, 1.0)
    add(f"interface/{name}", sign, MIDDLE)

arrow = Drawing()
for tone, width in (("#1c5ba6", 13), ("#ffffff", 8)):
    arrow.line([(17, 10), (33, 24), (17, 38)], tone, width)
arrow.left, arrow.top, arrow.right, arrow.bottom = 0, 0, 48, 48
add("interface/arrow-right", arrow, MIDDLE)

pointer = Drawing()
soft(pointer, [(20, 0), (52, 0), (52, 34), (70, 34), (36, 72), (2, 34), (20, 34)], "#b95a0c", width=9)
soft(pointer, [(20, -3), (52, -3), (52, 31), (69, 31), (36, 67), (3, 31), (20, 31)], pointer.gradient("#ffe27a", "#f7a41f"),
     "#ffffff", 5)
add("interface/pointer", pointer, (0.5, 0))

for name, bright, dark, line in (("star", "#fff07a", "#f9a820", "#c9790c"), ("star-empty", "#c9d1da", "#a9b5c2", "#8492a2")):
    drawing = Drawing()
    soft(drawing, moved(star(27), 34, 38), line, width=10)
    soft(drawing, moved(star(27), 34, 35), drawing.gradient(bright, dark), drawing.gradient(bright, dark), 7)
    drawing.blob([(20, 30), (32, 14), (38, 26), (28, 33)], "#ffffff", 0.4)
    add(f"interface/{name}", drawing, MIDDLE)

for name, body in (("lock", ("#ffd75a", "#ee9a1c")), ("lock-open", ("#b9e88f", "#67b93c"))):
    drawing = Drawing()
    dx = 0 if name == "lock" else 15
    drawing.path(f"M{16 + dx} 34V22A14 14 0 0 1 {44 + dx} 22V{34 if name == 'lock' else 25}", "none", 1, "#8b9aab", 8)
    drawing.path(f"M{16 + dx} 34V22A14 14 0 0 1 {44 + dx} 22", "none", 0.7, "#dfe7ee", 2.5)
    drawing.rounded(6, 31, 48, 38, 10, light(body[1], 0.7))
    drawing.rounded(6, 29, 48, 36, 10, drawing.gradient(*body))
    drawing.circle(30, 43, 5, "#6b4310")
    drawing.rounded(27.8, 44, 4.4, 12, 2, "#6b4310")
    add(f"interface/{name}", drawing, MIDDLE)

spinner = Drawing()
for k in range(10):
    a = math.tau * k / 10
    spinner.circle(36 + 25 * math.cos(a), 36 + 25 * math.sin(a), 3 + 0.42 * k, "#ffffff", 0.25 + 0.075 * k)
spinner.left, spinner.top, spinner.right, spinner.bottom = 0, 0, 72, 72
add("interface/spinner", spinner, MIDDLE)

# Light and shade to lay over or under other things

white = Drawing()
white.path("M0 0H8V8H0z", "#ffffff")
add("interface/white", white, MIDDLE, (2, 2, 2, 2), tiles=True)

fading = [("#ffffff", 0.95), ("#ffffff", 0.4), ("#ffffff", 0.1), ("#ffffff", 0)]
glow = Drawing()
glow.circle(64, 64, 64, glow.gradient(*fading, radial=(0.5, 0.5, 0.5)))
add("interface/glow", glow, MIDDLE)

vignette = Drawing()
vignette.path("M0 0H128V72H0z", vignette.gradient(*[("#ffffff", share) for share in (0, 0, 0.1, 0.45, 1)], radial=(0.5, 0.5, 0.72)))
add("interface/vignette", vignette, MIDDLE)

rays = Drawing()
wedges = ""
for k in range(12):
    a, b = math.tau * (k - 0.22) / 12, math.tau * (k + 0.22) / 12
    wedges += (f"M128 128L{128 + 128 * math.cos(a):.1f} {128 + 128 * math.sin(a):.1f}"
               f"L{128 + 128 * math.cos(b):.1f} {128 + 128 * math.sin(b):.1f}z")
rays.path(wedges, rays.gradient(*fading, radial=(0.5, 0.5, 0.5)))
add("interface/rays", rays, MIDDLE)
