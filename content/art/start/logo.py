"""The name of the game, and its icons for the phone's home screen."""

from kit import moved, soft, star
from sprites import add, still
from svg import Drawing

LETTERS = (("V", -3), ("a", 5), ("n", 8), ("t", 9), ("r", 9), ("e", 8), ("e", 5), ("l", 0))


def lettering(drawing, x, y, size, fill, line=None, width=0, drop=0):
    """The letters stand on a gentle arch."""
    spans, before = "", 0
    for letter, rise in LETTERS:
        tall = size * (1.2 if letter.isupper() else 1)
        spans += f'<tspan dy="{(before - rise) * size / 100:.1f}" font-size="{tall:.0f}">{letter}</tspan>'
        before = rise
    edge = f' stroke="{line}" stroke-width="{width}" stroke-linejoin="round"' if line else ""
    drawing.shapes.append(f'<text x="{x}" y="{y + drop}" text-anchor="middle" font-family="Baloo 2" font-weight="800" '
                          f'font-size="{size}" fill="{fill}"{edge}>{spans}</text>')


logo = Drawing()
for colour, width, drop in (("#12304d", 34, 9), ("#1c5ba6", 32, 0), ("#ffffff", 18, 0)):
    lettering(logo, 307, 176, 124, colour, colour, width, drop)
lettering(logo, 307, 176, 124, logo.gradient("#ffe766", "#ffb31f", "#f4762a"))
for colour, edge, width, drop in (("#12304d", "#12304d", 12, 7), (logo.gradient("#ff9a85", "#d8392f"), "#ffffff", 7, 0)):
    soft(logo, moved(star(42, 0.86, 9), 612, 158 + drop), colour, edge, width)
logo.text(612, 181, "6", 66, "#ffffff", "#8f1f17", 6)
logo.left, logo.top, logo.right, logo.bottom = -8, 42, 662, 216
add("logo/vantreel", logo, (0.5, 0.5))

# The home screen shows one building on a coloured ground; some players swap it for a festive one.


def app_icon(name, building, size, top, bottom, lift=0):
    icon = Drawing()
    icon.rounded(0, 0, 180, 180, 40, icon.gradient(top, bottom))
    for k in range(3):
        icon.ellipse(38 + 52 * k, 46 + 13 * (k % 2), 26, 9, "#ffffff", 0.35)
    icon.path("M0 132C40 108 140 108 180 132V140A40 40 0 0 1 140 180H40A40 40 0 0 1 0 140z",
              icon.gradient("#b5e86e", "#6cb83c"))
    icon.place(still(f"city/{building}"), 90, 172 - lift, size)
    icon.rounded(2.5, 2.5, 175, 175, 38, "none", 0.55, "#ffffff", 5)
    icon.left, icon.top, icon.right, icon.bottom = 0, 0, 180, 180
    add(f"app-icon/{name}", icon, (0.5, 0.5))


app_icon("default", "cottage-3", 0.72, "#4fb4f5", "#bfe9fb")
app_icon("variant-a", "castle", 0.42, "#8a6be8", "#ffc3e0")
app_icon("variant-b", "lighthouse", 0.7, "#2f7fd0", "#ffd9a8")
app_icon("variant-c", "ferris-wheel", 0.52, "#ff8f6b", "#ffe5a3")
app_icon("variant-d", "sky-tower", 0.42, "#35558f", "#9fd8f5")
app_icon("variant-e", "balloon", 0.72, "#5fc6e8", "#fff0b8", lift=2)
app_icon("variant-f", "carousel", 0.72, "#f56fa5", "#ffe1ec")
app_icon("variant-g", "pirate-ship", 0.52, "#27a99b", "#d9f7ec", lift=8)
app_icon("variant-h", "chalet", 0.74, "#3d6fb8", "#e3f2fb")

# The maker's sign: a weather vane in a ring, and the name. The splash moves them apart from each other.

ring = Drawing()
ring.circle(0, 6, 104, "#0a2140", 0.35)
ring.circle(0, 0, 104, ring.gradient("#ffffff", "#d5e9fb"))
ring.circle(0, 0, 92, ring.gradient("#62c2fa", "#2a78d0"))
soft(ring, star(74, 0.24, 4, -45), "#ffffff", opacity=0.25)
soft(ring, star(88, 0.2, 4), "#ffffff", opacity=0.45)
ring.reach([(-112, -112), (112, 112)])
add("logo/quorvane-ring", ring, (0.5, 0.5))

vane = Drawing()
soft(vane, [(-52, -4), (40, -4), (40, 4), (-52, 4)], "#ffe27a", width=3)
soft(vane, [(80, 0), (34, -25), (44, 0), (34, 25)], vane.gradient("#ffe766", "#f4962a"), width=5)
soft(vane, [(-78, -23), (-50, -23), (-30, 0), (-50, 23), (-78, 23), (-62, 0)], vane.gradient("#ff9a85", "#e04a3c"), width=5)
vane.circle(0, 0, 13, vane.gradient("#ffffff", "#ffd35c"))
vane.rim("#12304d", 3)
vane.reach([(-90, -34), (90, 34)])
add("logo/quorvane-vane", vane, (0.5, 0.5))

maker = Drawing()
maker.text(0, 0, "Quorvane", 84, "#ffffff")
maker.left, maker.top, maker.right, maker.bottom = -210, -70, 210, 26
add("logo/quorvane", maker, (0.5, 0.5))

# All else that the splash shows is here too, so that its first picture waits for no other atlas.

glow = Drawing()
glow.circle(64, 64, 64, glow.gradient(*[("#ffffff", share) for share in (0.95, 0.4, 0.1, 0)], radial=(0.5, 0.5, 0.5)))
add("logo/glow", glow, (0.5, 0.5))

for name, height, colours, opacity in (("bar", 30, ("#0a2140", "#12304d"), 0.75),
                                       ("bar-fill", 24, ("#fff08f", "#ffc42e", "#f59a23"), 1)):
    bar = Drawing()
    bar.rounded(0, 0, 48, height, height / 2, bar.gradient(*colours), opacity)
    add(f"logo/{name}", bar, (0.5, 0.5), (height // 2, 0, height // 2, 0))
