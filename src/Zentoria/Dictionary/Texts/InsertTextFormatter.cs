using System.Text.RegularExpressions;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>Puts something kept elsewhere, with its speaker, in place of a tag such as <c>&lt;word=K00005&gt;</c>.</summary>
public abstract class InsertTextFormatter : TextFormatter
{
    [Authored] bool _withAudio = true;
    [Authored] AudioInTextFormatter? _audioFormatter = null;

    /// <summary>The name of the tag, which is also the category of its sound.</summary>
    protected abstract string Tag { get; }

    protected virtual string AudioCategory => Tag;

    /// <summary>None leaves the tag as it is.</summary>
    protected abstract IGameText? Find(string key);

    public override string ProcessString(string originalString)
    {
        var text = originalString;
        foreach (Match match in Regex.Matches(originalString, $"<{Tag}=(.*?)>"))
            if (Find(match.Groups[1].Value) is { } found) text = text.Replace(match.Value, GetShown(found));
        return text;
    }

    protected virtual string GetShown(IGameText inserted) => inserted.GetText() + GetSpeaker(inserted);

    /// <summary>A word and its speaker stay on one line.</summary>
    protected string GetWord(IGameText inserted) => $"<nobr>{inserted.GetText()}{GetSpeaker(inserted)}</nobr>";

    string GetSpeaker(IGameText inserted)
    {
        if (!_withAudio) return "";
        var speaker = $"<audio={AudioCategory}:{inserted.Key}> </audio>";
        return _audioFormatter == null ? speaker : _audioFormatter.Format(speaker);
    }
}

public sealed class InsertDictionaryWordTextFormatter : InsertTextFormatter
{
    [Authored] JapaneseWordDictionary _dictionary = null!;

    protected override string Tag => "word";

    protected override string AudioCategory => "w";

    protected override IGameText? Find(string key) => _dictionary.GetText(key);

    protected override string GetShown(IGameText inserted) => GetWord(inserted);
}

public sealed class InsertConjugatedWordTextFormatter : InsertTextFormatter
{
    [Authored] string _tag = "adjective";
    [Authored] ConjugatedEntriesDictionaryVariable _dictionary = null!;

    protected override string Tag => _tag;

    protected override IGameText? Find(string key) => _dictionary.Get(key);

    protected override string GetShown(IGameText inserted) => GetWord(inserted);
}

/// <summary>The meaning stands on a line of its own.</summary>
public sealed class InsertExempleSentenceTextFormatter : InsertTextFormatter
{
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;

    protected override string Tag => "sentence";

    protected override IGameText? Find(string key) => _exempleSentences.Get(key);

    protected override string GetShown(IGameText inserted) =>
        base.GetShown(inserted) + "<br>" + ((ExempleSentence)inserted).Meaning.WithStyle(TextStyle.Meaning);
}

public sealed class InsertJapaneseTextFormatter : InsertTextFormatter
{
    [Authored] GameTextDictionaryVariable _japaneseTextDictionary = null!;

    protected override string Tag => "japaneseText";

    protected override IGameText? Find(string key) => _japaneseTextDictionary.GetText(key);
}
