#!/usr/bin/python3
"""Renders the songs of sources/ (*.song) to Ogg Vorbis in BGM/.
Usage: music.py [clip ...]        without names: every song. The notation is told in sources/notation.txt.
Needs numpy, scipy, FluidSynth, ffmpeg and the soundfont MuseScore General (MIT licence), which is found
in the usual sound folders or named by the variable SOUNDFONT."""
import ctypes, ctypes.util, glob, itertools, os, re, subprocess, sys, zlib
from types import SimpleNamespace as Record
import numpy as np
from scipy import ndimage, signal

ROOT = os.path.dirname(os.path.abspath(__file__))
RATE, BLOCK = 44100, 64                       # samples per second, and per step of the synthesiser
EARLY, TAIL = .003, 8                         # seconds before the first beat (it hides the joint) and of ringing
LOUDNESS, CEILING, QUALITY = -18, -2.5, 3     # LUFS, dBFS, Vorbis quality (about 105 kbit/s)

MARKS = dict(ppp=30, pp=42, p=55, mp=68, mf=80, f=94, ff=108, fff=120)
LETTERS = dict(C=0, D=2, E=4, F=5, G=7, A=9, B=11)
MODES = {'': 0, 'm': -3, 'dor': -2, 'phr': -4, 'lyd': 1, 'mix': -1}
CHORDS = {'': '0 4 7', 'm': '0 3 7', '5': '0 7', '6': '0 4 7 9', 'm6': '0 3 7 9', '7': '0 4 7 10', 'm7': '0 3 7 10',
          'maj7': '0 4 7 11', 'mmaj7': '0 3 7 11', '9': '0 4 7 10 2', 'm9': '0 3 7 10 2', 'maj9': '0 4 7 11 2',
          'add9': '0 4 7 2', 'madd9': '0 3 7 2', 'sus2': '0 2 7', 'sus4': '0 5 7', '7sus4': '0 5 7 10',
          '7b9': '0 4 7 10 1', 'dim': '0 3 6', 'dim7': '0 3 6 9', 'm7b5': '0 3 6 10', 'aug': '0 4 8'}
BANDS = [(40, -4), (63, 0), (125, 0), (250, -2), (500, -5), (1000, -8), (2000, -11), (4000, -15), (8000, -21), (16000, -32)]

# --- names of notes and chords
def key_of(name):
    """"F#3" -> 54"""
    letter, sign, octave = re.fullmatch(r'([A-G])([#b]?)(-?\d)', name).groups()
    return 12*int(octave)+12+LETTERS[letter]+(sign == '#')-(sign == 'b')

def signature(name):
    """What the key does to each letter: "Dm" -> B is -1, the others 0"""
    tonic, mode = re.fullmatch(r'([A-G][#b]?)(\w*)', name).groups()
    fifths = 'FCGDAEB'.index(tonic[0])-1+7*(('#' in tonic)-('b' in tonic))+MODES[mode]
    return {letter: (i < fifths)-(6-i < -fifths) for i, letter in enumerate('FCGDAEB')}

def chord_of(name, up):
    """"F/A" -> its tones, root first, and its bass, as places in the octave"""
    root, kind, bass = re.fullmatch(r'([A-G][#b]?)([^/]*)(?:/([A-G][#b]?))?', name).groups()
    place = lambda note: (key_of(note+'0')+up) % 12
    tones = [(place(root)+int(i)) % 12 for i in CHORDS[kind].split()]
    return Record(name=name, tones=tones, bass=place(bass) if bass else tones[0])

# --- files
def lines(path):
    """Numbered lines without comments ("# " and what follows) and without empty ones."""
    text = ((i, re.sub(r'(^|\s+)#( .*)?$', '', line.rstrip())) for i, line in enumerate(open(path), 1))
    return [(i, line) for i, line in text if line]

def read_palette():
    palette = {}
    for _, line in lines(f'{ROOT}/sources/instruments.txt'):
        name, preset, kind, keys, lead = line.split()
        low, _, high = keys.partition('-')
        palette[name] = Record(preset=[int(n) for n in preset.split(':')], kind=kind, lead=float(lead)/1000,
                               low=key_of(low), high=key_of(high or low))
    return palette

