"""The server's bundles are laid out like the game's own content, and the same steps make their pictures and templates."""

from pathlib import Path
from typing import NamedTuple


class Bundle(NamedTuple):
    name: str  # empty for the game itself
    source: Path
    target: Path


def served(source, target):
    return [Bundle(folder.name, folder, Path(target, "server", "unpacked", folder.name))
            for folder in sorted(Path(source, "server", "bundles").iterdir())]


def having(part, source, target):
    """The game, and the bundles that have this file or folder."""
    return [Bundle("", Path(source), Path(target)),
            *(bundle for bundle in served(source, target) if (bundle.source / part).exists())]
