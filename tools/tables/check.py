#!/usr/bin/env python3
"""Checks the language tables in content/tables, and does the clerical part of writing them.

check.py                 checks everything
check.py aloud           also compares the readings with those of a speech synthesiser (see docs/content.md)
check.py mend            links the plain blocks of sentences, fills empty unlock cells, sets typography,
                         suggests a picture for new sentences
check.py try 'これ|は|海|です|。'    shows how a line would be linked, its reading and its lesson
check.py find うみ       words and forms with this text, reading or key

Every finding names file, row, column and fault. "!" must be mended, "?" wants a second look;
a second look that ends well is noted in the sentence's "checked" cell.
"""
import concurrent.futures, functools, itertools, json, os, pathlib, re, shutil, subprocess, sys, tempfile
from collections import Counter, defaultdict

sys.path.append(str(pathlib.Path(__file__).parent))   # other tools load this file by its path
import sentence_pictures

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"
STYLES = {line.split("\t")[0] for line in (CONTENT / "text" / "styles-paper.tsv").read_text(encoding="utf-8").splitlines()}
TABLES = CONTENT / "tables"
NBSP = "\u00a0"
PUNCTUATION = "！ 。 、 : ! 「 」 ・ ？ 『 』 . ？？ ……".split() + [" "]
LINK, FURTHER, PIECE = re.compile(r"~(\w):([\d\w]*)~"), re.compile(r"\*([\d\w]*)\*"), re.compile(r"{[\d\w]*}")
NO_SENTENCE = {f"K{n:05d}" for a, b in ((156, 169), (997, 1006)) for n in range(a, b + 1)} | {
    f"K{n:05d}" for n in (1020, 1022, 1077, 1082, 1085, 1087, 1088)}

# The conjugated forms: tag, column of verbs.tsv, of adjectives.tsv, and the lesson that first shows it to the
# learner for verbs, です, い-adjectives and な-adjectives.
FORMS = """
bv          NonpastPolitePositive        -                                p0g1 p0g1 -     -
ba          -                            PresentPolitePositive            -    -    p0g1  p0g1
z           Dictionary                   Dictionary                       p2g3 p0g1 p0g1  p0g1
pl          NonpastPlainPositive         PresentPlainPositive             p2g3 p2g17 p0g1 p2g17
cv          NonpastPoliteNegative        -                                p0g5 p0g4 -     -
ca          -                            PresentPoliteNegative            -    -    p1g12 p0g4
mashou      VolitionalPolitePositive     -                                p1g12 -   -     -
mashita     PastPolitePositive           PastPolitePositive               p1g15 p1g17 p1g25 p1g17
stem        Stem                         Stem                             p1g26 -   p1g20 -
na          -                            Noun                             -    -    -     p2g4
te          Te                           Te                               p2g5 p2g25 p2g9 p2g25
nai         NonpastPlainNegative         PresentPlainNegative             p2g8 p2g29 p2g8 p2g29
naidesu     NonpastPoliteNegativeCasual  PresentPoliteNegativeCasual      p2g8 p2g29 p2g8 p2g29
janai       NonpastPlainNegativeColl     PresentPlainNegativeColl         -    p2g22 -    p2g4
janaidesu   NonpastPoliteNegativeColl    PresentPoliteNegativeCasualColl  -    p2g22 -    p2g4
jaarimasen  NonpastFormalNegativeColl    PresentPoliteNegativeColl        -    p2g22 -    p2g4
ta          PastPlainPositive            PastPlainPositive                p2g16 p2g17 p1g25 p2g17
"""
FORMS = [line.split() for line in FORMS.strip().splitlines()]

# Topics ("i" = information, no examples needed) and drills with the word lesson that comes before them.
TOPICS = """razezu:p0g1:i desu:p0g1 waTopic:p0g2 kaQuestion:p0g2 dakuten:p0g3:i noLink:p0g3 kosoado:p0g4 masu:p0g5
smallKana:p1g2:i moNe:p1g2 smallTsu:p1g3:i kudasai:p1g3 gaSuki:p1g3 iAdjective:p1g3 toAnd:p1g6 bigNumbers:p1g6:i
niPlace:p1g7 dePlace:p1g8 katakana:p1g9:i aruIru:p1g9 konoNoun:p1g10 niTime:p1g11 clockTimes:p1g11:i mashouKa:p1g12 kanjiPictures:p1g12:i somebody:p1g14 haOrGa:p1g14
karaMade:p1g15 mashitaPast:p1g15 waGa:p1g16 jouzu:p1g17 masenDeshita:p1g17 counting:p1g18 naru:p1g20 karaReason:p1g25 niIku:p1g26
kanjiReadings:p2g3:i noGaSuki:p2g3 kotoDekiru:p2g3 yaNado:p2g4 teKudasai:p2g5 teLink:p2g5 teIru:p2g6 teMoIi:p2g7
teWaIkenai:p2g7 stateOpen:p2g8 tai:p2g9 katakanaTwins:p2g9:i relative:p2g11 peopleCounting:p2g12 yoriHou:p2g13 months:p2g13:i amariNai:p2g14 naide:p2g15
teKara:p2g16 toki:p2g17 giving:p2g18 plainTalk:p2g20:i taKoto:p2g21 toOmou:p2g22 sugiru:p2g23 kata:p2g24 houGaIi:p2g26
nakereba:p2g28 nakutemo:p2g29 nagara:p2g30 node:p2g33 noni:p2g35 potential:p2g35 teShimau:p2g36 pairs:p2g36 nDesu:p2g37 mieru:p2g39
teAgeru:p2g42 volitional:p2g44 tara:p3g2 teMiru:p3g3 bakari:p3g5 madeNi:p3g6 souHear:p3g7 kamo:p3g9 souLook:p3g10
ba:p3g14 tame:p3g14 tari:p3g14 casual:p3g15 passive:p3g16 teOku:p3g17 causative:p3g19 youDa:p3g20 keigoOther:p3g21
keigoSelf:p3g21 kaDouka:p3g22 temo:p3g23 gaBut:p1g25 adverbs:p1g25 noOne:p2g9 mouMada:p2g6 dochira:p2g14 moreCounting:p2g16 nakatta:p2g21"""
DRILLS = """deharimasen:p0g4 iNo:p1g12 deshita:p1g17 kagawaMaster:p1g24 iPast:p1g25 ravelinDictionary:p2g3 naAdjIntro:p2g4 naAdjNeg:p2g4
teForm:p2g5 naiForm:p2g8 stem:p2g9 daDatta:p2g17 taForm:p2g21 jaNai:p2g22 deLink:p2g25 written:p2g29
mixedVerbs:p3g2 mixedAll:p3g13"""
TAGS = """greeting people family body feeling health food drink taste clothes home thing tool school language work money
shop town place nature weather season animal plant colour size quality number time day travel vehicle position direction
art music sport news spirit movement action talk thought change question pointing amount link informal respectful
humble""".split()
CATEGORIES = """verb adjective particle grammar noun pronoun question determiner number counter time adverb conjunction
expression suffix JapaneseProperNouns PrefectureNames TownNames""".split()
ELEMENTS = """noun person place time thing number sentence question verb masu stem dict nai te ta ba will plain adjective i
iStem baStem na reason counter word""".split()


def lesson(key):
    match = re.fullmatch(r"p(\d)g(\d+)", key)
    return match and (int(match[1]), int(match[2]))


def name(pair):
    return "p%dg%d" % pair


AFTER = {t.split(":")[0]: lesson(t.split(":")[1]) for t in (TOPICS + " " + DRILLS).split()}
NEED_EXAMPLES = {t.split(":")[0] for t in TOPICS.split() if not t.endswith(":i")}


def read(file):
    # Some editors put a mark in front.
    lines = (TABLES / file).read_text(encoding="utf-8-sig").split("\n")
    head = lines[0].split("\t")
    return head, [dict(zip(head, line.split("\t")), _n=n, _cells=line.count("\t") + 1)
                  for n, line in enumerate(lines[1:], 2) if line.strip()]


def write(file, head, rows):
    text = "\n".join(["\t".join(head)] + ["\t".join(row.get(h, "") for h in head) for row in rows]) + "\n"
    (TABLES / file).write_text(text, encoding="utf-8")


def hiragana(text):
    return "".join(chr(ord(c) - 0x60) if "ァ" <= c <= "ヶ" else c for c in text)


