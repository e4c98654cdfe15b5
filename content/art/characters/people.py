"""Those who explain, invite and congratulate, each in three moods."""

from colours import *
from figure import Figure, cast
from kit import moved, star


def character(recipe):
    cast(f"character/{recipe.__name__.replace('_', '-')}", recipe)
    return recipe


@character
def jane(mood):
    """The player's adviser: a pencil in her hair, and always a plan."""
    f = Figure(mood, "fair", "heart", "#b8502c", "#3f9a6a", at=(158, 168), tilt=(-4, 6, -2))
    coat, white = "#2f86c9", {"cuff": "#ffffff"}

    def plan():
        with f.group(118, 358, 7):
            f.rounded(-36, -52, 72, 104, 7, f.gradient("#c98d54", "#a06a38"))
            f.rounded(-30, -42, 60, 88, 3, "#ffffff")
            for y, colour in ((-26, "#5fbf4a"), (-8, "#3d94e6"), (10, "#f4604a")):
                f.curve(f"M-24 {y}l4 4l7 -9", "#5fbf4a", 4)
                f.curve(f"M-6 {y}H22", colour, 4.5, 0.7)
            f.rounded(-14, -58, 28, 12, 5, "#8fa2b7")

    with f.on_head():
        f.blob([(-56, -44), (-67, -6), (-61, 26), (-34, 44), (34, 44), (61, 26), (67, -6), (56, -44)], light(f.hair, 0.66))
        f.curve("M-24 -112L52 -74", "#f9b526", 7)  # the pencil
        f.curve("M-24 -112L-30 -115", "#5a3a3a", 5)
        f.curve("M50 -75L56 -72", "#f47a86", 7)
        f.circle(16, -86, 30, f.ball(f.hair))
        f.curve("M-4 -92Q14 -112 36 -94M0 -80Q16 -98 38 -80", light(f.hair, 0.7), 3, 0.6)
    if mood == "surprised":
        left, right = f.arms((246, 360), (223, 254), coat, "relaxed", turn=-20, **white)
    else:
        left = f.arm(-1, (72, 368), (106, 398), coat, turn=70, flip=True, hold=plan, **white)
        right = (f.arm(1, (250, 352), (272, 276), coat, "open", turn=10, **white) if mood == "glad" else f.arm(
            1, (234, 370), (196, 274), coat, turn=-24, **white))
    f.neck()
    f.torso(coat)
    f.shape("M132 260L160 334L188 260Q160 250 132 260z", f.gradient("#ffffff", "#e4ebf5"))
    for tone in f.both_sides(1.08, 0.84):
        f.shape("M22 258L38 266L38 298L46 306L2 372L0 334z", light(coat, tone))
    f.blob([(132, 254), (160, 268), (188, 254), (192, 268), (160, 288), (128, 268)], f.shaded("#ffc533"))
    f.blob([(164, 276), (182, 298), (178, 324), (160, 302)], f.shaded("#ffc533"))
    if mood != "surprised":
        left()
    with f.on_head():
        f.head()
        fringe = ("M-60 -4C-76 -60 -34 -86 6 -82C50 -82 74 -46 61 2C59 -22 50 -42 36 -52C10 -34 -20 -36 -34 -44"
                  "C-50 -34 -57 -20 -60 -4z")
        f.shadow_of(fringe)
        f.face(apart=25, wide=13, tall=16)
        f.shape(fringe, f.hair_fill())
        f.curve("M-34 -64C-16 -76 14 -76 34 -66", "#ffffff", 6, 0.25)
        f.curve("M-61 -8C-69 20 -65 40 -57 52", f.hair, 9)
        f.curve("M61 -4C69 20 65 40 57 50", light(f.hair, 0.85), 9)
    if mood == "surprised":
        left()
    right()
    return f


