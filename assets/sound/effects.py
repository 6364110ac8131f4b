#!/usr/bin/python3
"""Renders the effect sounds of sources/effects.txt to Ogg Vorbis in SE/. The head of that file tells the notation.
Usage: effects.py [clip ...]        without names: every effect. Needs what music.py needs."""
import sys, zlib
from types import SimpleNamespace as Record
import numpy as np
from scipy import signal
import music
from music import RATE

CEILING, QUALITY = 10**(-3.4/20), 3
BODIES = {                                    # how struck things ring: (frequency, level, length) of each partial
    'blade': [(1, .8, 1), (2.76, 1, .8), (5.4, .8, .5), (8.93, .5, .3), (13.3, .3, .2)],
    'plate': [(1, 1, 1), (1.52, .8, .8), (1.98, .7, .9), (2.44, .8, .6), (3.16, .6, .5), (3.93, .6, .4), (5.1, .4, .3), (6.7, .3, .2)],
    'bell':  [(.5, .4, 1.2), (1, 1, 1), (1.19, .6, .8), (1.5, .4, .7), (2, .8, .6), (2.74, .4, .4), (4.07, .3, .25)],
    'glass': [(1, 1, 1), (2.32, .6, .6), (4.25, .4, .4), (6.63, .3, .3), (9.38, .2, .2)],
    'wood':  [(1, 1, 1), (2.57, .5, .5), (4.7, .3, .3), (6.2, .2, .2)],
    'stone': [(1, 1, 1), (1.41, .9, .9), (1.93, .8, .7), (2.6, .7, .6), (3.7, .6, .4), (5.3, .5, .3)],
    'link':  [(1, 1, 1), (1.37, .8, .7), (1.83, .9, .8), (2.41, .7, .5), (3.3, .6, .4), (4.6, .4, .3)]}

def read_recipes():
    """-> {name: recipe}, {family: (loudness, share of the room, its seconds)}"""
    recipes, families, recipe = {}, {}, None
    for _, line in music.lines(f'{music.ROOT}/sources/effects.txt'):
        words = [word for word in line.split() if '=' not in word]
        options = dict(word.split('=') for word in line.split() if '=' in word)
        if words[0] == 'family': families[words[1]] = [float(word) for word in words[2:]]
        elif line[0] == '[': recipe = recipes[words[0][1:-1]] = Record(family=(words+[None])[1], options=options, layers=[])
        else: recipe.layers.append((words, options))
    return recipes, families

def glide(text, u):
    """"900>300": from value to value in equal steps of pitch, while u goes from 0 to 1"""
    values = np.log([float(value) for value in text.split('>')])
    return np.exp(np.interp(u, np.linspace(0, 1, len(values)), values))

