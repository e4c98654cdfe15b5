"""Those who explain, invite and congratulate."""

from colours import *
from figure import Figure, radial_star
from sprites import add


def character(recipe):
    add(f"character/{recipe.__name__.replace('_', '-')}", recipe().finish(), (0.5, 0))
    return recipe


@character
def jane():
    """The player's adviser, always with a plan under her arm."""
    f = Figure("fair", eyes="#3f9a6a", hair="#b5522f")
    f.shape("M206 80C262 78 286 130 268 184C262 222 276 236 262 262C246 250 238 226 236 196C234 150 224 110 206 80z",
            f.hair_fill())
    f.shape("M88 120C70 200 92 236 106 246L214 246C232 226 248 190 232 118z", light(f.hair, 0.72))
    f.neck()
    f.arm("#2f86c9", hand=(284, 268), cuff="#ffffff")
    f.torso("#2f86c9")
    f.collar()
    f.lapels("#2f86c9")
    f.rounded(28, 320, 96, 118, 8, f.gradient("#c98d54", "#a06a38"))
    f.rounded(37, 333, 78, 100, 3, "#ffffff")
    for y, colour in ((352, "#5fbf4a"), (372, "#3d94e6"), (392, "#f4604a")):
        f.line([(48, y), (54, y + 6), (63, y - 6)], "#5fbf4a", 5)
        f.line([(72, y), (104, y)], colour, 5, 0.7)
    f.rounded(58, 313, 36, 15, 5, "#8fa2b7")
    f.ellipse(120, 382, 15, 21, f.gradient(light(f.skin, 1.05), light(f.skin, 0.92)))
    for y in (370, 381, 392):
        f.line([(106, y), (122, y + 1)], f.skin, 10)
        f.line([(106, y + 5.5), (118, y + 6)], light(f.skin, 0.78), 1.5)
    f.head()
    f.face()
    f.shape(
        "M84 148C74 78 112 44 164 46C216 46 246 84 236 150C232 128 222 112 204 102C176 112 130 108 112 96"
        "C98 108 90 124 84 148z",
        f.hair_fill())
    f.curve("M120 66C142 54 170 54 190 64", "#ffffff", 7, 0.28)
    f.circle(228, 88, 13, f.gradient("#7cd8f5", "#2a86dc", radial=True))
    return f


@character
def wheel_of_fortune():
    """A showman with a moustache to be proud of."""
    f = Figure("warm", eyes="#6a4fb0", hair="#3b2a33")
    f.neck()
    f.arm("#8a50cf", cuff="#ffd75a")
    f.torso("#8a50cf", 8)
    f.collar()
    f.lapels("#6a35b0")
    for flip in (1, -1):
        f.shape(f"M160 284L{160 + flip * 34} 268V306z", f.gradient("#ffd75a", "#f08a2a"))
    f.circle(160, 286, 8, "#f9a820")
    for y in (356, 386):
        f.circle(160, y, 6, "#ffd75a")
    f.head()
    f.shape("M86 142C84 106 92 86 104 78L112 116zM234 142C236 106 228 86 216 78L208 116z", f.hair_fill())
    f.face(wink=True, lash=False, brow_width=8)
    f.moustache("#3b2a33")
    f.ellipse(160, 88, 102, 21, "#4c2485")
    f.shape("M98 84L106 4C140 -6 180 -6 214 4L222 84C190 98 130 98 98 84z",
            f.gradient("#a56be8", "#6a35b0", "#4c2485", angle=0))
    f.shape("M100 62C134 76 186 76 220 62L222 84C190 98 130 98 98 84z", f.gradient("#ffe27a", "#f9a820"))
    f.polygon(radial_star(160, 78, 13), "#ffffff")
    return f


