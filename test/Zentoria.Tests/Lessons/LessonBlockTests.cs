using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Scenes;
using Zentoria.Game.LessonBook;
using Zentoria.Interface.Screens;
using Zentoria.Lessons;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Lessons;

public sealed class LessonBlockTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    [Fact]
    public void TogglesThatWereHiddenComeWithTheirCategory()
    {
        foreach (var lesson in new[] { "p0g1", "teForm" }) Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/" + lesson), save: true);
        Asset<UIScreen>("screens/lessonBook").Open();
        game.Seconds(1);
        var toggles = game.Find("Kinds").GetAllInChildren<LessonCategoryFilterToggle>(includeInactive: true).ToArray();
        foreach (var toggle in toggles) toggle.Object.Active = false;
        var displayer = new SceneObject("Displayer");
        displayer.AddComponent(new LessonCategoryFiltersDisplayer().With("toggles", toggles));
        displayer.SetParent(toggles[0].Object.Parent!);
        Assert.Equal([LessonCategory.Vocabulary, LessonCategory.Grammar, LessonCategory.Conjugation], toggles.Where(static x => x.Object.Active).Select(static x => x.Category));
    }
}
