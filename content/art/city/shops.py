"""Shops speak by awnings, signs and large panes."""

import plants
import props
import roofs
from colours import *
from sprites import building


@building
def cafe(lot, level):
    lot.pavement()
    shop = lot.box(0.3, 0.25, 1.6, 1.45, 46 + 42 * (level > 1) + 38 * (level > 2), CREAM)
    shop.plinth("#a9805c", 7)
    shop.left.shop_window(0.1, 0.62, 9, 26)
    shop.left.door(0.98, TEAL)
    shop.right.shop_window(0.1, 1.0, 9, 26)
    shop.left.awning(0.03, 1.24, 46, TEAL)
    shop.right.awning(0.03, 1.14, 46, TEAL)
    for floor in range(1, level):
        shop.left.windows(4, 14 + 41 * floor, tall=22, flowers="#ff6f91" if floor == 1 else None)
        shop.right.windows(3, 14 + 41 * floor, tall=22, flowers="#ff6f91" if floor == 1 else None)
        shop.band(6 + 41 * floor, 3, WHITE)
    roofs.flat(shop, TEAL)
    props.vent(lot, 0.5, 0.45, shop.roof, 0.26, 12)
    x, y = lot.at(1.2, 1.0, shop.roof)
    props.parasol(lot, 0.45, 1.74, TEAL)
    props.parasol(lot, 1.1, 1.78, TEAL)
    plants.round_tree(lot, 1.8, 0.3, 0.9)
    plants.round_tree(lot, 1.8, 1.2, 0.9)
