using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Platform;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Story.Secrets;
using static Zentoria.Tests.Game.Saves.Slots;

namespace Zentoria.Tests.Game.Saves;

public sealed class SaveIntegrityTests : IDisposable
{
    const string present = "1.00.08.00", earlier = "1.00.07.00";

    readonly Slots slots = new();

    public void Dispose() => slots.Dispose();

    [Fact]
    public void WhatNoLongerFitsIsPutRight()
    {
        (string Version, string File, string Before, string Changed, string After)[] cases =
        [
            (earlier, "lessons", "{'C':['p0g1','gone'],'R':[{'K':'gone','N':1,'T':2}]}", "lessons", "{'C':['p0g1'],'R':[]}"),
            (present, "lessons", "{'C':['p0g1','gone'],'R':[]}", "lessons", "{'C':['p0g1','gone'],'R':[]}"),
            (present, "clothes", "{'S':['bun','gone']}", "clothes", "{'S':['bun']}"),
            (earlier, "minigames", "{'M':[{'Key':'gone','Score':3},{'Key':'dartfold','Score':7}]}", "minigames", "{'M':[{'Key':'dartfold','Score':7}]}"),
            (earlier, "conjugations", "{'V':['vMasu','gone']}", "conjugations", "{'V':['vMasu']}"),
            (present, "quests", "{'R':[{'K':'ritsurin','O':[]},{'K':'bizen','O':[]}],'C':['ritsurin']}", "quests",
                "{'R':[{'K':'bizen','O':[]}],'C':['ritsurin']}"),
            // Steps that the game has put in since are behind whoever is past them, but side quests go their own ways.
            (earlier, "quests",
                "{'R':[{'K':'firstRoom','O':['theRoom','breakfast']},{'K':'cardsHome','O':['fromOkayama']}],'C':['planeToJapan','lostLuggage']}",
                "quests", "{'R':[{'K':'firstRoom','O':['theRoom','breakfast','swapSuitcases']},{'K':'cardsHome','O':['fromOkayama']}],'C':['planeToJapan','lostLuggage']}"),
            (present, "quests", "{'C':['firstRoom']}", "features", "{'F':['wardrobe','map','bossChallenge']}"),
            (present, "quests", "{'C':['firstRoom']}", "battles", "{'B':[{'K':'father','S':1000}]}"),
            (present, "quests", "{'C':['planeToJapan','firstRoom','ritsurin']}", "scene", "{'Scene':'takamatsu','P':0}"),
            (present, "scene", "{'Scene':'gone'}", "scene", "{'Scene':'introduction','P':0}"),
            (present, "scene", "{'Scene':'bizen'}", "scene", "{'Scene':'bizen'}"),
            (present, "playerName", "{'N':'ゆき'}", "displayName", "{'N':'ゆき','D':true,'R':0}"),
            (present, "quests", "{'C':['planeToJapan','lostLuggage']}", "rivalName", "{'N':'ハル'}"),
            (present, "quests", "{'C':['planeToJapan']}", "rivalName", ""),
            (present, "battles", "{'B':[{'K':'father','S':1200},{'K':'bizen','S':900}]}", "rankings", "{'E':[{'K':'battles','S':2100,'D':true}]}"),
            (present, "minigames", "{'M':[{'Key':'dartfold','Score':-1},{'Key':'quillrun','Score':31}]}", "rankings",
                "{'E':[{'K':'quillrun','S':31,'D':true}]}"),
            (present, "rankings", "{'E':[{'K':'battles','S':2100,'D':false},{'K':'dunes','S':70,'D':false}]}", "rankings",
                "{'E':[{'K':'dunes','S':70,'D':false}]}"),
            (earlier, "position", "{'X':-80,'Y':14,'S':'kourakuen'}", "position", "{'X':'-Infinity','Y':'-Infinity','S':'kourakuen','D':1}"),
            (earlier, "position", "{'X':-77,'Y':14,'S':'kourakuen'}", "position", "{'X':-77,'Y':14,'S':'kourakuen'}"),
            (earlier, "position", "{'X':110,'Y':-20,'S':'roadKurashiki1'}", "position", "{'X':104.5,'Y':-28.75,'S':'roadKurashiki1','D':1}"),
            (present, "position", "{'X':110,'Y':-20,'S':'roadKurashiki1'}", "position", "{'X':110,'Y':-20,'S':'roadKurashiki1'}"),
            (earlier, "position", "{'X':39,'Y':130,'S':'sandMuseum'}", "position", "{'X':-3.5,'Y':110,'S':'sandMuseum','D':1}"),
            (present, "position", "{'X':39,'Y':130,'S':'sandMuseum'}", "position", "{'X':39,'Y':130,'S':'sandMuseum'}"),
        ];
        foreach (var (index, x) in cases.Index())
        {
            PutText($"slot{index}", "version.data", x.Version);
            Put($"slot{index}", x.File, x.Before);
            Open($"slot{index}");
            Assert.Equal((index, x.After), (index, Read($"slot{index}", x.Changed)));
        }
    }

