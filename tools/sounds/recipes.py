"""The list of all sounds. A recipe is a function that answers a Mix; its name is the name of the file."""

RECIPES = {}


def _register(function, loudness):
    RECIPES[function.__name__.replace("_", "-")] = (function, loudness)
    return function


def _with(loudness):
    def recipe(function=None, *, loudness=loudness):
        if function is None:
            return lambda found: _register(found, loudness)
        return _register(function, loudness)

    return recipe


# Effects are no louder than the music; some are softer still.
music, effect = _with(0.62), _with(0.5)
