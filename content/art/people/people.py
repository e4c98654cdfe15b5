"""Pedestrians: four steps for each heading. Hair, clothes and trousers get their colours from the game."""

import math

from colours import *
from models import BLUE as HAIR, GREEN as TROUSERS, HEADINGS, RED as SHIRT, Model
from sprites import add
from svg import Drawing


def person(name, size=1.0, skin="#ffd0a3", skirt=False, long_hair=False, shirt=SHIRT, legs=TROUSERS, hair=HAIR, extra=None):
    for heading, angle in HEADINGS.items():
        for frame in range(4):
            model = Model(angle)
            swing = (0, 1, 0, -1)[frame]
            # To the right of the picture, and towards the viewer.
            right = math.cos(math.radians(angle)) - math.sin(math.radians(angle))
            near = math.cos(math.radians(angle)) + math.sin(math.radians(angle))
            draw(model, size, swing, right, near, (skin, skirt, long_hair, shirt, legs, hair, extra),
                 0.7 if frame % 2 else 0)
            add(f"agent/{name}-{heading}-{frame:02}", model, colourable=model.colourable)


def draw(model, size, swing, right, near, look, bounce):
    skin, skirt, long_hair, shirt, legs, hair, extra = look
    x, y = 0, -bounce
    at = lambda dx, dy: (x + dx * size, y - dy * size)
    stride = swing * 2.6 * right / 1.42
    lift = swing * 1.1 * near / 1.42
    width = 3.4 + 1.0 * abs(near) / 1.42
    model.ellipse(1.5, 0.6, 6 * size, 2.6 * size, SHADOW, 0.28)
    for side in (-1, 1):
        foot = at(side * (1.5 * abs(near) / 1.42 + 0.3) + side * stride, max(0.3, side * lift))
        model.line([at(side * 1.2, 8), foot], model.shade(skin if skirt else legs, 0.8 if side < 0 else 0.95), 2.6 * size)
        model.line([foot, (foot[0] + right * 0.9, foot[1])], "#4b3a35", 2.3 * size)
    back_arm, front_arm = (-1, 1) if right >= 0 else (1, -1)
    model.line([at(back_arm * width * 0.8, 14), at(back_arm * width - stride * 1.1, 9)], model.shade(shirt, 0.75),
               2.1 * size)
    body = [
        at(-width * 0.85, 15),
        at(width * 0.85, 15),
        at(width * (1.25 if skirt else 0.9), 6.4),
        at(-width * (1.25 if skirt else 0.9), 6.4)]
    model.polygon(body, model.shade(shirt, 1.0), line=model.shade(shirt, 1.0), width=1.6 * size)
    if extra:
        extra(model, at, width, near)
    arm = at(front_arm * width - stride * 0.2 + stride, 8.6)
    model.line([at(front_arm * width * 0.85, 14), arm], model.shade(shirt, 0.86), 2.1 * size)
    model.circle(*arm, 1.1 * size, skin)
    if near > -0.3 and not extra:
        collar(model, at, size, right, skirt, width)
    if long_hair and near > -0.3:  # it falls on the shoulders, beside the face
        model.ellipse(*at(-right * 0.7, 20.6), 5.4 * size, 5.2 * size, model.shade(hair, 0.75))
        for side in (-1, 1):
            model.ellipse(*at(side * 4.2 - right * 0.7, 16.6), 1.5 * size, 3.2 * size, model.shade(hair, 0.75))
    model.circle(*at(0, 20), 4.5 * size, skin)
    top = model.shade(hair, 0.95)
    if near < -0.3:
        model.ellipse(*at(0, 20.4), 4.8 * size, (6 if long_hair else 4.8) * size, top)
    else:
        turn = right * 0.9
        model.path(
            f"M{at(-4.7, 20)[0]:.1f} {at(0, 19.6)[1]:.1f}"
            f"C{at(-5.2, 0)[0]:.1f} {at(0, 26.8)[1]:.1f} {at(5.2, 0)[0]:.1f} {at(0, 26.8)[1]:.1f} {at(4.7, 0)[0]:.1f} {at(0, 19.6)[1]:.1f}"
            f"Q{at(2 + turn, 0)[0]:.1f} {at(0, 23.4)[1]:.1f} {at(-4.7, 0)[0]:.1f} {at(0, 19.6)[1]:.1f}z", top)
        face(model, at, size, right, turn * 1.2, skin)