    /// <summary>What was done says what it took; but only a file that was lost forgets a lesson, and the game may ask for more than it did.</summary>
    [Fact]
    public void ALessonCountsAsTakenOnlyWhereTheFileThatKnewWasLost()
    {
        Put("slot", "quests", "{'C':['planeToJapan','lostLuggage','firstRoom','ritsurin']}");
        Put("slot", "lessons", "{'C':['p0g1'],'R':[]}");
        Open("slot");
        var lessons = Get<LessonsSavedDataHolder>("saves/lessons");
        Assert.False(lessons.IsLessonFinished("iNo"));

        SaveManager.Instance!.CloseSlot();
        PutText("slot", "lessons.data", "eyJDIjpbImZpc");
        Open("slot");
        Assert.True(lessons.IsLessonFinished("iNo") && !lessons.IsLessonFinished("naru"));
    }

    [Fact]
    public void ANewVersionTakesThePlayerOffHisBoat()
    {
        PutText("boat", "version.data", earlier);
        Put("boat", "vehicle", "{'C':'ritsurinBoat'}");
        Put("boat", "scene", "{'Scene':'ritsurin'}");
        Put("boat", "position", "{'X':3,'Y':4,'S':'ritsurin'}");
        Open("boat");
        Assert.Equal(("{'C':'','L':[]}", "{'X':'-Infinity','Y':'-Infinity','S':'ritsurin','D':1}"), (Read("boat", "vehicle"), Read("boat", "position")));
    }

    [Fact]
    public void TheLookStaysAsLongAsAllOfItIsOwned()
    {
        Open(NewSlot());
        var saved = Read("new", "skin");
        Open("new");
        Assert.Equal(saved, Read("new", "skin"));

        Put("new", "skin", saved.Replace("'tousled'", "'bun'"));
        Open("new");
        Assert.Equal("{'Skins':[]}", Read("new", "skin"));
        Assert.Contains("'bun'", All("new").Single(static x => x.Key.StartsWith("earlier/") && x.Key.EndsWith("/skin.data")).Value.Replace('"', '\''));
    }

