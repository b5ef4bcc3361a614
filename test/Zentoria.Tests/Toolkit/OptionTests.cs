using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Toolkit;

public sealed class OptionTests : IDisposable
{
    readonly App app = new();

    public OptionTests() => app.PrepareForTest();

    public void Dispose() => app.Dispose();

    [Fact]
    public void AnOptionIsStoredAndToldOnlyWhenItChanges()
    {
        var changed = new List<string>();
        using var _ = OptionsManager.Instance.OnOptionChanged.Subscribe(x => changed.Add(x.GetOptionValue()));
        var option = new BoolOption("wind", true);
        option.SetValue(true);
        Assert.False(LocalPrefs.Instance.HasKey("wind"));
        option.SetOption("yes");
        option.SetOption(" FALSE ");
        Assert.Equal(0, LocalPrefs.Instance.GetInt("wind"));
        Assert.Equal(["False"], changed);
        Assert.False(new BoolOption("wind", true).Value);
    }

    [Theory]
    [InlineData("0,65", 0.65f)]
    [InlineData("0.65", 0.65f)]
    [InlineData("loud", 0.5f)]
    [InlineData("1,234.5", 0.5f)]
    public void AVolumeFromAnotherCountryKeepsItsSize(string text, float expected)
    {
        var option = new FloatOption("volume", 0.5f);
        OptionsManager.Instance.SetOptionValue("volume", text, DataType.Float);
        Assert.Equal(expected, option.Value);
    }

    /// <summary>Two with one key would change each other.</summary>
    [Fact]
    public void EveryOptionOfTheGameHasAKeyOfItsOwn()
    {
        var keys = new List<string>();
        using var _ = OptionsManager.Instance.OnOptionRegistered.Subscribe(x => keys.Add(x.Key));
        var groups = typeof(GameOptions).Assembly.GetTypes().Where(static x => x.Name.EndsWith("Options", StringComparison.Ordinal))
            .Select(static x => x.BaseType).Where(static x => x is { IsGenericType: true } && x.GetGenericTypeDefinition() == typeof(AppWide<>));
        foreach (var group in groups) group!.GetProperty("Instance")!.GetValue(null);
        Assert.Contains("learnWarning", keys);
        Assert.Empty(keys.GroupBy(static x => x).Where(static x => x.Count() > 1).Select(static x => x.Key));
    }

    [Fact]
    public void AnOptionMadeLaterStartsFromWhatWasStoredForIt()
    {
        OptionsManager.Instance.SetOptionValue("later", "7", DataType.Int);
        Assert.Equal(7, new IntOption("later", 1).Property.Value);
    }
}