def collar(model, at, size, right, skirt, width):
    """And a belt, or the hem of a dress."""
    shift = right * 0.8
    model.polygon([at(shift - 1.5, 15.9), at(shift + 1.5, 15.9), at(shift, 13.4)], "#fffaf0")
    height, reach = (7, width * 1.25) if skirt else (7.6, width)
    model.line([at(-reach, height), at(reach, height)], "#fffaf0" if skirt else "#5a4636", 1 * size)


def face(model, at, size, right, turn, skin):
    """Eyes, red cheeks and a smile, as far as one sees them."""
    for side in (-1, 1):
        if abs(right) < 1.3 or side * right > 0:
            model.circle(*at(side * 1.75 + turn, 19.7), 0.85 * size, "#33262c")
            model.circle(*at(side * 1.75 + turn - 0.25, 20), 0.3 * size, "#ffffff")
            model.ellipse(*at(side * 2.7 + turn * 0.9, 18.1), 0.95 * size, 0.65 * size, mix(skin, "#f27a6a", 0.55))
    model.path("M{:.2f} {:.2f}Q{:.2f} {:.2f} {:.2f} {:.2f}".format(*at(turn - 1.1, 17.9), *at(turn, 16.6), *at(turn + 1.1, 17.9)),
               line="#5a4038", width=0.6 * size)


def stripes(model, at, width, near):
    """A convict's jersey."""
    for height in (8, 11, 14):
        model.line([at(-width, height), at(width, height)], "#39435a", 1.4)


def loot(model, at, width, near):
    stripes(model, at, width, near)
    model.circle(*at(-width - 2, 12), 4.4, model.gradient("#e8c08a", "#b9844a", radial=True))
    model.line([at(-width - 1, 16), at(-1, 15)], "#b9844a", 1.2)


def vest(model, at, width, near):
    for height in (9, 12):
        model.line([at(-width, height), at(width, height)], "#fff6c0", 1.3)


def caught(frame):
    """A cage drops over the robber, who sees stars."""
    model = Model(HEADINGS["s"])
    draw(model, 1.0, 0, 0, 1.41, ("#ffd0a3", False, False, "#f4f6f8", "#39435a", "#2f3b4d", stripes), 0)
    foot = -(22, 9, 0, 2, 0, 0, 0, 0)[frame]
    for x in (-10, -6, -2, 2, 6, 10):
        model.line([(x, foot + 3 - abs(x) * 0.25), (x, foot - 27)], "#5d6b82", 1.1)
    model.line([(-10.5, foot + 0.5), (-5, foot + 2.6), (5, foot + 2.6), (10.5, foot + 0.5)], "#46536b", 2)
    model.ellipse(0, foot - 28, 11.5, 3.6, "#7d8ca6")
    for star in range(3 if frame > 1 else 0):
        turn = frame * 0.8 + star * 2.1
        model.circle(9 * math.cos(turn), -35 + 2.5 * math.sin(turn), 1.7, "#ffd23f")
    add(f"agent/robber-caught-{frame:02}", model)


def marker():
    """Points at a robber from above."""
    arrow = Drawing()
    arrow.polygon([(-7, -36), (7, -36), (7, -20), (17, -20), (0, 0), (-17, -20), (-7, -20)],
                  arrow.gradient("#ff8573", "#e0382b"), 1, "#ffffff", 3)
    add("agent/robber-marker", arrow)


marker()
for step in range(8):
    caught(step)

person("man")
person("woman", 0.96, "#e8b183", skirt=True, long_hair=True)
person("child", 0.78, "#ffd9b3")
person("grandpa", 0.95, "#f2c49b", hair="#e3e6ea")
person("worker", 1.0, "#c98d62", shirt="#ff9440", legs="#3f6bb0", hair="#ffd23f", extra=vest)
person("robber", 1.0, "#ffd0a3", shirt="#f4f6f8", legs="#39435a", hair="#2f3b4d", extra=loot)
person("police-officer", 1.0, "#e8b183", shirt="#3f6bb0", legs="#2c4566", hair="#2c4566")
