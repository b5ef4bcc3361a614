using Zentoria.Dictionary.Conjugations;
using Zentoria.Engine.Platform;
using Zentoria.Exams.Generation;
using Zentoria.Tests.Dictionary;

namespace Zentoria.Tests.Exams;

/// <summary>The game with all its words, for a player who has come a certain way.</summary>
sealed class ExamGame : IDisposable
{
    public ExamGame(int seed = 1)
    {
        Game = new DictionaryGame();
        Game.App.Services.Add(RandomSources.Seeded(seed));
    }

    public DictionaryGame Game { get; }

    public TestMaterial MaterialAt(int prefecture, int group) => Asset<ExamMaterial>("exams/material").GetUpTo(prefecture, group) with
    {
        ConjugationForms = Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value.Where(static x => x.IsElligibleForTests).ToHashSet(),
    };

    public void Dispose() => Game.Dispose();
}
