"""Cars, boats and trains. Those that are red in the atlas get their colour from the game."""

from models import GREEN as SECOND, RED as BODY, vehicle, wagon

PANE, PANE_LIGHT = "#8fc8ec", "#bfe8fb"  # pale enough to stay as they are when the game gives a car its colours


def cabin(model, x0, x1, width, low, high, roof, lean=0.07, front=0.1):
    """Panes all around under a roof."""
    model.block(x0, x1, width, low, high, PANE, lean, front, roof, 0.025)
    middle = (x0 + x1) / 2
    model.on_side(middle - 0.012, middle + 0.012, width, low, high, "#eef5fa", 0.025)


def shine(model, x0, x1, width, height):
    """The sky on a roof or a bonnet."""
    model.polygon([model.place(x, y * width, height) for x, y in ((x0, -0.32), (x1, -0.32), (x1, -0.24), (x0, -0.24))], "#ffffff")


def chassis(model, colour, half=0.23, width=0.22, height=9.0, doors=None):
    """All of a car but its cabin: bumpers, a grille, doors with handles, wheels and lamps."""
    model.ground(2 * half, width)
    model.block(-half, half, width, 2.5, height, colour, 0.01, 0.02)
    if doors:
        model.on_side(-0.1, 0.1, width, 3, 8.5, doors)
    model.on_side(-half, half, width, 2.5, 3.8, "#39435a")
    model.on_side(-0.03, -0.023, width, 3.8, 9, "#39435a")
    for x in (-0.1, 0.03):
        model.on_side(x, x + 0.035, width, 7, 7.8, "#eef3f8")
    for end in (-half, half):
        model.on_end(end, width * 0.98, 2.6, 4.4, "#dfe6ee")
    model.on_end(half, width * 0.44, 5.2, 7.6, "#39435a")
    model.on_end(-half, width * 0.36, 5.2, 7, "#fffaf0")
    shine(model, 0.12, half - 0.03, width, height)
    model.wheels((-0.61 * half, 0.61 * half), width)
    for end, lamp in ((half, "#fff3b0"), (-half, "#ff8573")):
        model.lamps(end, 0.16, 6.5, lamp)


@vehicle
def car(model):
    chassis(model, BODY)
    cabin(model, -0.15, 0.1, 0.2, 9, 15.5, BODY)
    shine(model, -0.07, 0.0, 0.18, 15.5)


@vehicle
def small_car(model):
    chassis(model, BODY, 0.18, 0.21, 9.5)
    cabin(model, -0.16, 0.1, 0.2, 9.5, 16.5, SECOND, 0.03)
    shine(model, -0.07, 0.0, 0.18, 16.5)


@vehicle
def taxi(model):
    chassis(model, "#ffc928")
    for k in range(6):
        model.on_side(-0.18 + 0.06 * k, -0.15 + 0.06 * k, 0.22, 5.6, 7.6, "#3a4358")
    cabin(model, -0.15, 0.1, 0.2, 9, 15.5, "#ffd95a")
    model.block(-0.06, 0.02, 0.1, 15.5, 19, "#fff6d0")


@vehicle
def police_car(model):
    chassis(model, "#ffffff", doors="#3f6bb0")
    cabin(model, -0.15, 0.1, 0.2, 9, 15.5, "#ffffff")
    model.block(-0.05, 0.0, 0.16, 15.5, 18, "#4f9fff")


def doors(model, x, top):
    """At the back of a van, with lamps beside them."""
    for shift in (-0.05, 0.05):
        model.on_end(x, 0.085, 5, top, "#ffffff", shift)
        model.on_end(x, 0.055, 12, top - 2, PANE, shift)
    model.lamps(x, 0.2, 6, "#ff8573")


def driver(model, colour, roof):
    """The front of a van."""
    model.block(0.1, 0.26, 0.23, 3, 10, colour, 0, 0.01)
    model.block(0.1, 0.24, 0.22, 10, 17.5, PANE, 0, 0.07, roof, 0.01)


def on_roof(model, places, length, width, z, colour):
    """Vents or ribs that lie across a roof, so that it is one from every side."""
    for x in places:
        corners = (x, -width / 2), (x + length, -width / 2), (x + length, width / 2), (x, width / 2)
        model.polygon([model.place(*corner, z) for corner in corners], colour)