@character
def wheel_of_fortune(mood):
    """A showman: his hat has a life of its own."""
    f = Figure(mood, "warm", "long", "#3b2a33", "#6a4fb0", at=(160, 176), size=0.9, tilt=(5, -5, 0))
    coat, cuff = "#8a50cf", {"cuff": "#ffd75a", "glove": "#fff6ea", "thick": 17, "thin": 12}

    def hat():
        """It rests on the place."""
        f.ellipse(0, 0, 66, 15, light("#6a35b0", 0.72))
        f.shape("M-44 -4L-50 -86C-24 -98 24 -98 50 -86L44 -4C24 8 -24 8 -44 -4z",
                f.gradient("#b07cf0", "#7a44c4", "#4c2485", angle=10))
        f.ellipse(0, -87, 50, 10, light("#a56be8", 1.1))
        f.shape("M-46 -26C-22 -14 22 -14 46 -26L44 -4C24 8 -24 8 -44 -4z", f.gradient("#ffe27a", "#f9a820"))
        f.polygon(moved(star(12, 0.5), 0, -8), "#ffffff")

    def held_hat():
        with f.group(262, 202, 16, 0.8):
            hat()

    if mood == "glad":
        right = f.arm(1, (244, 338), (258, 246), coat, "fist", turn=8, hold=held_hat, **cuff)
        left = f.arm(-1, (68, 342), (36, 276), coat, "flat", turn=-42, **cuff)
    elif mood == "worried":
        right = f.arm(1, (228, 372), (184, 294), coat, "relaxed", turn=-34, **cuff)
        left = f.arm(-1, (90, 374), (140, 356), coat, "relaxed", turn=70, flip=True, **cuff)
    else:
        left, right = f.arms((252, 336), (284, 268), coat, "open", turn=22, **cuff)
    f.neck(15)
    f.torso(coat, 50)
    f.shape("M136 260L160 380L184 260Q160 250 136 260z", f.gradient("#ffffff", "#e9e2f5"))
    for y in (322, 346):
        f.circle(160, y, 3.6, "#8a50cf")
    for tone in f.both_sides(1.0, 0.84):
        f.shape("M20 258C44 268 46 320 2 396C-2 360 16 300 20 258z", f.gradient(light("#ffc94a", tone), light("#f09a2a", tone)))
        f.shape("M0 284L30 268Q36 286 30 304z", f.gradient("#f4604a", "#c8322c"))
    f.circle(160, 286, 7, "#ff8573")
    with f.on_head():
        f.head()
        f.shape(
            "M-53 -2C-62 -60 -32 -84 4 -84C40 -84 62 -56 53 0C50 -28 46 -42 34 -52C10 -60 -16 -58 -32 -50"
            "C-46 -40 -50 -24 -53 -2z",
            f.hair_fill())
        f.curve("M2 -82C0 -72 2 -64 6 -58", light(f.hair, 1.5), 3, 0.5)
        f.face(apart=22, wide=11, tall=13, nose="long", mouth="open", lash=False, brow=8, age=1, low=8)
        f.moustache(f.hair, 34, curl=dict(glad=8, worried=-6, surprised=12)[mood], thick=9, y=38)
        if mood != "glad":
            with f.group(0 if mood == "worried" else 10, -48 if mood == "worried" else -98, 0 if mood == "worried" else 14):
                hat()
    left()
    right()
    return f


