"""The treasure chests from the front, as large as the moment: a body, and behind it a lid in four stages."""

import math

from colours import light
from sprites import add
from svg import Drawing

KINDS = {  # planks, fittings, jewel
    "wooden": ("#b9753c", "#8794a3", None),
    "silver": ("#5f7fa8", "#dfe9f3", "#38b6f2"),
    "gold": ("#c8402f", "#ffcb3d", "#3fcf6a"),
    "diamond": ("#6a48c9", "#9eeeff", "#ff5fb0"),
}
RIM = -150  # the upper edge of the body


def fitting(d, x, y, width, height, metal, radius=7):
    d.rounded(x, y + 4, width, height, radius, "#1d1020", 0.3)
    d.rounded(x, y, width, height, radius, d.gradient(light(metal, 1.2), metal, light(metal, 0.78)))
    d.rounded(x + 4, y + 3, width - 8, min(7, height / 4), 3, "#ffffff", 0.4)


def rivet(d, x, y, metal):
    d.circle(x, y + 1.5, 5.5, light(metal, 0.55))
    d.circle(x, y, 5, d.gradient(light(metal, 1.5), metal, radial=True))


def jewel(d, x, y, size, colour):
    corners = [(x + size * math.sin(k * math.pi / 3), y - size * math.cos(k * math.pi / 3)) for k in range(6)]
    for k, shade in enumerate((1.15, 0.85, 0.62, 0.75, 1.05, 1.5)):
        d.polygon([corners[k], corners[(k + 1) % 6], (x, y)], light(colour, shade))
    d.polygon([((cx + x) / 2, (cy + y) / 2) for cx, cy in corners], d.gradient(light(colour, 1.6), colour))


def body(wood, metal, stone):
    d = Drawing()
    d.reach([(-200, -190), (200, 24)])
    d.ellipse(0, 2, 196, 20, "#1d1020", 0.3)
    for row in range(3):
        tone = light(wood, 1 - 0.09 * row)
        d.rounded(-166 + 3 * row, RIM + 48 * row, 332 - 6 * row, 50, 6, light(wood, 0.5))
        d.rounded(-166 + 3 * row, RIM + 48 * row, 332 - 6 * row, 46, 6, d.gradient(light(tone, 1.1), light(tone, 0.88)))
        for x in (-104 + 17 * row, 52 - 9 * row):
            d.line([(x, RIM + 48 * row + 30), (x + 44, RIM + 48 * row + 31)], light(tone, 0.72), 2.5, 0.7)
    for side in (-1, 1):
        fitting(d, side * 152 - 20, RIM, 40, 146, metal)
        rivet(d, side * 152, -88, metal)
    fitting(d, -168, -30, 336, 26, metal)
    fitting(d, -180, RIM - 4, 360, 32, metal)
    for side in (-1, 1):
        fitting(d, side * 148 - 30, -42, 60, 44, metal, 12)
        for y in (RIM + 13, -18):
            rivet(d, side * 150, y, metal)
    shield = "M-46 -172Q0 -190 46 -172V-112Q46 -78 0 -58Q-46 -78 -46 -112Z"
    d.path(shield, "#1d1020", 0.3, at=(0, 6))
    d.path(shield, d.gradient(light(metal, 1.35), light(metal, 0.82)), line=light(metal, 0.62), width=4)
    if stone:
        d.circle(0, -126, 33, light(metal, 0.6))
        jewel(d, 0, -126, 30, stone)
    else:
        d.circle(0, -136, 13, "#33262a")
        d.polygon([(-6, -130), (6, -130), (11, -96), (-11, -96)], "#33262a")
    return d


def dome(d, bottom, height, wood, metal, stone):
    """The lid from outside."""
    top = bottom - height
    d.path(f"M-172 {bottom}C-176 {top + height * 0.3} -160 {top} -122 {top}H122C160 {top} 176 {top + height * 0.3} 172 {bottom}Z",
           d.gradient(light(wood, 1.32), light(wood, 1.05), light(wood, 0.82)))
    for share in (0.2, 0.48):
        d.line([(-140, top + height * share), (140, top + height * share)], light(wood, 0.62), 3.5, 0.8)
    d.rounded(-100, top + height * 0.06, 150, height * 0.08, height * 0.04, "#ffffff", 0.3)
    for s in (-1, 1):
        d.path(f"M{s * 176} {bottom}C{s * 180} {top + height * 0.3} {s * 164} {top - 4} {s * 124} {top - 4}H{s * 98}"
               f"C{s * 126} {top + height * 0.1} {s * 134} {top + height * 0.45} {s * 132} {bottom}Z",
               d.gradient(light(metal, 1.35), light(metal, 0.85)))
        if height > 90:
            rivet(d, s * 148, top + height * 0.42, metal)
    if stone and height > 90:
        for x in (-72, 72):
            jewel(d, x, top + height * 0.5, 14, stone)
    fitting(d, -180, bottom - 28, 360, 28, metal)


def underside(d, top, wood, metal):
    hinge = RIM - 26
    d.polygon([(-150, hinge), (-178, top), (178, top), (150, hinge)], d.gradient(light(metal, 1.1), light(metal, 0.7)))
    edge = min(22, (hinge - top) / 5)
    d.polygon([(-130, hinge), (-153, top + edge), (153, top + edge), (130, hinge)],
              d.gradient(light(wood, 0.42), light(wood, 0.75), "#ffdf7a"))


def treasure(d, height):
    d.polygon([(-178, RIM + 6), (-152, RIM - 28), (152, RIM - 28), (178, RIM + 6)], "#e79a1c")
    for row in range(4, -1, -1):
        for k in range(11 - 2 * row):
            x, y = (k - 5 + row) * 28 + (k * 7 + row * 3) % 9 - 4, RIM - 8 - row * height / 4 - (k * 5 + row) % 7
            if (k * 3 + row * 5) % 11 == 4:
                jewel(d, x, y - 4, 16, ("#ee4d3f", "#3fa2f0", "#55c94a", "#bd5cf0")[(k + row) % 4])
            else:
                d.ellipse(x, y + 4, 21, 12, "#d6850f")
                d.ellipse(x, y, 21, 12, d.gradient("#fff2a8", "#ffcf3a"))
                d.ellipse(x, y, 13, 6.5, "#f7b52c", 0.7)


def lid(stage, wood, metal, stone):
    d = Drawing()
    d.reach([(-184, -384), (184, -140)])
    if stage == 0:
        dome(d, RIM, 124, wood, metal, stone)
    elif stage == 1:
        d.rounded(-168, RIM - 26, 336, 32, 6, d.gradient("#ffd23f", "#fffbe0", "#ffd23f"))
        dome(d, RIM - 20, 116, wood, metal, stone)
    else:
        top = -268 if stage == 2 else -352
        underside(d, top, wood, metal)
        if stage == 2:
            dome(d, top + 4, 76, wood, metal, stone)
        else:
            fitting(d, -180, top - 22, 360, 28, metal)
        treasure(d, 44 if stage == 2 else 66)
    return d


for name, look in KINDS.items():
    add(f"treasure-chest/{name}-body", body(*look))
    for stage in range(4):
        add(f"treasure-chest/{name}-lid-{stage:02}", lid(stage, *look))
    whole = Drawing()
    closed = Drawing()
    dome(closed, RIM, 124, *look)
    for part in (closed, body(*look)):
        whole.place(part, 0, 0, 0.6)
    add(f"treasure-chest/{name}", whole)
