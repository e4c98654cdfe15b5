"""Those who explain, invite and congratulate."""

from colours import *
from figure import Figure, cast
from kit import moved, star


def character(*moods):
    """Somebody who is mostly glad, and says some things in other moods."""
    return lambda recipe: cast(f"character/{recipe.__name__.replace('_', '-')}", recipe, moods)


@character("worried", "surprised")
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


@character("surprised")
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
        f.moustache(f.hair, 34, curl=dict(glad=8, surprised=12)[mood], thick=9, y=38)
        if mood != "glad":
            with f.group(10, -98, 14):
                hat()
    left()
    right()
    return f


@character("worried")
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

    left = f.arm(-1, (84, 394), (112, 396), coat, "relaxed", turn=80, flip=True, **white)
    right = (f.arm(1, (236, 394), (208, 396), coat, "relaxed", turn=-80, flip=False, **white)
             if mood == "glad" else f.arm(1, (240, 372), (196, 318), coat, "relaxed", turn=-30, **white))
    f.neck(15, 312)
    f.torso(coat, 50, 306)
    f.shape("M104 318C130 306 190 306 216 318L228 340L206 336L194 354L176 342L160 360L144 342L126 354L114 336L92 340z",
            f.gradient("#ffffff", "#e3ecf4"))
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
        tip = dict(glad=(96, -84), worried=(-104, 6))[mood]
        bend = dict(glad="C-40 -140 60 -150", worried="C-92 -66 -96 -30")[mood]
        back = dict(glad="C70 -100 74 -74", worried="C-140 -74 -64 -146")[mood]
        f.shape(f"M-66 -40{bend} {tip[0]} {tip[1]}{back} 66 -40Q0 -66 -66 -40z",
                f.gradient("#ff8573", "#d8392f", "#a6271f", angle=35))
        f.circle(*tip, 14, f.gradient("#ffffff", "#cfdeec", radial=True))
        for k in range(9):
            f.circle(-66 + 16.5 * k, -38 - 12 * (1 - ((k - 4) / 4)**2), 13.5, f.gradient("#ffffff", "#dfe9f2"))
    right()
    return f


@character("surprised")
def weekly_challenges_event(mood):
    """The coach: one more try!"""
    f = Figure(mood, "brown", "square", "#2f2326", "#6b4a2a", at=(160, 174), size=0.94, tilt=(4, -6, 0))
    coat = "#e66a58"
    big = {"cuff": "#ffffff", "thick": 28, "thin": 18, "shoulder": (74, 300)}
    if mood == "glad":
        left = f.arm(-1, (40, 366), (100, 396), coat, "fist", turn=80, flip=True, **big)
        right = f.arm(1, (276, 356), (276, 276), coat, "thumb", turn=0, flip=False, **big)
    else:
        left, right = f.arms((286, 290), (232, 154), coat, "relaxed", turn=-36, **big)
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
    right()
    return f


@character("worried", "surprised")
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


@character("worried")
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
    else:
        left = f.arm(-1, (38, 384), (84, 394), coat, "relaxed", turn=66, flip=True, hold=held_cap, **big)
        right = f.arm(1, (288, 314), (236, 200), coat, "relaxed", turn=-40, **big)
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
        else:
            f.drop(-34, -40)
    right()
    return f
