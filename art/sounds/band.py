"""Plays written music: reads notes and chords, gives each player a place in the room, and closes the loop."""

import numpy as np

from instruments import (
    bass,
    bells,
    drum,
    flute,
    guitar,
    kalimba,
    marimba,
    music_box,
    pad,
    pitch,
    steel_pan,
    ukulele,
    whistle,
    xylophone,
)
from synth import RATE, fade, noise, passed, samples

# What a ukulele grips (strings from the chin down), and the bass notes below it.
CHORDS = {
    "F": ("A4 C4 F4 A4", "F2 C3"),
    "F/A": ("A4 C4 F4 A4", "A2 F2"),
    "F/C": ("A4 C4 F4 A4", "C3 A2"),
    "F7": ("A4 Eb4 F4 A4", "F2 A2"),
    "Am7": ("G4 C4 E4 A4", "A2 E2"),
    "Bb": ("Bb4 D4 F4 Bb4", "Bb2 F2"),
    "Bbm6": ("G4 Db4 F4 Bb4", "Bb2 F2"),
    "C7": ("G4 C4 E4 Bb4", "C3 G2"),
    "Dm7": ("A4 D4 F4 C5", "D3 A2"),
    "D7": ("A4 D4 F#4 C5", "D3 A2"),
    "Gm7": ("G4 D4 F4 Bb4", "G2 D3"),
    "G7": ("G4 D4 F4 B4", "G2 D3"),
}

# Each player's strength, place from left -1 to right 1, and share of the room.
PLAYERS = {
    marimba: (0.80, 0.10, 0.25),
    xylophone: (0.55, 0.15, 0.25),
    music_box: (0.55, 0.05, 0.45),
    bells: (0.34, 0.45, 0.5),
    kalimba: (0.70, 0.10, 0.4),
    steel_pan: (0.68, 0.12, 0.3),
    whistle: (0.22, -0.15, 0.45),
    flute: (0.20, -0.20, 0.5),
    ukulele: (0.26, -0.40, 0.2),
    guitar: (0.42, -0.35, 0.25),
    bass: (0.50, 0.0, 0.03),
    pad: (0.07, 0.0, 0.4),
    drum: (0.45, 0.25, 0.12),
}


def bars(text):
    """The bars of a line, each a list of words."""
    return [bar.split() for bar in text.split("|")]


