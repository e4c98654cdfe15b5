"""Everything that answers a touch or tells what happened: soft and short, of wood, bells, coins and air."""

import math

from recipes import effect
from synth import Mix, bell, flute, kalimba, marimba, noise, pluck, shape, thud, tone, wood


def phrase(instrument, notes, step, volume=0.5, spread=0.3, rest=0.9, room=0.15):
    """Notes one after the other; "+" joins those that sound together."""
    groups = notes.split()
    mix = Mix(step * len(groups) + rest)
    for k, group in enumerate(groups):
        for name in group.split("+"):
            if name != "-":
                mix.add(k * step, instrument(name), volume, spread * (2 * k / max(1, len(groups) - 1) - 1))
    return mix.room(room)


def one(samples, room=0.0, rest=0.05):
    mix = Mix(len(samples) / 32000 + rest)
    mix.add(0, samples)
    return mix.room(room) if room else mix


def pop(low=300, high=620, seconds=0.09):
    return tone(seconds, [(low, 1, 0.05), (low * 2, 0.15, 0.02)], 0.003, lambda t: 1 + (high / low - 1) * t)


def whoosh(seconds=0.35, low=250, high=1600, up=True):
    """Air that passes by."""
    swell = noise(seconds, low, high, seconds * 0.45, seconds * 0.9, lambda t: 0.5 + 1.6 * (t if up else 1 - t))
    return shape(swell, seconds * 0.4, seconds * 0.45)


def coin(name="b6"):
    return tone(0.4, [(f * k, v, d) for f in (1975.5 if name == "b6" else 2637, )
                      for k, v, d in ((1, 0.7, 0.07), (1.51, 0.5, 0.1), (2.74, 0.25, 0.05))], 0.001)


def coins(count, step=0.06, rest=0.4):
    mix = Mix(count * step + rest)
    for k in range(count):
        mix.add(k * step * (1 + 0.2 * math.sin(k * 2.3)), coin("b6" if k % 2 else "e7"), 0.4 + 0.1 * (k % 3),
                0.5 * math.sin(k * 1.7))
    return mix.room(0.12)


def knock(*frequencies, step=0.09, rest=0.3):
    mix = Mix(step * len(frequencies) + rest)
    for k, frequency in enumerate(frequencies):
        mix.add(k * step, thud(frequency), 0.6)
        mix.add(k * step, wood("d5"), 0.25)
    return mix.room(0.12)


def together(*parts, seconds=None, room=0.12):
    """Samples that start at given moments: (moment, samples, loudness)."""
    mix = Mix(seconds or max(at + len(samples) / 32000 for at, samples, _ in parts) + 0.1)
    for at, samples, volume in parts:
        mix.add(at, samples, volume)
    return mix.room(room)


# Touches


@effect(loudness=0.3)
def click():
    return one(wood("g5"))


@effect(loudness=0.3)
def button_click():
    return together((0, wood("e5"), 0.7), (0.012, pop(420, 560, 0.06), 0.4), room=0.05)


@effect(loudness=0.28)
def toggle_click():
    return together((0, wood("c5"), 0.6), (0.055, wood("g5"), 0.6), room=0.05)


@effect(loudness=0.25)
def frame_click():
    return one(wood("c6", 0.1))


@effect(loudness=0.25)
def tooltip():
    return one(pop(520, 780, 0.08))


@effect(loudness=0.34)
def popup_open():
    return together((0, whoosh(0.22, 400, 2200), 0.35), (0.04, marimba("c5", 0.5), 0.4), (0.1, marimba("g5", 0.6), 0.4))


@effect(loudness=0.3)
def popup_close():
    return together((0, marimba("g5", 0.3), 0.35), (0.06, marimba("c5", 0.4), 0.35),
                    (0, whoosh(0.2, 400, 1800, False), 0.25))


@effect(loudness=0.32)
def woosh():
    return one(whoosh())


# Building


