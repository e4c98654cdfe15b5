#!/usr/bin/env python3
"""Shows sprites side by side, to judge them: sheet.py ATLAS_FOLDER OUTPUT.png NAME... (parts of names, "city/" for all)."""

import base64
import subprocess
import sys
import xml.etree.ElementTree as ElementTree
from pathlib import Path

WIDTH, GAP = 1800, 12


def main(folder, output, *wanted, scale=1.0, ground="#97d35d"):
    wanted, body, files = list(wanted), [], {}
    if wanted and wanted[0].startswith("scale="):
        scale = float(wanted.pop(0)[6:])
    if wanted and wanted[0].startswith("#"):
        ground = wanted.pop(0)
    x = y = GAP
    row = 0
    for file in sorted(Path(folder).glob("*.xml")):
        atlas = ElementTree.parse(file).getroot()
        for sprite in atlas:
            if wanted and not any(part in sprite.get("name") for part in wanted):
                continue
            picture = atlas.get("picture")
            files[picture] = files.get(picture, f"a{len(files)}")
            left, top, width, height = (int(sprite.get(key)) for key in ("x", "y", "width", "height"))
            w, h = width * scale, height * scale
            if x + w + GAP > WIDTH:
                x, y, row = GAP, y + row + GAP, 0
            body.append(f'<svg x="{x}" y="{y}" width="{w}" height="{h}" viewBox="{left} {top} {width} {height}">'
                        f'<use href="#{files[picture]}"/></svg>')
            x, row = x + w + GAP, max(row, h)
    images = ""
    for picture, name in files.items():
        data = Path(folder, picture).read_bytes()
        size = int.from_bytes(data[16:20], "big"), int.from_bytes(data[20:24], "big")
        images += (f'<image id="{name}" width="{size[0]}" height="{size[1]}" '
                   f'href="data:image/png;base64,{base64.b64encode(data).decode()}"/>')
    svg = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{int(y + row + GAP)}">'
           f'<defs>{images}</defs><rect width="100%" height="100%" fill="{ground}"/>{"".join(body)}</svg>')
    subprocess.run(["rsvg-convert", "--unlimited", "--output", output], input=svg.encode(), check=True)


if __name__ == "__main__":
    main(*sys.argv[1:])
