"""Rows, medals and cups of the leaderboards."""

import math

from colours import light
from kit import moved, soft, star
from sprites import add
from svg import Drawing

METALS = {"diamond": ("#e2fbff", "#58cdf0", "#2579b5"), "gold": ("#fff0a0", "#fbb91e", "#b8720b"),
          "silver": ("#ffffff", "#b3c3d3", "#6f8296"), "bronze": ("#ffd2a6", "#d98a4a", "#8a4a1c")}
ROW_HEIGHT = 70


def icon(name, draw, *details):
    d = Drawing()
    draw(d, *details)
    d.reach([(2, 2), (78, 78)])
    add(f"leaderboard/{name}", d, (0.5, 0.5))


def medal(d, tones, ribbon):
    bright, middle, dark = tones
    d.polygon([(16, 5), (32, 5), (48, 34), (32, 34)], light(ribbon, 0.8))
    d.polygon([(48, 5), (64, 5), (48, 34), (32, 34)], ribbon)
    d.circle(40, 51, 24, dark)
    d.circle(40, 49, 24, d.gradient(bright, middle))
    d.circle(40, 49, 18, light(middle, 0.88))
    soft(d, moved(star(13), 40, 50), bright, width=2)
    d.rim(light(dark, 0.75), 2.2)


def cup(d, tones):
    bright, middle, dark = tones
    for flip in (1, -1):
        d.path(f"M{40 + flip * 20} 16C{40 + flip * 40} 12 {40 + flip * 35} 40 {40 + flip * 14} 41", "none", 1, middle, 6)
    d.path("M18 8H62C62 34 55 46 44 49L46 60H34L36 49C25 46 18 34 18 8z", d.gradient(bright, middle, angle=20))
    d.rounded(22, 59, 36, 14, 4, d.gradient("#7d5bc4", "#4c2d8a"))
    d.rounded(31, 63, 18, 6, 2, middle)
    d.polygon([(40, 15), (50, 25), (40, 38), (30, 25)], "#ffffff", 0.9)
    d.rim(light(dark, 0.75), 2.2)


def laurel(d, tones):
    bright, middle, dark = tones
    for flip in (1, -1):
        for degrees in range(15, 150, 22):
            turn = math.radians(degrees)
            x, y = 40 + flip * 28 * math.sin(turn), 40 + 28 * math.cos(turn)
            d.blob(moved([(-9, 0), (0, -5.5), (9, 0), (0, 5.5)], x, y, turn=-flip * (degrees - 30)), middle, 1, dark, 1.2)
    d.circle(40, 41.5, 23, dark)
    d.circle(40, 40, 23, d.gradient(bright, middle))
    d.circle(40, 40, 18.5, light(middle, 0.92))


def row_piece(name, width, left, right, face, edge):
    """A piece of a card with round corners at its outer ends only."""
    def outline(top, bottom):
        return (f"M{left} {top}H{width - right}Q{width} {top} {width} {top + right}V{bottom - right}"
                f"Q{width} {bottom} {width - right} {bottom}H{left}Q0 {bottom} 0 {bottom - left}V{top + left}Q0 {top} {left} {top}z")

    d = Drawing()
    d.path(outline(4, ROW_HEIGHT), edge)
    d.path(outline(0, ROW_HEIGHT - 4), d.gradient(*face))
    d.reach([(0, 0), (width, ROW_HEIGHT)])
    add(f"leaderboard/{name}", d, (0.5, 0.5), (0, 0, 0, 0) if left or right else (8, 0, 8, 0))


for metal, metal_tones in METALS.items():
    icon(f"cup-{metal}", cup, metal_tones)
    pill = Drawing()
    pill.rounded(0, 0, 48, 38, 15, metal_tones[1], 0.3)
    add(f"leaderboard/score-{metal}", pill, (0.5, 0.5), (18, 18, 18, 18))

for metal, ribbon_tone in (("gold", "#ef5548"), ("silver", "#3d8fdc"), ("bronze", "#4db84a")):
    icon(f"medal-{metal}", medal, METALS[metal], ribbon_tone)
    icon(f"laurel-{metal}", laurel, METALS[metal])

for whose, tab, tab_edge, card, card_edge in (("other", ("#7cc4f7", "#4a9be3"), "#2f72b8", ("#ffffff", "#fbf6ea"), "#d9c9a8"),
                                              ("me", ("#8fdc5c", "#4db33c"), "#2f8429", ("#f4ffdf", "#d9f5ac"), "#9ccb63")):
    row_piece(f"{whose}-left", 88, 18, 0, tab, tab_edge)
    row_piece(f"{whose}-center", 24, 0, 0, card, card_edge)
    row_piece(f"{whose}-right", 140, 0, 18, card, card_edge)

# The leagues of an event. Bands and ground are nearly white, and get their league's colour on the screen.
for metal, metal_tones in METALS.items():
    row_piece(f"{metal}-right", 140, 0, 18, (light(metal_tones[1], 1.2), metal_tones[1]), metal_tones[2])
    small_cup, large_cup = Drawing(), Drawing()
    cup(small_cup, metal_tones)
    large_cup.place(small_cup, 0, 0, 2)
    add(f"league/cup-{metal}", large_cup, (0.5, 0.5))

for name, right_side in (("band", "H86Q100 0 100 14V60Q100 74 86 74"), ("band-tab", "H100L76 74")):
    band, shape = Drawing(), f"M14 0{right_side}H14Q0 74 0 60V14Q0 0 14 0z"
    band.path(shape, "#a8a8a8", at=(0, 4))
    band.path(shape, band.gradient("#ffffff", "#e2e2e2"))
    band.reach([(0, 0), (100, 78)])
    add(f"league/{name}", band, (0.5, 0.5), (28, 20, 28, 20))

ground = Drawing()
ground.rounded(0, 0, 48, 48, 14, "#ffffff")
add("league/ground", ground, (0.5, 0.5), (18, 18, 18, 18))

gap = Drawing()
for x in (10, 42, 74):
    gap.circle(x, 10, 8, "#5a3d1e", 0.3)
add("league/gap", gap, (0.5, 0.5))
