"""The Gingerbread Party: parcels, the cookies in them, and the house that bakes them."""

from kit import moved, soft, star
from sprites import add
from svg import Drawing
from themes.pictures import MIDDLE, heap, icon, sparkles

DOUGH, CRUST, ICING, CANDY, MINT = ("#f0ae5e", "#c9772e"), "#6e3612", "#fffaf0", "#f0485a", "#3fc48a"


def parcel(d):
    d.rounded(11, 36, 58, 38, 5, d.gradient("#ff6f6a", "#d42f3f"))
    for x, y in ((19, 50), (26, 64), (55, 48), (61, 63)):
        d.circle(x, y, 3.2, ICING)
    d.rounded(7, 25, 66, 15, 5, d.gradient("#ff9a8c", "#ea4a50"))
    d.polygon([(34, 25), (46, 25), (46, 74), (34, 74)], d.gradient("#9af0c0", MINT))
    for flip in (1, -1):
        d.blob([(40, 24), (40 + flip * 10, 8), (40 + flip * 25, 7), (40 + flip * 24, 19)], d.gradient("#9af0c0", MINT))
    d.circle(40, 22, 6, "#c8fadc")
    d.rim("#7d1828", 2.2)


def cookie(d):
    for colour, drop in ((DOUGH[1], 2.5), ("#e59c4c", 0)):
        for limb in (((15, 39), (65, 39)), ((40, 44), (27, 67)), ((40, 44), (53, 67))):
            d.line(moved(limb, 0, drop), colour, 17)
        d.circle(40, 19 + drop, 15.5, colour)
    for x in (34, 46):
        d.circle(x, 16, 2.3, CRUST)
    d.path("M33 23Q40 30 47 23", line=ICING, width=2.6)
    for cuff in (((17, 33), (19, 37), (16, 41), (18, 45)), ((63, 33), (61, 37), (64, 41), (62, 45)),
                 ((23, 61), (28, 61), (30, 66), (35, 66)), ((57, 61), (52, 61), (50, 66), (45, 66))):
        d.line(cuff, ICING, 2.2)
    d.circle(40, 40, 3.4, CANDY)
    d.circle(40, 49, 3.4, MINT)
    d.rim(CRUST, 2)


def house():
    d = Drawing()
    d.rounded(132, 22, 24, 52, 4, d.gradient(*DOUGH))
    d.rounded(127, 16, 34, 13, 6, ICING)
    soft(d, [(32, 100), (100, 34), (168, 100), (168, 180), (32, 180)], d.gradient(*DOUGH), width=5)
    d.line([(16, 106), (100, 26), (184, 106)], "#8a4519", 24)
    d.line([(14, 99), (100, 17), (186, 99)], ICING, 15)
    for k in range(5):
        for flip in (1, -1):
            d.circle(100 + flip * (14 + 17 * k), 38 + 16.2 * k, 7, ICING)
            d.circle(100 + flip * (17 + 16 * k), 33 + 15.2 * k, 3.8, (CANDY, MINT)[k % 2])
    d.path("M82 178V142A18 18 0 0 1 118 142V178z", CANDY, line=ICING, width=5)
    for x, y, r in ((55, 134, 12), (145, 134, 12), (100, 88, 14)):
        d.circle(x, y, r, "#ffe27a", line=ICING, width=5)
    d.rounded(22, 174, 156, 13, 6, ICING)
    d.rim(CRUST, 3)
    return d


def baking():
    d = house()
    d.place(icon(cookie), 128, 112, 1.1)
    return d


def prizes():
    d = Drawing()
    for x, y, r in ((44, 96, 40), (140, 96, 40), (92, 66, 58)):
        soft(d, moved(star(r), x, y), d.gradient("#fff09a", "#f9a826"), width=8)
        d.rim("#b8660f", 2)
    d.place(icon(cookie), 52, 88, 1)
    sparkles(d, ((22, 34, 13), (160, 30, 11)))
    return d


for name, drawing in {"parcel": icon(parcel), "parcels": heap(icon(parcel)), "cookie": icon(cookie),
                      "cookies": heap(icon(cookie)), "house": house(), "baking": baking(), "prizes": prizes()}.items():
    add(f"gingerbread-party/{name}", drawing, MIDDLE)
