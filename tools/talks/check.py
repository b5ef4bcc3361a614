#!/usr/bin/env python3
"""Reads the talks, checks them and turns them into the game's tables. content/talks/README.md tells how they are written.

check.py                  checks every *.talk file and the example in README.md
check.py takamatsu        checks one place
check.py todo takamatsu   what the plan wants there and the file does not have yet
check.py read takamatsu   prints its texts as they follow each other, for reading aloud
check.py write            writes what the game loads: talks.json, and talks.tsv and talks-japanese.tsv among the tables
check.py stale            says whether that is older than the talks

"!" must be mended, "?" wants a second look.
"""
import functools, importlib.util, json, pathlib, re, sys
from collections import Counter, defaultdict

TOOLS = pathlib.Path(__file__).resolve().parents[1]
CONTENT = TOOLS.parent / "content"
HERE = CONTENT / "talks"


def load(name, file):
    spec = importlib.util.spec_from_file_location(name, file)
    module = importlib.util.module_from_spec(spec)
    sys.dont_write_bytecode = True
    spec.loader.exec_module(module)
    return module


tables = load("tables", TOOLS / "tables" / "check.py")
words = tables.Words()
LESSONS = {tables.name(words.lesson(key)) for key in words.rows}
plan = (HERE / "plan.md").read_text(encoding="utf-8")
PLANNED = set(re.findall(r"`([^`\s]+)`", plan))

FIXED = {row["Key"]: row["Content"] for row in tables.read("japanese-texts.tsv")[1]}
ITEMS = set(re.findall(r'<ItemData name="(\w+)"', (CONTENT / "assets/items.xml").read_text(encoding="utf-8")))
CAST = set(re.findall(r"^\| `(\w+)`(?:, `(\w+)`)? \| [^|]*[\u3041-\u9fff]", plan[plan.index("## 3. The cast"):plan.index("## 4. ")], re.M))
CAST = {name for pair in CAST for name in pair if name} | {"you"}

JAPANESE = re.compile(r"[\u3041-\u30ff\u3400-\u9fff々]")
INSERT = re.compile(r"\{([^}]*)\}")
SAID = re.compile(r"(\w+): (.*)")
BUBBLE = re.compile(r"\((\w+)\) (.*)")
KINDS = "place known person talk look sign bubbles scene gesture picture quest battle screen".split()
CONDITIONS = "start done heard lesson begun won with secret wears owns item on kanji score floor due from until enter spot".split()
LISTED = "- given gave tins stamp quest achievement".split()                                      # conditions of the lists alone
SCREENS = "Razezu Sentence SentenceExplained Hiragana Katakana Kanji KanjiExample PlayerName PlayerSkin".split()
STARTS = """lesson battle quest questBeside done item take gift scene picture go feature secret skin wear stamp tutorial game ride word review""".split()
BY = r"-?[\d.]+ -?[\d.]+"
FACES = {"calm", "happy", "sad", "surprised"}
STEPS = re.compile(r"wait [\d.]+|sound \w+|music \w+( stays)?|talk [\w/]+|puzzle \w+|do \w+|dark|light|closer|alone|look \w+|weather (clear|rain|snow|petals|leaves)|hour \d+|show [\w/]+( for \w+)?|card (opens|closes|loses stamp|gets corner)|"
                   rf"\w+ ((walks|runs|rides) to \w+|(walks|moves) {BY}|turns (left|right|up|down|to \w+)|appears \w+( {BY})?|leaves|hops( \d)?|spins|looks \w+|feels (calm|happy|sad|surprised)|follows|stays)")
LESSONS_IN_A_ROW = 3
ADDED_UP = {"boatNotice", "countedAgain"}     # two grown-ups and a child
YES, NO = re.compile(r"(はい|うん|Yes)[。！.!]?"), re.compile(r"(いいえ|No)[。！.!]?")
ASKS = re.compile(r"か[。」]*$|ね[。」]*$|？|(ください|ましょう|どうぞ|て|もう一度)[。！」]*$")
# What fits: Latin and Japanese characters; a box with a meaning below has one line of each.
ROOM = {"box": (160, 68), "both": (80, 34), "bubble": (40, 16), "answer": (40, 20), "hint": (110, 40),
        "title": (40, 20), "objective": (60, 30), "note": (160, 68)}


class Text:
    """One text in its languages. ja is annotated; blocks marked ^ are left out of the check for known words."""

    def __init__(self, line, en="", fr="", ja=""):
        self.line, self.en, self.fr, self.ja, self.key = line, en, fr, ja, ""


class Block:
    def __init__(self, line, kind, key, rest, known):
        self.line, self.kind, self.key, self.rest, self.known = line, kind, key, rest, known
        self.title = self.hint = self.speaker = None
        self.texts, self.answers, self.starts, self.when, self.steps, self.rows = [], [], [], [], [], []
        self.onward = None


