"""Homes speak by their roofs, chimneys and gardens."""

import plants
import props
import roofs
from colours import *
from sprites import building


def family_house(lot, level, wall, roof, shutters, flowers, door):
    """A small house that grows with its family: a better roof, another floor, a richer garden."""
    lot.lawn()
    plants.hedge(lot, 0.2, 0.2, 1.75, 0.2)
    plants.hedge(lot, 0.2, 0.2, 0.2, 1.3)
    props.path(lot, 0.72, 1.4, 0.98, 1.95)
    tall = (46, 50, 88)[level - 1]
    house = lot.box(0.38, 0.38, 1.5, 1.46, tall, wall, texture="planks")
    house.plinth()
    house.left.door(0.47, door)
    house.left.window(0.16, 15, width=0.2, tall=22, shutters=None)
    house.left.window(0.84, 15, shutters=shutters, flowers=flowers)
    house.right.windows(2, 15, shutters=shutters if level > 1 else None, flowers=flowers)
    if level == 3:
        house.band(44, 3, "#fff8ea")
        house.left.windows(3, 56, tall=22)
        house.right.windows(2, 56, tall=22, shutters=shutters)
    roofs.hip(house, roof, rise=50)
    roofs.chimney(lot, 1.2, 0.7, house.top + 16, 28)
    if level > 1:
        plants.flowers(lot, 0.5, 1.75)
        plants.flowers(lot, 1.2, 1.78, (flowers, "#ffffff"))
    plants.bush(lot, 0.3, 1.6, 0.9, flowers=flowers)
    plants.bush(lot, 1.72, 0.5, 0.9)
    plants.bush(lot, 1.74, 0.8, 0.8, flowers=flowers)
    plants.tree(lot, 1.68, 1.66, 0.95)
    props.mailbox(lot, 1.05, 1.86)


@building
def cottage(lot, level):
    family_house(lot, level, LEMON, CORAL, "#4f9fce", "#ff6f91", "#2f6fa8")


@building
def blue_cottage(lot, level):
    family_house(lot, level, SKY, BLUE, "#f2f6fb", "#ffd44d", "#e2603f")


@building
def violet_cottage(lot, level):
    family_house(lot, level, PEACH, VIOLET, "#7b55b8", "#ffffff", "#3f8f6a")
