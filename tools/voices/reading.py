"""Finds a spelling that the synthesiser reads as it should be read.

Kanji tell it where words begin and how they are accented, so every block keeps its kanji as long as they are read
right; a block that is read wrong is given in kana."""
import re, subprocess, tempfile
from dataclasses import dataclass
from functools import lru_cache
from itertools import groupby
from os.path import isdir

import phonemes
from lines import HERE, BadContent, hiragana, katakana, read_table

DICTIONARIES = ["/var/lib/mecab/dic/open-jtalk/naist-jdic", "/usr/local/lib/open_jtalk/dic"]
VOWELS = {vowel: "".join(row) for vowel, row in {
    "あ": "あかさたなはまやらわがざだばぱゃぁ", "い": "いきしちにひみりぎじびぴぃ", "う": "うくすつぬふむゆるぐずぶぷゅぅ",
    "え": "えけせてねへめれげぜでべぺぇ", "お": "おこそとのほもよろごぞどぼぽょぉ"}.items()}


# The synthesiser reads these otherwise, and has no accent for them in kana: words that sound the same.
SAME_SOUND = {("下", "した"): "舌", ("書き", "かき"): "描き", ("三朝", "みささ"): "ミササ"}
SAME_BEGINNING = {("開", "あ"): "空"}

# It knows no accent, or a wrong one, for these: words as long as they are, with the right one.
SAME_ACCENT = {(row["Word"], row["Sound"]): row["Like"] for row in read_table(HERE / "accents.tsv")}


@dataclass(frozen=True)
class Analysis:
    words: tuple    # (as written, as it will sound in hiragana)
    labels: tuple   # one a phoneme, for the synthesis


@dataclass(frozen=True)
class Spoken:
    text: str       # what the synthesiser is given
    labels: tuple
    in_kana: tuple  # blocks whose kanji it read wrong
    wrong: str      # what it still reads wrong, normally nothing


def dictionary():
    found = next(filter(isdir, DICTIONARIES), None)
    if not found:
        raise BadContent("No dictionary for Open JTalk found; install open-jtalk and open-jtalk-mecab-naist-jdic")
    return found


@lru_cache(maxsize=None)
def analyse(text, model):
    with tempfile.NamedTemporaryFile("r", encoding="utf-8") as trace:
        # Open JTalk shows its analysis only after it has spoken; at this speed that takes no time.
        done = subprocess.run(["open_jtalk", "-x", dictionary(), "-m", model, "-r", "50", "-ot", trace.name],
                              input=text + "\n", text=True, capture_output=True)
        if done.returncode:
            raise BadContent(f"Open JTalk finds nothing to say in '{text}'")
        words, _, rest = trace.read().partition("[Output label]")
    cells = [line.split(",") for line in words.split("\n") if line.count(",") > 8]
    labels = [line.split(" ")[2] for line in rest.split("\n\n")[0].strip().split("\n") if line.count(" ") == 2]
    return Analysis(tuple((c[0], hiragana(re.sub("[’、？]", "", c[9]))) for c in cells), tuple(labels))


def smooth(kana):
    """Spellings that sound alike become alike: づ and ず, おう and おー."""
    kana = re.sub("[^ぁ-ゖー]", "", kana).translate(str.maketrans("づぢを", "ずじお")).replace("いう", "ゆう")
    for vowel, row in VOWELS.items():
        longer = vowel + {"え": "い", "お": "う"}.get(vowel, "")
        kana = re.sub(f"(?<=[{row}])[{longer}]", "ー", kana)
    return kana


def punctuate(text):
    """Leaves the marks that the voice needs: one pause at a time, and whether somebody asks."""
    text = re.sub("[「」『』・]", "", text)
    text = re.sub("(?<!そう)(ですか|ますか|ましたか|でしたか|ませんか|ましょうか)。", r"\1？", text)
    text = re.sub("[。、！？…!.: ]+", lambda marks: "？" if "？" in marks[0] else "。" if "。" in marks[0] else "、", text)
    return re.sub("^[、。？]+|、+$", "", text)


def spellings(block):
    """The ways to write a block, best first: kanji, homophones, kana. A topic may also be followed by a pause."""
    if not block.sound:
        return [block.written]
    alike = [SAME_SOUND.get((block.written, block.sound), "")]
    alike += [other + block.written[1:] for (kanji, sound), other in SAME_BEGINNING.items()
              if block.written.startswith(kanji) and block.sound.startswith(sound)]
    pause = ["は、"] if (block.written, block.sound) == ("は", "わ") else []
    ways = [block.kanji, block.written, *alike, *pause, block.sound, katakana(block.sound)]
    return list(dict.fromkeys(filter(None, ways)))


def settle(blocks, model):
    """Takes the next spelling of one wrongly read block after the other, always the one that helps most."""
    ways = [spellings(block) for block in blocks]

    def attempt(taken):
        parts = [options[n] for options, n in zip(ways, taken)]
        analysis = analyse(punctuate("".join(parts)), model)
        return misread(blocks, parts, analysis.words), taken, parts, analysis

    bad, taken, parts, analysis = attempt((0,) * len(blocks))
    while bad:
        near = {n + step for n in bad for step in (-1, 0, 1)} & {n for n in range(len(ways)) if taken[n] + 1 < len(ways[n])}
        if not near:
            break
        steps = [attempt((*taken[:n], taken[n] + 1, *taken[n + 1:])) for n in sorted(near, key=lambda n: (n not in bad, n))]
        bad, taken, parts, analysis = min(steps, key=lambda step: len(step[0]))
    return Spoken(punctuate("".join(parts)), accented(blocks, parts, analysis.labels, model), tuple(in_kana(blocks, parts)),
                  fault(blocks, analysis))


def accented(blocks, parts, labels, model):
    """The sounds of these labels, with the accents of the words that the table names."""
    like = [SAME_ACCENT.get((block.kanji or block.written, block.sound), part) for block, part in zip(blocks, parts)]
    if like == parts:
        return labels
    morae, others = by_mora(labels), by_mora(analyse(punctuate("".join(like)), model).labels)
    if len(morae) != len(others):
        return labels
    return tuple(f"{label.partition('/A:')[0]}/A:{other}" for (_, mora), (other, _) in zip(morae, others) for label in mora)


def by_mora(labels):
    """All sounds of a mora have the same description after their names."""
    return [(place, list(mora)) for place, mora in groupby(labels, lambda label: label.partition("/A:")[2])]


def in_kana(blocks, parts):
    return (block.written for block, part in zip(blocks, parts)
            if part not in (block.written, block.kanji) and block.written != block.sound)


def fault(blocks, analysis):
    wanted = phonemes.of_reading("".join(block.sound for block in blocks))
    heard = phonemes.of_labels(analysis.labels)
    return "" if phonemes.smooth(wanted) == phonemes.smooth(heard) else " ".join(heard)


def misread(blocks, parts, words):
    """The blocks that sound wrong. Blocks and the synthesiser's words are compared wherever both end together."""
    bad, span, wanted, written, heard, read = [], [], "", "", "", ""
    words = iter([(w, s) for w, s in words if s])
    for place, (block, part) in enumerate(zip(blocks, parts)):
        if not block.sound:
            continue
        span, wanted, written = span + [place], wanted + block.sound, written + part.rstrip("、")
        while len(read) < len(written) and (word := next(words, None)):
            read, heard = read + word[0], heard + word[1]
        if len(read) == len(written):
            if smooth(wanted) != smooth(heard):
                bad += span
            span, wanted, written, heard, read = [], "", "", "", ""
    return bad + (span if smooth(wanted) != smooth(heard) or not read else [])