@character
def presents_event(mood):
    """An elf who wraps the presents. What the tip of the hat does, says it all."""
    f = Figure(mood, "fair", "round", "#e8762c", "#3f7fd0", at=(160, 214), size=1.06, tilt=(5, -6, 0))
    coat, white = "#4fa83d", {"cuff": "#ffffff", "thick": 16, "thin": 12, "shoulder": (52, 330)}

    def present():
        f.rounded(112, 350, 96, 90, 6, f.gradient("#ff8fab", "#e03a68"))
        f.rounded(104, 336, 112, 24, 6, f.gradient("#ffb0c4", "#f0527f"))
        f.rounded(150, 336, 20, 104, 2, "#ffd24a")
        for side in (-1, 1):
            f.blob([(160, 336), (160 + side * 16, 312), (160 + side * 42, 312), (160 + side * 38, 333)],
                   f.gradient("#ffeb8f", "#f9b526"))

    if mood == "surprised":
        left, right = f.arms((252, 360), (276, 292), coat, "open", turn=18, **white)
    else:
        left = f.arm(-1, (84, 394), (112, 396), coat, "relaxed", turn=80, flip=True, **white)
        right = (f.arm(1, (236, 394), (208, 396), coat, "relaxed", turn=-80, flip=False, **white)
                 if mood == "glad" else f.arm(1, (240, 372), (196, 318), coat, "relaxed", turn=-30, **white))
    f.neck(15, 312)
    f.torso(coat, 50, 306)
    f.shape("M104 318C130 306 190 306 216 318L228 340L206 336L194 354L176 342L160 360L144 342L126 354L114 336L92 340z",
            f.gradient("#ffffff", "#e3ecf4"))
    if mood != "surprised":
        present()
    left()
    with f.on_head():
        for side in (-1, 1):
            ear = f"M{side * 56} -6L{side * 100} -26C{side * 98} 4 {side * 84} 24 {side * 58} 26z"
            f.shape(ear, f.gradient(f.skin, f.shade(0.2)))
            f.shape(f"M{side * 62} 2L{side * 88} -12C{side * 86} 6 {side * 78} 16 {side * 62} 18z", f.shade(0.35), 0.7)
        f.head(ears=False, blush=0.42)
        for x, y in ((-42, 12), (-34, 16), (-46, 20), (46, 12), (38, 17), (52, 19)):
            f.circle(x, y, 1.9, f.shade(0.5), 0.7)
        locks = ("M-66 -4C-72 -40 -60 -58 0 -60C60 -58 72 -40 66 -4C62 -16 56 -22 46 -24C40 -14 26 -14 18 -26"
                 "C8 -12 -10 -12 -18 -26C-26 -12 -40 -14 -46 -24C-56 -22 -62 -16 -66 -4z")
        f.shadow_of(locks)
        f.face(apart=27, wide=14, tall=16, nose="snub", mouth="open", lash=False, brow=6)
        f.shape(locks, f.hair_fill())
        tip = dict(glad=(96, -84), worried=(-104, 6), surprised=(14, -196))[mood]
        bend = dict(glad="C-40 -140 60 -150", worried="C-92 -66 -96 -30", surprised="C-30 -120 -6 -160")[mood]
        back = dict(glad="C70 -100 74 -74", worried="C-140 -74 -64 -146", surprised="C26 -150 50 -110")[mood]
        f.shape(f"M-66 -40{bend} {tip[0]} {tip[1]}{back} 66 -40Q0 -66 -66 -40z",
                f.gradient("#ff8573", "#d8392f", "#a6271f", angle=35))
        f.circle(*tip, 14, f.gradient("#ffffff", "#cfdeec", radial=True))
        for k in range(9):
            f.circle(-66 + 16.5 * k, -38 - 12 * (1 - ((k - 4) / 4)**2), 13.5, f.gradient("#ffffff", "#dfe9f2"))
    right()
    return f


@character
def weekly_challenges_event(mood):
    """The coach: one more try!"""
    f = Figure(mood, "brown", "square", "#2f2326", "#6b4a2a", at=(160, 174), size=0.94, tilt=(4, -6, 0))
    coat = "#e66a58"
    big = {"cuff": "#ffffff", "thick": 28, "thin": 18, "shoulder": (74, 300)}
    if mood == "glad":
        left = f.arm(-1, (40, 366), (100, 396), coat, "fist", turn=80, flip=True, **big)
        right = f.arm(1, (276, 356), (276, 276), coat, "thumb", turn=0, flip=False, **big)
    elif mood == "worried":
        left = f.arm(-1, (44, 372), (98, 398), coat, "fist", turn=80, flip=True, **big)
        right = f.arm(1, (282, 300), (226, 214), coat, "relaxed", turn=-50, **big)
    else:
        left, right = f.arms((286, 290), (232, 154), coat, "relaxed", turn=-36, **big)
    if mood == "worried":
        right()  # behind his neck
    f.neck(26)
    f.torso(coat, 84, 258, 62)
    f.shape("M128 258L160 292L192 258L204 262L166 310V430H154V310L116 262z", "#ffffff")
    f.curve("M160 312V430", light(coat, 0.7), 3, 0.6)
    f.curve("M130 262C128 320 150 336 158 346M190 262C192 320 170 336 162 346", "#2a86dc", 5)
    f.rounded(146, 342, 34, 17, 8, f.gradient("#ffe27a", "#f09a1c"))
    f.circle(152, 354, 11, f.gradient("#ffe27a", "#f09a1c"))
    if mood != "surprised":
        left()
    with f.on_head():
        f.head()
        f.shape(
            "M-59 22C-60 -20 -56 -40 -44 -50L-46 -10C-50 4 -54 14 -59 22zM59 22C60 -20 56 -40 44 -50L46 -10"
            "C50 4 54 14 59 22z",
            f.hair)
        f.shape("M-57 30C-54 62 -36 74 0 76C36 74 54 62 57 30C48 50 40 52 24 50C10 34 -10 34 -18 50C-36 52 -48 50 -57 30z",
                f.hair, 0.28)
        f.shadow_of("M-70 -34Q0 -54 70 -34L66 -20Q0 -38 -66 -20z", 0, 6)
        f.face(apart=24, wide=11, tall=12, nose="broad", mouth="grin", lash=False, brow=10)
        with f.group(0, -9):
            f.shape("M-62 -28C-70 -84 -34 -100 2 -100C38 -100 68 -84 62 -28C30 -44 -30 -44 -62 -28z",
                    f.gradient("#5cbcf5", "#2a76cc", "#1c5ba6", angle=40))
            f.shape("M-63 -30C-30 -48 30 -48 62 -30C92 -26 104 -12 96 -6C58 -24 -24 -30 -64 -14z",
                    f.gradient("#3d94e6", "#1c5ba6"))
            f.polygon(moved(star(15, 0.5), 0, -68), "#ffd23f", line="#ffd23f", width=3)
    if mood == "surprised":
        left()
    if mood != "worried":
        right()
    return f


