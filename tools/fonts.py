#!/usr/bin/env python3
"""Cuts the game's fonts out of Noto Sans CJK: what the texts say and what the code puts together, nothing else.

Run it when a text has got a letter that was not there before (a test tells). One font for each way to write Han letters.
"""
import subprocess
import sys
import tempfile
from pathlib import Path

ASSETS = Path(__file__).resolve().parent.parent / 'assets'
sys.path.append(str(ASSETS))
from names import LANGUAGES, TEXTS
subprocess.run(['sh', '-c', '. tools/install.sh; need fonts-noto-cjk libharfbuzz-bin'], cwd=ASSETS.parent, check=True)
NOTO = '/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc'
FACES = {'jp': 0, 'kr': 1, 'sc': 2, 'tc': 3}  # in the collection
# Numbers and signs that no text holds.
ALWAYS = ''.join(chr(code) for first, last in ((32, 126), (160, 383), (0xFF01, 0xFF5E)) for code in range(first, last + 1))
ALWAYS += '‘’“”–—…€×♪→←↑↓' + ''.join(language['name'] for language in LANGUAGES)

tables = [text for _, written in TEXTS.values() for text in written.values()]
for name, face in FACES.items():
    own = [language['texts'] for language in LANGUAGES if language.get('font', 'jp') == name]
    letters = set(ALWAYS).union(*(text.get(language, '') for text in tables for language in own))
    with tempfile.NamedTemporaryFile('w', suffix='.txt') as needed:
        needed.write(''.join(sorted(letters)))
        needed.flush()
        subprocess.run(['hb-subset', NOTO, f'--face-index={face}', f'--text-file={needed.name}', '--layout-features=',
                        '--no-hinting', '-o', ASSETS / f'fonts/{name}.otf'], check=True)