@vehicle
def delivery_van(model):
    model.ground(0.52, 0.24)

    def load():
        model.block(-0.26, 0.1, 0.24, 3, 21, BODY)
        model.on_side(-0.22, 0.06, 0.24, 9, 15, "#ffffff")
        doors(model, -0.26, 19)
        on_roof(model, (-0.2, -0.1, 0), 0.03, 0.2, 21, model.shade(BODY, 0.88))

    model.in_order(load, lambda: driver(model, SECOND, SECOND))
    model.wheels((-0.16, 0.16), 0.24, 3.8)
    model.lamps(0.26, 0.17, 6.5, "#fff3b0")


@vehicle
def bus(model):
    model.ground(0.82, 0.27)
    model.block(-0.41, 0.41, 0.27, 3, 12, BODY)
    model.block(-0.41, 0.41, 0.27, 12, 20, PANE, 0, 0.015, None, 0.0)
    for k in range(7):
        model.on_side(-0.41 + 0.135 * k, -0.385 + 0.135 * k, 0.27, 12, 20, "#f4f8fb")
    model.block(-0.41, 0.395, 0.27, 20, 23.5, BODY, 0, 0.01, "#ffffff", 0.01)
    on_roof(model, (-0.3, -0.06, 0.18), 0.12, 0.14, 23.5, "#c3cfdc")
    model.wheels((-0.26, 0.27), 0.27, 4)
    model.lamps(0.41, 0.2, 7, "#fff3b0")


@vehicle
def ice_cream_van(model):
    model.ground(0.5, 0.24)

    def kitchen():
        model.block(-0.25, 0.1, 0.24, 3, 20, "#fff3e0")
        model.on_side(-0.25, 0.1, 0.24, 3.5, 8, "#ff9fc0")
        model.on_side(-0.18, 0.02, 0.24, 10, 17, "#7d4a2b")
        doors(model, -0.25, 18)

    model.in_order(kitchen, lambda: driver(model, "#ff9fc0", "#ffc3d8"))
    x, y = model.place(-0.08, 0, 20)
    model.polygon([(x - 5, y - 9), (x + 5, y - 9), (x, y + 2)], "#e8a456")
    for dx, dy, colour in ((-3, -11, "#ffd0df"), (3, -11, "#fff3c0"), (0, -15, "#b9ecd9")):
        model.circle(x + dx, y + dy, 4, colour)
    model.wheels((-0.15, 0.16), 0.24, 3.6)


# Boats


def hull(model, length, width, height, colour, deck, stripe="#ffffff"):
    outline = [(0.5, 0), (0.3, 0.42), (0, 0.5), (-0.5, 0.4), (-0.5, -0.4), (0, -0.5), (0.3, -0.42)]
    model.blob([model.place(px * length * 1.2, py * width * 1.4) for px, py in outline], "#ffffff", 0.4)
    for z in range(height + 1):
        swell = 0.84 + 0.16 * z / height
        tone = stripe if z == height else colour
        model.polygon([model.place(px * length * swell, py * width * swell, z) for px, py in outline],
                      model.shade(tone, 0.8 + 0.2 * z / height))
    model.polygon([model.place(px * length * 0.88, py * width * 0.82, height) for px, py in outline], deck)


@vehicle
def sail_boat(model):
    hull(model, 0.56, 0.22, 7, BODY, "#e0b07a")
    mast = model.place(0.02, 0, 7)
    top = (mast[0], mast[1] - 46)
    model.line([mast, top], "#8a5a3a", 2)
    stern, bow = model.place(-0.24, 0, 11), model.place(0.27, 0, 10)
    model.path(
        f"M{top[0]} {top[1]}Q{(top[0] + stern[0]) / 2 - 5:.1f} {(top[1] + stern[1]) / 2:.1f} {stern[0]} {stern[1]}"
        f"L{mast[0]} {mast[1] - 3}z",
        model.gradient("#ffffff", "#e6ecf2"))
    model.path(
        f"M{top[0]} {top[1] + 5}Q{(top[0] + bow[0]) / 2 + 3:.1f} {(top[1] + bow[1]) / 2:.1f} {bow[0]} {bow[1]}"
        f"L{mast[0]} {mast[1] - 5}z",
        "#fff1d6")


@vehicle
def motor_boat(model):
    hull(model, 0.52, 0.22, 8, "#ffffff", "#d99a5f", "#f4604a")
    model.in_order(lambda: model.block(-0.24, -0.18, 0.06, 8, 14, "#4b5d7a"),
                   lambda: model.block(-0.06, 0.08, 0.13, 8, 13.5, PANE, 0, 0.06, "#ffffff"))