@character
def currency_trader(mood):
    """Has seen every harbour, and what it sells."""
    f = Figure(mood, "tan", "pear", "#a8562e", "#2f7f8f", at=(160, 178), size=0.96, tilt=(-5, 5, 0))
    shirt, vest = "#fff3dc", "#27a99b"
    sleeve = {"thick": 25, "thin": 18, "bare": 0.3, "shoulder": (68, 306)}

    def coin(x, y):
        f.circle(x, y + 3, 21, "#c9790c")
        f.circle(x, y, 21, f.gradient("#fff0a0", "#fbb91e"))
        f.circle(x, y, 14, "none", 1, "#d98c14", 3)

    if mood == "glad":
        right = f.arm(1, (274, 366), (284, 292), shirt, "fist", turn=4, hold=lambda: coin(282, 246), **sleeve)
        left = f.arm(-1, (40, 374), (92, 392), shirt, "relaxed", turn=76, flip=True, **sleeve)
    elif mood == "worried":
        right = f.arm(1, (270, 378), (206, 290), shirt, "relaxed", turn=-40, **sleeve)
        left = f.arm(-1, (42, 378), (46, 330), shirt, "flat", turn=-70, hold=lambda: coin(20, 296), **sleeve)
    else:
        left, right = f.arms((268, 370), (288, 300), shirt, "open", turn=26, **sleeve)
    f.torso(shirt, 74, 262, 66, belly=24)
    for tone in f.both_sides(1.04, 0.82):
        f.shape("M34 260C76 270 78 300 80 330C92 370 92 400 88 430H34C26 370 26 310 34 260z",
                f.gradient(light(vest, 1.15 * tone), light(vest, 0.9 * tone)))
        f.circle(41, 392, 5, "#ffd75a")
    left()
    with f.on_head():
        f.head(blush=0.45)
        f.beard(f.hair, 14)
        if mood != "surprised":
            f.shadow_of("M-90 -53Q0 -83 90 -53L80 -37Q0 -63 -80 -37z", 0, 5)
        f.face(apart=23, wide=10, tall=11, nose="bulb", mouth="open", lash=False, brow=11, age=1,
               brow_colour=light(f.hair, 0.85), low=8)
        f.moustache(light(f.hair, 1.08), 36, thick=12, y=36)
        with f.group(*((8, -50, 9) if mood == "surprised" else (0, -25))):
            f.ellipse(0, -34, 112, 24, f.gradient("#ffe9ae", "#cf9f45"))
            f.ellipse(0, -40, 110, 20, f.gradient("#fff3c9", "#efc873"))
            f.shape("M-54 -40C-58 -86 -32 -104 0 -104C32 -104 58 -86 54 -40C28 -28 -28 -28 -54 -40z",
                    f.gradient("#fff3c9", "#efc873", "#cf9c45", angle=30))
            f.shape("M-55 -58C-28 -44 28 -44 55 -58L54 -40C28 -28 -28 -28 -54 -40z", "#f4604a")
    right()
    return f


