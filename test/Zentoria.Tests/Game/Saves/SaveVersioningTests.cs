using Xunit;
using Zentoria.Dictionary.Display;
using Zentoria.Game.Saves;
using Zentoria.Toolkit.Options;
using static Zentoria.Tests.Game.Saves.Slots;

namespace Zentoria.Tests.Game.Saves;

public sealed class SaveVersioningTests : IDisposable
{
    readonly Slots slots = new();

    public void Dispose() => slots.Dispose();

    static void Update(string slot, string version)
    {
        PutText(slot, "version.data", version);
        Get<SaveVersioning>("versions/steps").VersioningCheck(slot);
    }

    /// <summary>What one file says after the update, for slots that differ in one other file.</summary>
    [Fact]
    public void WhoeverHadDoneSomethingGetsWhatItBringsToday()
    {
        (string Version, string File, string Before, string Changed, string After)[] cases =
        [
            ("1.03.00", "quests", "{'R':[{'K':'lastEgg','O':['findEgg']}],'C':['roadKurashiki']}", "quests",
                "{'R':[{'K':'lastEgg','O':['findEgg']},{'K':'kurashiki','O':[]}],'C':['roadKurashiki']}"),
            ("1.05.05", "quests", "{'C':['roadKibitsu']}", "quests", "{'R':[{'K':'kibitsuJinja','O':[]}],'C':['roadKibitsu']}"),
            ("1.00.07.03", "quests", "{'C':['hokuei']}", "quests", "{'R':[{'K':'roadMisasa','O':[]}],'C':['hokuei']}"),
            ("1.00.07.04", "quests", "{'C':['hokuei']}", "quests", "{'C':['hokuei']}"),
            ("1.00.01.09", "quests", "{'C':['bizen']}", "battles", "{'B':[{'K':'bizen','S':1000}]}"),
            ("1.00.04.08", "battles", "{'B':[{'K':'father','S':1200}]}", "minigames", "{'M':[{'Key':'dartfold','Score':-1}]}"),
            ("1.00.04.09", "battles", "{'B':[{'K':'father','S':1200}]}", "minigames", ""),
            ("1.00.05.04", "quests", "{'R':[{'K':'roadHokuei','O':['gatheredAllChildren']}]}", "lessons", "{'C':['hokueiChildren'],'R':[]}"),
            ("1.00.08.00", "quests", "{'R':[{'K':'marugameCastle','O':['marugameMasterLesson']}],'C':['konpirasan','ritsurin']}", "quests",
                "{'R':[],'C':['konpirasan','marugameCastle','ritsurin']}"),
            ("1.10.00", "bag", "{'I':[{'K':'harmonica','C':1}]}", "achievements", "{'K':['harmonica']}"),
            ("1.02.00", "secrets", "{'S':['a','b','c','d']}", "achievements", ""),
            ("1.02.00", "secrets", "{'S':['a','b','c','d','e']}", "achievements", "{'K':['fiveSecrets']}"),
            ("1.04.99", "lessons", "{'C':['p2g15']}", "features", "{'F':['focusTest']}"),
            ("1.04.99", "lessons", "{'C':['p2g15']}", "badges", "{'B':[{'K':'focusTest','V':1}]}"),
            ("1.01.00", "scene", "{'Scene':'p1Train'}", "scene", "{'Scene':'trainOkayama','P':0}"),
            ("unknown", "scene", "{'Scene':'p1Train'}", "scene", "{'Scene':'p1Train'}"),
            ("1.08.99", "position", "{'X':1,'Y':2,'S':'roadKurashikiOld'}", "position", "{'X':'-Infinity','Y':'-Infinity','S':'roadKurashikiOld','D':1}"),
            ("1.07.09", "conjugations", "{'V':['vMasu']}", "conjugations", "{'V':['vMasu']}"),
        ];
        foreach (var (index, x) in cases.Index())
        {
            Put($"slot{index}", x.File, x.Before);
            Update($"slot{index}", x.Version);
            Assert.Equal((index, x.After), (index, Read($"slot{index}", x.Changed)));
        }
    }

