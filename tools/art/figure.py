"""People that talk to the player: seen to the waist, 320 units wide, with the face at (160, 150)."""

import math

from colours import light
from svg import Drawing

SKINS = {"fair": "#ffd9b8", "warm": "#f5c195", "tan": "#dd9f6c", "brown": "#a86b42", "deep": "#7d4b30"}


class Figure(Drawing):
    def __init__(self, skin, eyes="#5a8f4a", hair="#7a4526"):
        super().__init__()
        self.skin, self.eyes, self.hair = SKINS[skin], eyes, hair

    def shape(self, data, fill, line=None, width=0, opacity=1):
        self.path(data, fill, opacity, line, width)

    def curve(self, data, colour, width, opacity=1):
        self.path(data, "none", opacity, colour, width)

    def hair_fill(self):
        return self.gradient(light(self.hair, 1.22), self.hair, light(self.hair, 0.8), angle=60)

    # Body

    def torso(self, colour, broad=0):
        """Shoulders and chest, down to the lower edge."""
        b = broad
        self.shape(
            f"M{62 - b} 430C{58 - b} 330 {66 - b} 286 {112 - b * 0.5} 270C140 262 180 262 {208 + b * 0.5} 270"
            f"C{254 + b} 286 {262 + b} 330 {258 + b} 430z",
            self.gradient(light(colour, 1.14), colour, light(colour, 0.8), angle=25))
        self.curve(f"M{92 - b} 430C{92 - b} 380 {94 - b} 350 {98 - b} 326", light(colour, 0.68), 3, 0.5)
        self.curve(f"M{228 + b} 430C{228 + b} 380 {226 + b} 350 {222 + b} 326", light(colour, 0.6), 3, 0.5)

    def neck(self):
        self.shape("M134 214H186V262C186 282 134 282 134 262z", self.gradient(light(self.skin, 0.8), light(self.skin, 0.94)))

    def collar(self, colour="#ffffff", tie=None):
        """A shirt that shows between two lapels."""
        self.shape("M126 264L160 330L194 264L180 258L160 276L140 258z", self.gradient(light(colour, 1.05), light(
            colour, 0.9)))
        if tie:
            self.shape("M152 280H168L165 292L174 344L160 362L146 344L155 292z", self.gradient(light(tie, 1.2), tie))
        for flip in (1, -1):
            x = lambda dx: 160 + flip * dx
            self.shape(f"M{x(20)} 254L{x(42)} 266L{x(17)} 296L{x(2)} 276z", light(colour, 0.97 if flip < 0 else 0.86))

    def lapels(self, colour):
        for flip, tone in ((1, 0.72), (-1, 0.88)):
            x = lambda dx: 160 + flip * dx
            self.shape(f"M{x(36)} 262L{x(64)} 272L{x(52)} 318L{x(62)} 324L{x(4)} 400L{x(0)} 334z", light(colour, tone))

    def arm(self, colour, side=1, hand=(282, 282), elbow=(278, 376), cuff=None):
        """A raised arm with an open hand; drawn before the torso, which hides its shoulder."""
        x = lambda px: 160 + side * (px - 160)
        shoulder = (x(232), 318)
        bend, palm = (x(elbow[0]), elbow[1]), (x(hand[0]), hand[1])
        for shift, tone in ((2, 0.72), (0, 0.98)):
            self.curve(
                f"M{shoulder[0]} {shoulder[1] + shift}"
                f"C{shoulder[0] + side * 14} {bend[1] + 20} {bend[0]} {bend[1] + 22} {bend[0] + side * 2} {bend[1] - 18}L{palm[0]} {palm[1] + 26}",
                light(colour, tone), 44 - 4 * (shift == 0))
        if cuff:
            self.curve(f"M{palm[0] - 17} {palm[1] + 24}L{palm[0] + 17} {palm[1] + 24}", cuff, 11)
        self.hand(*palm, side)

    def hand(self, x, y, side=1):
        tone = self.skin
        for dx, dy, length, lean in ((-11, -8, 25, -7), (-3, -12, 29, -2), (6, -11, 28, 4), (14, -6, 22, 10)):
            self.curve(f"M{x + dx} {y + dy}l{lean} {-length}", light(tone, 0.9), 10.5)
            self.curve(f"M{x + dx - 0.8} {y + dy}l{lean} {-length}", tone, 8.5)
        self.curve(f"M{x - side * 14} {y + 8}q{-side * 13} -5 {-side * 15} -19", light(tone, 0.95), 10)
        self.ellipse(x, y + 2, 19, 20, self.gradient(light(tone, 1.08), light(tone, 0.94)))

    # Head

    def head(self, ears=True):
        skin = self.skin
        if ears:
            for flip in (1, -1):
                self.ellipse(160 + flip * 70, 158, 13, 17, light(skin, 0.96 if flip < 0 else 0.88))
                self.ellipse(160 + flip * 70, 159, 7, 10, light(skin, 0.8))
        face = "M90 138C88 92 118 70 160 70C202 70 232 92 230 138C229 182 204 230 160 232C116 230 91 182 90 138z"
        self.shape(face, self.gradient(light(skin, 1.1), skin, light(skin, 0.88), radial=(0.38, 0.35, 0.75)))
        for x in (114, 206):
            self.ellipse(x, 183, 13, 9, "#ff7a6b", 0.26)

    def eye(self, x, look=0, wink=False, lash=True):
        if wink:
            self.curve(f"M{x - 15} 156Q{x} 142 {x + 15} 156", "#3b2a2a", 5)
            return
        self.ellipse(x, 154, 15.5, 18.5, "#ffffff")
        self.ellipse(x, 146, 15.5, 10, "#c9d3e6", 0.35)
        self.circle(x + look, 157, 11, self.gradient(light(self.eyes, 0.7), light(self.eyes, 1.25)))
        self.circle(x + look, 157, 5.8, "#241c26")
        self.circle(x + look - 3.6, 151.5, 4, "#ffffff")
        self.circle(x + look + 4, 162, 2, "#ffffff", 0.85)
        self.curve(f"M{x - 16} 149Q{x} 129 {x + 16} 149", "#3b2a2a", 5 if lash else 3.6)
        if lash:
            outwards = 1 if x > 160 else -1
            self.curve(f"M{x + outwards * 14} 144l{outwards * 7} -5", "#3b2a2a", 3.6)

    def face(self, mouth="smile", look=0, wink=False, lash=True, brows=None, brow_width=6):
        self.eye(130, look, False, lash)
        self.eye(190, look, wink, lash)
        brow = brows or light(self.hair, 0.72)
        self.curve("M110 125Q127 112 146 121", brow, brow_width)
        self.curve("M174 121Q193 112 210 125", brow, brow_width)
        self.curve("M155 180Q161 186 168 180", light(self.skin, 0.66), 4)
        self.ellipse(158, 172, 4, 6, "#ffffff", 0.25)
        if mouth == "smile":
            self.shape("M131 196Q160 208 189 196C187 224 133 224 131 196z", "#8a2f35")
            self.shape("M136 199Q160 208 184 199Q182 207 160 209Q138 207 136 199z", "#ffffff")
            self.shape("M146 213Q160 205 174 213Q160 220 146 213z", "#ff7f86")
        else:
            self.curve("M138 200Q162 216 184 198", "#8a3a35", 5)

    # Things they wear

    def beard(self, colour):
        self.shape(
            "M92 160C96 214 122 250 160 252C198 250 224 214 228 160C222 186 206 190 190 188C176 180 144 180 130 188"
            "C114 190 98 186 92 160z",
            self.gradient(light(colour, 1.15), light(colour, 0.85)))

    def moustache(self, colour):
        self.shape(
            "M160 190C148 178 126 184 112 200C130 206 150 206 160 198C170 206 190 206 208 200C194 184 172 178 160 190z",
            self.gradient(light(colour, 1.2), colour))

    def finish(self):
        """Everything below the waist is cut off."""
        self.left, self.top, self.right, self.bottom = 0, -10, 320, 420
        return self


def radial_star(x, y, radius, points=5):
    return [(x + r * math.sin(math.pi * k / points), y - r * math.cos(math.pi * k / points))
            for k, r in ((k, radius if k % 2 == 0 else radius * 0.5) for k in range(2 * points))]
