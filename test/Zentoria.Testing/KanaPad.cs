using System.Text;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Keyboard;

namespace Zentoria.Testing;

/// <summary>Writes on the pad of kana keys as somebody does who watches the field.</summary>
static class KanaPad
{
    const double sequenceSeconds = 1;
    const string small = "ぁぃぅぇぉっゃゅょゎ";
    const string large = "あいうえおつやゆよわ";

    static readonly (string Key, string Row)[] rows =
    [
        ("A", "あいうえお"), ("Ka", "かきくけこ"), ("Sa", "さしすせそ"), ("Ta", "たちつてと"), ("Na", "なにぬねの"), ("Ha", "はひふへほ"),
        ("Ma", "まみむめも"), ("Ya", "や「ゆ」よ"), ("Ra", "らりるれろ"), ("Wa", "わをんー・"), ("Comma", "、。？！"),
    ];

    public static void Write(TestGame game, Hands hands, string text)
    {
        if (game.FindOrNone("AnswerKeys") is { } few)
        {
            WriteWithFewKeys(few, hands, text);
            return;
        }
        var pad = game.App.Scenes.FindComponents<VirtualKeyboardInputData>().LastOrDefault(static x => x.Object.Name == "KanaPad")?.Object
            ?? game.FindOrNone("KanaPad");
        if (pad?.GetInParents<VirtualKeyboardInputData>() is not { } data) return;
        Patience.While(() => data.Value.Length > 0, () => hands.Use(Key("Delete")));
        foreach (var kana in text)
        {
            var isKatakana = kana is >= 'ァ' and <= 'ヶ';
            if (pad.Get<VirtualKeyboardKanaDataContainer>()!.IsKatakana.Value != isKatakana && kana != 'ー') hands.Use(Key("Script"));
            var plain = Plain(isKatakana ? (char)(kana - 'ァ' + 'ぁ') : kana);
            var key = rows.First(x => x.Row.Contains(plain)).Key;
            var typed = isKatakana ? (char)(plain - 'ぁ' + 'ァ') : plain;
            if (hands.Way == Way.Mouse) Repeat(key, typed);
            else Choose(key, typed);
            if (typed != kana) Repeat("Dakuten", kana);
            if (hands.Way == Way.Mouse) game.Seconds(sequenceSeconds);
        }
        hands.Use(Key("Validate"));

        SceneObject Key(string name) => pad.Children.First(x => x.Name == name);

        void Choose(string key, char wanted)
        {
            hands.Use(Key(key));
            hands.Use(pad.GetAllInChildren<KeyboardMultiKanaKey>().First(x => x.Value == wanted).Object);
        }

        void Repeat(string key, char wanted)
        {
            for (var taps = 0; taps == 0 || data.Value.LastOrDefault() != wanted; taps++)
            {
                if (taps > 12) throw new InvalidOperationException($"The key {key} never writes {wanted}: {data.Value}");
                hands.Use(Key(key));
            }
        }
    }

    /// <summary>Each has one character; the answer is among them.</summary>
    static void WriteWithFewKeys(SceneObject pad, Hands hands, string text)
    {
        var data = pad.GetInParents<VirtualKeyboardInputData>()!;
        Patience.While(() => data.Value.Length > 0, () => hands.Use(pad.GetInChildren<KeyboardDelKey>()!.Object));
        foreach (var kana in text) hands.Use(pad.GetAllInChildren<KeyboardCharKey>().First(x => x.Value == kana).Object);
        hands.Use(pad.GetInChildren<KeyboardValidateKey>()!.Object);
    }

    static char Plain(char kana) => small.IndexOf(kana) is >= 0 and var index ? large[index] : kana.ToString().Normalize(NormalizationForm.FormD)[0];
}
