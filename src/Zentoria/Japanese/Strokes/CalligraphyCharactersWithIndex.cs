using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>The characters to practise, and which of them comes first.</summary>
public sealed record CalligraphyCharactersWithIndex(List<JapaneseCharacter> Characters, int Index)
{
    public static CalligraphyCharactersWithIndex FromKanji(string kanji) => new([new Kanji(kanji)], 0);

    public static CalligraphyCharactersWithIndex FromWord(string word) => new(word.GetJapaneseCharacters(), 0);

    public static CalligraphyCharactersWithIndex FromKana(IEnumerable<Kana> kanaList, int index) => new([.. kanaList], index);
}

/// <summary>What the calligraphy popup is to show.</summary>
public sealed class CalligraphyCharactersReactiveVariable : ReactiveVariable<CalligraphyCharactersWithIndex?>;
