#!/usr/bin/env python3
"""Shows sprites side by side, to judge them: sheet.py ATLAS_FOLDER OUTPUT.png [OPTION=...] NAME...

Names may be parts of names, "city/" for all. Buildings come with their moving parts and shadows. The options:
    level=10      what they have gained by that level
    frame=3       another moment of what moves
    scale=0.5     half as large; on a phone a building is some 0.4 times as large as in its atlas
    ground=#fff   another background
    black=yes     silhouettes; no two buildings may be confused
"""

import base64
import json
import subprocess
import sys
import xml.etree.ElementTree as ElementTree
from pathlib import Path

WIDTH, GAP = 1800, 12
OPTIONS = {"level": "0", "frame": "0", "scale": "1", "ground": "#97d35d", "black": ""}


class Atlases:
    def __init__(self, folder):
        self.folder, self.used, self.sprites = folder, {}, {}
        parts = folder / "parts.json"
        self.parts = json.loads(parts.read_text()) if parts.exists() else {}
        for file in sorted(folder.glob("*.xml")):
            atlas = ElementTree.parse(file).getroot()
            for sprite in atlas:
                self.sprites[sprite.get("name")] = sprite, atlas.get("picture")

    def piece(self, name, x=0, y=0, size=1):
        """A sprite whose origin lies at that place, and the rectangle that it covers."""
        sprite, picture = self.sprites[name]
        self.used.setdefault(picture, f"a{len(self.used)}")
        left, top, width, height = (int(sprite.get(key)) for key in ("x", "y", "width", "height"))
        x -= float(sprite.get("pivotX")) * width * size
        y -= (1 - float(sprite.get("pivotY"))) * height * size
        view = f"{left} {top} {width} {height}"
        width, height = width * size, height * size
        return (f'<svg x="{x}" y="{y}" width="{width}" height="{height}" viewBox="{view}">'
                f'<use href="#{self.used[picture]}"/></svg>'), (x, y, x + width, y + height)

    def whole(self, name, level, frame):
        """A building with all that lies over it at that level."""
        pieces = [self.piece(name)]
        for part, facts in self.parts.get(name, ()):
            if facts["level"] <= level:
                count = facts["frames"]
                part += f"-{frame % count:02}" * (count > 1)
                place = [2 * side for side in facts["place"]]  # the world has two pixels a unit
                at = 0 if facts["is_shadow"] else len(pieces)
                pieces.insert(at, self.piece(part, *place, 2 if facts["is_shadow"] else 1))
        corners = [corner for _, corner in pieces]
        bounds = [min(c[0] for c in corners), min(c[1] for c in corners), max(c[2] for c in corners), max(c[3] for c in corners)]
        return "".join(text for text, _ in pieces), bounds

    def images(self):
        for picture, name in self.used.items():
            data = (self.folder / picture).read_bytes()
            size = int.from_bytes(data[16:20], "big"), int.from_bytes(data[20:24], "big")
            yield (f'<image id="{name}" width="{size[0]}" height="{size[1]}" '
                   f'href="data:image/png;base64,{base64.b64encode(data).decode()}"/>')


def main(folder, output, *words):
    options = OPTIONS | dict(word.split("=") for word in words if "=" in word)
    wanted = [word for word in words if "=" not in word]
    scale, atlases, body = float(options["scale"]), Atlases(Path(folder)), []
    x = y = GAP
    row = 0
    for name in atlases.sprites:
        if wanted and not any(part in name for part in wanted):
            continue
        text, (left, top, right, bottom) = atlases.whole(name, int(options["level"]), int(options["frame"]))
        w, h = (right - left) * scale, (bottom - top) * scale
        if x + w + GAP > WIDTH:
            x, y, row = GAP, y + row + GAP, 0
        body.append(f'<g transform="translate({x - left * scale} {y - top * scale}) scale({scale})">{text}</g>')
        x, row = x + w + GAP, max(row, h)
    if options["black"]:
        body = ['<filter id="black"><feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 3 -1.5"/></filter>',
                '<g filter="url(#black)">', *body, "</g>"]
    svg = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{int(y + row + GAP)}">'
           f'<defs>{"".join(atlases.images())}</defs><rect width="100%" height="100%" fill="{options["ground"]}"/>'
           f'{"".join(body)}</svg>')
    subprocess.run(["rsvg-convert", "--unlimited", "--output", output], input=svg.encode(), check=True)


if __name__ == "__main__":
    main(*sys.argv[1:])