@character
def presents_event():
    """She wraps the presents herself."""
    f = Figure("fair", eyes="#3f7fd0", hair="#f0a83a")
    for flip in (1, -1):
        f.blob([(160 + flip * 74, 150), (160 + flip * 104, 190), (160 + flip * 100, 250), (160 + flip * 84, 290),
                (160 + flip * 74, 240)], f.hair_fill())
        f.circle(160 + flip * 90, 272, 9, "#e2463b")
    f.neck()
    f.torso("#4fa83d")
    f.shape("M96 268C130 296 190 296 224 268L236 292C196 322 124 322 84 292z", f.gradient("#ffffff", "#dfe9f2"))
    f.rounded(112, 340, 96, 90, 6, f.gradient("#ff7f9f", "#e03a68"))
    f.rounded(104, 326, 112, 24, 6, f.gradient("#ffa3ba", "#f0527f"))
    f.rounded(150, 326, 20, 104, 2, "#ffd24a")
    for flip in (1, -1):
        f.blob([(160, 326), (160 + flip * 16, 300), (160 + flip * 42, 300), (160 + flip * 38, 322)],
               f.gradient("#ffeb8f", "#f9b526"))
        f.ellipse(160 + flip * 56, 386, 16, 20, f.gradient(light(f.skin, 1.05), light(f.skin, 0.92)))
    f.shape("M84 150L50 132C54 160 66 176 90 178zM236 150L270 132C266 160 254 176 230 178z", light(f.skin, 0.92))
    f.head(ears=False)
    f.face()
    f.shape("M90 132C92 96 124 78 160 80C198 78 228 96 230 132C206 116 188 110 160 112C132 110 112 116 90 132z",
            f.hair_fill())
    f.shape("M86 92C96 30 150 -4 208 12C250 22 274 66 270 110C252 84 240 78 234 92z",
            f.gradient("#ff8573", "#d8392f", "#a6271f", angle=30))
    f.circle(270, 116, 17, f.gradient("#ffffff", "#d5e2ee", radial=True))
    for k in range(8):
        f.circle(88 + 20.5 * k, 98 - 9 * (1 - abs(k - 3.5) / 3.5), 17, f.gradient("#ffffff", "#dfe9f2"))
    return f


@character
def weekly_challenges_event():
    """The coach: one more try!"""
    f = Figure("brown", eyes="#6b4a2a", hair="#2f2326")
    f.neck()
    f.arm("#f4604a", hand=(286, 262), cuff="#ffffff")
    f.torso("#f4604a", 8)
    f.shape("M138 262L160 290L182 262L190 268L166 306V430H154V306L130 268z", "#ffffff")
    for flip in (1, -1):
        f.curve(f"M{160 + flip * 84} 290C{160 + flip * 96} 330 {160 + flip * 96} 380 {160 + flip * 94} 430", "#ffffff", 8,
                0.9)
    f.curve("M134 266C130 320 150 336 158 344", "#2a86dc", 5)
    f.curve("M186 266C190 320 170 336 162 344", "#2a86dc", 5)
    f.rounded(146, 342, 34, 17, 8, f.gradient("#ffe27a", "#f09a1c"))
    f.circle(152, 354, 11, f.gradient("#ffe27a", "#f09a1c"))
    f.head()
    f.shape("M90 150C88 120 92 104 100 96L108 132zM230 150C232 120 228 104 220 96L212 132z", f.hair)
    f.face(lash=False, brow_width=8)
    f.shape("M86 116C84 60 118 38 162 38C206 38 236 62 234 116C190 100 130 100 86 116z",
            f.gradient("#5cbcf5", "#2a76cc", "#1c5ba6", angle=40))
    f.shape("M84 112C120 92 200 92 236 112C262 118 272 132 262 138C220 116 120 114 78 134C72 126 74 116 84 112z",
            f.gradient("#3d94e6", "#1c5ba6"))
    f.polygon(radial_star(160, 76, 17), "#ffd23f", line="#ffd23f", width=3)
    return f


@character
def currency_trader():
    """Has seen every harbour, and what it sells."""
    f = Figure("tan", eyes="#2f7f8f", hair="#8a5230")
    f.neck()
    f.arm("#fff3dc", hand=(284, 286))
    f.torso("#fff3dc", 12)
    for flip, tone in ((1, 0.82), (-1, 1.0)):
        x = lambda dx: 160 + flip * dx
        f.shape(f"M{x(38)} 262C{x(90)} 276 {x(96)} 300 {x(94)} 430H{x(26)}C{x(22)} 370 {x(22)} 310 {x(38)} 262z",
                f.gradient(light("#27a99b", 1.15 * tone), light("#27a99b", 0.9 * tone)))
        for y in (330, 372):
            f.circle(x(34), y, 5, "#ffd75a")
    f.curve("M124 264C134 300 186 300 196 264", "#f4604a", 15)
    f.shape("M150 292L170 292L182 330L160 318L138 330z", "#f4604a")
    f.circle(284, 232, 21, "#c9790c")
    f.circle(284, 229, 21, f.gradient("#fff0a0", "#fbb91e"))
    f.circle(284, 229, 14, "none", 1, "#d98c14", 3)
    f.head()
    f.beard(f.hair)
    f.face(lash=False, brow_width=9)
    f.shape("M88 136C88 110 96 96 108 88L114 118zM232 136C232 110 224 96 212 88L206 118z", f.hair)
    f.ellipse(160, 94, 124, 26, f.gradient("#ffe9ae", "#dca94f"))
    f.ellipse(160, 88, 122, 22, f.gradient("#fff3c9", "#efc873"))
    f.shape("M98 86C96 36 126 20 160 20C194 20 224 36 222 86C190 98 130 98 98 86z",
            f.gradient("#fff3c9", "#efc873", "#d9a84f", angle=30))
    f.shape("M97 70C130 84 190 84 223 70L222 88C190 99 130 99 98 88z", "#f4604a")
    return f


