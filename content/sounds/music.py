"""The music of the game: short loops that one can stand for an hour.

A melody is written in beats: "e5/1 g5/.5 -/2.5" are a note of one beat, one of half a beat and a rest; each bar has four.
"""

import random

from recipes import music
from synth import Mix, bass, bell, chirp, flute, kalimba, marimba, pad, pluck, shaker, wood

CHORDS = {
    "C": "c3 e4 g4 c5",
    "C7": "c3 e4 g4 bb4",
    "Cmaj": "c3 e4 g4 b4",
    "Dm": "d3 f4 a4 d5",
    "Em": "e3 g4 b4 e5",
    "F": "f2 f4 a4 c5",
    "Fm": "f2 f4 ab4 c5",
    "G": "g2 d4 g4 b4",
    "G7": "g2 f4 g4 b4",
    "Am": "a2 e4 a4 c5",
    "Bb": "bb2 d4 f4 bb4",
    "D": "d3 f#4 a4 d5",
    "E": "e3 g#4 b4 e5",
    "A": "a2 e4 a4 c#5",
    "Gm": "g2 d4 g4 bb4", }


def play(mix, beat, start, instrument, melody, volume, pan=0.0):
    """Plays a melody from that beat on; a little unevenness keeps it alive."""
    hand = random.Random(melody)
    for bar in melody.split("|"):
        end = start + 4
        for word in bar.split():
            name, _, length = word.partition("/")
            if name != "-":
                mix.add(start * beat + hand.uniform(0, 0.012), instrument(name), volume * hand.uniform(0.82, 1), pan)
            start += float(length)
        if start != end:
            raise ValueError(f"A bar has {start - end + 4} beats: {bar}")


def accompany(mix, beat, chords, figure, instrument, volume, pan=0.0, length=4):
    """Spreads each chord over its bar: `figure` lists (beat in the bar, number of the note in the chord)."""
    for bar, chord in enumerate(chords):
        notes = CHORDS[chord].split()
        for at, index in figure:
            mix.add((bar * length + at) * beat, instrument(notes[index]), volume * (1 if at == 0 else 0.8), pan)


def lay(mix, beat, chords, volume, length=4):
    for bar, chord in enumerate(chords):
        for k, name in enumerate(CHORDS[chord].split()[1:]):
            mix.add(bar * length * beat - 0.15, pad(name, length * beat + 0.9), volume, (k - 1) * 0.5)