    [Fact]
    public void ReviewsAgreeWithTheLessonsAndBringLostLessonsBack()
    {
        var words = Get<JapaneseWordDictionary>("dictionary/words");
        string[] taught = [.. words.GetWordsKeysFromLessons(["p0g1", "p0g2"]).Where(LearningWordsSaveDataHolder.IsImpactedByDueDate).Order()];
        var reviews = Get<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
        Put("slot", "lessons", "{'C':['p0g1','p0g2'],'R':[]}");
        Open("slot");
        Assert.Equal(taught, reviews.GetWordLearnedKeys().Order());
        ((TestClock)slots.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(2);
        reviews.NotifySuccess(taught[0], isSuccess: true, save: true);

        PutText("lost", "lessons.data", "eyJDIj");
        Put("lost", "D/d_0", Read("slot", "D/d_0"));
        Open("lost");
        var lessons = Get<LessonsSavedDataHolder>("saves/lessons");
        Assert.Equal(["p0g2", "p0g1"], lessons.GetLessonsFinished().Select(static x => x!.Key));
        Assert.Equal(taught, reviews.GetWordLearnedKeys().Order());
        Assert.False(reviews.Get(taught[0])!.IsNew());

        Put("slot", "lessons", "{'C':['p0g1'],'R':[]}");
        Open("slot");
        Assert.True(lessons.IsLessonFinished("p0g2"));
        Assert.Equal(taught, reviews.GetWordLearnedKeys().Order());
    }

    [Fact]
    public void WhatNoCopyBringsBackFollowsFromHowFarThePlayerHasCome()
    {
        Put("slot", "places", "{'L':['plane','airport','takamatsu','ritsurin']}");
        Put("slot", "D/d_0", "{'W':[{'K':'K00001','I':63850000000}]}");
        PutText("slot", "quests.data", "eyJDIjpbImZpc");
        PutText("slot", "scene.data", "");
        PutText("slot", "battles.data", "none");
        Open("slot");
        Assert.Equal("{'R':null,'C':['planeToJapan','lostLuggage','firstRoom']}", Read("slot", "quests"));
        Assert.Equal("{'Scene':'takamatsu','P':0}", Read("slot", "scene"));
        Assert.Contains("'bossChallenge'", Read("slot", "features"));
        Assert.Contains("'father'", Read("slot", "battles"));
        var lessons = Get<LessonsSavedDataHolder>("saves/lessons");
        Assert.True(lessons.IsLessonFinished("aruIru") && !lessons.IsLessonFinished("p1g10"));

        Put("new", "places", "{'L':['ritsurin']}");
        Open("new");
        Assert.Equal(("", "", ""), (Read("new", "quests"), Read("new", "lessons"), Read("new", "battles")));
    }

    [Fact]
    public void ADamagedOrMissingFileIsAsItWasWhenTheSlotWasLeft()
    {
        Put("slot", "quests", "{'R':[{'K':'ritsurin','O':[]}],'C':['planeToJapan']}");
        Put("slot", "secrets", "{'S':['tin01']}");
        Open("slot");
        Get<SecretsSavedDataHolder>("saves/secrets").UnlockSecret("tin02", save: true);
        SaveManager.Instance!.CloseSlot();
        PutText("slot", "quests.data", "eyJDIjpbImZpc");
        PutText("slot", "secrets.data", "");
        Open("slot");
        Assert.Equal(["planeToJapan"], Get<QuestSaveDataHolder>("saves/quests").CompletedQuests.Select(static x => x.Key));
        Assert.Equal(2, Get<SecretsSavedDataHolder>("saves/secrets").Count);
        Assert.Contains("eyJDIjpbImZpc", All("slot").Values);

        PutText("slot", "quests.data", "broken while playing");
        SaveManager.Instance.CloseSlot();
        Open("slot");
        Assert.Equal(["planeToJapan"], Get<QuestSaveDataHolder>("saves/quests").CompletedQuests.Select(static x => x.Key));
        SaveManager.Instance.CloseSlot();
        PutText("slot", "earlier/last.zip.gz", "broken, too");
        Open("slot");
        Assert.Equal(2, Get<SecretsSavedDataHolder>("saves/secrets").Count);
    }

    /// <summary>Whatever a slot looks like: it opens, and each word that once stood in it can still be found in it.</summary>
    [Theory]
    [InlineData("1.04.00")]
    [InlineData(present)]
    [InlineData(earlier)]
    [InlineData("")]
    public void NothingOfADamagedSlotIsLost(string version)
    {
        Faults.Expect("quests was not loaded");
        PutText("slot", "version.data", version);
        Put("slot", "playerName", "{'N':'ゆき'}");
        Put("slot", "bag", "{'I':[{'K':'oldHat','C':2},{'K':'harmonica','C':1}]}");
        Put("slot", "conjugations", "{'V':['vMasu','oldForm']}");
        Put("slot", "lessons", "{'C':['p0g1','oldLesson'],'R':[{'K':'oldRunning','N':1,'T':2}]}");
        Put("slot", "D/d_0", "{'W':[{'K':'K00001','I':63850000000,'T':[5],'S':[true]},{'K':'K00049','I':63850000000,'T':[7777],'S':[true]}]}");
        Put("slot", "clothes", "{'S':['oldTrousers']}");
        Put("slot", "skin", "{'Skins':[{'Key':'oldTrousers'}]}");
        PutText("slot", "quests.data", Convert.ToBase64String("{\"C\":[\"firstRoom\",\"ritsu"u8));
        PutText("slot", "battles.data", "not even Base64: father 1200");
        PutText("slot", "features.data", "");
        var before = All("slot");

        Open("slot");
        foreach (var holder in Get<SaveDataList>("saves/all").Value) holder.Save();
        Assert.Equal("ゆき", Get<CharacterNameSavedDataHolder>("saves/playerName").CharacterName);
        Assert.Equal(["harmonica"], Get<InventorySaveDataHolder>("saves/bag").GetItems().Select(static x => x.ItemData.Key));
        Assert.True(Get<LessonsSavedDataHolder>("saves/lessons").IsLessonFinished("p0g1"));

        var after = All("slot");
        foreach (var (file, content) in before.Where(static x => x.Key != "version.data"))
            Assert.True(after.Any(x => x.Key.Contains(file) && (x.Value == content || (x.Key == file && !content.Contains("old")))),
                $"{file} is gone: {content}");
        Assert.Equal(present, after["version.data"]);
    }

    static string NewSlot()
    {
        Put("new", "playerName", "{'N':'ゆき'}");
        Open("new");
        foreach (var holder in Get<SaveDataList>("saves/all").Value) holder.Save();
        return "new";
    }
}