def is_kanji(c):
    return "\u3400" <= c <= "\u9fff" or c == "々"


def without_furigana(text):
    return re.sub(r"\[[^\]]*\]", "", text)


def reading(text):
    """The reading of a text in furigana notation: kana stand for themselves, kanji are read by their brackets."""
    return "".join(a or b for a, b in re.findall(r"\[([^\]]*)\]|([^\[\]])", text) if a or not is_kanji(b))


def without_marks(block):
    return re.sub(r"[$*`]", "", LINK.sub("", FURTHER.sub("", PIECE.sub("", block))))


def misread(text):
    """何 reads なん before です and its kind, 時 reads とき behind anything but a number."""
    found = re.findall(r"(?:何\[なに\]\|(?:です|でした|でしょう|だ|の)|[ぁ-ん]\|時\[じ\])(?![^|])", without_marks(text))
    return [f"'{blocks}' is misread: write 何[なん] or 時[とき]" for blocks in found]


class Words:
    """The word table and both conjugation tables: every text that a block may show, and what it links to."""

    def __init__(self):
        self.rows = {row["Key"]: row for row in read("words.tsv")[1]}
        self.linked = {}                 # (tag, key) -> text in furigana notation, further key, lesson of the form
        self.shown = defaultdict(list)   # plain text -> (tag, key), the best first
        self.kanji = {}                  # kanji -> lesson that first teaches it
        self.conjugated = set()
        for key, row in self.rows.items():
            if key[0] == "K":
                for c in filter(is_kanji, row["Word"]):
                    self.kanji[c] = min(self.kanji.get(c, (9, 0)), self.lesson(key))
            if not row["Conjugation"] or key == "K00002":
                self.add("w", key, row["Furigana"] or row["Word"], None, (0, 1))
        for file, tag, column in (("verbs.tsv", "v", 1), ("adjectives.tsv", "a", 2)):
            for row in read(file)[1]:
                self.conjugated.add(row["Key"])
                kind = 4 if row.get("Category") == "desu" else 3 if tag == "v" else 6 if row["Type"] == "na" else 5
                for form in FORMS:
                    cell = row.get(form[column], "N/A")
                    if cell not in ("N/A", "") and form[kind] != "-":
                        self.add(tag, row["Key"] + form[0], self.annotate(cell, row), row["Key"], lesson(form[kind]))

    def lesson(self, key):
        return int(self.rows[key]["Prefecture"]), int(self.rows[key]["Group"])

    def annotate(self, cell, row):
        if "[" in cell or not row["Furigana"]:
            return cell
        stem = row["Furigana"][:row["Furigana"].rindex("]") + 1]
        return cell.replace(without_furigana(stem), stem)

    def may_hold(self, key, text):
        """A block may be marked with a word that it wraps (お仕事), or with a grammar word, which changes its shape."""
        row = self.rows.get(key)
        return bool(row) and key not in self.conjugated and (
            row["Category"] == "grammar" or any(look and look in text for look in (row["Furigana"] or row["Word"], row["Furigana2"])))

    def add(self, tag, key, text, base, taught):
        self.linked[tag, key] = text, base, taught
        if not (base == "K00001" and key[6:] == "cv"):   # ではありません is a word of its own, K00002
            self.shown[without_furigana(text)].append((tag, key))


def expand(sentence, words, settled=False):
    """Links the blocks that are plain text. Gives the sentence, its doubts, and whether a block was left plain on purpose.

    settled: the row already says that its plain blocks are right; then only kanji words without a reading are linked."""
    done, doubts, bare = [], [], False
    for block in sentence.split("|"):
        prefix = re.match(r"[$*]?", block)[0]
        body = block[len(prefix):]
        if not body or body in PUNCTUATION or body.endswith("：") or "<br>" in body or re.search(r"[~*{]", body):
            done.append(block)
            continue
        text, _, number = body.partition("@")
        key = f"K{int(number):05d}" if number.isdigit() else ""
        choices = [c for c in words.shown.get(without_furigana(text), []) if c[1].startswith(key)]
        choices = [c for c in choices if "[" not in text or words.linked[c][0] == text]
        choices = [c for c in choices if c[0] == "w"] or choices   # で the particle before で the form of です
        bases = sorted({c[1][:6] for c in choices})
        if number == "-" or settled and not number and not (len(bases) == 1 and "[" not in text and any(map(is_kanji, text))):
            done.append(prefix + text)
            bare = True
        elif len(bases) == 1:
            tag, link = choices[0]
            shown, base, _ = words.linked[tag, link]
            done.append(f"{prefix}{shown}~{tag}:{link}~" + (f"*{base}*" if base else ""))
        elif key and words.may_hold(key, text):
            done.append(f"{prefix}{text}*{key}*")
        else:
            done.append(block)
            doubts.append(f"{text}: " + (
                "write " + " or ".join(f"{text}@{int(b[1:])} ({words.rows[b]['Word']}, {name(words.lesson(b))})" for b in bases)
                if bases else f"{key} does not look like this" if key else f"no such word or form; {text}@- leaves it plain"))
    return "|".join(done), doubts, bare


class Sentence:
    def __init__(self, text, words):
        self.blocks = text.split("|")
        self.faults, self.looks = [], []
        self.keys, self.level, self.forms = set(), (0, 1), (0, 1)
        self.movable = self.solid = 0
        self.plain = self.reading = ""
        decoys, free, unlinked = [], [], []
        for block in self.blocks:
            decoy = block.startswith("*") and not FURTHER.match(block)
            if FURTHER.match(block):
                self.faults.append(f"'{block}': a *key* mark cannot stand first")
            if block in PUNCTUATION or block.endswith("：") or "<br>" in block:
                if not block.endswith("：") and "<br>" not in block:
                    self.plain += block
                    self.reading += block
                continue
            if not block.strip():
                self.faults.append("an empty block")
                continue
            text = without_marks(block)
            plain, further, link = without_furigana(text), FURTHER.findall(block), LINK.search(block)
            if re.search(r"[^\u3041-\u30ff\u3400-\u9fff々ー]", plain) and plain != "#PLAYER":
                self.faults.append(f"'{plain}': only kana and kanji in a block; punctuation is a block of its own")
            if re.search(r"[\u3400-\u9fff々](?!\[)(?![\u3400-\u9fff々])", text):
                self.faults.append(f"'{text}': kanji without reading; run mend, or write 箱[はこ]")
            if "~" in LINK.sub("", block) or "@" in block or "{" in PIECE.sub("", block):
                self.faults.append(f"'{block}': unfinished mark; run mend")
                continue
            keys = set(further)
            if link:
                entry = words.linked.get((link[1], link[2]))
                if not entry:
                    self.faults.append(f"'{block}': no word {link[1]}:{link[2]}"
                                       + (" (verbs and adjectives are linked by form)" if link[2] in words.conjugated else ""))
                    continue
                shown, base, taught = entry
                if shown != text:
                    self.faults.append(f"'{text}' is linked to {link[2]}, which shows '{shown}'")
                if base and base not in further:
                    self.faults.append(f"'{block}': add *{base}* at its end")
                if not base and not further:
                    keys.add(link[2])
                if not decoy:
                    self.forms = max(self.forms, taught)
            for key in keys:
                if key not in words.rows:
                    self.faults.append(f"'{block}': no word {key}")
                elif not link and key in words.conjugated:
                    self.faults.append(f"'{block}': verbs and adjectives need a link to one of their forms, or no mark at all")
                elif not link and not words.may_hold(key, text):
                    self.faults.append(f"'{text}' does not contain {key} {words.rows[key]['Word']} as the word table reads it")
                elif key[0] == "K" and not decoy:
                    self.level = max(self.level, words.lesson(key))
            if decoy:
                decoys.append((plain, keys))
                continue
            self.keys |= {k for k in keys if k in words.rows}
            for c in filter(is_kanji, plain if not any(key[0] == "B" for key in keys) else ""):
                if c not in words.kanji:
                    self.faults.append(f"'{plain}': {c} is taught nowhere; write kana")
                elif not link and not further:
                    self.level = max(self.level, words.kanji[c])
            if not link:
                unlinked.append(plain)
            if not link and not further:
                free.append(plain)
                if len(plain) > 2 and len({c[1][:6] for c in words.shown.get(plain, []) if words.linked[c][0] == text}) == 1:
                    self.looks.append(("", f"'{plain}' could be linked"))
            self.solid += 1
            self.movable += not block.startswith("$")
            self.plain += plain
            self.reading += reading(text)
        for plain, keys in decoys:
            # 食べさせました is no form that the tables know, so 食べました beside it is plain as well.
            if not (keys <= self.keys if keys else any(plain[0] in block for block in unlinked)):
                self.faults.append(f"decoy '{plain}': only another form or a repetition of a word that the sentence holds")
        if free:
            self.looks.append(("plain", "not linked: " + " ".join(free)))
        self.faults += misread("|".join(self.blocks))
        if len(self.blocks) > 1 and not re.search(r"[。！？…」』]$", self.plain):
            self.faults.append("no full stop, question mark or closing bracket at the end")


