"""What may be drawn beside a sentence."""
import re

# Words whose drawing has the colour.
COLOURED = {
    "K00034": "K00044 K00115 K00372 K00439 K00511 K00549 K00751 K00985 K01129",
    "K00035": "K00005 K00014 K00045 K00338 K00413 K00437 K00438 K00663",
    "K00036": "K00055 K00066 K00257 K00290 K00455 K00678 K00789 K01128 K01132"}
MEN = set("K00065 K00245 K00247 K00249 K00251 K00398 K00399 K00404 K00471 K00473 K00527 K00576 K00579 K00735 K00754 K00915 K01101 K01103".split())
WOMEN = set("K00022 K00064 K00246 K00248 K00250 K00252 K00400 K00472 K00474 K00528 K00560 K00577 K00578 K00580 K01102 K01104".split())
# Drawings that are true although the sentence says it in other words: somebody is a person, and without the lights it is dark.
IN_OTHER_WORDS = {"673": "K00019", "1394": "K00147", "1621": "K00606", "2155": "K00507", "2195": "K00060", "2587": "K00384"}
HE, SHE = re.compile(r"\b(he|him|his|sir)\b", re.I), re.compile(r"\b(she|her|hers|miss)\b", re.I)


def falsehood(key, clauses, english, words):
    """Why the drawing of this word would say something else than the sentence, or None. clauses: text and word of each block."""
    reasons = [reason(key, i, clause, words) for clause in clauses for i, (_, word) in enumerate(clause) if word == key]
    if reasons and all(reasons):
        return reasons[0]
    people = {word for clause in clauses for _, word in clause}
    if key in WOMEN and HE.search(english) and not people & MEN:
        return "shows a woman, the translation says he"
    if key in MEN and SHE.search(english) and not people & WOMEN:
        return "shows a man, the translation says she"


def is_said(key, sentence, clauses, words, also_shown):
    """Whether a word of the sentence means what is drawn. Drawings without a word of their own are made for their sentences."""
    if key not in words or IN_OTHER_WORDS.get(sentence) == key:
        return True
    alike = {key, *also_shown, *words[key]["Synonym"].replace("?", "").split(","), words[key]["EquivalentWord"].lstrip("*")} - {""}
    return any(word in alike for clause in clauses for _, word in clause)


def reason(key, i, clause, words):
    before, after = (clause[i - 1] if i else ("", "")), (clause[i + 1] if i + 1 < len(clause) else ("", ""))
    if after[0] == "より":
        return "is only what something else is compared with"
    # Not my bag is a bag.
    if after[1] == "K00002" and before[0] != "の" and words.get(before[1], {}).get("Category") != "adjective":
        return "is what it is not"
    # A white ship under the bridge leaves the bridge its colour.
    colours = {word for (_, word), (_, next_word) in zip(clause, [*clause[1:], ("", "")])
               if "colour" in tags(word, words) and words[word]["Category"] == "adjective"
               and (next_word == key or words.get(next_word, {}).get("Category") != "noun")}
    if colours and "colour" not in tags(key, words) and not any(key in COLOURED.get(colour, "") for colour in colours):
        return "is drawn in another colour"


def missing(shown, clauses, words, drawn):
    """What is in the place that is shown, and would be looked for there: the cat of "There's a cat in the garden"."""
    for clause in clauses:
        texts, keys = [text for text, _ in clause], [word for _, word in clause]
        there = next((i for i, text in enumerate(texts) if keys[i] in ("K00132", "K00133") and not re.search("な[いかく]|ません", text)), 0)
        place = texts.index("に") if "に" in texts[:there] else there
        end = next((i for i in range(place, there) if texts[i] in ("が", "も")), 0)
        if end and keys[end - 1] in drawn and words[keys[end - 1]]["Category"] == "noun" and shown & {*keys[:place]} and not shown & {*keys[place:end]}:
            return keys[end - 1]


def tags(key, words):
    return words[key]["Tag"].split(",") if key in words else []


def suggest(clauses, english, words, drawn):
    """The first thing in the sentence of which a drawing would be true."""
    for clause in clauses:
        for _, key in clause:
            if (key in drawn and words[key]["Category"] == "noun" and "position" not in tags(key, words)
                    and not falsehood(key, clauses, english, words)):
                return key
    return ""
