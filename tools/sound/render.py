#!/usr/bin/env python3
"""Renders everything again:  python3 render.py            all of it
                              python3 render.py road click  only what is named
Writes to content/audio, or to the folder in SOUND_OUT. Needs Debian's python3-numpy, python3-scipy, fluidsynth, fluid-soundfont-gm and opus-tools."""
import importlib, os, sys
from concurrent.futures import ProcessPoolExecutor

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
OUT = os.environ.get('SOUND_OUT') or os.path.join(os.path.dirname(os.path.dirname(HERE)), 'content', 'audio')
sys.path.insert(0, HERE)
import kit
MUSIC = ['title', 'plane', 'airport', 'harbour', 'arcade', 'garden', 'steps', 'guesthouse', 'road', 'mountain', 'dunes', 'onsen', 'lesson', 'study', 'shop',
         'battle_1', 'battle_2', 'battle_3', 'dartfold', 'quillrun', 'reader']


def piece(name):
    stem, _, heat = name.partition('_')
    module = importlib.import_module('pieces.' + stem)
    return module.piece(int(heat)) if heat else module.piece()


def music(name):
    from kit import opus
    p = piece(name)
    x = p.render()
    os.makedirs(os.path.join(OUT, 'music'), exist_ok=True)
    n = opus.write(os.path.join(OUT, 'music', name + '.opus'), x, 78, loop=True, TITLE=p.title)
    return '%s\t%s\t%d\t%d\t%.1f\t%d\t%d/4\t%g\t%s\t%s' % (name, p.title, 0, n, n / opus.OPUS_RATE, p.bars, p.bar, p.bpm, p.mood, p.use)


def jingle(name):
    import jingles
    from kit import opus
    os.makedirs(os.path.join(OUT, 'jingles'), exist_ok=True)
    opus.write(os.path.join(OUT, 'jingles', name + '.opus'), jingles.ALL[name]().render(), 112)


def effect(name):
    import effects
    from kit import opus
    os.makedirs(os.path.join(OUT, 'effects'), exist_ok=True)
    x = effects.make(name)
    opus.write(os.path.join(OUT, 'effects', name + '.opus'), x, 160 if name in effects.LOOPS[:1] else 80, loop=name in effects.LOOPS)
    gain, use = next(r[2:] for r in effects.TABLE if r[0] == name)
    return '%s\t%.2f\t%d\t%.2f\t%s' % (name, len(x) / 44100, gain, 10 ** (gain / 20), use)


def table(path, head, names, rows):
    if os.path.exists(path):
        rows = {**{line.split('\t')[0]: line for line in open(path, encoding='utf-8').read().splitlines()[1:]}, **rows}
    with open(path, 'w', encoding='utf-8') as f:
        f.write(head + '\n')
        f.writelines(rows[n] + '\n' for n in names if n in rows)


def main(names):
    import effects, jingles
    some = lambda all_: [n for n in all_ if not names or n in names]
    small = [r[0] for r in effects.TABLE]
    with ProcessPoolExecutor(max_workers=min(6, os.cpu_count() or 1)) as pool:
        a, b, c = some(MUSIC), some(jingles.ALL), some(small)
        tunes, rest, bits = pool.map(music, a), pool.map(jingle, b), pool.map(effect, c)
        rows, _, little = dict(zip(a, tunes)), list(rest), dict(zip(c, bits))
    table(os.path.join(OUT, 'music.tsv'), 'name\ttitle\tloop start\tloop length\tseconds\tbars\tmetre\tbeats a minute\tmood\tuse', MUSIC, rows)
    table(os.path.join(OUT, 'effects.tsv'), 'name\tseconds\tplay at dB\tas volume\tuse', small, little)


if __name__ == '__main__':
    main(sys.argv[1:])
