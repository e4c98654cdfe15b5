"""The small things at the rim of a lot by which buildings of one kind differ. Each stands on its own origin."""

import plants
import props
from colours import *
from sprites import add
from world import Lot


def accessory(recipe):
    lot = Lot(0, 0)
    recipe(lot)
    add(f"accessory/{recipe.__name__.replace('_', '-')}", lot)


@accessory
def bicycle(lot):
    lot.round_shadow(0, 0, 13)
    for x, y in ((-8, -10), (8, -2)):
        lot.ellipse(x, y, 5, 6, "none", line="#41506b", width=1.6)
    lot.strokes([[(-8, -10), (-1, -6), (5, -12), (-4, -16), (-8, -10)], [(8, -2), (5, -17)], [(-1, -6), (-4, -18)]], RED, 2)
    lot.strokes([[(-6.5, -19.5), (-2, -18)], [(2, -16), (8, -19)]], "#41506b", 2.2)


@accessory
def sunflowers(lot):
    lot.round_shadow(0, 0, 10)
    for x, tall in ((-7, 22), (1, 30), (8, 19)):
        lot.line([(x * 0.5, 0), (x, -tall)], DARK_LEAF, 1.8)
        lot.ellipse(x * 0.7 + 3, -tall * 0.45, 3.6, 1.8, LEAF)
        lot.circle(x, -tall, 5, GOLD)
        lot.circle(x, -tall, 2.2, DARK_WOOD)


@accessory
def kennel(lot):
    box = lot.box(-0.12, -0.12, 0.12, 0.12, 13, "#e8b06e", base=0, shadow=False)
    box.left.quad(0.07, 0, 0.1, 9, "#5c3b28")
    lot.polygon([lot.at(-0.12, 0.12, 13), lot.at(0.12, 0.12, 13), lot.at(0, 0.12, 21)], "#e8b06e")
    for side, tone in ((-0.15, 1.1), (0.15, 0.82)):
        lot.polygon([lot.at(0, 0.15, 22), lot.at(0, -0.15, 22), lot.at(side, -0.15, 12), lot.at(side, 0.15, 12)],
                    light(CORAL, tone))


@accessory
def balloons(lot):
    lot.round_shadow(0, 0, 6)
    lot.ellipse(0, -1.5, 3.5, 2.5, SLATE)
    for x, y, colour in ((-7, -34, BLUE), (7, -36, GOLD), (0, -44, PINK)):
        lot.line([(0, -2), (x, y)], WHITE, 0.9)
        lot.ellipse(x, y, 5.5, 6.6, lot.gradient(light(colour, 1.3), colour, radial=True))


@accessory
def flower_tub(lot):
    props.barrel(lot, 0, 0)
    plants.bush(lot, 0, 0, 0.7, flowers=PINK, height=12)


@accessory
def chalkboard(lot):
    lot.round_shadow(0, 0, 9)
    lot.line([(5, -19), (10, -2)], DARK_WOOD, 2)
    lot.polygon([(-6, -24), (5, -19), (3, 1), (-9, -4)], "#3f5a52", line=WOOD, width=2)
    lot.strokes([[(-4.5, -18 + 4 * row), (1.5, -15.3 + 4 * row)] for row in range(3)], WHITE, 1.1, 0.9)


@accessory
def crates(lot):
    props.crate(lot, -0.16, -0.08, 0.15, goods=RED)
    props.crate(lot, 0.01, -0.08, 0.15, goods=GOLD)


@accessory
def lamp(lot):
    props.lamp(lot, 0, 0)


@accessory
def bench(lot):
    props.bench(lot, 0, 0)


@accessory
def banner(lot):
    props.flag(lot, 0, 0, TEAL, 44, GOLD)


@accessory
def ball_tree(lot):
    plants.round_tree(lot, 0, 0, 0.9)
