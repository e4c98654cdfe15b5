"""The Mayor's Cup: its medals, the list of challenges and the cup."""

from kit import moved, soft, star
from sprites import add
from svg import Drawing
from themes.pictures import MIDDLE, heap, icon, sparkles

GOLD = ("#fff09a", "#f5a21f")


def medal(d):
    d.polygon([(14, 4), (34, 4), (48, 34), (30, 38)], "#3d84e6")
    d.polygon([(66, 4), (46, 4), (32, 34), (50, 38)], "#f0485a")
    d.circle(40, 51, 26, d.gradient(*GOLD))
    d.circle(40, 51, 19.5, d.gradient("#ee9a1c", "#ffd24f"))
    soft(d, moved(star(13), 40, 52), "#fffbe0", width=3)
    d.rim("#8a4a0c", 2)


def cup(d):
    for flip in (1, -1):
        d.path(f"M{40 + flip * 18} 16H{40 + flip * 32}Q{40 + flip * 34} 38 {40 + flip * 12} 42", line=GOLD[1], width=6)
    d.rounded(35, 46, 10, 18, 2, GOLD[1])
    d.path("M18 7H62V24Q62 50 40 52Q18 50 18 24z", d.gradient(*GOLD, angle=0))
    d.rounded(22, 62, 36, 13, 3, d.gradient("#9a6ae0", "#6a3cb4"))
    soft(d, moved(star(10), 40, 27), "#fffbe0", width=2)
    d.rim("#8a4a0c", 2)


def glow():
    d = Drawing()
    d.polygon(moved(star(40, 0.62, 12), 40, 40), "#ffe9a0", 0.85)
    return d


def checklist():
    d = Drawing()
    d.rounded(14, 14, 142, 176, 14, d.gradient("#d99552", "#a9642a"))
    d.rounded(26, 28, 118, 150, 7, "#fffaf0")
    d.rounded(56, 4, 58, 30, 9, d.gradient("#dfe8f2", "#93a5bd"))
    for row, y in enumerate((64, 104, 144)):
        d.rounded(38, y - 12, 25, 25, 6, "#e4dccb")
        d.line([(78, y), (130 - 10 * row, y)], "#b3bfd2", 9)
        if row < 2:
            d.line([(41, y - 1), (50, y + 8), (66, y - 14)], "#4cb83a", 7)
    d.rim("#6e3612", 3)
    return d


def winnings():
    d = Drawing()
    d.place(icon(cup), 10, 0, 2.1)
    for x in (0, 116):
        d.place(icon(medal), x, 104, 0.9)
    sparkles(d, ((8, 24, 12), (184, 70, 10)))
    return d


for name, drawing in {"medal": icon(medal), "medals": heap(icon(medal)), "cup": icon(cup), "glow": glow(),
                      "checklist": checklist(), "winnings": winnings()}.items():
    add(f"mayors-cup/{name}", drawing, MIDDLE)
