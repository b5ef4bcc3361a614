using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;

namespace Zentoria.Tests.Lessons;

/// <summary>Whole lessons with one kind of device alone.</summary>
public sealed class LessonByDeviceTests
{
    [Theory]
    [InlineData(Way.Mouse, "en", "p0g1")]
    [InlineData(Way.Keyboard, "fr", "p0g1")]
    [InlineData(Way.Gamepad, "en", "p0g1")]
    [InlineData(Way.Gamepad, "fr", "deharimasen")]
    public void ALessonIsTakenToItsEnd(Way way, string language, string lesson)
    {
        using var game = new TestGame("tottoriCafe");
        LanguageOptions.Instance.Language.SetValue(language);
        TutorialOptions.Instance.Enable.Value = false;
        var traveller = new Traveller(game, way);
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/" + lesson), allowSkip: false);
        game.Frames(2);
        traveller.Attend();
        Assert.True(Asset<LessonsSavedDataHolder>("saves/lessons").IsLessonFinished(lesson));
    }
}