def read_part(palette, name, instrument, level, *words):
    tool, options = palette[instrument], dict(word.split('=') for word in words)
    low, high = map(key_of, options['keys'].split('-')) if 'keys' in options else (tool.low, tool.high)
    number = lambda key, default: float(options.get(key, default))
    return Record(name=name, tool=tool, level=float(level), pan=number('pan', 0), room=number('room', 1), low=low, high=high,
                  hold=number('hold', 1), voices=options.get('voices', 'guitar' if tool.kind == 'pluck' else 'close3'))

def read_section(song, line):
    name, words = re.fullmatch(r'\[(\w+)\]\s*(.*)', line).groups()
    words = words.split()
    option = lambda word, default: words[words.index(word)+1] if word in words else default
    base = song.sections[option('like', None)] if 'like' in words else Record(lines={}, level=['mf', 'mf'])
    level = words[0].split('<') if words and re.fullmatch('[pmf<]+', words[0]) else base.level
    return Record(name=name, lines=dict(base.lines), own=set(), level=(level*2)[:2],
                  up=int(option('up', 0)), slow=float(option('slow', 1)))

def read_song(path):
    palette, section = read_palette(), None
    song = Record(name=os.path.basename(path)[:-5], beat=.5, bar=4., key='C', ring=4., room=[1.8, .2],
                  intro=[], loop=[], once=[], parts={}, sections={})
    for number, line in lines(path):
        try:
            word, *rest = line.split()
            if line[0] == '[': section = read_section(song, line); song.sections[section.name] = section
            elif section:
                part, kind, text = re.fullmatch(r'(\w+)([:=])\s*(.*)', line).groups()
                if part != 'chords' and part not in song.parts: raise ValueError('no part '+part)
                if part in section.own: text = section.lines[part][1]+' '+text
                section.lines[part] = kind, text; section.own.add(part)
            elif word == 'part': song.parts[rest[0]] = read_part(palette, *rest)
            elif word in ('intro', 'loop', 'once'): setattr(song, word, rest)
            elif word in ('beat', 'bar', 'ring'): setattr(song, word, float(rest[0]))
            elif word == 'room': song.room = [float(r) for r in rest]
            elif word == 'key': song.key = rest[0]
            else: raise ValueError('unknown word '+word)
        except Exception as fault: sys.exit(f'{path}:{number}: {fault!r}')
    return song

# --- notes, as written
class Note:
    def __init__(self, start, length, key, touch='', delay=0):          # beats; delay in seconds
        self.start, self.length, self.key, self.touch, self.delay = start, length, key, touch, delay

def bars_of(song, section):
    """[(start, length, [(start, chord)])] in beats"""
    bars, at = [], 0
    for text in section.lines['chords'][1].strip('| ').split('|'):
        size = re.match(r'\s*\(([\d.]+)\)', text)
        length = float(size[1]) if size else song.bar
        names = re.sub(r'\(.*?\)', '', text).split()
        bars.append((at, length, [(at+i*length/len(names), chord_of(n, section.up)) for i, n in enumerate(names)]))
        at += length
    return bars

TOKEN = re.compile(r'!(?P<mark>[pmf<]+)!|\{(?P<grace>[^}]+)\}|(?P<three>\(3)|(?P<bar>\|)|(?P<touch>[.*]*)'
                   r'(?P<note>\[[^]]+\]|[_^=]*[A-Ga-gz][,\']*)(?P<times>\d*)(?P<part>/\d*)?(?P<tie>-?)|(?P<bad>\S)')

