"""What stands on a building site: floor, scaffolding in three stages on each side, ribbon for the opening."""

import math

import props
from colours import *
from sprites import add
from world import Lot

# The floor of a site: its edge has a barrier on the sides that lie outside.
EDGES = {
    "north-east": ((0, 0), (1, 0)), "south-east": ((1, 0), (1, 1)), "south-west": ((0, 1), (1, 1)),
    "north-west": ((0, 0), (0, 1))}
SITES = {
    "centre": (), "north-east": ("north-east",), "south-east": ("south-east",), "south-west": ("south-west",),
    "north-west": ("north-west",), "north": ("north-west", "north-east"), "east": ("north-east", "south-east"),
    "south": ("south-east", "south-west"), "west": ("south-west", "north-west")}


def floor(lot, water):
    if water:
        lot.field(0, 0, 1, 1, "#b07a45", height=0)
        lot.field(0, 0, 1, 1, "#dca868", height=4)
        lot.strokes([[lot.at(0, k / 8, 4), lot.at(1, k / 8, 4)] for k in range(1, 8)], "#a9703c", 1.2, 0.7)
    else:
        lot.polygon([lot.at(*place) for place in ((0, 0), (1, 0), (1, 1), (0, 1))], "#d2a878", line="#d2a878", width=1.2)
        for u, v, r in ((0.3, 0.4, 13), (0.7, 0.6, 15), (0.55, 0.25, 9)):
            lot.ellipse(*lot.at(u, v), r, r * 0.42, "#c39767", 0.8)
        for u, v in ((0.25, 0.7), (0.6, 0.45), (0.8, 0.3)):
            lot.ellipse(*lot.at(u, v, 1), 3, 2, "#a9a39b")


for ground in ("land", "water"):
    for name, sides in SITES.items():
        lot = Lot()
        floor(lot, ground == "water")
        for side in sides:
            (u0, v0), (u1, v1) = EDGES[side]
            inset = lambda value: 0.5 + (value - 0.5) * 0.94
            a, b = (inset(u0), inset(v0)), (inset(u1), inset(v1))
            for k in range(8):
                p, q = ((a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t) for t in (k / 8, (k + 1) / 8))
                lot.polygon([lot.at(*p, 8), lot.at(*q, 8), lot.at(*q, 13),
                             lot.at(*p, 13)], "#f4604a" if k % 2 else "#ffffff")
            for share in (0.15, 0.85):
                lot.post(a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share, 1, 13, "#ffb62e", 2.6)
        add(f"yard/{ground}-{name}", lot)
    for variant, prop in ((2, "crates"), (3, "sand")):
        lot = Lot()
        floor(lot, ground == "water")
        if prop == "crates":
            props.crate(lot, 0.35, 0.4, 0.22)
            props.crate(lot, 0.6, 0.5, 0.18, "#c98d54")
        else:
            x, y = lot.at(0.5, 0.5, 4 if ground == "water" else 1)
            lot.blob([(x - 19, y + 2), (x - 8, y - 9), (x, y - 15), (x + 9, y - 8), (x + 20, y + 3), (x, y + 8)],
                     lot.gradient("#f9dfa0", "#dcb46a"))
        add(f"yard/{ground}-centre-{variant}", lot)

# Scaffolding: a tile wide, a hundred units high; the frames are its stages. The house has to be seen through it.
for side, (start, end) in EDGES.items():
    for stage in range(3):
        lot = Lot()
        tall = (34, 67, 100)[stage]
        front = side in ("south-east", "south-west")
        pole, plank = ("#ffb62e", "#e0a560") if front else ("#d98c14", "#b9804a")
        inward = {"north-east": (0, 0.1), "south-east": (-0.1, 0), "south-west": (0, -0.1), "north-west": (0.1, 0)}[side]
        if stage == 2:
            deck = [start, end, (end[0] + inward[0], end[1] + inward[1]), (start[0] + inward[0], start[1] + inward[1])]
            lot.polygon([lot.at(*place, 60) for place in deck], light(plank, 1.1))
            lot.polygon([lot.at(*place, height) for place, height in ((start, 60), (end, 60), (end, 57), (start, 57))], plank)
            lot.line([lot.at(*start, 74), lot.at(*end, 74)], pole, 1.5)
        u, v = (start[axis] + (end[axis] - start[axis]) * 0.02 for axis in (0, 1))
        lot.line([lot.at(u, v), lot.at(u, v, tall)], pole, 3)
        lot.line([lot.at(u, v), lot.at(u, v, tall)], light(pole, 1.3), 1)
        add(f"yard/scaffolding-{side}-{stage:02}", lot)

