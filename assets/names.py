"""The game's own names: those that the program lists, in the order of its enumerations, and those that data bears."""
import re
import tomllib
from collections import Counter
from pathlib import Path

HERE = Path(__file__).parent
CODE = sorted(path for path in (HERE.parent / 'src').rglob('*') if path.suffix in ('.h', '.cpp'))
LISTED = {kind: [member.split('=')[0].strip() for member in members.split(',')]
          for path in CODE if path.suffix == '.h'
          for kind, members in re.findall(r'^ENUM_LIST\(\s*(\w+),([^)]*)\)', path.read_text(), re.M)}


def load(path):
    try: return tomllib.loads(path.read_text())
    except tomllib.TOMLDecodeError as fault: raise SystemExit(f'{path}: {fault}')


FAMILIES = {path: load(path) for path in sorted((HERE / 'data/families').glob('*.toml'))}
RECORDS = {'ItemName': 'item', 'PlayersAbility': 'ability', 'Enemy': 'foe', 'EnemysAbility': 'attack', 'Enchant': 'gift'}
BORN = {kind: [name for family in FAMILIES.values() for name in family.get(section, {}) if name[:1] < 'a']
        for kind, section in RECORDS.items()}
BORN['Stage'] = [path.stem.upper() for path in sorted((HERE / 'stages').glob('*.toml'))]
BORN['MsgBoard'] = [*load(HERE / 'data/kinds.toml')['board']]
# Texts stand in a file of their own, or in a family, beside what shows them: what their heads begin with, and who they are.
TEXTS = {HERE / 'texts/texts.toml': ('[', load(HERE / 'texts/texts.toml'))}
TEXTS |= {path: ('[text.', family['text']) for path, family in FAMILIES.items() if 'text' in family}
BORN['TextID'] = [name for _, texts in TEXTS.values() for name in texts]
NAMES = LISTED | {kind: [*dict.fromkeys(LISTED[kind] + names)] for kind, names in BORN.items()}


def strangers():
    """What code calls by a name that no data bears."""
    for path in CODE:
        for number, line in enumerate(path.read_text().splitlines(), 1):
            for kind, name in re.findall(r'Named<(?:ENUM::)?(\w+)>\("(\w+)"\)', line.split('//')[0]):
                if name in LISTED[kind]: yield f'{path}:{number}: {name} stands in the list: say {kind}::{name}'
                elif name not in BORN[kind]: yield f'{path}:{number}: no data bears {name}'


def silent():
    """Sounds that neither code nor data plays."""
    players = [*CODE, *(HERE / 'data').rglob('*.toml'), *(HERE / 'art').glob('*.txt')]
    named = Counter(name for path in players for name in re.findall(r'\bSE\d+_\w+', path.read_text()))
    recipes = HERE / 'sound/sources/effects.txt'
    for number, line in enumerate(recipes.read_text().splitlines(), 1):
        name = line[1:].partition(']')[0]
        if line.startswith('[SE') and named[name] < 2: yield f'{recipes}:{number}: nothing plays {name}'  # once is its place in the list
