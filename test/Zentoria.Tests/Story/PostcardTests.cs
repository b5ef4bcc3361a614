using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Sound;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Postcard;
using Zentoria.Story.Talks;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Story;

public sealed class PostcardTests : IDisposable
{
    readonly TestGame game = new("takamatsuGuesthouse", 1920, 1080);

    static WordsSavedDataHolder Words => Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");

    public void Dispose() => game.Dispose();

    static void Learn(int prefecture, int group)
    {
        var lesson = Asset<LessonData>("lessons/" + WordLessonData.GetKey(prefecture, group));
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(lesson, save: false);
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsFromLesson((WordLessonData)lesson))
            Words.UnlockWord(word.Key, save: false);
        Words.RefreshDakutenInKanaListIfNeeded();
    }

    /// <summary>As when its last line is read to the one who wrote it.</summary>
    [Fact]
    public void ASceneKeepsItsMusicWhenTheCardIsPutAway()
    {
        game.SeeSceneOut();
        var music = new AssetReferenceAudio("music/reader");
        GameMusicPlayer.Instance!.PlayMusic(music, forceAddToStack: false);
        PostcardView.Open();
        game.Seconds(1);
        PostcardView.Close();
        game.Seconds(1);
        Assert.True(GameMusicPlayer.Instance.IsMusicRunning(music));
    }

    [Fact]
    public void WhatThePlayerKnowsGlowsUntilHeCanReadTheLine()
    {
        game.SeeSceneOut();
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/dakuten"), save: false);
        for (var group = 1; group <= 5; group++) Learn(0, group);
        Learn(1, 1);
        var card = PostcardView.Open();
        game.Seconds(2);
        game.Screenshot("postcard");
        Assert.Equal("music/reader", GameMusicPlayer.Instance!.GetCurrentMusic()!.Address);
        Assert.True(card.Line(0).IsRead);
        Assert.Equal("おんきですか", card.Line(1).KnownLetters);
        Assert.Equal("海山", card.Line(2).KnownLetters);

        // Somebody thinks aloud over it: the key that goes on must not turn the card.
        DialogueManager.Instance!.DisplayTextInfo(GameText.FromText("Six of them."));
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

    /// <summary>From the first line to the one at the lower edge.</summary>
    [Fact]
    public void WhatIsSaidOverTheCardLeavesTheLineToReadInSight()
    {
        game.SeeSceneOut();
        PostcardView.Open();
        string[] read = ["", "firstLine", "secondLine", "thirdLine"];
        foreach (var line in read)
        {
            if (line != "") StoryStarts.Instance.Start(["done", line]);
            IsSeen();
        }
        foreach (var talk in new[] { "longBath", "readItWhole" })
        {
            Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("castle/" + talk);
            IsSeen();
        }

        void IsSeen()
        {
            NPCDialogueManager.Instance!.StartNPCDialogueObservable(DialogueNodeData.FromGameTexts(GameText.FromText("What does it say?")),
                Asset<NPCData>("people/fumi"), isExitable: true).Subscribe();
            game.Seconds(1);
            var (next, plate) = (PostcardView.Instance!.NextLine!.Object.Rect(), game.Find("Plate").Rect());
            Assert.True(next.ToWorld(next.Rect.Min).Y >= plate.ToWorld(plate.Rect.Max).Y, next.Object.Name);
            DialogueManager.Instance!.CancelDialogue();
            game.Seconds(.5);
        }
    }

    /// <summary>From the first line, read by the harbour, to the corner that somebody kept for forty years.</summary>
    [Fact]
    public void TheStoryMakesTheCardReadable()
    {
        game.SeeSceneOut();
        game.Resize(1280, 720);
        LanguageOptions.Instance.Language.SetValue("fr");
        var card = PostcardView.Open();
        string[][] story =
            [["done", "firstLine"], ["done", "secondLine"], ["done", "thirdLine"], ["heard", "castle/longBath"], ["heard", "castle/readItWhole"],
                ["done", "readAloud"]];
        for (var line = 1; line <= story.Length; line++)
        {
            Assert.False(card.Line(line).IsRead);
            if (story[line - 1] is ["heard", var talk]) Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add(talk);
            else StoryStarts.Instance.Start(story[line - 1]);
            Assert.True(card.Line(line).IsRead);
        }
        card.LiftStamp();
        card.AddCorner();
        game.Seconds(.5);
        game.Screenshot("postcard-corner");
        game.Seconds(3);
        game.Click("Line6");
        game.Screenshot("postcard-whole");
        game.Click("Turn");
        game.Seconds(1);
        game.Screenshot("postcard-whole-front");
        game.Click("Turn");
        game.Seconds(1);
        game.Click("Line6");
        Assert.Equal("Quand tu sauras lire ceci, je te dirai\u00A0: bienvenue à la maison.", game.Get<Text>("Note").Value);
    }
}