# ---- questions with a second right answer

# Japanese has no word for “my brother”, so the translations say which one.
BROTHERS_AND_SISTERS = {"K00247": "(big|elder) .* grand", "K00248": "(big|elder) .* grande", "K00249": "(little|younger) .* petit",
                        "K00250": "(little|younger) .* petite"}


class SecondAnswers:
    """Finds particles and words that another one could replace, so that it is never offered as a wrong answer, and phrases that
    could change places when the sentence is put in order.

    It looks at the words around them and would rather name one particle too many than leave a question with two right answers."""

    LIVING = {"people", "family", "animal"}
    PLACES = {"を", "に", "で", "へ", "から", "まで"}
    MOTION = {f"K{n:05d}" for n in (41, 42, 190, 189, 194, 211, 298, 326, 328, 351, 352, 384, 394)}   # を is their way, or they say と
    FROM_SOMEBODY = {"K00303", "K00366", "K00539", "K01089"}
    TOGETHER = ("みんな", "二人", "三人")                      # みんなで手伝います, みんなが手伝います
    # Particles that both do, with the verbs that follow and the words before them.
    EITHER = [
        (("に", "と"), {"K00192", "K00189"}, ()),              # meet, talk
        (("に", "で"), (), ("後",)),
        (("に", "で"), {"K00430", "K00060", "K00307", "K00175", "K00731", "K01071"}, ()),   # stand in a row, sleep, leave behind, stand, stay, gather
        (("に", "で"), {"K00174", "K00193", "K00520", "K00530"}, ()),   # sit, wait, find, be born
        (("を", "で"), {"K00211", "K00384", "K00377", "K00326"}, ()),   # walk, run, stroll somewhere; get off
        (("を", "で"), {"K00351", "K00189"}, ()),              # turn at the lights; speak a language
        (("に", "で"), {"K00326"}, ()),
        (("に", "を"), {"K00298"}, ()),                        # climb
        (("を", "から"), {"K00328", "K00326"}, ()),            # leave, get off
        (("で", "から"), {"K00043", "K00520"}, ()),            # see, find
        (("で", "から"), {"K00239", "K00286", "K00366"}, ()),  # begin, make, borrow
        (("に", "から"), {"K00239", "K00425"}, ()),            # begin, open
        (("に", "から"), {"K00133"}, ("前",)),                 # since long ago
        (("に", "と"), {"K00265"}, ()),                        # become
        (("に", "の"), (), ("ほか",)),                         # ほかに質問は, ほかの質問は
        (("に", "は"), (), ("とき",)),
        (("を", "は"), {"K00614"}, ()),                        # give up
        (("で", "の"), {"K00197", "K00198"}, ("中",)),         # who, which of them
        (("で", "が"), {"K00235"}, ()),                        # famous for
        (("で", "が"), (), TOGETHER),
        (("で", "は"), (), TOGETHER),
        (("と", "で"), (), ("家族",)),
        (("と", "か"), {"K00208", "K01182"}, ()),                       # which of the two
    ]
    # Which of the two stands there no translation tells.
    AS_RIGHT = {"K00017": "すみません", "K00018": "自分", "K00060": "休む", "K00076": "町", "K00292": "市", "K00315": "だいじょうぶ", "K00319": "好き",
                "K00328": "立つ", "K00341": "なかま", "K00490": "ずっと", "K00534": "友だち"}
    MORE_SAID = {"から": "より", "も": "まで", "を": "など"}     # 駅より歩きます, 雨まで美しいです, お茶など飲みましょう
    NAMES = {"", "JapaneseProperNouns"}
    POINTING = {"この", "その", "あの", "これ", "それ", "あれ", "私"}
    SAID = re.compile(r"」\|\$?と~w:K00104~\|[^|]*\*K001(90|87)\*")     # 「ありがとう」を言います, 書きます
    NO = re.compile("ません|ない|なかった")
    WISH = re.compile("た(い|く|かった)")
    ABLE = re.compile("[えけせてねべめれげ](ます|ません|ました|る|ない|た)$")

    def __init__(self, words, rows):
        self.rows = words.rows
        self.particles = {row["Word"] for row in words.rows.values() if row["Category"] == "particle"}
        self.done_to_things, self.with_ni = {"K00085"}, set()     # verbs that follow を (and おねがいします), times that に follows
        for blocks in (blocks for row in rows for blocks in self.clauses(row["sentence"])):
            for before, (text, *_), (_, after, *_) in zip(blocks, blocks[1:], blocks[2:]):
                if text == "を" and self.kind(after) == "verb" and after not in self.MOTION:
                    self.done_to_things.add(after)
                if text == "に" and self.tags(before[1]) & {"time", "day", "season"}:
                    self.with_ni.add(before[1])

    def kind(self, key):
        return self.rows[key]["Category"] if key in self.rows else ""

    def tags(self, key):
        return set(self.rows[key]["Tag"].split(",")) if key in self.rows else set()

    @staticmethod
    def clauses(sentence):
        """Its parts up to a full stop: text, word and form of each block, and whether it is pinned."""
        clause = []
        for block in sentence.split("|"):
            if block in PUNCTUATION and block != "、" or block.endswith("：") or "<br>" in block:
                yield clause
                clause = []
            elif not block.startswith("*") or FURTHER.match(block):
                link = LINK.search(block)
                key = (FURTHER.findall(block) or [link[2] if link else ""])[0]
                clause.append((without_furigana(without_marks(block)), key, link[2][6:] if link else "", block[0] == "$"))
        yield clause

    def orders(self, sentence):
        """駅で友だちに and 友だちに駅で, unless a block of one is pinned."""
        for clause in self.clauses(sentence):
            phrase, free = [], []
            for (text, key, _, pinned), after in zip(clause, clause[1:]):
                if self.kind(key) == "verb":
                    break
                if text == "、":
                    phrase, free = [], [*free, ""]
                    continue
                phrase.append((text, pinned))
                if text in self.PLACES and self.kind(key) == "particle" and self.kind(after[1]) != "particle":
                    free.append("" if any(pin for _, pin in phrase) else "".join(t for t, _ in phrase))
                    phrase = []
            yield from ((a, b) for a, b in zip(free, free[1:]) if a and b)
            yield from self.orders_over_comma(clause)

    def orders_over_comma(self, clause):
        """先生が、駅で for 駅で、先生が: the comma stays, so both are as long."""
        start = 0
        for comma in (i for i, (text, *_) in enumerate(clause) if text == "、"):
            phrases = clause[start:comma], clause[comma + 1:2 * comma + 1 - start]
            start = comma + 1
            if all(map(self.can_move, phrases)):
                yield tuple("".join(text for text, *_ in phrase) for phrase in phrases)

    def can_move(self, phrase):
        return (len(phrase) > 1 and phrase[-1][0] in self.PLACES | {"が", "は"} and self.kind(phrase[-1][1]) == "particle"
                and not any(pinned or self.kind(key) == "verb" for _, key, _, pinned in phrase))

    def replacements_of(self, sentence):
        found = {f"{text}/{other}" for clause in self.clauses(sentence) for i, (text, key, *_) in enumerate(clause)
                 if i and text in self.particles and self.kind(key) == "particle"
                 for other in self.others(text, clause[i - 1], clause[i + 1:], [t for t, *_ in clause[:i]])}
        found |= {"/" + self.AS_RIGHT[key] for clause in self.clauses(sentence) for _, key, *_ in clause if key in self.AS_RIGHT}
        found |= {"/先生" for clause in self.clauses(sentence) for (_, name, *_), (text, *_) in zip(clause, clause[1:])
                  if text == "さん" and self.kind(name) in self.NAMES}
        found |= {"ください/おねがいします" for clause in self.clauses(sentence) for (before, key, *_), (text, *_) in zip(clause, clause[1:])
                  if text == "ください" and not before.endswith(("て", "で")) and (key or before[0] != "お")}     # but お入りください
        return found | {"と/を"} if self.SAID.search(sentence) else found

    def others(self, text, before, after, earlier):
        texts, keys = [t for t, *_ in after], {key for _, key, *_ in after}
        if text in "はに" and before[1] in self.with_ni:
            yield "に" if text == "は" else "は"
        if text == "は" and "を" not in texts and keys & self.done_to_things and not self.is_doer(before):
            yield "を"
        if text == "や" and "など" in texts[:3]:
            yield "か"
        if text in self.MORE_SAID:
            yield self.MORE_SAID[text]
        if text == "を" and (self.is_known_thing(earlier) or self.NO.search("".join(texts)) or "全部" in texts
                            or "か" in texts and self.kind(before[1]) != "question"):
            yield "は"     # アイスは全部食べました, 手は洗いましたか
        if text in "がを" and (any(map(self.WISH.fullmatch, (re.sub("です$", "", t) for t in texts)))
                              or any(not key and self.ABLE.search(t) for t, key, *_ in after[:2])):
            yield "を" if text == "が" else "が"
        if text in "がを" and after and self.kind(after[0][1]) == "verb" and (self.NO.search(after[0][0]) or before[0] == "こと"):
            yield "も"     # 言うこともできません: not even that
        if text in "がの" and self.describes(after, text == "の"):
            yield "の" if text == "が" else "が"
        if text == "よ" and not after:
            yield from ("から", "が", "けど", "ので")     # まだケーキがあるから: a reason as well
        if text in ("に", "から") and keys & self.FROM_SOMEBODY:
            yield "から" if text == "に" else "に"
        for pair, verbs, places in self.EITHER:
            if text in pair and (not verbs or keys & verbs) and (not places or before[0] in places):
                yield pair[1 - pair.index(text)]

    def is_known_thing(self, phrase):
        """この薬を飲みます, この薬は飲みます: what both know about may be the topic as well."""
        return not set(phrase) & (self.particles - {"の"}) and bool(set(phrase) & self.POINTING)

    def is_doer(self, block):
        return (block[0] in self.particles or block[0] == "さん" or block[1] in self.with_ni
                or self.kind(block[1]) == "pronoun" and block[0] not in "これそれあれ" or bool(self.tags(block[1]) & self.LIVING))

    def describes(self, after, at_once):
        """父が作るカレー: a verb or adjective in its plain form, and then the noun that it describes."""
        for i, (text, key, form, _) in enumerate(after[:-1]):
            if text in self.particles or text == "、":
                return False
            if form in ("z", "pl", "ta", "nai", "na") and key != "K00001":
                return (not at_once or i == 0) and (self.kind(after[i + 1][1]) in ("noun", "time", "grammar"))
        return False


