using System.Text;
using System.Text.Json;
using R3;
using Xunit;
using Zentoria.Save.Holders;
using Zentoria.Save.Options;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Save;

public sealed class PlayerDataTests : IDisposable
{
    readonly SaveGame game = new();

    public void Dispose() => game.Dispose();

    GameDurationSavedDataHolder Duration => game.Get<GameDurationSavedDataHolder>("saves/duration");
    DailyPlaySessionsSavedDataHolder Days => game.Get<DailyPlaySessionsSavedDataHolder>("saves/dailySessions");

    string Text(string file) => Encoding.UTF8.GetString(Convert.FromBase64String(Encoding.UTF8.GetString(SaveStorage.Current.ReadFile("a", file)![3..])));

    void Put(string file, string base64) => SaveStorage.Current.WriteFile("a", file, [0xEF, 0xBB, 0xBF, .. Encoding.ASCII.GetBytes(base64)]);

    /// <summary>Files as earlier versions wrote them: they load, and are written again to the byte.</summary>
    [Theory]
    [InlineData("playerName", "eyJOIjoi44KG44GNIn0=")]
    [InlineData("duration", "eyJEIjozNjAwNjF9")]
    [InlineData("dailySessions", "eyJEIjpbeyJEIjoiMjAyNjA4MDEiLCJTIjoxMjAwfSx7IkQiOiIyMDI2MDgwMiIsIlMiOjV9XX0=")]
    [InlineData("options", "eyJEIjp7Im11c2ljVm9sdW1lIjp7IlYiOiIwLDY1IiwiVCI6Mn0sImxlZnRIYW5kZWQiOnsiViI6IlRydWUiLCJUIjoxfX19")]
    [InlineData("playerId", "eyJJIjoiN2YzYSJ9")]
    [InlineData("texts", "eyJEIjp7InNlZW4iOiJ5ZXMifX0=")]
    public void FilesOfEarlierVersionsLoadAndStayTheSame(string name, string base64)
    {
        Put(name + ".data", base64);
        var written = SaveStorage.Current.ReadFile("a", name + ".data");
        var holder = game.Get<BasicSaveData>("saves/" + name);
        Assert.True(holder.Load("a"));
        Assert.True(holder.Save());
        Assert.Equal(written, SaveStorage.Current.ReadFile("a", name + ".data"));
        holder.Unload();
        holder.Load("none");
        holder.Save();
        Assert.NotEqual(written, SaveStorage.Current.ReadFile("none", name + ".data"));
    }

    [Fact]
    public void ANameIsToldThenWrittenAndCanBeReadFromAnySlot()
    {
        var player = game.Get<CharacterNameSavedDataHolder>("saves/playerName");
        player.Load("a");
        using var _ = player.OnNameChanged.Subscribe(x => Assert.Equal((x, "nobody"), (player.CharacterName, player.ReadName("a", "nobody"))));
        player.ChangeName("ゆき");
        Assert.Equal("ゆき", player.ReadName("a", "nobody"));
    }

    [Theory]
    [InlineData("", 1, 1)]
    [InlineData("20240501", 1, 1)]
    [InlineData("20240505 20240503 20240501 20240502", 1, 3)]
    [InlineData("20231231 20240101 20240228 20240229 20240301", 3, 3)]
    public void DaysInARowAreCountedByTheCalendar(string days, int current, int longest)
    {
        foreach (var day in days.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            game.Clock.Now = DateTimeOffset.ParseExact(day + "Z", "yyyyMMddZ", null);
            Days.IncrementGameDuration(60, save: false);
        }
        Assert.Equal((current, longest), (Days.GetCurrentConsecutiveDaysPlayed(), Days.GetMaxConsecutiveDaysPlayed()));
    }

    [Theory]
    [InlineData(9, "20240506")]
    [InlineData(-5, "20240505")]
    public void ADayBeginsAtMidnightWhereThePlayerIs(int hoursAhead, string day)
    {
        game.Clock.TimeZone = TimeZoneInfo.CreateCustomTimeZone("home", TimeSpan.FromHours(hoursAhead), null, null);
        game.Clock.Now = new(2024, 5, 5, 16, 0, 0, TimeSpan.Zero);
        Assert.Equal(day, DailyPlaySessionsSavedDataHolder.GetCurrentDay());
    }

    [Fact]
    public void MissingDaysCanBeFilledUpToToday()
    {
        Days.Load("a");
        Days.IncrementGameDuration(7, save: false);
        Days.AppendFromDate("20240503", save: true);
        Days.AppendFromDate("20240506", save: true);
        Assert.Equal("""{"D":[{"D":"20240505","S":7},{"D":"20240503","S":1000},{"D":"20240504","S":1000}]}""", Text("dailySessions.data"));
    }

