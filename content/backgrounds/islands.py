"""What each island looks like, beyond the map of its tiles in content/islands. An island that isn't named here gets
the plain character."""

from functools import partial

import plants
from backgrounds import emblems, litter
from colours import LEAF
from landscape import Character
from sights import (CORAL, FISH, FLOE, LIGHTHOUSE, MIST, SAILBOAT, STAR, TURTLE, WHALE, WINDMILL, crystals, islet, peaks, stack)


def trees(*colours):
    return [partial(plants.tree, colour=colour) for colour in colours]


WOOD = [*trees(LEAF, "#6fc24a", "#3f9f4a"), plants.pine, plants.bush]
BLOSSOM = [*trees(LEAF, "#6fc24a"), plants.cherry]
AUTUMN = trees("#f2783a", "#e2503b", "#ffb63d", "#d9a032")
PINES, SNOWY = [plants.pine], [partial(plants.pine, snow=True)]
PALMS = [plants.palm, partial(plants.palm, lean=-9), plants.bush]
DESERT = [plants.cactus, plants.cactus, plants.palm]
ROCKS, ICEBERG = stack(58, 52, "#a9a8b0"), stack(120, 150, "#cfeafa", "#ffffff")
LIFE = (SAILBOAT, 3, 6, 16), (FISH, 12, 2, 9)