    [Fact]
    public void ALessonThatChangedItsPlaceLeadsToWhatItTeachesNow()
    {
        Put("old", "stamps", "{'H':['kagawa']}");
        Put("old", "lessons", "{'C':['masen','p0g1'],'R':[{'K':'masen','N':1,'T':4},{'K':'p0g2','N':1,'T':4}]}");
        Put("old", "conjugations", "{'V':['vMasu','vMasen']}");
        Update("old", "1.01.00");
        Assert.Equal("{'C':['p0g1','kagawaMaster'],'R':[{'K':'p0g2','N':1,'T':4}]}", Read("old", "lessons"));
        Assert.Equal("{'V':['vMasu','vMasen','dDict','dDesu','dStem','iDict','iPlain','iDesu','nDict','nDesu','nStem','vMashita','vMashou']}",
            Read("old", "conjugations"));
        Assert.Equal("{'K':['kagawaHanko']}", Read("old", "achievements"));

        Put("formless", "lessons", "{'C':['naAdjNeg']}");
        Update("formless", "1.06.00");
        Assert.Equal("{'V':['vMasu','dDict','dDesu','dStem','iDict','iPlain','iDesu','nDict','nDesu','nStem','nJaNai','nJaArimasen','nJaNaiDesu']}",
            Read("formless", "conjugations"));
    }

    [Fact]
    public void ARoadThatWasPutBeforeAnotherCountsAsWalkedForThoseWhoWereBehindIt()
    {
        Put("ahead", "quests", "{'R':[{'K':'roadKurashiki2','O':['firstMat']}],'C':['kourakuen','ritsurin']}");
        Put("ahead", "lessons", "{'C':['naAdjNeg','p2g5','p2g7','p2g19','p2g21'],'R':[{'K':'p2g8','N':2,'T':5}]}");
        Update("ahead", "1.00.02.05");
        Assert.Equal("{'R':[{'K':'roadKurashiki2','O':['firstMat']}],'C':['kourakuen','roadKurashiki1','ritsurin']}", Read("ahead", "quests"));
        Assert.Equal("{'C':['naAdjNeg','p2g5','p2g6','p2g7','p2g8','p2g9','p2g21','p2g23'],'R':[{'K':'p2g10','N':2,'T':5}]}", Read("ahead", "lessons"));
        Assert.Equal("{'L':['roadKurashiki1']}", Read("ahead", "places"));
        Assert.Equal("{'B':[{'K':'roadKurashiki1','S':1000}]}", Read("ahead", "battles"));

        Put("before", "quests", "{'R':[{'K':'roadKurashiki2','O':[]}],'C':['kourakuen']}");
        Put("before", "places", "{'L':['okayama','roadKurashiki2']}");
        Put("before", "scene", "{'Scene':'roadKurashiki2'}");
        Update("before", "1.00.02.05");
        Assert.Equal("{'R':[{'K':'roadKurashiki1','O':[]}],'C':['kourakuen']}", Read("before", "quests"));
        Assert.Equal("{'L':['okayama']}", Read("before", "places"));
        Assert.Equal("{'Scene':'okayama','P':0}", Read("before", "scene"));
        Assert.Equal("{'X':9,'Y':-12,'S':'okayama','D':1}", Read("before", "position"));
    }

    [Fact]
    public void ThePlayerIsToldOfEveryVersionThatHeMissed()
    {
        Put("old", "news", "{'K':['1.00.05.00']}");
        Update("old", "1.00.05.00");
        Assert.Equal("{'K':['1.00.05.00','1.00.06.00','1.00.07.00']}", Read("old", "news"));
        Update("new", "1.00.08.00");
        Assert.Equal("", Read("new", "news"));
    }

    /// <summary>It was an option of the device once, which most players never touched.</summary>
    [Theory]
    [InlineData(null, FuriganaMode.Always)]
    [InlineData(true, FuriganaMode.Always)]
    [InlineData(false, FuriganaMode.Never)]
    public void FuriganaStayAsTheyWere(bool? chosen, FuriganaMode expected)
    {
        if (chosen is { } shown) LocalPrefs.Instance.SetInt("furigana", shown ? 1 : 0);
        Put("old", "quests", "{'C':[]}");
        Update("old", "1.00.05.00");
        Assert.StartsWith($"{{'O':{(int)expected},", Read("old", "furigana"));
    }

    [Fact]
    public void KeysThatGotANewMeaningAreResetOnce()
    {
        const string own =
            "{'bindings':[{'action':'player/back','id':'back-0','path':'<Keyboard>/b','interactions':'','processors':''},{'action':'player/menu','id':'menu-0','path':'<Keyboard>/m','interactions':'','processors':''}]}";
        Put("old", "options", $"{{'D':{{'player_binding':{{'V':'{own.Replace("'", "\\'")}','T':0}}}}}}");
        Update("old", "1.00.07.03");
        Assert.DoesNotContain("player/back", Read("old", "options"));
        Assert.Contains("<Keyboard>/m", Read("old", "options"));
    }
}
