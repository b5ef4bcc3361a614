"""Speaks labels with the HTS engine, and makes every clip equally loud, without silence around it."""
import ctypes, math, re
from array import array
from ctypes import byref, c_char_p, c_double, c_size_t, c_void_p

import phonemes
from lines import BadContent

RATE = 48000
FRAME = RATE // 200              # 5 ms, the step of the engine
F0 = 1                           # its stream of pitches, as logarithms
HALF_TONE = math.log(2) / 12
ALPHA = 0.55                     # frequency warping of these voices at 48 kHz; more makes a larger throat
RISE = {"F": 4, "M": 10}          # half tones by which the model of a question rises; the male voice resists
VOICED = {"F": 0.5, "M": 0.3}    # the male voice whispers its endings, where a question is heard
PACE = {"angry": 1.25, "sad": 1.2, "shy": 1.25}   # these moods were recorded more slowly than the others
SHORTEST, LONGEST = 0.22, 0.45   # seconds of a whole clip, and of each mora in it
HISS = 0.5                       # the loudest し or ち, beside the loudest vowel
LOUDNESS = -19.0                 # LUFS
KNEE, ROOM = 0.5, 0.25           # samples above the knee are rounded off and stay below knee + room
SILENCE = 0.01                   # of the highest sample; the engine's own silence is below it, every consonant above
LEAD, TAIL, FADE_IN, FADE_OUT, PAUSE = (RATE * ms // 1000 for ms in (20, 60, 5, 40, 420))


def library(name):
    try:
        return ctypes.CDLL(name)
    except OSError as error:
        raise BadContent(f"{name} is missing ({error}); the packages open-jtalk and opus-tools bring it") from error


class Engine:
    """One loaded voice, female or male."""

    def __init__(self, model, sex):
        self.rise = RISE[sex] * HALF_TONE
        self.hts, self.c = library("libHTSEngine.so.1"), ctypes.CDLL(None)
        self.hts.HTS_Engine_get_state_mean.restype = c_double
        self.hts.HTS_Engine_get_nstate.restype = self.hts.HTS_Engine_get_state_duration.restype = c_size_t
        self.c.open_memstream.restype = c_void_p
        self.self = ctypes.create_string_buffer(8192)     # an HTS_Engine needs less than a tenth of this
        self.hts.HTS_Engine_initialize(self.self)
        if not self.hts.HTS_Engine_load(self.self, (c_char_p * 1)(model.encode()), c_size_t(1)):
            raise BadContent(f"{model} cannot be loaded as a voice")
        self.hts.HTS_Engine_set_msd_threshold(self.self, c_size_t(F0), c_double(VOICED[sex]))
        self.hts.HTS_Engine_set_volume(self.self, c_double(-9))   # headroom; the level is set later

    def speak(self, labels, pitch, speed):
        """Single vowels come out too short to be understood, and some particles very long: then it tries again."""
        samples = trimmed(self.samples(labels, pitch, speed))
        heard = (len(samples) - LEAD - TAIL) / RATE
        if heard < SHORTEST and speed > 0.05:
            return self.speak(labels, pitch, speed * 0.7)
        if heard > LONGEST * phonemes.morae(labels) and "pau" not in phonemes.of_labels(labels):
            return self.speak(labels, pitch, speed * 1.3)
        return samples

    def samples(self, labels, pitch, speed):
        """16-bit samples. A question, marked in its labels, ends on a rising vowel."""
        self.hts.HTS_Engine_set_alpha(self.self, c_double(ALPHA - 0.05 * math.log2(pitch)))
        self.hts.HTS_Engine_set_speed(self.self, c_double(speed))
        self.hts.HTS_Engine_add_half_tone(self.self, c_double(12 * math.log2(pitch)))
        lines = (c_char_p * len(labels))(*(label.encode() for label in labels))
        if not self.hts.HTS_Engine_generate_state_sequence_from_strings(self.self, lines, c_size_t(len(labels))):
            raise BadContent("The HTS engine did not accept the labels of Open JTalk")
        self.raise_questions(labels)
        self.hts.HTS_Engine_generate_parameter_sequence(self.self)
        self.hts.HTS_Engine_generate_sample_sequence(self.self)
        samples = self.generated()
        self.hts.HTS_Engine_refresh(self.self)
        return samples

    def frames(self, place):
        """The length of one sound."""
        states = self.hts.HTS_Engine_get_nstate(self.self)
        return sum(self.hts.HTS_Engine_get_state_duration(self.self, c_size_t(place * states + n)) for n in range(states))

    def raise_questions(self, labels):
        """These voices have never learnt to ask: here the last vowel of a question goes up."""
        states = self.hts.HTS_Engine_get_nstate(self.self)
        for place in question_ends(labels):
            slope = self.rise / self.frames(place)
            for n in range(states):
                self.change_pitch(place * states + n, self.rise * n / (states - 1), slope)

    def change_pitch(self, state, rise, slope):
        state, mean, delta = c_size_t(state), c_size_t(0), c_size_t(1)
        pitch = self.hts.HTS_Engine_get_state_mean(self.self, c_size_t(F0), state, mean)
        self.hts.HTS_Engine_set_state_mean(self.self, c_size_t(F0), state, mean, c_double(pitch + rise))
        self.hts.HTS_Engine_set_state_mean(self.self, c_size_t(F0), state, delta, c_double(slope))

    def generated(self):
        data, size = c_void_p(), c_size_t()
        stream = c_void_p(self.c.open_memstream(byref(data), byref(size)))
        self.hts.HTS_Engine_save_generated_speech(self.self, stream)
        self.c.fclose(stream)
        samples = array("h", ctypes.string_at(data, size.value))
        self.c.free(data)
        return samples


def question_ends(labels):
    """Places of the last sounds before a pause in phrases that ask."""
    sounds = phonemes.of_labels(labels)
    return [n for n, label in enumerate(labels[:-1])
            if re.search(r"/F:\d+_\d+#1_", label) and sounds[n + 1] in ("pau", "sil")]


def weighted(samples):
    """K-weighting of ITU-R BS.1770 at 48 kHz: roughly how the ear hears it."""
    x1 = x2 = y1 = y2 = z1 = z2 = 0.0
    for x in samples:
        y = 1.53512485958697 * x - 2.69169618940638 * x1 + 1.19839281085285 * x2 + 1.69065929318241 * y1 - 0.73248077421585 * y2
        z = y - 2 * y1 + y2 + 1.99004745483398 * z1 - 0.99007225036621 * z2
        x2, x1, y2, y1, z2, z1 = x1, x, y1, y, z1, z
        yield z


def loudness(samples):
    """LUFS of what is spoken; pauses do not count."""
    heard, size = [z * z for z in weighted(samples)], RATE // 20
    blocks = [sum(heard[n:n + size]) / size / 32768 ** 2 for n in range(0, max(1, len(heard) - size // 2), size)]
    gate = sum(blocks) / len(blocks) / 10
    spoken = [block for block in blocks if block >= gate]
    return -0.691 + 10 * math.log10(sum(spoken) / len(spoken) + 1e-12)


def trimmed(samples):
    """Without the silence around it, and with pauses no longer than a breath."""
    floor = SILENCE * max(map(abs, samples))
    loud = [n for n in range(0, len(samples), FRAME) if max(map(abs, samples[n:n + FRAME])) > floor]
    spoken, start = array("h"), max(0, loud[0] - LEAD)
    for before, after in zip(loud, loud[1:]):
        if after - before > PAUSE:
            spoken += samples[start:before + PAUSE * 2 // 3]
            start = after - PAUSE // 3
    return spoken + samples[start:loud[-1] + FRAME + TAIL]


def softened(samples):
    """In these voices some し and ち hiss louder than any vowel."""
    frames = [samples[n:n + FRAME] for n in range(0, len(samples), FRAME)]
    peaks, hissing = [max(map(abs, frame)) for frame in frames], [hisses(frame) for frame in frames]
    most = HISS * max((peak for peak, hiss in zip(peaks, hissing) if not hiss), default=0)
    gains = [most / peak if hiss and peak > most > 0 else 1 for peak, hiss in zip(peaks, hissing)]
    soft = array("h")
    for frame, before, gain in zip(frames, [1, *gains], gains):
        soft += frame if before == gain == 1 else array("h", (
            round(sample * (before + (gain - before) * min(1, n * 4 / FRAME))) for n, sample in enumerate(frame)))
    return soft


def hisses(frame):
    """The noise of a consonant crosses zero more than 9000 times a second, a vowel never."""
    return sum((a < 0) != (b < 0) for a, b in zip(frame, frame[1:])) * RATE > 9000 * len(frame)


def limited(sample):
    over = abs(sample) - KNEE
    return sample if over <= 0 else math.copysign(KNEE + ROOM * math.tanh(over / ROOM), sample)


def finished(samples):
    """As loud as all others, fading in and out."""
    samples = softened(samples)
    gain = 10 ** ((LOUDNESS - loudness(samples)) / 20) / 32768
    limit = limited if max(map(abs, samples)) * gain > KNEE else float
    samples = array("h", (round(32767 * limit(s * gain)) for s in samples))
    for n in range(min(FADE_IN, len(samples))):
        samples[n] = samples[n] * n // FADE_IN
    for n in range(min(FADE_OUT, len(samples))):
        samples[-1 - n] = samples[-1 - n] * n // FADE_OUT
    return samples
