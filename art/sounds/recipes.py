"""The list of all sounds; a function joins it by one of these marks and gives its name to the file."""

from synth import levelled, trimmed

RECIPES = {}


def one_shot(make):
    RECIPES[make.__name__] = lambda: levelled(trimmed(make()))
    return make


def loop(make):
    RECIPES[make.__name__] = lambda: levelled(make())
    return make
