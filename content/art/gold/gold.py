"""What gold buys in the ordinary shop: one piece for each stage of a city."""

import math

import growth
import plants
import props
import roofs
import rooftops
from colours import *
from sprites import building

GILT, PEARL = "#f2b93a", "#fff6ea"


@building
def snail_house(lot):
    """Somebody lives in the shell."""
    lot.lawn()
    x, y = lot.at(0.95, 0.95)
    lot.round_shadow(0.95, 0.95, 52)
    lot.path("M-62 4C-70 -14 -50 -26 -30 -22L44 -22C58 -22 66 -34 62 -58C60 -72 78 -74 82 -58C88 -28 78 6 40 8z",
             lot.gradient("#ffe9b8", "#f3c98a", "#d99a5f"), at=(x, y))
    for dx in (66, 79):
        lot.line([(x + dx, y - 64), (x + dx + 3, y - 88)], "#e8b87c", 3)
        lot.circle(x + dx + 3, y - 89, 4.4, "#4a3a52")
        lot.circle(x + dx + 2, y - 90, 1.4, "#ffffff")
    lot.path("M62 -44C66 -40 72 -40 76 -45", "none", 1, "#a8653f", 2, at=(x, y))
    cx, cy = x - 6, y - 54
    lot.circle(cx, cy, 55, lot.gradient("#ffb3c6", "#f56fa5", "#b8467f", radial=True))
    lot.line([(cx + (50 - 46 * k / 60) * math.cos(k * 0.24 + 0.9), cy + (50 - 46 * k / 60) * math.sin(k * 0.24 + 0.9))
              for k in range(56)], "#ffe3ee", 5, 0.9)
    props.round_door(lot, x - 16, y + 3, "#2f8f86", 12, 36)
    props.porthole(lot, x + 22, y - 38, 9)
    props.porthole(lot, x - 42, y - 50, 7)
    lot.ellipse(cx - 24, cy - 34, 11, 7, "#ffffff", 0.5)
    roofs.chimney(lot, 0.66, 0.72, 98, 16, smoke=True)
    props.path(lot, 0.8, 1.25, 1.05, 1.95)
    plants.flowers(lot, 0.4, 1.7)
    plants.bush(lot, 1.75, 1.6, 0.8, flowers="#ffd44d")
    plants.bush(lot, 0.3, 1.45, 0.7, flowers=PINK)
    growth.honour(lot, PINK, (0.86, 0.86, 118))


@building
def jeweller(lot):
    """One sees the ring from the other end of the town."""
    lot.pavement()
    shop = lot.box(0.35, 0.35, 1.6, 1.5, 54, PEARL)
    shop.plinth("#c9b79b")
    shop.left.shop_window(0.1, 0.42, 8, 32)
    shop.left.shop_window(0.74, 0.42, 8, 32)
    shop.left.door(0.63, TEAL, width=0.2)
    shop.right.windows(2, 14, width=0.3, tall=26, frame=GILT, lit=True)
    shop.band(47, 4, GILT)
    shop.left.awning(0.06, 1.14, 46, TEAL, out=0.18, drop=9)
    roofs.flat(shop, TEAL, floor="#cfeee6")
    x, y = lot.at(0.97, 0.92, shop.roof)
    lot.ellipse(x, y, 26, 11, SHADOW, 0.3)
    lot.ellipse(x, y - 40, 36, 39, "none", line=light(GILT, 0.7), width=13)
    lot.ellipse(x - 1, y - 41, 36, 39, "none", line=GILT, width=9)
    lot.ellipse(x - 2, y - 42, 36, 39, "none", 0.7, "#fff0b8", 2.4)
    gem = [(-27, -108), (-15, -122), (15, -122), (27, -108), (0, -78)]
    lot.polygon([(x + a, y + b) for a, b in gem], lot.gradient("#d9fbff", "#6fd8f2", "#2f9fd0"))
    for a, b in ((-27, -9), (-9, 9), (9, 27)):
        lot.polygon([(x + a, y - 108), (x + b, y - 108), (x, y - 78)], "#ffffff", 0.12 + 0.18 * (a < -10))
    lot.line([(x - 27, y - 108), (x + 27, y - 108)], "#ffffff", 1.6, 0.8)
    for turn in lot.moving(10, 1.4, (x - 10, y - 114), rest=2):
        props.glint(lot, 0, 0, 3 + 12 * math.sin(math.pi * turn), math.sin(math.pi * turn))
    for u, v in ((0.3, 1.75), (1.75, 1.75), (1.78, 0.4)):
        plants.round_tree(lot, u, v, 0.62)
    growth.grow(shop, TEAL, top=(0.97, 0.92, shop.roof + 122))