@vehicle
def rowing_boat(model):
    hull(model, 0.46, 0.2, 6, "#b9793f", "#e8c08a", "#d99a5f")
    x, y = model.place(-0.02, 0, 7)
    for side in (-1, 1):
        model.line([model.place(-0.02, side * 0.06, 9), model.place(0.06, side * 0.24, 1)], "#f0d3a6", 1.8)
    model.line([(x, y), (x, y - 8)], "#3d94e6", 7)
    model.circle(x, y - 15, 4, "#ffd0a3")
    model.ellipse(x, y - 18, 6, 2, "#ffd75a")


# Trains: an engine, wagons and a tail; each fills most of a tile.


def bogies(model, length, width):
    model.wheels((-length * 0.34, -length * 0.18, length * 0.18, length * 0.34), width, 3.2, "#9fb0c2")


def engine_cab(model):
    model.block(-0.4, -0.08, 0.28, 9, 25, "#d8392f")
    model.on_side(-0.32, -0.16, 0.28, 15, 22, PANE_LIGHT)
    model.on_end(-0.4, 0.14, 14, 22, "#7d2a22")
    model.block(-0.44, -0.04, 0.32, 25, 28, "#3a4358")


def boiler(model):
    for z, half, tone in ((9, 0.10, "#3f6b58"), (12, 0.125, "#4f8a70"), (16, 0.12, "#5b9c80"), (19.5, 0.085, "#74b89a")):
        model.block(-0.08, 0.36, half * 2, z, z + 3.6, tone)
    model.on_end(0.36, 0.18, 10, 21, "#e0a93a")
    model.on_end(0.362, 0.12, 12, 19, "#3a4358")
    if model.brightness(1, 0):
        model.circle(*model.place(0.37, 0, 21), 2.6, "#fff6c0")
    x, y = model.place(0.25, 0, 22)
    model.polygon([(x - 3, y), (x + 3, y), (x + 5, y - 13), (x - 5, y - 13)], model.gradient("#5f6f85", "#2f3b4d", angle=0))
    model.ellipse(x, y - 13, 5, 2.2, "#e0a93a")
    x, y = model.place(0.08, 0, 22)
    model.ellipse(x, y - 2, 5, 5, model.gradient("#fff0a8", "#d98c14", radial=True))


@wagon
def steam_engine(model):
    model.ground(0.8, 0.28)
    model.block(-0.4, 0.4, 0.26, 5, 9, "#8f2a24")
    model.in_order(lambda: engine_cab(model), lambda: boiler(model))
    model.wheels((-0.26, -0.02, 0.14, 0.3), 0.26, 4.4, "#ff9a85")


@wagon
def passenger_wagon(model):
    model.ground(0.84, 0.28)
    model.block(-0.42, 0.42, 0.27, 5, 23, BODY)
    for k in range(5):
        model.on_side(-0.37 + 0.155 * k, -0.26 + 0.155 * k, 0.27, 12, 19.5, PANE_LIGHT)
    model.on_side(-0.42, 0.42, 0.27, 8, 9.6, "#ffe6a8")
    for x in (-0.42, 0.42):
        model.on_end(x, 0.1, 7, 20, "#ffe6a8")
    model.block(-0.45, 0.45, 0.3, 23, 26.5, "#f4ead6", 0.03, 0.03, None, 0.03)
    on_roof(model, (-0.34, -0.17, 0, 0.17, 0.34), 0.025, 0.24, 26.5, "#cdb891")
    bogies(model, 0.84, 0.26)


