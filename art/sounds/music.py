"""The tunes. One theme runs through all of them: it strolls or hurries while the grass is mown, dreams in the
menu, and visits the calm and the bright one, which have melodies of their own."""

from band import Band
from instruments import (
    bells,
    flute,
    guitar,
    kalimba,
    marimba,
    music_box,
    steel_pan,
    ukulele,
    whistle,
    xylophone,
)
from recipes import tune

STROLL = "F | Am7 | Bb | C7 | F | Dm7 | Gm7 C7 | F"
FAREWELL = "F | Am7 | Bb | C7 | F F7 | Bb Bbm6 | F/C C7 | F"
SHADE = "Bb | Bbm6 | F/A | D7 | Gm7 | C7 | F | C7"

THEME = """C5/1 A4/.5 C5/1 D5/.5 C5/1 | A4/1.5 G4/.5 E4/1 -/1 |
    D5/1 Bb4/.5 D5/1 F5/.5 D5/1 | C5/2 -/1 G4/.5 A4/.5 |
    C5/1 A4/.5 C5/1 F5/.5 E5/1 | D5/1.5 C5/.5 A4/1 -/1 |
    Bb4/.5 C5/.5 D5/1 C5/.5 Bb4/.5 G4/1 | F4/2 -/1 G4/.5 A4/.5"""
AGAIN = """C5/1 A4/.5 C5/1 D5/.5 C5/.5 A4/.5 | A4/1.5 G4/.5 E4/1 -/1 |
    D5/1 Bb4/.5 D5/1 F5/.5 G5/1 | E5/1.5 D5/.5 C5/1 G4/.5 A4/.5 |
    C5/1 A4/.5 C5/1 F5/.5 E5/1 | D5/1.5 C5/.5 A4/1 -/1 |
    Bb4/.5 C5/.5 D5/1 E5/.5 D5/.5 E5/1 | F5/2 -/2"""
ANSWERS = """-/4 | -/3 A5/.5 C6/.5 |
    -/4 | -/4 |
    -/4 | -/3 A5/.5 F5/.5 |
    -/4 | -/2 C6/.5 A5/.5 G5/.5 A5/.5"""
BRIDGE = """F5/1 G5/.5 F5/.5 D5/2 | F5/1 G5/.5 F5/.5 Db5/2 |
    C5/1 D5/.5 C5/.5 A4/2 | C5/1 D5/.5 C5/.5 F#4/2 |
    G4/1 A4/.5 Bb4/.5 D5/2 | E5/1.5 D5/.5 C5/1 Bb4/1 |
    A4/3 -/1 | -/4"""
WAY_HOME = "C4/.5 E4/.5 G4/.5 Bb4/.5 D5/1 G4/.5 A4/.5"
LAST = """C5/1 A4/.5 C5/1 D5/.5 C5/1 | A4/1.5 G4/.5 E4/1 -/1 |
    D5/1 Bb4/.5 D5/1 F5/.5 D5/1 | C5/2 -/1 G4/.5 A4/.5 |
    C5/1 A4/.5 C5/1 F5/.5 Eb5/1 | D5/1.5 F5/.5 Db5/2 |
    C5/.5 D5/.5 C5/1 Bb4/.5 A4/.5 G4/1 | F4/2 -/1 G4/.5 A4/.5"""
SPARKLE = "C6/4 | A5/4 | D6/4 | C6/2 -/2 | C6/4 | D6/2 Db6/2 | C6/2 Bb5/2 | A5/4"


@tune
def music_level():
    band = Band(tempo=100, length=32, swing=0.6)
    band.tune(marimba, 0, THEME)
    band.strum(0, STROLL)
    band.ground(0, STROLL)
    band.drums(0, 8, shaker="31513151", block="00200020")

    band.tune(marimba, 8, AGAIN, 0.9)
    band.tune(bells, 8, ANSWERS, 0.6)
    band.strum(8, STROLL)
    band.ground(8, STROLL)
    band.drums(8, 8, shaker="41614162", block="00300031", kick="60006000")

    band.tune(whistle, 16, BRIDGE)
    band.pick(marimba, 16, SHADE.rsplit("|", 1)[0], strength=0.2)
    band.tune(marimba, 23, WAY_HOME, 0.7)
    band.breathe(16, SHADE)
    band.ground(16, SHADE, ((0, 0, 2.5), (3, 1, 1)))
    band.drums(16, 8, shaker="30403040")

    band.tune(marimba, 24, LAST, 0.9)
    band.tune(bells, 24, SPARKLE, 0.45)
    band.breathe(24, FAREWELL)
    band.strum(24, FAREWELL)
    band.ground(24, FAREWELL)
    band.drums(24, 8, shaker="41614162", block="00300031", kick="60006000")
    return band.recording()


EVENING = "F | Am7 | Dm7 | Bb | F/A | Gm7 | Bb C7 | F"
CLOUDS = "Dm7 | Am7 | Bb | F | Gm7 | Bbm6 | F/C | C7"
DREAM = """C5/2 A4/1 C5/1 | E5/3 D5/.5 E5/.5 |
    F5/2 E5/1 C5/1 | D5/3 -/1 |
    C5/2 A4/1 C5/1 | D5/2 C5/1 Bb4/1 |
    D5/1 Bb4/1 G4/1.5 E4/.5 | F4/3 -/1"""
