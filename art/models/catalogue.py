"""The list of all models, filled by the functions that are marked `model`."""
from dataclasses import dataclass
from typing import Callable

MODELS = {}


@dataclass
class Entry:
    make: Callable
    shaded: bool = True  # soft shadow from what stands around each point
    ground: bool = True  # … and from the ground
    stands: bool = False  # nobody sees it from below
    parted: bool = False  # one node for each part; otherwise all parts become one
    spins: bool = False  # the parts' origins lie on the axis


def model(name=None, **options):
    """Lists a function as the maker of the file `name` (or of its own name)."""

    def mark(make):
        MODELS[name or make.__name__] = Entry(make, **options)
        return make

    return mark


def breakable(make):
    """Lists a function that gives named parts twice: as one whole, and as the pieces it breaks into."""
    model(stands=True)(make)
    model(make.__name__ + "_parts", parted=True)(make)
    return make
