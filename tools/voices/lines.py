"""What there is to say: every line of the tables and talks, its clip's key and who speaks it."""
import csv, hashlib, re, unicodedata
from dataclasses import dataclass
from pathlib import Path

HERE = Path(__file__).resolve().parent

CONSONANTS = {"": "あいうえお", "k": "かきくけこ", "s": "さしすせそ", "t": "たちつてと", "n": "なにぬねの",
              "h": "はひふへほ", "m": "まみむめも", "y": "や_ゆ_よ", "r": "らりるれろ", "w": "わ___を",
              "g": "がぎぐげご", "z": "ざ__ぜぞ", "d": "だぢづでど", "b": "ばびぶべぼ", "p": "ぱぴぷぺぽ"}
HEPBURN = {"si": "shi", "ti": "chi", "tu": "tsu", "hu": "fu"}
GLIDES = {"ky": "き", "gy": "ぎ", "sh": "し", "j": "じ", "ch": "ち", "dy": "ぢ", "ny": "に", "hy": "ひ", "by": "び",
          "py": "ぴ", "my": "み", "ry": "り"}

# Column of verbs.tsv and of adjectives.tsv for each form's tag.
FORMS = """
bv          NonpastPolitePositive        -
ba          -                            PresentPolitePositive
z           Dictionary                   Dictionary
pl          NonpastPlainPositive         PresentPlainPositive
cv          NonpastPoliteNegative        -
ca          -                            PresentPoliteNegative
mashou      VolitionalPolitePositive     -
mashita     PastPolitePositive           PastPolitePositive
stem        Stem                         Stem
na          -                            Noun
te          Te                           Te
nai         NonpastPlainNegative         PresentPlainNegative
naidesu     NonpastPoliteNegativeCasual  PresentPoliteNegativeCasual
janai       NonpastPlainNegativeColl     PresentPlainNegativeColl
janaidesu   NonpastPoliteNegativeColl    PresentPoliteNegativeCasualColl
jaarimasen  NonpastFormalNegativeColl    PresentPoliteNegativeColl
ta          PastPlainPositive            PastPlainPositive
"""

PARTICLES = {"K00011": "わ", "K00040": "え", "K00039": "お"}
# は and へ are also particles inside these; everywhere else they are read as they are written.
INNER_PARTICLES = [(r"^は$|(?<=^こんにち)は|(?<=^こんばん)は|(?<=^また)は$|(?<=で)は(?=$|あり|な|ござ)", "わ"),
                   (r"(?<=こちら)へ$|(?<=そちら)へ$", "え")]

# Names that the player chooses cannot be spoken; さん and what stands before it becomes one of these.
NAMES = {"#PLAYER": "お客[きゃく]さん", "#RIVAL": "むすめ"}

LINK, MARKS = re.compile(r"~(\w):(\w*)~"), re.compile(r"~\w:\w*~|\*\w*\*|\{\w*\}|[$`]")
PUNCTUATION = re.compile(r"^[！。、:!「」・？『』. …\s]*$")


class BadContent(Exception):
    """Content that cannot be spoken; the message says where it is and what to do."""


@dataclass(frozen=True)
class Block:
    """A word or mark: as written, as it sounds in hiragana (particles わ え お), and its kanji if it is kept in kana."""
    written: str
    sound: str = ""
    kanji: str = ""


@dataclass(frozen=True)
class Voice:
    sex: str
    mood: str = "calm"
    pitch: float = 1.0
    speed: float = 1.0

    @classmethod
    def parse(cls, text, speed=1.0):
        """“F happy 1.1” or “M 0.9”: sex, mood, pitch."""
        match = re.fullmatch(r"([FM])(?: (calm|happy|sad|angry|shy))?(?: ([\d.]+))?", text.strip())
        if not match:
            raise BadContent(f"'{text}' is no voice; write F or M, then a mood and a pitch if needed: F happy 1.1")
        return cls(match[1], match[2] or "calm", float(match[3] or 1), speed)

    def __str__(self):
        return f"{self.sex} {self.mood} {self.pitch:g} ×{self.speed:g}"


@dataclass(frozen=True)
class Line:
    key: str
    pack: str
    blocks: tuple
    voice: Voice

    def stamp(self, recipe):
        """Changes when the clip has to be rendered again."""
        said = "|".join(f"{b.written}/{b.sound}/{b.kanji}" for b in self.blocks)
        return hashlib.sha1(f"{recipe} {self.voice} {said}".encode()).hexdigest()[:12]


