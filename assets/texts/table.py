#!/usr/bin/env python3
"""Lists texts, a name and a text on each line with a tab between, and takes such a list back.

  table.py FR                  all French texts
  table.py FR ITEM_NAME        only those whose names begin so
  table.py FR --fill list.txt  writes the texts of a list where they stand; ends with 1 when it has unknown names
"""
import json
import signal
import sys
import tomllib
from pathlib import Path

sys.path.append(str(Path(__file__).parent.parent))
from names import LANGUAGES, TEXTS


def fill(lines, tongue, texts, head='['):
    """Puts each text where it is or belongs: behind the last line of its table. Yields those whose table is not here.

    >>> lines = ['[A]', 'EN = "a"', 'FR = "old"', '', '[B]', 'EN = "b"']
    >>> list(fill(lines, 'FR', [('B', 'un "bé"'), ('C', 'c'), ('A', 'new')]))
    [('C', 'c')]
    >>> tomllib.loads('\\n'.join(lines))
    {'A': {'EN': 'a', 'FR': 'new'}, 'B': {'EN': 'b', 'FR': 'un "bé"'}}
    """
    for name, text in texts:
        start = next((at for at, line in enumerate(lines, 1) if line.startswith(f'{head}{name}]')), None)
        if start is None:
            yield name, text
            continue
        end = next((at for at in range(start, len(lines)) if not lines[at].strip() or lines[at][0] == '['), len(lines))
        old = next((at for at in range(start, end) if lines[at].startswith(f'{tongue} = ')), None)
        lines[end if old is None else old:end if old is None else old + 1] = [f'{tongue} = {json.dumps(text, ensure_ascii=False)}']


def take_back(tongue, source):
    """A name without a text leaves what is there. Nothing is written from a list that is not one."""
    try: rows = [row.split('\t', 1) for row in Path(source).read_text('utf-8-sig').splitlines()]
    except (OSError, UnicodeError) as fault: sys.exit(f'{source}: {fault}')
    for number, row in enumerate(rows, 1):
        if len(row) == 1 and ' ' in row[0].strip(): sys.exit(f'{source}:{number}: a tab belongs between name and text')
    rows = unknown = [row for row in rows if len(row) == 2 and row[1]]
    own = Path(__file__).parent / f'{tongue}.toml'
    texts = {name: text for _, written in TEXTS.values() for name, text in written.items()}
    had = {name: text[tongue] for name, text in texts.items() if tongue in text}
    if own.exists() or not had:  # it has a file of its own
        unknown = [row for row in rows if row[0] not in texts]
        lines = had | {name: text for name, text in rows if name in texts}
        own.write_text(''.join(f'{name} = {json.dumps(text, ensure_ascii=False)}\n' for name, text in lines.items()), 'utf-8')
    else:
        for path, (head, _) in TEXTS.items():
            lines = path.read_text('utf-8').splitlines()
            unknown = list(fill(lines, tongue, unknown, head))
            path.write_text('\n'.join(lines) + '\n', 'utf-8')
    print(*(f'NotFound ID = {name}' for name, _ in unknown), f'{len(rows) - len(unknown)} texts', sep='\n')
    return bool(unknown)


def main(tongue='', wish='', source=''):
    texts = {name: text for _, written in TEXTS.values() for name, text in written.items()}
    tongues = [language['texts'] for language in LANGUAGES]
    if tongue not in tongues: sys.exit(f'{__doc__}\nLanguages: {" ".join(tongues)}')
    if wish == '--fill': return take_back(tongue, source)
    for name in texts:
        if name.startswith(wish): print(name, texts[name].get(tongue, ''), sep='\t')


if __name__ == '__main__':
    signal.signal(signal.SIGPIPE, signal.SIG_DFL)  # a reader like head may stop early
    sys.exit(main(*sys.argv[1:4]))
