#!/usr/bin/python3
"""Looks at what cannot be heard by reading. Usage: check.py [clip ...]        without names: everything
Songs: notes outside a range, rubs (a half step or minor ninth, held), parallels between lead and bass, strange long notes.
Files: length, peak, loudness, a late start, and whether a joint of intro and loop stands out.
Ends with 1 when a file has a fault. Needs what music.py needs."""
import glob, os, subprocess, sys
import numpy as np
import music

def harmony(song):
    faults, fitting, total, lead = [], 0, 0, next(iter(song.parts))
    for section, bars, parts in (row for names in (song.intro, song.loop, song.once) for row in music.score(song, names)):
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
    print(f'{song.name}: {100*fitting/max(total, 1):.0f} % of the long notes belong to their chords', *faults, sep='\n  ')

def load(name):
    command = ['ffmpeg', '-v', 'error', '-i', music.file_of(name), '-f', 'f32le', '-']
    samples = np.frombuffer(subprocess.run(command, capture_output=True, check=True).stdout, '<f4')
    return samples.reshape(-1, 1 if name.startswith('SE') else 2).T.astype(float)

def joint(before, after):
    """Each side of a joint goes on as a straight line: how far does it miss the other side, compared with other places
    within 30 ms? In dB; a cut at any place gives about 15, no cut at all less than 2."""
    n = music.RATE//20; x = np.concatenate([before[:, -n:], after[:, :n]], 1)
    on, back = 2*x[:, 1:-2]-x[:, :-3]-x[:, 2:-1], 2*x[:, 2:-1]-x[:, 3:]-x[:, 1:-2]        # misses between neighbours i+1 and i+2
    miss = np.maximum(abs(on), abs(back)).max(0); at = n-2
    near = np.concatenate([miss[at-1300:at-10], miss[at+11:at+1300]])
    return 20*np.log10(miss[at]/max(np.percentile(near, 99), 1e-3)+1e-9)

def file(name, song):
    """-> what was measured, and what is wrong"""
    x, wrong = load(name), []
    peak = 20*np.log10(abs(x).max())
    text = f'{name:32} {x.shape[1]/music.RATE:7.3f} s, peak {peak:5.1f} dBFS'
    if peak > -1: wrong.append('too loud')
    if not song:
        start = np.argmax(abs(x[0]) > abs(x).max()*.02)/music.RATE*1000
        if start > 25: wrong.append(f'starts after {start:.0f} ms')
        return text, wrong
    intro, loud = name.endswith('_INTRO'), music.loudness(x)
    length = music.take(song, song.intro if intro else song.loop or song.once)[2]+(0 if song.loop else song.ring)
    if abs(x.shape[1]-length*music.RATE) > 2: wrong.append(f'length is not {length:.3f} s')
    if abs(loud-music.LOUDNESS) > .5 and not intro: wrong.append('not at the common loudness')
    text += f', {loud:5.1f} LUFS'
    if song.loop:
        click = joint(x, load(song.name)); text += f', joint {click:5.1f} dB'
        if click > 3: wrong.append('the joint clicks')
    return text, wrong

if __name__ == '__main__':
    wanted = lambda name: len(sys.argv) == 1 or name in sys.argv[1:]
    songs = {os.path.basename(path)[:-5]: music.read_song(path) for path in sorted(glob.glob(f'{music.ROOT}/sources/*.song'))}
    for name, song in songs.items():
        if wanted(name): harmony(song)
    paths, faults = sorted(glob.glob(f'{music.ROOT}/*/*.ogg')), 0
    for name in [os.path.basename(path)[:-4] for path in paths]:
        if not wanted(name.removesuffix('_INTRO')): continue
        song = songs.get(name.removesuffix('_INTRO')); text, wrong = file(name, song); faults += len(wrong)
        if song or wrong or len(sys.argv) > 1: print(text, *wrong, sep=', ')
    print(f'{len(paths)} files, {sum(map(os.path.getsize, paths))/1e6:.1f} MB, {faults} faults')
    sys.exit(bool(faults))