class Band:
    def __init__(self, tempo, length, swing=0.5, key=0, seed=1):
        """`length` in bars, `key` in half tones above F, `swing`: where the second half of a beat begins."""
        self.beat, self.swing, self.key = 60 / tempo, swing, 2 ** (key / 12)
        self.length = samples(length * 4 * self.beat)
        self.dry = np.zeros((self.length + 4 * RATE, 2))
        self.wet = np.zeros(self.length + 4 * RATE)
        self.chance = np.random.default_rng(seed)

    def seconds(self, beat):
        whole, part = divmod(beat, 1)
        bent = part * 2 * self.swing if part < 0.5 else self.swing + (part - 0.5) * 2 * (1 - self.swing)
        return (whole + bent) * self.beat

    def play(self, player, what, beat, beats=1, strength=0.8, late=0.0):
        """One note (a name) or one beat of a drum; nobody is ever exactly on time or equally loud."""
        if player is drum:
            sound = drum(what, strength)
        else:
            f = pitch(what) * self.key
            if player is bass and f < 80:  # small loudspeakers would lose it
                f *= 2
            sound = player(round(f, 3), round(beats * self.beat, 3), strength)
        loud, side, room = PLAYERS[player]
        loud *= self.chance.uniform(0.9, 1.05)
        begin = max(0, samples(self.seconds(beat) + late + self.chance.uniform(0, 0.007)))
        angle = (side + 1) * np.pi / 4
        self.dry[begin : begin + len(sound)] += loud * np.outer(sound, (np.cos(angle), np.sin(angle)))
        self.wet[begin : begin + len(sound)] += loud * room * sound

    def tune(self, player, first_bar, text, strength=0.8, octave=0):
        """Notes as NAME/BEATS, rests as -/BEATS; each bar must be full."""
        for i, bar in enumerate(bars(text)):
            beat = (first_bar + i) * 4
            for word in bar:
                name, beats = word.split("/")
                if name != "-":
                    note = name[:-1] + str(int(name[-1]) + octave)
                    accent = 1.0 if beat % 2 == 0 else 0.9 if beat % 1 == 0 else 0.8
                    self.play(player, note, beat, float(beats), round(strength * accent, 2))
                beat += float(beats)
            assert beat == (first_bar + i + 1) * 4, f"bar {i + 1} of {text!r} is not full"

    def chords(self, first_bar, text):
        """(beat, beats, grip, bass notes) of each chord; several in one bar share it."""
        for i, bar in enumerate(bars(text)):
            for j, name in enumerate(bar):
                grip, low = CHORDS[name]
                yield (first_bar + i) * 4 + j * 4 / len(bar), 4 / len(bar), grip.split(), low.split()

    def strum(
        self, first_bar, text, pattern=((0, 0.8), (1, 0.5), (1.5, -0.4), (2.5, -0.5), (3, 0.6), (3.5, -0.4))
    ):
        """Strokes as (beat, strength); upward ones are below zero and leave out the last string."""
        for start, beats, grip, _ in self.chords(first_bar, text):
            strokes = [stroke for stroke in pattern if stroke[0] < beats]
            for (beat, strength), (end, _) in zip(strokes, strokes[1:] + [(beats, 0)]):
                strings = grip if strength > 0 else grip[:0:-1]
                for i, note in enumerate(strings):
                    self.play(ukulele, note, start + beat, max(end - beat, 0.5), abs(strength), i * 0.011)

    def pick(self, player, first_bar, text, order=(1, 2, 3, 2, 0, 2, 3, 2), strength=0.5, octave=0):
        """The strings one after another, in halves of a beat; with the next chord they are silent."""
        for start, beats, grip, _ in self.chords(first_bar, text):
            for i in range(int(beats * 2)):
                note = grip[order[i % len(order)]]
                self.play(
                    player,
                    note[:-1] + str(int(note[-1]) + octave),
                    start + i / 2,
                    min(1.5, beats - i / 2),
                    strength if i % 4 else strength + 0.1,
                )

    def ground(self, first_bar, text, pattern=((0, 0, 1.5), (2, 1, 1), (3.5, 0, 0.5))):
        """The bass: (beat, which of the chord's two notes, beats)."""
        for start, beats, _, low in self.chords(first_bar, text):
            for beat, which, length in pattern:
                if beat < beats:
                    self.play(bass, low[which], start + beat, length, 0.9 if beat == 0 else 0.7)

    def breathe(self, first_bar, text):
        for start, beats, grip, _ in self.chords(first_bar, text):
            for note in grip[1:]:
                self.play(pad, note, start, beats, 0.8)

    def drums(self, first_bar, count, **patterns):
        """A line of eight strokes for each drum, from 0 (none) to 9."""
        for bar in range(first_bar, first_bar + count):
            for kind, strokes in patterns.items():
                for i, stroke in enumerate(strokes):
                    if stroke != "0":
                        self.play(drum, kind, bar * 4 + i / 2, strength=int(stroke) / 9)

    def recording(self):
        """Both channels; what rings past the end sounds at the beginning."""
        dry = self.dry[: self.length].copy()
        dry[: len(self.dry) - self.length] += self.dry[self.length :]
        wet = self.wet[: self.length].copy()
        wet[: len(self.wet) - self.length] += self.wet[self.length :]
        spectrum = np.fft.rfft(wet)
        for side in (0, 1):
            echo = passed(noise(1.1, 7 + side), 300, 4200) * fade(1.1, 0.015, 1.2)
            echo /= np.sqrt(np.sum(echo**2))
            dry[:, side] += np.fft.irfft(spectrum * np.fft.rfft(echo, self.length), self.length)
        return dry