# ---- reading aloud

def voice():
    named = os.environ.get("HTSVOICE")
    near = [p for folder in (pathlib.Path.cwd(), pathlib.Path(tempfile.gettempdir()))
            for p in [*folder.glob("*.htsvoice"), *folder.glob("*/*.htsvoice")]]
    return named or (str(near[0]) if near else None)


def dictionary():
    found = subprocess.run(["dpkg", "-L", "open-jtalk-mecab-naist-jdic"], capture_output=True, text=True)
    return next((os.path.dirname(l) for l in found.stdout.split("\n") if l.endswith("sys.dic")), None)


def spoken(texts):
    """How the speech synthesiser reads each text: lists of (text, reading). Answers are kept between runs."""
    store = pathlib.Path(tempfile.gettempdir()) / f"table-readings-{os.getuid()}.json"
    known = json.loads(store.read_text(encoding="utf-8")) if store.exists() else {}
    new = [t for t in dict.fromkeys(texts) if t not in known]
    if new:
        sound, dic = voice(), dictionary()
        if not (shutil.which("open_jtalk") and sound and dic):
            print("(readings not compared: Open JTalk, its dictionary or a voice is missing, see docs/content.md)")
            return {}

        def ask(text):
            with tempfile.TemporaryDirectory() as folder:
                trace = os.path.join(folder, "trace")
                subprocess.run(["open_jtalk", "-x", dic, "-m", sound, "-r", "20", "-ot", trace],
                               input=text + "\n", text=True, capture_output=True)
                lines = open(trace, encoding="utf-8").read().split("[Output label]")[0].split("\n")[1:]
            cells = [line.split(",") for line in lines if line.count(",") > 8]
            return [(c[0], "" if c[1] == "記号" else hiragana(c[8])) for c in cells]

        with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
            known.update(zip(new, pool.map(ask, new)))
        store.write_text(json.dumps(known, ensure_ascii=False), encoding="utf-8")
    return known


def smooth(kana):
    """Spellings that sound alike count as alike."""
    kana = re.sub(r"[^ぁ-んー]", "", hiragana(kana)).replace("づ", "ず").replace("ぢ", "じ").replace("を", "お")
    return re.sub(r"(?<=[おこそとのほもよろごぞどぼぽょ])う", "ー", re.sub(r"(?<=[えけせてねへめれげぜでべぺ])い", "ー", kana))


OTHER_READINGS = {  # both are right; the sentence decides
    "何": "なん なに", "私": "わたし わたくし", "家": "いえ うち", "明日": "あした あす", "日本": "にほん にっぽん",
    "一日": "いちにち ついたち", "後": "あと のち ご", "方": "ほう かた", "行っ": "いっ おこなっ", "開い": "あい ひらい",
    "開き": "あき ひらき", "開く": "あく ひらく", "開か": "あか ひらか", "入っ": "はいっ いっ", "通っ": "とおっ かよっ", "間": "あいだ ま",
    "四": "よん し よ", "七": "なな しち", "九": "きゅう く", "人": "ひと にん じん", "月": "つき がつ げつ", "今日": "きょう こんにち"}


def sounds_like(written, heard):
    """Whether the written reading is one that the synthesiser's words allow."""
    choices = [dict.fromkeys([r, *OTHER_READINGS.get(t, "").split()]) for t, r in heard if r]
    return smooth(written) in (smooth("".join(c)) for c in itertools.islice(itertools.product(*choices), 500))


# ---- texts

QUESTION_TAG = r", \w+n’t (?:it|he|she|they|you|we|I|there)"

# A figure, and how the numbers that have it begin in English and in French.
FIGURES = [row.split() for row in r"""
二 two(?!-|\sthings)|twel|twent  deux|douz|vingt
三 three|third|thirt    trois|treiz|trent
四 four|forty           quatr|quatorz|quarant
五 five|fif             cinq|quinz
六 six                  six|seiz|soixant
七 seven                sept|soixant
八 eigh                 huit|quatre-vingt
九 nine|nint            neu|quatre-vingt
十 ten(th)?\b|eleven|twel|(twen|thir|fou?r|fif|six|seven|eigh|nine)t(een|y|ie)  dix|onz|douz|treiz|quatorz|quinz|seiz|vingt|trent|quarant|cinquant|soixant
百 hundred              cen
千 thousand             mill
""".strip().splitlines()]
UNCOUNTED = re.compile("十?.月|三朝|十分|二")      # months, a town, enough; two may also be both

FLOORS = [("second", "deuxième"), ("third", "troisième"), ("fourth", "quatrième"), ("fifth", "cinquième")]


def has_number(beginnings, text):
    return re.search(rf"\b({beginnings})", text, re.I)


def is_untranslated(english, french):
    """A single word may be the same in both languages."""
    return english == french and len(re.findall(r"[A-Za-z]{2,}", english)) > 1


def has_floor_too_high(english, french):
    """The third floor is le deuxième étage: in France the one above the ground is the first."""
    named = [in_french for in_english, in_french in FLOORS if f"{in_english} floor" in english.lower()]
    return bool(named) and named[-1] in french.lower()


