"""The list of all sounds; a function joins it by one of these marks and gives its name to the file."""

from synth import average_loudness, levelled, trimmed

RECIPES = {}


def one_shot(make):
    RECIPES[make.__name__] = lambda: levelled(trimmed(make()))
    return make


def loop(make):
    RECIPES[make.__name__] = lambda: levelled(make())
    return make


def tune(make):
    RECIPES[make.__name__] = lambda: levelled(make(), -22, measure=average_loudness)
    return make
