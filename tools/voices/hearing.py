"""Measures what can be heard: the pitch of vowels, and how far two clips lie apart. Needs numpy."""
import numpy as np

from speech import FRAME, RATE

STEP = 6                          # pitches are looked for at 8 kHz
RANGE = 0.7, 1.53                 # of the speaker's middle; speech.py goes no further
UNLIKELY = 0.1                    # what an octave away from that middle costs, as a part of the likeness
WINDOW = 280                      # 35 ms at 8 kHz
BANDS, HIGHEST_BAND = 32, 11000
MOMENT = 10                       # 50 ms, in steps of 5 ms
QUIET = 0.04                      # of the highest sample: nobody hears what lies below, between two vowels
VOWEL = 0.2                       # of the highest sample: a kana that is louder has reached its vowel


def pitch(wave, place, middle):
    """Hertz around this place of an 8 kHz wave, or 0 where nothing hums."""
    shortest, longest = (round(RATE / STEP / middle / part) for part in reversed(RANGE))
    part = wave[max(0, place - WINDOW // 2):][:WINDOW + longest]
    if len(part) < WINDOW + longest or (part[:WINDOW] ** 2).mean() < 100 ** 2:
        return 0
    lags = np.arange(shortest, longest)
    others = np.lib.stride_tricks.sliding_window_view(part, WINDOW)[lags]
    window = part[:WINDOW]
    alike = others @ window / np.sqrt((window @ window) * (others ** 2).sum(axis=1) + 1)
    found = RATE / STEP / lags
    best = np.argmax(alike - UNLIKELY * np.abs(np.log2(found / middle)))
    return found[best] if alike[best] > 0.7 else 0


def vowel_pitch(wave, start, end, middle):
    """Its middle pitch, without the beginning, which still belongs to the consonant."""
    places = np.arange(start + 0.35 * (end - start), end - 0.1 * (end - start), RATE / 100) / STEP
    found = [hertz for place in places if (hertz := pitch(wave, int(place), middle))]
    return float(np.median(found)) if found else 0


def at_8_khz(samples):
    return np.array(samples[:len(samples) // STEP * STEP], dtype=float).reshape(-1, STEP).mean(axis=1)


def peaks(samples):
    """The highest sample every 5 ms, beside the highest of all."""
    wave = np.abs(np.array(samples[:len(samples) // FRAME * FRAME], dtype=float)).reshape(-1, FRAME).max(axis=1)
    return wave / wave.max()


def silences(samples):
    """Seconds of every silence between two sounds, longest first."""
    heard = np.flatnonzero(peaks(samples) > QUIET)
    return sorted((np.diff(heard) - 1) * FRAME / RATE, reverse=True)


def before_vowel(samples):
    """Seconds from the first sound of a kana to its vowel."""
    loud = peaks(samples)
    return float(np.argmax(loud > VOWEL) - np.argmax(loud > 0.01)) * FRAME / RATE


def filters(size):
    """Triangles, each as wide as the ear needs to tell two sounds apart."""
    edges = 700 * (10 ** (np.linspace(78, 2595 * np.log10(1 + HIGHEST_BAND / 700), BANDS + 2) / 2595) - 1)
    hertz = np.linspace(0, RATE / 2, size)
    low, middle, high = (edges[n:n + BANDS, None] for n in range(3))
    return np.clip(np.minimum((hertz - low) / (middle - low), (high - hertz) / (high - middle)), 0, None)


def colours(samples):
    """Decibels in every band, every 5 ms, below the loudest."""
    wave = np.pad(np.array(samples, dtype=float) / 32768, 1024)
    frames = np.lib.stride_tricks.sliding_window_view(wave, 1024)[::RATE // 200] * np.hanning(1024)
    power = np.abs(np.fft.rfft(frames, 2048)) ** 2
    loud = 10 * np.log10(power @ filters(power.shape[1]).T + 1e-9)
    return np.maximum(loud, loud.max() - 45) - loud.max()


def apart(a, b):
    """How many decibels two clips differ where they differ most, for 50 ms, when one is bent to the pace of the other."""
    far = np.sqrt(((a[:, None] - b[None]) ** 2).mean(axis=2))
    sums = np.full((len(a) + 1, len(b) + 1), np.inf)
    sums[0, 0] = 0
    for n in range(len(a)):
        for m in range(len(b)):
            sums[n + 1, m + 1] = far[n, m] + min(sums[n, m], sums[n, m + 1], sums[n + 1, m])
    n, m, path = len(a), len(b), []
    while n and m:
        path.append(far[n - 1, m - 1])
        step = np.argmin([sums[n - 1, m - 1], sums[n - 1, m], sums[n, m - 1]])
        n, m = n - (step != 2), m - (step != 1)
    return max(np.mean(path[n:n + MOMENT]) for n in range(max(1, len(path) - MOMENT)))
