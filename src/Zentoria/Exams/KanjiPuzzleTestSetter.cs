using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams;

/// <summary>Prepares the pictures of a kanji puzzle. Before the first kanji is learnt every kanji may be offered.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class KanjiPuzzleTestSetter : Component
{
    [Authored] string[] _wordKeys = [];
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _wordSaveData = null!;

    protected override void OnStart() => SetTest();

    public void SetOtherPictures()
    {
        _wordKeys.Shuffle();
        SetTest();
    }

    void SetTest()
    {
        var tested = _wordKeys.Select(x => _dictionary.Get(x)
            ?? throw new InvalidOperationException(
                $"{Object.HierarchyName}: the kanji puzzle asks for the word \"{x}\", which the table of words lacks. Correct wordKeys."));
        var kanji = _wordSaveData.GetUnlockedKanjisDictionary();
        var isNewPlayer = kanji.Count == 0;
        var words = _dictionary.GetValues().Where(x => x.Word.IsSingleKanjiWord && (isNewPlayer || _wordSaveData.IsDiscovered(x.Key)));
        Get<TestDataContainer>()!.SetTest(new WordImageKanjiPuzzleTest(tested, [.. words], isNewPlayer ? _wordSaveData.GetAllKanjisDictionary() : kanji));
    }
}

/// <summary>Fires once every picture has found its kanji. Those that have go blank, and a mistake brings others for all.</summary>
[Requires(typeof(KanjiPuzzleTestSetter))]
public sealed class TriggerOnKanjiPuzzleSolved : BaseTrigger
{
    const float secondsAfterMistake = 1;

    [Authored] TestQuestionDataContainer[] _pictures = [];

    protected override void OnStart()
    {
        foreach (var picture in _pictures)
            picture.Property.Where(static x => x is not null).Select(static x => x!.OnQuestionAnswered).Switch().Subscribe(x => Judge(picture, x)).AddTo(this);
    }

    void Judge(TestQuestionDataContainer picture, bool isRight)
    {
        if (!isRight)
        {
            foreach (var each in _pictures) each.SetValue(null);
            Later.Seconds(secondsAfterMistake, Get<KanjiPuzzleTestSetter>()!.SetOtherPictures).AddTo(this);
            return;
        }
        picture.SetValue(null);
        if (Array.TrueForAll(_pictures, static x => x.Value is null)) Trigger();
    }
}