DRIFT = """A4/1.5 D5/.5 F5/2 | E5/1.5 D5/.5 C5/2 |
    D5/1.5 C5/.5 Bb4/2 | A4/1 C5/1 F5/2 |
    G5/1.5 F5/.5 D5/2 | G5/1.5 F5/.5 Db5/2 |
    C5/2 A4/1 F4/1 | G4/3 -/1"""


@tune
def music_menu():
    band = Band(tempo=84, length=24, swing=0.54, seed=2)
    for first in (0, 16):
        band.tune(music_box, first, DREAM, 0.8)
        band.pick(ukulele, first, EVENING, strength=0.6)
        band.ground(first, EVENING, ((0, 0, 2.5), (3, 1, 1)))
        band.breathe(first, EVENING)
    band.tune(whistle, 8, DRIFT, 0.7)
    band.pick(ukulele, 8, CLOUDS, strength=0.6)
    band.pick(marimba, 8, CLOUDS, (0, 2, 1, 2), 0.25)
    band.ground(8, CLOUDS, ((0, 0, 2.5), (3, 1, 1)))
    band.tune(bells, 16, "-/4 | -/4 | -/4 | -/1 F6/1 D6/1 Bb5/1 | -/4 | -/4 | -/4 | -/1 C6/1 A5/1 F5/1", 0.45)
    band.drums(8, 16, shaker="20302030")
    return band.recording()


@tune
def music_bonus():
    """Faster, and with clapping hands."""
    band = Band(tempo=138, length=32, swing=0.55, seed=3)
    walk = ((0, 0, 0.8), (1, 1, 0.8), (2, 0, 0.8), (3, 1, 0.8))
    for first, tune, chords in (
        (0, THEME, STROLL),
        (8, AGAIN, STROLL),
        (16, BRIDGE, SHADE),
        (24, LAST, FAREWELL),
    ):
        band.tune(xylophone, first, tune, 0.85, octave=0 if first == 16 else 1)
        band.tune(marimba, first, tune, 0.8)
        band.strum(first, chords)
        band.ground(first, chords, walk)
        band.drums(first, 8, shaker="52725272", kick="80008000", clap="00400040")
    band.tune(bells, 8, ANSWERS, 0.6)
    band.tune(xylophone, 23, WAY_HOME, 0.8)
    band.breathe(16, SHADE)
    band.drums(24, 8, tambourine="00300030")
    return band.recording()


REST = "F | Dm7 | Bb | C7 | F/A | Bb | Gm7 C7 | F"
HIGH_CLOUDS = "Bb | C7 | Am7 | Dm7 | Gm7 | Bbm6 | F/C | C7"
MEMORY = "F | Dm7 | Am7 | Am7 | Bb | Gm7 | C7 | C7"
LULL = """C5/1.5 A4/.5 G4/1 A4/1 | F4/2 -/1 G4/.5 A4/.5 |
    D5/1.5 C5/.5 Bb4/1 C5/1 | G4/3 -/1 |
    C5/1.5 A4/.5 G4/1 A4/1 | F5/2 D5/1 C5/1 |
    Bb4/1 D5/1 C5/.5 Bb4/.5 G4/1 | A4/3 -/1"""
LULLED = LULL.rsplit("|", 1)[0] + "| F4/3 -/1"
BIRDS = """D5/2 F5/1 D5/1 | E5/3 C5/1 |
    C5/2 E5/1 C5/1 | A4/3 -/1 |
    Bb4/1.5 C5/.5 D5/1 F5/1 | G5/2 F5/1 Db5/1 |
    C5/2 A4/1 F4/1 | G4/3 -/1"""
ABOVE = """-/4 | -/2 A5/1 F5/1 | -/4 | -/2 G5/1 E5/1 |
    -/4 | -/4 | -/4 | -/1 F5/1 A5/1 C6/1"""
ONCE = """C5/2 A4/1 C5/1 | D5/2 C5/2 | A4/3 G4/1 | E4/3 -/1 |
    D5/2 Bb4/1 D5/1 | F5/2 D5/2 | C5/3 Bb4/1 | G4/3 -/1"""


@tune
def music_calm():
    """Somebody sits in the shade with a kalimba; a bird answers, and the old theme comes to mind."""
    band = Band(tempo=76, length=32, swing=0.52, key=5, seed=4)
    slow = ((0, 0, 2.5), (3, 1, 1))
    fingers = (0, 1, 2, 3, 1, 2, 3, 2)
    for first, tune, chords in ((0, LULL, REST), (16, LULLED, REST)):
        band.tune(kalimba, first, tune, 0.85)
        band.pick(guitar, first, chords, fingers, 0.5, octave=-1)
        band.ground(first, chords, slow)
    band.tune(flute, 8, BIRDS, 0.8)
    band.pick(guitar, 8, HIGH_CLOUDS, fingers, 0.55, octave=-1)
    band.pick(kalimba, 8, HIGH_CLOUDS, (3, 2, 1, 2), 0.2)
    band.ground(8, HIGH_CLOUDS, slow)
    band.breathe(8, HIGH_CLOUDS)
    band.tune(flute, 16, ABOVE, 0.6)
    band.breathe(16, REST)
    band.tune(music_box, 24, ONCE, 0.95)
    band.pick(guitar, 24, MEMORY, fingers, 0.55, octave=-1)
    band.ground(24, MEMORY, slow)
    band.breathe(24, MEMORY)
    band.drums(8, 24, shaker="20302030")
    return band.recording()


