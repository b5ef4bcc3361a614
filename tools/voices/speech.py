"""Speaks labels with the HTS engine, and makes every clip equally loud, without silence around it."""
import ctypes, math, re
from array import array
from ctypes import byref, c_char, c_char_p, c_double, c_size_t, c_void_p
from dataclasses import dataclass
from itertools import accumulate
from statistics import median

import phonemes
from lines import BadContent

RATE = 48000
FRAME = RATE // 200              # 5 ms, the step of the engine
F0 = 1                           # its stream of pitches, as logarithms
HALF_TONE = math.log(2) / 12
VOWELS = "a", "i", "u", "e", "o", "N"
ALPHA = 0.55                     # frequency warping of these voices at 48 kHz; more makes a larger throat
VOICED = {"F": 0.5, "M": 0.3}    # how sure the model must be that a sound has a voice
VOICED_QUESTION = 0.05           # the male voice whispers its endings, where a question is heard
TONE = {"F": (), "M": ((1100, 9), (7000, -6))}   # decibels above these Hertz; the male voice was recorded through a door
PACE = {"angry": 1.25, "sad": 1.2, "shy": 1.25}   # these moods were recorded more slowly than the others
ACCENT = 2.0                     # half tones by which accented morae stand out more than in the melody of the model
COMPASS = -5, 7                  # half tones below and above the speaker's middle
QUESTION = -1, 7                 # half tones from the speaker's middle, over the last vowel
QUESTION_FRAMES = 30             # the shortest last vowel of a question
SHORTEST_N = 16                  # frames of ん at full speed; the female voices have half of it
HELD = 1.3                       # in slow speech consonants grow by no more than this
LONGEST_STOP = 18                # frames; a longer silence is heard as っ, and a longer っ as a pause
GLIDE = 6                        # frames of the よ in びょ at full speed
CLEAR, CLEARER = 0.2, 25         # the least peak of a consonant beside its vowel, and the most to make it louder by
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
        self.voiced, self.tone = VOICED[sex], TONE[sex]
        self.hts, self.c = library("libHTSEngine.so.1"), ctypes.CDLL(None)
        self.hts.HTS_Engine_get_state_mean.restype = c_double
        self.hts.HTS_Engine_get_nstate.restype = self.hts.HTS_Engine_get_state_duration.restype = c_size_t
        self.c.open_memstream.restype = c_void_p
        self.self = ctypes.create_string_buffer(8192)     # an HTS_Engine needs less than a tenth of this
        self.hts.HTS_Engine_initialize(self.self)
        if not self.hts.HTS_Engine_load(self.self, (c_char_p * 1)(model.encode()), c_size_t(1)):
            raise BadContent(f"{model} cannot be loaded as a voice")
        self.states = self.hts.HTS_Engine_get_nstate(self.self)
        self.hts.HTS_Engine_set_volume(self.self, c_double(-9))   # headroom; the level is set later

    def lengths(self, labels, speed):
        """Frames of every sound, as the model has them."""
        self.begin(labels, speed)
        lengths = [sum(self.state_frames(place)) for place in range(len(labels))]
        self.hts.HTS_Engine_refresh(self.self)
        return lengths

    def melody(self, labels):
        """The logarithm of the pitch of every sound; consonants have that of their vowel."""
        self.begin(labels, 1)
        pitches, following = [], 0
        for place, sound in reversed(list(enumerate(phonemes.of_labels(labels)))):
            if sound in VOWELS or not following:
                first = place * self.states
                following = median(self.hts.HTS_Engine_get_state_mean(self.self, c_size_t(F0), c_size_t(n), c_size_t(0))
                                   for n in range(first, first + self.states))
            pitches.insert(0, following)
        self.hts.HTS_Engine_refresh(self.self)
        return pitches

    def speak(self, labels, lengths, pitches, throat, voiced=None):
        """16-bit samples: every sound with its length in frames, every state with the logarithm of its pitch."""
        self.hts.HTS_Engine_set_alpha(self.self, c_double(throat))
        self.hts.HTS_Engine_set_msd_threshold(self.self, c_size_t(F0), c_double(voiced or self.voiced))
        self.begin(timed(labels, lengths), 1, timed=True)
        self.sing(pitches, [frames for place in range(len(labels)) for frames in self.state_frames(place)])
        self.hts.HTS_Engine_generate_parameter_sequence(self.self)
        self.hts.HTS_Engine_generate_sample_sequence(self.self)
        samples = self.generated()
        self.hts.HTS_Engine_refresh(self.self)
        for hertz, decibels in self.tone:
            samples = shelved(samples, hertz, decibels)
        return samples

    def begin(self, labels, speed, timed=False):
        self.hts.HTS_Engine_set_phoneme_alignment_flag(self.self, c_char(timed))
        self.hts.HTS_Engine_set_speed(self.self, c_double(speed))
        lines = (c_char_p * len(labels))(*(label.encode() for label in labels))
        if not self.hts.HTS_Engine_generate_state_sequence_from_strings(self.self, lines, c_size_t(len(labels))):
            raise BadContent("The HTS engine did not accept the labels of Open JTalk")

    def state_frames(self, place):
        first = place * self.states
        return [self.hts.HTS_Engine_get_state_duration(self.self, c_size_t(n)) for n in range(first, first + self.states)]

    def sing(self, pitches, frames):
        for state, pitch in enumerate(pitches):
            before, after = max(0, state - 1), min(len(pitches) - 1, state + 1)
            slope = (pitches[after] - pitches[before]) / max(1, frames[state] + (frames[before] + frames[after]) / 2)
            for order, mean in enumerate((pitch, slope, 0)):
                self.hts.HTS_Engine_set_state_mean(self.self, c_size_t(F0), c_size_t(state), c_size_t(order), c_double(mean))

    def generated(self):
        data, size = c_void_p(), c_size_t()
        stream = c_void_p(self.c.open_memstream(byref(data), byref(size)))
        self.hts.HTS_Engine_save_generated_speech(self.self, stream)
        self.c.fclose(stream)
        samples = array("h", ctypes.string_at(data, size.value))
        self.c.free(data)
        return samples


