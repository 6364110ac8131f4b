"""The game's own names, in the order of their enumerations, as the program lists them."""
import re
from pathlib import Path

HERE = Path(__file__).parent
NAMES = {kind: [member.split('=')[0].strip() for member in members.split(',')]
         for path in sorted((HERE.parent / 'src/game').rglob('*.h'))
         for kind, members in re.findall(r'^ENUM_LIST\(\s*(\w+),([^)]*)\)', path.read_text(), re.M)}