@wagon
def goods_wagon(model):
    model.ground(0.78, 0.27)
    model.block(-0.39, 0.39, 0.27, 5, 15, "#b9713f")
    for k in range(6):
        model.on_side(-0.39 + 0.15 * k, -0.365 + 0.15 * k, 0.27, 5, 15, "#7d4a2b")
    for k in range(9):
        x, y = model.place(-0.28 + 0.14 * (k % 5), -0.06 + 0.1 * (k // 5), 15)
        model.circle(x, y - 1, 6, model.gradient("#ffcf7a" if k % 2 else "#ffb04a", "#e08a2f", radial=True))
    bogies(model, 0.78, 0.26)


@wagon
def guards_van(model):
    model.ground(0.7, 0.28)
    model.block(-0.35, 0.35, 0.26, 5, 8, "#3a4358")
    model.block(-0.22, 0.34, 0.27, 8, 23, "#d8392f")
    for x in (-0.14, 0.02, 0.18):
        model.on_side(x, x + 0.1, 0.27, 13, 19, PANE_LIGHT)
    model.block(-0.36, 0.37, 0.3, 23, 26, "#3a4358")
    model.block(0.02, 0.16, 0.18, 26, 32, "#e2503f", 0, 0, "#3a4358")
    if model.brightness(-1, 0):
        for y in (-0.1, 0.1):
            model.circle(*model.place(-0.35, y, 11), 2, "#ff6f5e")
    bogies(model, 0.7, 0.26)


def passenger(model, place, z, coat, skin):
    x, y = model.place(place, 0, z)
    model.line([(x, y - 1), (x, y - 5)], coat, 5.6)
    model.circle(x, y - 9.5, 3.4, skin)


def sunroof(model, half, z, colour):
    """A cloth on four posts."""
    for side in (-1, 1):
        for end in (0.04 - half, half - 0.04):
            model.line([model.place(end, side * 0.08, z), model.place(end, side * 0.08, 28)], "#ffffff", 1.3)
    model.block(-half, half, 0.21, 28, 30, colour, top="#ffffff")
    on_roof(model, [half * (2 * k / 3 - 0.95) for k in range(3)], half * 0.35, 0.21, 30, model.shade(colour, 1.1))


@wagon
def park_engine(model):
    """It pulls the little train through the park, on rubber wheels."""
    model.ground(0.5, 0.2)

    def seat():
        model.block(-0.24, 0.02, 0.19, 4, 9, "#3fa35a")
        passenger(model, -0.1, 9, "#3d84e6", "#ffd0a3")
        x, y = model.place(-0.1, 0, 21)
        model.ellipse(x, y, 5, 1.8, "#ffe27a")
        model.ellipse(x, y - 1.4, 3, 2, "#ffe27a")

    def bonnet():
        model.block(0.02, 0.24, 0.15, 4, 14, "#4fb86a", 0, 0.02)
        model.on_end(0.24, 0.1, 6, 12, "#ffe27a")
        x, y = model.place(0.12, 0, 14)
        model.polygon([(x - 2, y), (x + 2, y), (x + 3.4, y - 9), (x - 3.4, y - 9)], "#2f6b45")
        model.ellipse(x, y - 9, 3.4, 1.6, "#ffe27a")

    model.in_order(seat, bonnet)
    model.wheels((-0.15, 0.14), 0.19, 3.6, "#ffe27a")
    model.lamps(0.24, 0.12, 8, "#fff3b0")


@wagon
def park_wagon(model):
    """Two benches under a striped cloth."""
    model.ground(0.44, 0.2)
    model.block(-0.22, 0.22, 0.19, 4, 9, BODY)
    model.on_side(-0.22, 0.22, 0.19, 7.6, 9, "#ffffff")

    model.in_order(lambda: passenger(model, -0.1, 9, "#ffe08a", "#d9a070"), lambda: passenger(model, 0.1, 9, "#7fbdf5", "#ffd9b8"))
    sunroof(model, 0.23, 9, BODY)
    model.wheels((-0.13, 0.13), 0.19, 3.2, "#ffe27a")


def express(model, nose):
    """A smooth train: the head has its nose in front, the tail behind."""
    front, back = (0.2, 0.0) if nose > 0 else (0.0, 0.2) if nose < 0 else (0.0, 0.0)
    model.ground(0.92, 0.28)
    model.block(-0.46, 0.46, 0.27, 4, 12, "#ffffff", back * 0.4, front * 0.4)
    model.on_side(-0.44 + back * 0.4, 0.44 - front * 0.4, 0.27, 5.5, 8.5, BODY)
    x0, x1 = -0.46 + back * 0.4, 0.46 - front * 0.4
    model.block(x0, x1, 0.27, 12, 23, "#ffffff", back, front, "#a9b8ca", 0.02)
    model.on_side(x0 + back * 0.7 + 0.04, x1 - front * 0.7 - 0.04, 0.27, 14, 19.5, "#7a9ccb", 0.013)
    on_roof(model, [x - 0.14 * nose for x in (-0.22, -0.05, 0.12)], 0.1, 0.13, 23, "#8496ad")
    for end in (x0, x1):
        if end * nose <= 0:
            model.on_end(end, 0.1, 6, 21, "#dfe8f0")
            model.on_end(end, 0.075, 13, 20, "#7a9ccb")
    if nose:
        end = x1 if nose > 0 else x0
        model.on_end(end * 0.93, 0.2, 13.5, 21, "#7a9ccb", 0, 0.15)
        model.lamps(0.46 * nose - 0.03 * nose, 0.18, 8, "#fff3b0" if nose > 0 else "#ff8573", 1.8)
    bogies(model, 0.84, 0.26)


@wagon
def express_head(model):
    express(model, 1)


@wagon
def express_wagon(model):
    express(model, 0)


@wagon
def express_tail(model):
    express(model, -1)
