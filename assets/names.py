"""Where the texts stand: in a file of their own, or in a family, beside what shows them."""
import tomllib
from pathlib import Path

HERE = Path(__file__).parent


def load(path):
    try: return tomllib.loads(path.read_text())
    except tomllib.TOMLDecodeError as fault: raise SystemExit(f'{path}: {fault}')


# What their heads begin with, and who they are.
TEXTS = {HERE / 'texts/texts.toml': ('[', load(HERE / 'texts/texts.toml'))}
TEXTS |= {path: ('[text.', load(path).get('text', {})) for path in sorted((HERE / 'data/families').glob('*.toml'))}
LANGUAGES = load(HERE / 'texts/languages.toml').values()
for language in LANGUAGES:  # one may have a file of its own
    own = HERE / f'texts/{language["texts"]}.toml'
    for name, text in load(own).items() if own.exists() else ():
        for _, written in TEXTS.values():
            if name in written: written[name][language['texts']] = text
