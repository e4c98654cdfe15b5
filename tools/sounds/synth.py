"""A small synthesizer: instruments make notes (lists of samples), a Mix holds them together."""

import math
import random
import re
import wave
from array import array
from functools import lru_cache

import loops

RATE = 32000
STEPS = {"c": -9, "d": -7, "e": -5, "f": -4, "g": -2, "a": 0, "b": 2}


def pitch(name):
    """The frequency of a note such as "c4", "f#3" or "bb5"."""
    letter, sharp, octave = re.fullmatch(r"([a-g])([#b]?)(\d)", name).groups()
    step = STEPS[letter] + {"#": 1, "b": -1, "": 0}[sharp] + 12 * (int(octave) - 4)
    return 440 * 2 ** (step / 12)


def tone(seconds, partials, attack=0.004, glide=None):
    """A sum of sines. Each partial is (frequency, loudness, seconds until it has faded to a third).

    `glide` bends all frequencies: a factor for each moment (0 to 1 of the length).
    """
    count = int(seconds * RATE)
    total = array("f", bytes(4 * count))
    bends = glide and array("d", (glide(k / count) for k in range(count)))
    for frequency, loudness, fade in partials:
        if frequency <= RATE * 0.45:
            loops.add_sine(total, count, math.tau * frequency / RATE, float(loudness), math.exp(-1 / (fade * RATE)), bends)
    return shape(total, attack)


def shape(samples, attack=0.004, release=0.02):
    """Fades the first and last moments, so that nothing clicks."""
    rise, fall, count = max(1, int(attack * RATE)), max(1, int(release * RATE)), len(samples)
    for k in range(min(rise, count)):
        samples[k] *= k / rise
    for k in range(min(fall, count)):
        samples[count - 1 - k] *= k / fall
    return samples