@music
def music_game():
    """A sunny morning in a small town."""
    beat = 60 / 98
    chords = ("C Am F G C Em F G  C Am F G F G C C  F G Em Am Dm G C Am  F G Em Am Dm F G G7").split()
    mix = Mix(len(chords) * 4 * beat, loops=True)
    lay(mix, beat, chords, 0.045)
    accompany(mix, beat, chords, ((0, 0), (2.5, 0)), bass, 0.3)
    accompany(mix, beat, chords, ((0.5, 1), (1, 2), (1.5, 3), (2, 2), (3, 1), (3.5, 2)), pluck, 0.075, -0.35)
    play(
        mix, beat, 0, kalimba,
        "e5/1 g5/.5 a5/.5 g5/1.5 e5/.5 | c5/1 d5/.5 e5/.5 c5/2 | a4/1 c5/.5 d5/.5 f5/1 e5/1 | d5/3 -/1 |"
        "e5/1 g5/.5 a5/.5 c6/1.5 b5/.5 | g5/1.5 e5/.5 g5/2 | a5/.5 g5/.5 f5/1 c5/1 f5/1 | g5/2 d5/1 -/1", 0.3, 0.15)
    play(
        mix, beat, 32, marimba,
        "e5/.5 e5/.5 g5/.5 a5/.5 g5/1 e5/1 | c5/.5 c5/.5 d5/.5 e5/.5 c5/1 a4/1 | f5/.5 f5/.5 a5/.5 g5/.5 f5/1 c5/1 |"
        "d5/1 e5/.5 d5/.5 b4/1 -/1 | a5/1 g5/.5 f5/.5 a5/1 c6/1 | b5/1 a5/.5 g5/.5 d5/1 g5/1 | e5/1 c5/.5 e5/.5 g5/2 | -/4",
        0.27, 0.15)
    play(
        mix, beat, 64, flute,
        "a5/2 c6/1 a5/1 | b5/2 g5/2 | g5/2 b5/1 g5/1 | a5/3 -/1 | f5/2 a5/1 f5/1 | g5/1.5 f5/.5 d5/2 | e5/3 g5/1 | e5/2 -/2",
        0.12, -0.1)
    play(
        mix, beat, 64, kalimba,
        "-/3 c5/.5 f5/.5 | -/3 d5/.5 g5/.5 | -/3 b4/.5 e5/.5 | -/3 c5/.5 e5/.5 | -/3 a4/.5 d5/.5 | -/3 b4/.5 d5/.5 | -/3 g4/.5 c5/.5 | -/4",
        0.2, 0.3)
    play(
        mix, beat, 96, kalimba,
        "a5/1 c6/1 a5/.5 g5/.5 f5/1 | g5/1 b5/1 g5/2 | g5/.5 e5/.5 g5/1 b5/1 g5/1 | a5/2 e5/2 | f5/1 a5/.5 f5/.5 d5/2 |"
        "c5/.5 f5/.5 a5/1 c6/2 | b5/1.5 a5/.5 g5/1 d5/1 | g5/1 -/3", 0.27, 0.15)
    for k in range(len(chords) * 8):
        mix.add(k * beat / 2 + (0.02 if k % 2 else 0), shaker(seed=k % 5 + 1), 0.05 if k % 2 else 0.028, 0.4)
    for bar in range(len(chords)):
        mix.add((bar * 4 + 2) * beat, wood("d5"), 0.03, -0.4)
        if bar % 8 == 7:
            mix.add((bar * 4 + 3) * beat, wood("g5"), 0.05, -0.4)
            mix.add((bar * 4 + 3.5) * beat, wood("e5"), 0.05, -0.4)
    return mix.room(0.2)


@music
def music_welcome():
    """Wide and calm: the island comes into sight."""
    beat = 60 / 76
    chords = "F C Dm Bb F C Bb C Dm Am Bb F Gm Bb C C".split()
    mix = Mix(len(chords) * 4 * beat, loops=True)
    lay(mix, beat, chords, 0.08)
    accompany(mix, beat, chords, ((0, 0), (3, 0)), bass, 0.22)
    accompany(mix, beat, chords, ((0, 1), (0.5, 2), (1, 3), (1.5, 2), (2, 3), (2.5, 2), (3, 1), (3.5, 2)), kalimba, 0.11,
              -0.25)
    play(
        mix, beat, 0, bell,
        "a5/2 c6/1 g5/1 | g5/3 -/1 | f5/2 a5/1 d5/1 | d5/1 f5/2 -/1 | a5/2 c6/1 f6/1 | e6/2 c6/1 -/1 | d6/2 bb5/1 f5/1 | g5/3 -/1",
        0.14, 0.2)
    play(mix, beat, 32, flute,
         "f5/2 a5/2 | e5/3 -/1 | d5/2 f5/2 | c5/3 -/1 | bb4/1 d5/1 g5/2 | f5/2 d5/2 | e5/2 g5/2 | c6/2 -/2", 0.13)
    for k in range(9):
        for step in range(3):
            mix.add(5.3 * k + 0.19 * step, chirp(k % 5 + 1), 0.022, 0.8 - 0.2 * k)
    return mix.room(0.3, 1.5)