@effect
def place_building():
    return together((0, thud(85), 0.9), (0.01, wood("g4"), 0.5), (0.1, marimba("c5", 0.6), 0.3),
                    (0.17, marimba("e5", 0.7), 0.3))


@effect(loudness=0.36)
def place_road():
    return together((0, thud(130, 0.2), 0.7), (0, noise(0.12, 600, 3500, 0.004, 0.04), 0.5), room=0.05)


@effect(loudness=0.34)
def lift_building():
    return together((0, pop(240, 520, 0.14), 0.7), (0, whoosh(0.25, 300, 1500), 0.25))


@effect(loudness=0.42)
def drop_building():
    return together((0, thud(95), 0.9), (0.01, wood("c4"), 0.5))


@effect(loudness=0.26)
def move_building():
    return one(wood("a4", 0.12))


@effect(loudness=0.36)
def flip_building():
    return together((0, whoosh(0.24, 500, 2600), 0.5), (0.17, wood("e5"), 0.5))


@effect
def new_building():
    return phrase(bell, "c5 e5 g5+c6", 0.11)


@effect
def construction_finished():
    return phrase(marimba, "g4 c5 e5 g5+c6", 0.1, rest=1.2)


@effect
def upgrade_building():
    return phrase(kalimba, "c5 d5 e5 g5 c6", 0.075, rest=1.3)


@effect(loudness=0.45)
def demolish():
    return together((0, thud(70, 0.5), 0.9), (0.02, noise(0.6, 200, 1800, 0.005, 0.16), 0.8), (0.13, thud(110), 0.5),
                    (0.22, wood("c4"), 0.5), (0.31, wood("f4"), 0.35))


@effect(loudness=0.38)
def scenery_destroy():
    return together((0, noise(0.25, 1500, 7000, 0.01, 0.08), 0.5), (0.05, wood("d4"), 0.5),
                    (0.12, noise(0.25, 1200, 5000, 0.01, 0.07, seed=3), 0.4))


@effect(loudness=0.42)
def speedup():
    return together((0, whoosh(0.5, 400, 3000), 0.5),
                    *((0.05 * k, wood(name), 0.3) for k, name in enumerate("c5 e5 g5 c6 e6 g6".split())),
                    (0.35, bell("c6"), 0.35))


# Money and rewards


@effect(loudness=0.4)
def collect_coins_cash():
    return coins(5)


@effect(loudness=0.36)
def coins_cash_spent():
    return together((0, coin("e7"), 0.5), (0.07, coin("b6"), 0.5), (0.14, wood("c5"), 0.4))


@effect(loudness=0.4)
def collect_xp():
    return phrase(bell, "e5 a5 c#6", 0.06, 0.4)


@effect
def currency_fountain():
    return coins(16, 0.075, 0.6)


@effect
def reward_pling():
    return phrase(bell, "g5 c6", 0.08, 0.45)


@effect
def succes_pling():
    return phrase(bell, "c6 e6 g6", 0.07, 0.4)


@effect
def show_reward():
    return phrase(kalimba, "c5+e5 g5 c6 e6+g6", 0.12, 0.45, rest=1.5)


@effect
def iap_completed():
    return together(*((0.09 * k, bell(name), 0.4) for k, name in enumerate("c5 g5 c6 e6".split())), (0.3, coin("e7"), 0.3),
                    (0.38, coin(), 0.3), room=0.2)


@effect(loudness=0.56)
def level_up():
    mix = Mix(3.2)
    for k, chord in enumerate(("c5 e5 g5", "f5 a5 c6", "g5 b5 d6", "c5 g5 c6 e6")):
        for name in chord.split():
            mix.add((0, 0.16, 0.32, 0.52)[k], marimba(name, 1.4), 0.3, 0.3 * (k - 1.5))
            mix.add((0, 0.16, 0.32, 0.52)[k], bell(name), 0.14)
    for k, name in enumerate("c6 e6 g6 c7 g6 c7".split()):
        mix.add(0.75 + 0.075 * k, bell(name), 0.16, 0.5 * math.sin(k))
    return mix.room(0.25)