@character
def event_island_event():
    """Found the island first, and lost the map twice."""
    f = Figure("deep", eyes="#7a5230", hair="#2b2024")
    for dx, dy, r in ((-66, 150, 32), (66, 150, 32), (-74, 188, 30), (74, 188, 30), (-60, 222, 26), (60, 222, 26)):
        f.circle(160 + dx, dy, r, f.gradient(light(f.hair, 1.18), f.hair, radial=True))
    f.neck()
    f.arm("#d9b26f", hand=(286, 268))
    f.torso("#d9b26f")
    f.collar("#f5dfae")
    for x in (96, 190):
        f.rounded(x, 342, 36, 34, 5, light("#d9b26f", 0.88))
        f.rounded(x, 340, 36, 11, 4, light("#d9b26f", 0.76))
    f.curve("M118 266C116 320 138 352 150 362M202 266C204 320 182 352 170 362", "#6b4a35", 6)
    for x in (143, 177):
        f.rounded(x - 15, 354, 30, 40, 8, f.gradient("#6c7d92", "#2f3b4d"))
        f.ellipse(x, 394, 15, 8, "#8fdcf5")
    f.head(ears=False)
    f.face()
    f.ellipse(160, 104, 120, 25, f.gradient("#d9c08a", "#a9854f"))
    f.ellipse(160, 98, 118, 21, f.gradient("#f5e3b8", "#dcbf86"))
    f.shape("M92 96C88 40 124 18 160 18C196 18 232 40 228 96C196 110 124 110 92 96z",
            f.gradient("#f9ebc6", "#dcbf86", "#b9965c", angle=30))
    f.shape("M91 78C126 94 194 94 229 78L228 97C196 111 124 111 92 97z", "#8a5a3a")
    return f


@character
def leaderboard_event_island_event():
    """First at the finish, first to cheer for the others."""
    f = Figure("warm", eyes="#3f8fd0", hair="#3a2a40")
    f.shape("M196 62C262 50 292 104 280 156C276 186 286 206 268 226C256 196 250 150 220 116z", f.hair_fill())
    f.neck()
    f.arm("#3d94e6", hand=(284, 262))
    f.torso("#3d94e6")
    f.shape("M128 262C136 296 184 296 192 262L204 266C196 316 124 316 116 266z", "#ffffff")
    f.curve("M130 270L156 346M190 270L164 346", "#e2463b", 9)
    f.circle(160, 368, 30, "#c9790c")
    f.circle(160, 365, 30, f.gradient("#fff0a0", "#f9a820"))
    f.polygon(radial_star(160, 366, 17), "#ffffff")
    f.head()
    f.face()
    f.shape(
        "M86 146C78 84 116 54 160 54C206 54 240 84 234 146C226 124 214 112 196 104C160 114 124 110 108 102"
        "C98 112 92 126 86 146z",
        f.hair_fill())
    f.shape("M87 118C118 94 202 94 233 118L231 100C200 78 120 78 90 100z", f.gradient("#ff8573", "#e2463b"))
    return f


