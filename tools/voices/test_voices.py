import re, shutil, struct, sys, tempfile, unittest
from pathlib import Path

sys.path.insert(0, str(Path(__file__).parent))
import lines, packs, phonemes, reading, voices
from lines import Block, Tables, Voice

TABLES = voices.ROOT / "content/tables"
CAN_SPEAK = shutil.which("open_jtalk") and Path(voices.model(lines.WORD_VOICE)).exists()


def sound(sentence):
    return "".join(block.sound or block.written for block in Tables(TABLES).blocks(sentence))


class Sounds(unittest.TestCase):
    def test_particles_sound_otherwise_than_they_are_written(self):
        self.assertEqual("ははわはしえはなおみに", sound("母[はは]~w:K00246~|は~w:K00011~|橋[はし]|へ~w:K00040~|花[はな]|を~w:K00039~|見[み]|に"))
        self.assertEqual("こんにちわ。はこでわありません。", sound("こんにちは~w:K00026~|。|はこ|ではありません~w:K00002~|。"))

    def test_only_what_is_said_is_spoken(self):
        self.assertEqual("うみです。", sound("ラゼズ：|$海[うみ]~w:K00005~|*山[やま]~w:K00006~|です~v:K00001bv~*K00001*|。"))

    def test_chosen_names_are_gone_around(self):
        self.assertEqual("おきゃくさんのかばん", sound("#PLAYER|さん~w:K00028~|の|かばん"))
        self.assertEqual("わたしです", sound("$#PLAYER|です"))

    def test_whoever_spells_a_word_says_the_long_mark_as_a_vowel(self):
        self.assertEqual("で……ぱ……あ……と。でぱーと！", sound("デ|……|パ|……|ー|……|ト|。|デパート~w:K00906~|！"))

    def test_phonemes_of_kana(self):
        self.assertEqual("ky o o w a cl ch i i N j a".split(), phonemes.of_reading("きょーわっちいんぢゃ"))


class Cast(unittest.TestCase):
    def setUp(self):
        self.cast = lines.Cast()

    def test_crowds_take_turns(self):
        said = [self.cast.voice(f"misasa/bubbles/bathers/{n}", "bathers").sex for n in (1, 2, 3)]
        self.assertEqual(["F", "M", "F"], said)

    def test_single_lines_differ_from_their_speaker(self):
        self.assertEqual("happy", self.cast.voice("misasa/talk/theLastOne/1", "rival").mood)
        self.assertEqual("sad", self.cast.voice("misasa/scene/lastLetter/1", "rival").mood)


    def test_everybody_in_the_talks_has_a_voice(self):
        self.assertTrue(list(lines.talk_lines(Tables(TABLES), self.cast, TABLES / "talks-japanese.tsv")))

    def test_men_and_children_also_murmur_like_men_and_children(self):
        table = (TABLES.parent / "assets/people.xml").read_text(encoding="utf-8")
        murmurs = {person: sound for sound, people in re.findall('<Murmur sound="sounds/(\\w+)".*?people="([^"]*)"', table) for person in people.split()}
        cast = lines.read_table(lines.HERE / "cast.tsv")
        for person, voices in ((row["Speaker"], row["Voice"]) for row in cast if "/" not in row["Speaker"] and row["Voice"][0] in "MF"):
            speaks = [Voice.parse(voice) for voice in voices.split(",")]
            if all(voice.sex == "M" for voice in speaks):
                self.assertEqual("voice_deep", murmurs.get(person), person)
            elif all(voice.pitch >= 1.1 for voice in speaks):
                self.assertEqual("voice_child", murmurs.get(person), person)


class Packs(unittest.TestCase):
    def test_clips_come_back_and_equal_ones_lie_there_once(self):
        clip, other = packs.Clip.of([b"abc", b"d"], 960, 312), packs.Clip.of([b"x"], 480, 312)
        clips = {"Kana/ka": clip, "か" * 60: other, "Talks/a/1": clip}
        with tempfile.TemporaryDirectory() as folder:
            path = Path(folder) / "some.voices"
            packs.write(path, clips)
            self.assertEqual(clips, packs.read(path))
            self.assertEqual([b"abc", b"d"], list(packs.read(path)["Talks/a/1"].packets()))
            data = path.read_bytes()
        self.assertEqual(1, data.count(clip.data))
        self.assertEqual(b"ZVP1" + struct.pack("<i", 3) + b"\x07Kana/ka", data[:16])


@unittest.skipUnless(CAN_SPEAK, "Open JTalk or its voices are missing")
class Readings(unittest.TestCase):
    def settle(self, *blocks):
        return reading.settle([Block(*block) for block in blocks], voices.model(Voice("F")))

    def test_a_word_that_is_read_wrong_is_written_otherwise(self):
        spoken = self.settle(("夜", "よる"), ("の", "の"), ("三朝", "みささ"), ("。",))
        self.assertEqual(("夜のミササ。", ("三朝",), ""), (spoken.text, spoken.in_kana, spoken.wrong))

    def test_what_cannot_be_said_is_reported(self):
        self.assertTrue(self.settle(("デ", "で"), ("、",), ("ー", "ー")).wrong)


if __name__ == "__main__":
    unittest.main()