@music
def music_event_island():
    """An adventure with a spring in its step."""
    beat = 60 / 112
    chords = "Dm C Bb C Dm F Gm A  Dm C Bb F Gm Dm A A  Bb C Dm Dm Bb C F A".split()
    mix = Mix(len(chords) * 4 * beat, loops=True)
    lay(mix, beat, chords, 0.045)
    accompany(mix, beat, chords, ((0, 0), (1.5, 0), (3, 0)), bass, 0.28)
    accompany(mix, beat, chords, ((0.5, 2), (1, 3), (2, 2), (2.5, 3), (3.5, 1)), pluck, 0.09, 0.35)
    play(
        mix, beat, 0, marimba,
        "d5/.5 f5/.5 a5/1 g5/.5 f5/.5 e5/1 | c5/.5 e5/.5 g5/1 e5/2 | d5/.5 f5/.5 bb5/1 a5/.5 g5/.5 f5/1 | e5/2 g5/1 -/1 |"
        "a5/1 d6/1 c6/.5 a5/.5 f5/1 | a5/1 c6/1 a5/2 | bb5/.5 a5/.5 g5/1 d5/1 g5/1 | a5/2 c#5/1 e5/1", 0.26, -0.15)
    play(
        mix, beat, 32, flute,
        "f5/2 a5/1 d5/1 | e5/2 g5/2 | d5/2 f5/1 bb5/1 | a5/3 -/1 | g5/2 bb5/1 g5/1 | f5/2 a5/2 | e5/2 c#5/1 e5/1 | a5/2 -/2",
        0.13)
    play(
        mix, beat, 64, kalimba,
        "d5/.5 f5/.5 bb5/1 d6/2 | e5/.5 g5/.5 c6/1 e6/2 | f5/.5 a5/.5 d6/1 a5/2 | d6/1 a5/1 f5/2 | bb5/1 a5/.5 g5/.5 f5/2 |"
        "g5/1 e5/.5 g5/.5 c6/2 | a5/1 c6/1 a5/2 | e5/2 -/2", 0.26, 0.1)
    for k in range(len(chords) * 8):
        mix.add(k * beat / 2, shaker(seed=k % 5 + 1), 0.055 if k % 4 == 2 else 0.028, -0.4)
    for bar in range(len(chords)):
        for at, name in ((1, "c5"), (2.5, "c5"), (3, "f5")):
            mix.add((bar * 4 + at) * beat, wood(name), 0.05, 0.4)
    return mix.room(0.2)


@music
def music_catching_crooks():
    """On tiptoe after a thief."""
    beat = 60 / 124
    chords = "Am Am Dm E Am Am F E Dm Am Dm E Am F E Am".split()
    mix = Mix(len(chords) * 4 * beat, loops=True)
    walk = {"Am": "a2 c3 e3 c3", "Dm": "d3 f3 a3 f3", "E": "e3 g#3 b3 g#3", "F": "f2 a2 c3 a2"}
    for bar, chord in enumerate(chords):
        play(mix, beat, bar * 4, bass, " ".join(f"{name}/1" for name in walk[chord].split()), 0.34)
    accompany(mix, beat, chords, ((1, 1), (1, 2), (3, 1), (3, 3)), lambda name: marimba(name, 0.3), 0.1, 0.35)
    play(
        mix, beat, 0, pluck,
        "a4/.5 -/.5 c5/.5 -/.5 e5/.5 d#5/.5 e5/1 | -/2 a5/.5 g#5/.5 a5/1 | f5/.5 -/.5 d5/.5 -/.5 a4/1 d5/1 | b4/.5 c5/.5 b4/.5 g#4/.5 e4/2 |"
        "a4/.5 -/.5 c5/.5 -/.5 e5/.5 d#5/.5 e5/1 | c6/1 a5/1 e5/2 | f5/.5 a5/.5 c6/1 a5/1 f5/1 | e5/2 -/2 |"
        "d5/.5 f5/.5 a5/1 f5/2 | c5/.5 e5/.5 a5/1 e5/2 | d5/.5 f5/.5 a5/1 d6/2 | b5/1 g#5/1 e5/2 |"
        "a5/.5 -/.5 e5/.5 -/.5 c5/.5 e5/.5 a5/1 | c6/.5 -/.5 a5/.5 -/.5 f5/2 | e5/.5 g#5/.5 b5/1 d6/1 b5/1 | a5/1 -/3", 0.22,
        -0.15)
    for k in range(len(chords) * 4):
        mix.add(k * beat, wood("a5" if k % 2 else "d5"), 0.06 if k % 2 else 0.03, 0.2)
        mix.add((k + 0.66) * beat, shaker(seed=k % 3 + 1), 0.04, -0.3)
    return mix.room(0.16)
