using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Core;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;

namespace Zentoria.Tests.Lessons;

/// <summary>Nobody has to write a sign that no page has shown.</summary>
public sealed partial class NewKanaTests : IDisposable
{
    readonly LessonGame game = new();
    readonly HashSet<string> shown = [];
    readonly List<string> faults = [];

    LessonNewKanaDataContainer NewKana => App.Current.Scenes.FindComponents<LessonNewKanaDataContainer>(includeInactive: true)[0];

    public void Dispose() => game.Dispose();

    /// <summary>Explanations may be declined, and many teachers wait for each other's pupils.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EverySignIsIntroducedBeforeItIsAsked(bool isAsListed)
    {
        var typed = Asset<LessonDataList>("lessons/all").Value.Where(static x => x is WordLessonData or ConjugationLessonData || x.Key == "dakuten");
        foreach (var lesson in isAsListed
            ? typed
            : typed.Where(static x => x is not ConjugationLessonData).OrderBy(static x => x.Prefecture).ThenBy(static x => x.Key[^1]).ToArray())
            Take(lesson);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    void Take(LessonData lesson)
    {
        game.Begin(lesson);
        for (var step = 0; game.State != LessonState.NotStarted && step < 200; step++)
        {
            if (game.State.IsLessonPage()) Read(lesson);
            else Answer(lesson);
        }
        game.All.App.RunFrame(.1);
    }

    void Read(LessonData lesson)
    {
        game.All.Frames();
        if (game.State == LessonState.WordLessonPage)
        {
            var signs = NewKana.NewKanaProperty.Value ?? [];
            if (signs.Count > 8)
                faults.Add($"{lesson.Key}, {game.Running.CurrentTopic.Value}: no room for {string.Join(' ', signs.Select(static x => x.Value))}");
            shown.UnionWith(signs.Select(static x => x.Value));
        }
        // An explanation may spell what it brings: じゃ (ja).
        shown.UnionWith(SpelledSign().Matches((lesson as SingleTopicLessonData)?.Description ?? "").Select(static x => x.Groups[1].Value));
        if (game.Running.HasNoExercice) game.Running.FinishLesson();
        else game.Running.ContinueLesson();
    }

    void Answer(LessonData lesson)
    {
        var exercise = game.Running.CurrentExercice.Value!;
        if (exercise is WriteEntryReadingExercice or WriteConjugationFormExercice && exercise is TextAnswerBasedExercice typed)
            foreach (var sign in typed.GetCorrectAnswer().GetKanaAsSpoken())
                if (!shown.Contains(sign) && !FollowsFromDots(sign))
                {
                    faults.Add($"{lesson.Key} asks for {typed.GetCorrectAnswer()}: {sign} was never introduced.");
                    shown.Add(sign);
                }
        exercise.AutoFinish();
        Pass();
    }

    /// <summary>Until the next exercise comes.</summary>
    void Pass()
    {
        for (var (i, before) = (0, game.Running.CurrentExercice.Value); i < 8 && game.Running.CurrentExercice.Value == before; i++) game.All.App.RunFrame(.3);
    }

    [GeneratedRegex(@"(\p{IsHiragana}+) \([a-z]+\)")]
    private static partial Regex SpelledSign();

    /// <summary>Whoever has read about the two dots and the circle knows what they do.</summary>
    bool FollowsFromDots(string sign) => game.Saved.IsLessonFinished(game.Lesson("dakuten"))
        && sign.Normalize(System.Text.NormalizationForm.FormD) is { Length: 2 } parts && !sign[0].IsSmallKana() && shown.Contains(parts[..1]);
}
