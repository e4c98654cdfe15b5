"""What the content build has made, by what it was made from. It lies in the user's cache, so all checkouts share it."""

import hashlib
import os
from pathlib import Path

FOLDER = Path(os.environ.get("XDG_CACHE_HOME") or Path.home() / ".cache", "vantreel", "made")


def digest(*ingredients):
    return hashlib.sha256(b"\0".join(part if isinstance(part, bytes) else part.encode() for part in ingredients)).hexdigest()


def made(key, make):
    """The bytes that `make` returns; it is called only if nobody has made them for this key before."""
    file = FOLDER / key
    if not file.exists():
        FOLDER.mkdir(parents=True, exist_ok=True)
        draft = file.with_suffix(f".{os.getpid()}")
        draft.write_bytes(make())
        draft.replace(file)
    os.utime(file)  # tools/build-content throws away what nobody asks for any more
    return file.read_bytes()