def noise(seconds, low, high, attack=0.005, fade=0.1, glide=None, seed=1):
    """Hiss between two frequencies; `glide` moves them like that of a tone."""
    source = random.Random(seed)
    count = int(seconds * RATE)
    result, values = array("f", bytes(4 * count)), array("d", (source.random() for _ in range(count)))
    bends = array("d", (glide(k // 64 * 64 / count) if glide else 1 for k in range(count)))
    low, high = (math.tau * frequency / RATE for frequency in (low, high))
    loops.filter(result, count, values, high, low, math.exp(-1 / (fade * RATE)), bends)
    return shape(result, attack)


class Mix:
    """Two channels of a fixed length. What is longer than a looping mix goes on at its beginning."""
    def __init__(self, seconds, loops=False):
        self.count, self.loops = int(seconds * RATE), loops
        self.left, self.right = (array("f", bytes(4 * self.count)) for _ in range(2))

    def add(self, at, samples, volume=1.0, pan=0.0):
        """Pan runs from -1 (left) to 1 (right)."""
        start = int(at * RATE)
        for channel, side in ((self.left, -pan), (self.right, pan)):
            self._add(channel, start, samples, volume * math.sqrt((1 + side) / 2) * 1.2)

    def _add(self, channel, start, samples, volume):
        if self.loops:
            start %= self.count
        room = self.count - start
        if room > 0:
            loops.mix(memoryview(channel)[start:], samples, min(room, len(samples)), volume)
        if self.loops and len(samples) > room:
            self._add(channel, 0, samples[room:], volume)

    def room(self, amount=0.2, size=1.0):
        """The soft answer of a small room, different on both sides."""
        for name, delays in (("left", (0.031, 0.047, 0.071, 0.113)), ("right", (0.037, 0.053, 0.079, 0.101))):
            dry = getattr(self, name)
            wet = dry[:]
            for k, delay in enumerate(delays):
                shift = int(delay * size * RATE)
                late = dry[-shift:] + dry[:-shift] if self.loops else array("f", bytes(4 * shift)) + dry[:-shift]
                loops.mix(wet, late, self.count, amount * 0.72 ** k)
                dry = wet[:] if k == 1 else dry
            setattr(self, name, wet)
        return self

    def write(self, file, loudness=0.5):
        """Saves as a wave file whose loudest sample has that share of the possible."""
        if not self.loops:  # what still rings at the end would be cut off with a click
            for channel in (self.left, self.right):
                shape(channel, 0, self.count / RATE / 4)
        peak = max(max(self.left), -min(self.left), max(self.right), -min(self.right), 1e-6)
        scale = 32767 * loudness / peak
        both = array("h", bytes(4 * self.count))
        loops.interleave(both, self.left, self.right, self.count, scale)
        with wave.open(str(file), "wb") as out:
            out.setnchannels(2)
            out.setsampwidth(2)
            out.setframerate(RATE)
            out.writeframes(both.tobytes())


# Instruments: each gives the samples of one note. Equal notes are made once.


@lru_cache(None)
def marimba(name, seconds=1.1):
    f = pitch(name)
    return tone(seconds, [(f, 1, 0.28), (f * 3.93, 0.22, 0.06), (f * 9.2, 0.06, 0.02), (f * 0.5, 0.1, 0.2)], 0.003)


@lru_cache(None)
def kalimba(name, seconds=1.6):
    f = pitch(name)
    return tone(seconds, [(f, 1, 0.5), (f * 2.0, 0.18, 0.22), (f * 5.4, 0.09, 0.05), (f * 8.2, 0.04, 0.02)], 0.002)


@lru_cache(None)
def bell(name, seconds=1.6, brightness=1.0):
    f = pitch(name)
    return tone(seconds, [(f, 1, 0.45), (f * 2.76, 0.34 * brightness, 0.24), (f * 5.4, 0.16 * brightness, 0.1),
                          (f * 8.9, 0.06 * brightness, 0.05)], 0.002)


@lru_cache(None)
def pluck(name, seconds=0.9):
    """A small guitar: a string whose high tones fade first."""
    f = pitch(name)
    return tone(seconds, [(f * k, 0.9 / k ** 1.25, 0.42 / k ** 0.8) for k in range(1, 8)], 0.002)


@lru_cache(None)
def pad(name, seconds):
    """Warm and slow, for chords that lie below."""
    f = pitch(name)
    samples = tone(seconds, [(f * 0.9985, 0.5, 60), (f * 1.0015, 0.5, 60), (f * 2, 0.14, 60), (f * 3, 0.05, 60)], 0.5)
    return shape(samples, 0.01, min(0.9, seconds / 2))


@lru_cache(None)
def bass(name, seconds=0.9):
    f = pitch(name)
    return tone(seconds, [(f, 1, 0.5), (f * 2, 0.3, 0.22), (f * 3, 0.1, 0.1)], 0.008)


@lru_cache(None)
def flute(name, seconds=0.5):
    f = pitch(name)
    wave_like = lambda t: 1 + 0.004 * math.sin(t * seconds * 33) * min(1, t * 3)
    return shape(tone(seconds, [(f, 0.9, 5), (f * 2, 0.16, 3), (f * 3, 0.05, 2)], 0.05, wave_like), 0.04, 0.09)


@lru_cache(None)
def shaker(seconds=0.06, seed=1):
    return noise(seconds, 4500, 12000, 0.012, 0.03, seed=seed)


@lru_cache(None)
def wood(name="g5", seconds=0.16):
    f = pitch(name)
    return tone(seconds, [(f, 1, 0.035), (f * 2.7, 0.4, 0.015), (f * 0.5, 0.4, 0.03)], 0.001)


@lru_cache(None)
def thud(frequency=90, seconds=0.35):
    """Its upper tones are for the speaker of a phone, which has little below 400 Hz."""
    partials = [(frequency, 1, 0.09), (frequency * 1.7, 0.3, 0.04), (frequency * 4.2, 0.5, 0.06), (frequency * 6.8, 0.35, 0.04)]
    return tone(seconds, partials, 0.002, lambda t: 1.5 - t)


@lru_cache(None)
def chirp(seed=1):
    """A bird."""
    source = random.Random(seed)
    low, high, turns = source.uniform(2300, 3000), source.uniform(500, 900), source.uniform(1.5, 4)
    seconds = source.uniform(0.09, 0.2)
    return shape(
        tone(seconds, [(low, 0.8, 1), (low * 2, 0.08, 1)], 0.02, lambda t: 1 + high / low * math.sin(math.tau * turns * t)),
        0.02, 0.05)