def read_notes(song, section, text, bars):
    """Notes as in ABC, half a beat is the unit: -> notes, and dynamic marks [(beat, mark)]"""
    signs, notes, marks, ties, grace, at, three = signature(song.key), [], [], {}, [], 0, 0
    ends = [start+length for start, length, _ in bars]
    expected = iter(ends)
    def keys(text):
        for sign, letter, octave in re.findall(r'([_^=]*)([A-Ga-g])([,\']*)', text):
            alter = sign.count('^')-sign.count('_') if sign else signs[letter.upper()]
            yield 60+LETTERS[letter.upper()]+alter+12*(letter.islower()+octave.count("'")-octave.count(','))+section.up
    for m in TOKEN.finditer(text):
        if m['bad']: raise ValueError(f'cannot read "{m["bad"]}"')
        elif m['mark']: marks.append((at, m['mark']))
        elif m['grace']: grace = list(keys(m['grace']))
        elif m['three']: three = 3
        elif m['bar']:
            end = next(expected, ends[-1])
            if abs(at-end) > .01: raise ValueError(f'bar {ends.index(end)+1} ends at beat {at:g}, not {end:g}')
        else:
            length = .5*int(m['times'] or 1)/(int(m['part'][1:] or 2) if m['part'] else 1)
            if three: length *= 2/3; three -= 1
            notes += [Note(at, .15, key, 'o', .07*i) for i, key in enumerate(grace)]
            for key in keys(m['note']) if m['note'] != 'z' else ():
                if key in ties: ties[key].length += length
                else: ties[key] = Note(at, length, key, m['touch'], .07*len(grace)); notes.append(ties[key])
                if not m['tie']: del ties[key]
            grace = []; at += length
    if abs(at-ends[-1]) > .01: raise ValueError(f'ends at beat {at:g}, not {ends[-1]:g}')
    return notes, marks

# --- chords become notes
def guitar_shape(chord, before, part):
    """What a hand can hold: open strings and a span of four frets."""
    shapes = []
    for base in range(8):
        shape = []
        for string in 40, 45, 50, 55, 59, 64:
            frets = [0]*(base < 5)+list(range(max(base, 1), base+4))
            if shape: keys = [string+f for f in frets if (string+f) % 12 in chord.tones and string+f > shape[-1]]
            else: keys = [string+f for f in frets if (string+f) % 12 == chord.bass]
            shape += keys[:1]
        missing = len(set(chord.tones)-{key % 12 for key in shape})
        if len(shape) > 2: shapes.append((missing*9+base*1.2-len(shape)*2+(abs(shape[-1]-before[-1])*.3 if before else 0), shape))
    return min(shapes)[1]

def close_chord(chord, before, part, count):
    """As near as possible to the chord before, without parallel fifths; no root beside a major seventh."""
    rootless = len(chord.tones) > count and (chord.tones[3]-chord.tones[0]) % 12 == 11
    tones, best = chord.tones[rootless:][:count], (1e9, None)
    for keys in itertools.combinations([k for k in range(part.low, part.high+1) if k % 12 in tones], count):
        gaps = [b-a for a, b in zip(keys, keys[1:])]
        if len({k % 12 for k in keys}) < min(len(tones), count) or min(gaps) < 2 or max(gaps) > 12: continue
        cost = abs(sum(keys)/count-(part.low+part.high)/2)*.6+1.5*gaps.count(2)
        if before:
            moves = list(zip(before, keys))
            cost += sum(abs(a-b) for a, b in moves)
            cost += sum(4 for (a, b), (c, d) in itertools.combinations(moves, 2) if a != b and c-a == d-b and (c-a) % 12 in (0, 7))
        best = min(best, (cost, list(keys)))
    if not best[1]: raise ValueError(f'no room for {chord.name}')
    return best[1]

def bass_steps(chord, before, part):
    """Numbers mean steps of the chord: 1, 3, 5, 7, 8. The line stays near the middle of its range."""
    middle = (part.low+part.high)/2
    near = lambda key: abs(key-middle)*.7+abs(key-(before[1] if before else middle))*.3
    root = min((k for k in range(part.low, part.high+1) if k % 12 == chord.bass), key=near)
    steps = [root+(tone-chord.bass) % 12 for tone in chord.tones]+[root+12]
    return {1: root, 3: steps[1], 5: steps[min(2, len(chord.tones)-1)], 7: steps[3] if len(steps) > 3 else root+12, 8: root+12}

def voicing_of(chord, before, part):
    if part.voices == 'guitar': return guitar_shape(chord, before, part)
    if part.voices == 'bass': return bass_steps(chord, before, part)
    return close_chord(chord, before, part, int(part.voices[-1]))

