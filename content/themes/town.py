"""The seven buildings that every event island has, each in three levels. A theme says how they are built."""

from functools import partial

import props
import signs
import sprites
from colours import CREAM, DARK_WOOD, LAWN, PATH, STONE, WATER, WOOD, light

STOREY = 38


class Theme:
    """A way to build. Beside what stands here it has a `roof`, a `tower`, a round `hut`, a `plant`, a small `trinket`
    and a `centrepiece`, and for the interface its `coin` and its `host`."""
    name = ""  # with which the names of its buildings begin
    ground, paving, water = LAWN, PATH, WATER
    wall, texture, plinth = CREAM, None, "#c9b79b"
    colours = ()  # four, for roofs and cloth
    window = {}
    signs = ()  # of the middle shop and of the large one
    sky = ()  # from above to the horizon
    moods = "worried",  # in which the host says something, beside the glad one

    def yard(self, lot):
        lot.lawn(self.ground)

    def dress(self, box):
        """What lies on the walls, behind the windows."""

    def house(self, lot, area, floors, colour, sign=None):
        box = lot.box(*area, 8 + STOREY * floors, self.wall, texture=self.texture)
        self.dress(box)
        box.plinth(self.plinth)
        across, deep = (max(1, round(wall.length / 0.48)) for wall in (box.left, box.right))
        for floor in range(floors):
            look = {"width": 0.19, "tall": 17, **self.window}
            box.right.windows(deep, 14 + STOREY * floor, **look)
            if floor or not sign:
                box.left.windows(across, 14 + STOREY * floor, skip=() if floor else (across // 2,), **look)
        if sign:
            box.left.shop_window(0.1, box.left.length - 0.55, tall=24)
            box.left.door(box.left.length - 0.22, colour, tall=28)
            box.left.awning(0.05, box.left.length - 0.45, 39, colour)
        else:
            box.left.door(0.12 + (box.left.length - 0.24) * (across // 2 + 0.5) / across, colour, tall=22, arch=True)
        self.roof(box, colour)
        if sign:
            signs.hanging(box.right, sign, box.right.length / 2, box.right.height - 16, colour)
        return box

    def stall(self, lot, u, v, colour):
        counter = lot.box(u, v, u + 0.6, v + 0.5, 15, WOOD, texture="planks")
        for k in range(3):
            props.crate(lot, u + 0.04 + 0.18 * k, v + 0.32, goods=self.colours[k], height=counter.top - 3)
        for corner in ((u, v + 0.5), (u + 0.6, v + 0.5), (u + 0.6, v)):
            lot.post(*corner, 2, 50, DARK_WOOD, 2.5)
        for k in range(6):
            left, cloth = u - 0.06 + 0.12 * k, colour if k % 2 == 0 else "#fffaf0"
            for far, near, tone in (((v - 0.06, 50), (v + 0.25, 66), 0.85), ((v + 0.25, 66), (v + 0.58, 48), 1.03)):
                lot.polygon([lot.at(left, *far), lot.at(left + 0.12, *far), lot.at(left + 0.12, *near), lot.at(left, *near)],
                            light(cloth, tone))
            lot.circle(*lot.at(left + 0.06, v + 0.58, 47), 3.4, light(cloth, 0.92))


def small_home(theme, lot, level):
    props.path(lot, 0.95, 1.3, 1.25, 1.94, theme.paving)
    theme.plant(lot, 0.22, 1.2, 0.7 + 0.15 * level)
    if level > 1:
        theme.hut(lot, 1.55, 0.45, 0.35 + 0.1 * level, theme.colours[1])
    theme.hut(lot, 0.95, 1.0, 0.8 + 0.1 * min(level, 2), theme.colours[0])
    if level > 2:
        theme.hut(lot, 0.44, 1.6, 0.58, theme.colours[2])
    for place in ((1.7, 1.6), (1.45, 1.8))[:level]:
        theme.trinket(lot, *place)


def large_home(theme, lot, level):
    props.path(lot, 0.85, 1.4, 1.15, 1.94, theme.paving)
    theme.house(lot, (0.3, 0.3, 1.55, 1.4), min(level, 2), theme.colours[1])
    if level > 2:
        theme.tower(lot, 1.6, 1.35, 104, theme.colours[0])
    theme.plant(lot, 0.28, 1.72, 0.7)
    theme.trinket(lot, 1.55, 1.78)


def small_shop(theme, lot, level):
    lot.field(0.2, 0.2, 1.8, 1.8, theme.paving, 0.3, height=2)
    theme.plant(lot, 0.22, 0.8, 1.15)
    stalls = (((0.7, 0.7),), ((1.1, 0.3), (0.3, 1.1)), ((1.1, 0.2), (0.2, 1.1), (1.1, 1.15)))[level - 1]
    for place, colour in zip(stalls, theme.colours):
        theme.stall(lot, *place, colour)
    theme.trinket(lot, 1.78, 1.0)
    theme.trinket(lot, 0.9, 1.78)


def middle_shop(theme, lot, level):
    lot.field(0.2, 1.3, 1.8, 1.9, theme.paving, 0.1, height=2)
    if level > 2:
        theme.tower(lot, 1.6, 0.4, 116, theme.colours[3])
    theme.house(lot, (0.25, 0.35, 1.55, 1.4), min(level, 2), theme.colours[2], theme.signs[0])
    theme.trinket(lot, 0.35, 1.78)
    props.barrel(lot, 1.76, 1.3)
    props.lamp(lot, 1.75, 1.75)


def large_shop(theme, lot, level):
    lot.field(0.25, 1.9, 2.75, 2.85, theme.paving, 0.2, height=2)
    theme.house(lot, (0.3, 0.35, 1.9, 1.8), 1 + (level + 1) // 2, theme.colours[0], theme.signs[1])
    if level > 1:
        theme.tower(lot, 2.4, 0.6, 60 + 25 * level, theme.colours[2])
    theme.house(lot, (1.95, 1.15, 2.75, 2.0), 1, theme.colours[3])
    theme.stall(lot, 0.3, 2.3, theme.colours[1])
    for k in range(level):
        props.crate(lot, 1.6 + 0.26 * k, 2.5, 0.2, goods=theme.colours[k])
    theme.plant(lot, 2.68, 2.6, 0.8)


def park(theme, lot, level):
    props.water(lot, 0.55, 0.55, 1.8, 1.8, theme.water, STONE, 0.55)
    for place in sorted(((0.22, 1.0), (1.1, 0.22), (0.3, 0.3))[:level], key=sum):
        theme.plant(lot, *place, 1.1)
    props.cylinder(lot, 1.15, 1.15, 6, 3, 0.3, STONE, theme.ground)
    theme.centrepiece(lot, *lot.at(1.15, 1.15, 9), 0.75 + 0.15 * level)
    for place in ((1.8, 0.35), (0.35, 1.8), (1.8, 1.8))[:level]:
        theme.trinket(lot, *place)


def hall(theme, lot, level):
    props.path(lot, 1.2, 1.9, 1.8, 2.94, theme.paving)
    theme.plant(lot, 2.68, 0.35, 1.1)
    theme.tower(lot, 0.45, 1.8, 62 + 24 * level, theme.colours[0])
    theme.house(lot, (0.72, 0.45, 2.3, 1.9), 1 + level // 2 + level // 3, theme.colours[3])
    theme.tower(lot, 2.5, 1.9, 62 + 24 * level, theme.colours[0])
    for u in (1.05, 1.95):
        props.flag(lot, u, 2.6, theme.colours[1], 44)
    theme.plant(lot, 0.35, 2.65, 0.75)
    theme.trinket(lot, 2.6, 2.65)


def draw(name, recipe):
    """The building of that line of buildings.txt."""
    named = partial(recipe)
    named.__name__ = name
    sprites.building(named)


def build(theme, **instead):
    def on_its_yard(recipe, lot, level):
        theme.yard(lot)
        recipe(theme, lot, level)

    for role in (small_home, large_home, small_shop, middle_shop, large_shop, park, hall):
        draw(f"{theme.name}_{role.__name__}", partial(on_its_yard, instead.get(role.__name__, role)))