@effect
def quest_complete():
    return phrase(marimba, "e5 g5 a5 c6+e6", 0.11, rest=1.3)


# Chests


@effect(loudness=0.42)
def chest_appear():
    return together((0, whoosh(0.4, 300, 2400), 0.5), (0.25, bell("e5"), 0.3), (0.33, bell("a5"), 0.3))


@effect
def chest_hit_floor():
    return knock(75, 110)


@effect
def chest_coins():
    return coins(9, 0.05)


@effect(loudness=0.4)
def chest_close():
    return knock(140)


@effect(loudness=0.36)
def chest_disappear():
    return together((0, whoosh(0.4, 300, 2400, False), 0.6), (0.02, pop(700, 250, 0.2), 0.3))


@effect(loudness=0.42)
def chest_collect():
    return phrase(kalimba, "g5 c6 e6", 0.07)


@effect
def treasure_chest_burst_open():
    return together((0, thud(80, 0.5), 0.8), (0, noise(0.5, 500, 5000, 0.005, 0.16), 0.5),
                    *((0.08 + 0.06 * k, bell(name), 0.32) for k, name in enumerate("c5 e5 g5 c6 e6 g6".split())), room=0.25)


@effect
def treasure_chest_burst_open2():
    return together((0, thud(95, 0.5), 0.8), (0, noise(0.5, 700, 6000, 0.005, 0.16, seed=4), 0.5),
                    *((0.08 + 0.06 * k, bell(name), 0.32) for k, name in enumerate("d5 f#5 a5 d6 f#6 a6".split())),
                    room=0.25)


@effect(loudness=0.42)
def treasure_chest_close():
    return knock(120, 85, step=0.07)


@effect
def treasure_chest_enter():
    return together((0, whoosh(0.45, 250, 2000), 0.5), (0.38, thud(70, 0.45), 0.9), (0.39, wood("c4"), 0.5))


@effect(loudness=0.28)
def treasure_chest_idle_wiggle():
    return together(*((0.06 * k, wood("e4" if k % 2 else "g4"), 0.5) for k in range(4)))


@effect(loudness=0.38)
def treasure_chest_leave_regular():
    return one(whoosh(0.5, 250, 2200, False))


@effect(loudness=0.4)
def treasure_chest_shake():
    return together(*((0.05 * k, wood("d4" if k % 2 else "f4"), 0.5) for k in range(7)), (0.1, coin(), 0.15),
                    (0.24, coin("e7"), 0.15))


@effect(loudness=0.42)
def treasure_chest_tap1():
    return together((0, thud(120), 0.7), (0.01, marimba("c5", 0.6), 0.4))


@effect(loudness=0.44)
def treasure_chest_tap2():
    return together((0, thud(120), 0.7), (0.01, marimba("e5", 0.6), 0.45))


@effect(loudness=0.46)
def treasure_chest_tap3():
    return together((0, thud(120), 0.7), (0.01, marimba("g5", 0.6), 0.5), (0.03, bell("c6"), 0.2))


@effect(loudness=0.44)
def treasure_chest_open_tap():
    return together((0, thud(140), 0.6), (0.02, pop(300, 700, 0.12), 0.5))


@effect(loudness=0.42)
def treasure_chest_item_drop():
    return together((0, pop(800, 380, 0.16), 0.5), (0.15, marimba("a4", 0.5), 0.5), (0.15, wood("e5"), 0.3))


# Events


@effect(loudness=0.3)
def wheel_of_fortune_tick():
    return one(wood("b5", 0.09))


@effect
def wheel_of_fortune_success():
    return phrase(bell, "g5 b5 d6 g6+b6", 0.1, 0.4, rest=1.4)


@effect
def wheel_of_fortune_collect():
    return coins(7)


@effect
def lei_rank_up_small():
    return phrase(marimba, "c5 e5 g5", 0.09)