class File:
    def __init__(self, name, text, say):
        self.name, self.blocks, self.say = name, [], say
        self.read(text.split("\n"))

    def read(self, lines):
        block = person = None
        known, paragraph, speaker = (0, 0), [], None
        for number, line in enumerate(lines + [""], 1):
            line = line.rstrip().replace("\u00a0", " ")
            mark, _, rest = line.partition(" ")
            plain = line and not line.startswith(";") and (mark == "/" or mark not in "== = @ ! > * *& ? - + x".split())
            if plain:
                paragraph.append((number, line))
                continue
            if paragraph and block:
                speaker = self.paragraph(block, paragraph, speaker)
            elif paragraph:
                self.say("!", paragraph[0][0], "text outside a block")
            paragraph = []
            if not line or line.startswith(";"):
                continue
            if mark == "==":
                kind, key, *others = rest.split() + ["", ""]
                others = [o for o in others if o]
                if kind not in KINDS:
                    self.say("!", number, f"no such kind of block: {kind}")
                if kind == "known":
                    known = tables.lesson(key) or known
                    if not tables.lesson(key):
                        self.say("!", number, f"no lesson {key}")
                    continue
                block = Block(number, kind, key, others, known)
                speaker = None
                if kind == "person":
                    person = key
                elif kind == "talk":
                    block.speaker = others[others.index("by") + 1] if "by" in others[:-1] else person
                    if "feels" in others and not set(others[others.index("feels") + 1:][:1]) & FACES:
                        self.say("!", number, f"a face is one of {', '.join(sorted(FACES))}")
                self.blocks.append(block)
            elif not block:
                self.say("!", number, "a line before the first block")
            elif mark == "=":
                block.title = self.pair(number, rest)
            elif mark == "?":
                hint = self.pair(number, rest)
                if block.kind == "quest" and block.rows:
                    block.rows[-1]["hint"] = hint
                else:
                    block.hint = hint
            elif mark == "@":
                condition, _, target = rest.partition(" > ")
                parts = [part.split() for part in condition.split(" + ")]
                block.when.append((number, parts, target.strip()))
            elif mark == "!":
                block.starts.append((number, rest.split()))
            elif mark == ">":
                block.onward = number, rest.strip()
            elif mark in ("*", "*&"):
                if not STEPS.fullmatch(rest):
                    self.say("!", number, f"no such step: {rest}")
                block.steps.append({"do": rest, "along": mark == "*&"})
            elif block.kind == "quest":
                key, _, text = rest.partition(": ")
                block.rows.append({"key": key, "text": self.pair(number, text), "hint": None, "line": number})
            else:
                self.answer(block, number, mark, rest)

    def pair(self, number, text):
        """A short text on one line: Japanese, or English / French."""
        if JAPANESE.search(INSERT.sub("", text)):
            return Text(number, ja=text)
        if INSERT.fullmatch(text):
            return Text(number, text, text)
        en, slash, fr = text.partition(" / ")
        if not slash:
            self.say("!", number, "no French (English / French)")
        return Text(number, en.strip(), fr.strip())

    def paragraph(self, block, lines, speaker):
        number, first = lines[0]
        bubble = False
        if block.kind in ("scene", "battle"):
            said = SAID.match(first) or BUBBLE.match(first)
            if said:
                bubble, speaker = first[0] == "(", said[1]
                lines[0] = number, said[2]
            elif not speaker:
                self.say("!", number, "who says this?  name: text")
        text = Text(number)
        for at, line in lines:
            if line.startswith("/ "):
                if text.fr:
                    self.say("!", at, "French twice: put a blank line between two boxes")
                text.fr = line[2:].strip()
            elif JAPANESE.search(INSERT.sub("", line)):
                if text.ja or text.en:
                    self.say("!", at, "Japanese comes first, and once in a box")
                text.ja = line
            else:
                if text.en:
                    self.say("!", at, "English twice: put a blank line between two boxes")
                en, slash, fr = line.partition(" / ")
                text.en = en.strip()
                text.fr = fr.strip() if slash else text.en if re.fullmatch(r"\{\w+\}", text.en) else text.fr
        block.texts.append(text)
        if block.kind in ("scene", "battle"):
            block.steps.append({"who": speaker, "bubble": bubble, "text": text})
        return speaker

    def straight(self, block, number, target):
        """"> ! lesson p1g1" is short for a talk without words that starts it."""
        if not target.startswith("!"):
            return target
        start = target[1:].split()
        key = "_".join(["start", *start])
        if not any(b.key == key for b in self.blocks):
            silent = Block(number, "talk", key, [], block.known)
            silent.speaker, silent.starts = block.speaker or "you", [(number, start)]
            self.blocks.append(silent)
        return key

    def answer(self, block, number, mark, rest):
        text, _, target = rest.partition(" > ")
        kind, _, told = text.partition(" ")
        if kind not in ("type", "order", "pay"):
            kind, told = "choose", text
        target, _, other = target.partition(" else ")
        target, other = (self.straight(block, number, t.strip()) for t in (target, other))
        content = Text(number, told.strip(), told.strip()) if kind in ("type", "pay") else self.pair(number, told)
        if kind == "order" and not content.ja:
            self.say("!", number, "blocks to put in order are Japanese")
        block.answers.append({"line": number, "kind": kind, "text": content, "next": target or "end", "else": other or None,
                              "status": {"-": "Default", "+": "Correct", "x": "Wrong"}.get(mark, "Default")})


