"""The desk: filters, a small room, loudness as the ear weighs it, a limiter."""
import math
import numpy as np
from scipy import signal
from scipy.ndimage import minimum_filter1d, uniform_filter1d
from .synth import RATE


def biquad(kind, f, gain=0, q=.707):
    a, w = 10 ** (gain / 40), 2 * math.pi * f / RATE
    c, s = math.cos(w), math.sin(w)
    al = s / (2 * q)
    if kind == 'hp':
        b, d = [(1 + c) / 2, -(1 + c), (1 + c) / 2], [1 + al, -2 * c, 1 - al]
    elif kind == 'lp':
        b, d = [(1 - c) / 2, 1 - c, (1 - c) / 2], [1 + al, -2 * c, 1 - al]
    elif kind == 'bp':
        b, d = [al, 0, -al], [1 + al, -2 * c, 1 - al]
    elif kind == 'peak':
        b, d = [1 + al * a, -2 * c, 1 - al * a], [1 + al / a, -2 * c, 1 - al / a]
    else:
        r, g = 2 * math.sqrt(a) * al, 1 if kind == 'high' else -1
        b = [a * (a + 1 + g * (a - 1) * c + r), -2 * g * a * (a - 1 + g * (a + 1) * c), a * (a + 1 + g * (a - 1) * c - r)]
        d = [a + 1 - g * (a - 1) * c + r, 2 * g * (a - 1 - g * (a + 1) * c), a + 1 - g * (a - 1) * c - r]
    return np.array([[*np.array(b) / d[0], 1, d[1] / d[0], d[2] / d[0]]])


def eq(x, bands):
    for band in bands:
        x = signal.sosfilt(biquad(*band), x, axis=0)
    return x


def kweight(x):
    """The weighting of ITU-R BS.1770."""
    return eq(x, [('high', 1500, 4, .707), ('hp', 38, 0, .5)])


def loudness(x, gate=10, block=.4):
    """Gated loudness in LUFS of (samples, channels)."""
    x = np.atleast_2d(x.T).T
    k = kweight(x) ** 2
    if x.shape[1] == 1:
        k = k * 1.
    n, hop = int(block * RATE), int(block * RATE / 4)
    if len(k) < n:
        return -.691 + 10 * np.log10(k.mean(0).sum() + 1e-12)
    c = np.vstack([np.zeros(k.shape[1]), np.cumsum(k, 0)])
    p = ((c[n::hop] - c[:-n:hop][:len(c[n::hop])]) / n).sum(1)
    loud = -.691 + 10 * np.log10(p + 1e-12)
    p = p[loud > -70]
    if not len(p):
        return -120.
    p = p[-.691 + 10 * np.log10(p) > -.691 + 10 * np.log10(p.mean()) - gate]
    return float(-.691 + 10 * np.log10(p.mean()))


def aweight(x):
    """A-weighting, drawn in the spectrum."""
    n = len(x)
    f2 = np.fft.rfftfreq(n, 1 / RATE) ** 2
    w = 12194 ** 2 * f2 ** 2 / ((f2 + 20.6 ** 2) * np.sqrt((f2 + 107.7 ** 2) * (f2 + 737.9 ** 2)) * (f2 + 12194 ** 2)) * 1.2589
    return np.fft.irfft(np.fft.rfft(x) * w, n)


def heard(x, window=.125):
    """Loudest eighth of a second, A-weighted: as a sound level meter set to 'fast' would show it. In dB below full scale."""
    y = aweight(np.pad(x, (0, int(.2 * RATE)))) ** 2
    k = int(window * RATE)
    c = np.cumsum(np.pad(y, (k, 0)))
    return 10 * np.log10(max(1e-12, (c[k:] - c[:-k]).max() / k))


