using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Lessons;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Postcard;
using Zentoria.Story.Talks;
using Zentoria.Testing;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

public sealed class PostcardTests : IDisposable
{
    readonly TestGame game = new("takamatsuGuesthouse", 1920, 1080);

    static WordsSavedDataHolder Words => ContentLibrary.Current.Get<WordsSavedDataHolder>("dictionary-saves/discoveries");

    public void Dispose() => game.Dispose();

    static void Learn(int prefecture, int group)
    {
        var lesson = ContentLibrary.Current.Get<LessonData>("lessons/" + WordLessonData.GetKey(prefecture, group));
        ContentLibrary.Current.Get<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(lesson, save: false);
        foreach (var word in ContentLibrary.Current.Get<JapaneseWordDictionary>("dictionary/words").GetWordsFromLesson((WordLessonData)lesson)) Words.UnlockWord(word.Key, save: false);
        Words.RefreshDakutenInKanaListIfNeeded();
    }

    [Fact]
    public void WhatThePlayerKnowsGlowsUntilHeCanReadTheLine()
    {
        game.SeeSceneOut();
        ContentLibrary.Current.Get<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(ContentLibrary.Current.Get<LessonData>("lessons/dakuten"), save: false);
        for (var group = 1; group <= 5; group++) Learn(0, group);
        Learn(1, 1);
        var card = PostcardView.Open();
        game.Seconds(2);
        game.Screenshot("postcard");
        Assert.True(card.Line(0).IsRead);
        Assert.Equal("おんきすか", card.Line(1).KnownLetters);
        Assert.Equal("", card.Line(2).KnownLetters);

        // Somebody thinks aloud over it: the key that goes on must not turn the card.
        DialogueManager.Instance!.DisplayTextInfo(GameText.FromText("Five of them."));
        game.Seconds(1);
        game.Screenshot("postcard-thought");
        game.Tap(Key.Enter);
        game.Seconds(1);
        Assert.False(DialogueManager.Instance.IsDialogueRunning);
        Assert.False(card.IsPhotographUp);

        game.Click("Line1");
        game.Screenshot("postcard-not-yet");
        game.Click("Turn");
        game.Seconds(1);
        game.Screenshot("postcard-front");
    }
}
