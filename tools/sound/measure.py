#!/usr/bin/env python3
"""Measures the finished files, as decoded:  python3 measure.py [folder]
Music: loudness, true peak, the seam of the loop, silence, balance of the spectrum. Effects and jingles: ear-weighted level, edges, length."""
import os, sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
from kit import mix, opus
import numpy as np
from scipy import signal

R = mix.RATE = opus.OPUS_RATE
BANDS = [(20, 120), (120, 300), (300, 700), (700, 2000), (2000, 6000), (6000, 16000)]


def db(x):
    return 20 * np.log10(max(1e-9, x))


def balance(x):
    f, p = signal.welch(x.mean(1), R, nperseg=8192)
    total = p.sum()
    return [10 * np.log10(p[(f >= a) & (f < b)].sum() / total + 1e-12) for a, b in BANDS]


def peak(x):
    return max(np.abs(x).max(), np.abs(signal.resample_poly(x, 4, 1, axis=0)).max())


def seam(x):
    """The jump over the loop point, against the jumps that the music makes all the time (99.9 %), in steps and in bends."""
    y = np.vstack([x[-600:], x[:600]])
    step, bend = np.abs(np.diff(y, axis=0)).max(1), np.abs(np.diff(y, 2, axis=0)).max(1)
    near = max(1e-4, np.quantile(bend[:590], .99), np.quantile(bend[-590:], .99))
    return step[599], bend[598:600].max() / near


def quiet(x, floor=-55):
    """Longest stretch below the floor, in seconds."""
    n = R // 20
    e = np.sqrt((x[:len(x) // n * n].reshape(-1, n, x.shape[1]) ** 2).mean((1, 2))) < 10 ** (floor / 20)
    best = run = 0
    for q in np.concatenate([e, e]) if not e.all() else e:
        run = run + 1 if q else 0
        best = max(best, run)
    return best / 20


def flag(bad):
    return '  <-- ' + ', '.join(bad) if bad else ''


def music(path, length):
    x = opus.read(path)
    s, b = seam(x)
    loud, top, still = mix.loudness(x), db(peak(x)), quiet(x)
    arc = [mix.loudness(x[i:i + 10 * R]) for i in range(0, len(x) - 5 * R, 10 * R)]
    bad = [t for t, q in (('loudness', abs(loud + 18) > 1), ('peak', top > -1), ('seam', s > .01 and b > 2), ('silence', still > 3), ('not whole bars', abs(len(x) / R / length - 1) > .001)) if q]
    return '%-11s %6.1fs %6.1f LUFS peak %5.1f  seam %5.1f dB x%.1f  quiet %.1fs  bands %s  arc %s%s' % (
        os.path.basename(path)[:-5], len(x) / R, loud, top, db(s), b, still, ' '.join('%.0f' % v for v in balance(x)), ' '.join('%.0f' % a for a in arc), flag(bad))


def small(path, kind):
    x = opus.read(path)
    name = os.path.basename(path)[:-5]
    loop = kind == 'effects' and abs(len(x) / R - 10) < .001
    now = mix.heard(x[:, 0]) if kind == 'effects' else mix.loudness(x)
    want, low, high = (-24, .05, 4) if kind == 'effects' else (-17.5, 2, 6)
    edge = max(np.abs(x[0]).max(), np.abs(x[-1]).max())
    s, b = seam(x) if loop else (0, 0)
    bad = [t for t, q in (('level', abs(now - want) > 1), ('peak', db(peak(x)) > -1), ('edge', edge > .004 and not loop), ('seam', loop and s > .01 and b > 2), ('length', not loop and not low <= len(x) / R <= high)) if q]
    return '%-18s %5.2fs  %6.1f  peak %5.1f%s%s' % (name, len(x) / R, now, db(peak(x)), '  loop, seam x%.1f' % b if loop else '', flag(bad))


if __name__ == '__main__':
    root = sys.argv[1] if len(sys.argv) > 1 else os.path.join(os.path.dirname(os.path.dirname(HERE)), "content", "audio")
    rows = [r.split('\t') for r in open(os.path.join(root, 'music.tsv'), encoding='utf-8').read().splitlines()[1:]]
    lengths = {r[0]: int(r[5]) * int(r[6].split('/')[0]) * 60 / int(r[7]) for r in rows}
    total = 0
    for kind in ('music', 'jingles', 'effects'):
        for n in sorted(os.listdir(os.path.join(root, kind))):
            path = os.path.join(root, kind, n)
            total += os.path.getsize(path)
            print(music(path, lengths[n[:-5]]) if kind == 'music' else small(path, kind))
    print('%.1f MB in all' % (total / 1e6))