class Check:
    def __init__(self):
        self.found = []
        self.files = {}
        self.texts, self.japanese = {}, {}
        self.quests = defaultdict(list)
        for row in tables.read(HERE / "quests.tsv")[1]:
            self.quests[row["Quest"]].append(row["Key"])
        self.asked = {row["Key"]: (int(row["Prefecture"]), max(map(int, row["Groups"].split())))     # the last lesson of each battle
                      for row in tables.read(HERE / "battles.tsv")[1] if row["Groups"]}

    def say(self, file, level, line, fault):
        self.found.append((file, line, level, fault))

    def add(self, name, text):
        self.files[name] = File(name, text, functools.partial(self.say, name))

    # ---- texts

    def text(self, file, block, text, key, room, speaker=None):
        """Gives the text its key, checks it, and keeps what the tables get."""
        say = functools.partial(self.say, file.name)
        text.key = key
        bubbling = block.kind == "bubbles" and (block.rest[1:] or [block.key])[0]      # cityTalk of shoppers
        self.speaker = speaker or block.speaker or bubbling or "you"
        entry = {}
        if text.ja:
            line, plain, new = self.sentence(say, block, text.line, text.ja)
            if block.kind == "sign" and text is block.texts[0]:
                new = []
            self.japanese[key] = line, self.speaker
            entry["ja"] = key
            if len(plain) > ROOM["both" if text.en and room == "box" else room][1]:
                say("?", text.line, f"{len(plain)} Japanese characters")
            if new and not text.en:
                say("!", text.line, f"not known yet: {' '.join(new)} (add a meaning, or ^ when one sees it)")
            elif len(new) > 2:
                say("?", text.line, f"many new words: {' '.join(new)}")
        if text.en or text.fr or not text.ja:
            if not text.en or not text.fr:
                say("!", text.line, "French is missing" if text.en else "English is missing")
            if [*INSERT.findall(text.en)] != [*INSERT.findall(text.fr)]:
                say("?", text.line, "English and French hold different Japanese")
            if tables.is_untranslated(INSERT.sub("", text.en), INSERT.sub("", text.fr)):
                say("!", text.line, "French still says it in English")
            if tables.has_floor_too_high(text.en, text.fr):
                say("!", text.line, "a floor too high in French: in France the first is one flight up")
            for language, written in (("English", text.en), ("French", text.fr)):
                written = tables.set_type(written, language)
                bare = re.sub(r"<[^>]*>", "", INSERT.sub(lambda m: re.sub(r"\[[^]]*\]|[|^@\d-]", "", m[1]), written))
                if len(bare) > ROOM["both" if text.ja and room == "box" else room][0]:
                    say("?", text.line, f"{len(bare)} characters of {language}")
                for fault in tables.text_faults(re.sub(r"</?anim[^>]*>|<pause>|<page>", "", INSERT.sub("X", written)), language):
                    say("!", text.line, f"{language}: {fault}")
                entry[language] = INSERT.sub(lambda m: self.insert(say, block, text.line, key, m[1]), written)
        self.texts[key] = entry
        return key

    def sentence(self, say, block, line, written):
        """The annotated line, its plain text, and its words that nobody can know yet."""
        marks = re.sub(r"(……|…|[。、？！「」『』・]|<br>)", r"|\1|", written.strip())
        done, plain, new = [], "", []
        for piece in filter(None, (p.strip() for p in re.split(r"\|+", marks))):
            if re.fullmatch(r"\$?#(PLAYER|RIVAL)", piece):
                done.append(piece)
                plain += "なまえ"
                continue
            seen = "^" in piece
            linked, doubts, _ = tables.expand(piece.replace("^", ""), words)
            for doubt in doubts:
                say("!", line, doubt)
            sentence = tables.Sentence(linked.replace("#RIVAL", "#PLAYER"), words)
            for fault in [] if doubts else sentence.faults:
                if "@-" not in piece or "taught nowhere" not in fault:   # names, and what stands on signs
                    say("!", line, fault)
            plain += sentence.plain
            if not seen and linked not in tables.PUNCTUATION and ("~" in linked or "*" in linked):
                if max(sentence.level, sentence.forms) > block.known:
                    new.append(f"{sentence.plain} ({tables.name(max(sentence.level, sentence.forms))})")
            done.append(linked)
        for fault in tables.misread("|".join(done)):
            say("!", line, fault)
        return "|".join(done), plain, new

    def insert(self, say, block, line, key, written):
        if re.fullmatch(r"[A-Za-z]\w*", written):
            if written not in FIXED:
                say("!", line, f"no text {written} in japanese-texts.tsv")
            return f"<japaneseText={written}>"
        annotated, plain, _ = self.sentence(say, block, line, written)
        one = re.fullmatch(r"[^|]*~([wva]):(\w+)~[^|]*", annotated)
        if one:
            return f"<{ {'w': 'word', 'v': 'verb', 'a': 'adjective'}[one[1]]}={one[2]}>"
        number = 1 + sum(k.startswith(key + "/ja") and self.japanese[k][0] != annotated for k in self.japanese)
        self.japanese[f"{key}/ja{number}"] = annotated, self.speaker
        return f"<japaneseText={key}/ja{number}>"

    # ---- blocks

    def run(self, name):
        file = self.files[name]
        say = functools.partial(self.say, name)
        seen, talks = Counter(), {b.key: b for b in file.blocks if b.kind == "talk" or b.kind in ("look", "sign") and b.answers}
        scenes = {b.key for b in file.blocks if b.kind == "scene"}
        reached = set()
        if name != "gestures" and (not file.blocks or file.blocks[0].kind != "place" or not file.blocks[0].title):
            say("!", 1, "a file begins with == place KEY and its name")

        def target(line, key, frm=None):
            if key in ("end", "stay"):
                return
            if "/" in key:
                place, _, key = key.partition("/")
                other = self.files.get(place)
                if other and not any(b.kind == "talk" and b.key == key for b in other.blocks):
                    say("!", line, f"no talk {key} in {place}.talk")
            elif key not in talks:
                say("!", line, f"no talk {key}")
            else:
                reached.add(key)

        for block in file.blocks:
            spot = block.rest[block.rest.index("at") + 1] if "at" in block.rest[:-1] else ""
            seen[block.kind, block.key, spot if block.kind == "person" else ""] += 1
            if seen[block.kind, block.key, spot if block.kind == "person" else ""] > 1:
                say("!", block.line, f"{block.kind} {block.key} twice")
            if block.kind == "talk" and seen["scene", block.key, ""] or block.kind == "scene" and seen["talk", block.key, ""]:
                say("!", block.line, f"{block.key} is a talk and a scene: whoever has heard the one never sees the other")
            root = f"{name}/{block.kind}/{block.key}"
            if block.title:
                self.text(file, block, block.title, root + "/title", "title")
            room = {"bubbles": "bubble", "quest": "note"}.get(block.kind, "box")
            for number, text in enumerate(block.texts, 1):
                step = next((s for s in block.steps if s.get("text") is text), None)
                self.text(file, block, text, f"{root}/{number}", "bubble" if step and step["bubble"] else room,
                          step and (block.key if block.kind == "battle" else step["who"]))
            if block.hint:
                self.text(file, block, block.hint, root + "/hint", "hint")
            for number, answer in enumerate(block.answers, 1):
                if answer["kind"] in ("type", "pay"):
                    answer["text"].key = f"{root}/answer{number}"
                    self.texts[answer["text"].key] = {"English": answer["text"].en, "French": answer["text"].en}
                    if answer["kind"] == "type" and not re.fullmatch(r"[ぁ-んァ-ヶー]+|#PLAYER", answer["text"].en):
                        say("!", answer["line"], "typed answers are kana")
                    if answer["kind"] == "pay" and not re.fullmatch(r"[0-9]+", answer["text"].en):
                        say("!", answer["line"], "a price is written in digits")
                    elif answer["kind"] == "pay" and block.key not in ADDED_UP and not self.names_price(block, int(answer["text"].en)):
                        say("!", answer["line"], f"nobody says that it costs {answer['text'].en}")
                else:
                    self.text(file, block, answer["text"], f"{root}/answer{number}", "answer" if answer["kind"] == "choose" else "box", "you")
                target(answer["line"], answer["next"])
                if answer["else"]:
                    target(answer["line"], answer["else"])
            if len({a["kind"] for a in block.answers}) > 1:
                say("!", block.line, "answers of two kinds in one talk")
            if {a["status"] for a in block.answers if a["kind"] == "choose"} >= {"Correct", "Wrong"} and "shuffle" not in block.rest:
                say("!", block.line, "the right answer always stands in the same place: shuffle")
            if len(block.answers) > 4 and block.answers[0]["kind"] == "choose":
                say("!", block.line, "at most four answers to choose from")
            if block.texts and self.decides(block) and not ("?" in block.texts[-1].en or ASKS.search(block.texts[-1].ja.replace("|", ""))):
                say("!", block.line, "one may say yes or no, and nobody has asked")
            if self.crosses_answers(block):
                say("!", block.answers[0]["line"], "a yes begins nothing, and another answer does: do they lead to each other's talks?")
            if any(a["next"].startswith("start_review") for a in block.answers) and not re.search(r"\bten\b", " ".join(t.en for t in block.texts), re.I):
                say("!", block.line, "whoever agrees is asked ten words: say so")
            if block.onward:
                target(*block.onward)
            if block.starts and (block.answers or block.onward):
                say("!", block.starts[0][0], "something starts only where the talk ends")
            for line, start in block.starts:
                self.start(say, line, start, scenes)
                if start[:1] == ["battle"] and self.asked.get(start[1], block.known) > block.known:
                    say("!", line, f"the battle {start[1]} asks words of {tables.name(self.asked[start[1]])}; known here is {tables.name(block.known)}")
                if start[:1] == ["review"]:
                    target(line, start[1])
            for line, conditions, key in block.when:
                for condition in conditions:
                    self.condition(say, line, condition, {*talks, *scenes})
                if key:
                    target(line, key)
                    if block.kind == "person" and key in talks and "by" not in talks[key].rest and talks[key].speaker != block.key:
                        say("!", talks[key].line, f"{block.key} begins {key}, and {talks[key].speaker} would speak: by NAME")
                elif conditions[0][0] not in ("from", "until", "enter", "spot", "done", "lesson", "won", "heard", "secret"):
                    say("!", line, "which talk?  @ CONDITION > talk")
            if block.kind == "person" and not any(c[0] == ["start"] for _, c, _ in block.when):
                say("!", block.line, "what does this person say at first?  @ start > talk")
            if block.kind == "talk" and not block.texts and not block.starts:
                say("!", block.line, "an empty talk that starts nothing")
            persons = {b.key for b in file.blocks if b.kind == "person"}
            named = {b.key for b in file.blocks if b.kind == "person" and b.title}
            for who in {block.speaker, *(s.get("who") for s in block.steps if block.kind == "scene")} - {None}:
                if who not in CAST | named:
                    say("!", block.line, f"who is {who}? A person outside the cast needs a person block with a name")
            if block.kind == "talk" and not block.speaker:
                say("!", block.line, "whose talk is it?  by NAME, or a person block above")
            for step in block.steps:
                if step.get("do", "").startswith("talk "):
                    target(block.line, step["do"][5:])
                elif step.get("do", "").startswith("do ") and not any(b.key == step["do"][3:] for b in self.files["gestures"].blocks):
                    say("!", block.line, f"gestures.talk does not say how to {step['do']}")
                elif (beside := re.match(r"\w+ appears (\w+) -?\d", step.get("do", ""))) and beside[1] not in CAST | persons | {"you"}:
                    say("!", block.line, f"{step['do']}: one appears beside somebody; {beside[1]} is a spot")
            if block.kind == "battle" and [s["who"] for s in block.steps] != ["before", "won", "lost"]:
                say("!", block.line, "a battle has before:, won: and lost:, one box each")
            if block.kind == "screen" and (block.rest[:1] != ["as"] or block.rest[1] not in SCREENS
                                           or set(block.rest[2:]) - {"waits", "noBack", "once"} or len(block.texts) != 1):
                say("!", block.line, "== screen KEY as KIND waits noBack once, and one box")
            if block.kind == "quest":
                self.quest(say, block)
            if block.kind in ("person", "battle", "scene", "look") and block.kind == "battle" and block.key not in PLANNED:
                say("!", block.line, f"the plan has no battle {block.key}; add its line to section 5 of plan.md")
            if block.kind in ("look", "sign") and not block.texts and not any(c[0] == ["start"] for _, c, _ in block.when):
                say("!", block.line, "what is there to read at first?  A box, or @ start > talk")
        for key, block in talks.items():
            if block.kind == "talk" and key not in reached:
                say("!", block.line, f"nothing leads to {key}")
            if not self.leaves(talks, key):
                say("!", block.line, f"no way out of {key}")

    @staticmethod
    def names_price(block, price):
        japanese = tables.without_furigana("".join(t.ja for t in block.texts)).replace("|", "")
        english, french = (" ".join(texts) for texts in zip(*((t.en, t.fr) for t in block.texts)))
        figures = in_kanji(price)
        return (figures in re.findall("[一二三四五六七八九十百千]+", japanese) or f"{price:,}" in english
                or all(tables.has_number(one, english) and tables.has_number(other, french) for figure, one, other in tables.FIGURES if figure in figures))

    @staticmethod
    def choices(block):
        return [((a["text"].ja or a["text"].en).replace("^", ""), a["next"]) for a in block.answers if a["kind"] == "choose"]

    def decides(self, block):
        """A no is offered, or a yes that begins something."""
        return any(NO.fullmatch(text) or YES.fullmatch(text) and following.startswith("start_") for text, following in self.choices(block))

    def crosses_answers(self, block):
        """What a yes should begin begins with another answer. Where a yes ends the talk, others may ask for a lesson."""
        agreed = [following for text, following in self.choices(block) if YES.fullmatch(text)]
        if not agreed or any(following.startswith("start_") for following in agreed):
            return False
        return any(following.startswith("start_") and (NO.fullmatch(text) or following.startswith("start_lesson_") and "end" not in agreed)
                   for text, following in self.choices(block))

    def leaves(self, talks, start):
        todo, seen = [start], set()
        while todo:
            key = todo.pop()
            if key in seen:
                continue
            seen.add(key)
            block = talks.get(key)
            if not block or not block.answers and not block.onward:
                return True
            todo += [a["next"] for a in block.answers if a["next"] != "stay"] + [a["else"] for a in block.answers if a["else"]]
            todo += [block.onward[1]] if block.onward else []
        return False

    def condition(self, say, line, condition, heard):
        kind, *keys = condition or [""]
        if kind not in CONDITIONS:
            say("!", line, f"no such condition: {kind}")
        elif kind == "heard" and keys[0] not in heard and "/" not in keys[0]:
            say("!", line, f"no talk or scene {keys[0]}")
        elif kind in ("done", "lesson", "begun", "won", "with", "secret", "wears", "owns", "item", "from", "until"):
            for key in keys:
                if key not in PLANNED and key not in LESSONS and key not in self.own and not (kind in ("from", "until") and (key in heard or "/" in key)):
                    say("!", line, f"the plan has no {key}")

    def start(self, say, line, start, scenes):
        kind, *keys = start or [""]
        if kind not in STARTS:
            say("!", line, f"cannot start this: {' '.join(start)}")
        elif kind == "scene" and keys[0] not in scenes:
            say("!", line, f"no scene {keys[0]}")
        elif kind in ("item", "take") and keys[0] not in ITEMS:
            say("!", line, f"nobody can carry {keys[0]}: assets/items.xml does not have it")
        elif kind == "word" and keys[0] not in words.rows:
            say("!", line, f"no word {keys[0]}")
        elif kind == "go" and (CONTENT / "maps" / f"{keys[0]}.map").exists():
            return
        elif kind not in ("scene", "gift", "word", "review") and keys and keys[0] not in PLANNED and keys[0] not in LESSONS and keys[0] not in self.own:
            say("!", line, f"the plan has no {kind} {keys[0]}")

    def quest(self, say, block):
        if not block.title or len(block.texts) != 1:
            say("!", block.line, "a quest has a title and one paragraph")
        if "optional" in block.rest and block.key in self.quests and block.key not in PLANNED:
            say("!", block.line, f"the plan has no quest {block.key}; add its line to section 6 of plan.md")
        names = [row["key"] for row in block.rows]
        if block.key in self.quests and names != self.quests[block.key]:
            say("!", block.line, f"quests.tsv has the objectives {' '.join(self.quests[block.key])}")
        for row in block.rows:
            root = f"{self.at}/quest/{block.key}/{row['key']}"
            self.text(self.files[self.at], block, row["text"], root, "objective")
            if row["hint"]:
                self.text(self.files[self.at], block, row["hint"], root + "/hint", "hint")
            else:
                say("!", row["line"], "a task has a hint: whom to ask, or where to look")

    def maps(self):
        """Whatever comes and goes on a map waits for something that happens."""
        known = PLANNED | self.own | {block.key for file in self.files.values() for block in file.blocks}
        for file in sorted((CONTENT / "maps").glob("*.map")):
            for number, line in enumerate(file.read_text(encoding="utf-8").split("\n"), 1):
                for key in re.findall(r"\b(?:from|until) (\S+)", line.split(";")[0]):
                    kind, _, key = key.rpartition(":")
                    if kind and kind not in CONDITIONS or key not in known and "/" not in key and key not in LESSONS:
                        yield f"! maps/{file.name}:{number} nothing in the story is called {key}"

    def lists(self):
        """What ends a task or brings something to wear can happen, and what a task opens can begin."""
        known = {block.key for file in self.files.values() for block in file.blocks}
        for file, column, check in ((HERE / "quests.tsv", "EndsWhen", self.condition), (HERE / "quests.tsv", "Opens", self.start),
                                    (CONTENT / "art/people/elements.tsv", "found", self.condition)):
            for row in tables.read(file)[1]:
                faults = []
                for part in row[column].split(" + "):
                    for one in [["lesson", key] for key in lessons_of(part)] or [part.split()]:
                        if one and one[0] not in LISTED:
                            check(lambda *fault: faults.append(fault), row["_n"], one, known)
                yield from (f"{level} {file.name}:{line} {fault}" for level, line, fault in faults)

    def twice(self):
        """Talks and maps ask for an objective by its key alone."""
        for key, times in Counter(key for keys in self.quests.values() for key in keys).items():
            if times > 1:
                yield f"! quests.tsv has {times} objectives called {key}"
        waiting = (part for objective in tables.read(HERE / "quests.tsv")[1] for part in objective["EndsWhen"].split(" + "))
        for key, times in Counter(key for part in waiting for key in lessons_of(part)).items():
            if times > 1:
                yield f"! quests.tsv: {times} objectives wait for the lesson {key}, so that another lesson is left out"

    def rows_of_lessons(self):
        """Between lessons something happens: an errand, a battle or a scene, as an objective of its own."""
        blocks = [b for file in self.files.values() for b in file.blocks]
        optional = {b.key for b in blocks if b.kind == "quest" and "optional" in b.rest}
        played = {b.key for b in blocks if b.kind == "scene"}          # such a lesson is a scene
        row = 0
        for objective in tables.read(HERE / "quests.tsv")[1]:
            if objective["Quest"] in optional:
                continue
            lessons = [key for condition in objective["EndsWhen"].split(" + ") for key in lessons_of(condition) if key not in played]
            row = row + len(lessons) if lessons else 0
            if row > LESSONS_IN_A_ROW:
                yield f"! quests.tsv:{objective['_n']} with {objective['Key']}, {row} lessons follow each other; put an errand, a battle or a scene between them after {LESSONS_IN_A_ROW}"

    def hidden_tasks(self):
        """Whoever can end the task at hand speaks of it first; a lesson that nobody needs for the story can wait."""
        side = {b.key for f in self.files.values() for b in f.blocks if b.kind == "quest" and "optional" in b.rest}
        objectives = tables.read(HERE / "quests.tsv")[1]
        needed = {lesson for o in objectives if o["Quest"] not in side for part in o["EndsWhen"].split(" + ") for lesson in lessons_of(part)}
        tasks = {o["Key"] for o in objectives}
        for name, file in self.files.items():
            talks = {b.key: b for b in file.blocks if b.kind == "talk"}
            for block in (b for b in file.blocks if b.kind == "person"):
                for at, (line, conditions, talk) in enumerate(block.when):
                    if not any(c[0] == "begun" and c[1] in tasks for c in conditions) or not any(kind in ("done", "gift") for kind, *_ in self.begins(talks, talk, set())):
                        continue
                    for lower, others, offer in block.when[at + 1:]:
                        waiting = {("lesson", c[1]) for c in others if c[0] == "until" and c[1] not in needed}
                        for _, lesson in waiting & self.begins(talks, offer, set()):
                            yield f"! {name}:{line} {talk} ends a task, but is not heard before the lesson {lesson}; it belongs below line {lower}"

    def begins(self, talks, key, seen):
        """All that starts somewhere behind a talk."""
        if key in seen or key not in talks:
            return set()
        seen.add(key)
        block = talks[key]
        onward = [a[way] for a in block.answers for way in ("next", "else")] + [block.onward and block.onward[1]]
        return {tuple(start) for _, start in block.starts}.union(*(self.begins(talks, k, seen) for k in onward))

    def all(self, names):
        self.own = {row["key"] for f in self.files.values() for b in f.blocks for row in b.rows}
        self.own |= {b.key for f in self.files.values() for b in f.blocks if b.kind in ("quest", "battle", "picture", "place")}
        for name in names:
            self.at = name
            self.run(name)