@building
def bridge_house(lot):
    """Two towers and a street that runs through below the living room."""
    lot.pavement()
    lot.field(1.22, 0.2, 1.82, 1.9, "#d9cdb6", 0.04, height=3)
    back = lot.box(0.35, 0.45, 1.15, 1.45, 148, PEACH)
    for floor in range(4):
        back.left.windows(2, 14 + 35 * floor, width=0.24, tall=22, skip=(0,) if floor == 0 else ())
        back.right.windows(2, 14 + 35 * floor, width=0.24, tall=22, lit=floor == 2)
    back.left.door(0.2, VIOLET, width=0.24)
    span = lot.box(1.15, 0.55, 1.9, 1.35, 44, "#fff1d6", base=74, shadow=False)
    span.left.windows(2, 10, width=0.24, tall=24, arch=True, flowers=PINK)
    span.band(0, 5, "#e3b98c")
    roofs.flat(span, VIOLET, rim=3, floor="#e6d8f7")
    rooftops.parasol(lot, 1.5, 0.95, span.roof, CORAL)
    front = lot.box(1.9, 0.45, 2.68, 1.45, 148, PEACH)
    for floor in range(4):
        front.left.windows(2, 14 + 35 * floor, width=0.24, tall=22, skip=(1,) if floor == 0 else ())
        front.right.windows(2, 14 + 35 * floor, width=0.24, tall=22, flowers=PINK if floor else None)
    front.left.door(0.56, VIOLET, width=0.24)
    roofs.hip(back, VIOLET, 54)
    roofs.hip(front, VIOLET, 54)
    for u in (0.3, 0.75, 2.1, 2.62):
        plants.round_tree(lot, u, 1.74, 0.66)
    props.lamp(lot, 1.12, 1.76, 40)
    growth.grow(front, VIOLET)


@building
def palm_house(lot):
    """Glass, warmth, and a piece of jungle."""
    lot.lawn()
    for u, v in ((0.35, 0.4), (2.6, 0.35)):
        plants.tree(lot, u, v, 0.8)
    hall = lot.box(0.45, 0.5, 2.55, 1.7, 40, "#bfeee2", texture="glass")
    hall.plinth(PEARL, 8)
    hall.left.door(1.05, GREEN, width=0.3, tall=32, arch=True)
    hall.band(36, 5, PEARL)
    roofs.flat(hall, PEARL, rim=2, floor="#c9f2e0")
    for u, v, radius in ((0.88, 1.08, 0.42), (2.12, 1.08, 0.42)):
        roofs.dome(lot, u, v, hall.roof, radius, "#8fdccb", squash=0.95, ribs=5)
        x, y = lot.at(u, v, hall.roof)
        for dx, dy, r in ((-8, -12, 9), (7, -8, 8), (0, -20, 8)):
            lot.circle(x + dx, y + dy, r, LEAF, 0.4)
    drum = lot.box(1.12, 0.72, 1.88, 1.44, 26, "#bfeee2", base=hall.roof, texture="glass", shadow=False)
    drum.band(24, 4, PEARL)
    x, y = lot.at(1.5, 1.08, drum.top + 4)
    roofs.dome(lot, 1.5, 1.08, drum.top + 4, 0.56, "#a5e6d6", squash=1.25, ribs=7)
    lot.line([(x - 2, y + 6), (x + 1, y - 24)], "#8a5a3a", 4, 0.55)
    for angle in range(-150, 0, 25):
        a = math.radians(angle)
        lot.line([(x + 1, y - 24), (x + 14 * math.cos(a), y - 27 + 10 * math.sin(a)), (x + 23 * math.cos(a), y - 19 + 6 * math.sin(a))],
                 DARK_LEAF, 3.4, 0.6)
    props.water(lot, 1.15, 2.05, 1.85, 2.6, corner=0.2)
    for u in (0.4, 0.8, 2.2, 2.6):
        plants.bush(lot, u, 2.1, 0.8, flowers=(PINK, "#ffd44d", "#ffffff")[round(u * 5) % 3])
    plants.palm(lot, 0.5, 2.6, 0.8)
    plants.palm(lot, 2.55, 2.6, 0.8)
    props.butterfly(lot, 2.2, 2.3, 34, "#ffb347")
    growth.honour(lot, GREEN, (1.5, 1.08, 141))


