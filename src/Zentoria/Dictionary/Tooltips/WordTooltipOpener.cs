using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Tooltips;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Tooltips;

/// <summary>Explains words: links such as <c>w:K00005</c>. A link of several words shows them in turn.</summary>
public sealed class WordTooltipOpener : InTextTooltipOpener
{
    public const string TooltipTag = "WordTooltip";
    public const char MultipleKeySeparator = ',';
    public const char DictionaryKeySeparator = ':';

    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;
    [Authored] bool _dontShowIfWordIsNotKnow = true;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] TextFormatter? _titleFormatter = null;
    [Authored] bool _openAsSubTooltip = false;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    int selectionCount;

    protected override void OnCreated()
    {
        base.OnCreated();
        Get<Text>()!.IsLinkIdle = static x => !GameOptions.Instance.WordTooltip.Value && IsWord(x);
    }

    protected override void Open(string linkId)
    {
        if (FindWord(linkId, selectionCount++) is not { } word) return;
        Show(Create(TooltipTag)?.SetIsSubTooltip(_openAsSubTooltip).FillTooltipWithJapaneseWord(word, IsWordKnown(word), _titleFormatter, _furiganaSaveData));
    }

    IJapaneseWordWithMeaning? FindWord(string linkId, int index)
    {
        if (!IsWord(linkId)) return null;
        var words = linkId.Split(MultipleKeySeparator);
        return words[index % words.Length].Split(DictionaryKeySeparator) is [[var tag, ..], var key, ..] ? _dictionaries.Get(key, tag) : null;
    }

    static bool IsWord(string linkId) => linkId is [var letter, DictionaryKeySeparator, var first, ..]
        && char.IsAsciiLetter(letter) && (char.IsLetterOrDigit(first) || first == '_');

    bool IsWordKnown(IJapaneseWordWithMeaning word)
    {
        if (!_dontShowIfWordIsNotKnow) return true;
        return word switch
        {
            ConjugatedEntry form => _wordSavedData.IsDiscovered(form.WordDictionaryKey) && _conjugationSavedData.IsUnderstood(form),
            DictionaryEntry { IsProperNoun: false } entry when !_wordSavedData.IsDiscovered(entry.Key) =>
                entry is { HasEquivalent: true, IsNotInLesson: true } && _wordSavedData.IsDiscovered(entry.EquivalentWordKey),
            _ => true,
        };
    }
}
