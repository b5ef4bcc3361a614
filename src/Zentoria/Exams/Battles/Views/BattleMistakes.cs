using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Texts;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Remembers what the player answered wrongly in the last test.</summary>
public sealed class BattleMistakes : Component
{
    readonly Dictionary<ITestTopic, string> answers = [];

    public string? AnswerTo(ITestTopic topic) => answers.GetValueOrDefault(topic);

    protected override void OnCreated()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.OnTestStarted.Subscribe(_ => answers.Clear()).AddTo(this);
        test.LastAnswer.Changes.Where(static x => x is { IsCorrect: false }).Subscribe(x => answers[x!.Topic] = x.Answer).AddTo(this);
    }
}

/// <summary>What the word above means and, struck out, what the player took it for.</summary>
public sealed class BattleWordMeaningText : BasicText
{
    protected override void OnStart() => GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(x => SetText(x is null ? "" : GetText(x))).AddTo(this);

    string GetText(DictionaryEntry word) =>
        GetInParents<BattleMistakes>()!.AnswerTo(word) is { Length: > 0 } answer ? $"{word.Meaning}<br><s>{answer}</s>" : word.Meaning;
}