def text_faults(text, language, japanese_allowed=True):
    inserted = re.sub(r"<(?:word|verb|adjective|sentence|japaneseText|localization)=[^>]*>", "語", text)
    bare = re.sub(r"<[^>]*>|\[/?note\]|\[#\w*\]", "", inserted)
    if text != text.strip() or "  " in text:
        yield "stray spaces"
    if "'" in bare or '"' in bare or "..." in bare:
        yield "straight quotes or three dots: use ’ “ ” « » …"
    if language == "French":
        for mark in re.finditer(r"[:;!?»]", bare):
            before = bare[mark.start() - 1:mark.start()]
            clock = before.isdigit() and bare[mark.end():mark.end() + 1].isdigit()
            if before != NBSP and not clock and not (before in "?!" and mark[0] in "?!"):
                yield f"no-break space missing before {mark[0]}"
                break
        if re.search("«(?!" + NBSP + ")", bare):
            yield "no-break space missing after «"
        if re.search(r"[“”]", bare):
            yield "French quotes are « »"
        if re.search(r"\b(Ca|Etes|Etre|Ecole|Ete|Etait)\b", bare):
            yield "capital without its accent"
    else:
        if re.search(r"[ " + NBSP + r"][:;!?,.](?!\.)", bare) or "«" in bare:
            yield "space before a mark, or French quotes"
        if re.search(QUESTION_TAG + r"[.…]", bare):
            yield "isn’t it, hasn’t he and their kind ask: ?"
    if not japanese_allowed and re.search(r"[\u3041-\u9fff]", bare):
        yield "Japanese in a translation"
    for tag in re.findall(r"<([^>]*)>", text):
        if not re.fullmatch(r"br|b|/b|i|/i|/style|style=\w+|/tooltip|tooltip key=[\w/]+|(word|verb|adjective|sentence|japaneseText)=\w+", tag):
            yield f"unknown tag <{tag}>"
        if tag.startswith("style=") and tag[6:] not in STYLES:
            yield f"no style is called {tag[6:]}; content/text/styles-paper.tsv lists them"


def set_type(text, language):
    text = re.sub(r" +", " ", text.strip()).replace("...", "…").replace("'", "’")
    if language == "French":
        text = re.sub(r'"([^"]*)"|“([^”]*)”', lambda m: f"« {m[1] or m[2]} »", text)
        text = re.sub(f"«[ {NBSP}]*", "«" + NBSP, re.sub(f"[ {NBSP}]*»", NBSP + "»", text))
        keep = re.split(r"(<[^>]*>)", text)
        keep[::2] = [re.sub(f"(?<![?!{NBSP} ])[ {NBSP}]*(?=[:;!?])", NBSP, part) for part in keep[::2]]
        return re.sub(r"(\d)" + NBSP + r":(\d)", r"\1:\2", "".join(keep))
    return re.sub(r'"([^"]*)"', r"“\1”", text)


HEADS = {file: columns.split(",") for file, columns in {
    "words": "Key,Word,Furigana,Furigana2,Prefecture,Category,IsGrammar,Group,GroupIndex,Tag,JLPT,Kanji,Meaning English,"
             "Meaning French,Conjugation,Synonym,EquivalentWord,ShortDefinition,KanjiWord",
    "short-definitions": "Key,English,French",
    "clothes": "Key,English,French",
    "pictures": "Key,Word,Ambiguous,AlsoShown",
    "sentences": "Key,sentence,meaning English,meaning French,unlock,word,politness,contracted,checked,replaceable",
    "sentence-pictures": "Key,Pictures",
    "topics": "Key,Title English,Title French,Text English,Text French,Sentences",
    "formations": "Key,Formation,Word,OtherKeys",
    "verbs": "Key,Dictionary,Furigana,Category,HasFuriganaException,NonpastPlainPositive,NonpastPolitePositive,"
             "NonpastPoliteNegative,VolitionalPolitePositive,Stem,NonpastPlainNegative,NonpastPlainNegativeColl,"
             "NonpastPoliteNegativeCasual,NonpastPoliteNegativeColl,NonpastFormalNegativeColl,PastPolitePositive,"
             "PastPlainPositive,Te",
    "adjectives": "Key,Dictionary,Furigana,Type,Noun,PresentPlainPositive,PresentPolitePositive,PresentPoliteNegative,Stem,"
                  "PresentPlainNegative,PresentPoliteNegativeCasual,PresentPlainNegativeColl,PresentPoliteNegativeColl,"
                  "PresentPoliteNegativeCasualColl,PastPlainPositive,PastPolitePositive,Te",
    "kanji": "Key,Index,Stroke,School,JLPT,Frequency,Meaning English,Meaning French,Similar,Radicals",
    "readings": "Key,Kanji,Reading,OnKun",
    "radicals": "Key,Japanese,Stroke,Meaning English,Meaning French",
    "japanese-texts": "Key,Content,Index,checked",
    "tips": "Key,Prefecture,Group,OnlyInPrefecture,Tip English,Tip French",
    "texts": "Key,English,French,AudioIndex,Room",
    "titles": "Key,Others,AudioIndex,Japanese",
    "names": "Key,Word,Furigana,Latin"}.items()}


