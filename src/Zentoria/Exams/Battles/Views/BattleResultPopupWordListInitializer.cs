using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Exams.Battles.Views;

/// <summary>After the test: all words it was about.</summary>
[Requires(typeof(RecyclingList))]
public sealed class BattleResultPopupWordListInitializer : Component
{
    [Authored] SceneObject _none = null!;

    DictionaryEntry[] words = [];

    protected override void OnCreated() =>
        Get<RecyclingList>()!.ItemCallback = (row, index) => row.Get<DictionaryEntryDataContainer>()!.SetValue(words[index], forceNotify: true);

    protected override void OnEnabled() => InitWordList();

    public void InitWordList()
    {
        words = GetDictionaryEntries(GetInParents<TestDataContainer>()!.TestResult.Value?.MistakesFirst ?? []);
        Get<RecyclingList>()!.RowCount = words.Length;
        _none.Active = words.Length == 0;
    }

    public static DictionaryEntry[] GetDictionaryEntries(ITestTopic[] topics) => [.. topics.OfType<DictionaryEntry>()];
}
