"""Calls the functions of loops.c: loops.mix(samples, others, 100, 0.5). Arrays are changed in place."""

import ctypes
import subprocess
import tempfile
from pathlib import Path

import cache

SOURCE = Path(__file__).with_suffix(".c")
COMPILER = "clang-19", "-O2", "-ffp-contract=off", "-shared", "-fPIC"  # gives the same numbers on every processor


def _compile():
    with tempfile.NamedTemporaryFile(suffix=".so") as library:
        subprocess.run([*COMPILER, SOURCE, "-lm", "-o", library.name], check=True)
        return Path(library.name).read_bytes()


_key = cache.digest(SOURCE.read_bytes(), *COMPILER)
cache.made(_key, _compile)
_library = ctypes.CDLL(str(cache.FOLDER / _key))


def _as_c(value):
    if isinstance(value, (int, float)):
        return ctypes.c_int(value) if isinstance(value, int) else ctypes.c_double(value)
    return value if value is None else (ctypes.c_char * memoryview(value).nbytes).from_buffer(value)


def __getattr__(name):
    function = getattr(_library, name)
    return lambda *arguments: function(*map(_as_c, arguments))