# People who learn hear a little slower; the synthesiser's own speed is that of the evening news.
KANA_VOICE = Voice("F", pitch=0.7, speed=0.6)
WORD_VOICE = Voice("F", pitch=0.7, speed=0.6)
SENTENCE_VOICE = Voice("F", pitch=0.7, speed=0.62)
TALK_SPEED = 0.85
FIRST_TALK_SPEED = 0.7
SENTENCES_A_PACK = 100
FIRST_PLACES = {"introduction", "plane", "airport", "takamatsu", "ritsurin", "konpira", "marugame", "thanksLane"}


def read_table(path):
    with open(path, encoding="utf-8", newline="") as file:
        return list(csv.DictReader(file, delimiter="\t", quoting=csv.QUOTE_NONE))


def without_furigana(text):
    return re.sub(r"\[[^\]]*\]", "", text)


def is_kanji(character):
    return "\u3400" <= character <= "\u9fff" or character == "々"


def hiragana(text):
    return "".join(chr(ord(c) - 0x60) if "ァ" <= c <= "ヶ" else c for c in text)


def katakana(text):
    return "".join(chr(ord(c) + 0x60) if "ぁ" <= c <= "ゖ" else c for c in text)


def vowel_of(kana):
    """Whoever spells デパート says で, ぱ, あ, と: alone, the long mark is the vowel before it."""
    return dict(zip("AIUEO", "アイウエオ"))[unicodedata.name(kana[-1])[-1]]


def sound_of(text):
    """How a text in furigana notation sounds. Only its own kana can hold a particle, not its furigana."""
    if "[" not in text:
        for pattern, spoken in INNER_PARTICLES:
            text = re.sub(pattern, spoken, text)
    else:
        text = re.sub(r"(?<=で)は(?=あり|な)", "わ", text)
    kana = "".join(a or b for a, b in re.findall(r"\[([^\]]*)\]|([^\[\]])", text) if a or not is_kanji(b))
    return hiragana(kana).replace("を", "お")


class Tables:
    def __init__(self, folder):
        self.folder = Path(folder)
        self.words = {row["Key"]: row for row in self.read("words")}

    def read(self, name):
        """A table may lie in one file or in parts: sentences.tsv or sentences-….tsv."""
        whole = self.folder / f"{name}.tsv"
        files = [whole] if whole.exists() else sorted(self.folder.glob(f"{name}-*.tsv"))
        if not files:
            raise BadContent(f"{whole} is missing; name the folder of the tables with --tables")
        return [row for file in files for row in read_table(file)]

    def block(self, text, key=""):
        written = without_furigana(text)
        return Block(written, PARTICLES.get(key) or sound_of(text), self.kanji_spelling(written, key))

    def kanji_spelling(self, written, key):
        """ねました, taught in kana, is 寝ました: the synthesiser knows the accent of words by their kanji."""
        row = self.words.get(key[:6], {})
        kanji = without_furigana(row.get("KanjiWord") or "")
        if not kanji or row["Category"] == "expression":
            return ""
        word, same = row["Word"], 0
        while same < min(len(word), len(kanji)) and word[-1 - same] == kanji[-1 - same]:
            same += 1
        stem, kanji_stem = word[:len(word) - same], kanji[:len(kanji) - same]
        return kanji_stem + written[len(stem):] if stem and written.startswith(stem) else ""

    def blocks(self, sentence):
        """The blocks of a sentence in the annotated notation, without decoys and without the name of who speaks."""
        spoken = []
        for raw in sentence.replace("$", "").replace("<br>", "、").split("|"):
            text = MARKS.sub("", raw)
            if PUNCTUATION.match(text):
                spoken.append(Block(text.strip()))
            elif text == "ー":
                spoken.append(self.block(vowel_of(next(b.sound for b in reversed(spoken) if b.sound))))
            elif text == "さん" and spoken and spoken[-1].written in NAMES:
                spoken[-1] = self.block(NAMES[spoken[-1].written])
            elif not text.endswith("：") and not re.match(r"\*(?!\w*\*)", raw):
                link = LINK.search(raw)
                spoken.append(self.block(text, link[2] if link else ""))
        return tuple(self.nameless(block, first=not place) for place, block in enumerate(spoken))

    def nameless(self, block, first):
        """“I am NAME” becomes “it is me”, “my name is NAME” leaves a gap for the name."""
        return block if block.written not in NAMES else self.block("私[わたし]") if first else Block("、")


