/*
 * Tests that Preferences keeps values across starts, gets past an unreadable file and goes on when
 * writing fails. A second Preferences over the same MemoryFiles plays the next start. No save call
 * comes between them, so Set and Remove must have stored their changes by then.
 */
using System.Text;
using Xunit;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Tests.Storage;

public class PreferencesTests
{
    readonly MemoryFiles files = new();

    [Fact]
    public void ValuesAreThereAtTheNextStartInEveryType()
    {
        var first = new Preferences(files);
        Assert.Equal((0, 0f, ""), (first.GetInt("x"), first.GetFloat("x"), first.GetString("x")));
        first.Set("level", -3);
        first.Set("volume", .65f);
        first.Set("far", float.NegativeInfinity);
        first.Set("name", "ユキ \"<b>\"");
        first.Set("gone", 1);
        first.Remove("gone");

        var next = new Preferences(files);
        Assert.Equal(-3, next.GetInt("level"));
        Assert.Equal(.65f, next.GetFloat("volume"));
        Assert.Equal(float.NegativeInfinity, next.GetFloat("far"));
        Assert.Equal("ユキ \"<b>\"", next.GetString("name"));
        Assert.False(next.Has("gone"));
        Assert.Contains("ユキ", Encoding.UTF8.GetString(files.Read(next.FilePath)!));
    }

    [Theory]
    [InlineData("{\"level\": 3")]
    [InlineData("[3]")]
    [InlineData("")]
    public void ABrokenFileCountsAsMissingAndIsKept(string text)
    {
        // This instance only supplies the path, which then gets text that is cut short, not an
        // object, or empty.
        var path = new Preferences(files).FilePath;
        files.Write(path, Encoding.UTF8.GetBytes(text));
        var preferences = new Preferences(files);
        Assert.False(preferences.Has("level"));
        preferences.Set("level", 4);
        // Once a new value has been set, the old text must still be found beside the new file.
        Assert.Equal(text, Encoding.UTF8.GetString(files.Read(path + ".broken")!));
        Assert.Equal(4, new Preferences(files).GetInt("level"));
    }

    [Fact]
    public void AFullDiskStopsNobody()
    {
        var preferences = new Preferences(files);
        files.WriteError = new IOException("full", 28);
        preferences.Set("level", 4);
        // Set must swallow the failed write and still keep the value in memory.
        Assert.Equal(4, preferences.GetInt("level"));
    }
}