class Checker:
    def __init__(self, aloud):
        self.words, self.found, self.aloud = Words(), [], aloud
        self.tables = {kind: self.table(kind) for kind in HEADS}
        self.second = SecondAnswers(self.words, self.tables["sentences"])

    def say(self, level, file, row, column, fault):
        number, key = (row["_n"], row.get("Key", "")) if row else ("-", "")
        self.found.append((level, f"{level} {file}.tsv:{number} {key} {column}: {fault}"))

    def table(self, kind):
        """The rows of a table that can be read; what is wrong with its shape is reported here, once for all tables."""
        head, rows = read(f"{kind}.tsv")
        if head != HEADS[kind]:
            self.say("!", kind, None, "-", "the columns must be " + ", ".join(HEADS[kind]))
            return []
        seen = set()
        for row in rows:
            if row["_cells"] != len(head):
                self.say("!", kind, row, "-", f"{row['_cells']} cells instead of {len(head)}")
            if row["Key"] in seen:
                self.say("!", kind, row, "Key", "stands in an earlier row, too")
            seen.add(row["Key"])
        return [row for row in rows if row["_cells"] == len(head)]

    def both(self, kind, row, column, japanese=True):
        for language in ("English", "French"):
            title = f"{column} {language}".strip()
            if not row[title]:
                self.say("!", kind, row, title, "empty")
            for fault in text_faults(row[title], language, japanese):
                self.say("!", kind, row, title, fault)
        english, french = (re.sub(r"<[^>]*>|#\w+", "", row[f"{column} {language}".strip()]) for language in ("English", "French"))
        if is_untranslated(english, french):
            self.say("!", kind, row, f"{column} French".strip(), "still says it in English")
        if has_floor_too_high(english, french):
            self.say("!", kind, row, f"{column} French".strip(), "a floor too high: in France the first is one flight up")
        for figure, in_english, in_french in FIGURES:
            if has_number(in_english, re.sub(r"\w+ floor", "", english)) and not has_number(in_french, french):
                self.say("!", kind, row, f"{column} French".strip(), f"English has a number with {figure}, French has none")

    def number(self, kind, row, column):
        if not re.fullmatch(r"-?\d+", row[column]):
            self.say("!", kind, row, column, f"'{row[column]}' is not a whole number")

    def one_of(self, kind, row, column, choices):
        if row[column] not in choices:
            self.say("!", kind, row, column, f"'{row[column]}' is none of " + ", ".join(c or "(empty)" for c in choices))

    def keys(self, kind, row, column, known, table=""):
        """Reports the keys of a comma list that name nothing."""
        items = list(filter(None, row[column].split(",")))
        for key in items:
            if key not in known:
                self.say("!", kind, row, column, f"'{key}' " + (f"is not in {table}; add a row" if table else "does not exist"))
        if len(set(items)) < len(items):
            self.say("!", kind, row, column, "the same key twice")
        return items

    def check(self):
        self.check_words()
        self.check_meanings()
        self.check_conjugations()
        self.check_kanji()
        self.check_sentences()
        self.check_topics()
        self.check_formations()
        self.check_japanese_texts()
        self.check_tips()
        self.check_texts()
        self.check_titles()
        self.check_names()
        self.check_pictures()
        self.check_sentence_pictures()

    def check_words(self):
        rows, words = self.words.rows, self.words
        readings = {r["Key"]: r for r in self.tables["readings"]}
        kanji = {r["Key"] for r in self.tables["kanji"]}
        known = {(r["Kanji"], hiragana(r["Reading"])) for r in self.tables["readings"]}
        places = {}
        for row in self.tables["words"]:
            key, say = row["Key"], functools.partial(self.say, "!", "words", row)
            if not re.fullmatch(r"[KB]\d{5}", key):
                say("Key", "K or B and five digits")
            for column in ("Prefecture", "Group", "GroupIndex"):
                self.number("words", row, column)
            self.one_of("words", row, "Category", CATEGORIES)
            self.one_of("words", row, "IsGrammar", ("TRUE", "FALSE"))
            self.one_of("words", row, "JLPT", ("N5", "N4", "N3", "N2", "N1", ""))
            place = row["Prefecture"], row["Group"], row["GroupIndex"]
            if key[0] == "K" and places.setdefault(place, key) != key:
                say("GroupIndex", f"the place of {places[place]}")
            if without_furigana(row["Furigana"] or row["Word"]) != row["Word"]:
                say("Furigana", "does not spell the word")
            if re.search(r"[\u3400-\u9fff々](?!\[)(?![\u3400-\u9fff々])", row["Furigana"] or row["Word"]):
                say("Furigana", "kanji without reading")
            if row["Conjugation"] and row["Conjugation"] not in words.conjugated:
                say("Conjugation", "no such row in verbs or adjectives")
            if (row["Category"] in ("verb", "adjective")) != bool(row["Conjugation"]):
                say("Conjugation", "verbs and adjectives have one, other words have none")
            if row["EquivalentWord"] and row["EquivalentWord"].lstrip("*") not in rows:
                say("EquivalentWord", f"no word {row['EquivalentWord']}")
            for item in self.keys("words", row, "Kanji", readings.keys() | {"-1"}, "readings.tsv"):
                if item != "-1" and readings.get(item, row)["Kanji" if item in readings else "Word"] not in row["Word"]:
                    say("Kanji", f"{item} is no kanji of this word")
            for c in filter(is_kanji, row["Word"] if key[0] == "K" else ""):
                if c not in kanji and c != "々":
                    say("Word", f"{c} is not in kanji.tsv")
            for pair in re.findall(r"(?<![\u3400-\u9fff])([\u3400-\u9fff])\[(.*?)\]", row["Furigana"] + row["Furigana2"] if key[0] == "K" else ""):
                if pair not in known:
                    say("Furigana", f"{pair[0]} as {pair[1]} is not in readings.tsv; a question might call it wrong")

    def check_meanings(self):
        rows = self.words.rows
        short = {r["Key"]: r for r in self.tables["short-definitions"]}
        synonyms = {r["Key"]: set(filter(None, r["Synonym"].replace("?", "").split(","))) for r in self.tables["words"]}
        for row in self.tables["words"]:
            key, say = row["Key"], functools.partial(self.say, "!", "words", row)
            if key != "B00002":
                self.both("words", row, "Meaning")
            for language in ("English", "French"):
                text, column = row[f"Meaning {language}"], f"Meaning {language}"
                if len(re.sub(r"\[note\].*?\[/note\]|\[#\w*\]", "", text)) > 60:
                    self.say("?", "words", row, column, "long; move the rest into a [note]…[/note]")
                if row["IsGrammar"] == "TRUE" and "[#" not in text:
                    say(column, "grammar words are found by keywords only: add [#keyword]")
                if text.count("[note]") != text.count("[/note]") or text.count("[note]") != text.count("[note]<br>"):
                    say(column, "a note is written [note]<br>…[/note], so that it stands on a line of its own")
            self.keys("words", row, "Tag", TAGS)
            if not row["Tag"] and row["IsGrammar"] != "TRUE" and "Names" not in row["Category"] and "Nouns" not in row["Category"]:
                say("Tag", "empty")
            also_said = {other for other in synonyms[key] if re.fullmatch("[ぁ-ゖ]+" if hiragana(row["Word"]) == row["Word"] else "[ァ-ヺー]+", other)}
            known = (rows.keys() - {key}) | also_said
            for other in self.keys("words", row, "Synonym", known | {f"{x}?" for x in known}):
                if key not in synonyms.get(other.rstrip("?"), key):
                    say("Synonym", f"{other} does not name this word in return")
            if row["ShortDefinition"] and (row["ShortDefinition"] not in short or row["ShortDefinition"] != f"Word/Short/{key}"):
                say("ShortDefinition", f"must be Word/Short/{key}, a row of short-definitions.tsv")
            spelling = row["KanjiWord"]
            if spelling:
                if any(map(is_kanji, row["Word"])):
                    say("KanjiWord", "only for words kept in kana")
                if not any(map(is_kanji, spelling)) or hiragana(reading(spelling)) != hiragana(row["Word"]):
                    say("KanjiWord", f"reads '{reading(spelling)}', the word is '{row['Word']}'")
        for key, row in short.items():
            self.both("short-definitions", row, "", False)
            if not any(r["ShortDefinition"] == key for r in rows.values()):
                self.say("!", "short-definitions", row, "Key", "no word asks for it")
        for row in self.tables["clothes"]:
            self.both("clothes", row, "", False)

    def check_conjugations(self):
        for kind, class_column, classes in (("verbs", "Category", ("godan", "ichidan", "suru", "irregular verb", "desu")),
                                            ("adjectives", "Type", ("i", "na"))):
            for row in self.tables[kind]:
                say = functools.partial(self.say, "!", kind, row)
                self.one_of(kind, row, class_column, classes)
                word = self.words.rows.get(row["Key"])
                if not word:
                    say("Key", "no such word")
                elif (word["Word"], word["Furigana"]) != (row["Dictionary"], row["Furigana"]):
                    say("Dictionary", f"the word table writes {word['Word']} {word['Furigana']}")
                for column in HEADS[kind][HEADS[kind].index(class_column) + 1:]:
                    if row[column] == "":
                        say(column, "empty; N/A when the word has no such form")
                    shown = self.words.annotate(row[column], row)
                    if re.search(r"[\u3400-\u9fff々](?!\[)(?![\u3400-\u9fff々])", shown):
                        say(column, f"'{shown}' has a kanji without reading")

    def check_kanji(self):
        kanji, radicals = {r["Key"] for r in self.tables["kanji"]}, {r["Key"] for r in self.tables["radicals"]}
        for row in self.tables["kanji"]:
            say = functools.partial(self.say, "!", "kanji", row)
            for column in ("Index", "Stroke", "Frequency"):
                self.number("kanji", row, column)
            self.one_of("kanji", row, "School", ("1", "2", "3", "4", "5", "6", "J1", "J2", "J3"))
            for c in row["Radicals"]:
                if c not in radicals:
                    say("Radicals", f"{c} is not in radicals.tsv")
            if row["Key"] in row["Similar"] or len(set(row["Similar"])) < len(row["Similar"]):
                say("Similar", "itself or a kanji twice")
            for c in row["Similar"]:
                if c not in kanji:
                    say("Similar", f"{c} is not in the table")
            self.both("kanji", row, "Meaning", False)
        for row in self.tables["readings"]:
            if row["Kanji"] not in kanji:
                self.say("!", "readings", row, "Kanji", f"{row['Kanji']} is not in kanji.tsv")
            self.one_of("readings", row, "OnKun", ("On", "Kun", "Special"))
        for row in self.tables["radicals"]:
            self.number("radicals", row, "Stroke")
            self.both("radicals", row, "Meaning", False)

    def check_sentences(self):
        mains, uses, plains, meanings, aloud = Counter(), Counter(), {}, {}, []
        words = self.words.rows
        seldom = {f"{row['Word']}/{words[x]['Word'] if x in words else x}" for row in words.values() for x in re.findall(r"([^,]+)\?", row["Synonym"])}
        for row in self.tables["sentences"]:
            say = functools.partial(self.say, "!", "sentences", row)
            look = functools.partial(self.say, "?", "sentences", row)
            if not row["Key"].isdigit():
                say("Key", "not a number")
            sentence, unlock, word = Sentence(row["sentence"], self.words), row["unlock"], row["word"]
            checked = set(filter(None, row["checked"].split(",")))
            for fault in sentence.faults:
                say("sentence", fault)
            for kind, fault in sentence.looks:
                if kind not in checked:
                    look("sentence", fault + f" ({kind})" * bool(kind))
            if wrong := checked - {"plain", "reading", "form"} - sentence.keys:
                say("checked", f"only plain, reading, form, or a word of the sentence, not {' '.join(sorted(wrong))}")
            self.both("sentences", row, "meaning", False)
            asks = bool(re.search(r"か~w:K00012~\|[。！？]|？", row["sentence"]))
            for language in ("English", "French"):
                meaning = row[f"meaning {language}"]
                # ね is no question; the translations ask all the same.
                if asks != ("?" in meaning) and "n’est-ce pas" not in meaning and not re.search(QUESTION_TAG + r"\?", meaning):
                    look(f"meaning {language}", "question on one side only")
            if plains.setdefault(sentence.plain, row["Key"]) != row["Key"]:
                say("sentence", f"the same as {plains[sentence.plain]}")
            meaning = row["meaning English"]
            if meanings.setdefault(meaning, row["Key"]) != row["Key"] and len(meaning) > 12:
                look("meaning English", f"the same as {meanings[meaning]}")
            for figure, in_english, _ in FIGURES:
                if figure in UNCOUNTED.sub("", sentence.plain) and not has_number(in_english + r"|\d", meaning):
                    say("meaning English", f"the sentence has a number with {figure}, the translation has none")
            for key, told in BROTHERS_AND_SISTERS.items():
                if key in sentence.keys and not re.search(told, f"{meaning} {row['meaning French']}"):
                    say("meaning English", "somebody’s brother or sister: older or younger, in both languages")
            if word not in self.words.rows:
                say("word", f"no word '{word}'")
            elif word not in sentence.keys:
                say("word", f"the sentence does not link {word} {self.words.rows[word]['Word']}")
            bound = AFTER.get(unlock) or lesson(unlock) or (self.words.lesson(word) if unlock == "default" and word in self.words.rows else None)
            if not bound:
                say("unlock", f"'{unlock}' is neither default nor a lesson")
            elif sentence.level > bound:
                late = [self.words.rows[k]["Word"] for k in sentence.keys if k[0] == "K" and self.words.lesson(k) > bound]
                say("unlock", f"needs {name(sentence.level)}, opens at {name(bound)}: {' '.join(late) or 'a kanji'}")
            elif sentence.forms > bound and "form" not in checked:
                look("unlock", f"a form first shown at {name(sentence.forms)} (form)")
            if missing := self.second.replacements_of(row["sentence"]) - set(row["replaceable"].split(",")):
                say("replaceable", f"a question would have two right answers; run mend to add {' '.join(sorted(missing))}")
            instead = {x for x in row["replaceable"].split(",") if x.partition("/")[0] not in self.second.particles | {""}}
            if unmarked := instead - seldom:
                say("replaceable", f"no word has this synonym with a ?: {' '.join(sorted(unmarked))}")
            for one, other in self.second.orders(row["sentence"]):
                say("sentence", f"{one} and {other} could change places: pin one of them with $")
            mains[word] += unlock == "default"
            uses.update(sentence.keys)
            if sentence.solid < 2:
                look("sentence", "one block only: never asked in tests")
            if sentence.movable > 9:
                look("sentence", f"{sentence.movable} blocks to order: pin some with $")
            self.one_of("sentences", row, "politness", ("Polite", "Casual", "Formal", "Rude", ""))
            self.one_of("sentences", row, "contracted", ("0", "1"))
            if not sentence.faults and "reading" not in checked:
                aloud.append((row, sentence))
        self.compare_readings("sentences", "sentence", aloud)
        for row in self.tables["words"]:
            key, word = row["Key"], row["Word"]
            want = 0 if key in NO_SENTENCE or key[0] != "K" else 5 if row["Category"] == "particle" or key == "K00001" else 1
            if mains[key] < want:
                self.say("!", "words", row, "Key", f"{word} has {mains[key]} default sentences of {want}")
            elif uses[key] < min(want * 2, 5):
                self.say("!", "words", row, "Key", f"{word} stands in {uses[key]} sentences of {min(want * 2, 5)}")
        if not any(r["Key"] == "285" and r["unlock"] == "default" for r in self.tables["sentences"]):
            self.say("!", "sentences", None, "Key", "285, which is never asked for its reading, is missing or not default")

    def check_topics(self):
        sentences = {s["Key"]: s for s in self.tables["sentences"]}
        examples = {row["Key"]: row["Sentences"].split(",") for row in self.tables["topics"]}
        for key in sorted(AFTER.keys() - examples.keys()):
            self.say("!", "topics", None, "Key", f"{key} (after {name(AFTER[key])}) is missing")
        for row in self.tables["topics"]:
            say = functools.partial(self.say, "!", "topics", row)
            if row["Key"] not in AFTER:
                say("Key", "not a known topic or drill")
                continue
            self.both("topics", row, "Title")
            self.both("topics", row, "Text")
            for column in ("Text English", "Text French"):
                self.links("topics", row, column)
                # The first kanji are shown as pictures, to be guessed.
                for bare in re.findall(r"[\u3400-\u9fff々]+(?![\u3400-\u9fff々\[])", re.sub("<[^>]*>", " ", row[column])):
                    if row["Key"] != "kanjiPictures":
                        say(column, f"{bare} has no reading: write it like 食[た]べる")
            keys = self.keys("topics", row, "Sentences", sentences)
            if row["Key"] in NEED_EXAMPLES and not 4 <= len(keys) <= 6:
                say("Sentences", f"{len(keys)} sentences instead of 4 to 6")
            for other in (sentences[key] for key in keys if key in sentences):
                sentence = Sentence(other["sentence"], self.words)
                if other["unlock"] not in (row["Key"], "default"):
                    say("Sentences", f"{other['Key']} opens at {other['unlock']}, not with {row['Key']}")
                elif sentence.level > AFTER[row["Key"]]:
                    say("Sentences", f"{other['Key']} needs {name(sentence.level)}")
                if sentence.movable < 2:
                    say("Sentences", f"{other['Key']} has nothing to put in order")
        for key, row in sentences.items():
            if row["unlock"] in AFTER and key not in examples.get(row["unlock"], []):
                self.say("?", "sentences", row, "unlock", f"topic {row['unlock']} does not show it")

    def links(self, kind, row, column):
        sentences = {s["Key"] for s in self.tables["sentences"]}
        for link, key in re.findall(r"<(word|verb|adjective|sentence)=(\w+)>", row[column]):
            known = key in sentences if link == "sentence" else key in self.words.rows if link == "word" else (
                (link[0], key) in self.words.linked)
            if not known:
                self.say("!", kind, row, column, f"<{link}={key}> names nothing")

    def check_formations(self):
        rows = self.words.rows
        explained = {row["Word"] for row in self.tables["formations"]}
        for row in self.tables["words"]:
            if row["IsGrammar"] == "TRUE" and row["Key"] not in explained:
                self.say("!", "words", row, "IsGrammar", f"{row['Word']} has no row in formations.tsv")
        for row in self.tables["formations"]:
            say = functools.partial(self.say, "!", "formations", row)
            if rows.get(row["Word"], {}).get("IsGrammar") != "TRUE":
                say("Word", "not a grammar word")
            if not re.fullmatch(r"F\d{5}[a-z]", row["Key"]) or row["Key"][1:6] != row["Word"][1:]:
                say("Key", "F, the word's number and a letter: F00011a")
            word = rows.get(row["Word"], {}).get("Word", "")
            if word[-1:] not in row["Formation"].replace("[word]", word):
                say("Formation", "neither [word] nor its end")
            for element in re.findall(r"\[([^\]]*)\]", row["Formation"]):
                if element not in ELEMENTS:
                    say("Formation", f"unknown element [{element}]")
            self.keys("formations", row, "OtherKeys", rows)

    def check_japanese_texts(self):
        numbers, aloud = Counter(r["Index"] for r in self.tables["japanese-texts"] if r["Index"] != "0"), []
        for row in self.tables["japanese-texts"]:
            sentence = Sentence(row["Content"], self.words)
            for fault in sentence.faults:
                if "full stop" not in fault and "taught nowhere" not in fault:
                    self.say("!", "japanese-texts", row, "Content", fault)
            if not row["Index"].isdigit() or numbers[row["Index"]] > 1:
                self.say("!", "japanese-texts", row, "Index", "not a number, or given twice")
            if row["checked"] != "reading":
                aloud.append((row, sentence))
        self.compare_readings("japanese-texts", "Content", aloud)

    def check_tips(self):
        if not any(row["Key"] == "1" for row in self.tables["tips"]):
            self.say("!", "tips", None, "Key", "the default tip, 1, is missing")
        for row in self.tables["tips"]:
            self.number("tips", row, "Prefecture")
            self.number("tips", row, "Group")
            self.one_of("tips", row, "OnlyInPrefecture", ("0", "1"))
            self.both("tips", row, "Tip")

    def check_texts(self):
        movement = re.compile(r"</?(?:anim|link|sprite|size)[^>]*>|<pause>|<page>")
        for row in self.tables["texts"]:
            self.number("texts", row, "AudioIndex")
            self.both("texts", row | {language: movement.sub("", row[language]) for language in ("English", "French")}, "")
            names = [sorted(set(re.findall(r"#[A-Z_]+", row[language]))) for language in ("English", "French")]
            if names[0] != names[1]:
                self.say("!", "texts", row, "French", f"has {names[1]} where English has {names[0]}")
            for language in ("English", "French"):
                length = len(re.sub(r"<[^>]*>", "", row[language]))
                if row["Room"] and length > int(row["Room"]):
                    self.say("!", "texts", row, language, f"{length} characters where {row['Room']} fit")

    def check_titles(self):
        texts, japanese = ({row["Key"] for row in self.tables[kind]} for kind in ("texts", "japanese-texts"))
        for row in self.tables["titles"]:
            if row["Key"] not in texts:
                self.say("!", "titles", row, "Key", "names no row of texts.tsv")
            for key in re.findall(r"<japaneseText=(\w+)>", row["Japanese"]):
                if key not in japanese:
                    self.say("!", "titles", row, "Japanese", f"{key} names no row of japanese-texts.tsv")

    def check_names(self):
        for row in self.tables["names"]:
            has_kanji = any(map(is_kanji, row["Word"]))
            if has_kanji != bool(row["Furigana"]) or has_kanji and without_furigana(row["Furigana"]) != row["Word"]:
                self.say("!", "names", row, "Furigana", "must be the name with readings behind its kanji; empty for a name without kanji")

    def check_pictures(self):
        drawn = drawings("words")
        for row in self.tables["pictures"]:
            self.one_of("pictures", row, "Ambiguous", ("TRUE", "FALSE"))
            word = self.words.rows.get(row["Key"])
            if not word or word["Word"] != row["Word"]:
                self.say("!", "pictures", row, "Word", f"the word table writes {word['Word']}" if word else "no such word")
            if row["Key"] not in drawn:
                self.say("!", "pictures", row, "Key", f"art/words/{row['Key']}.svg does not exist")
            for key in filter(None, row["AlsoShown"].split(",")):
                if key not in self.words.rows:
                    self.say("!", "pictures", row, "AlsoShown", f"{key} names no word")
        for key in sorted(drawn - {row["Key"] for row in self.tables["pictures"]}):
            self.say("!", "pictures", None, "Key", f"no row for art/words/{key}.svg")

    def check_sentence_pictures(self):
        drawn = drawings("words") | drawings("sentences")
        sentences = {row["Key"]: row for row in self.tables["sentences"]}
        also_shown = {row["Key"]: row["AlsoShown"].split(",") for row in self.tables["pictures"]}
        for row in self.tables["sentence-pictures"]:
            names = self.keys("sentence-pictures", row, "Pictures", drawn)
            if row["Key"] not in sentences:
                self.say("!", "sentence-pictures", row, "Key", "no such sentence")
                continue
            sentence = sentences[row["Key"]]
            for name in names:
                if fault := sentence_pictures.falsehood(name, words_of(sentence), sentence["meaning English"], self.words.rows):
                    self.say("!", "sentence-pictures", row, "Pictures", f"{name} {fault}")
                if not sentence_pictures.is_said(name, row["Key"], words_of(sentence), self.words.rows, also_shown.get(name, [])):
                    self.say("!", "sentence-pictures", row, "Pictures", f"{name} ({self.words.rows[name]['Word']}) is not in the sentence; "
                             "if it is true all the same, add it to IN_OTHER_WORDS in sentence_pictures.py")
            if thing := sentence_pictures.missing({*names, *(key for name in names for key in also_shown.get(name, []))}, words_of(sentence), self.words.rows, drawn):
                self.say("!", "sentence-pictures", row, "Pictures", f"shows where {thing} is, but not {thing}")
        for key in sentences.keys() - {row["Key"] for row in self.tables["sentence-pictures"]}:
            self.say("!", "sentence-pictures", None, "Key", f"no row for sentence {key}; run mend, and look at what it shows")

    def compare_readings(self, kind, column, texts):
        heard = spoken([s.plain for _, s in texts]) if self.aloud else {}
        for row, sentence in texts if heard else []:
            parts = heard[sentence.plain]
            if not sounds_like(sentence.reading, parts):
                self.say("?", kind, row, column, f"written {sentence.reading} | heard " + " ".join(r or t for t, r in parts) + " (reading)")


