"""What the styles of buttons, frames and bars need beyond the plain kit. White shapes get their colours in the game."""

from kit import TONES, button, card, moved, soft, star
from sprites import SPRITES, add
from svg import Drawing

MIDDLE = (0.5, 0.5)
STATES = ((False, ""), (True, "-pressed"))


def glyph(name):
    return SPRITES[f"glyph/{name}"].drawing


def bell(crossed):
    drawing = Drawing()
    drawing.path("M24 7C15 7 13 14 13 21C13 29 9 31 9 34H39C39 31 35 29 35 21C35 14 33 7 24 7z", "#ffffff", 1, "#ffffff", 2)
    drawing.path("M19 38A5 5 0 0 0 29 38z", "#ffffff", 1, "#ffffff", 1.5)
    if crossed:
        drawing.line([(8, 8), (40, 40)], TONES["gray"][2], 5)
    drawing.reach([(2, 2), (46, 46)])
    return drawing


add("glyph/bell", bell(False), MIDDLE)

# Buttons that carry their sign

SIGNS = {
    "close": ("red", glyph("cross"), 32), "info": ("blue", glyph("info"), 32), "go": ("green", glyph("next"), 32),
    "discard": ("gray", glyph("trash"), 16), "reset": ("red", glyph("rotate"), 16),
    "notify-on": ("green", bell(False), 32), "notify-off": ("gray", bell(True), 32),
    **{name + state: (tone, glyph(name), 16) for name in ("filter", "sort")
       for state, tone in (("", "blue-gray"), ("-selected", "blue"), ("-changed", "orange"))}}
for pressed, suffix in STATES:
    for name, (tone, sign, radius) in SIGNS.items():
        drawing = button(tone, 64, 68, radius, pressed)
        drawing.place(sign, 11.6, 15.5 if pressed else 10.5, 0.85)
        add(f"interface/sign-{name}{suffix}", drawing, MIDDLE)
    for tone in ("blue-gray", "blue", "green", "sky"):
        add(f"interface/button-straight-{tone}{suffix}", button(tone, 60, 50, 7, pressed), MIDDLE, (20, 22, 20, 24))
    add(f"interface/button-play{suffix}", button("green", 96, 74, 33, pressed), MIDDLE, (36, 34, 36, 40))

shade = Drawing()
shade.rounded(0, 0, 60, 50, 16, "#14283f", 0.55)
add("interface/button-shade", shade, MIDDLE, (20, 20, 20, 20))

tab = Drawing()
tab.reach([(0, 0), (60, 53)])
tab.rounded(0, 4, 60, 46, 14, "#d6c19c")
tab.rounded(0, 1, 60, 45, 14, tab.gradient("#f5ead4", "#eadbbd"))
add("interface/tab-idle", tab, MIDDLE, (20, 22, 20, 24))

# A switch in two parts, so that its knob can slide

for name, tone in (("on", "green"), ("off", "gray")):
    bright, dark, edge = TONES[tone]
    track = Drawing()
    track.rounded(0, 0, 64, 52, 26, edge)
    track.rounded(0, 3, 64, 49, 24.5, track.gradient(dark, bright))
    add(f"interface/switch-{name}", track, MIDDLE, (26, 26, 26, 25))
knob = Drawing()
knob.circle(21, 24, 21, "#1b3a55", 0.25)
knob.circle(21, 21, 21, knob.gradient("#ffffff", "#e3ebf2"))
add("interface/switch-knob", knob, MIDDLE)

# Frames

for name, top, data in (("square", 20, "M0 17A17 17 0 0 1 17 0H143A17 17 0 0 1 160 17"),
                        ("curved", 34, "M0 32Q0 18 13 13.5Q80 -13 147 13.5Q160 18 160 32")):
    frame = Drawing()
    frame.path(data + "V47A17 17 0 0 1 143 64H17A17 17 0 0 1 0 47z", "#ffffff")
    frame.left, frame.top, frame.right, frame.bottom = 0, 0, 160, 64
    add(f"interface/frame-{name}", frame, MIDDLE, (18, top, 18, 20))
