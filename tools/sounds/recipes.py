"""The list of all sounds. A recipe is a function that answers a Mix; its name is the name of the file."""

RECIPES = {}


def _register(function, loudness):
    RECIPES[function.__name__.replace("_", "-")] = (function, loudness)
    return function


def music(function):
    return _register(function, 0.62)


def effect(function=None, *, loudness=0.5):
    """Effects are no louder than the music; some are softer still."""
    if function is None:
        return lambda found: _register(found, loudness)
    return _register(function, loudness)