# The crane of the bar at the top of the screen. It stands at the back corner of the site; its arm swings over the lot.
YELLOW, AMBER, IRON = "#ffb62e", "#d98c14", "#5f7187"
for size, tall in enumerate((120, 180, 240, 320)):
    mast = Lot(0, 0)
    mast.polygon([mast.at(*place, 7) for place in ((-0.2, -0.2), (0.2, -0.2), (0.2, 0.2), (-0.2, 0.2))], "#b9c4d0")
    mast.polygon([mast.at(*place) for place in ((-0.2, 0.2, 7), (0.2, 0.2, 7), (0.2, 0.2, 0), (-0.2, 0.2, 0))], "#93a5b9")
    mast.polygon([mast.at(*place) for place in ((0.2, 0.2, 7), (0.2, -0.2, 7), (0.2, -0.2, 0), (0.2, 0.2, 0))], IRON)
    for x0, x1, colour in ((-7, 0, YELLOW), (0, 7, AMBER)):
        mast.line([(x0, -8), (x0, -tall)], colour, 3)
        mast.line([(x1, -8), (x1, -tall)], colour, 3)
        steps = range(0, tall - 20, 14)
        mast.strokes([[(x0 if k % 2 else x1, -8 - step), (x1 if k % 2 else x0, -22 - step)] for k, step in enumerate(steps)],
                     colour, 1.8)
    add(f"yard/crane-mast-{size:02}", mast)

SWING = 11
for frame in range(SWING):
    arm = Lot(0, 0)
    turn = math.radians(8 + 74 * (0.5 - 0.5 * math.cos(math.pi * frame / (SWING - 1))))
    du, dv = math.cos(turn), math.sin(turn)
    along = lambda distance, height=0.0: arm.at(distance * du, distance * dv, height)
    arm.line([along(0, 34), along(1.5, 10)], IRON, 1.2)
    arm.line([along(0, 34), along(-0.62, 10)], IRON, 1.2)
    x, y = along(-0.6, 0)
    arm.rounded(x - 8, y - 2, 16, 15, 2.5, arm.gradient("#93a5b9", IRON))
    for height, colour in ((2, AMBER), (10, YELLOW)):
        arm.line([along(-0.7, height), along(1.9, height)], colour, 3.2)
    arm.strokes([[along(-0.7 + 0.2 * k, 2 + 8 * (k % 2)), along(-0.5 + 0.2 * k, 10 - 8 * (k % 2))] for k in range(13)],
                AMBER, 1.7)
    arm.polygon([(-6, 4), (6, 4), (2, -36), (-2, -36)], arm.gradient(YELLOW, AMBER))
    arm.rounded(-8, -6, 16, 18, 3, YELLOW)
    arm.rounded(-5, -3, 10, 9, 2, arm.gradient("#dcf5ff", "#4aa6de"))
    x, y = along(1.45, 2)
    sway = 2.5 * math.sin(math.tau * frame / (SWING - 1))
    arm.line([(x, y), (x + sway, y + 34)], "#44546a", 1.3)
    for k in range(3):
        arm.rounded(x + sway - 13, y + 34 + 4 * k, 26, 3.6, 1, ("#e0a560", "#c98d54", "#e0a560")[k])
    add(f"yard/crane-arm-{frame:02}", arm)

# Somebody hammers, and wipes his brow between two nails.
for frame, raise_ in enumerate((0, 0.35, 0.8, 1, 0.5, 0)):
    man = Lot(0, 0)
    man.ellipse(2, 0, 13, 4.5, SHADOW, 0.28)
    man.rounded(9, -11, 15, 11, 1.5, man.gradient("#dca868", "#b9804a"))
    for x in (-4.5, 3):
        man.line([(x, -12), (x, -2)], "#3f6fb0", 5)
        man.line([(x, -1.5), (x + 2, -1.5)], "#4b3a35", 4)
    lean = 2.5 * (1 - raise_)
    man.blob([(-7, -11), (-7 + lean, -26), (6 + lean, -26), (7, -11)], "#ff9440")
    man.line([(-6 + lean, -18), (6.5 + lean, -18)], "#fff3a0", 2.2)
    man.circle(0.5 + lean * 1.5, -32, 6.6, "#ffd0a3")
    man.path(f"M{-7 + lean * 1.5} -33a7.6 7.6 0 0 1 15 0z", "#ffd23e")
    man.line([(-7 + lean * 1.5, -33), (10 + lean * 1.5, -33)], "#f0b020", 2)
    angle = math.radians(20 - 125 * raise_)
    hand = 5 + lean + 10 * math.cos(angle), -22 + 10 * math.sin(angle)
    man.line([(4 + lean, -23), hand], "#f08030", 4)
    head = hand[0] + 11 * math.cos(angle - 0.5), hand[1] + 11 * math.sin(angle - 0.5)
    man.line([hand, head], "#a9683a", 2.4)
    across = math.cos(angle - 0.5 + math.pi / 2) * 4, math.sin(angle - 0.5 + math.pi / 2) * 4
    man.line([(head[0] - across[0], head[1] - across[1]), (head[0] + across[0], head[1] + across[1])], IRON, 5)
    man.circle(*hand, 2.4, "#ffd0a3")
    if frame in (0, 5):
        for x, y in ((17, -18), (23, -17), (12, -16)):
            man.line([(17, -12), (x, y)], "#fff3a0", 1.2)
    add(f"yard/worker-{frame:02}", man)