def drawings(folder):
    return {file.stem for file in (CONTENT / "art" / folder).glob("*.svg")}


def words_of(sentence):
    return [[block[:2] for block in clause] for clause in SecondAnswers.clauses(sentence["sentence"])]


def mend_pictures(words):
    head, rows = read("sentence-pictures.tsv")
    known, drawn = {row["Key"] for row in rows}, drawings("words")
    for row in read("sentences.tsv")[1]:
        if row["Key"] not in known:
            picture = sentence_pictures.suggest(words_of(row), row["meaning English"], words.rows, drawn)
            rows.append({"Key": row["Key"], "Pictures": picture})
            print(f"sentence-pictures.tsv {row['Key']} shows {picture or 'nothing'}: is it true?")
    write("sentence-pictures.tsv", head, rows)


def mend(words):
    for kind in HEADS:
        head, rows = read(f"{kind}.tsv")
        second = SecondAnswers(words, rows) if kind == "sentences" else None
        for row in rows:
            for column in head:
                if column.endswith(("English", "French")):
                    row[column] = set_type(row[column], column.split()[-1])
                    row[column] = re.sub(r"\[note\](?!<br>)", "[note]<br>", row[column])
            if kind == "sentences":
                mend_sentence(row, words)
                row["replaceable"] = ",".join(sorted(second.replacements_of(row["sentence"]) | set(filter(None, row["replaceable"].split(",")))))
        write(f"{kind}.tsv", head, rows)
    mend_pictures(words)