PIER = "F | Dm7 | Bb | C7 | F | Dm7 | Gm7 C7 | F"
BOATS = "F | Dm7 | Bb | C7 | F | F7 | Bb Bbm6 | F"
SAILS = "Dm7 | Am7 | Bb | F | Gm7 | Dm7 | G7 | C7"
HOP = """-/.5 C5/.5 F5/.5 G5/.5 A5/1.5 G5/.5 | F5/1 D5/.5 F5/1.5 -/1 |
    -/.5 D5/.5 F5/.5 A5/.5 Bb5/1.5 A5/.5 | G5/1 E5/.5 G5/1.5 -/1 |
    -/.5 C5/.5 F5/.5 G5/.5 A5/1 C6/1 | """
SKIP = HOP + "D6/1.5 C6/.5 A5/1 F5/1 | Bb5/1 A5/.5 G5/.5 E5/1 G5/1 | F5/2 -/2"
JUMP = HOP + "Eb6/1.5 D6/.5 C6/1 A5/1 | D6/1 F6/1 Db6/1 Bb5/1 | C6/1 A5/.5 G5/.5 F5/2"
BELOW = """-/.5 A4/.5 C5/.5 E5/.5 F5/1.5 E5/.5 | D5/1 A4/.5 D5/1.5 -/1 |
    -/.5 Bb4/.5 D5/.5 F5/.5 G5/1.5 F5/.5 | E5/1 C5/.5 E5/1.5 -/1 |
    -/.5 A4/.5 C5/.5 E5/.5 F5/1 A5/1 | C6/1.5 Bb5/.5 A5/1 F5/1 |
    Bb5/1 D6/1 Bb5/1 G5/1 | A5/1 F5/.5 E5/.5 C5/2"""
WAVES = """-/4 | -/3 A5/.5 C6/.5 | -/4 | -/3 Bb5/.5 G5/.5 |
    -/4 | -/4 | -/4 | -/2 A5/.5 C6/.5 A5/1"""
TURN = "-/2 C5/.5 D5/.5 E5/.5 G5/.5"
OUT = """F5/1 A5/1 D6/1.5 C6/.5 | C6/1 A5/1 E5/2 |
    D5/1 F5/1 Bb5/1.5 A5/.5 | A5/1 F5/1 C5/2 |
    Bb5/1.5 A5/.5 G5/1 D5/1 | A5/1.5 G5/.5 F5/1 D5/1 |
    G5/.5 A5/.5 B5/1 D6/2 | C6/3 -/1"""


@tune
def music_bright():
    """Steel pans on a sunny pier; in the middle they try the old theme."""
    band = Band(tempo=116, length=40, key=-5, seed=5)
    strokes = ((0, 0.35), (0.5, -0.5), (1.5, -0.6), (2, 0.35), (2.5, -0.5), (3.5, -0.6))
    steps = ((0, 0, 1.4), (1.5, 1, 1.4), (3, 0, 0.9))
    for first, tune, chords in ((0, SKIP, PIER), (8, JUMP, BOATS), (32, JUMP, BOATS)):
        band.tune(steel_pan, first, tune, 0.85)
        band.strum(first, chords, strokes)
        band.ground(first, chords, steps)
        band.drums(first, 8, shaker="42514251", bongo="00500053", low_bongo="00005000")
    band.tune(marimba, 7, TURN, 0.6)
    band.tune(bells, 8, WAVES, 0.6)
    band.drums(8, 8, kick="60006000")

    band.tune(whistle, 16, OUT, 0.8)
    band.pick(marimba, 16, SAILS, strength=0.2)
    band.strum(16, SAILS, strokes)
    band.ground(16, SAILS, steps)
    band.breathe(16, SAILS)
    band.drums(16, 8, shaker="42514251", kick="60006000")

    band.tune(xylophone, 24, THEME, 0.8, octave=1)
    band.tune(marimba, 24, THEME, 0.75)
    band.pick(ukulele, 24, STROLL, strength=0.5)
    band.ground(24, STROLL, steps)
    band.drums(24, 8, bongo="40535053", low_bongo="00005000", clap="00400040")

    band.tune(steel_pan, 32, BELOW, 0.6)
    band.tune(marimba, 32, JUMP, 0.4)
    band.tune(bells, 32, WAVES, 0.5)
    band.breathe(32, BOATS)
    band.drums(32, 8, kick="60006000", clap="00300030")
    return band.recording()