def timed(labels, lengths):
    ends = list(accumulate(lengths))
    return [f"{(end - length) * 50000} {end * 50000} {label}" for label, length, end in zip(labels, lengths, ends)]


class Speaker:
    """A voice that speaks with the melody of another one: the female models let the pitch fall a mora too late."""

    def __init__(self, voice, singer):
        self.voice, self.singer = voice, singer

    def speak(self, labels, pitch, speed):
        """Single vowels come out too short to be understood, and some particles very long: then it tries again."""
        speech = self.attempt(labels, pitch, speed)
        heard = (len(speech.samples) - LEAD - TAIL) / RATE
        if heard < SHORTEST and speed > 0.05:
            return self.speak(labels, pitch, speed * 0.7)
        if heard > LONGEST * phonemes.morae(labels) and "pau" not in phonemes.of_labels(labels):
            return self.speak(labels, pitch, speed * 1.3)
        return speech

    def attempt(self, labels, pitch, speed):
        asking = question_ends(labels)
        lengths = self.lengths(labels, speed, asking)
        middle = middle_of(labels, self.voice.melody(labels)) + math.log(pitch)
        wanted = labels, lengths, self.pitches(labels, middle, asking), ALPHA - 0.05 * math.log2(pitch)
        samples = self.voice.speak(*wanted)
        if asking:
            samples = with_sounds(samples, self.voice.speak(*wanted, voiced=VOICED_QUESTION), lengths, asking)
        samples = hushed(pronounced(samples, labels, lengths), labels, lengths)
        return Speech(*trimmed(samples, lengths), math.exp(middle))

    def lengths(self, labels, speed, asking):
        """Slow speech has longer vowels. The engine would rather hold some consonants for half a second."""
        lengths, usual, sounds = self.voice.lengths(labels, speed), self.voice.lengths(labels, 1), phonemes.of_labels(labels)
        for place, sound in enumerate(sounds):
            least = SHORTEST_N / speed if sound == "N" else QUESTION_FRAMES if place in asking else 0
            most = lengths[place] if sound in (*VOWELS, "pau", "sil") else usual[place] * HELD
            most = min(most, LONGEST_STOP) if sound in phonemes.STOPS else most
            lengths[place] = round(max(min(lengths[place], most), least))
        for place in phonemes.glides(labels):
            lengths[place:place + 2] = self.voice.states, round(GLIDE / speed)
        return lengths

    def pitches(self, labels, middle, asking):
        """The logarithm of the pitch of every state."""
        melody = self.singer.melody(labels)
        usual, pitches = middle_of(labels, melody), []
        for place, label in enumerate(labels):
            tone = (melody[place] - usual) / HALF_TONE + ACCENT * accent(label)
            low, high = QUESTION if place in asking else [max(COMPASS[0], min(COMPASS[1], tone))] * 2
            pitches += [middle + HALF_TONE * (low + (high - low) * n / (self.voice.states - 1)) for n in range(self.voice.states)]
        return pitches


def middle_of(labels, melody):
    vowels = [pitch for pitch, sound in zip(melody, phonemes.of_labels(labels)) if sound in VOWELS]
    return sum(vowels) / max(1, len(vowels))