@character
def event_island_event(mood):
    """Found the island first, and lost the map twice."""
    f = Figure(mood, "deep", "oval", "#33242a", "#7a5230", at=(160, 172), size=0.96, tilt=(-5, 7, 0))
    coat = "#d9b26f"
    sleeve = {"thick": 19, "thin": 15, "bare": 0.45}
    # The rucksack, with a blanket on it.
    f.rounded(66, 262, 188, 150, 30, f.gradient("#6fae4e", "#3f7a38"))
    f.rounded(46, 246, 228, 36, 18, f.gradient("#ff9a5a", "#d9622b"))
    for x in (90, 230):
        f.rounded(x - 6, 244, 12, 40, 4, "#7a4a2e")
    with f.on_head():
        for x, y, r in ((-52, -6, 32), (52, -6, 32), (-60, 26, 30), (60, 26, 30), (-46, 54, 26), (46, 54, 26),
                        (-30, -50, 30), (30, -50, 30)):
            f.circle(x, y, r, f.gradient(mix(f.hair, "#c98a7a", 0.3), f.hair, radial=True))

    def chart():
        with f.group(66, 330, -10):
            f.shape("M-44 -34L-14 -28L14 -34L44 -28V34L14 28L-14 34L-44 28z", f.gradient("#fff3cf", "#ead09a", angle=20))
            f.curve("M-14 -28V34M14 -34V28", "#c9a86a", 2, 0.7)
            f.curve("M-32 14C-20 -14 4 18 28 -12", "#e2463b", 4)
            f.curve("M24 -18l9 10M33 -18l-9 10", "#e2463b", 4)

    if mood == "glad":
        right = f.arm(1, (254, 330), (288, 266), coat, "point", turn=30, **sleeve)
        left = f.arm(-1, (70, 362), (112, 392), coat, "fist", turn=80, flip=True, **sleeve)
    elif mood == "worried":
        right = f.arm(1, (240, 374), (206, 282), coat, "relaxed", turn=-24, **sleeve)
        left = f.arm(-1, (84, 388), (66, 362), coat, "fist", turn=-6, hold=chart, **sleeve)
    else:
        left, right = f.arms((252, 352), (268, 280), coat, "open", turn=16, **sleeve)
    f.neck(17)
    f.torso(coat, 56)
    f.shape("M134 260L160 310L186 260Q160 250 134 260z", f.gradient(f.skin, f.shade(0.3)))
    for tone in f.both_sides(1.12, 0.92):
        f.shape("M22 256L40 262L34 292L2 316z", light(coat, tone))
        f.rounded(17, 348, 32, 32, 5, light(coat, 0.9))
        f.rounded(17, 346, 32, 11, 4, light(coat, 0.78))
        f.curve("M44 270C46 310 50 360 50 430", "#7a4a2e", 9)
    f.curve("M128 262C126 300 140 316 148 322M192 262C194 300 180 316 172 322", "#4a3328", 4.5)
    for x in (146, 174):
        f.rounded(x - 13, 314, 26, 34, 7, f.gradient("#6c7d92", "#2f3b4d"))
        f.ellipse(x, 347, 13, 6, "#8fdcf5")
    left()
    with f.on_head():
        f.head(ears=False, blush=0.22)
        f.shadow_of("M-90 -43Q0 -67 90 -43L80 -31Q0 -51 -80 -31z", 0, 6)
        f.face(apart=24, wide=13, tall=15, nose="broad", mouth="open", brow=6, lips="#b8504a")
        with f.group(0, -11, -4):
            f.ellipse(0, -34, 92, 19, f.gradient("#d9c08a", "#a9854f"))
            f.ellipse(0, -39, 90, 16, f.gradient("#f8e8c0", "#dcbf86"))
            f.shape("M-52 -40C-56 -80 -30 -94 0 -94C30 -94 56 -80 52 -40C28 -30 -28 -30 -52 -40z",
                    f.gradient("#fbefcf", "#dcbf86", "#b0894f", angle=30))
            f.shape("M-53 -56C-28 -44 28 -44 53 -56L52 -40C28 -30 -28 -30 -52 -40z", "#4fa88f")
    right()
    return f