    [Fact]
    public void TimePlayedIsWrittenEveryFiveSecondsAndWhenTheSlotIsLeft()
    {
        game.Manager.LoadSaveSlot("a");
        var recorder = game.Add("recorder");
        game.Seconds(12.5);
        Assert.Equal(("""{"D":10}""", """{"D":[{"D":"20240505","S":10}]}"""), (Text("duration.data"), Text("dailySessions.data")));
        game.Manager.LoadSaveSlot("b");
        Assert.Equal("""{"D":12}""", Text("duration.data"));
        Assert.Equal(0, Duration.Duration.TotalSeconds);
        game.Seconds(3);
        recorder.Active = false;
        Assert.InRange(Duration.ReadDuration("b").TotalSeconds, 3, 4);
    }

    [Fact]
    public void OptionsTravelWithTheSlotButNotThoseOfTheDevice()
    {
        var volume = new FloatOption("volume", 1);
        var brightness = new FloatOption("brightness", 1, onlyForThisDevice: true);
        game.Manager.LoadSaveSlot("a");
        Assert.Equal("volume 1", Kept());
        volume.SetValue(0.5f);
        brightness.SetValue(0.5f);
        game.Manager.LoadSaveSlot("b");
        volume.SetValue(0.25f);
        var later = new IntOption("later", 3);
        game.Manager.LoadSaveSlot("a");
        Assert.Equal((0.5f, 0.5f), (volume.Value, brightness.Value));
        Assert.Equal("volume 0.5", Kept());
        later.SetValue(4);
        Assert.Equal("volume 0.5, later 4", Kept());

        string Kept() => string.Join(", ",
            from option in JsonDocument.Parse(Text("options.data")).RootElement.GetProperty("D").EnumerateObject()
            where option.Name is "volume" or "brightness" or "later"
            select $"{option.Name} {option.Value.GetProperty("V")}");
    }

    [Fact]
    public void AnOptionThatASlotNeverHadIsNotThatOfTheLastOne()
    {
        var volume = new FloatOption("volume", 1);
        game.Manager.LoadSaveSlot("b");
        game.Manager.LoadSaveSlot("a");
        var (early, late) = (new BoolOption("early", true), new IntOption("late", 3));
        volume.SetValue(.5f);
        early.SetValue(false);
        late.SetValue(4);
        game.Manager.LoadSaveSlot("b");
        // As on another day, when nothing has asked for it yet.
        late = new IntOption("late", 3);
        Assert.Equal((1f, true, 3), (volume.Value, early.Value, late.Value));
        game.Manager.LoadSaveSlot("a");
        Assert.Equal((.5f, false, 4), (volume.Value, early.Value, late.Value));
        // A new one begins with all that was chosen, whenever it is asked for.
        game.Manager.LoadSaveSlot("c");
        late = new IntOption("late", 3);
        Assert.Equal((.5f, 4), (volume.Value, late.Value));
    }

    [Fact]
    public void ADamagedOptionsFileIsMendedByTheOptionsOfTheMoment()
    {
        Faults.Expect("options was not loaded");
        var volume = new FloatOption("volume", 1);
        Put("options.data", "eyJEIjp7");
        game.Manager.LoadSaveSlot("a");
        Assert.Single(game.LoadErrors);
        Assert.Equal("""{"D":{"volume":{"V":"1","T":2}}}""", Text("options.data"));
        volume.SetValue(0.5f);
        Assert.Contains("0.5", Text("options.data"));
    }

    [Fact]
    public void PreferencesInAFileWaitUntilTheStorageIsReady()
    {
        SaveStorage.Current.WriteGlobalFile("localprefs.data", "eyJEIjp7ImxldmVsIjp7IlYiOiI3IiwiVCI6M30sIm5hbWUiOnsiViI6IuOChuOBjSIsIlQiOjB9fX0="u8.ToArray());
        SaveStorage.SetCurrent(new NoUserSaveStorage());
        using var preferences = new LocalPrefsStorageService();
        preferences.SetInt("level", 5);
        preferences.SetFloat("volume", 0.5f);
        Assert.Equal((5, null), (preferences.GetInt("level"), preferences.GetString("name")));
        SaveStorage.SetCurrent(null);
        Assert.Equal((5, "ゆき", 0, 0.5f),
            (preferences.GetInt("level"), preferences.GetString("name"), preferences.GetInt("name"), preferences.GetFloat("volume")));
        using var next = new LocalPrefsStorageService();
        Assert.Equal((5, 0.5f, false), (next.GetInt("level"), next.GetFloat("volume"), next.HasKey("none")));

        SaveStorage.Current.WriteGlobalFile("localprefs.data", "eyJEIjp7"u8.ToArray());
        using var broken = new LocalPrefsStorageService();
        broken.SetInt("level", 1);
        Assert.Equal("eyJEIjp7"u8, SaveStorage.Current.ReadGlobalFile("localprefs.data.broken")!);
    }
}
