"""The sounds of a kana reading, to compare with those that the synthesiser is about to make."""
import re

from lines import CONSONANTS

IRREGULAR = {"ず": "z u", "し": "sh i", "ち": "ch i", "つ": "ts u", "ふ": "f u", "じ": "j i", "ぢ": "j i", "づ": "z u", "を": "o",
             "ん": "N", "っ": "cl", "てぃ": "t i", "でぃ": "d i", "うぃ": "w i", "うぇ": "w e", "うぉ": "w o"}
BEFORE_SMALL_KANA = {"き": "ky", "ぎ": "gy", "し": "sh", "じ": "j", "ぢ": "j", "ち": "ch", "に": "ny", "ひ": "hy", "び": "by",
                     "ぴ": "py", "み": "my", "り": "ry", "ふ": "f"}
STOPS = "k", "ky", "t", "ts", "ch", "p", "py", "g", "gy", "cl"
HISSING = "sh", "ch", "ts"
SMALL = {"ゃ": "a", "ゅ": "u", "ょ": "o", "ぁ": "a", "ぃ": "i", "ぇ": "e", "ぉ": "o"}


def table():
    sounds = {kana: f"{consonant} {vowel}".strip()
              for consonant, row in CONSONANTS.items() for vowel, kana in zip("aiueo", row) if kana != "_"}
    sounds |= {kana + small: f"{consonant} {vowel}"
               for kana, consonant in BEFORE_SMALL_KANA.items() for small, vowel in SMALL.items()}
    return sounds | {small: vowel for small, vowel in SMALL.items()} | IRREGULAR


SOUNDS = table()


def of_reading(kana):
    sounds = []
    for mora in re.findall("[ぁ-ゖ][ゃゅょぁぃぇぉ]|.", kana):
        for part in [mora] if mora in SOUNDS else mora:
            last = next((s for s in reversed(sounds) if s in "aiueo"), "")
            sounds += [last] if part == "ー" and last else SOUNDS.get(part, "?" + part).split()
    return sounds


def of_labels(labels):
    return [re.search(r"-(\w+)\+", label)[1] for label in labels]


def in_parts(labels):
    """The female models take びょ for ぼ and みゃ for ま, and know no よ beside a consonant: between them belongs a short い."""
    sounds = [(part, label.partition("/A:")[2]) for sound, label in zip(aloud(of_labels(labels)), labels)
              for part in ([sound[0], "i", "y"] if sound in ("by", "my", "py", "ry") else [sound])]
    names = ["xx", "xx", *(name for name, _ in sounds), "xx", "xx"]
    return tuple("{}^{}-{}+{}={}/A:".format(*names[n:n + 5]) + rest for n, (_, rest) in enumerate(sounds))


def aloud(sounds):
    """The whispered vowels of くつ and ひと are nothing but silence in these voices, longer than a っ. した keeps its hiss."""
    return [sound.lower() if sound in ("I", "U") and before not in HISSING and after in STOPS else sound
            for before, sound, after in zip(["", *sounds], sounds, [*sounds[1:], ""])]


def glides(labels):
    """Places of the い that in_parts has put into a mora."""
    return [n for n, (label, after) in enumerate(zip(labels, labels[1:]))
            if of_labels([label, after]) == ["i", "y"] and label.partition("/A:")[2] == after.partition("/A:")[2]]


def smooth(sounds):
    """Long vowels and voiceless ones count as the plain ones; 言う may sound like ゆう."""
    text = " " + " ".join(s.lower() if s in "AIUEO" else s for s in sounds if s not in ("sil", "pau")) + " "
    for short, long in ((" e i ", " e e "), (" i u ", " y u u "), (" o u ", " o o ")):
        while short in text:
            text = text.replace(short, long)
    return text


def morae(labels):
    return sum(sound in ("N", "cl") or sound.lower() in "aiueo" for sound in of_labels(labels)) - len(glides(labels))