@character
def leaderboard_event_island_event(mood):
    """First at the finish, first to cheer for the others."""
    f = Figure(mood, "warm", "heart", "#2f2638", "#5a3a2a", at=(160, 178), size=0.92, tilt=(6, -8, 2))
    top = "#3d94e6"
    bare = {"thick": 14, "thin": 11, "bare": 0, "shoulder": (46, 292)}
    with f.on_head():
        f.shape("M30 -60C90 -110 140 -70 146 -20C150 14 132 20 126 48C112 20 116 -6 96 -24C84 -36 60 -40 40 -36z",
                f.hair_fill())
        f.circle(48, -54, 10, "#ff8573")
    if mood == "glad":
        left = f.arm(-1, (62, 268), (50, 186), f.skin, "fist", turn=-4, **bare)
        right = f.arm(1, (250, 336), (274, 270), f.skin, "fist", turn=12, **bare)
    elif mood == "worried":
        left = f.arm(-1, (66, 346), (120, 374), f.skin, "fist", turn=80, flip=True, **bare)
        right = f.arm(1, (252, 344), (226, 262), f.skin, "relaxed", turn=-26, **bare)
    else:
        left, right = f.arms((240, 352), (212, 268), f.skin, "relaxed", turn=-14, **bare)
    f.neck(14)
    f.torso(f.skin, 46)
    f.shape(
        "M118 430C116 380 112 340 118 316C126 300 128 280 130 260L140 258C142 296 178 296 180 258L190 260"
        "C192 280 194 300 202 316C208 340 204 380 202 430z",
        f.shaded(top))
    f.curve("M130 260C128 284 126 302 117 318M190 260C192 284 194 302 203 318M140 258C142 296 178 296 180 258", "#ffffff", 4)
    f.curve("M136 262L156 340M184 262L164 340", "#e2463b", 8)
    f.circle(160, 363, 25, "#c9790c")
    f.circle(160, 360, 25, f.gradient("#fff0a0", "#f9a820"))
    f.polygon(moved(star(14, 0.5), 160, 361), "#ffffff")
    with f.on_head():
        f.head()
        hair = ("M-60 2C-72 -58 -34 -82 4 -80C46 -80 70 -46 60 4C56 -22 46 -40 30 -52C6 -40 -22 -42 -38 -46"
                "C-50 -36 -57 -20 -60 2z")
        f.shadow_of(hair)
        f.face(apart=24, wide=12, tall=13, nose="fine", mouth="open", brow=6)
        f.shape(hair, f.hair_fill())
        f.shape("M-62 -18C-50 -50 50 -54 62 -20L60 -34C46 -68 -46 -66 -60 -32z", f.gradient("#ff8573", "#e2463b"))
        if mood == "worried":
            f.drop(-40, -8)
    left()
    right()
    return f


@character
def gold_pass_event_island_event(mood):
    """Everything she touches ... costs a little more."""
    f = Figure(mood, "fair", "long", "#e9e4f2", "#7a55c0", at=(160, 180), size=0.84, tilt=(-5, 5, 0))
    dress = "#a8326e"
    glove = {"glove": "#fff6ea", "thick": 16, "thin": 11}
    # The collar stands up around her head.
    for k in range(17):
        with f.group(160, 268, -112 + 14 * k):
            f.shape("M-4 0L-17 -112Q0 -128 17 -112L4 0z",
                    f.gradient("#fffdf6", "#ecd9b4") if k % 2 else f.gradient("#f6e6c6", "#d9bf90"))
            f.circle(0, -112, 4, "#e9b84f")
    with f.on_head():
        for x, y, r in ((-30, -88, 34), (32, -88, 34), (0, -122, 36), (-50, -50, 24), (50, -50, 24)):
            f.circle(x, y, r, f.ball(f.hair, 0.78))

    def fan(x, y, turn):
        with f.group(x, y, turn):
            for k in range(9):
                a = -64 + 16 * k
                with f.group(0, 0, a):
                    f.shape("M-3 0L-10 -72Q0 -80 10 -72L3 0z",
                            f.gradient("#ffe27a", "#f0a020") if k % 2 else f.gradient("#ffd0e2", "#f06a9f"))

    if mood == "glad":
        right = f.arm(1, (246, 356), (268, 286), dress, "fist", turn=8, hold=lambda: fan(266, 262, 6), **glove)
        left = f.arm(-1, (80, 372), (52, 322), dress, "flat", turn=-40, **glove)
    elif mood == "worried":
        right = f.arm(1, (240, 370), (252, 316), dress, "fist", turn=20, hold=lambda: fan(256, 290, 24), **glove)
        left = f.arm(-1, (84, 376), (134, 320), dress, "relaxed", turn=50, flip=True, **glove)
    else:
        right = f.arm(1, (248, 356), (226, 260), dress, "relaxed", turn=-20, **glove)
        left = f.arm(-1, (80, 360), (72, 300), dress, "fist", turn=-8, hold=lambda: fan(70, 276, -16), **glove)
    f.neck(14, 274)
    f.torso(dress, 48, 264)
    f.shape("M128 264Q160 250 192 264L186 300Q160 322 134 300z", f.gradient(f.skin, f.shade(0.14)))
    f.curve("M128 268L134 300Q160 322 186 300L192 268", "#ffe27a", 5)
    for k in range(7):
        f.circle(136 + 8 * k, 276 + 9 * (1 - ((k - 3) / 3)**2), 5, f.gradient("#ffffff", "#d5dbe8", radial=True))
    f.polygon([(160, 318), (172, 332), (160, 352), (148, 332)], f.gradient("#e9fbff", "#4fb4f5"), line="#ffe27a", width=4)
    f.curve("M140 430C144 390 150 370 158 356M180 430C176 390 170 370 162 356", "#ffe27a", 3, 0.8)
    with f.on_head():
        f.head(blush=0.4)
        for side in (-1, 1):
            x = side * 55
            f.polygon([(x, 26), (x + 8, 38), (x, 58), (x - 8, 38)], f.gradient("#e9fbff", "#4fb4f5"), line="#ffe27a",
                      width=2)
        hair = "M-55 8C-70 -56 -40 -86 0 -86C40 -86 70 -56 55 8C52 -26 40 -46 0 -56C-40 -46 -52 -26 -55 8z"
        f.shadow_of(hair)
        f.face(apart=21, wide=11, tall=11, nose="fine", mouth="closed", brow=4, brow_colour="#a99bb8", age=1, lips="#c8285a")
        f.circle(26, 48, 2.2, "#4a2a30")
        f.shape(hair, f.gradient("#ffffff", f.hair, light(f.hair, 0.8), angle=50))
        f.shape("M-48 -66L-56 -104L-32 -86L-20 -116L0 -90L20 -116L32 -86L56 -104L48 -66Q0 -84 -48 -66z",
                f.gradient("#fff6b0", "#f9a820"), 1, "#d98c14", 2)
        for x, y, colour in ((0, -84, "#e2463b"), (-26, -79, "#3f8fe0"), (26, -79, "#3f8fe0")):
            f.circle(x, y, 5.5, f.gradient(light(colour, 1.5), colour, radial=True))
    left()
    right()
    return f