@effect
def lei_rank_up_big():
    return phrase(bell, "c5 e5 g5 c6 e6+g6", 0.09, 0.4, rest=1.5)


@effect(loudness=0.42)
def lei_rank_down_small():
    return phrase(marimba, "g4 eb4", 0.14)


@effect(loudness=0.42)
def lei_rank_down_big():
    return phrase(marimba, "g4 f4 eb4 c4", 0.14)


@effect
def gpei_lock_open():
    return together((0, wood("c5"), 0.5), (0.09, wood("g5"), 0.6), (0.15, bell("c6"), 0.35), (0.22, bell("g6"), 0.25))


@effect(loudness=0.26)
def catching_crooks_siren():
    wail = lambda t: 1 + 0.28 * math.sin(math.tau * 2 * t - math.pi / 2)
    return one(shape(tone(1.6, [(700, 0.7, 9), (1400, 0.12, 9)], 0.05, wail), 0.08, 0.3), 0.2)


@effect(loudness=0.4)
def crook_grunt():
    return one(tone(0.28, [(165 * k, 0.8 / k, 0.2) for k in range(1, 7)], 0.02, lambda t: 1.25 - 0.55 * t))


# Travelling and other scenes


@effect(loudness=0.4)
def to_world_map():
    return together((0, whoosh(0.8, 200, 1800), 0.7), (0.3, kalimba("c5"), 0.2), (0.42, kalimba("g5"), 0.2),
                    (0.54, kalimba("c6"), 0.2))


@effect(loudness=0.4)
def to_island():
    return together((0, whoosh(0.8, 200, 1800, False), 0.7), (0.3, kalimba("c6"), 0.2), (0.42, kalimba("g5"), 0.2),
                    (0.54, kalimba("c5"), 0.2))


@effect(loudness=0.42)
def rocket_launch():
    """Steam, the engine that gathers strength, lift-off, and the quiet among the stars."""
    mix = Mix(8)
    mix.add(0, shape(noise(1.3, 900, 5200, 0.2, 0.9), 0.2, 0.4), 0.16)
    mix.add(0.9, thud(70, 0.8), 0.5)
    mix.add(0.9, shape(noise(1.9, 50, 380, 1.1, 8, lambda t: 0.7 + 1.4 * t * t), 0.9, 0.4), 0.8)
    mix.add(2.5, thud(58, 1.0))
    mix.add(2.5, shape(noise(3.6, 45, 620, 0.04, 2.4, lambda t: 1.8 - 1.2 * t), 0.03, 1.8))
    mix.add(3.2, whoosh(1.7), 0.3)
    for k, name in enumerate(("c5", "g5", "d6")):
        mix.add(5.9 + 0.4 * k, bell(name), 0.12)
    return mix.room(0.25)


@effect(loudness=0.42)
def fog_horn():
    samples = tone(2.2, [(98 * k, 0.8 / k ** 0.8, 9) for k in range(1, 11)], 0.2)
    return one(shape(samples, 0.3, 0.8), 0.3, 0.4)


@effect(loudness=0.4)
def capture_photo():
    return together((0, noise(0.05, 2000, 9000, 0.002, 0.015), 0.8),
                    (0.09, noise(0.07, 1200, 7000, 0.002, 0.02, seed=2), 0.7), (0.02, wood("c6"), 0.3), room=0.04)


@effect
def splash_screen():
    return together((0, whoosh(0.7, 250, 1800), 0.35), (0.35, flute("g5", 0.4), 0.14),
                    *((0.35 + 0.13 * k, kalimba(name), 0.35) for k, name in enumerate("c5 g5 e5 c6".split())),
                    (0.9, bell("g6"), 0.15), room=0.3)


@effect
def splash_quorvane():
    return together(*((0.16 * k, pluck(name), 0.35) for k, name in enumerate("g4 d5 b5".split())), (0.5, bell("d6"), 0.25),
                    room=0.3)