def read_pattern(song, part, text, bars, voicing):
    """Steps of equal length, the bars of the pattern repeat: -> notes, and the last voicing, from which the next section goes on"""
    patterns = [re.findall(r'\^?(?:\(\d+\)|\S)', p) for p in text.strip('| ').split('|')]
    notes, sounding, changes = [], {}, [change for bar in bars for change in bar[2]]
    def stop(at, keys):
        for key in set(keys) & set(sounding): note = sounding.pop(key); note.length = (at-note.start)*part.hold
    for i, (start, length, _) in enumerate(bars):
        steps = patterns[i % len(patterns)]
        size = song.bar/len(steps)
        for at, step in [(start+j*size, step) for j, step in enumerate(steps) if j*size < length-.01]:
            touch, step = '*'*(step[0] == '^'), step.lstrip('^')
            if part.tool.kind == 'hit':
                if step in 'xXo': notes.append(Note(at, size, part.tool.low, {'X': '*', 'x': '', 'o': 'o'}[step]))
                continue
            while changes and changes[0][0] < at+.01:
                stop(at, list(sounding)); voicing = voicing_of(changes.pop(0)[1], voicing, part)
            if step == '.': continue
            strum = {'D': 1, 'd': 1, 'U': -1, 'u': -1}.get(step, 0)
            if strum: keys = voicing[::strum][:6 if strum > 0 else 4]; touch = '*' if step.isupper() else 'o'
            elif step == 'x': keys = voicing
            elif step == '-': keys = []
            elif part.voices == 'bass': keys = [voicing[int(d)] for d in step.strip('()')]
            else: keys = [voicing[min(int(d), len(voicing))-1] for d in step.strip('()')]
            rings_on = part.tool.kind == 'pluck' and len(keys) == 1
            stop(at, keys if rings_on else list(sounding))
            for n, key in enumerate(keys): sounding[key] = Note(at, 0, key, touch, n*.011*abs(strum)); notes.append(sounding[key])
    stop(bars[-1][0]+bars[-1][1], list(sounding))
    return notes, voicing

def score(song, names):
    """The sections in a row, written out: [(section, bars, {part: (notes, marks)})]"""
    rows, voicings = [], {}
    for section in [song.sections[name] for name in names]:
        bars, parts = bars_of(song, section), {}
        for name, part in song.parts.items():
            kind, text = section.lines.get(name, ('', ''))
            try:
                if not text: continue
                if kind == ':': parts[name] = read_notes(song, section, text, bars); continue
                notes, voicings[name] = read_pattern(song, part, text, bars, voicings.get(name))
                parts[name] = notes, []
            except Exception as fault: sys.exit(f'{song.name} [{section.name}] {name}: {fault}')
        rows.append((section, bars, parts))
    return rows

# --- notes, as played
def take(song, names):
    """-> {part: [(second on, second off, key, speed, touch)]}, {part: its level over time}, and the length in seconds"""
    played, curves, begin = {name: [] for name in song.parts}, {name: [] for name in song.parts}, EARLY
    for section, bars, parts in score(song, names):
        beats, strong = bars[-1][0]+bars[-1][1], {round(bar[0], 2) for bar in bars}
        clock = lambda beat: begin+song.beat*(beat+(section.slow-1)*beat*beat/2/beats)
        for name, (notes, marks) in parts.items():
            tool, level = song.parts[name].tool, [(0, MARKS[section.level[0]])]
            if not marks: level.append((beats, MARKS[section.level[1]]))
            for at, mark in marks:
                if mark[0] != '<': level.append((at-.01, level[-1][1]))
                level.append((at, MARKS[mark.strip('<')]))
            curves[name] += [(clock(max(at, 0)), v) for at, v in level]+[(clock(beats)-.001, level[-1][1])]
            chance = np.random.default_rng(zlib.crc32(f'{song.name}{name}{section.name}'.encode()))
            for n in sorted(notes, key=lambda n: (n.start, n.delay)):
                accent = 5 if round(n.start, 2) in strong else 0 if n.start % 1 < .01 else -5 if n.start % .5 < .01 else -9
                touch = 16*n.touch.count('*')-(26 if tool.kind == 'hit' else 12)*n.touch.count('o')
                speed = np.interp(n.start, *zip(*level))+accent+touch+chance.normal(0, 2.5)
                on = clock(n.start)+n.delay-tool.lead+chance.normal(0, {'hit': .003, 'pluck': .005}.get(tool.kind, .007))
                off = clock(n.start+n.length*(.45 if '.' in n.touch else 1))
                played[name].append((max(on, 0), max(off, on+.05), n.key, int(np.clip(speed, 12, 127)), n.touch))
        begin = clock(beats)
    return played, curves, begin-EARLY