@character
def m2m_event(mood):
    """Ready for take-off."""
    f = Figure(mood, "brown", "round", "#2f2326", "#3f6f5a", at=(160, 156), size=0.9, tilt=(4, -6, 8))
    suit = "#eef3f8"
    big = {"thick": 29, "thin": 22, "cuff": "#ff9440", "glove": "#ffb45a", "shoulder": (72, 302)}
    f.rounded(62, 250, 196, 160, 34, f.gradient("#b9c6d4", "#7d8ea3"))
    f.curve("M234 100L262 46", "#8fa2b7", 6)
    f.circle(264, 42, 10, f.ball("#ff6a4a"))
    f.circle(160, 150, 116, f.gradient("#ffffff", "#e3eaf1", "#a9b9ca", radial=True))
    if mood == "glad":
        right = f.arm(1, (274, 372), (282, 310), suit, "thumb", turn=6, flip=False, **big)
        left = f.arm(-1, (42, 372), (96, 396), suit, "fist", turn=80, flip=True, **big)
    elif mood == "worried":
        right = f.arm(1, (284, 346), (262, 248), suit, "relaxed", turn=-26, **big)
        left = f.arm(-1, (42, 372), (98, 394), suit, "fist", turn=80, flip=True, **big)
    else:
        left, right = f.arms((276, 330), (294, 262), suit, "open", turn=10, **big)
    f.torso(suit, 78, 254, 70, belly=8)
    f.ellipse(160, 262, 80, 22, "#8fa2b7")
    f.ellipse(160, 256, 80, 20, f.gradient("#ffb04a", "#e87a1a"))
    f.rounded(112, 322, 96, 62, 11, f.gradient("#5f7a97", "#35506f"))
    for x, colour in ((134, "#f4604a"), (160, "#ffd23f"), (186, "#5fbf4a")):
        f.circle(x, 342, 8, f.gradient(light(colour, 1.4), colour, radial=True))
    f.rounded(126, 360, 68, 12, 5, "#8fdcf5")
    f.circle(160, 150, 96, f.gradient("#48678a", "#1f3550"))
    with f.inside("M64 150a96 96 0 1 0 192 0a96 96 0 1 0 -192 0z"):
        with f.on_head():
            f.head()
            f.face(apart=27, wide=13, tall=14, nose="snub", mouth="grin", lash=False, brow=8)
            f.shape(
                "M-67 4C-78 -50 -40 -78 2 -76C44 -78 76 -50 67 4C60 -20 52 -32 36 -36C16 -52 -8 -36 -24 -40"
                "C-44 -40 -58 -26 -67 4z",
                f.hair_fill())
            for side in (-1, 1):
                f.rounded(f.turn + side * 27 - 21, -18, 42, 38, 15, "#bfe6ff", 0.14)
                f.rounded(f.turn + side * 27 - 21, -18, 42, 38, 15, "none", 1, "#f4f8fb", 3.6)
            f.curve("M-2 -2Q4 -7 10 -2", "#f4f8fb", 3.6)
    f.circle(160, 150, 96, "#9fdcfb", 0.12)
    f.curve("M82 124C92 92 114 72 140 64", "#ffffff", 12, 0.65)
    f.curve("M77 152C77 148 77 143 78 139", "#ffffff", 10, 0.55)
    f.circle(160, 150, 99, "none", 1, "#ffb04a", 9)
    left()
    right()
    return f