for name, data in (("top", "M0 40V17A17 17 0 0 1 17 0H31A17 17 0 0 1 48 17V40z"),
                   ("bottom", "M0 0H48V23A17 17 0 0 1 31 40H17A17 17 0 0 1 0 23z")):
    band = Drawing()
    band.reach([(0, 0), (48, 40)])
    band.path(data, "#ffffff")
    add(f"interface/frame-band-{name}", band, MIDDLE, (18, 18, 18, 18))

shine = Drawing()
shine.polygon([(18, 0), (44, 0), (26, 40), (0, 40)], "#ffffff", 0.3)
shine.polygon([(52, 0), (61, 0), (43, 40), (34, 40)], "#ffffff", 0.3)
add("interface/shine", shine, MIDDLE)


def cut(whole, left, top, right, bottom):
    """Only this rectangle of a drawing."""
    part = Drawing()
    part.place(whole, 0, 0)
    part.left, part.top, part.right, part.bottom = left, top, right, bottom
    return part


# Halves of cards. Let them overlap by a unit, or a line of pixels may stay empty between them.
for tone, pair, sides in (("white", ("#fffdf8", "#f9f0e0"), ("top", "left")),
                          ("blue", ("#c6e4fa", "#9fd0f2"), ("bottom", "right")),
                          ("green", ("#cbefb0", "#a3db7c"), ("bottom", "right")),
                          ("gray", ("#dfe3e9", "#c3cbd4"), ("bottom", "right"))):
    for side in sides:
        area, borders = {"top": ((0, 0, 84, 42), (24, 24, 24, 4)), "bottom": ((0, 42, 84, 89), (24, 4, 24, 29)),
                         "left": ((0, 0, 42, 89), (24, 24, 4, 29)), "right": ((42, 0, 84, 89), (4, 24, 24, 29))}[side]
        add(f"interface/half-{side}-{tone}", cut(card(*pair), *area), MIDDLE, borders, tiles=True)

for tone in ("red", "blue", "purple", "gold"):
    bright, dark, edge = TONES[tone]
    flag = Drawing()
    flag.reach([(0, 0), (80, 44)])
    flag.polygon([(0, 34), (9, 34), (9, 44)], edge)
    flag.path("M0 5A5 5 0 0 1 5 0H80L70 17.5L80 35H0z", flag.gradient(bright, dark))
    flag.path("M3 3H75L70.5 11H3z", "#ffffff", 0.25)
    add(f"interface/flag-{tone}", flag, MIDDLE, (14, 12, 16, 14))

sticker = Drawing()
for drop, fill in ((4, TONES["red"][2]), (0, "#ffffff")):
    soft(sticker, moved(star(42, 0.84, 14), 46, 46 + drop), fill, width=5)
soft(sticker, moved(star(38, 0.84, 14), 46, 46), sticker.gradient(*TONES["red"][:2]), width=3)
add("interface/sticker", sticker, MIDDLE)

# Bars

rimmed = Drawing()
rimmed.rounded(0, 0, 48, 28, 14, "#ffffff")
rimmed.rounded(2, 2, 44, 24, 12, "#274766")
add("interface/bar-rimmed", rimmed, MIDDLE, (15, 13, 15, 13))

# Several bars in a row that look like one
for name, whole, width, height, corner in (("bar", "bar", 48, 28, 15), ("bar-gold", "bar-gold", 40, 22, 12)):
    for part, left, right in (("start", 0, width / 2), ("middle", corner + 2, width - corner - 2), ("end", width / 2, width)):
        borders = (corner if part == "start" else 1, height / 2 - 1, corner if part == "end" else 1, height / 2 - 1)
        add(f"interface/{name}-{part}", cut(SPRITES[f"interface/{whole}"].drawing, left, 0, right, height), MIDDLE, borders,
            tiles=True)

handle = Drawing()
handle.rounded(0, 0, 10, 24, 5, "#ffffff")
add("interface/scroll-handle", handle, MIDDLE, (4, 6, 4, 6))

# The tip of a tooltip's pointer lies in the middle of its picture.
for name, points in (("up", [(18, 19), (33, 35), (3, 35)]), ("right", [(17, 18), (1, 33), (1, 3)])):
    pointer = Drawing()
    pointer.polygon(points, "#20374f", 1, "#20374f", 2)
    pointer.left, pointer.top, pointer.right, pointer.bottom = 0, 0, 36, 36
    add(f"interface/tooltip-pointer-{name}", pointer, MIDDLE)