def room(seconds=1.15, bright=5200, seed=7, early=.5):
    """Impulse response of a small wooden room: a few first reflections, then a soft tail that darkens."""
    r = np.random.default_rng(seed)
    n = int(seconds * 1.35 * RATE)
    t = np.arange(n) / RATE
    out = np.zeros((n, 2))
    for ch in range(2):
        noise = r.standard_normal(n)
        low = signal.sosfilt(signal.butter(1, 900, 'low', fs=RATE, output='sos'), noise)
        high = signal.sosfilt(signal.butter(1, bright, 'low', fs=RATE, output='sos'), noise - low)
        tail = low * 10 ** (-3 * t / seconds) + high * 10 ** (-3 * t / (seconds * .62))
        tail *= np.minimum(1, t / .018)
        first = np.zeros(n)
        for k in range(9):
            at = .007 + .052 * ((k + r.uniform(.1, .9)) / 9) ** 1.2
            first[int(at * RATE)] += r.choice([-1, 1]) * .8 ** k
        first = signal.sosfilt(signal.butter(1, 4200, 'low', fs=RATE, output='sos'), first)
        out[:, ch] = tail / np.sqrt((tail ** 2).sum()) + early * first / np.sqrt((first ** 2).sum())
    pre = int(.009 * RATE)
    out = np.vstack([np.zeros((pre, 2)), out])
    return eq(out, [('hp', 190), ('peak', 420, -2.5, .8)])


ROOMS = dict(room=(1.1, 5200, 7, .5), small=(.6, 6000, 9, .7), hall=(1.9, 4300, 11, .3), sky=(2.8, 3600, 13, .15))
_irs = {}


def reverb(x, name='room'):
    if name not in _irs:
        _irs[name] = room(*ROOMS[name])
    ir = _irs[name]
    n = len(x)
    return np.stack([signal.oaconvolve(x[:, c], ir[:, c])[:n] for c in range(2)], 1)


def pan(x, p, width=1.):
    """Place a stereo stem: narrow it, then turn it."""
    m, s = x.mean(1), (x[:, 0] - x[:, 1]) / 2 * width
    a = (p + 1) * math.pi / 4
    l, r = math.cos(a) * math.sqrt(2), math.sin(a) * math.sqrt(2)
    return np.stack([(m + s) * l, (m - s) * r], 1)


def limit(x, ceiling=-1.6, loop=False):
    """Look-ahead limiter: smooth gain, no clipping; a loop is treated as the circle it is."""
    top = 10 ** (ceiling / 20)
    pad = RATE if loop else 0
    y = np.vstack([x[-pad:], x, x[:pad]]) if loop else x
    peak = np.abs(y).max(1)
    up = np.abs(signal.resample_poly(y, 2, 1, axis=0)).max(1)
    peak = np.maximum(peak, np.maximum(up[0::2], up[1::2])[:len(peak)])
    need = np.minimum(1, top / np.maximum(peak, 1e-9))
    if need.min() >= 1:
        return x
    blk = 32                                                  # the gain is worked out for every 32 samples, then drawn as a smooth line
    m = -(-len(need) // blk)
    g = np.pad(need, (0, m * blk - len(need)), constant_values=1).reshape(m, blk).min(1)
    g = minimum_filter1d(g, 9)
    k, cur, out = math.exp(-blk / (.08 * RATE)), 1., []
    for v in g.tolist():
        cur = v if v < cur else v + (cur - v) * k
        out.append(cur)
    g = uniform_filter1d(np.array(out), 5)
    g = np.interp(np.arange(len(need)), np.arange(m) * blk + blk / 2, g)
    y = y * g[:, None]
    return y[pad:len(y) - pad] if loop else y


def level(x, target, ceiling=-1.6, loop=False, measure=loudness):
    """Bring x to a loudness under a ceiling."""
    dry = x
    gain = target - measure(dry)
    for _ in range(4):
        x = limit(dry * 10 ** (gain / 20), ceiling, loop)
        miss = target - measure(x)
        if abs(miss) < .1:
            break
        gain += miss
    return x