def in_kanji(number):
    """450 as 四百五十."""
    figures = zip(f"{number:04}", ("千", "百", "十", ""))
    return "".join(unit if figure == "1" and unit else "一二三四五六七八九"[int(figure) - 1] + unit for figure, unit in figures if figure != "0")


def lessons_of(condition):
    """The lessons behind "lesson waTopic" and "words 1 4-6,9"."""
    kind, *rest = condition.split() or [""]
    if kind != "words":
        return rest if kind == "lesson" else []
    spans = [span.split("-") for span in rest[1].split(",")]
    return [f"p{rest[0]}g{group}" for span in spans for group in range(int(span[0]), int(span[-1]) + 1)]


def example():
    readme = (HERE / "README.md").read_text(encoding="utf-8")
    return re.search(r"## A whole place.*?```\n(.*?)```", readme, re.S)[1]


def shown(check, key):
    entry = check.texts[key]
    lines = []
    if "ja" in entry:
        lines.append(tables.without_furigana("".join(tables.without_marks(b) for b in check.japanese[key][0].split("|"))))
    for language in ("English", "French"):
        if language in entry:
            def plain(m):
                kind, key = m[1], m[2]
                if kind == "japaneseText":
                    line = check.japanese[key][0] if key in check.japanese else FIXED[key]
                    return tables.without_furigana("".join(tables.without_marks(b) for b in line.split("|")))
                return next(tables.without_furigana(t) for (g, k), (t, *_) in words.linked.items() if k == key)
            lines.append(re.sub(r"<(word|verb|adjective|japaneseText)=([^>]*)>", plain, entry[language]))
    return lines