def events_of(tool, notes, curve, seconds):
    """What the synthesiser is told. Bowed and blown tones join up and swell; their loudness is controller 2."""
    events, long, later, hop = [], tool.kind in ('bow', 'blow'), {}, 8*BLOCK/RATE
    starts, swell = np.array([n[0] for n in notes]), np.full(int(seconds/hop)+1, np.nan)
    for i, (on, off, key, speed, touch) in reversed(list(enumerate(notes))):
        if tool.kind == 'pluck' or long and '.' not in touch and abs(starts-off).min() < .12: off += .05
        off = max(min(off, later.get(key, seconds)-.004), on+.004); later[key] = on      # a key is up before it is pressed again
        events += [(on, 2, 'noteon', (key, speed)), (off, 0, 'noteoff', (key,))]
        if tool.kind == 'hit': events.append((on, 1, 'pitch_bend', (8192+i*2741 % 1200-600,)))        # no stroke is like the last
        if tool.kind == 'blow' and off-on > .55:
            events += [(on+.3+j*.05, 1, 'cc', (1, 5*j)) for j in range(6)]+[(off-.02, 1, 'cc', (1, 0))]
        if long:
            a, b = int(on/hop), min(int(off/hop)+1, len(swell))
            u, size = np.linspace(0, 1, b-a), np.clip((off-on-.25)/1.2, 0, 1)
            level = np.interp(on+u*(off-on)+tool.lead, *zip(*curve))*(1-.22*size+.26*size*np.sin(np.pi*u**.75))+10*touch.count('*')
            swell[a:b] = np.where(np.isnan(swell[a:b]), level, swell[a:b])
    if long:
        known = np.flatnonzero(~np.isnan(swell))
        steps = np.clip(np.interp(np.arange(len(swell)), known, swell[known]), 8, 127).astype(int)
        events += [(i*hop, 1, 'cc', (2, int(v))) for i, v in enumerate(steps) if i == 0 or v != steps[i-1]]
    return events

def play(tool, events, seconds, tuning=None):
    """events: (second, order, call, numbers) -> two channels. A new FluidSynth each time, so that nothing depends on what was
    played before; it plays dry, the room is added later."""
    lib = ctypes.CDLL(ctypes.util.find_library('fluidsynth') or 'libfluidsynth.so.3')
    lib.new_fluid_settings.restype = lib.new_fluid_synth.restype = ctypes.c_void_p
    settings = ctypes.c_void_p(lib.new_fluid_settings())
    for name, value in (b'sample-rate', RATE), (b'gain', .5): lib.fluid_settings_setnum(settings, b'synth.'+name, ctypes.c_double(value))
    for name, value in (b'reverb.active', 0), (b'chorus.active', 0), (b'polyphony', 1024), (b'dynamic-sample-loading', 1):
        lib.fluid_settings_setint(settings, b'synth.'+name, value)
    synth = ctypes.c_void_p(lib.new_fluid_synth(settings))
    fonts = glob.glob('/usr/share/sound*/**/MuseScore_General_Full.sf2', recursive=True)
    font = lib.fluid_synth_sfload(synth, (os.environ.get('SOUNDFONT') or (fonts+[''])[0]).encode(), 0)
    if font < 0: sys.exit('no soundfont: name it with the variable SOUNDFONT')
    lib.fluid_synth_program_select(synth, 0, font, *tool.preset)
    if tuning is not None:
        lib.fluid_synth_activate_key_tuning(synth, 0, 0, b'', ctypes.c_void_p(tuning.ctypes.data), 0)
        lib.fluid_synth_activate_tuning(synth, 0, 0, 0, 0)

    blocks, done = int(seconds*RATE/BLOCK)+1, 0
    out = np.zeros((2, blocks*BLOCK), np.float32)
    left, right = (ctypes.c_void_p(channel.ctypes.data) for channel in out)
    for second, _, call, numbers in sorted(events)+[(seconds+1, 0, 'all_sounds_off', ())]:
        to = min(max(round(second*RATE/BLOCK), done), blocks)
        if to > done: lib.fluid_synth_write_float(synth, (to-done)*BLOCK, left, done*BLOCK, 1, right, done*BLOCK, 1)
        done = to
        getattr(lib, 'fluid_synth_'+call)(synth, 0, *numbers)
    lib.delete_fluid_synth(synth); lib.delete_fluid_settings(settings)
    return out[:, :int(seconds*RATE)].astype(float)