CHARACTERS = {
    "IslandA": Character(
        flowers=("#ffffff", "#ffe066", "#ff9ec4"),
        sights=((48, 1.5, islet(300, 64, BLOSSOM, crown=emblems.sight("sunrise"))), (128, 1.5, islet(340, 52, WOOD, tiers=2)),
                (150, 2, islet(130, 34, WOOD)), (218, 2, islet(200, 20, PALMS)), (322, 2, islet(230, 42, BLOSSOM)),
                (292, 3, WHALE)),
        scattered=((ROCKS, 7, 4, 8), (CORAL, 8, 1.8, 4), *LIFE),
        litter=(("g", 0.3, litter.sunflowers),)),
    "IslandB": Character(
        deep="#2a86c9", shallow="#79d6dc", beach="#ece2cd", cliff="#aaa49e", cliff_height=36, grass="#8fcd66",
        sights=((140, 1.5, islet(260, 96, PINES, crown=LIGHTHOUSE, sandy=False)), (48, 1.5, islet(280, 58, WOOD, "r", crown=emblems.sight("cairn"))),
                (20, 2, stack(130, 170)), (205, 2, stack(150, 150)), (320, 2, islet(190, 50, PINES, "r", sandy=False))),
        scattered=((ROCKS, 26, 3, 11), *LIFE),
        carpets=(("g", "#c9c3ae", 0.5),),
        litter=(("bgr", 0.6, litter.pebbles),)),
    "IslandC": Character(
        deep="#2f8fe0", shallow="#86dcf0", cliff="#e3d9c4", cliff_height=44, grass="#a4da62", shelf=7,
        sights=((42, 1.5, islet(290, 78, WOOD, crown=emblems.sight("giant-mill"), sandy=False)),
                (134, 1.5, islet(250, 110, PINES, crown=WINDMILL, sandy=False)), (155, 2, stack(100, 170)),
                (220, 1.5, islet(190, 70, PINES, crown=WINDMILL, sandy=False)), (325, 2, stack(140, 160))),
        scattered=((stack(60, 80), 10, 3, 9), (SAILBOAT, 7, 6, 16)),
        carpets=(("g", "#d9e86a", 0.35),),
        litter=(("g", 0.75, litter.windswept),)),
    "IslandD": Character(
        deep="#17a5d6", shallow="#8df2dc", beach="#fdeebf", grass="#a6dc66", shelf=12, flowers=("#ff6f91", "#ffe066"),
        sights=((50, 2, islet(320, 24, PALMS, crown=emblems.sight("coconut-palms", 1.4))), (135, 2, islet(240, 14, PALMS)),
                (165, 3, islet(130, 8, PALMS, "b")), (222, 2, islet(200, 10, PALMS)), (325, 3, islet(160, 8, PALMS, "b"))),
        scattered=((CORAL, 20, 1.8, 7), (TURTLE, 3, 2, 7), *LIFE),
        carpets=(("g", "#f2dc8f", 0.5),),
        litter=(("gsb", 0.5, litter.coconuts),)),
    "IslandE": Character(
        deep="#2f92d2", shallow="#8fe0d6", grass="#bdd75a", sand="#f2cf62", cliff="#d9a45f", flowers=("#f4604a", "#ffe066"),
        sights=((44, 1.5, islet(300, 44, trees("#c9c94a", LEAF), "s", crown=emblems.sight("wheat-sheaf"))),
                (138, 1.5, islet(320, 40, [plants.cypress, *trees("#c9c94a")], "s", 2)),
                (218, 1.5, islet(200, 30, [plants.cypress])), (322, 1.5, islet(190, 30, WOOD, "s"))),
        scattered=((stack(58, 46), 8, 3, 9), *LIFE),
        carpets=(("g", "#f0c944", 0.15), ("gs", "#e0a93a", 0.6),),
        litter=(("gs", 0.6, litter.stubble),)),
    "IslandF": Character(
        deep="#3d86ad", shallow="#93d2cb", beach="#dfd6b8", grass="#7dbb6c", cliff="#98958e", rock="#a9b7a6", mud="#9bb070",
        cliff_height=38, flowers=("#c9a8f5", "#ffffff"),
        sights=((45, 1.5, islet(380, 36, PINES, crown=emblems.sight("misty-hills", 1.4), sandy=False)),
                (132, 1.5, islet(350, 54, PINES, tiers=3, sandy=False)), (215, 2, islet(200, 44, PINES, sandy=False)),
                (325, 2, islet(210, 40, PINES, tiers=2, sandy=False))),
        scattered=((ROCKS, 12, 3, 9), (MIST, 26, 5, 20), (FISH, 8, 2, 8)),
        carpets=(("gm", "#a88cc0", 0.45), ("gm", "#5f9f6a", 0.3),),
        litter=(("grm", 0.22, litter.mist), ("gm", 0.4, litter.heather))),
    "IslandG": Character(
        deep="#14a0d9", shallow="#8cf5e4", beach="#ffe3d2", grass="#9bdc84", cliff="#eea28c", sand="#f8cf9c", shelf=14,
        flowers=("#ff6f91", "#ffffff"),
        sights=((44, 3, islet(260, 12, PALMS, "b", crown=emblems.sight("great-coral", 1.3))), (66, 3, islet(120, 8, PALMS, "b")), (140, 2, islet(260, 30, PALMS, tiers=2)),
                (220, 3, islet(150, 8, PALMS, "b")), (320, 3, islet(170, 10, PALMS))),
        scattered=((CORAL, 130, 1.6, 9), (FISH, 24, 2, 10), (SAILBOAT, 2, 6, 16)),
        carpets=(("gs", "#ffb3b0", 0.3),),
        litter=(("gsb", 0.6, litter.seashells),)),
    "IslandH": Character(
        deep="#2c84bd", shallow="#84d4cf", grass="#c3c654", mud="#dba75c", cliff="#b97f55", cliff_height=34,
        flowers=("#f2783a", "#e2503b", "#ffb63d"),
        sights=((44, 1.5, islet(350, 50, AUTUMN, crown=emblems.sight("great-maple", 1.4))), (136, 1.5, islet(330, 56, AUTUMN, tiers=2)),
                (160, 2, islet(130, 36, AUTUMN)), (220, 1.5, islet(220, 36, AUTUMN)), (322, 1.5, islet(240, 40, AUTUMN))),
        scattered=((stack(58, 50), 8, 3, 9), *LIFE),
        carpets=(("gm", "#e8602f", 0.3), ("gm", "#ffb63d", 0.4),),
        litter=(("gm", 0.8, litter.maple_leaves),)),
    "IslandI": Character(
        deep="#2873b8", shallow="#86cfe6", beach="#d9dde2", grass="#9cc784", rock="#b4bbc7", cliff="#8f99a9", cliff_height=44,
        shelf=7,
        sights=((48, 1, islet(400, 36, SNOWY, "n", crown=emblems.sight("silver-peaks", 1.5), sandy=False)),
                (134, 1, islet(380, 40, SNOWY, "r", crown=peaks(290, 350, "#9aa5b8", "#ffffff"), sandy=False)),
                (215, 2, stack(170, 190, cap="#ffffff")), (325, 2, islet(200, 50, SNOWY, "n", sandy=False)), (285, 3, WHALE)),
        scattered=((stack(64, 70, cap="#ffffff"), 14, 3, 10), (FLOE, 14, 4, 14)),
        carpets=(("gr", "#f4f8fd", 0.3),),
        litter=(("grn", 0.45, litter.silver_stones),)),
    "IslandJ": Character(
        deep="#12a3c4", shallow="#96f2d2", beach="#fff0c4", grass="#8bd674", shelf=13, flowers=("#ffe066", "#ff9440"),
        sights=((42, 2, islet(280, 12, PALMS, crown=emblems.sight("great-turtle", 1.4))), (66, 2, islet(130, 90, PALMS, sandy=False)),
                (138, 2, islet(260, 16, PALMS)), (215, 3, islet(160, 8, PALMS, "b")), (325, 2, islet(190, 12, PALMS))),
        scattered=((TURTLE, 34, 1.5, 8), (CORAL, 24, 1.8, 7), *LIFE),
        carpets=(("g", "#5fd0a8", 0.35),),
        litter=(("bs", 0.6, litter.turtle_tracks), ("g", 0.3, litter.lilies))),
    "IslandK": Character(
        deep="#1f9ac4", shallow="#8be8d4", beach="#fce9bb", sand="#f2c878", cliff="#d98a52", grass="#a9cf5f", cliff_height=36,
        sights=((42, 1, islet(380, 30, DESERT, "s", crown=emblems.sight("amber-pyramid", 1.4))), (136, 1, islet(300, 70, DESERT, "s", 3)),
                (156, 2, islet(100, 130, (), "s", sandy=False)), (220, 1.5, islet(200, 44, DESERT, "s", 2)),
                (322, 1.5, islet(190, 14, PALMS))),
        scattered=((stack(60, 80), 12, 3, 9), *LIFE),
        carpets=(("s", "#e89a3c", 0.4),),
        litter=(("s", 0.2, litter.amber), ("s", 0.6, litter.dunes))),
    "IslandL": Character(
        deep="#2a6fb0", shallow="#9fe0f2", beach="#dbeaf5", rock="#aebccd", cliff="#9ccbe8", cliff_height=40, shelf=8,
        sights=((45, 1.5, islet(320, 56, SNOWY, "n", crown=emblems.sight("giant-snowman", 1.3), sandy=False)), (132, 2, stack(290, 340, "#cfeafa", "#ffffff")),
                (218, 2, islet(200, 40, SNOWY, "n", sandy=False)), (300, 3, WHALE)),
        scattered=((ICEBERG, 9, 5, 18), (FLOE, 110, 4, 18)),
        carpets=(("n", "#c6e5f2", 0.4),),
        litter=(("nr", 0.3, litter.footprints), ("nr", 0.35, litter.ice))),
    "IslandM": Character(
        deep="#149bb5", shallow="#86efcd", beach="#fff0c4", grass="#6fd07c", cliff="#a9a06a", shelf=11,
        flowers=("#ffffff", "#ff9ec4", "#8fd0ff"),
        sights=((42, 1.5, islet(330, 56, WOOD, crown=emblems.sight("great-emerald", 1.4))), (138, 1.5, islet(380, 70, WOOD, tiers=3, sandy=False)),
                (118, 2, islet(130, 130, WOOD, sandy=False)), (220, 1.5, islet(250, 44, BLOSSOM)),
                (322, 1.5, islet(240, 40, WOOD, tiers=2)), (255, 3, WHALE)),
        scattered=((stack(70, 100, "#6fae7a"), 12, 3, 10), (CORAL, 16, 2, 6), *LIFE),
        carpets=(("g", "#2fb577", 0.2),),
        litter=(("gm", 0.25, litter.emeralds), ("g", 0.5, litter.clover))),
    "IslandN": Character(
        deep="#3f47a8", shallow="#8fc4f5", beach="#e3daf8", grass="#7fcb9c", rock="#aea8d6", cliff="#7a70c0", snow="#f5f3ff",
        cliff_height=40, flowers=("#fff3a0", "#d9b0ff"),
        sights=((42, 1, islet(320, 40, SNOWY, "n", crown=emblems.sight("star-tower", 1.5), sandy=False)),
                (138, 1.5, islet(280, 60, SNOWY, "r", 2, crystals("#b98cf5"), False)),
                (220, 1.5, islet(170, 36, (), "r", crown=crystals("#7fd8f5"))),
                (322, 1.5, islet(180, 36, (), "n", crown=crystals("#f59cd8")))),
        scattered=((stack(60, 80, cap="#ffffff"), 10, 3, 10), (STAR, 190, 3, 30)),
        carpets=(("gn", "#cfa6e6", 0.3),),
        litter=(("grn", 0.6, litter.star_flowers),)),
}