def unfold(file, block):
    """The boxes, the answers and the starts of a talk, those of the talks that follow without an answer included, and these."""
    texts, path = list(block.texts), [block.key]
    while block.onward and block.onward[1] != "end":
        following = next((b for b in file.blocks if b.kind == "talk" and b.key == block.onward[1]), None)
        if not following or following.key in path:
            break
        block = following
        path.append(block.key)
        texts += block.texts
    return texts, block, path[1:]


def export(check):
    """File and content of everything the game loads."""
    meaning = lambda key, text, ja: f"<japaneseText={key}><br><style=NotImportant>{text}</style>" if ja else text
    rows = [(k, meaning(k, e["English"], "ja" in e), meaning(k, e["French"], "ja" in e))
            for k, e in check.texts.items() if "English" in e]
    shown_texts = table(["Key", "English", "French"], rows)
    japanese = table(["Key", "Content", "Index", "Speaker"], [(k, line, "0", speaker) for k, (line, speaker) in check.japanese.items()])
    result = {}
    for name, file in check.files.items():
        blocks = result[name] = []
        for block in file.blocks:
            texts, last, unfolded = unfold(file, block)
            blocks.append({k: v for k, v in {
                "kind": block.kind, "key": block.key, "unfolded": unfolded, "options": block.rest, "speaker": block.speaker,
                "title": block.title and block.title.key,
                "texts": [t.key for t in texts if block.kind not in ("scene", "battle")],
                "hint": last.hint and last.hint.key, "answerKind": last.answers and last.answers[0]["kind"],
                "answers": [{"status": a["status"], "text": a["text"].key, "next": a["next"], "else": a["else"]} for a in last.answers],
                "starts": [s for _, s in last.starts],
                "when": [{"all": c, "talk": t} for _, c, t in block.when],
                "steps": [{**s, "text": s["text"].key} if "text" in s else s for s in block.steps],
                "objectives": [{"key": r["key"], "text": r["text"].key, "hint": r["hint"] and r["hint"].key} for r in block.rows],
            }.items() if v})
    return {CONTENT / "tables" / "talks.tsv": shown_texts, CONTENT / "tables" / "talks-japanese.tsv": japanese,
            HERE / "talks.json": json.dumps(result, ensure_ascii=False, indent=1) + "\n"}