def noise(chance, f, width):
    """White noise under a soft hill around f, width octaves wide"""
    n, size = len(f), 512
    _, _, z = signal.stft(chance.normal(0, 1, n+size), RATE, nperseg=size, noverlap=size-64)
    centre = f[np.minimum(np.arange(z.shape[1])*64, n-1)]
    bins = np.maximum(np.arange(size//2+1), .3)[:, None]*RATE/size
    _, x = signal.istft(z*np.exp(-2*(np.log2(bins/centre)/width)**2), RATE, nperseg=size, noverlap=size-64)
    return .3*x[:n]/np.sqrt((x[:n]**2).mean()+1e-12)

def tone(f, harmonics, fm):
    turn = 2*np.pi*np.cumsum(f)/RATE
    if fm: ratio, depth = map(float, fm.split(':')); turn = turn+depth*np.linspace(1, 0, len(f))*np.sin(turn*ratio)
    count, slope = map(float, harmonics.split(':'))
    return .5*sum(np.sin(k*turn)*k**-slope*(f*k < 16000) for k in range(1, int(count)+1))

def ring(chance, f, body):
    """Each partial is two close tones: they beat, as in real things."""
    turn, fall, x = 2*np.pi*np.cumsum(f)/RATE, -6.9*np.linspace(0, 1, len(f)), 0
    for ratio, level, long in BODIES[body]:
        for share, off in (.75, 0), (.35, chance.uniform(.001, .004)):
            partial = np.sin(turn*(ratio*chance.uniform(.994, 1.006)+off)+chance.uniform(0, 6))
            x = x+.3*level*share*partial*np.exp(fall/long)*(f*ratio < 17000)
    return x

def instrument(palette, name, notes, gap, length, up):
    tool, events = palette[name], [(0, 1, 'cc', (2, 100))]
    for i, note in enumerate(notes or ['']):
        key = tool.low if tool.kind == 'hit' else music.key_of(note)+up
        events += [(i*gap, 2, 'noteon', (key, 100)), (i*gap+length, 0, 'noteoff', (key,))]
    x = music.play(tool, events, length+gap*len(notes)+1.5, music.tuning_of(tool)).mean(0)
    return .7*x[np.argmax(abs(x) > abs(x).max()*.02):]/abs(x).max()

class Studio:
    def __init__(self): self.recipes, self.families = read_recipes(); self.palette = music.read_palette()

    def layer(self, kind, words, options, chance, pitch, stretch):
        number = lambda key, default: float(options.get(key, default))
        if kind == 'use': return self.build(words[0], chance, pitch*number('pitch', 1), stretch*number('stretch', 1))
        if kind == 'play':
            return instrument(self.palette, words[0], words[1:], number('gap', 0)*stretch, number('for', .5)*stretch, round(12*np.log2(pitch)))
        n = max(int(number('for', .2)*stretch*RATE), 64)
        t, u = np.arange(n)/RATE, np.linspace(0, 1, n)
        f = glide(options.get('f', '1000'), u**number('bend', 1))*pitch
        if 'vib' in options: rate, depth = map(float, options['vib'].split(':')); f = f*2**(depth/12*np.sin(2*np.pi*rate*t))
        if kind == 'noise': x = noise(chance, f, number('w', 1))
        elif kind == 'tone': x = tone(f, options.get('h', '1:1'), options.get('fm'))
        elif kind == 'ring': x = ring(chance, f, words[0])
        else: raise ValueError('unknown layer '+kind)
        attack = number('a', 1)/1000
        x = x*np.minimum(t/attack, 1)*np.clip(1-(t-attack)/max(t[-1]-attack, 1e-4), 0, 1)**number('c', 0 if kind == 'ring' else 2)
        if 'am' in options: rate, depth = map(float, options['am'].split(':')); x = x*(1-depth/2+depth/2*np.sin(2*np.pi*rate*t-1.5))
        return x*np.minimum((n-np.arange(n))/min(200, n/2), 1)

    def build(self, name, chance, pitch=1, stretch=1):
        out, end, recipe = np.zeros(RATE*8), 0, self.recipes[name]
        for (kind, *words), options in recipe.layers:
            count, time = map(float, options.get('x', '1:0').split(':'))
            even, loose = 'even' in words, float(options.get('r', .25 if count > 1 else 0))
            for i in range(int(count)):
                x = self.layer(kind, words, options, chance, pitch*2**chance.uniform(-loose, loose), stretch)
                at = float(options.get('at', 0))+time*(i/count if even else chance.uniform(0, 1)**1.4 if i else 0)
                level = float(options.get('v', 0))-(chance.uniform(0, 9) if count > 1 and not even else 0)
                start = int(at*stretch*RATE); x = x[:len(out)-start]
                out[start:start+len(x)] += x*10**(level/20); end = max(end, start+len(x))
        drive = float(recipe.options.get('drive', 0))
        return np.tanh(out[:end]/abs(out).max()*drive) if drive else out[:end]

    def render(self, name):
        recipe, chance = self.recipes[name], np.random.default_rng(zlib.crc32(name.encode()))
        loudness, share, seconds = self.families[recipe.family]
        number = lambda key, default: float(recipe.options.get(key, default))
        x = self.build(name, chance)
        room = signal.fftconvolve(x, music.room(number('room', seconds))[0])
        room[:len(x)] = room[:len(x)]*number('wet', share)+x; room[len(x):] *= number('wet', share)
        x = signal.sosfilt(signal.butter(2, 45, 'highpass', fs=RATE, output='sos'), room)
        x *= 10**((loudness+number('v', 0)-punch(x))/20)
        over = np.maximum(abs(x)/CEILING-.6, 0)                                          # peaks are rounded off
        x = np.where(over > 0, np.sign(x)*CEILING*(.6+.4*np.tanh(over/.4)), x)
        loud = np.flatnonzero(abs(x) > abs(x).max()*.005)
        start = max(np.argmax(abs(x) > abs(x).max()*.01)-20, 0); x = x[start:loud[-1]+1]
        return x*np.minimum(np.arange(len(x))/20, 1)*np.minimum((len(x)-np.arange(len(x)))/(len(x)/5), 1)

def punch(x):
    """Loudness of the loudest 60 ms, low tones counting less, in dB"""
    x = signal.sosfilt(signal.butter(1, 200, 'highpass', fs=RATE, output='sos'), x); n = int(.06*RATE)
    return 10*np.log10(np.convolve(np.pad(x, (n, n))**2, np.ones(n)/n, 'same').max()+1e-12)

if __name__ == '__main__':
    studio = Studio()
    for name, recipe in studio.recipes.items():
        if recipe.family and (len(sys.argv) == 1 or name in sys.argv[1:]): music.save(name, studio.render(name)[None], QUALITY)
