"""Save files (src/Storage/SaveFormat.h) as the soak needs them: read, compared, damaged and written again."""
import collections
import copy
import datetime
import io
import math
import struct

# Dictionaries, texts, truths and nulls are Python's own; all else keeps the letter of its kind.
Tagged = collections.namedtuple("Tagged", "tag value")
NUMBERS = dict(zip("bBsSciIlLfda", [*"bBhHHiIqQfd", "16s"]))
CONSTANTS = {"n": None, "0": False, "1": True}
HAZARDS = {"i": [-2**31, -1, 0, 1, 2, 7, 33, 1000, 2**31 - 1], "l": [-2**63, -1, 0, 1, 10**12, 3 * 10**18, 2**63 - 1],
           "f": [-1, 0, 1e30, math.inf, math.nan], "d": [-1e300, -1, 0, 1e12, 1e300, math.inf, math.nan]}


def read(data):
    stream, texts = io.BytesIO(data), []

    def read_length():
        byte = stream.read(1)[0]
        return byte if byte < 0x80 else byte - 0x80 + (read_length() << 7)

    def read_value():
        tag = stream.read(1).decode()
        if tag in CONSTANTS:
            return CONSTANTS[tag]
        if tag in NUMBERS:
            layout = struct.Struct(">" + NUMBERS[tag])
            return Tagged(tag, *layout.unpack(stream.read(layout.size)))
        length = read_length()
        if tag == "$":
            texts.append(stream.read(length).decode())
            return texts[-1]
        if tag == "#":
            return texts[length]
        if tag == "{":
            return {read_value(): read_value() for _ in range(length)}
        return Tagged(tag, [read_value() for _ in range(length)])

    return read_value()


def write(value):
    def length(count):
        return bytes([count]) if count < 0x80 else bytes([count & 0x7F | 0x80]) + length(count >> 7)

    if isinstance(value, str):
        return b"$" + length(len(value.encode())) + value.encode()
    if isinstance(value, dict):
        return b"{" + length(len(value)) + b"".join(write(key) + write(item) for key, item in value.items())
    if not isinstance(value, Tagged):
        return {constant: tag for tag, constant in CONSTANTS.items()}[value].encode()
    if value.tag in NUMBERS:
        return value.tag.encode() + struct.pack(">" + NUMBERS[value.tag], value.value)
    return value.tag.encode() + length(len(value.value)) + b"".join(map(write, value.value))


def read_newest(data_folder):
    files = [file for file in (data_folder / "Storage").iterdir() if file.name.startswith("Data")]
    return read(max(files, key=lambda file: int(file.name.removeprefix("Data") or 0)).read_bytes())


def get_time(save):
    return datetime.datetime.min + datetime.timedelta(microseconds=save["~Update~"].value // 10)


def get_minutes(save):
    return save["CloudStorageRoot"]["GameRoot"]["GameState"].get("TotalMinutesPlayed", Tagged("l", 0)).value


def walk(value, path=()):
    """Every place in the tree: its path, the dictionary or list that it lies in, and its key there."""
    holder = value.value if isinstance(value, Tagged) else value
    for key in holder if isinstance(holder, dict) else range(len(holder)) if isinstance(holder, list) else []:
        yield (*path, key), holder, key
        yield from walk(holder[key], (*path, key))


def find_lost(before, after):
    """What only ever grows, and is less in the later save."""
    def count(save):
        return {path: holder[key].value for path, holder, key in walk(save["CloudStorageRoot"]["GameRoot"])
                if path[0] == "GameStats" and str(key).startswith("NumberOf") and isinstance(holder[key], Tagged)
                and holder[key].tag in "il"} | {("minutes",): get_minutes(save)}

    later = count(after)
    return [path[-1] for path, amount in count(before).items() if later.get(path, 0) < amount]


def damage(city, luck):
    """A copy with some places missing, doubled or full of nonsense, and what was done to it."""
    city, changes = copy.deepcopy(city), []
    for _ in range(luck.choice([3, 10, 30])):
        places = list(walk(city["GameRoot"]))
        # The islands have most of the places, but the small managers are to get their share.
        manager = luck.choice(sorted({path[0] for path, _, _ in places if len(path) > 1}) + ["IslandsManager"] * 10)
        path, holder, key = luck.choice([place for place in places if place[0][0] == manager and len(place[0]) > 1])
        old = holder[key]
        if luck.random() < 0.2:
            del holder[key]
            changes.append(f"{path} is gone")
            continue
        if isinstance(holder, dict) and luck.random() < 0.1:  # keys name currencies and kinds too
            holder["nonsense"] = holder.pop(key)
            changes.append(f"{path} is renamed")
            continue
        if isinstance(old, bool):
            holder[key] = not old
        elif isinstance(old, str):
            texts = [other[name] for _, other, name in places if isinstance(other[name], str)]
            holder[key] = luck.choice(["", "nonsense", luck.choice(texts)])
        elif isinstance(old, Tagged) and old.tag in HAZARDS:
            holder[key] = Tagged(old.tag, luck.choice(HAZARDS[old.tag]))
        elif isinstance(old, Tagged) and old.tag in "[]":
            holder[key] = Tagged(old.tag, luck.choice([[], old.value[1:], old.value * 2]))
        elif isinstance(old, dict):
            holder[key] = {}
        changes.append(f"{path} = {holder[key]!r:.80}")
    return city, changes