@character
def police_chief(mood):
    """Nothing gets past him, except now and then a crook."""
    f = Figure(mood, "brown", "pear", "#8d8a96", "#5a3a22", at=(160, 168), size=0.92, tilt=(-3, 7, 0))
    coat = "#2b4f9e"
    big = {"thick": 27, "thin": 19, "cuff": "#ffd75a", "shoulder": (76, 306)}

    def cap():
        """Its peak rests on the place."""
        f.shape("M-56 -14L-84 -58C-50 -92 50 -92 84 -58L56 -14z", f.gradient("#5a86e0", "#2b4f9e"))
        f.shape("M-58 -24C-20 -36 20 -36 58 -24V2H-58z", "#1b2f63")
        f.shape("M-60 0C-20 -14 20 -14 60 0C44 22 -44 22 -60 0z", f.gradient("#4a5270", "#171b2b"))
        f.polygon(moved(star(17, 0.5, 6), 0, -50), f.gradient("#fff0a0", "#f0a020"))

    def held_cap():
        with f.group(112, 374, -12, 0.78):
            cap()

    if mood == "glad":
        left = f.arm(-1, (32, 370), (92, 396), coat, "fist", turn=80, flip=True, **big)
        right = f.arm(1, (288, 370), (228, 396), coat, "fist", turn=-80, flip=False, **big)
    elif mood == "worried":
        left = f.arm(-1, (38, 384), (84, 394), coat, "relaxed", turn=66, flip=True, hold=held_cap, **big)
        right = f.arm(1, (288, 314), (236, 200), coat, "relaxed", turn=-40, **big)
    else:
        left, right = f.arms((280, 330), (296, 262), coat, "open", turn=12, **big)
    f.neck(24)
    f.torso(coat, 82, 256, 74, belly=30)
    f.shape("M122 256L160 316L198 256Q160 246 122 256z", f.gradient("#e8f3ff", "#b9d2ee"))
    f.shape("M152 280H168L165 292L174 350L160 370L146 350L155 292z", f.gradient("#3c5aa8", "#1b2f63"))
    for tone in f.both_sides(1.1, 0.92):
        f.shape("M24 252L44 258L24 296L3 278z", light("#dcebfb", tone))
        f.rounded(40, 272, 44, 12, 5, f.gradient("#ffe27a", "#f0a020"))
    f.polygon(moved(star(23, 0.5, 6), 104, 340), f.gradient("#fff0a0", "#f0a020"))
    f.circle(104, 340, 6.5, "#fffbe0")
    f.rounded(44, 400, 232, 22, 4, f.gradient("#4a4350", "#2a2430"))
    f.rounded(142, 397, 36, 27, 5, f.gradient("#ffe27a", "#f0a020"))
    left()
    with f.on_head():
        f.head(blush=0.3)
        f.shape(
            "M-57 18C-66 -30 -56 -44 -40 -52L-44 -14C-48 0 -52 10 -57 18zM57 18C66 -30 56 -44 40 -52L44 -14"
            "C48 0 52 10 57 18z",
            f.hair_fill())
        f.face(apart=23, wide=10, tall=11, nose="broad", mouth="open", lash=False, brow=12, age=2, brow_colour="#77737f",
               low=11)
        f.moustache(f.hair, 40, thick=15, y=38)
        if mood == "glad":
            f.shadow_of("M-70 -44Q0 -60 70 -44L60 -28Q0 -38 -60 -28z", 0, 4)
            with f.group(0, -42):
                cap()
        if mood == "worried":
            f.drop(-34, -40)
        if mood == "surprised":
            with f.group(8, -92, 12):
                cap()
    right()
    return f
