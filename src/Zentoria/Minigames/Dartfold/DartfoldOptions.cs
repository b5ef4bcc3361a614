using Zentoria.Toolkit.Options;

namespace Zentoria.Minigames.Dartfold;

/// <summary>Which kana fly, and how strict the game is.</summary>
public sealed class DartfoldOptions : AppWide<DartfoldOptions>
{
    public const string OnlyUnlocked = "onlyUnlocked", All = "all", Custom = "custom", Hiragana = "Hiragana", Katakana = "Katakana";

    const char separator = ',';

    public StringOption KanaSelectionOption { get; } = new("dartfoldSelection", OnlyUnlocked);
    public StringOption KanaTypeOption { get; } = new("dartfoldKanaType", All);
    public BoolOption IncludeDigramsOption { get; } = new("dartfoldIncludeComposedKana", true);
    public StringOption CustomKanaOptions { get; } = new("dartfoldCustomKana", "");
    public BoolOption ZenMode { get; } = new("dartfoldZenMode2", false);
    public BoolOption MuteMusic { get; } = new("muteDartfoldMusic", false);

    public string[] GetCustomKana() => CustomKanaOptions.Value is { Length: > 0 } text ? text.Split(separator) : [];

    public void SetCustomKana(string[]? kana) => CustomKanaOptions.SetValue(string.Join(separator, kana ?? []));
}

public sealed class DartfoldZenModeSetter : ZenModeSetter
{
    protected override ReadOnlyValue<bool> IsEnabledProperty => DartfoldOptions.Instance.ZenMode.Property;
}

public sealed class DartfoldMusicMuter : MinigameMusicMuter
{
    protected override ReadOnlyValue<bool> IsMuteProperty => DartfoldOptions.Instance.MuteMusic.Property;
}
