#!/usr/bin/env python3
"""Lists texts, a name and a text on each line with a tab between, and takes such a list back.

  table.py FR                  all French texts
  table.py FR foe              only what these records show: item, ability, foe, attack or gift
  table.py FR --fill list.txt  writes the texts of a list into texts.toml; ends with 1 when it has unknown names
"""
import json
import sys
import tomllib
from pathlib import Path

from check import PATH, TONGUES

sys.path.append(str(PATH.parent.parent / 'data'))


def shown_by(kind):
    """The names of the texts that a kind of records shows, in their order."""
    from family import Balance
    return dict.fromkeys(text for record in Balance().written(kind) for field, text in record.data.items()
                         if field.endswith('TEXT_ID') and text != 'NONE')


def fill(lines, tongue, texts):
    """Puts each text where it is or belongs: behind the last line of its table. Yields unknown names."""
    for name, text in texts:
        if f'[{name}]' not in lines:
            yield name
            continue
        start = lines.index(f'[{name}]') + 1
        end = next((at for at in range(start, len(lines)) if not lines[at].strip()), len(lines))
        old = next((at for at in range(start, end) if lines[at].startswith(f'{tongue} = ')), None)
        lines[end if old is None else old:end if old is None else old + 1] = [f'{tongue} = {json.dumps(text, ensure_ascii=False)}']


def main(tongue='', wish='', source=''):
    if tongue not in TONGUES: sys.exit(__doc__)
    if wish == '--fill':
        lines = PATH.read_text().splitlines()
        rows = [row.split('\t', 1) for row in Path(source).read_text().splitlines() if '\t' in row]
        unknown = list(fill(lines, tongue, rows))
        PATH.write_text('\n'.join(lines) + '\n')
        print(*(f'NotFound ID = {name}' for name in unknown), f'{len(rows) - len(unknown)} texts', sep='\n')
        return bool(unknown)
    texts = tomllib.loads(PATH.read_text())
    for name in shown_by(wish) if wish else texts: print(name, texts[name].get(tongue, ''), sep='\t')


if __name__ == '__main__':
    sys.exit(main(*sys.argv[1:4]))