def table(head, rows):
    return "\n".join("\t".join(r) for r in [head, *rows]) + "\n"


def todo(check, place):
    """People, quests, battles and secrets that the plan puts into a place."""
    row = next((l for l in plan.split("\n") if re.match(rf"\| \**`{place}`\**  ?\|", l) and l.count("|") > 9), "")
    cells = [c.strip() for c in row.split("|")]
    have = {b.key for b in check.files[place].blocks} | {b.speaker for b in check.files[place].blocks}
    have |= {k for b in check.files[place].blocks for s in b.starts for k in s[1][1:]}
    for title, cell in zip(("people", "words", "battles", "quests", "", "secrets"), cells[2:8]):
        if title and title != "words":
            missing = [k for k in re.findall(r"[a-zA-Z]\w+", cell) if k not in have]
            print(f"{title}: {', '.join(missing) or 'all there'}")
    counts = Counter(b.kind for b in check.files[place].blocks)
    print(", ".join(f"{n} {k}" for k, n in counts.items()))


def main(arguments):
    command = arguments[0] if arguments and arguments[0] in ("todo", "read", "write", "stale") else ""
    names = arguments[bool(command):]
    check = Check()
    for file in sorted(HERE.glob("*.talk")):
        check.add(file.stem, file.read_text(encoding="utf-8-sig"))
    chosen = names if names and command not in ("write", "stale") else list(check.files)
    if not names and not command:
        check.add("README", example())
        chosen.append("README")
    unknown = [n for n in chosen if n not in check.files]
    if unknown:
        print(f"no file {unknown[0]}.talk")
        return 2
    check.all(chosen)
    if command == "todo":
        for name in chosen:
            todo(check, name)
        return 0
    if command == "read":
        for name in chosen:
            for block in check.files[name].blocks:
                print(f"\n== {block.kind} {block.key}" + (f" ({block.speaker})" if block.speaker else ""))
                for key in [k for k in check.texts if k.startswith(f"{name}/{block.kind}/{block.key}/")]:
                    print(*shown(check, key), sep="\n    ")
        return 0
    if command == "write":
        for file, text in export(check).items():
            file.write_text(text, encoding="utf-8")
        return 0
    if command == "stale":
        old = [file.name for file, text in export(check).items() if not file.exists() or file.read_text(encoding="utf-8") != text]
        print(f"older than the talks: {', '.join(old)}. Run tools/talks/check.py write." if old else "all up to date")
        return 1 if old else 0
    found = [f for f in check.found if f[0] in chosen]
    for file, line, level, fault in sorted(found, key=lambda f: (f[0], f[1])):
        print(f"{level} {file}:{line} {fault}")
    counts = Counter(level for *_, level, _ in found)
    for fault in [*check.maps(), *check.lists(), *check.twice(), *check.rows_of_lessons(), *check.hidden_tasks()] if not names else ():
        print(fault)
        counts["!"] += 1
    print(f"{counts['!']} to mend, {counts['?']} to look at")
    return 1 if counts["!"] else 0


if __name__ == "__main__":
    sys.exit(main(sys.argv[1:]))
