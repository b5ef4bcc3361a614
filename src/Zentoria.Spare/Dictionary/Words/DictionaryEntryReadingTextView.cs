using Zentoria.Interface.Texts;

namespace Zentoria.Dictionary.Words;

/// <summary>The reading, for words with kanji.</summary>
public sealed class DictionaryEntryReadingTextView : BasicText
{
    protected override void OnStart() => this.FollowWord(entry =>
    {
        if (entry is null) return;
        SetText(entry.Reading);
        Object.Active = entry.Reading != entry.Word.Word;
    });
}
