using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Display;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;

namespace Zentoria.Tests.Lessons;

/// <summary>Whoever opens a lesson again reads it as somebody does who never saw it before.</summary>
public sealed class SecondLessonTests
{
    [Theory]
    [InlineData("language")]
    [InlineData("furigana")]
    public void PagesShowWhatIsSoNow(string change)
    {
        var old = ReadAll(change, isReadBefore: true).Except(ReadAll(change, isReadBefore: false)).ToArray();
        Assert.True(old.Length == 0, string.Join("\n", old));
    }

    static List<string> ReadAll(string change, bool isReadBefore)
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        var found = new List<string>();
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.Where(static x => x is not SceneRelatedLessonData))
        {
            if (isReadBefore) Read(game, lesson);
            Make(change, isUndone: false);
            found.AddRange(Read(game, lesson));
            Make(change, isUndone: true);
        }
        return found;
    }

    static void Make(string change, bool isUndone)
    {
        if (change == "language") LanguageOptions.Instance.Language.SetValue(isUndone ? "en" : "fr");
        else Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption((int)(isUndone ? FuriganaMode.Always : FuriganaMode.Never));
    }

    /// <summary>The explanation and the page of the first word, as far as the lesson has them.</summary>
    static List<string> Read(TestGame game, LessonData lesson)
    {
        var running = LessonManager.Instance!.Get<LessonDataContainer>()!;
        LessonManager.Instance!.StartLesson(lesson, allowSkip: false);
        Pass();
        running.StartLesson();
        var found = new List<string>();
        for (var page = 0; page < 2 && running.CurrentLessonState.Value.IsLessonPage(); page++)
        {
            Pass();
            found.AddRange(game.Find("Page").GetAllInChildren<Text>().Where(static x => x.IsActiveAndEnabled)
                .Select(x => $"{lesson.Key}: {x.Object.Parent?.Name}/{x.Object.Name} '{x.Value}'"));
            running.ContinueLesson();
        }
        running.FinishLesson();
        Pass();
        return found;

        void Pass()
        {
            for (var i = 0; i < 3; i++) game.App.RunFrame(.1);
        }
    }
}