def accent(label):
    """1 in high morae, -1 in low ones, 0 in silence. The first mora is low, unless the pitch falls after it."""
    mora, phrase = re.search(r"/A:-?\d+\+(\d+)\+", label), re.search(r"/F:(\d+)_(\d+)#", label)
    if not mora or not phrase:
        return 0
    place, (size, fall) = int(mora[1]), map(int, phrase.groups())
    return 1 if (place > 1 or fall == 1 < size) and place <= fall else -1


def question_ends(labels):
    """Places of the last sounds before a pause in phrases that ask."""
    sounds = phonemes.of_labels(labels)
    return [n for n, label in enumerate(labels[:-1])
            if re.search(r"/F:\d+_\d+#1_", label) and sounds[n + 1] in ("pau", "sil")]


def shelved(samples, hertz, decibels):
    """Everything above this pitch louder, or softer: a high shelf with a slope of 1."""
    gain, turn = 10 ** (decibels / 40), math.tau * hertz / RATE
    cos, slope = math.cos(turn), math.sin(turn) * math.sqrt(2 * gain)
    more, less = gain + 1, gain - 1
    whole = more - less * cos + slope
    b0, b1, b2 = (gain * part / whole for part in (more + less * cos + slope, -2 * (less + more * cos), more + less * cos - slope))
    a1, a2 = 2 * (less - more * cos) / whole, (more - less * cos - slope) / whole
    x1 = x2 = y1 = y2 = 0.0
    result = array("h")
    for x in samples:
        y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2
        x2, x1, y2, y1 = x1, x, y1, y
        result.append(round(max(-32767, min(32767, y))))
    return result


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


@dataclass(frozen=True)
class Speech:
    samples: array
    sounds: tuple      # where each sound begins and ends
    middle: float      # Hertz


def hushed(samples, labels, lengths):
    """Without the hiss that the male voice recorded in its pauses."""
    for sound, length, end in zip(phonemes.of_labels(labels), lengths, accumulate(lengths)):
        if sound in ("sil", "pau"):
            start, last = (end - length) * FRAME, end * FRAME - FADE_IN
            first = min(last, start + FADE_OUT) if start else 0
            for n in range(start, first):
                samples[n] = round(samples[n] * (first - n) / FADE_OUT)
            samples[first:last] = array("h", bytes(2 * (last - first)))
    return samples


def trimmed(samples, lengths):
    """Without the silence around it, and with pauses no longer than a breath; and where every sound is then."""
    floor = SILENCE * max(map(abs, samples))
    loud = [n for n in range(0, len(samples), FRAME) if max(map(abs, samples[n:n + FRAME])) > floor]
    parts = [max(0, loud[0] - LEAD)]
    for before, after in zip(loud, loud[1:]):
        if after - before > PAUSE:
            parts += [before + PAUSE * 2 // 3, after - PAUSE // 3]
    parts = list(zip(parts[::2], [*parts[1::2], loud[-1] + FRAME + TAIL]))
    spoken = array("h")
    for start, end in parts:
        spoken += samples[start:end]
    ends = [sum(max(0, min(end, place * FRAME) - start) for start, end in parts) for place in accumulate(lengths, initial=0)]
    return spoken, tuple(zip(ends, ends[1:]))


def with_sounds(samples, others, lengths, places):
    """Some sounds of another rendering of the same."""
    for place in places:
        start, end = (sum(lengths[:n]) * FRAME for n in (place, place + 1))
        for n in range(start, end):
            share = min(1, (n - start) / FRAME, (end - n) / FRAME)
            samples[n] = round(samples[n] + share * (others[n] - samples[n]))
    return samples


def pronounced(samples, labels, lengths):
    """With consonants that can be heard: these voices swallow many a こ, ふ and ほ."""
    spans, sounds = list(zip(accumulate(lengths, initial=0), accumulate(lengths))), phonemes.of_labels(labels)
    for sound, after, (first, last), (_, end) in zip(sounds, sounds[1:], spans, spans[1:]):
        if sound in (*VOWELS, "sil", "pau") or after not in VOWELS or last - first < 2:
            continue
        said, vowel = (max(map(abs, samples[start * FRAME:stop * FRAME])) for start, stop in ((first, last - 1), (last, end)))
        gain = min(CLEARER, CLEAR * vowel / max(1, said))
        if gain > 1:
            for n in range(first * FRAME, last * FRAME):
                share = min(1, n / FRAME - first, (last - n / FRAME) / 2)
                samples[n] = max(-32767, min(32767, round(samples[n] * (1 + (gain - 1) * share))))
    return samples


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