TUNINGS = {}
def tuning_of(tool):
    """Recorded tones are often some cents off: listens to every key and corrects it."""
    if tool.kind not in ('pluck', 'bow', 'blow'): return None
    name = tuple(tool.preset)
    if name not in TUNINGS:
        keys, cents, harmonics = range(tool.low, tool.high+1), np.arange(-50, 51), np.arange(1, 9)[:, None]
        events = [(0, 0, 'cc', (2, 90))]
        for i, key in enumerate(keys): events += [(i, 2, 'noteon', (key, 90)), (i+.9, 0, 'noteoff', (key,)), (i+.99, 1, 'all_sounds_off', ())]
        tones = play(tool, events, len(keys)).mean(0).reshape(len(keys), RATE)[:, int(.15*RATE):int(.9*RATE)]
        TUNINGS[name] = np.arange(128)*100.
        for key, x in zip(keys, tones):
            power = abs(np.fft.rfft(x*np.hanning(len(x)), 1 << 18))
            near = np.interp(harmonics*440*2**((key-69+cents/100)/12), np.arange(len(power))*RATE/(1 << 18), power)
            TUNINGS[name][key] -= cents[near.sum(0).argmax()]
    return TUNINGS[name]

# --- mixing
def loudness(x):
    """Integrated loudness in LUFS (ITU-R BS.1770)"""
    w, q, a = 2*np.pi*1681.97445/RATE, .70717524, 10**(3.99984385/40)
    c, r = np.cos(w), np.sqrt(a)*np.sin(w)/q
    x = signal.lfilter([a*(a+1+(a-1)*c+r), -2*a*(a-1+(a+1)*c), a*(a+1+(a-1)*c-r)], [a+1-(a-1)*c+r, 2*(a-1-(a+1)*c), a+1-(a-1)*c-r], x)
    w, q = 2*np.pi*38.1354709/RATE, .50032704
    s = np.sin(w)/2/q
    x = signal.lfilter([1, -2, 1], [1+s, -2*np.cos(w), 1-s], x)
    sums, n = np.concatenate([[0], np.cumsum((x**2).sum(0))]), int(.4*RATE)
    starts = np.arange(0, max(x.shape[1]-n, 1), n//4)
    power = (sums[np.minimum(starts+n, x.shape[1])]-sums[starts])/n
    power = power[power > 10**-6.9309]
    return -.691+10*np.log10(power[power > power.mean()/10].mean()) if len(power) else -99.

def room(seconds):
    """The answer of a room: a few early echoes, then noise that dies away, the high tones first."""
    chance, n = np.random.default_rng(7), int(seconds*1.3*RATE)
    t, answer = np.arange(n)/RATE, np.zeros((2, n))
    for low, high, length in (60, 200, 1.05), (200, 500, 1.1), (500, 1200, 1), (1200, 2800, .9), (2800, 6000, .7), (6000, 11000, .5), (11000, 20000, .3):
        band = signal.butter(2, [low, high], 'bandpass', fs=RATE, output='sos')
        answer += signal.sosfilt(band, chance.normal(0, 1, (2, n)))*np.exp(-6.91*t/seconds/length)
    answer = np.pad(answer*np.minimum(t/.03, 1), ((0, 0), (int(.018*RATE), 0)))[:, :n]
    for side in answer:
        for at in chance.uniform(.009, .06, 7): side[int(at*RATE)] += chance.choice([-1, 1])*1.6*np.exp(-at*25)
    return answer/np.sqrt((answer**2).sum(1, keepdims=True))

def mix(song, names, gains):
    """All parts in one room: -> samples and their length without the ringing. The first call finds the gains
    {part: factor} that bring each part to its level, so that levels are loudness under the lead."""
    played, curves, seconds = take(song, names)
    dry = wet = 0
    for name, part in song.parts.items():
        notes = played[name]
        if not notes: continue
        sound = play(part.tool, events_of(part.tool, notes, curves[name], seconds+TAIL), seconds+TAIL, tuning_of(part.tool))
        if part.tool.kind != 'hit':                       # nothing below the lowest note
            lowest = 440*2**((min(n[2] for n in notes)-69)/12)
            sound = signal.sosfilt(signal.butter(2, max(lowest*.7, 25), 'highpass', fs=RATE, output='sos'), sound)
        if name not in gains: gains[name] = 10**((part.level-24-loudness(sound))/20)
        angle = (part.pan/100+1)*np.pi/4
        sound *= gains[name]*np.sqrt(2)*np.array([[np.cos(angle)], [np.sin(angle)]])
        dry, wet = dry+sound, wet+sound*part.room*song.room[1]
    return dry+signal.fftconvolve(wet, room(song.room[0]), axes=1)[:, :dry.shape[1]], round(seconds*RATE)

def spectrum(x):
    """Level of each of the BANDS, in dB"""
    f, power = signal.welch(x, RATE, nperseg=8192)
    return np.array([10*np.log10(power[:, (f > c/1.41) & (f <= c*1.41)].sum()+1e-12) for c, _ in BANDS])

def balance(x):
    """Half way to the usual spectrum of music, at most 4 dB; the outermost bands are never raised."""
    wish = np.array([level for _, level in BANDS])-spectrum(x)
    return np.clip((wish-np.median(wish[1:9]))/2, -4, [0]+[4]*8+[0])

def master(x, tone, level, gain):
    """Balance, gentle levelling, gain and limiter. None of them looks further than half a second, so that joints stay true."""
    f = np.log(np.maximum(np.fft.rfftfreq(x.shape[1], 1/RATE), 20))
    x = np.fft.irfft(np.fft.rfft(x)*10**(np.interp(f, [np.log(c) for c, _ in BANDS], tone)/20), x.shape[1])
    window = np.hanning(int(.6*RATE))
    power = signal.fftconvolve((x**2).mean(0), window/window.sum(), 'same')
    x = x*np.clip((np.maximum(power, 1e-9)/level)**-.18, .62, 1.6)*gain
    peaks = abs(signal.resample_poly(x, 2, 1, axis=1)).max(0).reshape(-1, 2).max(1)
    n = int(.008*RATE)
    return x*ndimage.uniform_filter1d(ndimage.minimum_filter1d(np.minimum(10**(CEILING/20)/np.maximum(peaks, 1e-9), 1), n), n-1)

def render(song):
    """-> {clip: samples}"""
    gains, pad = {}, 2*RATE
    x, n = mix(song, song.loop or song.once, gains)
    if song.loop:                                         # what rings on after the end is heard at the start
        x[:, :x.shape[1]-n] += x[:, n:]; x = x[:, :n]
        around = np.concatenate([x[:, -pad:], x, x[:, :pad]], 1)
    else:
        ring = int(song.ring*RATE); n += ring; x = x[:, :n]
        x[:, -ring:] *= np.linspace(1, 0, ring)**1.5
        around = np.pad(x, ((0, 0), (pad, pad)))
    tone, level, gain = balance(x), (x**2).mean(), 1.
    for _ in range(2): gain *= 10**((LOUDNESS-loudness(master(around, tone, level, gain)[:, pad:-pad]))/20)
    clips = {song.name: master(around, tone, level, gain)[:, pad:-pad]}
    if song.intro:                                        # ends exactly as the loop ends, so that the loop may follow
        start, m = mix(song, song.intro, gains)
        blend = np.interp(np.arange(m), (m-RATE*1.1, m-RATE*.7), (0, 1)); k = min(m, n)
        start = start[:, :m]*(1-blend); start[:, -k:] += x[:, -k:]*blend[-k:]
        around = np.concatenate([np.zeros((2, pad)), start, x[:, :pad]], 1)
        clips[song.name+'_INTRO'] = master(around, tone, level, gain)[:, pad:-pad]
    return clips

def harmony(song):
    """-> how well the notes agree, and what sounds wrong: notes outside a range, rubs (a half step or minor ninth, held),
    parallels between lead and bass, strange long notes"""
    faults, fitting, total, lead = [], 0, 0, next(iter(song.parts))
    for section, bars, parts in (row for names in (song.intro, song.loop, song.once) for row in score(song, names)):
        chords = [change for bar in bars for change in bar[2]]
        chord_at = lambda beat: [chord for at, chord in chords if at <= beat+.01][-1]
        def fault(beat, text):
            number, start = [(i, bar[0]) for i, bar in enumerate(bars, 1) if bar[0] <= beat+.01][-1]
            faults.append(f'[{section.name}] bar {number} beat {1+beat-start:g}: {text}')

        tones = [(n.start, n.start+n.length, n.key, name) for name, (notes, _) in parts.items()
                 for n in notes if song.parts[name].tool.kind != 'hit']
        for start, end, key, name in tones:
            tool = song.parts[name].tool
            if not tool.low <= key <= tool.high: fault(start, f'{name} plays {key}, outside its range')
            if end-start >= 1 and section.lines[name][0] == ':':
                fits = key % 12 in chord_at(start).tones
                total += end-start; fitting += (end-start)*fits
                if not fits and end-start >= 2: fault(start, f'{name} holds {key}, strange to {chord_at(start).name}')
        for i, (start, end, key, name) in enumerate(tones):
            for other in tones[i+1:]:
                begin, time = max(start, other[0]), min(end, other[1])-max(start, other[0])
                if time >= .75 and name != other[3] and abs(key-other[2]) in (1, 13):
                    fault(begin, f'{name} {key} rubs against {other[3]} {other[2]} for {time:g} beats over {chord_at(begin).name}')

        bass = next((name for name in parts if song.parts[name].voices == 'bass'), None)
        sounding = lambda name, beat: next((t[2] for t in tones if t[3] == name and t[0] <= beat+.01 < t[1]), None)
        pairs = [(at, sounding(lead, at), sounding(bass, at)) for at, _ in chords]
        for (_, high, low), (at, high2, low2) in zip(pairs, pairs[1:]):
            if None not in (high, low, high2, low2) and high-low == high2-low2 != high2-high and high != high2 and (high-low) % 12 in (0, 7):
                fault(at, 'lead and bass move in parallel')
    return [f'{100*fitting/max(total, 1):.0f} % of the long notes belong to their chords', *faults]

def file_of(name): return f'{ROOT}/{"SE" if name.startswith("SE") else "BGM"}/{name}.ogg'

def save(name, x, quality):
    command = f'ffmpeg -v error -y -f f32le -ar {RATE} -ac {len(x)} -i - -c:a libvorbis -q:a {quality} -fflags +bitexact -flags:a +bitexact'
    subprocess.run(command.split()+[file_of(name)], input=x.T.astype('<f4').tobytes(), check=True)

if __name__ == '__main__':
    for path in sorted(glob.glob(f'{ROOT}/sources/*.song')):
        if len(sys.argv) > 1 and os.path.basename(path)[:-5] not in sys.argv[1:]: continue
        song = read_song(path)
        print(song.name, *harmony(song), sep='\n  ')
        for name, x in render(song).items():
            save(name, x, QUALITY)
            print(f'{name}: {x.shape[1]/RATE:.2f} s, {loudness(x):.1f} LUFS, peak {20*np.log10(abs(x).max()):.1f} dBFS')