@building
def spiral_tower(lot):
    """Each floor looks a little further around the corner."""
    lot.pavement()
    hall = lot.box(0.5, 0.5, 2.5, 2.4, 28, PEARL)
    for along in (0.12, 1.25):
        hall.left.shop_window(along, 0.62, 5, 19, lit=True)
    hall.left.door(1.0, NAVY, width=0.26, tall=23)
    hall.right.shop_window(0.15, 1.6, 5, 19, lit=True)
    roofs.flat(hall, GILT, floor="#ffe9b0")
    x, y = lot.at(1.5, 1.45, hall.roof)
    lot.ellipse(x, y, 62, 31, light(GILT, 0.5), 0.5)
    floors = 15
    for k in range(floors):
        width = 56 - 1.5 * k
        lean = 9 * math.sin(k * 0.52)
        top = y - 15 * k
        tone = "#bfe9fb" if k % 2 else "#8fd0f0"
        lot.path(f"M{-width:.1f} 0A{width:.1f} {width * 0.46:.1f} 0 0 0 {width:.1f} 0V-12A{width:.1f} {width * 0.46:.1f} 0 0 1 {-width:.1f} -12z",
                 lot.gradient(light(tone, 1.25), tone, light(tone, 0.6), angle=0), at=(x + lean, top))
        lot.ellipse(x + lean, top - 13, width + 3, (width + 3) * 0.46, light(GILT, 0.75))
        lot.ellipse(x + lean, top - 15, width + 3, (width + 3) * 0.46, lot.gradient("#ffe89a", GILT, "#c98a26", angle=0))
        for window in range(3):
            a = 0.9 + 0.62 * window + 0.25 * (k % 2)
            lot.circle(x + lean + width * 0.93 * math.cos(a), top - 6 + width * 0.44 * math.sin(a), 2.4, "#fff3b0", 0.95)
    tip = y - 15 * floors - 6
    lot.polygon([(x - 11, tip + 6), (x + 15, tip + 6), (x + 3, tip - 58)], lot.gradient("#fff0b0", GILT, "#b87a22", angle=0))
    props.beacon(lot, x + 3, tip - 60, "#fff3b0", 4)
    for u, v in ((0.35, 2.72), (1.0, 2.74), (2.0, 2.74), (2.72, 2.72), (2.74, 1.4), (2.74, 0.6)):
        plants.round_tree(lot, u, v, 0.8)
    with lot.from_level(4):
        growth.lights(hall.left, 25)
        growth.lights(hall.right, 25)
    growth.honour(lot, GILT, (1.52, 1.47, 330))


@building
def hanging_gardens(lot):
    """Terraces of green, and water on every step."""
    lot.lawn()
    for step, (inset, height, base) in enumerate(((0.35, 44, 2), (0.85, 42, 46), (1.3, 40, 88), (1.68, 34, 128))):
        wall = lot.box(inset, inset, 3.75 - inset, 3.65 - inset, height, "#f3cf9c", base=base, texture="stones", shadow=step == 0)
        wide = wall.left.length
        count = 7 - 2 * step
        for k in range(count):
            along = wide * (k + 0.5) / count
            if k != count // 2 or step == 3:
                for side in (wall.left, wall.right):
                    side.shape([(along - 0.13, 2), (along + 0.13, 2), (along + 0.13, 20), (along, 29), (along - 0.13, 20)], "#9a6248", 0.01)
        roofs.flat(wall, "#e0a86a", rim=2, floor="#9bd564")
        if step < 3:
            low, high = inset + 0.2, 3.75 - inset - 0.2
            for k in range(7 - step):
                place = low + (high - low) * k / (6 - step)
                plants.bush(lot, high, place, 0.62, height=wall.roof)
                plants.bush(lot, place, high - 0.1, 0.62, flowers=(PINK, "#ffd44d", "#ffffff")[k % 3], height=wall.roof)
    top = lot.at(1.87, 1.82, 164)
    for u, v in ((1.8, 1.9), (1.95, 1.75)):
        plants.tree(lot, u, v, 0.7, height=164)
    x, foot = lot.at(1.88, 3.3, 4)
    for turn in lot.moving(8, 1.2):
        for step, (inset, height, base) in enumerate(((0.35, 44, 2), (0.85, 42, 46), (1.3, 40, 88), (1.68, 34, 128))):
            a, b = lot.at(1.87, 3.67 - inset, base + height), lot.at(1.87, 3.67 - inset, base)
            lot.polygon([(a[0] - 8, a[1] - 4), (a[0] + 8, a[1] + 4), (b[0] + 8, b[1] + 4), (b[0] - 8, b[1] - 4)], "#7fd8f2", 0.92)
            for k in range(4):
                drop = (turn + 0.25 * k + 0.1 * step) % 1
                px, py = a[0] - 6 + 4 * k, a[1] - 3 + 2 * k + (b[1] - a[1]) * drop
                lot.line([(px, py), (px, py + 6)], "#ffffff", 2, 0.8)
    props.water(lot, 1.4, 3.42, 2.35, 3.88, corner=0.15)
    growth.honour(lot, CORAL, (1.87, 1.82, 202))