def mend_sentence(row, words):
    row["sentence"], doubts, bare = expand(row["sentence"].strip(), words, "plain" in row["checked"])
    if bare and "plain" not in row["checked"]:
        row["checked"] = ",".join(filter(None, [row["checked"], "plain"]))
    for doubt in doubts:
        print(f"sentences.tsv:{row['_n']} {row['Key']} {doubt}")
    if row["word"].isdigit():
        row["word"] = f"K{int(row['word']):05d}"
    row["contracted"] = row["contracted"] or "0"
    if not row["unlock"] and row["word"] in words.rows and not doubts:
        sentence = Sentence(row["sentence"], words)
        need = max(sentence.level, sentence.forms)
        row["unlock"] = "default" if need <= words.lesson(row["word"]) else name(need)


def show(lines):
    words = Words()
    for line in lines:
        text, doubts, _ = expand(line, words)
        sentence = Sentence(text, words)
        print(text, *doubts, *sentence.faults, *(l for _, l in sentence.looks), sep="\n  ")
        print(f"  {sentence.reading}\n  from {name(max(sentence.level, sentence.forms))}, {sentence.movable} blocks to order")


def find(texts):
    words = Words()
    for text in texts:
        for (tag, key), (shown, base, taught) in words.linked.items():
            if text in (key, base, without_furigana(shown)) or hiragana(reading(shown)) == hiragana(text):
                print(f"{shown}~{tag}:{key}~" + (f"*{base}*" if base else ""), name(max(taught, words.lesson(base or key))))


def main(arguments):
    sys.stdout.reconfigure(encoding="utf-8")
    match arguments:
        case ["try", *lines]:
            show(lines)
        case ["find", *texts]:
            find(texts)
        case ["mend"]:
            mend(Words())
        case [] | ["aloud"]:
            checker = Checker(bool(arguments))
            checker.check()
            for _, line in sorted(checker.found, key=lambda f: f[0]):
                print(line)
            counts = Counter(level for level, _ in checker.found)
            print(f"{counts['!']} to mend, {counts['?']} to look at")
            return 1 if checker.found else 0
        case _:
            print(__doc__)
            return 2
    return 0


if __name__ == "__main__":
    sys.exit(main(sys.argv[1:]))
