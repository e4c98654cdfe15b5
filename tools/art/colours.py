"""Colours of the game and how light changes them."""

import colorsys

# Walls are warm and light, roofs carry the colour.
CREAM, PEACH, SKY, MINT, LEMON, WHITE = "#fdeccb", "#ffd3b0", "#cfe8fa", "#d3f1e0", "#fff0b3", "#fdfaf4"
CORAL, ORANGE, GOLD, BLUE, TEAL, VIOLET, GREEN, PINK, RED, NAVY = ("#f4604a", "#ff9440", "#ffc533", "#3d84e6", "#2bb5a6",
                                                                   "#9257cf", "#5fbf4a", "#f56fa5", "#e2423b", "#35558f")
BRICK, WOOD, DARK_WOOD, STONE, SLATE, METAL, GLASS = ("#d98060", "#c98d54", "#8a5a3a", "#d9d3c8", "#8794ab", "#c4d0dc",
                                                      "#6cc5ee")

GRASS, LAWN, HEDGE, SHADOW = "#97d35d", "#a8de6e", "#4fa83d", "#1d4a2a"
BEACH, WATER, PATH, PAVING = "#f6dfa4", "#4fc0e8", "#ecd6ad", "#e3ddd2"
LEAF, DARK_LEAF, PINE, SNOW = "#52ad45", "#2f8a45", "#2c7d58", "#f4fbff"

TOP, LEFT, RIGHT = 1.12, 1.0, 0.78  # how much light each side of a building gets


def _channels(colour):
    return [int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5)]


def _text(channels):
    return "#" + "".join(f"{round(min(1, max(0, c)) * 255):02x}" for c in channels)


def mix(first, second, share):
    """The first colour with a share (0 to 1) of the second."""
    return _text([a + (b - a) * share for a, b in zip(_channels(first), _channels(second))])


def light(colour, factor):
    """The colour under more (above 1) or less light; shade is richer and cooler, never grey."""
    if factor >= 1:
        return mix(colour, "#ffffff", min(1, (factor - 1) * 1.8))
    hue, brightness, saturation = colorsys.rgb_to_hls(*_channels(colour))
    if 0.06 < hue < 0.45:
        hue -= 0.06 * (1 - factor)
    elif 0.45 <= hue < 0.9:
        hue += 0.06 * (1 - factor)
    # What is nearly white stays so: its shade is lighter, and only a hint of its colour.
    tint = min(1, (max(_channels(colour)) - min(_channels(colour))) / 0.16)
    saturation = min(1, saturation * (1 + (1 - factor) * 0.12)) * (0.4 + 0.6 * tint)
    factor = 1 - (1 - factor) * (0.7 + 0.3 * tint)
    return _text(colorsys.hls_to_rgb(hue % 1, brightness * (0.12 + 0.88 * factor), saturation))
