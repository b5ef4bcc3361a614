using System.Text;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Japanese.Model;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Postcard;

/// <summary>
/// A line of the card, in pale ink until the player can read it, but for the words they know. In the next one to read, what they know
/// already glows: letters at first, words once a whole line has been read. Pressed, it tells what it means.
/// </summary>
public sealed class PostcardLine : BasicButton
{
    const string ink = "<color=#33497A>", paleInk = "<color=#33497A73>";

    [Authored] string _key = "";
    [Authored] GameTextDictionaryVariable _texts = null!;
    [Authored] GameText _meaning = new();
    [Authored] GameText _notYet = new();
    [Authored] string[] _readWhen = ["start"];
    [Authored] string[] _allLettersWhen = ["start"];
    [Authored] string[] _wordsWhen = ["start"];
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] Text _writing = null!;
    [Authored] LetterGlow _glow = null!;

    readonly StringBuilder letters = new();
    readonly List<int> known = [];
    PostcardView card = null!;
    bool isNext;
    int shown;

    public bool IsRead => StoryConditions.Instance.IsTrue(_readWhen);

    /// <summary>The letters that stand out.</summary>
    public string KnownLetters => string.Concat(known.Select(x => letters[x]));

    JapaneseTextEntry Entry =>
        _texts.Get<JapaneseTextEntry>(_key) ?? throw new KeyNotFoundException($"The postcard shows the text '{_key}', which is not in japanese-texts.");

    protected override void OnCreated() => card = GetInParents<PostcardView>()!;

    protected override void OnEnabled()
    {
        Refresh();
        StoryConditions.Instance.Changed.Subscribe(_ => Refresh()).AddToEnabled(this);
    }

    protected override void OnFrame()
    {
        if (shown != _glow.LitCount) Write();
    }

    protected override void ClickAction()
    {
        card.Say(IsRead ? _meaning : _notYet);
        if (IsRead) card.Speak(Entry);
    }

    void Refresh()
    {
        letters.Clear();
        known.Clear();
        isNext = card.NextLine == this;
        var read = _words.GetSignsRead();
        foreach (var block in Entry.GetJapaneseSentence().GetBlocks())
        {
            foreach (var letter in block.ToWordString())
            {
                if (IsKnown(block, letter, read)) known.Add(letters.Length);
                letters.Append(letter);
            }
        }
        _glow.Light(isNext ? known : []);
        Write();
    }

    /// <summary>In the next line to read first the letters of learnt words, then all kana, in the end whole words; in other lines only these.</summary>
    bool IsKnown(JapaneseSentenceBlock block, char letter, HashSet<string> read)
    {
        if (!isNext || StoryConditions.Instance.IsTrue(_wordsWhen)) return block.ExtractDictionaryEntryKeys() is { } keys && keys.All(_words.IsDiscovered);
        if (StoryConditions.Instance.IsTrue(_allLettersWhen)) return letter.IsKana();
        return read.Contains(letter.ToString());
    }

    void Write()
    {
        shown = _glow.LitCount;
        if (IsRead)
        {
            _writing.Value = ink + letters;
            return;
        }
        var markup = new StringBuilder();
        for (var (i, next) = (0, 0); i < letters.Length; i++)
        {
            var isLit = next < (isNext ? shown : known.Count) && known[next] == i;
            if (isLit) next++;
            markup.Append(isLit ? ink : paleInk).Append(letters[i]).Append("</color>");
        }
        _writing.Value = markup.ToString();
    }
}