def kana_lines():
    kana = {"n": "ん", "ji": "じ"}
    for consonant, row in CONSONANTS.items():
        for vowel, sign in zip("aiueo", row):
            if sign != "_":
                kana[HEPBURN.get(consonant + vowel, consonant + vowel)] = sign
    for consonant, sign in GLIDES.items():
        kana |= {consonant + vowel: sign + small for vowel, small in zip("auo", "ゃゅょ")}
    for romaji, sign in kana.items():
        sound = sign.translate(str.maketrans("ぢづを", "じずお"))
        yield Line(f"Kana/{romaji}", "kana", (Block(katakana(sound), sound),), KANA_VOICE)


def word_lines(tables):
    """Words that have forms are spoken by these; an equivalent word without * shares the clip of the other one."""
    for key, row in tables.words.items():
        equivalent = row["EquivalentWord"]
        if not row["Conjugation"] and (not equivalent or equivalent.startswith("*")):
            parts = [tables.block(part, key) for part in re.split(r"[/・～]", row["Furigana"] or row["Word"]) if part]
            blocks = [b for part in parts for b in (Block("、"), part)][1:]
            yield Line(f"Words/{key}", "words", tuple(blocks), WORD_VOICE)


def form_lines(tables):
    for folder, table, column in (("Verbs", "verbs", 1), ("Adjectives", "adjectives", 2)):
        for row in tables.read(table):
            for form in FORMS.strip().splitlines():
                tag, *columns = form.split()
                cell = row.get(columns[column - 1]) or "N/A"
                if cell != "N/A":
                    block = tables.block(with_stem(cell, row["Furigana"]), row["Key"])
                    yield Line(f"{folder}/{row['Key']}{tag}", "forms", (block,), WORD_VOICE)


def with_stem(cell, furigana):
    """The cells of a conjugation table have no furigana of their own, but for irregular verbs."""
    if "[" in cell or "[" not in furigana:
        return cell
    stem = furigana[:furigana.rindex("]") + 1]
    return cell.replace(without_furigana(stem), stem)


def sentence_lines(tables):
    """In many small packs, because each change writes a whole one."""
    for row in tables.read("sentences"):
        pack = f"sentences-{int(row['Key']) // SENTENCES_A_PACK:02}"
        yield Line(f"Sentences/{row['Key']}", pack, tables.blocks(row["sentence"]), SENTENCE_VOICE)


def text_lines(tables):
    for row in tables.read("japanese-texts"):
        if row["Index"] != "0":
            yield Line(f"JapaneseTexts/{row['Index']}", "texts", tables.blocks(row["Content"]), SENTENCE_VOICE)


class Cast:
    """Who speaks how, from cast.tsv. A row names a speaker, or the beginning of the keys of some lines."""

    def __init__(self):
        self.rows = {row["Speaker"]: row for row in read_table(HERE / "cast.tsv")}

    def voice(self, key, speaker):
        row = next((self.rows[name] for name in (*parents(key), speaker) if name in self.rows), None)
        if not row:
            raise BadContent(f"{key}: nobody knows the voice of '{speaker}'; add a row to {HERE.name}/cast.tsv")
        while row["Voice"] in self.rows:
            row = self.rows[row["Voice"]]
        voices = row["Voice"].split(",")
        number = re.search(r"(\d+)\D*$", key)
        speed = FIRST_TALK_SPEED if key.partition("/")[0] in FIRST_PLACES else TALK_SPEED
        return Voice.parse(voices[(int(number[1]) if number else 1) % len(voices) - 1], speed * float(row["Pace"] or 1))

    def name_lines(self):
        for key, row in self.rows.items():
            if row["Name"]:
                blocks = tuple(Block(without_furigana(part), sound_of(part)) for part in row["Name"].split("|"))
                yield Line(f"NPCs/{key}", "texts", blocks, WORD_VOICE)


def parents(key):
    """a/b/c, a/b"""
    while "/" in key:
        yield key
        key = key.rpartition("/")[0]


def talk_lines(tables, cast, file):
    for row in read_table(file):
        blocks = tables.blocks(row["Content"])
        if any(b.sound for b in blocks):
            key = row["Key"]
            yield Line(f"Talks/{key}", "talks-" + key.partition("/")[0], blocks, cast.voice(key, row["Speaker"]))


def all_lines(tables_folder, talks_file=None):
    tables, cast = Tables(tables_folder), Cast()
    lines = [*kana_lines(), *word_lines(tables), *form_lines(tables), *sentence_lines(tables), *text_lines(tables),
             *cast.name_lines()]
    if talks_file:
        lines += talk_lines(tables, cast, talks_file)
    return lines
