using System.Text;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Names;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Tooltips;

/// <summary>Says in a tooltip what a word or a kanji means, if the player has met it.</summary>
public static class TooltipsExtensions
{
    const string unknownKey = "Tooltip/IDontKnowThisWord";
    const float typeSize = .8f;

    public static TooltipBuilder FillTooltipWithJapaneseWord(
        this TooltipBuilder builder, IJapaneseWordWithMeaning word, bool isKnown, TextFormatter? titleFormatter,
        FuriganaSaveDataHolder furiganaSaveData) => builder
        .SetAudio(word)
        .SetIsExplained(isKnown)
        .SetText(GetTooltipText(word, isKnown, furiganaSaveData))
        .SetTitle(GetWordTooltipTitle(word, titleFormatter))
        .SetImage(isKnown ? (word as IImage)?.Image : null);

    public static TooltipBuilder FillTooltipWithEntry(this TooltipBuilder builder, DictionaryEntry entry, bool isKnown,
        FuriganaSaveDataHolder furiganaSaveData) =>
        builder.FillTooltipWithJapaneseWord(entry, isKnown, null, furiganaSaveData);

    public static TooltipBuilder FillTooltipWithKanji(this TooltipBuilder builder, KanjiEntry kanjiEntry, bool isKnown) =>
        builder.SetText(isKnown ? kanjiEntry.Meaning : new LocalizedString(unknownKey));

    /// <summary>
    /// A form also says what kind of word it is and, unless it is the dictionary form, what that is. A name can be read before its kana are learnt.
    /// </summary>
    public static string GetTooltipText(IJapaneseWordWithMeaning word, bool isKnown, FuriganaSaveDataHolder furiganaSaveData)
    {
        if (!isKnown) return new LocalizedString(unknownKey);
        var meaning = word.Meaning.RemoveStyle(TextStyle.Tooltip);
        if (word is NPCNameModel name && !GameOptions.Instance.HideRomajiIndicationsForKana.Value) return WithKind(name.GetLatinName(), meaning);
        if (word is not ConjugatedEntry form) return meaning;
        var text = WithKind(meaning, form.Type.Name);
        return form.IsSameAsDictionaryForm || form.DictionaryForm is not { } dictionaryForm
            ? text
            : $"{dictionaryForm.ToDisplayString(furiganaSaveData.ShouldHaveFurigana(form), isSecondaryFurigana: false).Bold()}<br>{text}";
    }

    static string WithKind(string text, string kind) => $"{text}<br>{kind.WithStyle(TextStyle.Meaning).Size(typeSize)}";

    /// <summary>The word with its reading; each kanji explains itself.</summary>
    public static string GetWordTooltipTitle(IJapaneseWordWithMeaning word, TextFormatter? titleFormatter)
    {
        var title = word.ToDisplayString(withFurigana: true, withColor: false).NonBreaking();
        return AddKanjiLinks(titleFormatter is null ? title : titleFormatter.ProcessString(title));
    }

    public static string AddKanjiLinks(string text)
    {
        var linked = new StringBuilder();
        foreach (var c in text.RemoveAllLinks())
        {
            if (c.IsKanji()) linked.Append(c.ToString().Link(c.ToString()));
            else linked.Append(c);
        }
        return linked.ToString();
    }
}
