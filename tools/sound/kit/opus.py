"""Files as the game plays them: Ogg Opus at 48 kHz. A loop is encoded as the circle it is, so that its seam cannot be heard."""
import os, struct, subprocess
import numpy as np
from scipy import signal
from .synth import RATE

OPUS_RATE, FRAME = 48000, 960
LEAD, TRAIL = 4800, 960                                        # a loop's own end before its beginning and its beginning after its end


def at_opus_rate(x, loop):
    if loop:
        return signal.resample(x, round(len(x) * OPUS_RATE / RATE), axis=0)      # by way of the spectrum: no edges
    return signal.resample_poly(x, 160, 147, axis=0)


def write(path, x, kbit, loop=False, **tags):
    """Returns the length in samples at 48 kHz, which the file keeps exactly."""
    x = at_opus_rate(np.atleast_2d(x.T).T, loop)
    lead, trail = (LEAD, TRAIL) if loop else (0, 0)
    whole = np.vstack([x[len(x) - lead:], x, x[:trail]])
    raw = (np.clip(whole, -1, 1) * 0x7fffff).round().astype('<i4').view(np.uint8).reshape(-1, 4)[:, :3].tobytes()
    args = ['opusenc', '--quiet', '--music', '--bitrate', str(kbit), '--framesize', '20', '--padding', '0', '--raw', '--raw-bits', '24',
            '--raw-rate', str(OPUS_RATE), '--raw-chan', str(x.shape[1])]
    for k, v in tags.items():
        args += ['--comment', '%s=%s' % (k, v)]
    made = subprocess.run(args + ['-', '-'], input=raw, check=True, capture_output=True).stdout
    head, comments, *sound = packets(made)
    skip = struct.unpack_from('<H', head, 10)[0] + lead
    head = head[:10] + struct.pack('<H', skip) + head[12:]
    sound = sound[:-(-(skip + len(x)) // FRAME)]
    with open(path, 'wb') as f:
        f.write(page([head], 0, 0, first=True))
        f.write(page([comments], 0, 1))
        for n, k in enumerate(range(0, len(sound), 50)):
            last = k + 50 >= len(sound)
            f.write(page(sound[k:k + 50], skip + len(x) if last else (k + 50) * FRAME, n + 2, last=last))
    return len(x)


def packets(ogg):
    at, part = 0, b''
    while at < len(ogg):
        count = ogg[at + 26]
        sizes, at = ogg[at + 27:at + 27 + count], at + 27 + count
        for size in sizes:
            part, at = part + ogg[at:at + size], at + size
            if size < 255:
                yield part
                part = b''


def page(contents, granule, number, first=False, last=False):
    lacing = b''.join(b'\xff' * (len(p) // 255) + bytes([len(p) % 255]) for p in contents)
    assert len(lacing) < 256, 'too much for one page'
    flags = 2 * first + 4 * last
    made = bytearray(b'OggS\0' + struct.pack('<BqIIIB', flags, granule, 1, number, 0, len(lacing)) + lacing + b''.join(contents))
    struct.pack_into('<I', made, 22, checksum(made))
    return made


def _table():
    for n in range(256):
        r = n << 24
        for _ in range(8):
            r = (r << 1 ^ (0x04c11db7 if r & 0x80000000 else 0)) & 0xffffffff
        yield r


TABLE = list(_table())


def checksum(data):
    r = 0
    for b in data:
        r = (r << 8 & 0xffffffff) ^ TABLE[r >> 24 ^ b]
    return r


def read(path):
    """(samples, channels) at 48 kHz, as a player hears the file."""
    channels = next(packets(open(path, 'rb').read(300)[:47]))[9]
    raw = subprocess.run(['opusdec', '--quiet', '--no-dither', '--float', '--rate', str(OPUS_RATE), path, '-'], check=True, capture_output=True).stdout
    return np.frombuffer(raw, '<f4').reshape(-1, channels).astype(float)
