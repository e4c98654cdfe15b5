"""Chests that stand on land for sale, and the treasure chests of the reward screen; their lids open over seven frames."""

import math

from colours import *
from sprites import add
from world import Lot

KINDS = {
    "wooden": ("#c98343", "#ffd25a", "#e2463b"), "silver": ("#b9c8d8", "#ffd25a", "#3f8fe0"),
    "gold": ("#ffc533", "#fff3c0", "#e2463b"), "diamond": ("#58cdf0", "#ffe58a", "#b04fe0")}


def chest(lot, opened, colour, metal, jewel, size=1.0):
    """The lid turns around its back edge; `opened` runs from 0 to 1."""
    w, d, h = 0.27 * size, 0.19 * size, 19 * size
    lot.shadow(0.5 - w, 0.5 - d, 0.5 + w, 0.5 + d, 24)
    u0, u1, v0, v1 = 0.5 - w, 0.5 + w, 0.5 - d, 0.5 + d
    turn = math.radians(105 * opened)
    bow = [(d * 2 * t, (10 * math.sin(math.pi * t) + 3) * size) for t in (k / 6 for k in range(7))]

    def lid(u, along, up):
        """A place on the lid: so far from its hinge and so high over its rim."""
        along *= 56
        back = along * math.cos(turn) - up * math.sin(turn)
        return lot.at(u, v0 + back / 56, 2 + h + along * math.sin(turn) + up * math.cos(turn))

    def draw_lid():
        inside = opened > 0.45
        for (a0, h0), (a1, h1) in zip(bow, bow[1:]):
            tone = light(colour, 1.16 - 0.2 * a0 / (2 * d)) if not inside else light(colour, 0.55)
            lot.polygon([lid(u0, a0, h0), lid(u1, a0, h0), lid(u1, a1, h1), lid(u0, a1, h1)], tone)
        for share in (0.14, 0.8):
            a, b = u0 + 2 * w * share, u0 + 2 * w * (share + 0.08)
            for (a0, h0), (a1, h1) in zip(bow, bow[1:]):
                lot.polygon([lid(a, a0, h0), lid(b, a0, h0), lid(b, a1, h1),
                             lid(a, a1, h1)], light(metal, 0.6 if inside else 1))
        lot.polygon([lid(u1, 0, 0), *(lid(u1, *place) for place in bow), lid(u1, 2 * d, 0)], light(colour, 0.74))
        lot.polygon([lid(u0, 2 * d, 0), lid(u1, 2 * d, 0), lid(u1, 2 * d, 3 * size), lid(u0, 2 * d, 3 * size)], metal)

    if opened > 0.45:
        draw_lid()
    body = lot.box(u0, v0, u1, v1, h, colour, texture="planks", shadow=False)
    for wall in (body.left, body.right):
        for share in (0.14, 0.8):
            wall.quad(wall.length * share, 0, wall.length * 0.08, h, wall.shade(metal))
        wall.quad(0, h - 3.5 * size, wall.length, 3.5 * size, wall.shade(metal))
    if opened > 0.12:
        lot.field(u0 + 0.025, v0 + 0.025, u1 - 0.025, v1 - 0.025, light(colour, 0.5), height=2 + h)
        heap(lot, u0 + 0.05, v0 + 0.05, u1 - 0.05, v1 - 0.05, 1 + h, min(1, opened * 1.4))
        rim = [lot.at(u0, v1, 2 + h), lot.at(u1, v1, 2 + h), lot.at(u1, v0, 2 + h)]
        lot.strokes([rim], light(metal, 1.1), 1.6)
    if opened <= 0.45:
        draw_lid()
    lock = body.left
    lock.quad(lock.length / 2 - 0.05, h - 10 * size, 0.1, 10 * size, metal, 0.02)
    lock.disc(lock.length / 2, h - 5 * size, 2.4 * size, jewel, 0.03)


def heap(lot, u0, v0, u1, v1, height, full):
    """Coins that lie on each other, highest in the middle, with a few jewels."""
    for row in range(6):
        for k in range(9):
            across, along = (k + 0.5 * (row % 2) + 0.3) / 9.5, (row + 0.5) / 6
            rise = 9 * full * math.sin(math.pi * across) * math.sin(math.pi * along)
            x, y = lot.at(u0 + (u1 - u0) * across, v0 + (v1 - v0) * along, height + rise)
            number = row * 9 + k
            if number % 13 == 6:
                tone = ("#e2463b", "#3f8fe0", "#5fbf4a", "#b04fe0")[number % 4]
                lot.polygon([(x - 2.6, y - 2), (x, y - 4.4), (x + 2.6, y - 2), (x, y + 1.6)],
                            lot.gradient(light(tone, 1.5), tone))
            else:
                lot.ellipse(x, y + 0.7, 3.6, 2.1, "#c9790c")
                lot.ellipse(x, y, 3.6, 2.1, "#ffd23f" if number % 3 else "#ffe784")
                lot.ellipse(x, y, 2.2, 1.2, "#f7b52c" if number % 3 else "#ffd23f")


for name, look in KINDS.items():
    for frame in range(7):
        lot = Lot()
        chest(lot, frame / 6, *look)
        lot.reach([(-34, -84), (34, 0)])
        add(f"chest/{name}-{frame:02}", lot)

raft = Lot()
x, y = raft.at(0.5, 0.5)
raft.ellipse(x, y + 4, 40, 17, WHITE, 0.5)
raft.box(0.14, 0.2, 0.86, 0.8, 5, "#b9793f", base=-3, texture="planks", shadow=False)
add("chest/raft", raft)

lot = Lot()
chest(lot, 0, *KINDS["wooden"])
for share in (0.3, 0.72):
    a, b = lot.at(0.5 - 0.27, 0.5 + 0.2, 3 + 20 * share), lot.at(0.5 + 0.28, 0.5 + 0.2, 3 + 20 * (1 - share))
    lot.line([a, b], "#5f7187", 3.4)
    lot.line([a, b], "#c4d0dc", 1.4)
add("chest/locked-land", lot)