@character
def gold_pass_event_island_event():
    """Everything she touches ... costs a little more."""
    f = Figure("tan", eyes="#8a5ad0", hair="#4a2a3a")
    f.shape("M82 110C52 190 58 270 78 310H242"
            "C262 270 268 190 238 110z", f.gradient(light(f.hair, 1.1), light(f.hair, 0.72)))
    f.neck()
    f.arm(light(f.skin, 0.96), hand=(284, 272))
    f.shape("M62 430C58 330 66 292 112 272C140 262 180 262 208 272C254 292 262 330 258 430z",
            f.gradient(light(f.skin, 1.05), light(f.skin, 0.86)))
    f.shape("M74 430C70 380 78 340 96 318C124 350 140 340 160 352C180 340 196 350 224 318C242 340 250 380 246 430z",
            f.gradient("#fff3a0", "#f9b526", "#c9790c", angle=30))
    for k in range(9):
        f.polygon(radial_star(92 + 17 * k, 384 + 14 * (k % 3), 5, 4), "#ffffff", 0.85)
    f.curve("M120 272C132 304 188 304 200 272", "#ffd75a", 5)
    f.polygon([(160, 294), (172, 306), (160, 324), (148, 306)], f.gradient("#e9fbff", "#4fb4f5"), line="#ffe9a8", width=3)
    f.head()
    for x in (90, 230):
        f.polygon([(x, 180), (x + 7, 190), (x, 206), (x - 7, 190)], f.gradient("#e9fbff", "#4fb4f5"))
    f.face()
    f.curve("M131 196Q160 208 189 196", "#d8385f", 5)
    f.shape("M84 152C74 84 112 52 160 52C210 52 246 84 236 152C228 124 210 108 170 94C150 116 104 118 84 152z",
            f.hair_fill())
    f.shape("M98 74L92 30L118 50L136 16L160 42L184 16L202 50L228 30L222 74C190 60 130 60 98 74z",
            f.gradient("#fff6b0", "#f9a820"), "#d98c14", 2.5)
    for x, y, colour in ((160, 54, "#e2463b"), (124, 60, "#3f8fe0"), (196, 60, "#3f8fe0")):
        f.circle(x, y, 6.5, f.gradient(light(colour, 1.5), colour, radial=True))
    return f


@character
def m2m_event():
    """Ready for take-off."""
    f = Figure("brown", eyes="#3f7f5a", hair="#3b2a2a")
    f.circle(160, 146, 128, f.gradient("#ffffff", "#dfe7ef", "#a9b9ca", radial=True))
    f.arm("#eef3f8", hand=(288, 292), cuff="#ff9440")
    f.torso("#eef3f8", 14)
    f.ellipse(160, 268, 92, 26, "#8fa2b7")
    f.ellipse(160, 262, 90, 23, f.gradient("#f4f8fb", "#c3d0dd"))
    f.rounded(112, 326, 96, 62, 11, f.gradient("#5f7a97", "#35506f"))
    for x, colour in ((134, "#f4604a"), (160, "#ffd23f"), (186, "#5fbf4a")):
        f.circle(x, 346, 8, f.gradient(light(colour, 1.4), colour, radial=True))
    f.rounded(126, 364, 68, 12, 5, "#8fdcf5")
    for flip in (1, -1):
        f.curve(f"M{160 + flip * 82} 300C{160 + flip * 98} 330 {160 + flip * 98} 380 {160 + flip * 98} 430", "#ff9440", 10)
    f.circle(160, 146, 107, f.gradient("#35506f", "#1f3550"))
    f.head()
    f.face(lash=False, brow_width=8)
    f.shape(
        "M88 134C84 88 120 66 160 66C200 66 236 88 232 134C222 112 204 104 186 106C164 92 140 108 118 104"
        "C104 108 94 118 88 134z",
        f.hair_fill())
    f.circle(160, 146, 107, "#9fdcfb", 0.14)
    f.curve("M72 118C82 84 106 62 134 52", "#ffffff", 13, 0.6)
    f.curve("M66 148C66 144 67 138 68 134", "#ffffff", 11, 0.5)
    f.circle(160, 146, 109, "none", 1, "#ffb04a", 9)
    return f


@character
def police_chief():
    """Nothing gets past him, except now and then a crook."""
    f = Figure("brown", eyes="#5a3a22", hair="#4a4650")
    f.neck()
    f.arm("#2b4f9e", cuff="#ffd75a")
    f.torso("#2b4f9e", 14)
    f.collar("#cfe6ff", tie="#1b2f63")
    for x in (66, 206):
        f.rounded(x, 280, 48, 14, 6, f.gradient("#ffe27a", "#f0a020"))
    f.polygon(radial_star(108, 346, 25, 6), f.gradient("#fff0a0", "#f0a020"))
    f.circle(108, 346, 7, "#fffbe0")
    f.head()
    f.shape("M86 146C84 112 90 92 102 84L110 120zM234 146C236 112 230 92 218 84L210 120z", f.hair_fill())
    f.face(lash=False, brow_width=9)
    f.moustache("#4a4650")
    f.shape("M90 84L68 44C100 6 220 6 252 44L230 84z", f.gradient("#4672d0", "#2b4f9e"))
    f.shape("M88 72C130 62 190 62 232 72V94H88z", "#1b2f63")
    f.shape("M86 92C130 80 190 80 234 92C214 116 106 116 86 92z", f.gradient("#3c4258", "#171b2b"))
    f.polygon(radial_star(160, 48, 19, 6), f.gradient("#fff0a0", "#f0a020"))
    return f