# The ribbon of a grand opening: whole, and then cut in six frames.
for frame in range(7):
    lot = Lot(0, 0)
    gap, drop = 11 * frame, 5 * frame
    for flip in (-1, 1):
        x0, x1 = flip * 62, flip * min(60, gap / 2)
        end = drop * 1.3
        lot.path(
            f"M{x0} -34Q{(x0 + x1) / 2} {-26 + drop * 0.4} {x1} {-30 + end}V{-17 + end}"
            f"Q{(x0 + x1) / 2} {-13 + drop * 0.4} {x0} -21z",
            lot.gradient("#ff8573", "#d8392f"))
        lot.line([(x0, 0), (x0, -44)], "#ffd25a", 4.5)
        lot.circle(x0, -46, 5, lot.gradient("#fff0a8", "#e0a02c", radial=True))
    if frame == 0:
        for flip in (-1, 1):
            lot.blob([(0, -25), (flip * 11, -37), (flip * 24, -34), (flip * 20, -20)], lot.gradient("#ff9a85", "#e2463b"))
            lot.polygon([(0, -24), (flip * 13, -5), (flip * 4, -7)], "#c4382c")
        lot.circle(0, -26, 6, "#ff8573")
    lot.left, lot.right, lot.top, lot.bottom = -70, 70, -54, 18
    add(f"yard/ribbon-{frame:02}", lot)

scissors = Lot(0, 0)
for flip in (-1, 1):
    scissors.line([(0, 0), (flip * 9, -26)], "#8fa2b7", 6)
    scissors.line([(flip * -1, -1), (flip * 8, -26)], "#eef4fa", 2.6)
    scissors.ellipse(-flip * 8, 14, 6.5, 8.5, "none", line="#f4604a", width=5)
scissors.circle(0, 0, 3, "#5f7187")
add("yard/scissors", scissors, (0.5, 0.5))

# Around a building that is being placed. They are white: the game colours them.
rim = Lot(4, 4)
corners = [rim.at(*place) for place in ((0, 0), (4, 0), (4, 4), (0, 4))]
rim.polygon(corners, WHITE, 0.3)
rim.line([*corners, corners[0]], WHITE, 9)
add("yard/rim", rim)

# The edges of the tiles around the lot, at half their size.
grid = Lot(0, 0)
REACH = 5
for line in range(-REACH + 1, REACH):
    for start in range(-REACH, REACH):
        for ends in (((line, start), (line, start + 1)), ((start, line), (start + 1, line))):
            distance = math.hypot(*(sum(axis) / 2 for axis in zip(*ends)))
            if distance < REACH:
                grid.line([grid.at(u / 2, v / 2) for u, v in ends], WHITE, 1.2, 0.75 * (1 - distance / REACH))
add("yard/grid", grid)

for name, (du, dv) in {"se": (1, 0), "sw": (0, 1), "nw": (-1, 0), "ne": (0, -1)}.items():
    arrow = Lot(0, 0)
    outline = ((-0.42, -0.13), (0, -0.13), (0, -0.34), (0.42, 0), (0, 0.34), (0, 0.13), (-0.42, 0.13))
    for height, colour in ((-3, "#2d5f8f"), (0, "#3f7db8"), (3, WHITE)):
        arrow.polygon([arrow.at(a * du - b * dv, a * dv + b * du, height) for a, b in outline], colour, line=colour, width=3)
    add(f"yard/arrow-{name}", arrow)
