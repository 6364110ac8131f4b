#!/usr/bin/env python3
"""Cuts the game's fonts out of Noto Sans CJK: what the texts say and what the code puts together, nothing else.

Run it when a text has got a letter that was not there before (a test tells). One font for each way to write Han letters.
Needs Debian's fonts-noto-cjk and libharfbuzz-bin.
"""
import pathlib
import subprocess
import sys
import tempfile

ASSETS = pathlib.Path(__file__).resolve().parent.parent / 'assets'
sys.path.append(str(ASSETS))
from names import TEXTS
NOTO = '/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc'
LICENCE = '/usr/share/doc/fonts-noto-cjk/copyright'
FONTS = {  # file: face in the collection, languages
    'jp': (0, ('EN', 'JP', 'FR', 'DE', 'IT', 'ES')),
    'kr': (1, ('KO',)),
    'sc': (2, ('ZH_Si',)),
    'tc': (3, ('ZH_Tr',)),
}
# Numbers, signs and names of languages that no text holds.
ALWAYS = ''.join(chr(code) for first, last in ((32, 126), (160, 383), (0xFF01, 0xFF5E)) for code in range(first, last + 1))
ALWAYS += '‘’“”–—…€×♪→←↑↓日本語한국어繁體中文简体'

texts = [text for _, written in TEXTS.values() for text in written.values()]
for name, (face, languages) in FONTS.items():
    letters = set(ALWAYS).union(*(text.get(language, '') for text in texts for language in languages))
    with tempfile.NamedTemporaryFile('w', suffix='.txt') as needed:
        needed.write(''.join(sorted(letters)))
        needed.flush()
        subprocess.run(['hb-subset', NOTO, f'--face-index={face}', f'--text-file={needed.name}', '--layout-features=',
                        '--no-hinting', '-o', ASSETS / f'fonts/{name}.otf'], check=True)
